using BetGameModule;
using SlotModule;

/// <summary>The developers' window. It is there only when the program was started with its tools, and has what its scene can use.</summary>
static class ToolsWindow
{
    public const float Wide = 1180, High = 640;

    /// <summary>What is left for a page below the tabs.</summary>
    public const float Middle = -62, Inside = Wide - 90, Tall = 456;

    public static void Build(ScenePlaces places)
    {
        if (!DeveloperTools.AreOn) return;
        var (scene, managers) = (places.Scene, places.Managers);
        scene.Child("Auto play").Add(new HackerGameAutoPlay());
        var pages = new List<(string, Recipe)>();
        if (scene.Find<SpinButton>(hiddenToo: true) is { } button) MachineTools.Add(pages, places, button);
        else if (places.Kind == MeLightProxy.eMenuType.eGame) pages.Add(("tools.results", page => TableTools.Fill(page, managers)));
        pages.Add(("tools.player", page => PlayerTools.Fill(page, managers)));
        pages.Add(("tools.house", page => HouseTools.Fill(page, places)));
        pages.Add(("tools.autoPlay", AutoPlayTools.Fill));
        var dialog = Dialog.Build(scene, "tools.title", Wide, High, dialog => dialog.Pages([.. pages]));
        dialog.AddClose();
        places.Top.Hang("🛠️", "tools.title").Button.OnClick.To(dialog, static d => d.Open());
    }
}

/// <summary>What tables, and machines without reels, can be told to bring.</summary>
static class TableTools
{
    public static void Fill(SceneObject page, Managers managers)
    {
        var lists = page.Add(new GameToolProxy());
        var rows = GameToolPage.Build(page.Child("Results").At(0, ToolsWindow.Middle), ToolsWindow.Inside, ToolsWindow.Tall);
        var order = page.Add(new BetGameDebugProxy { RpcRequester = managers.Requester });
        var machine = page.Add(new SlotToolProxy { Dll = page.Add(new DllSlotMachineBackend { RpcRequester = managers.Requester }) });
        lists._OnToolDatasEvent.To(rows, static (r, datas) => r.ShowGameToolItem(datas));
        rows._OnSetting.To(data =>
        {
            if (PlayerProxy.Instance.GetGameType != (int)GameTypeSwitch.GameType.TableGame) machine.Setting(data);
            else if (data.slottype == "game") order.GameDebugGame(JsonText.ReadMap(data.info)!);
            else if (data.slottype == "jp") order.GameDebugJP();
            else order.GameDebugClear();
        });
        lists.ReadToolList(PlayerProxy.Instance._PlayerMachineInfo.GameId);
    }
}

/// <summary>Sets of games that play themselves.</summary>
static class AutoPlayTools
{
    public static void Fill(SceneObject page)
    {
        var tester = HackerGameAutoPlay.Instance;
        page.Emoji("🤖", 0, 96, 84);
        page.Child("Text").At(0, 16, 860, 60).Write("", Styles.Reading).Speak("tools.autoPlayText");
        var sets = page.Picker(0, -50, 460);
        sets.OnPick.To(static index => HackerGameAutoPlay.Instance.Index = index);
        page.Button("tools.start", Tone.Green, -220, -230, 200, 58).OnClick.To(static () => HackerGameAutoPlay.Instance.StartAutoPlay());
        page.Button("tools.stop", Tone.Red, 0, -230, 200, 58).OnClick.To(static () => HackerGameAutoPlay.Instance.Stop());
        page.Button("tools.tenSpins", Tone.Blue, 220, -230, 200, 58).OnClick.To(static () => HackerGameAutoPlay.Instance.TestSpin10());
        Show();
        tester.OnLoad.RemoveAll();
        tester.OnLoad.Add(Show);
        tester.LoadAutoPlayData();

        void Show()
        {
            if (page.Exists()) sets.SetOptions(HackerGameAutoPlay.Instance.Options, Math.Max(0, HackerGameAutoPlay.Instance.Index));
        }
    }
}
