/*
 * Assembles this title from the shared slot parts, mostly by connecting events. Build sets up the
 * store, the gloves, the counting bag and the win player, and calls Box in the free games to add
 * the multiplier, the added games and the count of further rounds. BuildChoice fills the separate
 * scene in which a glove is picked. Between scenes the glove's number passes through the data that
 * WildChangeTexture saves, and the counts through KELNOVARStore's static properties.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the gym has: gloves to choose before each round, which multiply and add games, and a bell that counts
/// further rounds.
/// </summary>
sealed class KELNOVARTitle : SlotTitle
{
    /// <summary>
    /// Names in the effect pool: Box adds the effects under them and hands the same names to the
    /// players, so both sides must keep using these constants.
    /// </summary>
    const string Times = "Times",
        More = "More",
        Ball = "Bell";

    public override SlotSheet Sheet => KELNOVARSheet.Sheet;

    protected override SlotTheme MakeTheme() => new KELNOVARTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => KELNOVARGym.PaintPicture(canvas, width, height);

    /// <summary>What happens in the middle of the ring is nearest.</summary>
    static SlotModule_EffectScaleManager Near =>
        new([
            .. new[] { 1, 1.05f, 1.1f, 1.05f, 1 }.Select(
                static (size, reel) => new SlotModule_EffectScaleManager.EffectScaleInfo(reel, new Vector3(size, size, 1))
            ),
        ]);

    /// <summary>
    /// Near makes a new manager at each read, so this player and the win player in Build have equal
    /// sizes but separate objects. Reel 2, the middle one of 0 to 4, is shown at 1.1.
    /// </summary>
    public override FeatureGamePlayer MakeFeatures(SceneObject effects) =>
        new KELNOVARFeatureGamePlayer
        {
            _EffectRoot = effects,
            _EffectScaleManager = Near,
            _ChangeScaleWithSymbol = true,
        };

    public override FreeGameController MakeFreeGames() => new KELNOVARFreeGameController();

    public override void Build(SlotParts parts)
    {
        var (item, own, above) = (parts.Scene.Child("Ring"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        var store = item.Add(new KELNOVARStore());
        parts.Machine.Owner.Get<RandEngineProxy>()!.OnScriptDataST.To(store.Set);
        parts.Reconnect.LastRollEvent.To(store.Remember);
        var gloves = item.Child("Gloves").Add(new WildChangeTexture { Theme = parts.Theme });
        // SetWild writes the names of these effects into the wild symbol, so the pool gets them
        // before Initial can put a glove on.
        gloves.AddEffects(parts.EffectPool);
        // Waits for OnStart instead of running here, which lets Box connect the lamp to _WildIndex
        // first.
        parts.Managers.Starter.OnStart.To(gloves, static g => g.Initial());

        var listen = parts.ListenBy(new KELNOVARReelListenPlayer());
        var beam = ListenHintFramePlayer.Build(above, parts.Machine.SlotModule_Reels);
        listen._ReelListenPlay.To(beam, static (b, reel) => b.Play(reel));
        listen._ReelListenStop.To(beam, static (b, _) => b.Stop());
        var bag = KELNOVARDoubleCounter.Build(parts.Scene.FindObject("Backdrop")!);
        // The order in ScoreAudioClip counts: entry 0 is played when the count begins, entry 1
        // when it ends.
        var drums = item.Add(
            new KELNOVARHighScoreEffectPlayer
            {
                _HighScoreEffect = parts.HighScore,
                _InfoChip = bag,
                ScoreAudioSource = item.Child("Drums").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }),
                ScoreAudioClip = [own["count up"], own["count out"]],
            }
        );
        parts.Celebrate = (win, level) =>
        {
            // The lines may have put their prizes into the bag already, and Play adds the whole
            // win. With 12 in the bag and a win of 30 it would otherwise end at 42.
            bag.Value = 0;
            drums.Play(win, level);
        };
        var lines = item.Add(new KELNOVARLinePayResultsPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines });
        parts.Chain.Replace<LinePayResultsPlayer>(lines);
        lines._OnLineWinPrize.To(source, (s, _) => s.PlayOnce(own["punch"]));
        lines._OnLineWinPrize.To(bag, static (b, prize) => b.PlayAdd(prize));
        lines._OnSkip.To(bag, static (b, all) => b.PlaySound(all));
        // A spin that is refused leaves him what he has won.
        parts.Machine.Backend._APIResultBackend.To(store, static (s, reply) => s.Set(reply.Map("spinData") ?? reply));
        // Set raises this event only for a reply with a reel map; without one it returns early and
        // the bag is not cleared.
        store._ReelEvent.To(bag, static (b, _) => b.Clear());
        var sounds = parts.Theme.Sounds;
        // The gates must rise, as OfSize takes sounds until one is out of reach and keeps the
        // last. Without bells, a win of 1 bet gives the punch, 5 bets give sounds.Win and 8 bets
        // sounds.LargeWin.
        parts.ShowWinsBy(
            new KELNOVARWinPlayer
            {
                _EffectRoot = above,
                _EffectScaleManager = Near,
                _ChangeScaleWithSymbol = true,
                // He takes aim.
                _BeforeStartWaitForSec = 0.15f,
                _WinPlayType = KELNOVARWinPlayer.WinPlayType.WinBet,
                // A small win is over with its blows.
                _theSmallestWinBet = 2,
                Sounds = new()
                {
                    _WinBetAudios = [new(0, own["punch"]), new(2, sounds.Win), new(8, sounds.LargeWin)],
                    _DefaultClip = own["punch"],
                },
            }
        );
        lines.IsQuiet = false;
        // He strikes a whole window himself. Its banner comes when it has moved, with the bell that ends the fight.
        var whole = parts.Chain.Get<KindOfKindPayResultPlayer>();
        (whole.PlayWinEffect, whole.KindOfKindClip) = (false, own["ring"]);
        // The win player must be in the chain by now, so this comes after ShowWinsBy.
        parts.Chain.After<KELNOVARWinPlayer>(parts.Chain.Take<KindOfKindEffectControl>());
        if (parts.IsFreeGame)
            Box(parts, item, source, store, gloves);
    }

    /// <summary>What there is in the free games only.</summary>
    static void Box(SlotParts parts, SceneObject item, AudioSource source, KELNOVARStore store, WildChangeTexture gloves)
    {
        var (own, above) = (parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        KELNOVARMultiEffect.Add(
            parts.EffectPool,
            Times,
            KELNOVARMultiEffect.Numbers("×", [.. KELNOVARSheet.Choices.SelectMany(static gloves => gloves.Times)])
        );
        KELNOVARMultiEffect.Add(parts.EffectPool, More);
        Flight.Add(parts.EffectPool, Ball, parts.Theme.Symbol('S'));
        var light = parts.Scene.Child("Corner").At(0, 60, 1700, 1000).Draw(Look.Light);
        (light.IsLight, light.Alpha, light.Owner.SiblingIndex) = (true, 0.7f, 1);
        gloves._WildIndex.To(light, static (l, kind) => l.Color = KELNOVARTheme.Gloves[kind]);

        var hits = FreeGameTimesController.Build(parts.Scene, -572, 214, own["ring"]);
        // A number that grows is left to the bell in flight, whose landing calls TimesAdd. With 2
        // shown and 3 stored nothing happens here; with 3 shown and 2 stored CheckTimes runs.
        store._SetScatterCount.To(hits, static h =>
        {
            if (FreeGameTimesController.Times > KELNOVARStore.HitTimes)
                h.CheckTimes();
        });
        // Needs what store.Remember reads on the same event, which Build has connected before
        // calling Box.
        parts.Reconnect.LastRollEvent.To(hits, static (h, _) => h.CheckTimes());
        parts.Reconnect.OnShown.To(hits, static h =>
        {
            // The bells of a game that comes once more are still to ring.
            if (ReconnectProxy.Instance.PlaysAgain)
                return;
            // Until a round's first game is played, the last one known still counts that round among those to come.
            var game = GameProxy.Instance;
            // Equal counts mean that the round's first game is still to be played. A stored 3
            // becomes 2, and Max keeps a 0 at 0.
            if (game.FreeGameCurrentCount == game.FreeGameTotalCount)
                KELNOVARStore.HitTimes = Math.Max(0, KELNOVARStore.HitTimes - 1);
            h.CheckTimes();
        });
        SceneObject won = item.Child("Won").At(-310, -312, 10, 10),
            left = item.Child("Left").At(343, -312, 10, 10);
        var multi = item.Add(
            new WildMultiShow
            {
                _WildMulti = Times,
                _EffectRoot = above,
                _EffectTarget = won,
            }
        );
        multi._OnStart.To(source, (s, _) => s.PlayOnce(own["combo"]));
        parts.Chain.Before<KindOfKindPayResultPlayer>(multi);
        var bell = item.Add(
            new KELNOVARFreeGameAddPlayer
            {
                _WildFreeSpinEffect = Ball,
                _EffectRoot = above,
                FGTC = hits,
            }
        );
        bell._OnStart.To(source, (s, _) => s.PlayOnce(own["ring"]));
        bell._FlyStop.To(hits, static h => h.TimesAdd());
        // The pictures lie in order, from +1 at index 0 to +50 at index 49.
        var more = item.Add(
            new FreeSpinAdd
            {
                _WildFreeSpinEffect = More,
                _EffectRoot = above,
                _EffectTarget = left,
                FreeSpinTexture =
                [
                    .. KELNOVARMultiEffect.Numbers("+", [.. Enumerable.Range(1, 50)]).Select(static number => number.Texture),
                ],
            }
        );
        more._OnStart.To(source, (s, _) => s.PlayOnce(own["combo"]));
        // WildTimes is read when the wait is over, not when the event comes. Without a
        // FreeGamesView in the scene nothing is counted up.
        more._OnAddTimesSec.To(parts.Scene, (scene, seconds) =>
        {
            if (scene.Find<FreeGamesView>() is { } view)
                more.Run(Wait.Seconds(KELNOVARMultiEffect.Time).Then(() => view.CountUp(KELNOVARStore.WildTimes, seconds)));
        });
        parts.Chain.After<KELNOVARWinPlayer>(more);
        parts.Chain.After<KELNOVARWinPlayer>(bell);
    }

    public override void BuildChoice(ChoiceParts parts, SlotType games)
    {
        var (scene, own) = (parts.Scene, parts.Theme.Sounds.Own);
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        // Its WildIndex setter saves the number, and Initial in the free games' own keeper loads
        // it again.
        var gloves = scene.Child("Gloves").Add(new WildChangeTexture { Theme = parts.Theme });
        scene.Child("Shade").Fill().Draw(Look.Shade).Alpha = 0.7f;
        var title = scene.Child("Title").At(0, 262, 1100, 90).Write("", Styles.Title.Sized(60)).Speak("kelnovar.choose");
        // Beside the words, and not below the clock.
        var hits = FreeGameTimesController.Build(scene, 400, 270, own["ring"]);
        hits._OnFinish_S.To(title, static t => t.Speak("kelnovar.again"));
        parts.OnChoices.To(() =>
        {
            hits.CheckGoTo();
            source.PlayOnce(own["ring"]);
            var wall = KELNOVARButtonController.Build(scene, KELNOVARSheet.Choices);
            wall._CallAPI.To(source, (s, _) => s.PlayOnce(own["punch"]));
            wall._OnFinish.To(hits, static h => h.TimesSub());
            // Gloves to choose are numbered from 1 and choices from 0, so glove 3 is sent as 2.
            // WildIndex is read inside the handler, so that the number is the one held when the
            // event rises, not the one from when the wall was built.
            foreach (var seen in (SceneEvent[])[wall.End._OnFirstFinish, wall.End._OnFinish])
                seen.To(gloves, g => parts.Choose(g.WildIndex - 1));
        });
    }
}
