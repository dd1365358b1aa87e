/*
 * Plays the extra round of the bonus in which a small reel turns over multipliers and the prizes
 * are added up. Created builds a hidden board and a BonusRotarySlotManager and ties their events
 * together; from then on _OnLucky of Mari.Rotary starts Open. Open shows the board, hands the
 * bonus to Roller and waits on _still, while _OnPrize runs Pour, which adds to _poured and passes
 * the prize to Mari.Win. When _OnFinish releases _still, Open hides the board and calls EndWait on
 * the rotary.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The tap over the tub: where the light finds it, it opens, and what pours out is counted together.</summary>
sealed class FomarelTap : Component
{
    /// <summary>What the porthole can show, and the plug as its last face.</summary>
    static readonly int[] Times = [1, 2, 5, 10, 20];

    /// <summary>
    /// Closed by Open just before Roller starts and released by _OnFinish, so the board stays up
    /// until the small reel is done.
    /// </summary>
    readonly Hold _still = new();
    SceneObject _board = null!,
        _porthole = null!;
    Burst _splash = null!;
    Label _sum = null!;
    /// <summary>
    /// The sum of one opening: Open sets it back to 0 before the board is seen, and Pour adds to
    /// it.
    /// </summary>
    double _poured;

    public required BonusMari Mari { get; init; }

    public required SlotSounds Sounds { get; init; }

    /// <inheritdoc cref="BonusRotarySlotManager._resultScoreTimes"/>
    public required int[] WholeTimes { get; init; }

    BonusRotarySlotManager Roller { get; set; } = null!;

    /// <summary>
    /// Mari must have its Rotary by the time this runs, because _OnLucky is subscribed to here.
    /// </summary>
    protected override void Created()
    {
        _board = Owner.Child("Tap").At(0, 10, 470, 400);
        _board.Child("Rays").At(0, 0).Draw(Look.Sunburst).IsLight = true;
        _board.Child("Board").Fill().Draw(Board);
        _board.Child("Words").At(0, 160, 420, 44).Write("", Styles.Golden.Sized(32)).Speak("fomarel.open");
        _porthole = _board.Child("Porthole").At(0, 18, 190, 190);
        _porthole.Draw(Porthole);
        // One face more than Times has entries: faces 0 to 4 show ×1 to ×20, and face 5 is the
        // plug.
        var reel = _porthole.Child("Reel").At(0, 0, 136, 136).Add(new SmallReel { Face = Face, Faces = Times.Length + 1 });
        _splash = _board.Child("Splash").At(0, 18).Add(new Burst(BurstStyles.Sparks));
        _sum = _board.Child("Sum").At(0, -140, 400, 70).Write("", Styles.Golden.Sized(54));
        _board.Active = false;

        var source = Owner.Child("Tap sound").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        Roller = Owner.Add(
            new BonusRotarySlotManager
            {
                Reel = reel,
                _scoreTimes = Times,
                _resultScoreTimes = WholeTimes,
            }
        );
        Roller._OnSlotSpin.To(source, (s, _) => s.PlayOnce(Sounds.Own["tick"]));
        Roller._OnPrize.To(source, (s, _) => s.PlayOnce(Sounds.Own["match"]));
        Roller._OnPrize.To(Pour);
        Roller._OnFinish.To(_ => _still.Release());
        Mari.Rotary._OnLucky.To(bonus => Run(Open(bonus, source)));
    }

    IEnumerator<Wait> Open(SlotModule_BonusResponse bonus, AudioSource source)
    {
        // Reels within may still turn when the light stops, and the tap waits for the last of
        // them. With no reels, Array.Exists is false and the wait ends at once.
        yield return Wait.Until(() => !Array.Exists(Mari.ReelInside, static reel => reel.IsSpin));
        source.PlayOnce(Sounds.Own["tap"]);
        (_poured, _sum.Text, _board.Active) = (0, "", true);
        yield return Wait.For(Motions.Pop().Over(_board, 0.45));
        // Has to come before Init: closed afterwards, it would miss an _OnFinish raised during
        // Init, and Open would wait for good.
        _still.Close(waits: true);
        Roller.Init(bonus);
        yield return _still.Passed;
        // With nothing poured the sum is still an empty text, so there is nothing to pulse and the
        // board goes at once.
        if (_poured > 0)
            yield return Wait.For(Motions.Pulse(0.35f).Over(_sum.Owner, 0.7));
        _board.Active = false;
        Mari.Rotary.EndWait();
    }

    void Pour(double prize)
    {
        // The label shows the running total, but Mari.Win gets this prize alone: prizes of 500 and
        // 300 show 500, then 800, and pass on 500, then 300. N0 rounds only the text; _poured
        // keeps its fraction.
        _poured += prize;
        _sum.Text = $"{_poured:N0}";
        _splash.Emit(34);
        Run(Motions.Pulse(0.16f).Over(_porthole, 0.35));
        Mari.Win(prize);
    }

    static Sprite Face(int face) => Look.Get($"Fomarel pour {face}", () => Painting.Small(136, canvas =>
            {
                // Has to return before Times[face] is read below, as index 5 is past the end of
                // Times.
                if (face == Times.Length)
                {
                    canvas.Scale(0.92f);
                    canvas.Rim(FomarelSymbols.Ink, static c => FomarelSymbols.Paint(c, 'X'));
                    FomarelSymbols.Paint(canvas, 'X');
                    return;
                }

                canvas.LargeText(
                    $"×{Times[face]}",
                    0,
                    26,
                    74,
                    FomarelSymbols.Ink,
                    SKColors.White,
                    Palette.Of(0xFFF2A8),
                    Palette.Of(0xFFB81E)
                );
            }));

    static Sprite Porthole => Look.Get("Fomarel porthole", static () => new Sprite(190, 190, static canvas =>
            {
                canvas.Glow(SKRect.Create(4, 10, 184, 184), 42, SKColors.Black.WithAlpha(150), 7);
                canvas.FillDown(SKRect.Create(190, 190), 42, Palette.Of(0xFFF4B8), Palette.Of(0xE8B03A), Palette.Of(0x8A5A18));
                canvas.FillDown(SKRect.Create(22, 22, 146, 146), 20, SKColors.White, Palette.Of(0xC8ECFF), Palette.Of(0x8AC8F8));
                // Rounding the sine and cosine to -1, 0 or 1 pushes the circle out to a square.
                // Even steps land on the middles of the sides, as i = 0 at (95, 179); odd ones
                // land in the corners, as i = 1 at (173, 173), with 78 for 84 to keep them inside
                // the rounding.
                for (var i = 0; i < 8; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
                    canvas.Ball(
                        95 + MathF.Round(sin) * (i % 2 == 0 ? 84 : 78),
                        95 + MathF.Round(cos) * (i % 2 == 0 ? 84 : 78),
                        5,
                        Palette.Of(0xC8902A)
                    );
                }
            }) { Margin = 16 });

    /// <summary>Enamel with foam at its foot, and the tap itself on top.</summary>
    static Sprite Board => Look.Get("Fomarel board", static () => new Sprite(470, 400, static canvas =>
            {
                var area = SKRect.Create(470, 400);
                canvas.Glow(SKRect.Create(2, 10, 470, 400), 44, Palette.Of(0x1A1048).WithAlpha(200), 14);
                canvas.FillDown(area, 42, SKColors.White, Palette.Of(0xC8BCF0));
                canvas.FillDown(SKRect.Inflate(area, -12, -12), 32, Palette.Of(0x7A68C8), FomarelSymbols.Violet, Palette.Of(0x2A1E66));
                var chance = new Random(6);
                // Radii run from 9 to 20 and the steps are 17, so neighbours overlap or at least
                // touch. The largest reach down to 412, which is 12 below the board.
                for (var x = 10; x < 470; x += 17)
                {
                    var radius = 9 + chance.Next(12);
                    canvas.FillDown(
                        SKRect.Create(x - radius, 392 - radius, radius * 2, radius * 2),
                        radius,
                        SKColors.White,
                        Palette.Of(0xD0C4F4)
                    );
                }

                canvas.Thing(76, 186, 0.9f, 0, FomarelSymbols.Ink, FomarelSymbols.Tap);
                canvas.Thing(398, 196, 0.8f, 0, FomarelSymbols.Ink, FomarelSymbols.Duck);
            }) { Margin = 40 });
}
