using Zelk.Sheets;

namespace SlotModule;

public sealed class Lumo38JackpotItem : ValueItem
{
    /// <summary>What it shows is to be seen.</summary>
    public readonly SceneEvent _OnScore = new();

    /// <summary>Stands there at once; <see cref="ValueItem.JPScore"/> is counted up to.</summary>
    public double Score
    {
        get => JPScore;
        set
        {
            JPScore = value;
            _Score.Value = value;
        }
    }

    public void PlayScore() => _OnScore.Raise();
}

/// <summary>The signs of the jackpots: that of the whole street, which all players fill, and the player's own two.</summary>
public sealed class Lumo38JackpotProxy : MonoSingleton<Lumo38JackpotProxy>, IFrame
{
    /// <summary>The street's jackpot in one room.</summary>
    public readonly record struct Lumo38Jackpot(int BetLevel, int Id, double Score, double Default);

    /// <summary>The first one's is the street's.</summary>
    public required ValueRow<Lumo38JackpotItem> Row { get; init; }

    /// <summary>With what the street's jackpot showed when it was won.</summary>
    public readonly DoubleEvent _OnServerJp = new();

    readonly TitlePools _told = new() { DropAtOnce = true };
    TitlePool[] _server = [];
    double _since;
    bool _isHeld;

    /// <summary>So much longer than from one list to the next does the jackpot climb.</summary>
    public float _DelayDuration = 5;

    /// <summary>Where an engine on this machine plays, nobody else fills it: so many chips come in each second.</summary>
    public float _TimeInterval;

    /// <summary>The server has told of it.</summary>
    public bool IsJpInit => _told.AreKnown;

    /// <summary>The street's jackpot in each room, as the server has told it last.</summary>
    public Lumo38Jackpot[] Lumo38_ServerJackpots => Of(_server);

    /// <summary>From where it climbs, how far it has come, and where to.</summary>
    public Lumo38Jackpot[] Lumo38_PreviousJackpots => Of(_told.Lerp(0));

    public Lumo38Jackpot[] Lumo38_CurrentJackpots => Of(_told.Lerp(_told.ShareOf(Climb)));

    public Lumo38Jackpot[] Lumo38_NextJackpots => Of(_told.Lerp(1));

    public string GameID { get; init; } = Lumo38Sheet.Sheet.Id;

    public Lumo38JackpotItem[] _JackpotItem => Row.Items;

    float Climb => _DelayDuration + (JpInfoProxy.IsExist() ? JpInfoProxy.Instance._Duration : 0);

    static bool IsLocal => SlotsMachine.Instance._BackendType == BackendType.Dll;

    /// <summary>What the server said last, the time before, and where the sign has climbed to since.</summary>
    public double ServerJackpotScore => ScoreOf(Lumo38_ServerJackpots);

    public double ServerPreviousJackpotScore => ScoreOf(Lumo38_PreviousJackpots);

    /// <summary>What the sign has climbed to: the same as lobby and hall show, where these know it.</summary>
    public double ServerCurrentJackpotScore =>
        IsLocal ? _told.Now(1, Climb) + Math.Floor((Clock.Now - _since) * _TimeInterval)
        : TitlePool.Now(GameID, 0) is > 0 and var now ? now
        : _told.Now(1, Climb);

    /// <summary>Out of the list of all jackpots. The first one starts the sign.</summary>
    public void ServerJpList(List<object?> result)
    {
        var isFirst = !IsJpInit;
        _told.Take(_server = TitlePool.Read(result, GameID, "lumo38Jp", jpClass: null));
        if (isFirst)
            Init();
    }

    /// <summary>The sign begins with what lies in the jackpot at least.</summary>
    public void Init()
    {
        if (Here(Lumo38_ServerJackpots) is { Default: > 0 } pool && _JackpotItem[0].JPScore <= 0)
            _JackpotItem[0].Score = pool.Default;
    }

    /// <summary>The jackpot stands still until what was won has been seen.</summary>
    public void GetServerJackpot(double score)
    {
        _isHeld = true;
        _OnServerJp.Raise(ServerCurrentJackpotScore);
    }

    /// <summary>The jackpot climbs on from what the winner has left in it.</summary>
    public void SetPreviousJackpot(int room, double jackpot)
    {
        (_isHeld, _since) = (false, Clock.Now);
        _told.Response([.. _server.Select(pool => pool.BetLevel == room ? pool with { Score = jackpot } : pool)]);
        _told.Response(_server);
        if (JackpotUpdater.IsExist())
            JackpotUpdater.Instance.setJpakpot(
                new()
                {
                    BetLevel = room,
                    Id = Jackpots.IdOf(GameID, 0),
                    IslandId = "",
                    Score = jackpot,
                    Default = jackpot,
                }
            );
    }

    public void GameJackpot(double[] gameJPScreen)
    {
        foreach (var (amount, item) in gameJPScreen.Zip(_JackpotItem.Skip(1)))
            if (item.JPScore != Math.Floor(amount))
                item.JPScore = Math.Floor(amount);
    }

    /// <summary>Without a word of the server they show what they begin with.</summary>
    public void GameJackpotInit(double[] gameJackpot) =>
        GameJackpot(
            gameJackpot.Length > 0
                ? gameJackpot
                : [.. Lumo38Sheet.GameJackpots.Select(static bets => bets * PayTable.Instance.SubBets.LastOrDefault())]
        );

