/*
 * Puts a page for developers into the table's scene, where ready rounds are played without a draw.
 * Build writes every entry of Rounds as JSON text with Tell and keeps the texts in a component on
 * the line's owner. A round button made by Fill calls Click, which raises one of the texts. The
 * handler in Build then hands it to NiuNiuGameProbability and starts the show.
 */
using static Zelk.Sheets.NiuNiuSheet;

namespace BetGameModule;

/// <summary>Rounds that lie ready for developers, each as text.</summary>
public sealed class NiuNiuHackerTools : Component
{
    public readonly StringEvent _OnHacker = new();

    public required string[] _TestStr { get; init; }

    /// <param name="index">From 1.</param>
    public void Click(int index)
    {
        // 1 picks the first text. Zero and below do nothing, but a number above the length of the
        // array throws.
        if (index > 0)
            _OnHacker.Raise(_TestStr[index - 1]);
    }
}

/// <summary>Developers play rounds at this table that nobody has drawn, and say on its line what the game never says by itself.</summary>
static class NiuNiuTools
{
    /// <summary>By the values of the cards, the niu first: the players' hand, the dealer's, and what the players win.</summary>
    static readonly (string Name, int[] Players, int[] Dealer, int Win)[] Rounds =
    [
        ("🐂", [10, 12, 13, 4, 6], [9, 8, 3, 2, 5], 285),
        ("👑", [11, 12, 13, 11, 12], [10, 7, 3, 4, 4], 285),
        ("–", [2, 5, 6, 9, 13], [7, 2, 1, 9, 10], -200),
    ];

    public static void Build(TableParts parts, NiuNiuSocketIOProcessor line, NiuNiuShowPlayer show)
    {
        if (!DeveloperTools.AreOn)
            return;
        var rounds = line.Owner.Add(
            new NiuNiuHackerTools { _TestStr = [.. Rounds.Select(static round => Tell(round.Players, round.Dealer, round.Win))] }
        );
        line._testSort = "[]";
        rounds._OnHacker.To(told =>
        {
            var round = NiuNiuGameProbability.Instance;
            // Test takes no argument, so the text has to be in place before it runs.
            round.TestStr = told;
            round.Test();
            HackerToolProxy.Instance.Close();
            show.OnInit();
            show.PrizePlay();
        });
        parts.Scene.Add(new ToolPage { Title = "tools.niu", Fill = page => Fill(page, rounds, line, show) });
    }

    static void Fill(SceneObject page, NiuNiuHackerTools rounds, NiuNiuSocketIOProcessor line, NiuNiuShowPlayer show)
    {
        page.Child("Rounds").At(0, 140, 640, 30).Write("", Styles.Text).Speak("tools.niuRounds");
        for (var i = 0; i < Rounds.Length; i++)
        {
            // The click comes after the loop has ended, when a lambda holding i itself would see 3
            // on every button. The copy keeps 1, 2 and 3 apart.
            var number = i + 1;
            page.Button(Rounds[i].Name, Tone.Gold, -200 + i * 100, 84, 84, 54).OnClick.To(rounds, r => r.Click(number));
        }

        page.Button("▶", Tone.Green, 110, 84, 84, 54).OnClick.To(show, static s => s.TestPlay());
        page.Button("⭐", Tone.Blue, 210, 84, 84, 54).OnClick.To(static () => NiuNiuGameProbability.Instance.TestChangeData());
        page.Child("Line").At(0, 10, 640, 30).Write("", Styles.Text).Speak("tools.niuLine");
        page.Button("bet", Tone.Violet, -200, -46, 180, 50).OnClick.To(line, static l => l.TestBet());
        page.Button("sort", Tone.Violet, 0, -46, 180, 50).OnClick.To(line, static l => l.TestSort());
        page.Button("table_exit", Tone.Red, 200, -46, 180, 50).OnClick.To(line, static l => l.TestTableExit());
    }

    static string Tell(int[] players, int[] dealer, int win)
    {
        const int Dealer = NiuNiuSeatInfoControl.Dealer;
        List<object?>[] hands = [.. Enumerable.Range(0, Dealer + 1).Select(seat => Cards(seat == Dealer ? dealer : players, seat))];
        // A win of 285 gives each player type 1 and the dealer -285 times their number; -200 gives
        // type 2 and the dealer 200 for each. By these types NiuNiuWinPlayer pays and collects.
        return JsonText.Write(
            new Dictionary<string, object?>
            {
                ["deal"] = hands.Select(static hand => (object?)new Dictionary<string, object?> { ["hand"] = hand }).ToList(),
                ["hand_info"] = hands.Select((hand, seat) => (object?)Info(hand, RankOf(seat == Dealer ? dealer : players))).ToList(),
                ["prize"] = Enumerable
                    .Repeat((object?)new Dictionary<string, object?> { ["type"] = win > 0 ? 1 : 2, ["total_win"] = win }, Dealer)
                    .ToList(),
                ["bankerWin"] = -win * Dealer,
            }
        );

        static Dictionary<string, object?> Info(List<object?> hand, int rank) =>
            new()
            {
                ["cur_type_rank"] = rank,
                ["best_type_rank"] = rank,
                ["cur_hand"] = hand,
                ["best_hand"] = hand,
            };

        // Works the rank out from the values, so a new entry in Rounds needs none. Whatever is
        // above 10 counts 10: 10, 12, 13, 4, 6 count 10, 10, 10, 4, 6.
        static int RankOf(int[] values) =>
            (int)
                NiuNiuGameProbability.GetAllCardWinType([
                    .. values.Select(static value => new NiuNiuPokerInfo(value, 1, Math.Min(10, value))),
                ]);

        // The second argument runs from 1 to 4 and shifts with the seat, so neighbours with equal
        // values differ: the first card has 1 at seat 0 and 2 at seat 1.
        static List<object?> Cards(int[] values, int seat) =>
            NiuNiuGameProbability.SetSpinData(
                values.Take(Hand).Select((value, i) => new NiuNiuPokerInfo(value, (seat + i) % 4 + 1, Math.Min(10, value)))
            );
    }
}
