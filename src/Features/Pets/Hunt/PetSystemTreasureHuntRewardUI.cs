using Zelk.Sheets;

/// <summary>Who has found what.</summary>
public sealed class PetSystemTreasureHuntRewardUI : Component
{
    int _chips;

    public required ScenePlaces Places { get; init; }

    public required Image Chest { get; init; }

    public required PetFigure Pet { get; init; }

    public required Label Prize { get; init; }

    public required Label Words { get; init; }

    public required Label Later { get; init; }

    /// <summary>What has happened, and what comes.</summary>
    public readonly StringEvent _OnContentEvent = new(),
        _OnContentDayEvent = new();

    public static PetSystemTreasureHuntRewardUI Build(ScenePlaces places)
    {
        var item = places.Scene.Cover("Treasure");
        item.Glow("Light", 900, 700, Palette.Of(0xB06A14));
        item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var window = item.Add(
            new PetSystemTreasureHuntRewardUI
            {
                Places = places,
                Chest = item.Child("Chest").At(130, -10, 330, 294).Draw(Look.Chest(0, isOpen: true).Scaled(2)),
                Pet = PetFigure.Build(item, -170, -40, 230),
                Prize = item.Child("Prize").At(0, 206, 800, 70).Write("", Styles.Title.Sized(54)),
                Words = item.Child("Words").At(0, 276, 1100, 60).Write("", Styles.Golden.Sized(38)),
                Later = item.Child("Later").At(0, -214, 1000, 34).Write("", Styles.Text.Sized(20)),
            }
        );
        window.Words.Follow(window._OnContentEvent);
        window.Later.Follow(window._OnContentDayEvent);
        item.Button("quest.great", Tone.Green, 0, -284, 240, 64, 24).AsOnlyAnswer().OnClick.To(window, static w => w.LayoutClose());
        item.Active = false;
        return window;
    }

    public void SetUp(HuntRewardInfo reward)
    {
        // What the last pet has told is over.
        Words.Text = Later.Text = "";
        if (reward.content.Split('@') is [var content, var day, ..])
        {
            _OnContentEvent.Raise(content);
            _OnContentDayEvent.Raise(day);
        }

        Chest.Sprite = Look.Chest(reward.treasure.treasureLevel - 1, isOpen: true).Scaled(2);
        _chips = reward.treasure.chip;
        Prize.Text = $"🪙 {_chips:N0}";
        LayoutOpen();
        var pet = Pets.Find(reward.petId);
        Pet.Owner.Active = pet is not null;
        if (pet is null)
            return;
        Pet.Show(pet);
        Pet.Stroke();
    }

    public void LayoutOpen()
    {
        (Owner.Active, Owner.SiblingIndex) = (true, int.MaxValue);
        Owner.Get<AudioSource>()!.PlayOnce(PetSounds.Chest);
    }

    /// <summary>The chips go to the purse.</summary>
    public void LayoutClose()
    {
        Places.Coins.Fly(Chest.Owner, _chips);
        Owner.Active = false;
    }
}
