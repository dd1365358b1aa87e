using Zelk.Tests;

namespace Zelk.PlayServer.Tests;

/// <summary>A server of its own for each test, without made-up players.</summary>
public abstract class ServerTest : IAsyncLifetime
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory("playserver").FullName;

    protected PlayServerHost Host { get; private set; } = null!;

    protected virtual PlayServerOptions Options =>
        new()
        {
            DataFolder = Folder,
            Machine = new TestTime(),
            Seed = 1,
            Guests = 0,
            Log = Faults.Add,
        };

    /// <summary>What the server said of its own faults; a test that expects one takes it out.</summary>
    protected List<string> Faults { get; } = [];

    public async Task InitializeAsync() => Host = await PlayServerHost.Start(Options);

    public Task DisposeAsync()
    {
        Host.Dispose();
        Directory.Delete(Folder, recursive: true);
        Assert.Empty(Faults);
        return Task.CompletedTask;
    }

    protected async Task Restart()
    {
        Host.Dispose();
        Host = await PlayServerHost.Start(Options);
    }
}
