using System.Globalization;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>How a game is played, and what its places pay. The text stands under "rules" and the game's number.</summary>
static class RulesPaper
{
    const float Wide = 640,
        RowHigh = 30,
        LetterHigh = 24;

    const int LettersInLine = 66;

    public static TablePaper Build(SceneObject scene, string gameId, BetSpot[] places, int place)
    {
        // Where pictures tell the places apart, their pays stand beside them.
        var named = Array.TrueForAll(places, static spot => spot.Pays > 0 && Wording.Of($"table.{spot.Key}").Length > 0) ? places : [];
        var rules = Wording.Of($"rules{gameId}");
        var lines = rules.Split('\n').Sum(static part => 1 + part.Sum(static letter => letter > 0x2E80 ? 2 : 1) / LettersInLine);
        var (list, text) = (named.Length * RowHigh, lines * LetterHigh + 20);
        var high = 76 + list + text;
        // However much there is to read, the clock above stays in sight.
        var paper = TablePaper.Build(scene, "Rules", "📋", place, Math.Min(20, 230 - high / 2), new Vector2(Wide, high));
        var panel = paper.Owner;
        panel.AsPanel(Palette.Night);
        panel.Child("Title").At(0, high / 2 - 32, Wide - 80, 34).Write("", Styles.Golden.Sized(24)).Speak("rules.title");
        for (var i = 0; i < named.Length; i++)
        {
            var row = panel.Child(named[i].Key).At(0, high / 2 - 72 - i * RowHigh, Wide - 60, RowHigh - 3);
            row.Draw(Look.Well);
            row.Child("Name").At(-100, 0, 340, 26).Write("", Styles.Left.Sized(18)).Speak($"table.{named[i].Key}");
            row.Child("Pays").At(190, 0, 160, 26).Write(Odds(named[i].Pays), Styles.Golden.Sized(19));
        }

        panel
            .Child("Text")
            .At(0, (text - high) / 2 + 10, Wide - 60, text)
            .Write("", Styles.Reading.Sized(17) with { Across = Align.Start })
            .Speak($"rules{gameId}");
        return paper;
    }

    /// <summary>What comes on top of the stake, as tables write it.</summary>
    /// <param name="pays">In hundredths of the stake, which is in it.</param>
    public static string Odds(int pays) => ((pays - 100) / 100.0).ToString("0.## : 1", CultureInfo.InvariantCulture);
}
