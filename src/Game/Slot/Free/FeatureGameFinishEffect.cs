namespace SlotModule;

/// <summary>The panel on which a title counts what its free games have won.</summary>
public class FeatureGameFinishEffect : AnimationEffect
{
    public readonly StringEvent _OnStringKey = new();

    public readonly DoubleEvent _TotalWin = new();

    /// <summary>The panel has left.</summary>
    public SceneEvent OnEffectStop => OnStop;

    public void Play(double score, string title)
    {
        _OnStringKey.Raise(title);
        _TotalWin.Raise(score);
        Play();
    }

    /// <summary>The player has seen enough, however slowly it goes.</summary>
    public void SendAway()
    {
        Boost = Math.Max(Boost, 0.5f);
        Hurry();
    }
}
