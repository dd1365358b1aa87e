namespace Zelk.PlayServer;

/// <summary>What the player wants to be told.</summary>
sealed record Notices : IKept
{
    public static string KeptAs => "Notices";

    public bool AreOn { get; init; } = true;

    /// <summary>Before a held seat is lost.</summary>
    public bool OfHeldSeat { get; init; }

    [Post("setting.switchNotification")]
    static object? Switch(Call call)
    {
        call.Store.Save(call.Uid, call.Store.Load<Notices>(call.Uid) with { AreOn = call.Body.Text("isPush") == "1" });
        return null;
    }
}
