/// <summary>The notices that slide in over a game, one template for each kind.</summary>
static class Toasts
{
    /// <summary>
    /// One clip is the whole life of a toast: it slides in until 0.35 s, stands, and slides out
    /// from 3.1 s to 3.4 s. The despawn at 3.39 s lies just inside the clip, and it is what lets
    /// NotificationProxy show the next notice.
    /// </summary>
    static readonly Controller Sliding = new Controller()
        .Parameter("Honor")
        .State(
            "Seen",
            new Clip(3.4f)
                .Move("Panel", Motions.Slide(0, 80, ease: Eases.Back), length: 0.35f)
                .Move("Panel", Motions.Slide(0, 0, 0, 80, Eases.In), start: 3.1f, length: 0.3f)
                .At(3.39f, static item => item.Despawn())
        );

    /// <summary>
    /// The names have to match what NotificationProxy.TemplateOf returns; a notice whose template
    /// the pool doesn't have is dropped without a word. The title key does more than choose the
    /// wording: "toast.win" and "toast.honor" also switch on the special wiring in Toast.
    /// </summary>
    static readonly (string Name, string Emoji, Tone Tone, string Title)[] Kinds =
    [
        ("Attemtion", "📣", Tone.Indigo, "toast.news"),
        ("SpecialOffer", "🛍️", Tone.Red, "toast.offer"),
        ("HonorGet", "🏆", Tone.Violet, "toast.honor"),
        ("LevelUPChip", "⭐", Tone.Green, "toast.level"),
        ("LevelUP", "⭐", Tone.Green, "toast.level"),
        ("JackPotx4", "💰", Tone.Red, "toast.jackpot"),
        ("JackPotx5", "💰", Tone.Red, "toast.jackpot"),
        ("LuckTime", "🍀", Tone.Green, "toast.lucky"),
        ("Gifts", "🎁", Tone.Red, "toast.gift"),
        ("GreatWinNotice", "🎉", Tone.Gold, "toast.win"),
        ("Quest_Notice_Completed", "📜", Tone.Gold, "toast.questDone"),
        ("Quest_Notice_Unlock", "🔓", Tone.Blue, "toast.questOpen"),
        ("GameUnlock", "🎰", Tone.Violet, "toast.gameOpen"),
        ("LuckyTimeUnlock", "🍀", Tone.Violet, "toast.luckyOpen"),
    ];

    /// <summary>One of each kind that nobody sends at present.</summary>
    public static IEnumerable<NotificationInfo> Unsent =>
        ((int[])[2, 13, 14]).Select(static kind => new NotificationInfo { class1 = kind });

    public static void Build(SceneObject root)
    {
        foreach (var (name, emoji, tone, title) in Kinds)
            Windows.Add(root, name, item => Toast(item, emoji, tone, title));
    }

    static void Toast(SceneObject item, string emoji, Tone tone, string titleKey)
    {
        item.Fill().Add(new Group { Layer = 90, Touchable = false });
        var panel = item.Child("Panel").Corner(0.5f, 1);
        panel.AnchoredPosition = new Vector2(0, -3);
        panel.Size = new Vector2(520, 68);
        panel.Draw(Look.Button(tone, 68));
        panel.Emoji(emoji, -214, 0, 44);
        var title = panel.Child("Title").At(20, 12, 380, 26).Write("", Styles.Left.Sized(19));
        var content = panel.Child("Content").At(20, -14, 380, 24).Write("", Styles.Left.Sized(17).Colored(Palette.PaleGold));
        var picture = panel.Child("Picture").At(224, 0, 52, 52);
        // The achievement's picture is put into the same box that other kinds use for a sprite or
        // a face.
        var toast = item.Add(new NotificationCtrl { _Rect = picture });
        // Written at each showing, so an empty name brings back the title of the kind instead of
        // leaving the last notice's name on a reused toast.
        toast._OnUserNameEvent.To(title, (label, text) => label.Text = text.Length > 0 ? text : Wording.Of(titleKey));
        // Raised in this order: what is given in words counts more than the bare amounts.
        toast._OnTicketEvent.To(content, static (label, text) => label.Text = text is "" or "0" ? "" : $"🎟️ +{text}  ");
        // Adds to what the ticket handler has just written, which also cleared the old text.
        // Ticket "2" and chip "500" without a message give "🎟️ +2  🪙 +500"; ticket "0" leaves only
        // the chips.
        toast._OnChipEvent.To(content, static (label, text) => label.Text += text.Length > 0 ? $"🪙 +{text}" : "");
        toast._OnMessageEvent.To(content, static (label, text) => label.Text = text.Length > 0 ? text : label.Text);
        if (titleKey == "toast.win")
        {
            var face = picture.PlayerPhoto(40);
            // What is told begins with the winner's name. On one line it would be too small to be read.
            title.Owner.Active = false;
            // Takes over the hidden title's style, and nearly the whole height of the panel, for
            // several lines.
            content.Style = title.Style with { Size = 17, Wrap = true, LineHeight = 1.15f };
            content.Owner.At(4, 0, 360, 54);
            toast._OnPhotoEvent.To(face, static (f, address) => f.PhotoStickerUrl = address);
            // NotificationCtrl.Initialize finds this component on the item and hands it the win.
            // Its three events are passed on to those of the toast, so both ways of filling a
            // notice end in the same handlers.
            var win = item.Add(new BigWinNoticeObject());
            win._OnAvatarEvent.To(toast._OnPhotoEvent.Raise);
            win._OnNicknameEvent.To(toast._OnUserNameEvent.Raise);
            win._OnMessageEvent.To(toast._OnMessageEvent.Raise);
        }

        // The Image is added with the first sprite and used again for later ones; a notice without
        // a sprite adds none.
        toast._OnSprite.To(picture, static (p, sprite) =>
        {
            if (sprite is not null)
                (p.Get<Image>() ?? p.Add(new Image())).Sprite = sprite;
        });
        // The honour event is raised for every notice, and achiClass1 is 0 unless it is set, which
        // counts as a real class. Only this template may listen, or a plain notice would be taken
        // for an achievement.
        if (titleKey == "toast.honor")
        {
            toast._OnHonorEvent.To(toast, static (t, honor) => t.SetHonorInfo(honor));
            // Raised after the message, so for classes 0 to 2 this wording replaces it: class 1
            // with refAchi 50 writes "toast.honor1" with 50. Any other class keeps the message.
            toast._OnHonorEvent.To(content, static (label, honor) =>
                label.Text = honor.class1 is >= 0 and <= 2 ? Wording.Format($"toast.honor{honor.class1}", honor.refAchi) : label.Text
            );
        }

        item.Move(Sliding);
        // NotificationCtrl.Initialize looks for this on the same item and plays it at each
        // showing.
        item.Add(new AnimationEffect());
    }
}
