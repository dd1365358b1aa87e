using SlotModule;

/// <summary>
/// A round of a bonus game in which a light runs over lamps: the lamp that it stops on, and what a small machine then
/// shows.
/// </summary>
/// <param name="Lamp">By the server's key, as all symbols here.</param>
/// <param name="Roll">The small machine's window; empty where it shows what <paramref name="Times"/> is made of.</param>
/// <param name="Times">What the small machine pays, in whole bets.</param>
/// <param name="RollWin">The same in chips.</param>
/// <param name="Wilds">The lamps that a wild one lights after it, and what each of them pays.</param>
public readonly record struct LampRound(
    string Lamp,
    string[] Roll,
    float Times,
    double RollWin,
    double Win,
    string[] Wilds,
    double[] WildWins
);

/// <summary>Such a game, decided by the server in one piece.</summary>
public abstract class LampBonusGameData
{
    public int times;
    public double bgWin;

    /// <summary>The round that is shown next.</summary>
    public int SingleDataIndex;

    public abstract int Count { get; }

    public int Left => Count - SingleDataIndex;

    public abstract LampRound this[int index] { get; }

    /// <summary>What the player has already seen of it.</summary>
    public double Seen => Enumerable.Range(0, SingleDataIndex).Sum(index => this[index].Win);
}

public struct ZelkPrize
{
    public string result,
        type;
    public int data;
    public float multi;
    public double win;

    public static ZelkPrize Read(Dictionary<string, object?>? prize) =>
        new()
        {
            result = prize?.GetValueOrDefault("result") as string ?? "",
            type = prize.Text("type"),
            data = prize.Int("data", 0),
            multi = (float)prize.Amount("multi"),
            win = prize.Amount("win"),
        };
}

public struct ZelkData
{
    public string curLamp;
    public string[] curRoll;
    public ZelkPrize lampPrize,
        rollPrize;
    public double win;
    public string[] curLampWild;
}

public sealed class ZelkBonusGameData : LampBonusGameData
{
    public ZelkData[] data = [];

    public override int Count => data.Length;

    public override LampRound this[int index] =>
        data[index] is var round
            ? new(round.curLamp, round.curRoll, round.rollPrize.multi, round.rollPrize.win, round.win, [], [])
            : default;
}

public struct TelquisaPrize
{
    public float multi;
    public double win;

    public static TelquisaPrize Read(Dictionary<string, object?>? prize) =>
        new() { multi = (float)prize.Amount("multi"), win = prize.Amount("win") };
}

public struct TelquisaData
{
    public string curLamp;
    public TelquisaPrize lampPrize,
        rollPrize;
    public double win;
}

public sealed class TelquisaBonusGameData : LampBonusGameData
{
    public TelquisaData[] data = [];

    public override int Count => data.Length;

    public override LampRound this[int index] =>
        data[index] is var round ? new(round.curLamp, [], round.rollPrize.multi, round.rollPrize.win, round.win, [], []) : default;
}

public struct WenkiroPrize
{
    public string result,
        type;
    public int data;
    public float rate;
    public double win;

    public static WenkiroPrize Read(Dictionary<string, object?>? prize) =>
        new()
        {
            result = prize.Text("result"),
            type = prize.Text("type"),
            data = prize.Int("data", 0),
            rate = (float)prize.Amount("rate"),
            win = prize.Amount("win"),
        };
}

public struct WenkiroData
{
    public string curLamp;
    public string[] curRoll;
    public WenkiroPrize[] lampPrize;
    public WenkiroPrize rollPrize;
    public double win;
    public string[] curLampWild;
}

public sealed class WenkiroBonusGameData : LampBonusGameData
{
    /// <summary>The lamp that a wild one has lit; -1 before the first.</summary>
    public int WildDataIndex = -1;

    public WenkiroData[] data = [];

    public override int Count => data.Length;

    public override LampRound this[int index] =>
        data[index] is var round
            ? new(
                round.curLamp,
                round.curRoll,
                round.rollPrize.rate,
                round.rollPrize.win,
                round.win,
                round.curLampWild,
                [.. round.lampPrize.Select(static prize => prize.win)]
            )
            : default;
}

/// <summary>A game in which one of several boxes is opened, and emptied prize by prize.</summary>
public sealed class VorrishBonusGameData
{
    public int Times;

    /// <summary>What the clocks show that the player did not pick.</summary>
    public int[] showTimes = [];

    public double bgWin;

    /// <summary>By round; the last one is the end.</summary>
    public double[] win = [];
}
