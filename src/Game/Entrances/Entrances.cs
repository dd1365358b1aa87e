public enum EntranceForm
{
    /// <summary>Only a picture, for what everybody knows: mail, friends.</summary>
    Icon,

    /// <summary>A picture and its name beside it.</summary>
    Named,

    /// <summary>A round medal with its name on a ribbon, for what comes and goes.</summary>
    Medal,

    /// <summary>For a narrow line: the note stands beside the picture, and the name below it.</summary>
    Plate,
}

/// <summary>
/// A place where features hang their entrances. It knows how they look there and lines them up, so that a feature names no
/// position, and one that is off leaves no gap.
/// </summary>
public sealed class Entrances : Component, IFrame
{
    public const float Medal = 74;

    internal const float Plate = 56;

    /// <summary>Whoever follows a link has come for what is on; the scene may still ask whether it is.</summary>
    const double Patience = 10;

    int _seen = -1;
    MoreEntrances? _more;

    public required EntranceForm Form { get; init; }

    /// <summary>Whether anything hangs here: raised at the start and whenever that changes.</summary>
    public readonly BoolEvent OnUse = new();

    public readonly SceneEvent<Entrance> OnHang = new();

    public void EachFrame()
    {
        var seen = _more?.Count ?? 0;
        for (var i = 0; _more is null && i < Owner.Children.Count; i++)
            if (Owner.Children[i].Active)
                seen++;
        _more?.Light();
        if (seen == _seen)
            return;
        (var before, _seen) = (_seen, seen);
        _more?.Share();
        if (before < 0 || before > 0 != seen > 0)
            OnUse.Raise(seen > 0);
    }

    /// <summary>A window of medals in columns, which scrolls when there are more than it shows.</summary>
    public static Entrances Medals(SceneObject window, int columns)
    {
        const float gap = 5;
        var content = window.Child("Content").Corner(0, 1);
        content.Size = new Vector2(window.Size.X, 0);
        content.Add(
            new GridLayout
            {
                Cell = new(Medal + 4, Medal + 6),
                Columns = columns,
                FitsHeight = true,
                Spacing = new(gap, 8),
                Left = (window.Size.X - columns * (Medal + 4 + gap) + gap) / 2,
                Top = 6,
                Bottom = 4,
            }
        );
        // There only while some are out of sight.
        var groove = window.Child("Bar");
        (groove.AnchorMin, groove.AnchorMax, groove.Pivot) = (new(1, 0), new(1, 1), new(1, 0.5f));
        (groove.AnchoredPosition, groove.SizeDelta) = (new(4, 0), new(8, -16));
        var knob = groove.Child("Knob");
        knob.Draw(Look.ScrollKnob);
        window.Add(new ScrollView { Content = content, DownBar = groove.Add(new Scrollbar { Knob = knob }) });
        return content.Add(new Entrances { Form = EntranceForm.Medal });
    }

    /// <summary>A line of plates. Where there are many, the last one leads to the rest.</summary>
    public static Entrances Plates(SceneObject line, int most = 7)
    {
        var content = line.Child("Content").Corner(0, 0.5f);
        content.Add(new RowLayout { FitsWidth = true, FitsHeight = true });
        var entrances = content.Add(new Entrances { Form = EntranceForm.Plate });
        entrances._more = MoreEntrances.Build(content, entrances.Hang("🔽", "slot.more"), most);
        return entrances;
    }

