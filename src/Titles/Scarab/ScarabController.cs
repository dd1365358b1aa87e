namespace SlotModule;

/// <summary>The shells in the sand: which were turned over, and which colours still lie there.</summary>
public sealed class ScarabController : PickBoard
{
    public sealed record CountAndItemType(int ItemType, int Count);

    /// <summary>Before the end, when all shells have been seen.</summary>
    public float _notUsedShowDelay = 1;

    /// <summary>With the colour of a shell that is turned over.</summary>
    public readonly IntEvent _OnResult = new();

    /// <summary>It lies open.</summary>
    public readonly SceneEvent _OnOpen = new();

    public readonly SceneEvent _OnTurnBack = new(),
        _OnShowNotUsed = new();

    /// <summary>How many of the last colour were found before the player came back.</summary>
    public readonly IntEvent _OnItemCollect = new();

    readonly CountAndItemType[] _originData;
    int _currentResult = -1;

    /// <param name="shells">How many lie there of each colour.</param>
    public ScarabController(int[] shells)
    {
        _countAndTypes = _originData = [.. shells.Select(static (count, colour) => new CountAndItemType(colour, count))];
    }

    /// <summary>What is still hidden.</summary>
    public CountAndItemType[] _countAndTypes { get; private set; }

    public int FoundOf(int colour) => _originData[colour].Count - _countAndTypes[colour].Count;

    /// <summary>The next shell has this colour.</summary>
    public void UsedItem(int result)
    {
        _currentResult = result;
        _countAndTypes = [.. _countAndTypes.Select(item => item.ItemType == result ? item with { Count = item.Count - 1 } : item)];
    }

    public void SetUsedIndex(int itemIndex)
    {
        Run(TurnOver(itemIndex, _currentResult));
        _OnResult.Raise(_currentResult);
    }

    public void WaitEnd() => Close();

    public void AllTurnFront() => Open();

    public void AllTurnBack(Sprite closed)
    {
        Cover(closed);
        _OnTurnBack.Raise();
    }

    /// <summary>Shows what lies under the others. For the next game all are hidden again.</summary>
    public void ShowNotUsed() => Run(RevealHidden());

    /// <summary>The shells lie as the player has left them.</summary>
    public void InitState(Dictionary<string, object?> lastRoll)
    {
        var board = lastRoll.Map("symbolRecord").Map("bg");
        var (used, colours) = (board.List<int>("selectedItemList"), board.List<int>("itemList"));
        foreach (
            var (place, colour) in Enumerable.Range(0, Math.Min(used.Length, Items.Length)).Where(place => used[place] == 1).Zip(colours)
        )
        {
            UsedItem(colour);
            Run(Reveal(place, colour, atOnce: true));
        }

        if (lastRoll.Map("bg_script").List<int>("item_collect") is [var count, ..])
            _OnItemCollect.Raise(count);
    }

    IEnumerator<Wait> TurnOver(int place, int colour)
    {
        yield return Wait.For(Reveal(place, colour));
        _OnOpen.Raise();
    }

    IEnumerator<Wait> RevealHidden()
    {
        int[] hidden = [.. _countAndTypes.SelectMany(static item => Enumerable.Repeat(item.ItemType, item.Count))];
        World.Chance.Shuffle<int>(hidden);
        WaitEnd();
        _countAndTypes = _originData;
        yield return Wait.For(RevealRest(hidden));
        yield return Wait.Seconds(_notUsedShowDelay);
        _OnShowNotUsed.Raise();
    }
}
