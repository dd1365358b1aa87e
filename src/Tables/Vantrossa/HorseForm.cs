/*
 * Turns a loosely typed map with a "horseList" into typed events about the form of the horses,
 * short for a board and longer for a paper. The two main components read the map and raise one
 * event for each horse, chosen by its track. The item components take such a record and raise its
 * fields one by one, as sprite, texts, stars and share. The paper also gathers its records in one
 * list, which it raises whole after the last horse.
 */
using System.Globalization;

namespace BetGameModule;

/// <summary>What is known of a horse before the race, in short.</summary>
public sealed record HorseDiskData(string name, string rankList, string rating);

/// <summary>What is known of a horse at length: its last places, its stars, and in how many of its races it has won, in hundredths.</summary>
public sealed record HorseHistoryItemData(
    string name,
    string lastRanking,
    string rating,
    int track,
    int star1,
    int star2,
    int star3,
    int totalStar,
    float wp
);

public sealed record HorseHistoryMainData(List<HorseHistoryItemData> listHorseHistoryItemData);

public sealed class HorseDiskDataEvent : SceneEvent<HorseDiskData>;

public sealed class HorseHistoryMainDataEvent : SceneEvent<HorseHistoryMainData>;

public sealed class HorseHistoryItemDataEvent : SceneEvent<HorseHistoryItemData>;

/// <summary>The field on the betting board.</summary>
public sealed class HorseDiskInfoMain : Component
{
    /// <summary>With the form of the horse in each lane.</summary>
    public readonly HorseDiskDataEvent[] _OnHorseDiskDatasEvent = [.. Enumerable.Range(0, 6).Select(static _ => new HorseDiskDataEvent())];

    public void UpdateHorseDiskInfo(Dictionary<string, object?>? dicObj)
    {
        // Tracks count from 1 and the events from 0, so track 3 raises event 2. A track of 0 or 7
        // finds no event, and that horse is passed over without an error.
        foreach (var horse in dicObj.Maps("horseList"))
            _OnHorseDiskDatasEvent
                .ElementAtOrDefault(horse.Int("track") - 1)
                ?.Raise(new(horse.Text("name"), string.Join('/', horse.List<int>("lastRanking").Select(Written)), horse.Text("rating")));

        // Wins are coloured by rich text: last places 1, 3, 2 are shown as a yellow 1 followed by
        // /3/2.
        static string Written(int place) => place == 1 ? "<color=#FFE200>1</color>" : place.ToString(CultureInfo.InvariantCulture);
    }
}

public sealed class HorseDiskInfoItem : Component
{
    public BasicSpriteParameter _vantrossaRankParameter = new();
    public readonly SpriteEvent _OnRatingEvent = new();
    public readonly StringEvent _OnNameEvent = new(),
        _OnLastRank = new();

    public void Initialize(HorseDiskData data)
    {
        _OnRatingEvent.Raise(_vantrossaRankParameter.GetSprite(data.rating));
        _OnNameEvent.Raise(data.name);
        _OnLastRank.Raise(data.rankList);
    }
}

/// <summary>The field in the racing paper.</summary>
public sealed class HorseHistoryMain : Component
{
    public readonly SceneEvent _OnResetEvent = new();
    public readonly HorseHistoryMainDataEvent _OnInitializeEvent = new();

    /// <summary>With the past races of the horse in each lane.</summary>
    public readonly HorseHistoryItemDataEvent[] _OnHorseHistoryItemDataEvent =
    [
        .. Enumerable.Range(0, 6).Select(static _ => new HorseHistoryItemDataEvent()),
    ];

    /// <summary>
    /// Lives as long as the component and is filled anew by each Initialize. A listener that keeps
    /// it will see its list change with the next call.
    /// </summary>
    readonly HorseHistoryMainData _field = new([]);

    public void Initialize(Dictionary<string, object?>? dicObj)
    {
        // Without a list nothing is raised, not even the reset, so what was told before still
        // stands.
        if (!dicObj.Has("horseList"))
            return;
        // Raised before the first horse, so a listener that clears its rows here does not wipe out
        // the new ones.
        _OnResetEvent.Raise();
        _field.listHorseHistoryItemData.Clear();
        foreach (var horse in dicObj.Maps("horseList"))
        {
            var data = new HorseHistoryItemData(
                horse.Text("name"),
                string.Join(',', horse.List<int>("lastRanking")),
                horse.Text("rating"),
                horse.Int("track"),
                horse.Int("star1"),
                horse.Int("star2"),
                horse.Int("star3"),
                horse.Int("totalStar"),
                (float)horse.Number("wp")
            );
            // A horse with a track outside 1 to 6 still enters the list, though no lane event
            // tells of it.
            _field.listHorseHistoryItemData.Add(data);
            _OnHorseHistoryItemDataEvent.ElementAtOrDefault(data.track - 1)?.Raise(data);
        }

        // Must stay behind the loop, for only here is the list complete.
        _OnInitializeEvent.Raise(_field);
    }
}

/// <summary>Marks a horse in the paper. Its row says all that is known of it.</summary>
public sealed class HorseInformation : Component
{
    public void SetHorseInformation(string Information) { }
}

/// <summary>Marks the page on which all of them stand.</summary>
public sealed class HorseHistorySample : Component;

public sealed class HorseHistoryItem : Component
{
    /// <summary>
    /// Also the length of each row of star events, so a higher count lights five and no more.
    /// </summary>
    public const int MostStars = 5;

    public BasicSpriteParameter _vantrossaRankParameter = new();
    public readonly SpriteEvent _OnTotalRankEvent = new();
    public readonly StringEvent _OnNameEvent = new(),
        _OnLastRankEvent = new();
    public readonly BoolEvent[] _OnStart1Event = Stars(),
        _OnStart2Event = Stars(),
        _OnStart3Event = Stars();
    public readonly FloatEvent _OnWpEvent = new();

    public void Initialize(HorseHistoryItemData data)
    {
        _OnTotalRankEvent.Raise(_vantrossaRankParameter.GetSprite(data.rating));
        _OnNameEvent.Raise(data.name);
        _OnLastRankEvent.Raise(data.lastRanking);
        Light(_OnStart1Event, data.star1);
        Light(_OnStart2Event, data.star2);
        Light(_OnStart3Event, data.star3);
        _OnWpEvent.Raise(data.wp);
    }

    static BoolEvent[] Stars() => [.. Enumerable.Range(0, MostStars).Select(static _ => new BoolEvent())];

    static void Light(BoolEvent[] row, int count)
    {
        // Every star is told, the dark ones too, so that a row used again loses its old light. A
        // count of 3 gives true, true, true, false, false; 0 puts all five out.
        for (var i = 0; i < row.Length; i++)
            row[i].Raise(i < count);
    }
}
