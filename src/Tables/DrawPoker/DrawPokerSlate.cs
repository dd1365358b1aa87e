/*
 * Builds the pay table above the cards, the red, black and jackpot plates beside it, and the word
 * for a lost deal. Build makes the lights of the bet columns first, then the names and amounts,
 * then the plates, and passes what it gathered to the three components of the record. Cell and
 * Plate return a Tip, an animation paired with a light, and hand on their amount labels as they
 * go, so the order of the calls settles the index of a label. Lights and animations start switched
 * off.
 */
using BetGameModule;
using Zelk.Sheets;
using Tip = DragonTigerWinTipsController.Tip;

/// <summary>What stands on the slate above the cards, and on the plates beside it.</summary>
public sealed record DrawPokerSlate(DragonTigerOddsTable Odds, DragonTigerBetController Bets, DragonTigerWinTipsController Tips)
{
    /// <summary>
    /// A margin of 16 is left at either side and 14 above and below: 280 + 5 * 104 + 32 = 832 wide,
    /// 11 * 20 + 28 = 248 high. The 5 counts bet columns and the 11 the entries of Hands, so one
    /// more of either needs a change here too.
    /// </summary>
    const float RowHigh = 20,
        NameWide = 280,
        BetWide = 104,
        Wide = NameWide + 5 * BetWide + 32,
        High = 11 * RowHigh + 28;

    /// <summary>The hands, the best first. Those that are called out have their names for keys.</summary>
    public static readonly string[] Hands =
    [
        "正同花大順",
        "五鐵",
        "同花大順帶鬼牌",
        "同花順",
        "鐵支",
        "poker.fullHouse",
        "poker.flush",
        "poker.straight",
        "poker.three",
        "poker.twoPairs",
        "poker.highPair",
    ];

    /// <summary>Said over the cards when they have brought nothing.</summary>
    public required SceneObject Lost { get; init; }

    public void Tell(bool isLost) => Lost.Active = isLost;

    public static DrawPokerSlate Build(SceneObject scene, Managers managers)
    {
        var slate = scene.Child("Slate").At(-94, 110, Wide, High);
        slate.Draw(DrawPokerLook.Slate(Wide, High));
        var columns = DrawPokerSheet.Sheet.Bets.Length;
        // The outer index is the bet, the inner one the hand. These lights are made before the
        // cells so that they lie under the text.
        Image[][] chosen =
        [
            .. Enumerable
                .Range(0, columns)
                .Select(column =>
                    Hands
                        .Select((_, row) => Light(slate, row, NameWide + (column + 0.5f) * BetWide, BetWide, DrawPokerLook.Column))
                        .ToArray()
                ),
        ];
        // Cell and Plate fill these lists as a side effect, so they may be copied only after the
        // arrays below are complete.
        var (amounts, awards) = (new List<Label>(), new List<Label>());
        Tip[] names = [.. Hands.Select((key, row) => Cell(slate, row, NameWide / 2, NameWide - 8, Align.Start, label => label.Speak(key)))];
        // The inner ToArray finishes one column before the next begins, so amounts runs column by
        // column: column 2, row 3 lands at 2 * 11 + 3 = 25.
        Tip[][] cells =
        [
            .. Enumerable
                .Range(0, columns)
                .Select(column =>
                    Hands
                        .Select((_, row) => Cell(slate, row, NameWide + (column + 0.5f) * BetWide, BetWide - 6, Align.Middle, amounts.Add))
                        .ToArray()
                ),
        ];
        // Red comes before black in figures and, through the same calls, in awards; the two must
        // keep the same order.
        Tip[] figures =
        [
            Plate(scene, 196, DragonTigerLook.Dragon, "poker.red", awards),
            Plate(scene, 112, DragonTigerLook.Tiger, "poker.black", awards),
        ];
        Jackpot(JackpotPlates.Begin(scene, managers));
        return new(
            slate.Add(
                new DragonTigerOddsTable
                {
                    Multi = DrawPokerSheet.Pays,
                    DTMulti = DrawPokerSheet.Awards,
                    ScoreText = [.. amounts],
                    DT = [.. awards],
                }
            ),
            slate.Add(new DragonTigerBetController { BetClassTip = chosen }),
            slate.Add(
                new DragonTigerWinTipsController
                {
                    TipsAward = names,
                    TipsObject = cells,
                    TipsDT = figures,
                }
            )
        )
        {
            Lost = Word(scene),
        };
    }

