public enum ePhotoShareType
{
    eHorizontal,
    eVertical,
}

/// <summary>Takes a picture of the game, which the player can show in the lobby's chat or keep.</summary>
public sealed class PhotoShareProxy : MonoSingleton<PhotoShareProxy>
{
    /// <summary>Both sides of the picture that others see.</summary>
    const int Sent = 256;

    /// <summary>Which side of the screen is cut.</summary>
    public ePhotoShareType ePhotoShareType;

    /// <summary>Of the picture's sides.</summary>
    public float photoX = 1280,
        photoY = 720;

    public int quality = 75;
    public string fileTitle = "Zelk";

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>A spin turns in the picture.</summary>
    public readonly SceneEvent OnStartCaptureScreen = new();

    /// <summary>The picture is there, to be looked at.</summary>
    public readonly SceneEvent OnMainUIEvent = new();

    public readonly SpriteEvent OnPhotoEvent = new();

    /// <summary>Whether it can be sent.</summary>
    public readonly BoolEvent OnUpLoadEvent = new();

    /// <summary>With the address at which others find it.</summary>
    public readonly StringEvent OnSendPhotoMessageEvent = new();

    /// <summary>Says beside the button where the picture would be seen.</summary>
    public SceneObject? ShareBtnIcon;

    public bool ShowShareBtnIcon
    {
        get;
        set
        {
            field = value;
            ShareBtnIcon?.Active = value;
            if (value)
                ShowShareBtn(true);
        }
    }

    /// <summary>The last picture. The one before it is gone.</summary>
    public Texture? Texture
    {
        get;
        set
        {
            if (field != value)
                field?.Dispose();
            field = value;
        }
    }

    string _ScreenshotPath => PathOf(fileTitle);

    static PlayerProxy.PlayerMachineInfo Seat => PlayerProxy.Instance._PlayerMachineInfo;

    string PathOf(string title) =>
        Path.Combine(World.Device.DataFolder.Length > 0 ? World.Device.DataFolder : Path.GetTempPath(), $"{title}.png");

    /// <summary>The part of a screen that the picture shows, from its lower left corner.</summary>
    public (int X, int Y, int Width, int Height) Cut(int width, int height)
    {
        var (wide, high) =
            ePhotoShareType == ePhotoShareType.eHorizontal
                ? (Math.Min(width, (int)(photoX / photoY * height)), height)
                : (width, Math.Min(height, (int)(photoY / photoX * width)));
        return ((width - wide) / 2, (height - high) / 2, wide, high);
    }

    /// <summary>Cuts a screen to the shape of the picture.</summary>
    public Texture RePixel(Texture screen)
    {
        var (x, y, width, height) = Cut(screen.Width, screen.Height);
        Debug.LogFormat("[Log][PhotoShareProxy] pixelsW = {0} , pixelsH = {1}", screen.Width, screen.Height);
        Debug.LogFormat("[Log][PhotoShareProxy] colors size = {0}", width * height);
        Debug.LogFormat("[Log][PhotoShareProxy] lengthX = {0} , lengthY = {1} , checkX = {2} , startX = {3}", width, height, x, x);
        return (width, height) == (screen.Width, screen.Height) ? screen : screen.Copy(x, y, width, height);
    }

    /// <summary>The camera was pressed.</summary>
    public void Screenshot()
    {
        if (AutoSpiner.IsExist())
            AutoSpiner.Instance.Stop();
        if (!AutoSpiner.IsExist() || SceneCheck.CheckIsSlotSpinningState(true))
            OnStartCaptureScreen.Raise();
        CaptureScreen();
    }

    public void CaptureScreen()
    {
        File.Delete(_ScreenshotPath);
        CaptureGreetingsScreen(picture =>
        {
            Texture = picture;
            File.WriteAllBytes(_ScreenshotPath, picture.ToPng());
            Initialize();
        });
    }

    /// <summary>Only takes the picture, and hands it over.</summary>
    public void CaptureGreetingsScreen(Action<Texture> taken) =>
        World.Capture(screen =>
        {
            Debug.LogFormat("[Log][PhotoShareProxy] InitializeTexture pixelsW = {0} , pixelsH = {1}", screen.Width, screen.Height);
            var picture = RePixel(screen);
            if (picture != screen)
                screen.Dispose();
            if (this.Exists())
                taken(picture);
            else
                picture.Dispose();
        });

    /// <summary>Keeps a part of the screen as a picture of its own, and hands it over.</summary>
    /// <param name="rect">From its lower left corner.</param>
    public void CaptureCamera((int X, int Y, int Width, int Height) rect, Action<Texture> taken) =>
        World.Capture(screen =>
        {
            using (screen)
            {
                var picture = screen.Copy(rect.X, rect.Y, rect.Width, rect.Height);
                File.WriteAllBytes(PathOf("Screenshot"), picture.ToPng());
                taken(picture);
            }
        });

    public void Initialize()
    {
        OnMainUIEvent.Raise();
        OnPhotoEvent.Raise(Texture!.ToSprite());
    }

    public bool CheckSendChat() => PlayerProxy.Instance.GetTelStatus == "verified";

    Ask Upload => field ??= new(RpcRequester, "/api/chat/uploadImg") { Refusing = Refusing.InPassing };

    /// <summary>Others get a small copy; the picture itself stays, to be sent again if that fails.</summary>
    public void UploadPicture()
    {
        if (!CheckSendChat())
        {
            Refusals.Prompt("a1151");
            return;
        }

        if (Texture is not { } picture)
            return;
        ShowShareBtn(false);
        var isSent = false;
        picture.Resize(Sent, Sent, small =>
        {
            using (small)
                Upload.Send(
                    new() { ["img"] = $"data:image/jpeg;base64,{Convert.ToBase64String(small.ToJpeg(quality))}" },
                    reply =>
                    {
                        isSent = true;
                        if (AppsFlyerProxy.IsExist())
                            AppsFlyerProxy.Instance.AppFlyerEvent(
                                "af_share_to_chatroom",
                                "af_hall_type",
                                Seat.Room,
                                "af_game_type",
                                Seat.GameId,
                                "af_machine_index",
                                Seat.Number
                            );
                        Report("share");
                        OnSendPhotoMessageEvent.Raise(reply.Text("url"));
                    },
                    ended: () =>
                    {
                        if (!isSent)
                            ShowShareBtn(true);
                    }
                );
        });
    }

    public void SavePicture()
    {
        if (Texture is not { } picture)
            return;
        Report("save");
        Debug.Log("Begin ShareImage !");
        var kept = DroMelGamesAndroid.ShareImage(_ScreenshotPath, picture);
        WindowManager.Instance.Prompt(
            kept.Length > 0 ? Wording.Format("pictureSaved", Path.GetDirectoryName(kept)!) : Wording.Of("pictureLost")
        );
    }

    public void ShowShareBtn(bool show) => OnUpLoadEvent.Raise(show);

    protected override void Destroyed()
    {
        Texture = null;
        base.Destroyed();
    }

    static void Report(string action)
    {
        if (FacebookProxy.IsExist())
            FacebookProxy.Instance.FBEvent(
                "fb_share_to_chatroom",
                0,
                "fb_hall_type",
                Seat.Room,
                "fb_game_type",
                Seat.GameId,
                "fb_machine_index",
                Seat.Number,
                "fb_share_action",
                action
            );
    }
}
