/// <summary>
/// Hands a banner's row to listeners; the panel keeps the row it is given, passes its pictures and
/// id on through events, and later leads to the game whose row came last.
/// </summary>
public class LobbyPlatformParameterInformationEvent : SceneEvent<LobbyPlatformParameterInformation>;

/// <summary>The lobby's banner: praises one game, and leads to its hall.</summary>
public sealed class LobbyHotPanel : Component
{
    public readonly SceneEvent _OnInitialEvent = new();
    public readonly SpriteEvent _SetGameSprite = new();
    public readonly SpriteEvent _SetJpSprite = new();
    public readonly StringEvent _SetGameID = new();

    LobbyPlatformParameterInformation _LobbyPlatformParameterInformation = new();

    public string CurrentGameID => _LobbyPlatformParameterInformation.GameId;

    public void SetLobbyHotBanner(LobbyPlatformParameterInformation row)
    {
        // Raised before the row is stored: whoever reads CurrentGameID here still gets the former
        // game.
        _OnInitialEvent.Raise();
        // Must precede _SetGameID, whose value is read back from this row.
        _LobbyPlatformParameterInformation = row;
        _SetGameSprite.Raise(row.LobbyNewsImage);
        _SetJpSprite.Raise(row._GroupJpSprtie);
        _SetGameID.Raise(CurrentGameID);
    }

    public void LoadBundleName() => CallerProxy.Instance.GoToMachineBundleName(CurrentGameID);
}
