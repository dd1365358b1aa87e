/// <summary>Turns what a state machine tells of its states into events by state.</summary>
public class AnimatorState : Component
{
    /// <summary>The events of one animation state.</summary>
    public sealed class AnimationStateEvent
    {
        public string AnimatorStateName = "";
        /// <summary>
        /// The layer whose current state the base lookup asks for. The lookup by StateInfo does not
        /// compare it.
        /// </summary>
        public int Layer;
        public SceneEvent Enter = new();
        public SceneEvent Exit = new();
        public SceneEvent Update = new();
        public SceneEvent IK = new();
        public SceneEvent Move = new();
    }

    public StateMachine? _animator;
    public AnimationStateEvent[] _animationStateEvents = [];

    /// <summary>
    /// Name of the entry last begun, empty again after its Exit. It lets the lookup find that entry
    /// once the machine reports another state.
    /// </summary>
    string _currentAnimatorStateName = "";

    protected override void Created() => _animator ??= Get<StateMachine>();

    /// <summary>
    /// Returns the first entry in table order that fits its layer's state by name or path, or that
    /// was begun last. For example, with "Win" begun and the machine already reporting "Idle", a
    /// table holding only "Win" still yields "Win", so its Exit can be raised.
    /// </summary>
    public AnimationStateEvent? GetAnimationStateEvent()
    {
        foreach (var entry in _animationStateEvents)
        {
            // Needs a machine as soon as the table has an entry. An empty table never gets here.
            var state = _animator!.State(entry.Layer);
            if (
                entry.AnimatorStateName == state.Name
                || entry.AnimatorStateName == state.Path
                || entry.AnimatorStateName == _currentAnimatorStateName
            )
                return entry;
        }

        return null;
    }

    /// <summary>
    /// The state behaviours below reach this method and its siblings by sending their names as
    /// text, so renaming one means changing the sent text as well.
    /// </summary>
    public void Begin()
    {
        if (GetAnimationStateEvent() is not { } entry)
            return;
        _currentAnimatorStateName = entry.AnimatorStateName;
        entry.Enter.Raise();
    }

    public void Exit()
    {
        // An Exit with no Begin before it raises nothing.
        if (_currentAnimatorStateName.Length == 0 || GetAnimationStateEvent() is not { } entry)
            return;
        entry.Exit.Raise();
        // Cleared only after the event, so a listener that looks up the entry during Exit still
        // finds it.
        _currentAnimatorStateName = "";
    }

    public void AnimationUpdate() => GetAnimationStateEvent()?.Update.Raise();

    public void IK() => GetAnimationStateEvent()?.IK.Raise();

    public void Move() => GetAnimationStateEvent()?.Move.Raise();
}

/// <summary>The same, told the state by the machine itself.</summary>
public sealed class AnimatorStateEventController : AnimatorState
{
    public AnimatorState? _oldScritp;

    /// <summary>
    /// Goes by the state's short name alone. The layer index is not used, so states of the same
    /// name on two layers share one entry, and a full path in the table does not match here.
    /// </summary>
    public AnimationStateEvent? GetAnimationStateEvent(StateInfo stateInfo, int layerIndex) =>
        _animationStateEvents.First(stateInfo.Name, static e => e.AnimatorStateName);

    /// <summary>
    /// Leaves the remembered name of the base class alone, so the Exit that takes a StateInfo needs
    /// no Begin before it.
    /// </summary>
    public void Begin(StateInfo stateInfo, int layerIndex) => GetAnimationStateEvent(stateInfo, layerIndex)?.Enter.Raise();

    public void Exit(StateInfo stateInfo, int layerIndex) => GetAnimationStateEvent(stateInfo, layerIndex)?.Exit.Raise();

    /// <summary>Takes over another component's table; the events are shared.</summary>
    public void Copy()
    {
        // This component is an AnimatorState itself, so it must be left out of the search or it
        // could copy its own table.
        _oldScritp ??= Owner.Components.OfType<AnimatorState>().FirstOrDefault(c => c != this);
        if (_oldScritp is null)
            return;
        // The entries are new but hold the same event objects: a listener added to either table is
        // heard from both, while a changed name or layer stays with its own table.
        _animationStateEvents =
        [
            .. _oldScritp._animationStateEvents.Select(static e => new AnimationStateEvent
            {
                Layer = e.Layer,
                AnimatorStateName = e.AnimatorStateName,
                Update = e.Update,
                Enter = e.Enter,
                Exit = e.Exit,
                Move = e.Move,
                IK = e.IK,
            }),
        ];
    }
}

/// <summary>
/// Passes the machine's callbacks on as plain messages without the state, so the receiver has to
/// find out for itself which state is meant.
/// </summary>
public sealed class AnimatorInfoState : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state) => machine.Owner.Send("Begin");

    public override void Exit(StateMachine machine, StateInfo state) => machine.Owner.Send("Exit");

    public override void IK(StateMachine machine, StateInfo state) => machine.Owner.Send("IK");

    public override void Move(StateMachine machine, StateInfo state) => machine.Owner.Send("Move");

    public override void Update(StateMachine machine, StateInfo state) => machine.Owner.Send("AnimationUpdate");
}

/// <summary>Tells of a state, and of each loop that it completes.</summary>
public sealed class StateMachineAllState : StateBehaviour
{
    /// <summary>
    /// Number of completed loops already told since the state was entered.
    /// </summary>
    int _Turn;
    /// <summary>
    /// Kept apart from the controller because null is a valid result. Without it, an object that
    /// has no controller would be searched at every Enter and Exit.
    /// </summary>
    bool _gotComponent;
    AnimatorStateEventController? _animatorStateEventController;

    public override void Enter(StateMachine machine, StateInfo state)
    {
        _Turn = 0;
        // The controller gets the state directly. The message is sent only when there is none, so
        // that one entry is not told twice.
        if (Controller(machine) is { } controller)
            controller.Begin(state, state.Layer);
        else
            machine.Owner.Send("Begin");
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        if (Controller(machine) is { } controller)
            controller.Exit(state, state.Layer);
        else
            machine.Owner.Send("Exit");
    }

    public override void Update(StateMachine machine, StateInfo state)
    {
        // The whole part of the time counts finished loops. At 0.9 it is 0 and nothing happens, at
        // 1.02 it is 1 and is told, and at 1.5 it is still 1. A jump from 1.9 to 3.1 gives one
        // message, not two.
        if ((int)state.NormalizedTime <= _Turn)
            return;
        _Turn = (int)state.NormalizedTime;
        machine.Owner.Send("AnimationUpdate");
    }

    public override void IK(StateMachine machine, StateInfo state) => machine.Owner.Send("IK");

    public override void Move(StateMachine machine, StateInfo state) => machine.Owner.Send("Move");

    /// <summary>
    /// Searches once and keeps the answer, even an empty one, so a controller added after the first
    /// Enter or Exit is not noticed.
    /// </summary>
    AnimatorStateEventController? Controller(StateMachine machine)
    {
        if (_gotComponent)
            return _animatorStateEventController;
        _gotComponent = true;
        return _animatorStateEventController = machine.Owner.Get<AnimatorStateEventController>();
    }
}
