namespace SlotModule;

/// <summary>Chooses for a player who does not, and shows him the last seconds before.</summary>
public sealed class PickClock : Component
{
    const int Last = 10;

    public float After = 15;

    /// <summary>It runs as soon as it is there.</summary>
    public bool BeginsAtOnce;

    /// <summary>The time is up.</summary>
    public readonly SceneEvent OnOver = new();

    readonly RoutineSlot _clock;

    public PickClock() => _clock = new RoutineSlot(this);

    /// <summary>Where the seconds are written.</summary>
    public required Label Text { get; init; }

    public void Begin() => _clock.Replace(Count());

    public void Stop()
    {
        _clock.Stop();
        Text.Text = "";
    }

    protected override void Started()
    {
        if (BeginsAtOnce)
            Begin();
    }

    IEnumerator<Wait> Count()
    {
        Text.Text = "";
        yield return Wait.Seconds(After - Last);
        for (var left = Last; left > 0; left--)
        {
            Text.Text = $"{left}";
            yield return Wait.Seconds(1);
        }

        Text.Text = "";
        OnOver.Raise();
    }
}
