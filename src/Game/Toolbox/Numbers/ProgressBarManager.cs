/// <summary>Shows a value against a maximum, at once or growing there.</summary>
public sealed class ProgressBarManager : Component
{
    readonly RoutineSlot _run;

    public ProgressBarManager() => _run = new RoutineSlot(this);

    public required Image _progressBar { get; init; }

    /// <summary>Tells both numbers.</summary>
    public Label? Text { get; init; }

    public float _PlayDuration { get; init; } = 0.9f;

    public double MaxValue { get; set; } = 1;

    public void ProgressBarPercentProcessing(double value)
    {
        _run.Stop();
        SetValueDirectly(value);
    }

    public void SetValuePlay(double from, double value)
    {
        ProgressBarPercentProcessing(from);
        if (from < value)
            _run.Start(Motions.Over(_PlayDuration, share => SetValueDirectly(from + (value - from) * Eases.Out(share))));
    }

    /// <summary>Grows from what the player saw last.</summary>
    /// <param name="id">Under which that is remembered.</param>
    public void Show(string id, double value, double goal)
    {
        MaxValue = goal;
        var seen = PlayerMemory.Of<Seen>().Values;
        // A task that begins anew has a smaller value than the last time.
        var from = Math.Min(seen.GetValueOrDefault(id), value);
        seen[id] = value;
        SetValuePlay(from, value);
    }

    void SetValueDirectly(double value)
    {
        _progressBar.FillAmount = (float)Math.Clamp(value / Math.Max(1, MaxValue), 0, 1);
        Text?.Text = $"{Math.Floor(Math.Min(value, MaxValue)):N0} / {MaxValue:N0}";
    }

    sealed class Seen
    {
        public readonly Dictionary<string, double> Values = [];
    }
}
