/*
 * Builds the swimming fish for the pools: their nodes, state machines, and the wiring from their
 * events to the rest of the scene. Fish nests item, Growth and Body, and hangs a controller on
 * each node that needs one, so dying, swelling and flashing do not overwrite each other. It then
 * calls AddGrowth for kinds that grow, and MakeGreat and CarryJackpot for bosses. The clips call
 * back into FishControl at fixed times, and its events drive labels, armour, bubbles and sounds.
 * The controllers are static and shared between fish, while Upright keeps signs level as a fish
 * turns.
 */
using SkiaSharp;

/// <summary>What swims, and how it dies.</summary>
static partial class FishTemplates
{
    const float GrowthSeconds = 0.4f;

    /// <summary>Of a boss's armour.</summary>
    const int Pieces = 3;

    /// <summary>
    /// The clips carry the game logic as timed calls. Dead calls OnRewardSet at 0.02 seconds and
    /// SkillKill at 0.25, while SpecDead calls PlayDeadContinue in its place. All three call
    /// OnComplete 0.01 before the clip is over, when the fade is practically done, so a changed
    /// clip length needs a changed call time. Only Atk has a way back to Swim.
    /// </summary>
    static readonly Controller Dying = new Controller()
        .State("Swim")
        .State("Atk", new Clip(0.8f).Move(Motions.Pulse(0.2f)).At<FishControl>(0.15f, static fish => fish.OnRewardSet()))
        .State(
            "Dead",
            new Clip(0.9f)
                .Move(Motions.Spin(420))
                .Move(Motions.Scale(1, 1.15f), length: 0.2f)
                .Move(Motions.Fade(1, 0), 0.55f, 0.34f)
                .At<FishControl>(0.02f, static fish => fish.OnRewardSet())
                .At<FishControl>(0.89f, static fish => fish.OnComplete())
        )
        .State(
            "SpecDead",
            new Clip(0.9f)
                .Move(Motions.Shake(10, 14))
                .Move(Motions.Color(new SKColorF(2.4f, 2.4f, 1.4f), new SKColorF(1, 1, 1)))
                .Move(Motions.Fade(1, 0), 0.6f, 0.3f)
                .At<FishControl>(0.02f, static fish => fish.PlayDeadContinue())
                .At<FishControl>(0.89f, static fish => fish.OnComplete())
        )
        .State(
            "SkillKill",
            new Clip(0.8f)
                .Move(Motions.Shake(7, 12))
                .Move(Motions.Color(new SKColorF(2.6f, 1.8f, 1.2f), new SKColorF(1, 1, 1)), length: 0.4f)
                .Move(Motions.Fade(1, 0), 0.5f, 0.3f)
                .At<FishControl>(0.25f, static fish => fish.OnRewardSet())
                .At<FishControl>(0.79f, static fish => fish.OnComplete())
        )
        .On("Atk", to: "Atk")
        .AtEnd(from: "Atk", to: "Swim")
        .On("Dead", to: "Dead")
        .On("SpecDead", to: "SpecDead")
        .On("SkillKill", to: "SkillKill");

    /// <summary>A great one rears up before it goes.</summary>
    static readonly Controller Falling = new Controller()
        .State("Swim")
        .State(
            "Atk",
            new Clip(1.6f)
                .Move(Motions.Shake(12, 12), length: 0.9f)
                .Move(Motions.Pulse(0.12f))
                .At<FishControl>(0.3f, static fish => fish.OnRewardSet())
        )
        .State("Dead", Fall())
        .State("SkillKill", Fall())
        .On("Atk", to: "Atk")
        .AtEnd(from: "Atk", to: "Swim")
        .On("Dead", to: "Dead")
        .On("SpecDead", to: "Dead")
        .On("SkillKill", to: "SkillKill");

