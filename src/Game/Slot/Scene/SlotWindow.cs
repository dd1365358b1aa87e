using SkiaSharp;

namespace SlotModule;

/// <summary>The machine on the screen: its frame, its reels and the light on them.</summary>
public sealed class SlotWindow : Component
{
    const float Gap = 4, CenterY = -6, Edge = 25;

    static readonly Controller Awaiting = new Controller().State("Await", new Clip(0.4f, loops: true).Move(Motions.Fade(1, 0.45f)));

    public required WinShow Show { get; init; }

    /// <summary>The paying lines' drawings, by number.</summary>
    public required SceneObject[] Lines { get; init; }

    public required WinLineManager LineLights { get; init; }

    /// <summary>The light around a reel that is waited for.</summary>
    public required SceneObject[] Lights { get; init; }

    public static SlotWindow Build(SceneObject scene, SlotTheme theme, SlotsMachine machine)
    {
        var (sheet, cell) = (machine.Sheet, SlotTheme.Cell);
        var size = new Vector2(sheet.Reels * (cell.X + Gap) - Gap, sheet.Rows * cell.Y);
        var frame = scene.Child("Machine").At(0, CenterY, size.X + 2 * Edge, size.Y + 2 * Edge);
        frame.Child("Ground").Fill(8, 8, 8, 8).Draw(Ground(theme.Palette));
        var inside = frame.Child("Reels").At(0, 0, size.X, size.Y);
        var looks = Looks(theme, machine);
        machine.SlotModule_Reels = [.. Enumerable.Range(0, sheet.Reels).Select(place => Reel(inside, theme, machine, looks, place))];

        var lines = inside.Child("Lines").Fill();
        var drawings = WinLines.Build(lines, sheet.Lines, sheet.Rows);
        var lights = machine.SlotModule_Reels.Select(reel => Light(inside, reel.Owner)).ToArray();
        frame.Child("Frame").Fill().Draw(Look.GoldFrame);
        var above = frame.Child("Above").Fill();
        Effects.Build(scene, cell, root => WinEffects.Add(root, cell));
        return frame.Add(new SlotWindow { Show = above.Add(new WinShow { EffectRoot = above }), Lines = drawings, LineLights = lines.Get<WinLineManager>()!, Lights = lights });
    }

    /// <summary>Says that a reel is worth waiting for.</summary>
    public void Await(int reel, bool on) => Lights[reel].Active = on;

    public void Sparkle(int cell)
    {
        var symbol = SlotsMachine.Instance.SymbolAt(cell).Owner;
        EffectPool.Instance.GetEffect(Effects.Sparkle, symbol, Show.EffectRoot).Play();
    }

    static Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> Looks(SlotTheme theme, SlotsMachine machine) =>
        machine.Sheet.Symbols.Zip(ResultReader.RanksOf(machine.Sheet)).ToDictionary(static pair => pair.Second, pair =>
            new SlotModule_SymbolIdentity(pair.Second, theme.Symbol(pair.First.Letter), theme.Rolling(pair.First.Letter)));

    static SlotModule_Reel Reel(SceneObject inside, SlotTheme theme, SlotsMachine machine, Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> looks, int place)
    {
        var (sheet, cell) = (machine.Sheet, SlotTheme.Cell);
        var item = inside.Child($"Reel {place}").At((place - (sheet.Reels - 1) / 2f) * (cell.X + Gap), 0, cell.X, sheet.Rows * cell.Y);
        item.Add(new Group { Clips = true, Rounding = 8 });
        item.Draw(theme.Reel(machine.FreeSpin));
        var column = item.Child("Column").At(0, 0, cell.X, sheet.Rows * cell.Y);
        var reader = new ResultReader(sheet);
        return item.Add(new SlotModule_Reel
        {
            Column = column, OrderIndex = place, CellHeight = cell.Y,
            Strip = [.. (machine.FreeSpin ? sheet.FreeStrips : sheet.Strips)[place].Select(letter => reader.RankOf(sheet.NumberOf(letter)))],
            Symbols = [.. Enumerable.Range(0, sheet.Rows + 2).Select(row => Symbol(column, looks, ((sheet.Rows + 1) / 2f - row) * cell.Y))],
        });
    }

    static SlotModule_Symbol Symbol(SceneObject column, Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> looks, float y)
    {
        var item = column.Child("Symbol").At(0, y, SlotTheme.Cell.X, SlotTheme.Cell.Y);
        return item.Add(new SlotModule_Symbol { Identities = looks, Image = item.Child("Picture").Fill().Add(new Image()) });
    }

    static SceneObject Light(SceneObject inside, SceneObject reel)
    {
        var item = inside.Child("Awaited").At(reel.AnchoredPosition.X, 0, reel.Size.X, reel.Size.Y);
        item.Draw(Look.WinFrame);
        item.Add(new StateMachine { Controller = Awaiting });
        item.Active = false;
        return item;
    }

    static Sprite Ground(Palette palette) => Look.Get($"machine {palette.DeepPanel}", () => new Sprite(60, 60, canvas => canvas.Fill(SKRect.Create(60, 60), 20, palette.DeepPanel)) { Borders = new Borders(22) });
}
