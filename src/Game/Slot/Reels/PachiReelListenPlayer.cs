namespace SlotModule;

/// <summary>Stops the reels in an order that is given for one spin. Nobody waits for any of them then.</summary>
public sealed class PachiReelListenPlayer : ReelListenPlayer
{
    /// <summary>For each reel its place in the order in which they are to stop; empty again when that has been used.</summary>
    public int[] StopReelOrder { get; set; } = [];

    /// <summary>Which reel has each place; -1 where none has.</summary>
    public static int[] ConvertStopReelOrder(int[] order) => [.. order.Select((_, place) => Array.IndexOf(order, place))];

    public override void Play(SlotModule_SlotsResponse response)
    {
        if (StopReelOrder.Length == 0)
        {
            base.Play(response);
            return;
        }

        CheckReelListen(response); // what was forced on this spin is used up
        var reels = SlotsMachine.Instance.ReelsInOrder;
        Stop([.. ConvertStopReelOrder(StopReelOrder).Where(place => place >= 0 && place < reels.Length).Select(place => reels[place])]);
        StopReelOrder = [];
    }
}
