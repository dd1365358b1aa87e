namespace Zelk.PlayServer;

/// <summary>The red dots of a player's menus: what he has not looked at yet, by the names of the features.</summary>
static class Lights
{
    public const string Mail = "box";

    [Get("/api/me/light")]
    static object Show(Call call) => Describe(call.Store.Load<Lit>(call.Uid));

    /// <summary>The player has looked at it.</summary>
    [Post("/api/me/light")]
    static object Put(Call call) => Describe(Set(call, call.Uid, call.Body.Text("name"), call.Body.Flag("value")));

    public static Lit Set(Turn turn, string uid, string name, bool isOn)
    {
        var lit = turn.Store.Load<Lit>(uid);
        lit.All[name] = isOn;
        turn.Store.Save(uid, lit);
        return lit;
    }

    static object Describe(Lit lit) => new { light = lit.All };

    public sealed record Lit
    {
        public Dictionary<string, bool> All { get; init; } = [];
    }
}
