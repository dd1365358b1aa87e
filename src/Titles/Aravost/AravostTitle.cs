/*
 * Sets up the scene of one title: Build makes the players, gives them their settings and joins
 * them by events, which then drive everything. A spin's start readies the row of targets and
 * stores the new data, and the reels' feature events bring hints. In the chain, sight, arrows and
 * prizes come ahead of the window change, while the archer and the sounds follow their events.
 * Shared objects, such as the row and the front root, must exist before the players that are given
 * them.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The frozen forest: ice targets hang above the reels, and the archer hits those that a scatter lies under.</summary>
sealed class AravostTitle : SlotTitle
{
    public override SlotSheet Sheet => AravostSheet.Sheet;

    public override float Crown => 112;

    protected override SlotTheme MakeTheme() => new AravostTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => AravostForest.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        var (item, above, own) = (parts.Scene.Child("Forest"), parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        var (source, scatter) = (parts.Audio.AddSource("Forest", HouseSounds.SoundGroup), parts.RankOf('S'));
        AravostEffects.Add(parts);
        var large = Aravost_OutFrame.Build(parts, new(scatter, SlotTheme.Cell * 1.1f, new(48, -38)));
        var frame = parts.Window.Owner;
        // The object and its sprite have the same size, the frame's width less 46 by 30. Change
        // both together, or they no longer match.
        frame.Child("Icicles").At(0, frame.Size.Y / 2 - 34, frame.Size.X - 46, 30).Draw(AravostTheme.Icicles(frame.Size.X - 46));
        var kept = above.Child("Ice").Fill();
        var row = Aravost_SpecialReelPlayer.Build(parts);
        var archer = Aravost_TesrinAnimationPlayer.Build(parts.Scene);
        var front = parts.Scene.Child("Front").Fill();
        // Hints, arrows, shards and prize texts all have their root in this object, so the layer
        // is set once for them.
        front.Add(new Group { Layer = SlotWindow.ShowLayer });

        var hints = item.Add(
            new Aravost_ScatterEffectPlayer
            {
                _SpecialReelPlayer = row,
                _SpinPlayer = parts.Spin,
                _EffectRoot = front,
                _effectName = AravostEffects.Light,
                _effectLightName = Effects.Sparkle,
                _DelayTime = 0.25f,
                _SpecialTrigger = Aravost_SpecialSymbol.Aim,
                _SymbolRank = scatter,
            }
        );
        var sight = item.Add(new Aravost_SpecialFeaturePlayer { HasSpecialEffect = true });
        // A question and its answer: the sight hands the response to the hints, and their stop
        // comes back as EffectStop. Without the second connection, nothing here would tell the
        // sight that the hints have ended.
        sight.OnFeature.To(hints, static (h, response) => h.StopPlayer(response));
        hints.OnStop.To(sight, static s => s.EffectStop());
        // Takes the archer's hand, so the archer has to be built first.
        var arrows = item.Add(
            new Aravost_FeatureEffectPlayer
            {
                _SpecialReelPlayer = row,
                _EffectRoot = front,
                _effectName = AravostEffects.Arrow,
                _SpecialTrigger = Aravost_SpecialSymbol.Hit,
                Hand = archer.Hand,
                _rank = scatter,
            }
        );
        // The light roots need one entry for each reel, though all are the same front object. New
        // ice gets a root of its own, apart from the ice that is kept.
        var prizes = item.Add(
            new Aravost_FeaturePayResultPlayer
            {
                _SpecialReelPlayer = row,
                _EffectRoot = front,
                Show = parts.Window.Show,
                _SpecialEffectRoot = above.Child("New ice").Fill(),
                _SpecialIceEffectWildRoot = kept,
                _IceLightDownEffectWildRoot = front,
                _SpecialEffectWildRoot = front,
                _rank = scatter,
                _lightDownEffectName = AravostEffects.Shards,
                _lightEffectRoots = [.. Enumerable.Repeat(front, Sheet.Reels)],
                _effectName = Effects.PopText,
                _SpecialTrigger = [Aravost_SpecialSymbol.Done, Aravost_SpecialSymbol.Aim],
                IsSpecialEffect = parts.IsFreeGame,
                SpecialEffects =
                [
                    new("aravost.wild1", Scheme.Symbol_Change, AravostEffects.LightDown, AravostEffects.Ice),
                    new("aravost.wild2", Scheme.Wild_Expand, AravostEffects.Reach),
                    new("aravost.wild3", Scheme.Wild_Rand, AravostEffects.Snow),
                    new("", Scheme.None, AravostEffects.LightDown),
                ],
                _WildDelayTime = 0.4f,
                _WildFinalDelayTime = 0.1f,
                _DelayTime = 0.7f,
                _isGameEffect = true,
                _GameSceneEffectName = Effects.Confetti,
                _GameSceneEffectRoot = front,
            }
        );
        var reset = item.Add(new Aravost_ResetRank());
        // The reset takes the ordinary window change's place in the chain, and also passes the
        // response to the layer of large symbols.
        parts.Chain.Replace<WindowChangePlayer>(reset);
        reset.OnOutFrameReset.To(large, static (l, response) => l.ResetRank(response));
        prizes._SymbolAndAttachementRanksEvent.To(large, static (l, ranks) => l.ChangeRank(ranks));
        // While something new comes down, what has frozen before steps back.
        var result = item.Add(new Aravost_ResultPlayer());
        parts.Spin._OnStop.To(result, static (r, response) => r.Play(response));
        // These two belong together: the prizes' own stop undoes what the pass has switched on. If
        // the prizes ended without OnStop, the old ice would stay stepped back.
        result.OnPass.To(prizes, static (p, _) => p.BlackIceEffect(true));
        prizes.OnStop.To(prizes, static (p, _) => p.BlackIceEffect(false));
        // The order of this array matters: each step goes in before the window change, so aiming
        // comes first, then shooting, then the prizes.
        foreach (var step in (SpinStep[])[sight, arrows, prizes])
            parts.Chain.Before<WindowChangePlayer>(step);

        parts.Spin._OnStart.To(row, static (r, _) =>
        {
            r.StartSpin();
            r.SetInitialized();
            r.SetFinalSymbolInitialized();
        });
        // The storage is expected on the same object as the row; nothing here makes one if it is
        // absent.
        parts.Spin._OnStart.To(row.Owner.Get<Aravost_SpDataStorage>()!, static (s, response) => s.SpinSetData(response));
        // Coming back, the row is first set up afresh, and only the final call brings in the last
        // roll.
        parts.Reconnect.LastRollEvent.To(row, static (r, lastRoll) =>
        {
            r.ChangeBetInitialized();
            r.Initialized();
            r.ServerInitializd(lastRoll);
        });
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(hints, static (h, place) => h.PlayScatterHintEffect(place));
        // The shot goes round in a circle: the arrows ask, the archer draws, and his OnStart lets
        // the arrows fly and ends their feature effect.
        arrows._OnFeatureSpecial.To(archer, static a => a.ShootEffect());
        archer.OnStart.To(arrows, static a => a.ShootStart());
        archer.OnStart.To(arrows, static a => a.StopFeatureEffect());
        parts.Machine._OnAsked.To(archer, static a => a.ResetCheerAnimation());
        prizes.OnFeature.To(arrows, static (a, reel) => a.StopAnimation(reel));
        prizes._SpecialCloseOutSymbol.To(arrows, static (a, reel) => a.StopAnimation(reel));
        // He cheers from five times the bet on: with a bet of 2, a score of 10 is enough and 9 is
        // not. The shown response must be set before a score is raised.
        parts.Score._OnGetScore.To(archer, static (a, score) =>
        {
            if (score >= 5 * GameProxy.Instance.ShownResponse!.Bet)
                a.CheerAnimation();
        });
        // Sounds are looked up by name when the event comes, not here, so a wrong name shows only
        // in play.
        arrows._OnFeatureSpecial.To(source, s => s.PlayOnce(own["draw"]));
        archer.OnStart.To(source, s => s.PlayOnce(own["shot"]));
        arrows.OnFeature.To(source, (s, _) => s.PlayOnce(own["hit"]));
        prizes.OnFeature.To(source, (s, reel) =>
        {
            // The event comes with a reel, and only a target whose final symbol is a prize is
            // heard.
            if (row.FinalSymbol()[reel].Data.IsPrize)
                s.PlayOnce(own["prize"]);
        });
        prizes.HasOwnSound = true;
        prizes.OnFeatureEffect.To(source, s => s.PlayOnce(parts.Theme.Sounds.LargeWin));
        prizes.OnFeatureEffect.To(archer, static a => a.CheerAnimation());
        // Joins the stop of each kind of effect, and the skip, to one sound. The list is read
        // once, so kinds set later would freeze silently.
        foreach (var cold in (SceneEvent[])[.. prizes.SpecialEffects.Select(static kind => kind.OnEffectStop), prizes.OnSpecialEffectSkip])
            cold.To(source, s => s.PlayOnce(own["freeze"]));
        // Only free games bring back frozen wilds from the last roll. Elsewhere a change of bet
        // sets up the row anew, and only there is the BetLevelAPI needed.
        if (parts.IsFreeGame)
            parts.Reconnect.SymbolInitialLastRollEvent.To(prizes, static (p, lastRoll) => p.ReconnectIceWildEffect(lastRoll));
        else
            parts.Machine.Owner.Get<BetLevelAPI>()!.OnBet.To(row, static (r, _) => r.ChangeBetInitialized());
    }
}
