/*
 * Draws the pictures of cards, packs, scraps and vouchers with canvas calls instead of loading
 * image files. Each member hands Look.Get a text key and a function that draws the sprite. Since a
 * sprite is drawn once, its key has to name every input that changes the drawing, as a new input
 * left out of it could bring up the wrong picture. Turn is the one part that moves: it narrows a
 * card on the screen and swaps in the sprite from Face halfway.
 */
using SkiaSharp;

/// <summary>How cards, packs and scraps look. All are drawn once and shown in any size.</summary>
static class CardLook
{
    /// <summary>
    /// The canvas size of cards and packs; callers also take their height from the ratio, so a card
    /// 104 wide is 104 * 242 / 172, about 146 high. The coordinates below are fixed numbers around
    /// the middle at x = 86 and do not follow a change here.
    /// </summary>
    public const float Wide = 172,
        High = 242;

    /// <summary>
    /// The order matters: Scrap takes its level, 0 to 2, straight as the index, and Pack picks 1 or
    /// 2.
    /// </summary>
    static readonly (uint Light, uint Dark, uint Edge)[] Metals =
    [
        (0xE7B98A, 0x8C4A22, 0x5E2C10),
        (0xF3F7FF, 0x8395B8, 0x3D4A68),
        (0xFFF0A8, 0xE09A1C, 0x8A4E08),
    ];

    /// <summary>The game's own colours in a frame; the bet in a seal below.</summary>
    public static Sprite Face(PropCardCardData card) =>
        Look.Get($"card {card.cardProvider} {card.gameId} {card.gameOption} {card.bet} {card.level}", () => new Sprite(Wide, High, canvas =>
            {
                // This can be null for a game without a face; the purple colours and the slot
                // machine below then stand in.
                var face = GameFaces.Find(card.gameId);
                var (top, foot) = (face?.TopColor ?? Palette.Of(0x7A54D8), face?.FootColor ?? Palette.Of(0x2A1460));
                var (paper, shade) =
                    card.cardProvider == "scrap"
                        ? (Palette.Of(0xE6F6FF), Palette.Of(0x8FB8DC))
                        : (Palette.Of(0xFFF6DC), Palette.Of(0xE9C987));
                var area = SKRect.Create(5, 5, 162, 232);
                canvas.Glow(SKRect.Create(6, 12, 160, 228), 16, SKColors.Black.WithAlpha(150), 5);
                canvas.FillDown(area, 16, paper, shade);
                var window = SKRect.Create(16, 16, 140, 132);
                canvas.FillDown(window, 12, top, foot);
                // The rays and the glow are held inside the window. Without the Restore the stars,
                // the seal and the gold edge, which lie outside it, would be cut away too.
                canvas.Save();
                canvas.ClipRect(window);
                canvas.Rays(86, 82, 16, 130, 0.1f, SKColors.White.WithAlpha(50));
                canvas.Glow(SKRect.Create(46, 42, 80, 80), 40, SKColors.White.WithAlpha(90), 18);
                canvas.Restore();
                canvas.Emoji(face?.Emoji ?? "🎰", 86, 84, 88);
                canvas.Line(window, 12, Palette.Of(0x8A5A14).WithAlpha(170), 2.5f);
                for (var star = 0; star < card.level; star++)
                {
                    // Centres the row on x = 86 with 24 between stars: level 2 gives 74 and 98,
                    // level 3 gives 62, 86 and 110. The 2f keeps the half that whole-number
                    // division would drop.
                    var x = 86 + (star - (card.level - 1) / 2f) * 24;
                    // The dark star is larger and one unit lower, so it shows as a rim and shadow
                    // around the bright one drawn over it.
                    canvas.Star(x, 165, 5, 13, 6, Palette.Of(0x8A3C00));
                    canvas.Star(x, 164, 5, 11, 5, Palette.Of(0xFFB01F));
                }

                canvas.FillDown(SKRect.Create(20, 184, 132, 42), 21, Palette.Of(0xE8304C), Palette.Of(0x8E0F2C));
                canvas.Line(SKRect.Create(20, 184, 132, 42), 21, Palette.Of(0xFFE08A), 2);
                canvas.LargeText($"{card.bet:N0}", 86, 215, 28, Palette.Of(0x4A0618), Palette.Of(0xFFFDF0), Palette.Of(0xFFD75A));
                canvas.GoldEdge(area, 16, 5);
            }) { Margin = 6 });

