/*
 * Builds the bonus game of the cipher machine and wires its rounds. The key starts a round; the
 * first spins the code in the middle, the later ones the wheel of pictures. When either stops,
 * TellCode or TellPicture shows the result, pays it and, mostly through the ribbon in Announce,
 * asks for the next round. The handlers share three captured locals: times, toFind and shown.
 * Lights, prizes and rewards are matched by position, so they must keep the order of Wheel and
 * Pictures.
 */
using SkiaSharp;
using static Zelk.Sheets.CaspiroSheet;

namespace SlotModule;

/// <summary>The cipher machine: three windows for the code, a wheel of pictures around them, and one large key.</summary>
static class CaspiroDesk
{
    /// <summary>
    /// Reach is the distance of the pictures from the middle of the ring. It is halfway between 186
    /// and 318, the edges of the groove painted in Body, so those radii and this number belong
    /// together.
    /// </summary>
    const float Tile = 104,
        Reach = 252;

    public static void Build(BonusParts parts)
    {
        var (scene, rounds, sounds, theme) = (parts.Scene, parts.Rounds, parts.Theme.Sounds, parts.Theme);
        scene.Child("Machine").At(-60, 0).Draw(Body);
        var ring = scene.Child("Ring").At(-60, 0);
        // ToArray places the pictures once and at once; a lazy sequence would build them again
        // each time it was read. The index is the place on the wheel.
        var lights = Wheel.Select((letter, place) => Place(ring, theme, letter, place)).ToArray();
        var code = scene
            .Child("Code")
            .At(-60, 0)
            .Add(
                new InnerSlotByPic
                {
                    _slotImages = [.. Enumerable.Range(0, Numbers).Select(place => Window(ring, place))],
                    _rollWait = 1.8f,
                    _stopDelay = 0.7f,
                    Suspense = 1.2f,
                }
            );
        // For each entry of Pictures the wheel gets all places that bear its letter. Their order
        // matters: _result is later used as an index into both these entries and the prize labels.
        var wheel = ring.Add(
            new OuterWheelRollByPic
            {
                Places = Wheel.Length,
                _roundTimes = 2,
                _lastCount = 6,
                _runingNextTime = 0.07f,
                _lastStop = 0.09f,
                _indexesAndWheelRewardSprites =
                [
                    .. Pictures.Select(picture => new OuterWheelRollByPic.IndexesAndWheelRewardSprite(
                        [.. Enumerable.Range(0, Wheel.Length).Where(place => Wheel[place] == picture.Letter)],
                        Picture(theme, picture.Letter)
                    )),
                ],
            }
        );
        var prizes = BuildPrizes(scene, theme);
        var (title, left, won) = BuildPanel(scene);
        var key = scene.Child("Key").At(500, -236, 190, 190).Draw(GoKey).Owner;
        key.Child("Word").At(0, 6, 120, 70).Write("", Styles.Title.Sized(46)).Speak("caspiro.go");
        // A board with a single button, so that the key is picked like any other choice.
        var hand = key.Add(
            new PickBoard
            {
                Items = [key.Add(new Button())],
                Face = static _ => GoKey,
                AutomaticAfter = 10,
                LuresEvery = 1.6f,
            }
        );
        var ribbon = scene.Child("Ribbon").At(-60, 0, 860, 180);
        ribbon.Draw(Look.Ribbon);
        var banner = ribbon.Child("Words").At(0, 0, 700, 100).Write("", Styles.Title.Sized(60));
        ribbon.Active = false;
        var source = scene.Child("Steps").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var memory = scene.Add(new CaspiroReconnect());
        var pay = scene.Add(new BonusPayResultPlayer());
        var wait = scene.Add(new BonusWaitPlayer());
        // The factor on the prizes, and 1 as long as the code is still to be found, 0 afterwards.
        var (times, toFind) = (1, 1);
        // The total already shown as won, to which each payment is added.
        var shown = 0.0;

        parts.LastRollEvent.To(memory, static (m, lastRoll) => m.InitState(lastRoll));
        memory._OnReconnect.To(code, static (c, numbers) => c.ShowResult(numbers));
        // After a reconnect with a found code the numbers stand at once, without a spin, and the
        // next round belongs to the wheel.
        memory._OnReconnect.To(_ =>
        {
            toFind = 0;
            LightCode();
        });
        memory._OnInnerPaid.To(isFound => toFind = isFound ? 0 : 1);
        memory._OnLeftPanelState.To(state => times = state == 1 ? CrackedTimes : 1);
        // Reads toFind and times, so the values restored by memory count here only if they were
        // set before. With 6 rounds left and the code still to be found, the panel shows 5.
        rounds._OnInit.To(bonus =>
        {
            won.Value = shown = rounds.Won;
            left.Text = $"{GameProxy.Instance.BonusGameCurrentCount - toFind}"; // finding the code is no turn
            Ask(toFind == 0);
            Price(bonus.Bet);
        });
        rounds._OnWaitBeforeCallAPI.To(hand, static (h, _) => h.Open());
        hand.OnPick.To(_ => rounds.Play());
        rounds._OnPlay.To(bonus =>
        {
            // The code needs one number for each window. If fewer have come, the round goes to the
            // wheel, even if the code has not been spun.
            if (toFind > 0 && bonus.BonusChooseData.ItemCollect.Length >= code._slotImages.Length)
                code.Play(bonus.BonusChooseData.ItemCollect);
            else
            {
                Ask(true);
                wheel.Play(bonus.BonusChooseData.Result);
            }

            // Cleared after either branch, so the code is spun at most once.
            toFind = 0;
        });

        code._OnRollStop.To(source, s => s.PlayOnce(sounds.ReelStop));
        // TellCode tells a cracked code by times, so this has to happen before _OnStop.
        code._OnThreeSame.To(() => times = CrackedTimes);
        code._OnStop.To(LightCode);
        code._OnStop.To(() => code.Run(TellCode()));
        wheel.OnPlace.To(place =>
        {
            lights[place].Alpha = 1;
            source.PlayOnce(sounds.Own["type"]);
        });
        // Fades over a quarter of a second. If the wheel has meanwhile come back to this place,
        // the light stays full, so an old fade cannot darken the current picture.
        wheel.OnLeave.To(place => wheel.Run(Motions.Over(0.25, share => lights[place].Alpha = wheel.Place == place ? 1 : 1 - share)));
        wheel._OnStop.To(() => wheel.Run(TellPicture()));
        // The assignment yields the new total: with 100 shown, a prize of 40 makes the counter run
        // to 140.
        pay._OnDoubleWinPrize.To(prize => won.Play(shown += prize));
        wait._OnStart.To(_ => wait.Run(Announce()));
        wait._OnStop.To(rounds, static (r, bonus) => r.NextRoundResult(bonus));
        rounds._OnFinish.To(_ => parts.Finish());

        // Its numbers shine from when it has been found.
        void LightCode()
        {
            // The number is a child of the window, and the glow hangs on the window itself, hence
            // the step up to the parent.
            foreach (var window in code._slotImages)
                window.Owner.Parent!.FindObject("Light")!.Active = true;
        }

        void Ask(bool isFound) => title.Text = Wording.Of(isFound ? "caspiro.turn" : "caspiro.code");

        // Writes the prize list for a bet. A picture worth 0 bets gives more turns and says so;
        // one of 5 bets at a bet of 20 reads 100, or that times CrackedTimes once the code is
        // cracked.
        void Price(double bet)
        {
            for (var i = 0; i < Pictures.Length; i++)
                prizes[i].Text =
                    Pictures[i].Bets == 0 ? Wording.Format("caspiro.more", MoreTurns) : (Pictures[i].Bets * times * bet).ToString("N0");
        }

        IEnumerator<Wait> TellCode()
        {
            source.PlayOnce(times > 1 ? sounds.LargeWin : sounds.Own["found"]);
            // Started without waiting, so the windows pulse together while the payment goes on.
            foreach (var window in code._slotImages)
                code.Run(Motions.Pulse(0.2f).Over(window.Owner, 0.5));
            pay.PlayAdd(rounds.Bonus);
            yield return Wait.Seconds(0.7);
            Ask(true);
            // An ordinary code goes straight to the next round. A cracked one raises the prizes
            // first and takes the way through the ribbon, whose end asks for the next round
            // instead.
            if (times == 1)
            {
                rounds.NextRoundResult();
                yield break;
            }

            Price(rounds.Bonus.Bet);
            banner.Text = Wording.Format("caspiro.cracked", CrackedTimes);
            wait.Play(rounds.Bonus);
        }

        IEnumerator<Wait> TellPicture()
        {
            // The light is a child of its picture, so its parent is the picture the wheel stopped
            // on.
            var place = lights[wheel.Place].Owner.Parent!;
            place.Child("Sparks").Add(new Burst(BurstStyles.Sparks)).Emit(40);
            source.PlayOnce(sounds.Own[rounds.Bonus.CurrentScore > 0 ? "found" : "bell"]);
            var found = scene.Child("Found").At(0, 0, 150, 140);
            found.Draw(wheel._indexesAndWheelRewardSprites[wheel._result].RewardSprite);
            // The copy is a child of the scene, not of the ring, so it is put on the picture's
            // position before it flies to the middle.
            found.Position = place.Position;
            // Runs beside the flight below; both last half a second, so the copy has grown fully
            // when it arrives and is destroyed.
            wheel.Run(Motions.Scale(0.6f, 1.5f).Over(found, 0.5));
            yield return Wait.For(Motions.Fly(ring).Over(found, 0.5));
            found.Destroy();
            pay.PlayAdd(rounds.Bonus);
            left.Text = $"{rounds.ChooseData.Times}";
            // Takes the words from the prize list, so ribbon and list agree. They must be set
            // before wait.Play, which brings the ribbon up.
            banner.Text = prizes[wheel._result].Text;
            wait.Play(rounds.Bonus);
        }

        IEnumerator<Wait> Announce()
        {
            ribbon.Active = true;
            yield return Wait.For(Motions.Pop(0.3f).Over(ribbon, 0.35));
            yield return Wait.Seconds(0.9);
            ribbon.Active = false;
            // Last, because the end of this wait asks for the next round.
            wait.EndWait();
        }
    }

