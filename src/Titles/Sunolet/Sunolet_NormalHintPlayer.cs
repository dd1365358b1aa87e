/*
 * Plays the hint effects of chosen symbol ranks when a reel stops, and clears them on request.
 * HintRoot lists each effect that it starts, an effect that ends leaves the list, and
 * DespawnAllEffect ends those still in it.
 */
using SlotModule;

/// <summary>Other symbols than suns sparkle as they land.</summary>
public sealed class Sunolet_NormalHintPlayer : Component
{
    /// <summary>A symbol that does.</summary>
    public readonly record struct EffectPlayData(SlotModule_SymbolRank Rank);

    readonly List<Effect> _listEffect = [];

    /// <summary>Lies above the reels.</summary>
    public required SceneObject _HintEffectRoot { get; init; }

    public EffectPlayData[] NormalSymbolHintRank { get; init; } = [];

    /// <summary>A reel has stopped.</summary>
    public void HintRoot(int reelOrderIndex)
    {
        foreach (var symbol in SlotsMachine.Instance.ReelsInOrder[reelOrderIndex].GetWindowSymbols())
        {
            // Ranks are compared as whole values, so sharing a bit with a listed rank is not
            // enough. A symbol without an effect name is passed over.
            if (!NormalSymbolHintRank.Contains(new(symbol.Rank)) || symbol.HintEffectName.Length == 0)
                continue;
            var effect = EffectPool.Instance.GetEffect(symbol.HintEffectName, symbol.Owner, _HintEffectRoot);
            _listEffect.Add(effect);
            // Hooked up before Play, so that even an effect that ends at once is taken off the
            // list.
            effect.OnStopEffect.Add(ended => _listEffect.Remove(ended));
            effect.Play();
        }
    }

    public void DespawnAllEffect()
    {
        foreach (var effect in _listEffect)
            effect.Despawn();
        _listEffect.Clear();
    }
}
