/// <summary>Reads what swims from the server, and sends each group off when its time has come.</summary>
public sealed class PathProxy : Component, IFrame
{
    public readonly SceneEvent _OnFinishPathInit = new();

    /// <summary>With the first sea.</summary>
    public readonly StringEvent _OnSecenInit = new();

    /// <summary>A boss is there; true when it was there before the player.</summary>
    public readonly BoolEvent _OnBossArrive = new();

    public readonly StringEvent _OnPrepareSceneChange = new();

    /// <summary>With the seconds that have gone since, and the next sea.</summary>
    public readonly IntStringEvent _OnSceneChange = new();

    /// <summary>With the end of what is on, by the server's clock.</summary>
    public readonly DoubleEvent _OnActivityEvent = new(),
        _OnActivityInitEvent = new();

    /// <summary>For a scene that tells of the machine itself. Paths know nothing of it.</summary>
    public readonly FishMachineInfoDetailEvent _OnFishMachineInfoDetail = new();

    /// <summary>Where dying fish go, so that they don't leave with their group.</summary>
    public SceneObject? _DeadPlayRoot;

    public required SceneObject _DirectorRoot { get; init; }

    /// <summary>One layer for each type of group.</summary>
    public SceneObject?[] _ListDirectorRoot = [];

    readonly List<(double Start, string Id, Dictionary<string, object?> Director)> _waitDirectorDic = [];
    Dictionary<string, bool>? _fishShowDic;

    public bool isReceivePathInit { get; private set; }

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    /// <summary>All that swims now. After a lost line it also tells what does not swim any more.</summary>
    public void ReceiveFishDirectorDataInit(Dictionary<string, object?> data)
    {
        if (isReceivePathInit)
            Machine.KeepOnly([
                .. (data.Map("scripts") ?? [])
                    .Values.OfType<Dictionary<string, object?>>()
                    .SelectMany(static group => (group.Map("fishList") ?? []).Values.OfType<Dictionary<string, object?>>())
                    .Select(static fish => fish.Text("id")),
            ]);
        Take(data, isInit: true);
        _OnFinishPathInit.Raise();
        isReceivePathInit = true;
    }

    public void ReceiveFishDirectorData(Dictionary<string, object?> data)
    {
        if (isReceivePathInit)
            Take(data, isInit: false);
    }

    public void SetShowFIsh(Dictionary<string, bool> shown) => _fishShowDic = shown;

    public void DeadPlay(SceneObject fish)
    {
        if (_DeadPlayRoot is not null)
            fish.SetParent(_DeadPlayRoot);
    }

    public void EachFrame()
    {
        for (var i = _waitDirectorDic.Count - 1; i >= 0; i--)
        {
            var (start, id, director) = _waitDirectorDic[i];
            if (FishMachineProxy.Now - (start + Machine.TimeStampDiffWithServer) < 0)
                continue;
            _waitDirectorDic.RemoveAt(i);
            Create(id, director);
        }
    }

    void Take(Dictionary<string, object?> data, bool isInit)
    {
        var scenario = data.Map("currentScenario");
        var (config, place, until) = (scenario.Text("config"), scenario.Text("bgKey"), data.Number("activityExitTs"));
        if (Machine.CurrentState == "UNINIT" && scenario is { Count: > 0 })
            _OnSecenInit.Raise(place);
        if (config.Length > 0 && config != Machine.CurrentState)
        {
            Machine.CurrentState = config;
            switch (config)
            {
                case "BOSS":
                    _OnBossArrive.Raise(isInit);
                    break;
                case "EXIT":
                    _OnPrepareSceneChange.Raise("");
                    return;
                case "TRANSITION":
                    _OnActivityEvent.Raise(until);
                    _OnSceneChange.Raise(data.Int("scenarioSec"), data.Map("transitionInfo").Text("bgKey"));
                    return;
            }
        }

        if (isInit && data.Flag("isActivity"))
            _OnActivityInitEvent.Raise(until);
        foreach (var (id, value) in data.Map("scripts") ?? [])
        {
            if (value is not Dictionary<string, object?> director || Machine.HasDirector(id))
                continue;
            var start = director.Number("startTs");
            if (FishMachineProxy.Now - (start + Machine.TimeStampDiffWithServer) > 0)
                Create(id, director);
            else if (!_waitDirectorDic.Exists(waiting => waiting.Id == id))
                _waitDirectorDic.Add((start, id, director));
        }
    }

    void Create(string id, Dictionary<string, object?> director)
    {
        var info = DirectorInfo.Read(id, director);
        var root = (int.TryParse(info.type, out var type) && type >= 0 && type < _ListDirectorRoot.Length ? _ListDirectorRoot[type] : null)
            ?? _DirectorRoot;
        if (
            GameObjectPool.Instance.GetGameObject("PathDirector", Vector3.Zero, Quaternion.Identity, root)?.Get<DirectorControl>()
            is not { } control
        )
            return;
        (control.GroupId, control.IsBossDirector, info._directorControl) = (id, info.type == DirectorInfo.Boss, control);
        Machine.AddDirectorData(info);
        var fish = (director.Map("fishList") ?? [])
            .Values.OfType<Dictionary<string, object?>>()
            .Select(one => FishData.Read(one, id, info.ScriptIndex))
            .ToList();
        if (Machine.FishMachineToolSettingShowFishUsing && _fishShowDic is { } shown)
            fish.RemoveAll(one => !shown.GetValueOrDefault(one.type));
        control.InitSecSet(info.CurrentSec);
        control.SetBindData(id, info.ScriptIndex, fish, root);
    }
}
