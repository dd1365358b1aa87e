/// <summary>The chest, and the keys in its lock.</summary>
public sealed class QuestRewardInfo : Component
{
    public enum eQuestRewardState
    {
        eLevelCopper,
        eLevelSilver,
        eLevelGold,
    }

    const int Opened = 2;

    const float Step = 58;

    static readonly Clip Landing = new Clip(0.5f).Move(Motions.Pop(2.2f)).Move(Motions.Fade(0, 1), length: 0.15f);

    Image[] _keys = [];

    public required Image Chest { get; init; }

    public required SceneObject Lock { get; init; }

    public required Label Word { get; init; }

    public eQuestRewardState QuestRewardState
    {
        get;
        set
        {
            field = value;
            Chest.Sprite = Look.Chest((int)value, _isOpen);
        }
    }

    bool _isOpen;

    public static QuestRewardInfo Build(SceneObject parent, float x, float y, float width)
    {
        var item = parent.Child("Chest").At(x, y, width, 300);
        item.Draw(Look.Well);
        var light = item.Child("Light").At(0, 42, 260, 220).Draw(Look.Light);
        (light.IsLight, light.Color, light.Alpha) = (true, Palette.Of(0x9A5A10), 0.8f);
        var chest = item.Child("Box").At(0, 42, 180, 160).Draw(Look.Chest(0, false));
        return item.Add(
            new QuestRewardInfo
            {
                Chest = chest,
                Lock = item.Child("Lock").At(0, -68, width, 54),
                Word = item.Child("Word").At(0, -118, width - 24, 42).Write("", Styles.Text.Sized(16) with { Wrap = true }),
            }
        );
    }

    public void Initialize(QuestRewardInfoData chest)
    {
        _isOpen = chest.status == Opened;
        QuestRewardState = (eQuestRewardState)chest.type;
        Word.Text = Refusals.Text(_isOpen ? "quest.opened" : "quest.keys");
        if (_keys.Length != chest.needKey)
            BuildKeys(chest.needKey);
        for (var i = 0; i < _keys.Length; i++)
            _keys[i].Sprite = Look.KeyOfChest(i < chest.curKey);
    }

    public void UpdateKeyStatus(int value) => _keys[value].Sprite = Look.KeyOfChest(isHeld: true);

    /// <summary>The new key comes to its place in the lock.</summary>
    public void ShowKeyAnimator(int value)
    {
        if ((uint)value >= _keys.Length)
            return;
        UpdateKeyStatus(value);
        _keys[value].Owner.Get<StateMachine>()!.Play("Land");
        EffectPool.Instance.GetEffect(Effects.Sparkle, _keys[value].Owner, _keys[value].Owner).Play();
    }

    void BuildKeys(int count)
    {
        foreach (var old in Lock.Children.ToArray())
            old.Destroy();
        _keys =
        [
            .. Enumerable
                .Range(0, count)
                .Select(place =>
                {
                    var key = Lock.Child("Key").At((place - (count - 1) / 2f) * Step, 0).Draw(Look.KeyOfChest(false));
                    key.Owner.Add(
                        new StateMachine
                        {
                            Controller = new Controller().State("Rest").State("Land", Landing).AtEnd(from: "Land", to: "Rest"),
                        }
                    );
                    return key;
                }),
        ];
    }
}
