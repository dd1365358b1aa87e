using SlotModule;

/// <summary>That of the fuse says when its worth is seen: first its own, then all that it has shot.</summary>
public sealed class Kelvoro_JpHintImageSet : HoldSpinCoin
{
    public readonly SceneEvent ShowSource = new();

    public readonly DoubleEvent OnSetSource = new();

    /// <summary>All of it.</summary>
    public double RollSource { get; private set; }

    public void SaveOriginSource(double OriginSource) => RollSource = OriginSource;

    public void OnShowSource() => ShowSource.Raise();

    public void SetOriginSource() => OnSetSource.Raise(RollSource);
}

public sealed record KelvoroCustomizedAudio(string Key, AudioSource AudioSource, float MaxVolume = 1)
    : HoldSpinMusic.CustomizedAudio(Key, AudioSource, MaxVolume);
