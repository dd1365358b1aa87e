/// <summary>What happens where a part of the quest comes to be in a state.</summary>
public abstract class QuestStateEntry<TState>
    where TState : struct, Enum
{
    public TState State;

    public readonly SceneEvent OnEvent = new();
}

/// <summary>A part of the quest that looks different in each of its states.</summary>
public abstract class QuestView<TState, TEntry> : Component
    where TState : struct, Enum
    where TEntry : QuestStateEntry<TState>, new()
{
    public TEntry[] _StateEvents { get; } = [.. Enum.GetValues<TState>().Select(static state => new TEntry { State = state })];

    protected TEntry _CurrentState { get; private set; } = new();

    /// <summary>A state that the game doesn't know is kept, and changes nothing.</summary>
    protected void Choose(TState state) =>
        _CurrentState = Array.Find(_StateEvents, entry => entry.State.Equals(state)) ?? new TEntry { State = state };

    protected void Enter(TState state)
    {
        Choose(state);
        _CurrentState.OnEvent.Raise();
    }
}
