using Microsoft.Data.Sqlite;

namespace Zelk.PlayServer;

/// <summary>
/// The store's file, and the spare copy beside it. Each step leaves one of them whole, so that the machine may go off at any
/// moment.
/// </summary>
sealed class StoreFile
{
    const int ReadOnly = 8,
        Full = 13,
        CantOpen = 14;

    public static readonly FormattableString HoldsPlayers = $"SELECT EXISTS (SELECT 1 FROM wallet)";

    readonly string _spare;
    readonly Action<string> _log;
    readonly Lock _sparing = new();

    public StoreFile(string folder, Action<string> log)
    {
        Directory.CreateDirectory(folder);
        Path = System.IO.Path.Combine(folder, "playserver.db");
        (_spare, _log) = (Path + ".spare", log);
    }

    public string Path { get; }

    public bool IsThere => new FileInfo(Path) is { Exists: true, Length: > 0 };

    public bool SpareHoldsPlayers => HasPlayers(_spare);

    public long SpareSize => new FileInfo(_spare) is { Exists: true } spare ? spare.Length : 0;

    public static SqliteConnection Connect(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate) =>
        new(
            new SqliteConnectionStringBuilder
            {
                DataSource = file,
                Mode = mode,
                Pooling = false,
            }.ToString()
        );

    public static string Explain(Exception fault) =>
        fault switch
        {
            UnauthorizedAccessException or SqliteException { SqliteErrorCode: ReadOnly or CantOpen } =>
                $"it may not be written, perhaps since it belongs to another user ({fault.Message})",
            SqliteException { SqliteErrorCode: Full } => "the disk is full",
            _ => fault.Message,
        };

    public void Make() => MakePrivate(Path);

    public void PutAside(string why)
    {
        var aside = $"{Path}.broken-{DateTime.UtcNow:yyyyMMddHHmmssfff}";
        _log($"{Path} can't be read ({why}); it now lies in {aside}");
        foreach (var end in (string[])["", "-wal", "-shm"])
            if (File.Exists(Path + end))
                File.Move(Path + end, aside + end);
    }

    /// <summary>Puts the copy in the place of a file that holds nobody: at once, or not at all.</summary>
    public void TakeSpare()
    {
        var fresh = Path + ".new";
        _log($"{Path} holds no players; it begins again as its spare copy of {File.GetLastWriteTime(_spare):g}");
        MakePrivate(fresh);
        File.Copy(_spare, fresh, overwrite: true);
        Flush(fresh);
        // What another file's last steps have left would be taken for this one's.
        foreach (var end in (string[])["-wal", "-shm"])
            File.Delete(Path + end);
        File.Move(fresh, Path, overwrite: true);
    }

    /// <summary>A damaged file leaves the last good copy alone, and so does one without players.</summary>
    /// <param name="open">Reads from there, and not beside whatever runs.</param>
    public void KeepSpare(SqliteConnection? open = null)
    {
        var fresh = _spare + ".new";
        lock (_sparing)
        {
            try
            {
                File.Delete(fresh);
                MakePrivate(fresh);
                using (var reader = open is null ? Connect(Path, SqliteOpenMode.ReadWrite) : null)
                {
                    reader?.Open();
                    using var copy = (open ?? reader!).CreateCommand();
                    copy.CommandText = "VACUUM INTO $file";
                    copy.Parameters.AddWithValue("$file", fresh);
                    copy.ExecuteNonQuery();
                }

                Flush(fresh);
                if (HasPlayers(fresh) || !HasPlayers(_spare))
                    File.Move(fresh, _spare, overwrite: true);
            }
            catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
            {
                _log($"There is no new spare copy of {Path}: {fault.Message}");
            }
        }
    }

    static bool HasPlayers(string file)
    {
        try
        {
            using var reader = Connect(file, SqliteOpenMode.ReadOnly);
            reader.Open();
            using var question = reader.CreateCommand();
            question.CommandText = HoldsPlayers.Format;
            return question.ExecuteScalar() is 1L;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    /// <summary>The system may hold back what was written, and a new name may reach the disk first.</summary>
    static void Flush(string file)
    {
        using var written = new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite);
        written.Flush(flushToDisk: true);
    }

    /// <summary>
    /// A new file is for its owner alone; what the database lays beside it has the same rights. One that takes nothing
    /// says so here: the database would open it all the same, and fail at every step.
    /// </summary>
    static void MakePrivate(string file)
    {
        var options = new FileStreamOptions
        {
            Mode = FileMode.OpenOrCreate,
            Access = FileAccess.Write,
            Share = FileShare.ReadWrite,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        new FileStream(file, options).Dispose();
    }
}
