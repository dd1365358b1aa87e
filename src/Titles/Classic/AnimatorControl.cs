/// <summary>With the name of a number that a state machine goes by, and its value.</summary>
public sealed class AnimatorSetIntEvent : SceneEvent<string, int>;

/// <summary>Switches a state machine's number on and off.</summary>
public sealed class AnimatorControl : Component
{
    public int _StartIndex = 1,
        _StopIndex;

    public void SetInterget(string name, int index) => Get<StateMachine>()?.Set(name, index);

    public void SetIntergetStart(string name) => SetInterget(name, _StartIndex);

    public void SetIntergetStop(string name) => SetInterget(name, _StopIndex);
}

/// <summary>Tells what the clip of a win has come to.</summary>
public sealed class WinPrizeAnimaManager : Component
{
    public readonly SceneEvent _OnWin = new(),
        _WinStop = new();

    public void Win() => _OnWin.Raise();

    public void WinStop() => _WinStop.Raise();
}
