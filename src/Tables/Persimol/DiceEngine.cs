/*
 * Answers calls by name, with JSON text going in and out. One function draws the dice and the
 * multiplier, the other takes them from its input; both leave it to Tell to read the stakes and
 * have PersimolRound work out the round.
 */
using System.Text.Json.Nodes;
using Zelk.Sheets;

/// <summary>Draws rounds on this machine, for developers.</summary>
static class DiceEngine
{
    public static readonly Dictionary<string, Func<string, string>> Functions = new()
    {
        ["Rand_GetMainGameResult"] = static input =>
        {
            var chance = Component.World.Chance;
            // Half of the rounds have a single throw, the others two to four.
            var count = chance.Range(0, 2) == 0 ? 1 : chance.Range(2, 5);
            return Tell(
                input,
                [.. Enumerable.Range(0, count).Select(_ => new[] { chance.Range(1, 7), chance.Range(1, 7), chance.Range(1, 7) })],
                chance.Range(1, 4)
            );
        },
        ["Rand_CheckMainGameResult"] = static input =>
        {
            // With two throws listed and a result_count of 1, only the first is played.
            var order = JsonNode.Parse(input)!;
            return Tell(
                input,
                [
                    .. order["dice_result"]!
                        .AsArray()
                        .Take(order["result_count"]!.GetValue<int>())
                        .Select(static dice => dice!.AsArray().Select(static pips => pips!.GetValue<int>()).ToArray()),
                ],
                order["dice_multi"]!.GetValue<int>()
            );
        },
    };

    static string Tell(string input, int[][] throws, int times)
    {
        // Read as double because a stake may be written with a fraction, which the cast drops: 2.5
        // becomes 2.
        long[] stakes =
        [
            .. JsonNode.Parse(input)!["player_bet_condition"]!.AsArray().Select(static stake => (long)stake!.GetValue<double>()),
        ];
        return new JsonObject { ["transmit"] = PersimolRound.Tell(throws, times, [stakes]) }.ToJsonString();
    }
}
