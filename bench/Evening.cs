using System.Diagnostics;
using SkiaSharp;
using SlotModule;
using Zelk.App;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Bench;

/// <summary>The whole game with its own server: how long a player waits, and what turning reels cost.</summary>
sealed class Evening : IDisposable
{
    const double Frame = 1.0 / 60;

    /// <summary>What the graphics processor does with a frame is not counted: where there is none, it is played by the processor.</summary>
    readonly SKNoDrawCanvas _sketch = new(1280, 720);

    readonly Screen _screen;
    readonly PlayServerHost _server;
    readonly Stage _stage;

    Evening(Screen screen, PlayServerHost server)
    {
        (_screen, _server) = (screen, server);
        Servers.GateUrl = _server.GateUrl;
        _stage = new Stage(Folder)
        {
            Utc = _server.Clock.Now,
            PreparesPictures = true,
            PreparesSounds = true,
        };
        _stage.World.Http.Reachable = true;
        _stage.World.Device.Culture = new System.Globalization.CultureInfo("en-US");
        SceneList.AddTo(_stage.World);
        Rehearsal.WaitForLobby(_stage.World);
        _stage.World.Scenes.Load("Boot");
    }

    static string Folder { get; } = Directory.CreateTempSubdirectory("bench").FullName;

    public static PlayServerHost StartServer() =>
        PlayServerHost
            .Start(
                new()
                {
                    DataFolder = Folder,
                    Seed = 1,
                    Guests = 0,
                }
            )
            .GetAwaiter()
            .GetResult();

    public static IEnumerable<Measure> Run(Screen screen, PlayServerHost server)
    {
        using var evening = new Evening(screen, server);
        evening.Until(() => evening.Find("Play now") is not null);
        evening.Press("Play now");
        evening.Until(() => evening.Find("I agree") is not null);
        evening.Press("I agree");
        evening.UntilScene("Lobby");
        using (var program = Process.GetCurrentProcess())
            yield return new Measure("seconds-from-start-to-lobby", (DateTime.Now - program.StartTime).TotalSeconds, 3);

        evening.Until(() => evening.Find("Dunmora") is not null);
        evening.Look(seconds: 3);
        evening.Press("Dunmora");
        yield return new Measure("seconds-from-lobby-to-hall", evening.UntilScene("MachineHall_Slot"), 0.3);
        evening.Until(() => evening.Find("05") is not null);
        evening.Look(seconds: 1);
        evening.Press("05");
        var chosen = evening.Until(() => evening.Find("Sit down") is not null);
        evening.Press("Sit down");
        yield return new Measure("seconds-from-hall-to-machine", chosen + evening.UntilScene("Dunmora_MainGame"), 0.3);

        var (milliseconds, bytes) = evening.Spin(frames: 240);
        yield return new Measure("milliseconds-of-a-frame-with-turning-reels", milliseconds, 4);
        // Nothing but the socket's sign of life, now and then. A little later the next notice runs through the strip above.
        yield return new Measure("bytes-allocated-in-a-frame-with-turning-reels", bytes, 10);
    }

    public void Dispose()
    {
        _stage.Dispose();
        _server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    /// <summary>Lets all reels turn for so many frames: the middle of their times, and what all of them have allocated.</summary>
    (double Milliseconds, double Bytes) Spin(int frames)
    {
        Until(() => Find("SPIN") is not null && !GameProxy.IsInSloting);
        _stage.World.Scenes.FindAll<SlotModule.SpinPlayer>()[0]._LoopDuration = 1000;
        Press("SPIN");
        Until(static () => AreTurning());
        // The bet is still being counted off the balance.
        var counted = Stopwatch.StartNew();
        Until(() => counted.Elapsed.TotalSeconds > 2);
        var times = new List<double>(frames);
        var bytes = 0L;
        while (times.Count < frames)
        {
            var (before, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            _stage.World.Step(Frame, _screen.Canvas);
            var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            times.Add(time);
            _screen.Flush();
        }

        if (!AreTurning())
            throw new InvalidOperationException("the reels have stopped");
        return (times.Order().ElementAt(frames / 2), bytes / (double)frames);
    }

    static bool AreTurning() => Array.TrueForAll(SlotsMachine.Instance.SlotModule_Reels, static reel => reel.IsKeep);

    /// <summary>Nobody chooses a game or a machine before he has seen what there is.</summary>
    void Look(double seconds)
    {
        var seen = Stopwatch.StartNew();
        Until(() => seen.Elapsed.TotalSeconds > seconds);
    }

    /// <summary>How long it took in real seconds, at the pace of the real game.</summary>
    double Until(Func<bool> condition)
    {
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            if (watch.Elapsed.TotalSeconds > 20)
                throw new TimeoutException($"nothing happened in {_stage.World.Scenes.ActiveName}");
            var start = watch.Elapsed;
            _stage.World.Step(Frame, _sketch);
            _stage.World.PassUnseen(Frame - (watch.Elapsed - start).TotalSeconds);
            var rest = Frame - (watch.Elapsed - start).TotalSeconds;
            if (rest > 0)
                Thread.Sleep(TimeSpan.FromSeconds(rest));
        }

        return watch.Elapsed.TotalSeconds;
    }

    /// <summary>Until the scene is there and begins to be seen.</summary>
    double UntilScene(string name) =>
        Until(() =>
            _stage.World.Scenes.ActiveName == name
            && _stage.World.Scenes.FindAll<LoadingCurtain>() is [{ } curtain, ..]
            && (curtain.Group.Alpha < 1 || !curtain.Screen.Owner.Active)
        );

    void Press(string word) => Find(word)!.Owner.FindUp<Button>()!.Click();

    Label? Find(string word) =>
        _stage
            .World.Scenes.FindAll<Label>()
            .Find(label => label.Text == word && label.Owner.ActiveInTree && label.Owner.FindUp<Button>() is { Usable: true });
}
