/*
 * Plays the older machines against the house's server and checks that spins, bonus games, free
 * games and jackpots are shown, counted and paid as the server says. A test sits down at a
 * machine, steers the next result through Server.Wish, Order or a planned fault, spins, and waits
 * for the reels to start and then for the end. Faults reword the reply on its way, so that the
 * machine meets answers the house's server would not give. Listeners on the machine's events
 * collect what was told, and they have to be added before the spin they listen to.
 * AssertSameAsServer compares the game with the server at the end.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class OldMachineTests
{
    /// <summary>
    /// The fields that a reworded spin keeps; the tests remove all others from the reply. A field
    /// missing here is one the machine has to work out for itself in those tests.
    /// </summary>
    static readonly string[] Told =
    [
        "reelStartPos",
        "reelIndex",
        "currentRoll",
        "firstRoll",
        "jpCurrentRoll",
        "boyGirlPos",
        "wildPos",
        "fg",
        "bg",
        "lvUpgrade",
        "jpResult",
        "jpWin",
        "totalWin",
        "totalBet",
        "luckyTime",
        "achievement",
        "player",
    ];

    [Fact]
    public void A_jackpot_is_won_at_an_older_machine_and_stands_on_its_board()
    {
        using var evening = new Evening().Sit("Zelk");
        var (won, before) = (0.0, PlayerProxy.Instance.PlayerScoreCredit);
        // Keeps the last prize that was told. The board is later expected to show exactly this
        // number.
        evening.Stage.World.Scenes.FindAll<SlotModule_AttachPlayer>()[0]._OnPlayerPrize.Add(prize => won = prize);
        evening.Server.Wish = "jackpot";
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", static () => !GameProxy.IsInSloting, 90);
        Assert.True(won >= 10_000, $"{won}");
        // The stake of 100 goes off before the win is added: a win of 10,000 must raise the
        // balance by at least 9,900. More is allowed, since a spin can bring other gifts.
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit >= before - 100 + won);
        evening.AssertSameAsServer();

        evening.WaitFor("SPIN");
        var (board, opened, closed) = (GameInformControlPanel.Instance, 0, 0);
        board.OpenPanel.Add(() => opened++);
        board.ClosePanel.Add(() => closed++);
        List<int> halls = [];
        board._BetLevel.Add(halls.Add);
        evening.Press(board.Entrance.Owner.Position);
        evening.Press("Jackpots");
        // The list must hold exactly one record with exactly the prize told at the machine, so a
        // rounded number or a second winner keeps the wait from ending.
        evening.WaitFor("the winner", () =>
            evening
                .Stage.World.Scenes.FindAll<Rows<GameInformControlPanel.HeroValue>>()
                .Exists(list => list.Records is [{ Chip: var chip }] && chip == won)
        );
        Assert.Equal((3, 3), (board.OpenIndex, opened)); // the board, and two of its pages

        // Another hall's list that does not come leaves nobody below its name.
        evening.Server.Faults.Plan("game.board", Fault.Refuse("500.001", "Not now"));
        // Other buttons are called "On" too. This is the one whose parent has "Hall" as a direct
        // child, which the comparison of parents makes sure of.
        var next = evening
            .Stage.World.Scenes.FindAll<Button>()
            .Find(static button => button.Owner.Name == "On" && button.Owner.Parent!.FindObject("Hall")?.Parent == button.Owner.Parent)!;
        Assert.True(next.Usable);
        board.BetLevelUp();
        Assert.False(next.Usable); // one hall after the other
        // The refusal has to reach the player as a message. Only then is the button released, so
        // this wait must come before the next check.
        evening.WaitFor("Code: 500.001 MessageNot now");
        Assert.True(next.Usable);
        // The winner found above must be gone from the lists as well, or he would stand below the
        // wrong hall.
        Assert.All(evening.Stage.World.Scenes.FindAll<Rows<GameInformControlPanel.HeroValue>>(), static list => Assert.Empty(list.Records));
        board.OpenSpecialPanel(0);
        Assert.Equal(0, board.OpenIndex);
        board.CloseGameInfoPanel();
        evening.Stage.Run(0.5);
        Assert.Equal((-1, 1, 2), (board.OpenIndex, closed, halls.Count)); // the player's own hall, and the next one
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The main game's spin counts, and the free games before.</summary>
    [Fact]
    public void Free_games_that_bring_more_say_what_all_of_them_have_won()
    {
        var folder = Directory.CreateTempSubdirectory("more").FullName;
        using var evening = new Evening(folder, Evening.StartServer(folder, hasTools: true)).Sit("Zelk");
        evening.WaitFor("the machine", () => evening.IsReady);
        // Both orders are placed before the one spin: "mg" makes the main game bring free games,
        // and "fg" makes the free games bring more of them.
        evening.Order("fg", "free games");
        evening.Order("mg", "free games");
        evening.Spin();
        evening.WaitForScene("Zelk_FreeGame");
        List<double> told = [];
        // The effect is looked up only now, after the free game's scene has loaded. It must tell a
        // sum twice, the second larger than the first and equal to the whole win so far.
        evening.Stage.World.Scenes.FindAll<FeatureGameSceneChangeEffect>()[0]._Text.Add(told.Add);
        evening.WaitFor("more games", () => told.Count == 2);
        Assert.True(told[1] > told[0]);
        Assert.Equal(GameProxy.Instance.FeatureGameWin, told[1]);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The house's own strips never bring both; another server's may.</summary>
    [Fact]
    public void A_bonus_game_and_free_games_of_one_spin_are_played_one_after_the_other()
    {
        var folder = Directory.CreateTempSubdirectory("both").FullName;
        using var evening = new Evening(folder, Evening.StartServer(folder, hasTools: true)).Sit("Solquent");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Order("mg", [2, 4, 2, 4, 2, 6, 3, 8, 3, 10, 3, 8, 9, 10, 11]);
        evening.Press("SPIN");
        // The two waits stand in the order of play: the bonus game has to come first, and the free
        // games must follow without another press.
        evening.WaitForScene("Solquent_BonusGame");
        evening.WaitForScene("Solquent_FreeGame");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Spins_bring_vip_levels_and_open_gates_as_everywhere()
    {
        using var evening = new Evening().Sit("Vorrish");
        evening.WaitFor("the machine", () => evening.IsReady);
        // Experience and play are both filled up beforehand, so that one single spin brings the
        // VIP level and the new list of activities together.
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET vipExp = 99"));
        evening.Count(new("1002", 0, 19_950, 0, IsFree: false));
        List<int> told = [];
        evening.Stage.World.Scenes.FindAll<ServerPlatformBackend>()[0].OnActivityList.Add(list => told.Add(list.Length));
        evening.Press("SPIN");
        evening.WaitFor("New VIP level!", 30);
        // The list of activities must be told once, not once for each cause, and it must hold more
        // than one entry.
        Assert.True(Assert.Single(told) > 1);
        Assert.Equal(1, PlayerProxy.Instance.Vip);
    }

    /// <summary>The server has paid the whole bonus game with the spin that brings it.</summary>
    [Theory]
    [InlineData("Zelk")]
    [InlineData("Telquisa")]
    [InlineData("Solquent")]
    public void The_balance_does_not_tell_what_a_bonus_game_will_bring(string title)
    {
        using var evening = new Evening().Sit(title);
        evening.WaitFor("the machine", () => evening.IsReady);
        var (before, most) = (PlayerProxy.Instance.PlayerScoreCredit, 0.0);
        evening.Server.Wish = "bonus";
        evening.Press("SPIN");
        // The condition also measures: while the main game is still on stage it notes the largest
        // rise of the balance at each look, and it ends as soon as the scene changes.
        evening.WaitFor("the bonus game", () =>
        {
            if (!evening.Scene.EndsWith("MainGame"))
                return true;
            most = Math.Max(most, PlayerProxy.Instance.PlayerScoreCredit - before);
            return false;
        });
        // The server has already paid everything, but the balance shown may have risen by no more
        // than the win counted up to the start of the bonus game.
        Assert.InRange(most, 0, GameProxy.Instance.FeatureGameWin);
        // The wish is taken back so that it holds for no later spin.
        evening.Server.Wish = null;
        evening.WaitFor("the machine", () => evening.IsIn($"{title}_MainGame") && evening.IsReady, 200);
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit > before);
        evening.AssertSameAsServer();
    }

    /// <summary>They count line by line, as all spins do, and the fanfare comes with the dance, not before it.</summary>
    [Fact]
    public void A_win_of_automatic_spins_is_greeted_once()
    {
        using var evening = new Evening().Sit("Solquent");
        evening.WaitFor("the machine", () => evening.IsReady);
        var scenes = evening.Stage.World.Scenes;
        // Only the two fanfares are watched; other sounds may play while the lines are counted.
        var greetings = Array.FindAll(scenes.FindAll<AudioManager>()[0]._GameAudio, static sound =>
            sound.AudioType is GameAudioList.LinePay or GameAudioList.FeaturePay
        );
        var (counted, early, danced) = (0, 0, 0);
        scenes
            .FindAll<ClassicLineStep>()[0]
            ._OnPlayerPrize.Add(_ =>
            {
                counted++;
                // A fanfare that is already playing when a line is counted has come too early. The
                // sum must stay 0.
                early += greetings.Count(static sound => sound.AudioSource.IsPlaying);
            });
        scenes.FindAll<global::WinPlayer>()[0]._OnAudio.Add(_ => danced++);
        evening.Server.Wish = "two moles";
        // The pace is set before the run starts, because the lines are to be counted one by one.
        AutoSpiner.Instance.SkipType = AutoSpiner.Normal;
        AutoSpiner.Instance.StartAutoSpin();
        evening.WaitFor("the dance", () => danced > 0);
        // Stopped at the first dance, so that a second spin cannot add lines or another dance to
        // the counts.
        AutoSpiner.Instance.Stop();
        // As many prizes as the reply has winning lines, no early fanfare and one dance.
        Assert.Equal((GameProxy.Instance.SlotModule_Response!.LinePayResults.Length, 0, 1), (counted, early, danced));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_holds_the_plus_runs_through_the_bets()
    {
        using var evening = new Evening().Sit("Telquisa");
        var bets = evening.Stage.World.Scenes.FindAll<BetLevelControl>()[0];
        evening.WaitFor("the plus", () => bets.PlusButton!.Usable);
        var (place, before) = (bets.PlusButton!.Owner.Position, bets.SubBetLevel);
        // Pressed and not released. One click could raise the bet by one step only, so two steps
        // within 3 seconds show that holding repeats it.
        evening.Stage.World.Input.Press(place.X, place.Y);
        evening.WaitFor("two more bets", () => bets.SubBetLevel >= before + 2, 3);
        evening.Stage.World.Input.Release(place.X, place.Y);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The house's own server says line by line what a window pays. Others tell the window and the sum, and the machine knows what has won.</summary>
    [Theory]
    [InlineData("Zelk", "win")]
    [InlineData("Zelk", "free games")]
    [InlineData("Solquent", "jackpot")]
    [InlineData("Solquent", "two moles")]
    [InlineData("Telquisa", "whole window")]
    [InlineData("Vorrish", "family 1")]
    [InlineData("Vorrish", "pendulums")]
    [InlineData("Telquisa", "win", true)]
    [InlineData("Solquent", "win", true)]
    [InlineData("Solquent", "jackpot", true)]
    public void A_spin_that_tells_only_its_window_is_shown_and_paid(string title, string moment, bool changes = false)
    {
        using var evening = new Evening().Sit(title);
        string[] last = [];
        evening.Server.Faults.Plan(
            "game.spin",
            Fault.Reword(reply =>
            {
                // The names are copied into an array first, because removing fields while the
                // reply is being enumerated would throw.
                foreach (var key in reply.Select(static field => field.Key).Except(Told).ToArray())
                    reply.Remove(key);
                // Taken from the reply itself, so the window on the reels can later be compared
                // with what the server really sent.
                last = reply["currentRoll"].Deserialize<string[]>()!;
                if (!changes)
                    return;
                // The reversed sequence is a new one and last keeps its order. The machine thus
                // gets a first window that differs from the final one, and has to end on the final
                // one.
                reply["firstRoll"] = JsonSerializer.SerializeToNode(last.AsEnumerable().Reverse());
                reply["wildExpandPos"] = new JsonArray(0, 1, 1, 1, 0);
            })
        );
        evening.Server.Wish = moment;
        var unknown = 0;
        // Counts results that pay but name no cell. The machine has to find the cells itself when
        // the server leaves them out, so none may remain.
        evening
            .Stage.World.Scenes.FindAll<SlotModule.CommonScorePlayer>()[0]
            .Start.Add(spin => unknown += spin.FeatureGameResult.Count(static result => result is { Prize: > 0, Position: [] }));
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        // Free games and bonus games leave the main game's scene, so the end is reached only when
        // the machine is back there and ready.
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.Scene == $"{title}_MainGame" && evening.IsReady, 300);
        Assert.Equal(0, unknown);
        evening.AssertSameAsServer();
        // The server's numbers are one lower than the places in the table: "4" stands for
        // SymbolRankParameter[5]. Cells are compared in order, so a right symbol in a wrong place
        // fails too.
        Assert.Equal(
            last.Select(static key => RandEngineProxy.Instance.SymbolRankParameter[int.Parse(key) + 1]),
            SlotsMachine.Instance.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank)
        );
        Assert.Empty(evening.Stage.Errors);
    }

    [Theory]
    [InlineData("Zelk")]
    [InlineData("Telquisa", true)]
    public void A_symbol_that_the_machine_has_not_leaves_its_cell_empty_and_the_win_whole(string title, bool changes = false)
    {
        using var evening = new Evening().Sit(title);
        evening.Server.Faults.Plan(
            "game.spin",
            Fault.Reword(reply =>
            {
                foreach (var key in reply.Select(static field => field.Key).Except(Told).ToArray())
                    reply.Remove(key);
                // Cloned before the symbol is replaced, so the first window stays whole. The clone
                // is needed because a JSON node can have only one parent.
                if (changes)
                    reply["firstRoll"] = reply["currentRoll"]!.DeepClone();
                // The machine has no symbol 99. Only the window is changed, not the win, so the
                // balance must still agree with the server.
                reply["currentRoll"]![0] = "99";
            })
        );
        evening.Server.Wish = "win";
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 300);
        Assert.Equal(SlotModule_SymbolRank.None, SlotsMachine.Instance.SlotModule_GetWindowSymbols()[0].Rank);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_new_level_and_symbols_that_belong_together_are_told_by_the_spin()
    {
        using var evening = new Evening().Sit("Vorrish");
        var (backend, heard) = ((SlotsMachineBackend)SlotsMachine.Instance.Backend, new List<string>());
        (backend.LeftRank, backend.RightRank) = (SlotModule_SymbolRank.King, SlotModule_SymbolRank.Queen);
        evening.Server.Faults.Plan(
            "game.spin",
            Fault.Reword(static reply =>
            {
                // The chips carry a fraction on purpose: 250.7 has to be told as 250.
                reply["lvUpgrade"] = new JsonObject
                {
                    ["chip"] = 250.7,
                    ["ticket"] = 3,
                    ["lvNextPoint"] = 90,
                };
                // The score of 40 lies above the goal of 30, and the bar must be told 30, not 40.
                reply["luckyTime"] = new JsonObject
                {
                    ["goal"] = 30,
                    ["nowScore"] = 40,
                    ["gift"] = 0.5,
                    ["ticket"] = 1.5,
                    ["lvPoint"] = 0,
                };
            })
        );
        // Added first but expected last in the list: the order heard comes from the backend's
        // calls, not from the order in which the listeners were added.
        backend._gettedRequest.Add(_ => heard.Add("all"));
        // By then the spin has been read.
        backend._LuckyTimeNowScore.Add(score => heard.Add(backend.SCRIPT_DATA_ST.Length > 0 ? $"{score} on the bar" : "too early"));
        backend._LuckyTimeGift.Add(gift => heard.Add($"{gift} for a full one"));
        backend._LuckyTimeTicket.Add(won => heard.Add($"{won} won"));
        backend._LuckyTimeLvPoint.Add(points => heard.Add($"{points} of the phase"));
        backend._LevelUpGiveChip.Add((_, count) => heard.Add($"{count} chips"));
        backend._LevelUpGiveTicket.Add((_, count) => heard.Add($"{count} diamonds"));
        backend._LevelUpNextPoint.Add(points => heard.Add($"{points} points"));
        backend._PlayerLv.Add(level => heard.Add($"level {level}"));
        SlotModule_SymbolRank[] shown = [];
        SlotsMachine.Instance.SlotModuleOnSpin.Add(response =>
        {
            // The window is listed reel by reel with three cells to a reel, so three further on is
            // the same row of the next reel: a left one in cell 2 has its partner in cell 5.
            var left = ((SlotsResponse)response).BoyGirlIndices[0];
            var window = ReelTool.TransFormToSymbolRank(response.SCRIPT_DATA_ST[0].symbol);
            shown = [window[left], window[left + 3]];
        });
        evening.Server.Wish = "pendulums";
        evening.Press("SPIN");
        evening.WaitFor("the reels", () => shown.Length > 0);
        Assert.Equal([SlotModule_SymbolRank.King, SlotModule_SymbolRank.Queen], shown);
        // Compares the order as well as the values: the level's gifts, then the lucky time, then
        // the new level, and the general notice at the very end.
        Assert.Equal(["250 chips", "3 diamonds", "90 points", "30 on the bar", "0.5 for a full one", "1.5 won", "level 1", "all"], heard);
        evening.Stage.Run(0.5);
        Assert.True(evening.Sees("Level up!")); // at once, and what it has brought after the spin
        evening.WaitFor("the new level", () => evening.Sees("+250"), 60);
        evening.Stage.Run(0.35);
        evening.Stage.SavePicture("out/level-gifts.png");
        evening.WaitFor("the end", () => evening.IsReady, 60);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Many servers leave out a number that is 0, and need not tell of gold.</summary>
    [Fact]
    public void Whose_chips_are_used_up_sees_what_he_has_left_in_gold()
    {
        const int Bet = 100;
        using var evening = new Evening();
        // Set before the lobby is entered, so that the purse is already missing from the first
        // answers.
        evening.Server.Faults.HidesPurse = true;
        evening.EnterLobby();
        evening.Server.House.Do(static turn =>
        {
            var wallet = turn.WalletOf(PlayerProxy.Instance.Id);
            // Leaves exactly one bet in chips: of 20,000 it takes 19,900 and 100 remain. The first
            // spin uses them up and the second has to be paid in gold.
            wallet.Pay(wallet.Credit - Bet, "trial");
            wallet.Give(Currency.Gold, 5_000, "trial");
        });
        evening.EnterHall("Vorrish").Press("05");
        evening.WaitForScene("Vorrish_MainGame");
        // Also asserts that both fields were there to be removed, so the test cannot pass with a
        // reply that told no purse anyway. It is planned for the two spins played below.
        evening.Server.Faults.Plan(
            "game.spin",
            Fault.Reword(static reply =>
                Assert.True(reply["player"]!.AsObject() is var told && told.Remove("chip") && told.Remove("gold"))
            ),
            times: 2
        );
        // After the first spin the chips are gone and the untouched 5,000 in gold are shown. The
        // second costs 100 of them, which leaves 4,900. Wishing for nothing keeps wins out of the
        // sum.
        foreach (var left in (double[])[5_000, 5_000 - Bet])
        {
            evening.Server.Wish = "nothing";
            evening.Press("SPIN");
            evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
            evening.WaitFor("the end", () => evening.IsReady && !GameProxy.IsInSloting, 60);
            Assert.Equal(left, PlayerProxy.Instance.PlayerScoreCredit);
        }

        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Of three in a row the last has nobody to swing with, and beyond the last reel there is none.</summary>
    [Fact]
    public void A_pendulum_without_another_holds_nobody_up()
    {
        using var evening = new Evening().Sit("Vorrish");
        // The ones stand at 7, 10 and 13, the same row on three neighbouring reels. The partner of
        // 13 would be cell 16, but the window ends at 14.
        evening.Server.Faults.Plan(
            "game.spin",
            Fault.Reword(static reply => reply["boyGirlPos"] = new JsonArray(0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 1, 0, 0, 1, 0))
        );
        evening.Server.Wish = "pendulums";
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => evening.IsReady, 60);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The bar counts a window that is won as a whole while its banner is read, and not when the player may spin again.</summary>
    [Theory]
    [InlineData("Wenkiro", "whole window")]
    [InlineData("Vorrish", "family 1")]
    public void Whoever_hurries_has_his_whole_window_counted_before_he_may_spin_again(string title, string wish)
    {
        using var evening = new Evening().Sit(title);
        evening.Server.Wish = wish;
        evening.Spin();
        // The condition plays the hurried player: at each look it hurries a running spin and skips
        // a banner that is showing, and only then asks whether the machine is ready.
        evening.WaitFor(
            "the end",
            () =>
            {
                if (SlotsMachine.Instance.IsSpin)
                    SlotsMachine.Instance.Owner.Get<SpinButton>()!.Hurry();
                evening.Stage.World.Scenes.FindAll<HighScoreEffect>().Find(static effect => effect.IsPlaying)?.Skip();
                return evening.IsReady;
            },
            60
        );
        // Read at the first moment the player could spin again: by then the bar must show the full
        // win although the banner was cut short.
        Assert.Equal(
            GameProxy.Instance.SlotModule_Response!.TotalScore,
            ZelkPlusModuleProxy.Instance.CurrentFrame.Get<DoubleCounter>()!.GetCurrentValue()
        );
    }

    /// <summary>A press ends the run, and one more right after it means the same. What the player has set for other runs stays.</summary>
    [Fact]
    public void The_auto_button_of_an_older_machine_offers_three_paces()
    {
        using var evening = new Evening().Sit("Zelk");
        evening.WaitFor("the machine", () => evening.IsReady);
        // Kept as a reference, because during the run AutoSpiner.Instance has another pace than
        // this one. The settings made here must be the same afterwards.
        var own = AutoSpiner.Instance;
        (own.isStopAtCount, own.StopAtCount, own.SkipType) = (true, 25, AutoSpiner.Fastest);
        evening.Press("Auto");
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture("out/auto-choices.png");
        // Escape closes the choices before it leads out of the machine.
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Stage.Run(0.3);
        // Neither the choices nor the question about leaving may be in view: one press of Escape
        // closes one thing.
        Assert.False(evening.Sees("AUTO2") || MachineGameReserved.IsAsking);
        evening.Press("Auto");
        evening.Stage.Run(0.3);
        evening.Press("AUTO2");
        // The count runs down from a total of 1000, so a value below 999 means that the second
        // spin has begun. Above 0 shuts out the time before the run.
        evening.WaitFor("the second spin", static () => GameProxy.Instance.AutoCurrentCount is > 0 and < 999);
        Assert.Equal((AutoSpiner.Quick, 1000), (AutoSpiner.Instance.SkipType, GameProxy.Instance.AutoTotalCount));
        evening.Press("⏹");
        evening.Stage.Run(0.2);
        evening.WaitFor("the end of the run", () => evening.IsReady);
        // The run has ended and the choices have not opened again, so the press on the stop sign
        // was not also taken as a press on Auto.
        Assert.False(AutoSpiner.Instance.isInAutoSpinState || evening.Sees("AUTO2"));
        Assert.Equal((true, 25, AutoSpiner.Fastest), (own.isStopAtCount, own.StopAtCount, own.SkipType));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }
}
