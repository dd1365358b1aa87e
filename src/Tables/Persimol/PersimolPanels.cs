/*
 * Lays out the panels around the dice as scene objects and hands back typed views of them, which
 * other classes fill in. While the table is assembled, PersimolScene passes the list to the show
 * and to PersimolRecord, and the result pages to the show and to PersimolResultTable. BuildHistory
 * instead returns a delegate through which each new history reaches its two pages. Throw rows and
 * result panels start inactive until there is something to show. Positions are offsets from the
 * middle of the parent, with y growing upwards.
 */
using BetGameModule;
using Zelk.Sheets;

/// <summary>What stands beside the dice: the last throws, the results of a round, what pays what, and the past.</summary>
public static class PersimolPanels
{
    /// <summary>
    /// The size the history panel has to have: BuildHistory places its page button by half of it,
    /// at (270, 122) from the middle. In a panel of another size the button would leave its corner.
    /// </summary>
    public static readonly Vector2 HistorySize = new(600, 300);

    /// <summary>
    /// Sets the rows of the strip beside the dice and of the trend page alike. PersimolRecord reads
    /// it back as Rows.Length, so a longer strip takes in more of the past by itself; only the
    /// spacing of the rows must then be fitted to the height.
    /// </summary>
    const int StripLength = 10;

    /// <summary>The last throws on the left, and on the right this one and all of a long round.</summary>
    public static ThrowList BuildList(SceneObject stage)
    {
        // Ten rows, 23.6 apart and 22 high, run from 106.5 down to -105.9 and so just fill the
        // height of 240.
        var strip = stage.Child("Last throws").At(-443, -4, 146, 240);
        strip.Draw(TableLook.Plate);
        var current = stage.Child("This throw").At(443, 84, 146, 70);
        current.Draw(TableLook.Plate);
        // Room for the throws of a long round: 21.5 apart, nine slots run from 86 to -86 within
        // the height of 194, and a tenth would hang out below.
        var slots = stage.Child("FaFaFaRecord").At(443, -50, 146, 194);
        // The order of the rows matters: PersimolRecord shifts the list and writes the newest
        // throw into the last row, which lies at the bottom, and it fills a loaded history from
        // there upwards.
        return new()
        {
            Rows =
            [
                .. Enumerable
                    .Range(0, StripLength)
                    .Select(row => Hidden(ThrowRow.Build(strip.Child($"Throw {row}").At(0, 106.5f - row * 23.6f, 138, 22), 20))),
            ],
            CurrentRecord = Hidden(ThrowRow.BuildLarge(current)),
            FaFaFaRecordDice =
            [
                .. Enumerable
                    .Range(0, PersimolData.Throws)
                    .Select(slot =>
                        Hidden(ThrowRow.Build(slots.Child($"Throw {slot}").At(0, 86 - slot * 21.5f, 90, 21), 20, isNamed: false))
                    ),
            ],
        };
    }

    /// <summary>The covered dice, with the seconds in which one can bet on them.</summary>
    public static SceneObject BuildClock(SceneObject stage)
    {
        var item = stage.Child("Seconds").At(446, -6, 150, 150);
        item.Child("Light").At(0, 10, 200, 170).Draw(Look.Light).Color = Palette.Of(0xFFB040).WithAlpha(90);
        item.Child("Dice").At(0, 16, 168, 120).Draw(PersimolLook.Covered);
        // The text in here must stay the only label of the item, because PersimolScene looks for
        // the countdown label by its type and could pick up another one instead.
        var left = item.Child("Left").At(0, -58, 66, 38);
        left.Draw(TableLook.Plate);
        left.Child("Text").Fill(4, 2, 4, 2).Write("", Styles.Golden.Sized(24));
        return item;
    }

    /// <summary>
    /// ResultPages.Open picks the panel by its index: 0 for a plain round, plus 1 for special dice,
    /// plus 2 for several throws, so 3 is both. Awards are kept in hundredths with the stake
    /// included: 250 becomes 2.5 here, while the pay table shows the same award as 1.5 : 1.
    /// </summary>
    public static ResultPages BuildResults(SceneObject stage) =>
        new()
        {
            ResultMulti = [.. PersimolSheet.Awards.Select(static pays => pays / 100f)],
            ResultObject = [.. Enumerable.Range(0, 4).Select(kind => Results(stage.Child($"Result {kind}").At(0, 0, 700, 300)))],
        };