    /// <param name="light">The red dot's name, as servers call it.</param>
    public Entrance Hang(string emoji, string title, string light = "", Tone tone = Tone.Violet)
    {
        var item = Owner.Child($"To {title}");
        var button = Form switch
        {
            EntranceForm.Icon => AsIcon(item, emoji),
            EntranceForm.Named => AsNamed(item, emoji, title),
            EntranceForm.Plate => AsPlate(item, emoji, title, tone),
            _ => AsMedal(item, emoji, title, tone),
        };
        var (dotX, dotY) = Form switch
        {
            EntranceForm.Icon => (15, 14),
            EntranceForm.Named => (14, 13),
            EntranceForm.Plate => (22, 15),
            // Below the note: a long one ends where the corner is.
            _ => (29, 17),
        };
        var note = Note(item);
        // A named entrance grows with its name; its dot stays at the picture.
        var dot = (Form == EntranceForm.Named ? item.Children[0] : item).Child("Dot").At(dotX, dotY, 18, 18);
        dot.Draw(EntranceLook.Dot);
        dot.Active = false;
        dot.Add(new MeLightRedDotItem { RedDotEventName = light });
        var entrance = item.Add(
            new Entrance
            {
                Button = button,
                Dot = dot,
                Note = note,
            }
        );
        entrance.Tell("");
        var counter = item.Add(
            new AnalyticsElement { LogName = Counted.EventEntrance, EventParameters = [new(Counted.ParameterName, title)] }
        );
        button.OnClick.To(counter, static c => c.SendLogEvent());
        if (_more is not null)
            button.OnClick.To(_more, static m => m.Show(false));
        OnHang.Raise(entrance);
        return entrance;
    }

    /// <summary>Opens what hangs here under that name.</summary>
    public void Open(string name)
    {
        if (Owner.Children.Concat(_more?.Below.Children ?? []).FirstOrDefault(item => item.Name == $"To {name}.short") is { } item)
            Run(OpenOnceSeen(item));
    }

    static IEnumerator<Wait> OpenOnceSeen(SceneObject item)
    {
        var end = Clock.Now + Patience;
        yield return Wait.Until(() => item.Active || Clock.Now > end);
        if (item.Active)
            item.Get<Entrance>()!.Button.Click();
    }

    Label Note(SceneObject item)
    {
        if (Form == EntranceForm.Plate)
            return item.Children[0].Child("Note").At(0, 0, 30, 20).Child("Text").Fill().Write("", Styles.Text.Sized(12));
        var note = Form == EntranceForm.Medal ? item.Child("Note").At(0, 33, 60, 16) : item.Child("Note").At(0, -22, 44, 16);
        note.Draw(EntranceLook.Note);
        return note.Child("Text").Fill(4, 0, 4, 0).Write("", Styles.Text.Sized(13));
    }

    static Button AsIcon(SceneObject item, string emoji)
    {
        item.Size = new Vector2(46, 50);
        if (emoji == "☰")
            item.Child("Menu").At(0, 0).Draw(EntranceLook.Menu);
        else
            item.Emoji(emoji, 0, 0, 33);
        return item.Add(new Button());
    }

    static Button AsNamed(SceneObject item, string emoji, string title)
    {
        item.Size = new Vector2(0, 54);
        item.Add(
            new RowLayout
            {
                FitsWidth = true,
                Spacing = new(4, 0),
                Left = 6,
                Right = 6,
            }
        );
        item.Emoji(emoji, 0, 0, 32);
        var text = item.Child("Text").At(0, 0, 0, 30);
        text.Write("", Styles.Text.Sized(18)).Say(title);
        text.Add(new Fitter { Width = true });
        return item.Add(new Button());
    }

    static Button AsPlate(SceneObject item, string emoji, string title, Tone tone)
    {
        item.Size = new Vector2(Plate, 44);
        item.Draw(EntranceLook.Plate(tone));
        var row = item.Child("Row").At(0, 7, 54, 22);
        row.Add(new RowLayout { Across = Align.Middle, Down = Align.Middle });
        row.Emoji(emoji, 0, 0, 19);
        item.Child("Text").At(0, -13, 48, 15).Write("", Styles.Text.Sized(12)).Say(title);
        return item.Add(new Button());
    }

    static Button AsMedal(SceneObject item, string emoji, string title, Tone tone)
    {
        item.Size = new Vector2(Medal + 4, Medal + 6);
        item.Draw(EntranceLook.Medal(tone));
        item.Emoji(emoji, 0, 5, 40);
        var ribbon = item.Child("Ribbon").At(0, -29, Medal + 4, 19);
        ribbon.Draw(EntranceLook.Ribbon);
        ribbon.Child("Text").Fill(5, 0, 5, 0).Write("", Styles.Text.Sized(13)).Say(title);
        return item.Add(new Button());
    }
}
