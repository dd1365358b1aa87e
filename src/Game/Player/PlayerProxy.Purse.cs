/// <summary>
/// The door for the player's money. Whatever replies and pushes say of it comes in here, and everybody hears of it: at once, or when a win
/// that is being shown has been seen to its end.
/// </summary>
public sealed partial class PlayerProxy
{
    /// <summary>The server's last word.</summary>
    sealed class Purse
    {
        /// <summary>The number of the last change. Older servers don't count them, and are believed as they come.</summary>
        public long Change = -1;

        public Dictionary<string, object?> Money = [];
    }

    readonly List<Func<bool>> _shows = [];

    static Purse Newest => PlayerMemory.Of<Purse>();

    RoutineSlot Later => field ??= new(this);

    bool IsWinShown =>
        SceneCheck.IsRoundShown || Singles.Find<IGameInPlay>() is { HasUnresolvedSpin: true } || _shows.Exists(static isShown => isShown());

    /// <summary>
    /// Takes the server's word, unless a newer one has come before. Where changes are counted, one without a number only has the newest
    /// shown again.
    /// </summary>
    public void TakePurse(Dictionary<string, object?> told)
    {
        var (newest, change) = (Newest, told.Long("change"));
        if (change > newest.Change || newest.Change < 0)
            (newest.Change, newest.Money) = (change, told);
        else if (change >= 0)
            return;
        if (IsWinShown)
            Later.Start(ShowLater());
        else
            ShowPurse();
    }

    /// <summary>What the player sees stays as it is while that is true. For whoever asks for a win that he will show first.</summary>
    public void HoldPurse(Func<bool> isShown) => _shows.Add(isShown);

    /// <summary>The win has been shown.</summary>
    public void ShowPurse()
    {
        _shows.Clear();
        SetPlayerAllAssets(Newest.Money);
        if (Newest.Change < 0)
            Newest.Money = [];
    }

    IEnumerator<Wait> ShowLater()
    {
        yield return Wait.Until(() => !IsWinShown);
        ShowPurse();
    }
}
