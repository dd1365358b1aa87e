/*
 * Builds the large shows of a table as pooled scene objects, and the controllers that time them.
 * Build registers one maker under each of the names; a maker lays out named children, and the
 * clips move those children by the same names, so a child and its clips have to be renamed
 * together. Curtained is the common ground of the jackpot notice and of both jackpot results,
 * while the big win, the wheel and the envelope lay out their own. Amounts and names start as
 * empty texts. The wedge and marker pictures are drawn in code and kept by Look under a key.
 */
using SkiaSharp;
using SlotModule;

namespace BetGameModule;

/// <summary>The large shows of a table, by the names under which its steps ask for them.</summary>
public static class TableEffects
{
    /// <summary>
    /// Effects are registered under these values, and some differ from the name of their constant:
    /// JackpotOfOther is "JackpotNoneWin". Use the constants rather than the text.
    /// </summary>
    public const string BigWin = "Big_Win",
        JackpotNotice = "TJ_time",
        JackpotWheel = "Pie",
        JackpotWin = "JackpotWin",
        JackpotOfOther = "JackpotNoneWin",
        Envelope = "RedEnvelope";

    /// <summary>
    /// Open runs 0.5 and passes to Stay by itself; Stay loops until "Stop", which is wired from
    /// Stay alone. Leave fades for 0.4 and despawns the item at 0.39, just inside the clip, so a
    /// shorter Leave needs an earlier despawn.
    /// </summary>
    static readonly Controller Celebrating = new Controller()
        .State(
            "Open",
            new Clip(0.5f).Move("Title", Motions.Pop(0.3f)).Move("Amount", Motions.Pop(0.1f)).Move("Light", Motions.Scale(0.2f, 1)),
            Telling
        )
        .State("Stay", new Clip(1.2f, loops: true).Move("Title", Motions.Pulse(0.05f)).Move("Rays", Motions.Spin(22.5f)))
        .State("Leave", new Clip(0.4f).Move(Motions.Fade(1, 0)).At(0.39f, static item => item.Despawn()))
        .AtEnd(from: "Open", to: "Stay")
        .On("Stop", from: "Stay", to: "Leave");

    /// <summary>
    /// The fade starts at 2.2 and takes 0.4, so it ends with the clip at 2.6. Change these three
    /// numbers together.
    /// </summary>
    static readonly Controller Announcing = Effects.Once(
        new Clip(2.6f)
            .Move("Words", Motions.Pop(0.2f), length: 0.5f)
            .Move("Light", Motions.Scale(0.3f, 1.1f), length: 0.7f)
            .Move(Motions.Fade(1, 0), 2.2f, 0.4f)
    );

    /// <summary>
    /// Times both jackpot results. As above, the fade closes the clip: 5 + 0.4 = 5.4.
    /// </summary>
    static readonly Controller Telling5 = Effects.Once(
        new Clip(5.4f)
            .Move("Title", Motions.Pop(0.2f), length: 0.5f)
            .Move("Amount", Motions.Pop(0.1f), length: 0.6f)
            .Move("Light", Motions.Scale(0.3f, 1.1f), length: 0.7f)
            .Move(Motions.Fade(1, 0), 5, 0.4f)
    );

    /// <summary>
    /// Handed to the states as a method, so that a static controller, which many items share, asks
    /// for a new EffectState instead of holding one.
    /// </summary>
    static StateBehaviour Telling() => new EffectState();

