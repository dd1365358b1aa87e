/*
 * Builds the scene of the card bonus and connects its steps by events. Build registers the
 * effects, lays out the table, adds the step components and then wires them. A round goes from the
 * producer to draw, then either straight to steps or through turn and pause, and steps asks the
 * controller for the next one. The handlers share a few locals, such as goal and face, besides
 * what they set on the components. A step that waits for the player or for a motion goes on when
 * EndWait is called. Card numbers index Deck and Names, while places index the cards on the table.
 */
using SkiaSharp;
using Zelk.Sheets;
using static Zelk.Sheets.LudrevanSheet;

namespace SlotModule;

/// <summary>
/// The conjuror's table: twenty cards, a board for what the player draws, and now and then another card for his.
/// </summary>
static class LudrevanTable
{
    /// <summary>
    /// Effects are registered under these names and later asked for by them, so both uses must take
    /// the same constant.
    /// </summary>
    const string Fly = "Ludrevan fly",
        Waits = "Ludrevan waits",
        Holds = "Ludrevan holds";

    /// <summary>
    /// Used for both column and line of a place, so the two always agree.
    /// </summary>
    const int Row = 10;

    /// <summary>
    /// One size for the cards on the table, in the hand and in the effects, so that one can take
    /// another's place without a jump.
    /// </summary>
    static readonly Vector2 Size = new(84, 116);

    /// <summary>
    /// The index is the card's number, as in Deck. The same array is given to draw, turn and board,
    /// which keeps the names they know equal to those registered in Build.
    /// </summary>
    static readonly string[] Names = [.. Enumerable.Range(0, Deck.Length).Select(static card => $"Ludrevan card {card}")];

    /// <summary>
    /// The card turns once in 0.35 seconds and then lies in a looping state without moves, so it
    /// stays until something takes it away.
    /// </summary>
    static readonly Controller Turning = new Controller()
        .State("Turn", new Clip(0.35f).Move("Face", Motions.Flip(0.5f), 0, 0.35f).Move("Face", Motions.Pop(0.6f)))
        .State("Lie", new Clip(1, loops: true))
        .AtEnd(from: "Turn", to: "Lie");

