using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class ActivityEveningTests
{
    [Fact]
    public void Wins_shake_the_gate_when_the_reels_have_told_them_and_bring_its_chest_by_mail()
    {
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("activities").FullName, guests: 14)
        ).Sit();
        evening.WaitFor("Gate");
        evening.WaitFor("the machine", () => evening.IsReady);
        Assert.Equal(30, Gate.value);
        evening.Press("Gate");
        evening.WaitFor("Gate 1");
        Close(evening);

        evening.Count(new Play("1011", 0, 100, 150, IsFree: false), 32);
        evening.Spin();
        evening.WaitFor("the answer", static () => ServerPlatform.SpinId.Length > 0);
        Assert.Equal(30, Gate.value);
        evening.WaitFor("the next gate", static () => Gate.threshold == 50);
        evening.WaitFor("A letter waits for you in the lobby.");
        evening.Press("Gate");
        evening.WaitFor("Gate 2");
        Look(evening, "gate");
        Close(evening);
        // Since the last spin there have been more wins: what stands above the list has to fit it.
        evening.Count(new Play("1011", 0, 100, 150, IsFree: false), 400);
        evening.Press("Race");
        evening.WaitFor("You are number");
        var race = Engine.World.Current.Scenes.FindAll<GameActivityDetail>()[0];
        Assert.All(race._barInfo, line =>
            Assert.Equal(race._detailRoot.FindAll<GameActivityDetailItem>()[1].Columns[2].Text.Text, line.Value.Text)
        );
        Look(evening, "race");
        Assert.Contains("gateWon", string.Join(' ', evening.Server.House.Store.All<string>($"SELECT letter FROM mail")));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void What_there_is_to_win_lies_beside_a_table_not_on_it()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("Gate");
        evening.Server.Faults.Plan(
            "/api/activity/getActivityData",
            Fault.Say(
                new
                {
                    data = new
                    {
                        title = "Storm",
                        eventId = "gate",
                        list = new { head = new[] { "Who", "Blows" }, body = new[] { new[] { "Ann", "7" } } },
                        treasureType = new { typeId = "chest", level = 1 },
                    },
                }
            )
        );
        evening.Press("Gate");
        evening.WaitFor("Blows");
        var detail = Engine.World.Current.Scenes.FindAll<GameActivityDetail>()[0];
        var (chest, table) = (detail.Treasure, detail._detailRoot.Parent!);
        Assert.True(chest.AnchoredPosition.Y - chest.Size.Y / 2 > table.AnchoredPosition.Y + table.Size.Y / 2 - 8);
        Assert.False(detail.Gate.Active);
        Look(evening, "table-and-chest");
    }

    /// <summary>Where a goal has moved on, the old one is seen to be reached first; and however much is said of an activity, it can be read.</summary>
    [Fact]
    public void A_bar_goes_to_the_end_of_its_old_goal_before_the_new_one()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("Gate");
        var told = new List<string>();
        foreach (var (value, goal) in ((int, int)[])[(6, 10), (3, 20)])
        {
            evening.Server.Faults.Plan(
                "/api/activity/getActivityData",
                Fault.Say(
                    new
                    {
                        data = new
                        {
                            title = "Storm",
                            eventId = "storm",
                            info = string.Join("\\n", Enumerable.Repeat("Blow by blow.", 30)),
                            barDetail = new[]
                            {
                                new
                                {
                                    title = $"Of {goal}",
                                    type = "strip",
                                    threshold = goal,
                                    value,
                                },
                            },
                        },
                    }
                )
            );
            evening.Press("Gate");
            evening.WaitFor("Of 10");
            var detail = Engine.World.Current.Scenes.FindAll<GameActivityDetail>()[0];
            Assert.True(detail.Owner.FindAll<LongText>()[0].Pages.Range.Y > 100);
            if (goal == 20)
                evening.WaitFor("3 / 20");
            else
                Listen(detail._gameActivityDetailBarEvent[0]);
            evening.Stage.Run(1.4);
            Close(evening);
        }

        Assert.Equal(["wears", "to 10", "Of 20", "direct"], told.SkipWhile(static one => one != "wears"));

        void Listen(GameActivityDetail.GameActivityDetailBarEvent bar)
        {
            bar._OnBarTitle.Add(told.Add);
            bar._OnStripDirect.Add(() => told.Add("direct"));
            bar._OnSetPlayDecrese.Add(() => told.Add("wears"));
            bar._OnPlayStrip.Add(score => told.Add($"to {score}"));
        }
    }

    [Fact]
    public void Buttons_show_what_is_told_of_one_activity_alone()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("Race");
        var proxy = GameActivityProxy.Instance;
        var button = proxy.GetItemButtonPosition("race", "")!;
        proxy.SetSpinActivityData("race", [9, 5]);
        proxy.SetSpinActivityData("nobody’s", 3);
        Assert.Equal((9, 5, 0), (proxy.InfoOf("race")!.topScore, proxy.InfoOf("race")!.value, proxy.InfoOf("race")!.threshold));
        proxy.EnterActiveButtonGroup(false);
        Assert.False(button.FindAll<Engine.Button>()[0].Usable);
        proxy.EnterActiveButtonGroup(true);
        proxy.SetLayoutScale(isOpen: false);
        Assert.Equal(0, button.LocalScale.X);
        proxy.SetLayoutScale(isOpen: true);
        Assert.True(button.FindAll<Engine.Button>()[0].Usable);

        // The bars of the window move on from what was seen last.
        GameActivityPlayer.GameActivityPlayBarData Bar() => proxy.GetGameActivityPlayer("own")!.barDataList[0];
        proxy.SetPlayerData(
            "own",
            "race",
            [
                new()
                {
                    value = "10",
                    threshold = "20",
                    title = "First",
                },
            ]
        );
        proxy.SetPlayerData(
            "own",
            "race",
            [
                new()
                {
                    value = "15",
                    threshold = "",
                    title = "Next",
                },
            ]
        );
        proxy.SetPlayerData("own", [18]);
        Assert.Equal(("First", 10), (Bar().curTitle, Bar().curScore));
        proxy.UpdatePlayDataAfterPlay("own", 0);
        Assert.Equal(("Next", 18, 20), (Bar().curTitle, Bar().curScore, Bar().curMaxScore));

        // One that has turned into something else has its look, in the same place.
        proxy.CheckGameEventDataList([new() { ["eventId"] = "race", ["type"] = "basket" }]);
        evening.Stage.Run(1);
        Assert.True(evening.Sees("Basket"));
        Assert.False(evening.Sees("Race"));
    }

    /// <summary>Also without a server that has any.</summary>
    [Fact]
    public void A_developer_sees_activities_of_every_kind()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("Race");
        var (proxy, request) = (GameActivityProxy.Instance, Engine.World.Current.Scenes.FindAll<GameActivityRequest>()[0]);
        proxy.IsDebugTest = true;
        request.GetGameActivityList();
        evening.WaitFor("Basket");
        evening.Press("Gate");
        evening.WaitFor("30 / 50");
        Look(evening, "made-up");
        Close(evening);
        request.UpdateGameActivityList();
        evening.Stage.Run(1);
        Assert.Equal((false, 12), (evening.Sees("Race"), Gate.value));
        Look(evening, "made-up-next");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_table_shows_them_too_and_moves_them_at_the_end_of_a_round()
    {
        using var evening = TableEveningTests.Sit("9004", "Baccarat");
        evening.WaitFor("Gate");
        Assert.Equal(30, Gate.value);
        evening.Count(new Play("9004", 0, 100, 150, IsFree: false), 4);
        for (var i = 0; i < 60 && Gate.value == 30; i++)
            evening.Live(1);
        Assert.Equal(26, Gate.value);
        evening.Press("Gate");
        evening.WaitFor("Gate 1");
        Look(evening, "table");
        Close(evening);
        Look(evening, "at-table");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Great_catches_fill_a_basket_at_the_fish_machines()
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        evening.Press("Play now");
        evening.WaitForScene("CoralBay_MainGame");
        evening.WaitFor("Basket");
        evening.Server.House.Do(static turn =>
        {
            for (var i = 0; i < 8; i++)
                Activities.Land(turn, PlayerProxy.Instance.Id);
        });
        evening.WaitFor("the second basket", static () => GameActivityProxy.Instance.InfoOf("basket") is { value: 2, threshold: 10 }, 30);
        Assert.Single(evening.Server.House.Store.All<string>($"SELECT letter FROM mail"), static letter => letter.Contains("basketWon"));
        Close(evening);
        Look(evening, "fish");
        evening.Press("Basket");
        evening.WaitFor("Basket 2");
        Look(evening, "basket");

        // A shot may tell how each competition stands. Pearls have a chest of their own.
        var machine = evening.Stage.World.Scenes.FindAll<FishMachineProxy>()[0];
        var score = new Dictionary<string, object?>
        {
            ["type"] = "fg",
            ["total"] = 5.0,
            ["platformTotalScore"] = 9.0,
        };
        machine.ProcessingShootExtraResult(
            new()
            {
                ["seatNumber"] = machine.OwnerFortIndex + 1,
                ["extra"] = new Dictionary<string, object?> { ["competition"] = new Dictionary<string, object?> { ["basket"] = score } },
            }
        );
        Assert.Equal((9, 5), (GameActivityProxy.Instance.InfoOf("basket")!.topScore, GameActivityProxy.Instance.InfoOf("basket")!.value));
        Assert.True(evening.Sees("0/30"));
    }

    [Fact]
    public void The_days_race_pays_whoever_sits_at_no_machine_when_it_ends_once()
    {
        using var evening = new Evening().EnterLobby();
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 10);
        // The server has to know the old day; an evening can be quicker than its first step.
        evening.Skip(TimeSpan.FromSeconds(1));
        evening.Skip(TimeSpan.FromDays(1));
        evening.WaitFor("the prize", () => Prizes() == 1, 20);
        evening.EnterHall().Press("05");
        evening.WaitFor("Race");
        Assert.Equal(1, Prizes());

        int Prizes() => evening.Server.House.Store.One<int>($"SELECT COUNT(*) FROM mail WHERE letter LIKE '%raceWon%'");
    }

    static GameActivityProxy.GameEventInfo Gate => GameActivityProxy.Instance.InfoOf("gate")!;

    static ServerPlatformBackend ServerPlatform => Engine.World.Current.Scenes.FindAll<ServerPlatformBackend>()[0];

    static void Close(Evening evening)
    {
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Stage.Step();
        evening.Stage.World.Input.KeyUp(Engine.Key.Escape);
        evening.Stage.Run(0.5);
    }

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(1.4);
        evening.Stage.SavePicture($"out/activity-{name}.png");
    }
}
