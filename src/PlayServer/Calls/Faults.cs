using System.Text.Json.Nodes;

namespace Zelk.PlayServer;

/// <summary>One way in which an answer can go wrong.</summary>
public sealed record Fault
{
    /// <summary>The line is cut before anything is done.</summary>
    public static readonly Fault Away = new() { Damage = Damage.Drop };

    /// <summary>All is done, but no answer comes back.</summary>
    public static readonly Fault Drop = new() { IsDone = true, Damage = Damage.Drop };

    /// <summary>All is done, and the line is cut in the middle of the answer.</summary>
    public static readonly Fault Cut = new() { IsDone = true, Damage = Damage.Cut };

    /// <summary>All is done, and noise comes back.</summary>
    public static readonly Fault Garble = new() { IsDone = true, Damage = Damage.Garble };

    internal bool IsDone { get; private init; }

    internal Damage Damage { get; private init; }

    internal TimeSpan Wait { get; init; }

    internal string? Code { get; private init; }

    internal string Message { get; private init; } = "";

    internal object? Data { get; private init; }

    internal object? Answer { get; private init; }

    internal Action<JsonObject>? Words { get; private init; }

    internal int HttpStatus { get; private init; }

    /// <summary>All is done, and the answer takes its time.</summary>
    public static Fault Slow(TimeSpan wait) => new() { IsDone = true, Wait = wait };

    /// <summary>All is done, and the answer tells it as other servers would.</summary>
    public static Fault Reword(Action<JsonObject> words) => new() { IsDone = true, Words = words };

    /// <summary>Nothing is done; the answer is this code.</summary>
    public static Fault Refuse(string code, string message = "", object? data = null) =>
        new()
        {
            Code = code,
            Message = message,
            Data = data,
        };

    /// <summary>Nothing is done; this comes back as if it were true.</summary>
    public static Fault Say(object answer) => new() { Code = "200", Answer = answer };

    /// <summary>Nothing is done; a web server's bare "no" comes back.</summary>
    public static Fault Status(int status) => new() { HttpStatus = status };
}

enum Damage
{
    None,
    Drop,
    Cut,
    Garble,
}

/// <summary>
/// Makes answers go wrong on purpose. A name is a path ("/api/lobby/login"), a dotted call ("quests.getList") or, for what
/// is pushed over a socket, a topic. "/socket.io/" is asked twice for each socket: for its name, then for itself.
/// </summary>
public sealed class Faults
{
    /// <summary>Whatever is asked next.</summary>
    public const string Any = "*";

    readonly Lock _gate = new();
    readonly List<(string Name, Fault Fault, int Times)> _planned = [];

    /// <summary>As with older servers, the player hears only from single features what he has.</summary>
    public bool HidesPurse { get; set; }

    /// <summary>As at other servers, a call that comes again is carried out again, and nobody is told that it may be repeated.</summary>
    public bool RepeatsCalls { get; set; }

    /// <summary>As over a bad line, what a game asks side by side comes in any order.</summary>
    public bool MixesCalls { get; set; }

    internal event Action? SocketsCut;

    internal event Action? TokensExpired;

    /// <summary>The next answers to this name go wrong; later plans for the same name wait for the earlier ones.</summary>
    public void Plan(string name, Fault fault, int times = 1)
    {
        lock (_gate)
            _planned.Add((name.TrimStart('/'), fault, times));
    }

    /// <summary>Whether a plan for that name still waits for its answer.</summary>
    public bool Plans(string name)
    {
        lock (_gate)
            return _planned.Exists(plan => plan.Name == name.TrimStart('/'));
    }

    public void Clear()
    {
        lock (_gate)
            _planned.Clear();
    }

    /// <summary>Ends all open sockets without a word.</summary>
    public void CutSockets() => SocketsCut?.Invoke();

    /// <summary>All tokens that players use now have run out. They can still be renewed.</summary>
    public void ExpireTokens() => TokensExpired?.Invoke();

    internal Fault? Take(string name)
    {
        name = name.TrimStart('/');
        lock (_gate)
        {
            var index = _planned.FindIndex(plan => plan.Name == name || plan.Name == Any);
            if (index < 0)
                return null;
            var (planned, fault, times) = _planned[index];
            if (times > 1)
                _planned[index] = (planned, fault, times - 1);
            else
                _planned.RemoveAt(index);
            return fault;
        }
    }
}
