/*
 * Joins the parts of the title: its sheet, theme, cover picture and the objects that a game needs.
 * Build connects the sponge effect, the re-spin and their sounds in both modes, and goes on in
 * free games to hang the moving drawings and prepare the closing panel. The small classes at the
 * top give reel, reel state and finish their own types for this title. Sponge and Board paint the
 * sprites for the two effects, with the chalk and colours used elsewhere.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The sponge runs over a cell until the answer is seen.</summary>
public sealed class Example_SlotModule_Reel : ReSpinReel
{
    /// <summary>
    /// Puts this title's own state in place as soon as the reel exists.
    /// </summary>
    public Example_SlotModule_Reel() => ReelState = new Example_ReelState();
}

public sealed class Example_ReelState : ReSpinReelState;

/// <summary>
/// Adds nothing of its own; Build names it as the type of effect for the closing panel.
/// </summary>
public sealed class Example_FeatureGameFinishEffect : FeatureGameFinishEffect;

/// <summary>The lesson is over, and the board tells what it was worth.</summary>
public sealed class ExampleFeatureGameFinish : PanelGameFinish;

/// <summary>What only the schoolroom has: a sponge that wipes all sums, and drawings that come to life.</summary>
public sealed class ExampleTitle : SlotTitle
{
    /// <summary>
    /// Each name is used twice in Build, to register an effect and to ask for it, and has to be the
    /// same in both places.
    /// </summary>
    const string Wiping = "ExampleSponge",
        Panel = "Example_FeatureGameFinish";

    /// <summary>
    /// One controller serves all the drawings, so a change here alters the movement of every one.
    /// It loops after 3.2.
    /// </summary>
    static readonly Controller Alive = new Controller().State(
        "Move",
        new Clip(3.2f, loops: true).Move(Motions.Swing(9)).Move(Motions.Slide(0, 0, 0, 16, Eases.Hump))
    );

    public override SlotSheet Sheet => ExampleSheet.Sheet;

    protected override SlotTheme MakeTheme() => new ExampleTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // Painted with the real width and height, so it has to come before ToFigure; the numbers
        // after that belong to the figure's own coordinates.
        canvas.FillDown(SKRect.Create(width, height), 0, Palette.Of(0x24523A), Palette.Of(0x3A7A5A), Palette.Of(0x1E4630));
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -40, 180, 60), 30, SKColors.White.WithAlpha(36), 20);
        ExampleSymbols.Draw(
            canvas,
            "M-92 -64 L-66 -64 L-82 -44 C-62 -40 -66 -12 -92 -18 M-52 -38 L-28 -38 M-40 -50 L-40 -26 M8 -12 L8 -64 L-16 -30 L18 -30",
            Palette.Of(0xFFFDF0),
            7
        );
        ExampleSymbols.Draw(canvas, "M-84 18 L-52 18 M-84 34 L-52 34", Palette.Of(0x8AE0FF), 7);
        canvas.Glow(SKRect.Create(-30, -18, 96, 96), 48, Palette.Of(0xFFE07A).WithAlpha(150), 18);
        // Three stars make one: the largest leaves a brown rim of 7, and the smallest is shifted
        // up and left as a highlight.
        canvas.Star(18, 28, 5, 52, 24, Palette.Of(0xB06A0A));
        canvas.Star(18, 28, 5, 45, 20, Palette.Of(0xFFD23A));
        canvas.Star(14, 22, 5, 26, 12, Palette.Of(0xFFF4B0));
        canvas.Save();
        canvas.Translate(68, -15);
        // Turns the tip down and to the left, where it ends near (34, 25), on the star.
        canvas.RotateDegrees(214);
        ExampleSymbols.Stick(canvas, Palette.Of(0xFF8AB0));
        canvas.Restore();
    }

    public override void Build(SlotParts parts)
    {
        var (item, own, above) = (parts.Scene.Child("Lesson"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // The star clip and the closing panel play through this second source, apart from the one
        // that plays the answer.
        var best = item.Child("Best").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // Registers the sponge under the name that Join asks for below.
        ReSpinReel.AddEffect<Example_SlotModule_Reel>(parts, Wiping, Sponge, own["wipe"]);
        var reSpin = item.Add(
            new ReSpin
            {
                _EffectRoot = above,
                Audio = source,
                AudioClip = own["answer"],
            }
        );
        reSpin.Join(parts, Wiping);
        reSpin._OnBest.To(best, b => b.PlayOnce(own["star"]));
        // What follows belongs to free games alone, including this title's own finish.
        if (!parts.IsFreeGame)
            return;
        // The scene has to hold an object called Backdrop; the mark at the end only quiets the
        // compiler and checks nothing.
        var wall = parts.Scene.FindObject("Backdrop")!;
        foreach (var (number, drawing) in ExampleRoom.Drawings.Index())
        {
            // The size matches the 150 square that ExampleRoom.Drawing paints.
            var picture = wall.Child($"Drawing {number}").At(drawing.X, drawing.Y, 150, 150);
            picture.Draw(ExampleRoom.Drawing(number));
            picture.Add(new StateMachine { Controller = Alive });
        }

        // Puts the panel into the pool under the name that the finish below looks for.
        PanelGameFinish.AddPanel<Example_FeatureGameFinishEffect>(parts.EffectPool, Panel, Board);
        parts.Finish = item.Add(
            new ExampleFeatureGameFinish
            {
                HighScoreEffect = parts.HighScore,
                PanelName = Panel,
                _effectRoot = parts.Scene.Child("Board").Fill(),
                AudioSource = best,
                AudioClip = [own["bell"], own["star"]],
            }
        );
    }

    /// <summary>The traces of a wet sponge around a cell.</summary>
    static Sprite Sponge => Look.Get("Example sponge", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
            {
                // Five units inside the cell on every side, which leaves room for the glow.
                var area = SKRect.Create(5, 5, SlotTheme.Cell.X - 10, SlotTheme.Cell.Y - 10);
                canvas.LineGlow(area, 12, SKColors.White.WithAlpha(190), 9, 4);
                canvas.Line(area, 12, Palette.Of(0xFFF0A0), 3.5f);
                // Yellow and full of pores, with a green back to scrub with.
                canvas.Save();
                // The sponge sits in the lower right corner; from here on its numbers count from
                // its own middle.
                canvas.Translate(SlotTheme.Cell.X - 38, SlotTheme.Cell.Y - 20);
                canvas.RotateDegrees(-7);
                canvas.Fill(SKRect.Create(-33, -17, 66, 34), 10, Palette.Of(0x2A4A2E));
                canvas.FillDown(SKRect.Create(-30, 3, 60, 11), 5, Palette.Of(0x6AC06A), Palette.Of(0x2E7A46));
                // Overlaps the green back by 4 and comes after it, so no gap shows between the
                // two.
                canvas.FillDown(SKRect.Create(-30, -14, 60, 21), 8, Palette.Of(0xFFF4A8), Palette.Of(0xFFD85A), Palette.Of(0xE8AC38));
                // A fixed seed keeps the pores in place from one painting to the next. They
                // advance evenly from -27 to about 24, and chance sets size and height, in that
                // order.
                var chance = new Random(3);
                for (var i = 0; i < 34; i++)
                {
                    var size = 1.2f + chance.NextSingle() * 2.2f;
                    canvas.Fill(
                        SKRect.Create(-27 + i * 1.55f, -12 + chance.NextSingle() * 14, size * 1.3f, size),
                        size,
                        Palette.Of(0xC8881E).WithAlpha(190)
                    );
                }

                canvas.Restore();
            }));

    /// <summary>
    /// Shadow, wooden rim and green field lie on one another; the rim shows 20 wide all round. The
    /// stars at 86 and 674 mirror each other about the middle at 380.
    /// </summary>
    static Sprite Board => Look.Get("Example board", static () => new Sprite(760, 300, static canvas =>
            {
                canvas.Glow(SKRect.Create(16, 20, 728, 264), 16, SKColors.Black.WithAlpha(160), 14);
                canvas.FillDown(SKRect.Create(16, 16, 728, 268), 10, Palette.Of(0xE8B070), Palette.Of(0x8A5A28));
                canvas.FillDown(SKRect.Create(36, 36, 688, 228), 4, Palette.Of(0x2A5E46), Palette.Of(0x3A7A5A), Palette.Of(0x1E4630));
                ExampleSymbols.Draw(canvas, "M70 236 C200 226 420 244 690 232", Palette.Of(0xFFF0A0), 4);
                foreach (var x in (float[])[86, 674])
                    ExampleSymbols.Draw(
                        canvas,
                        $"M{x} 60 l9 22 l23 2 l-18 15 l6 23 l-20 -13 l-20 13 l6 -23 l-18 -15 l23 -2 Z",
                        Palette.Of(0xFFD04A),
                        4
                    );
            }));
}
