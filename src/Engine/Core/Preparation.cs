namespace Zelk.Engine;

/// <summary>
/// What a scene needs before it can be built, such as pictures that are painted or files that are fetched. It is done
/// beside the game; its work tells here how far it is.
/// </summary>
public sealed class Preparation
{
    /// <summary>For a scene that needs nothing.</summary>
    internal static readonly Preparation None = new(Task.CompletedTask);

    readonly Task _work;
    volatile float _progress;
    long _totalBytes,
        _loadedBytes;

    Preparation(Task work) => _work = work;

    internal Preparation(Action<Preparation> work, MainThread main)
    {
        main.Expect();
        // On a thread of its own: whoever waits for this must not wait for what others paint ahead.
        _work = Task.Factory.StartNew(() => work(this), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        // Who hears of it finds it done.
        _work.ContinueWith(_ => main.Arrive(), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }

    /// <summary>0 to 1.</summary>
    public float Progress
    {
        get => IsDone ? 1 : _progress;
        set => _progress = value;
    }

    /// <summary>What has to come over the network; 0 when all is on this machine.</summary>
    public long TotalBytes
    {
        get => Volatile.Read(ref _totalBytes);
        set => Volatile.Write(ref _totalBytes, value);
    }

    public long LoadedBytes
    {
        get => Volatile.Read(ref _loadedBytes);
        set => Volatile.Write(ref _loadedBytes, value);
    }

    public bool IsDone => _work.IsCompleted;

    /// <summary>Waits in place for what takes hardly any time; elsewhere a whole frame would pass before anybody asks again.</summary>
    public bool IsDoneWithin(TimeSpan time) => Task.WaitAny([_work], time) == 0;

    public Exception? Fault => _work.Exception?.InnerException;
}
