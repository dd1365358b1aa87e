/*
 * Checks the cups of Nepolar: the parties, the large cup, the frames, the glass that counts wins
 * and the lights of the menu. The constructor puts the record of special data and the player that
 * reads it on a winning stage, and the tests share both. A test fills the response window by
 * window, lets SpDataInit read the present one, and only then plays or shows what depends on it.
 * ClearData ends a window, and what the next one does not announce must be back at zero.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class NepolarTests : IDisposable
{
    readonly WinStage _stage = new("DDD AKQ KWJ HLP AKQ");
    readonly Nepolar_SpDataParameter _sp;
    readonly Nepolar_SpecialPlayCheck _check;

    public NepolarTests()
    {
        // Added before the player below, whose steps go by what this record has read.
        _sp = _stage.Show.Add(new Nepolar_SpDataParameter { SaveDataGameId = "cups" });
        // Most effect names are empty and the wait is 0, so the parties need hardly any time; only
        // the crown frame has a real effect, because one test looks for it.
        _check = _stage.Show.Add(
            new Nepolar_SpecialPlayCheck
            {
                _CrownPartyEffect = "",
                _PartyTimeEffect = "",
                _CrownPartySymbolFrameEffect = Effects.Sparkle,
                _PartyTimeRoot = _stage.Show.Child("Party"),
                _CrownPartySymbolFrameEffectRoot = _stage.Show,
                _BigReelFrameEffectName = "",
                _BigReeoFrameRoot = _stage.Show,
                _KindOfKindPartySpinWaitForSec = 0,
            }
        );
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>The free games of the spin come after the party that it has won as well, and the large cup turns only for its own.</summary>
    [Theory]
    [InlineData("game_jp_times", "crowns", "small cups, small cups")]
    [InlineData("all_plate_count", "windows", "small cups, large cup")]
    public void Free_games_wait_until_the_party_is_over(string announced, string party, string cups)
    {
        var over = _stage.Show.Add(new Nepolar_SpecialPlayerStopCheckPlayer());
        var (told, turned, asked) = (new List<string>(), new List<string>(), 0);
        _check._OnStart.Add(_ => asked++);
        over._OnCrownReSpinStop.Add(_ => told.Add("crowns"));
        over._OnPlayMultiKindOfKindStop.Add(_ => told.Add("windows"));
        over._OnStop.Add(_ => told.Add("over"));
        over._OnPass.Add(_ => told.Add("on"));
        var large = _stage.Show.Add(
            new Nepolar_BigReelPlayer
            {
                _LoopDuration = 0,
                _SpinStopAfterDuration = 0,
                BigReelSlotMachineParameter = new(),
                BigSlotModule_Reel = new Nepolar_Reel { Ranks = [] },
                OriginalSlotModule_Reel = SlotsMachine.Instance.SlotModule_Reels[0],
            }
        );
        // Both windows share these symbols, so they differ only in what sp and scheme say.
        var (symbol, response) = (new int[15], _stage.Response);
        response.FeatureGameResult = [new() { PlayTimes = 8, Position = [] }];
        response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = symbol,
                scheme = new Scheme[15],
                sp = new() { [announced] = 1L, ["add_combo_count"] = 2L },
            },
            new()
            {
                symbol = symbol,
                scheme = [.. Enumerable.Repeat(Scheme.Symbol_Expand, 15)],
                sp = [],
            },
        ];
        // The index in the response is itself the counter, as the code under test finds its window
        // by it.
        for (; response.DllIndex < 2; response.DllIndex++)
        {
            _sp.SpDataInit(response);
            // The second window has no such key, so the 2 of the first must not linger.
            Assert.Equal(response.DllIndex == 0 ? 2 : 0, _sp.Add_combo_count);
            // Left on as if the player had hurried before; Play has to take it back.
            _check.Skip = true; // of the window before
            _check.Play(response);
            _stage.Stage.Run(0.5);
            // Read after the run: the tip counts as over only in the last window.
            Assert.Equal((false, response.DllIndex == 1), (_check.Skip, _check.IsTipStop));
            // Declared inside the loop, so each round has its own. The handler of the first round
            // is still attached in the second, but sets only its own old variable.
            var isSmall = false;
            large._NoKindOfKindParty.Add(() => isSmall = true);
            // Raises the event when the small cups should turn. In the first window that is so in
            // both cases, and in the second only for crowns, as all_plate_count is what calls for
            // the large cup.
            large.CheckKindOfKindPlay();
            turned.Add(isSmall ? "small cups" : "large cup");
            // Empty in window 0 and one entry in window 1: the free games are taken out of the
            // response while the party goes on and are back in its last window.
            Assert.Equal(response.DllIndex, response.FeatureGameResult.Length);
            over.ClearData(response);
        }

        // Only the party of windows tells "over" as well; crowns end with their own event.
        Assert.Equal(party == "crowns" ? ["on", party] : ["on", party, "over"], told);
        Assert.Equal(2, asked);
        Assert.Equal(cups, string.Join(", ", turned));
        Assert.False(_sp.CrownParty || _sp.MultiKindOfKindParty);
    }

    /// <summary>It goes backwards through its own strips, and begins where the small cup lies.</summary>
    [Fact]
    public void The_large_cup_begins_as_the_small_one_lies()
    {
        var ranks = WinStage.Ranks("DAKQ");
        var cup = _stage
            .Show.Child("Cup")
            .At(0, 0, 90, 90)
            .Add(
                new Nepolar_Reel
                {
                    Ranks = ranks,
                    Face = static _ => Look.Light,
                    Faces = 4,
                }
            );
        // The cup that lies beside the large one and gives it its start.
        var small = SlotsMachine.Instance.SlotModule_Reels[1];
        var large = _stage.Show.Add(
            new Nepolar_BigReelPlayer
            {
                _LoopDuration = 0,
                _SpinStopAfterDuration = 0,
                BigReelSlotMachineParameter = new() { SlotModule_MainGame_ReelRankInfos = [new(new SlotModule_ReelRankMode(ranks))] },
                BigSlotModule_Reel = cup,
                OriginalSlotModule_Reel = small,
            }
        );
        (small.WindoiwTopSymbol, small.FinalSymbols) = (new(ranks[3]), [new(ranks[2]), new(ranks[0]), new(ranks[0])]);
        // Has to follow the setting of the small cup, whose symbols it reads. The numbers are
        // places in DAKQ: 3 is Q, its top symbol, and 1 is A, the neighbour of K on the other
        // side.
        large.InitReelParameter();
        Assert.Equal((1, 3), (cup.FrontSymbols[0], cup.WindoiwTopSymbol));
        large.ClearData();
        cup.ChangeBigRank();
        Assert.Equal((0, 3), (cup.WindoiwTopSymbol, cup.ReelStartPos));
        var told = new List<string>();
        // IsKeep is written down at the moment of each event, which shows that it is dropped
        // before _OnSpinStop is raised and not after.
        cup._OnLoopStart.Add(_ => told.Add($"turns {cup.IsKeep}"));
        cup._OnLoopStop.Add(_ => told.Add($"ends {cup.IsKeep}"));
        cup._OnSpinStop.Add(() => told.Add($"lies {cup.IsKeep}"));
        cup.StartSpin();
        _stage.Stage.Run(1);
        cup.StopSpin();
        _stage.Stage.Run(2);
        // 2 is K, the first of the small cup's final symbols.
        Assert.Equal([2], cup.GetWindowSymbols());
        Assert.Equal(["turns True", "ends True", "lies False"], told);
    }

    /// <summary>A cup that turns again keeps its frame, and gets no second one.</summary>
    [Fact]
    public void Cups_that_turn_for_crowns_are_framed()
    {
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                // Cells count down each reel in threes, so cell / 3 is the reel: cells 3 to 5 and
                // 9 to 11 turn again, which are reels 1 and 3.
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell / 3 is 1 or 3 ? Scheme.StartRoll : Scheme.None)],
            },
        ];
        _check.CrownPartyReelFrameSet(_stage.Response);
        // Copied, because Values is a live view of the dictionary and would follow a change made
        // by the second call.
        Effect[] frames = [.. _check.FrameDictionary.Values];
        _check.CrownPartyReelFrameSet(_stage.Response);
        // Still two reels after two calls, so a reel that has its frame is not listed again.
        Assert.Equal([1, 3], _check.ReelList.Select(static reel => reel.Place));
        Assert.Equal(frames, _check.FrameDictionary.Values);
        _check.CrownPartyReelFrameDespownAll();
        Assert.Empty(_check.ReelList);
    }

    /// <summary>One scoop for each win, an empty glass after a party; whoever hurries sees all of them at once.</summary>
    [Theory]
    [InlineData(4, 5, false, "full 5")]
    [InlineData(5, 5, false, "")]
    [InlineData(3, 0, false, "0")]
    [InlineData(1, 4, false, "2")]
    [InlineData(1, 4, true, "2 4")]
    public void The_glass_fills_scoop_by_scoop(int shown, int told, bool isHurried, string expected)
    {
        // The shape of the server's record: bet_cash_index is 0, current_combo_times has a single
        // row, and the first number in it is the count that is told.
        _sp.DeserializeData(
            new()
            {
                ["reel"] = new Dictionary<string, object?>
                {
                    ["bet_cash_index"] = 0L,
                    ["current_combo_times"] = new List<object?>
                    {
                        new List<object?> { (long)told, 0L },
                    },
                },
            }
        );
        _sp.ComboCount = shown;
        var heard = new List<string>();
        // Listening begins after ComboCount is set, so only what the two calls below do is heard.
        _sp._OnComboMax.Add(() => heard.Add("full"));
        _sp._OnComboSet.Add(count => heard.Add($"{count}"));
        // Goes one step towards the told count, 1 to 2, but straight down to 0, and says nothing
        // when they agree. From 4 to 5 "full" comes before the number.
        _sp.ComboCountSet();
        SlotsMachine.Instance.Skip = isHurried;
        // With Skip on, this jumps from 2 to the told 4. Without it nothing is added, and the
        // glass stays at 2.
        _sp.CurrentComboCountCheckBeforeFinal();
        Assert.Equal(expected, string.Join(' ', heard));
    }

    /// <summary>A line that is shown by itself may have another one's light. What is lit for a whole window goes out with it.</summary>
    [Fact]
    public void The_menu_lights_up_for_what_has_won()
    {
        var (menu, rank) = (_stage.Show.Add(new Nepular_BackgroundController()), WinStage.Ranks("D")[0]);
        Image[] lights = [.. Enumerable.Range(0, 4).Select(place => _stage.Show.Child($"Light {place}").Draw(Look.Light))];
        // Both entries carry the same rank and differ in their last two numbers, which is how a
        // single line and the whole window come to different lights.
        menu._LineWinImageIndex.AddRange([new(lights[0], rank, 1, 3), new(lights[1], rank, 0, 4)]);
        menu._KindOfKindIndex.Add(new(lights[2], 7, 0));
        menu._SpecialAwards.Add(new(lights[3], 2));
        _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = _stage.Response });
        _stage.Response.LinePayResults = [_stage.Line(100, 0, 1, 2)];
        // The 7 here and the 2 below match the numbers given to lights 2 and 3.
        _stage.Response.KindOfKindResult = new() { KindID = 7 };
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = [],
                sp = new() { ["game_jp_type"] = 2L },
            },
        ];
        // SpecialAwardsImageOpen takes no response, so the kind of award must be in the record
        // before it is called.
        _sp.SpDataInit(_stage.Response);
        foreach (
            var (show, hide, expected) in (ReadOnlySpan<(Action, Action, string)>)
                [
                    (() => menu.LineWinImageOpen(0), () => menu.LineWinImageClose(0), "1"),
                    (() => menu.LineWinImageOpen(1), () => menu.LineWinImageClose(1), ""), // there is no such line
                    (menu.LinePayResultImageOpen, menu.LinePayResultImageClose, "0"),
                    (() => menu.KindOfKindImageOpen(_stage.Response), () => menu.KindoOfKindImageClose(_stage.Response), "2"),
                    (menu.SpecialAwardsImageOpen, menu.SpecialAwardsImageClose, "3"),
                ]
        )
        {
            // Put out first, so that only what show has lit is counted.
            foreach (var light in lights)
                light.Enabled = false;
            show();
            Assert.Equal(
                expected,
                string.Concat(lights.Index().Where(static light => light.Item.Enabled).Select(static light => light.Index))
            );
            hide();
            // Closing has to put out the light that opening lit, and leave no other one burning.
            Assert.All(lights, static light => Assert.False(light.Enabled));
        }
    }

    [Fact]
    public void Nothing_is_left_of_what_a_window_has_told()
    {
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = [],
                multi = 3,
                sp = new() { ["game_jp_type"] = 2L, ["game_jp_win"] = 500L },
            },
        ];
        // Multi comes from the window itself, the other two from its sp.
        _sp.SpDataInit(_stage.Response);
        Assert.Equal((2, 500, 3), (_sp.Game_jp_type, _sp.Game_jp_win, _sp.Multi));
        _sp.ClearData();
        Assert.Equal((0, 0, 0), (_sp.Game_jp_type, _sp.Game_jp_win, _sp.Multi));
        // It counts reels and not cells: 0, 1 and 2 lie in one reel, 0, 3 and 6 in three.
        Assert.Equal(
            (1, 3),
            (Nepolar_SpDataParameter.CheckLineCountType([0, 1, 2]), Nepolar_SpDataParameter.CheckLineCountType([0, 3, 6]))
        );
    }
}