    /// <summary>
    /// The word stays hidden until Tell(true).
    /// </summary>
    static SceneObject Word(SceneObject scene)
    {
        var word = scene.Child("Lost").At(0, -124, 460, 38);
        word.Add(new Group { Layer = 2, Touchable = false });
        word.Draw(TableLook.Plate);
        word.Child("Text").Fill(12, 0, 12, 0).Write("", Styles.Text.Sized(20)).Speak("poker.lost");
        word.Active = false;
        return word;
    }

    /// <summary>
    /// Takes x as the middle of the light, counted from inside the left margin, and turns it into a
    /// place counted from the slate's centre. Column 0 has x = 332, which gives 332 + 16 - 416 =
    /// -68; row 0 lies at 100 and row 10 at -100.
    /// </summary>
    static Image Light(SceneObject slate, int row, float x, float width, Sprite sprite)
    {
        var light = slate.Child("Light").At(x + 16 - Wide / 2, High / 2 - 14 - (row + 0.5f) * RowHigh, width, RowHigh).Draw(sprite);
        // Just the image is switched off, not its object, because Cell hangs its text under that
        // object.
        light.Enabled = false;
        return light;
    }

    /// <summary>
    /// The caller's write decides what becomes of the label: names get their key, amounts go into
    /// the list.
    /// </summary>
    static Tip Cell(SceneObject slate, int row, float x, float width, Align across, Action<Label> write)
    {
        var light = Light(slate, row, x, width, DrawPokerLook.Row);
        var text = light.Owner.Child("Text").Fill(8, 0, 8, 0);
        // It grows from where it begins.
        if (across == Align.Start)
            text.Pivot = new Vector2(0, 0.5f);
        write(text.Write("", Styles.Text.Sized(15) with { Across = across }));
        return new(text.Add(new StateMachine { Controller = DrawPokerEffects.Chalk, Enabled = false }), light);
    }

    /// <summary>
    /// The key names the object and is also the text it speaks. Here the animation moves the head,
    /// not the text as in Cell.
    /// </summary>
    static Tip Plate(SceneObject scene, float y, Sprite head, string key, List<Label> awards)
    {
        var plate = scene.Child(key).At(482, y, 236, 70);
        plate.Draw(DrawPokerLook.Slate(236, 70));
        var light = plate.Child("Light").Fill(8, 8, 8, 8).Draw(DrawPokerLook.Row);
        light.Enabled = false;
        var figure = plate.Child("Head").At(-78, 2, 76, 76);
        figure.Draw(head);
        plate.Child("Name").At(36, 14, 130, 22).Write("", Styles.Small.Sized(15)).Speak(key);
        awards.Add(plate.Child("Amount").At(36, -11, 130, 30).Write("", Styles.Golden.Sized(24)));
        return new(figure.Add(new StateMachine { Controller = DrawPokerEffects.Chalk, Enabled = false }), light);
    }

    static void Jackpot(SceneObject pools)
    {
        var plate = pools.Child("Jackpot").At(482, 28, 236, 70);
        plate.Draw(DrawPokerLook.Slate(236, 70));
        plate.Child("Seal").At(-82, 0, 46, 46).Draw(DrawPokerLook.Seal);
        plate.Child("Name").At(30, 14, 150, 22).Write("", Styles.Small.Sized(15)).Speak("poker.seals");
        var amount = plate.Child("Amount").At(30, -11, 150, 30).Write("", Styles.Golden.Sized(23));
        // A pool of zero or less leaves the plate blank; others are shown in whole numbers with
        // grouped digits.
        plate.Add(new JackpotProxy())._OnScore.To(amount, static (label, score) => label.Text = score > 0 ? score.ToString("N0") : "");
    }
}
