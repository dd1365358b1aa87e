using System.Collections.Concurrent;

/// <summary>How some games show what their machines have won, in place of the usual lists. They put their own in.</summary>
public static class MachineWinBoards
{
    /// <summary>By the game's id: builds its view on a page, and returns what takes the server's answer.</summary>
    public static readonly ConcurrentDictionary<string, Func<SceneObject, Action<Dictionary<string, object?>>>> All = [];
}
