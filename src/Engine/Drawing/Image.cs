using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

public enum FillKind
{
    None,
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    Round,
}

/// <summary>A picture in its object's rectangle.</summary>
public sealed class Image : Visual, ISized
{
    /// <summary>So much of a unit may be missing at an edge.</summary>
    const float Unseen = 0.05f;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    SKPath? _slice;
    (float Amount, SKRect Box) _sliced;
    Sprite? _awaited;
    Distance? _distance;

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            Owner?.LayoutVersion += 1;
        }
    }

    /// <summary>Shown in place of <see cref="Sprite"/> while set.</summary>
    public Sprite? Override { get; set; }

    /// <summary>The picture's colours are multiplied by this. Parts above 1 are kept, and cut only when drawn.</summary>
    public SKColorF Color { get; set; } = Tints.White;

    public float Alpha
    {
        get => Color.Alpha;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Keeps the picture's shape and puts it in the middle.</summary>
    public bool KeepsShape { get; set; }

    /// <summary>Where the picture, in its own shape, leaves room, the place goes on out of focus.</summary>
    public bool GoesOn { get; set; }

    public FillKind Fill { get; set; }

    /// <summary>The share that is shown, 0 to 1, where <see cref="Fill"/> says from which side.</summary>
    public float FillAmount
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    } = 1;

    /// <summary>Adds its light to what is below, as glows and sparks do.</summary>
    public bool IsLight { get; set; }

    /// <summary>What is about to be drawn, as long as it has never been.</summary>
    internal Sprite? Unpainted => (Owner.Posture.Sprite ?? Override ?? Sprite) is { IsPainted: false } sprite ? sprite : null;

    protected internal override int Appearance =>
        HashCode.Combine(Override ?? Sprite, Color, KeepsShape, GoesOn, Fill, FillAmount, IsLight);

    /// <summary>Where it is the whole picture from a sheet, in colours that are not brighter than its own.</summary>
    internal override bool Joins(Neighbours neighbours, SKCanvas canvas, in Matrix3x2 place, float alpha)
    {
        ref readonly var posture = ref Owner.Posture;
        if ((posture.Sprite ?? Override ?? Sprite) is not { Sheet: { } sheet, Borders: null } sprite || GoesOn)
            return false;
        var tint = Tints.Mix(Color, World.Renderer.Tint);
        if ((Fill != FillKind.None && FillAmount * posture.Fill < 1) || Math.Max(tint.Red, Math.Max(tint.Green, tint.Blue)) > 1)
            return false;
        var picture = sheet.Image;
        var (cell, box) = (sprite.Cell, KeepsShape ? Inside(Bounds, sprite) : Bounds);
        box.Inflate(sprite.Margin, sprite.Margin);
        var scale = box.Width / cell.Width;
        if (cell.Width == 0 || MathF.Abs(cell.Height * scale - box.Height) > Unseen)
            return false;
        neighbours.Begin(canvas, picture, place, IsLight);
        // With a clear pixel on each side its edges are smooth.
        cell.Inflate(1, 1);
        var color = tint == Tints.White ? SKColors.White : (SKColor)tint.Clamp();
        neighbours.Add(
            cell,
            new SKRotationScaleMatrix(scale, 0, box.Left - scale, box.Top - scale),
            color.WithAlpha((byte)(alpha * Math.Clamp(Color.Alpha, 0, 1) * 255))
        );
        return true;
    }

    public override void Draw(SKCanvas canvas, float alpha)
    {
        ref readonly var posture = ref Owner.Posture;
        if ((posture.Sprite ?? Override ?? Sprite) is not { } sprite)
            return;
        var filled = FillAmount * posture.Fill;
        alpha *= Math.Clamp(Color.Alpha, 0, 1);
        if (alpha <= 0)
            return;
        var box = KeepsShape || GoesOn ? Inside(Bounds, sprite) : Bounds;
        var isCut = Fill != FillKind.None && filled < 1;
        if (isCut)
        {
            if (filled <= 0)
                return;
            canvas.Save();
            Cut(canvas, box, filled);
        }

        TakePaint(alpha);
        sprite.Draw(canvas, box, Paint);
        if (isCut)
            canvas.Restore();
    }

    internal override bool ReachesAbove => GoesOn;

    /// <summary>Whatever moves through the place comes out of the distance, and goes into it.</summary>
    internal override void DrawAbove(SKCanvas canvas, float alpha)
    {
        alpha *= Math.Clamp(Color.Alpha, 0, 1);
        if (alpha <= 0 || (Owner.Posture.Sprite ?? Override ?? Sprite) is not { } sprite)
            return;
        var box = Inside(Bounds, sprite);
        if (Bounds.Width + Bounds.Height - box.Width - box.Height <= 1)
            return;
        TakePaint(alpha);
        (_distance ??= new Distance()).Draw(canvas, sprite, Bounds, box, Paint);
    }

    void TakePaint(float alpha)
    {
        Paint.Color = SKColors.White.WithAlpha((byte)(alpha * 255));
        Paint.ColorFilter = Tints.For(Tints.Mix(Color, World.Renderer.Tint));
        Paint.BlendMode = IsLight ? SKBlendMode.Plus : SKBlendMode.SrcOver;
    }

    public Vector2 Wanted(float width = 0) => (Override ?? Sprite)?.Size ?? Vector2.Zero;

    /// <summary>Has the picture painted beside the game, and shows it then. Until it is there, what was there stays.</summary>
    public void ShowPainted(Sprite? picture)
    {
        _awaited = picture;
        if (picture is null or { IsPainted: true } || !Sprite.ArePrepared)
        {
            Sprite = picture;
            return;
        }

        var main = World.MainThread;
        _ = new Preparation(
            _ =>
            {
                try
                {
                    Sprite.Prepare([picture]);
                }
                finally
                {
                    main.Post(() => Sprite = _awaited == picture ? picture : Sprite);
                }
            },
            main
        );
    }

    /// <summary>Gives the object the picture's own size.</summary>
    public void SetNativeSize()
    {
        if ((Override ?? Sprite) is { } sprite)
            Owner.Size = sprite.Size;
    }

    /// <summary>Whether the picture can be seen, at least at that opacity, at a point of the object's rectangle.</summary>
    public bool IsSeenAt(Vector2 point, float opacity)
    {
        if ((Override ?? Sprite) is not { } sprite)
            return false;
        var box = KeepsShape ? Inside(Bounds, sprite) : Bounds;
        return sprite.OpacityAt((point.X - box.Left) / box.Width, (-point.Y - box.Top) / box.Height) >= opacity;
    }

    static SKRect Inside(SKRect box, Sprite sprite)
    {
        var scale = Math.Min(box.Width / sprite.Size.X, box.Height / sprite.Size.Y);
        var (width, height) = (sprite.Size.X * scale, sprite.Size.Y * scale);
        return SKRect.Create(box.MidX - width / 2, box.MidY - height / 2, width, height);
    }

    void Cut(SKCanvas canvas, SKRect box, float filled)
    {
        switch (Fill)
        {
            case FillKind.FromLeft:
                box.Right = box.Left + box.Width * filled;
                break;
            case FillKind.FromRight:
                box.Left = box.Right - box.Width * filled;
                break;
            case FillKind.FromTop:
                box.Bottom = box.Top + box.Height * filled;
                break;
            case FillKind.FromBottom:
                box.Top = box.Bottom - box.Height * filled;
                break;
            case FillKind.Round:
                canvas.ClipPath(Slice(box, filled), antialias: true);
                return;
        }

        canvas.ClipRect(box);
    }

    /// <summary>A slice of the round, clockwise from the top.</summary>
    SKPath Slice(SKRect box, float filled)
    {
        if (_slice is not null && _sliced == (filled, box))
            return _slice;
        _sliced = (filled, box);
        _slice?.Dispose();
        var around = SKRect.Create(box.MidX - box.Width, box.MidY - box.Height, box.Width * 2, box.Height * 2);
        using var builder = new SKPathBuilder();
        builder.MoveTo(box.MidX, box.MidY);
        builder.ArcTo(around, -90, 360 * filled, false);
        builder.Close();
        return _slice = builder.Detach();
    }
}
