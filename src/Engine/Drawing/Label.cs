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
            if (_text == value) return;
            _text = value;
            _wanted = null;
            Forget();
        }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value) return;
            _style = value;
            _wanted = null;
            Forget();
        }
    }

    public SKColor Color { get => _style.Color; set => Style = _style with { Color = value }; }

    /// <summary>The room the text would take if nothing limited it but the given width.</summary>
    public Vector2 Wanted(float width = 0)
    {
        width = _style.Wrap ? width : 0;
        if (_wanted is { } known && known.Width == width) return known.Size;
        using var layout = TextLayout.Create(_text, _style, width);
        _wanted = (width, layout.Size);
        return layout.Size;
    }

    public override void Draw(SKCanvas canvas, float alpha)
    {
        if (_text.Length == 0) return;
        var box = Bounds;
        if (_layout is null || _laidOut != Owner.Size)
        {
            Forget();
            _laidOut = Owner.Size;
            _layout = TextLayout.Create(_text, _style, box.Width, box.Height);
        }

        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        _layout.Draw(canvas, alpha);
        canvas.Restore();
    }

    protected internal override void Destroyed() => Forget();

    void Forget()
    {
        _layout?.Dispose();
        _layout = null;
    }
}
