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

    /// <summary>
    /// The lower left quarter of the hole that is being cut, from its outer corner to the middle: the others are alike.
    /// </summary>
    SKColorF[] aryColor = [];

    /// <summary>Where the quarter begins in the picture.</summary>
    int startX,
        startY;

    /// <summary>The quarter's size.</summary>
    protected int width { get; private set; }

    protected int height { get; private set; }

    protected override void Started()
    {
        var middle = new Vector2(0.5f);
        if (Owner.AnchorMin != middle || Owner.AnchorMax != middle)
            return;
        CreateTexture();
        foreach (var rect in aryRect)
            AddMask(rect);
    }

    public virtual void CreateTexture()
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
        (width, height) = (Even(rect.Z) / 2 + gradients, Even(rect.W) / 2 + gradients);
        (startX, startY) = (Even(rect.X) - width, Even(rect.Y) - height);
        aryColor = new SKColorF[width * height];
        Array.Fill(aryColor, colorBackground);
        ClipMask();
        DrawFull();
        Gradients();
        Copy();
        Apply();
    }

    /// <summary>Draws the hole's edge.</summary>
    protected virtual void ClipMask()
    {
        for (var x = 0; x < width; x++)
            SetColor(x, 0, colorMask);
        for (var y = 0; y < height; y++)
            SetColor(0, y, colorMask);
    }

    /// <summary>Fills each column from the middle down to the edge.</summary>
    protected virtual void DrawFull()
    {
        for (var x = 0; x < width; x++)
        for (var y = height - 1; GetColor(x, y) is { } color && color != colorMask; y--)
            SetColor(x, y, colorMask);
    }

    /// <summary>Softens the edge: each pixel by how many lie outside it, in its row or in its column.</summary>
    protected virtual void Gradients()
    {
        var up = new int[width];
        for (var y = 0; y < height; y++)
        {
            var across = 0;
            for (var x = 0; x < width; x++)
            {
                if (GetColor(x, y) == colorBackground)
                    continue;
                var level = Math.Min(++across, ++up[x]);
                if (level <= gradients)
                    SetColor(x, y, Mix(level / (gradients + 1f)));
            }
        }
    }

    /// <summary>Another way to soften the edge: alike all around, also where it is round.</summary>
    /// <param name="corner">The outer corner's radius.</param>
    protected void Soften(int corner)
    {
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            // So far within the outline.
            var inside = x < corner && y < corner ? corner - new Vector2(corner - x, corner - y).Length() : Math.Min(x, y);
            var share = Math.Clamp(inside / gradients, 0, 1);
            SetColor(x, y, Mix(share * share * (3 - 2 * share)));
        }
    }

    /// <summary>Puts the quarter into the picture, turned to all four sides.</summary>
    protected virtual void Copy()
    {
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                if (GetColor(x, y) is not { } color || color == colorBackground)
                    continue;
                var (right, top) = (startX + 2 * width - 1 - x, startY + 2 * height - 1 - y);
                foreach (
                    var (column, row) in (ReadOnlySpan<(int, int)>)
                        [(startX + x, startY + y), (startX + x, top), (right, startY + y), (right, top)]
                )
                    if (column >= 0 && row >= 0 && column < texture!.Width && row < texture.Height)
                        texture[column, row] = (SKColor)color;
            }
        }
    }

    /// <summary>False beside the quarter.</summary>
    protected bool SetColor(int x, int y, SKColorF color)
    {
        if (!IsInside(x, y))
            return false;
        aryColor[GetPoint(x, y, width)] = color;
        return true;
    }

    /// <summary>Null beside the quarter.</summary>
    protected SKColorF? GetColor(int x, int y) => IsInside(x, y) ? aryColor[GetPoint(x, y, width)] : null;

    public static int GetPoint(int x, int y, int width) => x + y * width;

    bool IsInside(int x, int y) => x >= 0 && y >= 0 && x < width && y < height;

    SKColorF Mix(float share) =>
        new(
            colorBackground.Red + (colorMask.Red - colorBackground.Red) * share,
            colorBackground.Green + (colorMask.Green - colorBackground.Green) * share,
            colorBackground.Blue + (colorMask.Blue - colorBackground.Blue) * share,
            colorBackground.Alpha + (colorMask.Alpha - colorBackground.Alpha) * share
        );

    /// <summary>Shows the picture as it is now.</summary>
    public virtual void Apply()
    {
        if (Get<Image>() is { } image)
            image.Sprite = texture!.ToSprite();
    }

    static int Even(float value) => (int)value is var whole && whole % 2 != 0 ? whole + 1 : whole;
}

public class TextureMask_Circle : TextureMask
{
    protected override void ClipMask()
    {
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var (across, down) = ((x - width) / (float)width, (y - height) / (float)height);
                if (across * across + down * down <= 1)
                    SetColor(x, y, colorMask);
            }
        }
    }

    /// <summary>It is full already.</summary>
    protected override void DrawFull() { }
}

public class TextureMask_RoundedRectangle : TextureMask
{
    public int rounded;

    public override void AddMask(Vector4 rect)
    {
        rounded = Math.Clamp(rounded, 0, (int)Math.Min(rect.Z / 2, rect.W / 2));
        base.AddMask(rect);
    }

    /// <summary>Draws the quarter of a disc into the outer corner; the rest is filled down to it.</summary>
    protected override void ClipMask()
    {
        for (var y = 0; y < rounded; y++)
        for (var x = 0; x < rounded - 1; x++)
            if ((rounded - 1 - x) * (rounded - 1 - x) + (rounded - y) * (rounded - y) <= rounded * rounded)
                SetColor(x, y, colorMask);
    }
}
