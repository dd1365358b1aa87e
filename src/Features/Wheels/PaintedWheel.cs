/// <summary>A disc with a place for each prize.</summary>
/// <param name="Panel">Turns, and faces away.</param>
/// <param name="Face">Turns with it and is seen.</param>
public sealed record WheelDisc(SceneObject Panel, SceneObject Face, Image Back, SceneObject[] Places);

/// <summary>A wheel of fortune in its ring of lamps, with a pointer that every peg makes click.</summary>
public sealed class PaintedWheel
{
    /// <summary>
    /// How far ring and lamps reach beyond the disc on each side. With a radius of 262 they are
    /// (262 + 26) * 2 = 576 wide.
    /// </summary>
    const float Edge = 26;

    /// <summary>
    /// Both states show the same two pictures in turn, and only the speed differs: a round takes
    /// 1.6 seconds at rest and 0.3 while the wheel turns.
    /// </summary>
    static readonly Controller Lamps = new Controller()
        .State("Calm", new Clip(1.6f, loops: true).Move(Motions.Frames(WheelLook.Lamps(0), WheelLook.Lamps(1)), length: 1.6f))
        .State("Run", new Clip(0.3f, loops: true).Move(Motions.Frames(WheelLook.Lamps(0), WheelLook.Lamps(1)), length: 0.3f))
        .On("Run", to: "Run")
        .On("Calm", to: "Calm");

    /// <summary>
    /// The clip moves the child named Arrow, so the machine must sit on that child's parent, as it
    /// does in AddPointer. After 0.16 seconds it is at rest again.
    /// </summary>
    static readonly Controller Pointing = new Controller()
        .State("Rest")
        .State("Click", new Clip(0.16f).Move("Arrow", Motions.Spin(-13, Eases.Hump), length: 0.16f))
        .On("Click", to: "Click")
        .AtEnd(from: "Click", to: "Rest");

    public required SceneObject Owner { get; init; }

    public required float Radius { get; init; }

    /// <summary>
    /// The disc the wheel was built with. A second one from BuildDisc is not kept here; whoever
    /// builds it has to hold it.
    /// </summary>
    public required WheelDisc Disc { get; init; }

    public required WheelRollController Roller { get; init; }

    /// <summary>For what is heard when it has stopped.</summary>
    public required AudioSource Voice { get; init; }

    /// <summary>Turns so that the first place is on top.</summary>
    /// <param name="prizeAt">What lies on a place, where gifts lie on two.</param>
    public static PaintedWheel Build(
        SceneObject parent,
        float x,
        float y,
        float radius,
        int places,
        Func<int, LuckyWheelPrizeData?>? prizeAt = null
    )
    {
        var item = parent.Child("Wheel").At(x, y);
        item.Child("Ring").At(0, 0, (radius + Edge) * 2, (radius + Edge) * 2).Draw(WheelLook.Ring);
        var disc = BuildDisc(item, radius, places);
        var lamps = item.Child("Lamps").At(0, 0, (radius + Edge) * 2, (radius + Edge) * 2);
        lamps.Draw(WheelLook.Lamps(0));
        var lights = lamps.Add(new StateMachine { Controller = Lamps });
        // Without prizeAt each place counts as empty. Both curves run from 0 to 1 and differ in
        // how early they are fast: after half the time Slowing(3) has done 1 - 0.125 * 2.5 =
        // 0.6875 of the way, and Slowing(4) 1 - 0.0625 * 3 = 0.8125.
        var roller = item.Add(
            new WheelRollController
            {
                _wheelPanel = disc.Panel,
                _turnTimes = 4,
                _time = 4.2f,
                _backSec = 0.5f,
                PrizeAt = prizeAt ?? (static _ => null),
                _animationCurves = [Slowing(3), Slowing(4)],
            }
        );
        roller.ResetRotation();
        // The lamps follow the roller by its events alone, so whatever starts a turn makes them
        // run.
        roller._OnPlay.To(lights, static l => l.Trigger("Run"));
        roller._OnStop.To(lights, static l => l.Trigger("Calm"));
        AddPointer(item, radius, roller);
        return new PaintedWheel
        {
            Owner = item,
            Radius = radius,
            Disc = disc,
            Roller = roller,
            Voice = item.Add(
                new AudioSource
                {
                    Group = HouseSounds.SoundGroup,
                    Leads = true,
                    FollowsKey = true,
                }
            ),
        };
    }

