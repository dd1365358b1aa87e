/// <summary>What the game of the scene can be told to bring.</summary>
static class ResultTools
{
    /// <summary>
    /// Takes one of two ways. With the engine on this machine in use, SlotToolProxy reads the list
    /// and SlotToolPage shows it; otherwise a GameToolProxy made for this page reads it for a
    /// GameToolPage.
    /// </summary>
    public static void Fill(SceneObject page)
    {
        var (box, gameId) = (page.Child("Results").At(0, ToolsWindow.Middle), PlayerProxy.Instance._PlayerMachineInfo.GameId);
        if (SlotToolProxy.IsExist() && SlotToolProxy.IsLocal)
        {
            var (tools, list) = (SlotToolProxy.Instance, SlotToolPage.Build(box, ToolsWindow.Inside, ToolsWindow.Tall));
            tools._OnToolDatasEvent.To(list, static (l, datas) => l.ShowGameToolItem(datas));
            tools._toolId = gameId;
            // Needs the handler and the id first: the id is part of the address that is read, and
            // the rows arrive through the event.
            tools.Initialize();
            return;
        }

        var lists = page.Add(new GameToolProxy());
        // Table games take orders through their bet module, where a key named clear takes them
        // back. Other games order through SlotToolProxy.
        var rows =
            PlayerProxy.Instance.GetGameType == (int)GameTypeSwitch.GameType.TableGame
                ? Build(ZelkPlusBetModuleProxy.Instance.GameDebugEvent, static () =>
                    ZelkPlusBetModuleProxy.Instance.GameDebugEvent(new() { key = "clear", info = "1" })
                )
                : Build(static key => SlotToolProxy.Instance.Setting(key.key), static () => SlotToolProxy.Instance.Setting(""));
        lists._OnToolDatasEvent.To(rows, static (r, datas) => r.ShowGameToolItem(datas));
        lists.ReadToolList(gameId);

        GameToolPage Build(Action<GameToolBetKey> order, Action clean) =>
            GameToolPage.Build(box, ToolsWindow.Inside, ToolsWindow.Tall, order, clean);
    }
}
