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
            var purse = new FishPurse { Coins = 1L << 40 };
            var seat = new FishSeat("1", "", "", 1) { Purse = purse };
            var (paid, weapons) = (0L, 0.0);
            for (var shot = 0; shot < 60_000; shot++)
            {
                FishShoals.Wake(turn, table);
                purse.Bet = purse.Owed.Count > 0 ? most : game.Bets[0];
                var bullet = FishShots.Shoot(turn, table, seat, 0);
                paid += bullet.Cost;
                FishShots.Land(turn, table, seat, bullet, [table.Fish.Values.MinBy(static fish => fish.Pays)!.Id]);
                weapons += purse.Weapons.Sum(static weapon => weapon.Kind.Worth * weapon.Bet);
                purse.Weapons.Clear();
            }

            var back = purse.Coins - (1L << 40) + paid + weapons + purse.Rebate + purse.Treasure + purse.Prize;
            Assert.InRange(back / paid, 0.85, 1.05);
        });
}
