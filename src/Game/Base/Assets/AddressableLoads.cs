public class VideoClipEvent : SceneEvent<VideoClip>;

public class TemplateEvent : SceneEvent<Recipe>;

/// <summary>Holds the newest asset that was asked for by its address. Who has asked for another hears no more of the one before.</summary>
public abstract class AddressableLoad<T> : Component
    where T : class
{
    AssetHandle<T>? _asyncOperationHandle;

    public void Release()
    {
        _asyncOperationHandle?.Release();
        _asyncOperationHandle = null;
    }

    protected AssetHandle<T> Begin(string address)
    {
        Release();
        return _asyncOperationHandle = World.Assets.Load<T>(address);
    }
}

/// <summary>Fetches the template of an object; a <see cref="GameObjectCreator"/> makes objects of it.</summary>
public sealed class AddressableObject : AddressableLoad<Recipe>
{
    public readonly TemplateEvent _OnObjectEvent = new();
    public readonly SceneEvent _OnErrorEvent = new();
    public readonly GameObjectRectTransformEvent _OnObjectRootEvent = new();

    public void DownloadObject(string name)
    {
        if (string.IsNullOrEmpty(name))
            Debug.LogError("[LogError] DownloadError Name is empty");
        else
            Download(name, _OnObjectEvent.Raise);
    }

    public void DownloadObject(string name, SceneObject root) => Download(name, template => _OnObjectRootEvent.Raise(template, root));

    /// <summary>Templates are not counted.</summary>
    public void OnFirebaseAnalytics(string key) { }

    protected override void Destroyed() => Release();

    void Download(string name, Action<Recipe> tell) =>
        Begin(name)
            .Then(load =>
            {
                if (load.Result is { } template)
                {
                    tell(template);
                    return;
                }

                Debug.LogErrorFormat("[LogError] DownloadError Name = {0}", name);
                _OnErrorEvent.Raise();
            });
}

/// <summary>Fetches a picture.</summary>
public sealed class AddressableTexture : AddressableLoad<Sprite>
{
    /// <summary>Its names are the endings of files.</summary>
    public enum AddressableTextureExtension
    {
        png,
        jpg,
        jpeg,
        gif,
        bmp,
        tif,
        tiff,
    }

    /// <summary>Where pictures of a kind lie, such as <c>icons/{0}.{1}</c> with the name and the ending.</summary>
    public string _FolderFormat = "";
    public AddressableTextureExtension _FolderExtension;
    public readonly SpriteEvent _OnSpEvent = new();

    /// <summary>The picture is given back when the object ends.</summary>
    public bool _autoRelease = true;

    public void DownloadTexture(string name) =>
        Begin(name)
            .Then(load =>
            {
                if (load.Result is { } picture)
                    _OnSpEvent.Raise(picture);
                else
                    Debug.LogErrorFormat("[LogError] DownloadError Texture Name = {0}", name);
            });

    public void DownloadTextureFolderFormat(string name) =>
        DownloadTexture(_FolderFormat.Length > 0 ? string.Format(_FolderFormat, name, _FolderExtension) : name);

    protected override void Destroyed()
    {
        if (_autoRelease)
            Release();
    }
}

/// <summary>Fetches a picture whenever it is shown, and gives it back when it is not.</summary>
public sealed class AddressableTextureView : AddressableLoad<Sprite>
{
    public readonly SceneEvent _OnStartEvent = new(),
        _OnEndEvent = new();
    public readonly SpriteEvent _OnSpEvent = new();
    public string _textureName = "";

    /// <summary>The picture is given back when the object ends.</summary>
    public bool _autoRelease = true;

    public void DownloadTexture(string name)
    {
        var load = Begin(name);
        _OnStartEvent.Raise();
        load.Then(done =>
        {
            if (done.Result is { } picture)
            {
                _OnSpEvent.Raise(picture);
                _OnEndEvent.Raise();
            }
            else
                Debug.LogErrorFormat("[LogError] DownloadError Texture Name = {0}", name);
        });
    }

    protected override void Shown()
    {
        if (_textureName.Length > 0)
            DownloadTexture(_textureName);
    }

    protected override void Hidden() => Release();

    protected override void Destroyed()
    {
        if (_autoRelease)
            Release();
    }
}
