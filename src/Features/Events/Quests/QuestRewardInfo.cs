/// <summary>The chest, and the keys in its lock.</summary>
public sealed class QuestRewardInfo : QuestView<QuestRewardInfo.eQuestRewardState, QuestRewardInfo.QuestStateEvent>
{
    /// <summary>
    /// The server's type is cast to this, and the number goes on to Look.Chest as the metal, so the
    /// order counts: 0 is copper, 1 silver, 2 gold.
    /// </summary>
    public enum eQuestRewardState
    {
        eLevelCopper,
        eLevelSilver,
        eLevelGold,
    }

    public sealed class QuestStateEvent : QuestStateEntry<eQuestRewardState>
    {
        /// <summary>For each place in the lock: with its colour, and that a key comes there.</summary>
        public readonly List<ColorEvent> OnKeyState = [];
        public readonly List<SceneEvent> OnKeyAnimator = [];

        /// <summary>With the chest's own state, as the server tells it.</summary>
        public readonly IntEvent QuestRewardState = new();

        public readonly SceneEvent ShowQuestIsOpend = new();
    }

    /// <summary>
    /// The chest's status at which the word changes to "quest.opened" and the open picture is
    /// drawn.
    /// </summary>
    const int Opened = 2;

    /// <summary>
    /// The widest distance between two keys, and the one at which a key has its full size.
    /// </summary>
    const float Step = 58;

    static readonly SkiaSharp.SKColorF Missing = Palette.Of(0x53513A);

    static readonly Clip Landing = new Clip(0.5f).Move(Motions.Pop(2.2f)).Move(Motions.Fade(0, 1), length: 0.15f);

    public required SceneObject Lock { get; init; }

    public eQuestRewardState QuestRewardState
    {
        get => _CurrentState.State;
        set => Enter(value);
    }

    public static QuestRewardInfo Build(SceneObject parent, float x, float y, float width)
    {
        var item = parent.Child("Chest").At(x, y, width, 300);
        item.Draw(Look.Well);
        var light = item.Child("Light").At(0, 42, 260, 220).Draw(Look.Light);
        (light.IsLight, light.Color, light.Alpha) = (true, Palette.Of(0x9A5A10), 0.8f);
        var chest = item.Child("Box").At(0, 42, 180, 160).Draw(Look.Chest(0, false));
        var info = item.Add(new QuestRewardInfo { Lock = item.Child("Lock").At(0, -68, width, 54) });
        var word = item.Child("Word").At(0, -118, width - 24, 42).Write("", Styles.Text.Sized(16) with { Wrap = true });
        // The entries of all metals drive the same word and picture, so whichever entry is raised
        // last decides what is seen.
        foreach (var entry in info._StateEvents)
        {
            var metal = (int)entry.State;
            word.Follow(entry.QuestRewardState, static status => Wording.Of(status == Opened ? "quest.opened" : "quest.keys"));
            entry.OnEvent.To(chest, c => c.Sprite = Look.Chest(metal, isOpen: false));
            entry.ShowQuestIsOpend.To(chest, c => c.Sprite = Look.Chest(metal, isOpen: true));
        }

        return info;
    }

    public void Initialize(QuestRewardInfoData chest)
    {
        var before = _CurrentState;
        Choose((eQuestRewardState)chest.type);
        // The events belong to a metal's entry, but the keys hang in the one Lock. After copper,
        // silver and copper again, copper's lists would still point to destroyed keys although the
        // count fits, so a change of metal rebuilds too.
        if (_CurrentState != before || _CurrentState.OnKeyState.Count != chest.needKey)
            BuildKeys(chest.needKey);
        _CurrentState.QuestRewardState.Raise(chest.status);
        // This draws the chest closed, so it has to come before ShowQuestIsOpend, or an opened
        // chest would end up closed.
        _CurrentState.OnEvent.Raise();
        if (chest.status == Opened)
            _CurrentState.ShowQuestIsOpend.Raise();
        // Places count from 0: with needKey 5 and curKey 3, places 0 to 2 are white and 3 and 4
        // have the missing colour.
        foreach (var (place, key) in _CurrentState.OnKeyState.Index())
            key.Raise(place < chest.curKey ? SkiaSharp.SKColors.White : Missing);
    }

    /// <summary>
    /// The value is a place counted from 0; one outside the lock is ignored.
    /// </summary>
    public void UpdateKeyStatus(int value) => _CurrentState.OnKeyState.ElementAtOrDefault(value)?.Raise(SkiaSharp.SKColors.White);

    /// <summary>The new key comes to its place in the lock.</summary>
    public void ShowKeyAnimator(int value) => _CurrentState.OnKeyAnimator.ElementAtOrDefault(value)?.Raise();

    void BuildKeys(int count)
    {
        foreach (var old in Lock.Children.ToArray())
            old.Destroy();
        _CurrentState.OnKeyState.Clear();
        _CurrentState.OnKeyAnimator.Clear();
        // Many keys are smaller.
        var step = Math.Min(Step, Lock.Size.X / Math.Max(1, count));
        // Size shrinks with the distance: in a lock 220 wide, 5 keys stand 44 apart at 44/58 of
        // their size, while 3 keep the full 58.
        var size = Look.KeyOfChest.Size.X * step / Step;
        for (var place = 0; place < count; place++)
        {
            // Centres the row on 0: 4 keys at a step of 55 stand at -82.5, -27.5, 27.5 and 82.5.
            var key = Lock.Child("Key").At((place - (count - 1) / 2f) * step, 0, size, size).Draw(Look.KeyOfChest);
            var moves = key.Owner.Add(
                new StateMachine { Controller = new Controller().State("Rest").State("Land", Landing).AtEnd(from: "Land", to: "Rest") }
            );
            var (colour, landing) = (new ColorEvent(), new SceneEvent());
            colour.To(key, static (k, told) => k.Color = told);
            landing.To(moves, static m =>
            {
                m.Play("Land");
                EffectPool.Instance.GetEffect(Effects.Sparkle, m.Owner, m.Owner).Play();
            });
            // Both lists grow together, one entry for each place, so that the same index means the
            // same key in UpdateKeyStatus and ShowKeyAnimator.
            _CurrentState.OnKeyState.Add(colour);
            _CurrentState.OnKeyAnimator.Add(landing);
        }
    }
}
