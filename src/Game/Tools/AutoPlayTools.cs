/// <summary>Sets of games that play themselves.</summary>
static class AutoPlayTools
{
    public static void Fill(SceneObject page)
    {
        var tester = HackerGameAutoPlay.Instance;
        page.Emoji("🤖", 0, -6, 90);
        page.Child("Text").At(0, 140, 860, 60).Write("", Styles.Reading).Speak("tools.autoPlayText");
        var sets = page.DropDown(0, 76, 460);
        var start = page.Button("tools.start", Tone.Green, -220, -230, 200, 58);
        // Stores the choice in the tester and tests it at once: entry 0 turns the start button
        // off, any later entry turns it on.
        sets.OnSendIndex.To(index => start.Usable = (HackerGameAutoPlay.Instance.Index = index) > 0);
        page.Button("tools.stop", Tone.Red, 0, -230, 200, 58).OnClick.To(static () => HackerGameAutoPlay.Instance.Stop());
        Go(start, static t => t.StartAutoPlay());
        Go(page.Button("tools.tenSpins", Tone.Blue, 220, -230, 200, 58), static t => t.TestSpin10());
        // Those of this house.
        (tester.FirstFixedGame, tester.FixedGame) = ("1001", Zelk.Sheets.Games.Dunmora);
        // This caption and the next one read the two games assigned just above, so that assignment
        // has to come first.
        Go(page.Button($"↻ {tester.FixedGame}", Tone.Violet, -110, -94, 200, 50, 18), static t => t.Test1076());
        Go(page.Button($"↻ {tester.FirstFixedGame} → {tester.FixedGame}", Tone.Violet, 110, -94, 200, 50, 18), static t =>
            t.Test1003SpinTo1076SpinToLobby()
        );
        Go(page.Button("→ 1001", Tone.Indigo, -220, -162, 200, 50, 18), static t => t.TestEntry1001());
        Go(page.Button("→ 1002", Tone.Indigo, 0, -162, 200, 50, 18), static t => t.TestExitTo1002());
        Go(page.Button("tools.leave", Tone.Indigo, 220, -162, 200, 50, 18), static t => t.ExitMachine());
        Show();
        // The tester is shared and keeps its listeners between calls of Fill, so earlier ones are
        // dropped before this page's is added. Listening starts before the load, so that its end
        // can't be missed.
        tester.OnLoad.RemoveAll();
        tester.OnLoad.Add(Show);
        tester.LoadAutoPlayData();

        // The developer wants to see it.
        static void Go(Button button, Action<HackerGameAutoPlay> play) =>
            button.OnClick.To(() =>
            {
                // The tools are closed before the play begins.
                HackerToolProxy.Instance.Close();
                play(HackerGameAutoPlay.Instance);
            });

        void Show()
        {
            // The listener can outlast its page, and then there is nothing left to update.
            if (!page.Exists())
                return;
            // A negative Index is shown as entry 0, while the start button goes by the real value
            // and stays off.
            sets.SetDropDownData(HackerGameAutoPlay.Instance.Options, Math.Max(0, HackerGameAutoPlay.Instance.Index));
            start.Usable = HackerGameAutoPlay.Instance.Index > 0;
        }
    }
}
