/*
 * Gives each achievement key its picture in two steps: a window that paints it is added under
 * "Windows", and the scene's NotificationProxy gets a table from the key to that window's name.
 * The keys come from the sheet's symbols and from the multiples of the bet. Both scene objects
 * must exist before the call.
 */
using System.Globalization;
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What the notice of an achievement at the machine shows: the symbol that filled the window, the scatters, or how many times the bet was won.</summary>
static class HonorPictures
{
    const float Size = 60;

    public static void Build(SceneObject scene, SlotSheet sheet, SlotTheme theme)
    {
        // Numbers start at 1 within a kind, in the sheet's order: the second wild is W2.
        var wilds = Letters(SymbolKind.Wild).Select(static (letter, place) => (Key: $"W{place + 1}", Letter: letter));
        var plain = Letters(SymbolKind.Plain).Select(static (letter, place) => (Key: $"O{place + 1}", Letter: letter));
        // One key serves for all scatters, so the first lends its picture; a sheet without any
        // adds no entry.
        var scatters = Letters(SymbolKind.Scatter).Take(1).Select(static letter => (Key: "scatter", Letter: letter));
        (string Key, Func<Sprite> Picture)[] pictures =
        [
            .. wilds.Concat(plain).Concat(scatters).Select(symbol => (symbol.Key, (Func<Sprite>)(() => theme.Symbol(symbol.Letter)))),
            .. Honors.Multiples.Select(static times => (times.ToString(CultureInfo.InvariantCulture), (Func<Sprite>)(() => Medal(times)))),
        ];
        var windows = scene.FindObject("Windows")!;
        foreach (var (key, picture) in pictures)
            Windows.Add(windows, NameOf(key), item => Paint(item, picture()));
        scene.Find<NotificationProxy>(hiddenToo: true)!._Parameter = new()
        {
            _AchiImage =
            [
                new(sheet.GameId, [.. pictures.Select(static p => new AchievementSpriteParameter.ImageIdentity(p.Key, NameOf(p.Key)))]),
            ],
        };

        IEnumerable<char> Letters(SymbolKind kind) =>
            sheet.Symbols.Where(symbol => symbol.Kind == kind).Select(static symbol => symbol.Letter);

        // Used for the window and for its table entry, which must agree.
        static string NameOf(string key) => $"Honor {key}";
    }

    static void Paint(SceneObject item, Sprite picture)
    {
        // Scales to a height of 60 and keeps the proportions: 100 by 100 becomes 60 by 60.
        item.Size = picture.Size * (Size / picture.Size.Y);
        item.Draw(picture);
    }

    static Sprite Medal(int times) => Look.Get($"medal {times}", () => new Sprite(100, 100, canvas =>
            {
                canvas.Star(50, 50, 16, 50, 43, Palette.DeepGold);
                canvas.Star(50, 50, 16, 46, 40, Palette.Gold);
                canvas.Fill(new SKRect(16, 16, 84, 84), 34, Palette.Of(0xB01030));
                // More digits need smaller type: ×50 gets 38, ×100 gets 29, ×1000 gets 23.
                var size =
                    times < 100 ? 38
                    : times < 1000 ? 29
                    : 23;
                canvas.LargeText($"×{times}", 50, 50 + size * 0.35f, size, Palette.Ink, SKColors.White, Palette.PaleGold);
            }));
}
