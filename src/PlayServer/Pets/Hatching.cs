/*
 * Runs the hatching of eggs, from the choice of egg and nest to the pet that comes out. Start
 * takes both from the bag and makes a Brood of them at a free place, Strengthen raises its
 * potential for mana, and Finish ends it when its time is up, early for diamonds, or by giving up.
 * The broods, the bought places and the marks for firsts are kept together in the player's Nests,
 * loaded by Of and saved by Keep. Remaining time comes from Left, and prices, permissions and
 * answers are worked out from it anew on each call.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Eggs in their nests, and what comes out of them.</summary>
static class Hatching
{
    /// <summary>
    /// Potential starts at 100 or 70 and grows by 10 up to 120. An egg in a nest of its own element
    /// reaches the top after two steps for 20 mana, another after five for 50.
    /// </summary>
    const int SecondsPerDiamond = 600,
        OwnNest = 100,
        OtherNest = 70,
        MostPotential = 120,
        PotentialStep = 10,
        ManaToStrengthen = 10;

    /// <summary>The very first egg hatches while its player looks on, and a letter with the next one comes soon after.</summary>
    const int FirstSeconds = 45,
        FirstChips = 2_000;

    /// <summary>By the egg's level.</summary>
    static readonly int[] Seconds = [0, 1800, 4 * 3600, 12 * 3600],
        Gold = [0, 5, 25, 100];

    /// <summary>Each with the VIP level and the diamonds that it takes, and by how many percent it is faster.</summary>
    static readonly (string Title, int Vip, int Diamonds, int Speed)[] Places =
    [
        ("nest.window", 0, 0, 0),
        ("nest.stove", 0, 80, 10),
        ("nest.cushion", 2, 0, 25),
        ("nest.cloud", 4, 0, 50),
    ];

    /// <summary>An egg that is ready waits to be opened; the first ones wait to be found.</summary>
    [Shines("petCulture")]
    public static bool HasNews(Call call) =>
        Of(call) is var nests && (nests.Broods.Exists(brood => Left(call, brood) == 0) || (!nests.HasBegun && HasFirstEggs(call)));

    /// <summary>Whoever has looked in once and comes back much later finds them cold.</summary>
    static bool HasFirstEggs(Call call) =>
        call.Store.Load<PetBag>(call.Uid) is var bag
        && (!bag.HasBegun || bag.Stacks.Exists(stack => stack.Group == PetBag.Egg && !stack.IsCold(call.Now)));

    [Get("/api/petSystem/culture/list")]
    static object List(Call call)
    {
        PetBag.Of(call, call.Uid);
        return Answer(call, Of(call));
    }

    [Post("/api/petSystem/culture/eggList")]
    static object Eggs(Call call) => new { eggList = Offer(call, PetBag.Egg, call.Body.Text("diskId")) };

    [Post("/api/petSystem/culture/diskList")]
    static object Disks(Call call)
    {
        // Nests in use count along with those in the bag, because Start moves a nest from the bag
        // into its brood and Finish moves it back. Without them a player could gather new nests by
        // keeping the old ones busy.
        var (bag, nests) = (PetBag.Of(call, call.Uid), Of(call));
        // Three nests are there from the beginning. Whoever has opened all places gets one for the last of them, too.
        if (
            bag.Stacks.Where(static stack => stack.Group == PetBag.Nest).Sum(static stack => stack.Count) + nests.Broods.Count
            < Enumerable.Range(0, Places.Length).Count(place => IsOpen(call, nests, place))
        )
        {
            // One call adds one nest at most, even if more places than that are without one.
            bag.Put(call, PetBag.Nest, Pets.NestOf(Pets.Red));
            bag.Keep(call, call.Uid);
        }

        return new { diskList = Offer(call, PetBag.Nest, call.Body.Text("eggId")) };
    }

    [Post("/api/petSystem/culture/startHatch")]
    static object Start(Call call)
    {
        var (nests, place, egg, nest) = (Of(call), call.Body.Int("holeIndex"), call.Body.Text("eggId"), call.Body.Text("diskId"));
        // This keeps one brood to a place, which Find relies on when it returns the first match.
        if (nests.Find(place) is not null || !IsOpen(call, nests, place))
            return call.Refuse("569.001", "nest.taken");
        var bag = PetBag.Of(call, call.Uid);
        // The bag is kept only after both were taken, so a missing nest does not reach the Keep
        // below with the egg already gone.
        if (!bag.Take(call, PetBag.Egg, egg) || !bag.Take(call, PetBag.Nest, nest))
            return call.Refuse("569.003", "nest.gone");
        bag.Keep(call, call.Uid);
        // A level 2 egg on the cushion takes 14400 * (100 - 25) / 100 = 10800 seconds. The first
        // brood takes 45 seconds whatever its level and place, so HasBegun must be read here
        // before the next line sets it.
        var seconds = nests.HasBegun ? Seconds[Pets.Read(egg).Level] * (100 - Places[place].Speed) / 100 : FirstSeconds;
        nests.HasBegun = true;
        nests.Broods.Add(new Brood(place, egg, nest, call.Now + seconds, PotentialOf(egg, nest), seconds));
        Keep(call, nests);
        return Answer(call, nests);
    }

    [Post("/api/petSystem/culture/detail")]
    static object Detail(Call call) =>
        Of(call).Find(call.Body.Int("holeIndex")) is { } brood ? Describe(call, brood) : call.Refuse("569.004", "nest.gone");

    [Post("/api/petSystem/culture/strengthen")]
    static object Strengthen(Call call)
    {
        var nests = Of(call);
        if (nests.Find(call.Body.Int("holeIndex")) is not { } brood)
            return call.Refuse("569.004", "nest.gone");
        // Asked before the mana is taken, so that a brood which is ready or already at 120 costs
        // nothing.
        if (!CanGrow(call, brood))
            return call.Refuse("569.006", "b301");
        if (!call.Wallet.Take(Currency.ManaStone, ManaToStrengthen, "strengthen"))
            return call.Refuse("569.002", "b300");
        // A Brood is not changed in place; a copy takes its position in the list. IndexOf compares
        // by value, and since no two broods share a place it finds the right one.
        var better = brood with { Potential = Math.Min(MostPotential, brood.Potential + PotentialStep) };
        nests.Broods[nests.Broods.IndexOf(brood)] = better;
        Keep(call, nests);
        return Describe(call, better);
    }

    /// <summary>
    /// Only a preview. Finish works out the price again, so it can be lower by then.
    /// </summary>
    [Post("/api/petSystem/culture/soonHatchPreview")]
    static object Soon(Call call) =>
        Of(call).Find(call.Body.Int("holeIndex")) is { } brood
            ? new { costDiamond = PriceOf(call, brood) }
            : call.Refuse("569.004", "nest.gone");

    [Post("/api/petSystem/culture/finishHatchPreview")]
    static object Abandon(Call call) =>
        Of(call).Find(call.Body.Int("holeIndex")) is { } brood
            ? new { reward = new { gold = Consolation(brood) } }
            : call.Refuse("569.004", "nest.gone");

    [Post("/api/petSystem/culture/unlock")]
    static object Unlock(Call call)
    {
        var (nests, place) = (Of(call), call.Body.Int("holeIndex"));
        // The range is checked first because the next test indexes Places. A place without a price
        // opens by VIP level alone, so there is nothing to buy.
        if (place < 0 || place >= Places.Length || Places[place].Diamonds == 0 || IsOpen(call, nests, place))
            return call.Refuse("569.004", "nest.taken");
        if (!call.Wallet.Take(Currency.Diamond, Places[place].Diamonds, "petUnlock"))
            return call.Refuse("569.005", "a058");
        nests.Opened.Add(place);
        Keep(call, nests);
        return Answer(call, nests);
    }

    [Post("/api/petSystem/culture/finishHatch")]
    static object Finish(Call call)
    {
        var (nests, how) = (Of(call), call.Body.Text("type"));
        // The place is not asked to be open here. A brood can be finished even if its player's VIP
        // level has fallen below what the place takes.
        if (nests.Find(call.Body.Int("holeIndex")) is not { } brood || how is not ("normal" or "soon" or "giveup"))
            return call.Refuse("569.004", "nest.gone");
        if (how == "normal" && Left(call, brood) > 0)
            return call.Refuse("569.007", "nest.early");
        // Payment comes before the brood is removed, so a player without enough diamonds keeps it
        // as it was.
        if (how == "soon" && !call.Wallet.Take(Currency.Diamond, PriceOf(call, brood), "petSoon"))
            return call.Refuse("569.005", "a058");
        nests.Broods.Remove(brood);
        var bag = PetBag.Of(call, call.Uid);
        // Whoever breaks down all of his pets has had his first one.
        var isFirst = how != "giveup" && !nests.HasHatched && !bag.Stacks.Exists(static stack => stack.Group == PetBag.Pet);
        // Set only after isFirst was worked out, as that asks for the old value. Giving up leaves
        // the mark alone, so a later pet can still be the first.
        nests.HasHatched |= how != "giveup";
        Keep(call, nests);
        // A nest lasts; only the egg is used up.
        bag.Put(call, PetBag.Nest, brood.Nest);
        var pet = how == "giveup" ? null : Draw(call, brood);
        // Counted before the pet is put into the bag; afterwards no pet would be new.
        var isNew = pet is not null && bag.CountOf(pet.Id) == 0;
        if (pet is not null)
            bag.Put(call, PetBag.Pet, pet.Id);
        bag.Keep(call, call.Uid);
        // The egg in the letter has the element of the one just hatched, but level 2.
        if (isFirst)
            Mails.Send(
                call,
                call.Uid,
                new Letter("pets.letter", "pets.letterText")
                {
                    Chip = FirstChips,
                    Egg = Pets.EggOf(Pets.Read(brood.Egg).Element, 2),
                    Keys = 1,
                }
            );
        // The gold follows the level of the egg, not of the pet, and is rounded up: level 2 at
        // potential 70 gives (25 * 70 + 99) / 100 = 18.
        var gold = pet is null ? Consolation(brood) : GiftOf(brood, brood.Potential);
        call.Wallet.Give(Currency.Gold, gold, "hatch");
        return Answer(
            call,
            nests,
            (
                "reward",
                new
                {
                    pet = pet is null
                        ? null
                        : new
                        {
                            petId = pet.Id,
                            type = pet.Element,
                            level = pet.Level,
                        },
                    petUpgrade = pet is not null && pet.Level > Pets.Read(brood.Egg).Level,
                    isNew,
                    gold,
                }
            )
        );
    }

    /// <summary>Full potential always brings the egg's own level, more of it sometimes the next; with less it may be one lower.</summary>
    static Pet Draw(Call call, Brood brood)
    {
        var ((element, level), chance) = (Pets.Read(brood.Egg), call.Chance("hatch"));
        // At potential 120, rolls 0 to 19 raise the level and none lowers it. At 100 it stays. At
        // 70, rolls 70 to 99 lower it, which is 30 in 100.
        var roll = chance.Next(100);
        if (roll < brood.Potential - 100)
            level++;
        else if (roll >= brood.Potential)
            level--;
        // The clamp holds a level 1 egg at 1 and one of the highest level where it is. Pets.All
        // needs at least one pet for each element and level, or there is nothing to choose from.
        var choice = Pets.All.Where(pet => pet.Element == element && pet.Level == Math.Clamp(level, 1, Pets.MostLevel)).ToArray();
        return choice[chance.Next(choice.Length)];
    }

    /// <summary>An egg likes a nest of its own element. It is the pair's: 0 until the other one is named.</summary>
    static int PotentialOf(string egg, string nest) =>
        egg.Length == 0 || nest.Length == 0 ? 0
        : Pets.Read(egg).Element == Pets.Read(nest).Element ? OwnNest
        : OtherNest;

    /// <summary>The gold that a pet brings along.</summary>
    static int GiftOf(Brood brood, int potential) => (Gold[Pets.Read(brood.Egg).Level] * potential + 99) / 100;

    /// <summary>
    /// Giving up brings 1, 5 or 20 gold for levels 1 to 3, whatever the potential.
    /// </summary>
    static int Consolation(Brood brood) => Gold[Pets.Read(brood.Egg).Level] / 5;

    /// <summary>
    /// Each begun ten minutes cost a diamond: 601 seconds left make (601 + 599) / 600 = 2, 600 make
    /// 1, and 0 make 0.
    /// </summary>
    static int PriceOf(Turn turn, Brood brood) => (int)((Left(turn, brood) + SecondsPerDiamond - 1) / SecondsPerDiamond);

    static bool CanGrow(Turn turn, Brood brood) => brood.Potential < MostPotential && Left(turn, brood) > 0;

    static long Left(Turn turn, Brood brood) => turn.Left(brood.Until, brood.Seconds);

    /// <summary>
    /// The VIP level is compared anew each time, so a place can close again, while a bought one
    /// stays in Opened. A place outside the list counts as closed, which lets callers pass the
    /// player's number straight in.
    /// </summary>
    static bool IsOpen(Call call, Nests nests, int place) =>
        place >= 0
        && place < Places.Length
        && call.Player.Vip >= Places[place].Vip
        && (Places[place].Diamonds == 0 || nests.Opened.Contains(place));

    /// <summary>
    /// The same id can lie in several stacks, so they are added up into one entry after the cold
    /// ones are left out. PotentialOf wants the egg first, hence the two orders of its arguments.
    /// </summary>
    static object Offer(Call call, string group, string other) =>
        PetBag
            .Of(call, call.Uid)
            .Stacks.Where(stack => stack.Group == group && !stack.IsCold(call.Now))
            .GroupBy(static stack => stack.Id)
            .Select(stacks => new
            {
                level = Pets.Read(stacks.Key).Level,
                type = Pets.Read(stacks.Key).Element,
                id = stacks.Key,
                count = stacks.Sum(static stack => stack.Count),
                potential = group == PetBag.Egg ? PotentialOf(stacks.Key, other) : PotentialOf(other, stacks.Key),
            });

    /// <summary>
    /// The words follow what Draw can really do: "best" needs a level above the egg's, "fair" one
    /// below it. A level 1 egg at 70 therefore reads "good", as it cannot fall. The gold shown is
    /// what one more strengthening would bring, held at 120.
    /// </summary>
    static object Describe(Call call, Brood brood)
    {
        var place = Places[brood.Place];
        return new
        {
            mixId = brood.MixId,
            seconds = Left(call, brood),
            potential = brood.Potential,
            potentialContent = call.Say(
                (brood.Potential, Pets.Read(brood.Egg).Level) switch
                {
                    (> 100, < Pets.MostLevel) => "nest.best",
                    (< 100, > 1) => "nest.fair",
                    _ => "nest.good",
                }
            ),
            canStregnthen = CanGrow(call, brood),
            potentialGold = GiftOf(brood, Math.Min(MostPotential, brood.Potential + PotentialStep)),
            manaStone = ManaToStrengthen,
            costDiamond = PriceOf(call, brood),
            title = call.Say(place.Title),
            vipLimit = place.Vip,
            speed = place.Speed,
            assetInfo = call.Wallet.Describe(),
        };
    }

    static Dictionary<string, object> Answer(Call call, Nests nests, params (string Name, object Value)[] more) =>
        new(more.Select(static one => KeyValuePair.Create(one.Name, one.Value)))
        {
            ["holeList"] = Places
                .Select(
                    (place, index) =>
                    {
                        // The index in Places is the number that the game sends back and that
                        // Broods and Opened store. Moving an entry of Places would move players'
                        // broods and purchases to other places.
                        var (brood, isOpen) = (nests.Find(index), IsOpen(call, nests, index));
                        return new
                        {
                            holeIndex = index,
                            title = call.Say(place.Title),
                            vipLimit = place.Vip,
                            unLock = new { diamond = isOpen ? 0 : place.Diamonds },
                            status = isOpen ? 0 : 1,
                            speed = place.Speed,
                            used = brood is not null,
                            seconds = brood is null ? 0 : Left(call, brood),
                            mixId = brood?.MixId ?? "",
                            unLockStatus = isOpen ? 0
                            : place.Vip > call.Player.Vip ? 1
                            : 2,
                        };
                    }
                )
                .ToArray(),
            ["assetInfo"] = call.Wallet.Describe(),
        };

    static Nests Of(Call call) => call.Store.Load<Nests>(call.Uid);

    /// <summary>
    /// Each change of the nests is saved through here, so that IsOnce is set along with it.
    /// </summary>
    static void Keep(Call call, Nests nests)
    {
        call.IsOnce = true;
        call.Store.Save(call.Uid, nests);
    }

    /// <param name="Seconds">How long it takes in all.</param>
    sealed record Brood(int Place, string Egg, string Nest, long Until, int Potential, int Seconds = 12 * 3600)
    {
        public string MixId => $"{Egg}_{Nest}";
    }

    sealed record Nests : IKept
    {
        public static string KeptAs => "Hatching.Nests";

        /// <summary>
        /// Set by the first Start. It ends the short first hatching and the light for first eggs in
        /// HasNews.
        /// </summary>
        public bool HasBegun { get; set; }

        /// <summary>A pet has come out of an egg.</summary>
        public bool HasHatched { get; set; }

        /// <summary>Places that were bought.</summary>
        public List<int> Opened { get; init; } = [];

        public List<Brood> Broods { get; init; } = [];

        public Brood? Find(int place) => Broods.Find(brood => brood.Place == place);
    }
}
