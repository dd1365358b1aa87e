/*
 * Lays out a testers' page in three columns, at x of -330, 0 and 330, with the row helpers of
 * PlayerTools. What is typed or switched goes to the hacker proxy, and the proxy's events bring
 * states back to the controls. ChooseJackpot adds its switches to the left column, below heart
 * time. Tell is called on the proxy at the end, when the handlers are attached, so that whatever
 * it raises finds them.
 */
using static PlayerTools;

/// <summary>What the server and this device are to do for whoever tests them.</summary>
static class HouseTools
{
    public static void Fill(SceneObject page, HackerToolProxy hacker, IPrizeRing? mary)
    {
        const float side = 330;
        Word(page, "tools.game", -side, 0).OnChange.To(text => hacker.SetHeartTimeGameId = text);
        Number(page, "tools.room", -side, 1, 1, text => hacker.SetHeartTimeRoom = text);
        var heart = page.Button("tools.heartTime", Tone.Red, -side - 34, -26, 172, 50, 17);
        heart.OnClick.To(hacker, static h => h.HeartTimeStart());
        var allows = page.Switch(-side + 96, -26);
        // The assignment runs from the right: the proxy gets the new state first, then the button
        // becomes usable or not by the same value.
        allows.OnChange.To(isOn => heart.Usable = hacker.HeartTimeSwitch = isOn);
        hacker._OnHeartTimeEvent.To(allows, static (a, isOn) => a.SetQuietly(isOn));
        hacker._OnHeartTimeEvent.To(heart, static (h, isOn) => h.Usable = isOn);
        ChooseJackpot(page, hacker, -side);

        var light = Word(page, "tools.light", 0, 0);
        // The field is read at the press, so what stands in it at that moment is sent.
        Press(page, "tools.lightOn", Tone.Green, 0, 1, () => hacker.rpcSetRedDot(light.Text));
        Press(page, "tools.lightOff", Tone.Grey, 0, 2, () => hacker.rpcSetCloseRedDot(light.Text));
        Press(page, "tools.firstPurchase", Tone.Indigo, 0, 3, hacker.rpcResetFirstBilling);

        Press(page, "tools.console", Tone.Blue, side, 0, static () => DebugLogProxy.Instance.ShowDebugConsole());
        // Without a ring there is neither handler nor button, and row 1 of this column stays
        // empty. The press only asks the proxy; the panel opens when _OnOpenMaryEvent is raised.
        if (mary is not null)
        {
            hacker._OnOpenMaryEvent.To(mary, static m => m.OpenPanel());
            Press(page, "tools.mary", Tone.Red, side, 1, hacker.LittleMaryOpen);
        }

        Press(page, "tools.wipe", Tone.Red, side, 3, AutoScript.ClearAll);
        page.Child("Pictures").At(side - 50, -178, 210, 50).Write("", Styles.Left.Sized(17)).Speak("tools.pictures");
        var pictures = page.Switch(side + 104, -178, HackerToolProxy.IsIgnoringTime);
        pictures.OnChange.To(HackerToolProxy.IgnoreLoadingConfigTime);
        hacker._OnIgnoreLoadingConfigEvent.To(pictures, static (p, isOn) => p.SetQuietly(isOn));
        hacker._OnLoadingConfigVersionEvent.To(
            page.Child("Version").At(side - 50, -212, 210, 24).Write("", Styles.Small.Sized(14)),
            static (l, version) => l.Text = version
        );
        hacker.Tell();
    }

    /// <summary>At a machine that has a part in them, the chosen one comes with the next spin.</summary>
    static void ChooseJackpot(SceneObject page, HackerToolProxy hacker, float x)
    {
        (BoolEvent Told, Action<bool> Set)[] switches =
        [
            (hacker._OnJackpot1EventEvent, isOn => hacker.JackPot1Switch = isOn),
            (hacker._OnJackpot2EventEvent, isOn => hacker.JackPot2Switch = isOn),
            (hacker._OnJackpot3EventEvent, isOn => hacker.JackPot3Switch = isOn),
        ];
        foreach (var (place, (told, set)) in switches.Index())
        {
            // The second switch lies at x, the others 84 to either side: an x of -330 gives -414,
            // -330 and -246.
            var left = x + (place - 1) * 84;
            page.Child($"Jackpot {place + 1}").At(left, -82, 80, 20).Write("", Styles.Small.Sized(14)).Speak($"jackpotShort{place + 1}");
            var toggle = page.Switch(left, -108);
            toggle.OnChange.To(set);
            told.To(toggle, static (t, isOn) => t.SetQuietly(isOn));
        }

        // The press needs the proxy's Instance, so there is a button only where one exists. The
        // type is asked for at the press, and one below 1 takes the order back.
        if (SlotToolProxy.IsExist())
            Press(page, "tools.jackpot", Tone.Red, x, 4, () => SlotToolProxy.Instance.BringJackpot(hacker.GetJackpotType()));
    }
}
