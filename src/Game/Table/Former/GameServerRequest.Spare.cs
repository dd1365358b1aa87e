/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class GameServerRequest
{
    /// <summary>
    /// Like the functions below, it is found by name at run time, from the Title of a row. Renaming
    /// it still compiles, but the row then finds nothing; a second overload would make the lookup
    /// throw.
    /// </summary>
    public static void AccountError(string code) { }

    public static void GameTokenError(string code) { }

    public static void PlayerInfoError(string code) { }

    public static void TableInfoError(string code) { }

    public static void GameEntryError(string code) { }

    public static void GameReserveSeatError(string code) { }

    public static void GameJoinError(string code) { }

    public static void GameBetError(string code) { }

    public static void GameAutoBetError(string code) { }

    public static void GameClearBetError(string code) { }

    public static void GameReadyError(string code) { }

    public static void GameGetResutError(string code) { }

    public static void GameJpShareError(string code) { }

    public static void GameCancelReserveError(string code) { }

    public static void GameCannedMsgError(string code) { }

    public static void GameGetTableHistoryError(string code) { }

    public static void GameDebugError(string code) { }

    public static void HttpNotFound(string code) { }

    public static void HttpInternalServerError(string code) { }

    /// <summary>
    /// Titles must repeat this spelling exactly. A row with code 408 and title RequsetTimeOut calls
    /// it with "408", and then the row's message is raised.
    /// </summary>
    public static void RequsetTimeOut(string code) { }

    public static void NotNetwork(string code) { }
}
