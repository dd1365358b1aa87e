using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>Everything that a title can bring is wished for once, seen to its end, and paid as the server has counted it.</summary>
public sealed class EveryMomentTests
{
    /// <summary>All titles, or this run's share of them: "2/4" is that of the second of four runs.</summary>
    public static readonly TheoryData<string> Titles =
    [
        .. SlotSheets.All.Select(static sheet => sheet.Name).Where(static (_, place) => place % Share.Runs == Share.Run - 1),
    ];

    static (int Run, int Runs) Share =>
        Environment.GetEnvironmentVariable("TITLES")?.Split('/') is [var run, var runs] ? (int.Parse(run), int.Parse(runs)) : (1, 1);

    [Theory, MemberData(nameof(Titles))]
    public void Whatever_a_title_can_bring_comes_to_its_end_and_is_paid(string name)
    {
        var sheet = Array.Find(SlotSheets.All, sheet => sheet.Name == name)!;
        using var evening = new Evening().Sit(name);
        var waiting = evening.Stage.World.Scenes.FindAll<ShowStep>();
        foreach (var step in waiting.ToArray())
        {
            foreach (
                var turn in (SlotModule_SlotsResponseEvent?[])
                    [(step as SpinStep)?._OnStart, (step as FeatureGamePlayer)?._OnLeft, step._OnStop, step._OnPass]
            )
                turn?.Add(_ => waiting.Remove(step));
        }

        var (cut, frame) = (new List<string>(), 0);
        PlayAll(evening, sheet, () =>
        {
            if (frame++ % 60 == 0)
                cut.AddRange(PictureEdges.Cut());
        });
        Assert.True(cut.Count == 0, string.Join(" | ", cut)); // what is painted has room in its picture
        Assert.Empty(waiting); // every step that stands in the scene has had its turn
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// A double press on SPIN stops reels that have only just started, also in the games that a spin has brought. Nor does its
    /// player look at a large win for long.
    /// </summary>
    [Theory, MemberData(nameof(Titles))]
    public void Whatever_is_stopped_as_it_starts_comes_to_its_end(string name)
    {
        using var evening = new Evening().Sit(name);
        var (start, frame) = (double.NaN, 0);
        PlayAll(evening, Array.Find(SlotSheets.All, sheet => sheet.Name == name)!, () =>
        {
            var now = evening.Stage.World.Clock.Now;
            if (frame++ % 20 == 0)
                evening.Stage.World.Scenes.FindAll<HighScoreEffect>().Find(static show => show.IsPlaying)?.Skip();
            if (!SlotsMachine.IsExist() || !SlotsMachine.Instance.IsSpin)
                start = double.NaN;
            else if (double.IsNaN(start))
                start = now;
            else if (now - start >= 0.05)
                SlotsMachine.Instance.Owner.Get<SpinButton>()?.Hurry();
        });
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The power fails a little later each time; whoever comes back sees the rest, and has what the server says.</summary>
    [Theory, MemberData(nameof(Titles))]
    public void Whatever_was_cut_off_goes_on(string name)
    {
        var sheet = Array.Find(SlotSheets.All, sheet => sheet.Name == name)!;
        var (main, seconds) = ($"{name}_MainGame", 0.5);
        var evening = new Evening().Sit(name);
        foreach (var moment in SlotRules.Of(sheet).Moments.Keys)
        {
            evening.Server.Wish = moment;
            evening.Spin();
            evening.Stage.Run(seconds += 1.7);
            Assert.Empty(evening.Stage.Errors);
            evening = evening.ComeBackAfterPowerCut();
            evening.WaitFor(
                $"{moment}: the machine",
                () =>
                {
                    if (evening.Sees("Got it"))
                        evening.Press("Got it");
                    return evening.IsIn(main) && !GameProxy.IsInSloting && evening.IsReady;
                },
                400
            );
            evening.WaitForScene(main);
            evening.AssertSameAsServer();
            Assert.Equal(WonBy(evening, sheet), PlayerProxy.Instance.GameRecordDates.Sum(static play => double.Parse(play.Win)));
        }

        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <param name="meanwhile">What the player does in each frame until he is back at the machine.</param>
    static void PlayAll(Evening evening, SlotSheet sheet, Action? meanwhile = null)
    {
        var main = $"{sheet.Name}_MainGame";
        // The lowest bet opens no lid there.
        if (sheet == Selquin2Sheet.Sheet)
            evening.Press("+");
        foreach (var moment in SlotRules.Of(sheet).Moments.Keys)
        {
            evening.Server.Wish = moment;
            // What the last moment has left to play comes first.
            for (var granted = evening.Server.Granted; evening.Server.Granted == granted; )
            {
                evening.Spin();
                evening.WaitFor($"{moment}: the reels", static () => GameProxy.IsInSloting);
                evening.WaitFor(
                    $"{moment}: the end",
                    () =>
                    {
                        meanwhile?.Invoke();
                        return !GameProxy.IsInSloting && evening.Scene == main && evening.IsReady;
                    },
                    400
                );
                evening.WaitForScene(main);
            }

            evening.WaitFor($"{moment}: every symbol as it was", AreAtRest, 5);
            evening.AssertSameAsServer();
            Assert.Equal(WonBy(evening, sheet), PlayerProxy.Instance.GameRecordDates.Sum(static play => double.Parse(play.Win)));
        }
    }

    /// <summary>None was left in the dark, or in the middle of its dance.</summary>
    static bool AreAtRest() =>
        !SlotsMachine.IsExist()
        || SlotsMachine
            .Instance.SlotModule_GetWindowSymbols()
            .All(static symbol => !symbol.Black && WidthOf(symbol.Image.Owner) == WidthOf(symbol.Owner));

    static float WidthOf(SceneObject item) => MathF.Round(item.WorldMatrix.M11, 3);

    /// <summary>All that the player has won there, as his history must have it.</summary>
    static double WonBy(Evening evening, SlotSheet sheet)
    {
        var won = 0.0;
        evening.Server.House.Do(turn =>
            won = turn.Store.One<long>(
                $"SELECT COALESCE(SUM(change), 0) FROM book WHERE uid = {PlayerProxy.Instance.Id} AND reason = {$"win {sheet.Id}"}"
            )
        );
        return won;
    }
}