    /// <summary>
    /// The edge brightens for 0.45 seconds and fades for another 0.45, ending at the 0.5 it began
    /// with, so the loop has no visible seam.
    /// </summary>
    static readonly Controller Awaiting = new Controller().State(
        "Wait",
        new Clip(0.9f, loops: true)
            .Move("Edge", Motions.Pulse(0.07f))
            .Move("Edge", Motions.Fade(0.5f, 1), length: 0.45f)
            .Move("Edge", Motions.Fade(1, 0.5f), 0.45f)
    );

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, own) = (parts.Scene, parts.Rounds, parts.Theme.Sounds.Own);
        // Every card number gets an effect of its own, with its face already painted on it.
        foreach (var (card, name) in Names.Index())
            Effects.Add(scene.FindObject("Effects")!, name, item => Lay(item, card));
        // The face given here is only a first picture; Move passes the right one with each flight.
        Flight.Add(scene.FindObject("Effects")!, Fly, Face(0));
        Effects.Add(scene.FindObject("Effects")!, Waits, static item => Await(item, LudrevanSymbols.Mint));
        Effects.Add(scene.FindObject("Effects")!, Holds, static item => Await(item, Palette.Of(0xFFD65A)));
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var (words, worth) = Head(scene);
        var board = Board(scene, out var slots);
        var table = scene.Child("Table").At(0, 34, 1010, 282);
        table.Draw(Cloth);
        // The index in this array is the place that is used everywhere below: in the images of
        // deck, the objects of turn, the items of choice, and in Take. Reordering one without the
        // others would turn over the wrong card.
        Button[] cards =
        [
            .. Enumerable
                .Range(0, LudrevanSheet.Cards)
                .Select(place =>
                {
                    // The lines are centred: place 0 is at (-436.5, 64), place 19 at (436.5, -64).
                    var card = table.Child("Card").At((place % Row - (Row - 1) / 2f) * 97, 64 - place / Row * 128, Size.X, Size.Y);
                    card.Draw(Back);
                    return card.Add(new Button());
                }),
        ];
        var (hand, offer, over) = (
            scene.Child("Hand").At(-110, -208, Size.X, Size.Y),
            scene.Child("Offer").At(110, -208, Size.X, Size.Y),
            scene.Child("Over").Fill()
        );
        offer.Draw(Glow);
        // The back is a child of the offer, so it can be hidden by itself while the glow around it
        // stays.
        var hidden = offer.Child("Face down").Fill();
        hidden.Draw(Back);
        offer.Active = false;
        var conjuror = scene.Child("Conjuror").At(-504, -344, 164, 250);
        conjuror.Pivot = new Vector2(0.5f, 0);
        conjuror.Draw(LudrevanConjuror.Picture);
        var (keep, swap) = (
            scene.Button("ludrevan.keep", Tone.Green, -110, -314, 190, 58, 28),
            scene.Button("ludrevan.swap", Tone.Gold, 110, -314, 190, 58, 28)
        );
        // Both buttons stay hidden until a card is offered.
        keep.Owner.Active = swap.Owner.Active = false;

        var item = scene.Child("Steps");
        var controller = item.Add(new LudrevanController { _inBonusGameCallAPI = true });
        var producer = item.Add(new LudrevanPayTableProducer { _dataObjectName = "bg3" });
        var memory = item.Add(new LudrevanReconnect());
        // The position of a count in Deck is the number of the card it counts, so Face gets the
        // right card from the index alone.
        var deck = item.Add(
            new LudrevanCardData
            {
                _cardImages = [.. cards.Select(static card => card.Owner.Get<Image>()!)],
                _waitCardRoot = over,
                _normalWaitCardEffectName = Waits,
                _holdWaitCardEffectName = Holds,
                _cardImageAndCounts =
                [
                    .. Deck.Select(static (count, card) => new CardImageAndCount { Count = count, CardImage = Face(card) }),
                ],
            }
        );
        var draw = item.Add(
            new LudrevanRoundPlayer
            {
                _ludrevan = offer,
                _ludrevanCards = hidden,
                _effectNames = Names,
            }
        );
        var turn = item.Add(
            new LudrevanSwapPlayer
            {
                _effectRoot = over,
                _cards = [.. cards.Select(static card => card.Owner)],
                _effectNames = Names,
                _prepareSoundTime = 1.8f,
            }
        );
        // The card lies on the board already: the next one can be taken.
        var (pause, steps) = (item.Add(new LudrevanWait()), item.Add(new LudrevanScorePlayer { _delay = 0.1f }));
        // There is one more pair of action sounds than there are places, because the count runs
        // from 0 up to and including Places. The number sounds follow the card numbers.
        var voice = item.Add(
            new LudrevanManSoundController
            {
                _actionSounds =
                [
                    .. Enumerable.Range(0, Places + 1).Select(place => new ActionSound(own[$"trick {place}"], own[$"now {place}"])),
                ],
                _numberSounds = [.. Deck.Select((_, card) => own[$"card {card}"])],
            }
        );
        voice._OnAudio.To(source, static (s, clip) => s.PlayOnce(clip));
        var choice = item.Add(
            new PickBoard
            {
                Items = cards,
                Face = static _ => Back,
                LuresEvery = 1.5f,
            }
        );
        // The order matters: keep is 0 and swap is 1, and the handler of OnPick decides by that
        // number.
        var answer = item.Add(
            new PickBoard
            {
                Items = [keep, swap],
                Face = static _ => Back,
                LuresEvery = 0,
                AutomaticAfter = 12,
            }
        );
        // These two are handed from event to event: the board sets the goal and deck the face, and
        // Move reads both when the flight starts. The first values only make sure that neither is
        // empty.
        var (goal, face) = (slots[0], Back);

        // The way of a step: read, drawn or turned over, counted, and then the next one.
        Dictionary<string, object?>? lastRoll = null;
        rounds.IsFirstApi = rounds._waitBeforeCallApi = false;
        parts.LastRollEvent.To(last => lastRoll = last);
        // The bet is read here, when the bonus opens, and not while the scene is built. InitState
        // then decides through the events of memory whether the game starts afresh or goes on.
        rounds._OnInit.To(bonus =>
        {
            worth.Text = Wording.Format("ludrevan.worth", (1000 * bonus.Bet / PartsOfBet).ToString("N0"));
            memory.InitState(lastRoll);
        });
        scene.Find<RandEngineProxy>(hiddenToo: true)!.OnBonusGameRawData.To(producer.GenerateRawData);
        // From here a step has two ways. If draw passes, turn and pause come before steps; if draw
        // stops, steps follows at once. Both meet in steps, whose end calls for the next step.
        producer._OnStop.To(draw.Play);
        draw._OnPass.To(turn.Play);
        draw._OnStop.To(steps.Play);
        turn._OnStop.To(pause.Play);
        pause._OnStop.To(steps.Play);
        steps._OnStop.To(controller.Next);
        rounds.OwnCallDll = controller.CallDll;
        controller._GetBonusSpinAPI.To(rounds, static r => r.NextRoundResult());
        // The final score goes both to the label and into the bonus itself.
        controller._OnFinalScore.To(worth, static (label, total) => label.Text = $"= {total:N0}");
        controller._OnFinalScore.To(rounds, static (r, total) => r.Bonus.TotalScore = total);
        controller._OnFinish.To(parts.Finish);

        // The way of a fresh game. The flag has to be set before Initialize, because the handler
        // of the controller's _OnInit reads it to decide whether the deck is shown.
        memory._OnInit.To(controller, static c =>
        {
            c._waitInitEffect = true;
            c.Initialize();
        });
        // The table is laid before anything is played on it.
        memory._OnCallRound.To(controller, static c => c.Run(Wait.Frame.Then(c.Initialize)));
        // A remembered round takes the same way as one from the server. The frame in between lets
        // the other handlers of memory set up the table first.
        memory._OnRoundData.To(told => controller.Run(Wait.Frame.Then(() => producer.GenerateRawData(told))));
        memory._OnSelectedItemList.To(turn.InitializeCards);
        // Nor does chance choose one that is not there any more.
        memory._OnSelectedItemList.To(taken =>
        {
            // A 1 marks a place whose card is gone. Revealing it at once takes it out of the
            // choice without any motion.
            foreach (var (place, isTaken) in taken.Index())
                if (isTaken == 1)
                    choice.Run(choice.Reveal(place, 0, atOnce: true));
        });
        memory._OnItem.To(deck.InitUsed);
        // A missing isOpen counts as 0, so the board comes back locked.
        memory._OnItem.To(results => board.ReShow(results, lastRoll.Map("symbolRecord").Map("bg").Int("isOpen", 0) == 1));
        controller._OnInit.To(() =>
        {
            // Without the flag the deck is not shown, and nothing has to be waited for.
            if (controller._waitInitEffect)
                controller.Run(ShowDeck());
        });

        // A new draw begins by clearing the answer of the step before; otherwise an earlier swap
        // would still count in a step that offers nothing. The voice needs the data before it can
        // say the count.
        draw._OnWaitCard.To(data =>
        {
            words.Text = Wording.Of("ludrevan.draw");
            (turn.Change, board.ChooseLudrevan) = (false, false);
            voice.SetData(data);
            voice.PlayActionCountSound();
            choice.Open();
        });
        choice.OnPick.To(place =>
        {
            // The place is kept in draw because it is needed again later, for the card that waits
            // and for what is sent to the server.
            draw.SelectIndex = place;
            source.PlayOnce(own["turn"]);
            choice.Run(Take(place));
        });
        draw._OnPlayerResult.To(card => turn.PlayerResult = card);
        // Gold or not, the place goes to the same property, so turn has one place to work on.
        draw._OnSelectGold.To(place => turn.SelectIndex = place);
        draw._OnSelectNormal.To(place => turn.SelectIndex = place);
        draw._noSelect.To(() => words.Text = Wording.Of("ludrevan.watch"));
        draw._OnWaitSelect.To(_ =>
        {
            words.Text = Wording.Of("ludrevan.offer");
            source.PlayOnce(own["offer"]);
            deck.ShowGoldWaitCard(draw.SelectIndex);
            // The buttons are made visible before answer opens for them.
            keep.Owner.Active = swap.Owner.Active = true;
            answer.Open();
        });
        answer.OnPick.To(place =>
        {
            // Place 1 is the swap. Turn and board are told the same, so that the card revealed and
            // the way it is shown agree.
            turn.Change = board.ChooseLudrevan = place == 1;
            keep.Owner.Active = swap.Owner.Active = false;
            if (place == 0)
                draw.LudrevanBack();
            // This comes last, since draw may go on at once and the answer has to be complete by
            // then.
            draw.EndWait();
        });
        // The answer goes with the next step, and so does the card's place.
        draw._OnStop.To(_ =>
        {
            // Sends 1 for a swap and 0 for everything else, including steps without an offer,
            // because Change was cleared when the draw began.
            controller.Select = turn.Change ? 1 : 0;
            (parts.Backend.selectType, parts.Backend.selectItem) = (controller.Select, draw.SelectIndex);
        });

        // After a swap the larger of two numbers is taken: with 0 kept from the draw and 7 in the
        // round it is 7, and with 7 and 0 it is 7 as well. Without a swap the result of the round
        // is used as it is.
        turn._OnPlay.To(data =>
        {
            // What he has given away was named when it was drawn, or is now.
            turn.PlayerResult = turn.Change ? Math.Max(turn.PlayerResult, data.OneRound.PlayerResult) : data.Result;
            words.Text = Wording.Of("ludrevan.watch");
            board.SetData(data);
            voice.SetData(data);
            voice.PlayDigitPromptSound();
        });
        board._OnScoringTransform.To(place => goal = place);
        turn._OnPrepareSound.To(source, s => s.PlayOnce(own["roll"]));
        // This and the next two lines form a chain: the result marks a card as used, the used card
        // yields its image, and the image becomes the face that Move lets fly.
        turn._OnFinalResult.To(deck.UseCard);
        deck._OnUseCard.To(deck.GetCardImage);
        deck._OnImage.To(image => face = image);
        turn._OnGolden.To(() => turn.Run(Motions.Swing(9).Over(conjuror, 0.9)));
        turn._OnEffectPlay.To(source, s => s.PlayOnce(own["turn"]));
        turn._OnCardShowing.To(_ => turn.Run(Motions.Pulse(0.08f).Over(conjuror, 0.5)));
        turn._OnCardShowed.To(voice.PlayResultSound);
        turn._OnCardShowed.To(deck, static (d, _) => d.DespawnWaitCardEffect());
        turn._OnStop.To(deck, static (d, _) => d.DespawnWaitCardEffect()); // nobody names a card that was swapped
        board.Hand = hand;
        // The two moves differ only in where they start: at the player's hand or at the offered
        // card.
        turn._OnWaitNormalMove.To(_ => turn.Run(Move(hand)));
        turn._OnWaitGoldenMove.To(_ => turn.Run(Move(offer)));
        turn._OnShow.To(board, static b => b.Show());
        board._OnGetLudrevan.To(source, s => s.PlayOnce(own["star"]));
        board._OnGetNormalCard.To(source, s => s.PlayOnce(own["turn"]));
        board._OnEndShow.To(() => board.Run(Motions.Pulse(0.3f).Over(board._arrow, 0.5)));
        board._OnUnlock.To(() =>
        {
            words.Text = Wording.Of("ludrevan.open");
            source.PlayOnce(own["key"]);
        });
        // The pause has no end of its own; Breathe has to end it.
        pause._OnPlay.To(data => pause.Run(Breathe(data)));

        // All cards are seen, and then nobody knows any more where they lie.
        IEnumerator<Wait> ShowDeck()
        {
            words.Text = Wording.Of("ludrevan.watch");
            source.PlayOnce(own["lay"]);
            deck.SetAllCardImage();
            // The cards pop up 0.03 seconds apart, so twenty of them take about 0.6 seconds.
            foreach (var card in cards)
            {
                deck.Run(Motions.Pop(0.3f).Over(card.Owner, 0.4));
                yield return Wait.Seconds(0.03);
            }

            yield return Wait.Seconds(1.8);
            source.PlayOnce(own["lay"]);
            foreach (var card in cards)
            {
                // The picture is changed before the flip starts, so no face is seen while the card
                // turns.
                card.Owner.Get<Image>()!.Sprite = Back;
                deck.Run(Motions.Flip().Over(card.Owner, 0.35));
            }

            // Each card goes nine tenths of the way to the middle of the table: one at x -436.5
            // moves by about 393. Hump is meant to bring it back, so the places stay what they
            // were.
            foreach (var card in cards)
                deck.Run(
                    Motions
                        .Slide(0, 0, -card.Owner.AnchoredPosition.X * 0.9f, -card.Owner.AnchoredPosition.Y * 0.9f, Eases.Hump)
                        .Over(card.Owner, 0.9)
                );
            // Longer than the 0.9 seconds of the slide, so the cards lie still before the
            // controller goes on.
            yield return Wait.Seconds(1.1);
            controller.EndWait();
        }

        IEnumerator<Wait> Take(int place)
        {
            var card = cards[place].Owner;
            card.SiblingIndex = int.MaxValue; // it flies over the others
            yield return Wait.For(Motions.Fly(hand, 40).Over(card, 0.45));
            // The flight only shifts the card for the eye. Its real position is set here, and the
            // empty slide after it clears the shift, which would otherwise be added on top.
            card.Position = hand.Position;
            yield return Wait.For(Motions.Slide(0, 0).Over(card, 0)); // it is there by itself now
            yield return Wait.For(choice.Reveal(place, 0, atOnce: true)); // it can't be taken twice
            // The waiting edge is shown only now, when the card has arrived, and draw is released
            // after that.
            deck.ShowNormalWaitCard(place);
            draw.EndWait();
        }

        IEnumerator<Wait> Move(SceneObject from)
        {
            // What lies there is taken away first, so that only the flying picture is seen and not
            // two of the same card.
            turn.DespawnCard();
            draw.DespawnLudrevanEffect();
            yield return Wait.For(Flight.Play(Fly, from, goal, over, 0.5f, 40, picture: face));
            turn.EndWait();
        }

        IEnumerator<Wait> Breathe(LudrevanData data)
        {
            // Only a step with no times left gets the longer pause. The wait is ended in either
            // case, or the game would stand still.
            if (data.Times == 0)
                yield return Wait.Seconds(1.6);
            pause.EndWait();
        }
    }

    /// <summary>
    /// Words changes with every step. Worth first tells the value for the bet and shows the total
    /// at the end.
    /// </summary>
    static (Label Words, Label Worth) Head(SceneObject scene)
    {
        var words = scene.Child("Words").At(-452, 262, 300, 110).Write("", Styles.Golden.Sized(30) with { Wrap = true });
        return (words, scene.Child("Worth").At(440, 262, 300, 80).Write("", Styles.Golden.Sized(24) with { Wrap = true }));
    }

    /// <summary>
    /// The slots are handed out as well, because Build needs the first one as a goal for the
    /// flight. Places must be at least 1, since the arrow starts on slot 0.
    /// </summary>
    static LudrevanScoreController Board(SceneObject scene, out SceneObject[] slots)
    {
        var board = scene.Child("Board").At(0, 262, 550, 150);
        board.Draw(Look.Get("Ludrevan board", static () => new Sprite(550, 150, static canvas =>
                {
                    canvas.Glow(SKRect.Create(2, 6, 546, 146), 20, SKColors.Black.WithAlpha(150), 8);
                    LudrevanFair.Boards(canvas, SKRect.Create(550, 150));
                    canvas.FillDown(SKRect.Create(22, 14, 506, 122), 10, Palette.Of(0x4A0E34), Palette.Of(0x22041A));
                }) { Margin = 14 }));
        slots =
        [
            .. Enumerable
                .Range(0, Places)
                .Select(place =>
                {
                    // The slots stand 100 apart around the middle. At 0.92 of a card's width each
                    // is about 77 wide, which leaves some 23 between them.
                    var slot = board.Child("Place").At((place - (Places - 1) / 2f) * 100, 0, Size.X * 0.92f, Size.Y * 0.92f);
                    slot.Draw(Look.Well);
                    return slot;
                }),
        ];
        var (arrow, bolt) = (board.Child("Arrow").At(0, 0, Size.X, Size.Y), board.Child("Lock").At(200, 0, Size.X, Size.Y));
        arrow.Position = slots[0].Position;
        arrow.Draw(Look.WinFrame);
        bolt.Draw(Bolt);
        return board.Add(
            new LudrevanScoreController
            {
                _cardNames = Names,
                _digitObjects = slots,
                _arrow = arrow,
                _lock = bolt,
            }
        );
    }

    /// <summary>Around a card that lies there until it is turned over.</summary>
    static void Await(SceneObject item, SKColor color)
    {
        item.Size = Size;
        // The edge reaches 7 beyond the card on each side, so it frames the card and does not
        // cover it.
        item.Child("Edge").Fill(-7, -7, -7, -7).Draw(Look.WinFrame).Color = color;
        item.Add(new StateMachine { Controller = Awaiting });
        item.Add(new AnimationEffect());
    }

    /// <summary>A card that stays until it is taken back.</summary>
    static void Lay(SceneObject item, int card)
    {
        item.Size = Size;
        item.Child("Face").Fill().Draw(Face(card));
        item.Add(new StateMachine { Controller = Turning });
        item.Add(new AnimationEffect());
    }

    static Sprite Back => Look.Get("Ludrevan back", static () => Paper("", false));

    /// <summary>
    /// The number is part of the key, so that no two cards are looked up under one name. Odd
    /// numbers are red and even ones dark; the key card shows a star in place of its number.
    /// </summary>
    public static Sprite Face(int card) =>
        Look.Get($"Ludrevan face {card}", () =>
            Paper(card == KeyCard ? LudrevanSymbols.Star : $"{card}", card % 2 == 1 || card == KeyCard)
        );

    static Sprite Paper(string word, bool isRed) => new(Size.X, Size.Y, canvas =>
        {
            // Card paints around the origin, which is a corner of the sprite until it is moved to
            // the middle.
            canvas.Translate(Size.X / 2, Size.Y / 2);
            // The card of 62 by 88 becomes about 79 by 113, which just leaves room for its outline
            // within 84 by 116.
            LudrevanSymbols.Card(canvas, 0, 0, 0, word, isRed, 1.28f);
        });

    /// <summary>
    /// The light begins 6 outside the card and spreads further, so the picture needs the margin
    /// around it or the glow would be cut off.
    /// </summary>
    static Sprite Glow =>
        Look.Get("Ludrevan glow", static () =>
            new Sprite(Size.X, Size.Y, static canvas =>
                canvas.Glow(SKRect.Create(-6, -6, Size.X + 12, Size.Y + 12), 16, Palette.Of(0xFFD65A), 14)
            )
            {
                Margin = 34,
            }
        );

    static Sprite Bolt => Look.Get("Ludrevan bolt", static () => new Sprite(Size.X, Size.Y, static canvas =>
            {
                canvas.FillDown(SKRect.Create(Size.X, Size.Y), 9, Palette.Of(0x8A7A9A), Palette.Of(0x3A2A4A));
                // The shackle ends at y 56 and the body begins at 52, so the body has to be
                // painted after it to cover the ends.
                canvas.Stroke("M27 56 V42 C27 18 57 18 57 42 V56", Palette.Of(0xFFE08A), 8);
                canvas.FillDown(SKRect.Create(18, 52, 48, 40), 7, LudrevanSymbols.Gold);
                canvas.Ball(42, 68, 6, LudrevanSymbols.Ink);
                canvas.Stroke("M42 68 V82", LudrevanSymbols.Ink, 5);
            }));

    static Sprite Cloth => Look.Get("Ludrevan cloth", static () => new Sprite(1010, 282, static canvas =>
            {
                canvas.Glow(SKRect.Create(8, 14, 994, 270), 26, SKColors.Black.WithAlpha(160), 10);
                // The cloth is laid 9 inside this sheet of gold, and what remains visible is the
                // rim. The shadow beneath ends below the sheet, at 284 against 282, and needs the
                // margin.
                canvas.FillDown(SKRect.Create(1010, 282), 28, LudrevanSymbols.Gold);
                canvas.FillDown(SKRect.Create(9, 9, 992, 264), 21, Palette.Of(0x1E8A7A), Palette.Of(0x0E5450), Palette.Of(0x083A3C));
                canvas.Line(SKRect.Create(20, 20, 970, 242), 14, LudrevanSymbols.Mint.WithAlpha(120), 2.5f);
            }) { Margin = 18 });
}
