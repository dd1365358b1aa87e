using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The bank beside the machine. Every coin that lies on a reel flies into it, and it swells until it breaks.</summary>
public sealed class Ondravel_PigBankAniPlayer : Component
{
    public const string CoinFlight = "BankCoin";

    const float Smallest = 0.56f,
        Step = 0.15f;

    const int Full = 4;

    public required Image Picture { get; init; }

    /// <summary>Lies above all that the coins fly over.</summary>
    public required SceneObject _coinEffectRoot { get; init; }

    /// <summary>A coin has fallen in; it has swollen; it is knocked open.</summary>
    public readonly SceneEvent OnGetCoinAudio = new(),
        OnPigFatAudio = new(),
        OnPigKnock = new();

    /// <summary>It is in pieces.</summary>
    public readonly SceneEvent OnWin = new();

    /// <summary>With what the player will find in his bank, and with what lies in all six.</summary>
    public readonly DoubleEvent WinEvent = new();

    public readonly SceneEvent<double[]> WinArrEvent = new();

    readonly Underway _flying = new();
    int CoinIndex,
        originInterval;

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
    } = OndravelSheet.BankSizes[1];

    /// <summary>From 1, empty, to 4, full.</summary>
    public int Status
    {
        get;
        private set
        {
            field = value;
            Initial();
        }
    } = 1;

    public int SpinStatus { get; private set; } = 1;

    public bool IsWaiting => !_flying.IsOver;

    public static Ondravel_PigBankAniPlayer Build(SlotParts parts)
    {
        Flight.Add(parts.EffectPool, CoinFlight, OndravelSymbols.BankCoin);
        var place = parts.Scene.Child("Bank").At(520, -178, 190, 180);
        place.Add(new Group());
        return place.Add(
            new Ondravel_PigBankAniPlayer
            {
                Picture = place.Child("Picture").Fill().Draw(OndravelSymbols.Bank),
                _coinEffectRoot = parts.Window.Show.EffectRoot,
                Status = 1,
            }
        );
    }

    /// <summary>What a spin has told of it.</summary>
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
        var box = SpinData.Map("moneybox");
        if (box is null)
            Debug.LogError("<color = red>[PigBank]</color> SpinData ExtraOutPut = null");
        var win = Math.Max(0, box.Number("win", 0));
        SpinStatus =
            box is null ? Status
            : win > 0 ? 4
            : box.Int("status", 0) + 1;
        WinEvent.Raise(win);
        WinArrEvent.Raise(box?.List<double>("winArr") ?? []);
    }

    public void ServerLastRollToPigBank(Dictionary<string, object?> lastRoll)
    {
        var told = Sp.Of(lastRoll);
        // Nobody has played yet where nothing is told at all.
        if (told.Count > 0 && told.Map("moneybox") is null)
            Debug.LogError("<color = red>[PigBank]</color> LastRollData ExtraOutPut = null");
        Keep(Math.Max(0, told.Map("moneybox").Int("status", 0)));
    }

    /// <summary>Stands there in that size, counted from 0.</summary>
    public void Keep(int size) => Status = SpinStatus = size + 1;

    /// <summary>It is as large as it is full.</summary>
    public void Initial() => Picture.Owner.LocalScale = new Vector3(Smallest + Step * (Status - 1));

    /// <summary>It lies below the machine's effects, or above them.</summary>
    public void CanvasOrder(bool check) => Get<Group>()!.Layer = check ? null : SlotWindow.ShowLayer;

    /// <summary>What lies on that cell for the bank leaves.</summary>
    public void GetCoin(int cell) => Run(Fly(SlotsMachine.Instance.SymbolAt(cell).Attachement!));

    /// <summary>Coin by coin it comes to what the server has said.</summary>
    public void ActerStatusUp()
    {
        var size = SlotsMachine.Instance._BackendType == BackendType.Server ? SpinStatus : Math.Min(Status, CoinIndex / Interval) + 1;
        if (Status >= Math.Min(size, Full))
            return;
        Status = size;
        OnPigFatAudio.Raise();
    }

    /// <summary>Breaks the full bank; an empty one stands there afterwards.</summary>
    public IEnumerator<Wait> KnockPig()
    {
        if (Status < Full)
            yield break;
        CanvasOrder(false);
        OnPigKnock.Raise();
        if (originInterval > 0)
            Interval = originInterval;
        yield return Wait.For(Motions.Shake(10, 12).Over(Picture.Owner, 0.9));
        EffectPool.Instance.GetEffect(Effects.CoinBurst, Owner, _coinEffectRoot).Play();
        yield return Wait.For(ActerRootDown());
        KnockFinish();
        yield return Wait.For(ActerRootMove());
        CanvasOrder(true);
    }

    public void KnockFinish()
    {
        OnWin.Raise();
        Status = SpinStatus = 1;
        CoinIndex = 0;
    }

    /// <summary>It goes away, and one comes.</summary>
    public IEnumerator<Wait> ActerRootDown() => Motions.Scale(1, 0, Eases.In).Over(Picture.Owner, 0.25);

    public IEnumerator<Wait> ActerRootMove() => Motions.Pop().Over(Picture.Owner, 0.4);

    /// <summary>For developers: a coin of the first cell, and the full bank.</summary>
    public void TestGet() => GetCoin(0);

    public void TestWin() => Run(KnockPig());

    IEnumerator<Wait> Fly(SlotModule_Symbol coin)
    {
        var landed = _flying.Begin();
        yield return Wait.Seconds(0.15);
        coin.Rank = SlotModule_SymbolRank.None;
        yield return Wait.For(Flight.Play(CoinFlight, coin.Owner, Owner, _coinEffectRoot, 0.65f, 110));
        landed();
        OnGetCoinAudio.Raise();
        CoinIndex++;
        ActerStatusUp();
        yield return Wait.For(Motions.Pulse(0.14f).Over(Picture.Owner, 0.3));
    }
}

