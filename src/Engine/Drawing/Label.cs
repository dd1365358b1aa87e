using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>A text in its object's rectangle. It never reaches out of it.</summary>
public sealed class Label : Visual, ISized
{
    TextLayout? _layout;
    Vector2 _laidOut;
    (float Width, Vector2 Size)? _wanted;
    string _text = "";
    TextStyle _style = new();

    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            if (_text == value)
                return;
            _text = value;
            Changed();
        }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value)
                return;
            _style = value;
            Changed();
        }
    }

    public SKColor Color
    {
        get => _style.Color;
        set => Style = _style with { Color = value };
    }

    /// <summary>
    /// Set, a text too wide for its box keeps its size and is seen from this far in, as in a text field. Otherwise it is
    /// drawn smaller.
    /// </summary>
    public float? Scrolled
    {
        get;
        set
        {
            if (field is null != value is null)
                Forget();
            field = value;
        }
    }

    /// <summary>The room the text would take if nothing limited it but the given width.</summary>
    public Vector2 Wanted(float width = 0)
    {
        width = _style.Wrap ? width : 0;
        if (_wanted is { } known && known.Width == width)
            return known.Size;
        using var layout = TextLayout.Create(_text, _style, width);
        _wanted = (width, layout.Size);
        return layout.Size;
    }

    protected internal override int Appearance => HashCode.Combine(_text, _style, Scrolled);

    public override void Draw(SKCanvas canvas, float alpha)
    {
        if (_text.Length == 0)
            return;
        var box = Bounds;
        if (_layout is null || _laidOut != Owner.Size)
        {
            Forget();
            _laidOut = Owner.Size;
            _layout =
                Scrolled is null || Wanted().X <= box.Width
                    ? TextLayout.Create(_text, _style, box.Width, box.Height)
                    : TextLayout.Create(_text, _style with { Across = Align.Start }, 0, box.Height);
        }

        canvas.Save();
        if (_layout.Size.X > box.Width + 1 && Scrolled is { } scrolled)
        {
            canvas.ClipRect(box);
            canvas.Translate(-scrolled, 0);
        }

        canvas.Translate(box.Left, box.Top);
        _layout.Draw(canvas, alpha, Tints.For(World.Renderer.Tint));
        canvas.Restore();
    }

    protected internal override void Destroyed() => Forget();

    void Changed()
    {
        _wanted = null;
        Forget();
        Owner?.LayoutVersion += 1;
    }

    void Forget()
    {
        _layout?.Dispose();
        _layout = null;
    }
}