    /// <summary>Turns a card over, with all that lies on it, until another face is seen.</summary>
    public static IEnumerator<Wait> Turn(SceneObject item, Image face, PropCardCardData card, float seconds)
    {
        // The width follows |1 - 2 * share|: full at 0, half at 0.25, nearly nothing at 0.5 and
        // full again at 1. The picture changes just past the middle, where the card is too thin
        // for the swap to be seen.
        yield return Wait.For(Motions.Over(seconds, share =>
            {
                if (share > 0.5f)
                    face.Sprite = Face(card);
                // The floor of 0.02 keeps the width from reaching zero. The whole scale is
                // overwritten, so an enlarged item ends at its normal size.
                item.LocalScale = new Vector3(Math.Max(0.02f, Math.Abs(1 - 2 * share)), 1, 1);
            }));
        // No coins: what stands on a card is a bet that it pays, not chips that are won.
        EffectPool.Instance.GetEffect(Effects.Sparkle, item, item).Play();
    }

    public static Sprite Back => Look.Get("card back", static () => new Sprite(Wide, High, static canvas =>
            {
                var area = SKRect.Create(5, 5, 162, 232);
                canvas.FillDown(area, 16, Palette.Of(0x8A3CE0), Palette.Of(0x35107A));
                canvas.Save();
                // The clip follows the rounded corners, as a plain rectangle would let the rays
                // show outside them.
                using (var round = new SKRoundRect(area, 16))
                    canvas.ClipRoundRect(round, antialias: true);
                canvas.Rays(86, 121, 20, 190, 0.08f, SKColors.White.WithAlpha(45));
                canvas.Restore();
                canvas.Star(86, 121, 8, 44, 22, Palette.Of(0xFFD75A));
                canvas.Star(86, 121, 8, 26, 13, Palette.Of(0xFFF6DC));
                canvas.Line(SKRect.Create(18, 18, 136, 206), 10, Palette.Of(0xFFD75A).WithAlpha(170), 2.5f);
                canvas.GoldEdge(area, 16, 5);
            }) { Margin = 6 });

    /// <summary>A sealed wrapper, with the corners of its cards at the top.</summary>
    public static Sprite Pack(string kind) => Look.Get($"card pack {kind}", () => new Sprite(Wide, High, canvas =>
            {
                // Any kind other than "gold" is drawn in silver.
                var (light, dark, edge) = Metals[kind == "gold" ? 2 : 1];
                canvas.Glow(SKRect.Create(12, 34, 148, 200), 12, SKColors.Black.WithAlpha(150), 6);
                // Drawn from back to front, with the upright card last and on top. Turning about a
                // point low on the card spreads the upper corners like a fan, and Save and Restore
                // keep one turn from adding to the next.
                foreach (var (turn, paper) in (ReadOnlySpan<(float, uint)>)[(-9, 0xE9C987), (8, 0xF6DFA8), (0, 0xFFF6DC)])
                {
                    canvas.Save();
                    canvas.RotateDegrees(turn, 86, 190);
                    canvas.FillDown(SKRect.Create(30, 10, 112, 150), 10, Palette.Of(paper), Palette.Of(0xB98A3C));
                    canvas.Line(SKRect.Create(30, 10, 112, 150), 10, Palette.Of(0x7A4E12), 2);
                    canvas.Restore();
                }

                // Covers the cards from y = 52 down, so only their tops stick out; it must come
                // after them.
                var wrapper = SKRect.Create(14, 52, 144, 180);
                canvas.FillDown(wrapper, 10, Palette.Of(light), Palette.Of(dark), Palette.Of(edge));
                // Two rows of teeth, 52 to 68 and 216 to 232, lie along the upper and lower ends
                // of the wrapper; the rays are clipped to the space between them.
                foreach (var y in (ReadOnlySpan<float>)[52, 216])
                    for (var tooth = 0; tooth < 12; tooth++)
                        canvas.Fill(SKRect.Create(16 + tooth * 12, y, 6, 16), 2, SKColors.White.WithAlpha(70));
                canvas.Save();
                canvas.ClipRect(SKRect.Create(14, 70, 144, 144));
                canvas.Rays(86, 142, 14, 130, 0.09f, SKColors.White.WithAlpha(80));
                canvas.Restore();
                canvas.Star(86, 142, 5, 46, 21, Palette.Of(edge));
                canvas.Star(86, 140, 5, 40, 18, Palette.Of(0xE8304C));
                canvas.Star(86, 138, 5, 20, 9, Palette.Of(0xFFF6DC));
                canvas.Line(wrapper, 10, Palette.Of(edge), 2.5f);
            }) { Margin = 6 });

