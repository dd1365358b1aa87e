/*
 * Turns a value given to one of its setters into text and raises _OnFormat with it. The number and
 * string setters go through Raise, which puts the value into _Format by the current culture;
 * Language and Error use fixed forms and ignore _Format. Setting Format raises nothing, so it has
 * to be set before the value.
 */
using System.Globalization;

/// <summary>Puts a value into a text and passes it on.</summary>
public sealed class TextFormator : Component
{
    public string _Format = "";
    public readonly StringEvent _OnFormat = new();

    float _float;

    public string Format
    {
        get => _Format;
        set => _Format = value;
    }

    public int Int
    {
        set => Raise(value);
    }

    public double Double
    {
        set => Raise(value);
    }

    public long Long
    {
        set => Raise(value);
    }

    public string String
    {
        set => Raise(value);
    }

    public float Float
    {
        set
        {
            // Kept for SetStringFormatWithFloat, which writes 0 if no float came before it.
            _float = value;
            Raise(value);
        }
    }

    public string? StringComma
    {
        // Null counts as 0; text that is no whole number makes int.Parse throw.
        set => Int = value is null ? 0 : int.Parse(value, CultureInfo.InvariantCulture);
    }

    public SystemLanguage Language
    {
        set => _OnFormat.Raise($"{value}");
    }

    public ErrorInfo Error
    {
        set => _OnFormat.Raise($"Code: {value.Code}, Message{value.Message}");
    }

    public void SetStringFormat(string format) => _Format = format;

    /// <summary>Writes the last broken number anew.</summary>
    public void SetStringFormatWithFloat(string format)
    {
        _Format = format;
        Raise(_float);
    }

    public void TextClean() => _OnFormat.Raise("");

    void Raise(object value) => _OnFormat.Raise(string.Format(CultureInfo.CurrentCulture, _Format, value));
}
