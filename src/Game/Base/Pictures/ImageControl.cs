/// <summary>Shows one picture out of several, by its number.</summary>
public sealed class ImageControl : Component
{
    /// <summary>
    /// Must be set before Level or Index is, since both write to it unchecked.
    /// </summary>
    public Image? TargetItem;
    public Sprite?[] ImageSample = [];

    /// <summary>Show the same sample.</summary>
    public Image[] _targetItems = [];

    public bool FitTextureSize;
    public float ScaleSize = 1;
    public bool FitCustomSize;
    public Vector2[] CustomWidthHeight = [];

    /// <summary>Pictures by the number's text, in place of the samples.</summary>
    public SpriteParameter? _parameter;

    /// <summary>The number of level 0's picture.</summary>
    public int ShiftIndex;

    public readonly SpriteEvent _settingSprite = new();

    public int Level
    {
        get;
        // The getter returns the number without the shift: with ShiftIndex 3, Level 2 shows
        // picture 5 and still reads 2.
        set => Index = (field = value) + ShiftIndex;
    }

    public int Index
    {
        set
        {
            // Of four samples, 9 becomes 3 and -1 becomes 0. Without samples the number stays as
            // it is, as a key for _parameter.
            if (ImageSample.Length > 0)
                value = Math.Clamp(value, 0, ImageSample.Length - 1);
            var sample = GetImageSample(value);
            var target = TargetItem!;
            // An empty sample hides the target and raises no event; with no samples at all it
            // stays active, so that _parameter can fill it.
            target.Owner.Active = ImageSample.Length == 0 || sample is not null;
            if (!target.Owner.Active)
                return;
            target.Sprite = _parameter is null ? sample : _parameter.GetSpriteFromSpriteList($"{value}");
            InvokeSprite();
            if (sample is null)
                return;
            foreach (var item in _targetItems)
                item.Sprite = sample;
            // The texture's size goes before a custom one: 100 by 50 at ScaleSize 0.5 gives 50 by
            // 25.
            if (FitTextureSize)
                target.Owner.Size = sample.Size * ScaleSize;
            else if (FitCustomSize && value < CustomWidthHeight.Length)
                target.Owner.Size = CustomWidthHeight[value];
        }
    }

    /// <summary>Tells what is shown.</summary>
    public void InvokeSprite() => _settingSprite.Raise(TargetItem!.Sprite);

    public void SetAlpha(float alpha) => TargetItem!.Alpha = alpha;

    public Sprite? GetImageSample(int index) => index >= 0 && index < ImageSample.Length ? ImageSample[index] : null;
}
