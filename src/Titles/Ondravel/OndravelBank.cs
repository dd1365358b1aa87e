using Zelk.Sheets;

namespace SlotModule;

/// <summary>The bank beside the machine. Every coin that lies on a reel flies into it, and it swells until it breaks.</summary>
public sealed class Ondravel_PigBankAniPlayer : Component
{
    public const string CoinFlight = "BankCoin";

    const float Smallest = 0.56f,
        Step = 0.15f;

    /// <summary>Its feet, below the middle of its picture and below that of its place.</summary>
    const float Feet = 71,
        Stone = 54;

    const int Full = 4;

    /// <summary>Opens when it breaks.</summary>
    public required Ondravel_PigBankGamePlayer PigBankGamePlayer { get; init; }

    public required Image Picture { get; init; }

    /// <summary>What flies into it.</summary>
    public required string _coinEffectName { get; init; }

    /// <summary>Lies above all that the coins fly over.</summary>
    public required SceneObject _coinEffectRoot { get; init; }

    /// <summary>A coin leaves for it; it has swollen; it is knocked open.</summary>
    public readonly SceneEvent OnGetCoinAudio = new(),
        OnPigFatAudio = new(),
        OnPigKnock = new();

    /// <summary>The bank is in pieces.</summary>
    public readonly SceneEvent OnWin = new();

    /// <summary>With what the player will find in his bank, and with what lies in all six.</summary>
    public readonly DoubleEvent WinEvent = new();

    public readonly SceneEvent<double[]> WinArrEvent = new();

    readonly Underway _flying = new();
    readonly RoutineSlot _moving;
    int CoinIndex,
        originInterval;

    public Ondravel_PigBankAniPlayer() => _moving = new RoutineSlot(this);

    /// <summary>For an engine on this machine, which says nothing of sizes: so many coins fill each. A bank that is broken forgets the last change.</summary>
    public int Interval
    {
        get;
        set
        {
            if (value != field)
                originInterval = field;
            field = value;
        }
    }

    /// <summary>From 1, empty, to 4, full.</summary>
    public int Status
    {
        get;
        set
        {
            field = value;
            Initial();
        }
    } = 1;

    /// <summary>How full the bank is, as the server has said it of this spin.</summary>
    public int SpinStatus { get; set; } = 1;

    public bool IsWaiting => !_flying.IsOver;

    public static Ondravel_PigBankAniPlayer Build(SlotParts parts, Ondravel_PigBankGamePlayer banks)
    {
        Flight.Add(parts.EffectPool, CoinFlight, OndravelSymbols.BankCoin);
        var place = parts.Scene.Child("Bank").At(520, -178, 190, 180);
        place.Add(new Group());
        return place.Add(
            new Ondravel_PigBankAniPlayer
            {
                PigBankGamePlayer = banks,
                Interval = OndravelSheet.BankSizes[1],
                Picture = place.Child("Picture").Fill().Draw(OndravelSymbols.Bank),
                _coinEffectName = CoinFlight,
                _coinEffectRoot = parts.Window.Show.EffectRoot,
                Status = 1,
            }
        );
    }

    /// <summary>The reply to a spin, which tells of it.</summary>
    public Dictionary<string, object?> SpinData
    {
        get;
        set
        {
            field = value;
            ServerToPigBank();
        }
    } = [];

    public void ServerToPigBank()
    {
        (PigBankGamePlayer.WinArray, PigBankGamePlayer.Win) = ([], 0);
        if (SpinData.Map("spinData") is not { } spin)
            return;
        if (spin.Map("extraOutPut") is not { } told)
            Debug.LogError("<color = red>[PigBank]</color> SpinData ExtraOutPut = null");
        else if (told.Map("moneybox") is { } box)
            Read(box);
    }

    void Read(Dictionary<string, object?> box)
    {
        SpinStatus = box.Int("status", SpinStatus - 1) + 1;
        WinEvent.Raise(box.Amount("win"));
        WinArrEvent.Raise(box.List<double>("winArr"));
    }

    public void ServerLastRollToPigBank(Dictionary<string, object?> lastRoll)
    {
        // Nobody has played yet where nothing is told at all.
        if (lastRoll.Count > 0 && lastRoll.Map("extraOutPut") is null)
            Debug.LogError("<color = red>[PigBank]</color> LastRollData ExtraOutPut = null");
        Keep(lastRoll.Map("extraOutPut").Map("moneybox").Whole("status"));
    }

    /// <summary>Stands there in that size, counted from 0.</summary>
    public void Keep(int size) => Status = SpinStatus = size + 1;

