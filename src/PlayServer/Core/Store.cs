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
    const string FileName = "playserver.db";
    const int Corrupt = 11, NotADatabase = 26;

    [Tables]
    static readonly string[] Records = ["CREATE TABLE record (owner TEXT, kind TEXT, json TEXT NOT NULL, PRIMARY KEY (owner, kind)) WITHOUT ROWID"];

    readonly SqliteConnection _connection;
    readonly Dictionary<string, SqliteCommand> _commands = [];

    Store(string file)
    {
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            _connection.Open();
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

    /// <summary>A file that can't be read is put aside, and a new one begun.</summary>
    public static Store Open(PlayServerOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        var file = Path.Combine(options.DataFolder, FileName);
        try
        {
            return new Store(file);
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is Corrupt or NotADatabase)
        {
            var aside = $"{file}.broken-{DateTime.UtcNow:yyyyMMddHHmmss}";
            options.Log($"{file} can't be read ({fault.Message}); it now lies in {aside}");
            foreach (var end in new[] { "", "-wal", "-shm" })
                if (File.Exists(file + end)) File.Move(file + end, aside + end);
            return new Store(file);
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
        if (!reader.Read()) return rows;
        var read = RowReader<T>(reader);
        do rows.Add(read());
        while (reader.Read());
        return rows;
    }

    /// <summary>What a feature keeps of a player, where nobody has to search in it.</summary>
    public T Load<T>(string owner) where T : new() =>
        One<string>($"SELECT json FROM record WHERE owner = {owner} AND kind = {typeof(T).Name}") is { } json
            ? JsonSerializer.Deserialize<T>(json, Json.Options) ?? new T()
            : new T();

    public void Save<T>(string owner, T record) =>
        Run($"INSERT OR REPLACE INTO record VALUES ({owner}, {typeof(T).Name}, {JsonSerializer.Serialize(record, Json.Options)})");

    public void Dispose()
    {
        foreach (var command in _commands.Values) command.Dispose();
        _connection.Dispose();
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
            if (count >= statements.Length) continue;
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
            foreach (var name in names) command.Parameters.Add(new SqliteParameter { ParameterName = name });
            _commands[sql.Format] = command;
        }

        for (var i = 0; i < sql.ArgumentCount; i++)
            command.Parameters[i].Value = sql.GetArgument(i) switch { null => DBNull.Value, Enum name => name.ToString(), var value => value };
        return command;
    }

    static Func<T> RowReader<T>(SqliteDataReader reader)
    {
        if (typeof(T).IsPrimitive || typeof(T) == typeof(string) || typeof(T) == typeof(byte[])) return () => (T)Cell(reader, 0, typeof(T))!;
        var constructor = typeof(T).GetConstructors().MaxBy(static c => c.GetParameters().Length)!;
        var columns = constructor.GetParameters().Select(p => (Index: reader.GetOrdinal(p.Name!), Type: p.ParameterType)).ToArray();
        return () => (T)constructor.Invoke([.. columns.Select(column => Cell(reader, column.Index, column.Type))]);
    }

    static object? Cell(SqliteDataReader reader, int index, Type type)
    {
        if (reader.IsDBNull(index)) return type.IsValueType ? Activator.CreateInstance(type) : null;
        if (type.IsEnum) return Enum.Parse(type, reader.GetString(index));
        return type == typeof(byte[]) ? reader.GetValue(index) : Convert.ChangeType(reader.GetValue(index), type, CultureInfo.InvariantCulture);
    }
}
