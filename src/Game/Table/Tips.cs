/// <summary>The short messages over a table, by their names.</summary>
public sealed class TipsManager : MonoSingleton<TipsManager>
{
    /// <summary>
    /// One tip: its text, and the events for its beginning and end.
    /// </summary>
    public sealed class TipsStatusEvent
    {
        public string key = "",
            content = "";
        public readonly SceneEvent StartEvent = new(),
            ExitEvent = new();
    }

    public TipsStatusEvent[] _TipsStatusEvents = [];
    public readonly StringEvent _Content = new();
    public readonly SceneEvent _OnStopCurrentAnimator = new();

    /// <summary>
    /// The key asked for last, even if no tip has it; empty after a stop.
    /// </summary>
    public string CurrentKey { get; private set; } = "";

    /// <summary>
    /// Raises no ExitEvent for the tip before it; a caller that needs one calls StopTipsStatusEvent
    /// first. StartEvent comes before the text.
    /// </summary>
    public void StartTipsStatusEvent(string key)
    {
        if (_TipsStatusEvents.Length == 0)
            return;
        CurrentKey = key;
        if (Of(key) is not { } tip)
            return;
        tip.StartEvent.Raise();
        _Content.Raise(TextFilter.Lines(tip.content));
    }

    public void StopTipsStatusEvent()
    {
        if (CurrentKey.Length == 0 || Of(CurrentKey) is not { } tip)
            return;
        // The key is cleared only afterwards, so listeners can still read which tip is ending.
        tip.ExitEvent.Raise();
        CurrentKey = "";
    }

    /// <summary>
    /// Only raises the event: CurrentKey stays and no ExitEvent follows.
    /// </summary>
    public void StopCurrentAnimator()
    {
        if (CurrentKey.Length > 0)
            _OnStopCurrentAnimator.Raise();
    }

    TipsStatusEvent? Of(string key) => Array.Find(_TipsStatusEvents, tip => tip.key == key);
}

/// <summary>The texts of the older tables: by number, and some that follow each other.</summary>
public sealed record TipsMultiLanguageParameter
{
    public sealed record KeyValuesPair(string Key, string[] Values);

    /// <summary>
    /// The order of the columns: place i here is place i in the Values of each row of Table.
    /// </summary>
    public SystemLanguage[] Langues { get; init; } = [];

    /// <summary>One text for each language.</summary>
    public KeyValuesPair[] Table { get; init; } = [];

    /// <summary>
    /// Here Values are texts that follow each other, not one for each language.
    /// </summary>
    public KeyValuesPair[] LoopTable { get; init; } = [];

    /// <summary>
    /// A language that isn't listed gives -1, which is raised to 0, so the first column serves as
    /// the fallback. An unknown key or a row that is too short gives "".
    /// </summary>
    public string GetValue(SystemLanguage language, string key) =>
        Array.Find(Table, row => row.Key == key)?.Values.ElementAtOrDefault(Math.Max(0, Array.IndexOf(Langues, language))) ?? "";
}

/// <summary>
/// Shows the tips of an older table, one at a time. Those that belong to a step of the round go with it.
/// </summary>
public sealed class TipsController : MonoSingleton<TipsController>
{
    /// <summary>
    /// The number of the tip whose text is a format; SetBetTipsData puts the highest total bet into
    /// it.
    /// </summary>
    const int MostBet = 4;

    public TipsMultiLanguageParameter Parameter = new();

    /// <summary>When a tip of that number is over.</summary>
    public SceneEvent[] _OnEnd = [];

    public readonly SceneEvent _OnWait = new(),
        _OnWaitEnd = new();
    public readonly BoolEvent _OnWaitStartEvent = new();

    /// <summary>
    /// One slot for both kinds of wait: a new wait takes the place of the running one, whose ending
    /// then doesn't run.
    /// </summary>
    readonly RoutineSlot _wait;
    string status = "";
    int index;
    string[] Values = [];

    /// <summary>
    /// The slot needs this object, which a field initialiser can't refer to.
    /// </summary>
    public TipsController() => _wait = new RoutineSlot(this);

    /// <summary>What is shown; its machine knows "Stop" and "Loop".</summary>
    public required SceneObject Tips { get; init; }

    public required Label TipsText { get; init; }

