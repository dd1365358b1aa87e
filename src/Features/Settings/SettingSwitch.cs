/// <summary>A switch in the settings that the device keeps for all its players.</summary>
public abstract class SettingSwitch : Component
{
    /// <summary>How it stands: whenever it comes to be seen, and when it was pressed.</summary>
    protected SceneEvent On { get; } = new();

    protected SceneEvent Off { get; } = new();

    protected static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    /// <summary>1 for on, 0 for off.</summary>
    protected abstract int State { get; set; }

    /// <summary>
    /// Ties the toggle to the setting both ways: a press goes through Switch into State, and On or
    /// Off sets the toggle.
    /// </summary>
    public void Join(Toggle toggle)
    {
        // Set quietly, because a set that raised OnChange would lead back into Switch, which
        // raises On or Off again.
        On.To(toggle, static t => t.SetQuietly(true));
        Off.To(toggle, static t => t.SetQuietly(false));
        toggle.OnChange.To(this, static (setting, on) => setting.Switch(on));
        // Comes after the subscriptions, so that the toggle just joined hears how the setting
        // stands.
        Tell(State);
    }

    protected void Switch(bool on)
    {
        State = on ? 1 : 0;
        // Tells what State gives back after the write, not what was asked for. Switch(true) writes
        // 1, reads State and raises On if that is 1.
        Tell(State);
    }

    protected void Tell(int value)
    {
        // A stored value other than 0 or 1 raises neither event, and the toggle stays as it is.
        if (value is 0 or 1)
            (value == 1 ? On : Off).Raise();
    }

    /// <summary>
    /// Read afresh at each showing, since the value lives in Shared and can change without On or
    /// Off being raised here.
    /// </summary>
    protected override void Shown() => Tell(State);
}

/// <summary>What is heard.</summary>
public abstract class AudioSwitch : SettingSwitch
{
    /// <summary>
    /// The same event as On under a public name, so it is also raised by Join, Switch and Shown.
    /// </summary>
    public SceneEvent AudioMusicOn => On;

    public SceneEvent AudioMusicOff => Off;

    public void CheckAudioButtonState() => Tell(State);

    /// <summary>
    /// Only raises the event for the value given; State is not written, unlike in
    /// SwitchAudioButton.
    /// </summary>
    public void AudioButtonState(int value) => Tell(value);

    public void SwitchAudioButton(bool on) => Switch(on);
}

/// <summary>
/// Shares IsMusic with SettingPanelUIControl.SwitchAudioButton, which flips it without raising this
/// component's events.
/// </summary>
public sealed class FeatureMainUI_Setting_Music : AudioSwitch
{
    protected override int State
    {
        get => Shared.IsMusic;
        set => Shared.IsMusic = value;
    }
}

public sealed class FeatureMainUI_Setting_Sound : AudioSwitch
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
    public SceneEvent ChatLiteOn => On;

    public SceneEvent ChatLiteOff => Off;

    protected override int State
    {
        get => Shared.IsChatLite;
        set => Shared.IsChatLite = value;
    }

    public void CheckChatLiteButtonState() => Tell(State);

    /// <summary>
    /// Shows a value without storing it; SwitcChatLiteButton does both.
    /// </summary>
    public void ChatLiteButtonState(int value) => Tell(value);

    public void SwitcChatLiteButton(bool on) => Switch(on);
}

/// <summary>Whether the screen may shake.</summary>
public sealed class FeatureMainUI_Setting_Shock : SettingSwitch
{
    public SceneEvent ShockOn => On;

    public SceneEvent ShockOff => Off;

    protected override int State
    {
        get => Shared.IsShock;
        set => Shared.IsShock = value;
    }

    public void CheckButtonState() => Tell(State);

    /// <summary>
    /// Shows a value without storing it; SwitcButton does both.
    /// </summary>
    public void ButtonState(int value) => Tell(value);

    public void SwitcButton(bool on) => Switch(on);
}
