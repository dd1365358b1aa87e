/// <summary>Adds lines to a text.</summary>
public sealed class TextAppender : Component
{
    public readonly StringEvent _OnAppend = new();

    public string Text
    {
        get;
        set
        {
            field = value;
            _OnAppend.Raise(value);
        }
    } = "";

    public void Append(string text) => Text = $"{Text}{text}\n";
}

public sealed class TextError : Component
{
    public readonly StringEvent _OnError = new();

    public ErrorInfo ErrorInfo
    {
        set => _OnError.Raise($"Code: {value.Code} Message: {value.Message}");
    }
}

/// <summary>Turns a written \n into a line break.</summary>
public sealed class TextFilter : Component
{
    public readonly StringEvent _OnText = new();

    public void SetText(string content) => _OnText.Raise(Lines(content));

    public static string Lines(string? content) => content?.Replace("\\n", "\n") ?? "";
}

/// <summary>Passes a switch on only when it is turned on.</summary>
public sealed class ToggleSetting : Component
{
    public readonly BoolEvent _OnToggle = new();

    public void Trigger(bool toggle)
    {
        if (toggle)
            _OnToggle.Raise(true);
    }
}

/// <summary>Tells how many children its object has when that changes.</summary>
public sealed class TransformChildrenChangeCount : Component
{
    public readonly IntEvent _OnChildrenCount = new();

    int _told;

    protected override void Created()
    {
        _told = Owner.Children.Count;
        Owner.ChildrenChanged.Add(Tell);
    }

    protected override void Destroyed() => Owner.ChildrenChanged.Remove(Tell);

    void Tell()
    {
        if (Owner.Children.Count == _told)
            return;
        _told = Owner.Children.Count;
        _OnChildrenCount.Raise(_told);
    }
}
