/*
 * Builds the banner that pops up with a short message, and the TipsController that fills it; the
 * clip plays for 1.7 seconds and puts the banner away itself.
 */
using BetGameModule;
using Zelk.Sheets;

/// <summary>Says in passing when bets are taken, when no more are, and when they are paid.</summary>
static class DiceTips
{
    /// <summary>
    /// The order counts: Build numbers the keys from "1", so "table.bet" becomes "1" and
    /// "table.celebrate" "3".
    /// </summary>
    static readonly string[] Keys = ["table.bet", "table.show", "table.celebrate"];

    static readonly Controller Calling = new Controller()
        .State(
            "Call",
            new Clip(1.7f)
                .Move(Motions.Pop(0.4f), length: 0.3f)
                .Move(Motions.Fade(1, 0), 1.4f, 0.3f)
                .At(1.68f, static item =>
                {
                    // Happens at 1.68, within the clip, when the fade has nearly ended.
                    item.Active = false;
                    TipsController.Instance.EffectStopEvent();
                })
        )
        .On("Stop", from: "Call", to: "Call");

    /// <summary>
    /// The banner starts inactive. Its language code is set only when OnStart fires.
    /// </summary>
    public static TipsController Build(TableParts parts)
    {
        var item = parts.Scene.Child("Tip").At(0, 60, 620, 84);
        item.Add(new Group { Layer = 12, Touchable = false });
        item.Draw(TableLook.Plate);
        var words = item.Child("Words").Fill(24, 4, 24, 4).Write("", Styles.Golden.Sized(36));
        item.Add(new StateMachine { Controller = Calling });
        item.Active = false;
        var tips = parts.Scene.Child("Tips").Add(new TipsController { Tips = item, TipsText = words });
        tips.Parameter = new()
        {
            Langues = [.. Texts.Languages.Select(LanguageDec.Language)],
            Table = [.. Keys.Select(static (key, i) => new TipsMultiLanguageParameter.KeyValuesPair($"{i + 1}", Texts.All[key]))],
        };
        parts.Managers.Starter.OnStart.To(tips, static t => t.LanguageCode = SystemProxy.Instance.LanguageCode);
        return tips;
    }
}
