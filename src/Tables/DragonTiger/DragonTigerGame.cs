/*
 * Puts the dragon and tiger table together and ties its controllers, players and displays to each
 * other with events. Build first makes the scene and the components, then JoinRound links them
 * into the circle of a round: result, cards, payment, return of the cards, possible shuffle, next
 * round. JoinBets does the same for stakes and limits. The components hardly know each other, so
 * the order of a round is read from these links and not from calls. The two card players live on
 * the shoe, because its animation sends them messages; the others that are made here sit on a
 * common rules object or on the strip.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A bell foundry at night: a bronze dragon and a bronze tiger get one card each.</summary>
public sealed class DragonTigerGame : BetMachineGame
{
    public override MachineSheet Sheet => DragonTigerSheet.Sheet;

    protected override Palette Palette => DragonTigerLook.Colors;

    protected override string Go => "machine.deal";

    protected override AudioClip Music => DragonTigerSounds.Music;

    protected override (string, AudioClip)[] Sounds => DragonTigerSounds.All;

    /// <summary>
    /// The order is the number of the place everywhere else: the left and right spots come first
    /// and get covers, and the middle one is the tie.
    /// </summary>
    protected override SpotPlace[] Spots =>
        [new(-352, -142, 330, 146, 0xC03420), new(352, -142, 330, 146, 0xC07A18), new(0, -142, 290, 146, 0x2A8A4C)];

    protected override IEnumerable<Sprite> Pictures => [DragonTigerLook.Dragon, DragonTigerLook.Tiger];

    protected override void PaintPlace(SKCanvas canvas) => DragonTigerLook.PaintPlace(canvas);

    protected override void PaintFigure(SKCanvas canvas)
    {
        using var paint = new SKPaint();
        // Drawn before the dragon, which therefore lies in front where they overlap, from x -12 to
        // 24.
        DragonTigerLook.Tiger.Draw(canvas, SKRect.Create(-12, -52, 118, 118), paint);
        DragonTigerLook.Dragon.Draw(canvas, SKRect.Create(-104, -66, 128, 128), paint);
    }

    protected override void Put(List<BetChip> chips) => DragonTiger_BetButtonController.Instance.SetBetChip(chips);

    /// <summary>
    /// The bet controls are shown anew after the lock has changed, so they follow it.
    /// </summary>
    protected override void SetCanClick(bool may)
    {
        DragonTiger_BetButtonController.Instance.SetCanClick(may);
        DragonTiger_UIController.Instance.ShowBetControl();
    }

    protected override void Build(BetMachineParts parts)
    {
        var (scene, stage) = (parts.Frame.Scene, parts.Stage);
        // Cast into the table. Its picture for the lobby has the two in front already.
        foreach (
            var (head, x) in new[] { (DragonTigerLook.Dragon, -DragonTigerLook.HeadX), (DragonTigerLook.Tiger, DragonTigerLook.HeadX) }
        )
            scene.FindObject("Backdrop")!.Child("Head").At(x, 113, 210, 210).Draw(head).Alpha = 0.59f;
        // Must be done before a round can play, as the players ask for these effects by name.
        DragonTigerEffects.Build(scene);
        var rules = scene.Child("Dragon and tiger").Fill();
        var panel = parts.Spots[0].Owner.Parent!;
        // The table moves its stakes about, so they are there from the start.
        for (var place = 0; place < parts.Spots.Length; place++)
        {
            // Added in the order of the spots, so the index in the list equals the number of the
            // place. Each lies 24 above where Make puts it and stays hidden until a stake is
            // shown.
            var stake = parts.Bets.SelfTipsLayout.Make!(place);
            stake.Owner.AnchoredPosition += new Vector2(0, 24);
            stake.Owner.Active = false;
            parts.Bets.SelfTipsLayout.BetGameTipsItems.Add(stake);
        }

        parts.Spots[DragonTigerSheet.Tie].Owner.Child("Hint").At(0, 34, 270, 20).Write("", Styles.Text.Sized(13)).Speak("table.halfBack");
        var buttons = rules.Add(new DragonTiger_BetButtonController { Panel = panel });
        var result = rules.Add(new DragonTiger_GameProbability());
        var game = rules.Add(new DragonTiger_GameController { _PayTable = Limits(panel, parts.Spots) });
        // Comes before the history, which draws with the parameter that the display holds.
        var (display, show, shuffle) = Shoe(parts, rules);
        var win = Pay(parts, rules, stage);
        var history = DragonTigerHistoryPanel.Build(scene, stage, display.HistoryParameter);

        // The links come last, since they need both ends to exist.
        JoinRound(parts, result, game, show, shuffle, win, display);
        JoinBets(parts, buttons, game, display);
        // On entering, the display and the history get the same last roll, so the shoe and the
        // roads start from the state the player finds.
        parts.Frame.Entry.OnGameEntry.To(display, static (d, lastRoll) => d.ReceiveCardData(lastRoll));
        parts.Frame.Entry.OnGameEntry.To(history, static (h, lastRoll) => h.ReceiveSpinHistoryData(lastRoll));
        parts.Frame.Entry.OnGameEntry.To(history, static (h, lastRoll) => h.RecviceLastRollHistroy(lastRoll));
        win._OnWinType.To(history, static (h, winner) => h.GameSpinData(winner));
        // The roads must not tell what the cards have still to show; and who looked away finds his round on the strip, too.
        show._OnStop.To(history, (h, _) => h.SetSymbolRecordHistroy(parts.Backend.APIResult));
        // The line above passes the whole result for the roads; this one takes just its
        // "spinData".
        show._OnStop.To(history, (h, _) => h.ReceiveSpinHistoryData(parts.Backend.APIResult.Map("spinData")));
        shuffle._OnStop.To(history, static (h, _) => h.GamePanelHistoryInit());
        // Some servers tell the last shoe once more with the round that has ended it.
        shuffle._OnStop.To(history, static (h, _) => h.HistoryInit());
        // Nobody shall miss his cards for them.
        parts.Machine._OnAsked.To(history, static h => h.CloseHistoryPanel());
        if (DeveloperTools.AreOn)
            AddTools(stage, shuffle, history);
    }

    /// <summary>Developers see a shuffle, and roads with all turns, whenever they like.</summary>
    static void AddTools(SceneObject stage, DragonTiger_ShufflingPlayer shuffle, DragonTiger_HistoryProxy history) =>
        stage.Add(
            new ToolPage
            {
                Title = "tools.table",
                Fill = page =>
                {
                    // Show is the local function declared below, not a player: it adds a button at
                    // the given height.
                    Show("tools.shuffle", 60, shuffle.TestPlay);
                    Show("tools.roads", -20, () =>
                    {
                        // The data must be there before the panel opens, and raising true is what
                        // opens the dialog.
                        history.CreateFakeData();
                        history._OnPanel.Raise(true);
                    });

                    // The tools close first, so that they don't cover what the button starts.
                    void Show(string key, float y, Action show) =>
                        page.Button(key, Tone.Indigo, 0, y, 320, 60)
                            .OnClick.To(() =>
                            {
                                HackerToolProxy.Instance.Close();
                                show();
                            });
                },
            }
        );

    /// <summary>
    /// The circle in order: the result reaches the game, game to show, show to win, win back to
    /// show for the return of the cards, show to win again for the rest, then through show to the
    /// game, which may shuffle before it goes on. Each step waits for an event of the one before
    /// it, so a link taken out leaves the round standing where it was.
    /// </summary>
    static void JoinRound(
        BetMachineParts parts,
        DragonTiger_GameProbability result,
        DragonTiger_GameController game,
        DragonTiger_ShowPlayer show,
        DragonTiger_ShufflingPlayer shuffle,
        DragonTiger_WinPlayer win,
        DragonTiger_UIController display
    )
    {
        var sounds = parts.Frame.Sounds;
        // Just one source is linked, so a round can't get two results. A local machine computes
        // its own, otherwise the backend's reply is taken.
        if (parts.Machine.IsLocal)
            parts.Results.OnMainGameResult.To(result.SetDllMainGameResult);
        else
            parts.Backend._APIResultBackend.To(result, static (r, reply) => r.SetServerMainGameResult(reply));
        // The result and the start come by separate links: this one hands over the response, the
        // next calls Play when the machine spins.
        result._OnPlay.To(game.SetGameResponse);
        parts.Machine._BetModule_OnSpin.To(game, static g => g.Play());
        game._OnPlay.To(show, static (s, response) => s.Play(response));
        game._OnPlay.To(show, static (s, _) => s.IsCanShowPlay = true);
        game._OnPlay.To(display, static (d, _) => d.NoBetStatus());
        // The announcement of the last round holds the show for one second; StopFinalGame then
        // lets it go on. It runs on the show player itself.
        show._OnFinalGame.To(show, (s, _) =>
        {
            sounds.PlayCustomizedAudio("red");
            WindowManager.Instance.Prompt(Wording.Of("table.lastRound"));
            s.Run(Wait.Seconds(1).Then(s.StopFinalGame));
        });
        // Win and show take turns here. The payment plays until its effect has stopped, the cards
        // go back, and their end lets the win player finish; its own stop then ends the show's
        // part.
        show._OnPayResult.To(win, static (w, response) => w.Play(response));
        win._OnEffectStop.To(show, static (s, _) => s.CanReturnCard());
        show._OnCardReturnEnd.To(win, static (w, _) => w.CardReturn());
        win._OnTotalWin.To(parts.OnPaid);
        win._OnStop.To(show, static (s, _) => s.StopPayResult());
        show._OnStop.To(game, static (g, _) => g.ShufflingPlay());
        // "Shuffle" sends the heap to its lowest picture, see Heap.
        game._OnShuffling.To(display, static (d, _) => d.SetPileCardTrigger("Shuffle"));
        // The same choice of source as for results, but made anew at each shuffle.
        game._OnShuffling.To(result, (r, _) =>
        {
            if (parts.Machine.IsLocal)
                r.GetShuffleDecks();
            else
                r.GetServerShuffleDecks();
        });
        // The animation starts when the decks have arrived, not when they are asked for.
        result._OnShufflingPlay.To(shuffle, static (s, response) => s.Play(response));
        shuffle._OnStart.To(sounds, static s => s.PlayCustomizedAudio("shuffle"));
        // A shuffle leads to the next round by this link.
        shuffle._OnStop.To(game, static (g, _) => g.ToNext());
        // OnInit answers with _OnInit, which the next line turns into ResetPosition on the same
        // player.
        game._OnNext.To(win, static (w, _) => w.OnInit());
        win._OnInit.To(win, static w => w.ResetPosition());
        // The response can be missing, and then the win counts as 0.
        game._OnNext.To(_ => parts.OnShown(game.GameResponse?._TotalWin ?? 0));
    }

    /// <summary>The same stakes lie there again until the player takes them back.</summary>
    static void JoinBets(
        BetMachineParts parts,
        DragonTiger_BetButtonController buttons,
        DragonTiger_GameController game,
        DragonTiger_UIController display
    )
    {
        game._OnNext.To(parts.Bets, static (b, _) => b.ShowSelfTips());
        game._OnNext.To(display, static (d, _) => d.ShowBetControl());
        // Both parts looked up here must already sit on the machine's object; without them the
        // table fails while it is being built.
        parts.Machine.Owner.Get<BetGameSelfProxy>()!.PlayerTotalBetEvent.To(display, static (d, _) => d.ShowBetControl());
        parts.Machine.Owner.Get<BetGameBetManager>()!._OnClear.To(buttons, static b => b.InitialAllStatus());
        // The game received the labels from Limits as its _PayTable, so limits that change during
        // play go to it.
        parts.Bets._GameBetPosLimitEvent.To(game, static (g, limits) => g.SetPayTableBetPosLimit(limits));
    }

    /// <summary>
    /// Makes one label per spot, in the order of the spots, near the lower right corner. For the
    /// first spot that is x = -352 + 165 - 44 = -231 and y = -142 - 73 + 14 = -201.
    /// </summary>
    static SceneObject Limits(SceneObject panel, TableSpot[] spots)
    {
        var table = panel.Child("Limits").Fill();
        // The labels lie over the spots and must not catch the taps meant for them.
        table.Add(new Group { Touchable = false });
        foreach (var spot in spots)
            table
                .Child("Limit")
                .At(spot.Place.X + spot.Place.Width / 2 - 44, spot.Place.Y - spot.Place.Height / 2 + 14, 76, 18)
                .Write("", Styles.Small.Sized(13).Colored(SKColors.White.WithAlpha(190)));
        return table;
    }

    static (DragonTiger_UIController, DragonTiger_ShowPlayer, DragonTiger_ShufflingPlayer) Shoe(BetMachineParts parts, SceneObject rules)
    {
        var stage = parts.Stage;
        var pile = At(stage, "Gone", DragonTigerEffects.Pile, 130, 130);
        pile.Add(new Image());
        // Pile without a class name is this class's controller for the heap;
        // DragonTigerEffects.Pile above is its place on the table.
        var heap = pile.Add(new StateMachine { Controller = Pile });
        var shoe = At(stage, "Shoe", DragonTigerEffects.Shoe, 146, 129);
        shoe.Draw(DragonTigerLook.Shoe);
        // ShoeCard moves this child by the name "Next".
        var next = shoe.Child("Next").At(0, -44, 92, 22);
        next.Draw(
            Look.Get("foundry next card", static () =>
                new Sprite(92, 22, static canvas =>
                    canvas.FillDown(SKRect.Create(0, 0, 92, 22), 4, Palette.Of(0xB0203E), Palette.Of(0x64102E))
                )
            )
        );
        var card = shoe.Add(new StateMachine { Controller = DragonTigerEffects.ShoeCard });
        var left = stage
            .Child("Cards left")
            .At(DragonTigerEffects.Shoe.X, DragonTigerEffects.Shoe.Y - 78, 110, 24)
            .Write("", Styles.Text.Sized(17).Colored(Palette.PaleGold));
        // Covers are made for the first two spots alone, so the tie has none.
        var display = rules.Add(
            new DragonTiger_UIController
            {
                _Card = card,
                _PileCard = heap,
                _ButtonBlackImage = [.. parts.Spots.Take(2).Select(static spot => Cover(spot))],
            }
        );
        display._OnCard.To(left, static (label, count) => label.Text = $"🂠 {count}");

        var cards = stage.Child("Cards").Fill();
        var (dragon, tiger, fold) = (
            At(cards, "Dragon", DragonTigerEffects.Dragon),
            At(cards, "Tiger", DragonTigerEffects.Tiger),
            At(cards, "Fold", DragonTigerEffects.Fold)
        );
        // Stands exactly at the shoe because the flights are reckoned from there. Moving it would
        // shift the landing of every card. As first sibling it comes before the places of the open
        // cards.
        var root = At(cards, "Unseen", DragonTigerEffects.Shoe);
        root.SiblingIndex = 0;
        // The shoe's card tells both when it is out.
        var (show, shuffle) = (
            new DragonTiger_ShowPlayer
            {
                _EffectRoot = root,
                _CardEffectName = DragonTigerEffects.Card,
                _ShowCardEffectName = DragonTigerEffects.OpenCard,
                Sounds = parts.Frame.Sounds,
                _DragonRoot = dragon,
                _TigerRoot = tiger,
            },
            new DragonTiger_ShufflingPlayer
            {
                _EffectRoot = root,
                _CardEffectName = DragonTigerEffects.Card,
                _ShowCardEffectName = DragonTigerEffects.OpenCard,
                Sounds = parts.Frame.Sounds,
                _FoldRoot = fold,
            }
        );
        // Both must be added to the shoe's own object, or "Deal" would not reach them and no card
        // would follow the one that looks out.
        return (display, shoe.Add(show), shoe.Add(shuffle));
    }

    static DragonTiger_WinPlayer Pay(BetMachineParts parts, SceneObject rules, SceneObject stage)
    {
        var calls = stage.Child("Calls").At(0, 72);
        calls.Add(new Group { Layer = 10, Touchable = false });
        // The two ends between which winnings and losses travel.
        var (player, house) = (At(stage, "Player", new(-300, -262)), At(stage, "House", new(0, 172)));
        // The delays are in seconds. The stakes it moves are those that Build has put into
        // SelfTipsLayout, which is why that loop runs first. A call is tied to its place by its
        // index in Calls.
        var win = rules.Add(
            new DragonTiger_WinPlayer
            {
                _EffectRoot = calls,
                _WinEffectName = DragonTigerEffects.Win,
                _WinSpineEffectName = DragonTigerEffects.Figure,
                _StartDelayTime = 0.15,
                _WinEffectToSpineDelayTime = 0.15,
                _WinEffectLoopDelayTime = 0.85,
                _NoWinLoopDelayTime = 0.2,
                _WinDelayTime = 0.6,
                _BetChipFlyLoseTime = 0.3,
                _BetChipFlyWinTime = 0.4,
                _originWinPosition = house,
                Spots = parts.Spots,
                _winTips = stage
                    .Child("Payouts")
                    .Add(new Pool { Template = "Payout", Build = static item => TableScene.Stack(item, Palette.PaleGold) }),
                _TipsData =
                [
                    new()
                    {
                        WinTipsLayout = player,
                        LoseTipsLayout = house,
                        BetTipsLayout = parts.Bets.SelfTipsLayout,
                    },
                ],
                _WinAudioInfo = [.. DragonTigerSounds.Calls.Select(static (call, place) => new DragonTigerWinAudioInfo(place, call))],
                winTipSpaceXY = [new(62, 0), new(62, 0), new(62, 0)],
            }
        );
        // The calls have a source of their own, apart from the sounds of the frame.
        win._OnWinEffectAudioEvent.To(rules.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }), static (source, call) =>
            source.PlayOnce(call)
        );
        win._OnChipFlyAudio.To(parts.Frame.Sounds, static s => s.PlayCustomizedAudio("win"));
        win._OnWinFlyStart.To(parts.Frame.Sounds, static s => s.PlayCustomizedAudio("chips"));
        return win;
    }

    /// <summary>
    /// Stretched over the whole spot, and hidden until the display turns it on.
    /// </summary>
    static SceneObject Cover(TableSpot spot)
    {
        var cover = spot.Owner.Child("Cover").Fill();
        cover.Draw(DragonTigerLook.Cover);
        cover.Active = false;
        return cover;
    }

    /// <summary>
    /// Without a size it makes a bare point, which is enough for a place that cards or chips go to.
    /// </summary>
    static SceneObject At(SceneObject parent, string name, Vector2 place, float width = 0, float height = 0) =>
        parent.Child(name).At(place.X, place.Y, width, height);

    /// <summary>The heap grows with the cards that are gone.</summary>
    static readonly Controller Pile = Heap();

    static Controller Heap()
    {
        const int Heights = 5;
        var plan = new Controller().Parameter("Card");
        // The names are the numbers that the steps below refer to.
        for (var i = 0; i < Heights; i++)
            plan.State($"{i}", new Clip(0).Move(Motions.Frames(DragonTigerLook.Pile(i))));
        for (var i = 1; i < Heights; i++)
        {
            // Whole-number division, multiplied first. The first step comes with a single card; if
            // Cards were 100, the others would come at 21, 41 and 61.
            var least = 1 + (i - 1) * DragonTigerSheet.Cards / Heights;
            // For whole numbers "greater than least - 1" and "less than least" exclude each other,
            // so the heap can't flicker between two heights. The steps join neighbours, so a big
            // jump in "Card" climbs through the heights between.
            plan.When("Card", Compare.Greater, least - 1, to: $"{i}", from: $"{i - 1}")
                .When("Card", Compare.Less, least, to: $"{i - 1}", from: $"{i}");
        }

        // All of them go back into the shoe.
        return plan.On("Shuffle", to: "0");
    }
}
