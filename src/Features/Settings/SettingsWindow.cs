/*
 * Builds the settings dialog with three tabbed pages: the settings themselves, questions and
 * answers, and a form for redeeming codes. Build makes the frame, gives each page to its own
 * builder and ties the dialog's opening and closing to the FeatureMainUI that holds the pages.
 * Codes lays out the form and joins its field to a FeatureMainUI_SerialNumber, which sends the
 * code and reports success or error back through events.
 */
using static FeatureMainUI;

/// <summary>The settings, as the lobby shows them.</summary>
public static class SettingsWindow
{
    const float Wide = 1000,
        High = 620;

    /// <param name="tellUs">Leads to somebody who listens to what the player thinks.</param>
    public static Dialog Build(SceneObject scene, Managers managers, Action tellUs)
    {
        var dialog = Dialog.Build(scene, "settings.title", Wide, High);
        dialog.AddClose();
        var window = dialog.Panel.Add(new FeatureMainUI());
        // The order of the names fixes the indexes used below: 0 for settings, 1 for questions, 2
        // for codes. The tabs start at X = -500 + 54 = -446 and Y = 310 - 118 = 192.
        var tabs = dialog.Panel.Tabs(-Wide / 2 + 54, High / 2 - 118, "settings.settings", "settings.questions", "settings.codes");
        FeatureMainUI_Setting.Build(window.AddPage(eFeatureState.Setting, dialog.Panel, tabs[0]), scene, managers, High, () =>
        {
            dialog.Close();
            tellUs();
        });
        FeatureMainUI_QA.Build(window.AddPage(eFeatureState.QA, dialog.Panel, tabs[1]), Wide - 108, High - 206);
        var code = Codes(scene, window.AddPage(eFeatureState.SerialNumber, dialog.Panel, tabs[2]), managers);
        // The dialog is built once and can open again, so a code left from last time is emptied
        // here.
        dialog.OnOpen.To(code, static c => c.Text = "");
        dialog.OnOpen.To(window, static w => w.OpenMainFeatureUI());
        dialog.OnClose.To(window, static w => w.CloseMainFeatureUI());
        return dialog;
    }

    static TextField Codes(SceneObject scene, SceneObject page, Managers managers)
    {
        page.Emoji("🎁", 0, 70, 92, shadow: true);
        page.Child("Text").At(0, 0, 600, 40).Write("", Styles.Text.Sized(21)).Speak("settings.codeHint");
        var field = page.Field("settings.code", 0, -62, 400);
        var redeem = page.Add(new FeatureMainUI_SerialNumber { RpcRequester = managers.Requester, Scene = scene });
        // Keeps Code in step with the field, because Use reads it from the component and not from
        // the field.
        field.OnChange.To(redeem, static (r, text) => r.Code = text);
        // Submitting the field and pressing the button below take the same way through Use.
        field.OnSubmit.To(redeem, Use);
        page.Button("settings.redeem", Tone.Green, 0, -146, 260, 62).OnClick.To(redeem, Use);
        page.WhenShown(redeem.OpenPanel);
        redeem._OpenPanel.To(page, static p => p.BeginToWrite());
        redeem.APISucceed.To(field, static f => f.Text = "");
        // After an error the text stays in the field, so the player can correct it instead of
        // typing it anew.
        redeem.APIError.To(page, static p => p.BeginToWrite());
        // Older servers only say that it was right.
        redeem.APISucceed.To(managers.Starter, static s => s.GetUserData());
        return field;

        void Use(FeatureMainUI_SerialNumber code)
        {
            // Called for an empty code too; only then does the field get the focus back at once.
            // Otherwise that waits for APIError.
            code.CallRedeemUse();
            if (code.Code.Length == 0)
                page.BeginToWrite();
        }
    }
}
