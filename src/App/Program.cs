using Zelk.App;
using Zelk.Engine;
using Zelk.PlayServer;

if (!Options.TryRead(args, out var options, out var answer))
{
    Console.WriteLine(answer);
    return options is null ? 2 : 0;
}

using var server = options!.Gate is null ? PlayServerHost.Start(new() { DataFolder = options.DataFolder, Seed = options.Seed }).GetAwaiter().GetResult() : null;
Servers.GateUrl = options.Gate ?? server!.GateUrl;
using var world = new World(options.DataFolder);
server?.Outbox.Sent += message => world.MainThread.Post(() => WindowManager.Instance.Alert(message.Text));
world.Scenes.Add("Boot", static scene => LoadingScreen.Build(scene).Notice.Text = "Welcome to Zelk Slots");
world.Scenes.Load("Boot");
try
{
    using var window = new GameWindow(world, new WindowOptions("Zelk Slots")
    {
        FullScreen = options.FullScreen,
        Frames = options.Frames,
        Screenshot = options.Screenshot,
    });
    window.Run();
    return 0;
}
catch (WindowException fault)
{
    Console.Error.WriteLine($"Zelk Slots can't start: {fault.Message}");
    return 1;
}
