using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The languages that the house speaks, each in its own words.</summary>
static class Languages
{
    [Post("setting.getLanguageList")]
    static object List(Call call) =>
        new { data = Texts.Languages.Select(static code => new { code, name = Texts.In($"language.{code}", code) }) };
}
