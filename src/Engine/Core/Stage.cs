using SkiaSharp;

namespace Zelk.Engine;

/// <summary>
/// The whole engine without a window: stepped by hand, with its own clocks and seeded chance. Every test that needs the
/// engine uses it.
/// </summary>
public sealed class Stage : IDisposable
{
    const double Frame = 1.0 / 60;

    /// <summary>Real milliseconds for which time waits for an answer; then it goes on without.</summary>
    const long Patience = 5000;

    /// <summary>Tests save many pictures: a quarter of the time for a quarter more bytes.</summary>
    static readonly SKPngEncoderOptions Quick = new(SKPngEncoderFilterFlags.Sub, 1);

    readonly StageCalendar _calendar = new();
    readonly List<LogEntry> _log = [];
    long? _expectsSince;

    /// <param name="dataFolder">Set, the records outlive the stage, as they do the program.</param>
    /// <param name="seed">Makes chance repeat.</param>
    public Stage(string dataFolder = "", int seed = 1)
    {
        // A test that failed on its way to the end must not take all later ones with it.
        if (World.IsRunning)
            World.Current.Dispose();
        World = new World(dataFolder, seed);
        PreparesPictures = PreparesSounds = false;
        World.Clock.Calendar = _calendar;
        World.Log.Written += entry =>
        {
            lock (_log)
                _log.Add(entry);
        };
    }

    public World World { get; }

    /// <summary>On, pictures are painted ahead, as in the game's window.</summary>
    public bool PreparesPictures
    {
        get => Sprite.ArePrepared;
        set => Sprite.ArePrepared = value;
    }

    /// <summary>On, sounds are made, as where there are loudspeakers.</summary>
    public bool PreparesSounds
    {
        get => AudioClip.ArePrepared;
        set => AudioClip.ArePrepared = value;
    }

    /// <summary>The calendar's time; it moves on with the frames, and can be set.</summary>
    public DateTimeOffset Utc
    {
        get => _calendar.Now;
        set => _calendar.Now = value;
    }

    public TimeZoneInfo Zone
    {
        get => _calendar.Zone;
        set => _calendar.Zone = value;
    }

    /// <summary>What was logged as an error so far; a test that expects none can say so.</summary>
    public IReadOnlyList<string> Errors
    {
        get
        {
            lock (_log)
                return [.. _log.Where(static e => e.Kind >= LogKind.Error).Select(static e => e.Message)];
        }
    }

    /// <summary>Shows a scene that consists of what the recipe builds, and returns its root.</summary>
    public SceneObject Show(Recipe scene, string name = "Test")
    {
        if (!World.Scenes.Knows(name))
            World.Scenes.Add(name, scene);
        var load = World.Scenes.Load(name);
        Step();
        if (load.Fault is not null)
            throw load.Fault;
        return World.Scenes.On[^1].Root;
    }

    /// <summary>One frame.</summary>
    public void Step(double seconds = Frame)
    {
        _calendar.Now += TimeSpan.FromSeconds(seconds);
        World.Step(seconds);
    }

    /// <summary>As many frames of a sixtieth as the time takes.</summary>
    public void Run(double seconds)
    {
        for (var frames = (int)Math.Round(seconds * 60); frames > 0; )
        {
            var passes = Pass();
            Step(passes);
            if (passes > 0)
                frames--;
        }
    }

    /// <summary>
    /// Steps until the condition holds, in real time where other threads must bring something. False when it did not
    /// within the given real seconds.
    /// </summary>
    public bool RunUntil(Func<bool> condition, double realSeconds = 60)
    {
        var end = Environment.TickCount64 + realSeconds * 1000;
        while (!condition())
        {
            if (Environment.TickCount64 > end)
                return false;
            Step(Pass());
            if (!World.MainThread.IsExpecting && World.Clock.Frame % 4 == 0)
                Thread.Sleep(1);
        }

        return true;
    }

    /// <summary>The screen as it is now, drawn by the processor.</summary>
    public SKImage Picture(float scale = 1)
    {
        var size = World.Size * scale;
        using var surface = SKSurface.Create(new SKImageInfo((int)size.X, (int)size.Y));
        surface.Canvas.Clear(SKColors.Black);
        surface.Canvas.Scale(scale);
        World.Step(0, surface.Canvas);
        return surface.Snapshot();
    }

    public void SavePicture(string file, float scale = 1)
    {
        using var picture = Picture(scale);
        using var data = picture.PeekPixels().Encode(Quick)!;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    public void Dispose()
    {
        World.Dispose();
        PreparesPictures = PreparesSounds = true;
    }

    /// <summary>
    /// How much time the next frame takes: none while an answer is on its way, so that nothing depends on how fast the
    /// machine is.
    /// </summary>
    double Pass()
    {
        if (!World.MainThread.IsExpecting)
        {
            _expectsSince = null;
            return Frame;
        }

        World.MainThread.WaitForNews(TimeSpan.FromMilliseconds(4));
        _expectsSince ??= Environment.TickCount64;
        return Environment.TickCount64 - _expectsSince < Patience ? 0 : Frame;
    }

    sealed class StageCalendar : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);

        public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

        public override TimeZoneInfo LocalTimeZone => Zone;

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
