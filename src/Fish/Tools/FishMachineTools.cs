/// <summary>What a developer has set up for testing. All of it does nothing in a player's game.</summary>
public sealed class FishMachineToolSetting
{
    public bool isMustDead,
        showFishUsing,
        featureUsing,
        isRandEvent;
    public string featureFeatureSelectString = "",
        featureFishTypeSelectString = "";
    /// <summary>
    /// The tmp pair holds what is picked in the panel. Mark reads only the other pair, which
    /// changes when Confirm copies the picks over.
    /// </summary>
    public int featureFeatureSelect,
        featureFishTypeSelect,
        tmpFeatureFeatureSelect,
        tmpFeatureFishTypeSelect,
        isLimit;

    /// <summary>The program was started with its tools.</summary>
    public static bool AreToolsOn
    {
        // Keeps no copy of its own: reading and setting both go to the one switch in
        // DeveloperTools.
        get => DeveloperTools.AreOn;
        set => DeveloperTools.AreOn = value;
    }

    public void Confirm() => (featureFeatureSelect, featureFishTypeSelect) = (tmpFeatureFeatureSelect, tmpFeatureFishTypeSelect);

    /// <summary>
    /// The reverse of Confirm: picks that were not confirmed are dropped for the last confirmed
    /// ones.
    /// </summary>
    public void Init() => (tmpFeatureFeatureSelect, tmpFeatureFishTypeSelect) = (featureFeatureSelect, featureFishTypeSelect);

    /// <summary>Asks a test server for a certain end of a fish.</summary>
    public void Mark(Dictionary<string, object?> fish)
    {
        // The wish holds at least this action; the branches below only add to it. A random event
        // outranks a chosen feature, so with both switched on just "event" is added.
        var wish = new Dictionary<string, object?> { ["action"] = "dead" };
        if (isRandEvent)
            wish["event"] = true;
        else if (featureUsing)
        {
            if (featureFeatureSelect != -1)
                wish["feature"] = featureFeatureSelectString;
            // Either -1 or the word "None" leaves the fish type open, while the feature above may
            // still be asked for.
            if (featureFishTypeSelect != -1 && featureFishTypeSelectString != "None")
                wish["fishType"] = featureFishTypeSelectString;
        }

        // Changes the caller's own dictionary, and replaces a "debug" entry that is already there.
        fish["debug"] = wish;
    }
}

/// <summary>The developers' panel: which fish are seen, what hits bring, and what is written down.</summary>
public sealed class FishMachineToolProxy : Component
{
    public BasicSpriteParameter _showFishParameter = new();
    /// <summary>
    /// Its keys are the features to pick from, and the words under a key are the fish types for
    /// that feature.
    /// </summary>
    public StringListParameter _listParameter = new();

    /// <summary>Where the fish stand, and the events that the line sends and receives. A page has what it shows.</summary>
    public SceneObject? _root,
        _apiSendRoot,
        _apiReceiveRoot;

    public string _itemName = "ToggleFishItem",
        _itemApiSendName = "ToggleFishApiSendItem",
        _itemApiReceiveName = "ToggleFishApiReceiveItem";
    public readonly BoolEvent _OnPanelShow = new(),
        _OnRandEventSelect = new();
    public readonly DictionaryStringBoolEvent _OnSetSelectData = new();
    public readonly SceneEvent _OnSetFeatureData = new();
    public readonly IntEvent _OnFeatureSelectInit = new(),
        _OnFishTypeeSelectInit = new();

    Dictionary<string, bool> _tmpToggleDic = [],
        _toggleDic = [];

    static FishMachineToolSetting Setting => FishMachineProxy.Instance._fishMachineToolSetting;

    /// <summary>The line may have carried more since the page was last seen.</summary>
    protected override void Shown()
    {
        // Only a page with a list of sent events refreshes itself when shown; another waits for a
        // call of OpenFishTool.
        if (_apiSendRoot is not null)
            OpenFishTool();
    }

    public void OpenFishTool()
    {
        _tmpToggleDic = _toggleDic;
        // Must come before the rows are made, or each opening would add a second set to those
        // still there.
        Clear();
        CreateSelectItem();
        FeatureSelectInit();
        CreateAPIItem();
        _OnPanelShow.Raise(true);
    }

    public void CreateSelectItem()
    {
        // Without a _root, Add gives null and the picture is skipped too, so a page for events
        // alone passes through here unharmed.
        foreach (var (kind, picture, _) in _showFishParameter.Sprites)
            Add(_root, _itemName, kind, _toggleDic.GetValueOrDefault(kind), CheckBoxEvent)?.SetFishSprite(picture);
    }

    /// <summary>
    /// Ticks on these rows go straight to the isShow of the event and need no confirming, unlike
    /// the picks of a feature.
    /// </summary>
    public void CreateAPIItem()
    {
        foreach (var row in SocketIOManager.Instance.SocketIOLogApiSendDataList)
            Add(_apiSendRoot, _itemApiSendName, row.apiName, row.isShow, SetLogApiSendShow);
        foreach (var row in SocketIOManager.Instance.SocketIOLogApiReceiveDataList)
            Add(_apiReceiveRoot, _itemApiReceiveName, row.apiName, row.isShow, SetLogApiReceiveShow);
    }

    public void FeatureSelectInit()
    {
        // Comes first, since the events below hand the tmp picks to the page, which should start
        // from the confirmed ones.
        Setting.Init();
        _OnFeatureSelectInit.Raise(Setting.tmpFeatureFeatureSelect);
        _OnFishTypeeSelectInit.Raise(Setting.tmpFeatureFishTypeSelect);
        _OnRandEventSelect.Raise(FishMachineProxy.Instance.FishMachineToolSettingRandomEventUsing);
    }

