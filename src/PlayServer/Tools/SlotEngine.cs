using System.Globalization;
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// A title's rules without a house around them, for developers: functions by their names, each from text to text. Players and wallets are
/// unknown here, and nothing is paid.
/// </summary>
public sealed class SlotEngine
{
    /// <summary>Where the player stands, and what is written on his machine.</summary>
    sealed record Stand
    {
        public SlotRoll Roll { get; init; } = new();

        public string Board { get; init; } = "";

        /// <summary>After each of the games that were played ahead.</summary>
        public SlotRoll[] Ahead { get; init; } = [];
    }

    readonly SlotSheet _sheet;
    readonly SlotRules _rules;
    Stand _stand = new();

    SlotEngine(SlotSheet sheet) => (_sheet, _rules) = (sheet, SlotRules.Of(sheet));

    /// <summary>Those of one title, or of a bet machine. They know how it was left, and forget it with their last user.</summary>
    public static Dictionary<string, Func<string, string>> Of(string gameId)
    {
        if (SlotSheets.Find(gameId) is not { } sheet)
            return BetEngine.Of(gameId);
        var engine = new SlotEngine(sheet);
        Dictionary<string, Func<string, string>> functions = new()
        {
            ["Rand_InitRandomEngine"] = question => Write(engine.Tables(question)),
            ["Rand_ChoiceFreeGame"] = engine.Choose,
            ["Rand_GetDoubleGameResult"] = engine.Double,
            ["Rand_GetLastRoll"] = engine.Describe,
            ["Rand_SaveData"] = _ => Write(engine._stand),
            ["Rand_LoadData"] = engine.Load,
        };
        Add("MainGame", SlotGame.Main);
        Add("FreeGame", SlotGame.Free);
        Add("BonusGame", SlotGame.Bonus, SlotGame.Choice);
        // At a table of cards, drawing one and keeping it are rounds of their own.
        if (sheet == LudrevanSheet.Sheet)
            functions["Rand_GetBG3RoundResult"] = functions["Rand_GetBG3SwapResult"] = question => engine.Play(question, [SlotGame.Bonus]);
        return functions;

        // Whatever a developer wants to see stands in the question itself.
        void Add(string name, params SlotGame[] games) =>
            functions[$"Rand_Get{name}Result"] = functions[$"Rand_Check{name}Result"] = question => engine.Play(question, games);
    }

    /// <summary>Plays what is due, and tells it as the server does. Nothing where something else is due.</summary>
    string Play(string question, SlotGame[] games)
    {
        var (input, last) = (new Fields(JsonSerializer.Deserialize<JsonElement>(question)), _stand.Ahead.LastOrDefault(_stand.Roll));
        if (!games.Contains(last.Next))
            return "";
        var (select, bet) = (Math.Max(input.Int("select"), input.Int("swap_flag")), last.Next == SlotGame.Main ? BetOf(input) : last.Bet);
        var spin = last.Spin(bet, Random.Shared, Math.Max(select, input.Int("selectType")), Math.Max(select, input.Int("selectItem"))) with
        {
            Board = _stand.Board,
            Room = RoomOf(input),
            Pools = [.. input.List<double>("pools").Select(static amount => (long)amount)],
        };
        spin = spin with { Bet = _rules.BetOf(spin) };
        if (spin.Game == SlotGame.Choice && (uint)spin.SelectType >= last.Choices.Length)
            return "";
        var result = SpinOrders.Play(input, _rules, spin);
        var turn = new SlotTurn(spin, result, last.After(spin, result) with { SpinId = $"{Guid.NewGuid():n}" }, 0, null);
        var reply = SlotReply.Of(_sheet, spin, result);
        _stand = new()
        {
            Roll = reply.Remember(turn.Roll),
            Board = result.Board is null ? _stand.Board : JsonSerializer.Serialize(result.Board, Json.Options),
        };
        var told = _sheet.IsClassic
            ? ClassicPlay.Describe(_sheet, turn, reply)
            : reply.Describe(_stand.Roll, 0, DoubleGame.MayPlay(_sheet, _stand.Roll), _sheet.IsPaidInMai);
        if (spin.Game == SlotGame.Main && _rules is WheelRules)
            told["bgSeries"] = PlayAhead(SlotGame.Bonus);
        if (spin.Game == SlotGame.Main && _rules is PlainRules)
            told["fgSeries"] = PlayAhead(SlotGame.Free);
        return Write(told);
    }

