using SkiaSharp;
using SlotModule;
using Zelk.Sheets;

/// <summary>The pages that tell what a machine pays: its title's own pictures, and what its sheet says. Amounts are those of the present bet.</summary>
public sealed class PayTableUIControl : Component
{
    const float Width = 1120,
        Height = 620,
        PageWidth = 960,
        PageHeight = 450;

    /// <summary>A picture as wide as its page would show its edge beside the next one.</summary>
    const float PictureInset = 4;

    const int SpecialsOnPage = 2,
        PlainsInRow = 4,
        PlainsOnPage = 8,
        LinesInRow = 5,
        LineCell = 24;

    /// <summary>How the table opens and closes at a kind of machine.</summary>
    public sealed record MachineKind(string key)
    {
        public SceneEvent OpenPanel { get; } = new();

        public SceneEvent ClosePanel { get; } = new();
    }

    public required Dialog Dialog { get; init; }

    /// <summary>For machines in the halls, and for those on islands.</summary>
    public MachineKind[]? PayTableGameType { get; init; }

    public required PageView Pages { get; init; }

    /// <summary>To the pages before and after this one. From the first, which says what the machine has of its own, another leads to what it pays.</summary>
    public Button LeftArrowButton { get; private set; } = null!;

    public Button RightArrowButton { get; private set; } = null!;

    public Button RightPayTableButton { get; private set; } = null!;

    /// <summary>The title's own pictures, and the first pages, which show them.</summary>
    public SpriteParameter SpriteParameter { get; private set; } = new();

    public Image[] GameInfoImage { get; private init; } = [];

    /// <summary>For how the jackpots are won, on machines that have any.</summary>
    public SceneObject? Jackpots { get; private init; }

    /// <summary>So long a page slides in before another one can be asked for.</summary>
    public float PageChangeDuration = 0.2f;

    /// <summary>In a window no wider than this for its height, pages are drawn at that size.</summary>
    public float normalRatio = 1.5f;

    public Vector3 vectorScale = new(0.75f);

    double _changed = double.NegativeInfinity;

    public int Page
    {
        get => Pages.Current;
        set
        {
            var last = Pages.Current;
            Pages.GoTo(value);
            if (Pages.Current != last)
                _changed = Clock.Real;
        }
    }

    public bool isPageChanging => Clock.Real - _changed < PageChangeDuration;

    public static PayTableUIControl Build(SceneObject scene, SlotTheme theme, SlotSheet sheet)
    {
        var dialog = Dialog.Build(scene, "pays.title", Width, Height);
        dialog.Panel.Get<Image>()!.Sprite = Look.Panel(theme.Palette);
        dialog.AddClose();
        var window = dialog.Panel.Child("Window").At(0, -20, PageWidth, PageHeight);
        var content = window.Child("Content").Fill();
        var pictures = new SpriteParameter();
        foreach (var (page, picture) in theme.PayTablePictures.Index())
            pictures.Table.Add($"{page}", picture);
        Image[] shown =
        [
            .. Enumerable
                .Range(0, pictures.GetSpriteLengh())
                .Select(_ => AddPage(content, PageWidth - PictureInset).Add(new Image { KeepsShape = true })),
        ];
        foreach (var symbols in sheet.Symbols.Where(static symbol => !IsPlain(symbol)).Chunk(SpecialsOnPage))
            Special(AddPage(content), theme, sheet, symbols);
        foreach (var symbols in Evenly([.. sheet.Symbols.Where(static symbol => symbol.Kind == SymbolKind.Plain)], 1, PlainsOnPage))
            Symbols(AddPage(content), theme, sheet, symbols);
        if (sheet.Families.Length > 0)
            Families(AddPage(content), theme, sheet);
        var rows = (int)(PageHeight / (sheet.Seen * LineCell + 14));
        foreach (var lines in Evenly([.. sheet.Lines.Index()], LinesInRow, LinesInRow * rows))
            Lines(AddPage(content), lines, sheet.Seen);
        var jackpots = sheet.SharesJackpots || sheet.Pools.Length > 0 ? AddPage(content) : null;
        var rules = AddPage(content);
        Rules(rules, sheet);
        var control = dialog.Owner.Add(
            new PayTableUIControl
            {
                Dialog = dialog,
                PayTableGameType = [Kind("normal", dialog), Kind("islandJp", dialog)],
                Pages = window.Add(new PageView { Content = content, PageShiftWidth = 40 }),
                GameInfoImage = shown,
                Jackpots = jackpots ?? (HasJackpotsOfItsPlayer(sheet) ? rules : null),
                // They fit in the narrowest as they are.
                vectorScale = Vector3.One,
            }
        );
        control.SetSpriteParameter(pictures);
        control.AddArrows(dialog.Panel);
        return control;
    }

