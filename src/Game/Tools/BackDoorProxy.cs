using SlotModule;
using Zelk.Sheets;

/// <summary>Paints the window that the machine is to stop on, cell by cell.</summary>
public sealed class BackDoorProxy : Component
{
    /// <summary>The window's cells, row by row.</summary>
    public required Image[] Cells { get; init; }

    readonly int[] _window = new int[SlotsMachine.Instance.Sheet.Cells];

    /// <summary>The number of the symbol that is put where the developer presses; 0 leaves the cell to chance.</summary>
    public int Symbol { get; set; } = 1;

    static SlotSheet Sheet => SlotsMachine.Instance.Sheet;

    public static BackDoorProxy Build(SceneObject page, float width, float height)
    {
        var sheet = Sheet;
        var size =
            SlotTheme.Cell
            * Math.Min(Math.Min((width - 330) / sheet.Reels / SlotTheme.Cell.X, height / sheet.Rows / SlotTheme.Cell.Y), 0.75f);
        var (left, top) = ((1 - sheet.Reels) * size.X / 2 - 165, (height - size.Y) / 2);
        var door = page.Add(
            new BackDoorProxy
            {
                Cells =
                [
                    .. Enumerable
                        .Range(0, sheet.Cells)
                        .Select(cell =>
                            Well(page, left + cell % sheet.Reels * size.X, top - cell / sheet.Reels * size.Y, size - new Vector2(4))
                        ),
                ],
            }
        );
        for (var i = 0; i < door.Cells.Length; i++)
        {
            var cell = i;
            door.Cells[i].Owner.Add(new Button()).OnClick.To(() => door.Put(cell, door.Symbol));
        }

        door.ShowSymbols(page, width / 2 - 146, height / 2 - 32);
        return door;
    }

    /// <summary>The game stands still while a window is painted.</summary>
    protected override void Shown() => Clock.Scale = 0;

    protected override void Hidden() => Clock.Scale = 1;

    /// <summary>Begins with the window that is seen on the machine.</summary>
    public void Initialize()
    {
        var shown = SlotsMachine.Instance.SlotModule_GetWindowSymbols();
        for (var cell = 0; cell < _window.Length; cell++)
            Put(cell, RandEngineProxy.Instance.NumberOf(shown[cell % Sheet.Reels * Sheet.Rows + cell / Sheet.Reels].Rank));
    }

    public void Put(int cell, int symbol)
    {
        _window[cell] = symbol;
        Cells[cell].Sprite = symbol > 0 ? SpriteOf(symbol) : null;
    }

    /// <summary>The same window comes until <see cref="Clear"/>.</summary>
    public void Done() => Done([]);

    /// <param name="more">What else the machine is told.</param>
    public void Done(Dictionary<string, object?> more)
    {
        if (!Paint(_window))
            SlotToolProxy.Instance.Bring(JsonText.Write(new Dictionary<string, object?>(more) { ["roll"] = _window }));
    }

    public void Clear()
    {
        if (!Paint(new int[_window.Length]))
            SlotToolProxy.Instance.Bring("");
    }

    /// <summary>A machine that stops on painted windows takes it as it is. The others must be able to bring it.</summary>
    static bool Paint(int[] window)
    {
        if (SlotsMachine.Instance is not { _BackendType: BackendType.Clinet, _ClinetBackend: { } painted })
            return false;
        painted.GetClinetWindowRank =
        [
            .. ReelTool
                .TransportationVal(window)
                .Select(static number => number > 0 ? ReelTool.TransFormToSymbolRank(number) : SlotModule_SymbolRank.Zero)
                .Select(static rank => new SlotModule_SymbolAndAttachementRank(rank)),
        ];
        Refusals.Prompt(Array.Exists(window, static number => number > 0) ? "tools.ordered" : "tools.chance");
        return true;
    }

    /// <summary>Leaves all to chance, to settle only a few cells.</summary>
    public void Empty()
    {
        for (var cell = 0; cell < _window.Length; cell++)
            Put(cell, 0);
    }

    static Sprite SpriteOf(int symbol) =>
        SlotsMachine.Instance.SlotModule_SymbolIdentities[RandEngineProxy.Instance.SymbolRankParameter[symbol]].Sprite;

    static Image Well(SceneObject page, float x, float y, Vector2 size)
    {
        var item = page.Child("Cell").At(x, y, size.X, size.Y);
        item.Draw(Look.Well);
        return item.Child("Symbol").Fill(4, 4, 4, 4).Add(new Image());
    }

    /// <summary>The symbols to choose from. The chosen one lies in the light.</summary>
    void ShowSymbols(SceneObject page, float x, float top)
    {
        const int columns = 4;
        const float size = 70;
        var group = page.Add(new ToggleGroup());
        for (var number = 0; number <= Sheet.Symbols.Length; number++)
        {
            var symbol = number;
            var item = page.Child($"Symbol {number}")
                .At(x + (number % columns - 1.5f) * size, top - number / columns * size, size - 4, size - 4);
            var toggle = item.Choosable(Look.Well, Look.Tab(true), group, isOn: number == Symbol);
            if (number > 0)
                item.Child("Picture").Fill(5, 5, 5, 5).Draw(SpriteOf(number));
            else
                item.Emoji("🎲", 0, 0, 40);
            toggle.OnClick.To(() => Symbol = symbol);
        }
    }
}

/// <summary>The window is painted: it comes from now on, and the game goes on.</summary>
public sealed class DoneBtn : Component
{
    public required BackDoorProxy Door { get; init; }

    public void btnclick()
    {
        Clock.Scale = 1;
        Door.Done();
    }
}

/// <summary>Brings a window that wins nothing: no symbol lies on two reels that touch.</summary>
public sealed class NoScoreBtn : Component
{
    /// <summary>A machine that turns by itself, and is told so.</summary>
    const string SelfTurning = "1028";

    public required BackDoorProxy Door { get; init; }

    public string GameID { get; set; } = "";

    /// <summary>The lists' number for what was drawn: the first plain symbol, a wild one, or any plain one but the first two.</summary>
    public static int GetRank(int a) =>
        a switch
        {
            0 => 3,
            < 2 => 0,
            _ => a + 1,
        };

    public void NoScore()
    {
        var sheet = SlotsMachine.Instance.Sheet;
        int[] plain = [.. Enumerable.Range(1, sheet.Symbols.Length).Where(number => sheet[number].Kind == SymbolKind.Plain)];
        for (var cell = 0; cell < sheet.Cells; cell++)
            Door.Put(cell, plain[(cell % sheet.Reels % 2 * 2 + cell / sheet.Reels % 2) % plain.Length]);
        // Nothing else happens either.
        var more = new Dictionary<string, object?>();
        foreach (var variable in SlotToolProxy.Instance.Variables)
            more[variable.inkey.Length > 0 ? variable.inkey : variable.key] =
                variable.variableType == VariablesManager.Type.String ? "0" : 0;
        if (GameID == SelfTurning)
            (more["auto_roll"], more["auto_bonus_row"]) = (1, 0);
        Door.Done(more);
    }
}
