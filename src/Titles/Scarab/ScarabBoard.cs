/*
 * Builds the two picking games: shells in the sand for the bonus, and stars that are picked before
 * the free games. Build ties the parts together by events: a pick stores its place and starts a
 * round, ScarabPayResultPlayer shows that round step by step, and ScarabController turns the
 * shells. That player counts the calls of EndWait, so a handler that shows something has to report
 * its end exactly once. BuildStars wires a PickBoard to ScoreTimesSelectPlayer in a like manner.
 * The helpers below them lay out the colour panel and paint the sprites, which Look.Get finds by a
 * key.
 */
using SkiaSharp;
using static Zelk.Sheets.ScarabSheet;

namespace SlotModule;

/// <summary>The sand in which the shells lie, and beside it the colours that are collected.</summary>
static class ScarabBoard
{
    const int Columns = 5;

    /// <summary>
    /// A collected beetle shrinks by Socket / Shell, here 66 / 132 = 0.5, while it flies to its
    /// socket. The sprites are painted from the same two numbers, so they follow a change.
    /// </summary>
    const float Shell = 132,
        Socket = 66;

    static readonly TextStyle Pays = Styles.Golden.Sized(27);

    static Sprite Closed => Look.Get("Scarab shell", static () => Thing(ScarabSymbols.Closed));

    /// <summary>A fallen star with room for a number.</summary>
    public static Sprite Star => Look.Get("Scarab star", static () => new Sprite(160, 160, static canvas =>
            {
                canvas.Translate(80, 84);
                canvas.Glow(SKRect.Create(-56, -56, 112, 112), 56, ScarabSymbols.Teal.WithAlpha(150), 14);
                // Body is handed to Rim for the ink edge and then painted once more in its own
                // colours. The other way round, the ink would lie on top.
                canvas.Rim(ScarabSymbols.Ink, Body);
                Body(canvas);

                static void Body(SKCanvas canvas)
                {
                    canvas.Star(0, 0, 5, 76, 43, Palette.Of(0x8A5AD0));
                    canvas.Star(0, -1, 5, 66, 36, Palette.Of(0x5A34A0));
                }
            }) { Margin = 14 });

