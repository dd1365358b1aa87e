/// <summary>A bar that remembers what the player saw last, and grows from there.</summary>
public sealed class GrowingBar : Component
{
    readonly RoutineSlot _growth;

    public GrowingBar() => _growth = new RoutineSlot(this);

    public required Image Bar { get; init; }

    public required Label Text { get; init; }

    public void Show(string id, double value, double goal)
    {
        var seen = PlayerMemory.Of<Seen>().Values;
        // A task that begins anew has a smaller value than the last time.
        var from = Math.Min(seen.GetValueOrDefault(id), value);
        seen[id] = value;
        _growth.Stop();
        Put(from, goal);
        if (from < value)
            _growth.Start(Motions.Over(0.9, share => Put(from + (value - from) * Eases.Out(share), goal)));
    }

    void Put(double value, double goal)
    {
        Bar.FillAmount = (float)(value / Math.Max(1, goal));
        Text.Text = $"{Math.Floor(Math.Min(value, goal)):N0} / {goal:N0}";
    }

    sealed class Seen
    {
        public readonly Dictionary<string, double> Values = [];
    }
}
