using static PlayerTools;

/// <summary>What the server and this device are to do for whoever tests them.</summary>
static class HouseTools
{
    public static void Fill(SceneObject page, HackerToolProxy hacker, IPrizeRing? mary)
    {
        const float side = 330;
        Word(page, "tools.game", -side, 0).OnChange.To(text => hacker.SetHeartTimeGameId = text);
        Number(page, "tools.room", -side, 1, 1, text => hacker.SetHeartTimeRoom = text);
        Press(page, "tools.heartTime", Tone.Red, -side, 2, hacker.HeartTimeStart);

        var light = Word(page, "tools.light", 0, 0);
        Press(page, "tools.lightOn", Tone.Green, 0, 1, () => hacker.rpcSetRedDot(light.Text));
        Press(page, "tools.lightOff", Tone.Grey, 0, 2, () => hacker.rpcSetCloseRedDot(light.Text));
        Press(page, "tools.firstPurchase", Tone.Indigo, 0, 3, hacker.rpcResetFirstBilling);

        Press(page, "tools.console", Tone.Blue, side, 0, static () => DebugLogProxy.Instance.ShowDebugConsole());
        if (mary is not null)
        {
            hacker._OnOpenMaryEvent.To(mary, static m => m.OpenPanel());
            Press(page, "tools.mary", Tone.Red, side, 1, hacker.LittleMaryOpen);
        }

        Press(page, "tools.wipe", Tone.Red, side, 3, AutoScript.ClearAll);
        page.Child("Pictures").At(side - 50, -178, 210, 50).Write("", Styles.Left.Sized(17)).Speak("tools.pictures");
        page.Switch(side + 104, -178, HackerToolProxy.IsIgnoringTime).OnChange.To(HackerToolProxy.IgnoreLoadingConfigTime);
    }
}
