namespace SlotModule;

/// <summary>One of the coins on the table.</summary>
public sealed class Ondravel_BonusCoinSymbol : Component
{
    /// <summary>The coin's place on the table.</summary>
    public required int Index { get; init; }

    /// <summary>The jackpot that it has shown; 0 while it lies face down.</summary>
    public int SelectItem { get; set; }

    public readonly IntEvent OnClick = new();

    public void ClickCoin() => OnClick.Raise(Index);

    /// <summary>Three of its kind lie there.</summary>
    public IEnumerator<Wait> Win()
    {
        var light = Owner.Child("Light").At(0, 0, Owner.Size.X * 1.7f, Owner.Size.Y * 1.7f);
        var shine = light.Get<Image>() ?? light.Draw(Look.Light);
        (shine.IsLight, shine.Color) = (true, OndravelSymbols.Tiers[SelectItem - 1]);
        (Owner.Find<Burst>() ?? Owner.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Coins))).Emit(24);
        light.Active = true;
        for (var turn = 0; turn < 3; turn++)
            yield return Wait.For(Motions.Pulse(0.22f).Over(Owner, 0.42));
        light.Active = false;
    }
}

/// <summary>Twelve coins, equally many for each jackpot that belongs to the bet. The first three alike win theirs.</summary>
public sealed class Ondravel_BonusGamePlayer : OndravelTable
{
    const int Alike = 3,
        NoCoin = 99;

    /// <summary>The pig is waited for no longer.</summary>
    const double Patience = 3;

    readonly Hold _IsSprayFinish = new();

    int _clickIndex = NoCoin,
        indexPos;

    bool IsClick,
        CheckFinish;

    /// <summary>By what was found, and which of it was hoped for already.</summary>
    readonly List<int> JpIndexes = [],
        JpListenIndex = [];

    /// <summary>The coins, by their places.</summary>
    public required Ondravel_BonusCoinSymbol[] Ondravel_BonusCoinSymbols { get; set; }

    public required Ondravel_JackpotProxy Jackpots { get; init; }

    /// <summary>The coins are his.</summary>
    public required Ondravel_PigPlayer Ondravel_PigPlayer { get; init; }

    /// <summary>From the first sight of the coins until one can be chosen, from one choice to the next, and from the last one to its win.</summary>
    public float _SparyAfterDelayTime = 1,
        _SelectDelayTime = 1,
        _FinishDelayTime = 1;

    /// <summary>For a coin that was chosen.</summary>
    public required AudioSource _audioSource { get; init; }

    public required AudioClip _Audio { get; init; }

    /// <summary>The coins are about to fall, as soon as the pig plays with his; the player may choose; he has chosen.</summary>
    public readonly SceneEvent OnStart = new(),
        OnTimer = new(),
        OnSelect = new();

    /// <summary>Two of a kind lie there, and three.</summary>
    public readonly IntEvent OnListen = new(),
        OnScore = new();

    /// <summary>In which order the coins show their kinds, whichever the player turns over.</summary>
    public int[] JpWinArr { get; set; } = [];

    public int ScoreJpKind { get; set; }

    public double JpWin { get; set; }

    /// <summary>Written, it turns that coin over, unless another one is being turned over.</summary>
    public int ClickIndex
    {
        get => _clickIndex;
        set
        {
            if (value == _clickIndex || IsClick)
                return;
            Ondravel_BonusCoinSymbols[value].Get<Button>()!.Usable = false;
            (IsClick, _clickIndex) = (true, value);
            ClickCoin(value);
            ClickAudio();
        }
    }

    public static Ondravel_BonusGamePlayer Build(SlotParts parts, Ondravel_JackpotProxy jackpots, Ondravel_PigPlayer pig)
    {
        var (table, items) = Lay(parts.Scene, "ondravel.coins", OndravelSymbols.Coin(0), 4, 3, new(132, 114));
        var board = table.Parent!.Add(new PickBoard { Items = items, Face = OndravelSymbols.Coin });
        var player = table.Parent!.Add(
            new Ondravel_BonusGamePlayer
            {
                Table = table,
                Board = board,
                Jackpots = jackpots,
                Ondravel_PigPlayer = pig,
                HasTransitionEffect = true,
                _audioSource = parts.Audio.AddSource("Coins", HouseSounds.SoundGroup),
                _Audio = parts.Theme.Sounds.Own["coin"],
                _SparyAfterDelayTime = 0.5f,
                _SelectDelayTime = 0.5f,
                _FinishDelayTime = 0.25f,
                Ondravel_BonusCoinSymbols =
                [
                    .. items.Select(static (item, place) => item.Owner.Add(new Ondravel_BonusCoinSymbol { Index = place })),
                ],
            }
        );
        foreach (var coin in player.Ondravel_BonusCoinSymbols)
            coin.OnClick.To(player, static (p, place) => p.ClickIndex = place);
        board.OnPick.To(player, static (p, place) => p.Ondravel_BonusCoinSymbols[place].ClickCoin());
        return player;
    }