    /// <summary>A press on a machine's jackpots leads to the page that says how they are won.</summary>
    public static void Explain(SceneObject jackpots) =>
        jackpots
            .Add(new Button())
            .OnClick.To(static () =>
            {
                if (World.Current.Scenes.FindAll<PayTableUIControl>() is [{ Jackpots: { } page } table, ..])
                    table.Open(page.SiblingIndex);
            });

    /// <summary>Other pictures take the place of the title's own.</summary>
    public void SetSpriteParameter(SpriteParameter table)
    {
        SpriteParameter = table;
        ShowImage();
    }

    /// <summary>Shows them as they are now.</summary>
    public void ShowImage()
    {
        foreach (var (page, image) in GameInfoImage.Index())
            image.Sprite = SpriteParameter.GetSprite(page);
    }

    /// <summary>Makes the pages as large as the window's shape wants them.</summary>
    public void VectorScale()
    {
        foreach (var page in Pages.Content.Children)
            page.LocalScale = World.Size.X / World.Size.Y <= normalRatio ? vectorScale : Vector3.One;
    }

    public void OpenGameInfoPanel() => Open(0);

    void Open(int page)
    {
        ShowImage();
        VectorScale();
        Pages.GoTo(page, atOnce: true);
        OwnKind?.OpenPanel.Raise();
    }

    public void CloseGameInfoPanel()
    {
        OwnKind?.ClosePanel.Raise();
        ModifyScreenSize();
    }

    /// <summary>Lays the pages out anew, the first one in sight.</summary>
    public void ModifyScreenSize() => Pages.GoTo(0, atOnce: true);

    /// <summary>The kind of the machine at which the player sits.</summary>
    MachineKind? OwnKind
    {
        get
        {
            if (PayTableGameType is null)
            {
                Debug.LogError("[PayTableUIControl] _PayTableGameType == null!!!!");
                return null;
            }

            var key = PlayerProxy.IsExist() && PlayerProxy.Instance._PlayerMachineInfo.island ? "islandJp" : "normal";
            return Array.Find(PayTableGameType, kind => kind.key == key);
        }
    }

    static MachineKind Kind(string key, Dialog dialog)
    {
        var kind = new MachineKind(key);
        kind.OpenPanel.To(dialog, static d => d.Open());
        kind.ClosePanel.To(dialog, static d => d.Close());
        return kind;
    }

    public void AddPage(int delta)
    {
        if (!isPageChanging)
            Page += delta;
    }

    void AddArrows(SceneObject panel)
    {
        var count = Pages.Count;
        LeftArrowButton = panel.Arrow(toLeft: true, 44 - Width / 2, -20);
        RightArrowButton = panel.Arrow(toLeft: false, Width / 2 - 44, -20);
        RightPayTableButton = panel.Button("slot.pays", Tone.Indigo, Width / 2 - 45, -20, 66, 56, 17);
        LeftArrowButton.OnClick.To(this, static c => c.AddPage(-1));
        foreach (var on in (Button[])[RightArrowButton, RightPayTableButton])
            on.OnClick.To(this, static c => c.AddPage(1));
        var mark = panel.Child("Marks").At(0, 36 - Height / 2, count * 26, 14);
        for (var i = 0; i < count; i++)
            mark.Child("Page").At((i - (count - 1) / 2f) * 26, 0, 14, 14).Draw(Look.Knob);
        Pages.OnPage.To(page =>
        {
            LeftArrowButton.Owner.Active = page > 0;
            RightArrowButton.Owner.Active = page > 0 && page < count - 1;
            RightPayTableButton.Owner.Active = page == 0 && count > 1;
            for (var i = 0; i < count; i++)
                mark.Children[i].Get<Image>()!.Alpha = i == page ? 1 : 0.3f;
        });
        Pages.OnPage.Raise(0);
    }

    /// <summary>The machine has jackpots that only its player's own bets fill, so that no pool shows how they stand.</summary>
    static bool HasJackpotsOfItsPlayer(SlotSheet sheet) =>
        !sheet.SharesJackpots && sheet.Pools.Length == 0 && Texts.All.ContainsKey($"jackpots{sheet.Id}");

    /// <summary>As few pages as can hold them, and none of these with only what the others had no room for.</summary>
    /// <param name="row">So many of them fill a row.</param>
    static IEnumerable<T[]> Evenly<T>(T[] all, int row, int most)
    {
        var pages = (all.Length + most - 1) / most;
        return pages == 0 ? [] : all.Chunk((all.Length + pages * row - 1) / (pages * row) * row);
    }

    static SceneObject AddPage(SceneObject content, float width = PageWidth) => content.Child("Page").At(0, 0, width, PageHeight);

    /// <summary>A symbol that pays on lines, and of which there is no more to say.</summary>
    static bool IsPlain(SlotSymbol symbol) => symbol.Kind == SymbolKind.Plain && symbol.Words.Length == 0;

