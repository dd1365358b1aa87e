using SkiaSharp;

namespace BetGameModule;

/// <summary>What the table waits for, and how long still. The last seconds can be heard.</summary>
public sealed class TableClock : Component
{
    public const int Layer = 4;

    /// <summary>So few seconds can be heard.</summary>
    const int Last = 5;

    public required Label Seconds { get; init; }

    public required Image Ring { get; init; }

    public required BetAudioManager Sounds { get; init; }

    /// <summary>Every second while bets are taken, with those that are left.</summary>
    public readonly IntEvent OnTime = new();

    /// <summary>The next step of the round is due.</summary>
    public readonly SceneEvent OnEnd = new();

    int _whole = 1;
    bool _hasCalledLast;

    /// <summary>Passes the last seconds on, for whoever has something to say then.</summary>
    public CountDownTimerCondition LastSeconds => field ??= Owner.Add(new CountDownTimerCondition { _condition = Last });

    static BetGameTableProxy Table => BetGameTableProxy.Instance;

    /// <summary>The plate with the clock, and what is waited for. Whoever counts tells the seconds.</summary>
    public static (SceneObject Item, Label Seconds, Image Ring) Face(SceneObject scene, BetGameTableProxy table)
    {
        var item = scene.Child("Clock").At(0, 256, 372, 50);
        item.Add(new Group { Layer = Layer, Touchable = false });
        item.Draw(TableLook.Plate);
        var words = item.Child("Words").At(-28, 0, 290, 40).Write("", Styles.Golden.Sized(23));
        var face = item.Child("Face").At(160, 0, 62, 62);
        face.Draw(Dial);
        var ring = face.Child("Ring").Fill().Draw(Arc);
        ring.Fill = FillKind.Round;
        var left = face.Child("Seconds").Fill().Write("", Styles.Golden.Sized(27));
        foreach (var status in Enum.GetValues<TableStatus>())
            if (Zelk.Sheets.Texts.All.ContainsKey($"table.{status}"))
                table.TableStatusEvents[status].EnterEvent.To(words, label => label.Text = Wording.Of($"table.{status}"));
        return (item, left, ring);
    }

    public static TableClock Build(SceneObject scene, BetGameTableProxy table, BetAudioManager sounds)
    {
        var (item, left, ring) = Face(scene, table);
        var clock = item.Add(
            new TableClock
            {
                Seconds = left,
                Ring = ring,
                Sounds = sounds,
            }
        );
        var timer = item.Add(new CountDownTimerManager());
        timer.TimerFormat.To(clock, static (c, seconds) => c.Tell(seconds));
        timer._OnTimeEnd.To(clock.OnEnd.Raise);
        table.CountTimesEvent.To(timer, static (t, seconds) =>
        {
            t.TimeReset(seconds);
            t.Play();
        });
        table.CountTimesEvent.To(clock, static (c, seconds) => c.Begin(seconds));
        table.CountTimesZeroEvent.To(timer, static (t, _) => t.TimeReset(0));
        table.CountTimesZeroEvent.To(clock, static (c, _) => c.Tell(0));
        return clock;
    }

    /// <summary>Whoever still wants to bet has to be quick, and reads it.</summary>
    public void CallLast()
    {
        _hasCalledLast = true;
        Say("table.last");
    }

    /// <summary>Something else than the status says, until the next one begins.</summary>
    public void Say(string key) => Owner.FindObject("Words")!.Get<Label>()!.Text = Wording.Of(key);

    void Begin(int seconds)
    {
        // Whoever had no line in between hears of the next bets in place of the last ones.
        if (_hasCalledLast && seconds > Last && Table.Status == TableStatus.bet)
            Say($"table.{TableStatus.bet}");
        _hasCalledLast &= seconds <= Last;
        _whole = Math.Max(seconds, Table.MaxCountTimes);
        Tell(seconds);
    }

    void Tell(int seconds)
    {
        Seconds.Text = seconds > 0 ? $"{seconds}" : "";
        Ring.FillAmount = (float)seconds / Math.Max(1, _whole);
        var isLast = seconds is > 0 and <= Last && Table.Status == TableStatus.bet;
        Ring.Color = isLast ? Palette.Of(0xFF5A4A) : Palette.Of(0xFFFFFF);
        if (seconds > 0 && Table.Status == TableStatus.bet)
            OnTime.Raise(seconds);
        if (isLast)
            Sounds.PlayCustomizedAudio("tick");
    }

    static Sprite Dial => Look.Get("table dial", static () => new Sprite(62, 62, static canvas =>
            {
                canvas.Glow(SKRect.Create(1, 4, 60, 60), 30, SKColors.Black.WithAlpha(170), 5);
                canvas.FillDown(SKRect.Create(1, 1, 60, 60), 30, Palette.Of(0x3A2440), Palette.Of(0x120818));
                canvas.Line(SKRect.Create(2, 2, 58, 58), 29, Palette.Gold, 2);
            }) { Margin = 8 });

    static Sprite Arc =>
        Look.Get("table dial arc", static () =>
            new Sprite(62, 62, static canvas => canvas.Line(SKRect.Create(6.5f, 6.5f, 49, 49), 24.5f, Palette.Of(0x5BFFA6), 6))
        );
}
