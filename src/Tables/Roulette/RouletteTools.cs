/*
 * Adds a developers' page with one button for each number; a click closes the tools, sets the
 * number as the show's test result and starts a test play.
 */
namespace BetGameModule;

/// <summary>Developers see the ball fall into any pocket, without a round.</summary>
static class RouletteTools
{
    public static void Build(TableParts parts, Roulette_ShowPlayer show)
    {
        if (DeveloperTools.AreOn)
            parts.Scene.Add(new ToolPage { Title = "tools.wheel", Fill = page => Fill(page, show) });
    }

    static void Fill(SceneObject page, Roulette_ShowPlayer show)
    {
        const int InRow = 10;
        for (var i = 0; i < Zelk.Sheets.RouletteSheet.Numbers; i++)
        {
            // A for loop has one variable for all its turns, so without this copy every button
            // would play the value left after the last turn.
            var number = i;
            var tone = Roulette_GameParameter.GetNumberCurrentBackGroundIndex(i) switch
            {
                1 => Tone.Red,
                2 => Tone.Grey,
                _ => Tone.Green,
            };
            page.Button($"{i}", tone, (i % InRow - (InRow - 1) / 2f) * 74, 110 - i / InRow * 62, 66, 52)
                .OnClick.To(() =>
                {
                    HackerToolProxy.Instance.Close();
                    show._TestResult = number;
                    show.TestPlay();
                });
        }
    }
}
