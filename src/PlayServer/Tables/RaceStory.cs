using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// How a race goes until it ends as it was drawn. It is told backwards from the finish, and no two kinds of story give
/// the end away alike: some winners lead all the way, some are caught on the line, some come from the very back.
/// </summary>
static class RaceStory
{
    public const int Checkpoints = 4;

    /// <summary>How far the winner is behind at each checkpoint, the last one first.</summary>
    static readonly (int Share, int[] Behind)[] Kinds =
    [
        (14, [0, 0, 0, 1]), // from the front
        (12, [0, 0, 2, 3]), // in front since the bend, and held on
        (10, [0, 1, 1, 2]),
        (22, [1, 2, 1, 2]), // a duel
        (18, [1, 0, 0, 1]), // passed, and back again
        (14, [2, 3, 3, 4]), // late, out of the field
        (10, [2, 4, 5, 5]), // from the very back
    ];

    /// <param name="finish">The horses as they come in.</param>
    /// <returns>The place of every horse, by its number, at each checkpoint.</returns>
    public static int[][] Tell(int[] finish, Random chance)
    {
        var (order, places) = (finish.ToList(), new int[Checkpoints][]);
        var behind = Choose(chance);
        for (var back = 0; back < Checkpoints; back++)
        {
            var winner = finish[0];
            order.Remove(winner);
            // The further back one looks, the less the field is what it will be.
            for (var i = 0; i < order.Count - 1; i++)
                if (chance.Next(3) == 0)
                    (order[i], order[i + 1]) = (order[i + 1], order[i]);
            order.Insert(behind[back], winner);
            places[Checkpoints - 1 - back] = [.. Enumerable.Range(1, VantrossaSheet.Horses).Select(horse => order.IndexOf(horse) + 1)];
        }

        return places;
    }

    static int[] Choose(Random chance)
    {
        var ticket = chance.Next(Kinds.Sum(static kind => kind.Share));
        return Array.Find(Kinds, kind => (ticket -= kind.Share) < 0).Behind;
    }
}
