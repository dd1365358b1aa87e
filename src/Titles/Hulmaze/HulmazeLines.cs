using Zelk.Sheets;

namespace SlotModule;

/// <summary>Lets the player divide his bet among fewer lines: each of them then pays more.</summary>
public sealed class HulmazeLines : Component
{
    /// <summary>So long the lines are seen that are played now.</summary>
    const float SeenTime = 1.1f;

    readonly RoutineSlot _show;

    /// <summary>With the place of what was chosen among the sheet's.</summary>
    public readonly IntEvent OnChoice = new();

    public HulmazeLines() => _show = new RoutineSlot(this);

    public required LinePayResultsPlayer Lines { get; init; }

    public required Label Count { get; init; }

    public required Button Fewer { get; init; }

    public required Button More { get; init; }

    public int Choice { get; private set; } = HulmazeSheet.BetLines.Length - 1;

    public static HulmazeLines Build(SlotParts parts)
    {
        var plate = parts.Scene.Child("Lines").At(566, -196, 128, 118);
        plate.Draw(Look.Well);
        plate.Child("Name").At(0, 42, 120, 24).Write("", Styles.Small.Sized(16)).Speak("hulmaze.lines");
        var lines = plate.Add(
            new HulmazeLines
            {
                Lines = parts.Chain.Get<LinePayResultsPlayer>(),
                Count = plate.Child("Count").At(0, 10, 110, 40).Write("", Styles.Text.Sized(32).Colored(Palette.PaleGold)),
                Fewer = plate.Arrow(toLeft: true, -30, -32, 42),
                More = plate.Arrow(toLeft: false, 30, -32, 42),
            }
        );
        lines.Fewer.OnClick.To(lines, static l => l.Choose(l.Choice - 1));
        lines.More.OnClick.To(lines, static l => l.Choose(l.Choice + 1));
        parts.Machine._OnAsked.To(lines, static l => l.Hide());
        // What belongs to a spin goes with its request.
        parts.Machine._OnAsked.To(lines, static l => SlotsMachine.Instance.Backend.selectType = l.Choice);
        // A spin that comes once more has the lines that were chosen for it.
        parts.Reconnect.LastRollEvent.To(lines, static (l, lastRoll) => l.GoOn(ReconnectProxy.Instance.ShownAgain ?? lastRoll));
        return lines;
    }

    public void Choose(int choice)
    {
        Set(choice);
        if (!GameProxy.IsInSloting)
            _show.Replace(Show());
    }

    /// <summary>As the player has left it.</summary>
    public void GoOn(Dictionary<string, object?> lastRoll) =>
        Set(
            Array.IndexOf(HulmazeSheet.BetLines, lastRoll.Map("symbolRecord").Map("mg").Int("betLines", 0)) is >= 0 and var choice
                ? choice
                : Choice
        );

    void Set(int choice)
    {
        Choice = Math.Clamp(choice, 0, HulmazeSheet.BetLines.Length - 1);
        var lines = HulmazeSheet.BetLines[Choice];
        (Count.Text, Fewer.Usable, More.Usable) = ($"{lines}", Choice > 0, Choice < HulmazeSheet.BetLines.Length - 1);
        PayTable.Instance.PlayedLines = lines;
        OnChoice.Raise(Choice);
    }

    void Hide()
    {
        if (!_show.IsRunning)
            return;
        _show.Stop();
        Lines.SetOffLines();
    }

    IEnumerator<Wait> Show()
    {
        Lines.SetOffLines();
        Lines.SetOnLines([
            .. Enumerable.Range(0, HulmazeSheet.BetLines[Choice]).Select(static line => new SlotModule_LinePayResult { LineIndex = line }),
        ]);
        yield return Wait.Seconds(SeenTime);
        Lines.SetOffLines();
    }
}
