/// <summary>An account, as the player knows it again.</summary>
public sealed record FacebookChangeInfo(string nickName, string pic, int lv, int vip, double chip)
{
    public static FacebookChangeInfo OfPlayer()
    {
        var player = PlayerProxy.Instance;
        return new(player.Name, player.Pic, player.Level, player.Vip, player.Chip);
    }
}

public sealed record FacebookLoginChg(FacebookChangeInfo oldData, FacebookChangeInfo newData);
