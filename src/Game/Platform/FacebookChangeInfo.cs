/// <summary>An account, as the player knows it again.</summary>
public sealed record FacebookChangeInfo(string nickName, string pic, int lv, int vip, double chip, int pCoin, int ticket)
{
    public static FacebookChangeInfo OfPlayer()
    {
        var player = PlayerProxy.Instance;
        return new(player.Name, player.Pic, player.Level, player.Vip, player.PlayerScoreCredit, (int)player.Gold, (int)player.Dimond);
    }
}

/// <summary>What is done with the player whom the network names, where the scene has given that a name.</summary>
public sealed record StatusLoginEvent(string State)
{
    public readonly FacebookLoginInfoEvent OnEvent = new();
}

public sealed record FacebookLoginErr(string msg);

public sealed record FacebookLoginChg(FacebookChangeInfo oldData, FacebookChangeInfo newData);

/// <summary>Of a logout there is nothing to tell.</summary>
public readonly record struct FacebookLogout;

public class FacebookLoginInfoEvent : SceneEvent<FacebookLoginInfo>;

public class FacebookLoginErrEvent : SceneEvent<FacebookLoginErr>;

public class FacebookLoginChgEvent : SceneEvent<FacebookLoginChg>;

public class FacebookLogoutEvent : SceneEvent<FacebookLogout>;