    /// <summary>The reply to a spin, which tells of the coins. Whatever it leaves out stays as it was.</summary>
    public Dictionary<string, object?> SpinData
    {
        get;
        set
        {
            field = value;
            Read();
        }
    } = [];

    void Read()
    {
        if (SpinData.Map("spinData") is not { } spin)
            return;
        if (spin.ContainsKey("rmqvJpSignIndex"))
            JpWinArr = spin.Marks("rmqvJpSignIndex");
        ScoreJpKind = Math.Max(0, spin.Int("rmqvPrizeType", ScoreJpKind));
        if (spin.ContainsKey("rmqvWin"))
            JpWin = spin.Amount("rmqvWin");
        else
            Debug.LogError("<color = red>[RibbacleBonus]</color> Rmqv = null");
    }

    /// <summary>The pig throws his coins onto the table.</summary>
    public void Play(SlotModule_SlotsResponse response)
    {
        Ondravel_PigPlayer.IsSpecialOpen();
        OnStart.Raise();
        Forget();
        (indexPos, IsClick) = (0, true);
        Run(Open());
    }

    /// <summary>For developers: once more, if the last spin has brought it.</summary>
    public void TestPlay()
    {
        var response = GameProxy.Instance.ShownResponse ?? new();
        if (JpWinArr.Length == 0)
            Read();
        if (JpWinArr.Length > 0)
            Play(response);
    }

    /// <summary>The player may choose a coin.</summary>
    public void Init()
    {
        OnTimer.Raise();
        IsClick = false;
        ButtonInteractable(true);
    }

    public void ButtonInteractable(bool check)
    {
        if (check)
            Board.Open();
        else
            Board.Close();
    }

    /// <summary>This coin shows what comes next.</summary>
    public void ClickCoin(int coinIndex) => Run(TurnOver(coinIndex));

    public void ClickAudio() => _audioSource.PlayOnce(_Audio);

    /// <summary>This coin shows that jackpot.</summary>
    public IEnumerator<Wait> PlayEffect(int coinIndex, int jpPig)
    {
        Ondravel_BonusCoinSymbols[coinIndex].SelectItem = jpPig;
        return Board.Reveal(coinIndex, jpPig);
    }

    /// <summary>The game is forgotten, but for the jackpot that was won.</summary>
    public void Dispose()
    {
        (JpWinArr, JpWin) = ([], 0);
        Forget();
        SymbolGameObject(false);
    }

    /// <summary>The coins have left the pig.</summary>
    public void SprayFinish() => _IsSprayFinish.Release();

    /// <summary>The coins fall onto the table as soon as they have left the pig, and can be chosen then.</summary>
    public void CheckAniSpray() => Run(Fall());

    /// <summary>The table is there, and the jackpots lie above its curtain: it is for them that one plays.</summary>
    public void SymbolGameObject(bool check)
    {
        Table.Active = check;
        Jackpots.Owner.Get<Group>()!.Layer = check ? Layer + 1 : null;
    }

    /// <summary>As if the player had touched one of the coins that still lie face down.</summary>
    public void RandomCoin() => Board.PickByChance();

    /// <summary>Another coin of this kind lies there. Two let its jackpot hope, and three win it.</summary>
    public void CheckListenPig(int jpPig)
    {
        JpIndexes.Add(jpPig);
        var alike = JpIndexes.Count(found => found == jpPig);
        if (alike == Alike - 1 && !JpListenIndex.Contains(jpPig))
            PlayJpListenEffect(jpPig);
        if (alike == Alike)
            Finish(jpPig);
    }

    public void PlayJpListenEffect(int Key)
    {
        JpListenIndex.Add(Key);
        Jackpots.Row[Key]?.Listen(true);
        OnListen.Raise(Key);
    }

    /// <summary>No jackpot hopes any more.</summary>
    public void JpResetState()
    {
        foreach (var item in Jackpots.Row.Items)
            item.Listen(false);
    }

