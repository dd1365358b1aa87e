/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class MarqueeProxy
{
    /// <summary>How far a text runs in each strip, and how far before the next one may follow; its own width comes to both.</summary>
    public float AllDistance => AllChannelPos.Distance;

    public float AllCheckDistance => AllChannelPos.CheckDistance;

    public float SelfDistance => SelfChannelPos.Distance;

    public float SelfCheckDistance => SelfChannelPos.CheckDistance;

    public float UrgentDistance => UrgentChannelPos.Distance;

    /// <summary>The text that began last in each strip.</summary>
    public MarqueeText? MarqueeTextObject => AllChannelPos.Text;

    public MarqueeText? SelfMarqueeTextObject => SelfChannelPos.Text;

    public MarqueeText? UrgentMarqueeTextObject => UrgentChannelPos.Text;

    /// <summary>Notices come by themselves, and those that wait are there already.</summary>
    public void Initialize() { }
}
