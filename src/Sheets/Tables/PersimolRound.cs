using System.Text.Json.Nodes;
using static Zelk.Sheets.PersimolSheet;

namespace Zelk.Sheets;

/// <summary>What a round of dice brings, throw by throw.</summary>
public static class PersimolRound
{
    /// <summary>The hundredths of a stake that one throw brings back, place by place.</summary>
    public static int[] PaysOf(int[] dice, int times)
    {
        var pays = new int[Sheet.Spots.Length];
        foreach (var award in AwardsOf(dice))
        {
            var spot = SpotOf(award);
            pays[spot] += Awards[award] * (IsMultiplied(spot) ? times : 1);
        }

        return pays;
    }

    /// <summary>
    /// The round as the game reads it. Wins and hits grow from throw to throw; only the prize of each is its own.
    /// </summary>
    /// <param name="stakes">By the numbers of the seats, one amount for each place.</param>
    public static JsonObject Tell(IReadOnlyCollection<int[]> throws, int times, long[][] stakes)
    {
        var (hits, awards) = (new int[Sheet.Spots.Length], new int[Awards.Length]);
        var won = Array.ConvertAll(stakes, static _ => new long[Sheet.Spots.Length]);
        return new JsonObject { ["script_count"] = throws.Count, ["script"] = new JsonArray([.. throws.Select(Script)]) };

        JsonObject Script(int[] dice)
        {
            var (pays, here) = (PaysOf(dice, times), AwardsOf(dice).ToArray());
            int[] flags = [.. pays.Select(static pay => pay > 0 ? 1 : 0)];
            foreach (var award in here)
                awards[award]++;
            for (var spot = 0; spot < hits.Length; spot++)
                hits[spot] += flags[spot];
            long[][] wins = [.. stakes.Select(stake => pays.Select((pay, spot) => stake[spot] * pay / 100).ToArray())];
            for (var seat = 0; seat < wins.Length; seat++)
            for (var spot = 0; spot < hits.Length; spot++)
                won[seat][spot] += wins[seat][spot];
            return new JsonObject
            {
                ["result"] = ListOf(dice),
                ["multi"] = times,
                ["progress"] = new JsonObject { ["main_hit_times"] = ListOf(hits), ["sub_hit_times"] = ListOf(awards) },
                ["player_progress"] = new JsonArray([
                    .. won.Select(static main => new JsonObject { ["total_win"] = main.Sum(), ["main_win"] = ListOf(main) }),
                ]),
                ["player_prize"] = new JsonArray([
                    .. wins.Select(win => new JsonObject
                    {
                        ["total_win"] = win.Sum(),
                        ["hit_flag"] = ListOf(flags),
                        ["win_condition"] = ListOf(win),
                        ["sub_hit_flag"] = ListOf([.. Enumerable.Range(0, Awards.Length).Select(award => here.Contains(award) ? 1 : 0)]),
                    }),
                ]),
            };
        }
    }

    public static JsonArray ListOf<T>(T[] values) => new([.. values.Select(static value => JsonValue.Create(value))]);
}
