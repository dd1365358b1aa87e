/*
 * Builds a shelf with a rule text and a glass of scoops, then shows how full that glass is. Build
 * makes the scene objects, hands scoops, light and state machine to the component, and Show later
 * passes one count to all three. The scoops start hidden, so nothing lies in the glass until Show
 * is called.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The player's own glass, which every win fills a little.</summary>
public sealed class NepolarGlass : Component
{
    /// <summary>Each scoop drops into the glass.</summary>
    static readonly Controller Dropping = new Controller()
        .State("Drop", new Clip(0.45f).Move(Motions.Bounce(60)).Move(Motions.Fade(0, 1), length: 0.08f))
        .State("Lie")
        .AtEnd("Drop", "Lie");

    /// <summary>
    /// Reaching NepolarSheet.Scoops starts the looping swing and pulse, and a smaller count leads
    /// back to Rest. Show lights the lamp by the length of the scoop list instead, so that number
    /// and the list must agree.
    /// </summary>
    static readonly Controller Waiting = new Controller()
        .Parameter("Lv")
        .State("Rest")
        .State("Full", new Clip(0.7f, loops: true).Move(Motions.Swing(3)).Move("Light", Motions.Pulse(0.2f)))
        .When("Lv", Compare.Equal, NepolarSheet.Scoops, to: "Full")
        .When("Lv", Compare.Less, NepolarSheet.Scoops, to: "Rest", from: "Full");

    /// <summary>
    /// Paired by index with Flavours. Zip stops at the shorter list, so a new scoop needs an entry
    /// in both.
    /// </summary>
    static readonly (float X, float Y)[] Places = [(-25, -12), (25, -12), (-17, 20), (20, 20), (1, 50)];

    static readonly SKColor[] Flavours =
    [
        NepolarSymbols.Pink,
        NepolarSymbols.Mint,
        NepolarSymbols.Cream,
        Palette.Of(0xA86A42),
        Palette.Of(0xFF9A4A),
    ];

    public required PointController Scoops { get; init; }

    public required StateMachine _ComboAnimator { get; init; }

    public required Image Light { get; init; }

    public static NepolarGlass Build(SceneObject scene)
    {
        var shelf = scene.Child("Shelf").At(434, -116, 226, 276);
        shelf.Draw(NepolarTheme.Board(shelf.Size));
        shelf.Child("Rule").At(0, 104, 204, 50).Write("", Styles.Reading.Sized(17)).Speak("nepolar.glass");
        var glass = scene.Child("Glass").At(434, -134, 190, 220);
        var light = glass.Child("Light").At(0, 10, 330, 330).Draw(Look.Light);
        (light.IsLight, light.Color, light.Enabled) = (true, Palette.Of(0xFFD84A), false);
        // Each scoop gets its own state machine, but they share the one Dropping controller.
        SceneObject[] scoops = [.. Places.Zip(Flavours, (place, flavour) =>
            {
                var scoop = glass.Child("Scoop").At(place.X, place.Y, 66, 66);
                scoop.Draw(Scoop(flavour));
                scoop.Add(new StateMachine { Controller = Dropping });
                scoop.Active = false;
                return scoop;
            })];
        glass.Child("Cup").At(0, -52, 170, 130).Draw(Cup);
        return glass.Add(
            new NepolarGlass
            {
                Scoops = new() { _pointList = scoops },
                Light = light,
                _ComboAnimator = glass.Add(new StateMachine { Controller = Waiting }),
            }
        );
    }

    /// <summary>
    /// The frill reaches 1.1 times the radius, here 28.6 either side of 33, which leaves about 4
    /// free at the edges.
    /// </summary>
    public static Sprite Scoop(SKColor flavour) =>
        Look.Get($"Nepolar scoop {flavour}", () => new Sprite(66, 66, canvas => NepolarSymbols.Scoop(canvas, 33, 32, 26, flavour)));

    /// <summary>
    /// Takes the total number of scoops, not the number added. With five places, 5 turns the light
    /// on and 4 turns it off again.
    /// </summary>
    public void Show(int count)
    {
        Scoops.Open(count);
        Light.Enabled = count == Scoops._pointList.Count;
        _ComboAnimator.Set("Lv", count);
    }

    static Sprite Cup => Look.Get("Nepolar glass", static () => new Sprite(170, 130, static canvas =>
            {
                canvas.Shape(
                    "M16 8 C18 60 62 74 76 78 V104 C44 108 34 114 34 122 H136 C136 114 126 108 94 104 V78 C108 74 152 60 154 8 C120 18 50 18 16 8 Z",
                    Palette.Of(0xE8FFFA).WithAlpha(110),
                    Palette.Of(0x9AE0DC).WithAlpha(120),
                    Palette.Of(0xE8FFFA).WithAlpha(235)
                );
                canvas.Stroke("M16 8 C50 18 120 18 154 8", SKColors.White, 4);
                canvas.Stroke("M30 24 C36 46 52 58 64 63", SKColors.White.WithAlpha(210), 6);
            }));
}