    /// <summary>The bank is as large as it is full, and stands on its stone in any size.</summary>
    public void Initial()
    {
        var size = Smallest + Step * (Status - 1);
        (Picture.Owner.LocalScale, Picture.Owner.AnchoredPosition) = (new Vector3(size), new Vector2(0, Feet * size - Stone));
    }

    /// <summary>The bank lies below the machine's effects, or above them.</summary>
    public void CanvasOrder(bool check) => Get<Group>()!.Layer = check ? null : SlotWindow.ShowLayer;

    /// <summary>What lies on that cell for the bank leaves.</summary>
    public void GetCoin(int cell) => Run(Fly(SlotsMachine.Instance.SymbolAt(cell).Attachement!));

    /// <summary>With a coin it comes to what the server has said, and where it is about to break, it is full.</summary>
    public void ActerStatusUp()
    {
        var size =
            SlotsMachine.Instance._BackendType != BackendType.Server
                ? Math.Max(Status, Math.Min(Status, Interval > 0 ? CoinIndex / Interval : 0) + 1)
            : PigBankGamePlayer.Win > 0 ? Full
            : SpinStatus;
        if (Status == size || Status >= Full)
            return;
        Status = size;
        OnPigFatAudio.Raise();
    }

    /// <summary>Breaks the full bank; an empty one stands there afterwards.</summary>
    public void KnockPig()
    {
        if (Status < Full)
            return;
        OnPigKnock.Raise();
        if (originInterval > 0)
            Interval = originInterval;
        Run(Break());
    }

    IEnumerator<Wait> Break()
    {
        CanvasOrder(false);
        yield return Wait.For(Motions.Shake(10, 12).Over(Picture.Owner, 0.9));
        EffectPool.Instance.GetEffect(Effects.CoinBurst, Owner, _coinEffectRoot).Play();
        ActerRootDown();
        yield return Wait.Until(() => !_moving.IsRunning);
        KnockFinish();
        ActerRootMove();
        yield return Wait.Until(() => !_moving.IsRunning);
        CanvasOrder(true);
    }

    public void KnockFinish()
    {
        OnWin.Raise();
        Status = SpinStatus = 1;
        CoinIndex = 0;
    }

    /// <summary>The bank goes away, and the next one comes.</summary>
    public void ActerRootDown() => _moving.Replace(Motions.Scale(1, 0, Eases.In).Over(Picture.Owner, 0.25));

    public void ActerRootMove() => _moving.Replace(Motions.Pop().Over(Picture.Owner, 0.4));

    /// <summary>For developers: a coin of the first cell, and the full bank.</summary>
    public void TestGet() => GetCoin(0);

    public void TestWin() => KnockPig();

    IEnumerator<Wait> Fly(SlotModule_Symbol coin)
    {
        var landed = _flying.Begin();
        yield return Wait.Seconds(0.15);
        coin.Rank = SlotModule_SymbolRank.None;
        OnGetCoinAudio.Raise();
        CoinIndex++;
        yield return Wait.For(Flight.Play(_coinEffectName, coin.Owner, Owner, _coinEffectRoot, 0.65f, 110));
        landed();
        ActerStatusUp();
        yield return Wait.For(Motions.Pulse(0.14f).Over(Picture.Owner, 0.3));
    }
}

/// <summary>Finds what a reel that has stopped brings: coins for the bank, and for the pig one from each wild symbol.</summary>
public sealed class Ondravel_HintEffectPlayer : Component
{
    public const string CoinFlight = "PigCoin",
        Hint = "PigHint";

    /// <summary>What a wild symbol plays, and what flies from it.</summary>
    public string _effectName = "",
        _FlyCoinEffectName = "";

    /// <summary>The wild symbols, and what lies on others for the bank.</summary>
    public SlotModule_SymbolRank _SymbolRank = SlotModule_SymbolRank.Zero,
        _PigBankSymbolRank = SlotModule_SymbolRank.Zero;

    /// <summary>From one coin for the bank to the next.</summary>
    public float _getCoinDelayTime;

    /// <summary>Lies above all that the coins fly over.</summary>
    public required SceneObject _EffectRoot { get; init; }

    /// <summary>No wild symbol moves while something is still played there.</summary>
    public SceneObject? _HintEffectRoot { get; init; }

    public required SceneObject Pig { get; init; }

    /// <summary>With the cell of each coin that leaves for the bank.</summary>
    public readonly IntEvent _PigBankHint = new();

    /// <summary>A reel's wild symbols are glad; a coin leaves for the pig's pile, and has come to it.</summary>
    public readonly SceneEvent OnStart = new(),
        OnSpecialEffect = new(),
        OnSpecialEffectStop = new();

