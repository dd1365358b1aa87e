using Microsoft.Data.Sqlite;

namespace Zelk.PlayServer;

/// <summary>
/// The store's file, and the spare copy beside it. Each step leaves one of them whole, so that the machine may go off at any
/// moment.
/// </summary>
sealed class StoreFile
{
    public const int Corrupt = 11;

    const int PageSize = 4096;

    const int Busy = 5,
        ReadOnly = 8,
        Full = 13,
        CantOpen = 14,
        NotADatabase = 26,
        PageCutShort = 522,
        NoRoomForIndex = 4874;

    /// <summary>How often money has moved: by that one sees which of two files is the later.</summary>
    public static readonly FormattableString Changes = $"SELECT IFNULL(MAX(id), 0) FROM book";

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

    /// <summary>The last server has not ended by itself, or the file ends in the middle of a page.</summary>
    public bool WasCut => new FileInfo(Path + "-wal") is { Exists: true, Length: > 0 } || new FileInfo(Path).Length % PageSize != 0;

    public bool IsThere => new FileInfo(Path) is { Exists: true, Length: > 0 };

    public long SpareChanges => ChangesIn(_spare);

    public long SpareSize => new FileInfo(_spare) is { Exists: true } spare ? spare.Length : 0;

    public static SqliteConnection Connect(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate) =>
        new(
            new SqliteConnectionStringBuilder
            {
                DataSource = file,
                Mode = mode,
                Pooling = false,
                // Nobody else writes here. A disk that knows no locks says the same however long one waits.
                DefaultTimeout = 5,
            }.ToString()
        );

    public static bool IsDamage(Exception fault) =>
        fault is SqliteException { SqliteErrorCode: Corrupt or NotADatabase } or SqliteException { SqliteExtendedErrorCode: PageCutShort };

    public static bool IsFull(Exception fault) =>
        fault is SqliteException { SqliteErrorCode: Full } or SqliteException { SqliteExtendedErrorCode: NoRoomForIndex };

    public static string Explain(Exception fault) =>
        fault switch
        {
            UnauthorizedAccessException or SqliteException { SqliteErrorCode: ReadOnly or CantOpen } =>
                $"it may not be written, perhaps since it belongs to another user ({fault.Message})",
            SqliteException { SqliteErrorCode: Busy } => "another program holds it, or its disk knows no locks, as some in a network do",
            _ => IsFull(fault) ? "the disk is full" : fault.Message,
        };

    public void Make() => MakePrivate(Path);

    public void PutAside(string why)
    {
        var aside = $"{Path}.broken-{DateTime.UtcNow:yyyyMMddHHmmssfff}";
        _log($"{Path} can't be used ({why}); it now lies in {aside}");
        foreach (var end in (string[])["", "-wal", "-shm"])
            if (File.Exists(Path + end))
                File.Move(Path + end, aside + end);
    }

    /// <summary>Puts the copy in the place of a file that is not there: at once, or not at all.</summary>
    public void TakeSpare()
    {
        var fresh = Path + ".new";
        _log($"{Path} begins again as its spare copy of {File.GetLastWriteTime(_spare):g}");
        MakePrivate(fresh);
        File.Copy(_spare, fresh, overwrite: true);
        Flush(fresh);
        // What another file's last steps have left would be taken for this one's.
        foreach (var end in (string[])["-wal", "-shm"])
            File.Delete(Path + end);
        File.Move(fresh, Path, overwrite: true);
    }

    /// <summary>It was damaged too. Where it was taken to, it now lies aside.</summary>
    public void DropSpare() => File.Delete(_spare);

    /// <summary>A damaged file leaves the last good copy alone, and so does one that knows less.</summary>
    /// <param name="open">Reads from there, and not beside whatever runs.</param>
    public void KeepSpare(SqliteConnection? open = null)
    {
        var fresh = _spare + ".new";
        lock (_sparing)
            try
            {
                Copy(open, fresh);
                if (ChangesIn(fresh) >= ChangesIn(_spare))
                    File.Move(fresh, _spare, overwrite: true);
            }
            catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
            {
                _log($"There is no new spare copy of {Path}: {fault.Message}");
            }
    }

    void Copy(SqliteConnection? open, string fresh)
    {
        File.Delete(fresh);
        try
        {
            MakePrivate(fresh);
            using var reader = open is null ? Connect(Path, SqliteOpenMode.ReadWrite) : null;
            reader?.Open();
            using var copy = (open ?? reader!).CreateCommand();
            copy.CommandText = "VACUUM INTO $file";
            copy.Parameters.AddWithValue("$file", fresh);
            copy.ExecuteNonQuery();
            Flush(fresh);
        }
        catch
        {
            // Half a copy would take the last room from what the players do.
            File.Delete(fresh);
            throw;
        }
    }

    /// <summary>None where nothing can be read.</summary>
    static long ChangesIn(string file)
    {
        try
        {
            using var reader = Connect(file, SqliteOpenMode.ReadOnly);
            reader.Open();
            using var question = reader.CreateCommand();
            question.CommandText = Changes.Format;
            return (long)question.ExecuteScalar()!;
        }
        catch (SqliteException)
        {
            return 0;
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
