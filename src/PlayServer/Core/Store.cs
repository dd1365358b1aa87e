using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Zelk.PlayServer;

/// <summary>
/// Marks a feature's list of statements that build its tables. Each runs once in the life of a file: to change a table
/// later, add a statement at the end.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class TablesAttribute : Attribute;

/// <summary>The server's one file. Values go into statements as <c>{value}</c> and never become part of them.</summary>
sealed class Store : IDisposable
{
    const string FileName = "playserver.db",
        SpareEnd = ".spare";
    const int Corrupt = 11,
        NotADatabase = 26;

    /// <summary>Bytes of a spare copy for which a player who leaves has time.</summary>
    const int QuickCopy = 16 << 20;

    [Tables]
    static readonly string[] Records =
    [
        "CREATE TABLE record (owner TEXT, kind TEXT, json TEXT NOT NULL, PRIMARY KEY (owner, kind)) WITHOUT ROWID",
        // They stood under their short names, which two features may share.
        """
            UPDATE record SET kind = 'Zelk.PlayServer.' || CASE kind
                WHEN 'Favourites' THEN 'GameList+' WHEN 'Consent' THEN 'Papers+' WHEN 'OwnTopics' THEN 'TopicNames+'
                WHEN 'LostSeat' THEN 'Seats+' WHEN 'BoundPhone' THEN 'Phones+' WHEN 'PhoneCode' THEN 'PhoneCodes+' WHEN 'WaitingLogin' THEN 'Login+'
                WHEN 'Lit' THEN 'Lights+' ELSE '' END || kind
            """,
    ];

    readonly string _file;
    readonly Action<string> _log;
    readonly Lock _sparing = new();
    readonly SqliteConnection _connection;
    readonly Dictionary<string, SqliteCommand> _commands = [];

