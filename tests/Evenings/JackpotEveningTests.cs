/*
 * Plays whole evenings against a play server and checks what the player is shown of jackpots,
 * great wins and VIP levels. Each test starts an Evening of its own, in the lobby or seated at a
 * machine, and brings about the moment it needs through a wish, a write to the server's store, a
 * reworded reply or a direct call. It then waits with WaitFor until something can be seen or read,
 * and compares after that. Singletons such as PlayerProxy.Instance are read along the way, so the
 * evening has to be started first.
 */
using System.Text.Json.Nodes;
using BetGameModule;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class JackpotEveningTests
{
    [Fact]
    public void A_hall_shows_the_jackpots_that_can_be_won_there()
    {
        using var evening = new Evening().EnterLobby();
        Assert.Equal(["slotGameJp1", "slotGameJp2", "slotGameJp3"], In("1011"));
        Assert.Equal(["betGameJp"], In("9004"));
        Assert.Equal(["9306"], In("9306"));
        Assert.Empty(In("9006"));

        string[] In(string gameId)
        {
            // One evening goes from hall to hall, so the wording of the new hall has to be seen
            // before plates are collected; otherwise those of the hall before could be taken for
            // its own.
            CallerProxy.Instance.Analysis($"/machine/{gameId}");
            evening.WaitFor(gameId, () => evening.Sees(Wording.Of($"game{gameId}")) && evening.IsIn(evening.Scene));
            var plates = evening.Stage.World.Scenes.FindAll<JackpotProxy>();
            // TrueForAll holds for an empty list, so a hall without plates, as 9006 is expected to
            // be, passes at once and gives an empty array.
            evening.WaitFor("the amounts", () => plates.TrueForAll(static plate => plate.Score > 0));
            return [.. plates.Select(static plate => plate.ID)];
        }
    }

    [Fact]
    public void The_pay_table_tells_of_the_jackpots_of_its_hall()
    {
        using var evening = new Evening().EnterLobby();
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET level = 10"));
        CallerProxy.Instance.Analysis("/machine/1011/1");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        evening.Stage.Run(0.5);
        // Nothing here opens the pay table, so its plates are looked for among hidden objects too.
        var plates = evening.Stage.World.Scenes.FindAll<PayTableUIControl>()[0].Jackpots!.FindAll<JackpotProxy>(hiddenToo: true);
        Assert.Equal([1, 1, 1], plates.Select(static plate => plate.BetLevel));
    }

    [Fact]
    public void A_jackpot_is_celebrated_once_and_paid_and_its_plate_begins_anew()
    {
        using var evening = new Evening().Sit();
        // A score above 0 shows that the pools have come in. Spinning sooner would test a jackpot
        // whose amount is not there yet.
        evening.WaitFor("the pools", static () => JackpotUpdater.Instance.GetJackpotScore(0, Jackpots.IdOf(0), "") > 0);
        evening.Server.Wish = SharedJackpot.Wish;
        var before = PlayerProxy.Instance.PlayerScoreCredit;
        evening.Press("SPIN");
        evening.WaitFor("JACKPOT", 60);
        evening.WaitFor(
            "the celebration",
            static () => World.Current.Scenes.FindAll<HighScoreEffect>().Exists(static show => show.IsPlaying),
            60
        );
        evening.WaitFor("the end", static () => !GameProxy.IsInSloting, 60);
        // The last pool's start, less 100, is the least by which the credit must have grown. The
        // pool may have risen since, so no exact sum is expected.
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit >= before + Jackpots.Slots[^1].Start - 100);
        evening.AssertSameAsServer();
        // That was told as a jackpot. What he wins besides is told with his picture.
        evening.Stage.Run(4);
        // That nothing is seen proves something only because the same words do appear below, once
        // a play is counted that deserves them.
        Assert.False(evening.Sees("has just won"));
        evening.Count(new Play("9004", 0, 100, 10_000, IsFree: false));
        evening.WaitFor("all to hear of it", () => evening.Sees("has just won"), 20);
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/great-win.png");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>A great win is told when it has been seen: at the machine, or on the way back from a bonus game.</summary>
    [Theory]
    [InlineData("Zelk", "whole window", 0)]
    [InlineData("Korvi", "mail", 10_000)]
    public void A_great_win_is_told_to_all(string title, string moment, long before)
    {
        using var evening = new Evening().Sit(title);
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Server.Wish = moment;
        evening.Press("SPIN");
        // The wish stays until the server has granted it once, and is then replaced, so that later
        // plays of the same evening are not given it again.
        evening.WaitFor("the wish", () => evening.Server.Granted > 0);
        evening.Server.Wish = "nothing";
        // With 0 nothing is written, and the win of the spin itself has to be told. With 10,000 a
        // great win is put in the store while the round is still under way.
        if (before > 0)
            evening.Server.House.Do(turn => turn.Store.Save(PlayerProxy.Instance.Id, new GreatWins { Win = before }));
        evening.WaitFor("all to hear of it", () => evening.Sees("has just won"));
        Assert.EndsWith("MainGame", evening.Scene);
    }

    [Fact]
    public void Where_chips_are_staked_vip_levels_and_great_wins_are_told_too()
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/9302");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene("Ilvasto_MainGame");
        // The id is read here, ahead of the callbacks that run later, and Place is used twice: in
        // the saved win and in the marquee of the reply.
        var (uid, great) = (
            PlayerProxy.Instance.Id,
            new GreatWins
            {
                Place = "game9302",
                Win = 9000,
                IsGreat = true,
            }
        );
        // Both hooks have to be in place before the cast: this one adds the place to the marquee
        // of the play's reply, the next one saves the win when the result arrives.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Reword(reply => reply["marquee"] = new JsonArray(great.Place)));
        evening
            .Stage.World.Scenes.FindAll<ServerBetGameBackend>()[0]
            ._APIResultBackend.Add(_ => evening.Server.House.Do(turn => turn.Store.Save(uid, great)));
        evening.Stage.Run(1);
        evening.Stage.World.Scenes.FindAll<TableSpot>()[0].Item.OnClickIndex();
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET vipExp = 99"));
        evening.Count(new Play("9302", 0, 19_950, 0, IsFree: false));
        evening.Press("CAST!");
        evening.WaitFor("New VIP level!");
        // The amount is that of the saved win: 9000 is written as 9,000.
        evening.WaitFor("has just won 9,000");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Jackpots_that_rise_by_themselves_are_no_sign_of_the_player()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the pools", static () => JackpotUpdater.Instance.GetJackpotScore(0, Jackpots.IdOf(0), "") > 0);
        evening.Live(JpInfoProxy.Instance._Duration);
        // Both variables get the same time, 60 before now. Were a rise of the jackpots taken for a
        // sign of the player, the idle time would move away from it.
        var left = GameIdleProxy.Instance.IdelTime = UTC.GetUtcTimeStamp() - 60;
        // Two durations leave room for a whole update to fall within the wait, wherever the first
        // one stands.
        evening.Live(2 * JpInfoProxy.Instance._Duration);
        Assert.Equal(left, GameIdleProxy.Instance.IdelTime);
    }

    [Theory, InlineData("Dunmora"), InlineData("Sunolet"), InlineData("Lumo38"), InlineData("Pazoril", "Only your own bets fill them")]
    public void A_press_on_the_jackpots_says_how_they_are_won(string title, string words = "The higher your bet, the better your chance.")
    {
        using var evening = new Evening().Sit(title);
        // The first visible jackpot with a button is pressed. Where there is none, Find gives null
        // and the first ValueItem takes its place.
        var plate = evening
            .Stage.World.Scenes.FindAll<JackpotProxy>()
            .Find(static jackpot => jackpot.Owner.ActiveInTree && jackpot.Owner.Get<Button>() is not null)
            ?.Owner
            ?? evening.Stage.World.Scenes.FindAll<SlotModule.ValueItem>()[0].Owner;
        evening.Press(plate.Position);
        evening.WaitFor(words, 3);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Where winning symbols go and the others fall, coins stay on the symbols that they have come with.</summary>
    [Fact]
    public void Coins_fall_with_what_they_lie_on()
    {
        using var evening = new Evening().Sit("Azulbeck");
        evening.Server.Wish = SharedJackpot.Wish;
        var ((before, after), checks) = (("", ""), 0);
        var fall = evening.Stage.World.Scenes.FindAll<CascadePlayer>()[0];
        // Coins on symbols that are about to go are left out, so this is what must still be there
        // after the fall.
        fall._OnStart.Add(response => before = Coins(fall.GoneBefore(response)));
        fall._OnStop.Add(_ =>
        {
            after = Coins([]);
            Assert.Equal(before, after);
            // A fall that leaves no coins compares two empty strings and proves nothing, so it is
            // not counted. The loop spins on until three falls with coins have been compared.
            checks += after.Length > 0 ? 1 : 0;
        });
        while (checks < 3)
        {
            evening.Spin();
            evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
            evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady);
            evening.AssertSameAsServer();
        }

        Assert.Empty(evening.Stage.Errors);

        // Lists each coin as reel:rank and leaves out the row, since falling changes it. Cells are
        // numbered down one reel after another: with 3 rows, cell 7 lies on reel 7 / 3 = 2. Cells
        // in gone are dropped before their attachment is looked at.
        static string Coins(HashSet<int> gone) =>
            string.Join(
                ' ',
                SlotsMachine
                    .Instance.SlotModule_GetWindowSymbols()
                    .Index()
                    .Where(cell => !gone.Contains(cell.Index) && cell.Item.Attachement!.Rank == SlotModule_SymbolRank.Jackpot)
                    .Select(static cell => $"{cell.Index / SlotsMachine.Instance.SlotModule_WindowRowCount}:{cell.Item.Rank}")
            );
    }

    [Fact]
    public void The_street_s_jackpot_of_the_best_hall_is_written_whole()
    {
        using var evening = new Evening().Sit("Lumo38");
        var place = evening.Stage.World.Scenes.On[0].Root.Child("Here");
        var effect = EffectPool.Instance.GetEffect(Lumo38JackpotPlayer.Won, place, place);
        // The pool's start is multiplied by the ratio of the last room. The odd 123,456 on top
        // gives the lower places digits that differ, so a lost or swapped one shows.
        var won = Lumo38Sheet.Sheet.Pools[0].Start * (double)Rooms.All[^1].Ratio + 123_456;
        effect.Get<Lumo38JackpotEffect>()!.SetView(won, 0);
        effect.Play();
        evening.Stage.Run(3.3);
        evening.Stage.SavePicture("out/street-jackpot.png");
        var digits = effect.Owner.FindAll<ScoreDigitsRunPlayer>().Single()._digits;
        // The digits are kept with the lowest place first, so they are reversed to be read: 6, 5,
        // 4 becomes 456. Inactive places are passed over, and F0 writes the expected number
        // without separators, as the joined digits have none.
        Assert.Equal(
            $"{won:F0}",
            string.Concat(
                digits
                    .Reverse()
                    .Where(static digit => digit.Owner.Active)
                    .Select(static digit => digit.Owner.FindObject("Text")!.Get<Label>()!.Text)
            )
        );
    }
}
