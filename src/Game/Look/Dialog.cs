/// <summary>A framed panel over the scene, there when it is asked for.</summary>
public sealed class Dialog : Component
{
    const float Margin = 12;
    const double Patience = 60;

    public required SceneObject Panel { get; init; }

    public readonly SceneEvent OnOpen = new(),
        OnClose = new();

    Action<Dialog>? _fill;
    Dialog? _from;
    bool _leadsOn;

    /// <param name="parent">The scene, where all others are: each can come to lie over them there.</param>
    /// <param name="fill">Builds what is in it, when it is opened for the first time.</param>
    public static Dialog Build(SceneObject parent, string title, float width, float height, Action<Dialog>? fill = null)
    {
        var item = parent.Child($"Dialog {title}").Fill();
        item.Add(new Group { Layer = Layers.Dialog });
        item.Curtain();
        var panel = item.Child("Panel").At(0, 0, width, height);
        panel.AsPanel(Palette.Night);
        panel.Child("Title").At(0, height / 2 - 54, width - 170, 54).Write("", Styles.Golden.Sized(32)).Speak(title);
        item.Move(Windows.Opening);
        item.Active = false;
        return item.Add(new Dialog { Panel = panel, _fill = fill });
    }

    /// <summary>A cross in the corner, which the escape key presses too.</summary>
    public Button AddClose()
    {
        var close = Panel.IconButton("❌", Panel.Size.X / 2 - 46, Panel.Size.Y / 2 - 46, 30);
        (close.Key, close.Sound) = (Key.Escape, HouseSounds.Cancel);
        close.OnClick.To(this, static d => d.Close());
        return close;
    }

    /// <summary>Its title is told. The house's own words stay where the server has none.</summary>
    public void Follow(StringEvent title) => title.To(Panel.FindObject("Title")!, static (item, words) =>
        {
            if (words.Length > 0)
                (item.Get<MultiLanguageFetcher>()!.IsAlreadyFetch, item.Get<Label>()!.Text) = (true, words);
        });

    /// <summary>On a narrow screen the panel shrinks until it fits.</summary>
    public void Open()
    {
        var scale = Math.Min(1, (World.Size.X - 2 * Margin) / Panel.Size.X);
        Panel.LocalScale = new Vector3(scale, scale, 1);
        (var fill, _fill) = (_fill, null);
        fill?.Invoke(this);
        // One that is opened from another lies over it.
        Owner.SiblingIndex = int.MaxValue;
        Owner.Active = true;
        _leadsOn = false;
        OnOpen.Raise();
    }

    /// <summary>The window over which it lies, or would come to lie.</summary>
    Dialog? Below => Highest(but: this);

    /// <summary>A link was followed. If that was in a window, what it asks for comes over it.</summary>
    public static void LeadOn() => Highest()?._leadsOn = true;

    /// <summary>The last in the scene is the one that was opened last.</summary>
    static Dialog? Highest(Dialog? but = null) =>
        World.Scenes.FindAll<Dialog>().FindLast(dialog => dialog != but && dialog.Owner.ActiveInTree);

    /// <summary>The player asks for it in the window before him. Entrances in the scene need not say so.</summary>
    public void Await() => _from = Below;

    /// <summary>For what the server has to answer first: whoever has opened or closed a window meanwhile has gone on.</summary>
    public bool OpenAnswer()
    {
        var below = Below;
        if (below != _from && below?._leadsOn != true)
            return false;
        Open();
        return true;
    }

    /// <summary>
    /// Before a scene changes by itself: whoever reads or writes in a window comes to an end there first. One that was
    /// left open holds up nothing.
    /// </summary>
    public static IEnumerator<Wait> LetFinish()
    {
        var lastSign = Clock.Real;
        while (Highest() is not null && Clock.Real < lastSign + Patience)
        {
            if (World.Input.Events.Count > 0)
                lastSign = Clock.Real;
            yield return Wait.Frame;
        }
    }

    public void Close()
    {
        Owner.Active = false;
        OnClose.Raise();
    }
}