    /// <summary>
    /// A single state, so it needs no trigger: the lights that use it are kept inactive until they
    /// are wanted. The fade runs from 1.6 to 2.5 seconds and ends with the clip.
    /// </summary>
    static readonly Controller Ending = new Controller().State(
        "Shine",
        new Clip(2.5f).Move(Motions.Scale(0.2f, 1.3f, Eases.Out)).Move(Motions.Spin(70)).Move(Motions.Fade(1, 0), 1.6f, 0.9f)
    );

    /// <summary>
    /// Runs on Body and not on the item, so that a hit can tint and shake the picture while Dying
    /// or Falling moves the whole fish. AtEnd brings it back to Calm after 0.22 seconds.
    /// </summary>
    static readonly Controller Flashing = new Controller()
        .State("Calm")
        .State(
            "Attacked",
            new Clip(0.22f).Move(Motions.Color(new SKColorF(2.4f, 0.9f, 0.9f), new SKColorF(1, 1, 1))).Move(Motions.Shake(4, 2))
        )
        .On("Attacked", to: "Attacked")
        .AtEnd(from: "Attacked", to: "Calm");

    /// <summary>Bubbles of something heavy that sets off.</summary>
    static readonly BurstStyle Churned = new()
    {
        Sprite = FishLook.Bubble,
        Size = 26,
        Life = 1.4f,
        Speed = 120,
        Gravity = 160,
        Spin = 0,
        StaysBehind = true,
    };

    /// <summary>Where a bullet has touched the edge.</summary>
    static readonly BurstStyle Splashed = Churned with { Size = 13, Life = 0.5f, Speed = 110 };

    static readonly Controller Growing = Grow();

    /// <summary>The jackpot beats faster with each piece that the boss has lost.</summary>
    static readonly Controller Nearing = Near();

    /// <summary>
    /// Makes one state for each size, Lv0 to Lv3, and a way into each when Body_Lv equals its
    /// number. The driver only sets that integer; a value outside 0 to 3 matches no transition.
    /// </summary>
    static Controller Grow()
    {
        var plan = new Controller().Parameter("Body_Lv");
        // Each clip starts at the size where the stage before it ended: Lv2 swells from SizeAt(1)
        // to SizeAt(2). Lv0 asks for SizeAt(-1), so that must give a usable size too.
        for (var stage = 0; stage < 4; stage++)
            plan.State(
                $"Lv{stage}",
                new Clip(GrowthSeconds).Move(Motions.Scale(FishKind.SizeAt(stage - 1), FishKind.SizeAt(stage), Eases.Back))
            );
        for (var stage = 0; stage < 4; stage++)
            plan.When("Body_Lv", Compare.Equal, stage, to: $"Lv{stage}");
        return plan;
    }

    static Controller Near()
    {
        var plan = new Controller().Parameter("Stage");
        // The loop runs up to and including Pieces, because losing none and losing all are both
        // stages. Stage 0 lasts 1.6 seconds with a pulse of 0, then come 1.2 with 0.05, 0.8 with
        // 0.1 and 0.4 with 0.15. A fourth piece would bring the length to zero, so Pieces cannot
        // be raised without changing this formula. The pulse is bound to the child named Amount,
        // which CarryJackpot makes.
        for (var stage = 0; stage <= Pieces; stage++)
            plan.State($"Stage {stage}", new Clip(1.6f - 0.4f * stage, loops: true).Move("Amount", Motions.Pulse(0.05f * stage)));
        for (var stage = 0; stage <= Pieces; stage++)
            plan.When("Stage", Compare.Equal, stage, to: $"Stage {stage}");
        return plan;
    }

    /// <summary>
    /// The death of a boss, built afresh for Dead and for SkillKill. Three calls start it at time
    /// 0, the reward follows at 1.5 seconds as the swelling begins, and the fade from 1.8 to 2.5 is
    /// over before OnComplete at 2.59. SpecDead has no clip of its own for a boss: Falling sends
    /// that trigger to Dead.
    /// </summary>
    static Clip Fall() =>
        new Clip(2.6f)
            .Move(Motions.Shake(16, 30), length: 1.7f)
            .Move(Motions.Color(new SKColorF(2.2f, 1.7f, 1), new SKColorF(1, 1, 1)), length: 1.6f)
            .Move(Motions.Scale(1, 1.25f), 1.5f, 0.3f)
            .Move(Motions.Fade(1, 0), 1.8f, 0.7f)
            .At<FishControl>(0, static fish => fish.BossDead())
            .At<FishControl>(0, static fish => fish.DynamicMove())
            .At<FishControl>(0, static fish => fish.DoHandShakeOnce())
            .At<FishControl>(1.5f, static fish => fish.OnRewardSet())
            .At<FishControl>(2.59f, static fish => fish.OnComplete());

