/*
 * Looks up a named look in a TextTypeParameter and writes its colours, outlines and shadow into a
 * label's style. Setting SelectType, directly or through SetIndexKey, runs UpdateTextType, which
 * mixes the look's colours with the label's own colour. That colour is remembered at the first
 * look found, and all later looks are mixed from it.
 */
using System.Globalization;
using SkiaSharp;

/// <summary>Gives a text one of several looks by its key.</summary>
public sealed class TextTypeControl : Component
{
    public TextTypeParameter? parameter;

    public required Label text { get; init; }

    /// <summary>A key without a look leaves the text as it is.</summary>
    public string SelectType
    {
        get;
        // The initial "0" goes to the backing field without passing here, so no look is applied
        // until a key is set or UpdateTextType is called.
        set
        {
            field = value;
            UpdateTextType();
        }
    } = "0";

    /// <summary>The text's colour before any look.</summary>
    SKColor? _own;

    public void SetIndexKey(string key) => SelectType = key;

    public void SetIndexKey(int index) => SelectType = index.ToString(CultureInfo.InvariantCulture);

    public void UpdateTextType()
    {
        // GetValue answers an unknown key with an empty struct, whose null _key fails this pattern
        // just as a missing parameter does.
        if (parameter?.GetValue(SelectType) is not { _key: not null } look)
            return;
        var (colors, inner, outer, shadow) = (look._colorData, look._outlineDataOrigin, look._outlineData, look._shadowData);
        // Taken once, because text.Style.Color is overwritten below and a second look would
        // otherwise be mixed into the first one's result.
        var own = _own ??= text.Style.Color;
        var (first, second) = (Mix(own, colors._firstColor, colors), Mix(own, colors._secondColor, colors));
        text.Style = text.Style with
        {
            Color = first,
            LowerColor = second == first ? null : second,
            ColorRange = (ColorRange)colors._mode,
            ColorsAcross = colors._direction == GradientDirection.Horizontal,
            Outline = Width(inner._effectDistance),
            OutlineColor = Faded(inner._effectColor, inner._useGraphicAlpha, own),
            Rim = Width(outer._effectDistance),
            RimColor = Faded(outer._effectColor, outer._useGraphicAlpha, own),
            Shadow = Faded(shadow._effectColor, shadow._useGraphicAlpha, own).Alpha / 255f,
            ShadowColor = shadow._effectColor,
            ShadowPlace = shadow._effectDistance,
        };
    }

    /// <summary>
    /// One width has to stand for both axes, so the larger one counts: (1, -2) gives 2.
    /// </summary>
    static float Width(Vector2 distance) => Math.Max(Math.Abs(distance.X), Math.Abs(distance.Y));

    static SKColor Mix(SKColor own, SKColor color, ColorData look)
    {
        // Additive stops at 255; Multiply treats 255 as one, so 200 and 128 give 100. Alpha comes
        // from the look's colour in each mode.
        var mixed = look._collorMode switch
        {
            ColorMode.Additive => Each(static (a, b) => Math.Min(a + b, 255)),
            ColorMode.Multiply => Each(static (a, b) => a * b / 255),
            _ => color,
        };
        return Faded(mixed, look._useGraphicAlpha, own);

        SKColor Each(Func<int, int, int> mix) =>
            new((byte)mix(own.Red, color.Red), (byte)mix(own.Green, color.Green), (byte)mix(own.Blue, color.Blue), color.Alpha);
    }

    /// <summary>Some effects are no stronger than the text itself.</summary>
    static SKColor Faded(SKColor color, bool isAsText, SKColor own) =>
        isAsText ? color.WithAlpha((byte)(color.Alpha * own.Alpha / 255)) : color;
}
