using Zelk.Sheets;

namespace SlotModule;

/// <summary>Knows what the server tells of the fever and of the jackpots, for each bet, and at which of them the fever goes on.</summary>
public sealed class Lumo38GameController : MonoSingleton<Lumo38GameController>
{
    public enum Lumo38GameType
    {
        NormalGame,
        FeverGame,
    }

    /// <summary>The bar's part of a spin.</summary>
    public sealed class Lumo38GameData
    {
        /// <summary>Symbols that may win a jackpot lie on a line.</summary>
        public bool jpStatus;

        public int fgMulti,
            feverAddTimes;

        /// <summary>Games of a fever that are being played, this one too, and that are still to come.</summary>
        public int curFeverTimes,
            nextFeverTimes;

        /// <summary>What is missing for the next one, kind by kind, before the spin and after it.</summary>
        public int[] curFeverRemain = [],
            nextFeverRemain = [];

        public double[] gameJpCurScreen = [],
            gameJpNextScreen = [],
            gameJpScore = [];
    }

    /// <summary>What the machine turns through in free games of this multiplier.</summary>
    public readonly record struct Lumo38FeatureRankData(int multi, SlotModule_SlotsMachineParameter SlotsMachineParameter);

    const string Kept = "Lumo38_DLL_GameDATA";

    /// <summary>An engine on this machine plays. No server knows of its fever, so it is kept here.</summary>
    bool _isLocal;

    public required BetLevelAPI? _BetLevelApi { get; init; }

    public required Lumo38FeatureRankData[] _FeatureRankData { get; init; }

    /// <summary>The machine stands as it was left; a spin is on its way.</summary>
    public readonly SceneEvent _OnInit = new(),
        _OnSpin = new();

    /// <summary>Automatic spins may begin, or end; what the last one has won has been seen.</summary>
    public readonly SceneEvent _OnAuto = new(),
        _OnAutoStop = new(),
        _OnScoreStop = new();

    /// <summary>So long a win is still seen between two automatic spins.</summary>
    public float _AutoSpinDelayTime = 0.3f;

    public Lumo38GameData GameData { get; set; } = new();

    public Lumo38GameType GameType { get; set; }

    public double[] GameJp { get; set; } = [];

    public double[] NextGameJp { get; set; } = [];

    /// <summary>What this spin has won of the jackpot that all share.</summary>
    public double ServerGameJp { get; set; }

    public int[] NextFeverRemain { get; set; } = [];

    /// <summary>As the server has told them last.</summary>
    public int CurFeverTimes { get; set; }

    public int NextFeverTimes { get; set; }

    /// <summary>With that the last spin was played; 0 after the first new one.</summary>
    public double LastRollBet { get; set; }

    public double NowRollBet { get; set; }

    /// <summary>How far the fever is, by the bet.</summary>
    Dictionary<string, object?> _BetExternalInfo = [];

    static Lumo38UIController View => Lumo38UIController.Instance;

    static bool IsMainGame => RandEngineProxy.Instance.GameSlotType == SlotType.MainGame;

    protected override void Created()
    {
        base.Created();
        _isLocal = SlotsMachine.IsExist() && SlotsMachine.Instance._BackendType == BackendType.Dll;
        if (!_isLocal)
            return;
        PlayerPrefsUtility.LoadDataOverwrite(GameData, Kept);
        (CurFeverTimes, NextFeverTimes, NextFeverRemain) = (GameData.curFeverTimes, GameData.nextFeverTimes, GameData.nextFeverRemain);
    }

    protected override void Destroyed()
    {
        if (_isLocal)
            PlayerPrefsUtility.SaveData(GameData, Kept);
        base.Destroyed();
    }

    /// <summary>An engine on this machine hears how the jackpots and the fever stand.</summary>
    void TellEngine()
    {
        var (input, most) = (RandEngineProxy.Instance.CustomizedInputs, PayTable.Instance.SubBets.Max());
        (input["game_jp_base"], input["group_jp_base"]) = ((double[])[most * 100, most * 50], most * 500);
        (input["next_fever_remain"], input["next_fever_times"]) = (NextFeverRemain, NextFeverTimes);
    }

    /// <summary>A spin is on its way: a fever has one game less.</summary>
    public void Spin()
    {
        LastRollBet = 0;
        if (IsMainGame && GameType == Lumo38GameType.FeverGame)
            View.FeverGameTimes--;
        if (_isLocal)
            TellEngine();
        _OnSpin.Raise();
    }

