/// <summary>Shows side by side which account was played before and which is played now.</summary>
public sealed class FacebookChange : Component
{
    public readonly SceneEvent<FacebookChangeInfo> OnOldData = new(),
        OnNewData = new();

    public required Dialog Panel { get; init; }

    public static FacebookChange Build(SceneObject scene, Managers managers)
    {
        var dialog = Dialog.Build(scene, "login.changed", 720, 460);
        var change = dialog.Owner.Parent!.Add(new FacebookChange { Panel = dialog });
        Card(dialog.Panel, -165, "login.before", change.OnOldData);
        Card(dialog.Panel, 165, "login.now", change.OnNewData);
        dialog.Panel.Emoji("➡️", 0, 20, 38);
        dialog.Panel.Button("login.goOn", Tone.Green, 0, -172, 230, 60).AsOnlyAnswer().OnClick.To(dialog, static d => d.Close());
        managers.Facebook.OnFBLoginChgEvent.To(change, static (c, data) => c.Initialized(data));
        managers.Starter.OnStart.To(managers.Facebook, static f => f.TellChange());
        return change;
    }

    public void Initialized(FacebookLoginChg change)
    {
        Panel.Open();
        OnOldData.Raise(change.oldData);
        OnNewData.Raise(change.newData);
    }

    static void Card(SceneObject panel, float x, string title, SceneEvent<FacebookChangeInfo> data)
    {
        var card = panel.Child(title).At(x, 14, 250, 270);
        card.Draw(Look.Well);
        card.Child("Title").At(0, 110, 230, 30).Write("", Styles.Small.Sized(17)).Speak(title);
        var face = card.Child("Picture").At(0, 48, 80, 80);
        face.Add(new Group { Clips = true, Rounding = 40 });
        var photo = face.Child("Photo").Fill();
        photo.Add(new Image { Sprite = Look.Well });
        data.To(photo.Add(new PhotoSticker()), static (p, player) => p.PhotoStickerUrl = player.pic);
        data.To(card.Child("Name").At(0, -18, 230, 32).Write("", Styles.Text.Sized(21)), static (label, player) =>
            label.Text = player.nickName
        );
        data.To(card.Child("Level").At(0, -50, 230, 26).Write("", Styles.Small.Sized(17)), static (label, player) =>
            label.Text = $"LV {player.lv}   VIP {player.vip}"
        );
        data.To(card.Pill("🪙", 0, -96, 210), static (label, player) => label.Text = player.chip.ToString("N0"));
    }
}
