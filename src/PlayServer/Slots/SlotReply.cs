using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A result as the game wants to hear it.</summary>
sealed record SlotReply(SlotGame Game, SlotResult Result, object? Reel, JsonElement? Scripts, JsonElement? Round)
{
    /// <summary>Tell the game what the cells do: they roll, and there is something to pay.</summary>
    public const int Rolls = 64,
        Pays = 1;

    /// <summary>The next game, where it is told.</summary>
    public JsonElement? Announced { get; init; }

    /// <summary>
    /// What marked cells do: a whole reel or single cells turn wild, a wild symbol grows over its reel, one symbol covers them
    /// all, or they become another one, each by itself or reel by reel.
    /// </summary>
    public const int WildReel = 2,
        WildCell = 4,
        WildGrows = 8,
        Expands = 16,
        Becomes = 32,
        BecomesByReels = 128;

    /// <summary>So many cells before its stop a reel starts.</summary>
    const int Way = 30;

    public static SlotReply Of(SlotSheet sheet, SlotSpin spin, SlotResult result)
    {
        JsonElement? round = result.Round is null ? null : JsonSerializer.SerializeToElement(result.Round, Json.Options);
        if (result.Scripts.Length == 0)
            return new(spin.Game, result, null, null, round);
        var scripts = Describe(sheet, result.Scripts, result.Jackpot is { Amount: > 0 });
        var announced =
            result.Announced.Length == 0
                ? null
                : new
                {
                    bonusExp = result.Announced[0].Win,
                    reel = Reels(
                        sheet,
                        isFree: false,
                        result.Announced[0],
                        Describe(sheet, result.Announced, hasJackpot: false, isOne: true)
                    ),
                };
        var reels = Reels(sheet, spin.Game == SlotGame.Free, result.Scripts[0], scripts, result.Jackpot?.Coins);
        foreach (var (key, value) in result.ToldWithReels)
            reels[key] = value;
        return new(spin.Game, result, reels, scripts, round)
        {
            Announced = announced is null ? null : JsonSerializer.SerializeToElement(announced, Json.Options),
        };
    }

    /// <summary>How the reels of a machine lie that the player hasn't turned yet, in the game itself and in its free games.</summary>
    public static Dictionary<string, int[]> Idle(SlotSheet sheet, Random chance)
    {
        const int mostTries = 200;
        var windows = new Dictionary<string, int[]>();
        foreach (var game in (SlotGame[])[SlotGame.Main, SlotGame.Free])
        {
            var (name, fallen, tries) = (SlotRoll.NameOf(game), SlotMaths.Fall(sheet, chance, game == SlotGame.Free), 0);
            // What wins something, or has something written on it, comes only with a spin.
            while (tries++ < mostTries && fallen.Window.Any(symbol => sheet[symbol].Kind != SymbolKind.Plain))
                fallen = SlotMaths.Fall(sheet, chance, game == SlotGame.Free);
            (windows[name], windows[$"{name}_top"], windows[$"{name}_bot"]) = (fallen.Window, fallen.Above, fallen.Below);
        }

        return windows;
    }

    /// <summary>Also for rounds of a bonus game that are played on the window.</summary>
    /// <param name="isOne">The windows are not shown one after the other: one of them will be the game.</param>
    public static JsonElement Describe(SlotSheet sheet, SlotOutcome[] windows, bool hasJackpot = false, bool isOne = false) =>
        JsonSerializer.SerializeToElement(
            windows.Select((script, place) => Describe(sheet, script, isFirst: isOne || place == 0, hasJackpot)),
            Json.Options
        );

    static Dictionary<string, object> Reels(SlotSheet sheet, bool isFree, SlotOutcome first, JsonElement scripts, int[]? coins = null)
    {
        int[] modes = [.. Enumerable.Range(0, sheet.Reels).Select(first.Modes.ElementAtOrDefault)];
        int[] lengths = [.. modes.Select((mode, reel) => sheet.StripOf(reel, isFree, mode).Length)];
        return new()
        {
            ["index"] = Enumerable.Range(0, sheet.Reels),
            ["mode"] = modes,
            ["start_pos"] = first.Stops.Select((stop, reel) => (stop + Way) % lengths[reel]),
            ["stop_pos"] = first.Stops,
            ["reel_length"] = lengths,
            ["symbol_top"] = first.Above,
            ["symbol_bot"] = first.Below,
            ["script"] = scripts,
            ["attach"] = coins ?? first.Attached,
        };
    }

