/// <summary>A line of chat: a coloured name, then what was said, in a bubble that grows up to its largest size.</summary>
public sealed class TextWrapColorHex : Component
{
    public Label? _uiText;
    public Vector2 InitSizeDelta;
    public string _NameColor = "";
    public string _MessageColor = "";
    public string _SplitChar = ":";
    public float _FadeOutTimes = 0.5f;

    readonly RoutineSlot _fade;
    /// <summary>
    /// Both halves are kept apart because Fade has to build the marked text anew for each alpha.
    /// </summary>
    string _nickname = "";
    string _message = "";

    public TextWrapColorHex() => _fade = new RoutineSlot(this);

    /// <summary>One text whose part before the first split is the name.</summary>
    public void Initialize(string message) => Show(_ColorAdd(message));

    public void Initialize(string nickname, string message)
    {
        (_nickname, _message) = (nickname, message);
        Show(_ColorAdd(nickname, _NameColor) + _SplitChar + _ColorAdd(message, _MessageColor));
    }

    public string _ColorAdd(string message)
    {
        // The separator stays with the uncoloured rest: "Ann:hi" becomes a coloured "Ann" and a
        // plain ":hi". Without a separator the whole text is coloured as a name.
        var split = message.IndexOf(_SplitChar, StringComparison.Ordinal);
        return split < 0 ? _ColorAdd(message, _NameColor) : _ColorAdd(message[..split], _NameColor) + MarkedText.Plain(message[split..]);
    }

    /// <summary>Marks that the players themselves wrote are taken out.</summary>
    public string _ColorAdd(string str, string color) => $"<color=#{color}>{MarkedText.Plain(str)}</color>";

    public static Vector2 GetPreferredSize(SceneObject obj) => DynamicScrollElement.GetPreferredSize(obj);

    public static float HandleSelfFittingAlongAxis(int axis, SceneObject obj) => DynamicScrollElement.HandleSelfFittingAlongAxis(axis, obj);

    public void ColorFadeOut() => _fade.Replace(Fade());

    void Show(string text)
    {
        _uiText!.Text = text;
        // Measured only after the new text is set. With an InitSizeDelta of (300, 80), a wanted
        // width of 340 gives exactly (300, 80); a wanted (120, 20) in a bubble 40 high gives (120,
        // 40), since this branch never lowers the height.
        var wanted = GetPreferredSize(_uiText.Owner);
        Owner.Size = wanted.X > InitSizeDelta.X ? InitSizeDelta : wanted with { Y = Math.Max(wanted.Y, Owner.Size.Y) };
    }

    IEnumerator<Wait> Fade()
    {
        // The floor under Clock.Delta prevents a division by zero. A fade of 0.5 s at 0.02 s a
        // frame has 25 steps of 10, so alpha runs 255, 245 and on to 5. At least 1 is taken off
        // each time, or more than 255 steps would never end.
        var steps = (int)(_FadeOutTimes / Math.Max(Clock.Delta, 1e-4));
        var reduce = steps > 0 ? Math.Max(1, 255 / steps) : 255;
        for (var alpha = 255; alpha >= 1; alpha -= reduce)
        {
            // The alpha is appended to the colour as two hex digits, 5 as "05".
            _uiText!.Text =
                _ColorAdd(_nickname, $"{_NameColor}{alpha:x2}") + _SplitChar + _ColorAdd(_message, $"{_MessageColor}{alpha:x2}");
            yield return Wait.Seconds(Clock.Delta);
        }
    }
}
