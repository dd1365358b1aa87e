/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class ProfileInfoUpdateRequest
{
    /// <summary>For developers: a picture that needs no choosing.</summary>
    public Texture? testPic;

    public void ResetNickName() => OnUpdateNickName.Raise(Player.Name);

    public void ResetIntro() => OnUpdateInfro.Raise(Player.Intro);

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
}
