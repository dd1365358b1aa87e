/*
 * Checks how the loading screen chooses its picture, by the season table or by the scene being
 * entered. Each test builds a stage with the proxies it needs, sets their state by hand and calls
 * the picture proxy directly. The season test reads the chosen name from the boot data, the other
 * catches the sprite from the event.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LoadingPictureTests
{
    /// <summary>
    /// The search begins after the last index and wraps round: "no yes no" with 2 passes row 0 and
    /// stops at 1, then comes round to 1 again.
    /// </summary>
    [Theory]
    [InlineData("yes yes yes", 0, "1 2 0 1")]
    [InlineData("yes no no", 0, "0 0")]
    [InlineData("no yes no", 2, "1 1")]
    [InlineData("no no", 0, "- -")]
    [InlineData("", 5, "-")]
    public void Each_change_shows_the_next_picture_of_the_season(string season, int last, string shown)
    {
        using var stage = new Stage();
        LoadingSpriteProxy pictures = null!;
        stage.Show(scene =>
        {
            var control = scene.Add(new LoadingControl());
            pictures = scene.Add(new LoadingSpriteProxy { _loadingControl = control });
        });
        // Rows are named by their index. Without dropping empty entries, "" would give one "no"
        // row instead of an empty table.
        pictures.Table = [.. season.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static (row, i) => new SpriteConfigData($"{i}", "2000-01-01", row == "yes" ? "2999-01-01" : "2000-01-02"))];
        var data = pictures._loadingControl.LoadInBootData;
        data.curLoadingIndex = last;
        foreach (var name in shown.Split(' '))
        {
            pictures.CheckNextAdvertise();
            Assert.Equal(name.Replace("-", ""), data.curLoadingSpriteName);
        }
    }

    [Theory]
    [InlineData("Lobby", true, "1011")]
    [InlineData("Lobby", false, "")]
    [InlineData("MachineHall_Slot", false, "1012")]
    [InlineData("Ostrevy_MainGame", true, "1012")]
    [InlineData("Ostrevy_FreeGame", true, "1012")]
    [InlineData("ExitRoom", false, "")]
    public void Who_goes_to_a_game_sees_that_game_and_others_what_the_server_wants_to_be_seen(string to, bool isPublic, string shown)
    {
        using var stage = new Stage();
        LoadingSpriteProxy pictures = null!;
        Sprite? seen = null;
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new SharedInformationProxy());
            scene.Add(new PlayerProxy());
            pictures = scene.Add(new LoadingSpriteProxy { _loadingControl = scene.Add(new LoadingControl()) });
            pictures._OnLoadingSpriteEvent.To(sprite => seen = sprite);
        });
        SharedInformationProxy.Instance.PublicityImage = isPublic;
        PlayerProxy.Instance._PlayerMachineInfo.GameId = "1012";
        pictures._loadingControl.LoadInBootData.curLoadingIndex = 1;
        pictures._loadingControl.SetSceneData("Boot", to);
        pictures.ShowLoadingSprite();
        // Same compares references, so Of must return one sprite object per face.
        Assert.Same(GameFaces.Find(shown) is { } face ? LoadingSpriteProxy.Of(face) : Look.Logo, seen);
    }
}
