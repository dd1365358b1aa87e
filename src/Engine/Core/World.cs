using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>The running game: its scenes, clocks and services. One at a time, on one thread.</summary>
public sealed class World : IDisposable
{
    /// <summary>How much longer than planned the screen may be: from 4:3 to 21:9 all of it is used.</summary>
    const float LongestStretch = 4 / 3f;

    /// <summary>In seconds. What comes later than that before a frame is taken by the frame.</summary>
    const double ShortestRest = 0.001;

    /// <summary>In seconds: the loading screen itself is to be seen moving.</summary>
    const double LongestUnseen = 0.1;

    static World? _current;

    /// <summary>What this thread tries out beside the game.</summary>
    [ThreadStatic]
    static World? _rehearsed;

    static volatile int _rehearsals;

    readonly List<Action<Texture>> _captures = [];
    readonly Dictionary<Type, object> _own = [];
    Vector2 _window;
    bool _goesOn;

    /// <param name="dataFolder">Where the records are kept; empty to keep none.</param>
    /// <param name="seed">Makes chance repeat.</param>
    public World(string dataFolder = "", int? seed = null)
        : this(dataFolder, seed, new LogStream(), null)
    {
        if (_current is not null)
            throw new InvalidOperationException("a world is running already");
        _current = this;
        Scenes.Begin();
    }

    World(string dataFolder, int? seed, LogStream log, Scenes? known)
    {
        Log = log;
        MainThread = new MainThread(Log);
        Life = new Life(Log);
        Routines = new Routines(Clock, Log);
        Despawns = new Despawns(Clock);
        Chance = new Chance(seed ?? Random.Shared.Next());
        Scenes = new Scenes(this, known);
        Renderer = new Renderer(this);
        Glance = new Glance(this);
        Pointer = new PointerDispatch(this);
        Keys = new KeyDispatch(this);
        Device = new Device { DataFolder = dataFolder };
        Store = new KeyValueStore(dataFolder, Log);
        Secrets = new SecretStore(dataFolder, Log);
        Http = new Http(MainThread, Log);
        Assets = new AssetPackages(dataFolder.Length > 0 ? Path.Combine(dataFolder, "packages") : "", Http, MainThread, Log);
    }

    public static World Current => Running ?? throw new InvalidOperationException("no world is running");

    public static bool IsRunning => Running is not null;

    static World? Running => _rehearsals > 0 ? _rehearsed ?? _current : _current;

    /// <summary>This thread only tries out: what all worlds share stays as it is.</summary>
    internal static bool IsRehearsed => _rehearsed is not null;

    public LogStream Log { get; }

    public Clock Clock { get; } = new();

    public MainThread MainThread { get; }

    public Chance Chance { get; }

    public Scenes Scenes { get; }

    public Notices Notices { get; } = new();

    public Input Input { get; } = new();

    public PointerDispatch Pointer { get; }

    public KeyDispatch Keys { get; }

    public Device Device { get; set; }

    public KeyValueStore Store { get; }

    /// <summary>Where tokens and the like belong.</summary>
    public SecretStore Secrets { get; }

    public Http Http { get; }

    public AssetPackages Assets { get; }

    public Mixer Mixer { get; } = new();

    /// <summary>What scenes are laid out for: 1280 x 720, or turned for upright ones.</summary>
    public Vector2 Plan { get; private set; } = new(1280, 720);

    /// <summary>The whole screen in the same units: one of another shape has room beside the plan, or above and below it.</summary>
    public Vector2 Size { get; private set; } = new(1280, 720);

    /// <summary>The present step lies between two frames, and is not drawn.</summary>
    public bool IsUnseen { get; private set; }

    internal Life Life { get; }

    internal Routines Routines { get; }

    internal Despawns Despawns { get; }

    internal Renderer Renderer { get; }

    internal Glance Glance { get; }

    /// <summary>
    /// One frame: scene changes, what other threads brought, start hooks, frame steps, due routines, animations, late
    /// steps, layout, drawing, and the routines that wait for the end of the frame.
    /// </summary>
    /// <param name="onlyNews">Draws nothing when all looks as it did a frame ago.</param>
    /// <returns>Whether something was drawn.</returns>
    public bool Step(double seconds, SKCanvas? canvas = null, bool onlyNews = false)
    {
        Clock.Advance(seconds);
        Mixer.Pass(seconds, Notices.IsAway);
        _goesOn = Scenes.Advance();
        _goesOn |= MainThread.Drain();
        Input.BeginFrame();
        Life.StartWaiting();
        Pointer.Run();
        Keys.Return();
        Life.Frames();
        Routines.Resume(endOfFrame: false);
        Life.Animate(Clock.Delta);
        Life.LateFrames();
        Despawns.Run();
        Life.DestroyDoomed();
        // What has come into being in this frame is not drawn unfinished.
        Life.StartWaiting();
        Life.Arrange();
        var draws = canvas is not null && (Glance.SeesNews() || !onlyNews || _captures.Count > 0);
        if (draws)
        {
            Glance.PaintNews();
            Renderer.Draw(canvas!);
            if (_captures.Count > 0)
                TakePictures(canvas!);
        }

        Routines.Resume(endOfFrame: true);
        Life.DestroyDoomed();
        return draws;
    }

