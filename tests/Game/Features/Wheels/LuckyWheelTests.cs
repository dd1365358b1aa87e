/*
 * Tries the lucky wheel, its wager buttons and its board of winners on a bare Stage, with no
 * server behind them. Build makes a manager over a painted wheel, and Reply writes the table of
 * wheels that SetLuckyWheelAwardList reads. The tests then call the parts directly, let the stage
 * run for as long as a movement needs, and look at fields, raised events or the angle of the
 * wheel. What a scene needs, such as the player or the pool, is added while the scene is being
 * built.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LuckyWheelTests
{
    /// <param name="kinds">The fields in their order: a gift's are marked, and its first is written large.</param>
    [Theory]
    [InlineData("-gg-", "-Gg-")]
    [InlineData("gg--gg", "Gg--Gg")]
    [InlineData("g--g", "g--G")]
    public void Gifts_lie_on_two_fields_also_across_the_last_and_the_first(string kinds, string expected)
    {
        using var stage = new Stage();
        LuckyWheelManager wheels = null!;
        stage.Show(scene => wheels = Build(scene));
        wheels.SetLuckyWheelAwardList(Reply(("entity", 30, kinds), ("virtual", 10, "--"), ("virtual", 50, "--")));
        // Three wheels are sent and two are kept: of the virtual ones only that for 10. The third
        // case has its gift on fields 3 and 0, so the last field counts as the first half and is
        // the one written large.
        Assert.Equal([(30, true), (10, false)], wheels.LuckyWheelPrizeDataAllList.Select(static wheel => (wheel.bet, wheel.isSN)));
        Assert.Equal(
            expected,
            string.Concat(
                wheels
                    .GetCurPrizeList()!
                    ._dataList.Select(static prize =>
                        !prize.isSN ? '-'
                        : prize.isSNFirst ? 'G'
                        : 'g'
                    )
            )
        );
        // The wheel for 30 is first of two, so going back from it comes round to the last, and
        // going on from there comes round to the first.
        wheels.PreWheelType();
        Assert.Equal(10, wheels.GetCurPrizeList()!.bet);
        wheels.NextWheelType();
        Assert.Equal(30, wheels.GetCurPrizeList()!.bet);
        // A wheel that is seen from behind has its fields the other way round.
        foreach (
            var (items, turn) in ((Func<object[]>, Action)[])
                [(() => wheels._wheelItems, wheels.ReverseWheelItem), (() => wheels._wheelNextItems, wheels.ReverseWheelNextItem)]
        )
        {
            // A copy, so that turning the array in place can't change what it is compared with.
            // The items are read anew afterwards, which also holds if the array is replaced.
            object[] before = [.. items()];
            turn();
            Assert.Equal(before.Reverse(), items());
        }
    }

    /// <summary>The wheel stops within the field, and comes to stand on its middle.</summary>
    [Theory]
    [InlineData(3, "----------------", 67.5f, 11)]
    [InlineData(3, "---gg-----------", 78.75f, 22)]
    [InlineData(0, "g--------------g", 348.75f, 22)]
    public void A_wheel_stops_on_its_field_and_goes_to_the_middle(int field, string kinds, float middle, float reach)
    {
        // Sixteen fields are 22.5 degrees each, so the middle of field 3 is 3 × 22.5 = 67.5. A
        // gift on 3 and 4 has its middle half a field further, at 78.75, and one on 15 and 0 half
        // a field before the top, at 348.75. The reach stays just under half the width: 11 of
        // 11.25 for one field, 22 of 22.5 for two.
        using var stage = new Stage();
        LuckyWheelManager wheels = null!;
        stage.Show(scene => wheels = Build(scene));
        wheels.SetLuckyWheelAwardList(Reply(("entity", 10, kinds)));
        var (roller, isOver) = (wheels._wheelRollController, false);
        roller._OnStop.To(() => isOver = true);
        for (var turn = 0; turn < 3; turn++)
        {
            // Must be reset before each roll, or RunUntil would end at once on the stop of the
            // turn before. Later turns start from where RollBack left the wheel.
            isOver = false;
            wheels.SetPrizeIndex(field);
            roller.Roll();
            Assert.True(stage.RunUntil(() => isOver));
            Assert.InRange(Away(roller, middle), 0, reach + 0.01);
            roller.RollBack();
            stage.Run(1);
            Assert.InRange(Away(roller, middle), 0, 0.01);
        }
    }

    /// <summary>Developers name the prize. One that isn't in the table leaves the wheel as it is.</summary>
    [Fact]
    public void A_wheel_without_a_server_stops_on_the_prize_that_is_named()
    {
        using var stage = new Stage();
        LuckyWheelManager wheels = null!;
        stage.Show(scene =>
        {
            scene.Add(new GameObjectPool());
            wheels = Build(scene);
        });
        wheels.Set_1000_TicketPrizes();
        wheels.SetPrizeTextsToItems(1);
        // A value that no place has, so that an unknown prize which touches the index would show.
        // For a known prize only the range is checked, not the place itself.
        wheels._index = -1;
        wheels.SetPrizeTest(7_000);
        Assert.Equal(-1, wheels._index);
        wheels.SetPrizeTest(500_000);
        Assert.InRange(wheels._index, 0, 47);
        Assert.Equal(500_000, wheels._thePrize);
    }

    /// <summary>Where another gift lay before, its picture stayed.</summary>
    [Fact]
    public void A_gift_that_the_game_doesn_t_know_comes_wrapped()
    {
        using var stage = new Stage();
        LuckyWheelPrizeItem gift = null!;
        stage.Show(scene =>
        {
            LuckyWheelPrizeItem.BuildGift(scene, WheelGift.Pictures);
            gift = scene.Get<LuckyWheelPrizeItem>()!;
        });
        gift.SetAwardItemSNType();
        // The known gift comes first so that there is a picture to replace; the unknown one must
        // not leave it lying there.
        gift.SetValue("chest1");
        Assert.NotNull(gift.Gift!.Sprite);
        gift.SetValue("a new one");
        Assert.Same(WheelGift.Wrapped, gift.Gift.Sprite);
    }

    [Fact]
    public void The_chosen_wheel_is_chosen_again_the_next_time()
    {
        using var stage = new Stage();
        WheelSpinRequest spin = null!;
        stage.Show(scene => spin = scene.Add(new WheelSpinRequest { _requester = null! }));
        // Set before Initialze, which has to tell this level first. All three events go into one
        // list, in the order they come.
        spin.DiamondLevel = 2;
        var (wager, chosen) = (new WagerManager { _diamondData = [new(0, 10), new(1, 30), new(2, 100)] }, new List<int>());
        wager._OnInitialzePrizeIndex.Add(chosen.Add);
        wager._setPrizeIndex.Add(chosen.Add);
        wager._setDiamondCount.Add(chosen.Add);
        wager.Initialze();
        // From level 2, the last, rising goes round to 0 with its 10 diamonds. The two calls after
        // it end on level 2 with 100, which is told only once.
        wager.WagerButtonRiseRate();
        wager.WagerButtonDropRate();
        wager.WagerButtonClick(2);
        Assert.Equal([spin.DiamondLevel, 0, 10, 2, 100], chosen);
    }

    /// <summary>
    /// The way is what is left from one angle to the other, plus a whole round: 350 to 20 is 30 +
    /// 360 = 390. Where both are the same, the rest counts as 360 and not as 0, which gives 720.
    /// </summary>
    [Theory]
    [InlineData(350, 20, 390)]
    [InlineData(20, 20, 720)]
    [InlineData(10, 20, 370)]
    public void A_wheel_never_turns_back(float from, float to, float way) => Assert.Equal(way, WheelRollController.Way(from, to, 1));

    /// <summary>Ten lines are seen.</summary>
    [Theory]
    [InlineData(0, "me")]
    [InlineData(3, "me 0 1 2")]
    [InlineData(12, "me 0 1 2 3 4 5 6 7 8")]
    public void The_players_own_luck_comes_first_on_the_board(int others, string expected)
    {
        using var stage = new Stage();
        WheelBoard board = null!;
        LuckyWheelManager wheels = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            board = WheelBoard.Build(scene, 0, 0, scene.Add(new RpcRequester()), wheels = Build(scene));
        });
        board.Manager.DisableNormalRank();
        for (var i = 0; i < others; i++)
            board.Manager.SetNormalRank(i, "", $"{i}", "5,000", 0, $"{i}");
        PlayerProxy.Instance.Name = "me";
        board.Manager.SetNewRecordData("50,000", 0);
        // The player's record is already set, but until RankUpdate is on only the others are
        // shown, ten at most. The second Insert puts the player on top, and with twelve others
        // that pushes number 9 off the ten lines.
        board.Movement.Trigger("Insert");
        stage.Run(1.5);
        Assert.Equal(Math.Min(others, 10), Names().Length);
        wheels._animator.Set("RankUpdate", true);
        board.Movement.Trigger("Insert");
        stage.Run(1.5);
        Assert.Equal(expected, string.Join(' ', Names()));
        // Holds with no others too, since the player's own line is then on the board.
        Assert.False(board.Manager._noRankinBoardText.Active);

        string[] Names() =>
            [.. board.Manager._normalItems.Where(static line => line.Owner.ActiveInTree).Select(static line => line.Name.Text)];
    }

    /// <summary>How far the first place is from where it has to be, in degrees, clockwise from the top.</summary>
    static double Away(WheelRollController roller, float middle)
    {
        // The point above the panel's centre turns with it. Atan2 is given X before Y, which
        // measures clockwise from the top. The shorter way round is returned, so -11.25 and 348.75
        // count as the same place and not as 360 apart.
        var place = roller._wheelPanel.ToWorld(new Vector3(0, 100, 0)) - roller._wheelPanel.Position;
        var away = Math.Abs(Math.Atan2(place.X, place.Y) * 180 / Math.PI - middle) % 360;
        return Math.Min(away, 360 - away);
    }

    static LuckyWheelManager Build(SceneObject scene)
    {
        LuckyWheelManager wheels = null!;
        // The wheel and the manager need each other, so the wheel gets a function that looks the
        // manager up when called. It must not be called before the last line has set the variable.
        var wheel = PaintedWheel.Build(scene, 0, 0, 200, 16, place => wheels.PrizeAt(place));
        return wheels = LuckyWheelScene.BuildManager(scene, wheel);
    }

    /// <summary>
    /// Nests the answer as kind, then cost as text, then the fields in order, with 'g' marking a
    /// gift. Wheels of one kind are grouped under one key; the same cost twice within a kind
    /// throws, as the costs are keys too.
    /// </summary>
    static Dictionary<string, object?> Reply(params (string Kind, int Cost, string Fields)[] wheels) =>
        new()
        {
            ["data"] = wheels
                .GroupBy(static wheel => wheel.Kind)
                .ToDictionary(
                    static kind => kind.Key,
                    static kind =>
                        (object?)
                            kind.ToDictionary(
                                static wheel => $"{wheel.Cost}",
                                static wheel =>
                                    (object?)
                                        wheel
                                            .Fields.Select(
                                                static (field, place) =>
                                                    (object?)
                                                        new Dictionary<string, object?>
                                                        {
                                                            ["index"] = place,
                                                            ["isSN"] = field == 'g',
                                                            ["title"] = "5000",
                                                        }
                                            )
                                            .ToList()
                            )
                ),
        };
}
