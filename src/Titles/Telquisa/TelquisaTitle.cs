/*
 * Fits the ring game to Telquisa: it supplies sheet, ring and theme, draws the lamps, sets them
 * around a rectangle and builds the hatch over the window in its middle. Lamp places run clockwise
 * from the top left corner, and StartLamps and PlaceOf both count on that order and on Across and
 * Down. Surround ties the hatch to the events of a DoorController, which it returns to its caller,
 * and Slide does the moving.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the exchange has: a switchboard whose lamps pay, and a hatch behind which a call is heard.</summary>
sealed class TelquisaTitle : RingTitle
{
    /// <summary>Eight lamps across and six down, of which only the edge is there.</summary>
    const int Across = 7,
        Down = 5;

    public override SlotSheet Sheet => TelquisaSheet.Sheet;

    protected override LampRing Ring => TelquisaSheet.Ring;

    protected override SlotTheme MakeTheme() => new TelquisaTheme();

    /// <summary>In one of the corners.</summary>
    protected override int[] StartLamps => [0, Across, Across + Down, 2 * Across + Down];

    // Below the line on which a great prize is written across the hatch.
    protected override Vector2 TotalPlace => new(-243, -105);

    protected override Vector2 LeftPlace => new(243, -105);

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(TelquisaExchange.Picture(false), width, height, 0.5f);
        // The background is laid in the picture's own width and height; what follows is placed
        // around the middle, so the change of coordinates must come between.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-92, -88, 184, 176), 88, Palette.Of(0xFFF4C0).WithAlpha(220), 24);
        canvas.Rays(0, 0, 12, 120, 0.1f, SKColors.White.WithAlpha(90));
        canvas.Table(70, Palette.Of(0x9A6A3E));
        canvas.Thing(0, 2, 1.24f, -6, TelquisaSymbols.Ink, TelquisaSymbols.Ringing);
    }

    /// <summary>
    /// Letter and state are both in the key because both change the picture. The shift by 43, half
    /// of 86, brings the origin to the middle, where the painter expects it.
    /// </summary>
    protected override Sprite Lamp(char letter, bool isLit) =>
        Look.Get($"Telquisa lamp {letter} {isLit}", () => new Sprite(86, 86, canvas =>
            {
                canvas.Translate(43, 43);
                TelquisaSymbols.Lamp(canvas, Ring.Lamps[Ring.PlaceOf(letter)], isLit);
            }) { Margin = 12 });

    protected override Vector2 PlaceOf(int lamp)
    {
        // Lamps 0 to 6 take the top, 7 to 11 the right side, 12 to 18 the bottom from right to
        // left, and 19 to 23 the left side upwards. Lamp 12 gives (7, 5), hence (3.5 * 116, -2.5 *
        // 88) = (406, -220).
        var (x, y) = lamp switch
        {
            < Across => (lamp, 0),
            < Across + Down => (Across, lamp - Across),
            < 2 * Across + Down => (2 * Across + Down - lamp, Down),
            _ => (0, 2 * (Across + Down) - lamp),
        };
        return new((x - Across / 2f) * 116, (Down / 2f - y) * 88);
    }

    protected override DoorController Surround(BonusParts parts, SceneObject back, SceneObject front)
    {
        back.Child("Desk").At(0, 0, 980, 560).Draw(TelquisaExchange.Desk);
        // The dearest lamp is seen before the hatch.
        var dearest = MaryParameter
            .SymbolIdentities.Where(static lamp => lamp.Reflection.Type == ReflectionType.WinPrize)
            .MaxBy(static lamp => lamp.Reflection.Value)!;
        // The sheet needs at least one WinPrize lamp, or there is no rank to place here.
        MaryParameter.RankPrizeIconPosition = [new(dearest.Rank, Vector2.Zero)];
        var own = parts.Theme.Sounds.Own;
        var (window, source) = (parts.Window!.Owner, front.Add(new AudioSource { Group = HouseSounds.SoundGroup }));
        (window.LocalScale, window.AnchoredPosition) = (new Vector3(1.15f), Vector2.Zero);
        var hatch = front.Child("Hatch").At(0, 0, 246, 234);
        hatch.Draw(Hatch);
        var door = front.Add(new DoorController { _closePlusSecends = 0.1f });
        door._OnOpening.To(() =>
        {
            source.PlayOnce(own["open"]);
            door.Run(Slide(hatch, 0, 1));
        });
        door._OnClosing.To(() =>
        {
            source.PlayOnce(own["close"]);
            door.Run(Slide(hatch, 1, 0));
        });
        // Whoever is behind it comes a little nearer; and it rattles when it is down.
        door._OnOpen.To(_ => door.Run(Motions.Pulse(0.06f).Over(window, 0.3)));
        door._OnClose.To(_ => door.Run(Motions.Shake(3, 3).Over(hatch, 0.2)));
        return door;
    }

    /// <summary>The hatch rolls up into its upper edge.</summary>
    static IEnumerator<Wait> Slide(SceneObject hatch, float from, float to) => Motions.Over(0.4, share =>
        {
            // The hatch shrinks around its middle while it rises, so its upper edge stays nearly
            // put: half open it is at 58 + 58.5 = 116.5, against 117 when shut. The floor of 0.02
            // leaves a thin strip in sight.
            var open = from + (to - from) * share;
            (hatch.LocalScale, hatch.AnchoredPosition) = (new Vector3(1, Math.Max(0.02f, 1 - open), 1), new Vector2(0, open * 116));
        });

    static Sprite Hatch => Look.Get("Telquisa hatch", () => new Sprite(246, 234, static canvas =>
            {
                canvas.FillDown(SKRect.Create(246, 234), 14, Palette.Of(0xA8B06A), Palette.Of(0x6A7240), Palette.Of(0x3E4422));
                for (var y = 10; y < 226; y += 22)
                    canvas.FillDown(SKRect.Create(8, y, 230, 18), 5, Palette.Of(0xC8D08C), Palette.Of(0x5E6636));
                canvas.Translate(123, 112);
                canvas.Thing(0, 4, 0.95f, 0, TelquisaSymbols.Ink, TelquisaSymbols.Ringing);
            }));
}