    public static void AddEffects(SceneObject pool)
    {
        Flight.Add(pool, CoinFlight, OndravelSymbols.PigCoin);
        Effects.Add(pool, Hint, Shake);
    }

    public void PlayAllHintEffect(int orderIndex) => PlayScatterHintEffect(orderIndex);

    /// <summary>The reel has stopped.</summary>
    public void PlayScatterHintEffect(int orderIndex)
    {
        if (Wilds(orderIndex).Any())
            Run(Cheer(orderIndex));
    }

    /// <summary>All reels have stopped: each that has coins for the bank gives one, one after the other.</summary>
    public void PlayPigBankHintEffect() =>
        Run(
            Collect([
                .. SlotsMachine
                    .Instance.SlotModule_Reels.Select(reel =>
                        (
                            Reel: reel,
                            Row: reel.GetWindowSymbols().ToList().FindIndex(symbol => symbol.Attachement?.Rank == _PigBankSymbolRank)
                        )
                    )
                    .Where(static found => found.Row >= 0)
                    .Select(static found => found.Reel.Place * found.Reel.ReelSymbolCount + found.Row),
            ])
        );

    IEnumerable<SlotModule_Symbol> Wilds(int orderIndex) =>
        SlotsMachine.Instance.ReelsInOrder[orderIndex].GetWindowSymbols().Where(symbol => symbol.Rank == _SymbolRank);

    IEnumerator<Wait> Collect(int[] cells)
    {
        foreach (var (place, cell) in cells.Index())
        {
            if (place > 0)
                yield return Wait.Seconds(_getCoinDelayTime);
            _PigBankHint.Raise(cell);
        }
    }

    IEnumerator<Wait> Cheer(int orderIndex)
    {
        if (_HintEffectRoot is { } before)
            yield return Wait.Until(() => before.Find<Effect>() is null);
        OnStart.Raise();
        foreach (var wild in Wilds(orderIndex).ToArray())
            Run(Fly(wild));
    }

    /// <summary>A wild bank shakes a coin out of itself.</summary>
    IEnumerator<Wait> Fly(SlotModule_Symbol wild)
    {
        var hint = EffectPool.Instance.GetEffect(_effectName, wild.Owner, _EffectRoot);
        hint.Get<SymbolPicture>()?.Show(wild.Identity?.Sprite);
        var hasLeft = false;
        hint.OnAnimationEnd.Add(() => hasLeft = true);
        hint.OnStop.Add(() => hasLeft = true);
        hint.Play();
        yield return Wait.Until(() => hasLeft || SlotsMachine.Instance.Skip);
        OnSpecialEffect.Raise();
        yield return Wait.For(Flight.Play(_FlyCoinEffectName, wild.Owner, Pig, _EffectRoot, 0.55f, 120));
        OnSpecialEffectStop.Raise();
    }

    static void Shake(SceneObject item)
    {
        item.Size = SlotTheme.Cell;
        item.Glow("Light", SlotTheme.Cell.X * 1.4f, SlotTheme.Cell.Y * 1.4f, Palette.Of(0xFFB0A0));
        item.Add(new SymbolPicture { Image = item.Child("Symbol").Fill().Add(new Image { KeepsShape = true }) });
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(
                new Clip(0.6f)
                    .Move("Symbol", Motions.Pulse(0.24f), 0, 0.35f)
                    .Move("Symbol", Motions.Swing(10))
                    .At<AnimationEffect>(0.35f, static effect => effect.AnimationEnd())
                    .Move("Light", Motions.Fade(1, 0), 0.3f)
            )
        );
    }
}

/// <summary>Scatters step out of their cells while they are cheered for, and while what they have won is shown; otherwise they stay in them.</summary>
public sealed class Ondravel_NoFlawPlayer : NoFlawPlayer
{
    /// <summary>How large they are outside.</summary>
    public required SlotsMachineOutFrameInformation Large { get; init; }

    /// <summary>The reels turn: all are in their cells.</summary>
    public void StepBack() => Resize(Machine.SlotModule_GetWindowSymbols(), false);

    /// <summary>The cells of the first feature that was won, in their order.</summary>
    protected override IEnumerable<int> WonCells(SlotModule_SlotsResponse response) =>
        Array.Find(response.FeatureGameResult, result => result.LineSymbolRanks?.Contains(_rank) == true) is { Position: { } cells }
            ? cells.Order()
            : [];