    public void CloseFishTool()
    {
        Clear();
        _OnPanelShow.Raise(false);
    }

    public void SelectAll()
    {
        foreach (var kind in _tmpToggleDic.Keys.ToArray())
            _tmpToggleDic[kind] = true;
    }

    public void CheckBoxEvent(string kind, bool isCheck)
    {
        // An unticked kind is removed, not stored as false; CreateSelectItem reads a missing kind
        // as unticked.
        if (isCheck)
            _tmpToggleDic[kind] = true;
        else
            _tmpToggleDic.Remove(kind);
    }

    public void ConfirmSelect()
    {
        _toggleDic = _tmpToggleDic;
        _OnSetSelectData.Raise(_toggleDic);
        Setting.showFishUsing = true;
    }

    /// <summary>
    /// Only turns the switch off. The ticked kinds stay, and the page shows them again when next
    /// opened.
    /// </summary>
    public void CancelSelect() => Setting.showFishUsing = false;

    public void SetTmpFeatureType(int index) => Setting.tmpFeatureFeatureSelect = index;

    public void SetTmpFishType(int index) => Setting.tmpFeatureFishTypeSelect = index;

    /// <summary>
    /// Takes effect at once, without ConfirmDropDownSelect.
    /// </summary>
    public void SetRandEvent(bool isOn) => Setting.isRandEvent = isOn;

    public void ConfirmDropDownSelect()
    {
        // Must run before the lookups below, which read the confirmed places. With picks 2 and 1
        // they take the key of row 2 and the second word under it.
        Setting.Confirm();
        _OnSetFeatureData.Raise();
        Setting.featureFeatureSelectString = _listParameter.GetSpecificKeyByIndex(Setting.featureFeatureSelect);
        Setting.featureFishTypeSelectString = _listParameter.GetSpecificDataByIndex(
            Setting.featureFeatureSelect,
            Setting.featureFishTypeSelect
        );
        // Comes last: if a place lies outside the table, the lookup throws and the switch stays as
        // it was.
        Setting.featureUsing = true;
    }

    public void CancelDropDownSelect() => Setting.featureUsing = false;

    public void SetLogApiSendShow(string name, bool isShown) => Show(SocketIOManager.Instance.SocketIOLogApiSendDataList, name, isShown);

    public void SetLogApiReceiveShow(string name, bool isShown) =>
        Show(SocketIOManager.Instance.SocketIOLogApiReceiveDataList, name, isShown);

    /// <summary>
    /// A name that isn't in the list is ignored; of several rows with the name only the first
    /// changes.
    /// </summary>
    static void Show(List<SocketIOLogApiData> events, string name, bool isShown) =>
        events.Find(row => row.apiName == name)?.isShow = isShown;

    /// <summary>Null on a page that doesn't show such things.</summary>
    static FishToolSelectItem? Add(SceneObject? root, string template, string name, bool isOn, Action<string, bool> check)
    {
        // Leaves with null when the page lacks this list, the pool has no such template, or the
        // object carries no FishToolSelectItem. Past this point item is set.
        if (
            root is null
            || GameObjectPool.Instance.GetGameObject(template, Vector3.Zero, Quaternion.Identity, root)?.Get<FishToolSelectItem>()
                is not { } item
        )
            return null;
        item.SetFishText(name);
        item._toggle.SetQuietly(isOn);
        // Another page may have used it before.
        item._OnCheckBox.RemoveAll();
        item._OnCheckBox.Add(check);
        return item;
    }

    void Clear()
    {
        // Roots that aren't set count as empty. Hidden rows are cleared as well, or they would
        // remain beside the new ones.
        foreach (var root in (SceneObject?[])[_root, _apiSendRoot, _apiReceiveRoot])
        foreach (var item in root?.FindAll<FishToolSelectItem>(hiddenToo: true) ?? [])
            item.OnDespawnObject();
    }
}

/// <summary>A kind of fish in the panel.</summary>
public sealed class FishToolSelectItem : Component
{
    public required Toggle _toggle { get; init; }

    public readonly SpriteEvent _OnSprite = new();
    public readonly StringEvent _OnText = new();
    public readonly StringBoolEvent _OnCheckBox = new();

    /// <summary>
    /// Kept so that a tick can say which row it came from; one handler thus serves a whole list.
    /// </summary>
    string _name = "";

    public void SetFishText(string name) => _OnText.Raise(_name = name);

    public void SetFishSprite(Sprite? picture) => _OnSprite.Raise(picture);

    public void CheckBoxEvent(bool isChecked) => _OnCheckBox.Raise(_name, isChecked);

    /// <summary>
    /// Leaves the handlers of _OnCheckBox in place, which is why Add removes them before it adds
    /// its own.
    /// </summary>
    public void OnDespawnObject() => Owner.Despawn();
}

/// <summary>Where a developer says who he is and at which machine he wants to sit.</summary>
public sealed class FishMachineLoginTmp : Component
{
    public required TextField Machine { get; init; }

    public required TextField Player { get; init; }

    public readonly StringEvent _OnTable = new(),
        _OnName = new();
    public readonly SceneEvent _OnLogin = new();

    public void Login()
    {
        // Table and name go out before the login, so whoever listens to _OnLogin can count on both
        // having been told.
        _OnTable.Raise(Machine.Text);
        _OnName.Raise(Player.Text);
        _OnLogin.Raise();
    }
}

/// <summary>Marks what all pictures of the machine hang on.</summary>
public sealed class UIRoot : Component;

/// <summary>Marks the water: what leaves it is gone.</summary>
public sealed class Done_DestroyByBoundary : Component;

/// <summary>Marks a cannon that can be aimed at.</summary>
public sealed class FrotTargetSystem : Component;
