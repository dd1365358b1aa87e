/// <summary>The special weapons that a seat has won, used one after the other.</summary>
public sealed class IconInLineController : Component
{
    /// <summary>Icons by the weapons' names.</summary>
    public required BasicPrefabParameter _parameter { get; init; }

    /// <summary>The places of the first few; more weapons wait unseen.</summary>
    public required SceneObject[] _trans { get; init; }

    public readonly ShootingResponseEvent _OnSpecWeaponTurnOn = new();
    public readonly DoubleEvent _OnSpecWeaponTmpScoreInitDouble = new();
    public readonly SceneEvent _OnSpecWeaponTurnOff = new();

    readonly List<ShotResultResponse> _IconResponseWaitingList = [];
    readonly List<InLineIcon> _IconObjectList = [];
    /// <summary>
    /// The weapon that was last announced. UpdateIcon runs at every change of the queue, and this
    /// keeps it from announcing the same weapon twice.
    /// </summary>
    ShotResultResponse? _currentResponse;

    public int WaitIconCount => _IconResponseWaitingList.Count;

    public ShotResultResponse? First => _IconResponseWaitingList.FirstOrDefault();

    public ShotResultResponse? Find(string uk) => _IconResponseWaitingList.Find(weapon => weapon.getWPuk == uk);

    public void AddIconInList(ShotResultResponse response)
    {
        // New weapons go to the end. Only the one at index 0 can be turned on.
        _IconResponseWaitingList.Add(response);
        UpdateIcon();
    }

    public void IconIsReady(ShotResultResponse response)
    {
        // The mark is set on the object that is passed in, so it should be the queued one, as Find
        // or First returns it.
        response.isSpecialWeaponReady = true;
        UpdateIcon();
    }

    public void PopIconInList()
    {
        // Popping an empty queue ends here, so listeners don't hear the turn-off once more.
        if (WaitIconCount == 0)
            return;
        _IconResponseWaitingList.RemoveAt(0);
        UpdateIcon();
    }

    /// <summary>An icon leaves with its weapon, by <see cref="PopIconInList"/>.</summary>
    public void PopIcon() { }

    public void FinishPlay() => PopIconInList();

    public void ClearAllIcon()
    {
        _IconResponseWaitingList.Clear();
        UpdateIcon();
    }

    void UpdateIcon()
    {
        // The row is not shifted but built anew: all icons go back, then the first weapons get
        // fresh ones.
        foreach (var icon in _IconObjectList)
        {
            icon.FadeOut();
            icon.OnDespawnObject();
        }

        // Emptied before refilling, so that the next update doesn't despawn an icon a second time.
        _IconObjectList.Clear();
        // With 5 weapons and 3 places, only indexes 0 to 2 get an icon.
        for (var i = 0; i < Math.Min(WaitIconCount, _trans.Length); i++)
        {
            var waiting = _IconResponseWaitingList[i];
            // Without a prefab name or a pooled object the place stays empty, but the weapon keeps
            // its turn in the queue.
            if (
                _parameter.GetPrefabNameByName(waiting.actSpecId) is not { } name
                || GameObjectPool.Instance.GetGameObject(name, Vector3.Zero, Quaternion.Identity, _trans[i])?.Get<InLineIcon>()
                    is not { } icon
            )
                continue;
            icon.Owner.LocalScale = Vector3.One;
            icon.Owner.Fill();
            icon.IsReady = waiting.isSpecialWeaponReady;
            _IconObjectList.Add(icon);
        }

        // While the first weapon isn't ready neither branch runs. If A is popped and B hasn't
        // arrived, nothing is raised until IconIsReady is called for B.
        if (WaitIconCount == 0)
        {
            _currentResponse = null;
            _OnSpecWeaponTurnOff.Raise();
        }
        else if (_IconResponseWaitingList[0] is { isSpecialWeaponReady: true } first && first != _currentResponse)
        {
            // Remembered before the events, so a listener that changes the queue meanwhile doesn't
            // get the same weapon announced again.
            _currentResponse = first;
            _OnSpecWeaponTurnOn.Raise(first);
            _OnSpecWeaponTmpScoreInitDouble.Raise(first.fishCoins);
        }
    }
}

/// <summary>One weapon in the line.</summary>
public sealed class InLineIcon : Component
{
    /// <summary>Seen once the weapon has arrived.</summary>
    public required SceneObject _imageObj { get; init; }

    public StateMachine? animator;

    public bool IsReady
    {
        get;
        // One assignment stores the value and shows or hides the image.
        set => _imageObj.Active = field = value;
    }

    public void FadeIn() => animator?.Trigger("FadeIn");

    public void FadeOut() => animator?.Trigger("FadeOut");

    public void OnDespawnObject()
    {
        // It may be used again before it has faded.
        animator?.ResetTrigger("FadeOut");
        Owner.Despawn();
    }
}
