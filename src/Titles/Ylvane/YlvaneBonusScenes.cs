/*
 * Builds two bonus games as scene objects and joins their players to the round logic by events.
 * BuildKitchen and BuildRing follow one pattern: lay out the objects, create the players with
 * their sprites, sounds and clips, then subscribe handlers that pass a round from one player to
 * the next. A round ends when its result is handed to rounds.NextRoundResult, and the scene ends
 * when rounds raises _OnFinish and parts.Finish is called. The players do the timing, while the
 * handlers here only forward data, set texts, play sounds and start motions. The other methods
 * build shared pieces such as the head board and the hearth, or paint the sprites, whose names
 * carry the arguments they vary by.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The kitchen with its baskets, and the clearing where the wolf has his ring.</summary>
static class YlvaneBonusScenes
{
    /// <summary>
    /// Distance from the middle of the ring to the middle of a medal. A medal is 118 wide, so its
    /// outer edge lies at 236 + 59 = 295, just inside the pale wood of the stump, which has a
    /// radius of 298.
    /// </summary>
    const float Reach = 236;

    static readonly Controller Simmering = new Controller().State("Simmer", new Clip(1.1f, loops: true).Move(Motions.Pulse(0.03f)));

    public static void BuildKitchen(BonusParts parts)
    {
        var (scene, rounds, own) = (parts.Scene, parts.Rounds, parts.Theme.Sounds.Own);
        scene.Child("Kitchen").Fill().Draw(Kitchen).GoesOn = true;
        var (words, left, won) = Head(scene, "ylvane.left");
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // Must match the window painted in Kitchen. That one starts at (876, 146) and measures 268
        // by 178, so its middle is (1010, 235), which is (370, 125) when counted from the middle
        // of the scene with y upwards. The wolf is 244 high and is cut off at this pane, and the
        // bars use the same place and size to lie across him.
        var pane = scene.Child("Window").At(370, 125, 268, 178);
        pane.Add(new Group { Clips = true });
        var wolf = pane.Child("Wolf").At(0, -24, 210, 244);
        wolf.Draw(YlvaneHills.Wolf);
        scene.Child("Bars").At(370, 125, 268, 178).Draw(Bars);
        var fire = Hearth(scene);
        var girl = scene.Child("Girl").At(560, -187, 150, 322);
        girl.Draw(Girl);
        var pot = scene.Child("Pot").At(-452, -60, 300, 280);
        pot.Draw(Large('H', YlvaneSymbols.Pot));
        pot.Add(new StateMachine { Controller = Simmering });
        // One picture for each piece of wood the fire needs. The OnWood handler below shows how
        // many have been found by changing their alpha, so the array order is the order in which
        // they light up.
        Image[] wood =
        [
            .. Enumerable
                .Range(0, YlvaneSheet.WoodNeeded)
                .Select(place => scene.Child("Wood").At(-540 + place * 88, -246, 84, 78).Draw(Find(YlvaneSheet.Wood))),
        ];
        // The position in Finds is the identity of a thing. Each gets three pictures: plain, with
        // a glow, and greyed for when it was missed.
        var things = new Ylvane_BonusParameter([
            .. YlvaneSheet.Finds.Select(
                static (_, item) =>
                    new Ylvane_SymbolIdentity(item, Find(item, false), Find(item), Missed(item)) { WinEffecrt = Effects.Sparkle }
            ),
        ]);
        // Odd baskets stand 46 lower than even ones. Kitchen paints a shadow for each by the same
        // steps, so both formulas have to change together: basket 1 is at (-6, -116), which is
        // (634, 476) in the picture, and its shadow is at (634, 550).
        Button[] baskets =
        [
            .. Enumerable
                .Range(0, YlvaneSheet.Baskets)
                .Select(place =>
                {
                    var basket = scene.Child("Basket").At(-196 + place * 190, -70 - place % 2 * 46, 184, 184);
                    // The index given here equals the position in the baskets array. The pick
                    // handler below depends on that when it turns a picked place back into a
                    // symbol.
                    basket.Add(
                        new Ylvane_BonusASymbol { _buttonIndex = place, _itemImage = basket.Draw(Large('B', YlvaneSymbols.Basket)) }
                    );
                    return basket.Add(new Button());
                }),
        ];
        // The clips drive the player as well as the girl: Warm reports FireFinish at 0.3 s, and
        // each of her three gestures calls Ready shortly before its end, at 0.8 of 0.9 s, 1.1 of
        // 1.2 s and 1.4 of 1.5 s. In Leave, Ready has to come before Gone hides her at 1.45 s.
        // What the player gets as _potAnimator is the hearth; the pot itself only simmers on its
        // own state machine.
        var player = scene.Add(
            new Ylvane_BonusAPlayer
            {
                ylvane_BonusParameters = things,
                Baskets = scene.Child("Board").Add(new YlvaneBaskets { Items = baskets, Face = static found => Find(found) }),
                ClosedBasket = Large('B', YlvaneSymbols.Basket),
                _wolfAnimator = wolf,
                _potAnimator = fire,
                _interfaceAnimator = [.. YlvaneSheet.Finds.Select((_, item) => Worth(scene, item))],
                _audioClips = [own["wood"], own["blow"], own["found"]],
                _girlsAnimator = Character.Build(
                    girl,
                    new Clip(2, loops: true).Move(Motions.Pulse(0.02f)),
                    (Ylvane_BonusAPlayer.Dance, new Clip(0.9f).Move(Motions.Bounce(46)).Move(Motions.Swing(8)).At(0.8f, Ready)),
                    (
                        Ylvane_BonusAPlayer.Warm,
                        new Clip(1.2f)
                            .Move(Motions.Slide(0, 0, -60, -20, Eases.Hump), length: 0.5f)
                            .Move(Motions.Shake(4, 6), 0.5f, 0.6f)
                            .At(0.3f, static _ => Ylvane_BonusAPlayer.Instance.FireFinish())
                            .At(1.1f, Ready)
                    ),
                    (Ylvane_BonusAPlayer.Leave, new Clip(1.5f).Move(Motions.Slide(0, 0, 320, 0, Eases.In)).At(1.4f, Ready).At(1.45f, Gone))
                ),
            }
        );
        // None of the handlers below is connected yet at this point, so nothing in this scene
        // answers to events raised by the reset.
        player.WolfReset();
        // The scene must already hold a RandEngineProxy, shown or hidden, because a missing one is
        // not handled here. The player receives the raw text of the bonus game through it.
        scene.Find<RandEngineProxy>(hiddenToo: true)!.OnBonusGameRawData.To(player, static (p, text) => p.BonusJsonData = text);
        player._Audio.To(source, static (s, clip) => s.PlayOnce(clip));
        player.OnWood.To(count =>
        {
            // The first count pieces are solid and the rest faint: a count of 2 lights places 0
            // and 1. A count of 0 dims them all, and one above the array length simply lights them
            // all.
            for (var place = 0; place < wood.Length; place++)
                wood[place].Alpha = place < count ? 1 : 0.25f;
            // The message depends on the latest response, which game.OnStart stores in the player
            // further down. Only a choice that turned out to be wood changes the words, while the
            // number left is refreshed every time.
            if (player.bonusAResponse.BonusChooseData.Result == YlvaneSheet.Wood)
                words.Text = Wording.Of("ylvane.wood");
            left.Text = $"{player.Left}";
        });
        parts.LastRollEvent.To(player.ReconnectInitial);
        // Sets the counter straight to what has been won so far, where OnScore below plays it
        // instead.
        rounds._OnInit.To(bonus =>
        {
            won.Value = rounds.Won;
            player.CollectInfo();
        });
        rounds._OnWaitBeforeCallAPI.To(player, static (p, bonus) => p.Initial(bonus));
        player.OnBasketInit.To(words, static label => label.Text = "");
        player.OnInit.To(words, static label => label.Text = Wording.Of("ylvane.pick"));
        // A pick travels in a circle. The symbol's OnClick gives the player the index, the
        // player's OnCallAPI starts rounds.Play, and _OnPlay hands the result to game. From there
        // game and player alternate: OnStart delivers the response, OnClickStop leads to
        // ShowFinish, OnPayResult to PayResult, and OnPayResultStop to PayResultFinish. At last
        // game.OnStop starts next, which returns the result to rounds. Leaving out one link stops
        // the round at that step.
        player.Baskets.OnPick.To(place => baskets[place].Get<Ylvane_BonusASymbol>()!.Click());
        foreach (var basket in baskets)
            basket.Get<Ylvane_BonusASymbol>()!.OnClick.To(player, static (p, index) => p.ClickIndex = index);
        player.OnCallAPI.To(rounds, static (r, _) => r.Play());
        var (game, next) = (scene.Add(new Ylvane_BonusGamePlayer()), scene.Add(new Ylvane_BonusNextPlayer()));
        rounds._OnPlay.To(game.Play);
        // The tuple is assigned from left to right, so the response is in place before IsApiDone
        // becomes true. Whoever waits for the flag can then read the data.
        game.OnStart.To(player, static (p, bonus) => (p.bonusAResponse, p.IsApiDone) = (bonus, true));
        player.OnClickStop.To(game, static (g, _) => g.ShowFinish());
        game.OnPayResult.To(player.PayResult);
        player.OnPayResultStop.To(game, static (g, _) => g.PayResultFinish());
        game.OnStop.To(next.Play);
        // Both outcomes take the same way back, because it is rounds that decides whether to go
        // on. The scene closes on rounds._OnFinish and not on next.OnFinish.
        foreach (var told in (SlotModule_BonusResponseEvent[])[next.OnNext, next.OnFinish])
            told.To(rounds, static (r, bonus) => r.NextRoundResult(bonus));
        player.OnClickStart.To(source, (s, _) => s.PlayOnce(own["open"]));
        player.OnCollectFin.To(() =>
        {
            words.Text = Wording.Of("ylvane.soup");
            source.PlayOnce(own["soup"]);
            pot.Child("Coins").Add(new Burst(BurstStyles.Coins)).Emit(90);
            player.Run(Motions.Pulse(0.3f).Over(pot, 1));
        });
        // The score passed in is ignored. The counter runs to the total kept by rounds, so it
        // cannot drift from it however many scores arrive.
        player.OnScore.To(_ => won.Play(rounds.Won));
        rounds._OnFinish.To(_ => parts.Finish());
    }

    public static void BuildRing(BonusParts parts)
    {
        var (scene, rounds, own) = (parts.Scene, parts.Rounds, parts.Theme.Sounds.Own);
        // The ring has no count of picks left, so an empty name leaves that caption blank and the
        // label is dropped.
        var (words, _, won) = Head(scene, "");
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // With a radius of 314 and the scale below, the stump reaches about 295 from here, from
        // -345 up to 245. The scene ends at -360 and the head board begins at 250.
        var ring = scene.Child("Ring").At(-130, -50);
        ring.LocalScale = new Vector3(0.94f); // it has room between the board and the lower edge
        ring.Child("Ground").At(0, 0).Draw(Stump);
        // Keeps only the lit pictures, which lie invisible over the unlit medals. Their index is
        // the place on the ring that LightRun reports.
        Image[] lights =
        [
            .. Enumerable
                .Range(0, YlvaneSheet.WolfRing.Length)
                .Select(place =>
                {
                    // Sine is used for x and cosine for y, so place 0 is at the top and the places
                    // go round clockwise. A quarter of the way round gives (236, 0), the
                    // right-hand side.
                    var (sin, cos) = MathF.SinCos(place * MathF.Tau / YlvaneSheet.WolfRing.Length);
                    var item = ring.Child("Place").At(sin * Reach, cos * Reach, 118, 118);
                    item.Draw(Medal(place, false));
                    var light = item.Child("Light").Fill().Draw(Medal(place, true));
                    light.Alpha = 0;
                    return light;
                }),
        ];
        // Places has to equal the number of lights, since the places it raises are used below as
        // indexes into that array.
        var run = ring.Add(
            new LightRun
            {
                Places = lights.Length,
                _roundTimes = 3,
                _runingNextTime = 0.07f,
                _lastCount = 6,
                _lastStop = 0.09f,
            }
        );
        var drum = ring.Child("Drum").At(0, 0, 176, 134);
        drum.Draw(Look.Well);
        // The faces stand in the order of the inner result, with the exit last. The margin of 6 on
        // each side leaves 164 by 122 of the 176 by 134 drum, which is the size the faces are made
        // for.
        var reel = drum.Child("Reel")
            .Fill(6, 6, 6, 6)
            .Add(
                new SmallReel
                {
                    Faces = 3,
                    Face = SmallReel.Words(
                        new(164, 122),
                        58,
                        ["× 1", "× 2", Wording.Of("ylvane.exit")],
                        YlvaneSymbols.Ink,
                        SKColors.White,
                        Palette.Of(0xFFE0A0),
                        YlvaneSymbols.Orange
                    ),
                }
            );
        var figure = scene.Child("Wolf").At(430, -20, 400, 466);
        figure.Draw(YlvaneHills.Wolf);
        // Come slides the wolf in from 420 to the right of his place, and Leave carries him 520 to
        // the right before Gone hides him at 1.55 s.
        var wolf = scene.Add(
            new Ylvane_BonusBPlayer
            {
                _ReelAnimator = reel,
                _AudioClip = [own["stop"], own["blow"]],
                _wolfClip = [own["howl"], own["yelp"]],
                _onInitWaitTime = 0.7f,
                _OuterCheck =
                    Ylvane_BonusBPlayer.Ylvane_BonusRank.Ten
                    | Ylvane_BonusBPlayer.Ylvane_BonusRank.Twenty
                    | Ylvane_BonusBPlayer.Ylvane_BonusRank.Fifty,
                _WolfAnimator = Character.Build(
                    figure,
                    new Clip(2.2f, loops: true).Move(Motions.Pulse(0.03f)),
                    (Ylvane_BonusBPlayer.Come, new Clip(0.7f).Move(Motions.Slide(420, 0, 0, 0, Eases.Out))),
                    (Ylvane_BonusBPlayer.Big, new Clip(1.3f).Move(Motions.Pulse(0.3f)).Move(Motions.Swing(9))),
                    (Ylvane_BonusBPlayer.Small, new Clip(0.8f).Move(Motions.Swing(7))),
                    (Ylvane_BonusBPlayer.Leave, new Clip(1.6f).Move(Motions.Slide(0, 0, 520, 40, Eases.In)).At(1.55f, Gone))
                ),
            }
        );
        var knob = scene.Button("ylvane.turn", Tone.Gold, 430, -282, 210, 84, 38);
        // A pick board with the turn button as its single item. The place picked tells nothing, so
        // its handler ignores it and just starts the round.
        var press = scene
            .Child("Press")
            .Add(
                new PickBoard
                {
                    Items = [knob],
                    Face = static _ => Look.Mystery,
                    AutomaticAfter = 10,
                    LuresEvery = 1.6f,
                }
            );
        var pay = scene.Add(
            new Ylvane_WheelPayResultPlayer
            {
                _WheelStopDelayTime = 0.4f,
                _PayResultFinDelayTime = 1.2f,
                _isPayResult = true,
            }
        );

        rounds._OnInit.To(won, (w, _) => w.Value = rounds.Won);
        // Reel and wolf are put back before OnInitWait starts the opening.
        rounds._OnInit.To(wolf, static (w, _) =>
        {
            w.ReelResetAni();
            w.WolfResetAni();
            w.OnInitWait();
        });
        wolf.OnInit.To(source, s => s.PlayOnce(own["yelp"]));
        rounds._OnWaitBeforeCallAPI.To(press, static (p, _) => p.Open());
        rounds._OnWaitBeforeCallAPI.To(words, static (label, _) => label.Text = Wording.Of("ylvane.ring"));
        press.OnPick.To(rounds, static (r, _) => r.Play());
        rounds._OnPlay.To(pay.Play);
        // Shared by the two prize handlers. The outer one stores its prize here while formatting
        // it, and the inner one adds to it, so the outer prize has to arrive first. With 500 from
        // the ring and 250 from the wheel, the words go from 500 to 750.
        var fromRing = 0.0;
        // What it is before the wolf has had his say.
        pay.OnOuterPrize.To(prize => words.Text = $"{fromRing = prize:N0}");
        pay.OnStart.To(wolf.ReelStartSpin);
        // The pay player only announces where ring and reel must end. Turn and Stop below do the
        // waiting and report back with RingStop and WheelReelStop.
        pay.OnRing.To(place => run.Run(Turn(place)));
        run.OnPlace.To(place =>
        {
            lights[place].Alpha = 1;
            source.PlayOnce(own["tick"]);
        });
        // Fades the light out over 0.25 s: at a share of 0.4 its alpha is 0.6. The place is
        // compared again at each step because the run may have come back meanwhile, and an old
        // fade would then darken a light that should be on.
        run.OnLeave.To(place => run.Run(Motions.Over(0.25, share => lights[place].Alpha = run.Place == place ? 1 : 1 - share)));
        pay.OnReelStop.To(inner => reel.Run(Stop(inner)));
        pay.OnWolfScore.To(wolf.WolfScoreAnimation);
        wolf._Audio.To(source, static (s, clip) => s.PlayOnce(clip));
        wolf._WolfAudio.To(source, static (s, clip) => s.PlayOnce(clip));
        wolf.OnLeave.To(words, static label => label.Text = Wording.Of("ylvane.gone"));
        pay.OnInnerPrize.To(prize =>
        {
            if (prize > 0) // otherwise the ring has told it all
                words.Text = $"{fromRing + prize:N0}";
            // Also runs when the inner prize is 0, since the ring's own prize still has to be
            // counted. The target is the total kept by rounds.
            won.Play(rounds.Won);
            drum.Child("Coins").Add(new Burst(BurstStyles.Coins)).Emit(30);
        });
        pay.OnStop.To(rounds, static (r, bonus) => r.NextRoundResult(bonus));
        rounds._OnFinish.To(_ => parts.Finish());

        IEnumerator<Wait> Turn(int place)
        {
            // RingStop must not come before the light has settled, as it is the signal that lets
            // the pay player go on.
            yield return Wait.For(run.To(place));
            pay.RingStop();
        }

        IEnumerator<Wait> Stop(int inner)
        {
            // This only asks the reel to stop at the inner face. The wait that follows holds back
            // the sound and the report until it has come to rest.
            wolf.ReelStopSpin(inner);
            yield return Wait.Until(() => !reel.IsSpin);
            // The exit face has no multiplier to call out, so it skips this sound.
            if (inner < YlvaneSheet.Exit)
                wolf.ReelX1X2Audio();
            pay.WheelReelStop();
        }
    }

    /// <summary>Four flames below the pot. With each fire one more of them burns, and all light the room.</summary>
    static StateMachine Hearth(SceneObject scene)
    {
        // Used for the row of flames and for the numbered states alike. The state names are the
        // player's Fire constant followed by 1 to 4, and the player finds them by these names.
        const int flames = 4;
        var hearth = scene.Child("Fire").At(-452, -150, 520, 420);
        var light = hearth.Child("Light").Fill().Draw(Look.Light);
        (light.IsLight, light.Color) = (true, Palette.Of(0xFF7A2A));
        // Centres the row around the hearth: four flames stand at -96, -32, 32 and 96.
        for (var flame = 0; flame < flames; flame++)
            hearth.Child($"Flame {flame}").At((flame - (flames - 1) / 2f) * 64, -34, 74, 108).Draw(Flame);
        var controller = new Controller().State("Embers", Burning(0));
        for (var fire = 1; fire <= flames; fire++)
            controller.State($"{Ylvane_BonusAPlayer.Fire}{fire}", Burning(fire));
        // When the fire is left it looks just like the embers: a small light and no flames.
        controller.State(Ylvane_BonusAPlayer.Leave, Burning(0));
        return hearth.Add(new StateMachine { Controller = controller });

        static Clip Burning(int count)
        {
            // The light grows with the fire, from 0.4 with no flames to 1.2 with all four, and
            // swells by 8 percent in each loop.
            var size = 0.4f + count * 0.2f;
            var clip = new Clip(0.7f, loops: true).Move("Light", Motions.Scale(size, size * 1.08f, Eases.Hump));
            // From left to right the flames have the ranks 3, 0, 1 and 2, and a flame burns when
            // its rank is below the count. One fire lights flame 1, two light 1 and 2, three add
            // flame 3, and the fourth adds flame 0.
            for (var flame = 0; flame < flames; flame++)
            {
                // The middle ones burn first.
                var isOn = (flame + flames - 1) % flames < count;
                // Both cases set the alpha, so a flame does not keep what the state before it left
                // behind.
                clip.Move($"Flame {flame}", isOn ? Motions.Fade(1, 1) : Motions.Fade(0, 0));
                // Odd flames pulse more strongly, 0.18 against 0.1, so that neighbours don't move
                // alike.
                clip.Move($"Flame {flame}", Motions.Pulse(0.1f + flame % 2 * 0.08f));
            }

            return clip;
        }
    }

    static Sprite Flame => Look.Get("Ylvane flame", static () => new Sprite(74, 108, static canvas =>
            {
                canvas.Shape(
                    "M37 4 C44 34 72 48 68 78 C66 98 50 106 37 106 C24 106 8 98 6 78 C4 58 22 50 24 30 C30 40 36 24 37 4 Z",
                    Palette.Of(0xFFC03A),
                    Palette.Of(0xF05A1E)
                );
                canvas.Shape(
                    "M38 46 C44 62 56 70 52 86 C50 98 24 98 22 84 C20 72 34 66 38 46 Z",
                    Palette.Of(0xFFF8C0),
                    Palette.Of(0xFFC84A)
                );
            }) { Margin = 4 });

    /// <summary>What a thing is worth, on a board that lights up when it has been found.</summary>
    static StateMachine Worth(SceneObject scene, int item)
    {
        // Boards are 84 wide and 92 apart, which leaves a gap of 8. The winning frame reaches 8
        // beyond its board on each side.
        var board = scene.Child($"Worth {item}").At(-176 + item * 92, 172, 84, 84);
        board.Draw(Look.Get("Ylvane worth", static () => new Sprite(84, 84, static canvas =>
                {
                    canvas.FillDown(SKRect.Create(84, 84), 14, Palette.Of(0xB8804E), Palette.Of(0x6A3E24));
                    canvas.FillDown(SKRect.Create(6, 6, 72, 72), 10, Palette.Of(0x6A4058), YlvaneSymbols.Ink);
                })));
        board.Child("Light").Fill(-8, -8, -8, -8).Draw(Look.WinFrame);
        board.Child("Thing").Fill(7, 7, 7, 7).Draw(Find(item, false));
        return board.Add(new StateMachine { Controller = Lighting });
    }

    /// <summary>
    /// Shared by the boards, each of which has its own state machine. The clips address the
    /// children by the names "Light" and "Thing" given in Worth, so a renamed child would no longer
    /// be moved.
    /// </summary>
    static readonly Controller Lighting = new Controller()
        .State("End", new Clip(0.2f).Move("Light", Motions.Fade(0, 0)))
        .State("Score", new Clip(0.6f, loops: true).Move("Light", Motions.Fade(1, 0.5f)).Move("Thing", Motions.Pulse(0.12f)));

    /// <summary>
    /// Called from the girl's clips. It ignores the figure and goes through the static Instance, so
    /// that must be the player of this scene when the clip runs.
    /// </summary>
    static void Ready(SceneObject girl) => Ylvane_BonusAPlayer.Instance.PayResultFinish();

    /// <summary>Who has left does not stand there again.</summary>
    static void Gone(SceneObject figure) => figure.Active = false;

    /// <summary>
    /// Makes the board at the top that both scenes use. The name is the wording key for the caption
    /// on the left, and an empty one gives no caption without looking anything up.
    /// </summary>
    static (Label Words, Label Left, DoubleCounter Won) Head(SceneObject scene, string name)
    {
        var board = scene.Child("Head").At(0, 296, 1180, 92);
        board.Draw(Look.Get("Ylvane head", static () => new Sprite(1180, 92, static canvas =>
                {
                    canvas.Glow(SKRect.Create(2, 6, 1176, 90), 18, SKColors.Black.WithAlpha(150), 8);
                    YlvaneHills.Wattle(canvas, SKRect.Create(1180, 92));
                    canvas.FillDown(SKRect.Create(14, 12, 1152, 68), 12, Palette.Of(0x6A4058), YlvaneSymbols.Ink);
                }) { Margin = 14 }));
        // Margins of 300 on a board of 1180 leave the middle 580 for the words, clear of the
        // number on the left and the winnings on the right.
        var words = board.Child("Words").Fill(300, 8, 300, 8).Write("", Styles.Title.Sized(40));
        board.Child("Left word").At(-500, 0, 130, 40).Write("", Styles.Small.Sized(17)).Text = name.Length > 0 ? Wording.Of(name) : "";
        var left = board.Child("Left").At(-400, 0, 70, 60).Write("", Styles.Golden.Sized(42));
        board.Child("Win word").At(340, 0, 90, 40).Write("", Styles.Small.Sized(17)).Speak("slot.win");
        return (words, left, board.Child("Won").At(476, 0, 190, 60).Write("0", Styles.Golden.Sized(38)).Counted());
    }

    /// <summary>
    /// The letter alone names the picture, and the painter has no part in the name. A new painter
    /// therefore needs a letter of its own beside 'H' for the pot and 'B' for the basket.
    /// </summary>
    static Sprite Large(char letter, Action<SKCanvas> paint) =>
        Look.Get($"Ylvane large {letter}", () => Painting.Small(300, canvas => canvas.Thing(0, 0, 0.94f, 0, YlvaneSymbols.Ink, paint)));

    /// <summary>What a basket held, and what it is worth in bets.</summary>
    static Sprite Find(int found, bool shines = true) => Look.Get($"Ylvane find {found} {shines}", () => Painting.Small(200, canvas =>
            {
                if (shines)
                    canvas.Glow(SKRect.Create(-62, -62, 124, 124), 60, Palette.Of(0xFFE0A0).WithAlpha(190), 10);
                // Things with a multiplier sit 10 higher to leave room for the text below them,
                // while wood has none and stays in the middle.
                canvas.Thing(0, found == YlvaneSheet.Wood ? 0 : -10, 0.72f, 0, YlvaneSymbols.Ink, c =>
                {
                    switch (found)
                    {
                        case 0:
                            Carrot(c);
                            break;
                        case 1:
                            YlvaneSymbols.Mushroom(c);
                            break;
                        case 2:
                            Pumpkin(c);
                            break;
                        default:
                            Logs(c);
                            break;
                    }
                });
                // Wood pays nothing by itself, so it is kept away from the lookup in Finds.
                if (found != YlvaneSheet.Wood)
                    canvas.LargeText($"× {YlvaneSheet.Finds[found]}", 0, 64, 36, YlvaneSymbols.Ink, SKColors.White, Palette.Of(0xFFC85A));
            }));

    static Sprite Missed(int found) => Look.Get($"Ylvane missed {found}", () => new Sprite(200, 200, canvas =>
            {
                // Multiplying by 144 of 255 darkens the glowing picture to about 56 percent, and
                // the alpha of 200 makes it slightly see-through.
                using var grey = SKColorFilter.CreateBlendMode(new SKColor(144, 144, 144, 200), SKBlendMode.Modulate);
                using var paint = new SKPaint { ColorFilter = grey };
                Find(found).Draw(canvas, SKRect.Create(200, 200), paint);
            }));

    static void Carrot(SKCanvas canvas)
    {
        // The leaves come first, so that the root painted next covers their lower ends.
        canvas.Shape(
            "M-6 -34 C-34 -60 -28 -72 -14 -66 C-10 -82 8 -82 10 -66 C28 -74 32 -56 8 -34 Z",
            Palette.Of(0xA8E86A),
            Palette.Of(0x2E8A3A)
        );
        canvas.Shape(
            "M-30 -32 C-14 -46 16 -46 30 -32 C34 4 14 50 0 74 C-14 50 -34 4 -30 -32 Z",
            Palette.Of(0xFFB04A),
            Palette.Of(0xF0702A),
            Palette.Of(0xB8401A)
        );
        canvas.Stroke("M-26 -14 L-8 -12 M26 0 L10 2 M-18 18 L-4 20 M14 32 L4 33", Palette.Of(0xB8401A), 4);
    }

    static void Pumpkin(SKCanvas canvas)
    {
        canvas.Stroke("M0 -36 C-2 -54 8 -62 18 -64", Palette.Of(0x3A7A3A), 11);
        // The ribs are painted from the outside inwards, so the middle one lies on top and the
        // pumpkin looks round.
        foreach (var x in (float[])[-40, 40, -20, 20, 0])
            canvas.FillDown(SKRect.Create(x - 27, -40, 54, 96), 27, Palette.Of(0xFFC05A), Palette.Of(0xF08028), Palette.Of(0xB04A18));
        canvas.Glow(SKRect.Create(-14, -28, 9, 30), 4, SKColors.White.WithAlpha(150), 4);
    }

    static void Logs(SKCanvas canvas)
    {
        // The two lower logs come first and the upper one is laid over them.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-30, 24), (30, 24), (0, -20)])
        {
            // The body reaches 40 to the right of x but the cut end is centred 8 to the left, so a
            // strip of bark stays visible beside it.
            canvas.FillDown(SKRect.Create(x - 32, y - 26, 72, 52), 26, Palette.Of(0x9A6A44), Palette.Of(0x5A3420));
            canvas.Ball(x - 8, y, 25, Palette.Of(0xF0C890));
            foreach (var radius in (float[])[17, 9])
                canvas.Line(SKRect.Create(x - 8 - radius, y - radius, radius * 2, radius * 2), radius, Palette.Of(0x9A6A3E), 3);
        }
    }

    static Sprite Medal(int place, bool isLit) => Look.Get($"Ylvane medal {place} {isLit}", () => new Sprite(118, 118, canvas =>
            {
                if (isLit)
                    canvas.Glow(SKRect.Create(4, 4, 110, 110), 55, Palette.Of(0xFFC04A), 12);
                canvas.FillDown(SKRect.Create(5, 5, 108, 108), 54, Palette.Of(0xE8B070), Palette.Of(0x7A4A2A));
                // A lit medal is white and gold at any place. Only unlit ones differ, with places
                // from 4 on in orange and the first four in plum.
                canvas.FillDown(
                    SKRect.Create(14, 14, 90, 90),
                    45,
                    isLit ? [SKColors.White, Palette.Of(0xFFD87A)]
                        : place >= 4 ? [YlvaneSymbols.Orange, Palette.Of(0x9A2A1E)]
                        : [Palette.Of(0xA8788A), Palette.Of(0x4A2C44)]
                );
                // Reads the bets from the sheet, so place has to be a valid index into WolfRing.
                canvas.LargeText(
                    $"{YlvaneSheet.WolfRing[place].Bets}",
                    59,
                    78,
                    52,
                    YlvaneSymbols.Ink,
                    SKColors.White,
                    Palette.Of(0xFFE8B0)
                );
            }) { Margin = 20 });

    /// <summary>The ring is laid on the stump of a great tree.</summary>
    static Sprite Stump => Look.Get("Ylvane stump", static () => new Sprite(640, 640, static canvas =>
            {
                // Moves the origin to the middle, so the circles below can be given by their
                // radius alone.
                canvas.Translate(320, 320);
                canvas.Glow(SKRect.Create(-312, -300, 624, 624), 310, SKColors.Black.WithAlpha(160), 14);
                canvas.FillDown(SKRect.Create(-314, -314, 628, 628), 314, Palette.Of(0x8A5A3A), Palette.Of(0x4A2A1C));
                canvas.FillDown(SKRect.Create(-298, -298, 596, 596), 298, Palette.Of(0xF0D0A0), Palette.Of(0xC89A68));
                // Draws 16 year rings, 17 apart, from a radius of 280 down to 25.
                for (var radius = 280; radius > 20; radius -= 17)
                    canvas.Line(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, Palette.Of(0x9A6A40).WithAlpha(120), 3);
            }) { Margin = 26 });

    static Sprite Bars =>
        Look.Get("Ylvane bars", static () =>
            new Sprite(268, 178, static canvas => canvas.Stroke("M134 6 V172 M6 90 H262", Palette.Of(0x6A4028), 11))
        );

    /// <summary>Field stones around the fire, and a beam on top.</summary>
    static void Chimney(SKCanvas canvas)
    {
        // The fixed seed gives the same stones whenever the chimney is painted.
        var chance = new Random(5);
        canvas.Fill(SKRect.Create(34, 186, 312, 378), 12, Palette.Of(0x3E2E34));
        // Nine rows, 41.5 apart and 37 high, run from 190 to 559 and so stay within the dark
        // mortar painted behind them.
        for (var row = 0; row < 9; row++)
        for (var x = 38f; x < 342; )
        {
            // Next gives 44 to 83, limited to what is left of the row. At x = 262 a width of 70
            // would leave only 10, so that stone is widened to 80 and closes the row.
            var wide = Math.Min(chance.Next(44, 84), 342 - x);
            // No sliver is left at the end of a row.
            if (342 - x - wide < 24)
                wide = 342 - x;
            var stone = Palette.Of(0xA89694).Darker(0.78f + chance.NextSingle() * 0.22f);
            canvas.FillDown(SKRect.Create(x + 2, 190 + row * 41.5f, wide - 4, 37), 11, stone.Lighter(0.25f), stone, stone.Darker(0.62f));
            x += wide;
        }

        // Painted over the stones to cut the opening out of them. It runs from 66 to 314, around
        // the place where the scene puts the hearth and the pot, at 640 - 452 = 188.
        const string mouth = "M66 564 V352 C66 214 314 214 314 352 V564 Z";
        canvas.Shape(mouth, Palette.Of(0x1E0E14), Palette.Of(0x4A1C16), Palette.Of(0xA8481E));
        canvas.Stroke("M66 560 V352 C66 214 314 214 314 352 V560", Palette.Of(0x2A1A20), 7);
        canvas.FillDown(SKRect.Create(20, 166, 340, 30), 7, Palette.Of(0xB87A4A), Palette.Of(0x5A3424));
    }

    /// <summary>
    /// Has the same size as the Girl object in BuildKitchen, so change both together.
    /// </summary>
    static Sprite Girl =>
        Look.Get("Ylvane whole girl", static () =>
            new Sprite(150, 322, static canvas => canvas.Thing(75, 84, 1.15f, 0, YlvaneSymbols.Ink, YlvaneSymbols.WholeGirl, reach: 212))
            {
                Margin = 4,
            }
        );

    /// <summary>
    /// Painted from the top left corner with y downwards, while scene objects count from the middle
    /// with y upwards. A scene point (x, y) is therefore (640 + x, 360 - y) here, and the window,
    /// the chimney and the shadows must agree with the objects by that rule.
    /// </summary>
    static Sprite Kitchen => Look.Get("Ylvane kitchen", static () => new Sprite(1280, 720, static canvas =>
            {
                canvas.FillDown(SKRect.Create(1280, 720), 0, Palette.Of(0xF0D8B0), Palette.Of(0xC89A70), Palette.Of(0x8A5A44));
                for (var x = 40; x < 1280; x += 240)
                    canvas.FillDown(SKRect.Create(x, 0, 26, 520), 2, Palette.Of(0x8A5A3A), Palette.Of(0x5A3424));
                canvas.FillDown(SKRect.Create(860, 130, 300, 210), 8, Palette.Of(0x8A5A3A), Palette.Of(0x5A3424));
                canvas.FillDown(SKRect.Create(876, 146, 268, 178), 4, Palette.Of(0xD09AA8), Palette.Of(0xFFC88A));
                // The floor starts at 470 and covers the lower ends of the wall beams, which reach
                // down to 520.
                canvas.FillDown(SKRect.Create(0, 470, 1280, 250), 0, Palette.Of(0xB87A4A), Palette.Of(0x5A3220));
                for (var y = 500; y < 720; y += 46)
                    canvas.Stroke($"M0 {y} H1280", YlvaneSymbols.Ink.WithAlpha(80), 3);
                // The glow goes on before the chimney, so the stones and the mouth are painted
                // over it.
                new Lamp(190, 470, 620, Palette.Of(0xFF8A3A)).Paint(canvas, 225);
                Chimney(canvas);
                for (var place = 0; place < YlvaneSheet.Baskets; place++)
                    Shadow(444 + place * 190, 504 + place % 2 * 46, 66);
                // The girl's shadow: she stands at 560 in the scene, which is 1200 here.
                Shadow(1200, 700, 52);

                void Shadow(float x, float y, float reach) =>
                    canvas.Glow(SKRect.Create(x - reach, y - 8, reach * 2, 18), 9, YlvaneSymbols.Ink.WithAlpha(130), 6);
            }));
}
