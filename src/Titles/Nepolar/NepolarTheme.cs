/*
 * Gives the slot machine its look and sound for this game. The overrides supply colours, sounds,
 * backdrop, frame, reel and symbols, mostly by passing on to the parlour, sound and symbol
 * classes. The internal members draw boards, signs and small diagrams for other classes of the
 * game. Sprites are requested through Look.Get or Painting under a name, and whatever changes a
 * picture, such as the variant, a size or a number, goes into that request.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Chrome and mint enamel around nine cups.</summary>
public sealed class NepolarTheme : SlotTheme
{
    /// <summary>
    /// The keys are the letters that NepolarSymbols.Paint draws as jukebox, skate, milkshake and
    /// cornet.
    /// </summary>
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['B'] = WinEffects.Shiver,
            ['R'] = WinEffects.Roll,
            ['M'] = WinEffects.Swell,
            ['C'] = WinEffects.Leap,
        };

    /// <summary>
    /// Built once per theme. Inside the initialiser Palette.Of means the static method of the type,
    /// not this property of the same name.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xFF8AB8),
            Sky = Palette.Of(0x7A1E50),
            Rays = Palette.Of(0xFFF4C0),
            Bar = Palette.Of(0xB0386A),
            DeepBar = Palette.Of(0x5A1436),
            Panel = Palette.Of(0xC84A80),
            DeepPanel = Palette.Of(0x6A1A44),
        };

    protected override SlotSounds MakeSounds() => NepolarSounds.Make();

    public override Sprite Backdrop(bool isFreeGame) => NepolarParlour.Picture(isFreeGame);

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Nepolar", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 26, NepolarSymbols.Chrome);
            // SKRect is a struct, so enamel and line are copies. Inflate changes only the copy,
            // and area stays whole for the bulbs and corners below.
            var enamel = area;
            enamel.Inflate(-6, -6);
            canvas.FillDown(enamel, 21, Palette.Of(0xB8FFE4), Palette.Of(0x5AD0AC), Palette.Of(0x2E9A80));
            var line = area;
            line.Inflate(-14, -14);
            canvas.Line(line, 15, isFreeGame ? Palette.Of(0xFF4AA8) : SKColors.White, 4);
            if (isFreeGame)
                canvas.LineGlow(line, 15, Palette.Of(0xFF8AD0), 5, 5);
            // Nine bulbs on each side at tenths of the height, leaving out both ends; a height of
            // 480 puts the first at 48. In free games the colours alternate by index, otherwise
            // all are pink.
            for (var i = 1; i < 10; i++)
                foreach (var x in (float[])[area.Left + 13, area.Right - 13])
                    canvas.Ball(
                        x,
                        area.Top + area.Height * i / 10,
                        5,
                        isFreeGame ? Palette.Of(i % 2 == 0 ? 0x3AE8FFu : 0xFFE04Au) : Palette.Of(0xFF7AAE)
                    );
            // Last of all, so that the chrome corners cover the ends of the coloured line. The 30
            // taken off right and bottom is the size of a corner.
            foreach (var x in (float[])[area.Left, area.Right - 30])
            foreach (var y in (float[])[area.Top, area.Bottom - 30])
                canvas.FillDown(SKRect.Create(x, y, 30, 30), 14, NepolarSymbols.Chrome);
        });

    /// <summary>Three glass cups above each other.</summary>
    public override Sprite Reel(bool isFreeGame) =>
        Look.Get($"Nepolar cups {isFreeGame}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, canvas =>
            {
                // LargeCup repeats the background colours used here, so change them in both places
                // if the two are to match.
                SKColor rim = Palette.Of(isFreeGame ? 0xFF7AC8u : 0x8ADCC0u),
                    cup = Palette.Of(isFreeGame ? 0xFFE4F4u : 0xFFFCF4u);
                canvas.FillDown(
                    SKRect.Create(Cell.X, Cell.Y * 3),
                    8,
                    Palette.Of(isFreeGame ? 0x6A1E6Au : 0xF8C8D8u),
                    Palette.Of(isFreeGame ? 0x3A0E4Au : 0xE89AB8u)
                );
                for (var row = 0; row < 3; row++)
                {
                    // Each cup keeps 5 free at the sides, 4 above and 6 below within its cell. The
                    // rim is inset by 3 and its radius drops from 34 to 31, so the curves stay
                    // parallel.
                    var area = SKRect.Create(5, row * Cell.Y + 4, Cell.X - 10, Cell.Y - 10);
                    canvas.FillDown(area, 34, SKColors.White, cup, cup.Darker(0.86f));
                    canvas.Line(SKRect.Create(area.Left + 3, area.Top + 3, area.Width - 6, area.Height - 6), 31, rim, 4);
                }
            }));

    public override Sprite Symbol(char letter) =>
        Painting.Symbol("Nepolar", letter, NepolarSymbols.Ink, canvas => NepolarSymbols.Paint(canvas, letter));

    /// <summary>A plum-coloured board in chrome, for the menu and the prizes.</summary>
    internal static Sprite Board(Vector2 size) => Look.Get($"Nepolar board {size}", () => new Sprite(size.X, size.Y, canvas =>
            {
                var area = SKRect.Create(size.X, size.Y);
                canvas.FillDown(area, 16, NepolarSymbols.Chrome);
                area.Inflate(-4, -4);
                canvas.FillDown(area, 13, Palette.Of(0x8A2460), Palette.Of(0x4A0E3A));
                area.Inflate(-4, -4);
                canvas.Line(area, 10, NepolarSymbols.Pink.WithAlpha(150), 1.5f);
            }) { Margin = 3 });

    /// <summary>Behind a price that has just been won.</summary>
    internal static Sprite Lit => Look.Get("Nepolar lit", static () => new Sprite(80, 34, static canvas =>
            {
                // All three layers share one rectangle, set in by 3 to leave the glow some room
                // inside the sprite.
                canvas.Glow(SKRect.Create(3, 3, 74, 28), 12, Palette.Of(0xFFC83A), 5);
                canvas.FillDown(SKRect.Create(3, 3, 74, 28), 12, Palette.Of(0xFFB02A), Palette.Of(0xE0402A));
                canvas.Line(SKRect.Create(3, 3, 74, 28), 12, Palette.Of(0xFFF4B0), 2);
            }) { Borders = new Borders(16, 14, 16, 14), Margin = 8 });

    /// <summary>Nine of the same.</summary>
    internal static Sprite FullWindow => Look.Get("Nepolar full window", static () => new Sprite(60, 30, static canvas =>
            {
                // The remainder gives the column and the quotient the row: cell 5 is column 2, row
                // 1, at x = 35 and y = 11. The block is 26 wide and high, which centres it in 60
                // by 30.
                for (var cell = 0; cell < 9; cell++)
                    canvas.FillDown(
                        SKRect.Create(17 + cell % 3 * 9, 2 + cell / 3 * 9, 8, 8),
                        2,
                        Palette.Of(0xFFF2B0),
                        Palette.Of(0xF2A01E)
                    );
            }));

    /// <summary>How a line runs through the cups.</summary>
    internal static Sprite Way(string line) => Look.Get($"Nepolar way {line}", () => new Sprite(46, 34, canvas =>
            {
                for (var cell = 0; cell < 9; cell++)
                {
                    // Each character of line is the row, counted from 0 at the top, in which the
                    // line crosses that column. "012" lights cells 0, 4 and 8, a diagonal. Fewer
                    // than three characters throw, further ones are ignored, and a digit above 2
                    // lights nothing in its column.
                    var isOn = line[cell % 3] - '0' == cell / 3;
                    canvas.FillDown(
                        SKRect.Create(9 + cell % 3 * 10, 3 + cell / 3 * 10, 8.5f, 8.5f),
                        2.5f,
                        isOn ? SKColors.White : NepolarSymbols.Pink.WithAlpha(70),
                        isOn ? Palette.Of(0xFFE08A) : NepolarSymbols.Pink.WithAlpha(50)
                    );
                }
            }));

    internal static Sprite LargeCup(bool isFreeGame) => Look.Get($"Nepolar large cup {isFreeGame}", () => new Sprite(494, 450, canvas =>
            {
                canvas.FillDown(
                    SKRect.Create(494, 450),
                    10,
                    Palette.Of(isFreeGame ? 0x6A1E6Au : 0xF8C8D8u),
                    Palette.Of(isFreeGame ? 0x3A0E4Au : 0xE89AB8u)
                );
                canvas.FillDown(SKRect.Create(8, 6, 478, 438), 70, SKColors.White, Palette.Of(0xFFF4F8), Palette.Of(0xF0D0E0));
                // Rays spread from the middle of the sprite, after the cup and before its rim, so
                // the rim stays clear on top.
                canvas.Rays(247, 225, 18, 330, 0.08f, NepolarSymbols.Pink.WithAlpha(60));
                canvas.Line(SKRect.Create(14, 12, 466, 426), 64, Palette.Of(0xFF7AC8), 8);
            }));

    /// <summary>How many times a win counts, in neon.</summary>
    internal static Sprite Sign(int times) => Look.Get($"Nepolar sign {times}", () => new Sprite(260, 180, canvas =>
            {
                canvas.FillDown(
                    SKRect.Create(12, 12, 236, 156),
                    40,
                    Palette.Of(0x2A0A4A).WithAlpha(235),
                    Palette.Of(0x14042A).WithAlpha(235)
                );
                // Detach hands the finished path over as an object of its own, so both it and the
                // builder are disposed here.
                using (var path = new SKPathBuilder())
                {
                    path.AddRoundRect(new SKRoundRect(SKRect.Create(20, 20, 220, 140), 34));
                    using var edge = path.Detach();
                    canvas.Neon(edge, Palette.Of(0x3AE8FF), 4);
                }

                canvas.NeonText($"×{times}", 130, 130, 112, Palette.Of(0xFF4AA8), 6);
            }) { Margin = 10 });

    /// <summary>An invitation in neon letters.</summary>
    internal static Sprite Invitation => Look.Get("Nepolar invitation", static () => new Sprite(640, 250, static canvas =>
            {
                // Only a dark plate and two neon outlines are painted here; the sprite holds no
                // lettering.
                canvas.FillDown(
                    SKRect.Create(10, 10, 620, 230),
                    60,
                    Palette.Of(0x2A0A4A).WithAlpha(240),
                    Palette.Of(0x14042A).WithAlpha(240)
                );
                foreach (var (inset, color) in (ReadOnlySpan<(float, uint)>)[(20, 0xFF4AA8), (34, 0x3AE8FF)])
                {
                    using var path = new SKPathBuilder();
                    // Insets of 20 and 34 give radii of 42 and 28. The radius falls by as much as
                    // the inset grows, so the two tubes run parallel around the corners. An inset
                    // has to stay below 62.
                    path.AddRoundRect(new SKRoundRect(SKRect.Create(inset, inset, 640 - 2 * inset, 250 - 2 * inset), 62 - inset));
                    using var edge = path.Detach();
                    canvas.Neon(edge, Palette.Of(color), 4);
                }
            }) { Margin = 14 });

    /// <summary>Around a cup on which something depends.</summary>
    internal static Sprite Ring(uint color) => Look.Get($"Nepolar ring {color}", () => new Sprite(154, 144, canvas =>
            {
                // Three passes over one rectangle make the neon look: a soft glow, the coloured
                // tube 7 wide, and a white core 2 wide. Their order matters, since each covers the
                // one before.
                canvas.LineGlow(SKRect.Create(5, 5, 144, 134), 34, Palette.Of(color), 9, 6);
                canvas.Line(SKRect.Create(5, 5, 144, 134), 34, Palette.Of(color), 7);
                canvas.Line(SKRect.Create(5, 5, 144, 134), 34, SKColors.White.WithAlpha(200), 2);
            }) { Margin = 12 });
}
