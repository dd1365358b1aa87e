namespace Zelk.Engine;

/// <summary>
/// A file of the game's own that is always whole: a new version takes the old one's place in one step, and a spare copy is kept for
/// the case that the disk breaks it. What is written is the system's at once, so that it outlives the game however that ends; the disk
/// itself follows beside the game.
/// </summary>
sealed class SafeFile(string path, LogStream log)
{
    const FileShare Shared = FileShare.ReadWrite | FileShare.Delete;

    static readonly TaskScheduler Beside = TaskScheduler.Default;

    /// <summary>One at a time lets files change their places.</summary>
    readonly Lock _places = new();

    Task _onDisk = Task.CompletedTask;
    byte[]? _newest,
        _added;
    FileStream? _end;

    string Spare => path + ".old";

    /// <summary>The content as the reader understands it; a version that it refuses is set aside and the spare one read.</summary>
    public T? Read<T>(Func<byte[], T?> reader)
        where T : class
    {
        foreach (var file in (string[])[path, Spare])
        {
            if (!File.Exists(file))
                continue;
            T? content = null;
            Try(() => content = reader(File.ReadAllBytes(file)), $"'{file}' can't be read");
            if (content is not null)
            {
                // What is added from now on follows it.
                if (file == Spare)
                    Try(() => File.Copy(file, path, overwrite: true), $"'{path}' can't be written");
                return content;
            }

            var aside = Aside(file);
            if (Try(() => File.Move(file, aside, overwrite: true), $"'{file}' can't be set aside"))
                log.Error($"'{file}' is damaged; it was kept as '{aside}' and the spare copy is used if there is one");
        }

        return null;
    }

    /// <summary>False when the disk did not take it; the old version then stands.</summary>
    public bool Write(byte[] content)
    {
        Close();
        _added = null;
        if (!Try(() => Renew(content), $"'{path}' can't be written"))
            return false;
        _newest = content;
        _onDisk = _onDisk.ContinueWith(_ => content == _newest && Try(() => Copy(content), $"'{Spare}' can't be written"), Beside);
        return true;
    }

    /// <summary>Lets the newest version grow, which costs no more than what is new. Of what was cut off a part may be left.</summary>
    public bool Add(byte[] content)
    {
        if (!Try(() => (_end ??= Open(path, FileMode.Append)).Write(content), $"'{path}' can't be written"))
        {
            Close();
            return false;
        }

        _added = content;
        _onDisk = _onDisk.ContinueWith(_ => content == _added && Try(Confirm, $"'{path}' may not be on the disk"), Beside);
        return true;
    }

    /// <summary>Waits until all is on the disk.</summary>
    public void Finish()
    {
        Close();
        _onDisk.Wait();
    }

    /// <summary>Removes every copy, the damaged ones too.</summary>
    public void Delete()
    {
        Finish();
        foreach (var file in (string[])[Aside(Spare), Aside(path), Spare, path])
            Try(() => File.Delete(file), $"'{file}' can't be deleted");
    }

    static string Aside(string file) => file + ".broken";

    static FileStream Open(string file, FileMode mode)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var options = new FileStreamOptions
        {
            Mode = mode,
            Access = FileAccess.Write,
            Share = Shared,
            BufferSize = 0,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(file, options);
    }

    void Close()
    {
        _end?.Dispose();
        _end = null;
    }

    /// <summary>The system brings the new version to the disk when it likes. Until it is there, the old one is the spare copy.</summary>
    void Renew(byte[] content)
    {
        var fresh = Prepare(path, content, waitForDisk: false);
        lock (_places)
            if (File.Exists(path))
                File.Replace(fresh, path, Spare);
            else
                File.Move(fresh, path);
    }

    void Copy(byte[] content)
    {
        var fresh = Prepare(Spare, content, waitForDisk: true);
        lock (_places)
            File.Move(fresh, Spare, overwrite: true);
    }

    void Confirm()
    {
        using var file = File.OpenHandle(path, FileMode.Open, FileAccess.Write, Shared);
        RandomAccess.FlushToDisk(file);
    }

    static string Prepare(string file, byte[] content, bool waitForDisk)
    {
        var fresh = file + ".new";
        using var stream = Open(fresh, FileMode.Create);
        stream.Write(content);
        stream.Flush(waitForDisk);
        return fresh;
    }

    bool Try(Action work, string otherwise)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            log.Exception(fault, otherwise);
            return false;
        }
    }
}
