/*
 * Fills a page with two switches and, for each, a row of drop-down lists, one list to a reel. The
 * source of results decides who reads them: a SlotToolSpecialItem for the engine on this machine,
 * a GameToolSpecialItem for the others. Both get the same controls, and each way adds its own pair
 * of buttons, one to order and one to leave it to chance again.
 */
using SlotModule;

/// <summary>A list of rows for each reel: where bonus symbols and scatters are to lie.</summary>
static class RowTools
{
    /// <summary>
    /// The widest distance between two reels' lists; with many reels they move closer together.
    /// </summary>
    const float Step = 190;

    public static void Fill(SceneObject page)
    {
        var sheet = SlotsMachine.Instance.Sheet;
        // Place 0 means any row, so a list's index is also the row's number: three rows give four
        // entries, and index 2 is row 2.
        string[] rows = [Wording.Of("tools.anyRow"), .. Enumerable.Range(1, sheet.Rows).Select(static row => $"{row}")];
        var (special, scatter) = (Switch("tools.bonusRows", 140), Switch("tools.scatterRows", 0));
        // The lists of the lower line open over what stands below them.
        var (scatterLists, specialLists) = (Lists(-54), Lists(86));
        if (SlotsMachine.Instance._BackendType == BackendType.Dll)
        {
            var chooser = page.Add(
                new SlotToolSpecialItem
                {
                    SpecialToggle = special,
                    ScatterToggle = scatter,
                    Speciallayout = specialLists,
                    Scatterlayout = scatterLists,
                }
            );
            // Free games have rows of their own.
            var heading = page.Child("Heading").At(0, -200, 700, 30).Write("", Styles.Small);
            var kinds = page.Add(new SlotToolSpecialPage());
            kinds.MGLayout.To(heading, static (h, _) => h.Text = Wording.Of("tools.inMain"));
            kinds.FGLayout.To(heading, static (h, _) => h.Text = Wording.Of("tools.inFree"));
            // The heading is empty until a layout event comes, so main game is asked for each time
            // the page is shown, after both handlers are attached.
            page.WhenShown(() => kinds.ShowGameLayout(true));
            // The list shows that something else is in force now.
            Press("tools.order", Tone.Green, -120, () =>
            {
                chooser.Setting();
                SlotToolProxy.Instance.ShowSpecialLayout(false);
            });
            Press("tools.chance", Tone.Grey, 120, () =>
            {
                // Closing the chooser comes first, then the proxy's three row lists are emptied,
                // so that later orders carry no chosen rows.
                chooser.CloseTool();
                SlotToolProxy.Instance.ForgetRows();
            });
            return;
        }

        var served = page.Add(
            new GameToolSpecialItem
            {
                SpecialToggle = special,
                ScatterToggle = scatter,
                Speciallayout = specialLists,
                Scatterlayout = scatterLists,
            }
        );
        Press("tools.order", Tone.Green, -120, () =>
        {
            // IsHackerBonus is read only after this call. If it is off then, an empty order goes
            // out and chance decides.
            served.Btnclick();
            SlotToolProxy.Instance.Bring(GameToolProxy.IsHackerBonus ? GameToolProxy.WithRows("""{ "special": {} }""") : "");
        });
        Press("tools.chance", Tone.Grey, 120, static () =>
        {
            // The flag goes down before Bring, so nothing that runs during the order still finds
            // it raised.
            GameToolProxy.IsHackerBonus = false;
            SlotToolProxy.Instance.Bring("");
        });

        Toggle Switch(string key, float y)
        {
            page.Child(key).At(-60, y, 400, 40).Write("", Styles.Text.Sized(20)).Speak(key);
            return page.Switch(200, y);
        }

        DropDownController[] Lists(float y) =>
            [
                .. Enumerable
                    .Range(0, sheet.Reels)
                    .Select(reel =>
                    {
                        // Centres the lists about 0. Five reels stand 190 apart, from -380 to 380,
                        // each 176 wide; six have only 1080 / 6 = 180, so they run from -450 to
                        // 450. Dividing by 2f keeps the half step that an even number of reels
                        // needs.
                        var list = page.DropDown(
                            (reel - (sheet.Reels - 1) / 2f) * Math.Min(Step, 1080f / sheet.Reels),
                            y,
                            Math.Min(Step, 1080f / sheet.Reels) - 14
                        );
                        list.SetDropDownData(rows, 0);
                        return list;
                    }),
            ];

        void Press(string key, Tone tone, float x, Action press) => page.Button(key, tone, x, -250, 220, 54, 18).OnClick.To(press);
    }
}
