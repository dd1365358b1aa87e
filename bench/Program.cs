using System.Threading.Tasks;
using Zelk.Bench;

var measures = new List<Measure>();

// As in the game, the server starts while the window opens.
var starting = Task.Run(Evening.StartServer);
using (var screen = new Screen())
{
    measures.AddRange(Evening.Run(screen, starting.GetAwaiter().GetResult()));
    measures.AddRange(Replies.Run());
    measures.AddRange(Drawing.Run(screen));
    measures.AddRange(Bits.Run(screen));
    measures.AddRange(Shoal.Run(screen));
}

foreach (var measure in measures)
    Console.WriteLine(measure);
return measures.TrueForAll(static m => m.Holds) ? 0 : 1;