    /// <summary>
    /// Recipe for one fish. FishControl is made after the picture and the swim frames because it
    /// takes them and both state machines in its initialiser; the events are wired after that.
    /// </summary>
    static void Fish(SceneObject item, FishKind kind, FishParts parts)
    {
        var frames = FishLook.Swim(kind);
        var growth = item.Child("Growth");
        var body = growth.Child("Body");
        var picture = body.Draw(frames[0]);
        // Short fish beat faster: a length of 90 gives a pace of 1, 45 gives 2 and is cut to 1.7,
        // and 200 is raised to 0.7. A boss has a fixed 0.6, below that range.
        var swim = body.Add(
            new SwimFrames
            {
                Frames = frames,
                Picture = picture,
                Pace = kind.IsBoss ? 0.6f : Math.Clamp(90 / kind.Length, 0.7f, 1.7f),
            }
        );
        var fish = item.Add(
            new FishControl
            {
                Kind = kind,
                _aniAnimator = item.Add(new StateMachine { Controller = kind.IsBoss ? Falling : Dying }),
                _hitAnimator = body.Add(new StateMachine { Controller = Flashing }),
                _directAnimator = swim,
            }
        );
        // Three reward events with the same arguments end in the same check for dropped items.
        foreach (var told in (RewardPlayDataEvent[])[fish._OnReward, fish._OnSpecialReward, fish._OnStageItemReward])
            told.To(parts.Drops, static (d, feature, from) => d.CheckDropItemType(feature, from));
        fish._OnFeatureJPEvent.To(parts.Rewards, static (r, won) => won.ForEach(r.JackpotPlay));
        // Every kind reports its death here, not just eels. Strike finds nothing for a feature
        // that Hear has not stored, and then does nothing.
        fish._OnDeadEvent.To(parts.Lightning, (l, feature) => l.Strike(item, feature));
        fish._OnDeadPlay.To(parts.Paths, static (p, dead) => p.DeadPlay(dead));
        fish._OnSelfFishDeadPlay.To(fish, static (f, _) => f.DoHandShakeOnce());
        if (kind.Grows.Length > 0)
            AddGrowth(item, growth, fish);
        if (kind.IsBoss)
        {
            MakeGreat(body, fish, parts);
            CarryJackpot(item, fish, parts);
        }
    }

    /// <summary>It swells at some hits, and says what it is worth.</summary>
    static void AddGrowth(SceneObject item, SceneObject growth, FishControl fish)
    {
        // Sits on Growth, between item and Body, so its scale multiplies with that of the death
        // clip instead of replacing it.
        fish._aniBetChangeAnimator = growth.Add(new StateMachine { Controller = Growing });
        fish._OnActiveEvent.To(fish, static (f, _) => f.PlayGrowthMultiShow());
        var worth = item.Child("Worth").At(0, 0, 80, 30);
        var text = worth.Write("", Styles.Golden.Sized(24));
        worth.Add(new Upright { Offset = new(0, fish.Kind.Height * 0.9f) });
        // The label is always rewritten, but shown only above the basic pay: with Pays at 10, ×10
        // stays hidden and ×15 appears. The handler captures worth, so it cannot be static.
        fish._OnBetChange.To(text, (label, multi) =>
        {
            label.Text = $"×{multi}";
            worth.Active = multi > fish.Kind.Pays;
        });
    }