    public static EffectPool Build(SceneObject scene) => Effects.Build(scene, new Vector2(120, 120), static root =>
        {
            root.Add(new Group { Layer = 40 });
            Effects.Add(root, BigWin, Celebration);
            Effects.Add(root, JackpotNotice, static item =>
                Curtained(item, Announcing).Child("Words").At(0, 30, 900, 130).Write("", Styles.Title.Sized(88)).Speak("table.jackpot")
            );
            Effects.Add(root, JackpotWheel, Wheel);
            Effects.Add(root, JackpotWin, static item => Result(item, isOwn: true));
            Effects.Add(root, JackpotOfOther, static item => Result(item, isOwn: false));
            // The one show with a size of its own instead of filling its parent. Its only state
            // loops and has no transition, so no clip here ends it.
            Effects.Add(root, Envelope, static item =>
            {
                item.Size = new Vector2(96, 110);
                item.Emoji("🧧", 0, 16, 72);
                item.Child("Share").At(0, -14, 130, 30).Write("", Styles.Golden.Sized(22));
                item.Add(
                    new StateMachine
                    {
                        Controller = new Controller().State("Stay", new Clip(1, loops: true).Move(Motions.Pulse(0.06f)), Telling),
                    }
                );
                item.Add(new AnimationEffect());
            });
        });

    /// <summary>
    /// Lays shade and light under whatever the caller adds afterwards, then plays the controller
    /// once. The controller may move "Light", which exists from here on; other names it moves have
    /// to be added by the caller. Returns the item for chaining.
    /// </summary>
    static SceneObject Curtained(SceneObject item, Controller controller)
    {
        item.Fill();
        item.Child("Shade").Fill().Draw(Look.Shade);
        var light = item.Child("Light").At(0, 20, 1000, 640).Draw(Look.Light);
        light.IsLight = true;
        // The colour is worked out anew whenever the room is announced, so an item that is used
        // again for another room doesn't keep the old light.
        item.Add(new JackpotWinEffectCtrl())._OnRoomImageEvent.To(light, static (l, room) => l.Color = TableLook.LightOf(room));
        item.PlayOnce(new AnimationEffect(), controller);
        return item;
    }

    /// <summary>A large win, for the pool of a scene that has no others of these.</summary>
    public static void Celebration(SceneObject item)
    {
        item.Fill();
        item.Child("Shade").Fill().Draw(Look.Shade);
        // Celebrating also moves "Title" and "Rays", which this method doesn't create;
        // WinCheer.Build has to bring them.
        var cheer = WinCheer.Build(item);
        cheer.Title.Speak("table.bigWin");
        item.Child("Amount").At(0, -56, 1000, 120).Write("", Styles.Golden.Sized(88)).Counted(2.2f);
        item.Add(new StateMachine { Controller = Celebrating });
        // Bound to OnPlay rather than done while building, so that the cheer starts again each
        // time the item is played.
        item.Add(new AnimationEffect()).OnPlay.To(cheer, static c => c.Show(2));
    }

    static void Wheel(SceneObject item)
    {
        item.Fill();
        item.Child("Shade").Fill().Draw(Look.Shade);
        var light = item.Child("Light").At(0, 0, 900, 900).Draw(Look.Light);
        light.IsLight = true;
        // Sets the length of both wedge lists below, which have to match: place i in each belongs
        // to the colour of seat i.
        const int Sides = 6;
        var pie = item.Child("Pie").At(0, 0, 420, 420);
        var disc = pie.Child("Disc").Fill().Add(new Image());
        // A sibling of the disc, not its child, so it stays still while the disc turns. Half the
        // pie is 210 high, so at 206 the marker lies across the top edge with its tip pointing
        // inwards.
        pie.Child("Marker").At(0, 206, 50, 60).Draw(Marker);
        pie.Add(
                new PieGraph
                {
                    Disc = disc,
                    UseImage = true,
                    WedgeColors = [.. Enumerable.Range(0, Sides).Select(TableLook.ColorOf)],
                    WedgeSprite = [.. Enumerable.Range(0, Sides).Select(static seat => Glass(TableLook.ColorOf(seat)))],
                    // The last two steps take their time.
                    RollSpeed = new()
                    {
                        UpSpeed = [2, 4, 7],
                        MaxSpeed = 9,
                        RotateTimes = 2,
                        SlowSpeed = [7, 5, 4, 3, 2],
                        WaitTimes = [0.01f, 0.014f, 0.03f],
                        AddRotate = 270,
                        EndWait = 1,
                    },
                    PieRotateClip = TableSounds.Tick,
                    // Thirty in a second are loud.
                    PieRotateSource = pie.Add(new AudioSource { Group = HouseSounds.SoundGroup, Volume = 0.4f }),
                }
            )
            ._OnRoomEvent.To(light, static (l, room) => l.Color = TableLook.LightOf(room));
        // The clip of length 0 moves nothing; the state is only there to carry the EffectState.
        // The motion of the wheel comes from PieGraph.
        item.Add(new StateMachine { Controller = new Controller().State("Stay", new Clip(0), Telling) });
        item.Add(new AnimationEffect());
    }

