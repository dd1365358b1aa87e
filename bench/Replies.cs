/*
 * Times the way of one fixed spin reply from JSON text through JsonText.ReadMap into
 * RandEngineProxy, 2000 times over, and yields the middle time; it needs neither a screen nor a
 * stage.
 */
using System.Diagnostics;
using SlotModule;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Bench;

/// <summary>From the text of a spin's reply to what the machine shows.</summary>
static class Replies
{
    const int Rounds = 2000;

    const string Reply = """
        {"index":[0,1,2,3,4],"start_pos":[7,3,9,0,4],"stop_pos":[2,5,1,8,6],"reel_length":[44,45,46,44,44],"symbol_top":[1,2,3,4,5],"symbol_bot":[2,3,4,5,1],
        "script":[{"scheme":[65],"symbol":[1,2,3,5,2,4,4,4,1,3,2,5,1,3,5],"scatter_count":[3],"prize":{
        "line":[{"number":0,"win":50,"symbol":4,"pos":[5,6,7],"rank":[4,4,4]},{"number":7,"win":120,"symbol":3,"pos":[0,6,12,8],"rank":[3,1,3,3]}],
        "feature":[{"times":10,"win":200,"id":1,"pos":[2,6,14],"rank":[2,2,2]}]}}]}
        """;

    public static IEnumerable<Measure> Run()
    {
        var engine = new RandEngineProxy { Sheet = SlotSheets.Find(Games.Dunmora)! };
        var times = new List<double>(Rounds);
        for (var i = 0; i < Rounds; i++)
        {
            var start = Stopwatch.GetTimestamp();
            // The text is read anew in each round, so parsing counts as much as taking the result
            // in.
            engine.SetMainGameResult(JsonText.ReadMap(Reply)!);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        // The middle of the sorted times keeps the first rounds, slowed by compiling, out of the
        // result.
        yield return new Measure("milliseconds-to-read-a-spin", times.Order().ElementAt(Rounds / 2), 0.5);
    }
}