    /// <summary>Games in which the player has nothing to choose come whole with the spin that has brought them.</summary>
    object[]? PlayAhead(SlotGame game)
    {
        var (roll, ahead, series) = (_stand.Roll, new List<SlotRoll>(), new List<object>());
        while (roll.Next == game)
        {
            var spin = roll.Spin(roll.Bet, Random.Shared);
            var result = _rules.Play(spin);
            var reply = SlotReply.Of(_sheet, spin, result);
            ahead.Add(roll = reply.Remember(roll.After(spin, result)));
            series.Add(game == SlotGame.Free ? reply.Reel! : reply.Round!);
        }

        _stand = _stand with { Ahead = [.. ahead] };
        return series.Count > 0 ? [.. series] : null;
    }

    /// <summary>Takes one of the offers. Whoever says how many scatters have brought them only hears how many games it has.</summary>
    string Choose(string question)
    {
        var (input, offers) = (new Fields(JsonSerializer.Deserialize<JsonElement>(question)), _stand.Roll.Choices);
        return input.Int("count") < 0 ? Play(question, [SlotGame.Choice])
            : (uint)input.Int("select") < offers.Length
                ? Write(new { reel = new { free_game_times = new Fields(offers[input.Int("select")]).Int("games") } })
            : "";
    }

    string Double(string question)
    {
        if (!DoubleGame.MayPlay(_sheet, _stand.Roll))
            return "";
        var input = new Fields(JsonSerializer.Deserialize<JsonElement>(question));
        var (staked, thrown) = (_stand.Roll.Win, DoubleGame.Throw(_sheet, Random.Shared, input.Int("select_type")));
        _stand = _stand with
        {
            Roll = _stand.Roll with { SpinId = $"{Guid.NewGuid():n}", Win = staked * thrown.Times, Doubles = _stand.Roll.Doubles + 1 },
        };
        return Write(
            new
            {
                dg_out = new
                {
                    current_dice = thrown.Dice,
                    rate = thrown.Times,
                    result = thrown.Times > 0 ? 1 : 0,
                    type = thrown.Drawn,
                    win = _stand.Roll.Win,
                },
                spinId = _stand.Roll.SpinId,
                randType = "dg",
                bet = staked,
                canDoubleGame = DoubleGame.MayPlay(_sheet, _stand.Roll),
            }
        );
    }

    /// <summary>The last game, as whoever comes to the machine hears of it.</summary>
    string Describe(string question)
    {
        var input = new Fields(JsonSerializer.Deserialize<JsonElement>(question));
        var roll = _stand.Ahead.Take(input.Int("seen")).LastOrDefault(_stand.Roll);
        return Write(
            roll.Describe(_stand.Board.Length > 0 ? JsonSerializer.Deserialize<JsonElement>(_stand.Board) : null, memory =>
                _rules.RecordOf(memory, RoomOf(input))
            )
        );
    }

    string Load(string kept)
    {
        if (kept.Length > 0)
            _stand = JsonSerializer.Deserialize<Stand>(kept, Json.Options)!;
        return "";
    }

    /// <summary>Whoever asks without a bet has not chosen one yet.</summary>
    object Tables(string question) =>
        new Dictionary<string, object>(
            _rules.TablesOf(
                _stand.Roll.Memory,
                question.Length > 0 ? BetOf(new(JsonSerializer.Deserialize<JsonElement>(question))) : _sheet.BetsIn(Rooms.All[0])[0]
            )
        )
        {
            ["prize_toint"] = 1,
            ["max_line_num"] = _sheet.Parts,
            ["match_check_table"] = _sheet.Lines.Select(line => line.Select((row, reel) => (row - '0') * _sheet.Reels + reel)),
            ["reel_data_mg"] = Strips(isFree: false),
            ["reel_data_fg"] = Strips(isFree: true),
            ["reel_data_count_mg"] = Strips(isFree: false).Select(static modes => modes.Select(static strip => strip.Count())),
            ["reel_data_count_fg"] = Strips(isFree: true).Select(static modes => modes.Select(static strip => strip.Count())),
        };

    IEnumerable<IEnumerable<IEnumerable<int>>> Strips(bool isFree) =>
        Enumerable
            .Range(0, _sheet.Reels)
            .Select(reel =>
                Enumerable.Range(0, _sheet.Modes.Length + 1).Select(mode => _sheet.StripOf(reel, isFree, mode).Select(_sheet.NumberOf))
            );

    static Room RoomOf(Fields input) => Rooms.All[Math.Clamp(input.Int("hall_idx"), 0, Rooms.All.Length - 1)];

    static long BetOf(Fields input) =>
        (long)Math.Round(double.Parse(input.Text("bet_per_line"), CultureInfo.InvariantCulture) * input.Int("bet_lines"));

    static string Write(object? told) => JsonSerializer.Serialize(told, Json.Options);
}
