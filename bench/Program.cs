using Zelk.Bench;

var measures = new List<Measure>();
using (var screen = new Screen())
{
    measures.AddRange(Evening.Run(screen));
    measures.AddRange(Replies.Run());
    measures.AddRange(Drawing.Run(screen));
    measures.AddRange(Bits.Run(screen));
}

foreach (var measure in measures) Console.WriteLine(measure);
return measures.TrueForAll(static m => m.Holds) ? 0 : 1;
