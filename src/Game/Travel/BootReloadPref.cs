/// <summary>Turns the records over to another player: the old one's are put away first, then the new one's are read.</summary>
public static class BootReloadPref
{
    public static void ChangeTo(string uid)
    {
        var shared = SharedInformationProxy.Instance;
        if (shared.UID == uid) return;
        if (shared.UID.Length > 0) PlayerProxy.Instance._SaveData();
        shared.UID = uid;
        // What this start has learned of device and servers goes along with the player.
        SystemProxy.Instance._SaveData();
        ReloadAllData();
    }

    /// <summary>Every manager reads again what is stored for the player.</summary>
    public static void ReloadAllData()
    {
        SystemProxy.Instance._LoadData();
        if (LoadingControl.IsExist()) LoadingControl.Instance._LoadData();
        PlayerProxy.Instance._LoadData();
        if (LocalPushProxy.IsExist()) LocalPushProxy.Instance._LoadData();
    }
}