    /// <summary>The jackpot that was won goes on shining, and the game forgets which it was.</summary>
    public void JpStateLight()
    {
        Jackpots.Row[ScoreJpKind]?.Listen(true);
        ScoreJpKind = 0;
    }

    void Forget()
    {
        _clickIndex = NoCoin;
        JpIndexes.Clear();
        JpListenIndex.Clear();
        foreach (var coin in Ondravel_BonusCoinSymbols)
            coin.SelectItem = 0;
    }

    IEnumerator<Wait> Open()
    {
        var end = Clock.Now + Patience;
        yield return Wait.Until(() => Ondravel_PigPlayer.Ondra_Status == Ondravel_Status.Play || Clock.Now >= end);
        Ondravel_PigPlayer.CharacterSpray();
        yield return Wait.For(Fall());
        Init();
    }

    IEnumerator<Wait> Fall()
    {
        _IsSprayFinish.Close(waits: true);
        yield return _IsSprayFinish.Passed;
        SymbolGameObject(true);
        var end = Clock.Now + _SparyAfterDelayTime;
        yield return Wait.For(Appear(OndravelSymbols.Coin(0)));
        yield return Wait.Until(() => Clock.Now >= end);
        ButtonInteractable(true);
    }

    IEnumerator<Wait> TurnOver(int coinIndex)
    {
        CheckFinish = false;
        OnSelect.Raise();
        var (kind, next) = (JpWinArr[indexPos++], Clock.Now + _SelectDelayTime);
        yield return Wait.For(PlayEffect(coinIndex, kind));
        CheckListenPig(kind);
        if (!CheckFinish && indexPos == JpWinArr.Length)
            Finish(ScoreJpKind); // no more is told
        if (CheckFinish)
            yield break;
        yield return Wait.Until(() => Clock.Now >= next);
        Init();
    }

    void Finish(int kind)
    {
        CheckFinish = true;
        Run(PlayJPFinishEffect(kind));
    }

    /// <summary>The three coins and their jackpot are glad; then the others are seen, and the win is celebrated.</summary>
    IEnumerator<Wait> PlayJPFinishEffect(int Key)
    {
        ButtonInteractable(false);
        yield return Wait.Seconds(_FinishDelayTime);
        JpResetState();
        foreach (var coin in Ondravel_BonusCoinSymbols)
            if (coin.SelectItem == Key)
                Run(coin.Win());
        if (Jackpots.Row[Key] is { _IsAvailable: true } jackpot)
            jackpot.SetWinScore(JpWin);
        Ondravel_PigPlayer.IsSpecialOpen();
        OnScore.Raise(Key);
        yield return Wait.Seconds(1.3);
        int[] kinds = [.. Jackpots.Row.Items.Where(static item => item._IsAvailable).Select(static item => item.Index)];
        yield return Wait.For(
            Board.RevealRest(
                kinds.SelectMany(kind =>
                    Enumerable.Repeat(kind, Math.Max(0, Board.Items.Length / kinds.Length - JpIndexes.Count(found => found == kind)))
                )
            )
        );
        yield return Wait.Seconds(0.8);
        SymbolGameObject(false);
        yield return Announce(JpWin);
        Dispose();
        OnStop.Raise();
    }
}

/// <summary>Announces what was found: by its jackpot's name, or as the bank's.</summary>
public sealed class Ondravel_BonusScorePlayer : Component
{
    public enum Ondravel_BonusType
    {
        None,
        Jp,
        PigBank,
    }

    bool _isPlaying;

    public required HighScoreEffect Effect { get; init; }

    /// <summary>What is announced.</summary>
    public Ondravel_BonusType _IsGameType;

    /// <summary>The keys of its titles: for each jackpot its own, the largest first. Whatever else is won has the first.</summary>
    public string[] Titles = [];

    /// <summary>The jackpot that was won, from 1, the largest.</summary>
    public int PigKind { get; set; }

    /// <summary>What is heard as it begins: for each jackpot its own, or for banks by what they held; the largest first.</summary>
    public AudioClip[] audios = [];

    public readonly AudioClipEvent OnAudio = new();

    /// <summary>Once for each announcement.</summary>
    public readonly SceneEvent OnStop = new();

    /// <summary>With the title's key, as it is written.</summary>
    public StringEvent _OnStringKey => Effect.OnTitle;

    /// <summary>With the amount, as it begins to be counted.</summary>
    public DoubleEvent _TotalWin => Effect._PlayEffect;

    /// <summary>The show has left, whoever has played it.</summary>
    public SceneEvent OnEffectStop => Effect.OnEnd;