    protected override void Resize(SlotModule_Symbol[] symbols, bool isShown)
    {
        Machine.gameOutFrameRankInfo[Large.gameOutFrameRank] = Large;
        foreach (var symbol in symbols)
        {
            symbol.IsSymbolCanOutFrame = isShown;
            symbol.SetOutFrame(symbol.Rank);
            symbol.IsSymbolCanOutFrame = true;
        }

        // Nobody else makes them large.
        Machine.gameOutFrameRankInfo.Remove(Large.gameOutFrameRank);
    }
}

/// <summary>A board that comes up over the machine, on which something is to be found.</summary>
public abstract class OndravelTable : Component
{
    /// <summary>Below the jackpots, which stay in sight.</summary>
    const float Middle = -84;

    protected const int Layer = 30;

    readonly Hold _TransitionEffectStop = new();

    /// <summary>The game ends no sooner than <see cref="StopHasTransitionEffect"/> says that its win has been celebrated.</summary>
    public bool HasTransitionEffect;

    /// <summary>With what was won.</summary>
    public readonly DoubleEvent OnScorePlayer = new();

    /// <summary>The player has seen it all.</summary>
    public readonly SceneEvent OnStop = new();

    public required SceneObject Table { get; init; }

    public required PickBoard Board { get; init; }

    public void StopHasTransitionEffect() => _TransitionEffectStop.Release();

    /// <summary>Lets the win be celebrated.</summary>
    protected Wait Announce(double win) => _TransitionEffectStop.Reach(OnScorePlayer, win, HasTransitionEffect);

    protected static (SceneObject Table, Button[] Items) Lay(
        SceneObject scene,
        string question,
        Sprite closed,
        int columns,
        int rows,
        Vector2 cell
    )
    {
        var item = scene.Child(question).Fill();
        item.Add(new Group { Layer = Layer });
        var table = item.Child("Table").Fill();
        table.Curtain();
        table.Child("Ground").At(0, Middle, columns * cell.X + 60, rows * cell.Y + 40).Draw(OndravelSymbols.Mat);
        table.Child("Question").At(0, Middle + rows * cell.Y / 2 + 50, 1000, 60).Write("", Styles.Title.Sized(44)).Speak(question);
        var items = Enumerable
            .Range(0, columns * rows)
            .Select(place =>
            {
                var thing = table
                    .Child($"Thing {place}")
                    .At(
                        (place % columns - (columns - 1) / 2f) * cell.X,
                        (0.5f * (rows - 1) - place / columns) * cell.Y + Middle,
                        cell.X - 14,
                        cell.Y - 14
                    );
                thing.Draw(closed);
                return thing.Add(new Button());
            })
            .ToArray();
        table.Active = false;
        return (table, items);
    }

    /// <summary>The things fall onto it one after the other.</summary>
    protected IEnumerator<Wait> Appear(Sprite closed)
    {
        Table.Active = true;
        Board.Cover(closed);
        foreach (var item in Board.Items)
            Run(Motions.Bounce(260).Over(item.Owner, 0.7));
        yield return Wait.Seconds(0.8);
    }
}

/// <summary>One of the six banks.</summary>
public sealed class Ondravel_PigBankSymbol : Component
{
    /// <summary>The bank's place among those from which the player chooses.</summary>
    public required int ButtonIndex { get; init; }

    /// <summary>What lies in it.</summary>
    public double Score { get; set; }

    public readonly IntEvent OnClick = new();

    /// <summary>This bank lies in pieces.</summary>
    public readonly SceneEvent OnBroken = new();

    public void ButtonClick() => OnClick.Raise(ButtonIndex);

    /// <summary>In pieces, with what lay in it.</summary>
    public Sprite SetScore() => OndravelSymbols.Broken(Score);
}

/// <summary>Six banks, of which the player breaks one. Then he sees what lay in the others.</summary>
public sealed class Ondravel_PigBankGamePlayer : OndravelTable
{
    const int NoBank = 99;

    readonly Hold _HammerEffectStop = new();
    readonly RoutineSlot _opening;

    bool IsClick;

    int _clickPigIndex = NoBank;

    public Ondravel_PigBankGamePlayer() => _opening = new RoutineSlot(this);

    /// <summary>Has the hammer.</summary>
    public required Ondravel_PigPlayer _Ondravel_PigPlayer { get; init; }

    public required Ondravel_PigBankSymbol[] ondravel_PigBankSymbols { get; init; }

    /// <summary>A bank breaks no sooner than <see cref="StopHammerEffect"/> says that the hammer has come down.</summary>
    public bool WaitHammerEffect;

    /// <summary>The player may choose; he has; his bank is in pieces.</summary>
    public readonly SceneEvent OnStart = new(),
        OnSelect = new(),
        OnAudio = new();

