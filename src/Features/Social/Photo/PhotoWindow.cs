/*
 * Hangs a camera button in a game's top bar and wires it to the dialog that shows the picture. A
 * press makes PhotoShareProxy capture the screen; once the picture is there, OnMainUIEvent sets
 * off the flash and opens the dialog, and OnPhotoEvent fills its frame. Posting uploads a small
 * copy, and the address that comes back goes to the lobby's chat while the dialog closes. Build
 * connects all this once, and Fill lays out the dialog's inside.
 */
using SkiaSharp;
using Note = Zelk.Engine.Tone;

/// <summary>The camera in a game, and the picture that it has taken.</summary>
static class PhotoWindow
{
    const float Wide = 820,
        High = 620,
        PhotoWide = 704;

    static readonly AudioClip Shutter = Synth.Clip(
        "shutter",
        0.25f,
        [
            new Note(0, 0.03f, 3)
            {
                Wave = Wave.Noise,
                Dull = 5000,
                Decay = 120,
                Volume = 0.6f,
            },
            new Note(0.08f, 0.05f, 3)
            {
                Wave = Wave.Noise,
                Dull = 3000,
                Decay = 80,
                Volume = 0.5f,
            },
        ],
        Loud.Click
    );

    /// <summary>
    /// Fades out within 0.45 seconds and then switches its own object off, so that the next picture
    /// can switch it on again.
    /// </summary>
    static readonly Controller Flash = new Controller().State(
        "Flash",
        new Clip(0.5f).Move(Motions.Fade(0.9f, 0), length: 0.45f).At(0.49f, static item => item.Active = false)
    );

    public static void Build(ScenePlaces places, ChatRoomProxy lobby, OtherProfileInfoRequest player)
    {
        var photo = places.Scene.Child("Camera").Add(new PhotoShareProxy { RpcRequester = places.Managers.Requester });
        var camera = places.Top.Hang("📷", "photo.title").Button;
        camera.Sound = Shutter;
        camera.OnClick.To(photo, static p => p.Screenshot());
        var dialog = Dialog.Build(places.Scene, "photo.title", Wide, High, d => Fill(d, photo, player));
        player.OnVerify.To(() => PhoneBindPanel.In(places.Scene, places.Managers.Requester).Open());
        var flash = places.Scene.Child("Flash").Fill();
        // Lies above the scene but lets touches through, since the dialog opens at the same
        // moment.
        flash.Add(new Group { Layer = 90, Touchable = false });
        flash.Draw(Look.Get("flash", static () => new Sprite(8, 8, static canvas => canvas.Clear(SKColors.White))));
        flash.Add(new StateMachine { Controller = Flash });
        flash.Active = false;
        // Raised only after the screen has been captured, so neither the flash nor the dialog gets
        // into the picture.
        photo.OnMainUIEvent.To(flash, static f => f.Active = true);
        photo.OnMainUIEvent.To(dialog, static d => d.Open());
        photo.OnSendPhotoMessageEvent.To(url =>
        {
            // The address does not tell the shape, so it is taken from the picture still held: 720
            // by 1280 goes out as upright, while a square one counts as lying.
            if (photo.Texture is { } picture && picture.Height > picture.Width)
                lobby.SendChatroomPhotoV(url);
            else
                lobby.SendChatroomPhoto(url);
        });
        photo.OnSendPhotoMessageEvent.To(dialog, static (d, _) => d.Close());
    }

    static void Fill(Dialog dialog, PhotoShareProxy photo, OtherProfileInfoRequest player)
    {
        dialog.AddClose();
        // 704 * 9 / 16 is 396; with a border of 8 on each side the frame is 720 by 412. An upright
        // picture keeps its shape inside it.
        var frame = dialog.Panel.Child("Frame").At(0, 6, PhotoWide + 16, PhotoWide * 9 / 16 + 16);
        frame.Draw(Look.GoldFrame);
        var picture = frame.Child("Picture").Fill(8, 8, 8, 8).Add(new Image { KeepsShape = true });
        picture.Follow(photo.OnPhotoEvent);
        var post = dialog.Panel.Button("photo.post", Tone.Green, 150, -High / 2 + 58, 290, 56, 20);
        post.OnClick.To(() =>
        {
            // UploadPicture makes the same check but would only show a refusal; here the player is
            // led on through CheckCommunity.
            if (photo.CheckSendChat())
                photo.UploadPicture();
            else
                player.CheckCommunity();
        });
        // Goes off when an upload starts and on again only if it fails. After a success it stays
        // off until the dialog is next opened.
        photo.OnUpLoadEvent.To(post, static (b, may) => b.Usable = may);
        photo.ShareBtnIcon = post.Owner.Emoji("💬", 122, 20, 30, shadow: true);
        // The setter has no check for an unchanged value, so each opening raises OnUpLoadEvent and
        // makes the post button usable again.
        dialog.OnOpen.To(photo, static p => p.ShowShareBtnIcon = true);
        dialog.Panel.Button("photo.save", Tone.Indigo, -150, -High / 2 + 58, 250, 56, 20).OnClick.To(photo, static p => p.SavePicture());
    }
}
