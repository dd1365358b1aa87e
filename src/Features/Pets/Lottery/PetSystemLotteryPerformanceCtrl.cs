/// <summary>Lets the drawn eggs roll out, one after the other.</summary>
public sealed class PetSystemLotteryPerformanceCtrl : Component
{
    /// <summary>
    /// The fewest places in a row, and also the row length at which eggs have full size.
    /// </summary>
    const int Least = 5;

    /// <summary>
    /// The places in use for the present draw, in rolling order; the eggs in it also stand in
    /// _places.
    /// </summary>
    readonly List<PetSystemItemCtrl> _lotteryScriptList = [];

    /// <summary>Those that were ever needed.</summary>
    readonly List<PetSystemItemCtrl> _places = [];

    public required AudioSource Sound { get; init; }

    /// <summary>With the number of eggs as "count", and with how they were drawn: "normal" or "skill".</summary>
    public readonly AnimatorCtrlInfoEvent _OnRewardCountAniEvent = new(),
        _OnShowAniTypeEvent = new();

    public readonly BoolEvent _OnShowWindowEvent = new();

    public static PetSystemLotteryPerformanceCtrl Build(SceneObject scene)
    {
        var item = scene.Cover("Drawn eggs");
        item.Glow("Light", 1000, 620, Palette.Of(0x9A5A10));
        item.Child("Title").At(0, 270, 900, 64).Write("", Styles.Title.Sized(46)).Speak("lottery.got");
        var show = item.Add(new PetSystemLotteryPerformanceCtrl { Sound = item.Add(new AudioSource { Group = HouseSounds.SoundGroup }) });
        item.Button("quest.great", Tone.Green, 0, -276, 240, 64, 24).AsOnlyAnswer().OnClick.To(item, static i => i.Active = false);
        show._OnShowWindowEvent.To(item, static (i, isShown) => (i.Active, i.SiblingIndex) = (isShown, int.MaxValue));
        // A single egg is shown large, at 2.2. Ten have size 1 and get 1.3; eleven need six across
        // and get 1.3 * 5 / 6, about 1.08.
        show._OnRewardCountAniEvent.To(show, static (s, eggs) => s.Run(s.Roll(eggs.value == 1 ? 2.2f : 1.3f * SizeOf(eggs.value))));
        // One that was certain comes with confetti.
        show._OnShowAniTypeEvent.To(item, static (i, drawn) =>
        {
            // Looks at whether the window is open, so the rewards have to be shown before the
            // trigger arrives, or there is no confetti.
            if (drawn.key == "skill" && i.Active)
                EffectPool.Instance.GetEffect(Effects.Confetti, i, i).Play();
        });
        item.Active = false;
        return show;
    }

    public void SetTrigger(string trigger) => _OnShowAniTypeEvent.Raise(new() { key = trigger });

    /// <summary>The more there are, the smaller they lie there.</summary>
    public void ShowRewardWindow(PetSystemBagData eggs)
    {
        Despawn();
        var count = eggs.petSystemItemDatas.Count;
        var (across, size) = (Across(count), SizeOf(count));
        // Rows are rounded up: 7 eggs at 5 across give 11 / 5 = 2. Columns stop at the count, so
        // that a short single row is still centred.
        var (columns, rows) = (Math.Min(across, count), (count + across - 1) / across);
        for (var i = 0; i < count; i++)
        {
            // Places are built only when a draw needs more than any before it, and are used again
            // after that.
            if (i == _places.Count)
                _places.Add(PetSystemItemCtrl.Build(Owner.Child("Egg")));
            var place = _places[i];
            place.Initialize(eggs.petSystemItemDatas[i]);
            place.Toggle.Enabled = false;
            // Centres the grid on zero. Three eggs lie at -170, 0 and 170; with seven, the rows
            // lie at 95 and -95, and both start at -340.
            place.Owner.AnchoredPosition =
                new Vector2((i % across - (columns - 1) / 2f) * 170, ((rows - 1) / 2f - i / across) * 190) * size;
            _lotteryScriptList.Add(place);
        }

        _OnShowWindowEvent.Raise(true);
        _OnRewardCountAniEvent.Raise(new() { key = "count", value = count });
    }

    /// <summary>
    /// Up to 10 eggs stay at 5 across; 20 give the root of 50, rounded up to 8. No eggs still give
    /// 5, so nothing is divided by zero.
    /// </summary>
    static int Across(int count) => Math.Max(Least, (int)Math.Ceiling(Math.Sqrt(count * 2.5)));

    /// <summary>
    /// Without the cast, 5 / 8 would be a whole division and give 0.
    /// </summary>
    static float SizeOf(int count) => (float)Least / Across(count);

    public void Despawn()
    {
        foreach (var place in _places)
            place.CloseItem();
        _lotteryScriptList.Clear();
    }

    IEnumerator<Wait> Roll(float size)
    {
        // All vanish first, or the later eggs would lie there before their turn.
        foreach (var egg in _lotteryScriptList)
            egg.Owner.LocalScale = Vector3.Zero;
        // The loop waits between eggs, and Despawn may clear the list meanwhile; going through a
        // copy keeps that from throwing.
        foreach (var egg in _lotteryScriptList.ToArray())
        {
            Sound.PlayOnce(egg.PetSystemItemData.level == Zelk.Sheets.Pets.MostLevel ? HouseSounds.LevelUp : PetSounds.Plop);
            // Not waited for: the next egg starts after 0.14 or 0.35, while this motion of 0.4 is
            // still under way.
            Run(Motions.Over(0.4, share =>
                {
                    egg.Owner.LocalScale = new Vector3(size * Math.Max(0.01f, Eases.Back(share)));
                    egg.Owner.Angle = (1 - share) * 200;
                }));
            // A good one makes itself heard.
            if (egg.PetSystemItemData.level > 1)
                EffectPool.Instance.GetEffect(Effects.Sparkle, egg.Owner, Owner).Play();
            yield return Wait.Seconds(egg.PetSystemItemData.level > 1 ? 0.35 : 0.14);
        }
    }
}
