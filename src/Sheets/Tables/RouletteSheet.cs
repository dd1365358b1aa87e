/*
 * Lists which numbers each roulette place covers and works the table's sheet out from that list. A
 * place is an index into it, so the constants hold only while the entries keep their order and
 * count: 37 numbers, 60 splits, 14 streets, 23 corners and 11 lines put the first column at 145.
 * Static fields are filled from top to bottom, so the reds and the names must stand above what
 * reads them.
 */
namespace Zelk.Sheets;

public static class RouletteSheet
{
    /// <summary>
    /// The places after the single numbers: splits, streets, corners, lines, columns, dozens and halves.
    /// </summary>
    public const int Numbers = 37,
        Columns = 145,
        Dozens = 148,
        Low = 151,
        High = 152,
        Even = 153,
        Odd = 154,
        RedHalf = 155,
        BlackHalf = 156;

    public static readonly int[] Red = [1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36];

    /// <summary>
    /// In the order of the places from Low on: place 155 takes entry 155 - 151 = 4, "red".
    /// </summary>
    static readonly string[] Halves = ["low", "high", "even", "odd", "red", "black"];

    /// <summary>The numbers that each place covers.</summary>
    public static readonly int[][] Covers =
    [
        .. Run(0, 36).Select(static n => new[] { n }),
        [0, 1],
        [0, 2],
        [0, 3],
        .. Run(1, 35).SelectMany(Splits),
        .. Run(0, 11).Select(static row => Run(row * 3 + 1, row * 3 + 3)),
        [0, 1, 2],
        [0, 2, 3],
        .. Run(1, 32).Where(static n => n % 3 > 0).Select(static n => new[] { n, n + 1, n + 3, n + 4 }),
        [0, 1, 2, 3],
        .. Run(0, 10).Select(static row => Run(row * 3 + 1, row * 3 + 6)),
        .. Run(1, 3).Select(static column => Run(1, 36).Where(n => n % 3 == column % 3).ToArray()),
        .. Run(0, 2).Select(static dozen => Run(dozen * 12 + 1, dozen * 12 + 12)),
        Run(1, 18),
        Run(19, 36),
        [.. Run(1, 36).Where(static n => n % 2 == 0)],
        [.. Run(1, 36).Where(static n => n % 2 == 1)],
        Red,
        [.. Run(1, 36).Except(Red)],
    ];

    /// <summary>Where ball and wheel can meet: at the four points of the room.</summary>
    public const int Directions = 4;

    /// <summary>
    /// Payout falls and limit grows with the numbers covered: a split pays 3600 / 2 = 1800
    /// hundredths on up to 4,000, a half 200 on up to 36,000.
    /// </summary>
    public static readonly TableSheet Sheet = new("9002", "Roulette")
    {
        Face = new("🎡", 0x2A6A3A, 0x0C2A18),
        Machines = 12,
        Spots =
        [
            .. Covers.Select(
                static (numbers, place) =>
                    new BetSpot(
                        place >= Low ? Halves[place - Low] : string.Join('-', numbers),
                        3600 / numbers.Length,
                        2000 * numbers.Length
                    )
            ),
        ],
        Round = [new("bet", 20), new("show", 12), new("jp", 17), new("celebrate", 6)],
    };

    /// <summary>
    /// Both ends are included: Run(1, 3) gives 1, 2, 3.
    /// </summary>
    static int[] Run(int first, int last) => [.. Enumerable.Range(first, last - first + 1)];

    /// <summary>With the number above it, and with the one to its right.</summary>
    static IEnumerable<int[]> Splits(int number)
    {
        // Multiples of 3 end their street, so 3 yields only 3-6.
        if (number % 3 > 0)
            yield return [number, number + 1];
        // From 34 on there is no next street: 35 yields only 35-36.
        if (number <= 33)
            yield return [number, number + 3];
    }
}
