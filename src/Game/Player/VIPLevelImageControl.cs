/// <summary>Shows the badge of a VIP level; a level without one shows nothing.</summary>
public sealed class VIPLevelImageControl : Component
{
    public VIPLevelParameter _VIPLevelParameter = GameTables.VipLevels;

    public required Image TargetImage { get; init; }

    public int VIPLevel
    {
        get;
        set
        {
            field = value;
            TargetImage.Sprite = _VIPLevelParameter.GetVipLevel(value).Icon;
            TargetImage.Enabled = TargetImage.Sprite is not null;
        }
    }
}
