namespace SlotModule;

/// <summary>An effect over a whole reel: a picture that moves within the reel, and sparks that leave it.</summary>
static class ReelEffect
{
    /// <summary>What a clip can move: the picture, the light behind it, and the edge around the reel.</summary>
    public const string Picture = "Picture",
        Light = "Light",
        Edge = "Edge";

    /// <param name="picture">As large as the reel, or larger, to pass by.</param>
    public static void Add(SceneObject pool, string name, Sprite picture, BurstStyle sparks, Clip clip) => Effects.Add(pool, name, item =>
        {
            item.Size = picture.Size;
            item.Glow(Light, picture.Size.X * 2, picture.Size.Y * 1.1f, Palette.Of(0xFFB050).WithAlpha(150));
            var inside = item.Child("Inside").Fill();
            inside.Add(new Group { Clips = true, Rounding = 8 });
            inside.Child(Picture).At(0, 0, picture.Size.X, picture.Size.Y).Draw(picture);
            item.Child(Edge).Fill().Draw(Look.WinFrame);
            item.Child("Sparks").At(0, 0).Add(new Burst(sparks));
            item.PlayOnce(new ReelAnimation(), Effects.Once(clip));
        });

    /// <summary>What lies below can't be seen any more: a reel may stop, a symbol change.</summary>
    public static void Cover(AnimationEffect effect) => effect.AnimationEnd();

    /// <summary>Ends the effect, and nobody has to wait for the rest of it. That is seen for as long as whoever plays the effect says.</summary>
    public static void End(AnimationEffect effect)
    {
        Cover(effect);
        effect.End();
    }

    /// <summary>Lets sparks go.</summary>
    public static void Burst(SceneObject item) => item.Find<Burst>()?.Emit(50);
}