    /// <summary>What pays what, and how much may be bet there.</summary>
    public static TablePaper BuildPayTable(TableParts parts)
    {
        var paper = TablePaper.Build(parts.Scene, "Pay table", "📋", 1, 4, new Vector2(620, 450));
        var panel = paper.Owner;
        panel.AsPanel(Palette.Wine);
        panel.Child("Title").At(0, 195, 560, 36).Write("", Styles.Golden.Sized(26)).Speak("pay.title");
        (string Name, int[] Awards)[] rows =
        [
            ("table.diceTriple", [0]),
            ("table.dice4-17", [1]),
            ("table.dice5-16", [2]),
            ("table.dice6-15", [3]),
            ("table.diceStraight", [8]),
            ("table.dice7-14", [9]),
            ("table.dicePair", [10]),
            ("dice.faces", [11, 12, 13]),
            ("dice.halves", [4]),
        ];
        // The formatter of the row before. It outlives the loop's turn so that 6 and 15 can share
        // the limit of 5 and 16, which is why these two rows must stay next to each other in this
        // order.
        TextFormator? told = null;
        for (var i = 0; i < rows.Length; i++)
        {
            // Nine rows, 30 apart, run from 157 to -83. A tenth would reach down into the rule
            // below, whose top edge is at -101.
            var row = panel.Child(rows[i].Name).At(0, 157 - i * 30, 560, 28);
            row.Draw(Look.Well);
            row.Child("Name").At(-130, 0, 280, 26).Write("", Styles.Left.Sized(17)).Speak(rows[i].Name);
            // Takes the stake of 100 off each award, so 200 reads "1 : 1". The faces have three
            // awards and list them with dots between. The invariant culture keeps the decimal
            // point the same in all languages.
            row.Child("Pays")
                .At(100, 0, 170, 26)
                .Write(
                    string.Join(
                        " · ",
                        rows[i]
                            .Awards.Select(static award =>
                                ((PersimolSheet.Awards[award] - 100) / 100f).ToString(System.Globalization.CultureInfo.InvariantCulture)
                            )
                    ) + " : 1",
                    Styles.Golden.Sized(18)
                );
            var limit = row.Child("Limit").At(226, 0, 100, 26).Write("", Styles.Small.Sized(15));
            // As much as on 5 and 16 may lie on 6 and 15.
            if (told is null || rows[i].Awards is not [PersimolSheet.SixOrFifteen])
                told = row.Add(new TextFormator { _Format = "≤ {0:N0}" });
            // Each label listens to the formatter chosen above, so one limit told to a shared
            // formatter is written into two rows.
            told._OnFormat.To(limit, static (label, text) => label.Text = text);
        }

        panel.Child("Rule").At(0, -156, 560, 110).Write("", Styles.Reading.Sized(15)).Speak("dice.rule");
        return paper;
    }

    /// <summary>Two pages: what is rare and how the halves share out, and every throw with its counts.</summary>
    public static Action<Dictionary<string, object?>> BuildHistory(SceneObject panel)
    {
        panel.AsPanel(Palette.Wine);
        // Both pages fill the whole panel and lie on top of each other, so just one of them may be
        // active at a time.
        var (trend, detail) = (panel.Child("Trend").Fill(), panel.Child("Detail").Fill());
        var (history, list) = (Trend(trend, [panel, trend, detail]), Detail(detail));
        // The trend page comes first. The button reads this flag to tell which page is open, so
        // the first click leads to the details.
        detail.Active = false;
        panel
            .IconButton("🎲", HistorySize.X / 2 - 30, HistorySize.Y / 2 - 28, 30)
            .OnClick.To(() =>
            {
                // Going back is left to the history component, which knows the panel and both
                // pages; going on is a plain swap of the two flags.
                if (detail.Active)
                    history.Open();
                else
                    (trend.Active, detail.Active) = (false, true);
            });
        // Both pages are fed from the same data whichever is open, so turning the page needs no
        // new request.
        return told =>
        {
            history.GetPersimolHistory(told);
            list.SetHistory(told);
        };
    }

    static PersimolHistory Trend(SceneObject page, SceneObject[] pages)
    {
        // The order of these keys settles which digits belong to which count, as the labels are
        // handed over in one flat list.
        string[] rare = ["dice.noTriple", "dice.noGold", "dice.noChain"];
        List<Label> digits = [];
        for (var i = 0; i < rare.Length; i++)
        {
            page.Child(rare[i]).At(-196, 112 - i * 40, 170, 34).Write("", Styles.Left.Sized(16)).Speak(rare[i]);
            for (var place = 0; place < 3; place++)
            {
                // Digits are added row by row from left to right, so the digit at a place has the
                // index i * 3 + place: the last digit of the second row is number 5.
                var box = page.Child($"Digit {i} {place}").At(-84 + place * 27, 112 - i * 40, 25, 34);
                box.Draw(Look.Well);
                digits.Add(box.Child("Text").Fill().Write("0", Styles.Golden.Sized(22)));
            }
        }

        // Without a given position, Share uses the left part of the page: a middle of -146 and a
        // width of 270 make a bar from -281 to -11, clear of the throws on the right.
        var (size, odd) = (Share(page, "Big", "Small", -20, Tone.Red), Share(page, "Odd", "Even", -84, Tone.Blue));
        var rows = page.Child("Throws").At(142, -10, 250, 260);
        // Texts and bars go over as arrays without names: big, small, odd, even, and then the bar
        // of each pair. Swapping entries would put a share under the wrong name.
        return page.Add(
            new PersimolHistory
            {
                ProportionText = [size.One, size.Other, odd.One, odd.Other],
                ProportionImage = [size.Bar, odd.Bar],
                SwitchObject = pages,
                CountText = [.. digits],
                DiceResultParent = rows,
                DiceResult =
                [
                    .. Enumerable
                        .Range(0, StripLength)
                        .Select(row => Hidden(ThrowRow.Build(rows.Child($"Throw {row}").At(0, 118 - row * 26, 170, 25), 23))),
                ],
            }
        );
    }

