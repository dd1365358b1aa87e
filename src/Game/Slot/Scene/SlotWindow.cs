using SkiaSharp;
using Zelk.Sheets;
using Looks = System.Collections.Generic.IReadOnlyDictionary<SlotModule.SlotModule_SymbolRank, SlotModule.SlotModule_SymbolIdentity>;

namespace SlotModule;

/// <summary>The machine on the screen: its frame, its reels and the light on them.</summary>
public sealed class SlotWindow : Component
{
    const float Gap = 4,
        CenterY = -6,
        Edge = 25;

    /// <summary>What the screen has room for between the bar and the title.</summary>
    static readonly Vector2 Room = new(1060, 500);

    /// <summary>Above the reels, and below what is played on them.</summary>
    public const int LargeLayer = 1,
        ShowLayer = 2;

    static readonly Controller Awaiting = new Controller().State("Await", new Clip(0.4f, loops: true).Move(Motions.Fade(1, 0.45f)));

    public required WinShow Show { get; init; }

    /// <summary>The paying lines' drawings, by number.</summary>
    public required SceneObject[] Lines { get; init; }

    public required WinLineManager LineLights { get; init; }

    /// <summary>The light around a reel that is waited for.</summary>
    public required SceneObject[] Lights { get; init; }

    /// <summary>Holds the reels. Where they are taller than what is seen of them, it is as tall as they, and its lowest rows are seen.</summary>
    public required SceneObject Tower { get; init; }

    /// <summary>Between the title's name and the machine, as wide as that; as high as the title has asked for.</summary>
    public required SceneObject Crown { get; init; }

    /// <param name="crown">How much of the machine's height is left for what stands on top of it.</param>
    public static SlotWindow Build(SceneObject scene, SlotTheme theme, SlotsMachine machine, RandEngineProxy engine, float crown = 0)
    {
        var (sheet, cell) = (machine.Sheet, SlotTheme.Cell);
        var size = new Vector2(sheet.Reels * (cell.X + Gap) - Gap, sheet.Seen * cell.Y);
        var frame = scene.Child("Machine").At(0, CenterY - crown / 2, size.X + 2 * Edge, size.Y + 2 * Edge);
        frame.LocalScale = new Vector3(Math.Min(1, Math.Min(Room.X / frame.Size.X, (Room.Y - crown) / frame.Size.Y)));
        frame.Child("Ground").Fill(8, 8, 8, 8).Draw(Ground(theme.Palette));
        var inside = frame.Child("Reels").At(0, 0, size.X, size.Y);
        var symbols = machine.SlotModule_SymbolIdentities;
        foreach (
            var (rank, look) in LooksOf(
                theme,
                sheet.Symbols.Select(static symbol => symbol.Letter),
                RandEngineProxy.ServerSymbolRank(sheet)
            )
        )
            symbols[rank] = look;
        foreach (var (place, rank) in RandEngineProxy.ServerSymbolRank(sheet).Take(sheet.Symbols.Length).Index())
            symbols[rank] = theme.NameEffects(sheet.Symbols[place], place, symbols[rank]);
        var tower = sheet.Seen == sheet.Rows ? inside : Raise(inside, sheet);
        machine.SlotModuleReels = BuildReels(tower, theme, machine, sheet.HasCellReels, engine.GameSlotType == SlotType.FreeGame);

        var lines = inside.Child("Lines").Fill();
        var drawings = WinLines.Build(lines, sheet.Lines, sheet.Seen, Edge, 1 / frame.LocalScale.X);
        foreach (var (number, cells) in PayTable.LinesOf(sheet).Index())
        {
            var line = drawings[number].Get<Line>()!;
            line.Index = number;
            line.SetSymbols([.. cells.Select(machine.SymbolAt)]);
        }

        var lights = machine.SlotModule_Reels.Select(reel => Light(inside, reel.Owner)).ToArray();
        frame.Child("Frame").Fill().Draw(theme.Frame(frame.Size, engine.GameSlotType == SlotType.FreeGame));
        var hits = frame.Child("Hits").Fill();
        hits.Add(new Group { Layer = LargeLayer, Touchable = false });
        var above = frame.Child("Above").Fill();
        above.Add(new Group { Layer = ShowLayer });
        foreach (var symbol in machine.SlotModule_Reels.SelectMany(static reel => reel.Symbols))
            symbol._effectRoot = above;
        Effects.Build(scene, cell, root => WinEffects.Add(root, cell));
        return frame.Add(
            new SlotWindow
            {
                Tower = tower,
                Crown = scene.Child("Crown").At(0, CenterY + (Room.Y - crown) / 2, frame.Size.X * frame.LocalScale.X, crown),
                Show = above.Add(new WinShow { EffectRoot = above, HitRoot = hits }),
                Lines = drawings,
                LineLights = lines.Get<WinLineManager>()!,
                Lights = lights,
            }
        );
    }

    /// <summary>Lays a second set of reels over the first, in which each cell turns by itself. It plays when the machine's reels are exchanged for it.</summary>
    /// <param name="cover">Holds them; hidden, it shows the first set again.</param>
    public SlotModule_Reel[] AddCellReels(SlotTheme theme, SlotsMachine machine, out SceneObject cover)
    {
        cover = Owner.FindObject("Reels")!.Child("Cells").Fill();
        cover.Draw(Ground(theme.Palette));
        var reels = BuildReels(cover, theme, machine, ofCells: true, isFreeGame: true);
        foreach (var symbol in reels.SelectMany(static reel => reel.Symbols))
            symbol._effectRoot = Show.EffectRoot;
        return reels;
    }

