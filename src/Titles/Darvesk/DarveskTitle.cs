/*
 * Wires the Darvesk slot together: shut rows that open shelf by shelf, ink that spreads over
 * cells, a book that flies to the doors, and a ladder display beside the reels. Build creates the
 * components, places them in the chain of players and joins them by events. The books start the
 * doors, the doors report back when they are done, and the books' up and down events move
 * DarveskClimb to the number of open shelves. Order matters in Build, since a component must exist
 * before a handler or a local function can use it.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The old library: open books unlock one shelf of the bookcase after the other, and a bookworm climbs beside it.</summary>
sealed class DarveskTitle : SlotTitle
{
    /// <summary>
    /// AddEffects registers the effects under these names, and Fly and DarveskGiveWild ask for them
    /// by the same ones. The ink has two more, ending in "up" and "down".
    /// </summary>
    const string Ink = "DarveskInk",
        Book = "DarveskBook";

    public override SlotSheet Sheet => DarveskSheet.Sheet;

    protected override SlotTheme MakeTheme() => new DarveskTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => DarveskLibrary.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        var (item, above, own) = (parts.Scene.Child("Library"), parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        var source = parts.Audio.AddSource("Library", HouseSounds.SoundGroup);
        var (rows, reels) = (parts.Sheet.Rows, parts.Sheet.Reels);
        // Cells are numbered reel by reel, so reel * rows + row names a cell. Shelf 0 is row Shut
        // - 1 and the last shelf is row 0, so shelves count backwards through the rows. With five
        // rows, three of them shut, and three reels, shelf 0 would hold cells 2, 7 and 12.
        var controller = item.Add(
            new DarveskRowController
            {
                LockData =
                [
                    .. Enumerable
                        .Range(0, DarveskSheet.Shut)
                        .Select(shelf => new LockSymbbol([
                            .. Enumerable.Range(0, reels).Select(reel => reel * rows + DarveskSheet.Shut - 1 - shelf),
                        ])),
                ],
            }
        );
        AddEffects(parts.EffectPool);
        if (parts.IsFreeGame)
            parts.Scene.FindObject("Backdrop")!.Child("Pages").At(0, 380).AtEdge(0.5f, 1).Add(new Burst(DarveskLibrary.Pages)).Stream(5);
        // The cast for Return further down relies on the class chosen here by the same flag. The
        // doors come before the books, because Fly captures them and is turned into a delegate
        // there.
        DarveskExpendReel doors = parts.IsFreeGame
            ? DarveskExpendReel.Build(parts, static doors => new DarveskFreeGameExpendReel { _ArrExpendAnimator = doors })
            : DarveskExpendReel.Build(parts, static doors => new DarveskExpendReel { _ArrExpendAnimator = doors });
        var climb = DarveskClimb.Build(parts);

        DarveskScatterAni books = parts.IsFreeGame
            ? item.Add(new DarveskFreeGameScatterAni { _ForntAni = Fly, _HaveFrontAni = true })
            : item.Add(new DarveskScatterAni { _ForntAni = Fly, _HaveFrontAni = true });
        parts.Chain.After<ScatterPayResultsPlayer>(item.Add(new DarveskSetMiniFgScore()));
        parts.Chain.After<ScatterPayResultsPlayer>(books);
        var ink = item.Add(
            new DarveskGiveWild
            {
                _EffectData = new($"{Ink} up", Ink, $"{Ink} down"),
                _HasFrontAni = true,
                _FrontObject = Bottle(parts.Scene),
                _PlaySpeed = 0.11f,
                GiveWildDelayTime = 0.35f,
                EffectRoot = above,
            }
        );
        parts.Chain.Before<WindowChangePlayer>(ink);
        parts.Machine._OnAsked.To(ink, static i => i.ResetAllEffect());
        parts.Features._OnStartResponse.To(ink, static (i, response) => i.ChangeWildToScatter(response));
        ink._OnChangeScatter.To(WindowSymbolResult.ChangeWindowsSymbol);
        // The books start the doors, and the doors set _IsAniEnd when they are done, which is how
        // the books learn that the movement is over.
        books._OnStart.To(doors, static (d, open) => d.PlayExtendAni(open));
        doors._OnExtendEnd.To(books, static b => b._IsAniEnd = true);
        // A static lambda cannot capture controller, so the open count is read through Instance,
        // at the moment the event fires.
        foreach (var moved in (SceneEvent[])[books._OnPlayExpendUp, books._OnPlayExpendDown])
            moved.To(climb, static c => c.Climb(DarveskRowController.Instance._NowOpenIndex));
        books._OnPlayExpendDown.To(source, s => s.PlayOnce(own["shut"]));
        // Get looks up the component added to item above, so this must follow that Add. The
        // response is saved before the two calls that deal with the total.
        item.Get<DarveskSetMiniFgScore>()!
            .OnPlay.To(books, static (b, response) =>
            {
                b.SaveResponse(response);
                b.SaveMgTotalScore();
                b.SetMgTotalScore();
            });
        books._OnSetWinText.To(climb, static (c, total) => c.Read(total));
        parts.Machine._OnAsked.To(climb, static c => c.Read(0));
        parts.Ending._ReadyNext.To(books, static b => b.CanStop());
        foreach (var ready in (SceneEvent[])[books._OnCanSpin, books._OnCanAutoSpin])
            ready.To(climb, static c => c.Read(0));
        ink._OnStart.To(source, (s, _) => s.PlayOnce(own["ink"]));
        var hint = item.Add(new DarveskPlayHint { _scatterData = [new(parts.RankOf('S'), 1)] });
        parts.Hints._isIgnoreScatterCount = true;
        parts.Hints._OnSpHint.To(hint, (h, cell, rank) =>
        {
            // With all shelves open, a book brings nothing more in the free games.
            if (!parts.IsFreeGame || controller._NowOpenIndex < DarveskSheet.Shut)
                h.Play(cell, rank);
        });
        hint._OnHint.To(parts.Audio, (a, count, rank) => a.PlayHintAudio(count - 1, rank, parts.Spin.Skip));
        hint._OnHint.To(source, (s, _, _) => s.PlayOnce(own["page"]));
        // What lies behind the doors turns with the reels, and no shelf may run down through the open ones.
        var shelf = parts.RankOf('X');
        parts.Spin._OnStart.To(controller, (c, _) =>
        {
            // A shut cell with the shelf's rank takes the rank found Open rows further on. That
            // stays in the same reel as long as Shut + Open is no more than rows: with three shut
            // and three open, row 1 copies row 4. The source lies ahead of the loop, so it is read
            // before the loop reaches it.
            for (var cell = 0; cell < rows * reels; cell++)
                if (!c.IsOpenRow(cell) && parts.Machine.SymbolAt(cell) is { } symbol && symbol.Rank == shelf)
                    symbol.Rank = parts.Machine.SymbolAt(cell + DarveskSheet.Open).Rank;
        });
        // Nothing but a last book is missing: whoever has come so far waits for it, until there is one.
        if (!parts.IsFreeGame)
            parts.Spin._OnStart.To(parts.Listen, (l, _) =>
            {
                if (controller._NowOpenIndex < DarveskSheet.Shut)
                    return;
                var book = parts.RankOf('S');
                // The position in ReelsInOrder of the first reel whose final symbols hold a book,
                // or -1 if there is none.
                var found = Array.FindIndex(parts.Machine.ReelsInOrder, reel => Array.Exists(reel.FinalSymbols, cell => cell.Rank == book));
                // The first three reels are never forced. With five reels and no book, reels 3 and
                // 4 are; with the first book on reel 3, reel 3 alone is, as there is nothing to
                // wait for after it; with a book on reel 1, none is.
                l.InputForceListen = [.. Enumerable.Range(0, reels).Select(reel => reel > 2 && (found < 0 || reel <= found))];
            });
        var reconnect = doors.Owner.Add(new DarveskReconnect());
        parts.Reconnect.SymbolInitialLastRollEvent.To(reconnect, static (r, lastRoll) => r.ReconnectData(lastRoll));
        reconnect.TotalScore.To(books, static (b, total) => b.ReconnectSocre(total));
        if (parts.IsFreeGame)
            Return(reconnect, controller, (DarveskFreeGameExpendReel)doors, climb);

        // There is no yield in here, so the sound and the search run as soon as it is called, and
        // the returned Flight routine does the rest. The shelf must be a valid index into the
        // doors, for it picks the one where the book lands.
        IEnumerator<Wait> Fly(int shelf)
        {
            var scatter = parts.RankOf('S');
            // Whoever comes back may see another window than the one in which it was.
            var found = parts.Machine.SlotModule_GetWindowSymbols().FirstOrDefault(symbol => symbol.Rank == scatter)?.Owner ?? above;
            source.PlayOnce(own["page"]);
            return Flight.Play(Book, found, doors._ArrExpendAnimator[shelf]._ExpendAnimator.Owner, above, 0.5f, 40, rest: 0.25f);
        }
    }

    /// <summary>The shelves that the player has opened in these free games.</summary>
    static void Return(DarveskReconnect reconnect, DarveskRowController controller, DarveskFreeGameExpendReel doors, DarveskClimb climb)
    {
        // RowState carries the present count and the next one. The doors need both to move from
        // one to the other, while the controller and the worm take just the next.
        reconnect.RowState.To(doors, static (d, now, next) => d.ReconnectAniPlay(now, next));
        reconnect.RowState.To(controller, static (c, _, next) => c.SetNowOpenRow(next));
        reconnect.RowState.To(climb, static (c, _, next) => c.Climb(next));
    }

    /// <summary>Stands on the frame, falls over, and is gone.</summary>
    static SceneObject Bottle(SceneObject scene)
    {
        var bottle = scene.Child("Ink").At(0, 214, 96, 92);
        bottle.Add(new Group { Layer = SlotWindow.ShowLayer, Touchable = false });
        bottle
            .Child("Picture")
            .Fill()
            .Draw(Look.Get("Darvesk bottle", static () => new Sprite(96, 92, static canvas =>
                    {
                        canvas.Shape(
                            "M34 10 H62 V26 C84 34 90 52 88 84 H8 C6 52 12 34 34 26 Z",
                            Palette.Of(0x6A7AE8),
                            Palette.Of(0x2A2AA0),
                            DarveskSymbols.Ink
                        );
                        canvas.FillDown(SKRect.Create(30, 4, 36, 12), 4, DarveskSymbols.Brass[0], DarveskSymbols.Brass[2]);
                        canvas.FillDown(SKRect.Create(24, 46, 48, 26), 4, SKColors.White, Palette.Of(0xE8D8B0));
                    }) { Margin = 6 }));
        // The pop ends at 0.2 s, the spin runs from 0.25 to 0.6 and the fade from 0.58 to 0.75. At
        // 0.74, just before the clip ends, the bottle switches itself off. "Picture" must stay the
        // name of the child above, since the clip finds it by that.
        bottle.Add(
            new StateMachine
            {
                Controller = new Controller().State(
                    "Fall",
                    new Clip(0.75f)
                        .Move("Picture", Motions.Pop(0.4f), length: 0.2f)
                        .Move("Picture", Motions.Spin(130, Eases.In), 0.25f, 0.35f)
                        .Move("Picture", Motions.Fade(1, 0), 0.58f, 0.17f)
                        .At(0.74f, static fallen => fallen.Active = false)
                ),
            }
        );
        bottle.Active = false;
        return bottle;
    }

    static void AddEffects(SceneObject pool)
    {
        Flight.Add(
            pool,
            Book,
            Look.Get("Darvesk book", static () =>
                new Sprite(162, 150, static canvas => canvas.Thing(81, 75, 1, 0, DarveskSymbols.Ink, DarveskSymbols.Book))
            ),
            BurstStyles.Trail with
            {
                Colors = [DarveskSymbols.Green, SKColors.White],
            }
        );
        // It runs into a cell from the one before it.
        foreach (var (name, from) in (ReadOnlySpan<(string, float)>)[(Ink, 0), ($"{Ink} up", -90), ($"{Ink} down", 90)])
            Effects.Add(pool, name, item =>
            {
                item.Size = SlotTheme.Cell;
                item.Child("Drops")
                    .At(0, 0)
                    .Add(
                        new Burst(
                            BurstStyles.Sparks with
                            {
                                Sprite = Drop,
                                Colors = [SKColors.White],
                                IsLight = false,
                                Size = 26,
                                Gravity = -900,
                                Speed = 380,
                                Spin = 0,
                            }
                        )
                    );
                item.Child("Stain").At(0, 0, 150, 140).Draw(Stain);
                // The stain grows and slides into place in the first 0.22 s. Cover runs at that
                // moment, when the stain is at its full size and its fade, from 0.24 on, has not
                // begun. For the "up" ink the slide starts at -90, from the cell below.
                item.PlayOnce(
                    new AnimationEffect(),
                    Effects.Once(
                        new Clip(0.6f)
                            .Move("Stain", Motions.Scale(0.1f, 1.15f, Eases.Out), 0, 0.22f)
                            .Move("Stain", Motions.Slide(0, from), 0, 0.22f)
                            .At(0.08f, static i => i.Find<Burst>()?.Emit(10))
                            .At<AnimationEffect>(0.22f, ReelEffect.Cover)
                            .Move("Stain", Motions.Fade(1, 0), 0.24f)
                    )
                );
            });
    }

    static Sprite Drop =>
        Look.Get("Darvesk drop", static () => new Sprite(26, 26, static canvas => canvas.Ball(13, 13, 11, Palette.Of(0x2A2AA0))));

    static Sprite Stain => Look.Get("Darvesk stain", static () => new Sprite(150, 140, static canvas =>
            {
                canvas.Translate(75, 70);
                canvas.Shape(DarveskSymbols.Splash, Palette.Of(0x4A5AE0), Palette.Of(0x2020A0), Palette.Of(0x100C48));
            }));
}

/// <summary>Beside the bookcase: a worm on a ladder, who is as high as the shelves are open, and in how many ways these can win.</summary>
sealed class DarveskClimb : Component
{
    const float X = 322,
        Step = 79;

    public required SceneObject Worm { get; init; }

    public required Label Ways { get; init; }

    public required SceneObject Page { get; init; }

    public required DoubleCounter Won { get; init; }

    /// <summary>
    /// Holds the running climb, so that a new call to Climb takes the place of an unfinished one.
    /// </summary>
    readonly RoutineSlot _climb;

    public DarveskClimb() => _climb = new RoutineSlot(this);

    public static DarveskClimb Build(SlotParts parts)
    {
        var place = parts.Scene.Child("Climb").At(X, 0);
        place.Child("Ladder").At(0, -8, 92, 480).Draw(Ladder);
        if (!parts.IsFreeGame)
        {
            var top = place.Child("Top").At(64, 216, 210, 54);
            top.Draw(Plaque(210, 54));
            top.Child("Words").Fill(10, 4, 10, 4).Write("", Styles.Title.Sized(25)).Speak("darvesk.top");
        }

        // The start, -214 + 79 = -135, equals the height that Move works out for no open shelf, so
        // the first climb begins without a jump.
        var worm = place.Child("Worm").At(0, -214 + 79, 104, 98);
        worm.Draw(
            Look.Get("Darvesk worm", static () =>
                new Sprite(104, 98, static canvas => canvas.Thing(50, 50, 0.66f, 0, DarveskSymbols.Ink, DarveskSymbols.Worm))
            )
        );
        var ways = parts.Scene.Child("Ways").At(-344, 150, 186, 104);
        ways.Draw(Plaque(186, 104));
        ways.Child("Word").At(0, -30, 160, 24).Write("", Styles.Small.Sized(18)).Speak("darvesk.ways");
        var page = parts.Scene.Child("Page").At(-344, 34, 186, 96);
        page.Draw(Plaque(186, 96));
        page.Child("Word").At(0, 26, 166, 24).Write("", Styles.Small.Sized(16)).Speak("darvesk.reading");
        var climb = place.Add(
            new DarveskClimb
            {
                Worm = worm,
                Ways = ways.Child("Count").At(0, 12, 160, 50).Write("", Styles.Title.Sized(40)),
                Page = page,
                Won = page.Child("Won").At(0, -12, 166, 42).Write("0", Styles.Golden.Sized(32)).Counted(0.5f),
            }
        );
        page.Active = false;
        climb.Show(0);
        return climb;
    }

    public void Climb(int open) => _climb.Replace(Move(open));

    /// <summary>What the spin has brought so far; nothing hides it.</summary>
    public void Read(double won)
    {
        // Zero or less hides the page and sets the counter back, so no old total is left in it.
        Page.Active = won > 0;
        if (won > 0)
            Won.Play(won);
        else
            Won.Value = 0;
    }

    IEnumerator<Wait> Move(int open)
    {
        // The doors stand already: the number is that of the shelves that are seen.
        Show(open);
        Run(Motions.Pulse(0.3f).Over(Ways.Owner, 0.4));
        // It starts from where the worm is now, so a climb that replaces another goes on without a
        // jump. With two shelves open the goal is -135 + 2 * 79 = 23.
        var (from, to) = (Worm.AnchoredPosition.Y, -135 + open * Step);
        // The time is 0.2 s plus the distance over 260, so one shelf takes about 0.5 s. The sine
        // gives two full swings of 5 units to each side and is back at 0 when share reaches 1.
        yield return Wait.For(
            Motions.Over(0.2 + Math.Abs(to - from) / 260, share =>
                Worm.AnchoredPosition = new(MathF.Sin(share * MathF.Tau * 2) * 5, from + (to - from) * share)
            )
        );
    }

    /// <summary>
    /// Each reel can win with any of its open rows, so the ways are the open rows to the power of
    /// the reels. Three rows on five reels would give 243, and one more shelf 1,024.
    /// </summary>
    void Show(int open) => Ways.Text = Math.Pow(DarveskSheet.Open + open, DarveskSheet.Sheet.Reels).ToString("N0");

    static Sprite Ladder =>
        Look.Get("Darvesk ladder", static () => new Sprite(92, 480, static canvas => DarveskLibrary.Ladder(canvas, 6, 0, 80, 480)));

    static Sprite Plaque(float width, float height) =>
        Look.Get($"Darvesk plaque {width} {height}", () => new Sprite(width, height, canvas =>
            {
                canvas.Glow(SKRect.Create(0, 4, width, height), 10, SKColors.Black.WithAlpha(150), 6);
                canvas.FillDown(SKRect.Create(width, height), 10, Palette.Of(0x7A2430), Palette.Of(0x3A0E18));
                canvas.GoldEdge(SKRect.Create(4, 4, width - 8, height - 8), 7, 4);
            }) { Margin = 14 });
}
