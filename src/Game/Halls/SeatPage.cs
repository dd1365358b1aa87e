/// <summary>What a hall shows of one of its places.</summary>
public abstract class SeatTile<T> : Component
{
    public abstract void SetMachineInfo(T machine);
}

/// <summary>One page of tiles.</summary>
public class SeatPage<T> : Component
{
    public required SeatTile<T>[] Machines { get; init; }

    /// <summary>The page that it shows; -1 for none.</summary>
    public int MachinePages { get; set; } = -1;

    public void SetMachineDatas(ReadOnlySpan<T> slice)
    {
        for (var i = 0; i < Machines.Length; i++)
        {
            Machines[i].Owner.Active = i < slice.Length;
            if (i < slice.Length)
                Machines[i].SetMachineInfo(slice[i]);
        }
    }
}

public static class SeatPages
{
    /// <summary>The tiles of a page come one after the other. They are named after what they are, and numbered.</summary>
    /// <param name="step">The seconds between two of them.</param>
    public static Controller Arriving(string name, int count, float step) =>
        new Controller()
            .State(
                "Come",
                Enumerable
                    .Range(0, count)
                    .Aggregate(new Clip(0.6f), (clip, i) =>
                        clip.Move($"{name} {i}", Motions.Pop(0.7f), start: i * step, length: 0.3f)
                            .Move($"{name} {i}", Motions.Fade(0, 1), start: i * step, length: 0.15f)
                    )
            )
            .State("Here")
            .AtEnd(from: "Come", to: "Here");
}
