/*
 * Checks what table games work out for themselves: hands of cards, roads of past rounds, the
 * folding of a card, a roulette result, stacks of chips and the opening of mines. Rules that are
 * plain functions get bare values. What needs a scene is added inside Stage.Show first, then fed
 * through its methods, events or parsed JSON, and read back from its own members. Run or Step
 * comes in between where a result appears only as the stage moves on.
 */
using BetGameModule;
using Zelk.App;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What the games at tables work out by themselves.</summary>
public sealed class TableRuleTests
{
    /// <summary>
    /// The first three cards must add up to a multiple of ten, and the last two give the type: 3 +
    /// 7 + 10 is 20, and 4 + 5 makes Nine. The same five cards beginning with 4 5 3 come to 12 and
    /// count for nothing, as no other split is tried. Cards above ten are worth ten, but five of
    /// them are a type of their own, which a single plain ten spoils.
    /// </summary>
    [Theory]
    [InlineData("11 12 13 11 12", NiuNiuWinType.SpNiuNiu)]
    [InlineData("3 7 10 4 5", NiuNiuWinType.Nine)]
    [InlineData("4 5 3 7 10", NiuNiuWinType.None)]
    [InlineData("2 8 10 6 4", NiuNiuWinType.NiuNiu)]
    [InlineData("11 12 13 11 10", NiuNiuWinType.NiuNiu)]
    public void A_bull_counts_only_as_it_lies(string cards, NiuNiuWinType type) =>
        Assert.Equal(
            type,
            NiuNiuGameProbability.GetAllCardWinType([
                .. cards.Split(' ').Select(int.Parse).Select(static value => new NiuNiuPokerInfo(value, 1, Math.Min(10, value))),
            ])
        );

    /// <summary>A long run turns to the right at the foot of its column, and the next begins beside its head.</summary>
    [Fact]
    public void A_run_that_is_longer_than_its_column_turns_right()
    {
        using var stage = new Stage();
        BaccaratHistoryProxy? roads = null;
        stage.Show(scene => roads = scene.Add(new BaccaratHistoryProxy { _RpcRequester = scene.Add(new RpcRequester()) }));
        // Indices 0 to 7 are one run, 8 to 14 the next, and 15 alone begins a third.
        foreach (var (mark, i) in Enumerable.Repeat(1, 8).Concat(Enumerable.Repeat(2, 7)).Append(1).Select(static (mark, i) => (mark, i)))
            roads!.OrderListIndex(i, mark);
        // A column holds six marks. The first run fills column 0 and goes on along the foot with 6
        // and 7. The second runs down column 1 until it meets 6 below 12, so 13 and 14 turn right
        // one row higher. Then 15 takes the head of column 2, above 13 and 7. Only the order
        // within a column is compared, so gaps between marks do not show.
        Assert.Equal(
            ["0 1 2 3 4 5", "8 9 10 11 12 6", "15 13 7", "14", ""],
            roads!._DataOrderGroupList.Select(static column =>
                string.Join(' ', column._DataIndexOrderDic.OrderBy(static mark => mark.Key).Select(static mark => mark.Value))
            )
        );

        // Who only says who has won has said enough; and there are more columns than can be seen.
        var isOver = false;
        roads._pageMaxShowCount = [2];
        roads._OnScrollControl[0].To(over => isOver = over);
        roads.ReceiveHistoryData(JsonText.ReadMap("""{"daLu":[{"win":"draw"},{"win":"dealer"},{"win":"player"}]}""")!);
        Assert.True(isOver);
        // The list runs against the message: what came last there stands first here.
        Assert.Equal([new("player"), new("dealer"), new("draw")], roads._BigRoadDataList);
    }

