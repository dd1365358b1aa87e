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
        .. Zelk.Sheets.Games.All.Select(static game => new GameFace(game.Id, game.Name, game.Face.Emoji, game.Face.Top, game.Face.Foot)),
    ];

    public static GameFace? Find(string gameId) => Array.Find(All, face => face.GameId == gameId);
}
