/// <summary>Says whether the player's account is linked with the social network.</summary>
public sealed class FeatureMainUI_Setting_Facebook : Component
{
    /// <summary>Whoever came in that way is linked, whatever the flag says.</summary>
    public readonly SceneEvent FacebookOriginBind = new();

    public readonly SceneEvent FacebookBind = new(),
        FacebookDidntBind = new();

    public void CheckFacebookState()
    {
        var state = PlayerProxy.Instance switch
        {
            { RegType: "AF" } => FacebookOriginBind,
            { getIsFacebookConnected: true } => FacebookBind,
            _ => FacebookDidntBind,
        };
        state.Raise();
    }
}

/// <summary>Says whether the player's account is linked with a messenger.</summary>
public sealed class FeatureMainUI_Setting_Line : Component
{
    public readonly SceneEvent LineBind = new(),
        LineDidntBind = new();

    public void CheckLineState() => (PlayerProxy.Instance.GetIsLineConnected ? LineBind : LineDidntBind).Raise();
}

/// <summary>The way to link a phone, for whoever has none yet.</summary>
public sealed class FeatureMainUI_Setting_PhoneBind : Component
{
    public readonly SceneEvent OpenPhoneBindPanel = new(),
        ClosePhoneBindPanel = new();

    public void CheckPhoneCertifyState() => Owner.Active = PlayerProxy.Instance.GetTelStatus != PhoneBindRequest.Verified;

    public void OpenPhoneBind() => OpenPhoneBindPanel.Raise();

    public void ClosePhoneBind() => ClosePhoneBindPanel.Raise();
}

/// <summary>The way to give the account up. Like all that concerns it, it is not there in the middle of a game.</summary>
public sealed class FeatureMainUIDelAccount : Component
{
    public readonly SceneEvent OnOpenEvent = new(),
        OnCloseEvent = new();

    public void OpenUI() => OnOpenEvent.Raise();

    public void CloseUI() => OnCloseEvent.Raise();
}

/// <summary>The way out. Nobody is signed out by a slip of the hand.</summary>
public sealed class FeatureMainUI_Setting_SignOut : Component
{
    /// <summary>The player is asked, and no longer.</summary>
    public readonly SceneEvent OpenPanel = new(),
        ClosePanel = new();

    /// <summary>He wants to go.</summary>
    public readonly SceneEvent SignOutRpc = new();

    public static FeatureMainUI_Setting_SignOut Build(SceneObject item)
    {
        var way = item.Add(new FeatureMainUI_Setting_SignOut());
        way.OpenPanel.To(() =>
            WindowManager.Instance.Confirm(
                Wording.Of("lobby.signOut"),
                Wording.Of("settings.signOut"),
                Wording.Of("b017"),
                way.SignOutOK,
                way.SignOutCancel
            )
        );
        way.SignOutRpc.To(static () => LogoutProxy.Instance.LogoutToBoot());
        return way;
    }

    public void SignOut() => OpenPanel.Raise();

    public void SignOutOK() => SignOutRpc.Raise();

    public void SignOutCancel() => ClosePanel.Raise();
}
