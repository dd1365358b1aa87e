/// <summary>Changes what others see of the player. What the server stored then stands in the player's record.</summary>
public sealed partial class ProfileInfoUpdateRequest : Component
{
    /// <summary>
    /// Width and height of the picture sent as avatar, whatever the size of the one chosen.
    /// </summary>
    const int Side = 128;

    /// <summary>
    /// Has no entry in Refused, because its sentence needs a time: Send fills "a092" with the
    /// error's "nextUpdateTime".
    /// </summary>
    const string TooSoon = "015.004";

    /// <summary>
    /// From the server's error code to the key of the sentence shown. Quiet goes without it.
    /// </summary>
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

    public readonly StringEvent OnUpdateNickName = new(),
        OnUpdateNickNameFail = new(),
        OnUpdateAvatar = new(),
        OnUpdateInfro = new();
    public readonly BoolEvent OnUpdateHiddenVIP6 = new();

    /// <summary>
    /// Made on first use, as RpcRequester is not yet set when field initializers run.
    /// </summary>
    Ask Name => field ??= new(RpcRequester, "/api/me/update") { Refused = Refused };

    Ask Intro => field ??= new(RpcRequester, "/api/me/update") { Refused = Refused, IsRenewed = true };

    Ask Picture => field ??= new(RpcRequester, "/api/me/update") { Refused = Refused, IsRenewed = true };

    /// <summary>
    /// Shows no refusal. HiddenVIP6 answers a failure by raising the unchanged flag instead.
    /// </summary>
    Ask Quiet => field ??= new(RpcRequester, "/api/me/update") { Refusing = Refusing.NotAtAll };

    static PlayerProxy Player => PlayerProxy.Instance;

    public void UpdateNickName(string nickname)
    {
        // The same name sends nothing and raises no event.
        if (nickname == Player.Name)
            return;
        Send(
            Name,
            "nickname",
            nickname,
            name =>
            {
                // Takes the name from the reply, not the typed one, and stores it before the event
                // so that listeners find it in the record.
                Player.Name = name;
                OnUpdateNickName.Raise(name);
                Refusals.Prompt("a125");
            },
            () => OnUpdateNickNameFail.Raise(Player.Name)
        );
    }

    public void UpdateIntro(string intro) => Send(Intro, "intro", intro, text =>
        {
            Player.Intro = text;
            OnUpdateInfro.Raise(text);
            Refusals.Prompt("profile.introSaved");
        });

    /// <summary>
    /// Sends the opposite of the recorded flag: a hidden player sends "N". The record changes when
    /// the reply comes.
    /// </summary>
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
            // The square has to live until its small copy arrives. That copy is turned into text
            // before Send is called, so it too can go before the reply.
            square.Dispose();
            using (small)
                Send(Picture, "avatar", $"data:image/jpeg;base64,{Convert.ToBase64String(small.ToJpeg(quality))}", address =>
                {
                    // Some servers keep a player's picture at one address.
                    RemotePictures.Forget(address);
                    // Listeners run before Player.Pic changes and must use the address handed to
                    // them.
                    OnUpdateAvatar.Raise(address);
                    Player.Pic = address;
                    Refusals.Prompt("a057");
                });
        });
    }

    /// <summary>
    /// The reply is read under the same key that was sent, and stored runs only if it has a "data"
    /// map.
    /// </summary>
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