/// <summary>Finds what a reel that has stopped brings: coins for the bank, and for the pig one from each wild symbol.</summary>
public sealed class Ondravel_HintEffectPlayer : Component
{
    public const string CoinFlight = "PigCoin";

    const string _effectName = "PigHint";

    public required SlotModule_SymbolRank _SymbolRank { get; init; }

    /// <summary>Lies above all that the coins fly over.</summary>
    public required SceneObject _EffectRoot { get; init; }

    public required SceneObject Pig { get; init; }

    /// <summary>With the cell of each coin for the bank.</summary>
    public readonly IntEvent _PigBankHint = new();

    /// <summary>A wild symbol is glad; its coin leaves for the pig's pile, and has come to it.</summary>
    public readonly SceneEvent OnStart = new(),
        OnSpecialEffect = new(),
        OnSpecialEffectStop = new();

    public static void AddEffects(SceneObject pool)
    {
        Flight.Add(pool, CoinFlight, OndravelSymbols.PigCoin);
        Effects.Add(pool, _effectName, Shake);
    }

    public void PlayAllHintEffect(int orderIndex)
    {
        PlayScatterHintEffect(orderIndex);
        PlayPigBankHintEffect(orderIndex);
    }

    public void PlayScatterHintEffect(int orderIndex)
    {
        foreach (var symbol in SlotsMachine.Instance.ReelsInOrder[orderIndex].GetWindowSymbols())
            if (symbol.Rank == _SymbolRank)
                Run(Fly(symbol));
    }

    public void PlayPigBankHintEffect(int orderIndex)
    {
        var reel = SlotsMachine.Instance.ReelsInOrder[orderIndex];
        foreach (var (row, symbol) in reel.GetWindowSymbols().Index())
            if (symbol.Attachement is { Rank: not SlotModule_SymbolRank.None })
                _PigBankHint.Raise(reel.Place * reel.ReelSymbolCount + row);
    }

