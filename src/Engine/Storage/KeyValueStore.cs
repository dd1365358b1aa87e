using System.Globalization;
using System.Text;

namespace Zelk.Engine;

/// <summary>
/// Texts and numbers by key that outlive the program. Without a folder they live as long as the store. The file begins with all of them,
/// and each line below tells what has changed since: a change costs no more than itself.
/// </summary>
public class KeyValueStore : IDisposable
{
    /// <summary>With so many bytes of changes below it, all is written anew.</summary>
    const int Many = 1 << 20;

    const string ListKind = ".lines";

    readonly Dictionary<string, string> _values = [];
    readonly HashSet<string> _changed = [];
    readonly Dictionary<string, SafeFile> _lists = [];
    SafeFile? _file;

    /// <summary>The bytes of changes in the file; without a number it has to be written anew.</summary>
    int? _grown;

    public KeyValueStore(string folder, LogStream log)
        : this(log, folder)
    {
        if (folder.Length > 0)
            Load(new SafeFile(Path.Combine(folder, "store.json"), log));
    }

    private protected KeyValueStore(LogStream log, string folder) => (Log, Folder) = (log, folder);

    private protected LogStream Log { get; }

    private protected string Folder { get; }

    /// <summary>What is sealed is written as a whole.</summary>
    private protected virtual bool IsSealed => false;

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
        _changed.Add(key);
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string key)
    {
        if (_values.Remove(key))
            _changed.Add(key);
    }

    /// <summary>Hands to the system what has changed: it outlives the game now, however that ends. False when the disk doesn't take it.</summary>
    public bool Flush()
    {
        if (_changed.Count > 0 && (_file is null || (IsSealed || _grown is null or > Many ? WriteAll(_file) : AddChanges(_file))))
            _changed.Clear();
        return _changed.Count == 0;
    }

    /// <summary>What grows line by line, in a file of its own. Without a folder there is none.</summary>
    public string[] GetLines(string key) =>
        ListOf(key)?.Read(static content => Encoding.UTF8.GetString(content).Split('\n', StringSplitOptions.RemoveEmptyEntries)) ?? [];

    /// <summary>From now on it outlives the game.</summary>
    public void AddLine(string key, string line) => ListOf(key)?.Add(Encoding.UTF8.GetBytes($"\n{line}"));

    public void SetLines(string key, IEnumerable<string> lines) => ListOf(key)?.Write(Encoding.UTF8.GetBytes(string.Join('\n', lines)));

    /// <summary>Empties the store, on the disk too.</summary>
    public void DeleteAll()
    {
        _values.Clear();
        _changed.Clear();
        _grown = null;
        _file?.Delete();
        if (Directory.Exists(Folder))
            foreach (var file in Directory.GetFiles(Folder, $"*{ListKind}*"))
                ListAt(file[..(file.LastIndexOf(ListKind, StringComparison.Ordinal) + ListKind.Length)]).Delete();
    }

    public void Dispose()
    {
        Flush();
        if (_grown > 0)
            WriteAll(_file!);
        _file?.Finish();
        foreach (var list in _lists.Values)
            list.Finish();
    }

    private protected void Load(SafeFile file)
    {
        _file = file;
        // Where the disk has broken the beginning, the spare copy has it, and what has changed since can be read all the same.
        List<Dictionary<string, object?>> late = [];
        var kept = file.Read(content =>
        {
            var lines = Read(content);
            if (lines is [{ } all, ..])
                return lines;
            late.InsertRange(0, lines.OfType<Dictionary<string, object?>>());
            return null;
        });
        _grown = kept is { Count: 1 } && late.Count == 0 ? 0 : null;
        foreach (var (key, value) in (kept ?? []).Concat(late).OfType<Dictionary<string, object?>>().SelectMany(static line => line))
            if (value is string text)
                _values[key] = text;
            else
                _values.Remove(key);
    }

    private protected virtual byte[] Seal(byte[] content) => content;

    private protected virtual byte[]? Open(byte[] content) => content;

    /// <summary>Nothing for a line that was cut off or is broken.</summary>
    List<Dictionary<string, object?>?> Read(byte[] content)
    {
        var lines = new List<Dictionary<string, object?>?>();
        ReadOnlySpan<byte> text = Open(content);
        foreach (var line in text.Split((byte)'\n'))
            lines.Add(JsonText.TryRead(text[line], out var value) ? value as Dictionary<string, object?> : null);
        return lines;
    }

    bool WriteAll(SafeFile file)
    {
        if (!file.Write(Seal(JsonText.WriteBytes(_values))))
            return false;
        _grown = 0;
        return true;
    }

    bool AddChanges(SafeFile file)
    {
        byte[] line = [(byte)'\n', .. JsonText.WriteBytes(_changed.ToDictionary(static key => key, key => _values.GetValueOrDefault(key)))];
        _grown += line.Length;
        return file.Add(line);
    }

    SafeFile? ListOf(string key) => Folder.Length > 0 ? ListAt(Path.Combine(Folder, Uri.EscapeDataString(key) + ListKind)) : null;

    SafeFile ListAt(string path)
    {
        if (!_lists.TryGetValue(path, out var list))
            _lists.Add(path, list = new SafeFile(path, Log));
        return list;
    }
}
