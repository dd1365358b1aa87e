/*
 * Builds the game and its bonus by adding components to scene objects and joining them through
 * events; after that, mainly the joined handlers and the Empty routine still run from here. Build
 * sets up full-screen wins, gauges, falling stars, the line show with its shots, lamps and voices,
 * and meteors in free games only. The win shows for lines and gauges take their turn in
 * parts.Chain, while other parts only react to events. AddGauges and BuildBonus share Gauges,
 * Limits, Displays and Empty but use item types of their own. Pooled effects are found by name, so
 * the name registered and the name asked for must agree.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the station has: gauges that rise and pay at any time, stars that fall on whole reels, and lines that are
/// shown symbol by symbol.
/// </summary>
sealed class ZELKStarTitle : SlotTitle
{
    /// <summary>So long an empty gauge shows what it has paid.</summary>
    const double GaugeTime = 2.2;

    /// <summary>
    /// Falling ties the pooled comet to ZELKStarGiveWildInRandom, and Meteor ties the pooled streak
    /// to SimpleDelayedPooling.
    /// </summary>
    const string Falling = "Falling star",
        Meteor = "Meteor";

    /// <summary>
    /// One colour makes one gauge, and its position gives the number in the gauge's name, from
    /// zelkstar.gauge1 to zelkstar.gauge4. Limits counts ZELKStarSheet.Gauges instead, so the two
    /// lists have to keep the same length and order.
    /// </summary>
    static readonly uint[] Fuels = [0x3AC0F0, 0x5AE08A, 0xFFB02E, 0xFF5FA2];

    public override SlotSheet Sheet => ZELKStarSheet.Sheet;

    public override float Crown => 70;

    protected override SlotTheme MakeTheme() => new ZELKStarTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => ZELKStarOrbit.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        var (item, sounds, above) = (parts.Scene.Child("Station"), parts.Theme.Sounds, parts.Window.Show.EffectRoot);
        // Shared by gauges, falling stars, turning symbols and voices; the shots further down get
        // a source of their own.
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        FullScreen.Join<ZELKStarCheckAllWordOrMix, ZELKStarKindOfKindChangeResponse>(
            parts,
            item.Add(
                new AllHandle
                {
                    KindOfKindPayResultPlayer = parts.Chain.Get<KindOfKindPayResultPlayer>(),
                    _OnAllNormalNum = 3,
                    _OnAllCharacterNum = 2,
                    _OnAllＷeaponNum = 2,
                }
            ),
            sounds.LargeWin,
            sounds.BigWins[0]
        );
        FullScreen.JoinTurns(parts, sounds.Own["turn"]);
        AddGauges(parts, item, source);

        // The comet drops from 760 above its place in 0.65 seconds and bursts on landing. End
        // follows at 0.7, while the light still stands: it begins to fade at 0.9 and is gone at
        // 1.3, when the clip is over. If the fall is made longer, Burst and End have to move with
        // it.
        ReelEffect.Add(
            parts.EffectPool,
            Falling,
            Comet,
            BurstStyles.Sparks,
            new Clip(1.3f)
                .Move(ReelEffect.Picture, Motions.Slide(0, 760, 0, 0, Eases.In), length: 0.65f)
                .Move(ReelEffect.Light, Motions.Fade(0, 1), length: 0.6f)
                .Move(ReelEffect.Light, Motions.Fade(1, 0), 0.9f, 0.4f)
                .At(0.65f, ReelEffect.Burst)
                .At<AnimationEffect>(0.7f, ReelEffect.End)
        );
        var sky = parts.Scene.Child("Flare").Fill();
        // Makes the flare the second child of the scene instead of its last.
        sky.SiblingIndex = 1;
        sky.Glow("Light", 1500, 900, ZELKStarSymbols.Pink);
        // The order in this initializer matters: _WildEffectName writes into _EffectNames[0], so
        // the list has to be set before it. _FallowAnimator sits on the flare, which ties the
        // length of that light to the wait of the falling stars.
        var falls = item.Add(
            new ZELKStarGiveWildInRandom
            {
                _EffectNames =
                [
                    new()
                    {
                        _SpawnSingleAndMoreEffect = true,
                        _DelayTime = 0.4f,
                        _effectDelayTime = 0.6f,
                        _WaitAllStopReel = true,
                    },
                ],
                _WildEffectName = Falling,
                _RootEffect = above,
                _FallowAnimator = sky.Add(new AnimationEffect()),
            }
        );
        sky.Add(
            new StateMachine
            {
                Controller = Effects.Once(
                    new Clip(1.2f).Move("Light", Motions.Fade(0, 0.8f), length: 0.5f).Move("Light", Motions.Fade(1, 0), 0.5f)
                ),
            }
        );
        // The flare rests switched off. ZELKStarGiveWildInRandom switches its owner on when the
        // stars begin and off again once the animation has stopped or been skipped.
        sky.Active = false;
        parts.WhileTurning(falls);
        // Raised once for each star about to fall, also for those that ShowWild adds for the look
        // of it.
        falls._AnimationLister.To(source, s => s.PlayOnce(sounds.Own["fall"]));

        var lines = item.Add(new ZELKStarPayResultPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines });
        // Takes the place of the usual line player in the chain, so that lines are shown once, by
        // this player.
        parts.Chain.Replace<LinePayResultsPlayer>(lines);
        parts.Chain.Get<ScatterPayResultsPlayer>().SeenWithLines = false;
        // Both ways of turning, to wild and back, share one sound.
        foreach (var turning in (SceneEvent[])[lines._wildChagning, lines._wildReturn])
            turning.To(source, s => s.PlayOnce(sounds.Own["turn"]));
        const string shot = ZELKStarPayResultSpecialPlayer.Shot;
        // The flying picture is that of symbol D for whichever rank fires, because all three ranks
        // below name this one effect.
        Flight.Add(parts.EffectPool, shot, parts.Theme.Symbol('D'));
        SlotModule_SymbolRank[] best = [parts.RankOf('D'), parts.RankOf('H'), SlotModule_SymbolRank.WildAll];
        // The guns stand at the same height, 590 to each side of the middle. Effects and sounds
        // are all made from best, so a rank added there gets both guns and a sound.
        var shots = item.Add(
            new ZELKStarPayResultSpecialPlayer
            {
                _leftEffects = [.. best.Select(static rank => new ZELKPayResultSpecialPlayer.RankAndEffect(rank, shot))],
                _rightEffects = [.. best.Select(static rank => new ZELKPayResultSpecialPlayer.RankAndEffect(rank, shot))],
                Goal = above,
                _audioSource = item.Child("Guns").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }),
                _shootSounds = [.. best.Select(rank => new ZELKPayResultSpecialPlayer.RankByAudio(rank, sounds.Own["shot"]))],
                _leftRoot = parts.Scene.Child("Left gun").At(-590, -120, 100, 100),
                _rightRoot = parts.Scene.Child("Right gun").At(590, -120, 100, 100),
            }
        );
        // The shots have no step of their own in the chain here: each line index raised by lines
        // starts them, and therefore a skip has to reach them through a separate event as well.
        lines._OnPayLineIndex.To(shots, static (s, line) => s.Play(line));
        parts.Bridge.OnSkipAnimation.To(shots, static s => s.DespawnEffect());
        if (DeveloperTools.AreOn)
            item.Add(new ToolPage { Title = "tools.tests", Fill = shots.FillTests });
        AddLamps(parts, item);
        AddVoices(parts, item, source);
        if (parts.IsFreeGame)
            AddMeteors(parts, item);
    }

    /// <summary>Puts up the gauges, which rise by themselves; each game says what they really hold.</summary>
    static void AddGauges(SlotParts parts, SceneObject item, AudioSource source)
    {
        // Row and place are made first, since the rising values, the prize list and the payment
        // all work on the same ValueRow.
        var row = Gauges<ZELKStar_Random_JpItemInfomation>(parts.Window.Crown.Child("Gauges").At(0, -3, parts.Window.Crown.Size.X, 54));
        var rising = row.Owner.Add(
            new ZELKStar_Random_JackpotPlayer
            {
                _randomJackpots = Limits<ZELKStar_Random_JackpotPlayer, ZELKStar_Random_JpItemInfomation>(),
            }
        );
        // Base values are set anew whenever a bet is chosen. A free game takes its moment from
        // Reconnect.OnShown instead.
        if (parts.IsFreeGame) // nobody chooses a bet there
            parts.Reconnect.OnShown.To(rising, static r => r.SetJpBase());
        else
            parts.Machine.Owner.Get<BetLevelAPI>()!.OnBet.To(rising, static (r, _) => r.SetJpBase());
        // At the start of a spin the player's list goes to JpInfoProxy; when the reels stop, the
        // response supplies the values that Displays writes into the gauges.
        parts.Managers.Starter.OnStart.To(rising, static r => JpInfoProxy.Instance.Hear(r.ServerJpList));
        parts.Spin._OnStop.To(item.Add(new ZELKStar_GetJP { _prizeInvokes = Displays(row.Items) }), static (list, response) =>
            list.SetPrizeList(response)
        );
        var pay = item.Add(new ZELKStar_SpecifyJackpotPlayer { HasOwnSound = true });
        // Placed ahead of the full-screen wins, so a gauge is paid before them.
        parts.Chain.Before<KindOfKindPayResultPlayer>(pay);
        // Carries the kind from one event to the other: _OnKind has to be raised before _OnWin, or
        // the win would go to the kind of the win before, or to 0. Empty receives the number by
        // value, so a later _OnKind doesn't touch a payment under way.
        var kind = 0;
        pay._OnKind.To(won => kind = won);
        pay._OnWin.To(win =>
            pay.Run(
                Empty(
                    row,
                    kind,
                    win,
                    () =>
                    {
                        // Runs as the first step of Empty, so sound and counting begin together
                        // with the gauge's win.
                        source.PlayOnce(parts.Theme.Sounds.Own["gauge"]);
                        pay.Count();
                    },
                    pay.Pause(GaugeTime, atLeast: 0.9),
                    pay.EndWait
                )
            )
        );
    }

    /// <summary>
    /// The type parameter lets game and bonus fill the same looks with different item classes. Only
    /// the place decides their size: 54 high in the game, 48 in the bonus.
    /// </summary>
    static ValueRow<T> Gauges<T>(SceneObject place)
        where T : ValueItem, new() =>
        ValueRow<T>.Build(
            place,
            [
                .. Fuels.Select(
                    static (color, i) => new ValueLook($"zelkstar.gauge{i + 1}", Tank(color), Palette.Of(color), Palette.Of(0xF0F4FF))
                ),
            ]
        );

    /// <summary>Between which each gauge moves.</summary>
    static RandomPools<T, TItem>.Random_Jackpot[] Limits<T, TItem>()
        where T : RandomPools<T, TItem>
        where TItem : ValueItem, new() =>
        [.. ZELKStarSheet.Gauges.Select(static (gauge, i) => new RandomPools<T, TItem>.Random_Jackpot(i + 1, true, gauge.From, gauge.To))];

    /// <summary>
    /// Keeps the order of the gauges, so the first entry of the prize list writes to the first
    /// gauge.
    /// </summary>
    static PrizeRow.PrizeInvoke[] Displays(ValueItem[] gauges) =>
        [
            .. gauges.Select(static gauge =>
            {
                var display = new PrizeRow.PrizeInvoke();
                display.OnScore.To(gauge, static (g, held) => g.JPScore = held);
                return display;
            }),
        ];

    /// <summary>
    /// Shows one payment from beginning to end: sound, win, coins, the wait, then end, and the row
    /// is reset last, so that the win stays in sight during the wait. As an iterator it does
    /// nothing until Run steps through it, but its arguments, the wait among them, are made at the
    /// call.
    /// </summary>
    static IEnumerator<Wait> Empty<T>(ValueRow<T> row, int kind, double win, Action sound, Wait seen, Action end)
        where T : ValueItem, new()
    {
        sound();
        row.Win(kind, win);
        // The kind must name a gauge of this row; with none found, this would throw before the
        // wait is reached and end would not be called.
        var gauge = row[kind]!.Owner;
        EffectPool.Instance.GetEffect(Effects.CoinBurst, gauge, gauge).Play();
        yield return seen;
        end();
        row.Reset();
    }

    /// <summary>A lamp for each reel that has stopped, in the frame's foot.</summary>
    static void AddLamps(SlotParts parts, SceneObject item)
    {
        var foot = parts.Window.Show.EffectRoot;
        // The lamps are listed in the order of the reels, each under its own reel's x. The
        // controller is told only that a reel has stopped, not which one.
        var lamps = item.Add(
            new AttachAlphaController
            {
                _attachSymbols =
                [
                    .. parts.Machine.SlotModule_Reels.Select(reel =>
                        foot.Child("Lamp")
                            .At(reel.Owner.AnchoredPosition.X, -238, 30, 30)
                            .Draw(Look.Get("ZELKStar lamp", static () => new Sprite(30, 30, static canvas =>
                                    {
                                        canvas.Glow(SKRect.Create(5, 5, 20, 20), 10, ZELKStarSymbols.Pink, 5);
                                        canvas.Star(15, 16, 5, 12, 6, Palette.Of(0xFFF0B0));
                                    })))
                    ),
                ],
            }
        );
        // A new spin puts the lamps out before the first reel can light one again.
        parts.Spin._OnStart.To(lamps, static (l, _) => l.DisappearAttach());
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel.OnSpinStop.To(lamps, static l => l.ShowAttach());
    }

    /// <summary>For wins that have no show of their own, and for the scatters that bring games.</summary>
    static void AddVoices(SlotParts parts, SceneObject item, AudioSource source)
    {
        var sounds = parts.Theme.Sounds;
        // The clips for scatters start with the call, followed by the scatter sounds from index 2
        // on, so Scatters[2] stands at index 1 here. The range needs at least two entries in
        // Scatters.
        FullScreen.JoinVoices(
            parts,
            item.Add(
                new ZELKStarScoreAudioPlayer
                {
                    _allWord = sounds.LargeWin,
                    _allWordSource = source,
                    _BigWin = [new("turn", 2, new()), new("good", 5, new())],
                }
            ),
            item.Add(new ZELKStarPlayEffectAudio { Audio = source, AudioClip = [sounds.Own["call"], .. sounds.Scatters[2..]] })
        );
    }

    /// <summary>
    /// The bonus gets gauges, prize list and payment of its own instead of those made by Build. The
    /// base values come with the rounds' OnInit and the prize list with each play of the rotary.
    /// </summary>
    public override void BuildBonus(BonusParts parts, int number)
    {
        var (item, own) = (parts.Scene.Child("Flight").Fill(), parts.Theme.Sounds.Own);
        var mari = item.Add(new BonusMari { Look = Rings(own) });
        mari.Build(parts);
        var source = item.Child("Fuel").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        var row = Gauges<Random_JpItemInfomation>(item.Child("Gauges").At(0, 118, 560, 48));
        var rising = row.Owner.Add(
            new Random_JackpotPlayer { _randomJackpots = Limits<Random_JackpotPlayer, Random_JpItemInfomation>(), _preSetScore = true }
        );
        var (list, pay) = (
            item.Add(new ZELKStar_GetJP { _prizeInvokes = Displays(row.Items) }),
            item.Add(new ZELKStar_BonusGameSpecifyJackpotPlayer())
        );
        parts.Rounds._OnInit.To(rising, static (r, _) => r.SetJpBase());
        mari.Rotary._OnPlay.To(list, static (l, bonus) => l.SetBonusPrizeList(bonus));
        // The payment takes the same path as in the game, but kind and win arrive together, so
        // nothing has to be remembered between events. Here the wait is a plain GaugeTime, and the
        // first step plays the sound without calling Count.
        mari.JoinPrizes(parts, pay, (kind, win) =>
            pay.Run(Empty(row, kind, win, () => source.PlayOnce(own["gauge"]), Wait.Seconds(GaugeTime), pay.EndWait))
        );
    }

    /// <summary>
    /// The number of places on the oval follows from the ring in ZELKStarSheet, so a longer ring
    /// spreads its plates closer together without a change here.
    /// </summary>
    static WheelLook Rings(Dictionary<string, AudioClip> own) =>
        new()
        {
            Wheel = ZELKStarSheet.Rings,
            Table = ZELKStarOrbit.Rings,
            PlaceOf = SlotModule_MaryParameter.Oval(ZELKStarSheet.Rings.Ring.Length, 810, 570),
            Plate = Hatch(false),
            LitPlate = Hatch(true),
            Cell = Porthole,
            PaysPanel = Screen(176, 590),
            WinPanel = Screen(176, 280),
            PanelX = 548,
            Middle = new(0, -20),
            Words = Styles.Text.Sized(16),
            Tick = own["tick"],
            Exit = own["exit"],
            Match = own["turn"],
        };

    /// <summary>
    /// The name includes isLit, which keeps the two states apart under Look.Get. Both share hull
    /// and size, so switching between them doesn't shift the plate. The lit glow spans -3 to 85,
    /// beyond the 82 of the sprite, and the unlit shadow reaches lower than the plate, so mind
    /// Margin when changing either.
    /// </summary>
    static Sprite Hatch(bool isLit) => Look.Get($"ZELKStar hatch {isLit}", () => new Sprite(82, 82, canvas =>
            {
                var area = SKRect.Create(3, 3, 76, 76);
                if (isLit)
                    canvas.Glow(SKRect.Inflate(area, 6, 6), 24, ZELKStarSymbols.Pink, 9);
                else
                    canvas.Glow(SKRect.Create(4, 8, 76, 76), 20, SKColors.Black.WithAlpha(170), 5);
                canvas.FillDown(area, 20, ZELKStarSymbols.Hull);
                if (isLit)
                    canvas.FillDown(SKRect.Inflate(area, -6, -6), 15, SKColors.White, Palette.Of(0xFFD0E8), ZELKStarSymbols.Pink);
                else
                    canvas.FillDown(SKRect.Inflate(area, -6, -6), 15, Palette.Of(0x5454A0), Palette.Of(0x2A2A62));
            }) { Margin = 18 });

    static Sprite Porthole => Look.Get("ZELKStar porthole", static () => new Sprite(126, 138, static canvas =>
            {
                var area = SKRect.Create(126, 138);
                canvas.Glow(SKRect.Create(0, 6, 126, 138), 34, SKColors.Black.WithAlpha(190), 8);
                canvas.FillDown(area, 34, ZELKStarSymbols.Hull);
                canvas.FillDown(
                    SKRect.Inflate(area, -9, -9),
                    26,
                    Palette.Of(0x2A2A62),
                    Palette.Of(0x6A6AC0),
                    Palette.Of(0x5A5AB0),
                    Palette.Of(0x20204E)
                );
            }) { Margin = 20 });

    /// <summary>
    /// Only the height is in the name. That tells the two panels apart, 590 and 280, because both
    /// are 176 wide; a panel of equal height and another width would need the width in its name,
    /// too.
    /// </summary>
    static Sprite Screen(float width, float height) => Look.Get($"ZELKStar screen {height}", () => new Sprite(width, height, canvas =>
            {
                var area = SKRect.Create(width, height);
                canvas.Glow(SKRect.Create(2, 8, width, height), 24, SKColors.Black.WithAlpha(170), 8);
                canvas.FillDown(area, 24, ZELKStarSymbols.Hull);
                canvas.FillDown(SKRect.Inflate(area, -8, -8), 17, Palette.Of(0x1C1C48), Palette.Of(0x0C0C24));
                canvas.Line(SKRect.Inflate(area, -11, -11), 15, Palette.Of(0x7AF0FF).WithAlpha(120), 2);
            }) { Margin = 24 });

    static void AddMeteors(SlotParts parts, SceneObject item)
    {
        Effects.Add(parts.EffectPool, Meteor, static meteor =>
        {
            meteor
                .Child("Tail")
                .At(0, 0, 180, 10)
                .Draw(Look.Get("ZELKStar meteor", static () => new Sprite(180, 10, static canvas =>
                        {
                            // White at the left end, which leads the flight, and fading to nothing
                            // at the right, which trails behind.
                            using var shader = SKShader.CreateLinearGradient(
                                new SKPoint(0, 0),
                                new SKPoint(180, 0),
                                [SKColors.White, Palette.Of(0xFFB0D8).WithAlpha(0)],
                                SKShaderTileMode.Clamp
                            );
                            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
                            canvas.DrawRoundRect(SKRect.Create(0, 2, 180, 6), 3, 3, paint);
                        })));
            // The streak travels 620 to the left and 260 down, a slope of about 23 degrees, and
            // the constant spin of 23 lays it along that path. A change to the slide's ends needs
            // a new angle. Fading starts at 0.7 of the 1.1 seconds.
            meteor.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.1f)
                        .Move("Tail", Motions.Slide(260, 110, -360, -150, Eases.Linear))
                        .Move("Tail", Motions.Spin(23, static _ => 1))
                        .Move(Motions.Fade(1, 0), 0.7f)
                )
            );
        });
        var sky = parts.Scene.Child("Sky").Fill();
        sky.SiblingIndex = 1;
        // DespawnDelay equals the clip's length: a shorter delay would cut the meteor off before
        // it has faded.
        item.Add(
            new SimpleDelayedPooling
            {
                Prefab = Meteor,
                Sky = sky,
                DespawnDelay = 1.1f,
            }
        );
    }

    /// <summary>
    /// The hull's corner radius is 25 and the borders are 26, so the round ends stay whole when the
    /// row stretches a gauge. The colour is part of the name, which gives each gauge its own
    /// picture.
    /// </summary>
    static Sprite Tank(uint color) => Look.Get($"ZELKStar tank {color}", () => new Sprite(200, 54, canvas =>
            {
                canvas.FillDown(SKRect.Create(200, 54), 25, ZELKStarSymbols.Hull);
                canvas.FillDown(SKRect.Create(4, 4, 192, 46), 21, Palette.Of(0x10102C), Palette.Of(0x2C2C5C));
                canvas.FillDown(SKRect.Create(8, 30, 184, 17), 9, Palette.Of(color).WithAlpha(210), Palette.Of(color).Darker(0.5f));
                canvas.Fill(SKRect.Create(16, 8, 168, 5), 2, SKColors.White.WithAlpha(70));
            }) { Borders = new Borders(26) });

    static Sprite Comet => Look.Get("ZELKStar comet", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, static canvas =>
            {
                // The star's middle sits at 2.4 of the sprite's 3 cells, and the space above it
                // belongs to the tail.
                var (x, y) = (SlotTheme.Cell.X / 2, SlotTheme.Cell.Y * 2.4f);
                // Widest first: each narrower and brighter tail is laid over the one before. All
                // three begin unseen near the top, at y 10, and grow denser down to the star,
                // which is painted last and hides their ends.
                foreach (
                    var (half, color) in (ReadOnlySpan<(float, SKColor)>)
                        [(54, ZELKStarSymbols.Pink), (34, Palette.Of(0xFFE27A)), (15, SKColors.White)]
                )
                    canvas.Shape(
                        FormattableString.Invariant(
                            $"M{x - half} {y} C{x - half} {y - 200} {x - 8} {y - 260} {x} 10 C{x + 8} {y - 260} {x + half} {y - 200} {x + half} {y} Z"
                        ),
                        color.WithAlpha(0),
                        color.WithAlpha(210)
                    );
                canvas.Thing(x, y, 1.05f, 8, ZELKStarSymbols.Ink, ZELKStarSymbols.Star);
            }));
}
