/*
 * Fills a page of buttons that set off the game's windows, prompts, toasts, progress bar and log
 * lines. Most presses go straight to a shared proxy or manager, while the timer, bar and typer are
 * components added to the page for its own use.
 */
using static PlayerTools;

/// <summary>Windows, notices and lines in the log, to see how they look.</summary>
static class MessageTools
{
    public static void Fill(SceneObject page)
    {
        const float side = 330;
        var windows = WindowManager.Instance;
        Press(page, "tools.alert", Tone.Indigo, -side, 0, windows.TestAlert);
        Press(page, "tools.question", Tone.Indigo, -side, 1, windows.TestConfirm);
        Press(page, "tools.passing", Tone.Green, -side, 2, windows.TestPrompt);
        Press(page, "tools.success", Tone.Green, -side, 3, windows.TestPromptSuccess);

        // An update can't be closed: it goes by itself here.
        var clock = page.Add(new CountDownTimerManager());
        // This must be attached for the update window to go away: its button opens the window and
        // starts the timer, and the timer's end closes the alerts.
        clock._OnTimeEnd.To(windows, static w => w.CloseAllNewAlert());
        Press(page, "tools.update", Tone.Red, 0, 0, () =>
        {
            windows.ForceUpdate();
            clock.TimerFiveSecStart();
        });
        Press(page, "tools.toasts", Tone.Violet, 0, 1, static () => NotificationProxy.Instance.Enqueue([.. Toasts.Unsent]));

        var bar = page.Add(new ProgressBarManager { _progressBar = page.Bar(Tone.Gold, 0, -102, 240, 20) });
        Press(page, "tools.bar", Tone.Gold, 0, 2, bar.TestCodeForFullContinue);

        var typer = page.Add(new DebugTyper { _Type = DebugTyper.MessageType.Error, _Message = "[Plate Error] {0}" });
        var text = Word(page, "tools.line", side, 0);
        // The line is read at the press and handed to the typer, whose message has {0} as the
        // place for it.
        Press(page, "tools.print", Tone.Grey, side, 1, () => typer.PrintFormat(text.Text));
        Press(page, "tools.errors", Tone.Blue, side, 2, static () => DebugLogProxy.Instance.ShowSpecDebugConsole());
        Press(page, "tools.task", Tone.Violet, side, 3, static () => ActionAllDataBaseProxy.Instance.TesTthemeTask());
    }
}