    /// <summary>The player has asked for automatic spins, or for their end.</summary>
    public void AutoStatus()
    {
        if (GameProxy.Instance.AutoCurrentCount > 0)
            _OnAutoStop.Raise();
        else if (!GameProxy.IsInSloting)
            _OnAuto.Raise();
    }

    public void ScoreDelay()
    {
        if (GameProxy.Instance.AutoCurrentCount > 0)
            Run(Wait.Seconds(_AutoSpinDelayTime).Then(_OnScoreStop.Raise));
        else
            _OnScoreStop.Raise();
    }

    /// <param name="result">The server's reply, before it is shown.</param>
    public void ReelDic(Dictionary<string, object?> result)
    {
        if (result.Map("spinData") is not { } data)
            return;
        // The reply to a spin that is shown once more comes before that begins.
        ServerGameJp = Math.Max(0, data.Number("lumo38Win", 0));
        if (ServerGameJp > 0)
            Lumo38JackpotProxy.Instance.GetServerJackpot(ServerGameJp);

        if (data.Map("symbolRecord")?.ContainsKey("betExternalInfo") == true)
            _BetExternalInfo = data.Map("symbolRecord").Map("betExternalInfo") ?? [];
    }

    public void SpInit(SlotModule_SlotsResponse response)
    {
        GameData = new() { jpStatus = IsNearJackpot(response) };
        SetGameData(response.sp);
    }

    /// <summary>Goes on where the player has left.</summary>
    public void InitDic(Dictionary<string, object?> lastRoll)
    {
        if (_isLocal)
        {
            if (lastRoll.ContainsKey("fever_count"))
                NextFeverRemain = lastRoll.List<int>("fever_count");
            BetInitial(PayTable.Instance.Bet);
            View.FeverInit(NextFeverRemain);
            Lumo38JackpotProxy.Instance.GameJackpotInit(NextGameJp);
            return;
        }

        GameData = new();
        LastRollBet = lastRoll.Amount("bet");
        var record = lastRoll.Map("symbolRecord");
        _BetExternalInfo = record.Map("betExternalInfo") ?? [];
        if (lastRoll.Map("reel").Maps("script")?.LastOrDefault().Map("sp") is { } sp)
            SetGameData(sp);
        // In another room there are others.
        if (record.List<double>("gameJp") is { Length: > 0 } own)
            NextGameJp = own;
        Lumo38JackpotProxy.Instance.GameJackpotInit(NextGameJp);
        _OnInit.Raise();
        ServerGameJp = 0;
        SetFever(GameData.nextFeverTimes);
        if (
            IsMainGame
            && GameData.nextFeverTimes > 0
            && !GameProxy.Instance.WasPaid
            && Array.IndexOf(PayTable.Instance.SubBets, LastRollBet) is >= 0 and var place
        )
            _BetLevelApi?.BetSet(place);
        View.FeverInit(GameData.nextFeverRemain);
        BetInitial(PayTable.Instance.Bet);
        if (!IsMainGame || GameType != Lumo38GameType.FeverGame)
            return;
        Lumo38GameProcessor.Instance._OnFeverGame.Raise();
        View.ResetButtonGroup();
    }

    /// <summary>Another bet, another way to the fever.</summary>
    public void BetInitial(double bet)
    {
        NowRollBet = bet;
        if (_BetExternalInfo.Count == 0 && NextFeverRemain.Length == 0)
            View.FeverInit(Lumo38Sheet.ForFever);
        if (_BetExternalInfo.Map($"{bet}") is not { } info)
            return;
        View.FeverInit(info.List<int>("nextFeverRemain"));
        View.GoOn(info.Number("feverWin", 0));
        SetFever(info.Int("nextFeverTimes", 0));
    }

    /// <summary>So many games of a fever are to come at this bet.</summary>
    void SetFever(int left)
    {
        if (IsMainGame)
        {
            GameType = left > 0 ? Lumo38GameType.FeverGame : Lumo38GameType.NormalGame;
            View.SetReelInfo(left > 0 ? Lumo38UIController.Fever : Lumo38UIController.Normal);
        }

        View.FeverGameTimes = left;
    }

