namespace Zelk.Engine;

/// <summary>
/// A small file that is always whole: a new version takes the old one's place in one step, and a spare copy is kept for
/// the case that the disk breaks it.
/// </summary>
sealed class SafeFile(string path, LogStream log, bool isPrivate = false)
{
    Task _copying = Task.CompletedTask;
    byte[]? _newest;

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
                return content;
            var aside = Aside(file);
            if (Try(() => File.Move(file, aside, overwrite: true), $"'{file}' can't be set aside"))
                log.Error($"'{file}' is damaged; it was kept as '{aside}' and the spare copy is used if there is one");
        }

        return null;
    }

    /// <summary>False when the disk did not take it; the old version then stands.</summary>
    public bool Write(byte[] content)
    {
        if (!Replace(path, content, waitForDisk: false))
            return false;
        // The system brings the file to the disk when it likes. After a power cut the spare copy is the one that is there.
        _newest = content;
        _copying = _copying.ContinueWith(_ => content == _newest && Replace(Spare, content, waitForDisk: true), TaskScheduler.Default);
        return true;
    }

    /// <summary>Waits until the spare copy is on the disk.</summary>
    public void Finish() => _copying.Wait();

    /// <summary>Removes every copy, the damaged ones too.</summary>
    public void Delete()
    {
        Finish();
        foreach (var file in (string[])[Aside(Spare), Aside(path), Spare, path])
            Try(() => File.Delete(file), $"'{file}' can't be deleted");
    }

    static string Aside(string file) => file + ".broken";

    bool Replace(string file, byte[] content, bool waitForDisk) =>
        Try(
            () =>
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                var fresh = file + ".new";
                var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
                if (isPrivate && !OperatingSystem.IsWindows())
                    options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
                using (var stream = new FileStream(fresh, options))
                {
                    stream.Write(content);
                    stream.Flush(waitForDisk);
                }

                File.Move(fresh, file, overwrite: true);
            },
            $"'{file}' can't be written"
        );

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
