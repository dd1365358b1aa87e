/*
 * Builds two hidden console windows and ties each to what fills, opens and closes it. Both get the
 * same frame from Window and the same controls from Foot, which takes their differing actions as
 * arguments. The first window lists captured messages, can be searched, and is opened for one of
 * two log types by events of DebugLogProxy; the second belongs to DebugConsole. Rows come from a
 * pool and are filled again by index as the list scrolls. Window has to run before Foot, because
 * the hints there look up the title that Window made.
 */
using SkiaSharp;

/// <summary>The two consoles of a scene: the key ` opens the one, the testers' tools open the other.</summary>
public static class Consoles
{
    const int AboveWindows = 300;
    const string Name = "Console";

    public static void Build(SceneObject scene)
    {
        var item = scene.Child("Consoles").Fill();
        // It sits on the item around the windows, which Build leaves active, and not on a window
        // that starts hidden.
        var captured = item.Add(new DebugLogProxy { restrictLogCount = true });

        var (window, lines) = Window(item, "Messages");
        var search = window.Field("Search", 280, -290, 420, 40);
        var view = window.Add(new ConsoleView { Lines = lines, _InputSearchString = search });
        search.OnSubmit.To(view, static v => v.SetTmpLog());
        Foot(window, lines, view.GoToBottomLayout, view.Clear, view.CloseConsole);
        captured._OnShowEvent.To(view, static v => Open(v, ConsoleView.eLogType.DebugLog));
        captured._OnShowSpecEvent.To(view, static v => Open(v, ConsoleView.eLogType.SpecLog));
        captured._OnCloseEvent.To(window, static w => w.Active = false);
        view._OnCloseEvent.To(window, static w => w.Active = false);

        var (ownWindow, ownLines) = Window(item, "Console");
        var console = item.Add(new DebugConsole { Lines = ownLines, Window = ownWindow });
        Foot(ownWindow, ownLines, ownLines.GoToFoot, console.Clear, console.Show);
    }

    static void Open(ConsoleView view, ConsoleView.eLogType type)
    {
        // The type is set before the window is shown, so whatever the view does on becoming active
        // already finds the right log.
        view.logType = type;
        view.Owner.Active = true;
    }

    static (SceneObject Window, LogLines Lines) Window(SceneObject parent, string title)
    {
        var window = parent.Child(title).Fill(20, 15, 20, 75);
        window.Active = false;
        window.Add(new Group { Layer = AboveWindows });
        window.Draw(Paper);
        window.Add(new Touchable());
        // The window's own insets of 15 and 75 take 90 from the screen's height, and this one
        // takes all but 116, so the title bar is 26 high on any screen.
        var bar = window.Child("Title").Fill(0, World.Current.Size.Y - 116, 0, 0);
        bar.Write(Name, Styles.Small);
        bar.Add(new WindowHandle { Moved = window });

        var groove = window.Child("Groove").Corner(1, 0.5f).At(-8, 12, World.Current.Size.X * 0.05f, 530);
        var knob = groove.Child("Knob");
        knob.Draw(Look.BarFill(Tone.Green));
        var view = window.Child("View").Fill(10, 60, 80, 32);
        // Order matters here: the lines need the list, and the builder of the rows needs the
        // lines, so the list gets its pool last.
        var list = view.Add(new ScrollRectContentTool());
        var lines = window.Add(new LogLines { List = list });
        view.Add(new ScrollView { Content = view.Child("Lines"), DownBar = groove.Add(new Scrollbar { Knob = knob }) });
        list._Prefab = view.Child("Rows").Add(new Pool { Template = "Row", Build = item => Row(item, lines) });
        return (window, lines);
    }

    static void Row(SceneObject item, LogLines lines)
    {
        item.At(0, 0, 1150, 80);
        var element = item.Add(new DynamicScrollElement());
        // The inset on the right is what is left of 1150 after the margin of 54 and a name 240
        // wide.
        var name = item.Child("Name").Fill(54, 4, 1150 - 54 - 240, 4).Write("", Lines.Colored(SKColors.Cyan));
        var text = item.Child("Text").Fill(54, 4, 6, 4).Write("", Lines);
        item.Draw(Look.Well);
        var row = item.Add(
            new LogRow
            {
                Lines = lines,
                Name = name,
                Text = text,
            }
        );
        // A pooled row serves many messages in turn. Each new index fills it again, so nothing
        // about one message may be set only while the row is built.
        element._gettingIndex.To(row, static (r, index) => r.Fill(index));
        var copy = item.Child("Copy").Corner(0, 1).At(2, -2, 44, 80);
        copy.Write("Copy", Styles.Small);
        copy.Add(new Button()).OnClick.To(row, static r => r.Copy());
    }

    static readonly TextStyle Lines = Styles.Left with { Size = 14, Wrap = true, Down = Align.Start, Shadow = 0 };

    /// <summary>
    /// The borders of 8 take in the corners, rounded by 6, and the thin line, so those keep their
    /// shape when the picture is stretched to a window.
    /// </summary>
    static Sprite Paper => Look.Get("console", static () => new Sprite(32, 32, static canvas =>
            {
                canvas.Fill(SKRect.Create(32, 32), 6, new SKColor(0, 24, 8, 235));
                canvas.Line(SKRect.Create(1, 1, 30, 30), 6, SKColors.Lime.WithAlpha(160), 1.5f);
            }) { Borders = new Borders(8) });

    /// <summary>
    /// Clearing, going to the foot and closing are passed in because each console does them its own
    /// way. Folding is set on the lines directly, as both have the same kind.
    /// </summary>
    static void Foot(SceneObject window, LogLines lines, Action toFoot, Action clear, Action close)
    {
        var (empty, fold) = (window.Button("Clear", Tone.Grey, -560, -290, 100, 40), window.Switch(-440, -290));
        empty.OnClick.To(clear);
        fold.OnChange.To(lines, static (l, on) => l.collapse = on);
        Explain(window, empty, "Clear the contents of the console.");
        Explain(window, fold, "Hide repeated messages.");
        window.Child("Collapse").At(-340, -290, 100, 40).Write("Collapse", Styles.Small);
        window.Button("↓", Tone.Grey, -240, -290, 70, 40).OnClick.To(toFoot);
        window.Button("Close", Tone.Red, 560, -290, 100, 40).OnClick.To(close);
    }

    /// <summary>The window's title says what the pointer is over.</summary>
    static void Explain(SceneObject window, Touchable part, string words)
    {
        // The title is found by the name that Window gave its bar; if that name changes, this
        // lookup has to change with it. When the pointer leaves, the title goes back to the shared
        // Name, whichever console it is.
        var (pointer, title) = (part.Owner.Add(new TouchEvents()), window.FindObject("Title")!.Get<Label>()!);
        pointer.OnEnter.To(title, l => l.Text = words);
        pointer.OnExit.To(title, static l => l.Text = Name);
    }
}

/// <summary>Moves a window where it is dragged by its title.</summary>
public sealed class WindowHandle : Touchable
{
    public required SceneObject Moved { get; init; }

    public override bool TakesDrag => true;

    /// <summary>
    /// Only the movement since the last step is added, so the window does not jump to the pointer
    /// when it is grabbed away from its middle.
    /// </summary>
    protected override void Drag(Vector2 point, Vector2 delta) => Moved.AnchoredPosition += delta;
}
