using SkiaSharp;

namespace BetGameModule;

/// <summary>The pictures of the fish, and what is known of each.</summary>
public sealed class IlvastoGameController : MonoSingleton<IlvastoGameController>
{
    public SpriteParameter FishParameter { get; } =
        new() { SpriteList = IlvastoLook.Swims.Index().ToDictionary(static fish => $"{fish.Index}", static fish => fish.Item[0]) };

    public SpriteParameter FishInfoParameter { get; } =
        new()
        {
            SpriteList = Zelk
                .Sheets.IlvastoSheet.Sheet.Spots.Index()
                .ToDictionary(static spot => $"{spot.Index}", static spot => Info(spot.Item.Pays / 100)),
        };

    static Sprite Info(int times) => Look.Get($"fish info {times}", () => new Sprite(84, 34, canvas =>
            {
                canvas.FillDown(SKRect.Create(1, 1, 82, 32), 15, Palette.Of(0x0A2A46), Palette.Of(0x061628));
                canvas.GoldEdge(SKRect.Create(1, 1, 82, 32), 15, 2);
                canvas.GoldText($"×{times}", 42, 25, 22);
            }));
}

/// <summary>Marks the game's scene. It holds nothing: the numbers are the machine's, and the pictures the controller's.</summary>
public sealed class IlvastoGameParameter : Component;

/// <summary>A place to bet on: it shows its fish, and what that one brings.</summary>
public sealed class IlvastoBetButton : Component
{
    public readonly SpriteEvent _FishSprite = new(),
        _FishInfoSprite = new();

    public required int _FishIndex { get; init; }

    public void Init()
    {
        var pictures = IlvastoGameController.Instance;
        if (pictures.FishParameter.GetSpriteFromSpriteList($"{_FishIndex}") is { } fish)
            _FishSprite.Raise(fish);
        if (pictures.FishInfoParameter.GetSpriteFromSpriteList($"{_FishIndex}") is { } info)
            _FishInfoSprite.Raise(info);
    }

    /// <summary>A fish looks the same whatever lies on it.</summary>
    public void SetView() { }

    protected override void Started() => Init();
}
