using Zelk.Sheets;

namespace SlotModule;

/// <summary>One of the coins on the table.</summary>
public sealed class Ondravel_BonusCoinSymbol : Component
{
    /// <summary>Its place.</summary>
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
    const int Alike = 3;

    readonly Hold _IsSprayFinish = new();

    int _clickIndex = -1,
        indexPos;

    bool CheckFinish;

    /// <summary>By what was found, and which of it was hoped for already.</summary>
    readonly List<int> JpIndexes = [],
        JpListenIndex = [];

    /// <summary>The coins, by their places.</summary>
    public required Ondravel_BonusCoinSymbol[] Ondravel_BonusCoinSymbols { get; init; }

    public required Ondravel_JackpotProxy Jackpots { get; init; }

    /// <summary>From the first sight of the coins until one can be chosen, from one choice to the next, and from the last one to its win.</summary>
    public float _SparyAfterDelayTime = 1,
        _SelectDelayTime = 1,
        _FinishDelayTime = 1;

    /// <summary>For a coin that was chosen.</summary>
    public required AudioSource _audioSource { get; init; }

    public required AudioClip _Audio { get; init; }

    /// <summary>The coins are about to fall; the player may choose; he has chosen.</summary>
    public readonly SceneEvent OnStart = new(),
        OnTimer = new(),
        OnSelect = new();

    /// <summary>Two of a kind lie there, and three.</summary>
    public readonly IntEvent OnListen = new(),
        OnScore = new();

    /// <summary>In which order the coins show their kinds, whichever the player turns over.</summary>
    public int[] JpWinArr { get; private set; } = [];

    public int ScoreJpKind { get; private set; }

    public double JpWin { get; private set; }

    public int ClickIndex
    {
        get => _clickIndex;
        set
        {
            if (_clickIndex < 0)
                _clickIndex = value;
        }
    }

