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

/// <summary>Loads a scene, at once or when somebody says that it may come.</summary>
public sealed class SceneLoaderProxy : Component
{
    public readonly FloatEvent _OnProgress = new();
    public readonly LoadSceneEvent _OnSceneLoaded = new();
    public readonly UnloadSceneEvent _OnSceneUnloaded = new();

    /// <summary>With the scene that waited and may come now.</summary>
    public readonly StringEvent _LoadSceneUI = new();

    Zelk.Engine.SceneLoad? _operation;

    public LoadMode Mode { get; set; }

    /// <summary>Its progress is told.</summary>
    public bool _Async;

    /// <summary>Off, the scene waits for <see cref="AllowSceneActicationTrue"/>.</summary>
    public bool allowSceneActivation { get; set; } = true;

    protected override void Created()
    {
        World.Scenes.Loaded.Add(_OnSceneLoaded.Raise);
        World.Scenes.Unloaded.Add(_OnSceneUnloaded.Raise);
    }

    protected override void Destroyed()
    {
        World.Scenes.Loaded.Remove(_OnSceneLoaded.Raise);
        World.Scenes.Unloaded.Remove(_OnSceneUnloaded.Raise);
    }

    public void LoadScene(string sceneName)
    {
        var load = World.Scenes.Load(sceneName, Mode);
        if (!_Async)
            return;
        (_operation, load.MayActivate) = (load, allowSceneActivation);
        Run(Follow(load));
    }

    public void UnloadScene(string sceneName) => World.Scenes.Unload(sceneName);

    /// <summary>Lets the scene in, as soon as one is being loaded.</summary>
    public void AllowSceneActicationTrue() => Run(Allow());

    IEnumerator<Wait> Follow(Zelk.Engine.SceneLoad load)
    {
        while (!load.IsDone && load.Fault is null)
        {
            _OnProgress.Raise(load.Progress);
            yield return Wait.Frame;
        }

        _OnProgress.Raise(load.Progress);
    }

    IEnumerator<Wait> Allow()
    {
        yield return Wait.Until(() => _operation is not null);
        _LoadSceneUI.Raise(_operation!.Name);
        _operation.MayActivate = true;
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

public static class ArrayTool
{
    public static bool IsNullOrEmpty<T>(T[]? array) => array is not { Length: > 0 };
}

/// <summary>Counts down beside a machine.</summary>
public sealed class CountDownTimer : CountDownTimerManager;
