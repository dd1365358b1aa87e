using SkiaSharp;

/// <summary>What all profiles are made of.</summary>
public static class ProfileKit
{
    /// <summary>A round picture that comes by its address.</summary>
    public static PhotoSticker Face(this SceneObject parent, float x, float y, float size)
    {
        var ring = parent.Child("Ring").At(x, y, size + 12, size + 12);
        ring.Draw(FaceRing);
        var photo = parent.Child("Photo").At(x, y, size, size);
        photo.Add(new Group { Clips = true, Rounding = size / 2 });
        photo.Add(new Image());
        // A window that is opened for one player after the other never shows the last one's face beside the next one's name.
        return photo.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = Look.Emoji("👤", size) });
    }

    /// <summary>A picture, what it is, and how much.</summary>
    public static Label Fact(this SceneObject parent, string emoji, string key, float x, float y, float width = 300)
    {
        var item = parent.Child(key).At(x, y, width, 56);
        item.Emoji(emoji, -width / 2 + 22, 0, 34);
        item.Child("Key").Fill(50, 0, 0, 28).Write("", Styles.Left.Sized(14).Colored(Palette.Gold)).Say(key);
        return item.Child("Value").Fill(50, 22, 0, 0).Write("", Styles.Left.Sized(20));
    }

    /// <summary>Names the networks to which an account is linked, and by which somebody comes in.</summary>
    /// <param name="none">Stands there for an account without any.</param>
    public static void FollowLinks(this Label label, BoolEvent comesByNetwork, BoolEvent network, BoolEvent messenger, string none = "")
    {
        var (comes, isLinked) = (false, false);
        comesByNetwork.To(by => comes = by);
        network.To(linked => isLinked = linked);
        messenger.To(label, (l, linked) =>
        {
            var names = new List<string>();
            if (comes || isLinked)
                names.Add(Wording.Of("login.network"));
            if (linked)
                names.Add(Wording.Of("login.messenger"));
            l.Text = names.Count > 0 ? string.Join(" · ", names) : none;
        });
    }

    static Sprite FaceRing => Look.Get("face ring", static () => new Sprite(182, 182, static canvas =>
            {
                canvas.Glow(SKRect.Create(6, 10, 170, 170), 85, SKColors.Black.WithAlpha(140), 6);
                canvas.GoldEdge(SKRect.Create(3, 3, 176, 176), 88, 6);
            }) { Margin = 8 });
}
