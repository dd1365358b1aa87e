/*
 * Follows each shot from the cannon to its result. Shoot takes the cost and puts the bullet into
 * seat.Bullets, and Land ends it in one of three ways: Refund when nothing was hit, Net for cannon
 * shots and free bullets, Sweep for the other weapons. Net and Sweep decide which fish die and
 * hand the outcome to Tell, which pays the seat, sends the message and has the purse kept.
 * GiveBack settles bullets that stayed unreported too long. Weapons won on the way wait in
 * Purse.Owed, move to Purse.Weapons when handed over, and leave when Caught reaches Catches.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What becomes of shots. Made-up players shoot by the same rules as real ones.</summary>
static class FishShots
{
    /// <summary>Seconds after which a shot that nobody told of is given back.</summary>
    const int Patience = 30;

    /// <summary>A win of so many bets is told to all players.</summary>
    const int Praised = 100;

    /// <summary>So much stands in the list of a seat's great catches.</summary>
    public const int Listed = 40;

    /// <summary>The most that lightning takes along, and what each of them may pay at most.</summary>
    const int MostStruck = 5,
        MostStruckPays = 12;

    /// <summary>
    /// Sent as the name of a reward: the first when a fish grows, the second when a living boss
    /// hands over a weapon.
    /// </summary>
    const string Grown = "Type3_成長魚",
        BossArms = "Type10_Boss觸發特武";

    /// <summary>
    /// Seconds with milliseconds as the fraction, the scale on which groups, bullets and hunts are
    /// all timed.
    /// </summary>
    public static double Now(Turn turn) => turn.House.Clock.Now.ToUnixTimeMilliseconds() / 1000.0;

    /// <summary>
    /// Whether the coins suffice and the weapon has shots left is not tested here, so it has to be
    /// settled before the call.
    /// </summary>
    public static Bullet Shoot(
        Turn turn,
        FishTable table,
        FishSeat seat,
        double angle,
        bool isLockTarget = false,
        HeldWeapon? weapon = null
    )
    {
        // A weapon keeps the bet at which it was won. Otherwise bet, ratio and weight count: 10 *
        // 100 * 2 gives 2000.
        var bet = weapon?.Bet ?? table.BetOf(seat);
        // A weapon's shot costs 0 but carries its bet, so wins are reckoned from it while a refund
        // returns nothing. Whether it feeds the rebate is settled at firing, and a later change of
        // bet doesn't alter that.
        var bullet = new Bullet(table.NewId("b"), weapon is null ? bet : 0, bet, Now(turn), weapon)
        {
            FeedsRebate = weapon is null && bet >= FishSheet.LeastRebateBet * table.Ratio,
        };
        if (weapon is not null)
            weapon.Fired++;
        // The cost moves from the coins to the bullet stored below, so CoinsAndBullets stays the
        // same until the shot lands.
        seat.Coins -= bullet.Cost;
        seat.Purse.Stay.Fire(bullet);
        seat.Bullets[bullet.Id] = bullet;
        turn.Say(
            table.Topic,
            "fire",
            new
            {
                seatNumber = seat.Chair,
                bulletId = bullet.Id,
                weaponType = weapon is null ? "0" : "1",
                weaponIndex = weapon?.Spec ?? "0",
                isLockTarget,
                tableId = $"{table.Id}",
                seat.Nickname,
                fortAngle = angle,
                playerBulletCount = seat.Bullets.Count,
                remainFishCoins = seat.Coins,
                amount = weapon?.Kind.Shots ?? 0,
                amtOfFired = weapon?.Fired ?? 0,
                amtOfShooting = (weapon?.Fired ?? 0) * (weapon?.Kind.CatchesPerShot ?? 0),
                amtOfCatched = weapon?.Caught ?? 0,
            }
        );
        return bullet;
    }

    /// <summary>A bullet's net has closed, or a weapon has swept over something.</summary>
    public static void Land(Turn turn, FishTable table, FishSeat seat, Bullet bullet, IEnumerable<string> claimed)
    {
        // Ids named twice count once, and those of fish no longer in the sea fall out as null, so
        // a fish cannot be paid for after its death. Of "a", "a" and one already gone, a single
        // fish is left.
        SeaFish[] touched = [.. claimed.Distinct().Select(id => table.Fish.GetValueOrDefault(id)).OfType<SeaFish>()];
        // A sweeping weapon uses up a catch even when it touched nothing. Free bullets are treated
        // like cannon shots instead and come back after a miss.
        if (bullet.Weapon is { Kind.Spec: not FishWeapons.FreeBullets } weapon)
            Sweep(turn, table, seat, bullet, weapon, touched);
        else if (touched.Length == 0)
            Refund(turn, table, seat, [bullet]);
        else
            Net(turn, table, seat, bullet, touched);
    }

    /// <summary>What cost something comes back, and a free shot is free once more.</summary>
    public static void Refund(Turn turn, FishTable table, FishSeat seat, IReadOnlyCollection<Bullet> bullets)
    {
        // Undoes what Shoot did. Pass only bullets still in flight, each once, for the coins come
        // back whether or not Remove finds the bullet.
        foreach (var bullet in bullets)
        {
            seat.Bullets.Remove(bullet.Id);
            seat.Coins += bullet.Cost;
            seat.Purse.Stay.TakeBack(bullet);
            if (bullet.Weapon is not null)
                bullet.Weapon.Fired--;
        }

        // Told once after the loop, so that balance and bullet count are those after the whole
        // refund.
        TellRefund(turn, table, seat, bullets);
    }

    /// <summary>They are no longer on their way, and the player has what he had before them.</summary>
    public static void TellRefund(Turn turn, FishTable table, FishSeat seat, IReadOnlyCollection<Bullet> bullets) =>
        turn.Say(
            table.Topic,
            "bullet_refund",
            new
            {
                tableId = $"{table.Id}",
                seatNumber = seat.Chair,
                refundFishCoins = bullets.Sum(static bullet => bullet.Cost),
                remainFishCoins = seat.Coins,
                playerBulletCount = seat.Bullets.Count,
                bulletList = bullets.Select(static bullet => bullet.Id),
                weaponList = bullets.Select(static bullet => bullet.Weapon).OfType<HeldWeapon>().Distinct().Select(Describe),
            }
        );

    /// <summary>Shots that were never told to have hit anything, for a bullet may fly for ever.</summary>
    public static void GiveBack(Turn turn, FishTable table)
    {
        var now = Now(turn);
        foreach (var seat in table.Seats)
        {
            if (seat is null)
                continue;
            // A copy, because settling the bullets takes them out of seat.Bullets. A shot fired at
            // 100 is picked up by the first turn after 130.
            Bullet[] lost = [.. seat.Bullets.Values.Where(bullet => bullet.At < now - Patience)];
            if (lost.Length > 0)
                GiveBack(turn, table, seat, lost);
        }
    }

    /// <summary>
    /// Cannon shots and free bullets are refunded in one go. The others land on nothing until their
    /// bullet is gone: with 4 catches per shot and 1 already made, Land runs three more times. Each
    /// round raises Caught, which ends the loop, and bullets just refunded are skipped as they are
    /// no longer in the seat.
    /// </summary>
    public static void GiveBack(Turn turn, FishTable table, FishSeat seat, Bullet[] lost)
    {
        Refund(turn, table, seat, [.. lost.Where(static bullet => bullet.Weapon is null or { Kind.Spec: FishWeapons.FreeBullets })]);
        // A weapon that went off unseen still brings what it is worth.
        foreach (var bullet in lost)
            while (seat.Bullets.ContainsKey(bullet.Id))
                Land(turn, table, seat, bullet, []);
    }

    public static object Describe(HeldWeapon weapon) =>
        new
        {
            amount = weapon.Kind.Shots,
            amtOfShooting = weapon.Fired * weapon.Kind.CatchesPerShot,
            amtOfFired = weapon.Fired,
            weaponType = $"{(int)weapon.Kind.Action}",
            specId = weapon.Spec,
            weaponDefaultWinFishCoins = 0,
            // A draw is paid when it is over.
            totalWinFishCoins = weapon.Kind.Action == FishAction.Draw ? 0 : weapon.Won,
            uk = weapon.Uk,
            betFishCoins = weapon.Bet,
            extra = FishDraws.Extra(weapon),
        };

    /// <summary>
    /// The weapon's value goes by RebateBetOf, which leaves out the cannon's weight and has a lower
    /// limit, while bet is what the cannon shoots now. With a least bet of 10, an own bet of 5, a
    /// ratio of 100 and a worth of 50, the value is 50 * 10 * 100 = 50000.
    /// </summary>
    public static object RebateOf(FishTable table, FishSeat seat) =>
        new
        {
            value = Math.Floor(seat.Purse.Rebate),
            weapon = new
            {
                target = FishSheet.RebateWeapon,
                bet = table.BetOf(seat),
                minBet = FishSheet.LeastRebateBet * table.Ratio,
                value = FishWeapons.Find(FishSheet.RebateWeapon)!.Worth * table.RebateBetOf(seat),
            },
        };

    static void Net(Turn turn, FishTable table, FishSeat seat, Bullet bullet, SeaFish[] touched)
    {
        var chance = turn.Chance("fish");
        // Has to come before the next step, which would otherwise still count this bullet's cost
        // as the player's.
        seat.Bullets.Remove(bullet.Id);
        // Other coins are spent first, so nuggets shrink only when less than their sum is left.
        // With 100 coins, 80 of them nuggets, a shot of 30 leaves 70, all nuggets.
        seat.Purse.Nuggets = Math.Min(seat.Purse.Nuggets, seat.Purse.CoinsAndBullets(seat));
        // Refunded shots never get here, so they don't count.
        table.Shot += bullet.Cost;
        if (bullet.Weapon is not null)
            bullet.Weapon.Caught++;
        var share = FishOdds.ReturnOf(bullet);
        // Made-up players and free shots gather nothing and draw no weapon.
        if (!seat.IsGuest && bullet.Cost > 0)
        {
            Gather(seat, bullet);
            // The weapon is owed before the fish are gone through, so the very shot that drew it
            // can hand it over if it kills. It keeps this shot's bet.
            if (FishOdds.Draw(chance, turn.House.Wish) is { } drawn)
                seat.Purse.Owed.Add(new(drawn.Spec, bullet.Bet));
        }

        // The fish are settled one after another, and all before Tell runs. What lightning took
        // along for one fish is out of the sea when the next looks around, and each plain kill may
        // hand over one more owed weapon.
        Tell(turn, table, seat, bullet, [.. touched.Select(fish => Hit(turn, table, seat, bullet, fish, touched, share))], 0);
    }

    /// <summary>What one fish does in a net: it dies, loses something, grows, or swims on.</summary>
    static (SeaFish Fish, string Status, long Win, List<object> Features) Hit(
        Turn turn,
        FishTable table,
        FishSeat seat,
        Bullet bullet,
        SeaFish fish,
        SeaFish[] net,
        double share
    )
    {
        var chance = turn.Chance("fish");
        var features = new List<object>();
        // Chosen before the throw, because what they pay belongs to the worth that the throw is
        // made against.
        SeaFish[] struck = fish.Kind.Trigger == FishWeapons.Lightning ? Nearby(turn, table, net) : [];
        // For a made-up player a mine is a plain fish that brings no weapon.
        var mine = fish.Kind.Trigger == FishWeapons.Mine && !seat.IsGuest ? FishWeapons.Find(FishWeapons.Mine) : null;
        // All that the death would bring, in bets: a fish of 20 that takes along 3 and 5 is thrown
        // for at 28, and one of 20 with a mine worth 30 at 50.
        var worth = fish.Pays + struck.Sum(static other => other.Pays) + (mine?.Worth ?? 0);
        // A boss divides the share between death, crack and jackpot, and a kind that drops divides
        // it between death and drop. For other fish it all goes into death.
        var (whole, crack, jackpot) = fish.Kind.IsBoss ? FishOdds.OfBoss(fish, share) : (share, 0, 0);
        var (drop, mustDrop) = (0.0, fish.Kind.Drops && turn.House.Wish == FishOdds.DropWish);
        if (fish.Kind.Drops)
            (whole, drop) = FishOdds.OfDropping(share);
        // The pot is turned into bets before the throw: 1000000 at a bet of 1000 counts as 1000,
        // on top of what the boss pays itself.
        var isJackpot =
            fish.Kind.IsBoss
            && (
                turn.House.Wish == SharedJackpot.Wish
                || FishOdds.Catches(chance, jackpot, fish.Pays + table.Jackpot / bullet.Bet, net.Length)
            );
        // A doomed fish dies at any hit and a won jackpot kills its boss. When a drop is wished
        // for, the ordinary throw is left out, so that the fish lives to drop something.
        if (fish.IsDoomed || isJackpot || (!mustDrop && FishOdds.Catches(chance, whole, worth, net.Length)))
        {
            // The mine's worth is not in here, for its weapon brings that in when it lands.
            var win = (fish.Pays + struck.Sum(static other => other.Pays)) * bullet.Bet;
            table.Remove(fish);
            // Lightning ends here with a status of its own: no praise, no entry in the hall, and
            // an owed weapon waits for another kill. If nothing small was near, the fish dies like
            // any other.
            if (struck.Length > 0)
            {
                features.Add(Reward($"{(int)FishAction.TakeAlong}", FishWeapons.Lightning, win, fish.Pays, bullet, subs: struck));
                foreach (var other in struck)
                    table.Remove(other);
                return (fish, "specialDead", win, features);
            }

            // Shake and praise go by what the fish pays in bets, so the size of the bet doesn't
            // matter.
            features.Add(
                Reward(
                    "0",
                    fish.Kind.IsBoss ? $"{fish.Kind.Type}_S" : "1",
                    win,
                    fish.Pays,
                    bullet,
                    shake: fish.Pays >= 50,
                    praise: fish.Pays >= Praised
                )
            );
            // Of the jackpot everybody hears apart.
            if (fish.Pays >= Praised)
                seat.Praise = win;
            // Comes after Praise was set, which leaves the jackpot out, and before the hall is
            // told, where it is part of the win.
            if (isJackpot)
            {
                var amount = WinJackpot(turn, table, seat);
                features.Add(Reward($"{(int)FishAction.Jackpot}", "jackpot", amount, 0, bullet, praise: true));
                win += amount;
            }

            if (fish.Pays >= Listed)
                FishHall.Remember(turn, table, seat, fish, win);
            if (mine is not null)
                features.Add(GoOff(turn, table, seat, bullet, mine));
            if (seat.Purse.Owed.Count > 0)
                features.Add(Arm(table, seat, bullet));
            return (fish, "dead", win, features);
        }

        // A larger net makes a crack rarer for each fish. With a share of 0.1, a pay of 10 and two
        // fish in the net, the chance is 0.1 / (10 * 2) = 0.005. The boss lives on and only the
        // piece is paid.
        if (crack > 0 && chance.NextDouble() < crack / (FishOdds.CrackPays * net.Length))
        {
            fish.Cracks++;
            var piece = FishOdds.CrackPays * bullet.Bet;
            features.Add(Reward("9", "stage", piece, FishOdds.CrackPays, bullet, crack: fish.Cracks));
            return (fish, "active", piece, features);
        }

        if (mustDrop || (drop > 0 && FishOdds.Catches(chance, drop, FishOdds.DropPays, net.Length)))
        {
            var found = FishOdds.DropPays * bullet.Bet;
            // Find names the item and may note the coins as nuggets. It doesn't pay them; they
            // reach the seat as part of the win in Tell.
            var item = seat.Find(turn, found);
            features.Add(Reward($"{(int)FishAction.Drop}", $"{item}", found, FishOdds.DropPays, bullet));
            return (fish, "active", found, features);
        }

        // A boss that survives hands over an owed weapon as well, so the player needn't wait for a
        // kill.
        if (fish.Kind.IsBoss && seat.Purse.Owed.Count > 0)
        {
            features.Add(Arm(table, seat, bullet, BossArms));
            return (fish, "show", 0, features);
        }

        // Reached only when nothing else came of the hit. Kinds without stages stand at -1 and
        // never grow, and with three stages a fish stops at 2. From the next hit on it is thrown
        // for and paid at its new stage.
        if (fish.Stage >= 0 && fish.Stage < fish.Kind.Grows.Length - 1 && chance.NextDouble() < FishOdds.Growth)
        {
            fish.Stage++;
            features.Add(Reward("0", "1", 0, 0, bullet, name: Grown));
        }

        return (fish, "active", 0, features);
    }

    /// <summary>All that lies there now, and everybody hears of it.</summary>
    static long WinJackpot(Turn turn, FishTable table, FishSeat seat)
    {
        // Filled before the amount is read, so that the winner gets the pot as it stands now, in
        // whole coins. Filled again after the pool was emptied, so that the table no longer shows
        // the old sum when the catch is told.
        FishPurses.FillJackpot(turn, table);
        var amount = (long)table.Jackpot;
        Pools.Empty(turn, Jackpots.FishMachines, table.Room, Players.Find(turn, seat.Uid)!, table.Game, amount);
        FishPurses.FillJackpot(turn, table);
        return amount;
    }

    static void Sweep(Turn turn, FishTable table, FishSeat seat, Bullet bullet, HeldWeapon weapon, SeaFish[] touched)
    {
        var dead = FishOdds.Sweep(turn.Chance("fish"), weapon, touched);
        // Each landing is one catch, also when nothing was touched.
        weapon.Caught++;
        // A shot stays in flight for all its catches: with 5 per shot, a bullet goes at the 5th,
        // the 10th and so on. The loop in GiveBack ends by this.
        if (weapon.Caught % weapon.Kind.CatchesPerShot == 0)
            seat.Bullets.Remove(bullet.Id);
        foreach (var fish in dead)
            table.Remove(fish);

        // What nothing was there for is paid at the end.
        var rest = weapon.Caught < weapon.Catches ? 0 : (long)Math.Round(Math.Max(0, weapon.Left) * weapon.Bet);
        // The rest is paid once: on top of the first dead fish, or beside the list when none died.
        // With 2.5 bets left at a bet of 100 it is 250.
        Tell(
            turn,
            table,
            seat,
            bullet,
            [
                .. dead.Select(
                    (fish, i) =>
                    {
                        var win = fish.Pays * weapon.Bet + (i == 0 ? rest : 0);
                        return (fish, "skillKill", win, new List<object> { Reward("0", "1", win, fish.Pays, bullet) });
                    }
                ),
            ],
            dead.Count == 0 ? rest : 0
        );
    }

    static void Tell(
        Turn turn,
        FishTable table,
        FishSeat seat,
        Bullet bullet,
        (SeaFish Fish, string Status, long Win, List<object> Features)[] fish,
        long beside
    )
    {
        // What was paid beside the fish counts in the total, and so in the seat's best win and in
        // the weapon's sum.
        var win = fish.Sum(static one => one.Win) + beside;
        seat.Win(win);
        var prize = FishTreasure.PayPrize(seat);
        var weapon = bullet.Weapon;
        // Net and Sweep have counted this catch already, so the last one is seen here and the
        // weapon leaves the purse.
        var isLast = weapon is not null && weapon.Caught >= weapon.Catches;
        if (weapon is not null)
            weapon.Won += win;
        if (isLast)
            seat.Purse.Weapons.Remove(weapon!);
        // Pearls are for real players during a hunt, and only for the status "dead": fish killed
        // by a sweep or through lightning bring none.
        var hunts = !seat.IsGuest && table.HuntUntil > Now(turn);
        if (hunts)
            seat.Purse.Pearls += fish.Sum(static one => one.Status == "dead" ? one.Fish.Kind.Pearls : 0);
        // Sent after coins, weapon and pearls were settled, as it reads their new state. A cannon
        // shot has no weapon, so its own id stands in for uk.
        turn.Say(
            table.Topic,
            "catch_fish",
            new
            {
                seatNumber = seat.Chair,
                playerBulletCount = seat.Bullets.Count,
                weaponType = weapon is null ? "0"
                : weapon.Kind.Action == FishAction.GoOff ? "2"
                : "1",
                weaponIndex = weapon?.Spec ?? "0",
                bulletId = bullet.Id,
                spinId = table.NewId("s"),
                uk = weapon?.Uk ?? bullet.Id,
                totalWinFishCoins = win,
                remainFishCoins = seat.Coins,
                weaponTotalWinFishCoins = weapon?.Won ?? 0,
                weaponDefaultWinFishCoins = 0,
                weaponIsLast = isLast ? 1 : 0,
                amount = weapon?.Kind.Shots ?? 0,
                amtOfFired = weapon?.Fired ?? 0,
                amtOfShooting = (weapon?.Fired ?? 0) * (weapon?.Kind.CatchesPerShot ?? 0),
                amtOfCatched = weapon?.Caught ?? 0,
                fishList = fish.Select(one => new
                {
                    one.Fish.Id,
                    one.Status,
                    scriptId = one.Fish.Group.Id,
                    fishStage = one.Fish.Stage,
                    growthMulti = one.Fish.Stage < 0 ? -1 : one.Fish.Pays,
                    fishJp = FishShoals.JackpotOf(table, one.Fish),
                    featureResults = one.Features,
                    attachResults = hunts && one.Status == "dead" ? new[] { new { attachId = "1", count = one.Fish.Kind.Pearls } } : null,
                }),
                rebateInfo = seat.IsGuest ? null : RebateOf(table, seat),
                extra = seat.IsGuest ? null : FishTreasure.Describe(seat, prize),
            }
        );
        // A win is on the disk before anybody sees it.
        if (win + prize > 0)
            FishPurses.Keep(turn, seat);
    }

    /// <summary>
    /// Shares are kept as fractions, so small shots add up too: 50 at a share of 0.01 gives 0.5.
    /// Only the rebate asks for the least bet; treasure and prize take their part of each paid
    /// shot.
    /// </summary>
    static void Gather(FishSeat seat, Bullet bullet)
    {
        if (bullet.FeedsRebate)
            seat.Purse.Rebate += bullet.Cost * FishSheet.RebateShare;
        seat.Purse.Treasure += bullet.Cost * FishSheet.TreasureShare;
        seat.Purse.Prize += bullet.Cost * FishSheet.PrizeShare;
    }

    /// <summary>Small fish in sight that are not in the net themselves.</summary>
    static SeaFish[] Nearby(Turn turn, FishTable table, SeaFish[] net)
    {
        // Fish of the net are left out because they are settled on their own and would otherwise
        // be paid twice. The random order makes it a draw of up to five, and the result is empty
        // when none fits.
        var (now, chance) = (Now(turn), turn.Chance("fish"));
        return
        [
            .. table
                .Fish.Values.Where(fish =>
                    fish.Pays <= MostStruckPays && fish.Kind.Trigger.Length == 0 && !net.Contains(fish) && FishShoals.IsSeen(fish, now)
                )
                .OrderBy(_ => chance.Next())
                .Take(MostStruck),
        ];
    }

    /// <summary>Hands over the first weapon that is owed.</summary>
    static object Arm(FishTable table, FishSeat seat, Bullet bullet, string name = "weapon")
    {
        // Something must be owed when this is called. The oldest goes first, at the bet of the
        // shot that won it and not that of the bullet which brings it now.
        var (spec, bet) = seat.Purse.Owed[0];
        var weapon = HeldWeapon.Make(table, FishWeapons.Find(spec)!, bet);
        seat.Purse.Owed.RemoveAt(0);
        seat.Purse.Weapons.Add(weapon);
        return Reward($"{(int)weapon.Kind.Action}", weapon.Spec, 0, 0, bullet, got: Got(weapon, ""), name: name);
    }

    /// <summary>Needs no cannon: the game tells at once what it swept over.</summary>
    static object GoOff(Turn turn, FishTable table, FishSeat seat, Bullet bullet, FishWeapon kind)
    {
        // Does by hand what Shoot does for other weapons, without a fire message. The blast costs
        // nothing but is stored as a bullet, so that Land can settle it when the game reports its
        // id, and GiveBack when no report comes.
        var weapon = HeldWeapon.Make(table, kind, bullet.Bet);
        weapon.Fired = 1;
        var blast = new Bullet(table.NewId("b"), 0, bullet.Bet, Now(turn), weapon);
        seat.Bullets[blast.Id] = blast;
        seat.Purse.Weapons.Add(weapon);
        return Reward($"{(int)kind.Action}", kind.Spec, 0, 0, bullet, got: Got(weapon, blast.Id));
    }

    /// <summary>
    /// An empty bulletId marks a weapon that is yet to be fired; a mine's carries the blast that is
    /// already under way.
    /// </summary>
    public static object Got(HeldWeapon weapon, string bulletId) =>
        new
        {
            bulletId,
            weapon.Uk,
            amount = weapon.Kind.Shots,
            amtOfShooting = 0,
            betFishCoins = weapon.Bet,
            mag = 0,
            weaponType = "1",
            weapon.Spec,
            extra = FishDraws.Extra(weapon),
        };

    static object Reward(
        string actType,
        string specId,
        long win,
        int multi,
        Bullet bullet,
        object? got = null,
        SeaFish[]? subs = null,
        int crack = 0,
        bool shake = false,
        bool praise = false,
        string name = ""
    )
    {
        // These keys are in each reward; those below are added only where they apply, and a crack
        // of 0 means none.
        var reward = new Dictionary<string, object?>
        {
            ["actType"] = actType,
            ["specId"] = specId,
            ["name"] = name,
            ["multi"] = multi,
            ["fishCoins"] = win,
        };
        if (shake)
            reward["shake"] = true;
        if (praise)
            reward["bigWinMarquee"] = "win";
        if (crack > 0)
            (reward["crackStage"], reward["frontTypes"]) = (crack, crack);
        if (got is not null)
            reward["gotWeapon"] = got;
        // Their coins are parts of the win and not additions to it: of (20 + 3 + 5) * 100 = 2800,
        // the list shows 300 and 500.
        if (subs is not null)
            reward["subFishList"] = subs.Select(fish => new
            {
                fish.Id,
                status = "skillKill",
                scriptId = fish.Group.Id,
                fishCoins = fish.Pays * bullet.Bet,
            });
        return reward;
    }
}
