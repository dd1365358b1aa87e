/*
 * Drives the slot game's controller, data object, jars and result players with hand-written server
 * JSON, then checks the events they raise and the values they hold. xUnit creates the class anew
 * for each test case, so `_stage` is built before the test body and disposed after it. `Build`
 * hangs a controller and its data under the `SlotsMachine` owner; `PayFor` and `Play` add a pay
 * player and run it against a two-script response. Effects and coroutines only advance when the
 * stage is run, so event logs are compared after `Run`.
 */
using SlotModule;
using SlotModule.Tests;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class Selquin2Tests : IDisposable
{
    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(3, 10, 7)]
    [InlineData(10, 10, 0)] // they only begin
    public void Jars_are_filled_again_for_whoever_comes_back_into_free_games(int left, int all, int expected)
    {
        // With 3 of 10 free games left the session is under way, so jar 1 takes the 7 at index 1
        // of `jp_obj_count`. With 10 of 10 left nothing has been played, and the same counts are
        // ignored.
        var (controller, data) = Build();
        data.ReconnectInitJpCount(
            JsonText.ReadMap(
                $$$"""{"fgRemainder":{{{left}}},"fgTotalTimes":{{{all}}},"reel":{"script":[{},{"sp":{"jp_obj_count":[0,7,0,2]}}]}}"""
            )!
        );
        Assert.Equal(expected, controller._collectItems[1].CurrentValue);
        // A jar that is none celebrates nothing.
        controller.PlayCollectWinAni(7, true);
        controller.PlayRedeemWinAni(-1, true);
    }

    [Fact]
    public void A_second_row_of_line_bets_leaves_out_the_lowest()
    {
        SlotsMachine.Instance.Owner.Add(new PlayerProxy());
        var controller = Build().Controller;
        // Each row records what its nine bet events were told, by place; a place that is never
        // told stays null.
        string[] all = new string[9],
            others = new string[9];
        (controller._PayTableBet, controller._PayTableSpBet) = (Row(all), Row(others));
        controller.SetPayTableBet();
        // Without this check two rows that were never told anything would compare as equal nulls
        // and the test would pass.
        Assert.NotNull(all[1]);
        // The second row is the first shifted by one: `others[0]` shows what `all[1]` shows, up to
        // `others[7]` and `all[8]`. The last place of the second row is not checked.
        Assert.Equal(all[1..], others[..^1]);

        static Selquin2PaytableItem Row(string[] shown)
        {
            var row = new Selquin2PaytableItem { _LineBet = [.. shown.Select(static _ => new StringEvent())] };
            foreach (var (place, told) in row._LineBet.Index())
                told.To(text => shown[place] = text);
            return row;
        }
    }

    [Fact]
    public void What_the_sheet_does_not_know_pays_nothing()
    {
        var (controller, shown) = (Build().Controller, new List<int>());
        controller._payTableItems = [new Selquin2PaytableItem { Rank = SlotModule_SymbolRank.Heart }];
        foreach (var told in (IntEvent[])[controller._payTableItems[0]._5Magnification, controller._payTableItems[0]._3Magnification])
            told.To(shown.Add);
        controller.SetPayTableMagnification();
        // Two zeros prove that both events were really raised with 0; a rank that was merely
        // skipped would leave the list empty.
        Assert.Equal([0, 0], shown);
    }

    /// <summary>Scripts that tell nothing are left out; an empty number is not 0.</summary>
    [Fact]
    public void A_server_tells_of_the_breath_script_by_script()
    {
        var data = Build().Data;
        data.SetSpinSpData(JsonText.ReadMap("""{"reel":{"script":[{},{"sp":{"crown_win":1200,"crown_count":2,"jp_type":""}}]}}""")!);
        // Two scripts come in, but only the one with an `sp` block yields an entry. Its blank
        // `jp_type` reads as -1, while the absent `jp_win` reads as 0 and the absent `change_pos`
        // as an empty array.
        var told = Assert.Single(data.SpData);
        Assert.Equal((1200, 2, -1, 0, 0), (told.crown_win, told.crown_count, told.jp_type, told.jp_win, told.change_pos.Length));
    }

    /// <summary>At the machine a jar that was not filled is emptied. In the free games it keeps what it has, and what was too much for it.</summary>
    [Theory]
    [InlineData(SlotType.MainGame, Scheme.Score, 0, 2, "1 2 empty stop")]
    [InlineData(SlotType.FreeGame, Scheme.Score, 5, 2, "6 7 stop")]
    [InlineData(SlotType.FreeGame, Scheme.Score, 16, 3, "17 18 18 full 900 empty 1 stop")]
    [InlineData(SlotType.FreeGame, Scheme.None, 5, 2, "pass")]
    public void Ware_fills_its_jar(SlotType game, Scheme scheme, int before, int count, string expected)
    {
        SlotsMachine.Instance.Owner.Add(new PlayerProxy());
        var (controller, data) = Build();
        RandEngineProxy.Instance.GameSlotType = game;
        // Places are numbered row by row across five reels, so 0, 5 and 10 are the three places of
        // the first reel, which feeds jar 0. A count of 2 leaves place 10 at zero; a count of 3
        // fills it.
        data.SetSpData(JsonText.ReadMap($$"""{"change_obj":1,"change_pos":[1,0,0,0,0,1,0,0,0,0,{{count - 2}},0,0,0,0]}""")!);
        data.SetSpData(JsonText.ReadMap($$"""{"jp_type":1,"jp_win":{{(count > 2 ? 900 : 0)}}}""")!); // the prizes may come with the next window
        var (told, jar) = (new List<string>(), controller._collectItems[0]);
        // Set before the listeners are attached, so the starting value never shows up in the log.
        jar.SetCurrentValueDirectly(before);
        var pay = PayFor(controller);
        // Ties the jar's cooling to the player's `StopNotNullPlay`; this link is made here, not by
        // `PayFor`.
        jar._OnCool.To(pay, static p => p.StopNotNullPlay());
        jar._CurrentValue.Add(value => told.Add($"{value}"));
        jar._InitialValue.Add(() => told.Add("empty"));
        pay._Data[0]._OnPlay.Add(() => told.Add("full"));
        pay._OnWin.Add(won => told.Add($"{won}"));
        pay._OnStop.Add(_ => told.Add("stop"));
        pay._OnPass.Add(_ => told.Add("pass"));
        Play(pay, scheme);
        // A jar holds 18. From 16 with three wares it tells 17, 18 and 18 again for the one too
        // many, then pays 900, empties and starts over with the leftover 1.
        Assert.Equal(expected, string.Join(' ', told));
    }

    /// <summary>At the lowest bet the third reel's first place is closed.</summary>
    [Fact]
    public void Ware_in_a_closed_place_counts_without_a_spark()
    {
        SlotsMachine.Instance.Owner.Add(new PlayerProxy());
        var (controller, data) = Build();
        RandEngineProxy.Instance.GameSlotType = SlotType.FreeGame;
        // Places 2 and 7 both lie on the third reel, in the first and second row, so both count
        // for jar 2.
        data.SetSpData(JsonText.ReadMap("""{"change_pos":[0,0,1,0,0,0,0,1,0,0,0,0,0,0,0]}""")!);
        var (pay, sparks) = (PayFor(controller), new List<int>());
        // Stands in for the spark's flight by reporting the landing at once. Only place 7 gets
        // here, yet the jar ends at 2, so the closed place is counted without `Land` being called
        // for it.
        pay._OnJpFireShot.To(
            (_, cell) =>
            {
                sparks.Add(cell);
                pay.Land(cell);
            }
        );
        Play(pay, Scheme.Score);
        Assert.Equal([7], sparks);
        Assert.Equal(2, controller._collectItems[2].CurrentValue);
    }

    /// <summary>One of which nobody tells anything goes out.</summary>
    [Fact]
    public void Each_fire_is_told_what_it_leaves_behind()
    {
        var (data, told) = (Build().Data, new List<string>());
        // Clears the existing effect pool and lets the stage run briefly before this test builds
        // its own "Fire".
        EffectPool.Instance.Owner.Destroy();
        _stage.Stage.Run(0.1);
        Effects.Build(_stage.Show, new(160, 150), root => Effects.Add(root, "Fire", item =>
            {
                var fire = new Controller()
                    .Parameter("Type")
                    .State("Glow", new Clip(9, loops: true), static () => new EffectStateEnter())
                    .State("Over", new Clip(0));
                // Both ways are left from "Glow" by a trigger of the same name. The clip logs
                // `Type` at 0.05 seconds, so the log shows the trigger and the number it was given
                // together.
                foreach (var way in (string[])["Change", "Crown"])
                    fire.State(way, new Clip(0.2f).At(0.05f, i => told.Add($"{way} {i.Get<StateMachine>()!.GetInt("Type")}")), static () =>
                            new EffectStateExit()
                        )
                        .On(way, from: "Glow", to: way)
                        .AtEnd(way, "Over");
                item.PlayOnce(new AnimationEffect(), fire);
            }));
        // A 1 in `change_pos` leads to "Change" with `change_obj` 4, and a 2 leads to "Crown" with
        // `crown_type` 3.
        data.SetSpData(JsonText.ReadMap("""{"change_obj":4,"crown_type":3,"change_pos":[1,0,0,0,0,2,0,0,0,0,0,0,0,0,0]}""")!);
        var change = _stage.Show.Add(
            new Selquin2ChangePlayer
            {
                Controller = data.Controller,
                _ChangeEffectData = [new(WinStage.Ranks("D")[0], "Fire")],
                _EffectRoot = _stage.Window.Show.EffectRoot,
                _DllIndex = 0,
                HasOtherEffect = false,
            }
        );
        change._OnStop.Add(_ => told.Add("stop"));
        var scheme = new Scheme[15];
        // Schemes are numbered reel by reel, unlike `change_pos`, so 0 to 2 are the first reel's
        // three places. The third has a 0 in `change_pos` and therefore logs nothing.
        scheme[0] = scheme[1] = scheme[2] = Scheme.Symbol_Change;
        _stage.Response.SCRIPT_DATA_ST = [new() { symbol = WinStage.Numbers("DDD HHH LLL PPP AAA"), scheme = scheme }];
        change.Play(_stage.Response);
        _stage.Stage.Run(3);
        Assert.Equal(["Change 4", "Crown 3", "stop"], told);

        // The dragon draws his breath, unless he is stopped.
        change._DragonLoopSeconds = 0.5f;
        change._OnDragonStop.Add(_ => told.Add("breath"));
        change.DragonPlay(_stage.Response);
        // Stopped before the half second is over, so running a full second must not add "breath".
        change.StopCoro();
        _stage.Stage.Run(1);
        Assert.Equal("stop", told[^1]);
        change.DragonPlay(_stage.Response);
        change.DragonPlay(_stage.Response);
        _stage.Stage.Run(1);
        // Starting twice must give one breath, as the second call replaces the first; two would
        // leave "breath breath" at the end.
        Assert.Equal(["stop", "breath"], told[^2..]);
    }

    Selquin2SpecialPayResultPlayer PayFor(Selquin2GameController controller) =>
        _stage.Show.Add(
            new Selquin2SpecialPayResultPlayer
            {
                Controller = controller,
                _Data = [new(1, 0, "", new("full", 0.1f, static _ => { }))],
                _effectRoot = _stage.Window.Show.EffectRoot,
            }
        );

    void Play(Selquin2SpecialPayResultPlayer pay, Scheme scheme)
    {
        // `DllIndex` 1 selects the second script, the one that carries the scheme; the first is
        // left empty.
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = [], symbol = [] }, new() { scheme = [scheme], symbol = new int[15] }];
        _stage.Response.DllIndex = 1;
        pay.Play(_stage.Response);
        // Has to outlast the whole sequence, since callers read their logs as soon as this
        // returns.
        _stage.Stage.Run(9);
    }

    static (Selquin2GameController Controller, Selquin2GameData Data) Build()
    {
        // Needs a living `SlotsMachine.Instance`, so the stage must exist first. Jars are created
        // in the order of `Selquin2Sheet.Ware`, and the tests address them by that index.
        var item = SlotsMachine.Instance.Owner.Child("Workshop");
        var controller = item.Add(
            new Selquin2GameController
            {
                _JpScoreDelayTime = 0,
                _collectItems =
                [
                    .. Selquin2Sheet.Ware.Select(letter =>
                        Selquin2CollectItem.Build(item.Child("Jar"), letter, WinStage.Ranks($"{letter}")[0])
                    ),
                ],
                _redeemItems = [],
                _locks = [],
                _DragonBall = item.Add(new StateMachine { Controller = new Controller().State("Rest", new Clip(0)) }),
            }
        );
        return (controller, item.Add(new Selquin2GameData { Controller = controller }));
    }
}
