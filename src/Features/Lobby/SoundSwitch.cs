/// <summary>Switches music and sounds, and shows how they stand.</summary>
public static class SoundSwitch
{
    /// <summary>
    /// In both settings 1 stands for on.
    /// </summary>
    static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    public static void Build(ScenePlaces places)
    {
        var sound = places.Top.Owner.IconButton("🔊", 0, 0, 34);
        var silent = sound.Owner.Child("Off").Fill();
        silent.Draw(Look.Emoji("🔇", 34));
        SwitchButton.SwitchStateEvent on = new() { State = SwitchButton.eSwitchState.eTurnOn },
            off = new() { State = SwitchButton.eSwitchState.eTurnOff };
        // The crossed speaker lies on the button's own picture, so one is hidden whenever the
        // other is shown. Otherwise both would be seen at once.
        on.OnUIState.To(silent, static s => (s.Active, s.Parent!.Get<Image>()!.Enabled) = (false, true));
        off.OnUIState.To(silent, static s => (s.Active, s.Parent!.Get<Image>()!.Enabled) = (true, false));
        // Music and sound are set together here, but only IsSound is read back to tell how the
        // switch stands.
        foreach (var state in (SwitchButton.SwitchStateEvent[])[on, off])
            state.OnEvent.To(static isOn => Shared.IsMusic = Shared.IsSound = isOn ? 1 : 0);
        var switched = places.Header.Add(new SwitchButton { _OnStateEvents = [on, off] });
        // A click asks for the opposite of the stored state, not of what the button shows.
        sound.OnClick.To(switched, static s => s.Switch(Shared.IsSound != 1));
        places.Managers.Starter.OnStart.To(switched, static s =>
        {
            s.Initialize(Shared.IsSound == 1);
            // The settings have switches of their own.
            Shared.OnSound.To(s, static (s, state) => s.Initialize(state == 1));
        });
    }
}