    /// <summary>On the wheel the letter is only a letter.</summary>
    static Sprite Picture(SlotTheme theme, char letter) =>
        letter == 'S' ? Painting.Symbol("Caspiro", 'E', CaspiroSymbols.Ink, CaspiroSymbols.Envelope) : theme.Symbol(letter);

    static Image Place(SceneObject ring, SlotTheme theme, char letter, int place)
    {
        // Sine goes to x and cosine to y, so place 0 stands at the top and the rest follow
        // clockwise. On a wheel of 12, place 3 would be at (252, 0).
        var (sin, cos) = MathF.SinCos(place * MathF.Tau / Wheel.Length);
        var item = ring.Child($"Picture {letter}").At(sin * Reach, cos * Reach, Tile, Tile);
        item.Draw(Photo(false));
        // Lies between the plain photo and the symbol, so that lighting it up does not cover the
        // picture. It starts unseen, and the wheel changes only its alpha.
        var light = item.Child("Light").Fill().Draw(Photo(true));
        light.Alpha = 0;
        item.Child("Symbol").At(0, 4, Tile * 0.78f, Tile * 0.72f).Draw(Picture(theme, letter));
        return light;
    }

    static SmallReel Window(SceneObject ring, int place)
    {
        // Centred for three windows: places 0, 1 and 2 stand at -112, 0 and 112. At 104 wide they
        // leave gaps of 8.
        var item = ring.Child("Window").At((place - 1) * 112, 0, 104, 140);
        item.Draw(Drum);
        item.Glow("Light", 150, 190, CaspiroSymbols.Light).Active = false;
        // The margin of 5 leaves 94 by 130, the size of the faces below and of the dark opening in
        // Drum.
        return item.Child("Number")
            .Fill(5, 5, 5, 5)
            .Add(
                new SmallReel
                {
                    Faces = 10,
                    Face = SmallReel.Words(
                        new(94, 130),
                        104,
                        [.. Enumerable.Range(0, 10).Select(static number => $"{number}")],
                        CaspiroSymbols.Ink,
                        SKColors.White,
                        CaspiroSymbols.Light,
                        Palette.Of(0xE0A82A)
                    ),
                }
            );
    }

