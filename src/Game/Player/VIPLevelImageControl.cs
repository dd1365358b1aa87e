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

    /// <summary>Where a name of the player's own stands, which no level replaces.</summary>
    public Label? TargetName { get; init; }

    public int VIPLevel
    {
        get;
        set
        {
            field = value;
            var row = _VIPLevelParameter.GetVipLevel(value);
            TargetImage.Sprite = Key switch
            {
                VipLevelKey.Icon => row.Icon,
                VipLevelKey.Banner => row.Banner,
                _ => null,
            };
            TargetImage.Enabled = TargetImage.Sprite is not null;
        }
    } = 1;

    public void VIPLevelName(int vipLevel)
    {
        if (TargetName is not null || TargetMultilanguageKey is not { } name)
            return;
        name.SetKey(_VIPLevelParameter.GetVipLevel(vipLevel).MemberName);
        name.ReFetch();
    }
}

/// <summary>The mark of who is new here.</summary>
public sealed class GreenHandControl : Component
{
    public void ShowCtrl(bool isShow) => Owner.Active = isShow;
}
