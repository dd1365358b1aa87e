namespace BetGameModule;

/// <summary>Shows a play on a ring of lamps: its light runs to where the play has stopped, and rests there.</summary>
public abstract class LampRunPlayer : ShowStep
{
    /// <summary>The light has come to rest.</summary>
    public readonly SceneEvent _OnEndRolling = new();

    /// <summary>Seconds for which nothing else happens then.</summary>
    public float _stopWaitTime = 0.4f;

    /// <summary>Where the light may rest before the first play, counted from 0.</summary>
    public int[] _startGrids = [0];

    public required LampRing Ring { get; init; }

    public required LampRun Runner { get; init; }

    /// <summary>With the sound of a step.</summary>
    public AudioClipEvent _OnRunning => Runner._OnRunning;

    public SceneEvent _OnStartRolling => Runner._OnStartRolling;

    public SceneEvent _OnLoopRolling => Runner._OnLoopRolling;

    public SceneEvent _OnLastRolling => Runner._OnLastRolling;

    public void EffectStop() => Ring.EffectStop();

    /// <summary>The light waits where it is.</summary>
    public void Rest() => Runner.Light = Ring.Put(Runner._startIndex);
}
