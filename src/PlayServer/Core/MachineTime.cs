using System.Runtime.InteropServices;

namespace Zelk.PlayServer;

/// <summary>The machine's clock, with a measure of time that goes on while the machine sleeps. The usual one stands still.</summary>
public sealed class MachineTime : TimeProvider
{
    const int OfLinux = 7,
        OfMac = 6;

    readonly record struct Moment(long Seconds, long Nanoseconds);

    public override long TimestampFrequency => OperatingSystem.IsWindows() ? base.TimestampFrequency : 1_000_000_000;

    public override long GetTimestamp()
    {
        if (OperatingSystem.IsWindows())
            return base.GetTimestamp();
        Read(OperatingSystem.IsMacOS() ? OfMac : OfLinux, out var moment);
        return moment.Seconds * TimestampFrequency + moment.Nanoseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int Read(int clock, out Moment moment);
}