    /// <summary>A torn corner of a card: copper, silver or gold.</summary>
    public static Sprite Scrap(int level) => Look.Get($"card scrap {level}", () => new Sprite(80, 80, canvas =>
            {
                // A level outside 0 to 2 throws here.
                var (light, dark, edge) = Metals[level];
                canvas.Glow(SKRect.Create(12, 16, 58, 56), 12, SKColors.Black.WithAlpha(140), 4);
                canvas.Shape("M10 10L58 8L66 22L56 32L70 44L58 52L62 68L40 62L30 72L22 60L8 62Z", Palette.Of(edge));
                canvas.Shape("M14 14L55 12L61 22L51 32L64 44L53 51L56 62L40 57L30 66L23 55L12 57Z", Palette.Of(light), Palette.Of(dark));
                // One star more than the level, because levels start at 0: level 0 puts one at x =
                // 36, level 2 puts three at 21, 36 and 51.
                for (var star = 0; star <= level; star++)
                    canvas.Star(36 + (star - level / 2f) * 15, 34, 5, 9, 4, Palette.Of(edge));
            }) { Margin = 3 });

    /// <summary>A ticket with a torn edge.</summary>
    public static Sprite Voucher(string gameId) => Look.Get($"voucher {gameId}", () => new Sprite(150, 96, canvas =>
            {
                var face = GameFaces.Find(gameId);
                canvas.Glow(SKRect.Create(8, 14, 134, 78), 10, SKColors.Black.WithAlpha(140), 4);
                canvas.FillDown(SKRect.Create(5, 6, 140, 82), 12, Palette.Of(0xFFF0A8), Palette.Of(0xF0A01E));
                canvas.FillDown(
                    SKRect.Create(13, 14, 88, 66),
                    8,
                    face?.TopColor ?? Palette.Of(0xFF5E8A),
                    face?.FootColor ?? Palette.Of(0x7A1E9A)
                );
                canvas.Emoji(face?.Emoji ?? "🎰", 57, 48, 54);
                // Six holes, 12 apart, run down the gap between the picture, which ends at x =
                // 101, and the star, which begins near 115.
                for (var hole = 0; hole < 6; hole++)
                    canvas.Fill(SKRect.Create(107, 13 + hole * 12, 5, 7), 2.5f, Palette.Of(0x8A4E08).WithAlpha(150));
                canvas.Star(128, 47, 5, 13, 6, Palette.Of(0xE8304C));
                canvas.Line(SKRect.Create(5, 6, 140, 82), 12, Palette.Of(0x8A4E08), 2.5f);
            }) { Margin = 4 });
}
