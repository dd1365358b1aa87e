using BetModule;

/// <summary>What a scene does in one status of the table.</summary>
public sealed class GameTableInitSetting
{
    public required TableStatus status { get; init; }

    /// <summary>The player comes in while it is on; it begins before his eyes; its show is to be played.</summary>
    public readonly SceneEvent OnEnter = new(),
        OnStatus = new(),
        OnStatusAni = new();
}

/// <summary>Leads an older table's scene through its round.</summary>
public sealed class GameMachine : Component
{
    public GameTableInitSetting[] GameSynchronizeEvents =
    [
        .. Enum.GetValues<TableStatus>().Select(static status => new GameTableInitSetting { status = status }),
    ];
    public readonly SceneEvent _OnInitialization = new();

    readonly RoutineSlot _entry;

    public GameMachine() => _entry = new RoutineSlot(this);

    public string GameStatus { get; set; } = "";

    public GameTableInitSetting? this[TableStatus status] => Of($"{status}");

    public void Gameinitialization() => _OnInitialization.Raise();

    public void GameinitializationWaitStatus() => _entry.Replace(Enter());

    public void CheckTableStatus(string status) => Of(status)?.OnStatus.Raise();

    public void CheckTableStatusAni(string status) => Of(status)?.OnStatusAni.Raise();

    GameTableInitSetting? Of(string status) => Array.Find(GameSynchronizeEvents, entry => $"{entry.status}" == status);

    IEnumerator<Wait> Enter()
    {
        yield return Wait.Until(() => GameStatus.Length > 0);
        Gameinitialization();
        Of(GameStatus)?.OnEnter.Raise();
    }
}

/// <summary>Lets every chip on the table tell whether it has won, and waits until they are gone.</summary>
public sealed class PayResultPlayer : Component
{
    /// <summary>How long a table without chips is looked at.</summary>
    public float delayTime;

    public SceneObject? PlayerBetControllerRoot;
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    /// <summary>For each place whether it has won.</summary>
    public readonly IntArrEvent _OnHitFlag = new();

    readonly RoutineSlot _show;

    public PayResultPlayer() => _show = new RoutineSlot(this);

    public void Play() => _show.Replace(Show());

    /// <summary>The next step of the round has begun.</summary>
    public void End()
    {
        if (!_show.IsRunning)
            return;
        _show.Stop();
        _OnStop.Raise();
    }

    IEnumerator<Wait> Show()
    {
        _OnStart.Raise();
        _OnHitFlag.Raise(BetGameProxy.Instance.TotalRandResultprize?.hit_flag ?? []);
        if (PlayerBetControllerRoot?.FindAll<ChipEffect>() is { Count: > 0 } chips)
        {
            chips.ForEach(static chip => chip.Play());
            yield return Wait.Until(() => PlayerBetControllerRoot.Find<ChipEffect>() is null);
        }
        else
            yield return Wait.Seconds(delayTime);

        _OnStop.Raise();
    }
}

/// <summary>Goes on to the result once what came before it has been seen.</summary>
public sealed class SettlementPlayer : Component
{
    public bool WaitEffectStop;
    public readonly SceneEvent _OnGetResult = new();

    readonly RoutineSlot _wait;
    bool _EffectStop;

    public SettlementPlayer() => _wait = new RoutineSlot(this);

    public void Play()
    {
        _EffectStop = !WaitEffectStop;
        _wait.Replace(Later());
    }

    public void EffectStop() => _EffectStop = true;

    IEnumerator<Wait> Later()
    {
        yield return Wait.Until(() => _EffectStop);
        _OnGetResult.Raise();
    }
}

/// <summary>Shows what can be set, or hides it again.</summary>
public sealed class OptionPlayer : Component
{
    public required SceneObject optiongroup { get; init; }

    public void OptionActive() => optiongroup.Active = !optiongroup.Active;
}
