using SkiaSharp;

namespace BetGameModule;

/// <summary>
/// Draws a card that is bent over: what was lifted runs round a roll, and lies with its underside up behind it.
/// </summary>
static class CardCurl
{
    /// <summary>The roll of a card that is held large before the player.</summary>
    public const float Widest = 26;

    const float Far = 900,
        Seam = 0.4f;

    const int Strips = 12;

    /// <summary>How far from where it was grabbed a card lies on the table again, when that place was pulled so far.</summary>
    public static float FoldOf(float pull, float widest) => Math.Min(pull, (pull + widest * MathF.PI) / 2);

    /// <summary>The other way round.</summary>
    public static float PullOf(float fold, float widest) => Math.Max(fold, fold * 2 - widest * MathF.PI);

    /// <param name="from">Where the card was grabbed, and <paramref name="to"/> where that place is now.</param>
    /// <param name="card">Draws the whole card flat, from above or from below.</param>
    /// <param name="shade">Lays a shadow on the whole card.</param>
    public static void Draw(SKCanvas canvas, Vector2 from, Vector2 to, Action<bool> card, Action<float> shade, float widest = Widest)
    {
        var (middle, normal) = ((from + to) / 2, Vector2.Normalize(to - from));
        // A card that is hardly lifted runs round a narrow roll.
        var radius = Math.Min(widest, (to - from).Length() / MathF.PI);
        var contact = radius * MathF.PI / 2;

        Strip(contact, Far, contact, Far, isBelow: false, 0);
        for (var i = 0; i < Strips; i++)
            Roll(i, isBelow: false);
        canvas.Save();
        canvas.Translate(-normal.X * 3 + 3, -normal.Y * 3 + 7);
        Strip(-Far, -contact, Far, contact, isBelow: null, 0.34f);
        canvas.Restore();
        for (var i = Strips; i < Strips * 2; i++)
            Roll(i, isBelow: true);
        Strip(-Far, -contact, Far, contact, isBelow: true, 0);

        void Roll(int i, bool isBelow)
        {
            var (begin, end) = (MathF.PI * i / Strips / 2, MathF.PI * (i + 1) / Strips / 2);
            // It is darkest where it stands upright, and has a little light on its back.
            Strip(
                contact - radius * end,
                contact - radius * begin,
                contact - radius * MathF.Sin(end),
                contact - radius * MathF.Sin(begin),
                isBelow,
                MathF.Sin((begin + end) / 2) * (isBelow ? 0.4f : 0.55f)
            );
        }

        // Moves the part of the card between two lines along the way of the fold, and narrows it.
        void Strip(float begin, float end, float toBegin, float toEnd, bool? isBelow, float dark)
        {
            var scale = (toEnd - toBegin) / (end - begin);
            var shift = toBegin - scale * begin - (scale - 1) * Vector2.Dot(normal, middle);
            var matrix = new SKMatrix(
                1 + (scale - 1) * normal.X * normal.X,
                (scale - 1) * normal.X * normal.Y,
                shift * normal.X,
                (scale - 1) * normal.X * normal.Y,
                1 + (scale - 1) * normal.Y * normal.Y,
                shift * normal.Y,
                0,
                0,
                1
            );
            canvas.Save();
            canvas.Concat(in matrix);
            Clip(begin - Seam, end + Seam);
            if (isBelow is { } side)
                card(side);
            if (dark > 0)
                shade(dark);
            canvas.Restore();
        }

        void Clip(float begin, float end)
        {
            var along = new Vector2(-normal.Y, normal.X) * Far;
            var (near, far) = (middle + normal * begin, middle + normal * end);
            using var builder = new SKPathBuilder();
            builder.MoveTo(near.X - along.X, near.Y - along.Y);
            foreach (var corner in (ReadOnlySpan<Vector2>)[near + along, far + along, far - along])
                builder.LineTo(corner.X, corner.Y);
            builder.Close();
            using var path = builder.Detach();
            canvas.ClipPath(path, antialias: true);
        }
    }
}
