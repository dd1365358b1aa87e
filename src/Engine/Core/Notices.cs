namespace Zelk.Engine;

/// <summary>What the system tells the program.</summary>
public sealed class Notices
{
    public Notices()
    {
        Paused.Add(() => IsAway = true);
        Resumed.Add(() => IsAway = false);
    }

    /// <summary>Minimised, or about to quit: whatever must not be lost is saved now.</summary>
    public SceneEvent Paused { get; } = new();

    public SceneEvent Resumed { get; } = new();

    /// <summary>Paused, and not yet resumed: nobody sees what is shown now.</summary>
    public bool IsAway { get; private set; }

    /// <summary>The machine has slept for a while, and the game's own clocks with it.</summary>
    public SceneEvent Woken { get; } = new();

    /// <summary>The system asks for whatever can be done without.</summary>
    public SceneEvent MemoryLow { get; } = new();

    /// <summary>True when the window has the keyboard.</summary>
    public SceneEvent<bool> FocusChanged { get; } = new();

    /// <summary>The last notice, after <see cref="Paused"/>.</summary>
    public SceneEvent Quitting { get; } = new();

    /// <summary>Set by code that wants the program to end; the window follows at the end of the frame.</summary>
    public bool QuitRequested { get; private set; }

    public void Quit() => QuitRequested = true;
}
