using SkiaSharp;
using static Zelk.Sheets.RouletteSheet;

namespace BetGameModule;

/// <summary>The numbers that a place covers, by the place.</summary>
public readonly record struct RouletteBetHighLightInfo(string key, int[] buttonIndex);

/// <summary>How a number is called out.</summary>
public readonly record struct RouletteNumberAudioInfo(string key, AudioClip audio);

/// <summary>A number's colour, large.</summary>
public readonly record struct Roulette_UIIndexInfo(string key, Sprite sprite);

/// <summary>The layout: what covers what, and how each number looks and sounds.</summary>
public static class Roulette_GameParameter
{
    /// <summary>The numbers as they stand on the wheel, clockwise.</summary>
    public static readonly int[] Wheel =
    [
        0,
        32,
        15,
        19,
        4,
        21,
        2,
        25,
        17,
        34,
        6,
        27,
        13,
        36,
        11,
        30,
        8,
        23,
        10,
        5,
        24,
        16,
        33,
        1,
        20,
        14,
        31,
        9,
        22,
        18,
        29,
        7,
        28,
        12,
        35,
        3,
        26,
    ];

    static readonly uint[] Colors = [0x1E9A4E, 0xD4202E, 0x22222E];

    /// <summary>Large, for zero, red and black.</summary>
    static readonly Sprite[] sprites = [.. Enumerable.Range(0, 3).Select(static number => GetNumberCurrentBackGround(number)!.Scaled(4))];

    public static RouletteBetHighLightInfo[] HighLightInfo { get; } = SetHighLight();

    public static RouletteNumberAudioInfo[] NumberAudioInfo { get; } = SetNumberAudio();

    public static Roulette_UIIndexInfo[] UIIndexInfos { get; } = SetBasic();

    public static int[] RedNumberInfo => Covers[RedHalf];

    public static int[] BlackNumberInfo => Covers[BlackHalf];

    /// <summary>All that covers several numbers, by its place.</summary>
    public static RouletteBetHighLightInfo[] SetHighLight() =>
        [
            .. ((int[][][])[Split(), Row(), Corner(), Line(), Column(), Dozen(), LowHigh(), EvenOdd(), RedBlack()])
                .SelectMany(static sets => sets)
                .Select(static (covered, i) => new RouletteBetHighLightInfo($"{i + Numbers}", covered)),
        ];

    /// <summary>Zero, then all red numbers, then all black ones.</summary>
    public static Roulette_UIIndexInfo[] SetBasic() =>
        [
            .. RedNumberInfo
                .Concat(BlackNumberInfo)
                .Prepend(0)
                .Select(static number => new Roulette_UIIndexInfo($"{number}", sprites[GetNumberCurrentBackGroundIndex(number)])),
        ];

    public static RouletteNumberAudioInfo[] SetNumberAudio() =>
        [.. RouletteSounds.Numbers.Select(static (call, number) => new RouletteNumberAudioInfo($"{number}", call))];

    public static int[][] Split() => Covers[37..97];

    public static int[][] Row() => Covers[97..109];

    public static int[][] Corner() => Covers[109..133];

    public static int[][] Line() => Covers[133..Columns];

    public static int[][] Column() => Covers[Columns..Dozens];

    public static int[][] Dozen() => Covers[Dozens..Low];

    public static int[][] LowHigh() => Covers[Low..Even];

    public static int[][] EvenOdd() => Covers[Even..RedHalf];

    public static int[][] RedBlack() => Covers[RedHalf..];

    /// <summary>1 for red, 2 for black, 0 for the rest.</summary>
    public static int GetNumberCurrentBackGroundIndex(int number) =>
        RedNumberInfo.Contains(number) ? 1
        : BlackNumberInfo.Contains(number) ? 2
        : 0;

    public static uint ColorOf(int number) => Colors[GetNumberCurrentBackGroundIndex(number)];

    /// <summary>None for what is no number of the wheel.</summary>
    public static Sprite? GetNumberCurrentBackGround(int number) =>
        number is < 0 or >= Numbers ? null : Look.Get($"roulette ball {ColorOf(number)}", () => new Sprite(44, 44, canvas =>
                {
                    var color = Palette.Of(ColorOf(number));
                    canvas.Glow(SKRect.Create(3, 5, 38, 38), 19, SKColors.Black.WithAlpha(140), 3);
                    canvas.FillDown(SKRect.Create(3, 3, 38, 38), 19, color.Lighter(0.3f), color.Darker(0.25f));
                    canvas.Line(SKRect.Create(3, 3, 38, 38), 19, Palette.PaleGold.WithAlpha(210), 2);
                }) { Margin = 6 });
}
