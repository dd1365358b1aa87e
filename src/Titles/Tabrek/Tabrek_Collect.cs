public readonly record struct TypeAndCount(int Type, int Count);

/// <summary>Counts what is gathered, and tells when there is enough of it for the next stage.</summary>
public sealed class Tabrek_Collect : Component
{
    /// <summary>With the stage.</summary>
    public readonly IntEvent _OnTypeChanged = new();

    int _currentType;

    public required TypeAndCount[] _typeAndCounts { get; init; }

    public int CollectCount { get; private set; }

    public void AddCollectCount(int count)
    {
        CollectCount += count;
        CheckType();
    }

    /// <summary>One stage at a time.</summary>
    public void CheckType()
    {
        var next = Array.Find(_typeAndCounts, entry => entry.Count <= CollectCount && entry.Type > _currentType).Type;
        if (next == 0)
            return;
        _currentType = next;
        _OnTypeChanged.Raise(next);
    }

    public void ResetTypeAndCount()
    {
        (_currentType, CollectCount) = (0, 0);
        _OnTypeChanged.Raise(0);
    }
}
