/// <summary>Fetches a short film.</summary>
public sealed class AddressableVideoClip : AddressableLoad<VideoClip>
{
    public readonly VideoClipEvent _OnVideoClipEvent = new();

    public void DownloadVideo(string name) =>
        Begin(name)
            .Then(load =>
            {
                // A load without a result is only logged. Listeners hear nothing of it and keep
                // what they had.
                if (load.Result is { } film)
                    _OnVideoClipEvent.Raise(film);
                else
                    Debug.LogError("[LogError] DownloadError");
            });
}
