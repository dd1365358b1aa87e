/*
 * Checks how catches and line wins are shown: effects and announcements of paying lines, the
 * choice between a fight and a plain landing, the net that uncovers cells, and the grouping of
 * lines by symbol. Tests that pay lines fill the Response of a WinStage, set
 * SlotsMachine.Instance.Skip where somebody hurries, call Play and then run the stage for a while.
 * Event handlers write what happens into lists and counters, and these are compared at the end.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class OberluxTests
{
    /// <summary>Where a title wants them, frames stand around all fish of a kind, and go with them.</summary>
    [Fact]
    public void Fish_that_have_won_may_be_framed() => Assert.Equal(3, EffectsOf(hasFrames: true) - EffectsOf(hasFrames: false));

    /// <summary>Whoever hurries sees all kinds at once.</summary>
    [Theory]
    [InlineData(false, "kind, kind")]
    [InlineData(true, "all")]
    public void Each_kind_is_announced_unless_all_are_seen_at_once(bool isHurried, string expected)
    {
        // Cells count down the reels, three to a reel. Cells 0, 3 and 6 are all D, while the
        // second line starts on the K of cell 4, so two kinds have won.
        using var stage = new WinStage("DDD DKQ DWJ HLP AKQ");
        var heard = new List<string>();
        var pay = stage.Show.Add(new Oberlux_PayResultPlayer { Show = stage.Window.Show, Lines = [] });
        pay._OnPayLine.Add(() => heard.Add("kind"));
        // Looks for effects at the very moment of the event, as they do not last. Without hurry
        // the event must not come at all within the twelve seconds, or the list would hold a third
        // word.
        pay._OnSiblingIndex.Add(() =>
            heard.Add(stage.Window.Show.EffectRoot.FindAll<AnimationEffect>().Count > 0 ? "all" : "nothing is seen")
        );
        stage.Response.LinePayResults = [stage.Line(100, 0, 3, 6), stage.Line(50, 4, 12, 13)];
        SlotsMachine.Instance.Skip = isHurried;
        pay.Play(stage.Response);
        stage.Stage.Run(12);
        Assert.Equal(expected, string.Join(", ", heard));
    }

    /// <summary>Of each paying line the last effect counts, and a line that pays nothing is left out. Afterwards there is nothing left to cut short.</summary>
    [Fact]
    public void Whoever_hurries_sees_the_lines_that_pay()
    {
        using var stage = new WinStage("DDD DKQ DWJ HLP AKQ");
        var (ends, drawn) = (0, "");
        // Named by their numbers and switched off at first, so that the lines which the player
        // switches on can be read back as text.
        SceneObject[] lines = [.. Enumerable.Range(0, 3).Select(line => stage.Show.Child($"{line}"))];
        foreach (var line in lines)
            line.Active = false;
        var pay = stage.Show.Add(new Oberlux_PayResultPlayer { Show = stage.Window.Show, Lines = lines });
        pay._OnEndDespawnPointEvent.Add(() => ends++);
        // Takes the names when the event comes; switching a line off later does not change what is
        // kept.
        pay._OnSiblingIndex.Add(() => drawn = string.Join(' ', lines.Where(static line => line.Active).Select(static line => line.Name)));
        stage.Response.LinePayResults =
        [
            stage.Line(100, 0, 3, 6) with
            {
                LineIndex = 0,
            },
            stage.Line(0, 1, 4) with
            {
                LineIndex = 1,
            },
            stage.Line(50, 9, 12) with
            {
                LineIndex = 2,
            },
        ];
        SlotsMachine.Instance.Skip = true;
        pay.Play(stage.Response);
        stage.Stage.Run(6);
        Assert.Equal(("0 2", 2, true), (drawn, ends, pay.SkipAnimation));
    }

    /// <summary>In place of what they play else, where a title has named it.</summary>
    [Theory, InlineData(false, 0), InlineData(true, 3)]
    public void Symbols_may_play_something_shorter_for_whoever_hurries(bool isHurried, int expected)
    {
        using var stage = new WinStage("DDD DKQ DWJ HLP AKQ");
        var machine = SlotsMachine.Instance;
        var rank = WinStage.Ranks("D")[0];
        // Replaces the identity of D alone by a copy with a shorter effect. The paid line covers
        // three of these symbols, hence 3 effects for whoever hurries and none otherwise.
        machine.SlotModule_SymbolIdentities[rank] = machine.SlotModule_SymbolIdentities[rank] with { SkipEffectName = Effects.Sparkle };
        var pay = stage.Show.Add(
            new ZELKPayResultPlayer
            {
                Show = stage.Window.Show,
                Lines = [],
                _EffectRoot = stage.Show,
            }
        );
        stage.Response.LinePayResults = [stage.Line(100, 0, 3, 6)];
        machine.Skip = isHurried;
        pay.Play(stage.Response);
        stage.Stage.Run(0.1);
        Assert.Equal(
            expected,
            stage
                .Show.FindAll<AnimationEffect>()
                .Count(static effect => effect.Owner.Name.Contains(Effects.Sparkle, StringComparison.Ordinal))
        );
    }

    /// <summary>
    /// Pays one line over cells 0, 3 and 6 and counts the effects after 0.1 seconds, while they are
    /// still there. Called once with and once without frames, it gives counts that differ by one
    /// frame a cell, which is 3. Eight seconds later nothing may be left, frames included.
    /// </summary>
    static int EffectsOf(bool hasFrames)
    {
        using var stage = new WinStage("DDD DKQ DWJ HLP AKQ");
        var pay = stage.Show.Add(
            new Oberlux_PayResultPlayer
            {
                Show = stage.Window.Show,
                Lines = [],
                _hasFrameAndEffectDifferent = hasFrames,
            }
        );
        stage.Response.LinePayResults = [stage.Line(100, 0, 3, 6)];
        pay.Play(stage.Response);
        stage.Stage.Run(0.1);
        var count = stage.Window.Show.EffectRoot.FindAll<AnimationEffect>().Count;
        stage.Stage.Run(8);
        Assert.Empty(stage.Window.Show.EffectRoot.FindAll<AnimationEffect>());
        return count;
    }

    /// <summary>
    /// Fifty bets and more are fought for; the win of the whole net counts before its parts, and 255 is none.
    /// </summary>
    [Theory]
    [InlineData(4990, 0, 0, "press 3")]
    [InlineData(5000, 0, 0, "× 50, 40, 50, 60, 70, 80, 90")]
    [InlineData(9000, 7, 100, "press 3")]
    [InlineData(6000, 255, 100, "× 60, 40, 50, 60, 70, 80, 90")]
    public void Only_a_large_catch_is_a_fight(double lines, int kind, double whole, string expected)
    {
        using var stage = new Stage();
        var told = new List<string>();
        Oberlux_BonusGameTypeCheck check = null!;
        // The callback has to run before Show returns, as check is still null until then and its
        // events are bound right below.
        stage.Show(scene =>
            check = scene.Add(
                new Oberlux_BonusGameTypeCheck { _fishingAnimation = scene.Child("Fight"), _gettingAnimation = scene.Child("Landed") }
            )
        );
        check._OnClickCount.Add(count => told.Add($"press {count}"));
        check._OnScoreTimes.Add(times => told.Add($"× {times}"));
        check._OnBigPrizePercent.Add(percent => told.Add($"{percent}"));
        // The prize is split so that the lines must be summed: 2500 + 2500 over a bet of 100 is
        // 50, a fight, but 4990 gives 49.9 and is none. With kind 7 the 100 of the whole net
        // replaces the 9000 of the lines, which makes 1. With kind 255 the lines count again, 6000
        // / 100 = 60. The number of presses comes from the first of the two script entries.
        check.Play(
            new SlotModule_SlotsResponse
            {
                Bet = 100,
                DllIndex = 1,
                LinePayResults = [new() { Prize = lines / 2 }, new() { Prize = lines / 2 }],
                KindOfKindResult = new() { KindID = kind, Prize = whole },
                SCRIPT_DATA_ST = [new() { sp = new() { ["second_press_count"] = 3L } }, new()],
            }
        );
        // A fight has six percentages, 40 to 90, and seven pulls are made, so the list must not
        // grow beyond 90. After a small catch the pulls must tell nothing.
        for (var pull = 0; pull < 7; pull++)
            check.CheckBigPrizeShow();
        Assert.Equal(expected, string.Join(", ", told));
    }

    /// <summary>The net waits until it is lifted. What has been caught is seen once, on the cell where it was caught.</summary>
    [Fact]
    public void A_cell_catches_once()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        Image[] marks = [.. Enumerable.Range(0, 15).Select(cell => stage.Show.Child($"Mark {cell}").Draw(Look.Light))];
        var net = stage.Show.Add(
            new Oberlux_GetPlayer
            {
                _noFishEffectName = Effects.Sparkle,
                _symbolImages = marks,
                _waitBeforePlay = true,
            }
        );
        var (casts, lifted) = (0, 0);
        net._OnWaitBeforePlay.Add(_ => casts++);
        net._OnPlay.Add(_ => lifted++);
        // Called once before the loop and not between the rounds, so a mark uncovered in the
        // second round is still there in the third.
        net.ResetState();
        foreach (var (fish, expected) in (ReadOnlySpan<(int, int)>)[(Zelk.Sheets.OberluxSheet.Empty, 0), (2, 1), (3, 1)])
        {
            var symbols = Enumerable.Repeat(Zelk.Sheets.OberluxSheet.Empty, 15).ToArray();
            symbols[4] = fish;
            stage.Response.SCRIPT_DATA_ST = [new() { symbol = symbols }];
            net.Play(stage.Response);
            stage.Stage.Run(0.5);
            var before = marks.Count(static mark => mark.Enabled);
            // In this round the net has been cast but not lifted, so casts is one ahead. EndWait
            // below is what lets it play on.
            Assert.Equal(casts - 1, lifted);
            net.EndWait();
            stage.Stage.Run(5);
            // Marks before and after lifting, round by round: 0 and 0 for the empty net, 0 and 1
            // for fish 2, 1 and 1 for fish 3, which finds the mark of its cell already on.
            Assert.Equal((fish == 3 ? 1 : 0, expected), (before, marks.Count(static mark => mark.Enabled)));
        }

        // Cell 4 still shows fish 2; fish 3 came to a cell that had been caught and did not
        // replace it.
        Assert.Equal((3, ReelTool.TransFormToSymbolRank(2)), (casts, SlotsMachine.Instance.SymbolAt(4).Rank));
    }

    /// <summary>In the order in which they are first found.</summary>
    [Fact]
    public void Lines_of_one_kind_are_shown_together()
    {
        // Both Jack lines pass through cell 4, which is to be listed once, while their prizes add
        // up to 10 + 10 = 20.
        SlotModule_LinePayResult[] lines =
        [
            Line(SlotModule_SymbolRank.Jack, 3, 0, 4),
            Line(SlotModule_SymbolRank.King, 5, 1),
            Line(SlotModule_SymbolRank.Jack, 7, 4, 8),
        ];
        Assert.Equal(
            ["Jack: lines 3 7, cells 0 4 8, 20", "King: lines 5, cells 1, 10"],
            ZELKPayResultPlayer
                .CollectRankSymbols(lines)
                .Select(static kind =>
                    $"{kind.LineSymbolRanks.Single()}: lines {string.Join(' ', kind.LineIndexes)}, cells {string.Join(' ', kind.Positions)}, {kind.Prize}"
                )
        );

        // Repeats the rank for each cell, so that Single above throws unless the grouping has
        // reduced them to one.
        static SlotModule_LinePayResult Line(SlotModule_SymbolRank rank, int line, params int[] cells) =>
            new()
            {
                Rank = rank,
                LineIndex = line,
                Position = cells,
                LineSymbolRanks = [.. cells.Select(_ => rank)],
                Prize = 10,
            };
    }
}