    /// <summary>
    /// Lets time pass between two frames. Behind a loading screen nothing is seen to jerk: there the game goes on as soon as it
    /// can, and the next scene need not wait for a frame at each of its steps.
    /// </summary>
    /// <param name="rest">The seconds until the next frame is due.</param>
    /// <returns>How many of them the game has gone on for.</returns>
    public double PassUnseen(double rest)
    {
        var (start, done) = (Stopwatch.GetTimestamp(), 0.0);
        IsUnseen = true;
        while (Renderer.HidesAll && done < LongestUnseen)
        {
            var left = rest - Stopwatch.GetElapsedTime(start).TotalSeconds;
            if (!_goesOn && (left < ShortestRest || !MainThread.WaitForNews(TimeSpan.FromSeconds(left))))
                break;
            var now = Stopwatch.GetElapsedTime(start).TotalSeconds;
            Step(now - done);
            done = now;
        }

        IsUnseen = false;
        return done;
    }

    /// <summary>
    /// Builds scenes one after the other in a world of their own, on the caller's thread and while this one goes on: what has run
    /// once is quick when the player waits for it. None of them begins, so nothing is asked of a server, and nothing is kept.
    /// </summary>
    /// <param name="furnish">Gives that world what scenes expect of this one.</param>
    /// <returns>What was logged meanwhile. Nobody else hears of it.</returns>
    public IReadOnlyList<LogEntry> Rehearse(Action<World> furnish, params IEnumerable<string> scenes)
    {
        var log = new List<LogEntry>();
        Interlocked.Increment(ref _rehearsals);
        try
        {
            var world = _rehearsed = new World("", null, new LogStream { Hidden = log }, Scenes);
            // Whatever asks a server nevertheless gets no line.
            world.Http.Dispose();
            furnish(world);
            world.Scenes.Begin();
            foreach (var scene in scenes)
                world.Scenes.Rehearse(scene);
        }
        finally
        {
            _rehearsed = null;
            Interlocked.Decrement(ref _rehearsals);
        }

        return log;
    }

    /// <summary>Hands over a picture of the screen when this frame has been drawn; without a screen there is none.</summary>
    public void Capture(Action<Texture> done) => _captures.Add(done);

    /// <summary>The world's one of that type, made when it is first asked for: memory that a feature needs as long as the game runs.</summary>
    public T Of<T>()
        where T : class, new()
    {
        if (_own.TryGetValue(typeof(T), out var own))
            return (T)own;
        var made = new T();
        _own.Add(typeof(T), made);
        return made;
    }

    /// <summary>Lies or stands, as the scene wants it; every scene's rectangle follows.</summary>
    public void Resize(Vector2 plan)
    {
        Plan = plan;
        Settle();
    }

    /// <summary>Takes the shape of what the game is seen in, within reason.</summary>
    public void Fit(Vector2 window)
    {
        _window = window;
        Settle();
    }

    void Settle()
    {
        var size = Vector2.Min(_window / Math.Min(_window.X / Plan.X, _window.Y / Plan.Y), Plan * LongestStretch);
        if (_window == Vector2.Zero)
            size = Plan;
        if (Size == size)
            return;
        Size = size;
        Scenes.Resize(size);
    }

    void TakePictures(SKCanvas canvas)
    {
        var surface = canvas.Surface;
        if (surface is null)
            return;
        canvas.Flush();
        using var picture = surface.Snapshot();
        var waiting = _captures.ToArray();
        _captures.Clear();
        foreach (var done in waiting)
        {
            try
            {
                done(Texture.From(picture));
            }
            catch (Exception fault)
            {
                Log.Exception(fault, "a picture of the screen could not be used");
            }
        }
    }

    public void Dispose()
    {
        if (_current != this)
            return;
        try
        {
            Scenes.End();
            Http.Dispose();
            Store.Dispose();
            Secrets.Dispose();
        }
        finally
        {
            _current = null;
        }
    }
}
