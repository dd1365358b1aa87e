/// <summary>Turns the records over to another player: the old one's are put away first, then the new one's are read.</summary>
public static class BootReloadPref
{
    public static void ChangeTo(string uid)
    {
        var shared = SharedInformationProxy.Instance;
        if (shared.UID == uid)
            return;
        if (shared.UID.Length > 0)
            World.Current.Of<RecordKeepers>().Each(static keeper => keeper._SaveData());
        shared.UID = uid;
        // What this start has learned of device and servers goes along with the player.
        shared._SaveData();
        SystemProxy.Instance._SaveData();
        ReloadAllData();
    }

    /// <summary>Every manager reads again what is stored for the player.</summary>
    public static void ReloadAllData() => World.Current.Of<RecordKeepers>().Each(static keeper => keeper._LoadData());
}