    static (Label One, Label Other, Image Bar) Share(
        SceneObject page,
        string one,
        string other,
        float y,
        Tone tone,
        float x = -146,
        float width = 270
    )
    {
        // All places follow from the two ends of the bar. With the details' middle of 212 and
        // width of 150 they are 137 and 287, still inside the panel's half width of 300.
        var (left, right) = (x - width / 2, x + width / 2);
        var bar = page.Bar(tone, x, y - 12, width, 14);
        // The two names also complete the wording keys, "Big" giving "table.diceBig", so they
        // cannot be changed freely.
        page.Child($"{one} name").At(left + 35, y + 10, 70, 24).Write("", Styles.Left.Sized(16)).Speak($"table.dice{one}");
        page.Child($"{other} name")
            .At(right - 35, y + 10, 70, 24)
            .Write("", Styles.Left.Sized(16) with { Across = Align.End })
            .Speak($"table.dice{other}");
        return (
            page.Child($"{one} share").At(left + width * 0.37f, y - 34, 66, 24).Write("", Styles.Text.Sized(15)),
            page.Child($"{other} share").At(right - width * 0.37f, y - 34, 66, 24).Write("", Styles.Text.Sized(15)),
            bar
        );
    }

    static PersimolDetail Detail(SceneObject page)
    {
        var view = page.List(-70, 0, 400, 272, 3);
        var (size, odd) = (Share(page, "Big", "Small", 60, Tone.Red, 212, 150), Share(page, "Odd", "Even", -40, Tone.Blue, 212, 150));
        // The component has to exist before the wiring below, since the events are its own
        // members. Its rows come from a pool that has DetailRow build them.
        var detail = page.Add(
            new PersimolDetail
            {
                scrollbar = view,
                _root = view.Content,
                _SizeBar = size.Bar,
                _OddEvenBar = odd.Bar,
                _element = page.Child("Rows").Add(new Pool { Template = "Throw", Build = DetailRow }),
            }
        );
        // Pairs each count with its label; the label is passed along as the listener's target, so
        // the static lambda captures nothing.
        foreach (
            var (told, label) in new[]
            {
                (detail._BigEvent, size.One),
                (detail._SmallEvent, size.Other),
                (detail._OddEvent, odd.One),
                (detail._EvenEvent, odd.Other),
            }
        )
            told.To(label, static (l, count) => l.Text = $"{count}");
        foreach (
            var (told, key, i) in new[]
            {
                (detail._NoBaoTsu, "dice.noTriple", 0),
                (detail._NoJinSanGuo, "dice.noGold", 1),
                (detail._NoFaFaFa, "dice.noChain", 2),
            }
        )
        {
            page.Child(key).At(196, -96 - i * 18, 120, 18).Write("", Styles.Left.Sized(13)).Speak(key);
            told.To(page.Child($"{key} count").At(272, -96 - i * 18, 34, 18).Write("", Styles.Golden.Sized(14)), static (l, count) =>
                l.Text = $"{count}"
            );
        }

        // Takes the scene object and not the label, because the whole line is switched: off when
        // the list is set up, on when there is no record.
        var none = page.Child("None").At(-70, 0, 340, 40).Write("", Styles.Text.Sized(18)).Speak("table.noHistory").Owner;
        detail._OnInit.To(none, static n => n.Active = false);
        detail._OnRecordNone.To(none, static n => n.Active = true);
        return detail;
    }

