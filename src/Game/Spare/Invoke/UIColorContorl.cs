/*
 * Colours the label and image found on the object when it starts. The channel methods read the
 * present colour, replace one channel and pass the result to the whole-colour methods, so the
 * other three channels are kept. A missing label or image makes its calls do nothing.
 */
using SkiaSharp;

/// <summary>Sets the colour of its object's text and picture, whole or by channel.</summary>
public sealed class UIColorContorl : Component
{
    public Label? text;
    public Image? image;

    protected override void Started()
    {
        text = Get<Label>();
        image = Get<Image>();
    }

    public void ChangeTextColor(SKColorF color)
    {
        // The label takes a colour of whole bytes, so channels are first brought into 0 to 1: a
        // red of 1.5 becomes 1 and is stored as 255.
        if (text is not null)
            text.Color = (SKColor)color.Clamp();
    }

    public void ChangeImageColor(SKColorF color)
    {
        if (image is not null)
            image.Color = color;
    }

    public void ChangeTextColorRedModel(float r) => ChangeTextColor(TextColor.WithRed(r));

    public void ChangeTextColorGreenModel(float g) => ChangeTextColor(TextColor.WithGreen(g));

    public void ChangeTextColorBlueModel(float b) => ChangeTextColor(TextColor.WithBlue(b));

    public void ChangeTextColorAlphaModel(float a) => ChangeTextColor(TextColor.WithAlpha(a));

    public void ChangeImageColorRedModel(float r) => ChangeImageColor(ImageColor.WithRed(r));

    public void ChangeImageColorGreenModel(float g) => ChangeImageColor(ImageColor.WithGreen(g));

    public void ChangeImageColorBlueModel(float b) => ChangeImageColor(ImageColor.WithBlue(b));

    public void ChangeImageColorAlphaModel(float a) => ChangeImageColor(ImageColor.WithAlpha(a));

    /// <summary>
    /// White only stands in where there is no label, and ChangeTextColor then drops the result.
    /// </summary>
    SKColorF TextColor => text?.Color ?? SKColors.White;

    SKColorF ImageColor => image?.Color ?? new SKColorF(1, 1, 1);
}
