/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class SettingPanelUIControl
{
    public readonly SceneEvent OpenAudio = new(),
        CloseAudio = new(),
        AudioResult = new();

    /// <summary>With what is to be asked before the account is linked.</summary>
    public readonly StringEvent OpenConnectComfirm = new();

    /// <summary>With the address of the terms in the player's language.</summary>
    public readonly StringEvent _OpenTermsofServices = new();

    public bool OnAudioButtonMoving => _audio.IsRunning;

    static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    public void SwitchAudioButton()
    {
        if (OnAudioButtonMoving)
            return;
        Shared.IsMusic = Shared.IsMusic == 1 ? 0 : 1;
        AudioResult.Raise();
    }

    public void AudioButtonState(int value) => Tell(value, OpenAudio, CloseAudio);

    public void AudioButtonPlace(float EndPlace) => _audio.Replace(Slide(AudioButton!, EndPlace, AudioSwitchDuration));

    public void ConnectFBOrNot(string key)
    {
        if (Player.class1 == 0)
            OpenConnectComfirm.Raise(key);
        else if (Player.class1 == 1)
            OpenDisConnectComfirm.Raise();
    }

    public void OpenFaceBookMessager() => Open("FacebookMessager");

    public void OpenTermsofServices()
    {
        if (WebAddressPathParameter.GetSpokenAddress("TermsofServices") is { Length: > 0 } address)
            _OpenTermsofServices.Raise(address);
    }
}
