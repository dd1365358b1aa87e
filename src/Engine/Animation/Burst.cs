using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>How the bits of a <see cref="Burst"/> look and fly. Units and seconds; up is positive.</summary>
public sealed record BurstStyle
{
    /// <summary>A bit that turns over is drawn in so many widths.</summary>
    const int Widths = 12;

    Sprite? _strip;

    public required Sprite Sprite
    {
        get;
        init => (field, _strip) = (value, null); // that of the style which this one was made from
    }

    /// <summary>Each bit takes one of them and multiplies its picture by it.</summary>
    public SKColor[] Colors { get; init; } = [SKColors.White];

    /// <summary>The width of a bit.</summary>
    public float Size { get; init; } = 24;

    public float Life { get; init; } = 1.2f;

    public float Speed { get; init; } = 420;

    /// <summary>Around which angle the bits leave, in degrees from the right, and how far to both sides.</summary>
    public float Angle { get; init; } = 90;

    public float Spread { get; init; } = 180;

    public float Gravity { get; init; } = -700;

    /// <summary>The share of its speed that a bit loses in a second.</summary>
    public float Drag { get; init; }

    /// <summary>Turns a second.</summary>
    public float Spin { get; init; } = 1;

    /// <summary>Turns over like a coin or a slip of paper.</summary>
    public bool Flips
    {
        get;
        init => (field, _strip) = (value, null);
    }

    /// <summary>Bits lie along their way, like rain; their pictures stand upright.</summary>
    public bool LiesAlong { get; init; }

    /// <summary>Adds its light to what is below.</summary>
    public bool IsLight { get; init; }

    /// <summary>Bits begin anywhere in an area of this size.</summary>
    public Vector2 Area { get; init; }

    /// <summary>Bits stay where they are when their object moves on.</summary>
    public bool StaysBehind { get; init; }

    internal int Phases => Flips ? Widths : 1;

    /// <summary>Where the bit lies, in pixels, and how large one of them is for a bit of one unit. Its other widths follow to the right.</summary>
    internal (SKImage Picture, SKRect First, float Size) Picture
    {
        get
        {
            if (!Flips && Sprite.Sheet?.Image is { } sheet && Sprite.Cell is { Width: > 0 } own)
                return (sheet, SKRect.Inflate(own, 1, 1), (1 + 2 * Sprite.Margin / Sprite.Size.X) / own.Width);
            var strip = Strip.Image;
            var cell = Cell * (strip.Height / Cell.Y);
            return (strip, SKRect.Create(cell.X, cell.Y), Cell.X / Sprite.Size.X / cell.X);
        }
    }

    /// <summary>All widths of the bit beside each other, in one picture.</summary>
    Sprite Strip => _strip ??= new Sprite(Cell.X * Phases, Cell.Y, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true };
            for (var i = 0; i < Phases; i++)
            {
                canvas.Save();
                canvas.Translate((i + 0.5f) * Cell.X, Cell.Y / 2);
                canvas.Scale(Math.Max(0.12f, MathF.Abs(MathF.Cos(i * MathF.PI / Phases))), 1);
                Sprite.Draw(canvas, SKRect.Create(-Sprite.Size.X / 2, -Sprite.Size.Y / 2, Sprite.Size.X, Sprite.Size.Y), paint);
                canvas.Restore();
            }
        });

    /// <summary>The room of one bit in the strip.</summary>
    Vector2 Cell => Sprite.Size + new Vector2(2 * Sprite.Margin + 2);
}

/// <summary>Many small pictures that fly apart: coins, sparks, confetti. All of them are drawn at once.</summary>
public sealed class Burst(BurstStyle style, int most = 300) : Visual, IAnimated
{
    struct Bit
    {
        public Vector2 Place,
            Speed;
        public float Age,
            Life,
            Size,
            Turn,
            Spin;
        public SKColor Color;
    }

    readonly Bit[] _bits = new Bit[most];
    Vector3 _was;
    float _stream,
        _due;