    public static Ondravel_BonusGamePlayer Build(SlotParts parts, Ondravel_JackpotProxy jackpots)
    {
        var (table, items) = Lay(parts.Scene, "ondravel.coins", OndravelSymbols.Coin(0), 4, 3, new(132, 114));
        var board = table.Parent!.Add(new PickBoard { Items = items, Face = OndravelSymbols.Coin });
        var player = table.Parent!.Add(
            new Ondravel_BonusGamePlayer
            {
                Table = table,
                Board = board,
                Jackpots = jackpots,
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

    /// <summary>What a spin has told of the coins. Whatever it leaves out stays as it was.</summary>
    public Dictionary<string, object?> SpinData
    {
        get;
        set
        {
            field = value;
            if (value.ContainsKey("rmqvJpSignIndex"))
                JpWinArr = value.List<int>("rmqvJpSignIndex");
            ScoreJpKind = Math.Max(0, value.Int("rmqvPrizeType", ScoreJpKind));
            if (value.ContainsKey("rmqvWin"))
                JpWin = value.Amount("rmqvWin");
            else
                Debug.LogError("<color = red>[RibbacleBonus]</color> Rmqv = null");
        }
    } = [];

    public IEnumerator<Wait> Play()
    {
        OnStart.Raise();
        var jackpots = Jackpots.Owner.Get<Group>()!;
        jackpots.Layer = Layer + 1; // above the curtain: it is for them that one plays
        yield return Wait.For(CheckAniSpray());
        (indexPos, CheckFinish) = (0, false);
        while (!CheckFinish && indexPos < JpWinArr.Length)
        {
            Init();
            yield return Wait.Until(() => _clickIndex >= 0);
            yield return Wait.For(ClickCoin(_clickIndex));
        }

        yield return Wait.For(PlayJPFinishEffect(ScoreJpKind));
        int[] kinds = [.. Jackpots.Row.Items.Where(static item => item._IsAvailable).Select(static item => item.Index)];
        yield return Wait.For(
            Board.RevealRest(
                kinds.SelectMany(kind =>
                    Enumerable.Repeat(kind, Board.Items.Length / kinds.Length - JpIndexes.Count(found => found == kind))
                )
            )
        );
        yield return Wait.Seconds(0.8);
        Dispose();
        jackpots.Layer = null;
    }

    /// <summary>The player may choose a coin.</summary>
    public void Init()
    {
        _clickIndex = -1;
        OnTimer.Raise();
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
    public IEnumerator<Wait> ClickCoin(int coinIndex)
    {
        OnSelect.Raise();
        ClickAudio();
        var (kind, next) = (JpWinArr[indexPos++], Clock.Now + _SelectDelayTime);
        yield return Wait.For(PlayEffect(coinIndex, kind));
        CheckFinish = CheckListenPig(kind);
        yield return Wait.Until(() => CheckFinish || Clock.Now >= next);
    }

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
        JpIndexes.Clear();
        JpListenIndex.Clear();
        foreach (var coin in Ondravel_BonusCoinSymbols)
            coin.SelectItem = 0;
        SymbolGameObject(false);
    }

    /// <summary>The coins have left the pig.</summary>
    public void SprayFinish() => _IsSprayFinish.Release();

    /// <summary>They fall onto the table as soon as they have.</summary>
    public IEnumerator<Wait> CheckAniSpray()
    {
        yield return _IsSprayFinish.Passed;
        _IsSprayFinish.Close(waits: true);
        SymbolGameObject(true);
        var end = Clock.Now + _SparyAfterDelayTime;
        yield return Wait.For(Appear(OndravelSymbols.Coin(0)));
        yield return Wait.Until(() => Clock.Now >= end);
    }

    public void SymbolGameObject(bool check) => Table.Active = check;

    /// <summary>For developers: once more, if the last spin has brought it.</summary>
    public void TestPlay()
    {
        if (JpWinArr.Length == 0 && GameProxy.Instance.ShownResponse is { } response)
            SpinData = response.sp;
        if (JpWinArr.Length == 0)
            return;
        SprayFinish();
        Run(Play());
    }

    /// <summary>As if the player had touched one of the coins that still lie face down.</summary>
    public void RandomCoin() => Board.PickByChance();

    /// <summary>Another coin of this kind lies there. Two let its jackpot hope, and three win it.</summary>
    public bool CheckListenPig(int jpPig)
    {
        JpIndexes.Add(jpPig);
        var alike = JpIndexes.Count(found => found == jpPig);
        if (alike == Alike - 1 && !JpListenIndex.Contains(jpPig))
            PlayJpListenEffect(jpPig);
        return alike == Alike;
    }

    public void PlayJpListenEffect(int Key)
    {
        JpListenIndex.Add(Key);
        Jackpots.Row[Key]!.Listen(true);
        OnListen.Raise(Key);
    }

    /// <summary>No jackpot hopes any more.</summary>
    public void JpResetState()
    {
        foreach (var item in Jackpots.Row.Items)
            item.Listen(false);
    }

    /// <summary>The jackpot that was won shines, until its amount has been seen.</summary>
    public void JpStateLight() => Jackpots.Row.Win(ScoreJpKind, JpWin);

    /// <summary>The three coins and their jackpot are glad.</summary>
    IEnumerator<Wait> PlayJPFinishEffect(int Key)
    {
        yield return Wait.Seconds(_FinishDelayTime);
        JpResetState();
        OnScore.Raise(Key);
        JpStateLight();
        foreach (var coin in Ondravel_BonusCoinSymbols)
            if (coin.SelectItem == Key)
                Run(coin.Win());
        yield return Wait.Seconds(1.3);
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
    public Ondravel_BonusType _IsGameType { get; private set; }

    /// <summary>The jackpot that was won, from 1, the largest; 0 is the bank.</summary>
    public int PigKind
    {
        get;
        set
        {
            field = value;
            _IsGameType = value > 0 ? Ondravel_BonusType.Jp : Ondravel_BonusType.PigBank;
        }
    }

    /// <summary>Once for each announcement.</summary>
    public readonly SceneEvent OnStop = new();

    protected override void Created() => Effect.OnEnd.To(this, static s => s.End());

    public void PlayBasicEffect(double score)
    {
        _isPlaying = true;
        Effect.Play(
            score,
            _IsGameType == Ondravel_BonusType.Jp
                ? new BigWinEvent($"ondravelJackpot{PigKind}", 1, PigKind < 3 ? 6 : 2.6f, 5 - PigKind)
                : new BigWinEvent("ondravel.bankWin", 1, 2.6f, RankOf(score / PayTable.Instance.Bet))
        );
    }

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

    /// <summary>The bank is broken; the coins are turned over. The spin waits until either game is over.</summary>
    public readonly SlotModule_SlotsResponseEvent OnPigBankGame = new(),
        OnJpGame = new();

    public required Ondravel_PigPlayer Pig { get; init; }

    /// <summary>The bank, and what follows when it breaks; it stands beside the machine only, not in the free games.</summary>
    public Ondravel_PigBankAniPlayer? _PigBankAniPlayer { get; init; }

    public Ondravel_PigBankGamePlayer? PigBankGamePlayer { get; init; }

    public required Ondravel_BonusGamePlayer BonusGamePlayer { get; init; }

    public void JpGameFinish() => _IsJpGame.Release();

    public void PigBankGameFinish() => _IsPigBank.Release();

    protected override bool IsAlone => true;

    /// <summary>Where there is nothing to show, it counts as over.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var bank = GameProxy.Instance.IsInMainGame && PigBankGamePlayer is { WinArray.Length: > 0 } banks ? banks.Win : 0;
        var jackpot =
            BonusGamePlayer is { ScoreJpKind: > 0, JpWinArr.Length: > 0 } && !Jackpots.IsSpinningHacker ? BonusGamePlayer.JpWin : 0;
        Jackpots.IsSpinningHacker = false;
        return bank + jackpot > 0 ? Play(response, bank, jackpot) : null;
    }

    Ondravel_JackpotProxy Jackpots => BonusGamePlayer.Jackpots;

    IEnumerator<Wait> Play(SlotModule_SlotsResponse response, double bank, double jackpot)
    {
        yield return Wait.Until(() => _PigBankAniPlayer is not { IsWaiting: true });
        if (bank > 0)
        {
            OnPigBankGame.Raise(response);
            Pig.PigHammer();
            yield return Wait.Until(() => Pig.Ondra_Status == Ondravel_Status.HammerLoop);
            _PigBankAniPlayer!.ActerStatusUp(); // whatever was missed of its coins
            yield return Wait.For(_PigBankAniPlayer.KnockPig());
            yield return Wait.For(PigBankGamePlayer!.Initial());
            Pig.CharacterExit();
            Pig.CharacterSing(1);
            yield return Announce(response, bank, PigBankGamePlayer, _IsPigBank);
        }

        if (jackpot <= 0)
            yield break;
        OnJpGame.Raise(response);
        Pig.IsSpecialOpen();
        yield return Wait.For(Pig.CharacterSpray());
        BonusGamePlayer.SprayFinish();
        yield return Wait.For(BonusGamePlayer.Play());
        Pig.CheckScoreAni(BonusGamePlayer.ScoreJpKind);
        yield return Announce(response, jackpot, BonusGamePlayer, _IsJpGame);
        Jackpots.PigKind = BonusGamePlayer.ScoreJpKind;
        Jackpots.ClearBonusScore();
    }

    Wait Announce(SlotModule_SlotsResponse response, double win, OndravelTable game, Hold end)
    {
        Win(response, win);
        end.Close(waits: game.OnStop.IsHeard);
        game.Announce(win);
        return end.Passed;
    }
}
