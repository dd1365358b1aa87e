/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class CheckVertivication
{
    /// <summary>Set by the scene; nobody goes by it.</summary>
    public bool IsChkMxid { get; init; }

    Ask Reset => field ??= new(_RpcRequester, "/api/auth/resetToken") { Refusing = Refusing.NotAtAll };

    PhoneCode Code => field ??= new(_RpcRequester);

    /// <summary>Fresh tokens for who has read a picture, before anybody has signed in.</summary>
    public void ResetTokenInit()
    {
        if (!Player.AlreadyLogin)
            Reset.Send(Captcha(), WebRequesterForToken.StoreTokens);
    }

    /// <summary>Sends a code to the phone that belongs to the account.</summary>
    public void MessageVerify() => Code.SendTo(Player.cellPhone);

    public void CheckMessageVerify() => Code.Bring(Player.Code);

    /// <summary>Signs out, and tells what the server says to that where nothing else goes on.</summary>
    public void AccountLogOut() => Leave.Send(null, static reply =>
        {
            WebRequesterForToken.StoreTokens(reply);
            Player.AlreadyLogin = false;
            RpcRequester.ShowErrorAndGoToExitRoom(new ErrorInfo { Code = reply.Text("code"), Message = reply.Text("message") }, "", true);
        });
}
