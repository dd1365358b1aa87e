using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What a play at a bet machine brought.</summary>
/// <param name="Wins">By place, with the stake in it.</param>
/// <param name="Transmit">What the game shows of it.</param>
sealed record BetRound(long[] Wins, object Transmit)
{
    /// <summary>What the game reads beside that, by its names.</summary>
    public Dictionary<string, object?> Beside { get; init; } = [];

    /// <summary>The prize alone, where a game asks a developer's engine for it.</summary>
    public object? Prize { get; init; }
}

/// <summary>The last play of a player at one of these machines.</summary>
sealed record BetRoll : IKept
{
    public static string KeptAs => "BetRoll";

    public string SpinId { get; init; } = "";

    public long Bet { get; init; }

    public long Win { get; init; }

    public bool IsDoubled { get; init; }

    /// <summary>Where the player has played it.</summary>
    public string Device { get; init; } = "";

    /// <summary>As the game wants to hear of it when it comes back.</summary>
    /// <param name="record">What <see cref="BetMachineRules.RecordOf"/> tells.</param>
    public object? Describe(Call call, object? record) =>
        SpinId.Length == 0 && record is null
            ? null
            : new
            {
                spinId = SpinId,
                randType = IsDoubled ? "dg" : "mg",
                bet = Bet,
                allTotalWin = Win,
                isElsewhere = call.IsElsewhere(Device),
                symbolRecord = record,
            };
}

/// <summary>A machine for chips on places: the bet is checked, paid, drawn and paid out in one step.</summary>
abstract class BetMachineRules : MachineRules
{
    const int BigWin = 10;

    public abstract BetRound Draw(BetDesk desk, long[] stakes);

    /// <summary>What the machine shows of the plays before, at the entry and after each play.</summary>
    public virtual object? RecordOf(BetDesk desk) => null;

    /// <summary>What the places pay in the next play, where that changes.</summary>
    public virtual object? PaysOf(BetDesk desk) => null;

    /// <summary>A play, as the game hears of it.</summary>
    public static Dictionary<string, object?> Describe(BetRound round, string spinId, long bet, bool mayDouble, object? record) =>
        new(round.Beside)
        {
            ["spinId"] = spinId,
            ["randType"] = "mg",
            ["bet"] = bet,
            ["totalWin"] = round.Wins.Sum(),
            ["allTotalWin"] = round.Wins.Sum(),
            ["canDoubleGame"] = mayDouble,
            ["transmit"] = round.Transmit,
            ["symbolRecord"] = record,
        };

    BetMachineSheet Board => (BetMachineSheet)Sheet;

    string OwnerOf(Call call) => $"{call.Uid}/{Sheet.Id}";

    HouseDesk DeskOf(Call call, Seat seat) => new(call, seat, Sheet.Id);

    public override object Enter(Call call, Seat seat)
    {
        var (room, ratio) = (Rooms.All[seat.Room], Rooms.All[seat.Room].Ratio);
        return new
        {
            betList = new { bet = Sheet.BetsIn(room), vipRule = Sheet.BetVips },
            gameBetLimit = Board.MostBet * ratio,
            gameBetPosLimit = Board.Spots.Select(spot => spot.Limit * ratio),
            lastRoll = call.Store.Load<BetRoll>(OwnerOf(call)).Describe(call, RecordOf(DeskOf(call, seat))),
        };
    }

    public override object Play(Call call, Seat seat)
    {
        if (call.Query.Text("type") == "doubleGameSpin")
            return Double(call);
        if (call.Query.Text("type") != "gameSpin")
            return call.Refuse("202.005", "NetworkReboot");
        var (room, ratio) = (Rooms.All[seat.Room], Rooms.All[seat.Room].Ratio);
        var stakes = new long[Board.Spots.Length];
        foreach (var spot in call.Body.Maps("betArray"))
        {
            if (spot.Values("bet") is not { } chips)
                continue;
            var place = spot.Int("pos");
            foreach (var chip in chips.EnumerateObject())
            {
                if (
                    (uint)place >= stakes.Length
                    || !long.TryParse(chip.Name, out var value)
                    || !Sheet.BetsIn(room).Contains(value)
                    || !int.TryParse(chip.Value.ToString(), out var times)
                    || times is < 0 or > 10_000
                )
                    return call.Refuse("202.003", "NetworkReboot");
                stakes[place] += value * times;
            }
        }

        var bet = stakes.Sum();
        if (
            bet <= 0
            || bet != call.Body.Long("bet")
            || bet > Board.MostBet * ratio
            || stakes.Where((stake, place) => stake > Board.Spots[place].Limit * ratio).Any()
        )
            return call.Refuse("202.003", "NetworkReboot");
        if (Charge(call, seat, bet) is { } unpaid)
            return unpaid;
        var desk = DeskOf(call, seat);
        var round = Draw(desk, stakes);
        var win = round.Wins.Sum();
        call.Wallet.Win(win, $"win {Sheet.Id}");
        Plays.Tell(call, new Play(Sheet.Id, seat.Room, bet, win, IsFree: false));
        Levels.GainAndTell(call, room, bet);
        if (win >= bet * BigWin)
            Seats.Tell(call, "win", seat);
        var roll = Keep(call, new() { Bet = bet, Win = win });
        return Answer(call, Describe(round, roll.SpinId, bet, MayDouble(roll), RecordOf(desk)));
    }