    static Label[] BuildPrizes(SceneObject scene, SlotTheme theme)
    {
        var panel = scene.Child("Pays").At(-520, 0).Draw(Sheet(220, 520)).Owner;
        return
        [
            .. Pictures.Select(
                (picture, place) =>
                {
                    // Rows go down from 182 in steps of 96. A fifth stands at -202, still on the
                    // sheet, which ends at -260; a sixth would fall off it.
                    var y = 182 - place * 96;
                    panel.Child("Picture").At(-54, y, 84, 78).Draw(Picture(theme, picture.Letter));
                    return panel
                        .Child("Prize")
                        .At(42, y, 100, 60)
                        .Write("", Styles.Text.Sized(22).Colored(CaspiroSymbols.Ink) with { Shadow = 0 });
                }
            ),
        ];
    }

    /// <summary>
    /// Returns only the labels that change during play; the fixed words are written here and not
    /// kept.
    /// </summary>
    static (Label Title, Label Left, DoubleCounter Won) BuildPanel(SceneObject scene)
    {
        var panel = scene.Child("Panel").At(500, 96).Draw(Sheet(250, 400)).Owner;
        var dark = Styles.Text.Colored(CaspiroSymbols.Ink) with { Shadow = 0 };
        var title = panel.Child("Title").At(0, 140, 210, 70).Write("", dark.Sized(26) with { Wrap = true });
        panel.Child("Left word").At(0, 72, 210, 30).Write("", dark.Sized(18)).Speak("caspiro.left");
        var left = panel.Child("Left").At(0, 26, 210, 64).Write("", Styles.Title.Sized(54));
        panel.Child("Win word").At(0, -52, 210, 30).Write("", dark.Sized(18)).Speak("slot.win");
        return (title, left, panel.Child("Won").At(0, -98, 210, 56).Write("0", Styles.Golden.Sized(40) with { Outline = 4 }).Counted());
    }

