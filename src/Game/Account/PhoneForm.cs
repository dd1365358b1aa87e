/// <summary>Where a player writes a number, asks for a code, and brings it back.</summary>
public sealed class PhoneForm : Component
{
    const float Wide = 420;

    /// <summary>
    /// These only pass on what is typed or pressed. The form keeps no number or code itself, so the
    /// owner has to store them as they come.
    /// </summary>
    public readonly StringEvent OnPrefix = new(),
        OnNumber = new(),
        OnCode = new();

    public readonly SceneEvent OnSend = new(),
        OnConfirm = new();

    /// <summary>A code is on its way to the player.</summary>
    public required SceneObject Verifying { get; init; }

    public required MessageCountDownManager Wait { get; init; }

    /// <summary>Which kind of message it asks for. Each has a wait of its own.</summary>
    public required string Kind { get; init; }

    public static PhoneForm Build(Dialog dialog, string kind, string confirm)
    {
        var panel = dialog.Panel;
        var wait = panel.Add(new MessageCountDownManager());
        var notice = panel.Child("Verifying").At(0, -48, Wide, 28).Write("", Styles.Small.Sized(16)).Speak("settings.verifying").Owner;
        // Hidden from the start; whoever holds Verifying decides when it is shown.
        notice.Active = false;
        var form = panel.Add(
            new PhoneForm
            {
                Wait = wait,
                Kind = kind,
                Verifying = notice,
            }
        );
        PrefixChooser.Build(panel, -Wide / 2 + 62, 66).OnPrefix.To(form, static (f, text) => f.OnPrefix.Raise(text));
        var number = panel.Field("login.number", 64, 66, Wide - 128);
        number.Allows = char.IsAsciiDigit;
        number.OnChange.To(form, static (f, text) => f.OnNumber.Raise(text));
        var code = panel.Field("login.code", -82, 6, Wide - 164);
        code.Allows = char.IsAsciiDigit;
        code.OnChange.To(form, static (f, text) => f.OnCode.Raise(text));
        code.OnSubmit.To(form, static f => f.OnConfirm.Raise());
        // Each opening clears the old code, while the number is left in its field.
        dialog.OnOpen.To(code, static c => c.Text = "");
        dialog.OnOpen.To(panel, static p => p.BeginToWrite());
        // Taking x as the middle, the button ends at 136 + 74 = 210, the same right edge as the
        // number field above it with 64 + 146. A change of Wide moves both.
        var send = panel.Button("login.sendCode", Tone.Indigo, Wide / 2 - 74, 6, 148, 48, 16);
        send.OnClick.To(panel, static p => p.BeginToWrite());
        send.OnClick.To(form, static f => f.OnSend.Raise());
        var rest = send.Owner.Add(new CoolDownButton { Button = send, Key = "login.sendCode" });
        // Seconds left put the button to rest for that long; the stop event passes 0 to end the
        // rest.
        wait.OnCDTimeSet.To(rest, static (r, seconds) => r.Wait(seconds));
        wait.OnCDTimeStop.To(rest, static r => r.Wait(0));
        // The end of the wait is stored with the player and not in this form, so it is looked up
        // again whenever the panel becomes active. A window closed and reopened 60 seconds into a
        // wait of 180 goes on with about 120.
        panel.Add(new GameObjectActiveEvent())._OnEnableEvent.To(form, static f => f.Wait.CheckCDTime(f.Kind));
        panel.Button(confirm, Tone.Green, 0, -112, 240, 62).OnClick.To(form, static f => f.OnConfirm.Raise());
        return form;
    }

    /// <summary>
    /// To be called when the server has accepted the request. The end must be stored before it is
    /// read back: in the other order a first request would find no wait, and the button would not
    /// rest.
    /// </summary>
    public void Sent()
    {
        Wait.SetCountDownTime(Kind);
        Wait.GetCountDownTime(Kind);
    }
}
