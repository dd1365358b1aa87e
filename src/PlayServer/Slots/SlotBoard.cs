using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>What stands written on a numbered machine. It belongs to the machine, and whoever sits down there reads it.</summary>
sealed record SlotBoard
{
    public string Text { get; init; } = "";

    public static string Of(Turn turn, Seat seat) => turn.Store.Load<SlotBoard>(seat.Position).Text;

    public static void Write(Turn turn, Seat seat, object board) =>
        turn.Store.Save(seat.Position, new SlotBoard { Text = JsonSerializer.Serialize(board, Json.Options) });

    public static JsonElement? Describe(Turn turn, Seat seat) => Of(turn, seat) is { Length: > 0 } text
        ? JsonSerializer.Deserialize<JsonElement>(text) : null;
}
