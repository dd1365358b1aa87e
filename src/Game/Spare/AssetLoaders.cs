/// <summary>
/// Takes assets out of packages and passes them on through typed events. A loader has a fixed asset
/// name and applies it to each package given to HandleAsset, while a fetcher keeps one package and
/// loads from it on request. Both write the result to Asset, whose setter raises the event that the
/// subclass supplies through _AssetEvent, and only if the value differs. The sealed subclasses
/// merely settle the asset type and its event. ScenePathLoader works apart from these and gives out
/// scene paths.
/// </summary>
public class AnimationClipEvent : SceneEvent<Clip?>;

public class AnimatorOverrideControllerEvent : SceneEvent<ClipOverrides?>;

public class SpriteParameterEvent : SceneEvent<SpriteParameter?>;

/// <summary>Takes one asset out of each package that it is handed, and tells of it where it is another one than before.</summary>
public abstract class AssetLoader<AssetType> : Component
    where AssetType : class
{
    /// <summary>
    /// Raised after the typed event and without a value, for steps that must wait until its
    /// listeners have had the asset.
    /// </summary>
    public readonly SceneEvent _OnNext = new();
    public string _AssetName = "";

    public AssetType? Asset
    {
        get;
        set
        {
            // Compares references, so the same object again is silent. Null after an asset counts
            // as a change and is told, but null at the very start is not.
            if (field == value)
                return;
            field = value;
            _AssetEvent.Raise(value);
            _OnNext.Raise();
        }
    }

    protected abstract SceneEvent<AssetType?> _AssetEvent { get; }

    /// <summary>
    /// Set _AssetName first, since it is read at each call and a later change loads nothing by
    /// itself.
    /// </summary>
    public void HandleAsset(AssetBundle bundle) => Asset = bundle.Load<AssetType>(_AssetName);
}

public sealed class AnimationClipLoader : AssetLoader<Clip>
{
    public readonly AnimationClipEvent _OnAnimationClip = new();

    protected override SceneEvent<Clip?> _AssetEvent => _OnAnimationClip;
}

public sealed class AnimatorLoader : AssetLoader<ClipOverrides>
{
    public readonly AnimatorOverrideControllerEvent _OnAnimator = new();

    protected override SceneEvent<ClipOverrides?> _AssetEvent => _OnAnimator;
}

public sealed class MultiLanguageParameterLoader : AssetLoader<SpriteParameter>
{
    public readonly SpriteParameterEvent _OnParameter = new();

    protected override SceneEvent<SpriteParameter?> _AssetEvent => _OnParameter;
}

public sealed class SpriteLoader : AssetLoader<Sprite>
{
    public readonly SpriteEvent _OnSprite = new();

    protected override SceneEvent<Sprite?> _AssetEvent => _OnSprite;
}

public sealed class Texture2DLoader : AssetLoader<Texture>
{
    public readonly Texture2DEvent _OnTexture2D = new();

    protected override SceneEvent<Texture?> _AssetEvent => _OnTexture2D;
}

/// <summary>Takes assets out of one package, by name or in their order.</summary>
public abstract class AssetFetcher<AssetType> : Component
    where AssetType : class
{
    /// <summary>
    /// Copy of the package's names, taken when AssetBundle is set. Its order is what the index in
    /// FetchAsset refers to.
    /// </summary>
    string[] _AssetNames = [];

    public AssetType? Asset
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _AssetEvent.Raise(value);
        }
    }

    public AssetBundle? AssetBundle
    {
        get;
        set
        {
            // A new package replaces the names but not Asset, which keeps its old value until the
            // next fetch.
            field = value;
            _AssetNames = [.. value?.AssetNames ?? []];
        }
    }

    public int AssetCount => _AssetNames.Length;

    protected abstract SceneEvent<AssetType?> _AssetEvent { get; }

    /// <summary>
    /// Without a package this sets Asset to null, and listeners are told if there was an asset
    /// before.
    /// </summary>
    public void FetchAsset(string name) => Asset = AssetBundle?.Load<AssetType>(name);

    /// <summary>
    /// The index must lie between 0 and AssetCount - 1, otherwise it throws. Without a package the
    /// count is 0, so no index is valid.
    /// </summary>
    public void FetchAsset(int index) => FetchAsset(_AssetNames[index]);
}

public sealed class Texture2DFetcher : AssetFetcher<Texture>
{
    public readonly Texture2DEvent _OnTexture2D = new();

    protected override SceneEvent<Texture?> _AssetEvent => _OnTexture2D;
}

/// <summary>Tells of the scenes in a package, each by an event of its own.</summary>
public sealed class ScenePathLoader : Component
{
    public StringEvent[] _OnPath = [];

    public string[] Paths { get; private set; } = [];

    public void HandleAsset(AssetBundle? bundle)
    {
        // Null leaves Paths as they were and raises nothing.
        if (bundle is null)
            return;
        Paths = bundle.GetAllScenePaths();
        // Pairs by position and stops at the shorter side: with three events and two paths the
        // third event stays silent. Surplus paths are still found in Paths.
        foreach (var (told, path) in _OnPath.Zip(Paths))
            told.Raise(path);
    }
}
