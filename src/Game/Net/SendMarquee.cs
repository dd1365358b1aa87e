/// <summary>Has the house tell everybody what the player has won.</summary>
public sealed class SendMarquee
{
    public required RpcRequester _RpcRequester { get; init; }

    Ask Praise => field ??= new(_RpcRequester, "/api/marquee/send") { Refusing = Refusing.NotAtAll };

    /// <summary>The texts, as the server has given them. They stay until they were sent.</summary>
    public string[] Marquee { get; set; } = [];

    public void SendMarqueeSend()
    {
        var count = Marquee.Length;
        if (count > 0)
            Praise.Send(new() { ["marqueeList"] = Marquee }, _ => Marquee = Marquee[count..]);
    }

    /// <summary>Together with what could not be sent before.</summary>
    public void SendMarqueeSend(string[] more)
    {
        Marquee = [.. Marquee, .. more];
        SendMarqueeSend();
    }
}
