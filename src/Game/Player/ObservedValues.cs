/// <summary>Values that tell when they change.</summary>
public abstract class RecordKeeper<T> : MonoSingleton<T> where T : RecordKeeper<T>
{
    /// <summary>Stores a value and tells of it, when it is another one.</summary>
    protected static void Change<V>(ref V field, V value, SceneEvent<V>? told = null)
    {
        if (EqualityComparer<V>.Default.Equals(field, value)) return;
        field = value;
        told?.Raise(value);
    }

    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(_SaveData);
        _LoadData();
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(_SaveData);
        _SaveData();
        base.Destroyed();
    }

    public abstract void _LoadData();

    public abstract void _SaveData();
}
