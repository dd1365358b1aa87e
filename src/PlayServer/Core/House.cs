using System.Security.Cryptography;
using System.Text;

namespace Zelk.PlayServer;

/// <summary>What all features share.</summary>
sealed class House : IDisposable
{
    readonly Lock _gate = new();
    readonly Dictionary<string, Random> _chances = [];
    readonly int _seed;
    readonly Timetable _timetable;

    public House(PlayServerOptions options)
    {
        Options = options;
        Wish = options.Wish;
        _seed = options.Seed ?? RandomNumberGenerator.GetInt32(int.MaxValue);
        Store = Store.Open(options);
        Sockets = new Sockets(this);
        Guests = new Guests(options.Guests);
        Faults.TokensExpired += () => Do(Sessions.ExpireAll);
        _timetable = new Timetable(this);
    }

    public PlayServerOptions Options { get; }

    /// <summary>The server's own address, without a slash at its end.</summary>
    public string Address { get; set; } = "";

    public Store Store { get; }

    public ServerClock Clock { get; } = new();

    public Sockets Sockets { get; }

    /// <summary>The made-up players.</summary>
    public Guests Guests { get; }

    public Faults Faults { get; } = new();

    public Outbox Outbox { get; } = new();

    /// <summary>Each session's last reply with tokens, and the call that it answers.</summary>
    public Dictionary<string, (byte[] Request, byte[] Reply, long At)> LastTokens { get; } = [];

    public GateSettings Gate { get; set; } = new();

    /// <summary>What every paid spin is to bring, on titles that know it.</summary>
    public string? Wish { get; set; }

    public Random Chance(string purpose)
    {
        if (_chances.TryGetValue(purpose, out var chance)) return chance;
        return _chances[purpose] = ChanceOf(_seed, purpose);
    }

    public static Random ChanceOf(int seed, string purpose) => new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{seed} {purpose}"))));

    public T Do<T>(Turn turn, Func<T> step)
    {
        T result;
        lock (_gate)
        {
            Store.Begin();
            try
            {
                result = step();
                Store.Commit();
            }
            catch
            {
                Store.Undo();
                throw;
            }

            turn.TellOthers();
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
        _timetable.Dispose();
        Sockets.Dispose();
        lock (_gate) Store.Dispose();
    }
}