    /// <summary>A shoe begins anew, and in the hall one view shows table after table.</summary>
    [Theory]
    [InlineData("9002", """{"number":[17]}""")]
    [InlineData("9004", """{"daLu":[{"win":"dealer"}],"daYanTzLu":[1],"shiauLu":[1],"shiauJiangLu":[1]}""")]
    [InlineData("9006", """{"history":[[]]}""")]
    public void Where_nothing_has_been_yet_no_marks_are_left_of_what_was_shown_before(string gameId, string history)
    {
        using var stage = new Stage();
        SceneList.AddTo(stage.World);
        SceneObject view = null!;
        stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            view = scene.Child("View").At(0, 0, 800, 400);
        });
        var (table, played) = (TableHistories.All[gameId](view, gameId), JsonText.ReadMap(history)!);
        table._SendHistory.Raise(played);
        // Gathered once, so that both histories are judged by the same pictures, hidden ones
        // included.
        Image[] pictures = [.. view.FindAll<HistoryDraw>(hiddenToo: true).Select(static draw => draw._drawImage)];
        // The check that follows, and the last one, would pass on an empty array.
        Assert.NotEmpty(pictures);
        Assert.DoesNotContain(pictures, static picture => picture.Sprite is null);
        // The same keys come again, each with an empty list, so a picture has to be cleared and
        // not just left alone when there is nothing to draw.
        table._SendHistory.Raise(played.Keys.ToDictionary(static list => list, static _ => (object?)new List<object?>()));
        Assert.All(pictures, static picture => Assert.Null(picture.Sprite));
    }

    /// <summary>
    /// Where the card is held is given in fractions of its size. Near an edge there is a stretch
    /// that belongs to neither corner nor middle: at y = 0.9 the code is TT for x = 0.5 but empty
    /// for x = 0.2.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.9f, "TT")]
    [InlineData(0.1f, 0.1f, "LD")]
    [InlineData(0.9f, 0.5f, "RR")]
    [InlineData(0.5f, 0.5f, "")]
    [InlineData(0.2f, 0.9f, "")]
    public void A_card_is_held_at_a_corner_or_an_edge(float x, float y, string place) => Assert.Equal(place, Paper.CodeAt(x, y));

    /// <param name="cards">The player's points and the banker's, his third card last.</param>
    [Theory]
    [InlineData("5 3 2 1 0", "natural")]
    [InlineData("4 3 2 4 0", "both stand")]
    [InlineData("4 3 3 5 0", "natural")]
    [InlineData("6 0 5 0 0", "banker")]
    [InlineData("2 0 3 0 8", "player")]
    [InlineData("2 0 4 0 1", "player")]
    [InlineData("2 0 4 0 2", "player banker")]
    [InlineData("1 0 6 0 6", "player banker")]
    [InlineData("1 0 6 0 5", "player")]
    [InlineData("7 8 7 0 4", "player")]
    public void Who_draws_a_third_card_follows_from_the_first(string cards, string told)
    {
        // Sums count without their tens, so 7 + 8 is 5 and the player draws. An 8 on either side
        // is a natural, and with 6 or 7 the player stands. Once he has drawn, the banker goes by
        // the worth of that card: holding 4 he stands against a 1 and draws against a 2; holding 6
        // he stands against a 5 and draws against a 6.
        int[] points = [.. cards.Split(' ').Select(int.Parse)];
        // The player's third card is there even in rows where he stands, and the banker's is
        // always left out. The flags must therefore come from the points, not from which cards are
        // present.
        var round = new Baccarat_GameResponse
        {
            _player_Result = [Card(0), Card(1), Card(4)],
            _banker_Result = [Card(2), Card(3), default],
        };
        Baccarat_GameProbability.SetGameInfo(round);
        var info = round._GameInfo;
        (bool Is, string Name)[] facts =
        [
            (info.isNatural, "natural"),
            (info.isSixSeven, "both stand"),
            (info.isPlayerOut, "player"),
            (info.isBankerOut, "banker"),
        ];
        Assert.Equal(told, string.Join(' ', facts.Where(static fact => fact.Is).Select(static fact => fact.Name)));

        Baccarat_GamePlayerInfo Card(int i) => new(i + 1, 1, points[i], 0, 9);
    }

    /// <summary>A small card shows what is done with a large one.</summary>
    [Fact]
    public void A_card_can_lie_as_another_one_does()
    {
        using var stage = new Stage();
        Paper card = null!;
        stage.Show(scene => card = scene.Child("Card").At(0, 0, 84, 118).Add(new Paper()));
        card.Initialization(false);
        // Each distance is the way from the given corner times the size of the card: 84 * (0.25 -
        // 0) is 21, and 118 * (1 - 0.75) is 29.5.
        card.Synchronize(0.25, 0.75, 0, 1);
        Assert.Equal((0.25, 0.75, 21, 29.5f), (card.PercentX, card.PercentZ, card.DistanceX, card.DistanceZ));
        card.Restoring();
        // A card that is being restored no longer follows, so the share from before stays.
        card.Synchronize(0.5, 0.5, 0, 1);
        Assert.Equal(0.25, card.PercentX);

        // A fold that runs up has a pin at its left or at its right.
        Assert.Equal((true, false), SidesOf(new(1, 0)));
        Assert.Equal((false, true), SidesOf(new(-1, 0)));
        Assert.Equal((4.5f, 5.5f, 365), (Paper.MultiSet(0.2f, true, 1), Paper.MultiSet(0.2f, false, 2), Paper.MultiSet(0.5f, true, 3)));

        static (bool, bool) SidesOf(System.Numerics.Vector2 pin) =>
            (Paper.isClockWise(new(0, 1), default, pin), Paper.isUntiClockWise(new(0, 1), default, pin));
    }

    /// <summary>A scene may let a short way of the hand count for a longer one.</summary>
    [Fact]
    public void A_card_can_go_further_than_the_hand_that_holds_it()
    {
        using var stage = new Stage();
        Paper card = null!;
        stage.Show(scene => card = scene.Child("Card").At(0, 0, 84, 118).Add(new Paper { Player = true, _openCheck = 2 }));
        card.Initialization(false);
        card.ProcessTime = 7;
        Assert.Equal(7, card.ProcessTime);
        // With the middle of the card as zero, this is 4 inside the left and lower edges (42 - 38
        // and 59 - 55), near enough to the corner to take hold of it.
        var corner = card.Owner.ToWorld(new(-38, -55, 0));
        card.Press(new(corner.X, corner.Y));
        stage.World.Input.Move(corner.X + 10, corner.Y + 10);
        // The move is only noted by the input; the card takes it up in the next step.
        stage.Step();
        // The hand has gone 10 to the side, and the fold is further on than that.
        Assert.Equal(24, card.DistanceX, 0.1f);
        card.OpenCardCheck();
        Assert.True(card.Curl);
    }

    [Fact]
    public void What_a_server_does_not_say_is_nothing()
    {
        using var stage = new Stage();
        NiuNiuHistoryProxy bulls = null!;
        var result = new Roulette_GameProbability();
        stage.Show(scene => bulls = scene.Add(new NiuNiuHistoryProxy { _RpcRequester = scene.Add(new RpcRequester()) }));
        var draws = 0;
        bulls._OnDrawHistoryData.Add(() => draws++);
        // An empty message still makes the history ready, but leaves it null and asks for no
        // drawing.
        bulls.ReceiveHistoryData([]);
        Assert.Equal((true, null, 0), (bulls.IsHistoryReady, bulls.HistoryData, draws));
        // Rank 10 is read as NiuNiu, and a null in the list keeps its place as a default entry, so
        // later ones would not shift.
        bulls._TestStr = """{"history":[[{"type":"dealer","rank":10},null]]}""";
        bulls.TestDraw();
        Assert.Equal([new(NiuNiuHistoryPlayer.dealer, NiuNiuWinType.NiuNiu), default], Assert.Single(bulls.HistoryData!)._HistoryData);
        Assert.Equal(1, draws);

        result.SetGameResponse([]);
        Assert.Equal((0, 0), (result.GameResponse.result, result.GameResponse._LosePosition.Count));
        // The losing positions are the indices at which win_condition is zero, here 0 and 2. The
        // prize names no total, which is told as -1 and so differs from a win of 0.
        result.SetGameResponse(JsonText.ReadMap("""{"script":{"result":1,"prize":{"win_condition":[0,5,0]}}}""")!);
        Assert.Equal([0, 2], result.GameResponse._LosePosition);
        Assert.Equal(-1, result.GameResponse.player_Prize.total_Win);
    }

    [Fact]
    public void The_cut_card_and_the_third_cards_are_read_from_the_round()
    {
        // The player's 2 + 0 makes him draw, and his third card is worth 8, against which a banker
        // with 3 stands. The cut card lies at index 2 of the sequence and is expected as 3.
        var round = new Baccarat_GameResponse
        {
            _player_Result = [new(2, 1, 2, 0, 9), new(13, 1, 0, 0, 7), new(8, 1, 8, 0, 5)],
            _banker_Result = [new(3, 1, 3, 0, 8), new(12, 1, 0, 0, 6), default],
            _round_Seq = [default, default, new(Baccarat_GamePlayerInfo.Cut, 0, 0, 0, 0), default, default, default],
            _round_Num = 6,
        };
        Baccarat_GameProbability.SetGameInfo(round);
        // The whole info is compared, so the flags not named here must have stayed false.
        Assert.Equal(
            new Baccarat_GameInfo
            {
                isPlayerOut = true,
                isBankerOut = false,
                isWhiteCardIndex = 3,
            },
            round._GameInfo
        );
    }

    /// <summary>All stacks lie on the same cloth.</summary>
    [Fact]
    public void A_seat_takes_no_chips_for_its_own_that_belong_to_another()
    {
        using var stage = new Stage();
        PlayerTips? own = null;
        stage.Show(scene =>
        {
            scene.Child("Stack of another").Add(new BetGameTipsItem()).SetValue(500);
            // Both stacks would hang directly under the same scene, which is also the layout, so
            // lying there is not enough to make a stack one's own.
            own = new PlayerTips { Layout = scene, Make = _ => scene.Child("Stack").Add(new BetGameTipsItem()) };
        });
        own!.Collect();
        Assert.Empty(own.BetGameTipsItems);
    }

    [Fact]
    public void A_machine_without_its_server_side_says_so()
    {
        using var stage = new Stage();
        stage.Show(static scene =>
            scene.Add(new Kantivo_MinesweeperMachine { Manager = scene.Add(new Kantivo_MinesweeperManager()), _minesAndTypes = [] })
        );
        // The failure does not come out of Run but is kept in the stage's errors, and it must be
        // the only one.
        stage.Run(0.1);
        Assert.Contains("ServerBetGameBackend", Assert.Single(stage.Errors));
    }

    /// <summary>What is empty opens at once up to the numbers around it.</summary>
    [Fact]
    public void An_empty_cell_opens_all_that_are_empty_with_it()
    {
        using var stage = new Stage();
        MinesweeperManager? mines = null;
        stage.Show(scene =>
        {
            var cells = scene.Child("Cells");
            mines = scene.Add(
                new MinesweeperManager
                {
                    _root = cells,
                    _gridLayoutGroup = cells.Add(new GridLayout()),
                    _hCount = 3,
                    _vCount = 3,
                    _minesTemp = scene.Child("Pool").Add(new Pool { Template = "Cell", Build = static cell => cell.Add(new Label()) }),
                }
            );
        });
        mines!.Initialize();
        // One choice in the corner is enough to open all nine cells, as the opening spreads from
        // each empty cell to its neighbours.
        mines.SelectGate(0);
        Assert.All(mines._states, static state => Assert.Equal(1, state));

        // As many mines as cells leaves no room for chance: each cell must hold type 10, wherever
        // the mines are dealt.
        mines._minesCount = 9;
        mines.Initialize();
        Assert.All(mines._types, static type => Assert.Equal(10, type));
        // Neighbours are listed row by row from the upper left, with -1 for those off the board.
        // Cell 0 of a board three wide has only 1 to its right, 3 below and 4 across.
        Assert.Equal([-1, -1, -1, -1, 1, -1, 3, 4], mines.NineSquare(0));
        // The grid sets its cells in place only as the stage runs. They lie 100 apart, and the
        // fourth is back at the left, under the first.
        stage.Run(0.1);
        Assert.Equal([0, 100, 200, 0], mines._minesList.Take(4).Select(cell => cell.Position.X - mines._minesList[0].Position.X));
        mines.SelectGate(4);
        // A mine opens alone. The sum also shows that the second Initialize closed the nine cells
        // opened before.
        Assert.Equal(1, mines._states.Sum());
    }
}
