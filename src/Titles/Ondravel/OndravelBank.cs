using SkiaSharp;

namespace SlotModule;

/// <summary>The bank beside the machine. Every coin that lies on a reel flies into it, and it swells until it breaks.</summary>
public sealed class Ondravel_PigBankAniPlayer : Component
{
    public const string CoinFlight = "BankCoin";

    const float Smallest = 0.56f,
        Step = 0.15f;

    public required Image Picture { get; init; }

    /// <summary>Lies above all that the coins fly over.</summary>
    public required SceneObject _coinEffectRoot { get; init; }

    /// <summary>A coin has fallen in; it has swollen; it is knocked open.</summary>
    public readonly SceneEvent OnGetCoinAudio = new(),
        OnPigFatAudio = new(),
        OnPigKnock = new();

    readonly Underway _flying = new();

    /// <summary>From 1, empty, to 4, full.</summary>
    public int Status
    {
        get;
        private set
        {
            field = value;
            Picture.Owner.LocalScale = new Vector3(Smallest + Step * (value - 1));
        }
    } = 1;

    public int SpinStatus { get; private set; } = 1;

    public bool IsWaiting => !_flying.IsOver;

    public static Ondravel_PigBankAniPlayer Build(SlotParts parts)
    {
        Flight.Add(parts.EffectPool, CoinFlight, OndravelSymbols.BankCoin);
        Flight.Add(parts.EffectPool, Ondravel_HintEffectPlayer.CoinFlight, OndravelSymbols.PigCoin);
        var place = parts.Scene.Child("Bank").At(520, -178, 190, 180);
        return place.Add(
            new Ondravel_PigBankAniPlayer
            {
                Picture = place.Child("Picture").Fill().Draw(OndravelSymbols.Bank),
                _coinEffectRoot = parts.Window.Show.EffectRoot,
                Status = 1,
            }
        );
    }

    public void ServerToPigBank(SlotModule_SlotsResponse response) =>
        SpinStatus = response.sp.Map("moneybox") is { } box
            ? box.Number("win", 0) > 0
                ? 4
                : box.Int("status", 0) + 1
            : Status;

    public void ServerLastRollToPigBank(Dictionary<string, object?> lastRoll) =>
        Keep(Math.Max(0, Sp.Of(lastRoll).Map("moneybox").Int("status", 0)));

    /// <summary>Stands there in that size, counted from 0.</summary>
    public void Keep(int size) => Status = SpinStatus = size + 1;

    /// <summary>What lies on that cell for the bank leaves.</summary>
    public void GetCoin(int cell) => Run(Fly(SlotsMachine.Instance.SymbolAt(cell).Attachement!));

    /// <summary>Coin by coin it comes to what the server has said.</summary>
    public void ActerStatusUp()
    {
        if (Status >= SpinStatus)
            return;
        Status = SpinStatus;
        OnPigFatAudio.Raise();
    }

    /// <summary>Breaks the full bank; an empty one stands there afterwards.</summary>
    public IEnumerator<Wait> KnockPig()
    {
        OnPigKnock.Raise();
        yield return Wait.For(Motions.Shake(10, 12).Over(Picture.Owner, 0.9));
        EffectPool.Instance.GetEffect(Effects.CoinBurst, Owner, _coinEffectRoot).Play();
        yield return Wait.For(Motions.Scale(1, 0, Eases.In).Over(Picture.Owner, 0.25));
        Status = SpinStatus = 1;
        yield return Wait.For(Motions.Pop().Over(Picture.Owner, 0.4));
    }

    IEnumerator<Wait> Fly(SlotModule_Symbol coin)
    {
        var landed = _flying.Begin();
        yield return Wait.Seconds(0.15);
        coin.Rank = SlotModule_SymbolRank.None;
        yield return Wait.For(Flight.Play(CoinFlight, coin.Owner, Owner, _coinEffectRoot, 0.65f, 110));
        landed();
        OnGetCoinAudio.Raise();
        ActerStatusUp();
        yield return Wait.For(Motions.Pulse(0.14f).Over(Picture.Owner, 0.3));
    }
}

/// <summary>Finds what a reel that has stopped brings: coins for the bank, and for the pig one from each wild symbol.</summary>
public sealed class Ondravel_HintEffectPlayer : Component
{
    public const string CoinFlight = "PigCoin";

    public required SlotModule_SymbolRank _SymbolRank { get; init; }

