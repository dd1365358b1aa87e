namespace SlotModule;

/// <summary>
/// A step of a spin's show. It is handed the spin's response and hands it on: at once when there is nothing for it to
/// show, else when it has shown it. Whatever the response holds, each <see cref="Play"/> ends in exactly one of the two.
/// </summary>
public abstract class ShowStep : Component
{
    /// <summary>The show has begun.</summary>
    protected SlotModule_SlotsResponseEvent Begun { get; set; } = new();

    public readonly SlotModule_SlotsResponseEvent _OnStop = new();
    public readonly SlotModule_SlotsResponseEvent _OnPass = new();

    /// <summary>What has been won is seen so long by whoever hurries, too.</summary>
    protected const float Moment = 0.6f;

    readonly RoutineSlot _show;
    bool _isShowing;

    /// <summary>What this step does of a spin that keeps account of its steps.</summary>
    public SlotsResponse.ProcessState ProcessState { get; set; }

    protected ShowStep() => _show = new RoutineSlot(this);

    protected static SlotsMachine Machine => SlotsMachine.Instance;

    /// <summary>The player is in a hurry, and this step lets him.</summary>
    protected virtual bool IsSkipped => Machine.Skip;

    /// <summary>What is told of a response of which nothing is shown: that the step was passed, unless it counts as over.</summary>
    protected virtual SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnPass;

    /// <summary>What is told of a response that has been shown.</summary>
    protected virtual SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response) => _OnStop;

    /// <summary>All that may be told at the end.</summary>
    protected virtual IEnumerable<SlotModule_SlotsResponseEvent> Ends => [_OnStop, _OnPass];

    /// <summary>Nothing is left of this spin for the step to show.</summary>
    protected virtual bool IsOver(SlotModule_SlotsResponse response) => true;

    /// <summary>While one show runs, no other begins; whoever asks for it meanwhile hears nothing.</summary>
    protected virtual bool IsAlone => false;

    /// <summary>Off, the step says itself when its show has begun.</summary>
    protected virtual bool BeginsAtOnce => true;

    /// <summary>A wait that ends early for a player in a hurry.</summary>
    /// <param name="atLeast">So long he waits, too.</param>
    public Wait Pause(double seconds, double atLeast = 0)
    {
        var start = Clock.Now;
        return Wait.Until(() => Clock.Now >= start + (IsSkipped ? Math.Min(atLeast, seconds) : seconds));
    }

    public void Play(SlotModule_SlotsResponse response)
    {
        if (IsAlone && _isShowing && _show.IsRunning)
        {
            Refuse(response);
            return;
        }

        var isDone = response is SlotsResponse spin && !spin.HasState(ProcessState);
        var steps = isDone ? null : Begin(response);
        if (steps is null)
        {
            End(isDone ? _OnPass : Unseen(response), response);
            return;
        }

        _isShowing = true;
        if (BeginsAtOnce)
            Begun.Raise(response);
        if (!_show.Replace(Show(steps, response)))
            End(_OnStop, response);
    }

    /// <summary>Breaks the show off. Nobody hears of it, so whoever does this sees to what comes next.</summary>
    public virtual void StopCoro() => _show.Stop();

    /// <summary>The whole of this step as a part of another one.</summary>
    public IEnumerator<Wait> Within(SlotModule_SlotsResponse response)
    {
        var hasEnded = false;
        foreach (var end in Ends)
            end.Add(End);
        Play(response);
        yield return Wait.Until(() => hasEnded);
        foreach (var end in Ends)
            end.Remove(End);

        void End(SlotModule_SlotsResponse _) => hasEnded = true;
    }

    /// <summary>Somebody asks while a show runs that <see cref="IsAlone"/>.</summary>
    protected virtual void Refuse(SlotModule_SlotsResponse response) { }

    /// <summary>What there is to show; nothing when the response can go on at once.</summary>
    protected abstract IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response);

    IEnumerator<Wait>? Begin(SlotModule_SlotsResponse response)
    {
        try
        {
            return Steps(response);
        }
        catch (Exception fault)
        {
            World.Log.Exception(fault, $"{this} could not begin");
            return null;
        }
    }

    /// <summary>A step that fails ends early; the spin goes on.</summary>
    IEnumerator<Wait> Show(IEnumerator<Wait> steps, SlotModule_SlotsResponse response)
    {
        yield return Wait.For(steps);
        // The spin may come round to this step again before it hears of this end.
        _isShowing = false;
        End(Shown(response), response);
    }

    void End(SlotModule_SlotsResponseEvent how, SlotModule_SlotsResponse response)
    {
        if (IsOver(response))
            (response as SlotsResponse)?.RemoveState(ProcessState);
        how.Raise(response);
    }
}

/// <summary>A step that lets others hear when its show begins.</summary>
public abstract class SpinStep : ShowStep
{
    public SlotModule_SlotsResponseEvent _OnStart
    {
        get => Begun;
        protected set => Begun = value;
    }
}

/// <summary>A step of which a scene has one, and that others ask.</summary>
public abstract class SpinStepSingleton<T> : SpinStep
    where T : SpinStepSingleton<T>
{
    public static T Instance => Single<T>.Holder!;

    public static bool IsExist() => Single<T>.IsTaken;

    protected override void Created() => Single<T>.TakeOrSay((T)this);

    protected override void Destroyed() => Single<T>.Free();
}

/// <summary>The steps of a spin in their order. Titles put their own between them.</summary>
public sealed class SpinChain
{
    readonly List<ShowStep> _steps = [];

    public SpinChain Add(ShowStep step)
    {
        _steps.Add(step);
        return this;
    }

    public void Before<T>(ShowStep step)
        where T : ShowStep => _steps.Insert(PlaceOf<T>(), step);

    public void After<T>(ShowStep step)
        where T : ShowStep => _steps.Insert(PlaceOf<T>() + 1, step);

    public void Replace<T>(ShowStep step)
        where T : ShowStep
    {
        var place = PlaceOf<T>();
        _steps[place].Remove();
        _steps[place] = step;
    }

    public T Get<T>()
        where T : ShowStep => (T)_steps[PlaceOf<T>()];

    /// <summary>Takes a step out, which may then stand elsewhere.</summary>
    public T Take<T>()
        where T : ShowStep
    {
        var step = Get<T>();
        _steps.Remove(step);
        return step;
    }

    public IEnumerable<T> All<T>() => _steps.OfType<T>();

    /// <summary>Joins each step to the next, and the last to what comes after the show.</summary>
    public void Join(Action<SlotModule_SlotsResponse> end)
    {
        for (var i = 0; i < _steps.Count; i++)
        {
            Action<SlotModule_SlotsResponse> next = i + 1 < _steps.Count ? _steps[i + 1].Play : end;
            _steps[i]._OnStop.To(next);
            _steps[i]._OnPass.To(next);
        }
    }

    public void Play(SlotModule_SlotsResponse response) => _steps[0].Play(response);

    int PlaceOf<T>() =>
        _steps.FindIndex(static step => step is T) is >= 0 and var place
            ? place
            : throw new ArgumentException($"the chain has no {typeof(T).Name}");
}
