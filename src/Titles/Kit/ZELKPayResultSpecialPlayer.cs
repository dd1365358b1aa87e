namespace SlotModule;

/// <summary>Two shots from the sides for the best symbols.</summary>
public class ZELKPayResultSpecialPlayer : Component
{
    public const string Shot = "Shot";

    public required SlotModule_SymbolRank[] Ranks { get; init; }

    public required SceneObject _leftRoot { get; init; }

    public required SceneObject _rightRoot { get; init; }

    public required SceneObject Goal { get; init; }

    public required AudioSource _audioSource { get; init; }

    public required AudioClip _shootSound { get; init; }

    public readonly SceneEvent _OnPlay = new(),
        _OnStop = new();

    public void Play(SlotModule_SymbolRank rank)
    {
        if (Ranks.Contains(rank))
            Run(Shoot(SlotsMachine.Instance.SlotModule_SymbolIdentities[rank].Sprite));
    }

    IEnumerator<Wait> Shoot(Sprite symbol)
    {
        _OnPlay.Raise();
        _audioSource.PlayOnce(_shootSound);
        Run(Flight.Play(Shot, _leftRoot, Goal, Goal, 0.5f, 120, picture: symbol));
        yield return Wait.For(Flight.Play(Shot, _rightRoot, Goal, Goal, 0.5f, 120, picture: symbol));
        EffectPool.Instance.GetEffect(Effects.Sparkle, Goal, Goal).Play();
        _OnStop.Raise();
    }
}