    /// <summary>A voucher pays what it is for, and nothing else.</summary>
    Refusal? Charge(Call call, Seat seat, long bet)
    {
        var voucher = call.Body.Map("freeSpin");
        if (!voucher.Has("bet"))
            return call.Wallet.Pay(bet, $"bet {Sheet.Id}") ? null : call.Refuse("202.006", "05020a");
        return Vouchers.Pay(call, seat, Sheet, voucher, bet) ? null : call.Refuse("202.008", "voucher.otherBet");
    }

    bool MayDouble(BetRoll last) => Board.HasDoubleGame && last is { Win: > 0, IsDoubled: false };

    /// <summary>Double or nothing, once for each play. The win lies in the wallet already; from there it is staked.</summary>
    object Double(Call call)
    {
        var last = call.Store.Load<BetRoll>(OwnerOf(call));
        if (!MayDouble(last) || !call.Wallet.Pay(last.Win, $"double {Sheet.Id}"))
            return call.Refuse("205.002", "a139");
        var isWon = call.Chance($"double {Sheet.Id}").Next(2) == 1;
        var roll = Keep(call, last with { Bet = last.Win, Win = isWon ? last.Win * 2 : 0, IsDoubled = true });
        call.Wallet.Win(roll.Win, $"double {Sheet.Id}");
        return Answer(
            call,
            new()
            {
                ["spinId"] = roll.SpinId,
                ["randType"] = "dg",
                ["bet"] = roll.Bet,
                ["result"] = isWon ? 1 : 0,
                ["win"] = roll.Win,
                ["allTotalWin"] = roll.Win,
                ["canDoubleGame"] = false,
            }
        );
    }

    BetRoll Keep(Call call, BetRoll roll)
    {
        roll = roll with { SpinId = SlotRoll.NewId(call, call.Chance("spin ids")), Device = call.Session.Device };
        call.Store.Save(OwnerOf(call), roll);
        return roll;
    }

    static object Answer(Call call, Dictionary<string, object?> spinData) =>
        new
        {
            spinData,
            assetInfo = new { gold = call.Wallet[Currency.Gold], chip = call.Wallet[Currency.Chip] },
            freeSpinSet = Vouchers.Describe(call),
        };
}

/// <summary>The net brings up one fish.</summary>
sealed class IlvastoRules : BetMachineRules
{
    public override MachineSheet Sheet => IlvastoSheet.Sheet;

    public override IEnumerable<string> Wishes => IlvastoSheet.Sheet.Spots.Select(static spot => $"pays {spot.Pays / 100}");

    public override BetRound Draw(BetDesk desk, long[] stakes)
    {
        var (left, fish) = (desk.Chance("ilvasto").NextDouble(), 0);
        while (fish < stakes.Length - 1 && (left -= IlvastoSheet.ChanceOf(fish)) >= 0)
            fish++;
        if (Array.IndexOf([.. Wishes], desk.Wish) is >= 0 and var wished)
            fish = wished;
        long[] wins = [.. stakes.Select((stake, place) => place == fish ? stake * IlvastoSheet.Sheet.Spots[place].Pays / 100 : 0)];
        return new(
            wins,
            new
            {
                fish,
                prize = new
                {
                    hit_flag = wins.Select((_, place) => place == fish ? 1 : 0),
                    win_condition = wins,
                    total_win = wins.Sum(),
                },
            }
        );
    }
}
