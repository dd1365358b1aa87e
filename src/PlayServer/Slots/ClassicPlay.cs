using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The older titles' way to ask for a spin, and to hear of it.</summary>
static class ClassicPlay
{
    [Post("game.spin")]
    static object Play(Call call)
    {
        if (
            Seats.Of(call, call.Uid) is not { } seat
            || seat.GameId != call.Body.Text("gameId")
            || SlotSheets.Find(seat.GameId) is not { IsClassic: true } sheet
        )
            return call.Refuse("202.004", "a155");
        Seats.Touch(call, call.Uid);
        var (bets, place) = (sheet.BetsIn(Rooms.All[seat.Room]), call.Body.Int("subUseBet"));
        var bet = call.Body.Int("useBet") == seat.Room ? bets.ElementAtOrDefault(place) : 0;
        var (last, select) = (SlotRoll.Of(call, call.Uid, sheet.Id), call.Body.Int("select"));
        // A pick and a spin go the same way; whichever is not due would play the other.
        if ((last.Next is SlotGame.Bonus or SlotGame.Choice) != (select >= 0))
            return call.Refuse("202.005", "NetworkReboot");
        if (SlotPlay.Spin(call, seat, sheet, last, bet, select, select, out var turn) is { } refusal)
            return refusal;
        var luckyTime = LuckyTime.Count(call, ref turn);
        var reply = SlotReply.Of(sheet, turn.Spin, turn.Result);
        var told = Describe(sheet, turn, reply);
        var older =
            turn.Result.Scripts.Length == 0 ? (JsonElement?)null : JsonSerializer.SerializeToElement(WithoutScripts(told), Json.Options);
        (reply.Remember(turn.Roll) with { Older = older }).Keep(call, call.Uid, sheet.Id);
        GameBoard.Note(call, sheet, seat.Room, turn);
        var hearts = turn.Spin.Game == SlotGame.Main ? HeartTimes.Gain(call, seat, turn.Spin.Bet, out _) : 0;
        (told["luckyTime"], told["heartValue"], told["achievement"], told["freeSpinSet"]) = (
            luckyTime,
            hearts,
            Achievements.Reach(call, turn, sheet),
            Vouchers.Describe(call)
        );
        told["player"] = Account(call, select < 0 ? turn.Result.RoundWin : 0);
        if (turn.Reward is { } reward)
            told["lvUpgrade"] = new
            {
                chip = reward.Chip,
                ticket = reward.Diamond,
                lvNextPoint = call.Player.NextExp,
            };
        if (Vip.TakeNews(call))
            told["viplvUpgrade"] = new { };
        return told;
    }

    /// <summary>What was played, without a word of the player.</summary>
    public static Dictionary<string, object?> Describe(SlotSheet sheet, SlotTurn turn, SlotReply reply) =>
        turn.Spin.Game is SlotGame.Bonus or SlotGame.Choice ? DescribePick(turn) : DescribeSpin(sheet, turn, reply);

    /// <summary>These are remembered with the roll.</summary>
    static Dictionary<string, object?> WithoutScripts(Dictionary<string, object?> told)
    {
        var rest = new Dictionary<string, object?>(told);
        rest.Remove("script");
        return rest;
    }

    /// <summary>The bonus game with all that was picked so far.</summary>
    static Dictionary<string, object?> DescribePick(SlotTurn turn) =>
        new()
        {
            ["bg"] = turn.Result.Round,
            ["totalWin"] = turn.Result.Win,
            ["totalBet"] = turn.Spin.Bet,
            ["fg"] = turn.Roll.FreeLeft > 0 ? new { times = turn.Roll.FreeLeft } : null,
            ["spinId"] = turn.Roll.SpinId,
        };

    /// <param name="unseen">Paid already, and shown later.</param>
    static object Account(Call call, long unseen)
    {
        var inGold = call.Wallet.WinsIn == Currency.Gold;
        return new
        {
            lvPoint = call.Player.Exp,
            lv = call.Player.Level,
            vip = call.Player.Vip,
            vipExp = call.Player.VipExp,
            luckyTicket = call.Wallet[Currency.Diamond],
            chip = call.Wallet[Currency.Chip] - (inGold ? 0 : unseen),
            gold = call.Wallet[Currency.Gold] - (inGold ? unseen : 0),
        };
    }

    /// <summary>
    /// The window reel by reel, symbols by their place from 0 on, and a whole bonus game in one piece. Its win is told
    /// there alone.
    /// </summary>
    static Dictionary<string, object?> DescribeSpin(SlotSheet sheet, SlotTurn turn, SlotReply reply)
    {
        var (result, first) = (turn.Result, turn.Result.Scripts[0]);
        int[] lengths = [.. Enumerable.Range(0, sheet.Reels).Select(reel => sheet.StripOf(reel, turn.Spin.Game == SlotGame.Free).Length)];
        Dictionary<string, object?> told = new(result.Told!)
        {
            ["reelStartPos"] = first.Stops.Select((stop, reel) => (stop + lengths[reel] - 1) % lengths[reel]),
            ["reelIndex"] = Enumerable.Range(0, sheet.Reels),
            ["currentRoll"] = Keys(result.Scripts[^1]),
            ["jpCurrentRoll"] = ByReel(result.Jackpot?.Coins ?? new int[sheet.Cells]),
            ["fg"] = result.FreeGames > 0 ? new { times = result.FreeGames } : null,
            // One that is still to be chosen has nothing to tell yet.
            ["bg"] = result.Round ?? (result.Choices.Length > 0 ? new { } : null),
            ["jpResult"] = result.Jackpot?.Place + 1 ?? 0,
            ["jpWin"] = result.Jackpot?.Amount ?? 0,
            ["totalWin"] = result.Win - result.RoundWin,
            ["totalBet"] = turn.Spin.Bet,
            ["spinId"] = turn.Roll.SpinId,
            ["script"] = reply.Scripts, // what the windows pay, which this tongue has no word for
        };
        // What the reels stop on before it changes.
        if (result.Scripts.Length > 1)
            told["firstRoll"] = Keys(first);
        // Reel by reel, where a wild symbol grows.
        if (Array.Exists(first.Scheme, static word => (word & SlotReply.WildGrows) != 0))
            told["wildExpandPos"] = Enumerable
                .Range(0, sheet.Reels)
                .Select(reel => (first.Scheme[reel] & SlotReply.WildGrows) != 0 ? 1 : 0);
        return told;

        IEnumerable<string> Keys(SlotOutcome outcome) => ByReel(outcome.Window).Select(static symbol => $"{symbol - 1}");

        IEnumerable<int> ByReel(int[] cells) =>
            Enumerable.Range(0, sheet.Cells).Select(cell => cells[cell % sheet.Rows * sheet.Reels + cell / sheet.Rows]);
    }
}
