namespace SlotModule.Tests;

public sealed class NepolarTests : IDisposable
{
    readonly WinStage _stage = new("DDD AKQ KWJ HLP AKQ");
    readonly Nepolar_SpDataParameter _sp;
    readonly Nepolar_SpecialPlayCheck _check;

    public NepolarTests()
    {
        _sp = _stage.Show.Add(new Nepolar_SpDataParameter { SaveDataGameId = "cups" });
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
        var over = _stage.Show.Add(new Nepolar_SpecialPlayerStopCheckPlayer { Check = _check });
        var (told, turned) = (new List<string>(), new List<string>());
        over._OnCrownReSpinStop.Add(_ => told.Add("crowns"));
        over._OnPlayMultiKindOfKindStop.Add(_ => told.Add("windows"));
        over._OnStop.Add(_ => told.Add("over"));
        over._OnPass.Add(_ => told.Add("on"));
        var large = _stage.Show.Add(
            new Nepolar_BigReelPlayer
            {
                Check = _check,
                BigSlotModule_Reel = new Nepolar_Reel { Ranks = [], BigReelSlotMachineParameter = new() },
                OriginalSlotModule_Reel = SlotsMachine.Instance.SlotModule_Reels[0],
            }
        );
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
        for (; response.DllIndex < 2; response.DllIndex++)
        {
            _sp.SpDataInit(response);
            Assert.Equal(response.DllIndex == 0 ? 2 : 0, _sp.Add_combo_count);
            _check.Play(response);
            _stage.Stage.Run(0.5);
            var isSmall = false;
            large._NoKindOfKindParty.Add(() => isSmall = true);
            large.CheckKindOfKindPlay();
            turned.Add(isSmall ? "small cups" : "large cup");
            Assert.Equal(response.DllIndex, response.FeatureGameResult.Length);
            over.Play(response);
        }

        Assert.Equal(["on", party, "over"], told);
        Assert.Equal(cups, string.Join(", ", turned));
        Assert.False(_sp.CrownParty || _sp.MultiKindOfKindParty);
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
        _sp.SpDataInit(_stage.Response);
        Assert.Equal((2, 500, 3), (_sp.Game_jp_type, _sp.Game_jp_win, _sp.Multi));
        _sp.ClearData();
        Assert.Equal((0, 0, 0), (_sp.Game_jp_type, _sp.Game_jp_win, _sp.Multi));
        Assert.Equal(
            (1, 3),
            (Nepolar_SpDataParameter.CheckLineCountType([0, 1, 2]), Nepolar_SpDataParameter.CheckLineCountType([0, 3, 6]))
        );
    }
}
