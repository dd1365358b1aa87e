namespace Zelk.PlayServer;

/// <summary>Says whether a light is on whenever the game asks for its lights, so that nobody has to switch it.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class ShinesAttribute(string light) : Attribute
{
    public string Light => light;
}

/// <summary>The red dots of a player's menus: what he has not looked at yet, by the names of the features.</summary>
static class Lights
{
    public const string Mail = "box";

    static readonly Lazy<(string Name, Func<Call, bool> IsOn)[]> Found = new(static () =>
        [.. Features.Methods<ShinesAttribute>().Select(static found => (found.Attribute.Light, found.Method.As<Func<Call, bool>>()))]
    );

    /// <exception cref="InvalidOperationException">One has not the shape of a light.</exception>
    [KnownAtStart]
    public static (string Name, Func<Call, bool> IsOn)[] Own => Found.Value;

    [Get("/api/me/light")]
    static object Show(Call call) => Describe(call, call.Store.Load<Lit>(call.Uid));

    /// <summary>The player has looked at it. One that was never lit can't be put out; but a tester may light any.</summary>
    [Post("/api/me/light")]
    static object Put(Call call)
    {
        var (lit, name, isOn) = (call.Store.Load<Lit>(call.Uid), call.Body.Text("name"), call.Body.Flag("value"));
        if ((isOn ? call.House.Options.HasTools && lit.Tested.Add(name) : lit.Tested.Remove(name)) || lit.All.ContainsKey(name))
        {
            lit.All[name] = isOn;
            call.Store.Save(call.Uid, lit);
        }

        return Describe(call, lit);
    }

    public static Lit Set(Turn turn, string uid, string name, bool isOn)
    {
        var lit = turn.Store.Load<Lit>(uid);
        lit.All[name] = isOn;
        turn.Store.Save(uid, lit);
        return lit;
    }

    static object Describe(Call call, Lit lit)
    {
        foreach (var (name, isOn) in Own)
            lit.All[name] = isOn(call);
        foreach (var name in lit.Tested)
            lit.All[name] = true;
        return new { light = lit.All };
    }

    public sealed record Lit : IKept
    {
        public static string KeptAs => "Lights.Lit";

        public Dictionary<string, bool> All { get; init; } = [];

        /// <summary>What a tester has lit shines until it is put out.</summary>
        public HashSet<string> Tested { get; init; } = [];
    }
}
