/// <summary>Lets the drawn eggs roll out, one after the other.</summary>
public sealed class PetSystemLotteryPerformanceCtrl : Component
{
    const int Columns = 5,
        Most = 10;

    readonly List<PetSystemItemCtrl> _lotteryScriptList = [];

    public required PetSystemItemCtrl[] Places { get; init; }

    public required AudioSource Sound { get; init; }

    string _trigger = "normal";

    public static PetSystemLotteryPerformanceCtrl Build(SceneObject scene)
    {
        var item = scene.Cover("Drawn eggs");
        item.Glow("Light", 1000, 620, Palette.Of(0x9A5A10));
        item.Child("Title").At(0, 270, 900, 64).Write("", Styles.Title.Sized(46)).Speak("lottery.got");
        var show = item.Add(
            new PetSystemLotteryPerformanceCtrl
            {
                Sound = item.Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                Places = [.. Enumerable.Range(0, Most).Select(_ => PetSystemItemCtrl.Build(item.Child("Egg")))],
            }
        );
        foreach (var place in show.Places)
            place.Toggle.Enabled = false;
        item.Button("quest.great", Tone.Green, 0, -276, 240, 64, 24).AsOnlyAnswer().OnClick.To(item, static i => i.Active = false);
        item.Active = false;
        return show;
    }

    public void SetTrigger(string trigger) => _trigger = trigger;

    /// <summary>Nobody draws more than ten at once.</summary>
    public void ShowRewardWindow(PetSystemBagData eggs)
    {
        Despawn();
        Owner.Active = true;
        Owner.SiblingIndex = int.MaxValue;
        var count = Math.Min(Most, eggs.petSystemItemDatas.Count);
        var (columns, rows) = (Math.Min(Columns, count), (count + Columns - 1) / Columns);
        for (var i = 0; i < count; i++)
        {
            var place = Places[i];
            place.Initialize(eggs.petSystemItemDatas[i]);
            place.Owner.AnchoredPosition = new Vector2((i % Columns - (columns - 1) / 2f) * 170, ((rows - 1) / 2f - i / Columns) * 190);
            _lotteryScriptList.Add(place);
        }

        Run(Roll(count == 1 ? 2.2f : 1.3f));
    }

    public void Despawn()
    {
        foreach (var place in Places)
            place.CloseItem();
        _lotteryScriptList.Clear();
    }

    IEnumerator<Wait> Roll(float size)
    {
        foreach (var egg in _lotteryScriptList)
            egg.Owner.LocalScale = Vector3.Zero;
        if (_trigger == "skill")
            EffectPool.Instance.GetEffect(Effects.Confetti, Owner, Owner).Play();
        foreach (var egg in _lotteryScriptList.ToArray())
        {
            Sound.PlayOnce(egg.PetSystemItemData.level == Zelk.Sheets.Pets.MostLevel ? HouseSounds.LevelUp : PetSounds.Plop);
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