    /// <summary>Lies above all that the coins fly over.</summary>
    public required SceneObject _EffectRoot { get; init; }

    public required SceneObject Pig { get; init; }

    /// <summary>With the cell of each coin for the bank.</summary>
    public readonly IntEvent _PigBankHint = new();

    /// <summary>A coin leaves for the pig's pile, and has come to it.</summary>
    public readonly SceneEvent OnSpecialEffect = new(),
        OnSpecialEffectStop = new();

    public void PlayAllHintEffect(int orderIndex)
    {
        PlayScatterHintEffect(orderIndex);
        PlayPigBankHintEffect(orderIndex);
    }

    public void PlayScatterHintEffect(int orderIndex)
    {
        foreach (var symbol in SlotsMachine.Instance.ReelsInOrder[orderIndex].GetWindowSymbols())
            if (symbol.Rank == _SymbolRank)
                Run(Fly(symbol.Owner));
    }

    public void PlayPigBankHintEffect(int orderIndex)
    {
        var reel = SlotsMachine.Instance.ReelsInOrder[orderIndex];
        foreach (var (row, symbol) in reel.GetWindowSymbols().Index())
            if (symbol.Attachement is { Rank: not SlotModule_SymbolRank.None })
                _PigBankHint.Raise(reel.Place * reel.ReelSymbolCount + row);
    }

    IEnumerator<Wait> Fly(SceneObject wild)
    {
        OnSpecialEffect.Raise();
        yield return Wait.For(Flight.Play(CoinFlight, wild, Pig, _EffectRoot, 0.55f, 120));
        OnSpecialEffectStop.Raise();
    }
}

/// <summary>Scatters reach over their cells.</summary>
public sealed class Ondravel_NoFlawPlayer : SlotsMachineOutFrame;

/// <summary>A board that comes up over the machine, on which something is to be found.</summary>
public abstract class OndravelTable : Component
{
    /// <summary>Below the jackpots, which stay in sight.</summary>
    const float Middle = -84;

    protected const int Layer = 30;

    public required SceneObject Table { get; init; }

    public required PickBoard Board { get; init; }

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

/// <summary>Six banks, of which the player breaks one. Then he sees what lay in the others.</summary>
public sealed class Ondravel_PigBankGamePlayer : OndravelTable
{
    int _clickPigIndex = -1;

    public int ClickPigIndex
    {
        get => _clickPigIndex;
        set
        {
            if (_clickPigIndex < 0)
                _clickPigIndex = value;
        }
    }

    /// <summary>What the player gets, and what lies in all six.</summary>
    public double Win { get; private set; }

    public double[] WinArray { get; private set; } = [];

    public static Ondravel_PigBankGamePlayer Build(SceneObject scene)
    {
        var (table, items) = Lay(scene, "ondravel.banks", OndravelSymbols.Bank, 3, 2, new(200, 172));
        Ondravel_PigBankGamePlayer player = null!;
        var board = table.Parent!.Add(
            new PickBoard
            {
                Items = items,
                Face = place => player.Broken(place),
                Question = table.FindObject("Question"),
            }
        );
        player = table.Parent!.Add(new Ondravel_PigBankGamePlayer { Table = table, Board = board });
        board.OnPick.To(player, static (p, place) => p.ClickPigIndex = place);
        return player;
    }

    public void ServerToPigBank(SlotModule_SlotsResponse response)
    {
        var box = response.sp.Map("moneybox");
        (Win, WinArray) = (Math.Max(0, box.Number("win", 0)), box?.List<double>("winArr") ?? []);
    }

    public IEnumerator<Wait> Initial()
    {
        _clickPigIndex = -1;
        yield return Wait.For(Appear(OndravelSymbols.Bank));
        Board.Open();
        yield return Wait.Until(() => _clickPigIndex >= 0);
        var rest = WinArray.ToList();
        rest.Remove(Win);
        yield return Wait.For(Board.Reveal(_clickPigIndex, Array.IndexOf(WinArray, Win)));
        yield return Wait.Seconds(0.6);
        yield return Wait.For(Board.RevealRest(rest.Select(amount => Array.IndexOf(WinArray, amount))));
        yield return Wait.Seconds(1.2);
        Table.Active = false;
    }

    Sprite Broken(int place) => OndravelSymbols.Broken(WinArray.ElementAtOrDefault(place));
}
