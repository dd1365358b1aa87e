/// <summary>Has the house tell everybody what the player has won.</summary>
public sealed class SendMarquee(RpcRequester requester)
{
    readonly Ask _send = new(requester, "/api/marquee/send") { Refusing = Refusing.NotAtAll };

    /// <summary>The texts, as the server has given them. They stay until they were sent.</summary>
    public string[] Marquee { get; set; } = [];

    public void SendMarqueeSend()
    {
        var count = Marquee.Length;
        if (count > 0)
            _send.Send(new() { ["marqueeList"] = Marquee }, _ => Marquee = Marquee[count..]);
    }

    /// <summary>Together with what could not be sent before.</summary>
    public void SendMarqueeSend(string[] more)
    {
        Marquee = [.. Marquee, .. more];
        SendMarqueeSend();
    }
}
