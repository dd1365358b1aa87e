/*
 * Puts the lamp game together: Build makes the street, the ring of lamps and the board, adds the
 * parts that run a play to the machine's object, and joins them by events rather than direct
 * calls. A spin brings a result from the local engine or the server. It passes from results over
 * relay to show, which starts the wheel run and, when it stops, hands the response to the guess.
 * The play closes in End, called by the guess, or by the spin handler when there is no response to
 * show.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A light runs round a tram line. Where it stops, a shop pays; and now and then a whole tram comes.</summary>
public sealed class LambericGame : BetMachineGame
{
    const float Column = 122,
        Row = -200;

    static readonly LampPace First = new()
    {
        _lastFirstWait = 0.08f,
        _lastWait = 0.03f,
        _runningAudio = LambericSounds.Tick,
        _lastCountSounds =
        [
            LambericSounds.Tick,
            LambericSounds.Tick,
            LambericSounds.Slow,
            LambericSounds.Slow,
            LambericSounds.Slow,
            LambericSounds.Heavy,
        ],
    };

    /// <summary>
    /// Starts as a copy of First, so whatever isn't named here, the sounds included, is the same,
    /// and a change to First changes this too. Static fields are set in the order they are written,
    /// so First has to stand above.
    /// </summary>
    static readonly LampPace Further = First with
    {
        _mode1 = false,
        _startWaitTime = 0.05f,
        _startCount = 3,
        _roundTimes = 0,
        _lastCount = 5,
        _stopToCountRandom = 3,
        _startWait = 0.06f,
        _loopWait = 0.035f,
        _lastFirstWait = 0.07f,
        _lastWait = 0.03f,
    };

    /// <summary>Heavy as it is, a tram takes longer to stand.</summary>
    static readonly LampPace Tram = new()
    {
        _roundTimes = 1,
        _runingNextTime = 0.045f,
        _lastStop = 0.06f,
    };

    public override MachineSheet Sheet => LambericSheet.Sheet;

    protected override Palette Palette => LambericLook.Colors;

    protected override AudioClip Music => LambericSounds.Music;

    protected override (string, AudioClip)[] Sounds =>
        [
            ("stop", LambericSounds.Stop),
            ("score", LambericSounds.Score),
            ("tram", LambericSounds.Tram),
            ("wheels", LambericSounds.Wheels),
            ("leaf", LambericSounds.Leaf),
        ];

    /// <summary>
    /// The range runs two signs past Places, and each sign gives three sprites: itself, its dark
    /// tile and its lit one. With 8 places that is 10 signs and 30 sprites, besides the three named
    /// first.
    /// </summary>
    protected override IEnumerable<Sprite> Pictures =>
        [
            LambericLook.Street,
            LambericLook.Board,
            LambericLook.Leaf,
            .. Enumerable
                .Range(0, LambericSheet.Places + 2)
                .SelectMany(static sign =>
                    (Sprite[])[LambericLook.Sign(sign), LambericLook.Tile(sign, isLit: false), LambericLook.Tile(sign, isLit: true)]
                ),
        ];

    protected override SpotPlace[] Spots =>
        [
            .. LambericSheet.Sheet.Spots.Select(
                static (_, place) => new SpotPlace((place - 4) * Column, Row, Column - 8, 106, LambericLook.ColorOf(place), " ", Lift: 7)
            ),
        ];

    protected override void PaintFigure(SKCanvas canvas) => LambericLook.PaintFigure(canvas);

    protected override void PaintPlace(SKCanvas canvas) => LambericLook.PaintPlace(canvas);

    /// <summary>The panel looks whether they may lie there.</summary>
    protected override void Put(List<BetChip> chips) => LambericBetButtonController.Instance.SetBetChip(chips);

    protected override void SetCanClick(bool may) => LambericBetButtonController.Instance.SetCanClick(may);

    protected override void Build(BetMachineParts parts)
    {
        var (stage, rules) = (parts.Stage, parts.Machine.Owner);
        Effects.Build(parts.Frame.Scene, new Vector2(LambericLook.Wide, LambericLook.High), static root =>
            LampEffects.Add(root, LambericLook.Wide, LambericLook.High, Palette.Of(0xFF9A30))
        );
        var street = stage.Child("Street").At(0, 43);
        street.Draw(LambericLook.Street);
        var (signs, ring) = (new LambericWheelGameParameter(), street.Child("Signs").Fill());
        foreach (var lamp in signs.IndexAndPosition)
        {
            var place = LambericLook.PlaceOf(lamp._GridIndex);
            lamp._position = ring.Child($"Lamp {lamp._GridIndex}").At(place.X, place.Y);
            lamp._position.Draw(LambericLook.Tile(LambericSheet.SignOf(lamp._GridIndex), isLit: false));
        }

        signs.SetPos();
        var board = LambericBoard.Build(street);
        var lights = street
            .Child("Lights")
            .Fill()
            .Add(
                new LampRing
                {
                    Places = [.. signs.IndexAndPosition.Select(static lamp => lamp._Pos)],
                    Shining = static lamp => LambericLook.Tile(LambericSheet.SignOf(lamp), isLit: true),
                    Running = lamp => signs.GroupOf(lamp)!._SymbolEffectName,
                }
            );

        var results = rules.Add(new LambericGameProbability());
        var relay = rules.Add(new LambericGameController { GameParameter = signs });
        var show = rules.Add(new LambericShowPlayer());
        var run = rules.Add(
            new LambericWheelRunPlayer
            {
                _WheelGameParameter = signs,
                Ring = lights,
                Runner = new(lights),
                Main = First,
                Again = Further,
                TrainPace = Tram,
                _stopWaitTime = 0.35f,
            }
        );
        var gloom = LampGloom.Build(ring, run.Runner);
        var prize = rules.Add(new LambericPayResultPlayer { _WheelGameParameter = relay.GameParameter });
        var guess = rules.Add(new LambericDoubleGamePlayer());
        Panel(parts, results);
        foreach (var clip in First._lastCountSounds)
            clip.Prepare();

        // In both cases _BetModule_OnSpin sets results going. The local engine's result is kept in
        // told until then, while the server's goes to results as it arrives.
        if (parts.Machine.IsLocal)
        {
            Dictionary<string, object?> told = [];
            parts.Results.OnMainGameResult.To(result => told = result);
            parts.Machine._BetModule_OnSpin.To(() => results.SetDLLGameData(told));
        }
        else
        {
            parts.Backend._APIResultBackend.To(results.SetServerMainGameResult);
            parts.Machine._BetModule_OnSpin.To(results.Play);
        }

        // Who wants to see what is special does not want the next play to begin over it.
        run._OnSpecial.To(static () =>
        {
            if (AutoSpiner.Instance.isStopAtFeatureGame)
                LambericGameProbability.AutoSpin();
        });
        // The chain of a play: results, relay, show, from there the wheel run, and the guess once
        // show stops. The guess gets a response without a win as well, because its _OnStop is the
        // way to End.
        results._OnPlay.To(relay.Play);
        relay._OnPlay.To(show.Play);
        show._OnWheel.To(run.Go);
        // Reports the full win before the guess; guess._OnScore later reports what the player
        // keeps, which can be the same, double or nothing.
        show._OnStop.To(response => parts.OnPaid(response._PrizeData.total_win));
        show._OnStop.To(guess.Play);
        parts.Frame.Managers.Starter.OnStart.To(run, static r => r.Initialize());
        parts.Machine._OnAsked.To(run, static r => r.Initialize());
        // Empty words let the board show the light again, and Say also sets the sum of the shares
        // back to zero for the new play.
        parts.Machine._OnAsked.To(board, static b => b.Say(""));
        parts.Frame.Managers.Starter.OnStart.To(board, static b => b.Say(Wording.Of("lamps.hint")));
        // What has won stays bright until the next play.
        show._OnStop.To(response =>
        {
            foreach (var (place, spot) in parts.Spots.Index())
                spot.IsWinner = response._PrizeData.At(place) > 0;
        });
        // The server has played, but what it says cannot be read: nothing to show, and the purse is right.
        parts.Machine._BetModule_OnSpin.To(() =>
        {
            if (results.GameResponse is null)
                End(0);
        });

        Light(run, show, board);
        run._OnEndRolling.To(gloom, static g => g.Lift());
        Sound(parts, run, prize, board);
        prize._OnScore.To(board, static (b, share) => b.Add(share));
        prize._OnScore.To(share =>
        {
            // The share is added before PlayUp reads the total: from zero, shares of 20 and 30
            // play up to 20 and then to 50.
            parts.Own.AddPlayerTotalWin(share);
            parts.Frame.Win.PlayUp(parts.Own.PlayerTotalWin);
        });
        Guess(parts, guess, board, End);
        // Sets the win to 0 and darkens the places, but the stakes stay, as isGameTempSave is true
        // unless someone changes it.
        guess._OnLose.To(static () => LambericBetButtonController.Instance.InitialAllStatus());
        // Now only the board matters.
        guess._OnAPIDone.To(run, static r => r.StopWheelItemAnimation());

        void End(double win)
        {
            // The end of the run has lifted the gloom already, and a finished guess has closed the
            // board. Both are done again here for plays that went another way, and before OnShown
            // gets the win.
            gloom.Lift();
            board.Close();
            parts.OnShown(win);
        }
    }

    /// <summary>The places below, each with its sign and what it pays, and a button for all of them.</summary>
    static void Panel(BetMachineParts parts, LambericGameProbability results)
    {
        foreach (var (place, spot) in parts.Spots.Index())
        {
            spot.Owner.Child("Sign").At(-29, 21, 47, 47).Draw(LambericLook.Sign(place)).KeepsShape = true;
            var pays = spot.Owner.Child("Pays").At(25, 22, 54, 34).Write("", Styles.Golden.Sized(22));
            spot.Item._ShowStringEvent.To(pays, static (label, text) => label.Text = $"×{text}");
            spot.Owner.Add(new LambericBetButtonItem());
        }

        // The items are on the spots before the panel is added, because the panel gathers them in
        // Created, and their order there is the place number. It sits on the spots' parent so that
        // its search reaches them.
        var panel = parts.Spots[0].Owner.Parent!.Add(new LambericBetButtonController());
        // A loop of its own, since AddCross needs the panel, and the panel needs the items of all
        // spots first.
        foreach (var (place, spot) in parts.Spots.Index())
            AddCross(parts, panel, spot, place);
        parts.Manager._OnClear.To(panel, static p => p.ClearBet(init: false));
        parts.Machine._BetModule_OnSpin.To(panel, static p => p.InitialAllStatus());
        parts.Levels._OnBetArray.To(results.BetPosInitialize);
        // Pays is counted in hundredths, so 500 is handed on as 5; the division is whole, and 250
        // would give 2.
        parts.Frame.Managers.Starter.OnStart.To(panel, static p =>
            p.SetBetPaysTable([.. LambericSheet.Sheet.Spots.Select(static spot => spot.Pays / 100)])
        );
        // Lies 4 * 122 = 488 from the middle, in the column that a place numbered 8 would take, so
        // there is room for places 0 to 7 beside it.
        var all = parts.Stage.Button("lamps.all", Tone.Gold, 4 * Column, Row, Column - 10, 96, 26);
        var press = all.Owner.Add(new LongPressEffect { _pressTimeController = TableSpot.Pace });
        var touch = all.Owner.Add(new TouchEvents());
        touch.OnDown.To(press, static (p, _) => p.OnPointerDown());
        touch.OnUp.To(press, static (p, _) => p.OnPointerUp());
        press.OnClick.To(panel, static (p, _) => p.AllBet());
        press.OnLongClick.To(panel, static (p, _) => p.PressAllBet());
        press.OnLongClickEnd.To(panel, static (p, _) => p.AllBet());
        parts.Spots[0].Item._ButtonActiveEvent.To(all, static (button, isActive) => button.Usable = isActive);
        parts.Spots[0].Item._ButtonActiveEvent.To(touch, static (t, isActive) => t.Enabled = isActive);
        parts
            .Spots[0]
            .Item._ButtonActiveEvent.To(press, static (p, isActive) =>
            {
                p.OnPressStop();
                p.CanClick = isActive;
            });
    }

    /// <summary>Takes back what lies on one place, and is there as long as that can be done.</summary>
    static void AddCross(BetMachineParts parts, LambericBetButtonController panel, TableSpot spot, int place)
    {
        var (stake, cross) = (spot.Owner.Get<LambericBetButtonItem>()!, spot.Owner.Button("×", Tone.Grey, 49, 47, 24, 24, 17));
        cross.OnClick.To(() =>
        {
            if (!parts.Frame.IsBusy())
                panel.ClearIndexCurrentBetArray(place);
        });
        cross.Owner.Active = false;
        stake._OnBet.To(_ => Look());
        stake._OnClear.To(Look);
        spot.Item._ButtonActiveEvent.To(_ => Look());

        // The item changes Bet before it raises either event, so the new sum is read here. The
        // active event is followed too, because the betting can end without a change of stake.
        void Look() => cross.Owner.Active = stake.Bet > 0 && BetGameTableProxy.Instance.Status == TableStatus.bet;
    }

    /// <summary>The board tells where the light is, and the street shakes when it stops.</summary>
    static void Light(LambericWheelRunPlayer run, LambericShowPlayer show, LambericBoard board)
    {
        var signs = run._WheelGameParameter;
        run.Runner.OnStep.To(
            (lamp, nearness) =>
                board.Show(
                    signs.GetRankSprite(signs.IndexAndPosition[lamp]._rank)!,
                    LambericSheet.Sheet.Spots.ElementAtOrDefault(signs.PayIndexOf(lamp))?.Pays / 100 ?? 0,
                    nearness
                )
        );
        run._OnEndRolling.To(() => run.Run(Motions.Shake(5).Over(board.Owner.Parent!, 0.35)));
        show._OnWheel.To(board, static (b, response, isSpecial) =>
        {
            // These words hold the board against the running light, since Show does nothing while
            // any are there.
            if (isSpecial)
                b.Say(Wording.Of($"lamps.{response._ResultData.special_type}"));
        });
        // The lamp that calls more of them says so first.
        show._OnWheel.To(run, static (r, response, isSpecial) =>
        {
            if (isSpecial)
                r.PlayCurrenSpWheelItemAnimation(response._ResultData.cur_lamp_pos);
        });
        // All that has won blinks once more, and a lamp that stands alone does so alone.
        foreach (var end in (SceneEvent[])[show._OnTrain, show._OnRandom, show._OnFullStar])
            end.To(run, static r => r.PlayWheelItemAnimation("Loop"));
        show._OnStop.To(run, static (r, response) =>
        {
            // Special runs have their blink from the events above, and without a win nothing
            // blinks. What is left is the single lamp that has paid.
            if (response.HasSpecialRun || response._PrizeData.total_win <= 0)
                return;
            r.PlayCurrentWheelItemAnimation(response._ResultData.cur_lamp_pos);
        });
        run._OnRedShine.To(static () =>
            EffectPool.Instance.GetEffect(Effects.Confetti, new Vector3(0, -300, 0), Quaternion.Identity, EffectPool.Instance.Owner).Play()
        );
    }

    static void Sound(BetMachineParts parts, LambericWheelRunPlayer run, LambericPayResultPlayer prize, LambericBoard board)
    {
        var sounds = parts.Frame.Sounds;
        run._OnRunning.To(parts.Stage.Child("Steps").Add(new AudioSource { Group = HouseSounds.SoundGroup }), static (source, clip) =>
            source.PlayOnce(clip)
        );
        run._OnEndRolling.To(sounds, static s => s.PlayCustomizedAudio("stop"));
        run._OnNormal.To(sounds, static s => s.PlayCustomizedAudio("tram"));
        run._OnSpecial.To(sounds, static s => s.PlayCustomizedAudio("tram"));
        run.OnMove.To(sounds, static (s, _) => s.PlayCustomizedAudio("wheels"));
        run._OnRedShine.To(sounds, static s => s.PlayCustomizedAudio("win"));
        prize._OnScore.To(sounds, static (s, _) => s.PlayCustomizedAudio("score"));
        board.OnLeaf.To(sounds, static s => s.PlayCustomizedAudio("leaf"));
    }

    /// <summary>The win may be staked on the number of the next tram.</summary>
    static void Guess(BetMachineParts parts, LambericDoubleGamePlayer guess, LambericBoard board, Action<double> end)
    {
        // The amount is carried in kept from _OnScore to _OnStop. The guess raises them in this
        // order on each of its paths, so end gets the sum of the present play.
        var (backend, kept) = (parts.Backend, 0.0);
        parts.Frame.IsAsking = () => guess.IsAsking;
        for (var i = 0; i < board.Answers.Length; i++)
        {
            // A copy for each turn, since the lambda would otherwise see i as it is after the
            // loop, 3 for every button. The index is the choice itself: 0 is Small, 1 Big and 2
            // Take, so the order of Answers must not change.
            var answer = i;
            board.Answers[i].OnClick.To(() => Answer(answer));
        }

        // Automatic plays ask nothing, and don't wait for an answer either.
        parts
            .Machine.Owner.Get<AutoSpiner>()!
            .OnStartAutoSpin.To(() =>
            {
                // Only a question that is still open is answered with Take. Once a guess is
                // staked, IsAsking is false and the guess runs to its end.
                if (guess.IsAsking)
                    Answer(LambericDoubleGamePlayer.Take);
            });
        guess._OnInit.To(() => board.Ask(parts.Own.PlayerTotalWin));
        guess._OnGetAPI.To(() =>
        {
            parts.OnStaked();
            if (!backend.CanDoubleGame)
                guess.Fail();
            backend.GetDoubleGameAPI();
        });
        // The reply sets IsAPIDone, or HasFailed when it lacks the result; an error sets HasFailed
        // too. Either one ends the wait in Game. While no game is running, Fail leaves HasFailed
        // false.
        backend._DoubleGameAPIResult.To(guess.ServerDoubleGameResult);
        backend.ApiError.To(guess, static g => g.Fail());
        guess._OnAPIDone.To(board, static b => b.Rattle());
        // Which of the two comes follows from choice and outcome: Small chosen and lost raises
        // _OnBig, and the board then adds 6 to the number it draws from the lower half.
        guess._OnBig.To(board, static b => b.Reveal(isBig: true));
        guess._OnSmall.To(board, static b => b.Reveal(isBig: false));
        board.OnSeen.To(guess, static g => g.IsShow = true);
        guess._OnScore.To(score => parts.OnPaid(kept = score));
        guess._OnChangeStatus.To(() =>
        {
            board.Close();
            board.Say(kept.ToString("N0"));
            parts.Frame.Sounds.PlayCustomizedAudio("win");
            EffectPool.Instance.GetEffect(Effects.CoinBurst, board.Owner, EffectPool.Instance.Owner).Play();
            // Game waits for IsScore after a win, so without this timer the play would never end.
            // Until then the board shows kept, which is already doubled: a win of 50 stands there
            // as 100.
            guess.Run(Wait.Seconds(1.2).Then(() => guess.IsScore = true));
        });
        guess._OnLose.To(() =>
        {
            board.Close();
            board.Say(Wording.Of("lamps.lost"));
        });
        guess._OnStop.To(_ =>
        {
            end(kept);
            // Whether the server has played is not known: it says what the player has.
            if (guess.HasFailed)
                parts.Frame.Managers.Starter.GetUserData();
        });

        void Answer(int answer)
        {
            board.Answered(answer);
            guess.IsChoose = answer;
            if (answer != LambericDoubleGamePlayer.Take)
                guess.GetDoubleGameResult(answer);
            // Comes last, because it frees Game, which looks at IsChoose next, and it ends
            // IsAsking. With the local engine the result has been read by then, and Game finds
            // IsAPIDone already set.
            guess.IsClick = true;
        }
    }
}
