/*
 * Checks which picture the loading screen shows and how long it is kept. The first tests give
 * LoadingSpriteProxy or LoadingInBoot a small table of pictures with start and end dates, ask for
 * the next one, and read the choice back from LoadInBootData, where the last name and index are
 * held. The later ones build a whole LoadingCurtain and look at what a player sees: pictures that
 * come from a package, and the picture and words on the way from one scene to another.
 */
using Zelk.Engine;
using Zelk.Engine.Tests;

namespace Zelk.Game.Tests;

public sealed class LoadingPictureTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData("yes yes yes", 0, "1 2 0 1", 1)]
    [InlineData("yes no no", 0, "0 0", 0)]
    [InlineData("no yes no", 2, "1 1", 1)]
    [InlineData("no no no", 0, "Default", 1)]
    [InlineData("no no", 0, "Default Default", 2)]
    [InlineData("", 5, "Default", 5)]
    public void Each_change_shows_the_next_picture_of_the_season(string season, int last, string shown, int kept)
    {
        LoadingSpriteProxy pictures = null!;
        _stage.Show(scene =>
        {
            scene.Add(new SharedInformationProxy());
            pictures = scene.Add(new LoadingSpriteProxy { _loadingControl = scene.Add(new LoadingControl()) });
        });
        // While this is false the table is passed over and Default is shown, as the cases of the
        // next test bear out.
        SharedInformationProxy.Instance.PublicityImage = true;
        // Each word of season becomes a row named by its index. A yes row ends far in the future,
        // a no row is long over.
        pictures._loadingConfigParameter = new()
        {
            Table =
            [
                .. season
                    .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                    .Select(static (row, i) => new SpriteConfigData($"{i}", "2000-01-01", row == "yes" ? "2999-01-01" : "2000-01-02")),
            ],
            DefaultTable = LoadingTables.Pictures.DefaultTable,
        };
        var data = pictures._loadingControl.LoadInBootData;
        // The search begins behind this index and wraps round. With "no yes no" and 2 it tries row
        // 0, which is over, and then takes row 1.
        data.curLoadingIndex = last;
        foreach (var name in shown.Split(' '))
        {
            // The first case goes from 0 to 1 and 2 and back to 0. If no row is in season, Default
            // is shown, but the index still moves on by one for each call: two calls with two rows
            // take it from 0 to 2. With an empty table it stays as it was, here 5.
            pictures.CheckNextAdvertise();
            Assert.Equal(name, data.curLoadingSpriteName);
        }

        Assert.Equal(kept, data.curLoadingIndex);
        // The proxy must hand out the very sprite it keeps in LoadingSpr, not make a second one.
        Assert.Same(pictures.LoadingSpr, pictures.GetCurLoadingSprite());
    }

    /// <summary>The way back into a game stands outside of all seasons.</summary>
    [Theory]
    [InlineData("Boot", true, "1", "Img_ReConnect")]
    [InlineData("Lobby", true, "Img_ReConnect", "1")]
    [InlineData("Lobby", true, "1", "2")]
    [InlineData("Lobby", true, "2", "1")]
    [InlineData("Lobby", false, "1", "Default")]
    [InlineData("Lobby", true, "2", "1", "2000-01-02")]
    public void The_first_way_leads_back_or_shows_what_is_in_season(
        string scene,
        bool isPublic,
        string last,
        string next,
        string end = "2999-01-01"
    )
    {
        LoadingInBoot pictures = null!;
        _stage.Show(
            item =>
            {
                item.Add(new SharedInformationProxy());
                pictures = item.Add(new LoadingInBoot { _loadingControl = item.Add(new LoadingControl()) });
            },
            scene
        );
        SharedInformationProxy.Instance.PublicityImage = isPublic;
        // Img_ReConnect stands first in the table but takes no part in the turn: in the lobby 2 is
        // followed by 1, not by it. In Boot it is chosen even though 1 and 2 are in season.
        SpriteConfigData[] rows =
        [
            .. ((string[])["Img_ReConnect", "1", "2"]).Select(name => new SpriteConfigData(name, "2000-01-01", end)),
        ];
        // Developers look at pictures whose time is over.
        pictures.IgnoreTime = end == "2000-01-02";
        pictures._loadingConfigParameter = new() { Table = rows, DefaultTable = LoadingTables.Pictures.DefaultTable };
        pictures._loadingControl.LoadInBootData.curLoadingSpriteName = last;
        // This call makes the choice, so it must come before the name is read. Default brings a
        // sprite with it; for the other names null comes back, and the choice shows in the name
        // alone.
        Assert.Equal(next == "Default", pictures.GetCurLoadingSprite() is not null);
        Assert.Equal(next, pictures._loadingControl.LoadInBootData.curLoadingSpriteName);
    }

    [Theory]
    [InlineData("Img_ReConnect", true)]
    [InlineData("1011", false)]
    public void Only_the_picture_for_the_way_back_into_a_game_is_kept(string name, bool isKept)
    {
        LoadingSpriteProxy pictures = null!;
        var (own, shown) = (Look.Sunburst, new List<Sprite?>());
        _stage.Show(scene =>
        {
            scene.Add(new SharedInformationProxy());
            pictures = scene.Add(new LoadingSpriteProxy { _loadingControl = scene.Add(new LoadingControl()) });
        });
        pictures._OnSpriteEvent.To(shown.Add);
        (pictures._loadingControl.LoadInBootData.curLoadingSpriteName, pictures.LoadingSpr) = (name, own);
        pictures.ShowLoadingSprite();
        pictures.SetSprite();
        // SetSprite sends the current sprite to the listeners, once before and once after the
        // release. Under Img_ReConnect the second one is still own, under 1011 it no longer is.
        pictures.ReleaseLoadingSprite();
        pictures.SetSprite();
        Assert.Equal([true, isKept], shown.Select(picture => picture == own));
    }

    /// <summary>What a server praises is seen among the games, in its time.</summary>
    [Fact]
    public void The_house_s_own_pictures_come_from_the_packages()
    {
        // The package below names pictures but does not carry them, so the one in season is
        // brought to the assets here.
        _stage.World.Assets.Bring("news/competition", static () => Look.Sunburst);
        // One of the two pictures is long over and must never turn up; the other is in season.
        new PackageFolder()
            .Put(
                "loading",
                "",
                (
                    "loading",
                    """
                    { "pictures": [
                        { "name": "news/over", "startDate": "2000-01-01", "endDate": "2000-01-02" },
                        { "name": "news/competition", "startDate": "2000-01-01", "endDate": "2999-01-01" }
                    ] }
                    """
                )
            )
            .Update(_stage);
        LoadingCurtain curtain = null!;
        _stage.Show(scene =>
        {
            (curtain, _) = LoadingCurtain.Build(scene, isClosed: false);
            scene.Add(new SharedInformationProxy()).PublicityImage = true;
            scene.Add(new SystemProxy()).LanguageCode = "en";
            scene.Add(new PlayerProxy());
        });
        var pictures = LoadingSpriteProxy.Instance;
        // The table from the package arrives while the stage runs. Until then the built-in one is
        // in place, and choosing too early would miss the news.
        Assert.True(_stage.RunUntil(() => pictures._loadingConfigParameter != LoadingTables.Pictures));
        var seen = new List<string>();
        // The news must come up exactly once in six changes, so the other five show pictures of
        // the house: the package adds to the turn and does not take it over.
        for (var i = 0; i < 6; i++)
        {
            pictures.CheckNextAdvertise();
            seen.Add(pictures._loadingControl.LoadInBootData.curLoadingSpriteName);
            if (seen[^1].StartsWith("news/", StringComparison.Ordinal))
            {
                // The sprite has to be handed on before the curtain closes, or the saved picture
                // would not show it.
                pictures.ShowLoadingSprite();
                curtain.Close();
                _stage.SavePicture("out/loading-advert.png");
            }
        }

        Assert.Equal(["news/competition"], seen.Where(static name => name.StartsWith("news/", StringComparison.Ordinal)));
        Assert.Empty(_stage.Errors);
    }

    /// <summary>The picture goes over with the player; the words say where to.</summary>
    [Theory]
    [InlineData("Lobby", true, "1012", "Off to the lobby")]
    [InlineData("Lobby", false, "", "Off to the lobby")]
    [InlineData("MachineHall_Slot", true, "1011", "Off to the hall")]
    [InlineData("Ostrevy_MainGame", false, "1011", "Your game is being set up")]
    [InlineData("Ostrevy_FreeGame", true, "free", "Free games! The next wins are on the house.")]
    [InlineData("Nowhere", true, "1011", "Off to the hall")]
    public void Who_goes_to_a_game_sees_that_game_and_others_what_the_server_wants_to_be_seen(
        string to,
        bool isPublic,
        string shown,
        string words
    )
    {
        // A card made just for this test, so that AssertSeen can tell it from a game's own picture
        // by reference.
        var free = Look.LoadingCard("free", Palette.Gold, Palette.Gold, static _ => { });
        var pictures = new SpriteParameter();
        pictures.FreeGameLoadingInfoPic.Add("Scatters", free);
        LoadingCurtain curtain = null!;
        // Nowhere is not added to the world, so that case tries the way to a scene that does not
        // exist.
        string[] names = to == "Nowhere" ? ["From"] : ["From", to];
        foreach (var name in names)
        {
            // Each scene builds its own curtain, already closed, and puts it into the shared
            // variable. Once the second scene is there, curtain means the new one, and the same
            // checks then show that nothing changed before the player's eyes.
            _stage.World.Scenes.Add(name, scene =>
            {
                (curtain, _) = LoadingCurtain.Build(scene, isClosed: true);
                scene.Add(new SharedInformationProxy()).PublicityImage = isPublic;
                scene.Add(new SystemProxy()).LanguageCode = "en";
                scene.Add(new PlayerProxy());
                scene.Add(new SlotModule.GameProxy { GameId = "1011" });
            });
        }

        _stage.World.Scenes.Load("From");
        // The step lets From be built; the instances used below come from its parts.
        _stage.Step();
        PlayerProxy.Instance._PlayerMachineInfo.GameId = "1011";
        // The order matters from here on: the pictures must be known before SetGameInfoSprite
        // looks for one, and the type must be set before GoTo makes use of it.
        ShortCuter.Instance.SetSpriteParameter(pictures);
        SlotModule.GameProxy.Instance.SetLoadingData(LoadingData.BonusGame, 0);
        SlotModule.GameProxy.Instance.LoadingDatas.selectIndex = 3;
        // This game has no picture for its bonus games, and the first of the free ones is wanted.
        ShortCuter.Instance.SetGameInfoSprite();
        // The type is FreeGame in all six cases, but the free card is seen just on the way to
        // Ostrevy_FreeGame. The way to Ostrevy_MainGame shows the picture of game 1011, and the
        // lobby shows 1012, or the logo when isPublic is false.
        ShortCuter.Instance.SetLoadingType(LoadingData.FreeGame);
        ShortCuter.Instance.GoTo(to);
        AssertSeen();
        // Kept to be compared after the change of scene: the new curtain must show the same tip,
        // not draw another.
        var tip = curtain.Screen.Notice.Text;
        Assert.NotEmpty(tip);
        // The bar stands still, and what comes can be read all the same.
        curtain.Screen.Amount = "1.50MB / 5.00MB";
        Assert.Equal(curtain.Screen.Amount, curtain.Screen.Percent.Text);
        // No new scene can come up here, so the check of the first curtain is all there is.
        if (to == "Nowhere")
            return;
        _stage.Run(0.2);
        Assert.Equal(to, _stage.World.Scenes.ActiveName);
        AssertSeen();
        Assert.Equal(tip, curtain.Screen.Notice.Text);

        void AssertSeen()
        {
            // Assert.Same compares references, so Advert must give back the same sprite for a face
            // each time it is asked. An empty name finds no face, and the logo is expected.
            Assert.Same(
                shown == "free" ? free
                    : GameFaces.Find(shown) is { } face ? LoadingCurtain.Advert(face)
                    : Look.Logo,
                curtain.Screen.Logo.Get<Image>()!.Sprite
            );
            Assert.Equal(words, curtain.Screen.Title.Text);
        }
    }
}
