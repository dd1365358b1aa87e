namespace SlotModule;

/// <summary>Names the hall of a machine, and changes it there.</summary>
public sealed class BetLevelManager : Component
{
    /// <summary>By bet level.</summary>
    public string[] Types = [];

    /// <summary>Shows the bets of the hall that was chosen. It is the scene's, where no other is said.</summary>
    public BetLevelControl? Control
    {
        get => field ??= World.Scenes.FindAll<BetLevelControl>().FirstOrDefault();
        init;
    }

    public readonly BoolEvent OnOpen = new();

    public readonly StringEvent OnText = new();

    /// <summary>The bets are those of another hall now.</summary>
    public readonly SceneEvent OnInit = new();

    protected override void Started()
    {
        if (Types.Length == 0)
            SetType();
        OnText.Raise(Types[GameProxy.Instance.BetLevel]);
    }

    public void SetType() => Types = [.. Zelk.Sheets.Rooms.All.Select(static room => HallTypeController.GetHallType(room.Number))];

    public void OpenBetPanel() => OnOpen.Raise(true);

    public void ChangeBetType(int level)
    {
        OnOpen.Raise(false);
        OnText.Raise(Types[level]);
        if (Control is null)
            GameProxy.Instance.BetLevel = level;
        else
            Control.ChangeMainBet(level);
        OnInit.Raise();
    }
}
