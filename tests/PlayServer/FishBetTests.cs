/*
 * Shoots at the fish tables directly within a turn, without clients, and checks that coins,
 * weapons, pearls and jackpots add up and outlast a crash. A shot goes the same way each time:
 * FishShoals.Wake readies the table, FishShots.Shoot charges the purse and returns a bullet, and
 * FishShots.Land settles what it has hit. FishPurses keeps the purse and loads it again, which
 * stands in for the restart. The long runs compare what came back with what was paid, within
 * limits wide enough for luck.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class FishBetTests : ServerTest
{
    /// <summary>Small shots until they have won a weapon, and the largest to get it.</summary>
    [Fact]
    public void Who_raises_his_bet_when_a_weapon_is_due_wins_nothing_by_it() =>
        Host.House.Do(turn =>
        {
            var (game, most) = (FishSheet.CoralBay, FishSheet.CoralBay.Bets[^1]);
            var table = turn.House.Of<FishTables>().At(game, room: 0, number: 1);
            // About a million million coins, so that the purse cannot run dry within 60,000 shots.
            var purse = new FishPurse { Coins = 1L << 40 };
            var seat = new FishSeat("1", "", "", 1) { Purse = purse };
            var (paid, weapons) = (0L, 0.0);
            for (var shot = 0; shot < 60_000; shot++)
            {
                FishShoals.Wake(turn, table);
                // The trick under test: the smallest bet as long as nothing is owed, and the
                // largest for the shots that bring the weapon.
                purse.Bet = purse.Owed.Count > 0 ? most : game.Bets[0];
                var bullet = FishShots.Shoot(turn, table, seat, 0);
                paid += bullet.Cost;
                FishShots.Land(turn, table, seat, bullet, [table.Fish.Values.MinBy(static fish => fish.Pays)!.Id]);
                // A weapon counts with its worth times its bet and is then thrown away unfired.
                // Left in the purse, it would be counted again at the next shot.
                weapons += purse.Weapons.Sum(static weapon => weapon.Kind.Worth * weapon.Bet);
                purse.Weapons.Clear();
            }

            // Adding paid to the change of the coins gives what was won: 1,500 coins fewer after
            // paying 10,000 means 8,500 came back. Weapons and the three pots of the purse are
            // added because their value is not in the coins yet.
            var back = purse.Coins - (1L << 40) + paid + weapons + purse.Rebate + purse.Treasure + purse.Prize;
            // Which fish swim there depends on the time. Without care it would be more than twice as much.
            Assert.InRange(back / paid, 0.8, 1.2);
        });

    /// <summary>A shot in flight is paid back after a crash, and one that has hit something is not.</summary>
    [Fact]
    public void What_a_shot_has_cost_and_won_lies_on_the_disk_a_second_later() =>
        Host.House.Do(turn =>
        {
            var table = turn.House.Of<FishTables>().At(FishSheet.CoralBay, room: 0, number: 1);
            // KeepAll is given no seat, so the player has to sit at the table for his purse to be
            // kept.
            var seat = table.Seats[0] = new FishSeat("1", "", "", 1) { Purse = new() { Coins = 1 << 20 } };
            for (var shot = 0; shot < 300; shot++)
            {
                FishShoals.Wake(turn, table);
                var bullet = FishShots.Shoot(turn, table, seat, 0);
                // Keeps the purse with the shot still in the air. The second KeepAll must replace
                // that, or Load would return the state from before the hit.
                FishPurses.KeepAll(turn);
                FishShots.Land(turn, table, seat, bullet, [table.Fish.Values.MaxBy(static fish => fish.Pays)!.Id]);
                FishPurses.KeepAll(turn);
                var kept = FishPurses.Load(turn, seat.Uid);
                Assert.Equal((seat.Coins, seat.Purse.Owed.Count), (kept.Coins, kept.Owed.Count));
            }

            table.Seats[0] = null;
        });

    [Fact]
    public void What_was_won_there_counts_for_the_week_and_as_the_greatest_win() =>
        Host.House.Do(turn =>
        {
            const int Coins = 1 << 20;
            var table = turn.House.Of<FishTables>().At(FishSheet.CoralBay, room: 0, number: 1);
            // The coins in the purse and those noted as bought are the same amount, so the stay
            // begins with neither gain nor loss.
            var seat = table.Seats[0] = new FishSeat("1", "", "", 1)
            {
                Purse = new() { Coins = Coins, Stay = { Bought = Coins } },
            };
            var paid = 0L;
            for (var shot = 0; shot < 200; shot++)
            {
                FishShoals.Wake(turn, table);
                var bullet = FishShots.Shoot(turn, table, seat, 0);
                paid += bullet.Cost;
                FishShots.Land(turn, table, seat, bullet, [table.Fish.Values.MinBy(static fish => fish.Pays)!.Id]);
            }

            FishPurses.Settle(turn, table, seat.Uid);
            // What came back beyond the coins brought, plus the price of the shots. With 2,000
            // paid and a credit 500 below Coins, 1,500 were won.
            var won = turn.WalletOf(seat.Uid).Credit - Coins + paid;
            Assert.True(won > 0);
            Assert.Equal(won, Deeds.Of(turn, seat.Uid).Since(0, Deed.Won));
            var greatest = MedalCase.GreatestWinOf(turn, Cast.MakeUp(seat.Uid, "", ""));
            // A single win cannot be greater than all of them together.
            Assert.InRange(greatest!.Value.Win, 1, won);
        });

    /// <summary>Also when his line is cut in that moment, or several games hear of it.</summary>
    [Fact]
    public void A_pearl_is_found_once_whoever_hears_of_it() =>
        Host.House.Do(turn =>
        {
            var table = turn.House.Of<FishTables>().At(FishSheet.CoralBay, room: 0, number: 1);
            FishShoals.Wake(turn, table);
            table.HuntUntil = FishShots.Now(turn) + 60;
            var seat = table.Seats[0] = new FishSeat(Cast.All[0].Uid, "", "", 1) { Purse = new() { Coins = 1000 } };
            // A fish without a trigger, so that catching it sets off nothing else.
            var fish = table.Fish.Values.First(static fish => fish.Kind.Trigger.Length == 0);
            // Marked before the shot lands, so that the catch and its pearl do not hang on luck.
            fish.IsDoomed = true;
            FishShots.Land(turn, table, seat, FishShots.Shoot(turn, table, seat, 0), [fish.Id]);
            // Read from what was kept, not from the seat, because the pearl must already be stored
            // when the shot has landed.
            Assert.Equal(1, FishPurses.Load(turn, seat.Uid).Pearls);
            table.Seats[0] = null;
        });

    /// <summary>What it has not caught yet it still catches, however much of it was in the air.</summary>
    [Theory]
    [InlineData(FishWeapons.FireCannon, 3)]
    [InlineData(FishWeapons.Bomb, 0)]
    [InlineData(FishWeapons.FreeBullets, 2)]
    [InlineData(FishWeapons.FireLance, 4)]
    public void A_weapon_whose_shot_was_on_its_way_when_the_power_failed_is_used_up_afterwards(string spec, int caught) =>
        Host.House.Do(turn =>
        {
            var table = turn.House.Of<FishTables>().At(FishSheet.CoralBay, room: 0, number: 1);
            FishShoals.Wake(turn, table);
            var uid = Cast.All[0].Uid;
            var weapon = HeldWeapon.Make(table, FishWeapons.Find(spec)!, 10);
            var seat = table.Seats[0] = new FishSeat(uid, "", "", 1) { Purse = new() { Weapons = [weapon] } };
            Fire(seat, weapon, caught);
            // If the weapon has shots left, one more is fired and never lands, so Keep stores the
            // purse with a shot in the air. For the bomb, with 0 catches before, this is its first
            // shot.
            if (weapon.Fired < weapon.Kind.Shots)
                FishShots.Shoot(turn, table, seat, 0, weapon: weapon);
            FishPurses.Keep(turn, seat);

            // Sitting down anew takes the place of the old seat, as after a power failure; the
            // weapon has to come from what was kept.
            var again = table.Seats[0] = FishLine.Sit(turn, table, uid, 1);
            // With no limit on the catches, it fires until the weapon has used all its shots.
            Fire(again, again.Purse.Weapons[0], int.MaxValue);
            Assert.Empty(again.Purse.Weapons);
            Assert.Empty(again.Bullets);
            table.Seats[0] = null;

            // Fires and lands until the given number of catches is reached or the shots are used
            // up. One bullet may catch several times, so it lands again as long as the seat still
            // holds it. With 0 catches nothing is fired.
            void Fire(FishSeat seat, HeldWeapon weapon, int catches)
            {
                while (catches > 0 && weapon.Fired < weapon.Kind.Shots)
                {
                    var bullet = FishShots.Shoot(turn, table, seat, 0, weapon: weapon);
                    for (; catches > 0 && seat.Bullets.ContainsKey(bullet.Id); catches--)
                        FishShots.Land(
                            turn,
                            table,
                            seat,
                            bullet,
                            [table.Fish.Values.First(static fish => fish.Kind.Trigger.Length == 0).Id]
                        );
                }
            }
        });

    /// <summary>Whoever bets more wins it more often, and never more of what he has shot.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(2000)]
    public void A_boss_brings_back_as_much_as_other_fish_with_its_jackpot(int bet)
    {
        var (won, shots) = (0, 150_000);
        Host.House.Do(turn =>
        {
            var table = turn.House.Of<FishTables>().At(FishSheet.CoralBay, room: 0, number: 1);
            FishShoals.Wake(turn, table);
            var member = Cast.All[0];
            var seat = new FishSeat(member.Uid, member.Nickname, member.Avatar, 1)
            {
                IsGuest = true,
                Purse = new() { Coins = 1L << 40, Bet = bet },
            };
            var group = new FishGroup("boss", FishPaths.Find(FishPaths.OfBosses), 0);
            for (var shot = 0; shot < shots; shot++)
            {
                // Each shot meets a new boss under the same id, so no shot depends on what an
                // earlier one has done.
                var boss = table.Fish["boss"] = new SeaFish("boss", FishKinds.Find("BOSS_001")!, 1, group);
                var before = seat.Coins;
                FishShots.Land(turn, table, seat, FishShots.Shoot(turn, table, seat, 0), ["boss"]);
                // The boss alone brings Pays times the bet at most. A greater gain, with the price
                // of the shot already taken off, means that the jackpot came with it.
                won += seat.Coins - before > boss.Pays * bet ? 1 : 0;
            }

            // One minus the loss over all that was staked. At a bet of 100, 15,000,000 are staked,
            // and a loss of 1,500,000 gives 0.9.
            var back = 1 - ((1L << 40) - seat.Coins) / (double)(shots * (long)bet);
            Assert.InRange(back, 0.78, 0.95);
        });
        // Outside the turn, and for either bet: the jackpot must have come at least once, or the
        // share above would have been measured without it.
        Assert.InRange(won, 1, int.MaxValue);
    }
}
