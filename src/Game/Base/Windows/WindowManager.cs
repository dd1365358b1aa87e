/// <summary>Shows windows: alerts with one button, questions with two, notices that stay, and prompts that go by themselves.</summary>
public sealed class WindowManager : MonoSingleton<WindowManager>
{
    /// <summary>Who does nothing for so many seconds has not read what went by meanwhile.</summary>
    const double Absence = 15;

    public WindowPool? _objPool;

    readonly List<Window> alertPool = [],
        newAlertPool = [],
        promptPool = [],
        promptSuccessPool = [],
        confirmPool = [],
        _staying = [];

    RoutineSlot Later => field ??= new(this);

    WindowPool Pool => _objPool ??= Get<WindowPool>()!;

    /// <summary>Maintenance and update windows whose button was not pressed yet.</summary>
    public IReadOnlyList<Window> NewAlerts => newAlertPool;

    public IReadOnlyList<Window> Alerts => alertPool;

    /// <summary>A window waits for an answer.</summary>
    public bool IsAsking => alertPool.Count + confirmPool.Count + newAlertPool.Count > 0;

    /// <summary>Something is said in passing.</summary>
    public bool IsPrompting => promptPool.Count + promptSuccessPool.Count > 0;

    public void Alert(object? content) => Alert(content, null, null);

    public void Alert(object? content, Action? next) => Alert(content, null, next);

    /// <summary>What is on the screen already is not said twice: its button answers for both.</summary>
    public void Alert(object? content, object? btnName, Action? next = null)
    {
        var (text, button) = (WordsOf(content), Named(btnName, "b001"));
        if (alertPool.Find(w => w.Content == text && w.ButtonName == button) is { } open)
            open.AddToConfirm(next);
        else
            Open("Alert", alertPool, WindowType.TypeAlert, null, text, next).SetButtonName(button);
    }

    public void Confirm(object? content, Action? next = null) => Confirm(content, null, null, null, next, null);

    public void Confirm(object? content, object? btnName, Action? next = null) => Confirm(content, btnName, null, null, next, null);

    public void Confirm(object? content, object? btnName, object? btnName2, Action? next = null, Action? next2 = null) =>
        Confirm(content, btnName, btnName2, null, next, next2);

    /// <param name="leadsOn">The second answer is no refusal, but leads to something else.</param>
    public Window Confirm(
        object? content,
        object? btnName,
        object? btnName2,
        object? title,
        Action? next = null,
        Action? next2 = null,
        bool leadsOn = false
    )
    {
        var window = Open("Confirm", confirmPool, WindowType.TypeConfirm, title, WordsOf(content), next, next2);
        window.SetButtonName(Named(btnName, "b001"));
        window.SetButtonName2(Named(btnName2, "b017"));
        window._OnSecondLeadsOn.Raise(leadsOn);
        return window;
    }

    public void Maintenance(object? content, object? title, Action? next = null) => Maintenance(content, title, null, next);

    public void Maintenance(object? content, object? title, object? btnName, Action? next) =>
        OpenNotice("Maintenance", content, title, btnName, next);

    public void ForceUpdate(object? content, object? title, Action? next = null) => ForceUpdate(content, title, null, next);

    public void ForceUpdate(object? content, object? title, object? btnName, Action? next) =>
        OpenNotice("Update", content, title, btnName, next);

    /// <summary>Neither is what can still be read: whoever presses on is not told it again and again.</summary>
    public void Prompt(object? content, Action? next = null)
    {
        var text = WordsOf(content);
        if (promptPool.Find(w => w.Content == text) is { } open)
            open.AddToConfirm(next);
        else
            Open("Prompt", promptPool, WindowType.TypePrompt, null, text, next);
    }

    /// <summary>For what ends automatic rounds: whoever let them run and looks up only later reads it as soon as he stirs.</summary>
    public void PromptAlsoLater(object? content)
    {
        Prompt(content);
        PromptOnReturn(content);
    }

    /// <summary>Tells it only then: whoever was there has seen it.</summary>
    public void PromptOnReturn(object? content) => Later.Replace(TellOnReturn(content));

    public void PromptSuccess(object? content, Action? next = null) =>
        Open("PromptSuccess", promptSuccessPool, WindowType.TypePromptSuccess, null, content, next);

