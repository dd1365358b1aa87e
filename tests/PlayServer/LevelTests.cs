/*
 * Raises players through their levels by calling `Levels.Gain` directly, without spins. Each test
 * builds a `Call` by hand with the player's session, runs inside `Host.House.Do`, and looks at the
 * rewards or the purse. The first measures rewards against stakes over many levels, the second
 * whether a play was paid from the player's own purse.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class LevelTests : ServerTest
{
    /// <summary>Whoever always stakes the same in one hall, from his first chip on.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public async Task The_first_levels_are_a_welcome_and_later_ones_never_pay_for_the_play(int hall)
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        var call = new Call(Host.House, "plays", Fields.None, Fields.None) { Session = new("", "", uid, "", IsOver: false) };
        var room = Rooms.All[hall];
        var (staked, welcome, later, bet) = (0L, 0L, 0L, room.MinBet * 20);
        Host.House.Do(call, () =>
        {
            // `staked` grows after each pass, whether or not a level was reached; the level is
            // read anew from the player.
            for (var level = 1; level < 40; staked += bet)
            {
                // The reward may be null, which counts as zero chips below.
                var reward = Levels.Gain(call, Levels.ExperienceOf(bet, room), bet);
                level = call.Player.Level;
                if (level <= 10)
                    welcome += reward?.Chip ?? 0;
                else
                    later += reward?.Chip ?? 0;
            }

            return true;
        });
        Assert.Equal(180_000, welcome);
        // The stakes of the first ten levels are in the divisor too. For a million staked, later
        // levels give back 5,000 to 10,000.
        Assert.InRange(later / (double)staked, 0.005, 0.01);
    }

    [Theory]
    [InlineData("{}", 1000)]
    [InlineData("""{"freeSpin":{"bet":"max"}}""", 0)]
    [InlineData("""{"useCard":{"groupId":"pack"}}""", 0)]
    public async Task Only_what_the_player_has_paid_himself_comes_back(string body, int chips)
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        var call = new Call(Host.House, "plays", new(JsonSerializer.Deserialize<JsonElement>(body)), Fields.None)
        {
            Session = new("", "", uid, "", IsOver: false),
        };
        Host.House.Do(call, () =>
        {
            call.Store.Run($"UPDATE player SET level = 20 WHERE uid = {uid}");
            return Levels.Gain(call, Player.ExpAt(20), 100_000);
        });
        // A level that was not reached gives -1. Otherwise the cases that expect 0 chips would
        // pass although nothing had happened.
        Assert.Equal(chips, Host.House.Do(call, () => call.Player.Level == 21 ? (int)call.Wallet[Currency.Chip] - 1_000_000 : -1));
    }
}
