/*
 * Shows the multiplier of the free games as a column of pumpkins with a plate above and fog that
 * rises with them. Build makes the column; Reconnect restores the state from the last roll at
 * once, while Steps compares a response with _lit and lets Climb light one more with motion. Both
 * ways go through Light, which alone sets _lit, the flames, the text and the height of the fog, so
 * these agree.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// The pumpkins beside the window, one for each row: each that is lit makes all wins of the free games count once more.
/// </summary>
public sealed class NorvuPumpkins : SpinStep
{
    const float Spacing = 128;

    /// <summary>
    /// How many are lit, from 0 to the number of flames. The multiplier shown is one more.
    /// </summary>
    int _lit;

    /// <summary>The candles, from the lowest row up.</summary>
    public required PointController Flames { get; init; }

    public required Label Times { get; init; }

    /// <summary>Rises with the light.</summary>
    public required SceneObject Fog { get; init; }

    public readonly SceneEvent OnLight = new();

    public static NorvuPumpkins Build(SceneObject place, SceneObject fog)
    {
        SceneObject[] flames =
        [
            .. Enumerable
                .Range(0, NorvuSheet.Pumpkins)
                .Select(row =>
                {
                    // With a spacing of 128 the rows 0, 1 and 2 stand at -148, -20 and 108. The
                    // plate is fixed at 200, so a fourth row, at 236, would run into it.
                    var height = (row - 1) * Spacing - 20;
                    place.Child("Sill").At(0, height - 57, 150, 30).Draw(Sill);
                    var pumpkin = place.Child("Pumpkin").At(0, height, 112, 112);
                    pumpkin.Draw(NorvyBG2ItemController.Picture(0, row, false));
                    // The lit face lies over the dark one as a child, so switching the flame on or
                    // off changes the picture without a new drawing.
                    var flame = pumpkin.Child("Flame").Fill();
                    flame.Glow("Light", 230, 220, NorvuSymbols.Candle);
                    flame.Child("Face").Fill().Draw(NorvyBG2ItemController.Picture(0, row, true));
                    flame.Active = false;
                    return flame;
                }),
        ];
        place.Child("Plate").At(0, 1.5f * Spacing + 8, 124, 58).Draw(Plate);
        var times = place.Child("Times").At(0, 1.5f * Spacing + 6, 130, 60).Write("×1", Styles.Golden.Sized(46));
        return place.Add(
            new NorvuPumpkins
            {
                Flames = new() { _pointList = flames },
                Times = times,
                Fog = fog,
            }
        );
    }

    /// <summary>A board on two brackets, so that they stand before the wall.</summary>
    static Sprite Sill => Look.Get("Norvu sill", static () => new Sprite(150, 30, static canvas =>
            {
                foreach (var x in (int[])[32, 110])
                    canvas.Shape($"M{x - 5} 10 h10 v18 l-10 -6 Z", Palette.Of(0x6A4438), Palette.Of(0x2E1A22));
                canvas.Glow(SKRect.Create(6, 12, 138, 10), 4, SKColors.Black.WithAlpha(150), 5);
                canvas.FillDown(SKRect.Create(0, 2, 150, 13), 4, Palette.Of(0xB88A6A), Palette.Of(0x7A5040), Palette.Of(0x4A2A28));
            }) { Margin = 6 });

    static Sprite Plate => Look.Get("Norvu plate", static () => new Sprite(124, 58, static canvas =>
            {
                canvas.Glow(SKRect.Create(2, 6, 120, 52), 14, SKColors.Black.WithAlpha(150), 6);
                canvas.FillDown(SKRect.Create(124, 58), 14, Palette.Of(0xB88A6A), Palette.Of(0x5A3028));
                canvas.FillDown(SKRect.Create(5, 5, 114, 48), 10, NorvuSymbols.Violet, NorvuSymbols.Night);
            }) { Margin = 12 });

    /// <summary>Lights those that were lit already when the player left.</summary>
    public void Reconnect(Dictionary<string, object?> lastRoll)
    {
        // Acts only when some free games have been used and the script has an entry; the pattern
        // fails on an empty list. The last entry counts: a multi of 3 lights two pumpkins.
        if (lastRoll.Int("fgRemainder") < lastRoll.Int("fgTotalTimes") && lastRoll.Map("reel").Maps("script") is [.., var last])
            Light(last.Int("multi") - 1);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.GetCurSCRIPT_DATA_ST().multi - 1 > _lit ? Climb() : null;

    IEnumerator<Wait> Climb()
    {
        OnLight.Raise();
        // The start is read before Light, which puts the fog at its end position at once; that end
        // is read afterwards, and the motion then covers the way between.
        var from = Fog.AnchoredPosition.Y;
        Light(_lit + 1);
        var (flame, to) = (Flames._pointList[_lit - 1], Fog.AnchoredPosition.Y);
        Run(Motions.Over(1.2, share => Fog.AnchoredPosition = new(0, from + (to - from) * share)));
        Run(Motions.Pulse(0.5f).Over(Times.Owner, 0.8));
        // Only the pop of the flame, 0.6 seconds, holds up the step. The fog goes on rising behind
        // it for 1.2 seconds.
        yield return Wait.For(Motions.Pop(0.2f).Over(flame, 0.6));
    }

    void Light(int count)
    {
        // Clamping keeps a multiplier beyond the column from pointing past the last flame. Two lit
        // give ×3 and fog at -620 + 180 = -440.
        _lit = Math.Clamp(count, 0, Flames._pointList.Count);
        Flames.Open(_lit);
        Times.Text = $"×{_lit + 1}";
        Fog.AnchoredPosition = new(0, -620 + _lit * 90);
    }
}
