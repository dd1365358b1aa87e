/// <summary>Tells an entered text from one that was left empty.</summary>
public sealed class InputFieldTool : Component
{
    public readonly StringEvent _OnEndEditor = new();
    public readonly SceneEvent _OnEmptyEditor = new();
    public readonly StringEvent _OnCancel = new();

    /// <summary>Whether an empty text counts as entered.</summary>
    public bool _clickEmptyEvent;

    public bool _checkEmpty;

    public TextField InputField => field ??= Get<TextField>()!;

    protected override void Started() => InputField.OnEndEdit.Add(End);

    public bool CheckEnter(string? text) => _clickEmptyEvent || !string.IsNullOrEmpty(text);

    /// <summary>Only the end of writing counts.</summary>
    public void OnInputEvent() { }

    void End(string text)
    {
        if (CheckEnter(text))
            _OnEndEditor.Raise(text);
        else
            _OnCancel.Raise(text);
        if (_checkEmpty && text.Length == 0)
            _OnEmptyEditor.Raise();
    }
}
