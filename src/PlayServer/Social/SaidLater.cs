namespace Zelk.PlayServer;

/// <summary>What is said in a while, since nobody answers before he has read.</summary>
sealed class SaidLater
{
    readonly List<(long At, Action<Turn> Say)> _lines = [];

    public static void Add(Turn turn, long at, Action<Turn> say) => turn.Afterwards(() => turn.House.Of<SaidLater>()._lines.Add((at, say)));

    [Every(1)]
    static void Step(Turn turn)
    {
        var lines = turn.House.Of<SaidLater>()._lines;
        foreach (var line in lines.Where(line => line.At <= turn.Now).OrderBy(static line => line.At).ToArray())
        {
            turn.Try("said later", () => line.Say(turn));
            turn.Afterwards(() => lines.Remove(line));
        }
    }
}