    /// <summary>Says that a reel is worth waiting for. Only the first set has lights.</summary>
    public void Await(int orderIndex, bool on)
    {
        if (SlotsMachine.Instance.SlotModule_ReelCount == Lights.Length)
            Lights[SlotsMachine.Instance.ReelsInOrder[orderIndex].Place].Active = on;
    }

    /// <summary>Says that so many reels that stop together are worth waiting for, without those among them that are held.</summary>
    public void Await(int orderIndex, int count)
    {
        foreach (var reel in SlotsMachine.Instance.ReelsInOrder.Skip(orderIndex).Take(count))
            if (reel.IsSpin)
                Await(reel.OrderIndex, true);
    }

    /// <summary>Says which reels turn once more.</summary>
    public void Await(SlotModule_SlotsResponse response)
    {
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            Await(reel.OrderIndex, response.Fills(Scheme.StartRoll, reel));
    }

    static Looks LooksOf(SlotTheme theme, IEnumerable<char> letters, SlotModule_SymbolRank[] ranks) =>
        letters
            .Zip(ranks)
            .ToDictionary(
                static pair => pair.Second,
                pair => SlotModule_SymbolIdentity.Of(pair.Second, theme.PictureOf(pair.First), theme.Rolling(pair.First))
            );

    static SlotModule_Reel[] BuildReels(SceneObject inside, SlotTheme theme, SlotsMachine machine, bool ofCells, bool isFreeGame)
    {
        var sheet = machine.Sheet;
        var attachments = new SlotModule_AttachRankParameter
        {
            SymbolIdentities = LooksOf(
                theme,
                sheet.Attachments.Append(SlotSheet.Heart).Select(static attachment => attachment.Letter),
                [.. RandEngineProxy.AttachmentRanksOf(sheet), SlotModule_SymbolRank.Heart]
            ),
        };
        return
        [
            .. Enumerable
                .Range(0, ofCells ? sheet.Cells : sheet.Reels)
                .Select(place => Reel(inside, theme.Reel(isFreeGame), machine, attachments, place, ofCells)),
        ];
    }

    static SlotModule_Reel Reel(
        SceneObject inside,
        Sprite ground,
        SlotsMachine machine,
        SlotModule_AttachRankParameter attachments,
        int place,
        bool ofCells
    )
    {
        var (sheet, cell) = (machine.Sheet, SlotTheme.Cell);
        var (rows, height) = (ofCells ? 1 : sheet.Rows, sheet.Rows * cell.Y);
        var (x, y) = (place * rows / sheet.Rows - (sheet.Reels - 1) / 2f, ofCells ? (sheet.Rows - 1) / 2f - place % sheet.Rows : 0);
        var item = inside.Child($"Reel {place}").At(x * (cell.X + Gap), y * cell.Y, cell.X, rows * cell.Y - (ofCells ? Gap : 0));
        item.Add(new Group { Clips = true, Rounding = 8 });
        item.Child("Ground").At(0, -y * cell.Y, cell.X, height).Draw(ground);
        var column = item.Child("Column").At(0, 0, cell.X, rows * cell.Y);
        var reel = item.Add(
            machine.MakeReel(
                column,
                place,
                [.. Enumerable.Range(0, rows + 2).Select(row => Symbol(column, machine, attachments, ((rows + 1) / 2f - row) * cell.Y))]
            )
        );
        reel.ReelIndex = place * rows / sheet.Rows;
        foreach (var hidden in (SlotModule_Symbol[])[reel.Symbols[0], reel.Symbols[^1]])
            hidden.Owner.Add(new Group { Clips = true });
        return reel;
    }

    static SlotModule_Symbol Symbol(SceneObject column, SlotsMachine machine, SlotModule_AttachRankParameter attachments, float y)
    {
        var item = column.Child("Symbol").At(0, y, SlotTheme.Cell.X, SlotTheme.Cell.Y);
        var picture = item.Child("Picture").Fill();
        return item.Add(
            machine.MakeSymbol(
                machine.SlotModule_SymbolIdentities,
                picture.Add(new Image()),
                Attachment(picture, attachments.SymbolIdentities)
            )
        );
    }

    /// <summary>In the symbol's lower right corner, and moving with it.</summary>
    public static SlotModule_Symbol Attachment(SceneObject symbol, Looks looks)
    {
        var size = SlotTheme.Cell * 0.45f;
        var item = symbol.Child("Attachment").At((SlotTheme.Cell.X - size.X) / 2 - 4, (size.Y - SlotTheme.Cell.Y) / 2 + 4, size.X, size.Y);
        return item.Add(new SlotModule_Symbol { Identities = looks, Image = item.Add(new Image()) });
    }

    /// <summary>Of reels that are taller than the window only its part is seen.</summary>
    static SceneObject Raise(SceneObject inside, SlotSheet sheet)
    {
        var view = inside.Child("View").Fill();
        view.Add(new Group { Clips = true, Rounding = 8 });
        return view.Child("Tower").At(0, (sheet.Rows - sheet.Seen) / 2f * SlotTheme.Cell.Y, inside.Size.X, sheet.Rows * SlotTheme.Cell.Y);
    }

    static SceneObject Light(SceneObject inside, SceneObject reel)
    {
        var item = inside
            .Child("Awaited")
            .At(reel.AnchoredPosition.X, reel.AnchoredPosition.Y, reel.Size.X, Math.Min(reel.Size.Y, inside.Size.Y));
        item.Draw(Look.WinFrame);
        item.Add(new StateMachine { Controller = Awaiting });
        item.Active = false;
        return item;
    }

    static Sprite Ground(Palette palette) =>
        Look.Get($"machine {palette.DeepPanel}", () =>
            new Sprite(60, 60, canvas => canvas.Fill(SKRect.Create(60, 60), 20, palette.DeepPanel)) { Borders = new Borders(22) }
        );
}
