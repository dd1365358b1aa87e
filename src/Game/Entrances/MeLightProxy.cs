using System.Reflection;

/// <summary>The red dot of one entrance.</summary>
public sealed class MeLightRedDotItem : Component
{
    public string RedDotEventName = "";

    /// <summary>Switched by its own feature.</summary>
    public bool IsException;

    public void SetRedDotActive(bool active)
    {
        if (!IsException) Owner.Active = active;
    }
}

/// <summary>Shows what the player has not looked at yet, on all entrances of the scene.</summary>
public sealed class MeLightProxy : Component
{
    public enum eMenuType { eLobby, eMachineHall, eGame, eLuckyWheel }

    static readonly FieldInfo[] Lights = typeof(PlayerProxy.RedDotData).GetFields();

    public required RpcRequester _RpcRequester { get; init; }

    public eMenuType curType;
    public readonly BoolEvent OnMenuEvent = new();

    /// <summary>With a light's name, whenever all are shown.</summary>
    public readonly SceneEvent<string, bool> OnLight = new();

    List<MeLightRedDotItem> _dots = [];

    static PlayerProxy.RedDotData Data => PlayerProxy.Instance.PlayerRedDotData;

    protected override void Started() => _dots = World.Scenes.FindAll<MeLightRedDotItem>();

    public void getLight() => _RpcRequester.Request("/api/me/light", "GET", null, new() { ["lastActivityStartTime"] = PlayerProxy.Instance.LookActivityStartTime }, Take, null);

    public void rpcUpdateLight(string name, bool value) => _RpcRequester.Request("/api/me/light", new() { ["name"] = name, ["value"] = value }, Take, null);

    /// <summary>The player has looked at it.</summary>
    public void closeLight(string key)
    {
        if (key is "chatRoom" or "loudPublic") Set(key, false);
        else rpcUpdateLight(key, false);
    }

    public void showLight(string key) => Set(key, true);

    public void CheckPlayerLight(Dictionary<string, object?> lights)
    {
        foreach (var name in lights.Keys) Find(name)?.SetValue(Data, JsonValueCheck.GetBool(lights, name));
        RunLightState();
    }

    public void RunLightState()
    {
        var data = Data;
        foreach (var light in Lights)
        {
            var isOn = (bool)light.GetValue(data)!;
            foreach (var dot in _dots)
                if (Array.IndexOf(dot.RedDotEventName.Split('|'), light.Name) >= 0) dot.SetRedDotActive(isOn || IsAnyOn(dot, data));
            OnLight.Raise(light.Name, isOn);
        }

        if (curType != eMenuType.eLobby) OnMenuEvent.Raise(data.entity);
    }

    /// <summary>One dot may stand for several lights.</summary>
    static bool IsAnyOn(MeLightRedDotItem dot, PlayerProxy.RedDotData data) => dot.RedDotEventName.Split('|').Any(name => Find(name)?.GetValue(data) is true);

    void Set(string key, bool value)
    {
        Find(key)?.SetValue(Data, value);
        RunLightState();
    }

    void Take(Dictionary<string, object?> reply)
    {
        if (JsonValueCheck.GetMap(reply, "light") is { } lights) CheckPlayerLight(lights);
    }

    static FieldInfo? Find(string name) => Array.Find(Lights, light => light.Name == name);
}
