/// <summary>How the lobby's banner praises a game.</summary>
public sealed record LobbyPlatformParameterInformation
{
    public string GameId { get; init; } = "";

    public int GameType { get; init; }

    public string MainGameBundleName { get; init; } = "";

    public Sprite? LobbyNewsImage { get; init; }

    /// <summary>
    /// Only the fallback: ChangeHotBanner hands on a copy of the row with the shared jackpot's
    /// picture in its place, if GetSprite finds one.
    /// </summary>
    public Sprite? _GroupJpSprtie { get; init; }

    public GameJpClassType GameJpClassType { get; init; }
}

public sealed class LobbyPlatformParameter
{
    public List<LobbyPlatformParameterInformation> LobbyPlatformParameterInformation { get; init; } = [];
}

/// <summary>The jackpots that several games fill together.</summary>
public sealed class GroupJPInfoParameter
{
    public readonly record struct GroupJPInfo(int _GroupJPType, string _GroupJPMultiKey, Sprite? _GroupJPSprite);

    /// <summary>
    /// GetSprite takes the first row of a type. For an unknown type Find gives an empty struct,
    /// whose null picture lets the game's own stand in.
    /// </summary>
    public List<GroupJPInfo> PlatformGroupJpInfo { get; init; } = [];

    /// <summary>The mark of a game's jackpot.</summary>
    public Sprite? GetSprite(GroupJackPotInformaion game) =>
        PlatformGroupJpInfo.Find(row => row._GroupJPType == game._GroupJpType)._GroupJPSprite ?? game._GroupJpSprtie;
}
