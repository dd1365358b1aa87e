/*
 * Shoots the picture of a symbol at Goal from two guns at once. Play lets a rank through only when
 * the left table has it, and starts Shoot in the one slot _shots, so a new call replaces a run
 * that is still going. Shoot raises _OnPlay, lets both flights go, sparkles at Goal and raises
 * _OnStop; DespawnEffect cuts this short.
 */
using SlotModule;

/// <summary>Two shots from the sides for the best symbols.</summary>
public class ZELKPayResultSpecialPlayer : Component
{
    public const string Shot = "Shot";

    public readonly record struct RankAndEffect(SlotModule_SymbolRank Rank, string Effect);

    public readonly record struct RankByAudio(SlotModule_SymbolRank Rank, AudioClip Sound);

    /// <summary>What each symbol is shot with from the left and from the right. Others are not.</summary>
    public required RankAndEffect[] _leftEffects { get; init; }

    public required RankAndEffect[] _rightEffects { get; init; }

    public required SceneObject _leftRoot { get; init; }

    public required SceneObject _rightRoot { get; init; }

    public required SceneObject Goal { get; init; }

    public required AudioSource _audioSource { get; init; }

    public required RankByAudio[] _shootSounds { get; init; }

    public readonly SceneEvent _OnPlay = new(),
        _OnStop = new();

    readonly RoutineSlot _shots;

    public ZELKPayResultSpecialPlayer() => _shots = new RoutineSlot(this);

    /// <summary>
    /// Only the left table is asked. A rank listed there also needs an entry in _rightEffects and
    /// an identity on the machine, since Shoot looks both up without a check.
    /// </summary>
    public void Play(SlotModule_SymbolRank rank)
    {
        if (Array.Exists(_leftEffects, effect => effect.Rank == rank))
            _shots.Replace(Shoot(rank));
    }

    public void PlayByArrayIndex(int index) => Play(_leftEffects[index].Rank);

    /// <summary>The shots for wild symbols, which hardly ever win by themselves.</summary>
    public void TestPlay() => Play(SlotModule_SymbolRank.WildAll);

    /// <summary>Lets developers see the shots without a win.</summary>
    public void FillTests(SceneObject page)
    {
        for (var i = 0; i < _leftEffects.Length; i++)
        {
            // A closure over i itself would see its last value on each click, as a for loop has
            // just one i.
            var index = i;
            page.Button($"Shot {i + 1}", Tone.Indigo, 0, 80 - i * 62, 300, 52, 18).OnClick.To(this, s => s.PlayByArrayIndex(index));
        }
    }

    /// <summary>Nothing flies, and nothing is heard of it.</summary>
    public void DespawnEffect()
    {
        // Read before Stop: shots that have ended by themselves have raised _OnStop already.
        var isCut = _shots.IsRunning;
        _shots.Stop();
        _audioSource.Stop();
        foreach (var shot in (AnimationEffect[])[.. _leftRoot.FindAll<AnimationEffect>(), .. _rightRoot.FindAll<AnimationEffect>()])
            shot.Despawn();
        if (isCut)
            _OnStop.Raise();
    }

    IEnumerator<Wait> Shoot(SlotModule_SymbolRank rank)
    {
        _OnPlay.Raise();
        _audioSource.PlayOnce(Array.Find(_shootSounds, sound => sound.Rank == rank).Sound);
        var symbol = SlotsMachine.Instance.SlotModule_SymbolIdentities[rank].Sprite;
        // The left flight runs beside this routine and only the right one is waited for, so the
        // right one decides when the sparkle comes.
        Run(Fly(_leftEffects, _leftRoot));
        yield return Wait.For(Fly(_rightEffects, _rightRoot));
        EffectPool.Instance.GetEffect(Effects.Sparkle, Goal, Goal).Play();
        _OnStop.Raise();

        IEnumerator<Wait> Fly(RankAndEffect[] effects, SceneObject gun) =>
            Flight.Play(Array.Find(effects, effect => effect.Rank == rank).Effect, gun, Goal, gun, 0.5f, 120, picture: symbol);
    }
}
