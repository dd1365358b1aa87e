/// <summary>Loads an asset of any kind by its address, for code that is no part of a scene.</summary>
public sealed class AddressableDownloadCtrl<T>
    where T : class
{
    public delegate void RunDownloadEvent(T asset);

    AssetHandle<T>? _asyncOperationHandle;

    /// <summary>The last one that came.</summary>
    public T? _downLoadObject { get; private set; }

    /// <param name="release">Gives it back as soon as <paramref name="runEvent"/> has had it.</param>
    public AssetHandle<T> DownloadObject(string name, RunDownloadEvent runEvent, bool release)
    {
        var handle = _asyncOperationHandle = World.Current.Assets.Load<T>(name);
        handle.Then(load =>
        {
            if (load.Result is not { } asset)
            {
                Debug.LogErrorFormat("[LogError] DownloadError Name = {0}", name);
                return;
            }

            runEvent(_downLoadObject = asset);
            if (release)
                load.Release();
        });
        return handle;
    }

    public void Release() => _asyncOperationHandle?.Release();
}
