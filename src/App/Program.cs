/*
 * Starts the game: reads the options, claims the data folder, and brings up world, window and,
 * without a gate list, a local server. Server and scene list are made on other threads while this
 * one opens the window, and both are awaited before the Boot scene loads. The exit code is 0 after
 * a normal end, 1 after a fault caught here and 2 for a wrong command line.
 */
using System.Data.Common;
using Zelk.App;
using Zelk.Engine;
using Zelk.PlayServer;

Terminal.LeaveOwn();
if (!Options.TryRead(args, out var options, out var answer))
{
    Terminal.SayLast(answer, Console.Out);
    return options is null ? 2 : 0;
}

// Comes before the tasks below, whose threads take over this culture.
PlayersCulture.Adopt();
DataFolder? folder;
try
{
    // Has to succeed before the local server starts, as that one is given the same folder.
    folder = DataFolder.Open(options!.Folder, options.Link);
}
catch (IOException fault)
{
    Terminal.SayLast(fault.Message);
    return 1;
}

if (folder is null)
{
    Console.WriteLine("Zelk Slots is running already; its window comes to the front");
    return 0;
}

// Let go last, after server, window and world, so no second game gets in while they close.
using var claim = folder;

// The own server starts while the window opens.
var starting = options.Gate is null
    ? Task.Run(() =>
        PlayServerHost.Start(
            new()
            {
                DataFolder = options.Folder,
                Seed = options.Seed,
                Greets = true,
                Wish = options.Wish,
                HasTools = options.HasTools,
            }
        )
    )
    : null;
try
{
    using var world = new World(options.Folder);
    world.Device.Culture = PlayersCulture.OfTexts(world.Device.Culture);
    // So are the scenes listed, and the first pictures painted.
    var listing = Task.Run(() =>
    {
        SceneList.AddTo(world);
        world.Scenes.Prepare("Boot");
    });
    DeveloperTools.AreOn = options.HasTools;
    RuntimeInitialization.RumtimeInitial();
    if (options.HasTools)
        world.Of<ResultSource>().EngineOf = LocalEngines.Of;
    using var window = new GameWindow(
        world,
        new WindowOptions("Zelk Slots")
        {
            Icon = Look.Coin.Scaled(2),
            FullScreen = options.FullScreen,
            Frames = options.Frames,
            Screenshot = options.Screenshot,
        }
    );
    // The event comes from a timer's thread, so the work is posted to the main one.
    folder.StartedAgain += link =>
        world.MainThread.Post(() =>
        {
            window.ComeForward();
            FirebaseDynamicLinkProxy.Open(link);
        });
    // GetResult throws the task's own exception, not an AggregateException, so the filter below
    // can know it by its type.
    listing.GetAwaiter().GetResult();
    Rehearsal.WaitForLobby(world);
    using var server = starting?.GetAwaiter().GetResult();
    // Gate can't be null here: the server is missing only when a gate was given.
    Servers.GateUrl = server?.GateUrl ?? options.Gate!;
    if (options.Country is { } country)
        Servers.CountryUrl = country;
    if (server is not null)
        Console.WriteLine($"A second player on this machine joins with: ./play --data FOLDER --gate {server.GateUrl}");
    world.Clock.Calendar = server?.Clock ?? (TimeProvider)new ServersTime(new MachineTime());
    Servers.AreChosen = options.ChoosesServer;
    if (options.Replay is not null)
        SlotModule.GameProxyStorage.Ordered = options.Replay;
    server?.Outbox.Sent += message => world.MainThread.Post(() => PhoneScreen.Show(message));
    FirebaseDynamicLinkProxy.Open(options.Link);
    world.Scenes.Load("Boot");
    window.Run();
    return 0;
}
// No display, nothing to draw with, or no room for the records.
catch (Exception fault)
    when (fault is WindowException or IOException or UnauthorizedAccessException or DbException
        || fault.GetBaseException() is DllNotFoundException
    )
{
    // The filter looks at the innermost exception because a missing library can arrive wrapped in
    // a TypeInitializationException.
    Terminal.SayLast(SystemLibraries.Missing ?? fault.Message);
    return 1;
}