    /// <summary>It shakes a coin out of itself.</summary>
    IEnumerator<Wait> Fly(SlotModule_Symbol wild)
    {
        var hint = EffectPool.Instance.GetEffect(_effectName, wild.Owner, _EffectRoot);
        hint.Get<SymbolPicture>()?.Show(wild.Identity?.Sprite);
        var hasLeft = false;
        hint.OnAnimationEnd.Add(() => hasLeft = true);
        hint.OnStop.Add(() => hasLeft = true);
        OnStart.Raise();
        hint.Play();
        yield return Wait.Until(() => hasLeft || SlotsMachine.Instance.Skip);
        OnSpecialEffect.Raise();
        yield return Wait.For(Flight.Play(CoinFlight, wild.Owner, Pig, _EffectRoot, 0.55f, 120));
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

    protected override SlotModule_SymbolRank Guarded => Large.gameOutFrameRank;

    /// <summary>The reels turn: all are in their cells.</summary>
    public void StepBack() => Resize(Machine.SlotModule_GetWindowSymbols(), false);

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

    /// <summary>With what was won: it is celebrated until <see cref="StopHasTransitionEffect"/>.</summary>
    public readonly DoubleEvent OnScorePlayer = new();

    /// <summary>The player has seen it all.</summary>
    public readonly SceneEvent OnStop = new();

    public required SceneObject Table { get; init; }

    public required PickBoard Board { get; init; }

    public void StopHasTransitionEffect() => _TransitionEffectStop.Release();

    /// <summary>Lets the win be celebrated, and ends the game with that.</summary>
    public void Announce(double win) => Run(Celebrate(win));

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

    IEnumerator<Wait> Celebrate(double win)
    {
        _TransitionEffectStop.Close(OnScorePlayer.IsHeard);
        OnScorePlayer.Raise(win);
        yield return _TransitionEffectStop.Passed;
        OnStop.Raise();
    }
}

/// <summary>One of the six banks.</summary>
public sealed class Ondravel_PigBankSymbol : Component
{
    /// <summary>Its place.</summary>
    public required int ButtonIndex { get; init; }

    /// <summary>What lies in it.</summary>
    public double Score { get; set; }

    public readonly IntEvent OnClick = new();

    /// <summary>It lies in pieces.</summary>
    public readonly SceneEvent OnBroken = new();

    public void ButtonClick() => OnClick.Raise(ButtonIndex);

    /// <summary>In pieces, with what lay in it.</summary>
    public Sprite SetScore() => OndravelSymbols.Broken(Score);
}

/// <summary>Six banks, of which the player breaks one. Then he sees what lay in the others.</summary>
public sealed class Ondravel_PigBankGamePlayer : OndravelTable
{
    readonly Hold _HammerEffectStop = new();

    public required Ondravel_PigBankSymbol[] ondravel_PigBankSymbols { get; init; }

    /// <summary>The player may choose; he has, and the hammer comes down until <see cref="StopHammerEffect"/>; his bank is in pieces.</summary>
    public readonly SceneEvent OnStart = new(),
        OnSelect = new(),
        OnAudio = new();

    int _clickPigIndex = -1;

    public int ClickPigIndex
    {
        get => _clickPigIndex;
        set
        {
            if (_clickPigIndex < 0)
                Click(value);
        }
    }

    /// <summary>What the player gets, and what lies in all six.</summary>
    public double Win { get; set; }

    public double[] WinArray { get; set; } = [];

    public static Ondravel_PigBankGamePlayer Build(SceneObject scene)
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
                ondravel_PigBankSymbols = banks,
            }
        );
        foreach (var bank in banks)
            bank.OnClick.To(player, static (p, place) => p.ClickPigIndex = place);
        board.OnPick.To(banks, static (b, place) => b[place].ButtonClick());
        return player;
    }

    /// <summary>As if the player had touched one of them.</summary>
    public void RandGetPigBank() => Board.PickByChance();

    /// <summary>Takes this one, whatever was chosen before.</summary>
    public void Click(int index) => _clickPigIndex = index;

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

    public IEnumerator<Wait> Initial()
    {
        _clickPigIndex = -1;
        yield return Wait.For(Appear(OndravelSymbols.Bank));
        Board.Open();
        OnStart.Raise();
        yield return Wait.Until(() => _clickPigIndex >= 0);
        SetTextInBank(_clickPigIndex);
        _HammerEffectStop.Close(OnSelect.IsHeard);
        OnSelect.Raise();
        yield return _HammerEffectStop.Passed;
        yield return Wait.For(DarkOtherSymbol(_clickPigIndex));
        Table.Active = false;
    }

    /// <summary>The chosen one breaks, and then the others are seen.</summary>
    public IEnumerator<Wait> DarkOtherSymbol(int index)
    {
        yield return Wait.For(Board.Reveal(index, index));
        OnAudio.Raise();
        ondravel_PigBankSymbols[index].OnBroken.Raise();
        SymbolRemoveAddListener(index);
        yield return Wait.Seconds(0.6);
        yield return Wait.For(BlackOtherSymbol());
        yield return Wait.Seconds(1.2);
    }

    /// <summary>What lay in the others, in the dark.</summary>
    public IEnumerator<Wait> BlackOtherSymbol() => Board.RevealRest(Board.Closed);

    /// <summary>Nobody waits for that bank any more.</summary>
    public void SymbolRemoveAddListener(int index) => ondravel_PigBankSymbols[index].OnBroken.RemoveAll();
}
