/// <summary>A switch in the settings that the device keeps for all its players.</summary>
public abstract class SettingSwitch : Component
{
    public Toggle Toggle { get; set; } = null!;

    protected static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    /// <summary>1 for on, 0 for off.</summary>
    protected abstract int State { get; set; }

    public void Switch(bool on) => State = on ? 1 : 0;

    protected override void Shown() => Toggle.SetQuietly(State == 1);
}

public sealed class FeatureMainUI_Setting_Music : SettingSwitch
{
    protected override int State
    {
        get => Shared.IsMusic;
        set => Shared.IsMusic = value;
    }
}

public sealed class FeatureMainUI_Setting_Sound : SettingSwitch
{
    protected override int State
    {
        get => Shared.IsSound;
        set => Shared.IsSound = value;
    }
}

/// <summary>Whether the lobby's last lines are seen over a game.</summary>
public sealed class FeatureMainUI_Setting_ChatLite : SettingSwitch
{
    protected override int State
    {
        get => Shared.IsChatLite;
        set => Shared.IsChatLite = value;
    }
}

/// <summary>Whether the screen may shake.</summary>
public sealed class FeatureMainUI_Setting_Shock : SettingSwitch
{
    protected override int State
    {
        get => Shared.IsShock;
        set => Shared.IsShock = value;
    }
}
