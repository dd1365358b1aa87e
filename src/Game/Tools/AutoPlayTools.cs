/// <summary>Sets of games that play themselves.</summary>
static class AutoPlayTools
{
    public static void Fill(SceneObject page)
    {
        var tester = HackerGameAutoPlay.Instance;
        page.Emoji("🤖", 0, -36, 110);
        page.Child("Text").At(0, 140, 860, 60).Write("", Styles.Reading).Speak("tools.autoPlayText");
        var sets = page.Picker(0, 76, 460);
        sets.OnPick.To(static index => HackerGameAutoPlay.Instance.Index = index);
        page.Button("tools.start", Tone.Green, -220, -230, 200, 58).OnClick.To(static () => HackerGameAutoPlay.Instance.StartAutoPlay());
        page.Button("tools.stop", Tone.Red, 0, -230, 200, 58).OnClick.To(static () => HackerGameAutoPlay.Instance.Stop());
        page.Button("tools.tenSpins", Tone.Blue, 220, -230, 200, 58).OnClick.To(static () => HackerGameAutoPlay.Instance.TestSpin10());
        page.Button("→ 1001", Tone.Indigo, -220, -162, 200, 50, 18).OnClick.To(static () => HackerGameAutoPlay.Instance.TestEntry1001());
        page.Button("→ 1002", Tone.Indigo, 0, -162, 200, 50, 18).OnClick.To(static () => HackerGameAutoPlay.Instance.TestExitTo1002());
        page.Button("tools.leave", Tone.Indigo, 220, -162, 200, 50, 18).OnClick.To(static () => HackerGameAutoPlay.Instance.ExitMachine());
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