    /// <summary>
    /// One layout for two cases. The player's own win has a larger title and a button to give
    /// shares; another's win has a smaller title and the winner's photo.
    /// </summary>
    static void Result(SceneObject item, bool isOwn)
    {
        Curtained(item, Telling5);
        item.Child("Title")
            .At(0, 150, 1000, 120)
            .Write("", Styles.Title.Sized(isOwn ? 92 : 60))
            .Speak(isOwn ? "table.jackpotOwn" : "table.jackpotOther");
        var amount = item.Child("Amount").At(0, -70, 900, 110).Write("", Styles.Golden.Sized(80)).Counted(2.4f);
        var name = item.Child("Winner").At(0, 64, 600, 50).Write("", Styles.Golden.Sized(36));
        var shared = item.Child("Shared").At(0, -160, 700, 44).Write("", Styles.Text.Sized(22)).Speak("table.shared").Owner;
        // Null for another's win, so JackpotResult gets a button only for the player's own. It has
        // the same centre, (0, -206), as the "Share" text below.
        var share = isOwn ? item.Button("table.giveShares", Tone.Gold, 0, -206, 300, 60) : null;
        item.Add(
            new JackpotResult
            {
                ShareButton = share,
                Amount = amount,
                Winner = name,
                Shared = shared,
                Share = item.Child("Share").At(0, -206, 700, 50).Write("", Styles.Golden.Sized(34)),
            }
        );
        // What follows shows who the winner is, which only another's win needs.
        if (isOwn)
            return;
        var face = item.Child("Face").At(-250, 64, 84, 84);
        item.Add(new TableGameJackPotWin())._SendAvatarURL.To(face.PlayerPhoto(84), static (p, url) => p.PhotoStickerUrl = url);
    }

    /// <summary>
    /// The key holds the colour, the only thing that varies, so seats of one colour share a sprite.
    /// A whole disc is drawn here, not a wedge.
    /// </summary>
    static Sprite Glass(SKColor color) => Look.Get($"wedge {color}", () => new Sprite(400, 400, canvas =>
            {
                // The gradient has the radius of the disc, 200: lighter in the middle, the plain
                // colour at 0.7 × 200 = 140, and darker at the rim.
                using var shader = SKShader.CreateRadialGradient(
                    new SKPoint(200, 200),
                    200,
                    [color.Lighter(0.45f), color, color.Darker(0.6f)],
                    [0, 0.7f, 1],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { IsAntialias = true, Shader = shader };
                canvas.DrawOval(SKRect.Create(400, 400), paint);
            }));

    static Sprite Marker => Look.Get("wheel marker", static () => new Sprite(50, 60, static canvas =>
            {
                using var builder = new SKPathBuilder();
                // The corners keep 4 from the edges because the outline of width 4 reaches 2
                // beyond the path; closer in, it would be cut off.
                builder.AddPoly([new(4, 4), new(46, 4), new(25, 56)], true);
                using var path = builder.Detach();
                using var paint = new SKPaint { IsAntialias = true, Color = Palette.Gold };
                canvas.DrawPath(path, paint);
                // Drawn after the filling, which would otherwise cover the inner half of the
                // outline.
                canvas.StrokePath(path, Palette.DeepGold, 4);
            }));
}
