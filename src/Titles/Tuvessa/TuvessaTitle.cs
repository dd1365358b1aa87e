/*
 * Puts together what is special to this title: its data sheet, theme, cover picture, sounds and
 * effects. Build first registers the effects under fixed names, then creates the components that
 * refer to them by those names and wires their events to audio sources. The free game also gets a
 * closing panel, which is both registered and assigned only there.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the workroom has: a sewing machine that turns all folded cloth into the same symbol, and an evening show.
/// </summary>
public sealed class TuvessaTitle : SlotTitle
{
    /// <summary>
    /// Each name is used twice, once to register an effect and once by the component that asks for
    /// it. The constants keep the two sides the same.
    /// </summary>
    const string Sewing = "TuvessaSewing",
        Needle = "TuvessaNeedle",
        Panel = "Tuvessa_FeatureGameFinish";

    public override SlotSheet Sheet => TuvessaSheet.Sheet;

    protected override SlotTheme MakeTheme() => new TuvessaTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f, below: 126);
        // The backdrop is laid over the full width and height first. What follows is placed in the
        // figure's own coordinates.
        canvas.ToFigure(width, height);
        // Sides of 176 with a rounding of 88 make this a circle.
        canvas.Glow(SKRect.Create(-88, -88, 176, 176), 88, Palette.Of(0xFFF4E0).WithAlpha(230), 22);
        canvas.FillDown(SKRect.Create(-400, 44, 800, 200), 0, Palette.Of(0xF0C088), Palette.Of(0x9A5A30), Palette.Of(0x4A2418));
        canvas.Fill(SKRect.Create(-400, 44, 800, 4), 0, Palette.Of(0xFFE8C0));
        canvas.Thing(0, -2, 1.12f, 0, TuvessaSymbols.Ink, TuvessaSymbols.Machine);
        // The same path twice, 7 wide and then 4.5, leaves a dark rim of 1.25 on each side. Its
        // end at (92, 58) is where the needle below begins, so the two must move together.
        canvas.Stroke("M-50 32 C-66 70 -10 50 10 66 C40 84 70 40 92 58", Palette.Of(0x8A1E56), 7);
        canvas.Stroke("M-50 32 C-66 70 -10 50 10 66 C40 84 70 40 92 58", Palette.Of(0xFF6AA4), 4.5f);
        canvas.Stroke("M92 58 L66 92", Palette.Of(0x4A5A70), 7);
        canvas.Stroke("M92 58 L66 92", SKColors.White, 4);
    }

    public override void Build(SlotParts parts)
    {
        TestPanel.Build<Tuvessa_TextBtn>(parts.Scene);
        var (item, own, above) = (parts.Scene.Child("Workroom"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // A source of its own for the big moments, apart from the one for snips and hints. The
        // free game's closing panel uses it too.
        var best = item.Child("Best").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // PlayAudio counts from 1, so the single clip here is number 1, and a higher number is
        // ignored until another clip is added.
        var sounds = item.Add(new global::Tuvessa.PlayEffectAudio { _audio = source, _audionClip = [own["second"]] });
        AddEffects(parts);

        var reSpin = item.Add(
            new Tuvessa.ReSpin
            {
                _EffectRoot = above,
                Audio = source,
                AudioClip = own["snip"],
            }
        );
        // Sewing is the name under which AddEffects registered the reel effect.
        reSpin.Join(parts, Sewing);
        reSpin._OnBest.To(best, b => b.PlayOnce(own["queen"]));
        item.Add(new Tuvessa.TuvessaAndZarupelChangeResponse()).Join(parts);

        var hint = item.Add(new global::Tuvessa.DragonPlayer { _EffectRoot = above, EffectLogoName = Needle });
        parts.WhileTurning(hint);
        // The target is passed into the handler, so the lambda can be static and captures nothing.
        hint._OnStart.To(sounds, static (s, _) => s.PlayAudio(1));

        var lines = item.Add(
            new LineTurnAudios
            {
                AudioSource = item.Child("Lines").Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                LineAudioClip = [own["snip"], own["second"]],
            }
        );
        // Hangs on the line player that is already in the chain, so the chain must hold one before
        // Build is called.
        parts.Chain.Get<LinePayResultsPlayer>()._OnStart.To(lines, static (l, _) => l.Play());
        // Only the closing panel lies beyond this point. Anything that both games need has to be
        // added above it.
        if (!parts.IsFreeGame)
            return;
        parts.Finish = item.Add(
            new TuvessaFeatureGameFinish
            {
                HighScoreEffect = parts.HighScore,
                PanelName = Panel,
                _effectRoot = parts.Scene.Child("Curtain").Fill(),
                AudioSource = best,
                AudioClip = [own["curtain"], own["queen"]],
            }
        );
    }

    /// <summary>
    /// The condition for the panel must match the one in Build, where the free game's finish asks
    /// for it by name.
    /// </summary>
    static void AddEffects(SlotParts parts)
    {
        ReSpinReel.AddEffect<Tuvessa_SlotModule_Reel>(parts, Sewing, Seam, parts.Theme.Sounds.Own["machine"]);
        Effects.Add(parts.EffectPool, Needle, static item =>
        {
            // This child's name is what the clip's Move calls look for. It is not the constant
            // Needle, which names the whole effect in the pool.
            var needle = item.Child("Needle").At(0, 0, 150, 60);
            needle.Add(new Burst(BurstStyles.Trail with { Size = 34, Life = 0.9f })).Stream(120);
            needle.Draw(GoldenNeedle);
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(new Clip(1.1f).Move("Needle", Motions.Slide(-560, -150, 560, 150)).Move("Needle", Motions.Swing(16)))
            );
        });
        if (parts.IsFreeGame)
            PanelGameFinish.AddPanel<Tuvessa_FeatureGameFinishEffect>(parts.EffectPool, Panel, Board);
    }

    /// <summary>Stitches around a cell, with the needle above.</summary>
    static Sprite Seam => Look.Get("Tuvessa seam", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
            {
                // The area lies 4 inside the cell and the teal line is 8 wide, so the line just
                // reaches the sprite's edge. The white thread of 3 on top leaves 2.5 of teal on
                // either side.
                var area = SKRect.Create(4, 4, SlotTheme.Cell.X - 8, SlotTheme.Cell.Y - 8);
                canvas.Line(area, 12, Palette.Of(0x1F9A92), 8);
                using var dashes = SKPathEffect.CreateDash([11, 7], 0);
                using var thread = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 3,
                    Color = SKColors.White,
                    PathEffect = dashes,
                };
                canvas.DrawRoundRect(area, 12, 12, thread);
            }));

    static Sprite GoldenNeedle => Look.Get("Tuvessa needle", static () => new Sprite(150, 60, static canvas =>
            {
                // The size of 150 by 60 matches the child it is drawn on, and the shape lies about
                // the middle line y = 30. The point is on the right, the way the needle travels.
                canvas.Shape(
                    "M10 26 C40 20 120 26 146 30 C120 34 40 40 10 34 C4 32 4 28 10 26 Z",
                    Palette.Of(0xFFFBE0),
                    Palette.Of(0xFFD23A),
                    Palette.Of(0xA8680A)
                );
                canvas.Shape("M14 28 L40 28 L40 32 L14 32 Z", TuvessaSymbols.Ink);
            }));

    /// <summary>A silk banner with pinked edges.</summary>
    static Sprite Board => Look.Get("Tuvessa board", static () => new Sprite(760, 300, static canvas =>
            {
                canvas.Glow(SKRect.Create(20, 24, 720, 256), 20, SKColors.Black.WithAlpha(160), 14);
                using var edge = new SKPathBuilder();
                // Leaves 24 free on all sides of the 760 by 300 sprite. The teeth, squares of 18
                // on their corners, reach about 12.7 and fit into it.
                edge.AddRect(SKRect.Create(24, 24, 712, 252));
                using var path = edge.Detach();
                foreach (var place in path.Along(17))
                {
                    canvas.Save();
                    canvas.Translate(place.X, place.Y);
                    canvas.RotateDegrees(45);
                    canvas.Fill(SKRect.Create(-9, -9, 18, 18), 2, Palette.Of(0xFFF4E0));
                    canvas.Restore();
                }

                // Comes after the teeth to hide their inner halves.
                canvas.FillDown(SKRect.Create(24, 24, 712, 252), 4, Palette.Of(0xE0568A), Palette.Of(0x9A2A5E), Palette.Of(0x5A1238));
                // Stripes 3 wide and 3 apart join without gaps. Their alpha swings between 0 and
                // 36, never below zero, so the cast to byte holds. One wave is about 126 units
                // long.
                for (var x = 24f; x < 730; x += 3)
                    canvas.Fill(SKRect.Create(x, 24, 3, 252), 0, SKColors.White.WithAlpha((byte)(18 + 18 * MathF.Sin(x * 0.05f))));
                using var dashes = SKPathEffect.CreateDash([16, 10], 0);
                using var seam = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 4,
                    Color = Palette.Of(0xFFE8B0),
                    PathEffect = dashes,
                };
                // Runs 18 units inside the silk on every side, for example 24 + 18 = 42.
                canvas.DrawRect(SKRect.Create(42, 42, 676, 216), seam);
            }));
}