    public void PromptGift(object? content, Action? next = null) =>
        Open("PromptGift", promptPool, WindowType.TypePrompt, null, content, next);

    public void PromptQuest(object? content, Action? next = null)
    {
        Open("PromptQuest", promptPool, WindowType.TypePrompt, null, content, null);
        next?.Invoke();
    }

    /// <summary>The player is led away from what he is being told: he reads it where he comes to.</summary>
    public void TakeAlong()
    {
        World
            .Of<TakenAlong>()
            .Words.AddRange([
                .. alertPool.Select(static window => (window.Content, IsAlert: true)),
                .. promptPool.Select(static window => (window.Content, IsAlert: false)),
            ]);
        HideAll(alertPool);
        HideAll(promptPool);
    }

    /// <summary>Says what he has brought along; scenes call it when they are seen.</summary>
    public void TellTakenAlong()
    {
        var words = World.Of<TakenAlong>().Words;
        foreach (var (text, isAlert) in words)
            if (isAlert)
                Alert(text);
            else
                Prompt(text);
        words.Clear();
    }

    sealed class TakenAlong
    {
        public readonly List<(string Text, bool IsAlert)> Words = [];
    }

    public void CloseAllAlert() => HideAll(alertPool);

    /// <summary>Ends maintenance and update notices, which stay whatever is pressed.</summary>
    public void CloseAllNewAlert()
    {
        HideAll(_staying);
        newAlertPool.Clear();
    }

    /// <summary>Forgets what is open, and hides nothing. Questions still want their answer.</summary>
    public void Reset()
    {
        foreach (var list in (List<Window>[])[alertPool, newAlertPool, promptPool, promptSuccessPool])
            list.Clear();
    }

    // For developers, to see how they look.

    public void TestAlert() => Alert("Alert Test");

    public void TestPrompt() => Prompt("Prompt Test");

    public void TestPromptSuccess() => PromptSuccess("PromptSuccess Test");

    public void TestConfirm() =>
        Confirm("content", "btnName", "btnName2", "title", static () => Debug.Log("Click Btn1."), static () => Debug.Log("Click Btn2."));

    public void ForceUpdate() => ForceUpdate("更新", "Code", () => World.Device.OpenLink("https://zelk.example/"));

    IEnumerator<Wait> TellOnReturn(object? content)
    {
        var since = Clock.Real;
        yield return Wait.Until(() => World.Input.Events.Count > 0);
        if (Clock.Real - since > Absence)
            Prompt(content);
    }

    Window Open(string template, List<Window> list, WindowType type, object? title, object? content, Action? next, Action? next2 = null)
    {
        var item = Pool.GetGameObject(template, Owner, Owner.Parent);
        item.Active = true;
        var window = item.Get<Window>()!;
        window._OnHideAlert.RemoveAll();
        window._OnHideAlert.Add(() => list.Remove(window));
        window.Show(type, title, content, () => Close(window, next), () => Close(window, next2));
        list.Add(window);
        return window;
    }

    /// <summary>A window that stays whatever is pressed.</summary>
    void OpenNotice(string template, object? content, object? title, object? btnName, Action? next)
    {
        var item = Pool.GetGameObject(template, Owner, Owner.Parent);
        item.Active = true;
        var window = item.Get<Window>()!;
        window.Show(
            WindowType.TypeAlert,
            title,
            content,
            () =>
            {
                newAlertPool.Remove(window);
                next?.Invoke();
            },
            null
        );
        if (btnName?.ToString() is { Length: > 0 } name)
            window.SetButtonName(name);
        newAlertPool.Add(window);
        _staying.Add(window);
    }

    static void Close(Window window, Action? next)
    {
        // Hidden first: what follows may well open the next window, or leave the scene.
        window.Hide();
        next?.Invoke();
    }

    static void HideAll(List<Window> list)
    {
        foreach (var window in list.ToArray())
            window.Hide();
        list.Clear();
    }

    /// <summary>A server may refuse without a word. Then the player reads at least that it did not work.</summary>
    static string WordsOf(object? content) => content?.ToString() is { Length: > 0 } text ? text : Wording.Of("fishgame0001");

    static string Named(object? name, string key) =>
        name?.ToString() is { Length: > 0 } text ? text : Wording.Keeper?.GetMultiLanguageData(key) ?? "OK";
}
