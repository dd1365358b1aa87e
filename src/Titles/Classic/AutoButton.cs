/*
 * Offers three paces of automatic play behind one button and counts down the spins of a run. Hang
 * builds the list and wires it: a chosen row sets DropIndex and calls SetAuto, which fills the
 * counters in GameProxy and calls PlayAuto. PlayAuto raises the event of the choice, which sets
 * the pace, and then onStart, which hands spins and pace to the AutoSpiner. When that run stops,
 * DropIndex goes back to 0.
 */
using SlotModule;

/// <summary>The AUTO of an older machine: three choices, each of a thousand spins.</summary>
public sealed class AutoButton : Component
{
    const int Spins = 1000;

    public required SpinButton ButtonSwitcher { get; init; }

    public Label? ButtonText { get; init; }

    public readonly SceneEvent onAutoStop = new(),
        onAuto1 = new(),
        onAuto2 = new(),
        onAuto3 = new(),
        onStart = new(),
        onResetSpin = new();

    /// <summary>With the spins that are left, and with all of the run.</summary>
    public readonly DoubleEvent onCurrent = new(),
        onTotal = new();

    /// <summary>The choice; 0 is none.</summary>
    public int DropIndex { get; set; }

    /// <summary>
    /// The length of the run as it was set; it doesn't fall with the spins, unlike the count in
    /// GameProxy.
    /// </summary>
    public int TotalCount { get; private set; }

    static GameProxy Game => GameProxy.Instance;

    /// <summary>
    /// Lets a press on the bar's button offer the three, each quicker than the one before, and the settings. During a run it ends that,
    /// as on all machines.
    /// </summary>
    public static void Hang(Button button, SlotParts parts)
    {
        const float wide = 250,
            high = 46;
        string[] paces = ["auto.paceFull", "auto.paceQuick", "auto.paceFastest"];
        // The button's old event is kept before the button gets a new one further down, so its
        // listeners can still be reached through settings.
        var (settings, run, again) = (button.OnClick, parts.Bridge.Owner.Get<AutoSpiner>()!, new Emphasis());
        var list = button.Owner.Child("Choices").At(0, 146, wide + 24, 4 * (high + 4) + 20);
        list.Add(new Group { Layer = 20 });
        list.AsPanel(parts.Theme.Palette);
        // Lies one layer below the list, so a press beside the rows closes it while the rows still
        // get theirs.
        var room = parts.Scene.Child("Beside the choices").Fill();
        room.Add(new Group { Layer = 19 });
        room.Outside().OnClick.To(() => Open(false));
        var auto = button.Owner.Add(new AutoButton { ButtonSwitcher = parts.Button });
        for (var choice = 1; choice <= paces.Length + 1; choice++)
        {
            // A copy for each row, because the handlers would otherwise share the loop's variable
            // and find it at 5. The heights come to 75, 25, -25 and -75.
            var (place, y) = (choice, (2.5f - choice) * (high + 4));
            var row = list.Button(
                place > paces.Length ? "auto.title" : "",
                place > paces.Length ? Tone.Violet : Tone.Blue,
                0,
                y,
                wide,
                high,
                18
            );
            if (place <= paces.Length)
                row.TextOf().Text = $"AUTO{place}  ·  {Wording.Of(paces[place - 1])}";
            row.OnClick.To(() =>
            {
                Open(false);
                auto.DropIndex = place > paces.Length ? 0 : place;
                if (place > paces.Length)
                    settings.Raise();
                else
                    auto.SetAuto();
            });
        }

        Open(false);
        var pace = 0;
        // Choice 3, for example, raises onAuto3 and makes the pace 2. PlayAuto raises these before
        // onStart, which reads the pace.
        foreach (var (own, chosen) in (ReadOnlySpan<(int, SceneEvent)>)[(0, auto.onAuto1), (1, auto.onAuto2), (2, auto.onAuto3)])
            chosen.To(() => pace = own);
        auto.onStart.To(() => run.StartAutoSpin(Spins, pace));
        run.OnStopAutoSpin.To(auto, static a => a.DropIndex = 0);
        parts.Machine._OnAsked.To(() => Open(false));
        button.OnClick = new();
        button.OnClick.To(() =>
        {
            // A press during a run raises the old event and begins the emphasis; while that goes
            // on, a further press doesn't open the list by mistake.
            if (run.isInAutoSpinState)
            {
                settings.Raise();
                again.Begin();
            }
            else if (!again.GoesOn)
                Open(!list.Active);
        });

        void Open(bool isOpen) => list.Active = room.Active = isOpen;
    }

    public void SetAuto()
    {
        if (DropIndex == 0)
        {
            onAutoStop.Raise();
            Game.AutoCurrentCount = 0;
        }
        else
            Game.AutoCurrentCount = Game.AutoTotalCount = Spins;
        Write(DropIndex == 0 ? "AUTO" : $"AUTO{DropIndex}");
        // Read before PlayAuto takes the first spin off: a new run reports 1000 in all and 999
        // left.
        TotalCount = Game.AutoCurrentCount;
        PlayAuto();
    }

    /// <summary>The next one of the run, if there is any.</summary>
    public void PlayAuto()
    {
        if (Game.AutoCurrentCount == 0)
        {
            // With no choice SetAuto has already raised the stop, so it isn't raised twice.
            if (DropIndex != 0)
                onAutoStop.Raise();
            onResetSpin.Raise();
            Game.AutoTotalCount = 0;
            Write("AUTO");
            return;
        }

        Game.AutoCurrentCount--;
        (
            DropIndex switch
            {
                3 => onAuto3,
                2 => onAuto2,
                1 => onAuto1,
                _ => null,
            }
        )?.Raise();
        // Starts nothing while the reels turn or the button shows another state.
        if (ButtonSwitcher.State == SpinButton.Spin && !SlotsMachine.Instance.IsSpin)
            onStart.Raise();
        if (TotalCount > 0)
            onTotal.Raise(TotalCount);
        onCurrent.Raise(Game.AutoCurrentCount);
    }

    public void AutoFinish() => onAutoStop.Raise();

    void Write(string text) => ButtonText?.Text = text;
}
