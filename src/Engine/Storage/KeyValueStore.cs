using System.Globalization;

namespace Zelk.Engine;

/// <summary>Texts and numbers by key that outlive the program. Without a folder they live as long as the store.</summary>
public class KeyValueStore : IDisposable
{
    /// <summary>Milliseconds that changes may wait for each other.</summary>
    const int Moment = 1000;

    SafeFile? _file;
    readonly Dictionary<string, string> _values = [];
    Task _writing = Task.CompletedTask;
    volatile bool _changed;
    long? _due;
    long _written = -Moment;

    public KeyValueStore(string folder, LogStream log)
        : this(log)
    {
        if (folder.Length > 0)
            Load(new SafeFile(Path.Combine(folder, "store.json"), log, isPrivate: true));
    }

    private protected KeyValueStore(LogStream log) => Log = log;

    private protected LogStream Log { get; }

    public int Count => _values.Count;

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetText(string key, string otherwise = "") => _values.GetValueOrDefault(key, otherwise);

    public int GetInt(string key, int otherwise = 0) =>
        _values.TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public float GetFloat(string key, float otherwise = 0) =>
        _values.TryGetValue(key, out var text) && float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public void Set(string key, string value)
    {
        if (_values.TryGetValue(key, out var old) && old == value)
            return;
        _values[key] = value;
        _changed = true;
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string key) => _changed |= _values.Remove(key);

    /// <summary>Empties the store, on the disk too.</summary>
    public void DeleteAll()
    {
        _writing.Wait();
        _values.Clear();
        _file?.Delete();
        _changed = true;
    }

    /// <summary>Has what has changed written beside the game: once a moment, or at once what the player would miss.</summary>
    public void FlushSoon(bool atOnce = false) => _due = atOnce ? 0 : _due ?? _written + Moment;

    /// <summary>Something is on its way to the disk.</summary>
    public bool IsWriting => !_writing.IsCompleted;

    /// <summary>Writes what has changed through to the disk; false when that doesn't take it.</summary>
    public bool Flush()
    {
        _writing.Wait();
        if (_changed && _file is not null)
            _changed = !_file.Write(Seal(JsonText.WriteBytes(_values)));
        return _file is null || !_changed;
    }

    public void Dispose()
    {
        Flush();
        _file?.Finish();
    }

    internal void Pass()
    {
        var now = Environment.TickCount64;
        if (_due > now || _due is null || !_writing.IsCompleted)
            return;
        _due = null;
        if (!_changed || _file is null)
            return;
        (_changed, _written) = (false, now);
        _writing = Write(_file, new Dictionary<string, string>(_values));
    }

    Task Write(SafeFile file, Dictionary<string, string> values) =>
        Task.Run(() =>
        {
            if (!file.Write(Seal(JsonText.WriteBytes(values))))
                _changed = true;
        });

    private protected void Load(SafeFile file)
    {
        _file = file;
        foreach (var (key, value) in file.Read(Read) ?? [])
            _values[key] = value;
    }

    private protected virtual byte[] Seal(byte[] content) => content;

    private protected virtual byte[]? Open(byte[] content) => content;

    Dictionary<string, string>? Read(byte[] content)
    {
        if (Open(content) is not { } opened || !JsonText.TryRead(opened, out var value) || value is not Dictionary<string, object?> map)
            return null;
        return map.ToDictionary(static e => e.Key, static e => e.Value as string ?? "");
    }
}
