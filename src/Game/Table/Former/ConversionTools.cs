using System.Globalization;
using BetModule;

/// <summary>What tables read out of replies, and where their players sit on the screen.</summary>
public static class ConversionTools
{
    /// <summary>What a server calls this kind of computer.</summary>
    public static string PlatformCode => RpcRequester.PlatformCode;

    public static int[] IntDimensionalArrayData(List<object?> data) =>
        [.. data.Select(static value => Convert.ToInt32(value, CultureInfo.InvariantCulture))];

    public static string?[] StringDimensionalArrayData(List<object?> data) => [.. data.Select(static value => value as string)];

    /// <summary>The player himself always sits in front; who sat before him moves on by one.</summary>
    public static PlayerInfo[] SetPlayerIndex(string uid, List<PlayerInfo> players)
    {
        var own = players.Find(player => player.PlayerID == uid)?.Number ?? -1;
        foreach (var player in players)
            player.Index =
                player.PlayerID == uid ? 0
                : player.Number < own ? player.Number + 1
                : player.Number;
        return [.. players];
    }

    public static PlayerInfo? GetPlayerData(string id)
    {
        var table = BetGameProxy.Instance;
        return table.GameType == GameType.Single
            ? table._playerInfo.FirstOrDefault()
            : Array.Find(table._playerInfo, player => player.PlayerID == id);
    }

    /// <summary>Where an object stands in the scene that fills the screen.</summary>
    public static Vector2 GetScreenPointToLocalPointInRectangle(SceneObject item)
    {
        var place = item.Root.ToLocal(item.Position);
        return new(place.X, place.Y);
    }
}
