/*
 * Builds the paper that shows what roulette pays, one row for each kind of place. The odds follow
 * from how many numbers a kind covers. The limits start empty: their labels are handed to the
 * game, which is told the limits whenever the bets raise them. The paper closes when the table
 * enters its show status.
 */
using System.Globalization;

namespace BetGameModule;

/// <summary>What each kind of place pays, and how much may lie there.</summary>
static class RoulettePayTable
{
    const float Wide = 470,
        RowHigh = 34,
        RuleHigh = 52;

    /// <summary>By how many numbers a place covers; columns and dozens cover as many.</summary>
    static readonly (string Key, int Numbers)[] Kinds =
    [
        ("pay.single", 1),
        ("pay.split", 2),
        ("pay.street", 3),
        ("pay.corner", 4),
        ("pay.line", 6),
        ("pay.column", 12),
        ("pay.dozen", 12),
        ("pay.half", 18),
    ];

    public static void Build(TableParts parts, Roulette_GameController game)
    {
        // Eight rows of 34, 74 for the title and 52 for the rule make 398; another kind makes the
        // paper grow by itself.
        var high = Kinds.Length * RowHigh + 74 + RuleHigh;
        var paper = TablePaper.Build(parts.Scene, "Pay table", "📋", 1, 30, new Vector2(Wide, high));
        var panel = paper.Owner;
        panel.AsPanel(Palette.Night);
        panel.Child("Title").At(0, high / 2 - 32, Wide - 40, 34).Write("", Styles.Golden.Sized(24)).Speak("pay.title");
        // The labels keep the order of Kinds, so moving a kind also moves its label in this array.
        game._PayTableFormator =
        [
            .. Kinds.Select(
                (kind, i) =>
                {
                    var row = panel.Child(kind.Key).At(0, high / 2 - 74 - i * RowHigh, Wide - 40, RowHigh);
                    row.Child("Kind").At(-106, 0, 210, 28).Write("", Styles.Left.Sized(18)).Speak(kind.Key);
                    // The division is one of whole numbers: a corner gives 36 / 4 - 1 = 8, written
                    // "8 : 1". A count that does not divide 36 would lose its remainder.
                    row.Child("Pays")
                        .At(54, 0, 90, 28)
                        .Write((36 / kind.Numbers - 1).ToString("0 : 1", CultureInfo.InvariantCulture), Styles.Golden.Sized(19));
                    return row.Child("Limit").At(160, 0, 100, 28).Write("", Styles.Text.Sized(17));
                }
            ),
        ];
        panel.Child("Rule").At(0, 8 + (RuleHigh - high) / 2, Wide - 40, RuleHigh).Write("", Styles.Reading.Sized(16)).Speak("pay.jackpot");
        parts.On(TableStatus.show).EnterEvent.To(paper, static p => p.Close());
        parts.Bets._GameBetPosLimitEvent.To(game, static (g, limits) => g.SetPayTableBetPosLimit(limits));
    }
}
