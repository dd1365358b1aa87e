namespace SlotModule;

/// <summary>Now and then somebody announces a spin that brings games, before it is seen why.</summary>
public class HoldSpinHerald : SpinStep
{
    public const string Dragon = "Herald";

    readonly Hold _effect = new();

    public SceneObject? EffectRoot { get; set; }

    /// <summary>How often, from 0 to 1.</summary>
    public float DragonPlayProb;

    /// <summary>The reels wait for him.</summary>
    public bool WaitEffectStop { get; set; }

    /// <summary>The herald comes; the spin goes on with <see cref="WaitEffectStopState"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnEffectStart = new();

    /// <summary>The herald is gone.</summary>
    public readonly SceneEvent _OnEffectStop = new();

    public void WaitEffectStopState(bool state = true) => _effect.Close(waits: !state);

    /// <summary>Lets him pass over the machine; faster for a player in a hurry.</summary>
    public void GordanDragonEffectPlayer(string effectName)
    {
        var dragon = EffectPool.Instance.GetEffect(effectName, Vector3.Zero, Quaternion.Identity, EffectRoot!);
        dragon.OnStop.Add(_OnEffectStop.Raise);
        dragon.Play();
        if (Machine.Skip)
            (dragon as AnimationEffect)?.Hurry();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.FeatureGameResult.Length > 0 && World.Chance.Unit() < DragonPlayProb ? Announce(response) : null;

    IEnumerator<Wait> Announce(SlotModule_SlotsResponse response)
    {
        yield return _effect.Reach(_OnEffectStart, response, WaitEffectStop);
    }
}
