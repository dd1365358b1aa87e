/// <summary>Shows the picture behind a web address, with a waiting panel until it is there.</summary>
public sealed class PhotoSticker : Component
{
    public enum eType
    {
        eImage,
        eSpriteRender,
    }

    const string WaitPanel = "LoadingWaitPanel";

    /// <summary>Whether the picture fills its object's frame, or is a thing of the scene, as large as it was drawn.</summary>
    public eType _eTextureType;

    /// <summary>Whether a new address ends a download that still runs; otherwise it waits its turn.</summary>
    public bool canCancelLastRequest;

    /// <summary>The picture behind that address is to be seen large.</summary>
    public readonly StringEvent _OnPhotoSticker = new();

    public readonly SceneEvent _OnFinishLoadEvent = new();
    public readonly SpriteEvent _OnFinishSpriteEvent = new();

    /// <summary>Seen behind what turns on the waiting panel.</summary>
    public Sprite? Waitpicture;

    /// <summary>The waiting panel shows what this image shows in place of <see cref="Waitpicture"/>.</summary>
    public Image? ImageWaitpicture;

    public Sprite? SpriteBasicPicture;

    /// <summary>Shown while loading in place of the pooled panel, where that is wished.</summary>
    public SceneObject? SelfLoadingImage;

    public bool UseSelfWaitingImage;

    string _PhotoLinkUrl = "";
    string _loading = "";
    RemotePictures.Request? _request;
    SceneObject? _objMask;

    public Image UserAvatarTmp => field ??= Get<Image>()!;

    /// <summary>What draws a thing of the scene is an image, too.</summary>
    public Image UserSpriteRenderTmp => UserAvatarTmp;

    public bool isFinish { get; private set; }

    /// <summary>A load is owed for when the object is shown.</summary>
    public bool WaitLoading { get; private set; }

    public string PhotoStickerUrl
    {
        get => _PhotoLinkUrl;
        set
        {
            if (string.IsNullOrEmpty(value))
            {
                if (SpriteBasicPicture is null)
                    return;
                _PhotoLinkUrl = "";
                Cancel();
                SetSprite(SpriteBasicPicture);
                return;
            }

            _PhotoLinkUrl = value;
            WaitLoading = !Owner.ActiveInTree;
            if (!WaitLoading)
                StartLoadTexture(value);
        }
    }

    protected override void Shown()
    {
        if (WaitLoading && _PhotoLinkUrl.Length > 0)
            PhotoStickerUrl = _PhotoLinkUrl;
    }

    protected override void Hidden()
    {
        if (_request is not null)
        {
            WaitLoading = true;
            Debug.LogFormat("{0} is loaded when it is seen again", _loading);
        }

        Cancel();
    }

    public void StartLoadTexture(string address)
    {
        if (RemotePictures.Get(address) is not null)
        {
            Cancel();
            GetCacheTexture(address);
            return;
        }

        if (_request is not null)
        {
            if (!canCancelLastRequest)
                return;
            Cancel();
        }

        // What was seen here before may be another player's.
        if (SpriteBasicPicture is not null)
            SetSprite(SpriteBasicPicture);
        ShowMask();
        _loading = address;
        _request = RemotePictures.Load(address, Ended);
    }

    /// <summary>Keeps a picture that came another way, so that nobody has to fetch it. One that is here already stays.</summary>
    public static void FinishDownload(string address, Sprite picture) => RemotePictures.Keep(address, picture);

    /// <summary>Shows a picture that is already here; false when it is not.</summary>
    public bool GetCacheTexture(string address)
    {
        if (RemotePictures.Get(address) is not { } picture)
            return false;
        SetSprite(picture);
        isFinish = true;
        _OnFinishLoadEvent.Raise();
        _OnFinishSpriteEvent.Raise(picture);
        DesMaskObject();
        return true;
    }

    /// <summary>What is on its way is not wanted any more.</summary>
    public void Forget()
    {
        (_PhotoLinkUrl, WaitLoading) = ("", false);
        Cancel();
    }

    public void DesMaskObject()
    {
        if (UseSelfWaitingImage)
            SelfLoadingImage?.Active = false;
        _objMask?.Despawn();
        _objMask = null;
    }

    public void ShowPicture(string address)
    {
        if (address.Length == 0)
            return;
        SetPicURL(address);
        _OnPhotoSticker.Raise(address);
    }

    /// <summary>It is loaded when somebody asks for it.</summary>
    public void SetPicURL(string address) => _PhotoLinkUrl = address;

    public void Reload() => PhotoStickerUrl = _PhotoLinkUrl;

    public void SetSprite(Sprite picture)
    {
        UserAvatarTmp.Sprite = picture;
        if (_eTextureType == eType.eSpriteRender)
            UserSpriteRenderTmp.Owner.Size = picture.Size;
    }

    /// <summary>For developers: names all pictures that need no download.</summary>
    public static void LogCacheSpriteURL()
    {
        foreach (var address in RemotePictures.Addresses)
            Debug.Log(address);
    }

    void Ended(Sprite? picture)
    {
        _request = null;
        DesMaskObject();
        if (picture is not null)
            GetCacheTexture(_loading);
        _OnFinishLoadEvent.Raise();
        if (_PhotoLinkUrl.Length > 0 && _PhotoLinkUrl != _loading)
            StartLoadTexture(_PhotoLinkUrl);
    }

    void Cancel()
    {
        _request?.Dispose();
        _request = null;
        DesMaskObject();
    }

    void ShowMask()
    {
        if (UseSelfWaitingImage)
        {
            SelfLoadingImage?.Active = true;
            return;
        }

        if (
            _objMask is not null
            || !GameObjectPool.IsExist()
            || GameObjectPool.Instance.GetGameObject(WaitPanel, Owner, Owner) is not { } panel
        )
            return;
        panel.Pivot = Owner.Pivot;
        panel.Size = Owner.Size;
        panel.Get<Image>()?.Sprite = Waitpicture is null ? null : ImageWaitpicture?.Sprite ?? Waitpicture;
        _objMask = panel;
    }
}
