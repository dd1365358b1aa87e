/// <summary>How the lobby and its halls show each game.</summary>
public static class LobbyTables
{
    /// <summary>
    /// Holds one row for each face, in the order of GameFaces.All, joined by game id with the
    /// game's row and its sheet. The lookups only assert that these exist, so a face whose id is
    /// missing there breaks the static initializer, and with it any use of the class.
    /// </summary>
    public static readonly GamePlatformParameter Platform = new()
    {
        GamePlatformParameterInformation =
        [
            .. from face in GameFaces.All
            let game = GameTables.Games.Find(face.GameId)!
            select new GamePlatformParameterInformation
            {
                // The last flag reverses HasHall: a game without a hall gets isGoToGameScene true.
                GameId = face.GameId,
                GameName = face.Title,
                GameType = game.GameType,
                GameJpClass = game.GameJpClass,
                GameConnectType = game.GameConnectType,
                _GroupJpInfo = GameTables.JackpotsOf(Zelk.Sheets.Games.Find(face.GameId)!),
                isGoToGameScene = !Zelk.Sheets.Games.Find(face.GameId)!.HasHall,
                MainGameBundleName = game.BundleName,
                GameEnterImage = LobbyLook.Tile(face),
                GameEnterBigImage = face.BigPicture,
                LoadingIcon = HallLook.Emblem(face),
                HeartTimeImage = HallLook.Emblem(face),
            },
        ],
    };

    /// <summary>
    /// Built from the finished rows of Platform, as Icons is below. Static fields are set in
    /// textual order, so Platform has to stay above both. Icons also needs each game id once, since
    /// ToDictionary throws on a duplicate key.
    /// </summary>
    public static readonly LobbyPlatformParameter Lobby = new()
    {
        LobbyPlatformParameterInformation =
        [
            .. Platform.GamePlatformParameterInformation.Select(static game => new LobbyPlatformParameterInformation
            {
                GameId = game.GameId,
                GameType = game.GameType,
                MainGameBundleName = game.MainGameBundleName,
                GameJpClassType = game.GameJpClass,
                LobbyNewsImage = LobbyLook.Poster(GameFaces.Find(game.GameId)!),
            }),
        ],
    };

    /// <summary>The games' signs.</summary>
    public static readonly SpriteParameter Icons = new()
    {
        SpriteList = Platform
            .GamePlatformParameterInformation.Where(static game => game.LoadingIcon is not null)
            .ToDictionary(static game => game.GameId, static game => game.LoadingIcon!),
    };
}
