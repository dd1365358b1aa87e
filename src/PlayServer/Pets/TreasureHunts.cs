/*
 * Runs the treasure hunts: a player seats pets at a place, they walk until its steps are covered,
 * and the chest is then collected for chips. No timer runs; StateOf and Walked work out the
 * progress from the setting-out times whenever somebody asks. Go adds hunters, Collect pays out
 * and empties the place, and both answer with the whole list again through Answer. The hunts and
 * the pet bag are stored separately, so both handlers have to save both.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Pets walk to a treasure and bring it home. Each walks a step a minute, so that two are there in half the time.</summary>
static class TreasureHunts
{
    /// <summary>
    /// StateOf gives one of these, or 0 for a place that is empty and still has a treasure today.
    /// The game receives the number as the treasure's type.
    /// </summary>
    const int Available = 1,
        Done = 2,
        Waiting = 3;

    /// <param name="Seats">All of them taken, it lasts as many hours.</param>
    sealed record Place(string Id, int Level, int Seats, int Hours, long Chips)
    {
        /// <summary>
        /// Walker-minutes needed in all. The reef needs 8 * 60 * 2 = 960 steps: two pets cover them
        /// in 480 minutes, the promised 8 hours, and one alone takes 16.
        /// </summary>
        public int Steps => Hours * 60 * Seats;
    }

    static readonly Place[] Places = [new("meadow", 1, 1, 4, 5_000), new("reef", 2, 2, 8, 20_000), new("volcano", 3, 3, 12, 80_000)];

    /// <summary>A chest is full.</summary>
    [Shines("petTreasureHunter")]
    public static bool HasNews(Call call)
    {
        var hunts = Of(call);
        // Only a full chest counts as news; an empty place that could be hunted does not.
        return Array.Exists(Places, place => StateOf(call, place, hunts.At(place.Id)) == Available);
    }

    [Get("/api/petSystem/treasureHunt/list")]
    static object List(Call call) => Answer(call, Of(call));

    [Post("/api/petSystem/treasureHunt/run")]
    static object Go(Call call)
    {
        var (hunts, pet, seat) = (Of(call), call.Body.Text("petId"), call.Body.Int("seatNo"));
        // The seat is checked against the place before the hunt is looked up. The order also
        // matters to the compiler: place and hunt are assigned for certain only when all four
        // tests have failed.
        if (
            Find(call) is not { } place
            || seat < 1
            || seat > place.Seats
            || hunts.At(place.Id) is var hunt && hunt.Hunters.Exists(one => one.Seat == seat)
        )
            return call.Refuse("573.001", "hunt.taken");
        // Waiting passes, so further pets may join a hunt that is under way as long as a seat is
        // free.
        if (StateOf(call, place, hunt) is Available or Done)
            return call.Refuse("573.002", "hunt.tomorrow");
        // The level must be exactly that of the place, not merely high enough. An unknown pet
        // gives null here, which also differs and is refused.
        if (Pets.Find(pet)?.Level != place.Level)
            return call.Refuse("573.003", "hunt.level");
        var bag = PetBag.Of(call, call.Uid);
        // Send marks one pet as away and can fail, so it comes before the hunter is added: a
        // refusal leaves the hunt unchanged.
        if (!bag.Send(pet, 1))
            return call.Refuse("573.004", "nest.gone");
        bag.Keep(call, call.Uid);
        hunt.Hunters.Add(new Hunter(seat, pet, call.Now));
        call.Store.Save(call.Uid, hunts);
        return Answer(call, hunts);
    }

    [Post("/api/petSystem/treasureHunt/collect")]
    static object Collect(Call call)
    {
        var hunts = Of(call);
        if (Find(call) is not { } place || hunts.At(place.Id) is var hunt && StateOf(call, place, hunt) != Available)
            return call.Refuse("573.005", "hunt.early");
        var bag = PetBag.Of(call, call.Uid);
        // The opposite of the Send in Go: a count of -1 brings each pet home again.
        foreach (var hunter in hunt.Hunters)
            bag.Send(hunter.Pet, -1);
        bag.Keep(call, call.Uid);
        // The first in the list is the one who was seated first. It has to be read before the list
        // is cleared, since the reply names it.
        var finder = hunt.Hunters[0].Pet;
        // It is the treasure of the day on which they set out: whoever looks in each evening finds one each evening.
        (hunt.Day, hunt.DayBefore) = (Seasons.DayOf(Math.Min(call.Now, hunt.Hunters.Min(static one => one.Since))).Number, hunt.Day);
        // Day is worked out from the hunters, so they may go only now. With the list empty,
        // StateOf judges by the days alone: a hunt begun on day 10 and collected on day 11 leaves
        // the place free at once, while one collected on day 10 leaves it Done.
        hunt.Hunters.Clear();
        call.Store.Save(call.Uid, hunts);
        call.Wallet.Give(Currency.Chip, place.Chips, "treasure hunt");
        // Built after the wallet was paid, so that assetInfo already holds the new chips. The
        // entries added below exist only in the reply to a collect.
        var reply = Answer(call, hunts);
        reply["collect"] = new { treasure = new { treasureType = "chest", treasureLevel = place.Level }, chip = place.Chips };
        reply["petId"] = finder;
        reply["content"] =
            $"{string.Format(call.Say("hunt.found"), call.Say(Pets.Find(finder)!.Name))}@{call.Say(StateOf(call, place, hunt) == Done ? "hunt.tomorrow" : "hunt.next")}";
        return reply;
    }

    /// <summary>Each hunt has one group, and it is named like it.</summary>
    static Place? Find(Call call) =>
        Array.Find(Places, place => place.Id == call.Body.Text("treasureHuntId") && place.Id == call.Body.Text("groupId"));

    /// <summary>A place has one treasure a day.</summary>
    static int StateOf(Turn turn, Place place, Hunt hunt) =>
        hunt.Hunters.Count > 0
            ? Walked(turn, place, hunt) >= place.Steps
                ? Available
                : Waiting
            : Seasons.DayOf(turn.Now).Number is var today && (hunt.Day == today || hunt.DayBefore == today)
                ? Done
                : 0;

    /// <summary>Who set out later than now has come home: the machine's clock was set back.</summary>
    static long Walked(Turn turn, Place place, Hunt hunt) =>
        Math.Min(place.Steps, hunt.Hunters.Sum(hunter => hunter.Since > turn.Now ? place.Steps * 60 : turn.Now - hunter.Since) / 60);

    /// <summary>
    /// Rounds up, so that 0 appears only when the chest is full. With 859 steps left and two
    /// hunters it is (859 + 1) / 2 = 430 minutes. An empty place gives 0 as well and avoids a
    /// division by zero.
    /// </summary>
    static long MinutesLeft(Turn turn, Place place, Hunt hunt) =>
        hunt.Hunters.Count is > 0 and var hunters ? (place.Steps - Walked(turn, place, hunt) + hunters - 1) / hunters : 0;

    static Dictionary<string, object> Answer(Call call, Hunts hunts) =>
        new()
        {
            ["list"] = Places
                .Select(place =>
                {
                    // At gives an empty hunt for a place never visited, so each place is listed
                    // even for a new player.
                    var hunt = hunts.At(place.Id);
                    return new
                    {
                        treasureHuntId = place.Id,
                        level = place.Level,
                        pic = place.Id,
                        running = hunt.Hunters.Count > 0,
                        title = call.Say($"hunt.{place.Id}"),
                        group = new[]
                        {
                            new
                            {
                                // The group carries the id of its place. Find expects the same
                                // text back in both treasureHuntId and groupId.
                                groupId = place.Id,
                                petList = Enumerable
                                    .Range(1, place.Seats)
                                    .Select(seat => (Seat: seat, Pet: hunt.Hunters.Find(hunter => hunter.Seat == seat)?.Pet ?? ""))
                                    .Select(one => new
                                    {
                                        petId = one.Pet,
                                        name = Pets.Find(one.Pet) is { } pet ? call.Say(pet.Name) : "",
                                        seatNo = one.Seat,
                                    }),
                                treasure = new
                                {
                                    treasureLevel = place.Level,
                                    treasureType = "chest",
                                    type = StateOf(call, place, hunt),
                                    collectTreshold = place.Steps,
                                    collectValue = Walked(call, place, hunt),
                                    chip = place.Chips,
                                    minutesLeft = MinutesLeft(call, place, hunt),
                                },
                            },
                        },
                    };
                })
                .ToArray(),
            ["rewardUrl"] = PrintedPage.AddressOf(call, "pets"),
            ["rewardRecord"] = "",
            ["rewardContent"] = "",
            ["assetInfo"] = call.Wallet.Describe(),
        };

    static Hunts Of(Call call) => call.Store.Load<Hunts>(call.Uid);

    /// <summary>
    /// Since is in seconds, as is the call's Now. Walked adds up the seconds of all hunters before
    /// it divides by 60, so 90 and 45 seconds make 2 steps together.
    /// </summary>
    sealed record Hunter(int Seat, string Pet, long Since);

    sealed record Hunt
    {
        /// <summary>The day that the last treasure belongs to.</summary>
        public long Day { get; set; }

        /// <summary>That of the one before: the machine's clock may have been a day ahead meanwhile.</summary>
        public long DayBefore { get; set; }

        public List<Hunter> Hunters { get; init; } = [];
    }

    sealed record Hunts : IKept
    {
        public static string KeptAs => "TreasureHunts.Hunts";

        public Dictionary<string, Hunt> All { get; init; } = [];

        /// <summary>
        /// A missing hunt is put into All as well as returned. Without that, the hunter that Go
        /// adds would sit in an object that Save never sees.
        /// </summary>
        public Hunt At(string place) => All.TryGetValue(place, out var hunt) ? hunt : All[place] = new Hunt();
    }
}
