namespace SlotModule;

/// <summary>The player stands before the posters, and later leaves for his trip.</summary>
public sealed class Rastolo_SelectGamePlayer : Component
{
    public readonly SceneEvent _OnStart = new(),
        _OnSelectFinish = new();

    protected override void Started() => _OnStart.Raise();

    public void SelectFreeGmae() => _OnSelectFinish.Raise();
}

/// <summary>What is heard for so many symbols.</summary>
public readonly record struct FeatureGameAudio(int Count, AudioClip? Audio);

/// <summary>The steamer calls, once more for each ticket.</summary>
public sealed class Rastolo_FeatureGameAudio : Component
{
    public required FeatureGameAudio[] _FreeGameAudio { get; init; }

    public readonly AudioClipEvent _PlayAudioClip = new();

    public void Play()
    {
        if (GameProxy.Instance.SlotModule_Response is { } response)
            Play(response);
    }

    public void Play(SlotModule_SlotsResponse response)
    {
        if (response.FeatureGameResult is not [var tickets, ..])
            return;
        if (Array.Find(_FreeGameAudio, call => call.Count == tickets.Position.Length).Audio is { } clip)
            _PlayAudioClip.Raise(clip);
    }
}
