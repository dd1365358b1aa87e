/// <summary>Puts one of several texts on its label, by chance.</summary>
public sealed class LoadRandText : Component
{
    public enum TextType
    {
        Normal,

        /// <summary>The table holds keys.</summary>
        Multilangue,
    }

    public TextPlatformParameter? _parameter;
    public TextType _textType;

    public required Label _text { get; init; }

    protected override void Started() => _text.Text = _textType == TextType.Normal ? GetRandText() : GetRandMultiLanguageText();

    public string GetRandText() => _parameter?.GetRandomValue() ?? "";

    public string GetRandMultiLanguageText() => Wording.Of(GetRandText());
}
