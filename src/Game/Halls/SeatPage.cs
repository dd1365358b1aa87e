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
