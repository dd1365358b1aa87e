using Zelk.Sheets;

/// <summary>Who has found what.</summary>
static class PetSystemTreasureHuntRewardUI
{
    public static void SetUp(ScenePlaces places, HuntRewardInfo reward)
    {
        var item = places.Scene.Cover("Treasure");
        item.Glow("Light", 900, 700, Palette.Of(0xB06A14));
        item.Add(new AudioSource { Group = HouseSounds.SoundGroup }).PlayOnce(PetSounds.Chest);
        var chest = item.Child("Chest").At(130, -10, 330, 294).Draw(Look.Chest(reward.treasure.treasureLevel - 1, isOpen: true).Scaled(2));
        if (Pets.Find(reward.petId) is { } pet)
        {
            var figure = PetFigure.Build(item, -170, -40, 230);
            figure.Show(pet);
            figure.Stroke();
        }

        // The first part tells what has happened, the second what comes.
        var parts = reward.content.Split('@');
        if (parts.Length > 1)
        {
            item.Child("Words").At(0, 276, 1100, 60).Write(parts[0], Styles.Golden.Sized(38));
            item.Child("Later").At(0, -214, 1000, 34).Write(parts[1], Styles.Text.Sized(20));
        }

        item.Child("Prize").At(0, 206, 800, 70).Write($"🪙 {reward.treasure.chip:N0}", Styles.Title.Sized(54));
        item.Button("quest.great", Tone.Green, 0, -284, 240, 64, 24)
            .AsOnlyAnswer()
            .OnClick.To(() =>
            {
                places.Coins.Fly(chest.Owner, reward.treasure.chip);
                item.Destroy();
            });
    }
}
