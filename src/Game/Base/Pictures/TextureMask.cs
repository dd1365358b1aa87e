using SkiaSharp;

/// <summary>A dark picture over everything, with soft-edged holes where the player is to look.</summary>
public class TextureMask : Component
{
    public SKColorF colorBackground = new(0, 0, 0, 0.8f);
    public SKColorF colorMask = new(0, 0, 0, 0);

    /// <summary>The holes: the middle, then width and height.</summary>
    public Vector4[] aryRect = [];

    /// <summary>Width of the soft edge.</summary>
    public int gradients;

    Texture? texture;

    protected override void Started()
    {
        var middle = new Vector2(0.5f);
        if (Owner.AnchorMin != middle || Owner.AnchorMax != middle)
            return;
        CreateTexture();
        foreach (var rect in aryRect)
            AddMask(rect);
    }

    public void CreateTexture()
    {
        texture?.Dispose();
        texture = new Texture((int)Owner.SizeDelta.X, (int)Owner.SizeDelta.Y);
        texture.Fill((SKColor)colorBackground);
        Apply();
    }

    public virtual void AddMask(Vector4 rect)
    {
        if (texture is null)
            return;
        var (x, y, width, height) = (Even(rect.X), Even(rect.Y), Even(rect.Z), Even(rect.W));
        var (halfWidth, halfHeight) = (width / 2 + gradients, height / 2 + gradients);
        var levels = Levels(halfWidth, halfHeight);
        for (var row = 0; row < halfHeight; row++)
        {
            for (var column = 0; column < halfWidth; column++)
            {
                if (levels[column, row] is not (> 0 and var level))
                    continue;
                var color = Mix(Math.Min(1, level / (gradients + 1f)));
                SetColor(x - halfWidth + column, y - halfHeight + row, color);
                SetColor(x + halfWidth - 1 - column, y - halfHeight + row, color);
                SetColor(x - halfWidth + column, y + halfHeight - 1 - row, color);
                SetColor(x + halfWidth - 1 - column, y + halfHeight - 1 - row, color);
            }
        }

        Apply();
    }

    /// <summary>Whether a point of the hole's lower left quarter belongs to it; counted from the outer corner.</summary>
    protected virtual bool IsInside(int column, int row, int halfWidth, int halfHeight) => true;

    /// <summary>How many pixels each one lies inside the edge, counted along its row and its column.</summary>
    int[,] Levels(int width, int height)
    {
        var levels = new int[width, height];
        var up = new int[width];
        for (var row = 0; row < height; row++)
        {
            var across = 0;
            for (var column = 0; column < width; column++)
            {
                if (!IsInside(column, row, width, height))
                    continue;
                levels[column, row] = Math.Min(++across, ++up[column]);
            }
        }

        return levels;
    }

    void SetColor(int x, int y, SKColor color)
    {
        if (x >= 0 && y >= 0 && x < texture!.Width && y < texture.Height)
            texture[x, y] = color;
    }

    SKColor Mix(float share) =>
        (SKColor)
            new SKColorF(
                colorBackground.Red + (colorMask.Red - colorBackground.Red) * share,
                colorBackground.Green + (colorMask.Green - colorBackground.Green) * share,
                colorBackground.Blue + (colorMask.Blue - colorBackground.Blue) * share,
                colorBackground.Alpha + (colorMask.Alpha - colorBackground.Alpha) * share
            );

    void Apply()
    {
        if (Get<Image>() is { } image)
            image.Sprite = texture!.ToSprite();
    }

    static int Even(float value) => (int)value is var whole && whole % 2 != 0 ? whole + 1 : whole;
}

public sealed class TextureMask_Circle : TextureMask
{
    protected override bool IsInside(int column, int row, int halfWidth, int halfHeight)
    {
        var (x, y) = ((column - halfWidth) / (float)halfWidth, (row - halfHeight) / (float)halfHeight);
        return x * x + y * y <= 1;
    }
}

public sealed class TextureMask_RoundedRectangle : TextureMask
{
    public int rounded;

    public override void AddMask(Vector4 rect)
    {
        rounded = Math.Clamp(rounded, 0, (int)Math.Min(rect.Z / 2, rect.W / 2));
        base.AddMask(rect);
    }

    protected override bool IsInside(int column, int row, int halfWidth, int halfHeight)
    {
        if (column > rounded - 2 || row > rounded - 1)
            return true;
        int x = rounded - 1 - column,
            y = rounded - row;
        return x * x + y * y <= rounded * rounded;
    }
}
