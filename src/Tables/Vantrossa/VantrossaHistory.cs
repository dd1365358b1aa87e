/*
 * Turns the table's data on past races into short result lines and a full page with names.
 * VantrossaHistoryList reads the last races and raises one event per line, which a
 * VantrossaHistoryListItem can turn into texts. VantrossaHistoryPlayer stores longer histories in
 * a VantrossaParameter, from which VantrossaHistoryContent fills one entry by its index. Both ways
 * read the horses through HorsesOf, so track numbers stay within 1 to 6 and can serve as sprite
 * indexes.
 */
using BetModule;

namespace BetGameModule;

/// <summary>The horses of one race, as they came in.</summary>
public sealed record VantrossaHistoryRankArrayData(int[] rankArray);

public sealed record VantrossaHistoryRankArrayMain(List<VantrossaHistoryRankArrayData> listRankArrayData);

public sealed class VantrossaHistoryRankArrayDataEvent : SceneEvent<VantrossaHistoryRankArrayData>;

/// <summary>What is known of past races.</summary>
public sealed class VantrossaParameter
{
    /// <summary>
    /// Written by VantrossaHistoryPlayer.SetHistory and read by VantrossaHistoryContent.CheckRanks,
    /// so both must be given the same object for the page to show anything.
    /// </summary>
    public Two_Dimensional_Array[] HistoryRanks { get; set; } = [];
}

/// <summary>The last results, in short.</summary>
public sealed class VantrossaHistoryList : Component
{
    public int _showMaxHistory = 6;
    public readonly VantrossaHistoryRankArrayDataEvent[] _OnVantrossaHistoryRankArrayDataEvent =
    [
        .. Enumerable.Range(0, 6).Select(static _ => new VantrossaHistoryRankArrayDataEvent()),
    ];
    public readonly SceneEvent[] _OnCloseEvent = [.. Enumerable.Range(0, 6).Select(static _ => new SceneEvent())];

    /// <summary>
    /// One list is used over and over: UpdateHistory empties it and fills it again, so a listener
    /// shouldn't count on it staying the same.
    /// </summary>
    readonly VantrossaHistoryRankArrayMain _races = new([]);

    public void UpdateHistory(Dictionary<string, object?>? dicData)
    {
        // Data without these races leaves the lines as they are and doesn't close them.
        if (dicData.Map("last6History") is not { } history || !history.Has("horseRank"))
            return;
        _races.listRankArrayData.Clear();
        foreach (var race in history.List<object?>("horseRank"))
            _races.listRankArrayData.Add(new(Array.ConvertAll(VantrossaHistoryPlayer.HorsesOf(race), static horse => horse.Int("track"))));
        ShowHistory(_races);
    }

    public void ShowHistory(VantrossaHistoryRankArrayMain rankData)
    {
        // The limit can be lowered through _showMaxHistory but not raised past the number of
        // events. A line without a race, or with fewer than two horses in it, is closed.
        for (var line = 0; line < Math.Min(_showMaxHistory, _OnCloseEvent.Length); line++)
            if (rankData.listRankArrayData.ElementAtOrDefault(line) is { rankArray.Length: > 1 } race)
                _OnVantrossaHistoryRankArrayDataEvent[line].Raise(race);
            else
                _OnCloseEvent[line].Raise();
    }
}

public sealed class VantrossaHistoryListItem : Component
{
    public readonly BoolEvent _OnLayoutEvent = new();

    /// <summary>With the winner; and with the first two, the smaller number first.</summary>
    public readonly StringEvent _OnFistEvent = new(),
        _OnTicketEvent = new();

    /// <summary>
    /// Needs at least two horses, which VantrossaHistoryList.ShowHistory checks before it raises a
    /// race. A race won by 5 ahead of 2 gives "5" and "2 - 5".
    /// </summary>
    public void UpdateHistory(VantrossaHistoryRankArrayData data)
    {
        var (first, second) = (data.rankArray[0], data.rankArray[1]);
        _OnLayoutEvent.Raise(true);
        _OnFistEvent.Raise($"{first}");
        _OnTicketEvent.Raise($"{Math.Min(first, second)} - {Math.Max(first, second)}");
    }

    public void Close() => _OnLayoutEvent.Raise(false);
}

/// <summary>Marks the page of past races.</summary>
public sealed class VantrossaHistoryInfo : Component;

