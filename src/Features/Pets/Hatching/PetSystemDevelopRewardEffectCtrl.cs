/*
 * Plays the opening of an egg as a cover over the scene: three knocks, a shell that breaks in two,
 * a pet that grows out of it, and at the end its name, the gold and one button that destroys the
 * cover. Build sets up egg, nest, light and hidden pet and ties the component's own events to
 * them. Init must follow with the reward; it notes the gold, hands over the pet and starts Hatch,
 * the coroutine that runs the show. Hatch takes the gold and the mark for a new pet from fields,
 * and the pet from its figure.
 */
using Zelk.Sheets;

/// <summary>The egg breaks, and somebody looks out.</summary>
public sealed class PetSystemDevelopRewardEffectCtrl : Component
{
    const string Born = "Born",
        Better = "Born_Levelup";

    string _gold = "";
    /// <summary>
    /// Set through _OnRedDotEvent, which Init raises after the show has been started. That is in
    /// time, because Hatch first reads it after the three knocks and their waits.
    /// </summary>
    bool _isNew;

    /// <summary>With the pet; sometimes there is only gold.</summary>
    public readonly PetSystemItemDataEvent _OnPassItemData = new();

    /// <summary>Begins the show, which is a greater one where the pet is better than its egg.</summary>
    public readonly AnimatorCtrlInfoEvent _OnAnimatorCtrlInfoEvent = new();

    /// <summary>The album has no such pet yet.</summary>
    public readonly SceneEvent _OnRedDotEvent = new();

    /// <param name="place">Where the egg lay.</param>
    public static PetSystemDevelopRewardEffectCtrl Build(SceneObject scene, SingleHoleBase place)
    {
        var item = scene.Cover("Birth");
        var light = item.Glow("Light", 900, 900, Palette.Of(0xFFB84A));
        light.LocalScale = new Vector3(0.3f, 0.3f, 1);
        var egg = EggFigure.Build(item, 0, -30, 360);
        egg.LayEgg(PetThing.Find(place.Egg));
        egg.LayNest(place.Nest);
        egg.IsReady = true;
        var pet = PetFigure.Build(item, 0, -30, 300);
        pet.Owner.Active = false;
        var birth = item.Add(new PetSystemDevelopRewardEffectCtrl());
        birth._OnPassItemData.To(pet, static (p, born) =>
        {
            if (Pets.Find(born!.id) is { } known)
                p.Show(known);
        });
        birth._OnRedDotEvent.To(birth, static b => b._isNew = true);
        birth._OnAnimatorCtrlInfoEvent.To(birth, (b, show) => b.Run(b.Hatch(place, egg, pet, light, show.key == Better)));
        return birth;
    }

    public void Init(DevFinalReward reward)
    {
        _gold = reward.gold > 0 ? $"🥇 +{reward.gold}" : "";
        // Kept until Hatch calls Forget once the pet is out, so a show that is broken off before
        // then leaves the prize noted.
        UnseenPrize.Keep(reward.petInfo is { } won && Pets.Find(won.id) is { } pet ? $"🐣 {Wording.Of(pet.Name)} {_gold}" : _gold);
        if (reward.petInfo is { } born)
            _OnPassItemData.Raise(born);
        _OnAnimatorCtrlInfoEvent.Raise(new() { key = reward.petUpgrade ? Better : Born });
        if (reward.isNew)
            _OnRedDotEvent.Raise();
    }

    /// <param name="pet">Shows nobody where there is only gold.</param>
    IEnumerator<Wait> Hatch(SingleHoleBase place, EggFigure egg, PetFigure pet, SceneObject light, bool isBetter)
    {
        var sound = Owner.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        for (var knock = 0; knock < 3; knock++)
        {
            sound.PlayOnce(PetSounds.Knock);
            // The shaking grows from 7 to 13 to 19 as knock runs from 0 to 2.
            yield return Wait.For(Motions.Shake(7 + knock * 6).Over(egg.Owner, 0.35));
            yield return Wait.Seconds(0.12);
        }

        egg.Shell.Active = false;
        sound.PlayOnce(HouseSounds.LevelUp);
        Owner.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks)).Emit(isBetter ? 120 : 40);
        Owner.Child("Paper").At(0, -60).Add(new Burst(BurstStyles.Confetti)).Emit(_isNew || isBetter ? 140 : 40);
        // Both halves lie where the egg lay, behind the rim of its nest, and the lower one stays there.
        var (foot, lid) = (Half(isTop: false), Half(isTop: true));
        foot.SiblingIndex = lid.SiblingIndex = egg.Shell.SiblingIndex;
        if (pet.Pet is { } born)
        {
            pet.Owner.Active = true;
            pet.Show(born);
        }

        var size = pet.Owner.LocalScale;
        // The lid flies in an arc: it starts at height -8, peaks near 36 at a share of about 0.375
        // and ends at -86, 167 to the right and turned by -150. The light grows from 0.3 to 1.2
        // meanwhile.
        yield return Wait.For(Motions.Over(0.7, share =>
            {
                (lid.AnchoredPosition, lid.Angle) = (new Vector2(share * 167, -8 + 233 * share - 311 * share * share), -share * 150);
                pet.Owner.LocalScale = size * Math.Max(0.01f, Eases.Back(share));
                light.LocalScale = new Vector3(0.3f + share * 0.9f);
            }));
        // Both halves are children of egg.Owner, so they vanish with it.
        egg.Owner.Active = false;
        UnseenPrize.Forget();
        List<string> words = [];
        if (pet.Pet is { } known)
        {
            pet.Stroke();
            Owner.Child("Name").At(0, 262, 800, 80).Write("", Styles.Title.Sized(64)).Speak(known.Name);
            Owner.Stars(known.Level, 0, 206, 34);
            if (isBetter)
                words.Add(Wording.Of("pets.better"));
            if (_isNew)
                words.Add($"🔴 {Wording.Of("pets.new")}");
            // Said when the pet is neither better nor new.
            if (words.Count == 0)
                words.Add(Wording.Of("pets.again"));
        }

        words.Add(_gold);
        Owner.Child("Text").At(0, -216, 1000, 36).Write(string.Join("    ", words), Styles.Text.Sized(23) with { Outline = 2 });
        Owner.Button("pets.welcome", Tone.Green, 0, -284, 240, 64, 24).AsOnlyAnswer().OnClick.To(Owner, static i => i.Destroy());

        SceneObject Half(bool isTop)
        {
            var half = egg.Owner.Child(isTop ? "Top" : "Foot").At(0, -8, 130, 160);
            half.Draw(NestLook.Shell(place.Egg, isTop));
            return half;
        }
    }
}
