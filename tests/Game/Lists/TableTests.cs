/*
 * Compares lookups in small hand-made tables and in the game's own with the answers expected of
 * them. The lookups run while the static fields are being set up, and the theory then compares
 * pairs of finished values. An exception in one lookup would therefore fail the whole class and
 * not just its own case.
 */
namespace Zelk.Game.Tests;

/// <summary>The first row counts; what is not found, or not asked for, is nothing and no fault.</summary>
public sealed class TableTests
{
    /// <summary>
    /// Level 1 has "b" twice, so asking by name must give index 1, the earlier. "a" is missing from
    /// level 2, and there is no plate for level 3.
    /// </summary>
    static readonly LittleMaryAwardtParameter Plates = new()
    {
        _AwardPlateData =
        [
            new("vip1", 1, [new("a", 0, false), new("b", 1, true), new("b", 2, false)]),
            new("vip2", 2, [new("b", 0, false)]),
        ],
    };

    /// <summary>
    /// The first row has an empty name, yet asking for an empty name must give null and not "none".
    /// "race" stands twice, to show that the earlier row answers.
    /// </summary>
    static readonly GameActivityDetailTableParameter Activities = new()
    {
        Table = [new("", "none", "none"), new("race", "Head", "Row"), new("race", "Other", "Other")],
    };

    /// <summary>
    /// Here too a row with an empty key is present and must not be found.
    /// </summary>
    static readonly FreeSpinGameInfoParameter Vouchers = new()
    {
        FreeSpinGameData = [new("", "none", Look.Logo), new("1011", "Dunmora", Look.Logo)],
    };

    /// <summary>
    /// For leaving, the rows with "other" decide as soon as "exitroom" is on either side: from
    /// "exitroom" to "lobby" the answer is "out", although a row for just that pair says "wrong".
    /// Entering by a listed pair gives its last column.
    /// </summary>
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

    /// <summary>
    /// Static fields are set in the order of the text, so this one must stay below the four tables
    /// it reads; above them it would find null. Unknown keys give null in most rows, but a ratio of
    /// 0 or an empty name where the table answers with a blank row.
    /// </summary>
    public static readonly TheoryData<object?, object?> Lookups = new()
    {
        { Plates.GetAward(1, 1)?.isBig, true },
        { Plates.GetAward(1, "b")?.index, 1 },
        { Plates.GetAward(2, "a"), null },
        { Plates.GetAward(3, 0), null },
        { Activities.GetActivityDetailItemTitleName("race"), "Head" },
        { Activities.GetActivityDetailItemName("race"), "Row" },
        { Activities.GetActivityDetailItemName(""), null },
        { Vouchers.GetGameName("1011"), "Dunmora" },
        { Vouchers.GetSpite(""), null },
        { GameTables.Games.GetSceneName("1011"), "Dunmora_MainGame" },
        { GameTables.Games.GetMachineSceneName(2), "MachineHall_Fish" },
        { GameTables.Games.GetMachineSceneName(9), null },
        { GameTables.Countries.GetNumber(GameTables.Countries.GetCountry("ES")!), "+34" },
        { GameTables.Countries.GetNumber("nowhere"), null },
        { GameTables.Countries.GetCountryMultilanguageKey(null), "" },
        { GameTables.Halls.GetFishRatioHallTypeBetLevel(99).Ratio, 0 },
        { GameTables.VipLevels.GetVipLevel("3"), GameTables.VipLevels.GetVipLevel(3) },
        { Ways.GetLoadingLeaveType("exitroom", "lobby"), "out" },
        { Ways.GetLoadingLeaveType("maingame", "exitroom"), "in" },
        { Ways.GetLoadingEntryType("lobby", "maingame"), "come" },
        { Ways.GetLoadingEntryType("lobby", "freegame"), null },
        { GameTables.VipLevels.GetVipLevel(77).LevelName, "" },
    };

    /// <summary>
    /// The rows are not listed one by one when tests are discovered, but read when the theory runs.
    /// </summary>
    [Theory, MemberData(nameof(Lookups), DisableDiscoveryEnumeration = true)]
    public void A_table_answers_with_its_first_row_or_with_nothing(object? found, object? expected) => Assert.Equal(expected, found);
}
