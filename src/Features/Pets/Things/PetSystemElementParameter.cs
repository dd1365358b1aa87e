/*
 * A fixed table ties each find's key to one of three stone colours and an emoji, and PetThing.Of
 * looks ids up in it to draw them.
 */
using Zelk.Sheets;

/// <summary>One kind of finds, and the colour of the stones that it makes.</summary>
public sealed record PetSystemElementParameterInformation(string Attribute, string Key, string Emoji)
{
    public Sprite ElmentImage => Look.Emoji(Emoji, 60);
}

/// <summary>What chests hold.</summary>
public static class PetSystemElementParameter
{
    public static PetSystemElementParameterInformation[] PetSystemElementParameterInformation { get; } =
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

    /// <summary>
    /// Compares keys exactly, case included. Null for an unknown key lets PetThing.Of go on to its
    /// next kind of id.
    /// </summary>
    public static PetSystemElementParameterInformation? Find(string key) =>
        Array.Find(PetSystemElementParameterInformation, find => find.Key == key);
}
