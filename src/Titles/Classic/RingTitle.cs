/*
 * Assembles a bonus game in which a light runs along a ring of lamps and a small slot machine
 * spins in the middle. RingTitle makes the small machine first, then BuildBonus creates the
 * players and joins them by events. In a round the controller starts the wheel, the wheel plays a
 * chain of steps, and the end of the chain stops the wheel, which asks the controller for the next
 * round. One MaryParameter is shared by the backend and the players, and lamps are addressed
 * throughout by their cell number. RingLamp lights and darkens a single lamp as the light comes
 * and goes.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>An older title whose bonus game is a ring of lamps around a small machine.</summary>
abstract class RingTitle : ClassicTitle
{
    /// <summary>
    /// MaryParameter keeps the ring it saw first, while other code here reads this again, so it has
    /// to give the same cells in the same order each time.
    /// </summary>
    protected abstract LampRing Ring { get; }

    /// <summary>
    /// Made on first use and then kept, so all players see the same object. The starting rounds
    /// come from the title's own sheet, not the ring's: the games that its bonus symbol gives for
    /// its fewest count, or 0 where no symbol has the bonus feature.
    /// </summary>
    protected MaryParameter MaryParameter =>
        field ??= new(Ring, PlaceOf)
        {
            FreeTimes = Array.Find(Sheet.Symbols, static symbol => symbol.Feature == SlotSheet.BonusGameFeature) is { } bonus
                ? bonus.GamesOf(bonus.Fewest)
                : 0,
        };

    /// <summary>What is won, what is left and what it is about stand in these places.</summary>
    protected virtual Vector2 TitlePlace => new(0, 316);

    protected virtual Vector2 TotalPlace => new(0, -318);

    protected virtual Vector2 LeftPlace => new(480, 316);

    /// <summary>A lamp, dark or lit, as large as its place.</summary>
    protected abstract Sprite Lamp(char letter, bool isLit);

    /// <summary>Where it stands, seen from the middle of the screen.</summary>
    protected abstract Vector2 PlaceOf(int lamp);

    /// <summary>Where the light begins; anywhere, if none are named.</summary>
    protected virtual int[] StartLamps => [];

    /// <summary>What stands around the small machine, and what it does in a round.</summary>
    protected virtual DoorController? Surround(BonusParts parts, SceneObject back, SceneObject front) => null;

    /// <summary>
    /// BuildBonus casts the machine it is given to WheelSlotsMachine, so the type made here has to
    /// stay that one.
    /// </summary>
    public override SlotsMachine? MakeBonusMachine(ServerSlotsMachineBackend backend, int number) =>
        new WheelSlotsMachine
        {
            Sheet = Ring.Machine,
            Backend = backend,
            FreeSpin = true,
            _BonusSlotsBackend = backend.Owner.Add(new WheelSlotsMachineBackend { MaryParameter = MaryParameter }),
        };

    /// <summary>The small machine's reels are heard as they turn and stop.</summary>
    static void Sound(BonusParts parts, WheelSpinPlayer spin)
    {
        // The turning sound loops on a source of its own, so that stopping it does not cut off the
        // sounds of the reels' stops.
        var (sounds, item) = (parts.Theme.Sounds, parts.Machine.Owner.Child("Reels"));
        var turning = item.Add(
            new AudioSource
            {
                Group = HouseSounds.SoundGroup,
                Clip = sounds.Spin.Prepare(),
                Loops = true,
            }
        );
        spin._OnStart.To(turning, static (source, _) => source.Play());
        spin._OnStop.To(turning, static (source, _) => source.Stop());
        var stops = parts.Machine.Owner.Child("Stops").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        foreach (var reel in parts.Machine.SlotModule_Reels)
        {
            var stop = reel.Owner.Add(
                new global::ReelStopAudioPlayer
                {
                    _spinPlayer = spin,
                    _OnStopAudio = sounds.ReelStop.Prepare(),
                    _OnSkipAudio = sounds.ListenStop.Prepare(),
                }
            );
            // All reels share one source for their stops. Which clip it gets is decided only when
            // the sound is due, from the spin's Skip at that moment.
            stop._OnAudio.To(stops, static (source, clip) => source.PlayOnce(clip));
            reel.OnSpinStop.To(stop, static s => s.Play());
        }
    }

    /// <summary>
    /// Components are created before the events that join them, and the chain is filled before its
    /// steps are given their prize handlers.
    /// </summary>
    public override void BuildBonus(BonusParts parts, int number)
    {
        var (scene, game, sounds, small) = (parts.Scene, parts.Machine.Owner, parts.Theme.Sounds, (WheelSlotsMachine)parts.Machine);
        var (back, ring, front) = (scene.Child("Back").Fill(), scene.Child("Ring").Fill(), scene.Child("Front").Fill());
        // Takes the machine's place among the scene's children, to lie behind it.
        back.SiblingIndex = scene.FindObject("Machine")!.SiblingIndex;
        parts.Window!.Owner.FindObject("Lines")!.Active = false; // it has only one
        var door = Surround(parts, back, front);
        // The array follows Ring.Cells, so an index is both the light's place and the lamp's cell;
        // the handlers below rely on that.
        var lamps = Ring
            .Cells.Zip(MaryParameter.IndexAndPosition)
            .Select(lamp => RingLamp.Build(ring, lamp.Second.Pos, Lamp(lamp.First, false), Lamp(lamp.First, true)))
            .ToArray();
        game.Add(new BonusGameProxy());

        var (source, light) = (
            game.Child("Lamps").Add(new AudioSource { Group = HouseSounds.SoundGroup }),
            ring.Add(new LightRun { Places = lamps.Length })
        );
        light.Tick(sounds.Own["lamp"]);
        light.OnPlace.To(place => lamps[place].Light());
        light.OnLeave.To(place => lamps[place].Fade());

        var wheel = game.Add(new WheelMachine { MaryParameter = MaryParameter, Backend = game.Add(new WheelBackend()) });
        var rounds = game.Add(new WheelBonusGameController { MaryParameter = MaryParameter });
        var prize = game.Add(
            new global::WheelPayResultPlayer
            {
                Window = parts.Window!.Show,
                _exitName = RingEffects.Exit,
                _winPrizeAudio = sounds.Own["prize"],
                _winDuration = 0.9f,
                _exitDuration = 0,
                _luckyDuration = 0.8f,
            }
        );
        prize._OnLuckyAudio.To(source, s => s.PlayOnce(sounds.Win));
        var run = game.Add(
            new WheelRunPlayer
            {
                Light = light,
                _maryParameter = MaryParameter,
                _startGrids = StartLamps,
                _runingNextTime = 0.045f,
            }
        );
        run._OnStart.To(prize, static (p, _) => p.WheelStart());
        foreach (var stands in (SlotModule_SlotsResponseEvent[])[run._WheelStop, run._OnPass])
            stands.To(prize, static (p, _) => p.WheelStop());
        // Each lamp effect plays in front of the scene, but only a lamp that gives free games adds
        // the prize sound and sparks here. Paying lamps get their sparks in Pop.
        run._OnLampEffect.To(
            (place, name) =>
            {
                EffectPool.Instance.GetEffect(name, lamps[place].Owner, front).Play();
                if (MaryParameter.KindAt(place) != ReflectionType.FreeGame)
                    return;
                source.PlayOnce(sounds.Own["prize"]);
                lamps[place].Owner.Find<Burst>()!.Emit(26);
            }
        );
        RingEffects.Add(scene.FindObject("Effects")!);
        // A small machine with paylines is paid by line; one with none, where Lines.Length is 0,
        // is paid by the backend's Pieces.
        PrizeStep pay =
            Ring.Machine.Lines.Length > 0
                ? game.Add(new WheelLinePayResultPlayer { Show = parts.Window!.Show, _MaryParameter = MaryParameter })
                : game.Add(new WheelSlotsWinPlayer { Show = parts.Window!.Show, _parameter = WheelSlotsMachineBackend.Pieces });
        var spin = game.Add(new WheelSpinPlayer());
        Sound(parts, spin);
        spin._OnStart.To(parts.Window.Show, static (show, _) => show.ClearPrizes());
        // A hurried light makes the small reels hurry as well. The next line takes that back when
        // a round starts, so haste does not carry over into later rounds.
        light._OnHurry.To(spin, static s => s.Skip = true);
        rounds._OnWheelRun.To(spin, static (s, _) => s.Skip = false);
        var inner = game.Add(
            new WheelSlotsPlayer
            {
                Small = small,
                Spin = spin,
                Pay = pay,
                Door = door,
            }
        );
        // The order in which steps are added is the order of the round: the light runs, the pay
        // table and the lamp's prize follow, then the small machine. The score player is added
        // last, after the optional wild step.
        var chain = new SpinChain().Add(run).Add(game.Add(new WheelPayTable { _maryParameter = MaryParameter })).Add(prize).Add(inner);
        prize._OnLucky.To(inner.Play);
        // Both are made even for a ring without a wild lamp, because the handlers below subscribe
        // to them; only the step that uses them depends on such a lamp.
        var (wild, again) = (
            game.Add(
                new FreeWheelPayResultPlayer
                {
                    Window = parts.Window!.Show,
                    _winPrizeAudio = sounds.Own["prize"],
                    _winDuration = 0.8f,
                }
            ),
            game.Add(new FreeWheelRunPlayer { Light = light, _maryParameter = MaryParameter })
        );
        again._WheelStop.To(wild, static (w, _) => w.WheelStop());
        foreach (var lamp in (global::WheelPayResultPlayer[])[prize, wild])
            lamp._OnWinPrizeAudio.To(source, static (s, clip) => s.PlayOnce(clip));
        // A name sent here must be a state of RingLamp's controller, such as RingLamp.Pays.
        foreach (var moves in (IntStringEvent[])[run._OnItemAnimation, again._OnItemAnimation])
            moves.To((place, name) => lamps[place].Get<StateMachine>()!.Play(name));
        if (Array.Exists(Ring.Lamps, static lamp => lamp.Kind == SymbolKind.Wild))
            chain.Add(
                game.Add(
                    new FreeWheelProcessing
                    {
                        _maryParameter = MaryParameter,
                        Pay = wild,
                        Light = again,
                    }
                )
            );
        // Closes the circle: the joined chain stops the wheel, its stop calls rounds.Next, and a
        // new run spins the wheel and plays the chain again. The cast needs every round in this
        // chain to be a WheelResponse.
        chain.Add(game.Add(new global::WheelScorePlayer())).Join(round => wheel.Stop((WheelResponse)round));
        wheel._OnStop.To(_ => rounds.Next());
        rounds._OnWheelRun.To(wheel.Spin);
        wheel._OnSpin.To(chain.Play);

        scene
            .Child("Title")
            .At(TitlePlace.X, TitlePlace.Y, 800, 56)
            .Write("", Styles.Title.Sized(38))
            .Speak($"{Sheet.Name.ToLowerInvariant()}.ring");
        var left = scene.Child("Left").At(LeftPlace.X, LeftPlace.Y, 220, 60).Write("", Styles.Golden.Sized(34));
        var bracket = ClickGameController.Build(parts, TotalPlace);
        var total = bracket.Total;
        rounds._OnAddTimes.To(_ =>
        {
            ShowLeft();
            rounds.Run(Motions.Pulse(0.3f).Over(left.Owner, 0.5));
        });
        // The rounds are added before the small machine plays, so the count is already raised
        // while it spins.
        prize._OnFreeGame.To(round =>
        {
            rounds.AddTimes((WheelResponse)round);
            inner.Play(round);
        });
        rounds._OnWheelRun.To(_ => ShowLeft());
        // The event carries only the value, so the lamp is found by where the light stands now.
        // The wild handler differs only in the runner that animates it.
        prize._OnWinPrize.To(value =>
        {
            run.PlayWheelItemAnimation(RingLamp.Pays);
            Pop(lamps[light.Place].Owner, value);
        });
        wild._OnWinPrize.To(value =>
        {
            again.PlayWheelItemAnimation(RingLamp.Pays);
            Pop(lamps[light.Place].Owner, value);
        });
        // The chain is walked once, here, so a step added later would pay without raising the
        // total. The small machine's pay step and the wild one are held by other steps and have to
        // be appended.
        foreach (var step in chain.All<PrizeStep>().Append(pay).Append(wild))
            step._OnPlayerPrize.To(value =>
            {
                if (!step.HasOwnSound)
                    source.PlayOnce(sounds.Own["prize"]);
                total.PlayAdd(value);
                total.Owner.Find<Burst>()!.Emit(14);
            });
        // Only one of this block and the next applies, as pay is one of two types.
        if (pay is WheelSlotsWinPlayer calls)
        {
            calls._OnWinPriz.To(value => parts.Window!.Show.ShowPrize([0], value));
            calls._OnBack.To(prize, static (p, _) => p.Run(p.Exit()));
        }

        if (pay is WheelLinePayResultPlayer line)
            foreach (var won in (DoubleEvent[])[line._OnLineWinPrize, line._OnSkip])
                won.To(value => parts.Window!.Show.ShowPrize([1], value));

        parts.Rounds.IsFirstApi = false;
        // The total is set to its starting value before the rounds are initialized, so that prizes
        // are added on top of it.
        bracket._OnNext.To(_ =>
        {
            small.SlotModule_RandomInitialize();
            run.Intialize();
            total.Value = WheelBonusGameController.Game.Seen;
            rounds.Initialize();
        });
        // The score has to be stored first, since PlayEnd is handed the same Bonus object.
        rounds._OnFinish.To(round =>
        {
            parts.Rounds.Bonus.TotalScore = round.TotalScore;
            bracket.PlayEnd(parts.Rounds.Bonus);
        });

        void ShowLeft() => left.Text = $"{Wording.Of("ring.left")} {GameProxy.Instance.WheelCurrentCount}";

        // Shows a win at the lamp: sparks, the lamp's lit picture and the amount. The picture is
        // chosen by the letter of the cell, but the effect by the rank, so lamps of equal rank
        // share the first one's effect.
        void Pop(SceneObject lamp, double value)
        {
            lamp.Find<Burst>()!.Emit(26);
            var kind = Array.Find(wheel.SymbolIdentity, lit => lit.Rank == wheel.IndexAndPositions[light.Place].Rank)!;
            var icon = EffectPool.Instance.GetEffect(kind.PrizeIconName, lamp, front);
            // Without an entry for this rank the search yields nothing with a rank other than 0,
            // and the icon stays where the pool put it.
            if (Array.Find(wheel.RankPrizePosition, icon => icon.SymbolRank == kind.Rank) is { SymbolRank: not 0, Pos: var place })
                icon.Owner.AnchoredPosition = place;
            icon.Get<SymbolPicture>()!.Show(Lamp(Ring.Cells[light.Place], true));
            icon.Play();
            if (EffectPool.Instance.GetEffect(Effects.PopText, lamp, front) is DynamicEffect text)
                text.Play(value);
        }
    }
}

/// <summary>A lamp on which the light of a run may fall. It glows a little longer than the light stays.</summary>
sealed class RingLamp : Component
{
    /// <summary>How it moves when it pays.</summary>
    public const string Pays = "Pays";

    /// <summary>
    /// Pays falls back to Still at its end, so a lamp can pay again later without being reset.
    /// </summary>
    static readonly Controller Moving = new Controller()
        .State("Still")
        .State(Pays, new Clip(0.9f).Move(Motions.Swing(12)).Move(Motions.Pulse(0.25f)))
        .AtEnd(from: Pays, to: "Still");

    /// <summary>
    /// Holds at most the one fade of this lamp, so that Light can stop it and a new one can replace
    /// it.
    /// </summary>
    readonly RoutineSlot _fade;

    RingLamp() => _fade = new RoutineSlot(this);

    public required SceneObject Lit { get; init; }

    /// <summary>
    /// The lit picture is a child that covers the dark one and starts inactive. The sparks and the
    /// state machine are added here because RingTitle looks both up on the lamp without checking
    /// for null.
    /// </summary>
    public static RingLamp Build(SceneObject ring, Vector2 place, Sprite dark, Sprite lit)
    {
        var item = ring.Child("Lamp").At(place.X, place.Y, dark.Size.X, dark.Size.Y);
        item.Draw(dark);
        var light = item.Child("Lit").Fill();
        light.Draw(lit);
        light.Active = false;
        item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
        item.Add(new StateMachine { Controller = Moving });
        return item.Add(new RingLamp { Lit = light });
    }

    /// <summary>
    /// The fade is stopped first, or it would go on dimming the lamp and switch it off under the
    /// light. A stopped fade may leave the alpha at, say, 0.4, hence the reset to 1.
    /// </summary>
    public void Light()
    {
        _fade.Stop();
        Lit.Active = true;
        Lit.Get<Image>()!.Alpha = 1;
        Run(Motions.Pulse(0.16f).Over(Owner, 0.2));
    }

    public void Fade() => _fade.Replace(Darken());

    /// <summary>
    /// The share rises to 1 over 0.3 seconds, so at 0.25 the alpha is 0.75. The lit picture is
    /// switched off only once it can no longer be seen.
    /// </summary>
    IEnumerator<Wait> Darken()
    {
        var image = Lit.Get<Image>()!;
        yield return Wait.For(Motions.Over(0.3, share => image.Alpha = 1 - share));
        Lit.Active = false;
    }
}