    /// <summary>Another disc in the same ring, above all that stands there.</summary>
    public static WheelDisc BuildDisc(SceneObject wheel, float radius, int places)
    {
        var panel = wheel.Child("Panel").At(0, 0, radius * 2, radius * 2);
        var face = panel.Child("Face").Fill();
        // Panel and face are each turned half around the upright axis. The two half turns cancel
        // out, so the face is seen the right way round although the panel faces away. Changing
        // only one of them would mirror the disc.
        panel.LocalRotation = face.LocalRotation = Quaternion.CreateFromYawPitchRoll(MathF.PI, 0, 0);
        var back = face.Child("Back").Fill().Add(new Image());
        for (var i = 0; i < places; i++)
        {
            // Half a place is added so that a peg stands on the border between two places and not
            // on a prize. With 16 places the first is at 11.25 degrees and the next at 33.75.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / places);
            // The tag is what the pointer's trigger looks for in AddPointer. Both names must stay
            // the same, or the pointer neither moves nor ticks.
            face.Child("Peg")
                .At(-sin * (radius - 9), cos * (radius - 9), 14, 14)
                .Add(new ColliderTag { Name = "Peg" })
                .Owner.Draw(WheelLook.Peg);
        }

        return new(panel, face, back, [.. Enumerable.Range(0, places).Select(i => PlaceAt(face, i, places, radius * 0.78f))]);
    }

    /// <summary>Counted against the clock, so that the wheel brings one after the other below the pointer.</summary>
    public static SceneObject PlaceAt(SceneObject face, float place, int places, float reach)
    {
        // Place 0 has angle 0 and lies on top. The minus before the sine sends the others to the
        // left: of 16 places, place 4 has 90 degrees and lies at (-reach, 0). Halves are allowed
        // and mean a point between two places.
        var angle = place * 360 / places;
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var item = face.Child($"Place {place}").At(-sin * reach, cos * reach);
        // The item is tilted by the same angle, so that what lies on it follows its spoke and
        // stands upright once the disc has brought it to the top.
        item.Angle = angle;
        return item;
    }

    /// <summary>Soon fast, and then ever slower.</summary>
    static Ease Slowing(int by) => share => 1 - MathF.Pow(1 - share, by) * (1 + by * share);

    /// <summary>The button in the middle.</summary>
    /// <param name="note">What stands below its word.</param>
    public Button AddHub(float size, out Label note)
    {
        // All measures inside are shares of the size, so the hub can be built larger or smaller
        // without touching its texts. It is a child of the wheel and not of the disc, and so
        // doesn't turn.
        var item = Owner.Child("Hub").At(0, 0, size, size);
        item.Draw(WheelLook.Hub);
        item.Child("Word").At(0, size * 0.08f, size * 0.7f, size * 0.27f).Write("", Styles.Golden.Sized(size * 0.2f)).Speak("wheel.turn");
        note = item.Child("Note").At(0, size * -0.17f, size * 0.66f, size * 0.19f).Write("", Styles.Text.Sized(size * 0.125f));
        item.Add(new StateMachine { Controller = HallLook.Beckoning });
        return item.Add(new Button { Key = Key.Space });
    }

    /// <summary>
    /// Pegs touch the pointer, the touch moves the arrow and asks for the next tick, and the clip
    /// chosen by that goes to the source. Sound and movement therefore follow the real speed of the
    /// disc without a clock of their own.
    /// </summary>
    static void AddPointer(SceneObject wheel, float radius, WheelRollController roller)
    {
        // The pointer's middle is 6 inside the rim and the middle of a peg 9, so each peg passes
        // through it.
        var pointer = wheel.Child("Pointer").At(0, radius - 6, 62, 40);
        var arrow = pointer.Child("Arrow").At(0, 18);
        arrow.Draw(WheelLook.Pointer);
        var machine = pointer.Add(new StateMachine { Controller = Pointing });
        var (source, turns) = (
            pointer.Add(new AudioSource { Group = HouseSounds.SoundGroup }),
            pointer.Add(new AudioPlayInTurn { _audioClips = WheelSounds.Ticks })
        );
        var touch = pointer.Add(new Collider2DOnTriggerEnter { _targetTagName = "Peg" });
        touch._triggerEntered.To(machine, static m => m.Trigger("Click"));
        touch._triggerEntered.To(turns, static t => t.PlayAudioInTurn());
        // Each turn begins with the first tick again, wherever the last one ended.
        roller._OnPlay.To(turns, static t => t.Reset());
        turns._audioPlaying.To(source, static (s, clip) => s.PlayOnce(clip));
    }
}
