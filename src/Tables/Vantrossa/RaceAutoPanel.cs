/*
 * Builds the dialog for automatic bets, with a page for the stakes and one for when to stop. The
 * buttons call methods of VantrossaAutoSpin, and its events write the amounts, the warning and
 * which buttons can be used, so the dialog keeps no stakes of its own. Start and reset lie on the
 * panel below both pages. The dialog closes when the AutoSpiner raises OpenAutoSpinComfirm, not on
 * the click itself.
 */
namespace BetGameModule;

/// <summary>Where the player says how much goes on the longest odds, and how much on the favourites, race after race.</summary>
static class RaceAutoPanel
{
    /// <summary>
    /// The event arrays given to Row need at least this many entries. The boxes are centred for
    /// five, so another number also needs another offset there.
    /// </summary>
    const int Places = 5;

    public static Dialog Build(SceneObject scene, VantrossaAutoSpin auto, AutoSpiner run) =>
        Dialog.Build(scene, "auto.title.table", 820, 540, dialog =>
        {
            dialog.Pages(("race.stakes", page => Stakes(page, auto)), ("race.until", AutoSpinerPanel.AddTo));
            var panel = dialog.Panel;
            var warning = panel.Child("Warning").At(0, -180, 700, 26).Write("", Styles.Text.Sized(17).Colored(Palette.Of(0xFF9A8A)));
            var start = panel.Button("race.start", Tone.Green, 110, -222, 190);
            panel.Button("race.reset", Tone.Violet, -110, -222, 190).OnClick.To(auto, static a => a.ResetAutoSetting());
            auto._OnRoomBetLimit.To(isTooMuch => warning.Text = isTooMuch ? Wording.Of("race.most") : "");
            // Reads the text that the handler above has written, so the upper limit must be
            // reported before the lower one at every check. That also wipes an earlier
            // "race.least", which would otherwise keep the start button locked.
            auto._OnRoomMinBetLimit.To(isTooLittle =>
            {
                start.Usable = !isTooLittle && warning.Text.Length == 0;
                // Who has not begun yet needs no warning.
                if (isTooLittle && auto.GetAllTotalBet() > 0)
                    warning.Text = Wording.Of("race.least");
            });
            start.OnClick.To(auto, static a => a.StartAutoBet());
            // What has been set stays in sight where the table takes no bets: he can begin with the next race.
            run.OpenAutoSpinComfirm.To(dialog, static d => d.Close());
            dialog.AddClose();
        });

    static void Stakes(SceneObject page, VantrossaAutoSpin auto)
    {
        page.Child("About").At(0, 104, 700, 28).Write("", Styles.Text.Sized(17)).Speak("race.autoAbout");
        Row(
            page,
            "race.highest",
            42,
            auto._HighestSettingEvent,
            auto._HighestMinusEvent,
            auto._HighestAddEvent,
            auto.AddHighestAreaValue,
            auto.MinusHighestAreaValue
        );
        Row(
            page,
            "race.lowest",
            -62,
            auto._LowestSettingEvent,
            auto._LowestMinusEvent,
            auto._LowestAddEvent,
            auto.AddLowestAreaValue,
            auto.MinusLowestAreaValue
        );
    }

    /// <summary>
    /// Builds one line of five boxes, each with minus, amount and plus. A click only calls add or
    /// take with the place; the label changes when the matching event in shown comes back.
    /// </summary>
    static void Row(
        SceneObject panel,
        string key,
        float y,
        IntEvent[] shown,
        BoolEvent[] less,
        BoolEvent[] more,
        Action<int> add,
        Action<int> take
    )
    {
        panel.Child(key).At(0, y + 22, 700, 24).Write("", Styles.Small.Sized(17)).Speak(key);
        for (var i = 0; i < Places; i++)
        {
            // The click handlers need a copy of their own: they would all share i, which is 5 once
            // the loop is over.
            var place = i;
            // Places 0, 2 and 4 stand at -292, 0 and 292. A step of 146 leaves 8 between boxes 138
            // wide.
            var box = panel.Child($"{key} {i}").At((i - 2) * 146, y - 18, 138, 44);
            box.Draw(Look.Pill);
            var (minus, plus) = (box.Button("−", Tone.Violet, -49, 0, 38, 38, 24), box.Button("+", Tone.Violet, 49, 0, 38, 38, 24));
            var amount = box.Child("Amount").Fill(40, 0, 40, 0).Write("0", Styles.Text.Sized(18));
            shown[i].To(amount, static (label, value) => label.Text = BetGameTipsItem.UnitConversion(value));
            less[i].To(minus, static (button, may) => button.Usable = may);
            more[i].To(plus, static (button, may) => button.Usable = may);
            minus.OnClick.To(() => take(place));
            plus.OnClick.To(() => add(place));
        }
    }
}
