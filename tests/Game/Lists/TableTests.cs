namespace Zelk.Game.Tests;

/// <summary>The first row counts; what is not found, or not asked for, is nothing and no fault.</summary>
public sealed class TableTests
{
    static readonly LoadingRuleParameter Ways = new()
    {
        _loadingRuleParameterInformation =
        [
            new("exitroom", "lobby", "wrong", ""),
            new("exitroom", "other", "out", ""),
            new("other", "exitroom", "in", ""),
            new("lobby", "maingame", "go", "come"),
        ],
    };

    public static readonly TheoryData<object?, object?> Lookups = new()
    {
        { Ways.GetLoadingLeaveType("exitroom", "lobby"), "out" },
        { Ways.GetLoadingLeaveType("maingame", "exitroom"), "in" },
        { Ways.GetLoadingEntryType("lobby", "maingame"), "come" },
        { Ways.GetLoadingEntryType("lobby", "freegame"), null },
        { GameTables.VipLevels.GetVipLevel(77).LevelName, null },
    };

    [Theory, MemberData(nameof(Lookups), DisableDiscoveryEnumeration = true)]
    public void A_table_answers_with_its_first_row_or_with_nothing(object? found, object? expected) => Assert.Equal(expected, found);
}