    Store(string file, Action<string> log)
    {
        (_file, _log) = (file, log);
        MakePrivate(file);
        _connection = Connect(file);
        try
        {
            _connection.Open();
            if (One<string>($"PRAGMA quick_check(1)") is var found and not "ok")
                throw new SqliteException(found, Corrupt);
            Run($"PRAGMA journal_mode = WAL");
            Run($"PRAGMA synchronous = FULL");
            BuildTables();
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>A damaged file is put aside. The spare copy takes its place, or a new file where that is none the better.</summary>
    public static Store Open(PlayServerOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        var file = Path.Combine(options.DataFolder, FileName);
        if (TryOpen(file, options.Log) is { } whole)
            return whole;
        if (File.Exists(file + SpareEnd))
        {
            File.Copy(file + SpareEnd, file);
            if (TryOpen(file, options.Log) is { } spare)
                return spare;
        }

        return new Store(file, options.Log);
    }

    /// <summary>Copies all that is kept by now, beside whatever runs. A damaged file leaves the last good copy alone.</summary>
    public void KeepSpare()
    {
        var fresh = _file + SpareEnd + ".new";
        lock (_sparing)
        {
            try
            {
                File.Delete(fresh);
                MakePrivate(fresh);
                using (var reader = Connect(_file))
                {
                    reader.Open();
                    using var copy = reader.CreateCommand();
                    copy.CommandText = "VACUUM INTO $file";
                    copy.Parameters.AddWithValue("$file", fresh);
                    copy.ExecuteNonQuery();
                }

                File.Move(fresh, _file + SpareEnd, overwrite: true);
            }
            catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
            {
                _log($"There is no new spare copy of {_file}: {fault.Message}");
            }
        }
    }

    public void Begin() => Run($"BEGIN IMMEDIATE");

    public void Commit() => Run($"COMMIT");

    public void Undo() => Run($"ROLLBACK");

    /// <summary>How many rows were changed.</summary>
    public int Run(FormattableString sql) => Command(sql).ExecuteNonQuery();

    /// <summary>The first row, or nothing.</summary>
    public T? One<T>(FormattableString sql) => All<T>(sql).FirstOrDefault();

    /// <summary>Each row as a plain value, or as a record whose parameters are named like the columns.</summary>
    public List<T> All<T>(FormattableString sql)
    {
        using var reader = Command(sql).ExecuteReader();
        var rows = new List<T>();
        if (!reader.Read())
            return rows;
        var read = RowReader<T>(reader);
        do rows.Add(read());
        while (reader.Read());
        return rows;
    }

    /// <summary>What a feature keeps of a player, where nobody has to search in it.</summary>
    public T Load<T>(string owner)
        where T : new() =>
        One<string>($"SELECT json FROM record WHERE owner = {owner} AND kind = {typeof(T).FullName}") is { } json
            ? JsonSerializer.Deserialize<T>(json, Json.Options) ?? new T()
            : new T();

    public void Save<T>(string owner, T record) =>
        Run($"INSERT OR REPLACE INTO record VALUES ({owner}, {typeof(T).FullName}, {JsonSerializer.Serialize(record, Json.Options)})");

    public void Dispose()
    {
        if (new FileInfo(_file + SpareEnd) is not { Exists: true, Length: > QuickCopy })
            KeepSpare();
        foreach (var command in _commands.Values)
            command.Dispose();
        _connection.Dispose();
    }

    static SqliteConnection Connect(string file) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());

    /// <summary>Null when the file was damaged; it then lies aside.</summary>
    static Store? TryOpen(string file, Action<string> log)
    {
        try
        {
            return new Store(file, log);
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is Corrupt or NotADatabase)
        {
            var aside = $"{file}.broken-{DateTime.UtcNow:yyyyMMddHHmmssfff}";
            log($"{file} can't be read ({fault.Message}); it now lies in {aside}");
            foreach (var end in new[] { "", "-wal", "-shm" })
                if (File.Exists(file + end))
                    File.Move(file + end, aside + end);
            return null;
        }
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

    void BuildTables()
    {
        Begin();
        Run($"CREATE TABLE IF NOT EXISTS built (feature TEXT PRIMARY KEY, count INTEGER NOT NULL) WITHOUT ROWID");
        foreach (var field in Features.Fields<TablesAttribute>())
        {
            var feature = $"{field.DeclaringType!.Name}.{field.Name}";
            var statements = (string[])field.GetValue(null)!;
            var count = One<int>($"SELECT count FROM built WHERE feature = {feature}");
            if (count >= statements.Length)
                continue;
            foreach (var statement in statements[count..])
            {
                using var command = _connection.CreateCommand();
                command.CommandText = statement;
                command.ExecuteNonQuery();
            }

            Run($"INSERT OR REPLACE INTO built VALUES ({feature}, {statements.Length})");
        }

        Commit();
    }

    SqliteCommand Command(FormattableString sql)
    {
        if (!_commands.TryGetValue(sql.Format, out var command))
        {
            command = _connection.CreateCommand();
            var names = Enumerable.Range(0, sql.ArgumentCount).Select(static i => $"$p{i}").ToArray();
            command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
            foreach (var name in names)
                command.Parameters.Add(new SqliteParameter { ParameterName = name });
            _commands[sql.Format] = command;
        }

        for (var i = 0; i < sql.ArgumentCount; i++)
            command.Parameters[i].Value = sql.GetArgument(i) switch
            {
                null => DBNull.Value,
                Enum name => name.ToString(),
                var value => value,
            };
        return command;
    }

    static Func<T> RowReader<T>(SqliteDataReader reader)
    {
        if (typeof(T).IsPrimitive || typeof(T) == typeof(string) || typeof(T) == typeof(byte[]))
            return () => (T)Cell(reader, 0, typeof(T))!;
        var constructor = typeof(T).GetConstructors().MaxBy(static c => c.GetParameters().Length)!;
        var columns = constructor.GetParameters().Select(p => (Index: reader.GetOrdinal(p.Name!), Type: p.ParameterType)).ToArray();
        return () => (T)constructor.Invoke([.. columns.Select(column => Cell(reader, column.Index, column.Type))]);
    }

    static object? Cell(SqliteDataReader reader, int index, Type type)
    {
        if (reader.IsDBNull(index))
            return type.IsValueType ? Activator.CreateInstance(type) : null;
        if (type.IsEnum)
            return Enum.Parse(type, reader.GetString(index));
        return type == typeof(byte[])
            ? reader.GetValue(index)
            : Convert.ChangeType(reader.GetValue(index), type, CultureInfo.InvariantCulture);
    }
}
