/*
 * Puts a slot title together: it names the sheet and theme, paints the title's picture, and adds
 * the players that show its feature. Build makes these players under one scene child, gives them
 * their places in the spin's chain, and joins their events to sounds, music and each other. They
 * share the fire frame, the effect root and the effect pool, where an effect is registered by name
 * and later asked for by that name. Only the base game ties the fire to scatters and bets.
 * BuildHud looks up a player that Build adds, so Build must have run first.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the bonfire has: a frame that torches set on fire, embers that turn cells wild, and carps that become
/// dragons.
/// </summary>
sealed class SelquinTitle : SlotTitle
{
    /// <summary>
    /// Keys into the effect pool. Build registers an effect under each and gives the same key to
    /// the player that launches it, so both places must use the constant.
    /// </summary>
    const string Spark = "Spark",
        FireBall = "Ember",
        Leap = "Leap",
        Swarm = "Swarm";

    /// <summary>
    /// The letter finds the symbol's number and rank, the color tints its breath, and the voice is
    /// a key into the theme's own sounds. Order matters to the change player: its clips are these
    /// three voices and then "leap" at index 3, so a fourth dragon would move "leap" to index 4.
    /// </summary>
    static readonly (char Letter, uint Color, string Voice)[] Dragons =
    [
        ('D', 0xFF5A2E, "red dragon"),
        ('H', 0x4AB0FF, "blue dragon"),
        ('L', 0xFFC83A, "gold dragon"),
    ];

    public override SlotSheet Sheet => SelquinSheet.Sheet;

    protected override SlotTheme MakeTheme() => new SelquinTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(SelquinFestival.Picture(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        // The glow is drawn before the carp so that it lies behind it. Its box runs from -96 to 96
        // across and from -84 to 92 down, so its middle is (0, 4), just where the carp is placed.
        canvas.Glow(SKRect.Create(-96, -84, 192, 176), 88, Palette.Of(0xFFC05A).WithAlpha(200), 24);
        canvas.Thing(0, 4, 1.02f, -8, SelquinSymbols.Ink, SelquinSymbols.CarpWithDragonHead);
    }

    public override void Build(SlotParts parts)
    {
        var (item, sounds, above) = (parts.Scene.Child("Festival"), parts.Theme.Sounds, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // The sound is looked up when the event is raised, not while Build runs. A wrong key here
        // shows only once that moment comes in play, while clips given straight to a player are
        // looked up at once.
        void Say(SceneEvent told, string sound) => told.To(source, s => s.PlayOnce(sounds.Own[sound]));

        var fire = SelquinShows.BuildFire(parts);
        Flight.Add<FireBallExplosion>(parts.EffectPool, Spark, SelquinShows.Ember(40), BurstStyles.Trail, static spark =>
            spark.Explosion = Effects.Sparkle
        );
        Flight.Add<FireBallChangeWild>(
            parts.EffectPool,
            FireBall,
            SelquinShows.Ember(84),
            BurstStyles.Trail with
            {
                Size = 42,
                Life = 0.8f,
            },
            static ember => ember.ChangeWild = WinEffects.Star
        );
        var sparks = item.Add(
            new ScatterLaunchPlayer
            {
                _Tip = Effects.Sparkle,
                _FireBall = Spark,
                _Speed = 15,
                _FirePos = fire,
                _EffectRoot = above,
            }
        );
        Effects.Add(parts.EffectPool, Leap, SelquinShows.Leap);
        var change = item.Add(
            new SelquinChangePlayer
            {
                Scheme = Scheme.Symbol_Change,
                SelquinChange = Leap,
                _EffectRoot = above,
                SQNChangeAudioSource = item.Child("Leaps").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }),
                _DragonLookAudioClip = [.. Dragons.Select(dragon => sounds.Own[dragon.Voice]), sounds.Own["leap"]],
            }
        );
        // Made after the fire, the sparks and the change player because it holds all three. Each
        // coal's scene object becomes a place from which embers can start, so the fire must have
        // its coals by now.
        var embers = item.Add(
            new ChangeWildPlayer
            {
                Scheme = Scheme.Wild_Rand,
                _FireBall = FireBall,
                _Speed = 17,
                _Launchtime = 0.26f,
                _WaitTime = 0.4f,
                FireFrame = fire,
                Sparks = sparks,
                SelquinChangePlayer = change,
                _EffectRoot = above,
                _SpawnPos = [.. fire.Coals.Select(static coal => coal.Owner)],
            }
        );
        Say(sparks._OnLaunch, "spark");
        Say(embers._OnFlare, "swarm");
        Say(embers._OnLaunch, "ember");
        Say(embers._OnLand, "land");
        embers._OnStop.To(embers, static (e, _) => e.Clear());

        parts.Chain.Before<WindowChangePlayer>(embers);
        parts.Chain.Before<WindowChangePlayer>(change);

        Effects.Add(parts.EffectPool, Swarm, SelquinShows.Swarm);
        var logo = item.Add(
            new SelquinLogoPlayer
            {
                Scheme = Scheme.Symbol_Row,
                SelquinLogo = Swarm,
                _EffectRoot = above,
                SpinPlayer = parts.Spin,
                DefaultClip = sounds.Own["swarm"],
            }
        );
        logo._OnAudio.To(source, static (s, clip) => s.PlayOnce(clip));
        logo._OnDragonCanSkip.To(logo, static l => l.CheckSQNSkip());
        parts.WhileTurning(logo);
        // The swarm is decided from the response that comes with the spin's start, while the reels
        // still turn. That is why this player is given to WhileTurning and not placed in the chain
        // like the embers.
        parts.Spin._OnStart.To(logo, static (l, response) => l.CheckSelquin(response));

        WinEffects.AddBanner(parts.EffectPool, SQNKindOfKindEffectControl.Banner, static source => new SQNKindOfKindEffect
        {
            AudioSource = source,
        });
        // The pairs carry symbol numbers; the setter of _SymbolAudios turns them into kinds with
        // SlotFamily.KindOf, so don't convert them here. Windows of other kinds fall back on
        // DefaultClip.
        var whole = item.Add(
            new SQNKindOfKindPayResultPlayer
            {
                Show = parts.Window.Show,
                DefaultClip = sounds.Own["whole window"],
                _SymbolAudios =
                [
                    .. Dragons.Select(dragon => new IntAudioClipPair(Sheet.NumberOf(dragon.Letter), sounds.Own["whole window of dragons"])),
                ],
            }
        );
        parts.Chain.Replace<KindOfKindPayResultPlayer>(whole);
        whole._OnAudio.To(source, (s, _) => s.PlayOnce(sounds.Own["leap"]));
        // The banner reads GetScore from this very player, which sets it in its own steps when a
        // whole window has won. The prize must therefore be worked out before the banner's turn,
        // or the banner would show the amount of an earlier window.
        var banner = item.Add(new SQNKindOfKindEffectControl { _effectRoot = above, SQNKindOfKindPayResultPlayer = whole });
        parts.Chain.Replace<KindOfKindEffectControl>(banner);
        FullScreen.Join(parts, item.Add(new CheckAllword { KindOfKindPayResultPlayer = whole }));
        Say(banner._OnSwarm, "swarm");
        // Raised only for a player who doesn't skip, and followed by a pause of 2.4 seconds in
        // which the swarm passes. With Skip on, neither swarm nor sound comes and the drums begin
        // at once.
        banner._OnSwarm.To(above, static a => EffectPool.Instance.GetEffect(Swarm, a, a).Play());
        // Nobody plays beside the festival's own drums.
        banner._OnStart.To(parts.Audio, static (a, _) => a.FadeOutAndPauseCustomizedAudio("Music"));
        logo._OnDragonLogo.To(parts.Audio, static a => a.FadeOutAndPauseCustomizedAudio("Music"));
        // Both steps silence the music above, so both must bring it back when they stop. Anything
        // else that pauses "Music" needs such a counterpart too.
        foreach (var step in (SpinStep[])[banner, logo])
            step._OnStop.To(parts.Audio, static (a, _) => a.FadeInPauseCustomizedAudio("Music"));

        // Dragons reach out of their cells, each below the one before it.
        var dragons = item.Add(
            new ArrangementWinPlayer
            {
                Ranks = [.. Dragons.Select(dragon => RankOf(dragon.Letter))],
                _EffectRoot = above,
                _IsSetSiblingEffect = false,
            }
        );
        dragons.Effects.Scales = new([
            .. Enumerable
                .Range(0, parts.Sheet.Reels)
                .Select(static reel => new SlotModule_EffectScaleManager.EffectScaleInfo(reel, new(1.12f))),
        ]);
        // Symbol, amount and line length each choose a sound in turn, and a rule that finds none
        // repeats the choice before it. Three red dragons worth 2 bets get "red dragon" by rank; 2
        // is below the gate of 5 and so is a length of 3, so that voice stays the only one. Lines
        // of fewer than three symbols don't count for the first rule, and "leap" stands for a
        // whole window of mixed ranks.
        var wins = new SQNWinPlayer
        {
            _EffectRoot = above,
            Specials = [dragons],
            _WinPlayType = SQNWinPlayer.WinPlayType.SymbolRank | SQNWinPlayer.WinPlayType.WinBet | SQNWinPlayer.WinPlayType.LineType,
            _MixedKindAudioClip = sounds.Own["leap"],
            _WinBetAudios = [new(5, sounds.Own["counted"])],
            _WinCountAudios = [new(5, sounds.Own["land"])],
            _theSmallestPrizeCount = 3,
            _SymbolAudios =
            [
                .. Dragons.Select(dragon => new SymbolRankAudioClipPair(RankOf(dragon.Letter), sounds.Own[dragon.Voice])),
                new(SlotModule_SymbolRank.ScatterA, sounds.Own["swarm"]),
            ],
        };
        parts.ShowWinsBy(wins);
        // With Skip on, it moves the effects to the end one after another, so the last moved lies
        // on top: those remembered from before go first, then the rest from the top row down.
        // Without Skip it only remembers which effects are there, and forgets them after a second.
        var layers = item.Add(new SiblingIndexSet { TargetGameObject = above });
        wins._OnSiblingIndex.To(layers, static l => l.EffectSiblingIndexSet());
        whole._OnAudio.To(layers, static (l, _) => l.EffectSiblingIndexSet());
        AddDrum(parts, item);
        AddBreath(parts, item, change, wins, banner);
        // What follows differs by mode. The base game leaves through the return below, so the
        // lines after this block run in free games only, and what both modes need must be added
        // above.
        if (!parts.IsFreeGame)
        {
            JoinFire(parts, item, fire, sparks, embers, logo);
            if (DeveloperTools.AreOn)
                item.Add(new ToolPage { Title = "tools.tests", Fill = fire.FillTests });
            return;
        }

        // In the free games it never goes out.
        fire.IsGetServerValue = true;
        parts.Reconnect.OnShown.To(fire, static f => f.SetFrameLevel(SelquinSheet.Levels));
        parts.Machine.Backend._APIResultBackend.To(fire, static (f, reply) => f.SpinDataSetFireFrame(reply));
    }

    /// <summary>Whoever hurries sees a swarm pass in full, and its reels stop one by one. The bar has hurried them before.</summary>
    public override void BuildHud(SlotParts parts)
    {
        base.BuildHud(parts);
        parts.Bridge.OnSpinPlayerSkip.To(parts.Scene.Find<SelquinLogoPlayer>(hiddenToo: true)!, static (l, hurries) =>
        {
            if (hurries)
                l.CheckSQNSkip();
        });
    }

    /// <summary>The server knows how high the fire burns at each bet.</summary>
    static void JoinFire(
        SlotParts parts,
        SceneObject item,
        FireFrame fire,
        ScatterLaunchPlayer sparks,
        ChangeWildPlayer embers,
        SelquinLogoPlayer logo
    )
    {
        // Some servers tell it only with the last spin.
        parts.Reconnect.LastRollEvent.To(fire, static (f, lastRoll) => f.ReconnectSetFireFrame(lastRoll));
        var fires = item.Add(new KeptPerBet());
        fires.Join(parts);
        fires.OnBet.To(fire, static (f, kept) => f.ReconnectSetFireFrame(kept));
        embers._OnStop.To(fires, static (f, _) => f.BetInit());
        // The spin now waits before its reels stop. _OnStopBefore hands the response to
        // CheckScatter, and _OnCheck ends the wait through StopStopBeforeStop. The three belong
        // together: without the last, nothing here would let the spin go on.
        parts.Spin.WaitOnStopBefore = true;
        // The reels lie still while the sparks fly.
        parts.Spin._OnStopBefore.To(parts.Audio, static (a, _) => a.Stop(GameAudioList.SpinReel));
        parts.Spin._OnStopBefore.To(logo, static (l, response) => l.CheckScatter(response));
        logo._OnCheck.To(parts.Spin, static (s, _) => s.StopStopBeforeStop());
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(sparks, (s, _) => s.PlayReel(reel.Place));
    }

    /// <summary>The drum on which smaller wins of embers and dragons are counted.</summary>
    static void AddDrum(SlotParts parts, SceneObject item)
    {
        var drum = parts.Scene.Child("Drum").At(0, -20, 460, 190);
        drum.Draw(Look.Get("Selquin drum", static () => new Sprite(460, 190, static canvas =>
                {
                    var area = SKRect.Create(460, 190);
                    canvas.Glow(SKRect.Create(0, 10, 460, 190), 90, SKColors.Black.WithAlpha(170), 10);
                    canvas.FillDown(area, 92, SelquinSymbols.Red);
                    canvas.FillDown(SKRect.Inflate(area, -14, -14), 80, Palette.Of(0xFFF4DC), Palette.Of(0xE8B880));
                    for (var i = 0; i < 28; i++)
                    {
                        // Studs around the rim. Where the cosine passes 0.83 the x offset is held
                        // at 216, which sets five studs in a straight column on each side, and
                        // their height is drawn in to 0.8. Stud 1 lands near (446, 111), while
                        // stud 3, with a cosine of 0.78, stays on the curve near (433, 150).
                        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 28);
                        canvas.Ball(
                            230 + Math.Clamp(cos * 260, -216, 216),
                            95 + sin * 88 * (Math.Abs(cos) > 0.83f ? 0.8f : 1),
                            4.5f,
                            Palette.Of(0xFFD65A)
                        );
                    }
                }) { Margin = 22 }));
        drum.Add(new Group { Layer = SlotWindow.ShowLayer });
        var amount = drum.Child("Amount").At(0, 0, 400, 110).Write("", Styles.Golden.Sized(70));
        var counter = amount.Owner.Add(new SQNDoubleCounter());
        counter._OnValue.To(amount, static (label, value) => label.Text = value.ToString("N0"));
        // Hidden until a count begins; Count shows the drum and hides it again at its end.
        drum.Active = false;
        var sounds = parts.Theme.Sounds.Own;
        // Counts on the drum only if DllIndex is above 0 and the win is under 10 bets: at a bet of
        // 100, 999 is counted here and 1000 is not. The clips go by index, 0 for each beat and 1
        // for the close, so both must be given. NextTime is waited before each beat, the first one
        // too.
        var beats = item.Add(
            new SQNHighScoreEffectPlayer
            {
                Drum = drum,
                Counter = counter,
                NextTime = 0.1f,
                ScoreAudioClip = [sounds["tick"], sounds["counted"]],
                ScoreAudioSource = item.Child("Beats").Add(new AudioSource { Group = HouseSounds.SoundGroup }),
            }
        );
        parts.Chain.After<SQNWinPlayer>(beats);
        // The large show borrows the beat: OnAddInfo asks for 100, which gives up to 101 beats,
        // about ten seconds, unless _OnCounted closes them sooner.
        beats.Join(parts.HighScore);
        parts.Celebrate = beats.Play;
    }

    /// <summary>
    /// Symbol numbers start at 1 and the list of ranks at 0, so number 3 is found at index 2. A
    /// number of 0 would reach for index -1 and fail.
    /// </summary>
    static SlotModule_SymbolRank RankOf(char letter) =>
        RandEngineProxy.ServerSymbolRank(SelquinSheet.Sheet)[SelquinSheet.Sheet.NumberOf(letter) - 1];

    static void AddBreath(SlotParts parts, SceneObject item, SelquinChangePlayer change, SQNWinPlayer wins, SpinStep banner)
    {
        var names = new Dictionary<SlotModule_SymbolRank, string>();
        foreach (var (letter, color, _) in Dragons)
        {
            // Must be the same text as the name registered in the next line, since the breaths are
            // asked for by what this table holds for a rank.
            names[RankOf(letter)] = $"Breath {letter}";
            Effects.Add(parts.EffectPool, $"Breath {letter}", breath => SelquinShows.Breathe(breath, Palette.Of(color)));
        }

        var breaths = item.Add(new Textureoverride { _TextureName = names, _EffectRoot = parts.Window.Show.EffectRoot });
        foreach (var reel in parts.Machine.SlotModule_Reels)
        {
            reel._OnFeatureEvent.To(breaths, (b, _) => b.OverrideReel(reel.Place));
            // It is drawn back with its dragons, and they go out when it turns.
            reel._OnSpinStart.To(breaths, (b, _) => b.OverrideStart(reel.Place));
            reel._OnLoopStart.To(breaths, (b, _) => b.ClearStart(reel.Place));
        }

        parts.Spin._OnStart.To(breaths, static (b, _) => b.Clear());
        parts.Reconnect.OnShown.To(breaths, static b =>
        {
            b.Clear();
            b.OverrideInitialize();
        });
        // Breaths are cleared before the carps change and laid again at _OnTexture, so that none
        // stays from the window as it was before.
        change._OnStart.To(breaths, static (b, _) => b.Clear());
        wins._OnStart.To(breaths, static (b, response) => b.CheckDragonWinEffect(response));
        // Dark and light are a pair around the wins, as the lowest and highest alpha are around
        // the banner below. Whoever adds another step that dims the breaths must also undo it when
        // that step stops.
        wins._OnStart.To(breaths, static (b, _) => b.TextureDark());
        wins._OnStop.To(breaths, static (b, _) => b.TextureLight());
        wins._OnStop.To(breaths, static (b, _) => b.DragonEffectEnable());
        banner._OnStart.To(breaths, static (b, _) => b.TextureAlphaMin());
        banner._OnStop.To(breaths, static (b, _) => b.TextureAlphaMax());
        change._OnTexture.To(breaths, static (b, _) => b.Override());
        parts.Ending._ReadyNext.To(breaths, static b =>
        {
            b.Clear();
            b.Override();
        });
    }
}
