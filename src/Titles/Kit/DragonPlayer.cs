using SlotModule;

/// <summary>Plays an effect when a spin's second window says that something is to be expected.</summary>
public class DragonPlayer : SpinStep
{
    readonly CellEffects _effects = new();

    public string EffectLogoName = "";

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>The spin's windows, where somebody has told of them before it is shown.</summary>
    public SCRIPT_DATA_ST[]? ScriptST { get; set; }

    /// <summary>For the windows that somebody has told of.</summary>
    public void Play() => Play(new SlotModule_SlotsResponse { SCRIPT_DATA_ST = ScriptST ?? [] });

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        (ScriptST ?? response.SCRIPT_DATA_ST) is [_, var second, ..]
        && second.sp.Int("hint_flag", 0) > 0
        && _effects.Take(EffectLogoName, _EffectRoot, null) is { } effect
            ? Hint(effect)
            : null;

    IEnumerator<Wait> Hint(Effect effect)
    {
        _effects.Play(effect);
        yield return _effects.Ended;
    }
}
