using SkiaSharp;

/// <summary>How a game looks in the lobby and above its hall. Its scenes are named after its title.</summary>
public sealed record GameFace(string GameId, string Title, string Emoji, uint Top, uint Foot)
{
    public SKColor TopColor => Palette.Of(Top);

    public SKColor FootColor => Palette.Of(Foot);

    /// <summary>Where tables and servers find the game's large picture.</summary>
    public string BigPicture => $"{Title}_Big";
}

public static class GameFaces
{
    public static readonly GameFace[] All =
    [
        new(Zelk.Sheets.Games.Dunmora, "Dunmora", "🐉", 0xFF7A3D, 0x8E0F22),
        new(Zelk.Sheets.Games.Ostrevy, "Ostrevy", "🎷", 0x3E8BFF, 0x1B2A78),
    ];

    public static GameFace? Find(string gameId) => Array.Find(All, face => face.GameId == gameId);
}
