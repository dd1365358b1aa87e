/*
 * Holds the table of text looks and the plain data each look is made of. TextTypeControl fetches
 * an entry by key through GetValue and translates its parts into a label's style.
 */
using SkiaSharp;

/// <summary>
/// TextTypeControl casts this to ColorRange by number, so the order of the values must keep
/// matching that enum.
/// </summary>
public enum GradientMode
{
    Local,
    GlobalTextArea,
    GlobalFullRect,
}

public enum GradientDirection
{
    Vertical,
    Horizontal,
}

public enum ColorMode
{
    Override,
    Additive,
    Multiply,
}

public struct ColorData
{
    public GradientMode _mode;
    public GradientDirection _direction;
    public ColorMode _collorMode;
    public SKColor _firstColor;
    public SKColor _secondColor;
    public bool _useGraphicAlpha;
}

public struct OutLineData
{
    public SKColor _effectColor;
    public Vector2 _effectDistance;
    public bool _useGraphicAlpha;
}

public struct ShadowData
{
    public SKColor _effectColor;
    public Vector2 _effectDistance;
    public bool _useGraphicAlpha;
}

/// <summary>Named looks of texts.</summary>
public sealed class TextTypeParameter
{
    public struct TextTypeData
    {
        public string _key;
        public ColorData _colorData;
        public OutLineData _outlineData;
        public OutLineData _outlineDataOrigin;
        public ShadowData _shadowData;
    }

    public TextTypeData[] _textTypeTable = [];

    public TextTypeData[] TextTypeTable => _textTypeTable;

    /// <summary>
    /// The first entry with the key wins. Without a match the result is a default struct, not null;
    /// callers recognise it by its null _key.
    /// </summary>
    public TextTypeData GetValue(string key) => Array.Find(_textTypeTable, data => data._key == key);
}
