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

    public static SlotToolProxy Build(SceneObject item, RpcRequester requester) => item.Add(new SlotToolProxy { Dll = item.Add(new DllSlotMachineBackend { RpcRequester = requester }) });

    public void Setting(GameToolData entry)
    {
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
