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

    /// <summary>Who is called by his level.</summary>
    public MultiLanguageFetcher? TargetMultilanguageKey { get; init; }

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

    public void VIPLevelName(int vipLevel)
    {
        TargetMultilanguageKey?.SetKey(_VIPLevelParameter.GetVipLevel(vipLevel).MemberName ?? "");
        TargetMultilanguageKey?.ReFetch();
    }
}

/// <summary>The mark of who is new here.</summary>
public sealed class GreenHandControl : Component
{
    public void ShowCtrl(bool isShow) => Owner.Active = isShow;
}
