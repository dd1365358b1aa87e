/*
 * Checks the row that GameTables.NameOf derives from a game's sheet: its number, connection,
 * jackpots and scene names. A bare sheet of a given kind stands for the rules that depend on the
 * kind alone, and a copy of a real slot sheet, with a few values changed, for the names of its
 * feature scenes.
 */
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>What a sheet says of a game is what halls, lobby and machines read of it.</summary>
public sealed class GameRowTests
{
    /// <summary>
    /// Number and name are fixed and the kind is handed in, so differences between the cases come
    /// from the kind.
    /// </summary>
    sealed record Other(GameKind Sort) : Sheets.Game("9901", "Other")
    {
        public override GameKind Kind => Sort;
    }

    [Theory]
    [InlineData(GameKind.Slot, 0, GameJpClassType.slotGameJp)]
    [InlineData(GameKind.Table, 1, GameJpClassType.betGameJp)]
    [InlineData(GameKind.Fish, 2, GameJpClassType.fishGameJp)]
    [InlineData(GameKind.Single, 3, GameJpClassType.none)]
    [InlineData(GameKind.Island, 4, GameJpClassType.slotGameJp)]
    public void A_game_of_any_kind_has_its_number_its_line_and_its_jackpots(GameKind kind, int number, GameJpClassType jackpots)
    {
        // Jackpots is left unset here, so the class follows from the kind; None, set below, wins
        // over that for all five kinds.
        var row = GameTables.NameOf(new Other(kind) { Face = default, Line = GameLine.Socket });
        Assert.Equal(
            (number, GameConnectType.socket, jackpots, "Other_MainGame"),
            (row.GameType, row.GameConnectType, row.GameJpClass, row.BundleName)
        );
        Assert.Equal(
            GameJpClassType.none,
            GameTables.NameOf(new Other(kind) { Face = default, Jackpots = JackpotFamily.None }).GameJpClass
        );
    }

    [Fact]
    public void A_title_has_a_scene_for_each_of_its_features()
    {
        // The copy made by "with" leaves the shared sheet unchanged for other tests.
        var row = GameTables.NameOf(SlotSheets.All[0] with { BonusScenes = 2, HasFreeGameChoice = true, Rows = 4 });
        var name = SlotSheets.All[0].Name;
        // The first bonus scene has no number, and counting begins with 2 at the second. A scene
        // that the title lacks has an empty name, not null.
        Assert.Equal([$"{name}_BonusGame", $"{name}_BonusGame2"], row.BonusGameBundleInfo.Select(static scene => scene.GameBundleName));
        Assert.Equal(($"{name}_SelectFreeGame", "", 4), (row.SelectFreeGameBundleName, row.SelectBonusGameBundleName, row.WindowRowCount));
    }
}
