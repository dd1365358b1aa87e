using System.Globalization;

/// <summary>Says the ratio of the player's room, or of one room for good.</summary>
public sealed class PlayerRatio : Component
{
    /// <summary>The ratio is that of whichever room the player is in.</summary>
    public bool IsInit;

    /// <summary>The one room, if it is not -1.</summary>
    public int InitialByBetLevel = -1;

    public readonly StringEvent _OnRatioEvent = new(),
        _OnRatioFormatEvent = new();

    public void Initialize(int ratio, string format = "")
    {
        if (IsInit)
            GameRatio(ratio, format);
        if (InitialByBetLevel != -1)
            SetRatio(InitialByBetLevel, format);
    }

    public void GameRatio(int ratio, string format = "")
    {
        _OnRatioFormatEvent.Raise(format);
        _OnRatioEvent.Raise(ratio.ToString(CultureInfo.CurrentCulture));
    }

    public void SetRatio(int room, string format = "") => GameRatio(GameRatioProxy.Instance.GetRatio(room), format);
}

/// <summary>Says the player's id.</summary>
public sealed class PlayerUID : Component
{
    public readonly StringEvent _OnUIDEvent = new();

    protected override void Started() => _OnUIDEvent.Raise(PlayerProxy.IsExist() ? PlayerProxy.Instance.Id : "");
}
