using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The rules of every game without a house around them, for developers: functions by their names, each from text to text.</summary>
public static class LocalEngines
{
    /// <summary>Those of one game. They know how it was left, and forget it with their last user.</summary>
    public static Dictionary<string, Func<string, string>> Of(string gameId) =>
        Games.Find(gameId) switch
        {
            BetMachineSheet machine => BetEngine.Of(machine.Id),
            MachineSheet machine => MachineRules.Of(machine).Engine(),
            TableSheet table when table == VantrossaSheet.Sheet => VantrossaRules.Engine(),
            _ => SlotEngine.Of(gameId),
        };
}