    /// <summary>How many bits are on their way.</summary>
    public int Count { get; private set; }

    /// <summary>Set, the bits fly there in the second half of their lives, as coins to a purse.</summary>
    public SceneObject? Goal { get; set; }

    /// <summary>Lets a number of bits go at once.</summary>
    public void Emit(int count)
    {
        // Where the object was seen last is nothing to bits that leave as it comes.
        if (Count == 0)
            _was = Owner.ToWorld(default);
        var chance = World.Chance;
        for (; count > 0 && Count < _bits.Length; count--)
        {
            var angle = (style.Angle + chance.Range(-style.Spread, style.Spread)) * MathF.PI / 180;
            _bits[Count++] = new Bit
            {
                Place = new Vector2(chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f)) * style.Area,
                Speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * style.Speed * chance.Range(0.4f, 1.1f),
                Life = style.Life * chance.Range(0.7f, 1.2f),
                Size = style.Size * chance.Range(0.6f, 1.15f),
                Turn = chance.Range(0f, 1f),
                Spin = style.Spin * chance.Range(-1f, 1f),
                Color = style.Colors[chance.Range(0, style.Colors.Length)],
            };
        }
    }

    /// <summary>Lets bits go all the time, until told 0, and again each time that the object is shown.</summary>
    public void Stream(float perSecond) => _stream = perSecond;

    public void Animate(double seconds)
    {
        var step = (float)seconds;
        var slower = MathF.Pow(1 - style.Drag, step);
        var back = style.StaysBehind ? Owner.ToLocal(_was) : default;
        _was = Owner.ToWorld(default);
        for (var i = 0; i < Count; i++)
        {
            ref var bit = ref _bits[i];
            bit.Age += step;
            if (bit.Age >= bit.Life)
            {
                bit = _bits[--Count];
                i--;
                continue;
            }

            bit.Speed.Y += style.Gravity * step;
            bit.Speed *= slower;
            bit.Place += bit.Speed * step + new Vector2(back.X, back.Y);
            bit.Turn += bit.Spin * step;
        }

        _due += _stream * step;
        Emit((int)_due);
        _due -= (int)_due;
    }

    protected internal override int Appearance => Count == 0 ? 0 : base.Appearance;

    internal override bool Joins(Neighbours neighbours, SKCanvas canvas, in Matrix3x2 place, float alpha)
    {
        if (Count == 0)
            return true;
        var (picture, first, size) = style.Picture;
        neighbours.Begin(canvas, picture, place, style.IsLight);
        var goal = Goal.Exists() ? Owner.ToLocal(Goal.Position) : default;
        for (var i = 0; i < Count; i++)
        {
            ref var bit = ref _bits[i];
            var at = bit.Place;
            if (Goal is not null)
            {
                var pull = Eases.InOut(Math.Clamp(bit.Age / bit.Life * 2 - 1, 0, 1));
                at = Vector2.Lerp(at, new Vector2(goal.X, goal.Y), pull);
            }

            var phase = style.Flips ? (int)((bit.Turn - MathF.Floor(bit.Turn)) * 2 * style.Phases) % style.Phases : 0;
            var tilt =
                style.LiesAlong ? MathF.Atan2(bit.Speed.X, bit.Speed.Y)
                : style.Flips ? 0.35f * MathF.Sin(bit.Turn * 4)
                : bit.Turn * MathF.Tau;
            var fade = Goal is null ? Math.Min(1, (bit.Life - bit.Age) / (bit.Life * 0.3f)) : 1;
            neighbours.Add(
                SKRect.Create(first.Left + phase * first.Width, first.Top, first.Width, first.Height),
                SKRotationScaleMatrix.Create(bit.Size * size, tilt, at.X, -at.Y, first.Width / 2, first.Height / 2),
                bit.Color.WithAlpha((byte)(bit.Color.Alpha * fade * alpha))
            );
        }

        return true;
    }

    protected internal override void Hidden() => (Count, _due) = (0, 0);
}
