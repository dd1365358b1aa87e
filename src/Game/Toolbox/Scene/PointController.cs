/// <summary>A row of points that shows a number: stars, flames, chairs.</summary>
public sealed class PointController : Component
{
    public required IReadOnlyList<SceneObject> _pointList { get; init; }

    /// <summary>Shows the first few, too.</summary>
    public void UnLock(int count) => Set(count, true);

    /// <summary>Hides the first few.</summary>
    public void Lock(int count) => Set(count, false);

    /// <summary>Shows the first few, and no other.</summary>
    public void Open(int count)
    {
        for (var i = 0; i < _pointList.Count; i++)
            _pointList[i].Active = i < count;
    }

    /// <summary>Shows all but the first few.</summary>
    public void Close(int count)
    {
        for (var i = 0; i < _pointList.Count; i++)
            _pointList[i].Active = i >= count;
    }

    public void zero() => Open(0);

    void Set(int count, bool isShown)
    {
        for (var i = 0; i < Math.Min(count, _pointList.Count); i++)
            _pointList[i].Active = isShown;
    }
}
