/// <summary>One page of tiles.</summary>
public sealed class MachineGroup : Component
{
    public required MachineUI[] Machines { get; init; }

    /// <summary>The page that it shows; -1 for none.</summary>
    public int MachinePages { get; set; } = -1;

    public void SetMachineDatas(ReadOnlySpan<SlotMachines> slice)
    {
        for (var i = 0; i < Machines.Length; i++)
        {
            Machines[i].Owner.Active = i < slice.Length;
            if (i < slice.Length) Machines[i].SetMachineInfo(slice[i]);
        }
    }
}
