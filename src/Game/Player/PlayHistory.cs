/// <summary>
/// The last games of whoever plays, the newest first. They lie in a file of their own, a line each, so that one more costs no more than
/// itself.
/// </summary>
public sealed class PlayHistory
{
    const string Name = "GameRecordData";

    GameRecordDate[] _kept = [];

    /// <summary>Whose they are. Nobody's until they were read.</summary>
    string? _uid;

    /// <summary>Lines since the file was last written as a whole: it never holds more than twice what is kept.</summary>
    int _added;

    static KeyValueStore Store => World.Current.Store;

    static string Key => PlayerPrefsUtility.uid + Name;

    /// <param name="limit">No more of them are kept.</param>
    public GameRecordDate[] Read(int limit)
    {
        if (_uid == PlayerPrefsUtility.uid)
            return _kept;
        _uid = PlayerPrefsUtility.uid;
        var lines = Store.GetLines(Key);
        _kept = [.. lines.TakeLast(limit).Reverse().Select(RecordJson.Read<GameRecordDate>).Where(static play => play.Time > 0)];
        // Older versions kept them with all other records.
        var former = PlayerPrefsUtility.LoadArrayData<GameRecordDate>(Name);
        if (former is not null)
            _kept = [.. _kept.Concat(former).Distinct().Take(limit)];
        if (former is not null || lines.Length > limit)
            WriteAll();
        PlayerPrefsUtility.Delete(Name);
        Store.Flush();
        return _kept;
    }

    /// <summary>What is new outlives the game from now on.</summary>
    public void Write(GameRecordDate[] plays)
    {
        if (plays == _kept || PlayerMemory.Current.IsSealed)
            return;
        var isOneMore = plays.Length > 0 && plays.AsSpan(1).SequenceEqual(_kept.AsSpan(0, Math.Min(_kept.Length, plays.Length - 1)));
        _kept = plays;
        if (isOneMore && _added++ < plays.Length)
            Store.AddLine(Key, RecordJson.Write(plays[0]));
        else
            WriteAll();
    }

    /// <summary>The player is forgotten on this device.</summary>
    public void Forget()
    {
        Store.SetLines(Key, []);
        (_uid, _kept) = (null, []);
    }

    void WriteAll()
    {
        _added = 0;
        Store.SetLines(Key, _kept.Reverse().Select(static play => RecordJson.Write(play)));
    }
}