    /// <summary>The key of its name; with "Text" behind it, that of what it does.</summary>
    static string WordsOf(SlotSymbol symbol) =>
        symbol.Words.Length > 0 ? symbol.Words : $"pays.{symbol.Kind.ToString().ToLowerInvariant()}";

    static void Special(SceneObject page, SlotTheme theme, SlotSheet sheet, SlotSymbol[] cards)
    {
        for (var i = 0; i < cards.Length; i++)
        {
            // One that comes only as a giant is not counted: its words say all.
            var (isScatter, words) = (
                cards[i].Kind == SymbolKind.Scatter
                    && cards[i].Pays.Length + cards[i].Games.Length > 0
                    && Array.Exists(sheet.Strips, strip => strip.Contains(cards[i].Letter)),
                WordsOf(cards[i])
            );
            var card = Card(page, (i - (cards.Length - 1) / 2f) * 476, 0, 460, PageHeight - 10);
            var top = isScatter ? 128 : 72;
            Symbol(card, theme, cards[i], 0, top, 1);
            card.Child("Name").At(0, top - 108, 420, 44).Write("", Styles.Golden.Sized(30)).Speak(words);
            card.Child("Text")
                .At(0, top - (isScatter ? 171 : 190), 420, isScatter ? 84 : 116)
                .Write("", Styles.Reading)
                .Speak($"{words}Text");
            if (isScatter)
                Scatters(card, sheet, cards[i]);
        }
    }

    static void Scatters(SceneObject card, SlotSheet sheet, SlotSymbol scatter)
    {
        int[] counts =
        [
            .. Enumerable
                .Range(1, Math.Max(scatter.Pays.Length, scatter.Games.Length) - 1)
                .Where(count => scatter.PayOf(count) + scatter.GamesOf(count) > 0)
                .Reverse(),
        ];
        var y = -106f;
        foreach (var count in counts)
        {
            var isLeast = count == counts[0] && count < sheet.MostOf(scatter.Letter);
            card.Child("Count").At(-168, y, 40, 32).Write($"{count}{(isLeast ? "+" : "")}", Styles.Text.Sized(22).Colored(Palette.Gold));
            if (scatter.PayOf(count) > 0)
                Amount(card, -82, y, 140, scatter.PayOf(count));
            if (scatter.GamesOf(count) > 0)
                Fill(
                    card.Child("Free games").At(112, y, 212, 32).Write("", Styles.Left.Sized(20)),
                    scatter.Feature != SlotSheet.FreeGameFeature ? "pays.bonusGame"
                        : sheet.HasFreeGameChoice ? "pays.chosenGames"
                        : "pays.freeGames",
                    scatter.GamesOf(count)
                );
            y -= Math.Min(38, 114f / counts.Length);
        }
    }

    static void Symbols(SceneObject page, SlotTheme theme, SlotSheet sheet, SlotSymbol[] symbols)
    {
        var ranks = Array.FindAll(sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Plain);
        var rows = (symbols.Length + PlainsInRow - 1) / PlainsInRow;
        var columns = (symbols.Length + rows - 1) / rows;
        for (var i = 0; i < symbols.Length; i++)
        {
            // The last row may have fewer.
            var (row, inRow) = (i / columns, Math.Min(columns, symbols.Length - i / columns * columns));
            var card = Card(page, (i % columns - (inRow - 1) / 2f) * 240, ((rows - 1) / 2f - row) * 224, 232, 216);
            Symbol(card, theme, symbols[i], -70, 0, 0.52f);
            var pays = symbols[i].Pays;
            var first = sheet.WholeWindowPays.Length > 0 ? 0 : 1;
            var height = Math.Min(42, 200f / (pays.Length + 1 - first));
            for (var line = first; line <= pays.Length; line++)
            {
                var y = ((pays.Length + first) / 2f - line) * height;
                var isWhole = line == 0;
                card.Child("Count")
                    .At(-14, y, 34, 32)
                    .Write(
                        isWhole ? "▦" : $"{pays.Length - line + sheet.Fewest}{(line == 1 && sheet.PayBy == PayBy.Groups ? "+" : "")}",
                        Styles.Text.Sized(Math.Min(Styles.Text.Size, height * 0.9f)).Colored(Palette.Gold)
                    );
                Amount(
                    card,
                    60,
                    y,
                    100,
                    isWhole ? sheet.WholeWindowPays[Array.IndexOf(ranks, symbols[i])] : pays[^line],
                    isWhole ? 1 : sheet.Parts,
                    height * 0.9f
                );
            }
        }
    }

