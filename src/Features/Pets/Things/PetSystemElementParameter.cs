using Zelk.Sheets;

/// <summary>What chests hold, by the colour of the stones that it makes.</summary>
static class PetSystemElementParameter
{
    public sealed record PetSystemElementParameterInformation(string Attribute, string Key, string Emoji)
    {
        public Sprite ElmentImage => Look.Emoji(Emoji, 60);
    }

    public static readonly PetSystemElementParameterInformation[] All =
    [
        new(Pets.Blue, "shell", "🐚"),
        new(Pets.Blue, "drop", "💧"),
        new(Pets.Blue, "pearl", "🦪"),
        new(Pets.Red, "ember", "🔥"),
        new(Pets.Red, "chili", "🌶️"),
        new(Pets.Red, "feather", "🪶"),
        new(Pets.Green, "leaf", "🍃"),
        new(Pets.Green, "acorn", "🌰"),
        new(Pets.Green, "clover", "🍀"),
    ];

    public static PetSystemElementParameterInformation? Find(string key) => Array.Find(All, find => find.Key == key);
}
