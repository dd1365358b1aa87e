using SkiaSharp;

namespace BetGameModule;

/// <summary>The pictures of the fish, and what is known of each.</summary>
public sealed class IlvastoGameController : MonoSingleton<IlvastoGameController>
{
    static readonly string[] Fish = ["🐟", "🐠", "🐡", "🦐", "🦀", "🐙", "🦈", "🐳"];

    public SpriteParameter FishParameter { get; } =
        new()
        {
            SpriteList = Fish.Select(static (fish, i) => (fish, i))
                .ToDictionary(static pair => $"{pair.i}", static pair => Picture(pair.fish)),
        };

    public SpriteParameter FishInfoParameter { get; } =
        new()
        {
            SpriteList = Fish.Select(static (_, i) => i)
                .ToDictionary(static i => $"{i}", static i => Info(Zelk.Sheets.IlvastoSheet.Sheet.Spots[i].Pays / 100)),
        };

    public static Sprite Picture(string fish) => Look.Emoji(fish, 88, shadow: true);

    static Sprite Info(int times) => Look.Get($"fish info {times}", () => new Sprite(84, 34, canvas =>
            {
                canvas.FillDown(SKRect.Create(1, 1, 82, 32), 15, Palette.Of(0x0A2A46), Palette.Of(0x061628));
                canvas.GoldEdge(SKRect.Create(1, 1, 82, 32), 15, 2);
                canvas.GoldText($"×{times}", 42, 25, 22);
            }));
}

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

    protected override void Started() => Init();
}
