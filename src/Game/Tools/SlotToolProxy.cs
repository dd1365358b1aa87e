using SlotModule;

/// <summary>Makes an order for the machine from what was chosen: a moment, a window, or one after the other.</summary>
public sealed class SlotToolProxy : MonoSingleton<SlotToolProxy>
{
    /// <summary>What is in force, also over the change into free games and back.</summary>
    sealed class Script
    {
        public readonly List<string> Steps = [];
        public int Next;
    }

    /// <summary>How lists of results call what the server knows under another name.</summary>
    static readonly Dictionary<string, string> Names = new() { ["rollType"] = "roll_type", ["typeIndex"] = "type_index", ["freeRoll"] = "roll" };

    public required DllSlotMachineBackend Dll { get; init; }

    /// <summary>The results of a script, as text.</summary>
    public static List<string> ScriptDataList => World.Of<Script>().Steps;

    /// <summary>Which of them comes next. After the last one the script begins anew.</summary>
    public static int IsMultipleSpinIndex { get => World.Of<Script>().Next; set => World.Of<Script>().Next = value < ScriptDataList.Count ? value : 0; }

    /// <summary>The developer waits for a word. The steps of a script need none.</summary>
    bool _isAwaited;

    public static SlotToolProxy Build(SceneObject item, RpcRequester requester)
    {
        var proxy = item.Add(new SlotToolProxy { Dll = item.Add(new DllSlotMachineBackend { RpcRequester = requester }) });
        proxy.Dll.OnTold.To(proxy, static p => p.Confirm());
        return proxy;
    }

    public void Setting(GameToolData entry)
    {
        _isAwaited = true;
        var order = JsonText.ReadMap(entry.info);
        ScriptDataList.Clear();
        if (entry.script) ScriptDataList.AddRange(order.Maps("list").Select(JsonText.Write));
        IsMultipleSpinIndex = 0;
        Dll.Game = entry.slottype;
        Bring(ScriptDataList.Count > 0 ? JsonText.ReadMap(ScriptDataList[0]) : order);
    }

    /// <summary>A spin has come as it was ordered. Free games are none.</summary>
    public void NextStep()
    {
        if (ScriptDataList.Count == 0 || !GameProxy.Instance.IsInMainGame) return;
        IsMultipleSpinIndex++;
        Bring(JsonText.ReadMap(ScriptDataList[IsMultipleSpinIndex]));
    }

    void Confirm()
    {
        if (_isAwaited) Refusals.Prompt(Dll.OpenTestMode ? "tools.ordered" : "tools.chance");
        _isAwaited = false;
    }

    void Bring(Dictionary<string, object?>? entry)
    {
        Dll.OpenTestMode = entry is not null;
        if (entry is null) return;
        var input = DllSlotMachineBackend.Begin();
        foreach (var (name, value) in entry)
            if (name is not ("memo" or "debug_key")) input[Names.GetValueOrDefault(name, name)] = value;
        Dll.InputData = input;
    }
}
