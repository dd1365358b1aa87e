using System.Security.Cryptography;
using System.Text;

namespace Zelk.PlayServer;

/// <summary>What all features share.</summary>
sealed class House : IDisposable
{
    /// <summary>Who has just begun has a copy soon.</summary>
    static readonly TimeSpan FirstSpareTime = TimeSpan.FromSeconds(30),
        SpareTime = TimeSpan.FromMinutes(2);

    readonly Lock _gate = new();
    readonly Dictionary<string, Random> _chances = [];
    readonly Dictionary<Type, object> _memories = [];
    readonly int _seed;
    readonly Timetable _timetable;
    readonly Timer _sparing;

    public House(PlayServerOptions options)
    {
        Features.Check();
        Options = options;
        Wish = options.Wish;
        _seed = options.Seed ?? RandomNumberGenerator.GetInt32(int.MaxValue);
        Clock = new ServerClock(options.Machine);
        Store = Store.Open(options);
        Sockets = new Sockets(this);
        Faults.TokensExpired += () => Do(Sessions.ExpireAll);
        _timetable = new Timetable(this);
        _sparing = new Timer(_ => Store.KeepSpare(), null, FirstSpareTime, SpareTime);
    }

    public PlayServerOptions Options { get; }

    /// <summary>The server's own address, without a slash at its end.</summary>
    public string Address { get; set; } = "";

    public Store Store { get; }

    public ServerClock Clock { get; }

    public Sockets Sockets { get; }

    public Faults Faults { get; } = new();

    public Outbox Outbox { get; } = new();

    public GateSettings Gate { get; set; } = new();

    /// <summary>What every paid spin is to bring, on titles that know it.</summary>
    public string? Wish { get; set; }

    /// <summary>How many spins have come as wished.</summary>
    public int Granted { get; set; }

    /// <summary>
    /// What a feature remembers while the server runs. It is made at its first use, and a step that fails doesn't undo
    /// it.
    /// </summary>
    public T Of<T>()
        where T : class, new()
    {
        if (_memories.TryGetValue(typeof(T), out var memory))
            return (T)memory;
        var made = new T();
        _memories[typeof(T)] = made;
        return made;
    }

    /// <summary>What all features remember that play such a role, as far as they have begun.</summary>
    public IEnumerable<T> All<T>() => _memories.Values.OfType<T>();

    public Random Chance(string purpose)
    {
        if (_chances.TryGetValue(purpose, out var chance))
            return chance;
        return _chances[purpose] = ChanceOf(_seed, purpose);
    }

    public static Random ChanceOf(int seed, string purpose) =>
        new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{seed} {purpose}"))));

    public T Do<T>(Turn turn, Func<T> step)
    {
        T result;
        lock (_gate)
        {
            Store.Begin();
            try
            {
                result = step();
                turn.TellPurses();
                Store.Commit();
            }
            catch
            {
                Store.Undo();
                turn.MendMemory();
                throw;
            }

            turn.DoAfterwards();
        }

        return result;
    }

    public void Do(Action<Turn> step)
    {
        var turn = new Turn(this);
        Do(turn, () =>
        {
            step(turn);
            return true;
        });
    }

    public void Dispose()
    {
        using (var isOver = new ManualResetEvent(false))
            if (_sparing.Dispose(isOver))
                isOver.WaitOne();
        _timetable.Dispose();
        Sockets.Dispose();
        lock (_gate)
            Store.Dispose();
    }
}
