/// <summary>Tells a scene's views about the player: now, and whenever something changes.</summary>
public sealed class PlayerView : Component
{
    public readonly StringEvent OnName = new();
    public readonly StringEvent OnPicture = new();
    public readonly IntEvent OnVip = new();

    public readonly DoubleEvent OnChip = new();
    public readonly DoubleEvent OnDiamond = new();

    static PlayerProxy Player => PlayerProxy.Instance;

    protected override void Started()
    {
        Player._OnName.Add(OnName.Raise);
        Player._OnPlayerPicture.Add(OnPicture.Raise);
        Player._OnVip.Add(OnVip.Raise);
        Player._OnChip.Add(_ => TellCredit());
        Player._OnGold.Add(_ => TellCredit());
        Player._OnDimond.Add(value => OnDiamond.Raise(value));
        // Comes after the subscriptions, so that the views hear what the update raises. With an
        // empty name it is skipped, and the views wait for the first change.
        if (Player.Name.Length > 0)
            Player._UpdatePlayerData();
    }

    /// <summary>
    /// The handlers for chips and gold drop the value they are given; both raise the one
    /// PlayerScoreCredit, read anew.
    /// </summary>
    void TellCredit() => OnChip.Raise(Player.PlayerScoreCredit);
}
