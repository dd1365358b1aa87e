using SkiaSharp;

/// <summary>What hangs from the header at festivals.</summary>
static class FestivalLook
{
    public static readonly Vector2 Size = new(360, 34);

    /// <summary>What hangs there, the colour of the twigs, and that of the thread.</summary>
    static readonly Dictionary<string, (string[] Things, uint Leaves, uint Thread)> Kinds = new()
    {
        ["winter"] = (["⭐", "🔔", "❄️", "🎁", "⭐"], 0x2F8F4E, 0xFFD75A),
        ["newyear"] = (["🏮", "🧧", "🏮", "🧧", "🏮"], 0xD8343A, 0xFFD75A),
        ["spring"] = (["🌸", "🐣", "🌷", "🦋", "🌸"], 0x7CC65A, 0xFFE9F2),
        ["summer"] = (["🍉", "🐚", "⭐", "🍋", "🐠"], 0x2FB5C0, 0xFFF3B0),
        ["autumn"] = (["🍁", "🎃", "🍄", "🌰", "🍁"], 0xC9702A, 0xFFC35A),
    };

    /// <param name="name">Festival and place, such as "winter_left".</param>
    public static Sprite? Find(string name) =>
        name.Split('_') is [var festival, var place] && Kinds.TryGetValue(festival, out var kind)
            ? Paint(name, kind, isRight: place == "right")
            : null;

    static Sprite Paint(string name, (string[] Things, uint Leaves, uint Thread) kind, bool isRight) =>
        Look.Get($"festival {name}", () => new Sprite(Size.X, Size.Y, canvas =>
            {
                if (isRight)
                    canvas.Scale(-1, 1, Size.X / 2, 0);
                using var builder = new SKPathBuilder();
                builder.MoveTo(0, 4);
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
                        leaf.Color = Palette.Of(kind.Leaves).Lighter(at % 15 < 5 ? 0.25f : 0);
                        canvas.DrawLine(point.X, point.Y, point.X + along.X * 6 - along.Y * 6, point.Y + along.Y * 6 + 7, leaf);
                        canvas.DrawLine(point.X, point.Y, point.X + along.X * 6 + along.Y * 5, point.Y + along.Y * 6 - 5, leaf);
                    }

                using (
                    var thread = new SKPaint
                    {
                        IsAntialias = true,
                        IsStroke = true,
                        StrokeWidth = 1.6f,
                        Color = Palette.Of(kind.Thread),
                    }
                )
                    canvas.DrawPath(way, thread);
                for (var i = 0; i < kind.Things.Length; i++)
                {
                    if (!measure.GetPositionAndTangent(measure.Length * (0.1f + 0.19f * i), out var point, out _))
                        continue;
                    canvas.Save();
                    if (isRight)
                        canvas.Scale(-1, 1, point.X, 0);
                    canvas.Emoji(kind.Things[i], point.X, point.Y + 7, 16);
                    canvas.Restore();
                }
            }));
}
