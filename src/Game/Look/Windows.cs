/// <summary>The windows that every scene can open, by the names under which they are asked for.</summary>
public static class Windows
{
    const int AboveAll = 100;

    /// <summary>How far above the middle a message window reaches.</summary>
    public const float Top = 175;

    /// <summary>The curtain is never quite clear: what can't be seen lets presses through, and a quick second one would reach the scene.</summary>
    internal static readonly Controller Opening = new Controller().State(
        "Open",
        new Clip(0.28f).Move("Panel", Motions.Pop(0.7f)).Move("Curtain", Motions.Fade(0.01f, 1), length: 0.2f)
    );

    static readonly Controller Passing = new Controller().State(
        "Pass",
        new Clip(3).Move("Panel", Motions.Slide(0, -30), length: 0.25f).Move("Panel", Motions.Pop(0.8f), length: 0.25f)
    );

    /// <summary>Builds the manager and its templates under an object that fills the screen.</summary>
    /// <param name="addMore">Adds templates of others.</param>
    public static void Build(SceneObject parent, Action<SceneObject> addMore)
    {
        var root = parent.Child("Windows").Fill();
        Add(root, "Alert", item => Modal(item, isQuestion: false, canClose: true));
        Add(root, "Confirm", item => Modal(item, isQuestion: true, canClose: true));
        Add(root, "Maintenance", item => Modal(item, isQuestion: false, canClose: false));
        Add(root, "Update", item => Modal(item, isQuestion: false, canClose: false));
        Add(root, "Prompt", item => Prompt(item, "💬", Tone.Indigo));
        Add(root, "PromptSuccess", item => Prompt(item, "✅", Tone.Green));
        Add(root, "PromptGift", item => Prompt(item, "🎁", Tone.Red, isHeard: true));
        Add(root, "PromptQuest", item => Prompt(item, "🪙", Tone.Violet, isHeard: true));
        addMore(root);
        PageReader.Build(root, AboveAll - 1);
        LargePicture.Build(root, AboveAll - 1);
        FocusFrame.Build(root, AboveAll + 2);
        root.Add(new WindowPool());
        root.Add(new WindowManager());
    }

    /// <summary>Also at once where a game lets its own time creep or stand still.</summary>
    internal static void Move(this SceneObject window, Controller plan) =>
        window.Add(new AnimatorRealTime { animators = [window.Add(new StateMachine { Controller = plan, RunsByItself = false })] });

    internal static void Add(SceneObject root, string name, Recipe build) =>
        root.Child($"Pool {name}").Fill().Add(new Pool { Template = name, Build = build });

    static void Modal(SceneObject item, bool isQuestion, bool canClose)
    {
        item.Fill().Add(new Group { Layer = AboveAll });
        item.Curtain();
        var panel = item.Child("Panel").At(0, 10, 620, 330);
        panel.AsPanel(Palette.Night);
        var title = panel.Child("Title").At(0, 118, 540, 50);
        var titleText = title.Write("", Styles.Golden.Sized(32));
        var content = panel.Child("Content").At(0, 18, 530, 142).Write("", Styles.Reading.Sized(26));
        var first = panel.Button("", Tone.Green, isQuestion ? 130 : 0, -112, 210, 60);
        var window = item.Add(new Window());
        window._TitleSet.To(titleText, static (label, text) => label.Text = text);
        window._OnTitleObjShow.To(title, static (t, shown) => t.Active = shown);
        window._ContentSet.To(content, static (label, text) => label.Text = text);
        window._FirstButtonNameSet.To(first.TextOf(), static (label, text) => label.Text = text);
        first.IsDefault = true;
        first.OnClick.To(window, static w => w.Confirm());
        if (isQuestion)
        {
            var second = panel.Button("", Tone.Grey, -130, -112, 210, 60);
            window._SecondButtonNameSet.To(second.TextOf(), static (label, text) => label.Text = text);
            window._OnSecondLeadsOn.To(leadsOn => (first.Key, second.Key) = leadsOn ? (Key.Escape, Key.None) : (Key.None, Key.Escape));
            second.OnClick.To(window, static w => w.Cancel());
        }
        else if (canClose)
            first.Key = Key.Escape;
        if (!isQuestion)
            Ring(item);

        // The enter key answers, whatever was written into before.
        item.Add(new GameObjectActiveEvent())._OnEnableEvent.To(first, static b => World.Current.Keys.Enter(b));
        if (!canClose)
            first.TextOf().Text = "OK";
        item.Move(Opening);
    }

    static void Ring(SceneObject item) =>
        item.Add(
            new AudioSource
            {
                Group = HouseSounds.SoundGroup,
                Clip = HouseSounds.Message,
                FollowsKey = true,
                PlaysWhenShown = true,
            }
        );

    static void Prompt(SceneObject item, string emoji, Tone tone, bool isHeard = false)
    {
        item.Fill().Add(new Group { Layer = AboveAll + 1, Touchable = false });
        // As high as nothing else stands, so that no window's title is covered.
        var panel = item.Child("Panel").Corner(0.5f, 1);
        (panel.AnchoredPosition, panel.Size) = (new Vector2(0, -4), new Vector2(620, 74));
        panel.Draw(Look.Button(tone, 74));
        panel.Emoji(emoji, -262, 0, 42);
        var content = panel.Child("Content").Fill(86, 6, 30, 6).Write("", Styles.Reading.Sized(21));
        var window = item.Add(new Window());
        window._ContentSet.To(content, static (label, text) => label.Text = text);
        if (isHeard)
            Ring(item);
        item.Move(Passing);
    }
}