    protected override void Created() => OnEffectStop.To(this, static s => s.End());

    public void PlayBasicEffect(double score)
    {
        PlayAudio(score);
        Play(score, Titles[_IsGameType == Ondravel_BonusType.Jp ? PigKind - 1 : 0]);
    }

    public void PlayAudio(double score)
    {
        if (_IsGameType != Ondravel_BonusType.None && audios.Length > 0)
            OnAudio.Raise(audios[^RankOfWin(score)]);
    }

    public void Play(double score, string title)
    {
        _isPlaying = true;
        var isLong = _IsGameType == Ondravel_BonusType.Jp && PigKind < 3;
        Effect.Play(score, new BigWinEvent(title, 1, isLong ? 6 : 2.6f, RankOfWin(score)));
    }

    int RankOfWin(double score) =>
        _IsGameType == Ondravel_BonusType.Jp ? 5 - PigKind
        : GameProxy.Instance.ShownResponse is { Bet: > 0 and var bet } ? RankOf(score / bet)
        : 1;

    /// <summary>How a bank is celebrated, and heard, that holds so many bets.</summary>
    public static int RankOf(double bets) =>
        bets switch
        {
            >= 100 => 4,
            >= 50 => 3,
            >= 15 => 2,
            _ => 1,
        };

    public void End()
    {
        if (!_isPlaying)
            return;
        _isPlaying = false;
        OnStop.Raise();
    }
}

/// <summary>
/// After the lines: the bank is broken when it is full, and then the pig's coins are turned over. Both are celebrated.
/// </summary>
public sealed class Ondravel_PigBankPlayer : PrizeStep
{
    readonly Hold _IsPigBank = new(),
        _IsJpGame = new();

    SlotModule_SlotsResponse? _response;

    /// <summary>The bank is broken; the coins are turned over. The spin waits until either game is over.</summary>
    public readonly SlotModule_SlotsResponseEvent OnPigBankGame = new(),
        OnJpGame = new();

    /// <summary>Coins fly there. The spin waits until they have landed; whoever hurries waits only before a game.</summary>
    public SceneObject? _CoinRoot { get; init; }

    /// <summary>The bank, and what follows when it breaks; it stands beside the machine only, not in the free games.</summary>
    public Ondravel_PigBankAniPlayer? _PigBankAniPlayer { get; init; }

    public Ondravel_PigBankGamePlayer? PigBankGamePlayer => _PigBankAniPlayer?.PigBankGamePlayer;

    public required Ondravel_BonusGamePlayer BonusGamePlayer { get; init; }

    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    public void JpGameFinish() => _IsJpGame.Release();

    public void PigBankGameFinish() => _IsPigBank.Release();

    protected override bool IsAlone => true;

    protected override void Created()
    {
        BonusGamePlayer.OnScorePlayer.To(this, static (p, win) => p.Pay(win));
        PigBankGamePlayer?.OnScorePlayer.To(this, static (p, win) => p.Pay(win));
    }

    /// <summary>Where there is nothing to show, it counts as over.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => Shown(response);

    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response)
    {
        BonusGamePlayer.Jackpots.IsSpinningHacker = false;
        return _OnStop;
    }

    /// <summary>Coins that only land are no game.</summary>
    protected override bool BeginsAtOnce => HasBank || HasJackpot;

    bool HasBank => PigBankGamePlayer is { Win: > 0, WinArray.Length: > 0 } && GameProxy.Instance.IsInMainGame;

    bool HasJackpot => BonusGamePlayer is { ScoreJpKind: > 0, JpWinArr.Length: > 0, Jackpots.IsSpinningHacker: false };

    bool HaveLanded => _CoinRoot?.Find<Effect>() is null;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        HasBank || HasJackpot ? Open(response)
        : HaveLanded ? null
        : Wait.Until(() => HaveLanded || Machine.Skip).Then(static () => { });

    IEnumerator<Wait> Open(SlotModule_SlotsResponse response)
    {
        yield return Wait.Until(() => HaveLanded && _PigBankAniPlayer is not { IsWaiting: true });
        _response = response;
        if (HasBank)
            yield return _IsPigBank.Reach(OnPigBankGame, response);
        if (HasJackpot)
            yield return _IsJpGame.Reach(OnJpGame, response);
        _response = null;
    }

    /// <summary>What a game pays belongs to the spin that has brought it.</summary>
    void Pay(double win)
    {
        if (_response is { } response)
            Win(response, win);
    }
}
