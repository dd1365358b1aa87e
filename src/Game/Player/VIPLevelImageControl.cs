public enum VipLevelKey
{
    Icon,
    Banner,
}

/// <summary>Shows the badge of a VIP level, or its banner, and its name. A level without one shows nothing.</summary>
public sealed class VIPLevelImageControl : Component
{
    public VIPLevelParameter _VIPLevelParameter = GameTables.VipLevels;

    public required Image TargetImage { get; init; }

    public VipLevelKey Key { get; set; }

    public int VIPLevel
    {
        get;
        set
        {
            field = value;
            var row = _VIPLevelParameter.GetVipLevel(value);
            TargetImage.Sprite = Key == VipLevelKey.Icon ? row.Icon : row.Banner;
            TargetImage.Enabled = TargetImage.Sprite is not null;
        }
    }
}

/// <summary>The mark of who is new here.</summary>
public sealed class GreenHandControl : Component
{
    public void ShowCtrl(bool isShow) => Owner.Active = isShow;
}
