using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>One spin of a slot machine: paid, drawn and paid out in one step.</summary>
static class SlotPlay
{
    /// <summary>Tell the game what the reels do: they all roll, and there is something to pay.</summary>
    const int Rolls = 64, Pays = 1;

    /// <summary>So many cells before its stop a reel starts.</summary>
    const int Way = 30;

    [Post("/api/game/slot/play")]
    static object Play(Call call)
    {
        if (Seats.Of(call, call.Uid) is not { } seat || seat.GameId != call.Body.Text("gameId") || SlotSheets.Find(seat.GameId) is not { } sheet) return call.Refuse("202.004", "a155");
        Seats.Touch(call, call.Uid);
        if (call.Query.Text("type") == "doubleGameSpin") return DoubleGame.Play(call, sheet);
        var last = SlotRoll.Of(call, call.Uid, seat.GameId);
        var isFree = last.IsInFreeGames;
        if (isFree != (call.Body.Text("clientGameType") == "fg")) return call.Refuse("202.005", "NetworkReboot");
        var bet = isFree ? last.Bet : call.Body.Long("bet");
        if (!isFree && Refused(call, seat, bet) is { } refusal) return refusal;
        if (!isFree && !call.Wallet.Pay(bet, $"bet {seat.GameId}")) return call.Refuse("202.006", "05020a");

        var chance = call.Chance($"slot {seat.GameId}");
        var outcome = SlotMaths.Spin(sheet, chance, bet, isFree);
        call.Wallet.Give(Currency.Chip, outcome.Win, $"win {seat.GameId}");
        var roll = new SlotRoll
        {
            SpinId = SlotRoll.NewId(call, chance),
            Bet = bet,
            Win = outcome.Win + (isFree ? last.Win : 0),
            WasFree = isFree,
            FreeTotal = outcome.FreeGames + (isFree ? last.FreeTotal : 0),
            FreeLeft = outcome.FreeGames + (isFree ? last.FreeLeft - 1 : 0),
            Window = isFree ? last.Window : outcome.Window,
            FreeWindow = isFree ? outcome.Window : [],
        };
        roll.Keep(call, call.Uid, seat.GameId);
        var gained = isFree ? 0 : Levels.ExperienceOf(bet, Rooms.All[seat.Room]);
        var reward = Levels.Gain(call, gained);
        if (outcome.Win >= bet * 10) Seats.Tell(call, "win", seat.GameId, seat.Room, seat.Number);
        return new { spinData = Describe(sheet, outcome, roll, isFree, gained), playerData = Levels.Describe(call, reward) };
    }

    static Refusal? Refused(Call call, Seat seat, long bet)
    {
        var game = Games.Find(seat.GameId)!;
        var place = Array.IndexOf(game.BetsIn(Rooms.All[seat.Room]), bet);
        if (place < 0) return call.Refuse("202.003", "NetworkReboot");
        var player = call.Player;
        return player.Vip < game.BetVips[place] ? call.Refuse("202.007", "06081", new { vip = player.Vip, vipExp = player.VipExp }) : null;
    }

    static object Describe(SlotSheet sheet, SlotOutcome outcome, SlotRoll roll, bool isFree, int exp)
    {
        var strips = isFree ? sheet.FreeStrips : sheet.Strips;
        return new
        {
            spinId = roll.SpinId, randType = isFree ? "fg" : "mg", bet = roll.Bet, exp,
            totalWin = outcome.Win, allTotalWin = outcome.Win, allPlate = outcome.WholeWindow?.Number ?? 0, jpType = 0, jpWin = 0, heartValue = 0, totalMai = 0,
            fgTotalTimes = roll.FreeTotal, fgRemainder = roll.FreeLeft, bgTotalTimes = 0, bgRemainder = 0, canDoubleGame = DoubleGame.MayPlay(sheet, roll),
            reel = new
            {
                index = strips.Select(static (_, reel) => reel), mode = strips.Select(static _ => 0),
                start_pos = outcome.Stops.Select((stop, reel) => (stop + Way) % strips[reel].Length), stop_pos = outcome.Stops, reel_length = strips.Select(static strip => strip.Length),
                symbol_top = outcome.Above, symbol_bot = outcome.Below,
                script = new[] { Script(outcome) },
            },
        };
    }

    static Dictionary<string, object> Script(SlotOutcome outcome)
    {
        var prize = new Dictionary<string, object>();
        if (outcome.Lines.Length > 0) prize["line"] = outcome.Lines.Select(static win => new { number = win.Number, win = win.Amount, symbol = win.Symbol, pos = win.Cells, rank = win.Symbols });
        if (outcome.WholeWindow is { } whole) prize["all_plate"] = new { win = whole.Amount, pos = whole.Cells, rank = whole.Symbols, type = whole.Number };
        if (outcome.Scatters is { } scatters)
            prize["feature"] = new[] { new { times = outcome.FreeGames, win = scatters.Amount, id = SlotSheet.FreeGameFeature, pos = scatters.Cells, rank = scatters.Symbols } };
        var script = new Dictionary<string, object>
        {
            ["scheme"] = new[] { prize.Count > 0 ? Rolls + Pays : Rolls }, ["symbol"] = outcome.Window, ["scatter_count"] = new[] { outcome.ScatterCount },
        };
        if (prize.Count > 0) script["prize"] = prize;
        return script;
    }
}
