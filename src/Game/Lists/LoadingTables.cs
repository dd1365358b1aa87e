/// <summary>What there is to see while something loads.</summary>
public static class LoadingTables
{
    static readonly (string Scene, string Type)[] Ways =
    [
        ("lobby", "Lobby"),
        ("luckywheel", "LuckyWheel"),
        ("machinehall", "MachineHall"),
        ("selectgame", "Game"),
        ("maingame", "Game"),
        ("freegame", "Feature"),
        ("bonusgame", "Feature"),
        ("boot", "Other"),
        ("exitroom", "Other"),
        ("other", "Other"),
    ];

    /// <summary>The way to a scene looks alike from everywhere, but for the one back into a game that was left in the middle.</summary>
    public static readonly LoadingRuleParameter Rules = new()
    {
        _loadingRuleParameterInformation =
        [
            new("boot", "maingame", "Return", "Return"),
            .. from source in Ways
            from target in Ways
            select new LoadingRuleParameterInformation(source.Scene, target.Scene, target.Type, target.Type),
        ],
    };

    /// <summary>Every title praises itself in turn.</summary>
    public static readonly LoadingConfigSpriteParameter Pictures = new()
    {
        Table = [.. GameFaces.All.Select(static face => new SpriteConfigData(face.GameId, "2020-01-01", "2999-12-31"))],
        DefaultTable = new("Default", Look.Logo),
    };

    /// <summary>Now and then the house praises something else, as its packages say.</summary>
    public static LoadingConfigSpriteParameter With(SpriteConfigData[] adverts)
    {
        const int Games = 4;
        if (adverts.Length == 0)
            return Pictures;
        return new()
        {
            Table = [.. Pictures.Table.Chunk(Games).SelectMany(games => games.Concat(adverts))],
            DefaultTable = Pictures.DefaultTable,
        };
    }

    public static readonly TextPlatformParameter WaitingTexts = new()
    {
        _TextListItem = [new("0", ["loading01"]), new("1", ["loading02"]), new("2", ["loading03"])],
    };
}