    /// <summary>Windows that are won although their symbols differ.</summary>
    static void Families(SceneObject page, SlotTheme theme, SlotSheet sheet)
    {
        page.Child("Rule").At(0, 178, 860, 60).Write("", Styles.Reading).Speak("pays.familyText");
        for (var i = 0; i < sheet.Families.Length; i++)
        {
            var family = sheet.Families[i];
            // A large family is the only one of its machine.
            var width = Math.Max(460, family.Letters.Length * 180 + 40);
            var card = Card(page, (i - (sheet.Families.Length - 1) / 2f) * 476, -46, width, PageHeight - 110);
            for (var place = 0; place < family.Letters.Length; place++)
                Symbol(card, theme, sheet[sheet.NumberOf(family.Letters[place])], (place - (family.Letters.Length - 1) / 2f) * 180, 56, 1);
            card.Child("Name").At(0, -54, 420, 44).Write("", Styles.Golden.Sized(30)).Speak(family.Words);
            Amount(card, -10, -108, 110, family.Pays);
        }
    }

    static void Lines(SceneObject page, (int Index, string Item)[] lines, int cells)
    {
        var rows = (lines.Length + LinesInRow - 1) / LinesInRow;
        var height = PageHeight / rows;
        for (var i = 0; i < lines.Length; i++)
        {
            var (x, y) = ((i % LinesInRow - (LinesInRow - 1) / 2f) * 190, ((rows - 1) / 2f - i / LinesInRow) * height);
            page.Child("Number").At(x - 72, y, 34, 30).Write($"{lines[i].Index + 1}", Styles.Text.Sized(20).Colored(Palette.Gold));
            page.Child("Line").At(x + 16, y).Draw(Picture(lines[i].Item, cells));
        }
    }

    static void Rules(SceneObject page, SlotSheet sheet)
    {
        var card = Card(page, 0, 0, PageWidth - 20, PageHeight - 10);
        var place = 0;
        Fill(
            Rule(card, place++),
            sheet.PayBy switch
            {
                PayBy.Ways => "pays.ruleWays",
                PayBy.Groups => "pays.ruleGroups",
                _ => "pays.ruleLines",
            },
            sheet.Fewest
        );
        if (sheet.HasWholeWindows)
            Fill(Rule(card, place++), "pays.wholeText");
        if (sheet.FreeMultiplier > 1)
            Fill(Rule(card, place++), "pays.ruleFree", sheet.FreeMultiplier);
        if (HasJackpotsOfItsPlayer(sheet))
            Fill(Rule(card, place++), $"jackpots{sheet.Id}");
        Fill(Rule(card, place++), "pays.ruleReturn", Math.Round(sheet.Return * 100, 1));
        Rule(card, place).Owner.Add(new PayText { Key = "pays.ruleBets", Pays = 1 });
    }

    static Label Rule(SceneObject card, int place)
    {
        var y = 168 - place * 84;
        card.Child("Mark").At(-440, y, 24, 24).Draw(Look.Coin);
        return card.Child("Rule").At(18, y, 860, 76).Write("", Styles.Reading with { Across = Align.Start });
    }

    static SceneObject Card(SceneObject page, float x, float y, float width, float height)
    {
        var card = page.Child("Card").At(x, y, width, height);
        card.Draw(Look.Well);
        return card;
    }

    /// <summary>Draws a symbol as it lies on its reel.</summary>
    static void Symbol(SceneObject card, SlotTheme theme, SlotSymbol symbol, float x, float y, float size)
    {
        var item = card.Child("Symbol").At(x, y, SlotTheme.Cell.X * size, SlotTheme.Cell.Y * size);
        item.Add(new Group { Clips = true, Rounding = 12 * size });
        item.Draw(theme.Reel(isFreeGame: false));
        item.Child("Picture").Fill().Draw(theme.Symbol(symbol.Letter));
    }

    /// <param name="parts">So many of them are a bet.</param>
    static void Amount(SceneObject card, float x, float y, float width, int pays, int parts = 1, float tallest = 99) =>
        card.Child("Amount")
            .At(x, y, width, 32)
            .Write("", Styles.Amount.Sized(Math.Min(Styles.Amount.Size, tallest)))
            .Owner.Add(new PayText { Pays = pays, Parts = parts });

    static void Fill(Label label, string key, params object[] values) => label.Owner.Add(new PayText { Key = key, Values = values });

    /// <summary>A paying line on a small window.</summary>
    static Sprite Picture(string line, int rows) =>
        Look.Get($"pay line {line} {rows}", () => new Sprite(line.Length * LineCell, rows * LineCell, canvas =>
            {
                for (var cell = 0; cell < line.Length * rows; cell++)
                {
                    var (reel, row) = (cell / rows, cell % rows);
                    canvas.Fill(
                        SKRect.Create(reel * LineCell + 1, row * LineCell + 1, LineCell - 2, LineCell - 2),
                        5,
                        row == line[reel] - '0' ? Palette.Gold : SKColors.White.WithAlpha(36)
                    );
                }
            }));
}
