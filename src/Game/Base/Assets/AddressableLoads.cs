public class VideoClipEvent : SceneEvent<VideoClip>;

public class TemplateEvent : SceneEvent<Recipe>;

/// <summary>Holds what was asked for by its address.</summary>
public abstract class AddressableLoad<T> : Component
    where T : class
{
    readonly List<AssetHandle<T>> _asyncOperationHandles = [];

    public void Release()
    {
        _asyncOperationHandles.ForEach(static handle => handle.Release());
        _asyncOperationHandles.Clear();
    }

    /// <param name="isRenewed">Who has asked for another hears no more of the one before.</param>
    protected AssetHandle<T> Begin(string address, bool isRenewed = true)
    {
        if (isRenewed)
            Release();
        _asyncOperationHandles.Add(World.Assets.Load<T>(address));
        return _asyncOperationHandles[^1];
    }
}

/// <summary>
/// Fetches the templates of objects; a <see cref="GameObjectCreator"/> makes objects of them. Each may be for another place, so that all
/// come that were asked for.
/// </summary>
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
        Begin(name, isRenewed: false)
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
