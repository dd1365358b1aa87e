/*
 * Checks what motions do to an object, by clips in a state machine or as routines run by a pool. A
 * motion is laid over the object's own place, size and opacity, so tests compare Position or
 * AnchoredPosition, the own place, with ToWorld or pixels, which show the motion too. The usual
 * order is to show the objects, let the stage run for a known time, and then look. The screen's
 * middle is (640, 360), and Seen takes that off again.
 */
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class MotionTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no test sees another's stage.
    /// </summary>
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>Where the object's middle is seen, and how wide.</summary>
    static (Vector2 Place, float Width) Seen(SceneObject item)
    {
        // Two points ten apart about the middle: the width is 10 at full size, 5 at half, and does
        // not change when the object is turned.
        var (left, right) = (item.ToWorld(new Vector3(-5, 0, 0)), item.ToWorld(new Vector3(5, 0, 0)));
        return (new Vector2(left.X + right.X, left.Y + right.Y) / 2 - new Vector2(640, 360), Vector3.Distance(left, right));
    }

    [Fact]
    public void Movements_run_beside_the_objects_own_place_and_add_up()
    {
        SceneObject body = null!;
        _stage.Show(o =>
        {
            body = o.Child("Body").At(10, 0, 10, 10);
            o.Add(
                new StateMachine
                {
                    Controller = new Controller().State(
                        "In",
                        new Clip(0.5f)
                            .Move("Body", Motions.Slide(-100, 0))
                            .Move("Body", Motions.Slide(0, 50, 0, 50))
                            .Move("Body", Motions.Scale(0.5f, 1))
                    ),
                }
            );
        });
        // The slides add up with the own place: 10 - 100 + 0 across and 0 + 0 + 50 up. Scale
        // starts at a half, so 10 is seen as 5.
        Assert.Equal((new Vector2(-90, 50), 5f), Seen(body));
        Assert.Equal(new Vector2(10, 0), body.AnchoredPosition);
        // World x 700 is 60 from the middle. Moving and scaling the object in mid clip must not
        // disturb the motion.
        body.Position = new Vector3(700, 360, 0);
        body.LocalScale = new Vector3(2);
        _stage.Run(0.6);
        // After 0.6 seconds the clip of 0.5 is over, but its last values hold: the 50 upwards
        // stays, and the own scale of 2 times 1 gives 20.
        Assert.Equal((new Vector2(60, 50), 20f), Seen(body));
        Assert.Equal(new Vector3(700, 360, 0), body.Position);
    }

    [Theory]
    [InlineData(1280)]
    [InlineData(1680)]
    public void Who_crosses_comes_from_as_far_beside_any_screen_however_large_his_place_is(float width)
    {
        _stage.World.Fit(new Vector2(width, 720));
        SceneObject body = null!;
        _stage.Show(o =>
        {
            var small = o.Child("Small").At(0, 0);
            small.LocalScale = new Vector3(0.5f);
            body = small.Child("Body").At(0, 0);
            small.Add(new StateMachine { Controller = new Controller().State("In", new Clip(1).Move("Body", Motions.Cross(-1400, 0))) });
        });
        // The place is scaled by a half, so -1400 counts as 700: from the middle of a 1280 screen
        // that is 640 - 700 = -60. A 1680 screen has its middle at 840, so the motion has to reach
        // 200 further to start at the same -60.
        Assert.Equal(-60, body.ToWorld(Vector3.Zero).X, 0.01);
    }

    [Fact]
    public void A_flash_is_seen_only_in_its_time()
    {
        var white = new Sprite(4, 4, static canvas => canvas.Clear(SKColors.White));
        _stage.Show(o =>
        {
            o.Child("Light").At(0, 0, 100, 100).Add(new Image { Sprite = white });
            o.Add(new StateMachine { Controller = new Controller().State("Hit", new Clip(3).Move("Light", Motions.Flash(2), 1, 1)) });
        });
        // The flash lasts from second 1 to 2. Each reading runs the stage on from the last one, so
        // they fall at 0.6, 1.1, 1.6 and 2.1 seconds, and their order matters.
        Assert.Equal([false, true, true, false], new[] { 0.6, 0.5, 0.5, 0.5 }.Select(IsLitAfter));

        bool IsLitAfter(double seconds)
        {
            _stage.Run(seconds);
            using var picture = _stage.Picture();
            using var pixels = SKBitmap.FromImage(picture);
            return pixels.GetPixel(640, 360).Red > 100;
        }
    }

    [Fact]
    public void A_state_takes_nothing_over_from_the_one_before_it()
    {
        StateMachine machine = null!;
        _stage.Show(o =>
            machine = o.Child("Toast")
                .At(0, 0, 10, 10)
                .Add(
                    new StateMachine
                    {
                        Controller = new Controller()
                            .State("Hidden", new Clip(0).Move(Motions.Fade(0, 0)))
                            .State("Seen", new Clip(3).Move(Motions.Pop(), length: 0.3f).Move(Motions.Fade(1, 0), start: 2.7f))
                            .On("Show", to: "Seen")
                            .On("Stop", to: "Hidden"),
                    }
                )
        );
        var toast = machine.Owner;
        Assert.Equal(0, toast.Opacity);
        machine.Trigger("Show");
        _stage.Step();
        // Pop starts from nothing, hence width 0. Opacity is 1 although the fade only starts at
        // 2.7: the 0 of Hidden has not been carried over.
        Assert.Equal((1f, 0f), (toast.Opacity, Seen(toast).Width));
        _stage.Step(0.1);
        // Stops in the middle of the pop, while the toast is still partly grown. Hidden says
        // nothing about scale, so the width must be back at its own 10 and not stay where Pop left
        // it.
        machine.Trigger("Stop");
        _stage.Step();
        Assert.Equal((0f, 10f), (toast.Opacity, Seen(toast).Width));
    }

    [Fact]
    public void What_a_routine_moved_stays_until_it_is_moved_again_or_comes_out_of_its_pool()
    {
        SceneObject item = null!;
        Pool pool = null!;
        var root = _stage.Show(o =>
        {
            pool = o.Add(new Pool { Template = "Coin", Build = static _ => { } });
        });
        item = pool.Spawn();
        // The fade takes 0.1 seconds and the stage runs 0.2, so what is read afterwards is what
        // remains when the routine has ended.
        pool.Run(Motions.Fade(1, 0).Over(item, 0.1));
        _stage.Run(0.2);
        Assert.Equal(0, item.Opacity);
        pool.Run(Motions.Fade(0, 1).Over(item, 0.1));
        _stage.Run(0.2);
        Assert.Equal(1, item.Opacity);

        pool.Run(Motions.Slide(0, 0, 80, 0).Over(item, 0.1));
        _stage.Run(0.2);
        // The slide has left the object 80 beside its own place. Coming out of the pool again must
        // clear that: Position leaves the motion out and ToWorld includes it, so they are equal
        // only if no offset remains.
        item.Despawn();
        Assert.Same(item, pool.Spawn(root));
        Assert.Equal(item.Position, item.ToWorld(default));
    }

    [Fact]
    public void A_flight_ends_where_its_target_has_gone()
    {
        SceneObject coin = null!,
            counter = null!;
        _stage.Show(o =>
        {
            coin = o.Child("Reels").At(-200, -50, 10, 10).Child("Coin").At(20, 0, 10, 10);
            counter = o.Child("Counter").At(300, 300, 10, 10);
            coin.Add(new StateMachine { Controller = new Controller().State("Fly", new Clip(1).Move(Motions.Fly(counter, arc: 80))) });
        });
        // The target moves after the clip was made, so the flight must ask for its place while
        // running.
        counter.AnchoredPosition = new Vector2(100, 200);
        _stage.Step(0.5);
        // The coin starts at (-180, -50), its parent's place and its own added. Halfway to (100,
        // 200) is (-40, 75), and the arc lifts it by its full 80 to 155.
        Assert.Equal(new Vector2(-40, 155), Seen(coin).Place);
        _stage.Step(0.5);
        // Rounded, since the sums of the arc need not come out exactly at the end.
        Assert.Equal(new Vector2(100, 200), Vector2.Round(Seen(coin).Place, MidpointRounding.ToEven));
    }

    [Fact]
    public void Pictures_take_on_colour_share_and_frames_and_rectangles_grow()
    {
        Sprite Plain(SKColor color) => new(4, 4, canvas => canvas.Clear(color));
        SceneObject lamp = null!,
            edge = null!;
        _stage.Show(o =>
        {
            lamp = o.Child("Lamp").At(0, 0, 100, 100);
            lamp.Add(new Image { Sprite = Plain(SKColors.Black), Fill = FillKind.FromLeft });
            edge = lamp.Child("Edge").Corner(1, 0.5f);
            lamp.Add(
                new StateMachine
                {
                    Controller = new Controller().State(
                        "Light",
                        new Clip(1)
                            .Move(Motions.Frames(Plain(SKColors.Black), Plain(SKColors.White)))
                            .Move(Motions.Color(new SKColorF(1, 1, 1, 1), new SKColorF(0, 1, 0, 1)))
                            .Move(Motions.Fill(0, 0.5f))
                            .Move(Motions.Size(100, 0))
                    ),
                }
            );
        });
        // Size adds to the lamp's own 100: at the start it is 200 wide, so its right edge lies at
        // 640 + 100. At the end nothing is added and the edge is at 690. The child at the corner
        // shows that the rectangle really grew.
        Assert.Equal(740, edge.Position.X);
        _stage.Step(1);
        Assert.Equal(690, edge.Position.X);
        using var picture = _stage.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        // By now the white frame is shown, coloured green. The lamp reaches from 590 to 690 and is
        // filled from the left by half, up to 640: pixel 610 is inside, 670 is not.
        Assert.Equal((new SKColor(0, 255, 0), SKColors.Black), (pixels.GetPixel(610, 360), pixels.GetPixel(670, 360)));
    }

    [Fact]
    public void A_colour_is_taken_on_by_all_below_and_can_make_brighter()
    {
        var grey = new Sprite(4, 4, static canvas => canvas.Clear(new SKColor(100, 100, 100)));
        _stage.Show(o =>
        {
            // The state machine sits on the parent, which has no picture of its own; the colour
            // has to reach the child.
            var fish = o.Child("Fish");
            fish.Child("Picture").At(0, 0, 100, 100).Add(new Image { Sprite = grey });
            fish.Add(
                new StateMachine
                {
                    Controller = new Controller().State(
                        "Flash",
                        new Clip(1).Move(Motions.Color(new SKColorF(1, 1, 1), new SKColorF(2, 0.5f, 1)))
                    ),
                }
            );
        });
        _stage.Step(1);
        using var picture = _stage.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        // The grey of 100 is multiplied by 2, 0.5 and 1. A share above 1 makes it brighter than
        // the sprite.
        Assert.Equal(new SKColor(200, 50, 100), pixels.GetPixel(640, 360));
    }

    [Fact]
    public void A_running_animation_allocates_nothing()
    {
        _stage.Show(o =>
        {
            for (var i = 0; i < 20; i++)
            {
                o.Child("Symbol")
                    .At(i, 0, 10, 10)
                    .Add(
                        new StateMachine
                        {
                            Controller = new Controller()
                                .State(
                                    "Win",
                                    new Clip(0.3f, loops: true)
                                        .Move(Motions.Pulse())
                                        .Move(Motions.Swing(4))
                                        .Move(Motions.Shake(3))
                                        .At(0.1f, static _ => { })
                                )
                                .When("Go", Compare.Equal, 1, to: "Win"),
                        }
                    );
            }
        });
        // A first second lets everything be set up that is made once. The measured second covers
        // several loops of 0.3, so starting over and the call at 0.1 must not allocate either.
        _stage.Run(1);
        Assert.Equal(0, Waste.Of(() => _stage.Run(1)));
    }
}
