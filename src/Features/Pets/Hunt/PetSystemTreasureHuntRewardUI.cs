/// <summary>Who has found what.</summary>
public sealed class PetSystemTreasureHuntRewardUI : Component
{
    /// <summary>
    /// Kept from SetUp until the window closes, because only then do the coins fly.
    /// </summary>
    int _chips;
    string _petId = "";

    public required ScenePlaces Places { get; init; }

    /// <summary>With the opened chest, and with the portrait of the pet that has found it.</summary>
    public readonly SpriteEvent _OnChestLevelEvent = new(),
        _OnPetImgEvent = new();

    /// <summary>With the chips that were in it.</summary>
    public readonly IntEvent OnPrize = new();

    public readonly SceneEvent _OnOpenLayoutEvent = new(),
        _OnCloseLayoutEvent = new();

    /// <summary>What has happened, and what comes.</summary>
    public readonly StringEvent _OnContentEvent = new(),
        _OnContentDayEvent = new();

    /// <summary>
    /// Builds the window once and leaves it hidden; each SetUp fills and opens the same one again.
    /// The handlers read _petId and _chips from the window, so they show the latest reward.
    /// </summary>
    public static PetSystemTreasureHuntRewardUI Build(ScenePlaces places)
    {
        var item = places.Scene.Cover("Treasure");
        item.Glow("Light", 900, 700, Palette.Of(0xB06A14));
        var sound = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var window = item.Add(new PetSystemTreasureHuntRewardUI { Places = places });
        var chest = item.Child("Chest").At(130, -10, 330, 294).Draw(Look.Chest(0, isOpen: true).Scaled(2));
        chest.Follow(window._OnChestLevelEvent);
        var pet = PetFigure.Build(item, -170, -40, 230);
        item.Child("Prize")
            .At(0, 206, 800, 70)
            .Write("", Styles.Title.Sized(54))
            .Follow(window.OnPrize, static chips => chips > 0 ? $"🪙 {chips:N0}" : "");
        var words = item.Child("Words").At(0, 276, 1100, 60).Write("", Styles.Golden.Sized(38));
        var later = item.Child("Later").At(0, -214, 1000, 34).Write("", Styles.Text.Sized(20));
        words.Follow(window._OnContentEvent);
        later.Follow(window._OnContentDayEvent);
        // Runs last in SetUp, when all is filled in. The highest sibling index brings the window
        // in front of its neighbours, and the pet is stroked only if its figure is on.
        window._OnOpenLayoutEvent.To(() =>
        {
            (item.Active, item.SiblingIndex) = (true, int.MaxValue);
            sound.PlayOnce(PetSounds.Chest);
            if (pet.Owner.Active)
                pet.Stroke();
        });
        window._OnPetImgEvent.To(pet, (p, _) => p.Show(window._petId));
        // The chips go to the purse, and what this pet has told is over.
        window._OnCloseLayoutEvent.To(() =>
        {
            // The texts are emptied on closing because SetUp writes them only when the content has
            // two parts; otherwise the words of the last reward would stand here again.
            places.Coins.Fly(chest.Owner, window._chips);
            (item.Active, words.Text, later.Text) = (false, "", "");
        });
        item.Button("quest.great", Tone.Green, 0, -284, 240, 64, 24).AsOnlyAnswer().OnClick.To(window, static w => w.LayoutClose());
        // Hidden until the first reward arrives.
        item.Active = false;
        return window;
    }

    /// <summary>
    /// Fills every part first and opens the window at the end, so that the player does not see the
    /// reward before.
    /// </summary>
    public void SetUp(HuntRewardInfo reward)
    {
        // The server sends both texts in one, parted by an @: "Found@Tomorrow" gives "Found" above
        // and "Tomorrow" below. Further parts are ignored, and without an @ neither text is
        // raised.
        if (reward.content.Split('@') is [var content, var day, ..])
        {
            _OnContentEvent.Raise(content);
            _OnContentDayEvent.Raise(day);
        }

        // The assignment inside the argument is done before Raise runs, so the handler already
        // finds the new pet in _petId.
        _OnPetImgEvent.Raise(PetLook.PortraitOf(_petId = reward.petId));
        // Levels count from one and the pictures from zero; the scale of 2 is the one with which
        // Build drew the first picture.
        _OnChestLevelEvent.Raise(Look.Chest(reward.treasure.treasureLevel - 1, isOpen: true).Scaled(2));
        OnPrize.Raise(_chips = reward.treasure.chip);
        LayoutOpen();
    }

    public void LayoutOpen() => _OnOpenLayoutEvent.Raise();

    public void LayoutClose() => _OnCloseLayoutEvent.Raise();
}
