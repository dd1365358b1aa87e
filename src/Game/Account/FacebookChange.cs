/// <summary>Shows side by side which account was played before and which is played now.</summary>
public sealed class FacebookChange : Component
{
    public readonly StringEvent OnOldnickNameEvent = new(),
        OnOldPicEvent = new(),
        OnNewnickNameEvent = new(),
        OnNewPicEvent = new();
    public readonly IntEvent OnOldpCoinEvent = new(),
        OnOldLvEvent = new(),
        OnOldVipEvent = new(),
        OnOldVipBarEvent = new(),
        OnNewpCoinEvent = new(),
        OnNewLvEvent = new(),
        OnNewVipEvent = new(),
        OnNewVipBarEvent = new();
    public readonly DoubleEvent OnOldChipEvent = new(),
        OnNewChipEvent = new();

    public required Dialog Panel { get; init; }

    /// <summary>
    /// Builds the window with its two cards and ties them to the events, so that Initialized only
    /// has to raise these.
    /// </summary>
    public static FacebookChange Build(SceneObject scene, Managers managers)
    {
        var dialog = Dialog.Build(scene, "login.changed", 720, 460);
        // Placed on the parent of the dialog's object, outside the dialog it opens; that object
        // must therefore have a parent.
        var change = dialog.Owner.Parent!.Add(new FacebookChange { Panel = dialog });
        // Card ties name, picture and chips itself and returns the line for the levels, which is
        // tied here.
        var old = Card(dialog.Panel, -165, "login.before", change.OnOldnickNameEvent, change.OnOldPicEvent, change.OnOldChipEvent);
        // The level replaces the line and the VIP level is added to it: level 12 and VIP 3 give
        // "LV 12   VIP 3". The level must therefore be raised first, or it would wipe out the VIP
        // part.
        change.OnOldLvEvent.To(old, static (label, level) => label.Text = $"LV {level}");
        change.OnOldVipEvent.To(old, static (label, vip) => label.Text += $"   VIP {vip}");
        var now = Card(dialog.Panel, 165, "login.now", change.OnNewnickNameEvent, change.OnNewPicEvent, change.OnNewChipEvent);
        change.OnNewLvEvent.To(now, static (label, level) => label.Text = $"LV {level}");
        change.OnNewVipEvent.To(now, static (label, vip) => label.Text += $"   VIP {vip}");
        dialog.Panel.Emoji("➡️", 0, 20, 38);
        dialog.Panel.Button("login.goOn", Tone.Green, 0, -172, 230, 60).AsOnlyAnswer().OnClick.To(dialog, static d => d.Close());
        // Tied here so that the window opens by itself when Facebook reports a change; TellChange
        // is called at the start.
        managers.Facebook.OnFBLoginChgEvent.To(change, static (c, data) => c.Initialized(data));
        managers.Starter.OnStart.To(managers.Facebook, static f => f.TellChange());
        return change;
    }

    /// <summary>
    /// Opens the window and hands both accounts to the events, first the old one, then the new.
    /// </summary>
    public void Initialized(FacebookLoginChg change)
    {
        Panel.Open();
        var (old, now) = (change.oldData, change.newData);
        OnOldnickNameEvent.Raise(old.nickName);
        OnOldPicEvent.Raise(old.pic);
        OnOldpCoinEvent.Raise(old.pCoin);
        OnOldChipEvent.Raise(old.chip);
        // Has to stay ahead of OnOldVipEvent, which adds to the text written here. This also
        // clears the line of an earlier showing.
        OnOldLvEvent.Raise(old.lv);
        OnOldVipEvent.Raise(old.vip);
        // The bar is given the same VIP level as the text, not a separate progress.
        OnOldVipBarEvent.Raise(old.vip);
        OnNewnickNameEvent.Raise(now.nickName);
        OnNewPicEvent.Raise(now.pic);
        OnNewpCoinEvent.Raise(now.pCoin);
        OnNewChipEvent.Raise(now.chip);
        // The same order holds for the new account: level first, then VIP.
        OnNewLvEvent.Raise(now.lv);
        OnNewVipEvent.Raise(now.vip);
        OnNewVipBarEvent.Raise(now.vip);
    }

    /// <summary>An account's face, name and chips, and a line for its levels.</summary>
    static Label Card(SceneObject panel, float x, string title, StringEvent name, StringEvent picture, DoubleEvent chips)
    {
        // The wording key serves as the card's name too, so the two cards get different names.
        var card = panel.Child(title).At(x, 14, 250, 270);
        card.Draw(Look.Well);
        card.Child("Title").At(0, 110, 230, 30).Write("", Styles.Small.Sized(17)).Speak(title);
        var face = card.Child("Picture").At(0, 48, 80, 80);
        face.Draw(Look.Well);
        // The event carries the picture's address, and the photo takes it from there.
        picture.To(face.PlayerPhoto(80), static (p, address) => p.PhotoStickerUrl = address);
        card.Child("Name").At(0, -18, 230, 32).Write("", Styles.Text.Sized(21)).Follow(name);
        // Shown in whole chips with grouped digits, such as 1,234,567.
        card.Pill("🪙", 0, -96, 210).Follow(chips, static amount => $"{amount:N0}");
        // Starts empty, and the caller decides what is written in it.
        return card.Child("Level").At(0, -50, 230, 26).Write("", Styles.Small.Sized(17));
    }
}
