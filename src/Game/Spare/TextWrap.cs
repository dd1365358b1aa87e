/*
 * Puts a message on a label, with line breaks placed by the summed weights of its characters. Each
 * Initialize method leaves a message alone that weighs no more than _lineLength and hands a
 * heavier one to its own wrapper. The two wrappers share one loop and differ in what a wide
 * character weighs and in whether one that fills the line ends it or opens the next. The label has
 * to be set before either Initialize method is called.
 */
using System.Text;

/// <summary>Breaks a text into lines of one weight.</summary>
public sealed class TextWrap : Component
{
    public int _lineLength;
    public Label? _uiText;

    public void Initialize(string message) => _uiText!.Text = TextFit.Weight(message) > _lineLength ? _Wrap(message) : message;

    public void ChatRoomInitialize(string message) =>
        _uiText!.Text = TextFit.Weight(message) > _lineLength ? _ChatRoomWrap(message) : message;

    /// <summary>A wide character that fills the line begins the next one.</summary>
    public string _Wrap(string message) => Wrap(message, wide: 3, wideBeginsLine: true);

    public string _ChatRoomWrap(string message) => Wrap(message, wide: 2, wideBeginsLine: false);

    string Wrap(string message, int wide, bool wideBeginsLine)
    {
        var lines = new StringBuilder();
        var sum = 0;
        foreach (var character in TextFit.Characters(message))
        {
            var weight = TextFit.WeightOfCharacter(character, wide);
            sum += weight;
            // A line is full as soon as the sum reaches _lineLength: at 4, with characters that
            // weigh 1 each, "abcdef" becomes "abcd\nef".
            if (sum < _lineLength)
                lines.Append(character);
            else
            {
                if (wideBeginsLine && weight >= wide)
                    lines.Append('\n').Append(character);
                else
                    lines.Append(character).Append('\n');
                sum = 0;
            }
        }

        return lines.ToString();
    }
}
