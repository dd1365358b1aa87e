namespace BetGameModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class Baccarat_UIController
{
    /// <summary>So many times the largest chip is the table's limit.</summary>
    public int _multiple { get; init; } = 1;

    public void ShowRedLimit(int[] betList)
    {
        if (betList.Length > 0)
            _RedLimit.Raise((double)betList.Max() * _multiple);
    }
}
