/// <summary>Tells when its object is shown and hidden, and what comes of several who may ask for that.</summary>
public sealed class GameObjectActiveEvent : Component
{
    public sealed class ActiveStruct
    {
        public string key = "";
        public bool isActive;
    }

    public SceneObject? rectObject;
    public ActiveStruct[] _ActiveStructs = [];
    public readonly SceneEvent _OnEnableEvent = new();
    public readonly SceneEvent _OnDisableEvent = new();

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
        if (_shownScale is { } scale)
            rectObject?.LocalScale = scale;
        _shownScale = null;
    }

    /// <summary>One voice for it is enough.</summary>
    void Vote(string key, bool isActive)
    {
        _ActiveStructs.First(key, static vote => vote.key)?.isActive = isActive;
        (Array.Exists(_ActiveStructs, static vote => vote.isActive) ? _OnEnableEvent : _OnDisableEvent).Raise();
    }
}
