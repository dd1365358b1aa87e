/// <summary>A manager whose records are read when it begins, and saved when it ends or the program may.</summary>
public interface IRecordKeeper
{
    void _LoadData();

    void _SaveData();

    /// <summary>Drops what belongs to the player, since the player is forgotten on this device.</summary>
    void ForgetAll();
}

/// <summary>Values that tell when they change.</summary>
public abstract class RecordKeeper<T> : MonoSingleton<T>, IRecordKeeper
    where T : RecordKeeper<T>
{
    /// <summary>Stores a value and tells of it, when it is another one.</summary>
    protected static void Change<V>(ref V field, V value, SceneEvent<V>? told = null)
    {
        if (EqualityComparer<V>.Default.Equals(field, value))
            return;
        field = value;
        told?.Raise(value);
    }

    protected override void Created()
    {
        base.Created();
        World.Of<RecordKeepers>().Add(this);
        World.Notices.Paused.Add(_SaveData);
        _LoadData();
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(_SaveData);
        World.Of<RecordKeepers>().Remove(this);
        _SaveData();
        base.Destroyed();
    }

    public abstract void _LoadData();

    public abstract void _SaveData();

    public virtual void ForgetAll() { }
}

/// <summary>All that keep records at present, in the order in which they began.</summary>
public sealed class RecordKeepers
{
    readonly List<IRecordKeeper> _all = [];

    public void Add(IRecordKeeper keeper) => _all.Add(keeper);

    public void Remove(IRecordKeeper keeper) => _all.Remove(keeper);

    public void Each(Action<IRecordKeeper> act)
    {
        foreach (var keeper in _all.ToArray())
            act(keeper);
    }
}