    /// <summary>Written, it breaks that bank, unless one is chosen already.</summary>
    public int ClickPigIndex
    {
        get => _clickPigIndex;
        set
        {
            if (IsClick)
                return;
            (IsClick, _clickPigIndex) = (true, value);
            Click(value);
        }
    }

    /// <summary>What the player gets, and what lies in all six.</summary>
    public double Win { get; set; }

    public double[] WinArray { get; set; } = [];

    public static Ondravel_PigBankGamePlayer Build(SceneObject scene, Ondravel_PigPlayer pig)
    {
        var (table, items) = Lay(scene, "ondravel.banks", OndravelSymbols.Bank, 3, 2, new(200, 172));
        Ondravel_PigBankSymbol[] banks =
        [
            .. items.Select(static (item, place) => item.Owner.Add(new Ondravel_PigBankSymbol { ButtonIndex = place })),
        ];
        var board = table.Parent!.Add(
            new PickBoard
            {
                Items = items,
                Face = place => banks[place].SetScore(),
                Question = table.FindObject("Question"),
            }
        );
        var player = table.Parent!.Add(
            new Ondravel_PigBankGamePlayer
            {
                Table = table,
                Board = board,
                _Ondravel_PigPlayer = pig,
                ondravel_PigBankSymbols = banks,
                WaitHammerEffect = true,
                HasTransitionEffect = true,
            }
        );
        foreach (var bank in banks)
            bank.OnClick.To(player, static (p, place) => p.ClickPigIndex = place);
        board.OnPick.To(banks, static (b, place) => b[place].ButtonClick());
        return player;
    }

    /// <summary>The banks appear, and the pig lifts his hammer.</summary>
    public void Initial() => _opening.Start(Open());

    /// <summary>As if the player had touched one of them.</summary>
    public void RandGetPigBank() => Board.PickByChance();

    /// <summary>Takes this one, whatever was chosen before.</summary>
    public void Click(int index) => Run(Pick(index));

    public void StopHammerEffect() => _HammerEffectStop.Release();

    /// <summary>What is celebrated lies above the table, or below it.</summary>
    public void CanvasOrder(bool check) => Table.Parent!.Get<Group>()!.Layer = check ? SlotWindow.ShowLayer : Layer;

    /// <summary>The player's bank holds his win, and the others what is left, in its order.</summary>
    public void SetTextInBank(int index)
    {
        var rest = WinArray.ToList();
        rest.Remove(Win);
        ondravel_PigBankSymbols[index].Score = Win;
        foreach (var (bank, amount) in ondravel_PigBankSymbols.Where(bank => bank.ButtonIndex != index).Zip(rest))
            bank.Score = amount;
    }

    /// <summary>The chosen one breaks, and then the others are seen.</summary>
    public IEnumerator<Wait> DarkOtherSymbol(int index)
    {
        yield return Wait.For(Board.Reveal(index, index));
        OnAudio.Raise();
        ondravel_PigBankSymbols[index].OnBroken.Raise();
        yield return Wait.Seconds(0.6);
        yield return Wait.For(BlackOtherSymbol(index));
        yield return Wait.Seconds(1.2);
    }

    /// <summary>What lay in the others, in the dark.</summary>
    public IEnumerator<Wait> BlackOtherSymbol(int index)
    {
        yield return Wait.For(Board.Reveal(index, index, atOnce: true));
        yield return Wait.For(Board.RevealRest(Board.Closed));
    }

    /// <summary>Nobody waits for that bank any more.</summary>
    public void SymbolRemoveAddListener(int index) => ondravel_PigBankSymbols[index].OnBroken.RemoveAll();

    IEnumerator<Wait> Open()
    {
        Run(Appear(OndravelSymbols.Bank));
        _Ondravel_PigPlayer.PigHammer();
        yield return Wait.Frame; // he may hold it up from before
        yield return Wait.Until(() => _Ondravel_PigPlayer.Ondra_Status == Ondravel_Status.HammerLoop);
        yield return Wait.Seconds(0.5);
        Board.Open();
        OnStart.Raise();
        IsClick = false;
    }

    IEnumerator<Wait> Pick(int index)
    {
        Board.Close();
        SetTextInBank(index);
        _HammerEffectStop.Close(WaitHammerEffect);
        OnSelect.Raise();
        yield return _HammerEffectStop.Passed;
        yield return Wait.For(DarkOtherSymbol(index));
        Table.Active = false;
        _Ondravel_PigPlayer.CharacterSing(1);
        yield return Announce(Win);
        SymbolRemoveAddListener(index);
        (WinArray, Win, _clickPigIndex) = ([], 0, NoBank);
        OnStop.Raise();
    }
}
