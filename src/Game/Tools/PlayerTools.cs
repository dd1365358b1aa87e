/// <summary>What the developer's own player has.</summary>
static class PlayerTools
{
    /// <summary>
    /// Rows count down from Top in steps of Row: row 0 lies at 126, row 3 at 126 - 3 * 76 = -102.
    /// Pages that use the helpers below share this grid.
    /// </summary>
    const float Column = 270,
        Row = 76,
        Top = 126;

    /// <summary>
    /// Fields only store their text in the proxy as it changes; nothing is sent until the button at
    /// the foot of the column is pressed. A new field therefore needs both a member of the proxy
    /// and a call that sends it.
    /// </summary>
    public static void Fill(SceneObject page, HackerToolProxy hacker)
    {
        // Four columns lie evenly about the middle: -405, -135, 135 and 405.
        var first = -1.5f * Column;
        Number(page, "tools.level", first, 0, 1, hacker._OnLevelEvent, text => hacker.IncLevelStr = text);
        Number(page, "tools.chips", first, 1, 100_000, hacker._OnChipEvent, text => hacker.IncChipStr = text);
        Number(page, "tools.gold", first, 2, 100_000, hacker._OnGoldEvent, text => hacker.IncGoldStr = text);
        Number(page, "tools.diamonds", first, 3, 100, hacker._OnDiamondEvent, text => hacker.IncDiamondStr = text);
        // Sends the four amounts above as an increase, while the next column's button sends values
        // to be set.
        Press(page, "tools.give", Tone.Green, first, 4, hacker.rpcIncAssetUpdate);

        var second = first + Column;
        Number(page, "tools.exp", second, 0, 100, hacker._OnLevelExpEvent, text => hacker.SetLvExpStr = text);
        Number(page, "tools.vip", second, 1, 500, hacker._OnVipEvent, text => hacker.SetVipStr = text);
        Number(page, "tools.credit", second, 2, 100, hacker._OnCreditEvent, text => hacker.SetCreditStr = text);
        Press(page, "tools.set", Tone.Green, second, 3, hacker.rpcSetAssetUpdate);

        var third = second + Column;
        Word(page, "tools.game", third, 0).OnChange.To(text => hacker.SetFreeSpinGameId = text);
        Number(page, "tools.room", third, 1, 1, text => hacker.SetFreeSpinRoom = text);
        Number(page, "tools.spins", third, 2, 5, text => hacker.SetFreeSpinCountStr = text);
        Press(page, "tools.vouchers", Tone.Green, third, 3, hacker.rpcSetAssetFreeSpinItem);
        page.Child("Paid").At(third - 40, Top - 4 * Row, 160, 50).Write("", Styles.Left.Sized(17)).Speak("tools.paid");
        // Unlike the fields, this is sent with the change itself, as Y or N. It begins with what
        // PlayerProxy says when the page is filled.
        page.Switch(third + 94, Top - 4 * Row, PlayerProxy.Instance.isPaid)
            .OnChange.To(hacker, static (h, isPaid) => h.rpcSetAssetPaid(isPaid ? "Y" : "N"));

        var last = third + Column;
        var phone = Word(page, "tools.phone", last, 0);
        phone.OnChange.To(text => hacker.Tel = text);
        // The number goes both ways: typing stores it in the proxy, and the proxy's event writes
        // it into the field.
        hacker._OnTelEvent.To(phone, static (field, text) => field.Text = text);
        Press(page, "tools.freePhone", Tone.Indigo, last, 1, hacker.rpcTelUnbind);
        Press(page, "tools.forgetPhone", Tone.Indigo, last, 2, hacker.rpcUnbindTel);
        // They are counted anew whenever the panel opens.
        hacker._OnShowEvent.To(
            HackerToolElement.Build(page, "tools.keys", last, Top - 3 * Row, 1, text => hacker.SetPetSystemKeyStr = text),
            static (keys, _) => keys.Initialize(0)
        );
        Press(page, "tools.setKeys", Tone.Green, last, 4, hacker.rpcUpdatePetSystemAsset);
        // Comes last, so that whatever it raises finds the fields above already listening. Those
        // with a begin event get their first number only from that event.
        hacker.Tell();
    }

    /// <summary>
    /// Puts a button on the grid by its row: row 4 gives a y of 126 - 4 * 76 = -178. Only x is
    /// free, so each page chooses its own columns.
    /// </summary>
    public static void Press(SceneObject page, string key, Tone tone, float x, int row, Action press) =>
        page.Button(key, tone, x, Top - row * Row, 240, 50, 18).OnClick.To(press);

    /// <summary>
    /// Returns the field so that the caller can either follow its changes or read its text at a
    /// press.
    /// </summary>
    public static TextField Word(SceneObject page, string key, float x, int row) => page.Field(key, x, Top - row * Row, 240, 44);

    /// <summary>
    /// For numbers without a known beginning: no event is tied to the element, and set gets what is
    /// entered as text.
    /// </summary>
    public static void Number(SceneObject page, string key, float x, int row, int step, Action<string> set) =>
        HackerToolElement.Build(page, key, x, Top - row * Row, step, set);

    /// <param name="begin">With what the number begins whenever the page does. Until then nothing is written over it.</param>
    static void Number<T>(SceneObject page, string key, float x, int row, int step, SceneEvent<T> begin, Action<string> set)
        where T : struct, IConvertible =>
        begin.To(HackerToolElement.Build(page, key, x, Top - row * Row, step, set), static (element, value) =>
            element.Initialize(value.ToDouble(null))
        );
}
