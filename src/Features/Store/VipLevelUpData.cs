/// <summary>What a purchase brought.</summary>
public sealed record VipLevelUpData
{
    public double price;
    public int vipPoint;

    /// <summary>-1 where none is told.</summary>
    public double gold = -1;

    public bool isPack,
        hasMail,
        firstBilling;
    public string paymentType = "",
        eventName = "",
        packName = "";

    /// <summary>The VIP level before the purchase, and after it.</summary>
    public int beforeVip,
        vip;

    public int vipBonusPercent;

    /// <summary>0 where none is told.</summary>
    public double diamond;

    /// <summary>All of his points, where the server says so; else -1.</summary>
    public int vipExp = -1;

    /// <summary>Came through the queue, which goes on when the player has seen it.</summary>
    public bool isQueued;
}

public class VipLevelUpDataEvent : SceneEvent<VipLevelUpData>;
