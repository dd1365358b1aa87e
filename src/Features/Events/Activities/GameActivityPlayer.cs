/// <summary>What the bars of an activity show now, and where they go the next time somebody looks.</summary>
public sealed class GameActivityPlayer
{
    /// <summary>
    /// The cur fields are what is shown, the after fields what comes next. In the after fields -1
    /// stands for no number yet.
    /// </summary>
    public sealed class GameActivityPlayBarData
    {
        public int index;
        public string dataType = "",
            curTitle = "",
            afterTitle = "";
        public float curScore,
            afterScore = -1,
            curMaxScore,
            afterMaxScore = -1;
        public bool isFirstPlay = true;
    }

    public sealed class GameActivityPlayData
    {
        public List<GameActivityPlayBarData> barDataList = [];
    }

    /// <summary>
    /// By event id. An entry is made by the first list of bars and updated in place from then on.
    /// </summary>
    public readonly Dictionary<string, GameActivityPlayData> _activityPlayData = [];

    /// <summary>
    /// The first list for an id fills the cur fields, so there is nothing to move yet. Later lists
    /// fill the after fields and clear isFirstPlay, which lets UpdatePlayValueAfterPlay take them
    /// over.
    /// </summary>
    public void SetActivityData(string eventId, IReadOnlyList<GameActivityDetail.GameActivityDetailBarInfo> listInfo)
    {
        if (!_activityPlayData.TryGetValue(eventId, out var play))
        {
            _activityPlayData[eventId] = new()
            {
                barDataList =
                [
                    .. listInfo.Select(static line => new GameActivityPlayBarData
                    {
                        index = line.index,
                        dataType = line.type,
                        curTitle = line.title,
                        curScore = Number(line.value),
                        curMaxScore = Number(line.threshold),
                    }),
                ],
            };
            return;
        }

        foreach (var line in listInfo)
        {
            // Bars are matched by their index field, not by their place. A line with an index
            // unknown to the first list is skipped.
            if (play.barDataList.Find(bar => bar.index == line.index) is not { } bar)
                continue;
            (bar.afterTitle, bar.afterScore, bar.afterMaxScore, bar.isFirstPlay) = (
                line.title,
                Number(line.value),
                Number(line.threshold),
                false
            );
        }
    }

    /// <summary>Only the scores are new, one for each bar.</summary>
    public void SetActivityData(string eventId, IReadOnlyList<float> listInfo)
    {
        // An unknown id gives an empty loop, and a bar beyond the end of the list keeps its
        // afterScore. Titles, goals and isFirstPlay stay untouched.
        foreach (var bar in _activityPlayData.GetValueOrDefault(eventId)?.barDataList ?? [])
            if (bar.index < listInfo.Count)
                bar.afterScore = listInfo[bar.index];
    }

    /// <summary>
    /// Makes the next values the present ones once they have been shown. Here index is a place in
    /// barDataList; one out of range does nothing, nor does a bar that has had its first list only.
    /// </summary>
    public void UpdatePlayValueAfterPlay(string eventId, int index)
    {
        if (_activityPlayData.GetValueOrDefault(eventId)?.barDataList.ElementAtOrDefault(index) is not { isFirstPlay: false } bar)
            return;
        (bar.curTitle, bar.curScore) = (bar.afterTitle, bar.afterScore);
        // A goal of 0 or -1 doesn't replace the old one: 10 of 50 with a next score of 30 and next
        // goal of -1 becomes 30 of 50.
        if (bar.afterMaxScore > 0)
            bar.curMaxScore = bar.afterMaxScore;
    }

    /// <summary>
    /// Reads "1.5" the same in whatever culture the player has. Empty or unreadable text gives -1.
    /// </summary>
    static float Number(string text) =>
        float.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : -1;
}
