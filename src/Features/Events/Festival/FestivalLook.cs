/*
 * Paints garlands of leaves, thread and emoji along one curve and offers them in two ways: as the
 * package kind "garland", described by the package itself, and as a recipe for each festival and
 * side. Both end in Hang, which sizes the item and gives it the sprite that Paint draws. The
 * recipes go by names such as "X_left", the form in which FestivalObjectCtrl asks for them, so a
 * change to either must be made to both.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>What hangs from the header at festivals. Packages bring garlands that this version does not have.</summary>
static class FestivalLook
{
    public static readonly Vector2 Size = new(360, 34);

    public static void AddTo(World world)
    {
        // The name stays empty because neither Hang nor Paint reads it.
        world
            .Of<PackageKinds>()
            .Add("garland", static (item, says) =>
                Hang(item, new("", says.List<string>("things"), says.Text("leaves"), says.Text("thread")), says.Flag("isRight"))
            );
        foreach (var festival in Festival.All)
        foreach (var side in (string[])["left", "right"])
            world.Assets.Bring($"{festival.Name}_{side}", () => (Recipe)(item => Hang(item, festival, side == "right")));
    }

    /// <summary>
    /// The pivot is the upper outer corner, so the garland reaches inward from its edge of the
    /// screen.
    /// </summary>
    static void Hang(SceneObject item, Festival festival, bool isRight)
    {
        (item.Pivot, item.Size) = (new(isRight ? 1 : 0, 1), Size);
        item.Draw(Paint(festival, isRight));
    }

    /// <summary>
    /// Text that is no colour gives gold, so a garland is still drawn.
    /// </summary>
    static SKColor ColorOf(string text) => SKColor.TryParse(text, out var color) ? color : Palette.Gold;

    static Sprite Paint(Festival festival, bool isRight) =>
        Look.Get($"festival {string.Concat(festival.Things)} {festival.Leaves} {festival.Thread} {isRight}", () =>
            new Sprite(Size.X, Size.Y, canvas =>
            {
                canvas.ClipRect(SKRect.Create(Size.X, Size.Y)); // it hangs on beyond both ends
                var (leaves, line) = (ColorOf(festival.Leaves), ColorOf(festival.Thread));
                // Mirrored about x = 180, so the curve's start at 0 lands on 360, the right edge.
                if (isRight)
                    canvas.Scale(-1, 1, Size.X / 2, 0);
                using var builder = new SKPathBuilder();
                builder.MoveTo(0, 4);
                // Y grows downward, so the low control point makes the curve sag: from 4 to 9.75
                // halfway, then up to 5.
                builder.QuadTo(Size.X * 0.3f, 15, Size.X * 0.62f, 5);
                builder.QuadTo(Size.X * 0.8f, 12, Size.X, 2);
                using var way = builder.Detach();
                using var measure = new SKPathMeasure(way);
                using (
                    var leaf = new SKPaint
                    {
                        IsAntialias = true,
                        IsStroke = true,
                        StrokeWidth = 3,
                        StrokeCap = SKStrokeCap.Round,
                    }
                )
                    for (var at = 0f; at < measure.Length; at += 5)
                    {
                        if (!measure.GetPositionAndTangent(at, out var point, out var along))
                            continue;
                        // One pair of leaves in three is lighter: at 0, 15 and 30, but not at 5 or
                        // 10.
                        leaf.Color = leaves.Lighter(at % 15 < 5 ? 0.25f : 0);
                        // Where the curve runs level, the two leaves end 6 ahead, one 7 below and
                        // the other 5 above.
                        canvas.DrawLine(point.X, point.Y, point.X + along.X * 6 - along.Y * 6, point.Y + along.Y * 6 + 7, leaf);
                        canvas.DrawLine(point.X, point.Y, point.X + along.X * 6 + along.Y * 5, point.Y + along.Y * 6 - 5, leaf);
                    }

                using (
                    var thread = new SKPaint
                    {
                        IsAntialias = true,
                        IsStroke = true,
                        StrokeWidth = 1.6f,
                        Color = line,
                    }
                )
                    canvas.DrawPath(way, thread);
                // Five things fit, at 0.1 to 0.86 of the length; a sixth would be at 1.05, past
                // the end.
                for (var i = 0; i < festival.Things.Length; i++)
                {
                    if (!measure.GetPositionAndTangent(measure.Length * (0.1f + 0.19f * i), out var point, out _))
                        continue;
                    canvas.Save();
                    // A second mirroring about the thing's own x turns the emoji the right way
                    // round and leaves it in place. Restore keeps this from reaching the next one.
                    if (isRight)
                        canvas.Scale(-1, 1, point.X, 0);
                    canvas.Emoji(festival.Things[i], point.X, point.Y + 7, 16);
                    canvas.Restore();
                }
            })
        );
}
