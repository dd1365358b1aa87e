/// <summary>Tells when the player's level has opened another hall.</summary>
public sealed class BetFrame_ChangeUI : Component
{
    /// <summary>With the hall.</summary>
    public readonly IntEvent ShowLevelUp = new();

    int _open;

    /// <summary>The level that each hall takes; the first is open to everybody.</summary>
    public int[] BetsInfo { get; private set; } = [];

    public void SetBets(int[] levels)
    {
        BetsInfo = levels;
        _open = CountOpen();
    }

    public void CheckBetLock()
    {
        for (var open = CountOpen(); _open < open; _open++)
            ShowLevelUp.Raise(_open);
    }

    /// <summary>A closed hall closes those above it.</summary>
    int CountOpen()
    {
        var open = 1;
        while (open < BetsInfo.Length && PlayerProxy.Instance.Level >= BetsInfo[open])
            open++;
        return open;
    }
}