    /// <summary>What stands above a boss is paid to whoever brings it down together with that.</summary>
    static void CarryJackpot(SceneObject item, FishControl fish, FishParts parts)
    {
        var sign = item.Child("Jackpot").At(0, 0, 216, 62);
        sign.Draw(Look.JackpotPlate(Tone.Red));
        // The plate is 62 high and centred on this offset, so its lower edge clears the fish's
        // half height by 44 - 31 = 13.
        sign.Add(new Upright { Offset = new(0, fish.Kind.Height * 0.5f + 44) });
        var word = sign.Child("Word").At(0, 15, 200, 24).Write("", Styles.Text.Sized(15));
        var amount = sign.Child("Amount").At(0, -10, 200, 34).Write("", Styles.Golden.Sized(27));
        fish._OnDisplayShow.To(sign, static (s, isSeen) => s.Active = isSeen);
        // A text without a known wording is shown as it came, so an unknown key is still visible
        // on the sign.
        fish._OnDisplayContent.To(word, static (label, text) => label.Text = Wording.Of(text) is { Length: > 0 } known ? known : text);
        foreach (var told in (DoubleEvent[])[fish._OnJpScoreInitEvent, fish._OnJpScoreEvent])
            told.To(amount, static (label, value) => label.Text = value > 0 ? value.ToString("N0") : "");
        // The trigger name must equal the parameter declared in Near, otherwise the beat never
        // changes.
        var beat = sign.Add(
            new AnimatiorTriggerEvent { _triggerName = "Stage", _animator = sign.Add(new StateMachine { Controller = Nearing }) }
        );
        // Near has states for 0 to 3 only, so the count is clamped: 5 pieces gone still gives the
        // fastest beat.
        foreach (var told in (IntEvent[])[fish._OnJpStageInitEvent, fish._OnJpStageEvent])
            told.To(beat, static (b, gone) => b.SetAnimatorInteger(Math.Clamp(gone, 0, Pieces)));
        var coins = sign.Add(new EffectSpawnPlayer { EffectName = Effects.CoinBurst, EffectRoot = parts.Sea.Bullets });
        fish._OnFeatureJPEvent.To(coins, (c, _) => c.PlayEffect(item));
    }

