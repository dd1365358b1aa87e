using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>One question of a game, and the step that answers it.</summary>
sealed class Call(House house, string name, Fields body, Fields query) : Turn(house)
{
    Session? _session;

    public string Name => name;

    public Fields Body => body;

    public Fields Query => query;

    /// <summary>Games count what they ask. What comes by a socket or in plain text has no number: 0.</summary>
    public int Number => query.Int("d");

    /// <summary>What the game showed at the door; it may have run out.</summary>
    public string Token { get; set; } = "";

    /// <summary>The socket that brought the call, if one did.</summary>
    public Line? Line { get; init; }

    /// <summary>Goes out with the reply.</summary>
    public Dictionary<string, string> ReplyHeaders { get; } = [];

    public bool HasSession => _session is not null;

    public Session Session
    {
        get => _session ?? throw new Refusal("401");
        set => _session = value;
    }

    /// <summary>The player who asks. Without one the call ends here, and the game goes back to its login.</summary>
    public string Uid => Session.Uid ?? throw Refuse("418", "loginAgain");

    public Player Player => Players.Find(this, Uid)!;

    /// <summary>The player has done it at that device, and sits at another now. What his game keeps here of the same is older.</summary>
    public bool IsElsewhere(string device) => device.Length > 0 && device != Session.Device;

    public Wallet Wallet => WalletOf(Uid);

    /// <summary>What comes by a socket names no language: there it is the one in which the player asked last.</summary>
    string Language =>
        query.Text("lang") is { Length: > 0 } named ? named
        : _session is { Id: var id } ? House.Of<SpokenLanguages>().GetValueOrDefault(id, "")
        : "";

    /// <summary>What the reply says that the player has. Who is signing in hears it from his profile.</summary>
    public object? Purse => _session?.Uid is { } uid && !HasGivenTokens && !House.Faults.HidesPurse ? WalletOf(uid).Purse : null;

    /// <summary>A text of the game in the player's language.</summary>
    public string Say(string key) => Texts.In(key, Language);

    public Refusal Refuse(string code, string key, object? data = null) => new(code, Say(key), data);

    protected override bool Answers(string uid) => Line is null && _session?.Uid == uid;
}
