/// <summary>What the player reads when a hall says no.</summary>
public static class HallRefusals
{
    static readonly Dictionary<string, string> Keys = new()
    {
        ["4"] = "a026",
        ["5"] = "a110",
        ["6"] = "a111",
        ["7"] = "a112",
        ["8"] = "a1121",
        ["9"] = "a1122",
    };

    /// <summary>Why a hall does not let the player in; empty for a code that says something else.</summary>
    public static string Of(ErrorInfo error, int room)
    {
        if (error.Code.Split('.') is not [("027" or "019"), var reason])
            return "";
        var hall = GameTables.Halls.GetHallTypeBet(room);
        var vip = Wording.Of(GameTables.VipLevels.GetVipLevel(hall.MinVipLvLimit).LevelName);
        return reason.TrimStart('0') switch
        {
            "1" => Wording.Format("a023", error.errorData.Text("lvThreshold") is { Length: > 0 } level ? level : Level(hall)),
            "2" => Wording.Format("a024", vip),
            "3" => Wording.Format("a025", vip, Level(hall)),
            "11" => error.errorData.Text("msg"),
            var other => Keys.TryGetValue(other, out var key) ? Wording.Of(key) : "",
        };
    }

    /// <summary>What a player still lacks for a hall; empty where it is open to him.</summary>
    public static string Of(int room, int level, int vip)
    {
        var hall = GameTables.Halls.GetHallTypeBet(room);
        var (hasLevel, hasVip) = (hall.VipMinLv is not [var first, ..] || level >= first.MinLevelLimit, vip >= hall.MinVipLvLimit);
        return hasLevel && hasVip
            ? ""
            : Of(
                new ErrorInfo
                {
                    Code =
                        hasVip ? "027.001"
                        : hasLevel ? "027.002"
                        : "027.003",
                },
                room
            );
    }

    /// <summary>A hall that has no level of its own in the list shares the last one.</summary>
    static string Level(HallTypeBetParameter.HallTypeBet hall) =>
        hall.VipMinLv is { Length: > 0 } levels ? $"{levels[Math.Min(hall.BetLevel, levels.Length - 1)].MinLevelLimit}" : "";
}
