using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>What stands written on a numbered machine. It belongs to the machine, and whoever sits down there reads it.</summary>
sealed record SlotBoard : IKept
{
    public static string KeptAs => "SlotBoard";

    public string Text { get; init; } = "";

    public static string Of(Turn turn, Seat seat) => Of(turn, seat.Position);

    public static void Write(Turn turn, Seat seat, object board) =>
        turn.Store.Save(seat.Position, new SlotBoard { Text = JsonSerializer.Serialize(board, Json.Options) });

    public static JsonElement? Describe(Turn turn, Seat seat) => Describe(turn, seat.Position);

    /// <summary>The hall knows it, too.</summary>
    [AddsTo("/api/slotMac/bigWinList", "history")]
    static object? Tell(Call call) =>
        Describe(call, $"{call.Query.Text("gameId")}_{call.Query.Int("room")}_{call.Query.Int("slotMacNumber")}");

    static string Of(Turn turn, string position) => turn.Store.Load<SlotBoard>(position).Text;

    static JsonElement? Describe(Turn turn, string position) =>
        Of(turn, position) is { Length: > 0 } text ? JsonSerializer.Deserialize<JsonElement>(text) : null;
}
