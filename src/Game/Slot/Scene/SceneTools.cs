namespace SlotModule;

/// <summary>Tells a slot scene's own parts when it is made, begins and ends.</summary>
public sealed class GameStarter : Component
{
    public readonly SceneEvent _Awake = new(),
        _OnStart = new(),
        _OnDestroy = new();

    protected override void Created() => _Awake.Raise();

    protected override void Started() => _OnStart.Raise();

    protected override void Destroyed() => _OnDestroy.Raise();
}

/// <summary>Brings the scenes in which a machine's other games are played.</summary>
public sealed class SceneLoaderProxy : SceneLoader
{
    /// <summary>Leads there by the loading screen, which shows how far the scene is.</summary>
    public static Action<string> Build(SceneObject game, Managers managers)
    {
        var loader = game.Add(new SceneLoaderProxy { _Async = true });
        loader._OnProgress.To(managers.Curtain.Screen, static (screen, share) => screen.Progress = share);
        return name => managers.ShortCuter.GoTo(name, loader.LoadScene);
    }

    /// <inheritdoc cref="SceneLoader._allowSceneActivation"/>
    public bool allowSceneActivation
    {
        get => _allowSceneActivation;
        set => _allowSceneActivation = value;
    }
}

/// <summary>Tells the parts of an effect how its state goes: when it begins, as long as its end is held, and when it is left.</summary>
public sealed class EffectEnd : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state) => machine.Owner.Send("Begin");

    public override void Update(StateMachine machine, StateInfo state)
    {
        if (state.NormalizedTime >= 1)
            machine.Owner.Send("AnimationEnd");
    }

    public override void Exit(StateMachine machine, StateInfo state) => machine.Owner.Send("End");
}

/// <summary>Hands on the texts among all that it hears.</summary>
public sealed class EventProcessor : Component
{
    public readonly StringEvent _onString = new();

    public string String { get; set; } = "";

    public void EventListener<T>(T value)
    {
        if (value is string text)
            _onString.Raise(String = text);
    }
}

/// <summary>Counts down beside a machine.</summary>
public sealed class CountDownTimer : CountDownTimerManager;
