using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Zelk.PlayServer;

/// <summary>
/// Marks a feature's list of statements that build its tables. Each runs once in the life of a file: to change a table
/// later, add a statement at the end.
/// </summary>
/// <param name="name">By it the file knows what has run. It holds whatever the class is called.</param>
[AttributeUsage(AttributeTargets.Field)]
sealed class TablesAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>A small record that a feature keeps of a player, or of a place.</summary>
interface IKept
{
    /// <summary>Under this name it lies in the file. It holds whatever the class is called.</summary>
    static abstract string KeptAs { get; }
}

/// <summary>The server's one file. Values go into statements as <c>{value}</c> and never become part of them.</summary>
sealed class Store : IDisposable
{
    /// <summary>Bytes of a spare copy for which a player who leaves has time.</summary>
    const int QuickCopy = 16 << 20;

    const int ManyPages = 4096;

    [Tables("Store.Records")]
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
        // They stood under the full names of their classes, which may change.
        "UPDATE record SET kind = REPLACE(REPLACE(kind, 'Zelk.PlayServer.', ''), '+', '.')",
        "UPDATE OR IGNORE record SET kind = 'BoardWalker' WHERE kind = 'BoardWalk.Walker'",
    ];

    readonly StoreFile _file;
    readonly SqliteConnection _connection;
    readonly Dictionary<string, SqliteCommand> _commands = [];

    Store(StoreFile file)
    {
        _file = file;
        file.Make();
        var wasCut = file.WasCut;
        _connection = StoreFile.Connect(file.Path);
        try
        {
            _connection.Open();
            if (One<string>($"PRAGMA quick_check(1)") is var found and not "ok")
                throw new SqliteException(found, StoreFile.Corrupt);
            Run($"PRAGMA journal_mode = WAL");
            Run($"PRAGMA synchronous = FULL");
            BuildTables();
            GiveRoomBack();
            if (wasCut)
                ReadAll();
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>
    /// A damaged file is put aside, and so is one that has lost what its spare copy still knows. The copy takes its place, or a
    /// new file where that is none the better.
    /// </summary>
    /// <exception cref="IOException">Says in plain words why nothing can be kept there.</exception>
    public static Store Open(PlayServerOptions options)
    {
        var file = new StoreFile(options.DataFolder, options.Log);
        try
        {
            var store = file.IsThere ? TryOpen(file) : null;
            if (file.SpareChanges <= (store?.One<long>(StoreFile.Changes) ?? 0))
                return store ?? new Store(file);
            if (store is not null)
            {
                store.Close();
                file.PutAside("its spare copy knows more");
            }

            file.TakeSpare();
            if (TryOpen(file) is { } spare)
                return spare;
            file.DropSpare();
            return new Store(file);
        }
        catch (Exception fault) when (fault is UnauthorizedAccessException or SqliteException)
        {
            throw new IOException($"nothing can be saved in {file.Path}: {StoreFile.Explain(fault)}", fault);
        }
    }

    /// <summary>Copies all that is kept by now, beside whatever runs.</summary>
    public void KeepSpare() => _file.KeepSpare();

    public void Begin() => Run($"BEGIN IMMEDIATE");

    public void Commit() => Run($"COMMIT");

    /// <summary>A full disk ends a step by itself.</summary>
    public bool IsInStep => SQLitePCL.raw.sqlite3_get_autocommit(_connection.Handle!) == 0;

    public void Undo()
    {
        if (IsInStep)
            Run($"ROLLBACK");
    }

    /// <summary>How many rows were changed since the start.</summary>
    public long Changes => One<long>($"SELECT total_changes()");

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
        where T : IKept, new() =>
        One<string>($"SELECT json FROM record WHERE owner = {owner} AND kind = {T.KeptAs}") is { } json
            ? JsonSerializer.Deserialize<T>(json, Json.Options) ?? new T()
            : new T();

    public void Save<T>(string owner, T record)
        where T : IKept =>
        Run($"INSERT OR REPLACE INTO record VALUES ({owner}, {T.KeptAs}, {JsonSerializer.Serialize(record, Json.Options)})");

    public void Dispose()
    {
        if (_connection.State == System.Data.ConnectionState.Closed)
            return;
        // Who has thrown the file away meanwhile still has what is open here.
        if (_file.SpareSize <= QuickCopy || !_file.IsThere)
            _file.KeepSpare(_connection);
        Close();
    }

    void Close()
    {
        foreach (var command in _commands.Values)
            command.Dispose();
        _connection.Dispose();
    }

    /// <summary>Null when the file was damaged; it then lies aside.</summary>
    static Store? TryOpen(StoreFile file)
    {
        try
        {
            return new Store(file);
        }
        catch (SqliteException fault) when (StoreFile.IsDamage(fault))
        {
            file.PutAside(fault.Message);
            return null;
        }
    }

    /// <summary>The quick check sees how pages hang together, and not whether all is there that stands on them.</summary>
    void ReadAll()
    {
        foreach (var table in All<string>($"SELECT name FROM sqlite_schema WHERE type = 'table'"))
        {
            using var command = _connection.CreateCommand();
            command.CommandText = $"SELECT * FROM \"{table}\"";
            using var reader = command.ExecuteReader();
            var row = new object[reader.FieldCount];
            while (reader.Read())
                reader.GetValues(row);
        }
    }

    /// <summary>A file that has forgotten most of what it held becomes small again.</summary>
    void GiveRoomBack()
    {
        var (pages, free) = (One<long>($"PRAGMA page_count"), One<long>($"PRAGMA freelist_count"));
        if (pages < ManyPages || free < pages / 2)
            return;
        try
        {
            Run($"VACUUM");
        }
        catch (SqliteException fault) when (StoreFile.IsFull(fault))
        {
            // It takes room first.
        }
    }

    void BuildTables()
    {
        Begin();
        Run($"CREATE TABLE IF NOT EXISTS built (feature TEXT PRIMARY KEY, count INTEGER NOT NULL) WITHOUT ROWID");
        foreach (var field in Features.Fields<TablesAttribute>())
        {
            var feature = field.GetCustomAttribute<TablesAttribute>()!.Name;
            var statements = (string[])field.GetValue(null)!;
            var count = One<int>($"SELECT count FROM built WHERE feature = {feature}");
            if (count > statements.Length)
                throw new IOException($"a newer version of the game has written {_file.Path}; start that one, or play in another folder");
            if (count == statements.Length)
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