    static Lumo38Jackpot Here(Lumo38Jackpot[] pools) => Array.Find(pools, static pool => pool.BetLevel == PlayerProxy.Instance.BetLevel);

    static double ScoreOf(Lumo38Jackpot[] pools) => Here(pools).Score;

    static Lumo38Jackpot[] Of(TitlePool[] pools) =>
        [.. pools.Select(static pool => new Lumo38Jackpot(pool.BetLevel, pool.Id - 1, pool.Score, pool.Default))];

    public void EachFrame()
    {
        _told.GoOn(Climb);
        var now = ServerCurrentJackpotScore;
        if (!_isHeld && now > 0 && now != _JackpotItem[0].Score)
            _JackpotItem[0].Score = now;
    }

    protected override void Started() => _since = Clock.Now;
}

/// <summary>Says in large letters which jackpot was won, and how much it pays.</summary>
public sealed class Lumo38JackpotEffect : Component
{
    /// <summary>By the jackpot's place.</summary>
    public readonly SceneEvent[] _TypeEvent = [new(), new(), new()];

    public readonly DoubleEvent _OnWin = new();

    public void SetView(double win, int type)
    {
        if (type < 0 || type >= _TypeEvent.Length)
            return;
        _TypeEvent[type].Raise();
        _OnWin.Raise(win);
    }
}

/// <summary>Kings or cherries lie on a line: a jackpot is won, or its sign lights up and goes out again.</summary>
public sealed class Lumo38JackpotPlayer : PrizeStep
{
    public const string Won = "Lumo38Jackpot",
        Lost = "Lumo38Almost";

    /// <summary>So long a jackpot's show is seen before its prize is counted.</summary>
    public required float _JackpotDelayTime;

    public required string _JackpotEffect { get; init; }

    public required string _JackpotLoseEffect { get; init; }

    /// <summary>As large as the screen, and above it.</summary>
    public required SceneObject _JackpotEffectRoot { get; init; }

    /// <summary>The signs that light up where it was only near.</summary>
    public required SceneObject Signs { get; init; }

    /// <summary>With what the street's jackpot has paid, and with what is left in it.</summary>
    public readonly DoubleEvent _OnServerJp = new(),
        _OnServerJpStop = new();

    public readonly SceneEvent _OnGameJP1 = new(),
        _OnGameJP2 = new(),
        _OnGameJP1Stop = new(),
        _OnGameJP2Stop = new();

    /// <summary>With each prize when it is counted, and when that has been seen.</summary>
    public readonly DoubleEvent _OnScore = new();

    public readonly SceneEvent _OnScoreStop = new();

    /// <summary>Nothing was won, however near it was.</summary>
    public SlotModule_SlotsResponseEvent _OnSkip => _OnPass;

    readonly Hold _effect = new();

    /// <summary>What the street's jackpot showed when it was won.</summary>
    public double ShowServerJackpot { get; set; }

    static Lumo38GameController Game => Lumo38GameController.Instance;

    static bool HasWon => Game.ServerGameJp > 0 || Array.Exists(Game.GameData.gameJpScore, static won => won > 0);

    public void EffectStop() => _effect.Release();

    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response) => HasWon ? _OnStop : _OnSkip;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.HasMoreScripts ? null
        : HasWon ? Celebrate(response)
        : Game.GameData.jpStatus ? Play(_JackpotLoseEffect, Signs, 0, 0)
        : null;

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response)
    {
        Lumo38UIController.Instance.SetReelInfo(Lumo38UIController.Jackpot);
        if (Game.ServerGameJp is > 0 and var street)
        {
            response.CurrentScore += street;
            _OnServerJp.Raise(street);
            var left = Math.Max(0, ShowServerJackpot - street);
            yield return Wait.For(Pay(street, 0, () => _OnServerJpStop.Raise(left)));
            Lumo38JackpotProxy.Instance.SetPreviousJackpot(PlayerProxy.Instance.BetLevel, left);
            _OnScoreStop.Raise();
        }

        foreach (var (place, won) in Game.GameData.gameJpScore.Index())
        {
            if (won <= 0)
                continue;
            var (begins, counted) = place == 0 ? (_OnGameJP1, _OnGameJP1Stop) : (_OnGameJP2, _OnGameJP2Stop);
            begins.Raise();
            response.CurrentScore += won;
            yield return Wait.For(Pay(won, place + 1, counted.Raise));
            _OnScoreStop.Raise();
        }

        Lumo38UIController.Instance.SetReelInfo(
            Game.GameType == Lumo38GameController.Lumo38GameType.FeverGame ? Lumo38UIController.Fever : Lumo38UIController.Normal
        );
    }

    /// <param name="counted">The prize has been counted; it is still seen.</param>
    IEnumerator<Wait> Pay(double won, int type, Action counted)
    {
        var shown = Play(_JackpotEffect, _JackpotEffectRoot, won, type);
        shown.MoveNext();
        yield return Wait.Seconds(_JackpotDelayTime);
        _OnPlayerPrize.Raise(won);
        _OnScore.Raise(won);
        counted();
        yield return shown.Current;
    }

    IEnumerator<Wait> Play(string name, SceneObject at, double won, int type)
    {
        _effect.Close(waits: true);
        var effect = EffectPool.Instance.GetEffect(name, at, _JackpotEffectRoot);
        effect.Get<Lumo38JackpotEffect>()?.SetView(won, type);
        effect.OnStopEffect.Add(_ => EffectStop());
        effect.Play();
        yield return _effect.Passed;
    }
}
