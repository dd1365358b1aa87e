/*
 * Builds the bonus scene in which cans on a shelf are picked, and connects its controls through
 * events. A pick travels from the board to the proxy, and once the round plays, the board shows
 * the result, the collected films are counted and the win player runs. When that player stops,
 * GoOn lets the control decide between the same shelf, a new one and the end. Things makes the one
 * parameter object that the proxy, board, control and prize panel share, so a result number means
 * the same to each of them. The rest places the prize panel, puts back an interrupted game and
 * paints the pictures.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Six film cans stand on a shelf, and three of them are opened before the next. Films are collected by their speed,
/// and silver gathers in the bath until somebody finds it.
/// </summary>
static class WenkiroCans
{
    /// <summary>
    /// Left is the middle of the row of cans and of the shelf, not its left edge; PlaceOf spreads
    /// the cans evenly to both sides of it.
    /// </summary>
    const float Step = 138,
        Left = -190;

    /// <summary>What jumps out of a can with a film.</summary>
    const string Sparks = "Wenkiro sparks",
        Coins = "Wenkiro coins";

    /// <summary>
    /// The scene must already hold a child named "Effects", and the owner of the machine a
    /// BonusGameNewProxy, since both are taken without a check for null.
    /// </summary>
    public static void Build(BonusParts parts)
    {
        var (scene, rounds, own, things) = (parts.Scene, parts.Rounds, parts.Theme.Sounds.Own, Things());
        scene.Child("Title").At(Left, 300, 860, 62).Write("", Styles.Title.Sized(42)).Speak("wenkiro.open");
        scene.Child("Shelf").At(Left, -42, 870, 34).Draw(Shelf);
        // The two names registered here are the ones that Things uses again in EffectKindObj and
        // ItemEffectName, so they have to stay the same in both places.
        ChoiceObjectEffect.Add(scene.FindObject("Effects")!, Sparks, BurstStyles.Sparks);
        ChoiceObjectEffect.Add(scene.FindObject("Effects")!, Coins, BurstStyles.Coins);
        // The order of this array is the place on the shelf, 0 to 5 for six cans. Slide, the
        // pop-up text and the restored picks all count by it, so it must not be sorted or
        // filtered.
        Button[] cans = [.. things.ItemObject.Select(thing => Stand(scene, thing))];
        var source = scene.Child("Steps").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var bracket = ClickGameController.Build(parts, new(Left, -270));
        var (total, proxy) = (bracket.Total, parts.Machine.Owner.Get<BonusGameNewProxy>()!);
        proxy.Join(parts);
        proxy._ClickGameParameter = things;
        var board = scene
            .Child("Board")
            .Add(
                new ChoiceControl
                {
                    _parameter = things,
                    Items = cans,
                    Face = result => things.GetItemIdentity(result)!.Sprite,
                }
            );
        var control = board.Owner.Add(new ClickGameControl { ClickGameParameter = things });
        // One event for each film, in the order of WenkiroSheet.Films, so the index of an event is
        // also the result number of its film.
        var player = board.Owner.Add(
            new WenkiroWinPlayer
            {
                _OnEachWinPrizePlay = [.. WenkiroSheet.Films.Select(static _ => new DoubleEvent())],
                _getPrizeFirstTimeWait = 0.4f,
                _getPrizeWait = 0.2f,
            }
        );
        var (prizes, silver) = Prizes(scene, things, control);
        var score = board.Owner.Add(new global::BonusGameScorePlayer());
        // Set events write a value at once, as when the game begins, while Play events let the
        // total count up by a win. A win of zero shakes the total instead.
        score._OnBoardScoreSet.To(silver, static (s, value) => s.Value = value);
        score._OnGetScoreSet.To(total, static (t, value) => t.Value = value);
        score._OnGetScorePlay.To(total, static (t, win) => t.PlayAdd(win));
        score._OnGetScoreZeroPlay.To(total, static t => t.Run(Motions.Shake(5, 4).Over(t.Owner, 0.3)));
        score._OnAniPlay.To(total, static t => t.Owner.Find<Burst>()!.Emit(20));
        var (lamp, flash) = (WenkiroLight.Hang(scene), WenkiroLight.Flash(scene, source, parts.Theme.Sounds.LargeWin));

        parts.LastRollEvent.To(lastRoll => Restore(lastRoll, board, control, silver));
        // The bath gets its first amount, SilverAtFirst times the bet, only while it shows
        // nothing. A total that Restore has put there is kept.
        rounds._OnInit.To(bonus =>
        {
            prizes.SetScoreBoardInit();
            prizes.SetScoreBoardInitFinish();
            if (silver.Value <= 0)
                score.BoardScoreSet(WenkiroSheet.SilverAtFirst * bonus.Bet);
            score.GetScoreSet(bonus.TotalScore);
        });
        // A shelf with every can closed counts as a new one and gets a full Init. With one of six
        // open, five are closed, and the round goes on with the cans as they are.
        proxy._OnNext.To(board, static (b, bonus) =>
        {
            if (b.Closed.Length == b.Items.Length)
                b.Init(bonus);
            else
                b.InitInSameRound(bonus);
        });
        // Bonus items are created only at the start of a shelf, whereas Open follows both kinds of
        // start, so that the next can may be picked.
        board._OnStart.To(board, static (b, _) => b.CreateBonusItem());
        foreach (var start in (SlotModule_BonusResponseEvent[])[board._OnStart, board._OnStartInSameRound])
            start.To(board, static (b, _) => b.Open());
        // BonusSelect takes no argument, so the place has to be stored in the proxy before the
        // call.
        board.OnPick.To(place =>
        {
            proxy.BonusGameSelect = place;
            proxy.BonusSelect();
        });
        board.OnTurn.To(source, (s, _) => s.PlayOnce(own["turn"]));
        // The place is read from the backend at the moment the round plays, so the can that turns
        // is the one the backend holds as selected.
        rounds._OnPlay.To(board, (b, _) => b.SelectResult(parts.Backend.selectItem));
        // The film is counted before the panel plays, because the lamps read CountOf when they are
        // lit and would otherwise miss the new film.
        board._OnResult.To(result =>
        {
            Collect(control, result);
            prizes.AnimatorPlay(result);
            player.Play(rounds.Bonus);
        });
        player._OnPlay.To(result =>
        {
            source.PlayOnce(own[result == WenkiroSheet.Fogged ? "spoiled" : "prize"]);
            if (result == WenkiroSheet.Fogged)
                board.Run(WenkiroLight.Warn(lamp));
        });
        // Each can leaves more silver in the bath.
        player._OnJPUpdate.To(silver, (s, _) =>
        {
            // jpTotal belongs to the pick that is being shown. The index still points to it here,
            // as GoOn calls GoNextRound only after the player has stopped.
            var picks = proxy.GetBonusGameData<ClickSelectBonusGameData>();
            s.Play(picks.data[picks.nowGameIndex].jpTotal);
        });
        // Only a pick without a win is handled here. Wins above zero reach the score through the
        // three win events below, and adding them here too would count them twice.
        player._OnScore.To(score, static (s, win) =>
        {
            if (win <= 0)
                s.GetScoreZeroPlay();
        });
        player._OnWinPrize.To(player.OnEachWinPrizePlay);
        // The faster the film, the more sparks.
        foreach (var (film, won) in player._OnEachWinPrizePlay.Index())
            won.To(total, (t, _) => t.Owner.Find<Burst>()!.Emit(10 * film));
        // The three kinds of win share one handler. Only the two larger ones also show the amount
        // over the opened can, which is why the event itself is compared with _OnWinPrize.
        foreach (var won in (DoubleEvent[])[player._OnWinPrize, player._OnBigWinPrize, player.OnMaxPlayTime])
            won.To(win =>
            {
                if (win <= 0)
                    return;
                score.GetScorePlay(win);
                score.AniPlay();
                if (
                    won != player._OnWinPrize
                    && EffectPool.Instance.GetEffect(Effects.PopText, cans[parts.Backend.selectItem].Owner, scene) is DynamicEffect text
                )
                    text.Play(win);
            });
        player.OnMaxPlayTime.To(_ => flash(WenkiroLight.Win));
        player._OnBigWinPrize.To(_ => flash(WenkiroLight.Win));
        player._OnStop.To(board, (b, response) => b.Run(GoOn(response)));
        // Where the server tells only of the new pick, the cans themselves say how many were opened.
        control._OnPlaySameRound.To(board, (b, _) =>
        {
            // Opened cans are those no longer closed. With six cans and three per shelf, four
            // closed means two opened and play goes on; three closed means three opened, and the
            // next shelf comes.
            if (b.Items.Length - b.Closed.Length < WenkiroSheet.PerShelf)
                proxy.PlayContinue();
            else
                b.Run(NextShelf());
        });
        // Both ways of learning that a shelf is used up lead to NextShelf. The end goes through
        // the proxy first, and its _OnFinish then closes the bracket.
        control._OnPlayNextRound.To(board, (b, _) => b.Run(NextShelf()));
        control._OnEnd.To(proxy.PlayEnd);
        proxy._OnFinish.To(bracket.PlayEnd);

        // The steps depend on their order: the board finishes its check, with Next at 0 meaning
        // the last pick, then the proxy moves to the next round. CheckGame comes last because its
        // events may call PlayContinue, which must find the proxy already moved on.
        IEnumerator<Wait> GoOn(SlotModule_BonusResponse response)
        {
            yield return Wait.For(board.CheckGameRule(response.BonusChooseData.Id, isOver: response.BonusChooseData.Next == 0));
            BonusGameNewProxy.Instance.GoNextRound();
            control.CheckGame(response);
        }

        IEnumerator<Wait> NextShelf()
        {
            // The old cans leave to the left, gathering speed: halfway through the time they are
            // only 1300 * 0.25 = 325 away. BeginRound runs while they are gone, so nobody sees
            // them change.
            yield return Wait.For(Motions.Over(0.25, share => Slide(cans, -1300 * share * share)));
            board.BeginRound();
            // The cans come in from the right and slow down, with an offset of exactly 0 at the
            // end. Play continues only then, so that no can is picked while it moves.
            yield return Wait.For(Motions.Over(0.35, share => Slide(cans, 1300 * (1 - share) * (1 - share))));
            proxy.PlayContinue();
        }
    }

    /// <summary>A tin with a lid, as films come home in.</summary>
    public static void Can(SKCanvas canvas)
    {
        // Drawn around the point 0, 0, which Thing moves to the middle of the sprite. The lid is
        // painted last, as it overlaps the top of the tin.
        canvas.FillDown(SKRect.Create(-42, -40, 84, 96), 14, Palette.Of(0xC8D4E0), Palette.Of(0x8A98AC), Palette.Of(0x4A5468));
        canvas.Fill(SKRect.Create(-34, -34, 12, 84), 6, SKColors.White.WithAlpha(110));
        canvas.FillDown(SKRect.Create(-42, -4, 84, 34), 0, Palette.Of(0xF0503A), Palette.Of(0xA01420));
        canvas.LargeText("?", 0, 26, 38, Palette.Of(0x3A0408), SKColors.White, Palette.Of(0xFFD8C8));
        canvas.FillDown(SKRect.Create(-48, -56, 96, 24), 10, SKColors.White, Palette.Of(0xB4C2D2), Palette.Of(0x5A6880));
    }

    /// <summary>Only films make a whole reel; there may be any amount of silver.</summary>
    static void Collect(ClickGameControl control, int result)
    {
        // Films have the results 0 to Films.Length - 1, as Things numbers them. The test relies on
        // silver and the fogged film having higher numbers.
        if (result < WenkiroSheet.Films.Length)
            control.UpdateData(result);
    }

    /// <summary>
    /// Puts back a game that was interrupted: the film counts from every pick, the open cans of the
    /// current shelf only, and the silver. The counts are cleared first, so a second call doesn't
    /// add the same films again.
    /// </summary>
    static void Restore(Dictionary<string, object?> lastRoll, ChoiceControl board, ClickGameControl control, DoubleCounter silver)
    {
        control.Init();
        // Without a bonus script or any picks there is nothing to put back, and the bath stays as
        // it is. Later steps need at least one pick, as the silver is taken from the last.
        if (lastRoll.Map("bg_script") is not { } game || game.Maps("data") is not { Length: > 0 } picks)
            return;
        // The proxy has to receive the server's data before the picks can be read from it in their
        // typed form.
        BonusGameNewProxy.Instance.SetBonusServerData(game, game.Int("gameNo", 0));
        var found = BonusGameNewProxy.Instance.GetBonusGameData<ClickSelectBonusGameData>().data;
        foreach (var pick in found)
            Collect(control, pick.result);
        // Some servers don't say which cans they were, only what was in them.
        var before = found.Length - found.Length % WenkiroSheet.PerShelf;
        // Only the picks after the last full shelf are shown. With three per shelf and seven
        // picks, before is 6, so just pick 6 is restored, at its "select" or else at place 0. With
        // six picks nothing is opened, as the shelf is new.
        for (var pick = before; pick < found.Length; pick++)
            board.Restore(picks[pick].Int("select", pick - before), found[pick].result);
        silver.Value = found[^1].jpTotal;
    }

    /// <summary>
    /// Each position is worked out from the can's own place and not from where it stands now, so
    /// repeated calls don't add up and an x of 0 brings every can home.
    /// </summary>
    static void Slide(Button[] cans, float x)
    {
        foreach (var (place, can) in cans.Index())
            can.Owner.AnchoredPosition = new(PlaceOf(place).X + x, PlaceOf(place).Y);
    }

    /// <summary>
    /// The 2.5 is the middle of the places 0 to 5. Can 0 stands at -190 - 2.5 * 138 = -535 and can
    /// 5 at 155, so another number of cans needs another middle.
    /// </summary>
    static Vector2 PlaceOf(int can) => new(Left + (can - 2.5f) * Step, 46);

    static Button Stand(SceneObject scene, ItemObject thing)
    {
        // The size is that of the sprites made by Thing, 130 by 150.
        var item = scene.Child("Can").At(thing.Position.X, thing.Position.Y, 130, 150);
        item.Draw(thing.Sprite);
        // The shelf trembles a little.
        item.Add(new ChoiceObject { _numSelectColor = (SKColors.White, Palette.Gold) })
            ._OnNotSelectShow.To(item, static can => can.Get<ChoiceObject>()!.Run(Motions.Swing(2).Over(can, 0.4)));
        return item.Add(new Button());
    }

    /// <summary>What the cans can bring, with a light for each film that was found, and the silver below.</summary>
    static (BoardControl Prizes, DoubleCounter Silver) Prizes(SceneObject scene, ClickGameParameter things, ClickGameControl control)
    {
        var panel = scene.Child("Prizes").At(438, 0, 350, 560);
        panel.Draw(Panel);
        var films = WenkiroSheet.Films.Length;
        panel.Child("Word").At(0, 238, 310, 50).Write("", Styles.Small.Sized(19)).Speak("wenkiro.collect");
        // Each array has one event per film and is indexed by the film's result number; the loop
        // below connects the same index to that film's row.
        var prizes = panel.Add(
            new BoardControl
            {
                _parameter = things,
                _OnBoardScore = [.. Enumerable.Range(0, films).Select(static _ => new DoubleEvent())],
                _OnBoardScoreFinish = [.. Enumerable.Range(0, films).Select(static _ => new DoubleEvent())],
                _OnBoardScorePlay = [.. Enumerable.Range(0, films).Select(static _ => new SceneEvent())],
            }
        );
        for (var film = 0; film < films; film++)
        {
            // The result is a copy made for each row. Light runs long after the loop, when film
            // itself has already reached the number of films. The rows stand 108 apart, at 160, 52
            // and -56 for three films.
            var (result, row) = (film, panel.Child("Film").At(0, 160 - film * 108, 310, 100));
            row.Child("Thing").At(-108, 0, 84, 97).Draw(things.ItemIdentity[film].Sprite);
            var pays = row.Child("Pays").At(46, 26, 200, 38).Write("", Styles.Golden.Sized(28));
            prizes._OnBoardScore[film].To(pays, static (label, value) => label.Text = value.ToString("N0"));
            Image[] found =
            [
                .. Enumerable
                    .Range(0, WenkiroSheet.WholeReel)
                    .Select(place =>
                    {
                        var lamp = row.Child("Found").At(-44 + place * 31, -18, 30, 30);
                        lamp.Draw(Bulb(false));
                        return lamp.Get<Image>()!;
                    }),
            ];
            var whole = row.Child("Whole").At(97, -18, 118, 30).Write("", Styles.Text.Sized(18));
            prizes._OnBoardScoreFinish[film].To(whole, static (label, value) => label.Text = $"+{value:N0}");
            // Init clears the counts and Restore adds its finds only afterwards, so this handler
            // alone would leave those lamps dark. They are lit again whenever the board writes its
            // scores.
            control._OnInit.To(Light);
            // What was found before is lit from the beginning.
            prizes._OnBoardScore[film].To(_ => Light());
            prizes
                ._OnBoardScorePlay[film]
                .To(() =>
                {
                    Light();
                    prizes.Run(Motions.Pulse(0.2f).Over(row, 0.5));
                });

            // Sets every lamp of the row anew from the count, so it may be called at any time. A
            // count of 2 lights places 0 and 1, and a count beyond the row lights them all.
            void Light()
            {
                foreach (var (place, lamp) in found.Index())
                    lamp.Sprite = Bulb(place < control.CountOf(result));
            }
        }

        var bath = panel.Child("Bath").At(0, -192, 310, 130);
        bath.Child("Thing").At(-100, 0, 96, 110).Draw(things.GetItemIdentity(WenkiroSheet.Silver)!.Sprite);
        bath.Child("Word").At(50, 28, 190, 26).Write("", Styles.Small.Sized(18)).Speak("wenkiro.silver");
        var silver = bath.Child("Silver").At(50, -12, 200, 50).Write("0", Styles.Golden.Sized(36)).Counted(0.5f);
        return (prizes, silver);
    }

    /// <summary>
    /// The index of a film is its result number and also gives its rank, one bit each: 1, 2 and 4
    /// for the first three. The value in WenkiroSheet.Films becomes what the film pays.
    /// </summary>
    static ClickGameParameter Things() =>
        new([
            .. WenkiroSheet.Films.Select(
                static (times, film) =>
                    new ItemIdentity(
                        film,
                        (SlotModule_SymbolRank)(1 << film),
                        new(ReflectionType.WinPrize, times, WenkiroSheet.WholeReelPays),
                        Found(film)
                    )
            ),
            new(WenkiroSheet.Silver, SlotModule_SymbolRank.Lucky, new(ReflectionType.Lucky, 0), Found(WenkiroSheet.Silver))
            {
                ItemEffectName = Coins,
            },
            new(WenkiroSheet.Fogged, SlotModule_SymbolRank.Exit, new(ReflectionType.Exit, 0), Found(WenkiroSheet.Fogged)),
        ])
        {
            GameId = WenkiroSheet.Sheet.Id,
            ItemObject =
            [
                .. WenkiroSheet.Shelf.Select(
                    static (_, place) => new ItemObject(PlaceOf(place), Closed) { Id = place, UseContainer = true }
                ),
            ],
            EffectName = Effects.Sparkle,
            ItemResultCount = WenkiroSheet.Shelf,
            Rule = new(PerRoundTimes: WenkiroSheet.PerShelf, FinishCollectCount: WenkiroSheet.WholeReel),
            EffectKindObj = [new(Sparks, 75), new(Coins, 25)],
        };

    static Sprite Closed => Look.Get("Wenkiro can", static () => Thing(Can));

    /// <summary>
    /// The result is part of the name, so that each find keeps a picture of its own. Whatever is
    /// neither silver nor fogged is painted as a film.
    /// </summary>
    static Sprite Found(int result) => Look.Get($"Wenkiro found {result}", () => Thing(canvas =>
            {
                switch (result)
                {
                    case WenkiroSheet.Silver:
                        Silver(canvas);
                        break;
                    case WenkiroSheet.Fogged:
                        Fogged(canvas);
                        break;
                    default:
                        Film(canvas, result);
                        break;
                }
            }));

    /// <summary>The faster the film, the rarer it is.</summary>
    static void Film(SKCanvas canvas, int speed)
    {
        // Any speed above 1 takes the last colour, so a fourth film would look like the third but
        // for its number.
        var color = Palette.Of(
            speed switch
            {
                0 => 0x3AA05Au,
                1 => 0x2A7AD0u,
                _ => 0x9A3AD0u,
            }
        );
        canvas.FillDown(SKRect.Create(-10, -62, 20, 16), 4, SKColors.White, Palette.Of(0x566476));
        canvas.FillDown(SKRect.Create(-40, -48, 80, 104), 12, color.Lighter(0.55f), color, color.Darker(0.5f));
        canvas.FillDown(SKRect.Create(-40, -14, 80, 38), 0, SKColors.White, Palette.Of(0xF0E0D8));
        // Each step doubles the printed speed: 100, 200 and 400 for the results 0, 1 and 2.
        canvas.LargeText($"{100 << speed}", 0, 16, 32, SKColors.White, color, color.Darker(0.4f));
        foreach (var y in (float[])[-54, 48])
            canvas.FillDown(SKRect.Create(-45, y, 90, 14), 6, SKColors.White, Palette.Of(0x8A98AC), Palette.Of(0x566476));
    }

    static void Silver(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(-44, -44, 88, 88), 40, Palette.Of(0xD8F0FF).WithAlpha(220), 14);
        // Three bars, with the upper one last so that it lies on the two below.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-24, 30), (24, 30), (0, -2)])
        {
            // The path is written without regard to the machine's language, whose number signs
            // could make it unreadable. The first bar, at -24, 30, becomes M-46 16 L-2 16 L8 48
            // L-56 48 Z.
            canvas.Shape(
                FormattableString.Invariant($"M{x - 22} {y - 14} L{x + 22} {y - 14} L{x + 32} {y + 18} L{x - 32} {y + 18} Z"),
                SKColors.White,
                Palette.Of(0xB8CCE0),
                Palette.Of(0x64788E)
            );
            canvas.FillDown(SKRect.Create(x - 18, y - 12, 36, 9), 2, SKColors.White, Palette.Of(0xE0ECF8));
        }

        canvas.Star(14, -34, 4, 20, 5, SKColors.White);
    }

    /// <summary>The tin was open: the film has seen light.</summary>
    static void Fogged(SKCanvas canvas)
    {
        // The film is a waving strip, and its seven holes follow a sine so that they rise and sink
        // with it. The white star is smaller than the yellow one beneath, which leaves a bright
        // edge.
        canvas.Shape("M-46 -20 C-10 -52 20 12 50 -22 L50 34 C20 62 -10 4 -46 38 Z", Palette.Of(0x5A4040), Palette.Of(0x1A0C0E));
        for (var i = 0; i < 7; i++)
            canvas.Fill(SKRect.Create(-40 + i * 13, -14 + MathF.Sin(i * 0.9f) * -14, 7, 7), 2, Palette.Of(0xF0D8D0));
        canvas.Star(0, 10, 9, 40, 18, Palette.Of(0xFFE89A));
        canvas.Star(0, 10, 9, 28, 13, SKColors.White);
    }

    /// <summary>
    /// Moves the origin to 65, 78, so painters can draw around 0, 0. The same painter serves for
    /// the rim and then for the picture on top, so it must draw the same each time it is called.
    /// </summary>
    static Sprite Thing(Action<SKCanvas> paint) => new(130, 150, canvas =>
        {
            canvas.Translate(65, 78);
            canvas.Glow(SKRect.Create(-46, 54, 92, 14), 7, SKColors.Black.WithAlpha(150), 6);
            canvas.Rim(WenkiroSymbols.Ink, paint);
            paint(canvas);
        }) { Margin = 10 };

    /// <summary>
    /// The state is part of the name, which keeps the lit and the dark bulb apart.
    /// </summary>
    static Sprite Bulb(bool isLit) => Look.Get($"Wenkiro bulb {isLit}", () => new Sprite(34, 34, canvas =>
            {
                if (isLit)
                    canvas.Glow(SKRect.Create(3, 3, 28, 28), 14, WenkiroSymbols.Red, 6);
                canvas.Ball(17, 17, 12, isLit ? WenkiroSymbols.Red : Palette.Of(0x3A1416));
            }) { Margin = 8 });

    /// <summary>
    /// The shadow reaches down to 38 on a sprite 34 high, and the margin gives it room.
    /// </summary>
    static Sprite Shelf => Look.Get("Wenkiro shelf", static () => new Sprite(870, 34, static canvas =>
            {
                canvas.Glow(SKRect.Create(10, 18, 850, 20), 8, SKColors.Black.WithAlpha(170), 8);
                canvas.FillDown(SKRect.Create(870, 28), 6, Palette.Of(0xC8704A), Palette.Of(0x6A2A1E), Palette.Of(0x2E0E0C));
            }) { Margin = 14 });

    /// <summary>
    /// The inner field is 9 smaller on each side, so the red beneath it remains as a frame.
    /// </summary>
    static Sprite Panel => Look.Get("Wenkiro panel", static () => new Sprite(350, 560, static canvas =>
            {
                var area = SKRect.Create(350, 560);
                canvas.Glow(area, 22, SKColors.Black.WithAlpha(170), 10);
                canvas.FillDown(area, 22, Palette.Of(0xB84038), Palette.Of(0x5A1014), Palette.Of(0x24040A));
                canvas.FillDown(SKRect.Inflate(area, -9, -9), 15, Palette.Of(0x42080E), Palette.Of(0x140206));
            }) { Margin = 22 });
}
