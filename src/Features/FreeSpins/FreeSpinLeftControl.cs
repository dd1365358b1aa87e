/// <summary>The way into the vouchers' box. At a machine it is there while vouchers are, and says how many spins they have left here.</summary>
public sealed class FreeSpinLeftControl : Component
{
    public required Entrance Entrance { get; init; }

    static FreeSpinBoxProxy Box => FreeSpinBoxProxy.Instance;

    public void OpenBoxActivityPage() => Box.OpenBoxActivityPage();

    public void OpenBoxCurPage() => Box.OpenBoxCurPage();

    public void ShowLeft()
    {
        var left = Box.FreeSpinPlayInfoDic.FindAll(static voucher => voucher.remaining > 0);
        Entrance.Owner.Active = left.Count > 0;
        Entrance.Tell(
            left.Where(FreeSpinBoxProxy.IsForHere).Sum(static voucher => voucher.remaining) is > 0 and var count ? $"{count}" : ""
        );
    }
}
