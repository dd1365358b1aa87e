using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>A player's last spin on a title, and the games that are still to come. What is open here is owed.</summary>
sealed record SlotRoll : IKept
{
    public static string KeptAs => "SlotRoll";

    /// <summary>How the game and the server call them.</summary>
    public const string Main = "mg",
        Free = "fg",
        Bonus = "bg",
        Choice = "choose";

    /// <summary>Where a title's own words stand that come with its reels.</summary>
    const string Reel = "reel";

    public string SpinId { get; init; } = "";

    public long Bet { get; init; }

    /// <summary>Of the spin itself, with all games that it has brought so far.</summary>
    public long Win { get; init; }

    /// <summary>Of the last spin or free game alone, with the rounds that it has brought so far.</summary>
    public long GameWin { get; init; }

    public SlotGame Game { get; init; }

    public int FreeTotal { get; init; }

    public int FreeLeft { get; init; }

    public int RoundsTotal { get; init; }

    public int RoundsLeft { get; init; }

    /// <summary>Which of the title's bonus games the rounds belong to.</summary>
    public int BonusNumber { get; init; }

    /// <summary>What the player is to choose among, and which he has taken for all games that follow; -1 before he has.</summary>
    public JsonElement[] Choices { get; init; } = [];

    public int SelectType { get; init; } = -1;

    /// <summary>How often the win has been doubled, or tried to.</summary>
    public int Doubles { get; init; }

    /// <summary>What the title keeps of the player.</summary>
    public string Memory { get; init; } = "";

    /// <summary>How things stood before the last spin or free game. Whoever sees that once more sees them change as well.</summary>
    public SlotRoll? Before { get; init; }

    /// <summary>What the machine was last told of each game: its scripts, and the last round of a bonus game.</summary>
    public JsonElement? MainScripts { get; init; }

    public JsonElement? FreeScripts { get; init; }

    public JsonElement? Round { get; init; }

    public JsonElement? Record { get; init; }

    /// <summary>What the title shows for each room and bet.</summary>
    public JsonElement? PerBet { get; init; }

    /// <summary>The next game, where it was told.</summary>
    public JsonElement? Announced { get; init; }

    /// <summary>What only the title has told with its last spin or free game.</summary>
    public Dictionary<string, JsonElement> Told { get; init; } = [];

    /// <summary>What an older title was told of its last spin or free game, beside the scripts.</summary>
    public JsonElement? Older { get; init; }

    /// <summary>What the last spin or free game had on its cells, and the jackpot that it has won.</summary>
    public int[] Attached { get; init; } = [];

    public SharedJackpot? Jackpot { get; init; }

    /// <summary>What the machine showed, and the last free game, row by row.</summary>
    public int[] Window { get; init; } = [];

    public int[] FreeWindow { get; init; } = [];

    /// <summary>Where the player has played it.</summary>
    public string Device { get; init; } = "";

    /// <summary>The game that is played next. Rounds come before the free games of the same spin.</summary>
    public SlotGame Next =>
        Choices.Length > 0 ? SlotGame.Choice
        : RoundsLeft > 0 ? SlotGame.Bonus
        : FreeLeft > 0 ? SlotGame.Free
        : SlotGame.Main;

    public static SlotRoll Of(Turn turn, string uid, string gameId) => turn.Store.Load<SlotRoll>($"{uid}/{gameId}");

    public static string NewId(Turn turn, Random chance) => $"{turn.Now:x}{chance.NextInt64(1L << 40):x10}";

    public static string NameOf(SlotGame game) =>
        game switch
        {
            SlotGame.Free => Free,
            SlotGame.Bonus => Bonus,
            SlotGame.Choice => Choice,
            _ => Main,
        };

    /// <summary>What is asked of the rules next. A choice holds until the games are over, whatever is said later.</summary>
    public SlotSpin Spin(long bet, Random chance, int selectType = -1, int selectItem = -1) =>
        new(Next, bet, chance)
        {
            SelectType = SelectType >= 0 && Next is SlotGame.Free or SlotGame.Bonus ? SelectType : selectType,
            SelectItem = selectItem,
            Memory = Memory,
        };