    /// <summary>Shows on the window what a spin has gathered in heart time, where nothing else lies.</summary>
    public void LayHearts(SlotSheet sheet, long hearts, Random chance)
    {
        const int most = 5;
        if (hearts < 1 || Reel is not Dictionary<string, object> reel)
            return;
        var attached = reel["attach"] is int[] { Length: > 0 } others ? [.. others] : new int[sheet.Cells];
        int[] free = [.. Enumerable.Range(0, attached.Length).Where(cell => attached[cell] == 0)];
        chance.Shuffle(free);
        foreach (var cell in free.Take((int)Math.Min(hearts, most)))
            attached[cell] = SlotSheet.Heart.Number;
        reel["attach"] = attached;
    }

    /// <summary>The last word on each game is repeated to whoever comes back.</summary>
    public SlotRoll Remember(SlotRoll roll) =>
        Game switch
        {
            SlotGame.Main => roll with { MainScripts = Scripts, Announced = Announced },
            SlotGame.Free => roll with { FreeScripts = Scripts },
            _ => roll with { Round = Round },
        };

    public Dictionary<string, object?> Describe(SlotRoll roll, int exp, bool canDoubleGame, bool isPaidInMai)
    {
        var whole = Result.Scripts.Select(static script => script.WholeWindow?.Number ?? 0).LastOrDefault();
        var data = new Dictionary<string, object?>
        {
            ["spinId"] = roll.SpinId,
            ["randType"] = SlotRoll.NameOf(Game),
            ["bet"] = roll.Bet,
            ["exp"] = exp,
            ["totalWin"] = Result.Win,
            ["allTotalWin"] = Game == SlotGame.Bonus ? roll.GameWin : Result.Win,
            ["allPlate"] = whole,
            ["jpType"] = Result.Jackpot?.Place + 1 ?? 0,
            ["jpWin"] = Result.Jackpot?.Amount ?? 0,
            ["hasJackpot"] = Result.HasJackpot,
            ["heartValue"] = 0,
            ["totalMai"] = isPaidInMai ? Result.Win : 0,
            ["fgTotalTimes"] = roll.FreeTotal,
            ["fgRemainder"] = roll.FreeLeft,
            ["bgTotalTimes"] = roll.RoundsTotal,
            ["bgRemainder"] = roll.RoundsLeft,
            ["canDoubleGame"] = canDoubleGame,
        };
        foreach (var (key, value) in Result.Told)
            data[key] = value;
        if (Reel is not null)
            data["reel"] = Reel;
        if (Round is not null)
            data["bg_script"] = Round;
        if (Announced is not null || Result.Board is not null || Result.PerBet is not null)
            data["symbolRecord"] = new
            {
                history = Result.Board,
                nextRoll = Announced,
                sp = Result.PerBet,
            };
        return data;
    }

    static Dictionary<string, object> Describe(SlotSheet sheet, SlotOutcome outcome, bool isFirst, bool hasJackpot)
    {
        var prize = new Dictionary<string, object>();
        if (outcome.Lines.Length > 0)
            prize["line_count"] = outcome.Lines.Length;
        if (outcome.Lines.Length > 0)
            prize["line"] = outcome.Lines.Select(static win => new
            {
                number = win.Number,
                win = win.Amount,
                symbol = win.Symbol,
                pos = win.Cells,
                rank = win.Symbols,
            });
        if (outcome.WholeWindow is { } whole)
            prize["all_plate"] = new
            {
                win = whole.Amount,
                pos = whole.Cells,
                rank = whole.Symbols,
                type = whole.Number,
            };
        // Rounds are played before the free games of the same spin, and the game goes by this order.
        if (outcome.Features.Length > 0)
            prize["feature"] = outcome
                .Features.OrderByDescending(static feature => feature.Id >= SlotSheet.BonusGameFeature)
                .Select(feature => new
                {
                    times = feature.Times,
                    win = feature.Amount,
                    id = feature.Id,
                    game_no = feature.Number,
                    sp = feature.Sp,
                    pos = feature.Cells,
                    rank = feature.Cells.Select(cell => outcome.Window[cell]),
                });
        var pays = prize.Count > 0 || hasJackpot ? Pays : 0;
        var script = new Dictionary<string, object>
        {
            ["scheme"] = outcome.Scheme.Length > 0 ? outcome.Scheme.Select(word => word | pays) : new[] { (isFirst ? Rolls : 0) | pays },
            ["symbol"] = outcome.Window,
            ["scatter_count"] = sheet.Scatters.Select(scatter => outcome.Seen(sheet).Count(symbol => symbol == scatter)),
            ["multi"] = outcome.Times,
        };
        if (prize.Count > 0)
            script["prize"] = prize;
        if (outcome.Sp.Count > 0)
            script["sp"] = outcome.Sp;
        return script;
    }
}
