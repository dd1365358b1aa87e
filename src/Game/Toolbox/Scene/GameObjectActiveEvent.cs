/// <summary>Shown as long as at least one of those who may ask for it does.</summary>
public sealed class GameObjectActiveEvent : Component
{
    public sealed class ActiveStruct
    {
        public string key = "";
        public bool isActive;
    }

    public SceneObject? rectObject;
    public readonly SceneEvent _OnEnableEvent = new();
    public readonly SceneEvent _OnDisableEvent = new();
    public ActiveStruct[] _ActiveStructs = [];

    Vector3? _shownScale;

    protected override void Shown() => _OnEnableEvent.Raise();

    protected override void Hidden() => _OnDisableEvent.Raise();

    public void SetObjectEnable(string key) => Vote(key, true);

    public void SetObjectDisable(string key) => Vote(key, false);

    /// <summary>Takes the rectangle's size away without hiding it.</summary>
    public void SetRectDisable()
    {
        if (rectObject is null || _shownScale is not null)
            return;
        _shownScale = rectObject.LocalScale;
        rectObject.LocalScale = Vector3.Zero;
    }

    public void SetRectEnable()
    {
        if (rectObject is null || _shownScale is not { } scale)
            return;
        rectObject.LocalScale = scale;
        _shownScale = null;
    }

    void Vote(string key, bool isActive)
    {
        if (_ActiveStructs.First(key, static v => v.key) is { } vote)
            vote.isActive = isActive;
        if (Array.Exists(_ActiveStructs, static v => v.isActive))
            _OnEnableEvent.Raise();
        else
            _OnDisableEvent.Raise();
    }
}

/// <summary>Keeps a spacer behind the n-th visible item of a row.</summary>
public sealed class GameObjectActiveEventGroup : Component
{
    public bool ControlEnabeld;
    public SceneObject? _controlLayout;
    public SceneObject? _controlSpaceItem;
    public int _controlOrderIndex = 2;

    public GameObjectActiveEvent[] childGameObjects { get; private set; } = [];

    public void FindItem() => childGameObjects = [.. _controlLayout!.FindAll<GameObjectActiveEvent>(hiddenToo: true)];

    public void ObjectEnabled()
    {
        if (!ControlEnabeld || _controlSpaceItem is null)
            return;
        FindItem();
        var seen = 0;
        for (var i = 0; i < childGameObjects.Length; i++)
        {
            if (!childGameObjects[i].Owner.ActiveInTree || ++seen < _controlOrderIndex)
                continue;
            _controlSpaceItem.SiblingIndex = i + 1;
            return;
        }
    }

    public void ObjectDisabled() => ObjectEnabled();
}

/// <summary>Shows the first few of a row of points.</summary>
public sealed class PointController : Component
{
    public List<SceneObject> _pointList = [];

    public void UnLock(int n) => Set(n, true);

    public void Lock(int n) => Set(n, false);

    public void Open(int n)
    {
        Set(_pointList.Count, false);
        Set(n, true);
    }

    public void Close(int n)
    {
        Set(_pointList.Count, true);
        Set(n, false);
    }

    public void zero() => Open(0);

    void Set(int count, bool shown)
    {
        for (var i = 0; i < count; i++)
            _pointList[i].Active = shown;
    }
}
