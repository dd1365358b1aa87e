using SlotModule;

/// <summary>Makes an order for the machine from what was chosen: a moment, a window, or one after the other.</summary>
public sealed class SlotToolProxy : MonoSingleton<SlotToolProxy>
{
    /// <summary>How lists of results call what the server knows under another name.</summary>
    static readonly Dictionary<string, string> Names = new()
    {
        ["rollType"] = "roll_type",
        ["typeIndex"] = "type_index",
        ["freeRoll"] = "roll",
    };

    public required DllSlotMachineBackend Dll { get; init; }

    /// <summary>The developer waits for a word. The steps of a script need none.</summary>
    bool _isAwaited;

    public static SlotToolProxy Build(SceneObject item, RpcRequester requester)
    {
        var proxy = item.Add(new SlotToolProxy { Dll = item.Add(new DllSlotMachineBackend { RpcRequester = requester }) });
        proxy.Dll.OnTold.To(proxy, static p => p.Confirm());
        proxy.Dll.OnRefused.To(GameToolProxy.ClearDebugKey);
        return proxy;
    }

    /// <summary>Orders what stands in no list, as text; without any, chance decides.</summary>
    public void Bring(string info)
    {
        var order = new GameToolData { slottype = GameProxy.Instance.IsInMainGame ? "mg" : "fg", info = info };
        GameToolProxy.Setting(order);
        Setting(order);
    }

    public void Setting(GameToolData entry)
    {
        _isAwaited = true;
        Bring(entry.slottype, entry.script ? GameToolProxy.ScriptDataList.FirstOrDefault("") : entry.info);
    }

    /// <summary>A spin has come as it was ordered. Free games are none.</summary>
    public void NextStep()
    {
        if (!GameToolProxy.IsMultipleMode || !GameProxy.Instance.IsInMainGame)
            return;
        GameToolProxy.IsMultipleSpinIndex++;
        Bring("mg", GameToolProxy.ScriptDataList[GameToolProxy.IsMultipleSpinIndex]);
    }

    void Confirm()
    {
        if (_isAwaited)
            Refusals.Prompt(Dll.OpenTestMode ? "tools.ordered" : "tools.chance");
        _isAwaited = false;
    }

    void Bring(string game, string info)
    {
        Dll.Game = game;
        Dll.OpenTestMode = info.Length > 0;
        if (!Dll.OpenTestMode)
            return;
        var input = Dll.Begin();
        foreach (var (name, value) in JsonText.ReadMap(info)!)
            if (name is not ("memo" or "debug_key"))
                input[Names.GetValueOrDefault(name, name)] = value;
        Dll.InputData = input;
    }
}