    /// <summary>How things stand after one more spin, free game or round.</summary>
    public SlotRoll After(SlotSpin spin, SlotResult result)
    {
        var (isMain, isFree) = (spin.Game == SlotGame.Main, spin.Game == SlotGame.Free);
        var last = isMain ? new SlotRoll() : this;
        int[] window = result.Scripts.Length > 0 ? result.Scripts[^1].Window : [];
        return last with
        {
            Bet = spin.Bet,
            Before =
                spin.Game is SlotGame.Bonus or SlotGame.Choice ? Before
                : SpinId.Length > 0 ? this with { Before = null }
                : null,
            Game = spin.Game == SlotGame.Choice ? last.Game : spin.Game,
            Choices = [.. result.Choices.Select(static choice => JsonSerializer.SerializeToElement(choice, Json.Options))],
            SelectType = spin.Game == SlotGame.Choice ? spin.SelectType : last.SelectType,
            Win = last.Win + result.Win,
            GameWin = (spin.Game is SlotGame.Bonus or SlotGame.Choice ? last.GameWin : 0) + result.Win,
            // Games that are chosen when all others have been played are a series of their own.
            FreeTotal = (isFree || last.FreeLeft > 0 || result.FreeGames == 0 ? last.FreeTotal : 0) + result.FreeGames,
            FreeLeft = last.FreeLeft + result.FreeGames - (isFree ? 1 : 0),
            RoundsTotal = spin.Game == SlotGame.Bonus ? last.RoundsTotal : result.RoundsLeft,
            RoundsLeft = result.RoundsLeft,
            Round = isFree && result.RoundsLeft > 0 ? null : last.Round,
            BonusNumber = spin.Game switch
            {
                SlotGame.Bonus => last.BonusNumber,
                SlotGame.Choice => spin.SelectType,
                _ => result.BonusNumber,
            },
            Record = result.Record is null ? last.Record : JsonSerializer.SerializeToElement(result.Record, Json.Options),
            PerBet = result.PerBet is null ? PerBet : JsonSerializer.SerializeToElement(result.PerBet, Json.Options),
            Told = spin.Game is SlotGame.Bonus or SlotGame.Choice
                ? last.Told
                : result.Told.ToDictionary(
                    static told => told.Key,
                    static told => JsonSerializer.SerializeToElement(told.Value, Json.Options)
                ),
            Attached = result.Jackpot?.Coins ?? result.Scripts.FirstOrDefault()?.Attached ?? [],
            Jackpot = result.Jackpot,
            Memory = result.Memory is null ? Memory : JsonSerializer.Serialize(result.Memory, Json.Options),
            Window = isMain ? window : last.Window,
            FreeWindow = isFree ? window : last.FreeWindow,
        };
    }

    public void Keep(Turn turn, string uid, string gameId)
    {
        turn.IsOnce = true;
        turn.Store.Save($"{uid}/{gameId}", turn is Call { HasSession: true } call ? this with { Device = call.Session.Device } : this);
    }

    /// <summary>As the game wants to hear of it when it comes back.</summary>
    /// <param name="board">What is written on the machine by now.</param>
    /// <param name="recordOf">What <see cref="SlotRules.RecordOf"/> adds, by what the title keeps.</param>
    /// <param name="isElsewhere">He comes back at another device.</param>
    public object? Describe(JsonElement? board = null, Func<string, Dictionary<string, object>>? recordOf = null, bool isElsewhere = false)
    {
        if (SpinId.Length == 0)
            return null;
        var own = recordOf?.Invoke(Memory) ?? [];
        var roll = new Dictionary<string, object?>
        {
            ["randType"] = Doubles > 0 ? "dg" : NameOf(Game),
            ["fgRemainder"] = FreeLeft,
            ["fgTotalTimes"] = FreeTotal,
            ["bgRemainder"] = RoundsLeft,
            ["bgTotalTimes"] = RoundsTotal,
            ["allTotalWin"] = Win,
            ["doubleGameWin"] = Doubles > 0 ? Win : null,
            ["totalWin"] = GameWin,
            ["jpType"] = Jackpot?.Place + 1 ?? 0,
            ["jpWin"] = Jackpot?.Amount ?? 0,
            ["bet"] = Bet,
            ["spinId"] = SpinId,
            ["isElsewhere"] = isElsewhere,
            ["choose"] = Choices.Length > 0 ? Choices : null,
            ["selectType"] = RoundsLeft > 0 ? BonusNumber : null,
            ["mgSymbol"] = Window,
            ["bg_script"] = Round,
            ["older"] = Older,
            ["reel"] = DescribeReel(own),
            ["symbolRecord"] = DescribeRecord(board, own),
            ["before"] = Before?.Describe(board, recordOf),
        };
        foreach (var (key, value) in Told)
            roll.TryAdd(key, value);
        return roll;
    }

    Dictionary<string, object?> DescribeReel(Dictionary<string, object> own)
    {
        var reel = new Dictionary<string, object?>
        {
            ["script"] = Game == SlotGame.Free ? FreeScripts : MainScripts,
            ["attach"] = Attached,
        };
        foreach (var (name, value) in own)
            if (name.Split('.') is [Reel, var key])
                reel[key] = value;
        return reel;
    }

    Dictionary<string, object?> DescribeRecord(JsonElement? board, Dictionary<string, object> own)
    {
        Dictionary<string, object?> main = new() { ["symbol"] = Window, ["script"] = MainScripts },
            free = new() { ["symbol"] = FreeWindow, ["script"] = FreeScripts },
            all =
                new()
                {
                    [Main] = main,
                    [Free] = free,
                    [Bonus] = (object?)Record ?? new { current = Round },
                    ["history"] = board,
                    ["nextRoll"] = Announced,
                    ["sp"] = PerBet,
                };
        if (
            FreeScripts is { } windows
            && windows.GetArrayLength() is > 0 and var count
            && windows[count - 1].TryGetProperty("multi", out var times)
        )
            free["finalMulti"] = times.GetInt32();
        foreach (var (name, value) in own.Where(static told => !told.Key.StartsWith($"{Reel}.", StringComparison.Ordinal)))
            (
                name.Split('.') switch
                {
                    [Main, _] => main,
                    [Free, _] => free,
                    _ => all,
                }
            )[name.Split('.')[^1]] = value;
        return all;
    }
}
