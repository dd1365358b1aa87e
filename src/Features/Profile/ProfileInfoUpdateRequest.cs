/// <summary>Changes what others see of the player. What the server stored then stands in the player's record.</summary>
public sealed class ProfileInfoUpdateRequest : Component
{
    const int Side = 128;

    const string TooSoon = "015.004";

    static readonly Dictionary<string, string> Refused = new()
    {
        ["015.002"] = "a056",
        ["015.003"] = "a053",
        ["015.005"] = "a055",
        ["015.006"] = "a059",
    };

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>Of the picture that is sent.</summary>
    public int quality = 75;

    /// <summary>For developers: a picture that needs no choosing.</summary>
    public Texture? testPic;

    public readonly StringEvent OnUpdateNickName = new(),
        OnUpdateNickNameFail = new(),
        OnUpdateAvatar = new(),
        OnUpdateInfro = new();
    public readonly BoolEvent OnUpdateHiddenVIP6 = new();

    Ask Name => field ??= new(RpcRequester, "/api/me/update") { Refused = Refused };

    Ask Intro => field ??= new(RpcRequester, "/api/me/update") { Refused = Refused, IsRenewed = true };

    Ask Picture => field ??= new(RpcRequester, "/api/me/update") { Refused = Refused, IsRenewed = true };

    Ask Quiet => field ??= new(RpcRequester, "/api/me/update") { Refusing = Refusing.NotAtAll };

    static PlayerProxy Player => PlayerProxy.Instance;

    public void UpdateNickName(string nickname)
    {
        if (nickname == Player.Name)
            return;
        Send(
            Name,
            "nickname",
            nickname,
            name =>
            {
                Player.Name = name;
                OnUpdateNickName.Raise(name);
                Refusals.Prompt("a125");
            },
            () => OnUpdateNickNameFail.Raise(Player.Name)
        );
    }

    public void ResetNickName() => OnUpdateNickName.Raise(Player.Name);

    public void UpdateIntro(string intro) => Send(Intro, "intro", intro, text =>
        {
            Player.Intro = text;
            OnUpdateInfro.Raise(text);
            Refusals.Prompt("profile.introSaved");
        });

    public void ResetIntro() => OnUpdateInfro.Raise(Player.Intro);

    public void HiddenVIP6() =>
        Send(
            Quiet,
            "hiddenVip6",
            Player.HiddenVIP6 ? "N" : "Y",
            flag =>
            {
                Player.HiddenVIP6 = flag.Trim() == "Y";
                OnUpdateHiddenVIP6.Raise(Player.HiddenVIP6);
            },
            () => OnUpdateHiddenVIP6.Raise(Player.HiddenVIP6)
        );

    /// <summary>Sends the square in the middle of a picture.</summary>
    public void UpdateAvatar(Texture picture)
    {
        var square = TextureResizeControl.SquareOf(picture);
        square.Resize(Side, Side, small =>
        {
            square.Dispose();
            using (small)
                Send(Picture, "avatar", $"data:image/jpeg;base64,{Convert.ToBase64String(small.ToJpeg(quality))}", address =>
                {
                    OnUpdateAvatar.Raise(address);
                    Player.Pic = address;
                    Refusals.Prompt("a057");
                });
        });
    }

    /// <summary>Whoever shows the picture hears of a new one by himself.</summary>
    public void ChangeAvatar() { }

    public void TestUploadPic()
    {
        if (testPic is not null)
            UpdateAvatar(testPic);
    }

    /// <summary>The picture in the middle of a canvas of that size: cut evenly, or with an empty rim.</summary>
    public static Texture ResizeCanvas(Texture texture, int width, int height)
    {
        var canvas = new Texture(width, height);
        canvas.Fill(SkiaSharp.SKColors.Empty);
        canvas.Paste(texture, (width - texture.Width) / 2, (height - texture.Height) / 2, 0, 0, texture.Width, texture.Height);
        return canvas;
    }

    public void CheckMessage(string str) => Refusals.Prompt(str);

    static void Send(Ask ask, string key, string value, Action<string> stored, Action? failed = null) =>
        ask.Send(
            new() { [key] = value },
            reply =>
            {
                if (reply.Map("data") is { } data)
                    stored(data.Text(key));
            },
            words: static error => error.Code == TooSoon ? Wording.Format("a092", error.TimeOf("nextUpdateTime")) : null,
            failed: failed
        );
}
