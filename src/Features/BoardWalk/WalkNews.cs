/// <summary>The strip below the board: what there is to read where the player stands, and at most one thing to do.</summary>
public sealed class WalkNews : Component
{
    Action _act = static () => { };

    public required Image Picture { get; init; }

    public required Label Text { get; init; }

    public required Button Act { get; init; }

    /// <summary>Where the player stands, and whose that is.</summary>
    public required Label Where { get; init; }

    /// <summary>Who has taken a toll.</summary>
    public required PhotoSticker Host { get; init; }

    public static WalkNews Build(SceneObject panel)
    {
        var item = panel.Child("News").At(356, -238, 400, 128);
        item.Draw(Look.Well);
        var picture = item.Child("Picture").At(-152, 0, 76, 76).Add(new Image());
        var face = item.Child("Host").At(-152, 0, 72, 72);
        face.Add(new Button())
            .OnClick.To(static () => MonopolyProxy.Instance.OpenProfile(MonopolyProxy.Instance.GetGoData.TollPlayerData.Uid));
        var news = item.Add(
            new WalkNews
            {
                Picture = picture,
                Text = item.Child("Text").At(42, 16, 290, 56).Write("", Styles.Reading.Sized(18)),
                Act = item.Button("", Tone.Green, 42, -36, 240, 44, 18),
                Where = item.Child("Where").At(42, 50, 300, 20).Write("", Styles.Small.Sized(15)),
                Host = face.PlayerPhoto(60),
            }
        );
        news.Act.OnClick.To(news, static n => n._act());
        return news;
    }

    public void Follow(MonopolyPlayerController board)
    {
        board._OnSiteName.To(Where, static (w, name) => w.Text = name);
        board._OnOnwer.To(Where, static (w, owner) => w.Text += owner.Length > 0 ? $"  ·  {owner}" : "");
    }

    public void Say(string emoji, string text, string act = "", Action? then = null)
    {
        Owner.Active = true;
        Tell(Look.Emoji(emoji, 60), text);
        (Act.Owner.Active, Act.Usable) = (then is not null, true);
        Text.Owner.AnchoredPosition = new Vector2(42, then is null ? -10 : 16);
        if (then is null)
            return;
        (Act.TextOf().Text, _act) = (act, then);
    }

    /// <summary>What can be done here stays to be done.</summary>
    /// <param name="host">The address of his picture, where somebody lives here.</param>
    public void Tell(Sprite picture, string text, string? host = null)
    {
        (Picture.Sprite, Text.Text, Host.Owner.Parent!.Active) = (picture, text, host is not null);
        Host.PhotoStickerUrl = host ?? "";
    }

    public void Stroll() => Say("🌅", Wording.Of("walk.stroll"));

    public void Clear() => Owner.Active = false;
}
