/*
 * Plays at the Kovo machine while the screen is turned between lying and upright, and watches what
 * must survive: the world's size, the machine's scale, the place of things in the lobby, rooted
 * bamboo and the pictures of great wins. Turns are asked for at the zone manager, and a test goes
 * on only when the world's size has its sides swapped. Bamboo is counted and looked at through the
 * children of the wild player's lock root.
 */
using System.Numerics;
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class KovoEveningTests
{
    /// <summary>Bamboo that has taken root is worth much: whoever comes back must find it, and on a screen that stands as before.</summary>
    [Fact]
    public void Rooted_bamboo_and_an_upright_screen_outlast_a_change_of_scene()
    {
        var evening = new Evening().Sit("Kovo");
        Zone(evening).ScreenPortrait();
        evening.WaitFor("the turn", () => evening.Stage.World.Size == new Vector2(720, 1280));
        evening.Server.Wish = "free games";
        evening.Press("SPIN");
        evening.WaitForScene("Kovo_FreeGame");
        // Asked once more after the change of scene, because the new scene brings its own zone
        // manager and must not lay the screen down again.
        Assert.Equal(new Vector2(720, 1280), evening.Stage.World.Size);
        evening.WaitFor("bamboo that takes root", () => Rooted(evening) > 0, 120);
        // A game that is cut off comes once more, and would let it take root again.
        var shown = GameProxy.Instance.SlotModule_FreeGameResponse;
        evening.WaitFor("the next game", () => GameProxy.Instance.SlotModule_FreeGameResponse != shown);
        // Counted only now that another game has been answered, so this number is one that the
        // return may not fall below.
        var rooted = Rooted(evening);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Kovo_FreeGame");
        // More bamboo may root before this is read, so the count before the cut is the lower bound
        // and not the exact number.
        Assert.InRange(Rooted(evening), rooted, 4);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    [Fact]
    public void The_machine_keeps_its_size_on_a_screen_of_any_shape()
    {
        using var evening = new Evening().Sit("Kovo");
        evening.WaitFor("the reels", () => evening.IsReady);
        var machine = Zone(evening).zoneManagers[0].childRect;
        // Kept before the screen changes, as the measure for the way back at the end.
        var lying = machine.LocalScale;
        // A screen of 4 to 3. With the long side at 1280 the short one is 1280 * 768 / 1024 = 960,
        // which is the size both waits below look for.
        evening.Stage.World.Fit(new Vector2(1024, 768));
        Zone(evening).ScreenPortrait();
        evening.WaitFor("the turn", () => evening.Stage.World.Size == new Vector2(960, 1280));
        evening.Stage.Run(1.5);
        // Compared to three decimal places, and only after some more running, not at the moment
        // when the world takes its new size.
        Assert.Equal(0.7f, machine.LocalScale.X, 3);
        Zone(evening).ScreenLandscapeLeftRight();
        evening.WaitFor("the turn back", () => evening.Stage.World.Size == new Vector2(1280, 960));
        evening.Stage.Run(1.5);
        Assert.Equal(lying.X, machine.LocalScale.X, 3);
    }

    [Fact]
    public void Whoever_leaves_an_upright_machine_finds_the_lobby_as_it_was()
    {
        using var evening = new Evening().EnterLobby();
        // Noted while the screen still lies, before the hall is entered, so that the comparison at
        // the end has something untouched to go by.
        var place = evening.PlaceOf("Garden Hall");
        evening.EnterHall("Kovo").Press("05");
        evening.WaitForScene("Kovo_MainGame");
        Zone(evening).ScreenPortrait();
        evening.WaitFor("the turn", () => evening.Stage.World.Size == new Vector2(720, 1280));
        // The link only raises the question at a machine; the press below answers it and starts
        // the way to the lobby.
        CallerProxy.Instance.Analysis("/lobby");
        evening.Press("Just leave");
        evening.WaitForScene("Lobby");
        evening.Stage.Run(0.1);
        Assert.Equal(place, evening.PlaceOf("Garden Hall"));
    }

    [Fact]
    public void Rooted_bamboo_shines_with_its_wins()
    {
        using var evening = new Evening().Sit("Kovo");
        evening.Server.Wish = "free games";
        evening.Press("SPIN");
        evening.WaitForScene("Kovo_FreeGame");
        Engine.Image? bamboo = null;
        // Lit gives null until some symbol is darkened and a bamboo picture stands over a reel
        // with a bright one. The reel is the nearest by X: for bamboo at 110 and reels at 0 and
        // 100 it is the one at 100. The condition also stores the picture that ended the wait.
        evening.WaitFor("a win with bamboo in it", () => (bamboo = Lit()) is not null);
        evening.Stage.Step();
        // White as a tint leaves a picture's colours as they are, so anything else here would mean
        // that the bamboo is dimmed.
        Assert.Equal(SkiaSharp.SKColors.White, bamboo!.Color);

        // Something in the window has stepped back, and not all that lies below the bamboo.
        Engine.Image? Lit() =>
            SlotsMachine.Instance.SlotModule_GetWindowSymbols().Any(static symbol => symbol.Black)
                ? evening
                    .Stage.World.Scenes.FindAll<Kovo_WildReelPlayer>()[0]
                    ._lockWildRoot.FindAll<Engine.Image>()
                    .FirstOrDefault(static image =>
                        SlotsMachine
                            .Instance.SlotModule_Reels.MinBy(reel => Math.Abs(reel.Owner.Position.X - image.Owner.Position.X))!
                            .GetWindowSymbols()
                            .Any(static symbol => !symbol.Black)
                    )
                : null;
    }

    [Fact]
    public void Pictures_of_great_wins_keep_the_shape_that_the_screen_had()
    {
        using var evening = new Evening().Sit("Kovo");
        evening.WaitFor("the reels", () => evening.IsReady);
        Leave();
        Zone(evening).ScreenPortrait();
        evening.WaitFor("the turn", () => evening.Stage.World.Size == new Vector2(720, 1280));
        Leave();
        Zone(evening).ScreenLandscapeLeftRight();
        evening.WaitFor("the turn back", () => evening.Stage.World.Size == new Vector2(1280, 720));
        evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To machine.info")!.Button.Click();
        evening.Press("Greetings");
        // The order counts as well as the shapes. The lying picture was made first and the upright
        // one second, yet the upright one is expected first, so the list runs from new to old.
        evening.WaitFor("both pictures", () => Shapes().SequenceEqual([new Vector2(128, 256), new Vector2(256, 128)]));
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/machine-both.png");
        Assert.Empty(evening.Stage.Errors);

        // Makes one picture in the shape that the screen has now and returns when it has arrived,
        // so that a turn can follow without touching it.
        void Leave()
        {
            // Cleared first, or the wait at the end would be met by the picture before this one.
            GuideFingerProxy.Instance.IsGreetings = false;
            var greetings = evening.Stage.World.Scenes.FindAll<MachineUploadGreetings>()[0];
            greetings.JackpotSnapShot();
            greetings.StartScreenShot = true;
            evening.Stage.Step();
            evening.Stage.SavePicture("out/kovo-greeting.png");
            evening.WaitFor("the picture to arrive", static () => GuideFingerProxy.Instance.IsGreetings);
        }

        // A picture that has not come yet has no sprite and gives null, which makes the lists
        // unequal and keeps the wait going instead of failing it.
        IEnumerable<Vector2?> Shapes() =>
            evening
                .Stage.World.Scenes.FindAll<MachineGreetingItem>()
                .Where(static item => item.Owner.ActiveInTree)
                .Select(static item => item.Owner.FindObject("Screen")!.Get<Engine.Image>()!.Sprite?.Size);
    }

    static Kovo_SlotZoneManager Zone(Evening evening) => evening.Stage.World.Scenes.FindAll<Kovo_SlotZoneManager>()[0];

    /// <summary>
    /// The pattern fits exactly one player. With none, as during a change of scene, the count is 0,
    /// so this can be asked inside a wait at any time.
    /// </summary>
    static int Rooted(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<Kovo_WildReelPlayer>() is [var player] ? player._lockWildRoot.Children.Count : 0;
}
