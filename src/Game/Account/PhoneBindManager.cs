/// <summary>Tells the player who links his phone that a code is on its way.</summary>
public sealed class PhoneBindManager : Component
{
    public required SceneObject verifyingText { get; init; }

    public readonly SceneEvent OnOpenPanel = new(),
        OnClosePanel = new(),
        OnMessageSendSuccess = new(),
        OnMessageSendFail = new(),
        OnCodeSendSuccess = new(),
        OnCodeSendFail = new();

    /// <summary>For sounds beside those that all buttons have.</summary>
    public readonly SceneEvent OnClickAudio = new(),
        OnCloseAudio = new();

    public void OpenPanel() => Tell(OnOpenPanel);

    public void ClosePanel() => OnClosePanel.Raise();

    public void SendMessageSuccess() => Tell(OnMessageSendSuccess);

    public void SendMessageFail() => Tell(OnMessageSendFail);

    public void SendCodeSuccess() => Tell(OnCodeSendSuccess);

    public void SendCodeFail() => Tell(OnCodeSendFail);

    public void ClickAudio() => OnClickAudio.Raise();

    public void CloseAudio() => OnCloseAudio.Raise();

    /// <summary>
    /// Shows the text only while the stored status equals Verifying. Verified, Unverified or any
    /// other value hides it.
    /// </summary>
    public void CheckIsVerifying() => verifyingText.Active = PlayerProxy.Instance.GetTelStatus == PhoneBindRequest.Verifying;

    /// <summary>
    /// Listeners run before the status is read, so a change that one of them makes to GetTelStatus
    /// already shows in the text. Closing and the two sounds bypass this, as they leave the text as
    /// it stands.
    /// </summary>
    void Tell(SceneEvent told)
    {
        told.Raise();
        CheckIsVerifying();
    }
}
