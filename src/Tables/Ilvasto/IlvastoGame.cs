/*
 * Sets up a game in which a net circles over eight fish and lifts one out, and plays its show.
 * IlvastoGame supplies the look, the sounds and the places, and Build joins the fish, the net and
 * the machine's events. A result is kept when it arrives, and the spin event then passes it to
 * IlvastoNet.Cast. From there Run plays the whole show as a coroutine, from the fall of the net to
 * the call of OnShown. A fish number indexes spots, fish and pictures alike, while the net counts
 * its position along Way.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A harbour at night, seen from below: eight kinds of fish under a boat, and one net.</summary>
public sealed class IlvastoGame : BetMachineGame
{
    /// <summary>
    /// Fish in a row; the places are laid out in two rows.
    /// </summary>
    const int Row = 4;

    /// <summary>The net goes round: to the right above, and back below.</summary>
    static readonly int[] Way = [0, 1, 2, 3, 7, 6, 5, 4];

    /// <summary>
    /// The effects set its pitch themselves, and the catch also makes it longer and slower to fade.
    /// </summary>
    static readonly Note Drop = new(0, 0.12f, 0)
    {
        Ratio = 1,
        Bend = 1.6f,
        Attack = 0.002f,
        Decay = 26,
        Volume = 0.5f,
    };

    public override MachineSheet Sheet => IlvastoSheet.Sheet;

    protected override Palette Palette => Palette.Night;

    protected override string Go => "machine.cast";

    /// <summary>
    /// Composed once for each game object, as this is an initialised property; Sounds and Spots are
    /// built anew at each reading. The length of 24 s must match what Round writes.
    /// </summary>
    protected override AudioClip Music { get; } = Synth.Music("ilvasto", 24, Round, Loud.Music);

    protected override (string, AudioClip)[] Sounds =>
        [
            ("drop", Synth.Clip("ilvasto drop", 0.25f, [Drop with { Pitch = 700 }], Loud.Click)),
            (
                "catch",
                Synth.Clip("ilvasto catch", 1.1f, [.. Synth.Tune("3 8 12 15", 0.07f, Drop with { Length = 0.6f, Decay = 6 })], Loud.Accent)
            ),
        ];

    /// <summary>
    /// The columns are centred at -378, -126, 126 and 378: steps of 252 for places 236 wide leave
    /// gaps of 16.
    /// </summary>
    protected override SpotPlace[] Spots =>
        [
            .. IlvastoSheet.Sheet.Spots.Select(
                static (_, i) => new SpotPlace((i % Row - 1.5f) * 252, i < Row ? 108 : -96, 236, 188, 0x2A8AB8, " ")
            ),
        ];

    protected override IEnumerable<Sprite> Pictures => [IlvastoLook.Net, .. IlvastoLook.Swims.SelectMany(static frames => frames)];

    protected override void PaintFigure(SKCanvas canvas)
    {
        canvas.Cover(IlvastoLook.Net, SKRect.Create(-92, -92, 184, 184));
        canvas.Cover(IlvastoLook.Swims[1][0], SKRect.Create(-84, -24, 118, 92));
        canvas.Cover(IlvastoLook.Swims[5][0], SKRect.Create(-30, -78, 118, 92));
    }

    protected override void PaintPlace(SKCanvas canvas) => IlvastoLook.PaintPlace(canvas);

    protected override void Build(BetMachineParts parts)
    {
        var rules = parts.Frame.Scene.Child("Fish").Fill();
        rules.Add(new IlvastoGameController());
        rules.Add(new IlvastoGameParameter());
        SceneObject[] fish = [.. parts.Spots.Select(static (spot, i) => Fish(spot.Owner, i))];
        var item = parts.Stage.Child("Net").At(0, 0, 230, 230);
        // The net passes over the places and must not take the touches meant for them.
        item.Add(new Group { Touchable = false });
        var caught = item.Child("Caught").At(0, -4, 190, 156);
        var net = rules.Add(
            new IlvastoNet
            {
                Parts = parts,
                Fish = fish,
                Way = Way,
                Net = item,
                Caught = caught.Add(new Image { KeepsShape = true }),
                Bubbles = item.Add(new Burst(IlvastoLook.Bubbles)),
            }
        );
        // The mesh lies over what is in it.
        item.Child("Mesh").Fill().Draw(IlvastoLook.Net);
        item.Active = false;
        // The two handlers below share this variable. A missing result becomes an empty one, from
        // which Cast reads fish 0 and no win. The result has to arrive before the spin event, or
        // the net plays the round before.
        Dictionary<string, object?> round = [];
        parts.Results.OnMainGameResult.To(result => round = result ?? []);
        parts.Machine._BetModule_OnSpin.To(net, n => n.Cast(round));
    }

    /// <summary>
    /// The pictures follow the sprites of the button, so whoever changes those changes what is
    /// seen. The fish's offset of (-20, 20) is repeated in IlvastoNet.PlaceOf, and the two must
    /// agree.
    /// </summary>
    static SceneObject Fish(SceneObject spot, int index)
    {
        var (fish, info) = (spot.Child("Fish").At(-20, 20, 200, 165), spot.Child("Info").At(70, 72, 84, 34));
        var button = spot.Add(new IlvastoBetButton { _FishIndex = index });
        fish.Add(new Image { KeepsShape = true }).Follow(button._FishSprite);
        info.Add(new Image()).Follow(button._FishInfoSprite);
        fish.Add(new StateMachine { Controller = IlvastoLook.Swimming[index] });
        return fish;
    }

    /// <summary>
    /// One round is 32 beats of 0.75 s, thus 24 s. The eight solo chords and the eight bass notes
    /// take four beats each, and eight swells of noise, 3 s apart, change sides in turn. Rounds 0
    /// and 2 of every four have a written tune, round 3 the solo.
    /// </summary>
    static IEnumerable<Note> Round(int round)
    {
        const float Beat = 0.75f;
        var reed = new Note(0, 1.3f, 0)
        {
            Wave = Wave.Saw,
            Attack = 0.08f,
            Decay = 0.8f,
            Dull = 1200,
            Volume = 0.12f,
            Sway = 0.005f,
            Release = 0.2f,
        };
        string[] tunes =
        [
            "0 . 3 . 7 . 5 3 2 . . . 0 . . . -2 . 2 . 5 . 3 2 0 . . . . . . .",
            "",
            "12 . 10 . 7 . . 8 7 . 5 . 3 . . . 5 . 7 . 5 3 2 . 0 . . . . . . .",
            "",
        ];
        return
        [
            .. Synth.Tune(tunes[round % tunes.Length], Beat, reed),
            .. round % 4 == 3
                ? Synth.Solo(
                    ["0 3 7", "7 10 2", "5 8 0", "0 3 7", "10 2 5", "2 5", "7 10 2", "0 3 7"],
                    [0, 2, 3, 5, 7, 10, 12, 14],
                    4 * Beat,
                    round,
                    reed
                )
                : [],
            .. Synth.Tune(
                "-24 . . . -17 . . . -19 . . . -24 . . . -14 . . . -22 . . . -17 . . . -24 . . .",
                Beat,
                reed with
                {
                    Wave = Wave.Pluck,
                    Attack = 0.002f,
                    Length = 4 * Beat,
                    Volume = 0.4f,
                    Dull = 700,
                }
            ),
            .. Enumerable
                .Range(0, 8)
                .Select(static i => new Note(i * 3, 3, 0)
                {
                    Wave = Wave.Noise,
                    Attack = 1.2f,
                    Decay = 0.9f,
                    Thin = 200,
                    Dull = 700,
                    Volume = 0.09f,
                    Release = 0.5f,
                    Pan = i % 2 == 0 ? -0.4f : 0.4f,
                }),
        ];
    }
}

/// <summary>The net comes down from the boat, sweeps over the fish, slows down, and goes up with one of them.</summary>
public sealed class IlvastoNet : ShowStep
{
    /// <summary>
    /// Full circles made before the net heads for its fish.
    /// </summary>
    const int Rounds = 2;

    /// <summary>
    /// In seconds; Fastest and Slowest are the times for a single step from fish to fish.
    /// </summary>
    const double Fastest = 0.06,
        Slowest = 0.34,
        FallTime = 0.4,
        HoldTime = 0.9,
        LiftTime = 0.45;

    /// <summary>Where the boat is.</summary>
    static readonly Vector2 Boat = new(0, 330);

    readonly Impatience _player = new();
    /// <summary>
    /// An index into Way, not a fish number. It outlasts the round, so the next cast comes down
    /// where the last one ended.
    /// </summary>
    int _at;

    public required BetMachineParts Parts { get; init; }

    public required SceneObject[] Fish { get; init; }

    public required int[] Way { get; init; }

    public required SceneObject Net { get; init; }

    public required Image Caught { get; init; }

    public required Burst Bubbles { get; init; }

    /// <summary>
    /// The component that notices a hurried player has to be on the owner before Cast begins it.
    /// </summary>
    protected override void Created()
    {
        base.Created();
        Owner.Add(_player);
    }

    /// <summary>
    /// Begins the watch for impatience afresh, so that haste in one round does not shorten the
    /// next.
    /// </summary>
    public void Cast(Dictionary<string, object?> round)
    {
        _player.Begin();
        Show.Start(Run(round.Int("fish", 0), round.Map("prize").Number("total_win", 0)));
    }

    /// <summary>
    /// The fish must be one of those in Way, as it also picks the spot and the picture.
    /// </summary>
    IEnumerator<Wait> Run(int fish, double win)
    {
        // Takes away the mark that the last round left on its fish.
        Parts.Spots[Way[_at]].Over(false);
        Caught.Owner.Active = false;
        Net.Active = true;
        yield return Wait.For(Move(Boat, PlaceOf(Way[_at]), FallTime, fromSize: 0.25f, toSize: 1));
        Bubbles.Emit(26);
        // Two circles plus the way forward to the fish. Adding Way.Length keeps the remainder from
        // being negative: from index 6 to fish 2 it is (2 - 6 + 8) % 8 = 4, so 20 steps. If the
        // fish is where the net already stands, 16 remain.
        var steps = Rounds * Way.Length + (Array.IndexOf(Way, fish) - _at + Way.Length) % Way.Length;
        for (var i = 1; i <= steps; i++)
        {
            // Read before _at changes, or the move would start at its own end.
            var from = PlaceOf(Way[_at]);
            // Who has seen enough sees it go straight to its fish.
            if (_player.IsHurried)
                (i, _at) = (steps, Array.IndexOf(Way, fish));
            else
                _at = (_at + 1) % Way.Length;
            Parts.Frame.Sounds.PlayCustomizedAudio("drop");
            // The circles still to go. Above one, a step takes 0.06 s; within the last circle the
            // time grows with the square of what is done: 0.13 s at half a circle, 0.34 s at the
            // end. A hurried player gets 0 here, and so one slow last step.
            var left = (double)(steps - i) / Way.Length;
            yield return Wait.For(
                Move(from, PlaceOf(Way[_at]), left > 1 ? Fastest : Fastest + (Slowest - Fastest) * (1 - left) * (1 - left))
            );
        }

        var spot = Parts.Spots[fish];
        spot.IsWinner = true;
        Bubbles.Emit(40);
        Parts.Frame.Sounds.PlayCustomizedAudio(win > 0 ? "win" : "catch");
        if (win > 0)
            spot.Owner.Rise($"+{win:N0}", 40);
        (Caught.Sprite, Caught.Owner.Active, Fish[fish].Active) = (IlvastoLook.Swims[fish][0], true, false);
        var place = PlaceOf(fish);
        // The catch hangs under the net and shrinks along with it. The lift begins at the height
        // and size where this move ends, so nothing jumps.
        yield return Wait.For(Move(place, place + new Vector2(0, 14), HoldTime, toSize: 0.8f));
        yield return Wait.For(Move(place + new Vector2(0, 14), Boat, LiftTime, fromSize: 0.8f, toSize: 0.3f));
        spot.IsWinner = false;
        Free();
        // One still sees which it was.
        spot.Over(true);
        // Comes last, when the net is gone and the sea is full again.
        Parts.OnShown(win);
    }

    /// <summary>The sea is full of them: another one comes at once.</summary>
    void Free()
    {
        // The catch inside stays switched on; Run hides it before the net is shown again.
        Net.Active = false;
        foreach (var fish in Fish)
            fish.Active = true;
    }

    /// <summary>
    /// Takes a fish number, so callers go through Way first. The offset is that of the fish within
    /// its spot, not the spot's middle.
    /// </summary>
    Vector2 PlaceOf(int fish) => new(Parts.Spots[fish].Place.X - 20, Parts.Spots[fish].Place.Y + 20);

    /// <summary>
    /// Place and size change evenly with the share of the time that has passed. Without sizes
    /// given, the net keeps its full size, as it does in the sweep.
    /// </summary>
    IEnumerator<Wait> Move(Vector2 from, Vector2 to, double seconds, float fromSize = 1, float toSize = 1) => Motions.Over(seconds, share =>
        {
            Net.AnchoredPosition = Vector2.Lerp(from, to, share);
            Net.LocalScale = new Vector3(fromSize + (toSize - fromSize) * share);
        });
}
