/*
 * Covers the gold reels of Marquelle, the register they open, the large parcel, the single digits
 * and the bulbs for the bet. The rules for gold reels are asked directly with lists of marks,
 * while the moving parts are put on a stage whose time is run by hand. Events are turned into
 * words in the order they come, so a test fails on a wrong order as well as on a missing step. The
 * helper at the end builds registers that roll without delay unless a test changes that.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class MarquelleTests
{
    /// <summary>Three gold reels side by side open the register, wherever a fourth one lies; and the frame hangs around those three.</summary>
    [Theory]
    [InlineData("33300", "three around 1")]
    [InlineData("02220", "three around 2")]
    [InlineData("33303", "three around 1")]
    [InlineData("30333", "three around 3")]
    [InlineData("22220", "four around 1 and 2")]
    [InlineData("03333", "four around 2 and 3")]
    [InlineData("33033", "closed")]
    [InlineData("03300", "closed")]
    public void Gold_reels_side_by_side_open_the_register(string told, string expected)
    {
        // One mark for each reel, from left to right. 0 is plain, and both 2 and 3 count as gold.
        int[] marks = [.. told.Select(static mark => mark - '0')];
        var frame = "closed";
        // CheckPos comes first because only an open register has a run to hang a frame around;
        // otherwise "closed" stands.
        if (MarquelleSpecialPlayer.CheckPos(marks))
        {
            // The run holds reel numbers, not marks. For "30333" it is 2, 3, 4, so gold[1] is 3,
            // the middle one, and the lone gold reel 0 is left out. In a run of four the middle
            // lies between gold[1] and gold[2].
            var gold = MarquelleSpecialPlayer.IsContinuouGold(MarquelleSpecialPlayer.CheckGoldReels(marks));
            // CheckX3 goes by the run and not by the number of gold reels: "33303" has four of
            // them and still counts as three.
            frame = MarquelleSpecialPlayer.CheckX3(marks) ? $"three around {gold[1]}" : $"four around {gold[1]} and {gold[2]}";
        }

        Assert.Equal(expected, frame);
    }

    /// <summary>The strip is read backwards, and begins anew at its end, or where less of it is used.</summary>
    [Theory, InlineData(4, 0, 3), InlineData(0, 0, 11), InlineData(0, 6, 5)]
    public void The_large_parcel_reads_the_strip_that_was_laid_for_it(int place, int used, int next)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var parcel = stage.Show.Child("Parcel").At(0, 0, 90, 90).Add(new MarquelleBigReelSlotMachine { reelInfoCount = 12 });
        // No real face is -1, so the range check below fails if InitReel leaves one of these
        // standing.
        parcel.BigReelSymbols = [-1, -1, -1];
        parcel.InitReel();
        Assert.All(parcel.BigReelSymbols, static face => Assert.InRange(face, 0, 9));
        // Next is the place minus one. Place 0 goes to the last one in use: 12 - 1 = 11 with the
        // whole strip, 6 - 1 = 5 when only six are used.
        Assert.Equal(next, parcel.CallGetNextRoll(place, used).Next);
        Assert.InRange(parcel.ReelStartPos, 0, 11);
        (parcel.reelInfoCount, parcel.reelInfos) = (0, [4, 5]); // one that somebody has laid himself
        // With a count of 0 InitReel keeps the strip it was given: place 1 holds face 5, and the
        // next place is 0.
        parcel.InitReel();
        Assert.Equal((5, 0), parcel.CallGetNextRoll(1, 0));
        var ranks = WinStage.Ranks("DA");
        // The sprites are built from Ranks and Face alone, one pair for each rank in the same
        // order, without the parcel being in a scene.
        Assert.Equal(
            [new(Look.Light, ranks[0]), new(Look.Light, ranks[1])],
            new MarquelleBigReelSlotMachine { Ranks = ranks, Face = static _ => Look.Light }.allBigSprites
        );
    }

    [Fact]
    public void What_comes_next_on_the_strip_moves_the_others_down()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var parcel = stage
            .Show.Child("Parcel")
            .At(0, 0, 90, 90)
            .Add(new MarquelleBigReelSlotMachine { Face = static _ => Look.Light, reelInfos = [5] });
        var before = Array.Empty<int>();
        // Raised before the faces move. The value is kept and compared after the turn, so
        // TurnSymbol must leave what it gave out here as it was.
        parcel._OnLoopUpdate.Add(() => before = parcel.BigReelSymbols);
        parcel.BigReelSymbols = [1, 2, 3];
        parcel.TurnSymbol();
        Assert.Equal([1, 2, 3], before);
        // The face from the strip enters at the top, 1 and 2 move down, and 3 falls out.
        Assert.Equal([5, 1, 2], parcel.BigReelSymbols);
    }

    [Fact]
    public void A_digit_is_printed_when_it_stands()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // Begins with an old "3", so that the emptying of the text at the start can be seen.
        var (printed, told) = (stage.Show.Child("Receipt").Add(new Label { Text = "3" }), new List<string>());
        var digit = stage.Show.Child("Digit").At(0, 0, 60, 90).Add(new MarquelleTextSlotMachine { finalNumber = 7, _text = [printed] });
        digit._OnLoopStart.Add(_ => told.Add("turns"));
        digit._OnIK.Add(() => told.Add("stands"));
        digit.StartSpin();
        stage.Stage.Run(1);
        Assert.Equal((false, ""), (digit.IsStop, printed.Text));
        digit.StopSpin();
        // Stopping takes time: the digit is read as standing, and its finalNumber as printed, only
        // after this run.
        stage.Stage.Run(2);
        Assert.Equal((true, "7"), (digit.IsStop, printed.Text));
        Assert.Equal(["turns", "stands"], told);
    }

    /// <summary>Reels marked 2 are wrapped when all has been paid; without any gold each of its steps is passed.</summary>
    [Theory]
    [InlineData("00000", 0, "nothing first, nothing late, no register")]
    [InlineData("20000", 0, "first, wrapped 0, late, register")]
    [InlineData("20000", 8, "first, wrapped 0, late, register")] // free games follow: the later window is seen with the first
    public void Gold_is_brought_where_the_server_marks_it(string marks, int games, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // Two registers without digits, one for the normal place and one for the special one, so
        // that playing them takes no roll time.
        var (registers, told) = (Enumerable.Range(0, 2).Select(_ => Register(stage.Show)).ToArray(), new List<string>());
        var gold = stage.Show.Add(
            new MarquelleSpecialPlayer
            {
                _X5DelayTime = 0,
                _effectName = Effects.Sparkle,
                _effectRoot = stage.Show,
                _frameeffectRoot = stage.Show,
                _frameeX3ffectName = "",
                _frameeX4ffectName = "",
                _audios = [],
                _source = stage.Show.Add(new AudioSource()),
                _NormalObj = registers[0],
                _SpObj = registers[1],
            }
        );
        // These two are parts of the player that have to be in the scene themselves for their
        // steps to run.
        stage.Show.Add(gold.BeforePlay);
        stage.Show.Add(gold.AfterPay);
        // Each step ends either in its Stop event or in its Pass event. Naming both shows which
        // way was taken, and a step that ended twice would show up too.
        foreach (
            var (heard, name) in (ReadOnlySpan<(SlotModule_SlotsResponseEvent, string)>)
                [
                    (gold.OnSpinStop, "first"),
                    (gold.OnSpinPass, "nothing first"),
                    (gold.OnPayResultStop, "late"),
                    (gold.OnPayResultPass, "nothing late"),
                    (gold.OnSpStop, "register"),
                    (gold.OnSpPass, "no register"),
                ]
        )
            heard.Add(_ => told.Add(name));
        gold.OnReelIndex.Add(reel => told.Add($"wrapped {reel}"));
        // Boxed as long inside a list of objects. An int boxed in its place would be another type
        // to whoever unboxes it.
        var pos = marks.Select(static mark => (object?)(long)(mark - '0')).ToList();
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[15],
                scheme = new Scheme[15],
                sp = new() { ["pos"] = pos },
            },
        ];
        if (games > 0)
        {
            stage.Response.FeatureGameResult = [new() { PlayTimes = games, Position = [] }];
            // The added window starts with A instead of D, so the last assertion can tell which of
            // the two windows is seen.
            stage.Response.SCRIPT_DATA_ST = [.. stage.Response.SCRIPT_DATA_ST, new() { symbol = WinStage.Numbers("AAA AKQ KWJ HLP AKQ") }];
        }

        // The response is read before the first step, as the steps go by the marks found in it.
        gold.ResponseData(stage.Response);
        // The steps are run one after the other with time in between, so that each has ended
        // before the next begins. The wrapping of reel 0 has to fall between "first" and "late".
        foreach (var step in (Action<SlotModule_SlotsResponse>[])[gold.SpinBeforePlay, gold.PayResultAfterPlay, gold.Play])
        {
            step(stage.Response);
            stage.Stage.Run(4);
        }

        Assert.Equal(expected, string.Join(", ", told));
        Assert.Equal(WinStage.Ranks(games > 0 ? "A" : "D")[0], stage.Response.WindowSymbolAndAttachementRanks[0].Rank);
    }

    /// <summary>Whoever stops a digit stops only that one. The prize is paid when it has been celebrated.</summary>
    [Fact]
    public void The_register_rolls_digit_by_digit()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        MarquelleTextSlotMachine[] digits =
        [
            .. Enumerable.Range(0, 2).Select(place => stage.Show.Child($"{place}").At(0, 0, 60, 90).Add(new MarquelleTextSlotMachine())),
        ];
        var (register, told) = (Register(stage.Show, digits), new List<string>());
        // The proxy holds the same response that the payment handler reads below.
        stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = stage.Response });
        (register._rollTime, register.isOtherEffect) = (3, true);
        (register.numbers, register.Win) = ([4, 2], 42);
        foreach (
            var (heard, name) in (ReadOnlySpan<(SceneEvent, string)>)
                [
                    (register.OnEffectStart, "digit"),
                    (register.OnEffectStop, "stopped"),
                    (register.OnOtherEffectScore, "complete"),
                    (register.OnOtherEffectScoreAfter, "celebrated"),
                ]
        )
            heard.Add(() => told.Add(name));
        // The score is read while the event is being raised, so the prize must already be in the
        // response when it is told.
        register._OnScore.Add(prize => told.Add($"paid {prize} of {stage.Response.CurrentScore}"));
        register.PlaySpGame();
        stage.Stage.Run(1);
        // The click comes at 1 of the 3 that a digit rolls. By 3 the first digit has been stopped
        // and the second one is turning, which it would not be if the click had stopped it as
        // well.
        register.IsClick = true;
        stage.Stage.Run(2);
        Assert.Equal(["digit", "stopped", "digit"], told);
        stage.Stage.Run(3);
        // No second "stopped" comes before "complete": a digit that rolls to its own end does not
        // raise OnEffectStop.
        Assert.Equal(["complete", "celebrated"], told[3..]);
        // With isOtherEffect set the register stays open after the celebration, until
        // StopOtherEffect lets it pay and close.
        Assert.False(register.IsStop);
        register.StopOtherEffect();
        stage.Stage.Run(1);
        Assert.Equal(("paid 42 of 42", true), (told[^1], register.IsStop));
        // The digits are filled from the other end of the list: numbers is 4, 2, and the first
        // digit shows 2.
        Assert.Equal([2, 4], digits.Select(static digit => digit.GetWindowSymbols()[0]));
    }

    /// <summary>The highest bet of a room lights all bulbs. Until the bet is told, those of the lowest shine.</summary>
    [Fact]
    public void The_higher_the_bet_the_more_bulbs_shine()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // Room 0 has one bet and room 1 has three.
        PayTable.Instance.SetData([
            [1],
            [1, 2, 3],
        ]);
        var (told, lights) = (
            0,
            stage.Show.Add(
                new MarquelleBetController
                {
                    Lit = Look.Light,
                    Dark = Look.Well,
                    lights = [.. Enumerable.Range(0, 5).Select(place => stage.Show.Child($"{place}").Draw(Look.Well))],
                }
            )
        );
        lights.OnChange.Add(() => told++);
        lights.BetLevel = 1;
        // Read before ChildLevel was set, so this is the light of the lowest bet.
        var seen = new List<int> { lights.Shining };
        foreach (var bet in (int[])[1, 2, 0])
        {
            lights.ChildLevel = bet;
            seen.Add(lights.Shining);
        }

        lights.BetLevel = 0;
        // Each bet above the present one costs a bulb of the five. In room 1 bet 0 has two above
        // it and lights 5 - 2 = 3, then come 4 and 5; the single bet of room 0 is its highest and
        // lights 5.
        Assert.Equal([3, 4, 5, 3, 5], seen.Append(lights.Shining));
        // Five levels were set but three changes heard, as many as ChildLevel was given.
        Assert.Equal(3, told);
    }

    /// <summary>
    /// A roll time of 0 keeps the other tests short; the one that watches the digits sets its own.
    /// Without digits the register has nothing to turn.
    /// </summary>
    static MarquelleSpecialGamePlayer Register(SceneObject scene, params MarquelleTextSlotMachine[] digits) =>
        scene.Add(
            new MarquelleSpecialGamePlayer
            {
                _rollTime = 0,
                root = scene.Child("Register"),
                Digits = digits,
                MarkStyle = Styles.Title,
            }
        );
}