    static void DetailRow(SceneObject item)
    {
        item.Size = new Vector2(360, 40);
        item.Draw(Look.Well);
        // The sprites carry keys as text: faces "1" to "6", and the marks "1" for big, "2" for
        // small and "3" for triple, taken from their place in the array. Changing the order of the
        // marks changes their keys.
        var row = item.Add(
            new PersimolDetailContent
            {
                _whiteDiceInfo = FacesIn(1),
                _RedDiceInfo = FacesIn(2),
                _GoldDiceInfo = FacesIn(3),
                _CompareInfo =
                [
                    .. new[] { "big", "small", "triple" }.Select(
                        static (mark, i) => new PersimolDetailContent.PersimolDetailDiceInfo($"{i + 1}", PersimolLook.Mark(mark))
                    ),
                ],
            }
        );
        // One image for each die, at -140, -98 and -56, each following the event with that die's
        // sprite.
        foreach (var (told, i) in new[] { row._Dice1, row._Dice2, row._Dice3 }.Select(static (told, i) => (told, i)))
            item.Child($"Die {i}").At(-140 + i * 42, 0, 36, 36).Add(new Image()).Follow(told);
        row._OnNumber.To(item.Child("Sum").At(20, 0, 60, 34).Write("", Styles.Golden.Sized(24)), static (label, sum) =>
            label.Text = $"{sum}"
        );
        item.Child("Mark").At(110, 0, 34, 34).Add(new Image()).Follow(row._Compare);
    }

    /// <summary>
    /// The colour is the same number as a round's multiplier: 1 for white, 2 for red, 3 for gold.
    /// ResultPages passes the multiplier to FaceOf in just this way.
    /// </summary>
    static PersimolDetailContent.PersimolDetailDiceInfo[] FacesIn(int colour) =>
        [
            .. Enumerable
                .Range(1, 6)
                .Select(pips => new PersimolDetailContent.PersimolDetailDiceInfo($"{pips}", DiceLook.FaceOf(pips, colour)!)),
        ];

    /// <summary>
    /// Switches the row off and returns it, so that it can wrap a builder inside a collection
    /// expression. PersimolRecord.HistorySet switches a row on again when it writes a throw there.
    /// </summary>
    static ThrowRow Hidden(ThrowRow row)
    {
        row.Owner.Active = false;
        return row;
    }

    static ResultPanel Results(SceneObject panel)
    {
        panel.AsPanel(Palette.Wine);
        var title = panel.Child("Title").At(0, 128, 640, 34).Write("", Styles.Golden.Sized(24));
        var grid = panel.Child("Awards").At(0, -16, 660, 240);
        // ResultPages.Light works out the panel's height from the same number of columns and a row
        // height of 78, which is this cell's 72 plus the gap of 6. Change these together. Six
        // cells and five gaps take 654 of the 660 in width.
        grid.Add(
            new GridLayout
            {
                Columns = ResultPages.Columns,
                Cell = new Vector2(104, 72),
                Spacing = new Vector2(6, 6),
                Across = Align.Middle,
                Down = Align.Middle,
            }
        );
        // An item's index must be its award's number, because ResultPages reaches for items, odds
        // and hits by the same index.
        AwardItem[] items =
        [
            .. Enumerable.Range(0, PersimolSheet.Awards.Length).Select(award => Item(grid.Child($"Award {award}"), award)),
        ];
        panel.Active = false;
        return new(panel, title, grid, items);
    }

    /// <summary>Its name, or its face one to three times; how often it came, and what it pays.</summary>
    static AwardItem Item(SceneObject item, int award)
    {
        item.Size = new Vector2(104, 72);
        item.Draw(PersimolLook.Award(0));
        Image? die = null;
        if (award < PersimolSheet.FirstFace)
            item.Child("Name").At(0, 20, 94, 26).Write("", Styles.Text.Sized(18)).Speak($"table.{PersimolSheet.Sheet.Spots[award].Key}");
        else
        {
            // Every face has three awards in a row, for one, two and three dice. The award at
            // FirstFace + 7 gives face 7 / 3 = 2, the third one, and count 7 % 3 + 1 = 2, shown as
            // "×2".
            var (face, count) = ((award - PersimolSheet.FirstFace) / 3, (award - PersimolSheet.FirstFace) % 3 + 1);
            // A count needs room at its right, so the die moves left for it and stands in the
            // middle when alone.
            die = item.Child("Die").At(count > 1 ? -14 : 0, 19, 28, 28).Draw(DiceLook.Faces[face]);
            if (count > 1)
                item.Child("Count").At(20, 19, 40, 26).Write($"×{count}", Styles.Text.Sized(19));
        }

        var hits = item.Child("Hits").At(-27, -25, 46, 18).Write("", Styles.Small.Sized(13));
        var times = item.Child("Times").At(23, -25, 52, 18).Write("", Styles.Small.Sized(13).Colored(Palette.Of(0xFF9A8A)));
        // An award with a name has no die and passes null, which ResultPages.Write checks before
        // it changes the sprite to the colour of the round.
        return new(item, die, hits, item.Child("Odds").At(0, -5, 94, 24).Write("", Styles.Golden.Sized(20)), times);
    }
}
