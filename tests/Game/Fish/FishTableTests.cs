/*
 * Checks the game's lookup tables and a few geometry helpers, without a stage. The tables are
 * static and hold repeated keys on purpose, to show which row wins. Lookups queries them while it
 * is being initialised, and RowsAreFound then only compares the results. Static fields are
 * initialised from top to bottom, so each table must stand above Lookups.
 */
using System.Numerics;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>The first row that fits counts; each table says in its own way that it has none.</summary>
public sealed class FishTableTests
{
    /// <summary>
    /// Two recipes that do nothing and serve as marks: the one that a lookup returns tells which
    /// row was found.
    /// </summary>
    static readonly Recipe Red = static _ => { },
        Blue = static _ => { };

    /// <summary>
    /// Both rows have the index 4, so a lookup by index must return the first, while the name still
    /// reaches the second.
    /// </summary>
    static readonly BasicPrefabParameter Icons = new() { _BasicPrefabDataList = [new(4, "net", "Net", Red), new(4, "ray", "Ray", Blue)] };

    static readonly FishMachineRoleParameter Roles = new()
    {
        _FishMachineRoleDataList = [new(1, "crab", "Crab", Red), new(2, "crab", "Other", Blue)],
    };

    /// <summary>
    /// Lookups go by position, not by the numbers 7 and 8. Position 1 has two types with 2 + 3 = 5
    /// bets, and its last one is 200.
    /// </summary>
    static readonly BetParameter Bets = new() { _betMainLevel = [new(7, []), new(8, [new(1, [10, 20]), new(2, [50, 100, 200])])] };

    /// <summary>
    /// The rows share name and number. A last argument of -1 accepts either, so the first fitting
    /// row wins, while 2 picks "Flash B".
    /// </summary>
    static readonly CannonParameter Cannons = new()
    {
        _CannonType = [new("normal", 3, "x", 0, "A", "Flash A"), new("normal", 3, "3", 2, "B", "Flash B")],
    };

    static readonly PrefabNameParameter Names = new()
    {
        _PrefabNamDataList = [new(0, "1", "net", "Net", "Board"), new(2, "1", "ray", "Ray"), new(3, "2", "ray", "Late", "Board of rays")],
    };

    static readonly FishMachineSceneDataParameter Seas = new() { SceneDataList = [new("reef", Look.Logo)] };

    static readonly RewardSizeParameter Sizes = new() { _rewardSizeDataList = [new(3, "large")] };

    /// <summary>
    /// "b" is in both groups, and its id is that of the first, 0. There is no group after the last
    /// or before the first, but an unknown name leads to the first group.
    /// </summary>
    static readonly TargetTypeParameter Groups = new()
    {
        _lockTargetDataList =
        [
            new()
            {
                _lockTargetGroupDataList =
                [
                    new() { _targetGroupType = "small", _lockFishType = ["a", "b"] },
                    new() { _targetGroupType = "large", _lockFishType = ["b", "c"] },
                ],
            },
        ],
    };

    public static readonly TheoryData<object?, object?> Lookups = new()
    {
        { Icons.GetRoleByIndex(4), Red },
        { Icons.GetRoleByName("ray"), Blue },
        { Icons.GetRoleByName("none"), null },
        { Roles.GetPrefabNameByName("crab"), "Crab" },
        { Roles.GetRoleByIndex(2), Blue },
        { Roles.GetRoleByName("crab"), Red },
        { Bets.GetTotalTypeLevelCount(1), 2 },
        { Bets.GetTotalTypeBetCount(1, 1), 3 },
        { Bets.GetTotalBetCount(1), 5 },
        { Bets.GetBetValue(1, 1, 2), 200 },
        { Cannons.GetPrefabName("normal", "3", -1), "B" },
        { Cannons.GetPrefabEffectName("normal", 3, -1), "Flash A" },
        { Cannons.GetPrefabEffectName("normal", 3, 2), "Flash B" },
        { Names.GetOriginalName("ray"), "ray" },
        { Names.GetOriginalName("none"), null },
        { Names.GetOriginalName(1), null },
        { Names.GetOriginalName(3), "" },
        { Names.GetSpecialName(0), "Net" },
        { Names.GetSpecialName("ray"), "Ray" },
        { Names.GetSpecialName2(0), "Board" },
        { Names.GetSpecialName2("ray", "2"), "Board of rays" },
        { Names.GetSpecialName2("", "2"), "" },
        { Names.GetPrefabIndex("ray"), 2 },
        { Names.GetPrefabIndex("none"), 0 },
        { Names.GetPrefabIndex(""), -1 },
        { Seas.GetSceneBGByName("reef"), Look.Logo },
        { Seas.GetSceneBGByName("none"), null },
        { Sizes.GetRewardSize("large"), 3 },
        { Sizes.GetRewardSize("none"), 0 },
        { Sizes.GetRewardSize(""), -1 },
        { Groups.GetNextGroup(0, "small")?[1], "c" },
        { Groups.GetNextGroup(0, "large"), null },
        { Groups.GetNextGroup(0, "none")?[0], "a" },
        { Groups.GetPreGroup(0, "large")?[0], "a" },
        { Groups.GetPreGroup(0, "small"), null },
        { Groups.GetGroupId(0, "b"), 0 },
    };

    /// <summary>
    /// The lookups have already run when this is called, so one that throws would stop the whole
    /// class and not a single case.
    /// </summary>
    [Theory, MemberData(nameof(Lookups))]
    public void RowsAreFound(object? found, object? expected) => Assert.Equal(expected, found);

    [Fact]
    public void GroupsAreCountedFromOne()
    {
        // Writes to the shared table, which is harmless to the other tests because no lookup here
        // reads _lockOrder.
        Groups.ResetLockOrder();
        Assert.Equal([1, 2], Groups.GetGroupData(0)!.Select(static group => group._lockOrder));
    }

    /// <summary>
    /// Angles run anticlockwise from straight up: up and left is 45, down is 180 and right is 270.
    /// A bullet that does not move gets 0.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 0)]
    [InlineData(-3, 3, 45)]
    [InlineData(0, -1, 180)]
    [InlineData(2, 0, 270)]
    [InlineData(0, 0, 0)]
    public void BulletsFaceWhereTheyFly(float x, float y, float angle) =>
        Assert.Equal(angle, BulletCollider.GetAngle(new Vector2(x, y), Vector2.UnitY), 1e-3f);

    /// <summary>
    /// The capsule lies flat around its centre. At x = 700 it reaches from 580 to 820, rounded ends
    /// included, and still counts. With its centre at 760 it no longer does.
    /// </summary>
    [Theory]
    [InlineData(700, 0, 80, 40, true)]
    [InlineData(760, 0, 80, 40, false)]
    [InlineData(0, -390, 80, 40, true)]
    [InlineData(600, 450, 80, 40, false)]
    public void A_bomb_reaches_what_is_at_least_half_in_sight(float x, float y, float half, float radius, bool isIn) =>
        Assert.Equal(isIn, new Capsule(new(x - half, y), new(x + half, y), radius).IsIn(FishSheet.Half));

    /// <summary>
    /// The quarters are numbered anticlockwise from the upper right. The point (1, 1) already
    /// belongs to the first, while 0.5 falls on the lower side of either axis.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 3, 2)]
    [InlineData(1, 1, 1)]
    [InlineData(3, 0.5f, 4)]
    [InlineData(0, 0, 3)]
    public void DropsSpringFromTheirQuarter(float x, float y, int quadrant) =>
        Assert.Equal(quadrant, RewardController.GetQuadrantByPosition(x, y));
}
