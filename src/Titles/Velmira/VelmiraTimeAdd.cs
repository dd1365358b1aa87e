/*
 * Lets the player choose a curtain and shows how many further rounds he gets. Play covers the
 * board, starts the clock and leaves Await waiting on a hold. A pick, by hand or by the clock,
 * goes from the board to the item's SelectObj, and the item's _NextRoundResult leads to
 * ItemSelect, which starts Show. Show opens the chosen curtain and then the others, and releases
 * the hold, after which Await hides the stage and raises _OnStop. The number of rounds is read
 * from HoldSpinData, so the choice decides only which curtain shows it.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Three small curtains. Behind the one that the player opens are the further rounds that he is given; then he sees the
/// others.
/// </summary>
public sealed class Velmira_BonusGameTimeAddSelectPlayer : Component
{
    /// <summary>How long all of them are seen.</summary>
    public required float _SelectShowTime;

    /// <summary>
    /// _OnStart comes when the stage is shown and _OnStop after it is hidden again, so whoever
    /// waits for _OnStop can go on at once.
    /// </summary>
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    public required PickBoard Board { get; init; }

    public required Velmira_BonusGameSelectItem[] Items { get; init; }

    /// <summary>Holds all that is seen.</summary>
    public required SceneObject Stage { get; init; }

    /// <summary>Chooses for whoever doesn't.</summary>
    public required PickClock Countdown { get; init; }

    /// <summary>
    /// Closed by Play and released at the end of Show. It is what ties the two routines together.
    /// </summary>
    readonly Hold _select = new();

    public static Velmira_BonusGameTimeAddSelectPlayer Build(SceneObject scene)
    {
        var item = scene.Child("Curtains").Fill();
        item.Add(new Group { Layer = 30 });
        var stage = item.Child("Stage").Fill();
        stage.Curtain();
        var question = stage.Child("Question").At(0, 190, 1000, 70).Write("", Styles.Title.Sized(44)).Speak("velmira.pick");
        var board = item.Add(
            new PickBoard
            {
                Items = [.. Enumerable.Range(0, VelmiraSheet.Curtains.Length).Select(place => Curtain(stage, place))],
                Face = Open,
                Question = question.Owner,
                AutomaticAfter = 0,
            }
        );
        // An item's index is its place on the board. The handler of OnPick finds the item by that
        // place, and Show uses the index to tell the chosen one from the rest, so the order must
        // not change.
        Velmira_BonusGameSelectItem[] items =
        [
            .. board.Items.Select(
                (curtain, place) => curtain.Owner.Add(new Velmira_BonusGameSelectItem { _selectItemIndex = place, Board = board })
            ),
        ];
        var player = item.Add(
            new Velmira_BonusGameTimeAddSelectPlayer
            {
                Board = board,
                Items = items,
                Stage = stage,
                Countdown = PickClock.Build(scene, 10),
                _SelectShowTime = 2.6f,
            }
        );
        player.Countdown.OnOver.To(player, static p => p.RandSelectItem());
        board.OnPick.To(place => items[place].SelectObj());
        foreach (var choice in items)
            choice._NextRoundResult.To(player, static (p, place) => p.ItemSelect(place));
        // Hidden only when everything is built, and shown again by Play.
        stage.Active = false;
        return player;
    }

    public void Play()
    {
        Stage.Active = true;
        Board.Cover(Closed);
        _OnStart.Raise();
        Board.Open();
        Countdown.Begin();
        // Must come before Await starts: after an earlier turn the hold is still released, and
        // Await would pass it at once and count down to hiding the stage.
        _select.Close(waits: true);
        Run(Await());
    }

    /// <summary>Chance opens one.</summary>
    public void RandSelectItem() => Board.PickByChance();

    public void ItemSelect(int itemIndex)
    {
        // Stops the clock first, so that it can't pick a second curtain while the first one opens.
        Countdown.Stop();
        Run(Show(itemIndex));
    }

    /// <summary>All of them are open.</summary>
    public void IsIsSelectEndState(bool state = true) => _select.Close(waits: !state);

    IEnumerator<Wait> Await()
    {
        // The time for looking counts from the release of the hold, not from the pick.
        yield return _select.Passed;
        yield return Wait.Seconds(_SelectShowTime);
        Stage.Active = false;
        _OnStop.Raise();
    }

    IEnumerator<Wait> Show(int chosen)
    {
        var added = HoldSpinData.Instance.Added_Times;
        // What the other curtains show is whatever the sheet holds besides the number won: with 1,
        // 2 and 3 on the sheet and 2 won, 1 and 3 remain. This rests on the sheet's numbers being
        // distinct and the won one being among them, as Where drops all equal ones and Zip stops
        // at the shorter list.
        int[] others = [.. VelmiraSheet.Curtains.Where(rounds => rounds != added)];
        // Shuffles the new array in place, so the sheet keeps its order.
        World.Chance.Shuffle<int>(others);
        yield return Wait.For(Items[chosen].PlaySelect(added));
        yield return Wait.Seconds(0.5);
        // These are started without waiting for them to end, 0.07 seconds apart, so their
        // movements overlap. The chosen one above is waited for.
        foreach (var (item, rounds) in Items.Where(item => item._selectItemIndex != chosen).Zip(others))
        {
            Run(item.PlayNonSelect(rounds));
            yield return Wait.Seconds(0.07);
        }

        IsIsSelectEndState();
    }

    static Button Curtain(SceneObject stage, int place)
    {
        // Place 1 is the middle: places 0, 1 and 2 stand at -290, 0 and 290, with gaps of 40
        // between curtains 250 wide.
        var item = stage.Child($"Curtain {place}").At((place - 1) * 290, -20, 250, 300);
        item.Draw(Closed);
        return item.Add(new Button());
    }

    static Sprite Closed => Look.Get("Velmira curtain", static () => Booth(static canvas =>
            {
                // Two halves of 99 meet at 125, the middle of the booth.
                VelmiraSymbols.Drape(canvas, SKRect.Create(26, 52, 99, 214), 5);
                VelmiraSymbols.Drape(canvas, SKRect.Create(125, 52, 99, 214), 5);
            }));

    /// <summary>
    /// The picture depends on the number, so the number is part of the name under which it is
    /// looked up.
    /// </summary>
    static Sprite Open(int rounds) => Look.Get($"Velmira curtain {rounds}", () => Booth(canvas =>
            {
                canvas.FillDown(SKRect.Create(26, 52, 198, 214), 4, Palette.Of(0x2A4A9A), Palette.Of(0x5A8AD0), Palette.Of(0xFFE0A0));
                VelmiraSymbols.Drape(canvas, SKRect.Create(26, 52, 34, 214), 3);
                VelmiraSymbols.Drape(canvas, SKRect.Create(190, 52, 34, 214), 3);
                // Centres the row of rosettes on 125: three stand at 75, 125 and 175, two at 100
                // and 150. The division must be by 2f, or an even count would be shifted.
                for (var i = 0; i < rounds; i++)
                    canvas.Thing(125 + (i - (rounds - 1) / 2f) * 50, 214, 0.36f, 0, VelmiraSymbols.Ink, VelmiraSymbols.Rosette);
                canvas.LargeText(
                    $"+{rounds}",
                    125,
                    166,
                    96,
                    VelmiraSymbols.Ink,
                    SKColors.White,
                    Palette.Of(0xFFF0A0),
                    Palette.Of(0xFFB01E)
                );
            }));

    /// <summary>A stage of its own, with a gilded arch.</summary>
    static Sprite Booth(Action<SKCanvas> inside) => new(250, 300, canvas =>
        {
            canvas.FillDown(SKRect.Create(10, 30, 230, 262), 12, VelmiraSymbols.Gold);
            canvas.Fill(SKRect.Create(24, 50, 202, 218), 5, Palette.Of(0x14040C));
            // Painted between the dark opening and the arch, so valance and floor cover its upper
            // and lower edges. It uses the booth's own measure, where the opening runs from 24 to
            // 226 and from 50 to 268.
            inside(canvas);
            canvas.Shape(
                "M4 58 C10 18 70 4 125 4 C180 4 240 18 246 58 C220 74 198 52 172 66 C150 78 100 78 78 66 C52 52 30 74 4 58 Z",
                Palette.Of(0xE0305A),
                Palette.Of(0x8A1440),
                Palette.Of(0x4A0820)
            );
            canvas.Stroke("M4 58 C30 74 52 52 78 66 C100 78 150 78 172 66 C198 52 220 74 246 58", Palette.Of(0xF4C870), 5);
            canvas.Star(125, 34, 5, 17, 7, Palette.Of(0xFFE08A));
            canvas.FillDown(SKRect.Create(2, 266, 246, 30), 8, Palette.Of(0xB87838), Palette.Of(0x5A2E14));
        });
}