/// <summary>Past races with the names of their horses, and the best horses of every lane.</summary>
public sealed class VantrossaHistoryPlayer : Component
{
    const int Lanes = 6,
        OfLane = 3;

    /// <summary>
    /// The page is put far out of sight and not switched off; ShowHistory tells the two states
    /// apart by Y alone.
    /// </summary>
    static readonly Vector3 Away = new(0, -1000, 0);

    public readonly IntEvent onHistoryCount = new();

    public required VantrossaParameter parameter { get; init; }

    public required SceneObject HistoryInfoObject { get; init; }

    /// <summary>Three for each lane.</summary>
    public required Label[] WRHorseName { get; init; }

    public required Label[] WRHorsePercent { get; init; }

    /// <summary>Only those that have a lane.</summary>
    public static Dictionary<string, object?>[] HorsesOf(object? race) =>
        race is List<object?> horses
            ? [.. horses.OfType<Dictionary<string, object?>>().Where(static horse => horse.Int("track") is >= 1 and <= Lanes)]
            : [];

    public void SetHistory(Dictionary<string, object?> data)
    {
        if (!data.Has("horseRank"))
            return;
        // Races with fewer than two usable horses are dropped, since both names and the first two
        // tracks are needed later. The indexes that CheckRanks takes therefore count only the
        // races that are kept.
        parameter.HistoryRanks =
        [
            .. data.List<object?>("horseRank")
                .Select(HorsesOf)
                .Where(static race => race.Length > 1)
                .Select(static race => new Two_Dimensional_Array
                {
                    array = Array.ConvertAll(race, static horse => horse.Int("track")),
                    HorseNameArray = [race[0].Text("name"), race[1].Text("name")],
                }),
        ];
        var offset = 0;
        for (var lane = 1; lane <= Lanes; lane++)
        {
            if (!data.ContainsKey($"last500Wp{lane}"))
                continue;
            // At most three horses are taken, so a longer list can't run into the labels of the
            // next lane.
            foreach (var (place, horse) in data.Maps($"last500Wp{lane}").Take(OfLane).Index())
            {
                WRHorseName[offset + place].Text = horse.Text("name");
                // One decimal at most, and none when it is zero: 33.33 becomes 33.3%, and 20 stays
                // 20%.
                WRHorsePercent[offset + place].Text = $"{horse.Number("wp"):0.#}%";
            }

            // A full step even when the list held fewer than three horses, so the next lane begins
            // in its own group: with all lanes there, lane 4 starts at 9.
            offset += OfLane;
        }

        // Comes last, so that a listener who asks for a race by its index already finds the new
        // ones stored.
        onHistoryCount.Raise(parameter.HistoryRanks.Length);
    }

    /// <summary>
    /// Works as a switch: a page at Y 0 is sent away, and one at any other height comes back to the
    /// middle.
    /// </summary>
    public void ShowHistory() => HistoryInfoObject.LocalPosition = HistoryInfoObject.LocalPosition.Y == 0 ? Away : Vector3.Zero;
}

/// <summary>One past race.</summary>
public sealed class VantrossaHistoryContent : Component
{
    public required VantrossaParameter parameter { get; init; }

    public required Sprite[] horseSprites { get; init; }

    public required Sprite[] secondHorseSprites { get; init; }

    public required Image firstImage { get; init; }

    /// <summary>The first two horses of the race.</summary>
    public required Image[] secondImage { get; init; }

    /// <summary>All six horses, in the order in which they came in.</summary>
    public required Image[] thirdImage { get; init; }

    public required Label[] HorseName { get; init; }

    /// <summary>
    /// An index without a race changes nothing, and the old entry stays. Tracks count from 1 and
    /// sprites from 0, hence each - 1; the first two can be read without a check because SetHistory
    /// keeps no shorter race.
    /// </summary>
    public void CheckRanks(int index)
    {
        if (parameter.HistoryRanks.ElementAtOrDefault(index) is not { array: { } tracks, HorseNameArray: { } names })
            return;
        foreach (var (text, name) in HorseName.Zip(names))
            text.Text = name;
        // The winner appears twice, alone and as the first of the pair.
        firstImage.Sprite = secondImage[0].Sprite = horseSprites[tracks[0] - 1];
        secondImage[1].Sprite = horseSprites[tracks[1] - 1];
        foreach (var (image, track) in thirdImage.Zip(tracks))
            image.Sprite = secondHorseSprites[track - 1];
    }
}
