/*
 * Builds the wheel bonus, paints its sprites and wires its parts to one another by events, through
 * which play then runs. A press of the button asks for a round, whose response goes to the inner
 * player. That one spins the three windows the first time and passes later responses to the outer
 * player, which sends a light round the medals. Both players wait in their steps until a listener
 * wired here calls EndWait, so a listener can't be dropped without another release in its place.
 * When a turn stops, the next player leads to another round or finishes the bonus.
 */
using SkiaSharp;
using static Zelk.Sheets.LudrevanSheet;

namespace SlotModule;

/// <summary>The wheel of two rings: three numbers within, and a light on the outer one that has to meet them.</summary>
static class LudrevanWheel
{
    /// <summary>
    /// Reach is the middle of the disc's outer band, (198 + 326) / 2 = 262, so medals of 108 fit in
    /// its width of 128. WindowStep leaves 8 between windows that are 96 wide.
    /// </summary>
    const float Reach = 262,
        WindowStep = 104;

    static readonly string[] Flashes = ["Ludrevan flash 1", "Ludrevan flash 2", "Ludrevan flash 3", "Ludrevan flash star"];

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, own) = (parts.Scene, parts.Rounds, parts.Theme.Sounds.Own);
        // With three Numbers the widths are 1, 2, 3 and 3 windows: the cap gives the star's flash
        // the same width as the one for three equal numbers.
        foreach (var (place, name) in Flashes.Index())
            Effects.Add(scene.FindObject("Effects")!, name, item => Flash(item, Math.Min(place + 1, Numbers)));
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        scene.Child("Wheel").At(0, 0).Draw(Disc);
        var ring = scene.Child("Ring").At(0, 0);
        // The index in lights is the number on the medal, from 0 up to Star itself. LightRun's
        // places count the same way, and OnPlace, OnLeave and light.To rely on that.
        Image[] lights = [.. Enumerable.Range(0, Star + 1).Select(number => Place(ring, number))];
        var (dark, bright) = (ring.Child("Dark").At(0, 0, 330, 150), ring.Child("Bright").At(0, 0, 420, 240));
        dark.Draw(Look.Shade);
        bright.Draw(Look.Light).IsLight = true;
        var code = ring.Add(
            new InnerSlotByPic
            {
                _slotImages = [.. Enumerable.Range(0, Numbers).Select(place => Window(ring, place))],
                _rollWait = 1.2f,
                _stopDelay = 0.5f,
                Suspense = 1.2f,
            }
        );
        SceneObject[] lit =
        [
            .. Enumerable
                .Range(0, Numbers)
                .Select(place =>
                {
                    var frame = ring.Child("Lit").At((place - 1) * WindowStep, 0, 96, 128);
                    frame.Draw(Look.WinFrame);
                    return frame;
                }),
        ];
        foreach (var hidden in lit.Append(dark).Append(bright))
            hidden.Active = false;
        var light = ring.Add(
            new LightRun
            {
                Places = Star + 1,
                _roundTimes = 2,
                _runingNextTime = 0.06f,
                _lastStop = 0.08f,
                _lastCount = 7,
            }
        );
        var (title, left, won) = Panel(scene);
        var hand = scene.Child("Turn");
        var knob = scene.Button("ludrevan.turn", Tone.Gold, 500, -276, 190, 90, 40);
        var press = hand.Add(
            new PickBoard
            {
                Items = [knob],
                Face = static _ => Look.Mystery,
                AutomaticAfter = 10,
                LuresEvery = 1.6f,
            }
        );

        var (inner, next) = (scene.Add(new InnerSpinPlayer()), scene.Add(new WheelNextPlayer()));
        var outer = scene.Add(new OuterSpinPlayer { _noWinWait = 0.9f, _prizeTypeAndSoundKeys = [new(2, "card 6"), new(3, "star")] });
        var reward = scene.Add(
            new WheelRewardPlayer
            {
                _effectRoot = ring,
                _flashEffectNames = Flashes,
                _normalInnerNumbers = [.. code._slotImages.Select(static window => window.Owner)],
                _lightInnerNumbers = lit,
                _darkWheelObject = dark,
                _lightWheelObject = bright,
            }
        );
        var memory = scene.Add(new CaspiroReconnect());
        parts.LastRollEvent.To(memory, static (m, lastRoll) => m.InitState(lastRoll));
        memory._OnReconnect.To(code, static (c, numbers) => c.ShowResult(numbers));
        // The flag decides where the next response goes: with true, inner passes it straight on to
        // outer; with false, it spins the windows first.
        memory._OnInnerPaid.To(isPaid =>
        {
            inner.SetPaid(isPaid);
            title.Text = Wording.Of(isPaid ? "ludrevan.meet" : "ludrevan.numbers");
        });
        rounds._OnInit.To(bonus =>
        {
            won.Value = rounds.Won;
            Count(Math.Min(Turns, GameProxy.Instance.BonusGameCurrentCount)); // finding the numbers is no turn
        });
        rounds._OnWaitBeforeCallAPI.To(press, static (p, _) => p.Open());
        press.OnPick.To(rounds, static (r, _) => r.Play());
        rounds._OnPlay.To(inner.Play);
        inner._OnPass.To(outer.Play);
        foreach (var player in (LudrevanRingPlayer[])[inner, outer])
        {
            // _OnStart is raised before a player's steps run, so reward holds this round's
            // response by the time ShowOuterSame reads it.
            player._OnStart.To(reward, static (r, bonus) => r.SetResponse(bonus));
            player._OnPrize.To(_ => won.Play(rounds.Won));
            // The better it is, the more it swells.
            player._OnPrizeType.To(type => reward.Run(Motions.Pulse(0.14f * type).Over(won.Owner, 0.6)));
            // The response's Times replaces the stored count, which outer has just lowered by
            // itself. It is wired ahead of next.Play, so that, with listeners called in order, the
            // new count stands before the next step is chosen.
            player._OnStop.To(bonus => Count(GameProxy.Instance.BonusGameCurrentCount = bonus.WheelResultData.Times));
            player._OnStop.To(next.Play);
        }

        next._OnNext.To(rounds, static (r, bonus) => r.NextRoundResult(bonus));
        foreach (var end in (SlotModule_BonusResponseEvent[])[next._OnFinish, rounds._OnFinish])
            end.To(_ => parts.Finish());

        inner._OnResult.To(code.Play);
        code._OnRollStop.To(source, s => s.PlayOnce(own["turn"]));
        code._OnStop.To(inner, static i => i.EndWait());
        inner._OnThreeSame.To(_ =>
        {
            title.Text = Wording.Of("ludrevan.equal");
            source.PlayOnce(own["star"]);
            reward.ShowInnerSame();
            reward.Run(After(2, inner));
        });
        inner._OnDifferent.To(source, s => s.PlayOnce(own["tick"]));
        reward._OnShowAllReward.To(ring, static r => EffectPool.Instance.GetEffect(Effects.CoinBurst, r, r).Play());
        inner._OnChangePanel.To(bonus =>
        {
            title.Text = Wording.Of("ludrevan.meet");
            Count(bonus.WheelResultData.Times);
            inner.Run(After(0.5f, inner));
        });

        // Only the shown figure changes here: with 5 turns left the label says 4 while the light
        // runs, and the stored count stays 5 until outer's steps end.
        outer._OnTimes.To(change => Count(GameProxy.Instance.BonusGameCurrentCount + change));
        outer._OnResult.To(number => light.Run(Turn(number)));
        light.OnPlace.To(place =>
        {
            lights[place].Alpha = 1;
            source.PlayOnce(own["tick"]);
        });
        // The fade asks for light.Place on each step of its 0.25 seconds: if the light has come
        // back to this medal meanwhile, the old fade must not dim it.
        light.OnLeave.To(place => light.Run(Motions.Over(0.25, share => lights[place].Alpha = light.Place == place ? 1 : 1 - share)));
        outer._OnSoundKey.To(key => source.PlayOnce(own[key]));
        outer._OnNoWin.To(source, s => s.PlayOnce(own["nothing"]));
        outer._OnReward.To(_ =>
        {
            reward.ShowOuterSame();
            reward.Run(After(1.8f, outer));
        });

        void Count(int turns) => left.Text = $"{Math.Max(0, turns)}";

        IEnumerator<Wait> Turn(int number)
        {
            yield return Wait.For(light.To(number));
            yield return Wait.Seconds(0.3);
            outer.EndWait();
        }

        // Holds a player's step for some seconds. Effects and frames go before EndWait, since the
        // release lets the player go on to its next step or to _OnStop, where the old lights must
        // be gone.
        IEnumerator<Wait> After(float seconds, LudrevanRingPlayer player)
        {
            yield return Wait.Seconds(seconds);
            reward.DespawnEffects();
            player.EndWait();
        }
    }

    static Image Place(SceneObject ring, int number)
    {
        // Sine goes to x and cosine to y, and y grows upwards here, so number 0 stands at the top
        // and the others follow clockwise in even steps.
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / (Star + 1));
        var place = ring.Child($"Number {number}").At(sin * Reach, cos * Reach, 108, 108);
        place.Draw(Medal(number, isLit: false));
        // The lit medal lies over the plain one at alpha 0 and is what is returned, so the caller
        // lights a place by alpha alone.
        var light = place.Child("Light").Fill().Draw(Medal(number, isLit: true));
        light.Alpha = 0;
        return light;
    }

    static SmallReel Window(SceneObject ring, int place)
    {
        var item = ring.Child("Window").At((place - 1) * WindowStep, 0, 96, 128);
        item.Draw(Look.Well);
        // The SmallReel sits on the inner Number object, so its Owner, which Build hands to the
        // reward player as the place for flashes, is that object and not the well around it.
        return item.Child("Number").At(0, 0, 86, 118).Add(new SmallReel { Faces = 10, Face = LudrevanTable.Face });
    }

    static (Label Title, Label Left, DoubleCounter Won) Panel(SceneObject scene)
    {
        var panel = scene.Child("Panel").At(-510, -6, 230, 430);
        panel.Draw(Look.Get("Ludrevan panel", static () => new Sprite(230, 430, static canvas =>
                {
                    canvas.Glow(SKRect.Create(2, 8, 226, 424), 22, SKColors.Black.WithAlpha(160), 9);
                    LudrevanFair.Boards(canvas, SKRect.Create(230, 430));
                    canvas.FillDown(SKRect.Create(24, 22, 182, 386), 12, Palette.Of(0x5A1240), Palette.Of(0x22041A));
                }) { Margin = 16 }));
        var title = panel.Child("Title").At(0, 128, 168, 110).Write("", Styles.Golden.Sized(26) with { Wrap = true });
        panel.Child("Left word").At(0, 40, 168, 30).Write("", Styles.Small.Sized(18)).Speak("ludrevan.left");
        var left = panel.Child("Left").At(0, -8, 168, 64).Write("", Styles.Title.Sized(54));
        panel.Child("Win word").At(0, -90, 168, 30).Write("", Styles.Small.Sized(18)).Speak("slot.win");
        return (title, left, panel.Child("Won").At(0, -136, 168, 56).Write("0", Styles.Golden.Sized(36)).Counted());
    }

    /// <summary>Light over so many numbers.</summary>
    static void Flash(SceneObject item, int width)
    {
        // It is made on the first of two, and on the middle of three.
        var light = item.Child("Light").At(width == 2 ? WindowStep / 2 : 0, 0, width * 110 + 40, 200).Draw(Look.Light);
        (light.Color, light.IsLight) = (Palette.Of(0xFFC04A), true);
        // For two windows the shift is 104 / 2 = 52: an effect on the left window at -104 is
        // centred at -52, midway to the window at 0.
        item.Child("Sparks").At(width == 2 ? WindowStep / 2 : 0, 0).Add(new Burst(BurstStyles.Coins));
        item.Add(new StateMachine { Controller = Shining });
        item.Add(new AnimationEffect());
    }

    /// <summary>
    /// The clip finds its part by the child name "Light", which must match the name that Flash
    /// gives. In each loop of 0.7 seconds ten pieces burst out at 0.05 seconds.
    /// </summary>
    static readonly Controller Shining = new Controller().State(
        "Shine",
        new Clip(0.7f, loops: true).Move("Light", Motions.Pulse(0.25f)).At(0.05f, static item => item.Find<Burst>()?.Emit(10))
    );

    static Sprite Medal(int number, bool isLit) => Look.Get($"Ludrevan medal {number} {isLit}", () => new Sprite(108, 108, canvas =>
            {
                if (isLit)
                    canvas.Glow(SKRect.Create(4, 4, 100, 100), 50, Palette.Of(0xFFD65A), 12);
                canvas.FillDown(SKRect.Create(6, 6, 96, 96), 48, LudrevanSymbols.Gold);
                canvas.FillDown(
                    SKRect.Create(14, 14, 80, 80),
                    40,
                    isLit ? [SKColors.White, Palette.Of(0xFFE88A), Palette.Of(0xFFB83A)]
                        : number == Star ? [Palette.Of(0x3AB8A8), Palette.Of(0x0E5A5E)]
                        : [Palette.Of(0xD0447E), Palette.Of(0x6A1248)]
                );
                if (number == Star)
                    canvas.Star(54, 56, 5, 34, 15, isLit ? LudrevanSymbols.Rose : Palette.Of(0xFFE88A));
                else
                    canvas.LargeText(
                        $"{number}",
                        54,
                        76,
                        58,
                        LudrevanSymbols.Ink,
                        SKColors.White,
                        isLit ? LudrevanSymbols.Rose : LudrevanSymbols.Mint
                    );
            }) { Margin = 20 });

    static Sprite Disc => Look.Get("Ludrevan disc", static () => new Sprite(690, 690, static canvas =>
            {
                canvas.Translate(345, 345);
                canvas.Glow(SKRect.Create(-334, -322, 668, 668), 334, SKColors.Black.WithAlpha(170), 14);
                // Circles are painted from the largest inwards, each covering the middle of the
                // one before. What stays visible is a gold rim of 12, the outer band of 128, a
                // gold rim of 10 and the inner field of radius 188.
                foreach (
                    var (radius, colors) in (ReadOnlySpan<(float, SKColor[])>)
                        [
                            (338, LudrevanSymbols.Gold),
                            (326, [Palette.Of(0x9A2A60), Palette.Of(0x3A0A28)]),
                            (198, LudrevanSymbols.Gold),
                            (188, [Palette.Of(0x1E8A7A), Palette.Of(0x083A3C)]),
                        ]
                )
                    canvas.FillDown(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, colors);
                for (var i = 0; i < 44; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 44);
                    // The beads sit at 332, the middle of the gold rim between 326 and 338. An
                    // even count keeps the two colours alternating where the circle closes.
                    canvas.Ball(sin * 332, cos * 332, 5, i % 2 == 0 ? SKColors.White : LudrevanSymbols.Rose);
                }

                foreach (var (y, letter) in (ReadOnlySpan<(float, char)>)[(-126, 'W'), (132, 'S')])
                    canvas.Thing(0, y, 0.62f, 0, LudrevanSymbols.Ink, c =>
                    {
                        if (letter == 'W')
                            LudrevanSymbols.Rabbit(c);
                        else
                            LudrevanSymbols.Hat(c);
                    });
            }) { Margin = 26 });
}
