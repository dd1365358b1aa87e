namespace Zelk.PlayServer;

/// <summary>A player who wants to be forgotten. Nothing leads back to the account, and its device begins anew.</summary>
static class Farewell
{
    [Post("/api/auth/delete")]
    static object? Delete(Call call)
    {
        var uid = call.Uid;
        Porter.SeeOff(call, uid);
        Porter.Forget(call, uid);
        call.Store.Run(
            $"UPDATE player SET account = NULL, password = NULL, phone = NULL, nickname = '', avatar = {Faces.PathOf(uid)}, intro = '', locate = '' WHERE uid = {uid}"
        );
        call.Store.Run($"DELETE FROM network WHERE uid = {uid}");
        call.Store.Run($"DELETE FROM photo WHERE uid = {uid}");
        call.Store.Run($"DELETE FROM greeting WHERE uid = {uid}");
        call.Store.Run($"DELETE FROM known WHERE uid = {uid} OR other = {uid}");
        call.Store.Run($"UPDATE device SET guest = NULL WHERE guest = {uid}");
        Sessions.Leave(call);
        return null;
    }
}
