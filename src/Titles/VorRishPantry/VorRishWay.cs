/*
 * Builds the scene in which the player picks one of three doors, and wires its parts together. A
 * click locks the doors, stores the choice, sends the boy off and reports back after a pause; when
 * the clock runs out, AutoSelect takes over. The index of a door, 0 to 2, ties everything
 * together: it sets the door's place, its sign, the boy's walk and the BonusID.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Builds the three doors among which the player chooses: over the machine, and in a scene of their own for whoever
/// comes back.
/// </summary>
static class VorRishWay
{
    /// <summary>
    /// From the middle of one door to the next: (place - 1) * Between puts them at -330, 0 and 330.
    /// The boy's walk uses it too, so he still meets his door if it changes.
    /// </summary>
    const float Between = 330;

    /// <summary>
    /// One controller serves the three doors, each of which has a state machine of its own. "Light"
    /// and "Leaf" have to match the names of the children that AddDoor makes.
    /// </summary>
    static readonly Controller Door = new Controller()
        .State("Idle", new Clip(2.8f, loops: true).Move("Light", Motions.Pulse(0.12f)))
        .State(
            "Open",
            new Clip(0.9f)
                .Move("Leaf", static (pose, share) =>
                {
                    // The leaf narrows to 0.14 of its width, 190 to about 27, while it moves left,
                    // so it seems to turn on its left edge.
                    pose.Scale(1 - 0.86f * Eases.Out(share), 1);
                    pose.Move(-92 * Eases.Out(share), 0);
                })
                .Move("Light", Motions.Scale(1, 1.5f))
        )
        .On("Open", to: "Open");

    /// <param name="left">Called when he has gone in: the server knows it then.</param>
    public static VorRishBonusSelectPlayer Build(SceneObject scene, SlotTheme theme, Action<VorRishBonusSelectPlayer> left)
    {
        var own = theme.Sounds.Own;
        var stage = scene.Child("Way").Fill();
        stage.Add(new Group { Layer = 30 });
        stage.Draw(VorRishPantryRoom.Hall).GoesOn = true;
        stage.Add(new Touchable());
        stage.Child("Title").At(0, 300, 1100, 70).Write("", Styles.Title.Sized(50)).Speak("vorRish.way");
        // The order matters: the index becomes the place, which Leaf compares with the constants
        // of VorRishPantrySheet and which a click stores as BonusID.
        string[] names = ["vorRish.boxes", "vorRish.doors", "vorRish.cloths"];
        StateMachine[] doors = [.. names.Select((name, place) => AddDoor(stage, name, place))];
        var root = stage.Child("Boy").At(0, -338);
        var boy = VorRishJack.Stand(root.Child("Jack").At(0, 0), VorRishJack.Pose.Waiting, 160);
        var moving = new Controller().State("Wait", new Clip(1.6f, loops: true).Move(Motions.Swing(3)));
        // One state and one trigger per door, named "0" to "2". He walks for 0.7 seconds, shrinks
        // from 0.6 on and fades between 0.9 and 1.25, just inside the clip of 1.3.
        for (var place = 0; place < doors.Length; place++)
            moving
                .State(
                    $"{place}",
                    new Clip(1.3f)
                        .Move(Motions.Slide(0, 0, (place - 1) * Between, 92, Eases.InOut), length: 0.7f)
                        .Move(Motions.Scale(1, 0.6f), 0.6f)
                        .Move(Motions.Fade(1, 0), 0.9f, 0.35f)
                )
                .On($"{place}", to: $"{place}");
        boy.Add(new StateMachine { Controller = moving });

        var clock = PickClock.Build(scene);
        var player = stage.Add(
            new VorRishBonusSelectPlayer
            {
                JackRoot = root,
                DoorAnimator = doors,
                time = clock.Text,
            }
        );
        var voice = stage.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // Hooked up before Begin, so that the end of the time finds its listener. The spin call
        // stops the clock, and no automatic choice can follow it.
        clock.OnOver.To(player, static p => p.AutoSelect());
        player._CallSpinAPI.To(clock, static (c, _) => c.Stop());
        clock.Begin();
        player._CallSpinAPI.To(voice, (v, _) => v.PlayOnce(own["open"]));
        foreach (var (place, door) in doors.Index())
            door.Get<Button>()!
                .OnClick.To(() =>
                {
                    // All doors are locked first, the clicked one included, so a second click
                    // during the pause can't change the choice.
                    foreach (var other in doors)
                        other.Get<Button>()!.Usable = false;
                    // PlayJackMove takes no argument, so the choice has to be stored before it is
                    // called.
                    player.BonusID = place;
                    player.PlayJackMove();
                    // The pause of 1.4 seconds outlasts the boy's clip of 1.3, so he is gone
                    // before the caller hears of it.
                    player.Run(Wait.Seconds(1.4).Then(() => left(player)));
                });
        return player;
    }

    static StateMachine AddDoor(SceneObject stage, string name, int place)
    {
        var door = stage.Child("Door").At((place - 1) * Between, -38, 250, 400);
        door.Glow("Light", 420, 520, Palette.Of(0xFFD880).WithAlpha(130));
        door.Child("Inside")
            .Fill()
            .Draw(Look.Get("VorRish inside", static () => new Sprite(250, 400, static canvas =>
                    {
                        canvas.Arch(SKRect.Create(14, 10, 222, 380), 106, Palette.Of(0x8A6A4A), Palette.Of(0x4A3420));
                        canvas.Arch(SKRect.Create(30, 28, 190, 362), 90, SKColors.White, Palette.Of(0xFFF0A8), Palette.Of(0xFFC24A));
                        canvas.FillDown(SKRect.Create(4, 386, 242, 14), 4, Palette.Of(0xC0A080), Palette.Of(0x5A4430));
                    })));
        // Covers exactly the bright opening of the picture behind it, which is 190 by 362 as well
        // and lies 9 below the middle. The key holds the place because the sign differs from door
        // to door.
        door.Child("Leaf")
            .At(0, -9, 190, 362)
            .Draw(Look.Get($"VorRish door {place}", () => new Sprite(190, 362, canvas => Leaf(canvas, place))));
        door.Child("Name").At(0, 226, 320, 44).Write("", Styles.Golden.Sized(30)).Speak(name);
        door.Add(new Button { Style = new ButtonStyle { UnusableColor = SKColors.White } });
        return door.Add(new StateMachine { Controller = Door });
    }

    /// <summary>Planks, and a sign that says what is behind them.</summary>
    static void Leaf(SKCanvas canvas, int place)
    {
        using var round = VorRishPantryRoom.Arch(SKRect.Create(190, 362), 90);
        canvas.ClipRoundRect(round, antialias: true);
        // Five planks every 38 fill the 190, and being 37 wide they leave a thin gap between them.
        // The nails below, at 19, 57 and so on to 171, hit the middle of each plank.
        for (var i = 0; i < 5; i++)
            canvas.FillDown(SKRect.Create(i * 38, 0, 37, 362), 2, Palette.Of(0xC88A50).Darker(i % 2 == 0 ? 1 : 0.9f), Palette.Of(0x6A3E1E));
        foreach (var y in (float[])[96, 268])
        {
            canvas.FillDown(SKRect.Create(0, y, 190, 18), 4, Palette.Of(0xB0B8D8), Palette.Of(0x4A5274));
            for (var x = 19; x < 190; x += 38)
                canvas.Ball(x, y + 9, 5, Palette.Of(0xE0E4F8));
        }

        canvas.Ball(164, 206, 12, VorRishSymbols.Gold);
        canvas.FillDown(SKRect.Create(34, 124, 122, 122), 20, Palette.Of(0xFFF4D8), Palette.Of(0xE0C090));
        // The symbols are painted around their own origin, so they are set down near the middle of
        // the sign and shrunk: the box, 136 wide, takes about 98 of its 122.
        canvas.Thing(95, 188, 0.72f, 0, VorRishSymbols.Dark, c =>
        {
            if (place == VorRishPantrySheet.Boxes)
                VorRishSymbols.Box(c, isOpen: true);
            else if (place == VorRishPantrySheet.Doors)
                c.Fire(0, 56, 110, 120, 5);
            else
                VorRishSymbols.Napkin(c, VorRishSymbols.Red);
        });
    }
}
