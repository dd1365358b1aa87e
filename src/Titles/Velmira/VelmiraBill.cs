using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The theatre's bill for this evening: what the two greatest prizes of a hall never fall below.</summary>
static class VelmiraBill
{
    /// <summary>All of them are in the pictures' names: some languages share one, and not the other.</summary>
    static IEnumerable<string> Names => CoinSheet.Pools.Select(static (_, tier) => Wording.Of($"jackpot{tier}"));

    /// <summary>As the loading screen shows it.</summary>
    public static Sprite CardOf(int room, Sprite bill) =>
        Look.LoadingCard($"Velmira bill {room} {string.Join(' ', Names)}", Palette.Of(0x5E1030), Palette.Of(0x1E0410), canvas =>
        {
            using var paint = new SKPaint();
            bill.Draw(canvas, SKRect.Create(84, 24, 472, 212), paint);
        });

    public static Sprite Of(int room)
    {
        string[] names = [.. Names];
        return Look.Get($"Velmira bill {room} {string.Join(' ', names)}", () => new Sprite(960, 450, canvas =>
            {
                var area = SKRect.Create(960, 450);
                canvas.FillDown(area, 20, Palette.Of(0x5E1030), Palette.Of(0x1E0410));
                canvas.FillDown(SKRect.Create(150, 20, 660, 410), 14, Palette.Of(0xFFF2E2), Palette.Of(0xFFDCA0));
                canvas.GoldEdge(SKRect.Create(150, 20, 660, 410), 14, 5);
                VelmiraSymbols.Drape(canvas, SKRect.Create(10, 10, 130, 430), 4);
                VelmiraSymbols.Drape(canvas, SKRect.Create(820, 10, 130, 430), 4);
                foreach (var (tier, pool) in CoinSheet.Pools.Index())
                {
                    var y = 120 + tier * 180;
                    canvas.LargeText(names[tier], 480, y, 60 - tier * 12, VelmiraSymbols.Ink, SKColors.White, HoldSpinValues.ColorOf(tier));
                    canvas.GoldText($"{pool.Start * Rooms.All[room].Ratio:N0}", 480, y + 82 - tier * 8, 72 - tier * 14);
                }

                foreach (var x in (ReadOnlySpan<float>)[75, 885])
                    canvas.Thing(x, 380, 0.6f, 0, VelmiraSymbols.Ink, VelmiraSymbols.Rosette);
            }));
    }
}
