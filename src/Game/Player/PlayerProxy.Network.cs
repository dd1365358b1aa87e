/// <summary>The player as the social network's link has left him, and what the link has brought.</summary>
public sealed record FacebookLoginInfo(string uid, string nickName, string pic, int class1, int getFbChip, double chip);

/// <summary>The player's link to the social network.</summary>
public sealed partial class PlayerProxy
{
    /// <summary>With the place from which the first link's chips fly, and how many they are.</summary>
    public readonly ObjectDoubleMoveEvent _FirstTimeConnectFB = new();

    /// <summary>Where the player links his account.</summary>
    public SceneObject? _ConnectFBPos { get; set; }

    public void FBLoginAchi(FacebookLoginInfo info) => (class1, Chip) = (info.class1, info.chip);

    public void FBLoginInfo(FacebookLoginInfo info)
    {
        // The reply's purse has come before.
        if (info.getFbChip > 0 && _ConnectFBPos.Exists())
            _FirstTimeConnectFB.Raise(_ConnectFBPos, info.getFbChip);
        (_Account.class1, _Account.Name, _Account.Pic, _Account.Id) = (info.class1, info.nickName, info.pic, info.uid);
        _UpdatePlayerData();
    }

    public void FBLogOut() => Singles.Find<IForeignAccount>()?.LogOut();
}