    void SetGameData(Dictionary<string, object?> sp)
    {
        var data = GameData;
        (data.fgMulti, data.feverAddTimes) = (sp.Int("fg_multi", 0), sp.Int("fever_add_times", 0));
        (data.curFeverTimes, data.nextFeverTimes) = (sp.Int("cur_fever_times", 0), sp.Int("next_fever_times", 0));
        (data.curFeverRemain, data.nextFeverRemain) = (sp.List<int>("cur_fever_remain"), sp.List<int>("next_fever_remain"));
        (data.gameJpCurScreen, data.gameJpNextScreen) = (sp.List<double>("game_jp_cur_screen"), sp.List<double>("game_jp_next_screen"));
        data.gameJpScore = sp.List<double>("game_jp_score");
        if (sp.ContainsKey("game_jp_cur_screen"))
            GameJp = data.gameJpCurScreen;
        if (sp.ContainsKey("game_jp_next_screen"))
            NextGameJp = data.gameJpNextScreen;
        if (sp.ContainsKey("next_fever_remain"))
            NextFeverRemain = data.nextFeverRemain;
        if (sp.ContainsKey("cur_fever_times"))
            CurFeverTimes = data.curFeverTimes;
        if (sp.ContainsKey("next_fever_times"))
            NextFeverTimes = data.nextFeverTimes;
        if (data.fgMulti > 0 && !IsMainGame)
        {
            View.SetMulti(data.fgMulti);
            SetParameter(data.fgMulti);
        }

        View.FeverInit(data.curFeverRemain);
        Lumo38JackpotProxy.Instance.GameJackpot(GameJp);
    }

    void SetParameter(int multi)
    {
        foreach (var data in _FeatureRankData)
            if (data.multi == multi)
                SlotsMachine.Instance.SlotModule_SlotMachineParameter = data.SlotsMachineParameter;
    }

    static bool IsNearJackpot(SlotModule_SlotsResponse response) =>
        response.LinePayResults.Length > 0
            ? Array.Exists(response.LinePayResults, static line => line.Rank is SlotModule_SymbolRank.King or SlotModule_SymbolRank.Queen)
            : response.KindOfKindResult.IsWon;
}

/// <summary>Says when a spin belongs to the fever, and what comes after it.</summary>
public sealed class Lumo38GameProcessor : MonoSingleton<Lumo38GameProcessor>
{
    /// <summary>There are games of a fever to play.</summary>
    public readonly SceneEvent _OnFeverGame = new();

    /// <summary>A spin of a fever begins, and whatever spin it is has been set up.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnStart = new(),
        _OnStop = new();

    /// <summary>The fever goes on or has just ended; there is none.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnFeatrueStop = new(),
        _OnFeatrueSkip = new();

    static Lumo38GameController Game => Lumo38GameController.Instance;

    static bool IsMainGame => RandEngineProxy.Instance.GameSlotType == SlotType.MainGame;

    public void Play(SlotModule_SlotsResponse response)
    {
        var isFever = IsMainGame && Game.GameData.curFeverTimes > 0;
        if (isFever)
            _OnStart.Raise(response);
        Lumo38UIController.Instance.SetReelInfo(isFever ? Lumo38UIController.Fever : Lumo38UIController.Normal);
        Game.GameType = isFever ? Lumo38GameController.Lumo38GameType.FeverGame : Lumo38GameController.Lumo38GameType.NormalGame;
        _OnStop.Raise(response);
    }

    /// <summary>All that the spin has brought was seen.</summary>
    public void FeaturePlay(SlotModule_SlotsResponse response)
    {
        var left = Lumo38UIController.Instance.FeverGameTimes = Game.GameData.nextFeverTimes;
        var wasFever = Game.GameType == Lumo38GameController.Lumo38GameType.FeverGame;
        if (IsMainGame && left > 0)
            _OnFeverGame.Raise();
        Game.GameType =
            IsMainGame && left > 0 ? Lumo38GameController.Lumo38GameType.FeverGame : Lumo38GameController.Lumo38GameType.NormalGame;
        (left > 0 && IsMainGame || wasFever ? _OnFeatrueStop : _OnFeatrueSkip).Raise(response);
    }
}

/// <summary>Between the win and what comes after it.</summary>
sealed class Lumo38ScoreStep : SpinStep
{
    readonly Hold _seen = new();

    public required Lumo38GameController Game { get; init; }

    protected override void Started() => Game._OnScoreStop.To(_seen, static s => s.Release());

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        _seen.Close(waits: true);
        Game.ScoreDelay();
        return Wait();

        IEnumerator<Wait> Wait()
        {
            yield return _seen.Passed;
        }
    }
}
