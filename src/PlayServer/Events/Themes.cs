namespace Zelk.PlayServer;

/// <summary>Which theme events are on. Each event adds its own word to the answer.</summary>
static class Themes
{
    [Get("/api/theme/list")]
    static object List(Call call) => new { };
}
