/// <summary>The way into the vouchers' box. At a machine it is there while vouchers are, and says how many spins they have left here.</summary>
public sealed class FreeSpinLeftControl : Component
{
    public required Entrance Entrance { get; init; }

    /// <summary>The tabs of the box.</summary>
    public Toggle[] Icons { get; set; } = [];

    static FreeSpinBoxProxy Box => FreeSpinBoxProxy.Instance;

    public void OpenBoxActivityPage() => Box.OpenBoxActivityPage();

    public void OpenBoxCurPage() => Box.OpenBoxCurPage();

    /// <summary>While a list is on its way, no other page is opened.</summary>
    public void IconGroupInterable(bool value)
    {
        foreach (var icon in Icons)
            icon.Usable = value;
    }

    public void ShowLeft()
    {
        var left = Box.FreeSpinPlayInfoDic.FindAll(static voucher => voucher.remaining > 0);
        Entrance.Owner.Active = left.Count > 0;
        Entrance.Tell(
            left.Where(FreeSpinBoxProxy.IsForHere).Sum(static voucher => voucher.remaining) is > 0 and var count ? $"{count}" : ""
        );
    }
}