    /// <summary>
    /// The number of the last numbered tip, and the place in _OnEnd that EffectStopEvent raises.
    /// </summary>
    public int Type { get; private set; }

    public bool EffectStop { get; private set; }

    public string LanguageCode { get; set; } = "";

    public SystemLanguage Language => LanguageDec.Language(LanguageCode);

    /// <summary>
    /// Asks the RoomProxy first, then any IRoom, and gives "" when there is neither.
    /// </summary>
    static string Status => RoomProxy.IsExist() ? RoomProxy.Instance.Status : Singles.Find<IRoom>()?.Status ?? "";

    /// <summary>
    /// Plays the text that is already there once more, without a trigger.
    /// </summary>
    public void PlayTips() => Show(TipsText.Text, "");

    public void PlayTips(int Value)
    {
        (EffectStop, Type) = (false, Value);
        Show(Parameter.GetValue(Language, $"{Value}"), "Stop");
    }

    /// <summary>Who has come too late for this round reads that he has to wait.</summary>
    public void PlayerWaitNewBureau(int Value)
    {
        // While bets are open the player can still join in, so there is nothing to wait for.
        if (Status == "bet")
            return;
        var text = Parameter.GetValue(Language, $"{Value}");
        Show(text, "");
        _OnWait.Raise();
        _wait.Replace(
            UntilNextStatus(() =>
            {
                // The next step may have brought a tip of its own already.
                if (TipsText.Text == text)
                    Tips.Active = false;
                _OnWaitEnd.Raise();
            })
        );
    }

    /// <summary>
    /// An unknown key leaves Values empty and the tip on show as it was. Otherwise the first text
    /// is shown, and the loop is stopped at the next change of status.
    /// </summary>
    public void PlayLoopTips(string key)
    {
        (index, Values) = (0, Array.Find(Parameter.LoopTable, row => row.Key == key)?.Values ?? []);
        if (Values.Length == 0)
            return;
        Show(Values[0], "Loop");
        _wait.Replace(
            UntilNextStatus(() =>
            {
                // Another tip may have replaced the text meanwhile; its machine must not be
                // stopped on behalf of this one.
                if (Values.Contains(TipsText.Text))
                    Tips.Get<StateMachine>()?.Trigger("Stop");
            })
        );
    }

    /// <summary>The next of several texts.</summary>
    public void NextLoopTips()
    {
        // Wraps round: with three texts, 2 is followed by 0. Only the text changes; going through
        // Show would start the effect again.
        if (Values.Length > 0)
            TipsText.Text = Values[index = (index + 1) % Values.Length];
    }

    public void SetBetTipsData()
    {
        (EffectStop, Type) = (false, MostBet);
        Show(string.Format(Parameter.GetValue(Language, $"{MostBet}"), BetGameProxy.Instance.TotalMaxBet), "Stop");
    }

    public void SetAssetsTipsData()
    {
        EffectStop = false;
        Show(Wording.Of("BET0021"), "Stop");
    }

    /// <summary>
    /// The wait is stopped first, so its ending doesn't run later on and touch a newer tip.
    /// </summary>
    public void HideTips()
    {
        _wait.Stop();
        Tips.Active = false;
    }

    /// <summary>
    /// Sets the flag alone; EffectStopEvent also tells the listeners.
    /// </summary>
    public void EffectStopSet(bool isOver) => EffectStop = isOver;

    public void EffectStopEvent()
    {
        EffectStop = true;
        // A number without an event of its own is passed over.
        _OnEnd.ElementAtOrDefault(Type)?.Raise();
    }

    public void WaitStartTip(bool isWaiting) => _OnWaitStartEvent.Raise(isWaiting);

    /// <summary>
    /// Activates the object before playing and triggering on it. An empty trigger leaves its
    /// machine in the state it is in.
    /// </summary>
    void Show(string text, string trigger)
    {
        Tips.Active = true;
        TipsText.Text = text;
        Tips.Get<Effect>()?.Play();
        if (trigger.Length > 0)
            Tips.Get<StateMachine>()?.Trigger(trigger);
    }

    IEnumerator<Wait> UntilNextStatus(Action then)
    {
        // Read when the routine starts, not when it is made. The field can be shared because the
        // slot holds one wait at a time.
        status = Status;
        yield return Wait.Until(() => Status != status);
        then();
    }
}
