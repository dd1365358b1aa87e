using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>How the bits of a <see cref="Burst"/> fly. Units and seconds; up is positive.</summary>
public sealed record BurstStyle
{
    public required Sprite Sprite { get; init; }

    public float Size { get; init; } = 24;

    public float Life { get; init; } = 1.2f;

    public float Speed { get; init; } = 420;

    /// <summary>Around which angle the bits leave, in degrees from the right, and how far to both sides.</summary>
    public float Angle { get; init; } = 90;

    public float Spread { get; init; } = 180;

    public float Gravity { get; init; } = -700;

    /// <summary>Turns a second.</summary>
    public float Spin { get; init; } = 1;

    /// <summary>Turns over like a coin.</summary>
    public bool Flips { get; init; }

    public bool IsLight { get; init; }
}

/// <summary>Many small pictures that fly apart: coins, sparks, confetti.</summary>
public sealed class Burst(BurstStyle style, int most = 300) : Visual, IAnimated
{
    struct Bit
    {
        public Vector2 Place, Speed;
        public float Age, Life, Size, Turn, Spin;
    }

    static readonly SKPaint Paint = new() { IsAntialias = true };

    readonly Bit[] _bits = new Bit[most];
    int _count;
    float _stream, _due;

    public int Count => _count;

    /// <summary>Lets a number of bits go at once.</summary>
    public void Emit(int count)
    {
        var chance = World.Chance;
        for (; count > 0 && _count < _bits.Length; count--)
        {
            var angle = (style.Angle + chance.Range(-style.Spread, style.Spread)) * MathF.PI / 180;
            _bits[_count++] = new Bit
            {
                Speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * style.Speed * chance.Range(0.4f, 1.1f),
                Life = style.Life * chance.Range(0.7f, 1.2f),
                Size = style.Size * chance.Range(0.6f, 1.15f),
                Turn = chance.Range(0f, 360f),
                Spin = style.Spin * 360 * chance.Range(-1f, 1f),
            };
        }
    }

    /// <summary>Lets bits go all the time, until told 0.</summary>
    public void Stream(float perSecond) => _stream = perSecond;

    public void Animate(double seconds)
    {
        var step = (float)seconds;
        _due += _stream * step;
        Emit((int)_due);
        _due -= (int)_due;
        for (var i = 0; i < _count; i++)
        {
            ref var bit = ref _bits[i];
            bit.Age += step;
            if (bit.Age >= bit.Life)
            {
                bit = _bits[--_count];
                i--;
                continue;
            }

            bit.Speed.Y += style.Gravity * step;
            bit.Place += bit.Speed * step;
            bit.Turn += bit.Spin * step;
        }
    }

    public override void Draw(SKCanvas canvas, float alpha)
    {
        if (_count == 0) return;
        var whole = canvas.TotalMatrix;
        Paint.BlendMode = style.IsLight ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        for (var i = 0; i < _count; i++)
        {
            ref var bit = ref _bits[i];
            var fade = Math.Min(1, (bit.Life - bit.Age) / (bit.Life * 0.3f));
            var (sin, cos) = MathF.SinCos(bit.Turn * MathF.PI / 180);
            var flat = style.Flips ? sin : 1;
            var own = style.Flips ? Matrix3x2.CreateScale(flat, 1) : new Matrix3x2(cos, sin, -sin, cos, 0, 0);
            own *= new Matrix3x2(whole.ScaleX, whole.SkewY, whole.SkewX, whole.ScaleY, 0, 0);
            var x = bit.Place.X * whole.ScaleX - bit.Place.Y * whole.SkewX + whole.TransX;
            var y = bit.Place.X * whole.SkewY - bit.Place.Y * whole.ScaleY + whole.TransY;
            canvas.SetMatrix(new SKMatrix(own.M11, own.M21, x, own.M12, own.M22, y, 0, 0, 1));
            Paint.Color = SKColors.White.WithAlpha((byte)(fade * alpha * 255));
            style.Sprite.Draw(canvas, SKRect.Create(-bit.Size / 2, -bit.Size / 2, bit.Size, bit.Size), Paint);
        }

        canvas.SetMatrix(whole);
    }

    protected internal override void Hidden() => _count = 0;
}
