/// <summary>A group of fish on its timeline. At the end it gives them and itself back.</summary>
public sealed class DirectorControl : Component
{
    const double Lag = 1.5;

    /// <summary>Off, the objects stay when the timeline has ended.</summary>
    public bool _isEndDestroy = true;

    /// <summary>Seconds between the timeline's end and the group's.</summary>
    public float _waitTimeToDestroy;

    public readonly SceneEvent _OnComplete = new();

    /// <summary>
    /// By fish id, for speed and for giving back. The timeline's tracks go by the order in the
    /// group instead, so RemoveBindFishData and RemoveBindData each undo only one half of a
    /// binding.
    /// </summary>
    readonly Dictionary<string, FishControl> bindingFishDic = [];
    readonly RoutineSlot _coroutine;

    public DirectorControl() => _coroutine = new RoutineSlot(this);

    public required TimelinePlayer CurrentDirector { get; init; }

    public string Index { get; set; } = "";

    /// <summary>
    /// DestroyObject signs the group off at the machine under this name, so it has to be set before
    /// the end comes.
    /// </summary>
    public string GroupId { get; set; } = "";

    /// <summary>Goes its own pace.</summary>
    public bool IsBossDirector { get; set; }

    public string _playableID { get; private set; } = "";

    /// <summary>
    /// The stopped timeline is what starts the ending: Complete waits if it must, then End tells
    /// the listeners and clears up.
    /// </summary>
    protected override void Created() => CurrentDirector.OnStopped.To(this, static (d, _) => d.Complete());

    /// <summary>Takes the group's fish out of their pool and sets them off. A fish without a track stays behind.</summary>
    public void SetBindData(string id, string key, List<FishData> fish, SceneObject root)
    {
        var machine = FishMachineProxy.Instance;
        _playableID = key;
        CurrentDirector.Asset = machine.GetDirectorParameter?.GetPlayableControl(key);
        bindingFishDic.Clear();
        if (CurrentDirector.Asset is not { } asset)
            return;
        foreach (var data in fish)
        {
            // A fish with order 3 needs the track "Actor_3". The track is looked for first, so
            // that nothing is taken from the pool for a fish without one.
            var track = $"Actor_{data.orderInGroup}";
            if (
                !asset.Tracks.ContainsKey(track)
                || GameObjectPool.Instance.GetGameObject(data.type, Vector3.Zero, Quaternion.Identity, root)?.Get<FishControl>()
                    is not { } control
            )
                continue;
            data._fishControl = control;
            control.Init(data);
            control.PathInit(this);
            bindingFishDic[data.id] = control;
            machine.AddFishData(data);
            CurrentDirector.Bind(track, control.Owner);
        }

        Play();
    }

    public void Play() => CurrentDirector.Play();

    public void InitSecSet(double seconds) => CurrentDirector.Time = seconds;

    /// <summary>
    /// True only when the group is more than 1.5 seconds behind: at time 10, 11.5 is not yet late
    /// and 11.6 is. A group that is ahead gives a negative difference and is never late.
    /// </summary>
    public bool CheckDerectorTime(double seconds) => seconds - CurrentDirector.Time > Lag;

    public void DirectSpeedModify(float speed)
    {
        // The slot runs only during the wait after the timeline's end; a speed that arrives then
        // is dropped.
        if (!_coroutine.IsRunning)
            CurrentDirector.Speed = speed;
    }

    public void SetSpeedSign(bool isFaster)
    {
        foreach (var fish in bindingFishDic.Values)
            fish.AddSpeedStatus = isFaster ? 1 : 0;
    }

    public void RemoveBindData(int order) => CurrentDirector.Unbind($"Actor_{order}");

    public void RemoveBindFishData(string id) => bindingFishDic.Remove(id);

    public void RemoveAllBindData() => CurrentDirector.Clear();

    public void DestroyObject()
    {
        foreach (var fish in bindingFishDic.Values)
            fish.OnDespawnObject();
        bindingFishDic.Clear();
        RemoveAllBindData();
        // The machine can be gone before the group is, and then there is no list to leave.
        if (FishMachineProxy.IsExist())
            FishMachineProxy.Instance.RemoveDirectorPlayer(GroupId);
        Owner.Despawn();
    }

    void Complete()
    {
        // Zero or less ends the group at once, within the timeline's own stop event.
        if (_waitTimeToDestroy > 0)
            _coroutine.Start(Wait.Seconds(_waitTimeToDestroy).Then(End));
        else
            End();
    }

    void End()
    {
        // Told before anything is given back, so listeners still find the fish bound. With
        // _isEndDestroy off this is all that happens, and the fish stay until DestroyObject is
        // called.
        _OnComplete.Raise();
        if (_isEndDestroy)
            DestroyObject();
    }
}