    static Sprite HiddenStar => Look.Get("Scarab hidden star", static () => new Sprite(160, 160, static canvas =>
            {
                canvas.Translate(80, 84);
                canvas.Glow(SKRect.Create(-60, -60, 120, 120), 60, Palette.Of(0xFFC23A).WithAlpha(190), 16);
                canvas.Star(0, 0, 5, 76, 40, Palette.Of(0xFF9A1E));
                canvas.Star(0, -1, 5, 66, 34, Palette.Of(0xFFE68A));
                canvas.Star(-4, -7, 5, 34, 17, SKColors.White);
            }) { Margin = 14 });

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, sounds) = (parts.Scene, parts.Rounds, parts.Theme.Sounds);
        scene.Child("Title").At(0, 314, 900, 64).Write("", Styles.Title.Sized(46)).Speak("scarab.turn");
        var sand = scene.Child("Sand").At(-196, -8, Columns * 142 + 46, 3 * 142 + 60);
        sand.Draw(Slab(sand.Size));
        // Places count along the rows from the left: place 0 lies at (-284, 142), place 7 in the
        // middle at (0, 0). The sand has room for three such rows, that is 15 shells.
        Button[] shells =
        [
            .. Enumerable.Range(0, Shells.Sum()).Select(place => Item(sand, (place % Columns - 2) * 142, (1 - place / Columns) * 142)),
        ];
        // The shells must be drawn before the controller is added, as it takes the closed picture
        // from the first of them. Each ItemType equals its index in the array: FoundOf looks a
        // colour up by index, UsedItem by ItemType, and the two have to agree.
        var board = sand.Add(
            new ScarabController
            {
                _countAndTypes = [.. Shells.Select(static (count, colour) => new ScarabController.CountAndItemType(colour, count))],
                Items = shells,
                Face = static colour => Found(colour),
            }
        );
        var colours = BuildColours(scene, out var prizes);
        var win = scene.Child("Win").At(390, -262, 350, 104);
        win.Draw(Slab(win.Size));
        win.Child("Word").At(0, 22, 300, 24).Write("", Styles.Small.Sized(17)).Speak("slot.win");
        var won = win.Child("Won").At(0, -12, 300, 48).Write("0", Styles.Golden.Sized(40)).Counted();
        var show = scene.Child("Round").Add(new ScarabPayResultPlayer());
        var source = scene.Child("Steps").Add(new AudioSource { Group = HouseSounds.SoundGroup, Heaps = true });

        parts.LastRollEvent.To(board, static (b, lastRoll) => b.InitState(lastRoll));
        // The bet is known only now, so the prizes are written here and not when the panel is
        // built. FoundOf counts the shells that InitState has already taken from the last roll,
        // and as many sockets are filled.
        rounds._OnInit.To(bonus =>
        {
            won.Value = rounds.Won;
            for (var colour = 0; colour < prizes.Length; colour++)
            {
                prizes[colour].Text = (ColourPays[colour] * bonus.Bet).ToString("N0");
                for (var i = 0; i < board.FoundOf(colour); i++)
                    colours[colour][i].Sprite = Found(colour);
            }
        });
        rounds._OnWaitBeforeCallAPI.To(board, static (b, _) => b.AllTurnFront());
        // The place is stored before the round starts, because the handlers below read it from the
        // backend; the events of the round carry only colours, counts and prizes.
        board.OnPick.To(place =>
        {
            parts.Backend.selectItem = place;
            rounds.Play();
        });
        board.OnTurn.To(source, (s, _) => s.PlayOnce(sounds.Own["turn"]));
        rounds._OnPlay.To(show, static (s, bonus) => s.Play(bonus));
        // UsedItem keeps the colour that SetUsedIndex then turns up. This works because the player
        // raises _OnResult before _OnWaitSelect.
        show._OnResult.To(board, static (b, colour) => b.UsedItem(colour));
        show._OnWaitSelect.To(() => board.SetUsedIndex(parts.Backend.selectItem));
        // The first of the ends that the player waits for: the shell lies open. Collect reports
        // the second, and _OnNextRound one more if another round follows.
        board._OnOpen.To(show, static s => s.EndWait());
        show._OnItemCollect.To(show, (s, count) => s.Run(Collect(count)));
        show._OnWinPrize.To(_ => won.Play(rounds.Won));
        show._OnWinPrize.To(board, (b, prize) => b.Name(parts.Backend.selectItem, prize));
        // Nothing has to be shown between two rounds, so the end is reported at once. It comes
        // before the player starts to wait for it, and still counts.
        show._OnNextRound.To(show, static s => s.EndWait());
        show._OnStop.To(rounds, static (r, _) => r.NextRoundResult());
        // The shells left over are shown first. Only when the controller raises _OnShowNotUsed,
        // after its delay, is the bonus finished.
        rounds._OnFinish.To(board, static (b, _) => b.ShowNotUsed());
        board._OnShowNotUsed.To(parts.Finish);

        // The beetle runs to its place; the third of a colour wakes the others.
        IEnumerator<Wait> Collect(int count)
        {
            // Colour and place are read once at the start and kept, so the rest of the animation
            // stays with this shell.
            var (colour, place) = (rounds.ChooseData.Result, parts.Backend.selectItem);
            // The count starts at 1, the sockets at 0: the second beetle of a colour goes to index
            // 1. A count above Equal stays at the last socket.
            var socket = colours[colour][Math.Min(count, Equal) - 1];
            var beetle = scene.Child("Beetle").At(0, 0, Shell, Shell);
            beetle.Draw(Found(colour));
            // The shell hangs below the sand and the beetle below the scene, so the beetle takes
            // over the shell's Position instead of the numbers it was laid out with.
            beetle.Position = shells[place].Owner.Position;
            beetle.Child("Trail").Add(new Burst(BurstStyles.Trail)).Stream(50);
            // Shrinking runs beside the flight and takes the same 0.55 seconds; only the flight is
            // waited for.
            show.Run(Motions.Scale(1, Socket / Shell).Over(beetle, 0.55));
            yield return Wait.For(Motions.Fly(socket.Owner, 70).Over(beetle, 0.55));
            beetle.Destroy();
            socket.Sprite = Found(colour);
            source.PlayOnce(count == Equal ? sounds.LargeWin : sounds.Own["colour"]);
            if (count == Equal)
                yield return Wait.For(Complete(show, colours[colour], prizes[colour].Owner));
            else
                yield return Wait.For(Motions.Pulse(0.3f).Over(socket.Owner, 0.3));
            show.EndWait();
        }
    }

    /// <summary>Stars before the free games, over the machine: the player picks one up.</summary>
    public static void BuildStars(ScoreTimesSelectPlayer pick, SlotSounds sounds)
    {
        var cover = pick.Owner.Child("Stars").Fill();
        cover.Add(new Group { Layer = 30 });
        cover.Curtain();
        var sky = cover.Child("Sky").At(0, 14, 900, 450);
        sky.Draw(Slab(sky.Size));
        var title = cover.Child("Title").At(0, 174, 900, 70).Write("", Styles.Title.Sized(50)).Speak("scarab.pick");
        Button[] stars = [.. StarTimes.Select((_, place) => Item(cover, (place - 1) * 270, place == 1 ? -6 : -42, 200, HiddenStar))];
        var board = cover.Add(
            new PickBoard
            {
                Items = stars,
                Face = static _ => Star,
                Question = title.Owner,
                AutomaticAfter = 12,
                LuresEvery = 1.2f,
            }
        );
        var source = cover.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        cover.Active = false;
        // The cover was switched off after it was built and comes back here. The stars are covered
        // again before the board opens, so that an earlier choice doesn't show.
        pick._OnWaitSelect.To(() =>
        {
            cover.Active = true;
            board.Cover(HiddenStar);
            board.Open();
        });
        board.OnPick.To(pick, static (p, place) => p.Select = place);
        for (var i = 0; i < stars.Length; i++)
        {
            // A copy for each turn of the loop. The handlers run later, and with i itself all of
            // them would see its last value, stars.Length.
            var place = i;
            pick._OnTimesEvents[place].To(times => pick.Run(Show(place, times)));
        }

        pick._OnStop.To(cover, static c => c.Active = false);

        IEnumerator<Wait> Show(int place, int times)
        {
            // Has to be read before Reveal, while no star is open yet. The first star shown is the
            // one that was picked; those after it are left over, with smaller numbers and no
            // sparks.
            var isFirst = board.Closed.Length == stars.Length;
            if (isFirst)
                source.PlayOnce(sounds.Own["star"]);
            yield return Wait.For(board.Reveal(place, times, isLeftOver: !isFirst));
            stars[place].Owner.Child("Times").Fill().Write($"×{times}", Styles.Title.Sized(isFirst ? 74 : 52));
            if (isFirst)
            {
                stars[place].Owner.Child("Sparks").Add(new Burst(BurstStyles.Sparks)).Emit(50);
                yield return Wait.Seconds(0.9);
            }

            // Two ends are reported: one for the picked star, one when no star is closed any more.
            // Of three stars the second one therefore stays silent.
            if (isFirst || board.Closed.Length == 0)
                pick.EndWait();
        }
    }

    static Image[][] BuildColours(SceneObject scene, out Label[] prizes)
    {
        var panel = scene.Child("Colours").At(390, 28, 350, 452);
        panel.Draw(Slab(panel.Size));
        panel.Child("Word").At(0, 190, 310, 34).Write("", Styles.Small.Sized(19)).Speak("scarab.collect");
        var rows = new Image[Shells.Length][];
        prizes = new Label[Shells.Length];
        for (var colour = 0; colour < rows.Length; colour++)
        {
            var row = panel.Child($"Colour {colour}").At(0, 112 - colour * 132, 300, 120);
            // The lambda captures the loop variable, but the spread runs it at once, so each row
            // gets its own colour. The images stay without a sprite until a beetle arrives or
            // _OnInit restores it.
            rows[colour] =
            [
                .. Enumerable
                    .Range(0, Equal)
                    .Select(i =>
                    {
                        var socket = row.Child("Socket").At((i - 1) * 88, 18, Socket + 8, Socket + 8);
                        socket.Draw(Hole(ScarabSymbols.Colours[colour].Dark));
                        return socket.Child("Beetle").Fill(2, 2, 2, 2).Add(new Image());
                    }),
            ];
            prizes[colour] = row.Child("Pays")
                .At(0, -38, 280, 34)
                .Write("", Pays with { LowerColor = ScarabSymbols.Colours[colour].Bright });
        }

        return rows;
    }

    /// <summary>
    /// The beetles start 0.14 seconds apart while each pulse lasts 0.6, so they overlap like a
    /// wave. With three of them the prize follows after 0.42 seconds and the whole takes about
    /// 1.22.
    /// </summary>
    static IEnumerator<Wait> Complete(Component show, Image[] beetles, SceneObject prize)
    {
        foreach (var beetle in beetles)
        {
            beetle.Owner.Child("Sparks").Add(new Burst(BurstStyles.Sparks)).Emit(26);
            show.Run(Motions.Pulse(0.45f).Over(beetle.Owner, 0.6));
            yield return Wait.Seconds(0.14);
        }

        yield return Wait.For(Motions.Pulse(0.6f).Over(prize, 0.8));
    }

    static Button Item(SceneObject parent, float x, float y, float size = Shell, Sprite? picture = null)
    {
        var item = parent.Child("Item").At(x, y, size, size);
        item.Draw(picture ?? Closed);
        return item.Add(new Button());
    }

    /// <summary>
    /// The colour is part of the key, since each colour needs a picture of its own.
    /// </summary>
    static Sprite Found(int colour) =>
        Look.Get($"Scarab found {colour}", () =>
            Thing(canvas => ScarabSymbols.Beetle(canvas, ScarabSymbols.Colours[colour].Bright, ScarabSymbols.Colours[colour].Dark))
        );

    static Sprite Thing(Action<SKCanvas> paint) => new(Shell, Shell, canvas =>
        {
            // Moves the origin to the middle, so paint draws around (0, 0). At a scale of 0.86 it
            // has about 76 units to each side before it leaves the square. The shadow comes first,
            // to lie beneath.
            canvas.Translate(Shell / 2, Shell / 2);
            canvas.Scale(0.86f);
            canvas.Glow(SKRect.Create(-50, 42, 100, 22), 11, SKColors.Black.WithAlpha(120), 6);
            canvas.Rim(ScarabSymbols.Ink, paint);
            paint(canvas);
        }) { Margin = 8 };

    static Sprite Hole(SKColor color) => Look.Get($"Scarab hole {color}", () => new Sprite(Socket + 8, Socket + 8, canvas =>
            {
                // The area is 68 wide in a sprite of 74, which leaves 3 on each side for the line
                // around it.
                var area = SKRect.Create(3, 3, Socket + 2, Socket + 2);
                canvas.FillDown(area, 36, ScarabSymbols.Ink, color.Darker(0.7f));
                canvas.Line(area, 36, color.Lighter(0.3f), 2.5f);
            }));

    /// <summary>A bed of sand in a frame of stone.</summary>
    static Sprite Slab(Vector2 size) => Look.Get($"Scarab slab {size}", () => new Sprite(size.X, size.Y, canvas =>
            {
                var area = SKRect.Create(size.X, size.Y);
                canvas.Glow(area, 26, SKColors.Black.WithAlpha(150), 10);
                canvas.FillDown(area, 26, Palette.Of(0xF6DCC0), Palette.Of(0xB0807A), Palette.Of(0x5A3A54));
                var bed = SKRect.Inflate(area, -15, -15);
                canvas.FillDown(bed, 15, Palette.Of(0x2A1C48), Palette.Of(0x54407A), Palette.Of(0x7A5A88));
                // A fixed seed gives the same ripples each time a slab of this size is painted.
                // They lie 17 apart: the sand, 486 high, gets 26 of them, the win panel, 104 high,
                // gets 3.
                var chance = new Random(9);
                for (var y = bed.Top + 18; y < bed.Bottom - 8; y += 17)
                    canvas.Stroke(
                        $"M{bed.Left + 12} {y} C{bed.MidX - 100} {y + chance.Next(-16, 16)} {bed.MidX + 100} {y + chance.Next(-16, 16)} {bed.Right - 12} {y}",
                        SKColors.White.WithAlpha(20),
                        3
                    );
                canvas.LineGlow(bed, 15, SKColors.Black.WithAlpha(170), 6, 4);
            }) { Margin = 24 });
}
