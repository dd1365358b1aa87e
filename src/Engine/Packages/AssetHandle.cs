namespace Zelk.Engine;

public enum AssetStatus
{
    Pending,
    Succeeded,
    Failed,
}

/// <summary>How far something is that was asked of the packages.</summary>
public abstract class AssetHandle
{
    readonly Lock _gate = new();
    readonly List<PackageFetch> _fetches = [];

    public AssetStatus Status { get; private protected set; }

    public bool IsDone => Status != AssetStatus.Pending;

    /// <summary>It has not been given back.</summary>
    public bool IsValid { get; private protected set; } = true;

    /// <summary>What has to come over the network for it; 0 when all is on this machine.</summary>
    public long TotalBytes => Math.Max(Announced, Sum(static fetch => fetch.Size));

    public long LoadedBytes => Sum(static fetch => fetch.Received);

    /// <summary>0 to 1.</summary>
    public float PercentComplete =>
        IsDone ? 1
        : TotalBytes is > 0 and var total ? (float)LoadedBytes / total
        : 0;

    /// <summary>Known before any of it has begun to come.</summary>
    internal long Announced { get; set; }

    internal void Follow(PackageFetch fetch)
    {
        lock (_gate)
            _fetches.Add(fetch);
    }

    long Sum(Func<PackageFetch, long> part)
    {
        lock (_gate)
            return _fetches.Sum(part);
    }
}

/// <summary>
/// What was asked of the packages: on its way, there, or not to be had. Whoever asked holds it until he gives it back, and hears no more
/// of it then.
/// </summary>
public sealed class AssetHandle<T> : AssetHandle
{
    Action<AssetHandle<T>>? _waiting;

    public T? Result { get; private set; }

    /// <summary>Calls when it is done, at once where it is already.</summary>
    public void Then(Action<AssetHandle<T>> done)
    {
        if (!IsValid)
            return;
        if (IsDone)
            done(this);
        else
            _waiting += done;
    }

    public void Release()
    {
        IsValid = false;
        (Result, _waiting) = (default, null);
    }

    internal void End(AssetStatus status, T? result)
    {
        Status = status;
        if (!IsValid)
            return;
        Result = result;
        var waiting = _waiting;
        _waiting = null;
        waiting?.Invoke(this);
    }
}
