namespace SlotModule;

/// <summary>The shells in the sand: which were turned over, and which colours still lie there.</summary>
public sealed class ScarabController : PickBoard
{
    public sealed record CountAndItemType(int ItemType, int Count);

    /// <summary>Before the end, when all shells have been seen.</summary>
    public float _notUsedShowDelay = 1;

    /// <summary>With the colour of a shell that is turned over.</summary>
    public readonly IntEvent _OnResult = new();

    /// <summary>The scarab lies open.</summary>
    public readonly SceneEvent _OnOpen = new();

    public readonly SceneEvent _OnTurnBack = new(),
        _OnShowNotUsed = new();

    /// <summary>How many of the last colour were found before the player came back.</summary>
    public readonly IntEvent _OnItemCollect = new();

    CountAndItemType[] _originData = [];
    Sprite? _closed;
    int _currentResult = -1;

    /// <summary>How many lie there of each colour; later, what is still hidden.</summary>
    public required CountAndItemType[] _countAndTypes { get; set; }

    protected override void Created()
    {
        base.Created();
        (_originData, _closed) = (_countAndTypes, Items[0].Owner.Get<Image>()!.Sprite);
    }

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

    public void AllTurnBack()
    {
        Cover(_closed!);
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
