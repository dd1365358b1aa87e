namespace Zelk.Engine;

/// <summary>
/// A small file that is always whole: a new version takes the old one's place in one step, and the last good one is kept
/// for the case that the disk breaks it.
/// </summary>
sealed class SafeFile(string path, LogStream log)
{
    string Spare => path + ".old";

    /// <summary>The content as the reader understands it; a version that it refuses is set aside and the spare one read.</summary>
    public T? Read<T>(Func<byte[], T?> reader) where T : class
    {
        foreach (var file in (string[])[path, Spare])
        {
            if (!File.Exists(file)) continue;
            try
            {
                if (reader(File.ReadAllBytes(file)) is { } content) return content;
                var aside = $"{file}.broken";
                File.Move(file, aside, overwrite: true);
                log.Error($"'{file}' is damaged; it was kept as '{aside}' and an older copy is used if there is one");
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                log.Exception(fault, $"'{file}' can't be read");
            }
        }

        return null;
    }

    /// <summary>False when the disk did not take it; the old version then stands.</summary>
    public bool Write(byte[] content, bool isPrivate = false)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            var fresh = path + ".new";
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (isPrivate && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var stream = new FileStream(fresh, options)) stream.Write(content);
            if (File.Exists(path)) File.Move(path, Spare, overwrite: true);
            File.Move(fresh, path, overwrite: true);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            log.Exception(fault, $"'{path}' can't be written");
            return false;
        }
    }

    public void Delete()
    {
        foreach (var file in (string[])[path, Spare, path + ".new"]) File.Delete(file);
    }
}
