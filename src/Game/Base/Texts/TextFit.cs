using System.Globalization;
using System.Text;

/// <summary>Cuts texts to a width or to a weight. A Chinese character weighs three bytes, a Latin letter one.</summary>
public static class TextFit
{
    /// <summary>A text's characters as the reader sees them; one made of several parts is never taken apart.</summary>
    public static IEnumerable<string> Characters(string text)
    {
        var walk = StringInfo.GetTextElementEnumerator(text);
        while (walk.MoveNext())
            yield return walk.GetTextElement();
    }

    public static int Weight(string text) => Encoding.UTF8.GetByteCount(text);

    /// <summary>Each half of a character that takes two counts as much as a Chinese one.</summary>
    /// <param name="wide">What a Chinese one counts.</param>
    public static int WeightOfCharacter(string character, int wide = 3) =>
        character.Sum(c =>
            c < 0x80 ? 1
            : c < 0x800 ? 2
            : wide
        );

    /// <summary>As much of a text as weighs no more than that, with a suffix where something is missing.</summary>
    public static string Cut(string text, int weight, string suffix = "...")
    {
        if (Weight(text) <= weight)
            return text;
        var taken = new StringBuilder();
        foreach (var character in Characters(text))
        {
            weight -= WeightOfCharacter(character);
            if (weight < 0)
                break;
            taken.Append(character);
        }

        return taken + suffix;
    }
}

/// <summary>Shows as much of a text as an object is wide.</summary>
public sealed class TextWidth : Component
{
    public SceneObject? targetObj;
    public Label? _uiText;
    public string _suffix = "...";

    int _maxWidth;
    int suffixWidth;

    public void Initialize(string message)
    {
        _maxWidth = (int)targetObj!.Size.X;
        suffixWidth = CalculateLengthOfText(_suffix);
        _uiText!.Text = StripLengthWithSuffix(message);
    }

    public int CalculateLengthOfText(string? message) => string.IsNullOrEmpty(message) ? 0 : (int)TextFit.Characters(message).Sum(Advance);

    public string StripLengthWithSuffix(string input) =>
        CalculateLengthOfText(input) <= _maxWidth ? input : StripLength(input, _maxWidth - suffixWidth) + _suffix;

    /// <summary>The start of a text up to the character whose edge is nearest to the width.</summary>
    public string StripLength(string input, int maxWidth)
    {
        var taken = new StringBuilder();
        var sum = 0f;
        foreach (var character in TextFit.Characters(input))
        {
            var next = sum + Advance(character);
            if (next > maxWidth)
            {
                if (next - maxWidth <= maxWidth - sum)
                    taken.Append(character);
                break;
            }

            taken.Append(character);
            sum = next;
        }

        return taken.ToString();
    }

    /// <summary>In the smallest letters that the label may use: it takes larger ones as long as there is room.</summary>
    float Advance(string character) => TextLayout.Measure(character, _uiText!.Style with { Size = _uiText.Style.Smallest });
}
