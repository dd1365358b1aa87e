/*
 * Sells eggs for stones from two machines and keeps, for each player, a count of draws that earns
 * a certain egg of the highest level. List shows prices and the count; Run checks the request,
 * takes the stones, moves the count, rolls the eggs and puts them into the bag. Both take their
 * prices from CostOf, so the price shown is the price taken. The count lives in Luck, which
 * HasNews reads as well.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Stones buy eggs. Nobody has to wait for a rare one longer than the bar is long.</summary>
static class EggLottery
{
    const int DrawsToTheBest = 30,
        Many = 10;

    const string AnyElement = "all";

    static readonly string[] Types = [.. Pets.Elements, AnyElement];

    /// <param name="Cost">Stones of one colour for one draw; ten are sold for nine.</param>
    /// <param name="Odds">Percent of each level.</param>
    sealed record Machine(string Class, int Cost, params int[] Odds);

    /// <summary>
    /// The odds of a machine must add up to 100, since LevelOf walks along them with a roll from 0
    /// to 99 and has no other end. The leading 0 of gold keeps level 1 out of it.
    /// </summary>
    static readonly Machine[] Machines = [new("egg", 5, 80, 17, 3), new("gold", 15, 0, 85, 15)];

    /// <summary>One of the best is certain by now.</summary>
    public static bool HasNews(Call call) => call.Store.Load<Luck>(call.Uid).Draws >= DrawsToTheBest;

    [Get("/api/petSystem/lotteryList")]
    static object List(Call call)
    {
        PetBag.Of(call, call.Uid);
        return Answer(
            call,
            call.Store.Load<Luck>(call.Uid),
            (
                "lotteryMachine",
                Machines.Select(machine => new
                {
                    @class = machine.Class,
                    title = call.Say($"lottery.{machine.Class}"),
                    typeList = Types.Select(type => new
                    {
                        type,
                        data = new[] { 1, Many }.Select(count => new { cost = CostOf(machine, type, count), count }),
                    }),
                })
            )
        );
    }

    [Post("/api/petSystem/lotteryRun")]
    static object Run(Call call)
    {
        var (machine, type, count, isBest) = (
            Array.Find(Machines, one => one.Class == call.Body.Text("class")),
            call.Body.Text("type"),
            call.Body.Int("count"),
            call.Body.Flag("guarantee")
        );
        var luck = call.Store.Load<Luck>(call.Uid);
        // The certain egg comes singly. Its type is not checked, because an unknown one only leads
        // to a random element below.
        if (machine is null || count is not (1 or Many) || isBest && count > 1 || !isBest && !Types.Contains(type))
            return call.Refuse("572.001", "nest.gone");
        if (isBest && luck.Draws < DrawsToTheBest)
            return call.Refuse("572.002", "lottery.early");
        if (!isBest)
        {
            var cost = CostOf(machine, type, count);
            var stones = type == AnyElement ? Pets.Elements.Select(Explore.StoneOf).ToArray() : [Explore.StoneOf(type)];
            // An egg of any element is paid in several colours, so all are checked before the
            // first is taken.
            if (Array.Exists(stones, stone => call.Wallet[stone] < cost))
                return call.Refuse("572.003", "lottery.tooFew");
            foreach (var stone in stones)
                call.Wallet.Take(stone, cost, "lottery");
        }

        // The certain egg uses up 30 draws instead of clearing the count: 34 leaves 4 towards the
        // next one.
        luck.Draws = isBest ? luck.Draws - DrawsToTheBest : luck.Draws + count;
        call.Store.Save(call.Uid, luck);
        var (bag, chance) = (PetBag.Of(call, call.Uid), call.Chance("lottery"));
        // The array fixes the rolls. The eggs are walked twice, for the bag and for the answer,
        // and a lazy sequence would roll again.
        var eggs = Enumerable
            .Range(0, count)
            .Select(_ =>
                Pets.EggOf(
                    Pets.Elements.Contains(type) ? type : Pets.Elements[chance.Next(3)],
                    isBest ? Pets.MostLevel : LevelOf(machine, chance.Next(100))
                )
            )
            .ToArray();
        foreach (var egg in eggs)
            bag.Put(call, PetBag.Egg, egg);
        bag.Keep(call, call.Uid);
        return Answer(
            call,
            luck,
            (
                "reward",
                eggs.Select(static egg => new
                {
                    level = Pets.Read(egg).Level,
                    type = Pets.Read(egg).Element,
                    id = egg,
                })
            )
        );
    }

    /// <summary>
    /// With odds of 80, 17 and 3, a roll of 79 gives level 1; 90 leaves 10 after the first step,
    /// which is under 17, so level 2; 97 leaves 17 and then 0, so level 3.
    /// </summary>
    static int LevelOf(Machine machine, int roll)
    {
        var level = 0;
        while (roll >= machine.Odds[level])
            roll -= machine.Odds[level++];
        return level + 1;
    }

    /// <summary>For an egg of any element each colour gives a third, rounded up.</summary>
    static int CostOf(Machine machine, string type, int count)
    {
        // Ten draws at 5 stones cost 5 * 9 = 45, or (45 + 2) / 3 = 15 of each colour for any
        // element; a single one costs (5 + 2) / 3 = 2 of each.
        var cost = machine.Cost * (count == Many ? Many - 1 : 1);
        return type == AnyElement ? (cost + 2) / 3 : cost;
    }

    static Dictionary<string, object> Answer(Call call, Luck luck, (string Name, object Value) more) =>
        new()
        {
            [more.Name] = more.Value,
            ["guaranteeValue"] = luck.Draws,
            ["guaranteeThreshold"] = DrawsToTheBest,
            ["gachaValueDescription"] = call.Say("lottery.best"),
            ["assetInfo"] = call.Wallet.Describe(),
        };

    sealed record Luck : IKept
    {
        public static string KeptAs => "EggLottery.Luck";

        /// <summary>Since the last certain one.</summary>
        public int Draws { get; set; }
    }
}
