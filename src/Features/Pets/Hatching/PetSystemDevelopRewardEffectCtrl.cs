using Zelk.Sheets;

/// <summary>The egg breaks, and somebody looks out.</summary>
public sealed class PetSystemDevelopRewardEffectCtrl : Component
{
    /// <summary>With whoever it is; nobody where there is only gold.</summary>
    public readonly PetSystemItemDataEvent _OnPassItemData = new();

    /// <summary>With "Born_Levelup" for one that is better than its egg, else with "Born".</summary>
    public readonly AnimatorCtrlInfoEvent _OnAnimatorCtrlInfoEvent = new();

    /// <summary>The player has none like it.</summary>
    public readonly SceneEvent _OnRedDotEvent = new();

    public static void Init(SceneObject scene, SingleHoleBase place, DevFinalReward reward)
    {
        var item = scene.Cover("Birth");
        var show = item.Add(new PetSystemDevelopRewardEffectCtrl());
        var (pet, words) = ((Pet?)null, "pets.again");
        show._OnPassItemData.To(born => pet = Pets.Find(born!.id));
        show._OnRedDotEvent.To(() => words = "pets.new");
        show._OnAnimatorCtrlInfoEvent.To(birth =>
        {
            if (birth.key == "Born_Levelup")
                words = "pets.better";
        });
        show.Init(reward);
        UnseenPrize.Keep(pet is null ? $"🥇 {reward.gold}" : $"🐣 {Refusals.Text(pet.Name)}, 🥇 {reward.gold}");
        show.Run(Hatch(item, place, pet, words, reward.gold));
    }

    public void Init(DevFinalReward reward)
    {
        if (reward.petInfo is not null)
            _OnPassItemData.Raise(reward.petInfo);
        if (reward.isNew)
            _OnRedDotEvent.Raise();
        _OnAnimatorCtrlInfoEvent.Raise(new() { key = reward.petUpgrade ? "Born_Levelup" : "Born" });
    }

    /// <param name="pet">Sometimes there is only gold.</param>
    /// <param name="praise">What is said of the pet.</param>
    static IEnumerator<Wait> Hatch(SceneObject item, SingleHoleBase place, Pet? pet, string praise, int gold)
    {
        var sound = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var light = item.Glow("Light", 900, 900, Palette.Of(0xFFB84A));
        light.LocalScale = new Vector3(0.3f, 0.3f, 1);
        var egg = EggFigure.Build(item, 0, -30, 360);
        egg.Show(place.Egg, place.Nest, isReady: true);
        for (var knock = 0; knock < 3; knock++)
        {
            sound.PlayOnce(PetSounds.Knock);
            yield return Wait.For(Motions.Shake(7 + knock * 6).Over(egg.Owner, 0.35));
            yield return Wait.Seconds(0.12);
        }

        egg.Shell.Active = false;
        sound.PlayOnce(HouseSounds.LevelUp);
        item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks)).Emit(40);
        item.Child("Paper").At(0, -60).Add(new Burst(BurstStyles.Confetti)).Emit(praise != "pets.again" ? 140 : 40);
        // Both halves lie where the egg lay, behind the rim of its nest, and the lower one stays there.
        var (foot, lid) = (Half(isTop: false), Half(isTop: true));
        foot.SiblingIndex = lid.SiblingIndex = egg.Shell.SiblingIndex;
        var born = PetFigure.Build(item, 0, -30, 300);
        born.Owner.Active = pet is not null;
        if (pet is not null)
            born.Show(pet);
        var size = born.Owner.LocalScale;
        yield return Wait.For(Motions.Over(0.7, share =>
            {
                (lid.AnchoredPosition, lid.Angle) = (new Vector2(share * 167, -8 + 233 * share - 311 * share * share), -share * 150);
                born.Owner.LocalScale = size * Math.Max(0.01f, Eases.Back(share));
                light.LocalScale = new Vector3(0.3f + share * 0.9f);
            }));
        egg.Owner.Active = false;
        UnseenPrize.Forget();
        var words = "";
        if (pet is not null)
        {
            born.Stroke();
            item.Child("Name").At(0, 262, 800, 80).Write("", Styles.Title.Sized(64)).Speak(pet.Name);
            item.Stars(pet.Level, 0, 206, 34);
            words = $"{Refusals.Text(praise)}    ";
        }

        item.Child("Text").At(0, -216, 1000, 36).Write($"{words}🥇 +{gold}", Styles.Text.Sized(23) with { Outline = 2 });
        item.Button("pets.welcome", Tone.Green, 0, -284, 240, 64, 24).AsOnlyAnswer().OnClick.To(item, static i => i.Destroy());

        SceneObject Half(bool isTop)
        {
            var half = egg.Owner.Child(isTop ? "Top" : "Foot").At(0, -8, 130, 160);
            half.Draw(NestLook.Shell(place.Egg, isTop));
            return half;
        }
    }
}
