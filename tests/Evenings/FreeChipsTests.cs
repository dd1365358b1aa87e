/*
 * Follows the free chips of the lobby from the press on Collect to the balance. The long test
 * collects five times, closes the lucky coins without a pick, comes back after a power cut and
 * turns a coin over, each step building on the one before. The short ones cover a month card, a
 * wait of hours and a player who returns with nothing. Most amounts are read from PlayerProxy and
 * compared with what the screen or its events tell.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class FreeChipsTests
{
    [Fact]
    public void Free_chips_fly_to_the_player_and_in_the_end_he_turns_over_a_lucky_coin()
    {
        using var first = new Evening().EnterLobby();
        first.WaitFor("Collect");
        // Five rounds fill the way to the lucky coins: the next press on Collect opens them, and
        // the meter then stands at 5.
        for (var time = 1; time <= 5; time++)
        {
            var before = PlayerProxy.Instance.Chip;
            first.Press("Collect");
            first.WaitFor("more chips", () => PlayerProxy.Instance.Chip > before);
            if (time == 1)
                Look(first, "collected");
            var (collect, told) = (first.Stage.World.Scenes.FindAll<LobbyCollectCoin>()[0], 0.0);
            // The listener must hang before the total is shown, or told stays 0.
            collect._GetTotlaChip.Add(total => told = total);
            collect.ShowGetTotalChip();
            Assert.Equal(PlayerProxy.Instance.Chip - before, told);
            Assert.True(collect.WaitTime && collect.CheckWaitTime());
            // Fits any second from 03:50 to 03:59, so the exact frame doesn't matter. Skipping
            // four minutes then ends the wait.
            first.WaitFor("03:5");
            first.Skip(TimeSpan.FromMinutes(4));
            first.Stage.Run(3);
        }

        // Who closes the coins without a pick has not lost a step of the way to them, not even for a moment.
        var steps = new List<int>();
        first.Press("Collect");
        first.WaitFor("Lucky coins");
        first.Stage.World.Scenes.FindAll<LobbyLuckyCoinManager>()[0]._OnCurrentPoint.To(steps.Add);
        first.Stage.World.Input.KeyDown(Key.Escape);
        first.Stage.Run(0.5);
        first.Stage.World.Input.KeyUp(Key.Escape);
        Assert.False(first.Sees("Lucky coins"));
        // The 5 may be told many times, but a single other value fails, and so does hearing
        // nothing.
        Assert.Equal([5], steps.Distinct());

        // The server has counted, even where the game has not kept it.
        using var evening = first.ComeBackAfterPowerCut();
        evening.WaitForScene("Lobby");
        var chips = PlayerProxy.Instance.Chip;
        evening.Press("Collect");
        evening.WaitFor("Lucky coins");
        evening.Stage.Run(1.5);
        Look(evening, "coins");
        // Sums up every prize that is told, so a win that comes in portions can still be compared
        // with the whole gain.
        var flown = 0.0;
        evening.Stage.World.Scenes.FindAll<LobbyLuckyCoinManager>()[0]._OnPrize.To(prize => flown += prize);
        // Where no coin can be turned over just now, the player isn't kept before them.
        evening.Server.Faults.Plan("lobby.pickUpLuckyCoin", Fault.Refuse("413"));
        var coin = evening.Stage.World.Scenes.FindAll<CoinController>()[2].Get<Button>()!;
        // This click is refused. The same coin must be enabled again within 5 seconds before the
        // second click counts.
        Assert.True(coin.Click());
        evening.WaitFor("This feature is resting");
        evening.Press("OK");
        evening.WaitFor("the coins again", () => coin.Enabled, 5);
        Assert.True(coin.Click());
        evening.Stage.Run(2.4);
        Look(evening, "coin");
        // Whoever has seen enough presses until the window goes.
        var shown = evening.Stage.World.Clock.Now;
        // Presses every 0.4 seconds, for at most 10, so that a window that stays ends in the range
        // check below and not in an endless loop.
        while (evening.Sees("Lucky coins") && evening.Stage.World.Clock.Now < shown + 10)
        {
            evening.Press(evening.PlaceOf("Lucky coins")!.Value);
            evening.Stage.Run(0.4);
        }

        Assert.InRange(evening.Stage.World.Clock.Now - shown, 0, 2.5);
        evening.WaitFor("the prize", () => PlayerProxy.Instance.Chip >= chips + 10_000, 20);
        Assert.Equal(PlayerProxy.Instance.Chip - chips, flown);
        Look(evening, "prize");
        evening.WaitFor("03:5");
        evening.AssertSameAsServer();
        var meter = evening.Stage.World.Scenes.FindAll<LobbyLuckyCoinManager>()[0];
        // Two points are added first, so that clearing has something to take away.
        meter.AddPoint(2);
        meter.ClearCurrentPoint();
        Assert.Equal(0, meter.CurrentPoint);
        Assert.Empty(evening.Stage.Errors);

        static void Look(Evening evening, string name)
        {
            evening.Stage.Run(0.4);
            evening.Stage.SavePicture($"out/free-chips-{name}.png");
        }
    }

    [Fact]
    public void A_month_card_shows_what_the_vip_level_adds()
    {
        using var evening = new Evening().EnterLobby();
        evening.Server.House.Do(static turn =>
        {
            // The card is due a day from now, 86,400 seconds. It is written straight into the
            // store, and the game's own flag is set by hand further down.
            var (uid, due) = (PlayerProxy.Instance.Id, turn.Now + 86_400);
            turn.Store.Run($"INSERT INTO packDay VALUES ('gift', {due}, {uid}, 'packMonth', 15)");
            turn.Store.Run($"UPDATE player SET vip = 2 WHERE uid = {uid}");
        });
        PlayerProxy.Instance.UseVipMonth = true;
        // Not every server has lucky coins.
        evening.Stage.World.Scenes.FindAll<LobbyLuckyCoinManager>()[0].LimitPoint = 0;
        var before = PlayerProxy.Instance.Chip;
        evening.Press("Collect");
        evening.WaitFor("5,000");
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture("out/free-chips-card.png");
        evening.WaitFor("6,000");
        // The window has counted from 5,000 up to 6,000 while the balance still stands; the 6,000
        // come only afterwards, in one sum.
        Assert.Equal(before, PlayerProxy.Instance.Chip);
        evening.WaitFor("the chips", () => PlayerProxy.Instance.Chip == before + 6_000, 5);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void A_wait_of_hours_is_told_with_its_hours()
    {
        using var evening = new Evening().EnterLobby();
        // Three hours are 10,800 seconds. Moments later the clock shows 2:59:59, and the text fits
        // down to 2:59:50.
        evening.Stage.World.Scenes.FindAll<LobbyCollectCoin>()[0].ShowUI(6, 1, 3 * 3600);
        evening.WaitFor("2:59:5");
    }

    [Fact]
    public void Whoever_comes_back_with_nothing_hears_of_the_chips_that_he_finds()
    {
        using var evening = new Evening().Sit();
        // Takes exactly what the game believes he has, so the server's wallet is empty when the
        // lobby opens.
        evening.Server.House.Do(static turn =>
            turn.WalletOf(PlayerProxy.Instance.Id).Take(Currency.Chip, (long)PlayerProxy.Instance.Chip, "lost")
        );
        CallerProxy.Instance.OnOpenLobby();
        evening.WaitForScene("Lobby");
        // Sees looks only once and doesn't wait, so the message must be up after these seven
        // seconds.
        evening.Live(7);
        Assert.True(evening.Sees("You have found 10,000 chips"));
        evening.AssertSameAsServer();
    }
}
