using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>
/// Pieces of one picture on their way to the screen. Whoever draws from the same picture next joins them; before anything else is
/// drawn, they are, in one call. What they need is kept for the next ones.
/// </summary>
sealed class Neighbours
{
    const int Fewest = 16;

    /// <summary>Turning is not exact to the last digit.</summary>
    const float Uneven = 0.0005f;

    static readonly SKPaint Paint = new();
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Each twice as long as the one before: a canvas takes arrays whole.</summary>
    readonly List<(SKRect[] From, SKRotationScaleMatrix[] To, SKColor[] Colors)> _lists = [NewList(Fewest)];
    int _list,
        _count;
    SKImage? _picture;
    bool _isLight;
    Matrix3x2 _ground;
    Vector2 _turn,
        _middle;

    /// <summary>Says where the next pieces come from and go to, and lets those go that have no part in it.</summary>
    /// <param name="place">From the units in which they are added, y down, to pixels.</param>
    public void Begin(SKCanvas canvas, SKImage picture, in Matrix3x2 place, bool isLight)
    {
        // A piece can be turned and scaled. What is mirrored lies on a mirrored canvas, and what is stretched on one of its own.
        var down = place.M11 * place.M22 < place.M12 * place.M21 ? -1 : 1;
        var turn = new Vector2(place.M11, place.M12 * down);
        var isEven =
            MathF.Abs(turn.X - place.M22 * down) + MathF.Abs(turn.Y + place.M21) <= Uneven * (MathF.Abs(turn.X) + MathF.Abs(turn.Y));
        var ground = isEven ? new Matrix3x2(1, 0, 0, down, 0, 0) : place;
        if (_picture != picture || _isLight != isLight || _ground != ground)
            Draw(canvas);
        (_picture, _isLight, _ground) = (picture, isLight, ground);
        (_turn, _middle) = isEven ? (turn, new Vector2(place.M31, place.M32 * down)) : (Vector2.UnitX, Vector2.Zero);
    }

    /// <param name="from">The piece in the picture, in pixels.</param>
    /// <param name="to">Where the piece's upper left corner comes to lie, and how it is turned and scaled.</param>
    /// <param name="color">The piece's colours are multiplied by it.</param>
    public void Add(SKRect from, SKRotationScaleMatrix to, SKColor color)
    {
        if (_count == _lists[_list].To.Length)
            Grow();
        var (sources, places, colors) = _lists[_list];
        sources[_count] = from;
        places[_count] = new SKRotationScaleMatrix(
            _turn.X * to.SCos - _turn.Y * to.SSin,
            _turn.X * to.SSin + _turn.Y * to.SCos,
            _turn.X * to.TX - _turn.Y * to.TY + _middle.X,
            _turn.X * to.TY + _turn.Y * to.TX + _middle.Y
        );
        colors[_count] = color;
        _count++;
    }

    public void Draw(SKCanvas canvas)
    {
        if (_count == 0)
            return;
        var (sources, places, colors) = _lists[_list];
        // What is left of the list is drawn without a size.
        Array.Clear(places, _count, places.Length - _count);
        (_list, _count) = (0, 0);
        Paint.BlendMode = _isLight ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        canvas.SetMatrix(Renderer.ToCanvas(_ground));
        canvas.DrawAtlas(_picture, sources, places, colors, SKBlendMode.Modulate, Smooth, Paint);
    }

    void Grow()
    {
        var (sources, places, colors) = _lists[_list++];
        if (_lists.Count == _list)
            _lists.Add(NewList(_count * 2));
        var next = _lists[_list];
        sources.CopyTo(next.From, 0);
        places.CopyTo(next.To, 0);
        colors.CopyTo(next.Colors, 0);
    }

    static (SKRect[] From, SKRotationScaleMatrix[] To, SKColor[] Colors) NewList(int length) =>
        (new SKRect[length], new SKRotationScaleMatrix[length], new SKColor[length]);
}