    /// <summary>A round machine of steel, with a groove for the pictures.</summary>
    static Sprite Body => Look.Get("Caspiro machine", static () => new Sprite(690, 690, static canvas =>
            {
                canvas.Translate(345, 345);
                canvas.Glow(SKRect.Create(-330, -318, 660, 660), 330, SKColors.Black.WithAlpha(170), 14);
                // Discs laid on each other from the largest to the smallest, each leaving a ring
                // of the one before. Between 318 and 186 that makes the groove for the pictures.
                // Another order would bury the smaller discs.
                foreach (
                    var (radius, colors) in (ReadOnlySpan<(float, SKColor[])>)
                        [
                            (332, [Palette.Of(0xC8D4D0), Palette.Of(0x6A7A76), Palette.Of(0x2E3A38)]),
                            (318, [Palette.Of(0x3E4A48), Palette.Of(0x5A6A66)]),
                            (186, [Palette.Of(0xFFF4B8), Palette.Of(0xC8983A), Palette.Of(0x6A4612)]),
                            (176, [Palette.Of(0x141A18), Palette.Of(0x2E3A36)]),
                        ]
                )
                    canvas.FillDown(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, colors);
                using var font = new SKFont(Fonts.Face(FontRole.Text), 17);
                using var paint = new SKPaint { IsAntialias = true, Color = CaspiroSymbols.Light.WithAlpha(190) };
                // Each letter is written at the top of a canvas turned by a further 360 / 26,
                // about 13.8 degrees. Restore undoes the turn, so the angles do not add up.
                for (var i = 0; i < 26; i++)
                {
                    canvas.Save();
                    canvas.RotateDegrees(i * 360f / 26);
                    canvas.DrawText($"{(char)('A' + i)}", 0, -152, SKTextAlign.Center, font, paint);
                    canvas.Restore();
                }
            }) { Margin = 26 });

