/// <summary>Turns the records over to another player: the old one's are put away first, then the new one's are read.</summary>
public static class AccountChange
{
    public static void To(string uid)
    {
        var shared = SharedInformationProxy.Instance;
        if (shared.UID == uid) return;
        var (system, player) = (SystemProxy.Instance, PlayerProxy.Instance);
        var hadNone = shared.UID.Length == 0;
        if (!hadNone) player._SaveData();
        shared.UID = uid;
        // What this start has learned of device and servers stays; only what belongs to the player is read anew.
        system._SaveData();
        var form = player._LoginTmpAccount;
        player._LoadData();
        player._LoginTmpAccount = form;
        if (LoadingControl.IsExist()) LoadingControl.Instance._LoadData();
        if (LocalPushProxy.IsExist()) LocalPushProxy.Instance._LoadData();
    }
}
