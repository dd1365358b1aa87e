using SkiaSharp;

namespace SlotModule;

/// <summary>Chooses for a player who does not, and shows him the last seconds before.</summary>
public sealed class PickClock : Component, IFrame
{
    public const float Side = 590,
        Corner = 310,
        BelowCorner = 192;

    const int Last = 10;

    /// <summary>Whoever has just let chance choose, and doesn't stir, need not wait for it as long again.</summary>
    const float AgainAfter = 5,
        JustNow = 30;

    readonly RoutineSlot _clock;
    float _asked,
        _cutFrom;
    bool _isCounting;

    public PickClock() => _clock = new RoutineSlot(this);

    public float After { get; init; } = 15;

    /// <summary>Where the seconds are written.</summary>
    public required Label Text { get; init; }

    /// <summary>The time is up.</summary>
    public readonly SceneEvent OnOver = new();

    /// <summary>All clocks of a scene know it.</summary>
    Absence Player => field ??= Owner.Root.Get<Absence>() ?? Owner.Root.Add(new Absence());

    /// <summary>Hangs in the upper right corner, above whatever is asked, or below what hangs there.</summary>
    public static PickClock Build(SceneObject item, float after = 15, float height = Corner, float side = Side)
    {
        item = item.Root;
        // At the machine, jackpots and the menu hang in the corner.
        if (item.Find<SlotWindow>(hiddenToo: true) is not null)
            height = Math.Min(height, BelowCorner);
        var clock = item.Child("Clock").At(side, height, 76, 76);
        clock.Add(new Group { Layer = 40, Touchable = false });
        clock.Child("Face").Fill().Draw(Face);
        var text = clock.Child("Seconds").Fill().Write("", Styles.Title.Sized(38));
        foreach (var part in clock.Children)
            part.Active = false;
        return clock.Add(new PickClock { After = after, Text = text });
    }

    public void Begin() => Begin(After);

    /// <summary>For this once, so many seconds are enough. They run as soon as the clock can be seen.</summary>
    public void Begin(float seconds)
    {
        _isCounting = true;
        // Where nobody waits for its end, somebody else counts, and it only shows his time.
        var isAway = OnOver.IsHeard && Clock.Now - Player.Since < JustNow;
        _cutFrom = isAway ? seconds : 0;
        _asked = _clock.Replace(Count(isAway ? Math.Min(seconds, AgainAfter) : seconds)) ? 0 : seconds;
    }

    /// <summary>Whoever has only missed the last choice is here, and has all his time for this one.</summary>
    public void EachFrame()
    {
        if (_cutFrom == 0 || World.Input.Events.Count == 0)
            return;
        Player.Since = double.NegativeInfinity;
        Begin(_cutFrom);
    }

    /// <summary>The player has chosen: the clock stops.</summary>
    public void Stop()
    {
        if (_isCounting)
            Player.Since = double.NegativeInfinity;
        (_isCounting, _asked, _cutFrom) = (false, 0, 0);
        _clock.Stop();
        Show(0);
    }

    static Sprite Face => Look.Get("pick clock", static () => new Sprite(76, 76, static canvas =>
            {
                canvas.Glow(SKRect.Create(76, 76), 38, SKColors.Black.WithAlpha(150), 6);
                canvas.FillDown(SKRect.Create(76, 76), 38, Palette.Of(0xFFF0B0), Palette.Of(0xC08A20));
                canvas.FillDown(SKRect.Create(6, 6, 64, 64), 32, Palette.Of(0xD8304A), Palette.Of(0x6A0C26));
            }) { Margin = 10 });

    void Show(int seconds)
    {
        foreach (var part in Owner.Children)
            part.Active = seconds > 0;
        Text.Text = $"{seconds}";
    }

    protected override void Shown()
    {
        if (_asked > 0)
            Begin(_asked);
    }

    IEnumerator<Wait> Count(float seconds)
    {
        Show(0);
        yield return Wait.Seconds(Math.Max(0, seconds - Last));
        for (var left = Math.Min(Last, (int)seconds); left > 0; left--)
        {
            Show(left);
            Run(Motions.Pulse(left > 3 ? 0.08f : 0.25f).Over(Owner, 0.3));
            yield return Wait.Seconds(1);
        }

        Show(0);
        (_isCounting, _cutFrom, Player.Since) = (false, 0, Clock.Now);
        OnOver.Raise();
    }

    /// <summary>When chance has last chosen for the player.</summary>
    sealed class Absence : Component
    {
        public double Since = double.NegativeInfinity;
    }
}
