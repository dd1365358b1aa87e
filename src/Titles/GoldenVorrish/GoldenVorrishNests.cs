/*
 * Sets up two scenes in which something is picked against a clock. BuildChoice shows one card for
 * each bonus game, stores the picked card's place in BonusID and hands it to parts.Choose after a
 * short wait. Build lines up the baskets and ties their player component to parts.Rounds: the
 * player asks for a round, gets the answer back, and leads on to the next round or the finish.
 * Both methods are mostly event wiring, while the look of a pick comes from the Card and Covered
 * controllers.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Builds the scene where the player chooses a bonus game, and the first of these: four covered baskets.
/// </summary>
static class GoldenVorrishNests
{
    const string Cloth = "Cloth";

    /// <summary>The eggs in a basket, by what it is worth.</summary>
    static readonly SKColor[][] Eggs =
    [
        [],
        [Palette.Of(0xFFF0DC), Palette.Of(0xF0D0B0), Palette.Of(0xFFF0DC)],
        [Palette.Of(0x9AD0F8), Palette.Of(0x7AB8F0), Palette.Of(0x9AD0F8)],
        [Palette.Of(0xFFCC3A), Palette.Of(0xFFB81E), Palette.Of(0xFFCC3A)],
    ];

    /// <summary>
    /// No transition leads back to Idle, so a card keeps its picked or passed-over look. The picked
    /// card grows for 0.35 seconds and then holds its size for the rest of the 1.1, the same time
    /// that Leave waits.
    /// </summary>
    static readonly Controller Card = new Controller()
        .State("Idle", new Clip(3, loops: true).Move(Motions.Slide(0, 0, 0, 9, Eases.Hump)))
        .State("Select", new Clip(1.1f).Move(Motions.Scale(1, 1.14f, Eases.Back), length: 0.35f))
        .State("NoSelect", new Clip(0.4f).Move(Motions.Scale(1, 0.84f)).Move(Motions.Fade(1, 0.35f)))
        .On("Select", to: "Select")
        .On("NoSelect", to: "NoSelect");

    /// <summary>
    /// Finds its parts by name, so AddBasket must give the item children called Cloth, Inside, Won
    /// and Left, and a Burst somewhere below it. For a picked basket the order is: shake until 0.5,
    /// draw the cloth up and away until 0.9, throw sparks at 0.55, and fade the texts in from 0.6.
    /// IsOpen is set at 1.25, just before the clip ends at 1.3 and well after the cloth has gone.
    /// NoSelect lifts the cloth too, but leaves IsOpen and the texts alone.
    /// </summary>
    static readonly Controller Covered = new Controller()
        .State("Idle", new Clip(2.6f, loops: true).Move(Motions.Swing(1.5f)))
        .State(
            "Select",
            new Clip(1.3f)
                .Move(Motions.Shake(10), length: 0.5f)
                .Move(Cloth, Motions.Slide(0, 0, 0, 210), 0.5f, 0.4f)
                .Move(Cloth, Motions.Fade(1, 0), 0.5f, 0.4f)
                .Move("Inside", Motions.Pulse(0.2f), 0.5f, 0.5f)
                .Move("Won", Motions.Fade(0, 1), 0.6f, 0.2f)
                .Move("Left", Motions.Fade(0, 1), 0.6f, 0.2f)
                .At(0.55f, static item => item.Find<Burst>()!.Emit(24))
                .At<GoldenVorrish_BonusGameAItem>(1.25f, static basket => basket.IsOpen = true)
        )
        .State(
            "NoSelect",
            new Clip(0.6f).Move(Cloth, Motions.Slide(0, 0, 0, 120)).Move(Cloth, Motions.Fade(1, 0)).Move(Motions.Scale(1, 0.86f))
        )
        .On("Select", to: "Select")
        .On("NoSelect", to: "NoSelect");

    static Sprite Cover =>
        Look.Get("GoldenVorrish cloth", static () =>
            new Sprite(240, 220, static canvas => canvas.Thing(120, 118, 1.5f, 0, GoldenVorrishSymbols.Earth, static c =>
                {
                    const string cloth =
                        "M-66 -4 C-60 -34 -34 -46 0 -48 C34 -46 60 -34 66 -4 L58 14 L44 0 L30 16 L14 2 L0 18 L-14 2 L-30 16 L-44 0 L-58 14 Z";
                    c.Shape(cloth, SKColors.White, Palette.Of(0xF0D8D0));
                    c.Save();
                    using var path = SKPath.ParseSvgPathData(cloth);
                    // Keeps the stripes inside the wavy hem. The Save before it lets the Restore
                    // below take the clip off again.
                    c.ClipPath(path, antialias: true);
                    // Eleven stripes each way, 15 apart, start from -75 and end at 82.5, which
                    // covers the cloth's width from -66 to 66. They are half see-through, so the
                    // squares where two of them cross come out darker, as in a checked cloth.
                    for (var i = -5; i < 6; i++)
                    {
                        c.Fill(SKRect.Create(i * 15, -50, 7.5f, 70), 0, Palette.Of(0xE8424A).WithAlpha(150));
                        c.Fill(SKRect.Create(-70, i * 15, 140, 7.5f), 0, Palette.Of(0xE8424A).WithAlpha(150));
                    }

                    c.Restore();
                }))
        );

    public static void BuildChoice(ChoiceParts parts)
    {
        var (scene, own) = (parts.Scene, parts.Theme.Sounds.Own);
        scene.Child("Title").At(0, 282, 1100, 80).Write("", Styles.Title.Sized(52)).Speak("goldenVorrish.choose");
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // The order counts: a card's place in this list becomes its BonusID, 0 for the nests and 1
        // for the paths. The pictures below are paired with the names by place, so both lists must
        // change together.
        string[] names = ["goldenVorrish.nests", "goldenVorrish.paths"];
        Sprite[] pictures = [Picture("nests", Nests), Picture("paths", Paths)];
        // ToArray makes the query run once. Left lazy, it would build a new set of cards each time
        // it was walked through. The places 0 and 1 give x = -260 and 260, which leaves 80 between
        // cards 440 wide.
        var cards = names
            .Zip(pictures)
            .Index()
            .Select(card =>
            {
                var item = scene.Child("Card").At((card.Index - 0.5f) * 520, -30, 440, 430);
                item.Draw(card.Item.Second);
                item.Child("Name").At(0, -168, 400, 50).Write("", Styles.Golden.Sized(34)).Speak(card.Item.First);
                item.Add(new Button());
                return item.Add(new StateMachine { Controller = Card });
            })
            .ToArray();
        var select = scene
            .Child("Select")
            .Add(
                new GoldenVorrish_SelectGamePlayer
                {
                    animators = cards,
                    _GameEvent = [.. names.Select(static (_, place) => new GoldenVorrishSelectGameEvent { indexTitle = $"{place}" })],
                }
            );
        var clock = PickClock.Build(scene);
        // When time runs out a card is picked at random through the same component that takes the
        // clicks, so both ways of choosing end in one flow. The clock starts with OnInit and stops
        // at OnClick.
        clock.OnOver.To(select, static s => s.RandButtomClick());
        select.OnInit.To(clock, static c => c.Begin());
        select.OnClick.To(clock, static c => c.Stop());
        select.OnClick.To(source, s => s.PlayOnce(own["up"]));
        // One word is enough: a second one would lead elsewhere.
        select.OnClick.To(() => Array.ForEach(cards, static card => card.Get<Button>()!.Usable = false));
        foreach (var (place, card) in cards.Index())
        {
            // The buttons are switched off after a pick. White as the tint for that state leaves
            // the pictures in their own colours, so that only the Card clips change how they look.
            card.Get<Button>()!.Style = card.Get<Button>()!.Style with { UnusableColor = SKColors.White };
            card.Get<Button>()!.OnClick.To(select, s => s.Click(place));
            // The entry for a place writes that place into BonusID, which Leave reads later. The
            // loop variable is new in each turn, so each handler keeps its own place.
            select._GameEvent[place].indexEvent.To(select, s => s.BonusID = place);
        }

        select._GoToFeatureScene.To(static name => World.Current.Scenes.Prepare(name));
        select.OnCommon.To(() => select.Run(Leave()));
        parts.OnChoices.To(select, static s => s.OnInitial());

        IEnumerator<Wait> Leave()
        {
            // Lets the Select clip of the card play out, which also takes 1.1 seconds, before the
            // scene is left.
            yield return Wait.Seconds(1.1);
            select.GoToScene();
            // BonusID is read only here, after the wait, so it must be set by the time OnCommon
            // starts this routine.
            parts.Choose(select.BonusID);
        }
    }

    public static void Build(BonusParts parts)
    {
        var (scene, own, rounds) = (parts.Scene, parts.Theme.Sounds.Own, parts.Rounds);
        scene.Child("Title").At(0, 282, 1100, 80).Write("", Styles.Title.Sized(52)).Speak("goldenVorrish.pick");
        var shelf = scene.Child("Shelf").At(0, -30, 1240, 440);
        // Baskets are children of the shelf, the same object that carries the player component
        // below.
        for (var place = 0; place < GoldenVorrishSheet.Baskets.Length; place++)
            AddBasket(shelf, place);
        var player = shelf.Add(
            new GoldenVorrish_BonusGameAPlayer
            {
                _WinAudio = own["egg"],
                _LoseAudio = own["empty"],
                _PayResultDelaySecond = 2.4f,
            }
        );
        player._OnAudio.To(scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }), static (s, clip) =>
            s.PlayOnce(clip)
        );
        var clock = PickClock.Build(scene);
        // The player raises an event at each step of its start and has flags for going on. Here
        // the first two events set those flags at once, with no animation to wait for, and the
        // third starts the clock, so that time does not run while the stage is being set up.
        player._OnStageInitStart.To(player, static p => p.CanDoStage = true);
        player._OnStageInitDo.To(player, static p => p.CanInit = true);
        player._OnStageInitStop.To(clock, static c => c.Begin());
        player._OnTimeKill.To(clock, static c => c.Stop());
        // A random basket is taken when the time is up, so a round cannot hang on a player who
        // does nothing.
        clock.OnOver.To(player, static p => p.RandomClick());

        rounds._OnInit.To(player.OnInit);
        rounds._OnWaitBeforeCallAPI.To(player, static (p, _) => p.StageInit());
        // From here the round is a loop: the player asks, rounds plays, the answer goes to Play,
        // and _OnStop passes it to NextRoundResult, which leads to another round or to _OnFinish.
        player._OnCallApi.To(rounds, static (r, _) => r.Play());
        rounds._OnPlay.To(player.Play);
        // Marks the answer as arrived. It is attached after Play, so that the player is given the
        // result before it is told that it may go on.
        rounds._OnPlay.To(player, static (p, _) => p.IsApiDone = true);
        player._OnStop.To(rounds.NextRoundResult);
        rounds._OnFinish.To(_ => parts.Finish());
    }

    static void AddBasket(SceneObject shelf, int place)
    {
        // Centres four baskets: the places 0 to 3 give x = -375, -125, 125 and 375. With another
        // number of baskets the 1.5 has to change, being half of the number less one.
        var item = shelf.Child("Basket").At((place - 1.5f) * 250, 0, 250, 300);
        item.Child("Light").At(0, 10, 320, 300).Draw(Look.Light).Color = Palette.Of(0xFFF0B0).WithAlpha(150);
        var inside = item.Child("Inside").At(0, 0, 240, 220);
        // One picture is stacked for each row of Eggs, and the row number is the result it stands
        // for. ToArray is needed because the pictures are used again further down; a lazy query
        // would add a second set of children.
        var looks = Eggs.Select(
                (eggs, result) =>
                {
                    var picture = inside
                        .Child($"Result {result}")
                        .Fill()
                        .Draw(
                            Look.Get($"GoldenVorrish basket {result}", () =>
                                new Sprite(240, 220, canvas =>
                                    canvas.Thing(120, 118, 1.5f, 0, GoldenVorrishSymbols.Earth, c => GoldenVorrishSymbols.Basket(c, eggs))
                                )
                            )
                        );
                    // Until a result comes in, the empty basket is the one that lies under the
                    // cloth.
                    picture.Owner.Active = result == 0;
                    return picture;
                }
            )
            .ToArray();
        // Comes after Inside, so that it is drawn over the eggs and hides them.
        item.Child(Cloth).At(0, 0, 240, 220).Draw(Cover);
        item.Child("Cloud").At(0, -126, 260, 80).Draw(GoldenVorrishGarden.Seat);
        item.Child("Sparks").At(0, 20).Add(new Burst(BurstStyles.Sparks));
        var basket = item.Add(
            new GoldenVorrish_BonusGameAItem
            {
                Index = place,
                _WinPoint = item.Child("Won").At(0, -150, 280, 60).Write("", Styles.Title.Sized(46)),
                _LosePoint = item.Child("Left").At(0, -150, 280, 50).Write("", Styles.Golden.Sized(34)),
                _GameInfos =
                [
                    .. looks.Select(static (picture, result) => new GoldenVorrishBGAItemInfo { index = $"{result}", _images = [picture] }),
                ],
            }
        );
        // The wording is looked up when the basket loses, not when it is built, so it follows the
        // language in use at that moment.
        basket._OnLose.To(basket, static (b, _) => b._LosePoint.Text = Wording.Of("goldenVorrish.empty"));
        // Exactly one picture stays on after the event: for result 2, looks[2] is switched on and
        // 0, 1 and 3 off. The index text given above must therefore match the place in looks.
        foreach (var (result, info) in basket._GameInfos.Index())
            info.indexEvent.To(() =>
            {
                for (var other = 0; other < looks.Length; other++)
                    looks[other].Owner.Active = other == result;
            });
        item.Add(new StateMachine { Controller = Covered });
        item.Add(new Button()).OnClick.To(basket, static b => b.Click());
    }

    static Sprite Picture(string name, Action<SKCanvas> paint) =>
        Look.Get($"GoldenVorrish card {name}", () => new Sprite(440, 430, canvas =>
            {
                canvas.Glow(SKRect.Create(8, 14, 424, 410), 30, SKColors.Black.WithAlpha(110), 8);
                canvas.FillDown(SKRect.Create(6, 6, 428, 410), 30, Palette.Of(0xE0A868), Palette.Of(0x8A5424));
                canvas.FillDown(SKRect.Create(20, 20, 400, 310), 20, Palette.Of(0xBCE8FF), Palette.Of(0xFFF8D8), Palette.Of(0xA8E07A));
                canvas.Save();
                // The painter works in the coordinates of the whole card, and whatever passes the
                // window of 400 by 310 is cut off. The leaves come after the Restore because they
                // reach over the corners of the card.
                canvas.ClipRect(SKRect.Create(20, 20, 400, 310));
                paint(canvas);
                canvas.Restore();
                foreach (
                    var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(14, 16, 20), (426, 16, 160), (26, 408, -86), (414, 408, -94)]
                )
                    GoldenVorrishSymbols.Leaf(canvas, x, y, 0.7f, turn, GoldenVorrishSymbols.Vine);
            }));

    static void Nests(SKCanvas canvas)
    {
        canvas.Thing(150, 220, 1.15f, 0, GoldenVorrishSymbols.Earth, static c => GoldenVorrishSymbols.Basket(c, Eggs[3]));
        canvas.Thing(300, 180, 1.25f, 0, GoldenVorrishSymbols.Earth, GoldenVorrishSymbols.Hen);
    }

    static void Paths(SKCanvas canvas)
    {
        foreach (var (foot, top) in (ReadOnlySpan<(float, float)>)[(70, 130), (220, 220), (370, 310)])
        {
            // Narrows from 84 wide at the bottom to 24 at the top, which makes the path run into
            // the distance. The first pair gives "M28 340 L118 130 H142 L112 340 Z". Its foot at
            // 340 lies below the window's edge at 330, so the clip in Picture trims it. Invariant
            // formatting keeps the text a valid path in any culture.
            canvas.Shape(
                FormattableString.Invariant($"M{foot - 42} 340 L{top - 12} 130 H{top + 12} L{foot + 42} 340 Z"),
                Palette.Of(0xFFF0C0),
                Palette.Of(0xE0B060)
            );
            canvas.Thing(top, 96, 0.72f, 0, GoldenVorrishSymbols.Earth, static c =>
                GoldenVorrishSymbols.Egg(c, 0, 0, 1, Palette.Of(0xFFCC3A))
            );
        }

        canvas.Thing(220, 250, 0.66f, 0, GoldenVorrishSymbols.Earth, GoldenVorrishJack.Whole);
    }
}
