using SkiaSharp;

namespace SlotModule;

/// <summary>
/// Builds the drawings of the pay lines. Each has a numbered lamp on the frame, by turns left and right, which is seen only
/// while it is lit.
/// </summary>
public static class WinLines
{
    static readonly Controller Drawing = new Controller().State(
        "Draw",
        new Clip(0.22f).Move(static (pose, share) => pose.Item.Get<Polyline>()!.Drawn = share)
    );

    static readonly Controller Flashing = new Controller()
        .State("Lit")
        .State(
            "Flash",
            new Clip(1.2f)
                .Move(Motions.Pulse(0.5f), length: 0.4f)
                .Move(Motions.Pulse(0.5f), 0.4f, 0.4f)
                .Move(Motions.Pulse(0.5f), 0.8f, 0.4f)
        )
        .On(LineLightController.Flash, to: "Flash")
        .AtEnd(from: "Flash", to: "Lit");

    /// <param name="window">As large as the reels together.</param>
    /// <param name="lines">For each line its row on each reel, 0 at the top.</param>
    /// <param name="rows">Of the window.</param>
    /// <param name="edge">The width of the frame around the window.</param>
    /// <param name="size">Of the lamps, so that their numbers can be read; many lines have smaller ones.</param>
    public static SceneObject[] Build(SceneObject window, string[] lines, int rows, float edge = 25, float size = 1)
    {
        var manager = window.Add(new WinLineManager());
        var perSide = (lines.Length + 1) / 2;
        size = Math.Min(size, window.Size.Y / Math.Max(1, perSide) / 30);
        var colors = SlotModule_PayTableLineColorParameter.Of(lines.Length)._LineColorArray;
        return
        [
            .. lines.Select(
                (line, i) =>
                {
                    var color = colors[i]._color32;
                    var place = new Vector2(
                        (i % 2 == 0 ? -1 : 1) * (window.Size.X / 2 + edge / 2),
                        window.Size.Y * (0.5f - (i / 2 + 0.5f) / perSide)
                    );
                    var lamp = Lamp(window.Child($"Lamp {i + 1}").At(place.X, place.Y, 36, 28), i + 1, color);
                    lamp.LocalScale = new Vector3(size);
                    return Draw(
                        window.Child($"Line {i + 1}").Fill(),
                        line,
                        rows,
                        color,
                        new LineLightController { _lights = [lamp], _winLineManager = manager }
                    );
                }
            ),
        ];
    }

    static SceneObject Lamp(SceneObject item, int number, SKColor color)
    {
        // The frames around what wins reach over the edge, and the number is to be read all the same.
        item.Add(new Group { Layer = SlotWindow.ShowLayer + 1, Touchable = false });
        item.Draw(Look.LineLamp).Color = color;
        item.Child("Number").Fill(2, 2, 2, 2).Write(number.ToString(), Styles.Text.Sized(16));
        item.Add(new StateMachine { Controller = Flashing });
        item.Active = false;
        return item;
    }

    static SceneObject Draw(SceneObject item, string line, int rows, SKColor color, LineLightController lights)
    {
        Vector2 At(int reel) => new((reel + 0.5f) / line.Length, 1 - (line[reel] - '0' + 0.5f) / rows);
        item.Add(
            new Polyline
            {
                Width = 5,
                Glow = 12,
                Color = color,
                Points = [At(0) with { X = 0 }, .. Enumerable.Range(0, line.Length).Select(At), At(line.Length - 1) with { X = 1 }],
            }
        );
        // Symbols that step out of their cells don't hide the line that they lie on.
        item.Add(new Group { Layer = SlotWindow.ShowLayer, Touchable = false });
        item.Add(new StateMachine { Controller = Drawing });
        item.Add(lights);
        item.Add(new Line());
        item.Active = false;
        return item;
    }
}

/// <summary>Belongs to the drawing of a paying line: which one it is, and the cells that it runs through.</summary>
public sealed class Line : Component
{
    public int Index { get; set; }

    public SlotModule_Symbol[] Symbols { get; private set; } = [];

    public void SetSymbols(SlotModule_Symbol[] symbols) => Symbols = symbols;
}

/// <summary>The colour of a paying line.</summary>
public readonly record struct LineColorArray(int index, SKColor _color32);

/// <summary>The colours of a machine's paying lines, which can be told apart wherever two of them cross.</summary>
public sealed record SlotModule_PayTableLineColorParameter(params LineColorArray[] _LineColorArray)
{
    public LineColorArray[] _LineColorArray { get; set; } = _LineColorArray;

    public static SlotModule_PayTableLineColorParameter Of(int lines)
    {
        var colors = new SlotModule_PayTableLineColorParameter([
            .. Enumerable.Range(0, lines).Select(static line => new LineColorArray(0, SKColor.FromHsv(line * 137.5f % 360, 72, 100))),
        ]);
        colors.SetDefaultIndex();
        return colors;
    }

    /// <summary>Counts them in their order.</summary>
    public void SetDefaultIndex()
    {
        for (var line = 0; line < _LineColorArray.Length; line++)
            _LineColorArray[line] = _LineColorArray[line] with { index = line };
    }
}