    /// <summary>
    /// Both states have the same size, so the lit photo lies exactly over the plain one. The state
    /// is in the name to keep two sprites apart.
    /// </summary>
    static Sprite Photo(bool isLit) => Look.Get($"Caspiro photo {isLit}", () => new Sprite(Tile, Tile, canvas =>
            {
                var area = SKRect.Create(2, 2, Tile - 4, Tile - 4);
                canvas.Glow(area, 8, isLit ? CaspiroSymbols.Light : SKColors.Black.WithAlpha(150), isLit ? 12 : 6);
                canvas.FillDown(area, 6, isLit ? [SKColors.White, CaspiroSymbols.Light] : [Palette.Of(0xF4F0DC), Palette.Of(0xC8C4A8)]);
                canvas.FillDown(
                    SKRect.Inflate(area, -8, -8),
                    3,
                    isLit ? [Palette.Of(0xFFFBE0), Palette.Of(0xF8D860)] : [Palette.Of(0x9AA898), Palette.Of(0x5E6E64)]
                );
            }) { Margin = 24 });

    static Sprite Drum => Look.Get("Caspiro drum", static () => new Sprite(104, 140, static canvas =>
            {
                canvas.FillDown(SKRect.Create(104, 140), 12, Palette.Of(0xE8F0EC), Palette.Of(0x5A6A66));
                // Dark at both ends and lighter in the middle, which makes the opening look like a
                // rounded drum.
                canvas.FillDown(
                    SKRect.Create(5, 5, 94, 130),
                    8,
                    Palette.Of(0x0A0E0C),
                    Palette.Of(0x3E4E48),
                    Palette.Of(0x3E4E48),
                    Palette.Of(0x0A0E0C)
                );
            }));

    static Sprite GoKey => Look.Get("Caspiro key", static () => new Sprite(190, 190, static canvas =>
            {
                canvas.Glow(SKRect.Create(12, 22, 166, 164), 83, SKColors.Black.WithAlpha(170), 9);
                // The key is painted without a word, because Build writes a label over it that can
                // be translated.
                CaspiroTheme.Key(canvas, 95, 95, 84, "");
                canvas.FillDown(SKRect.Create(30, 30, 130, 130), 65, Palette.Of(0xFF8A6A), CaspiroSymbols.Red, Palette.Of(0x7A1018));
                canvas.Shine(SKRect.Create(30, 30, 130, 130), 16);
            }) { Margin = 20 });

    /// <summary>Typing paper on a board.</summary>
    static Sprite Sheet(float width, float height) => Look.Get($"Caspiro sheet {width}", () => new Sprite(width, height, canvas =>
            {
                // The sprite's name holds only the width, so each width must go with one height:
                // 220 with 520 and 250 with 400.
                canvas.Glow(SKRect.Create(4, 10, width, height), 8, SKColors.Black.WithAlpha(170), 9);
                canvas.FillDown(SKRect.Create(width, height), 8, Palette.Of(0x8A5A34), Palette.Of(0x4A2A16));
                canvas.FillDown(SKRect.Create(10, 18, width - 20, height - 28), 2, Palette.Of(0xF8F4E0), Palette.Of(0xD8D2B4));
                canvas.FillDown(SKRect.Create(width / 2 - 42, 2, 84, 26), 6, Palette.Of(0xE8F0EC), Palette.Of(0x5A6A66));
            }) { Margin = 24 });
}
