using BetGameModule;
using SlotModule;

/// <summary>What the game of the scene can be told to bring.</summary>
static class ResultTools
{
    public static void Fill(SceneObject page, Managers managers)
    {
        var lists = page.Add(new GameToolProxy());
        var rows = GameToolPage.Build(page.Child("Results").At(0, ToolsWindow.Middle), ToolsWindow.Inside, ToolsWindow.Tall);
        lists._OnToolDatasEvent.To(rows, static (r, datas) => r.ShowGameToolItem(datas));
        if (PlayerProxy.Instance.GetGameType == (int)GameTypeSwitch.GameType.TableGame)
            rows._OnSetting.To(ZelkPlusBetModuleProxy.Instance, Order);
        else
            rows._OnSetting.To(SlotToolProxy.Instance, static (machine, data) => machine.Setting(data));
        lists.ReadToolList(PlayerProxy.Instance._PlayerMachineInfo.GameId);
    }

    static void Order(ZelkPlusBetModuleProxy table, GameToolData data) =>
        table.GameDebugEvent(data.info.Length > 0 ? new() { key = data.slottype, info = data.info } : new() { key = "clear", info = "1" });
}