    static void MakeGreat(SceneObject body, FishControl fish, FishParts parts)
    {
        var (length, height) = (fish.Kind.Length, fish.Kind.Height);
        // Three parts lie along the body, at the middle and at 0.34 of the length to either side;
        // on a length of 300 that is 0, 102 and -102.
        foreach (var x in (float[])[0, 0.34f, -0.34f])
            body.Child("Part").At(x * length, 0).Add(new FishPart());
        // It loses its armour piece by piece.
        SceneObject[] armour =
        [
            .. Enumerable
                .Range(0, Pieces)
                .Select(i =>
                    body.Child($"Armour {i}")
                        .At((i - 2.2f) * length * 0.16f, height * (i == 1 ? 0.06f : -0.04f), height * 0.4f, height * 0.4f)
                ),
        ];
        foreach (var piece in armour)
            piece.Draw(FishLook.Armour);
        // The control and the handler below share this one array. It was filled once by the
        // spread; keeping the bare query would create new children at each pass.
        fish._stageTrans = armour;
        // Pieces go in index order: with gone at 1, Armour 0 is hidden and 1 and 2 stay. No clamp
        // is needed, since 0 or less shows all and 3 or more hides all.
        foreach (var told in (IntEvent[])[fish._OnJpStageMapInitEvent, fish._OnJpStageEvent])
            told.To(gone =>
            {
                for (var i = 0; i < armour.Length; i++)
                    armour[i].Active = i >= gone;
            });
        fish._OnBossPecialEvent.To(parts.Sea.Seas, static (seas, boss) => seas.CheckSceneAndBoss(boss));
        fish._OnExitPlayEvent.To(fish, static f => f.FishLeaveShow());
        // It whirls up the water when it goes on after a blow, and when it dives away.
        var whirl = body.Child("Whirl").At(0, 0).Add(new Burst(Churned with { Area = new(length * 0.7f, height * 0.6f) }, 50));
        fish._OnCountdownStopEvent.To(whirl, static w => w.Emit(20));
        fish._OnFishLeaveEvent.To(whirl, static (w, _) => w.Emit(50));
        fish._OnFishLeaveEvent.To(_ => parts.Sounds.PlayAnew(FishSounds.Surge, 0.6f, 0));
        // Its end is for all to see: from the edge it drifts toward the middle.
        fish._endTransform = parts.Rewards._rewardRoot;
        // Moves the whole fish, not Body. The goal is known only when the event comes, so the
        // handler sets it before it calls Go.
        var drift = fish.Owner.Add(
            new Glide
            {
                Item = fish.Owner,
                Seconds = 2,
                Part = 0.6f,
            }
        );
        fish._OnDynamicMove.To(drift, static (d, middle) =>
        {
            d.Goal = middle;
            d.Go();
        });

        // The track adds to the present position instead of setting it, so the dive begins
        // wherever the boss happens to be. A time of 1 moves it 3 down; the sink below moves it
        // 0.5.
        var dive = new Timeline(2.2)
        {
            Tracks = { ["Boss"] = static (boss, time) => boss.LocalPosition += new Vector3(0, -(float)time * 3, 0) },
        };
        // The director stands on a child of its own and is told not to destroy that at the end;
        // the fish is given back through OnDespawnObject. The sink has no such listener, because
        // Fall ends a death with OnComplete.
        var leave = body.Child("Dive").Add(new TimelinePlayer { Asset = dive });
        fish._specialTimeLineDirector = leave.Owner.Add(new DirectorControl { CurrentDirector = leave, _isEndDestroy = false });
        fish._specialTimeLineDirector._OnComplete.To(fish, static f => f.OnDespawnObject());
        fish._exitAnimator = Light("Wake", 0x8FE6FF);

        // It goes down slowly, in the light of all that it was worth.
        var sink = new Timeline(2.5)
        {
            Tracks = { ["Boss"] = static (boss, time) => boss.LocalPosition += new Vector3(0, -(float)time * 0.5f, 0) },
        };
        var last = body.Child("Sink").Add(new TimelinePlayer { Asset = sink });
        fish._bossDeadTimeLineDirector = last.Owner.Add(new DirectorControl { CurrentDirector = last, _isEndDestroy = false });
        fish._bossDeadAnimator = Light("Last light", 0xFFD06A);

        // Makes a square glow 1.3 times the fish's length and returns its state machine. It is
        // inactive at first, so that Ending does not play while the boss is still swimming.
        StateMachine Light(string name, uint color)
        {
            var light = body.Glow(name, length * 1.3f, length * 1.3f, Palette.Of(color));
            light.Active = false;
            return light.Add(new StateMachine { Controller = Ending });
        }
    }
}

/// <summary>Keeps a text readable above a fish, wherever that turns.</summary>
public sealed class Upright : Component, ILateFrame
{
    /// <summary>
    /// Wanted distance from the fish as seen on the screen, before its turn and mirroring are
    /// undone.
    /// </summary>
    public Vector2 Offset { get; init; }

    /// <summary>
    /// The parent's turn and mirroring apply to this node too, so both are undone here in its local
    /// place, angle and scale. It needs a parent, and the sums hold for a vertical scale of 1 or
    /// -1.
    /// </summary>
    public void LateFrame()
    {
        var fish = Owner.Parent!;
        var (turn, side) = (fish.Angle * MathF.PI / 180, fish.LocalScale.Y);
        // Turning the offset back by the fish's angle cancels the turn the parent adds. For an
        // offset of (0, 80) and an angle of 90, sin is -1 and cos 0, which gives (80, 0); the
        // parent turns that to (0, 80) again.
        var (sin, cos) = MathF.SinCos(-turn);
        Owner.AnchoredPosition = new Vector2(Offset.X * cos - Offset.Y * sin, (Offset.X * sin + Offset.Y * cos) * side);
        (Owner.Angle, Owner.LocalScale) = (-fish.Angle * side, new Vector3(1, side, 1));
    }
}
