using BetGameModule;
using Zelk.Sheets;

/// <summary>What a table says in passing, in one place and one thing at a time.</summary>
static class PassingTips
{
    static readonly Controller Calling = new Controller()
        .State("Stay", new Clip(0.3f).Move(Motions.Pop(0.4f)))
        .State(
            "Pass",
            new Clip(1.7f)
                .Move(Motions.Pop(0.4f), length: 0.3f)
                .Move(Motions.Fade(1, 0), 1.4f, 0.3f)
                .At(1.68f, static item =>
                {
                    item.Active = false;
                    TipsController.Instance.EffectStopEvent();
                })
        )
        .State(
            "Turn",
            new Clip(3, loops: true).Move(Motions.Pop(0.7f), length: 0.3f).At(2.98f, static _ => TipsController.Instance.NextLoopTips())
        )
        .On("Stop", to: "Pass")
        .On("Loop", to: "Turn");

    /// <summary>The name under which a scene asks for what is read while one can only wait.</summary>
    public const string Waiting = "waiting";

    /// <param name="keys">Of the texts, which are called by their numbers from 1 on.</param>
    public static TipsController Build(TableParts parts, int layer, params string[] keys)
    {
        var item = parts.Scene.Child("Tip").At(0, 60, 760, 84);
        item.Add(new Group { Layer = layer, Touchable = false });
        item.Draw(TableLook.Plate);
        var words = item.Child("Words").Fill(24, 4, 24, 4).Write("", Styles.Golden.Sized(36) with { Wrap = true, LineHeight = 1 });
        item.Add(new StateMachine { Controller = Calling });
        item.Active = false;
        var tips = parts.Scene.Child("Tips").Add(new TipsController { Tips = item, TipsText = words });
        tips.Parameter = new()
        {
            Langues = [.. Texts.Languages.Select(LanguageDec.Language)],
            Table = [.. keys.Select(static (key, i) => new TipsMultiLanguageParameter.KeyValuesPair($"{i + 1}", Texts.All[key]))],
        };
        parts.Managers.Starter.OnStart.To(tips, static t =>
        {
            t.LanguageCode = SystemProxy.Instance.LanguageCode;
            t.Parameter = t.Parameter with { LoopTable = [new(Waiting, [Wording.Of("table.wait"), Wording.Of("table.soon")])] };
        });
        return tips;
    }
}
