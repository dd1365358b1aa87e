using Zelk.Sheets;
using static Zelk.Sheets.LuckyTimePrizes;

namespace Zelk.PlayServer;

/// <summary>A timed challenge at the older machines. It costs nothing, but comes back only after a while.</summary>
static class LuckyTime
{
    const int Pause = 600,
        MostKept = 50;

    /// <summary>In gold, for another kind than the next one.</summary>
    const long ChangePrice = 500;

    [Post("game.luckyTimeStart")]
    static object Start(Call call)
    {
        if (Left(call) > 0 || SlotSheets.Find(call.Body.Text("gameId")) is not { IsClassic: true })
            return call.Refuse("208.001", "lucky.notYet");
        var phase = new Phase { Kind = NextOf(call), Start = call.Now };
        call.Store.Save(call.Uid, phase);
        return new
        {
            luckyId = phase.Kind,
            play = phase.Start,
            remind = Seconds,
            nowScore = 0,
            goal = 0,
            gift = Gift,
        };
    }

    [Post("lobby.luckyTimeBack")]
    static object Back(Call call) =>
        new
        {
            back = Left(call) is > 0 and var left ? left : (long?)null,
            luckyId = NextOf(call),
            price = ChangePrice,
        };

    /// <summary>Another kind is drawn for whoever pays for it.</summary>
    [Post("game.luckyTimeChange")]
    static object Change(Call call)
    {
        var next = NextOf(call);
        if (!call.Wallet.Take(Currency.Gold, ChangePrice, "lucky time"))
            return call.Refuse("208.002", "lucky.noGold");
        string[] others = [.. Kinds.Where(kind => kind != next)];
        return new { luckyId = Draw(call, others), gold = call.Wallet[Currency.Gold] };
    }

    /// <summary>What a spin does for the phase that it names, and how that stood before; nothing when it is over.</summary>
    public static object? Count(Call call, ref SlotTurn turn)
    {
        var phase = call.Store.Load<Phase>(call.Uid);
        if (phase.Kind.Length == 0 || call.Body.Text("luckyId") != phase.Kind || call.Left(phase.Start + Seconds, Seconds) == 0)
            return null;
        // What a bonus game has won that is shown later belongs to no spin.
        var (bet, win) = (turn.Spin.Bet, turn.Result.Win - (turn.Spin.Game == SlotGame.Bonus ? 0 : turn.Result.RoundWin));
        var isPaid = turn.Spin.Game == SlotGame.Main;
        // The goal is set by the first bet, and anew by the one that has met it: whoever goes on with larger ones has more to do.
        var goal = phase.Goal > 0 ? phase.Goal : bet * BetsToGoal;
        var score = Math.Min(
            goal,
            phase.Score
                + phase.Kind switch
                {
                    GoalTime => win,
                    RollingTime when isPaid => bet,
                    _ => 0,
                }
        );
        var isWon = phase.Kind == BigWinTime ? win >= bet * BigWin : score == goal;
        if (isWon)
            call.Wallet.Give(Currency.Diamond, Gift, "lucky time");
        var points = phase.Kind == LevelUpTime ? turn.Gained : 0;
        if (points > 0)
            turn = turn with { Reward = LevelReward.Sum(turn.Reward, Levels.Gain(call, points * (Experience - 1), staked: 0)) };
        if (isWon)
            (goal, score) = (bet * BetsToGoal, 0);
        call.Store.Save(call.Uid, phase with { Goal = goal, Score = score });
        if (isWon || points > 0)
            Keep(call, new(call.Body.Text("gameId"), phase.Kind, isWon ? Gift : 0, points * Experience, call.Now));
        return new
        {
            goal,
            nowScore = phase.Score,
            gift = Gift,
            lvPoint = points * Experience,
            ticket = isWon ? Gift : 0,
        };
    }

    /// <summary>What it has brought lately.</summary>
    [Post("profile.getLuckyTimeRecord")]
    static object Show(Call call) =>
        new
        {
            data = call
                .Store.Load<Record>(call.Uid)
                .Wins.Select(win => new
                {
                    name = call.Say($"game{win.GameId}"),
                    luckyId = win.Kind,
                    ticket = win.Diamonds > 0 ? $"{win.Diamonds}" : "",
                    lvPoint = win.Points > 0 ? $"{win.Points}" : "",
                    time = $"{win.At}",
                }),
        };

    static void Keep(Call call, Win win) =>
        call.Store.Save(call.Uid, new Record { Wins = [win, .. call.Store.Load<Record>(call.Uid).Wins.Take(MostKept - 1)] });

    /// <summary>The kind that comes next is known before it begins.</summary>
    static string NextOf(Call call) => call.Store.Load<Phase>(call.Uid).Next is { Length: > 0 } next ? next : Draw(call, Kinds);

    static string Draw(Call call, string[] kinds)
    {
        var next = kinds[call.Chance("lucky time").Next(kinds.Length)];
        call.Store.Save(call.Uid, call.Store.Load<Phase>(call.Uid) with { Next = next });
        return next;
    }

    /// <summary>Seconds until the next one may begin.</summary>
    static long Left(Call call) =>
        call.Store.Load<Phase>(call.Uid) is { Kind.Length: > 0 } last ? call.Left(last.Start + Seconds + Pause, Seconds + Pause) : 0;

    sealed record Win(string GameId, string Kind, int Diamonds, int Points, long At);

    sealed record Record : IKept
    {
        public static string KeptAs => "LuckyTime.Record";

        public Win[] Wins { get; init; } = [];
    }

    sealed record Phase : IKept
    {
        public static string KeptAs => "LuckyTime.Phase";

        public string Kind { get; init; } = "";

        public string Next { get; init; } = "";

        public long Start { get; init; }

        public long Goal { get; init; }

        public long Score { get; init; }
    }
}
