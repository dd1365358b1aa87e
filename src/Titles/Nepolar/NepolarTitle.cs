/*
 * Builds the game's picture, theme and sheet, and wires its running parts together when a machine
 * is set up. Build makes the data component first, since the menu, the parties and the glass all
 * listen to it or are handed it. Visuals are registered in the effect pool by name, and the party
 * steps later ask for them by the same names. Steps are placed in the play chain relative to steps
 * already there, so their order of insertion matters. Most of the remaining code links one
 * component's event to a method or sound of another, and the free games add their multiplier signs
 * at the end.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the ice-cream parlour has: a menu that lights up, a glass that fills, and three kinds of party.
/// </summary>
sealed class NepolarTitle : SlotTitle
{
    /// <summary>
    /// These are keys of the effect pool: AddEffects registers under them and BuildParties hands
    /// the same strings to the steps that spawn them. A new name needs both.
    /// </summary>
    const string CrownParty = "NepolarCrownParty",
        WindowParty = "NepolarWindowParty",
        GlassParty = "NepolarGlassParty",
        CupFrame = "NepolarCupFrame",
        SureFrame = "NepolarSureFrame",
        LargeFrame = "NepolarLargeFrame";

    /// <summary>
    /// The swing runs from 0.3 to 1.3 seconds, and the fade starts at 1.45, which leaves 0.25
    /// seconds until the clip ends at 1.7. An item that plays this needs a child called "Words" and
    /// a Burst, as AddEffects gives it.
    /// </summary>
    static readonly Controller Inviting = Effects.Once(
        new Clip(1.7f)
            .Move(Motions.Pop(0.5f), length: 0.3f)
            .Move("Words", Motions.Swing(2), 0.3f, 1)
            .Move("Words", Motions.Pulse(0.12f), 0.3f, 0.5f)
            .Move(Motions.Fade(1, 0), 1.45f)
            .At<Burst>(0.25f, static paper => paper.Emit(120))
    );

    /// <summary>
    /// It loops, so a frame blinks until somebody despawns it. The moved child must be called
    /// "Edge".
    /// </summary>
    static readonly Controller Blinking = new Controller().State("Blink", new Clip(0.5f, loops: true).Move("Edge", Motions.Fade(1, 0.35f)));

    public override SlotSheet Sheet => NepolarSheet.Sheet;

    protected override SlotTheme MakeTheme() => new NepolarTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.06f);
        // The backdrop is laid by the picture's real width and height; from here on the drawing
        // uses fixed coordinates around the middle, whatever the picture's size.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -70, 180, 160), 70, SKColors.White.WithAlpha(190), 26);
        canvas.Table(92, Palette.Of(0xF08AB4));
        canvas.Thing(0, 18, 1.24f, 0, NepolarSymbols.Ink, NepolarSymbols.Sundae);
        canvas.Thing(6, -66, 0.52f, 8, NepolarSymbols.Ink, NepolarSymbols.Crown);
    }

    public override void Build(SlotParts parts)
    {
        var (item, own, above) = (parts.Scene.Child("Parlour"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        parts.Listen.StopReelOnes = Sheet.Rows;
        var sp = BuildData(parts, item);
        AddEffects(parts);
        var menu = Nepular_BackgroundController.Build(parts, sp);
        // Award rows are numbered 0, 1 and 2 for big, mid and min. The bet is handed to the menu
        // here and not by the two handlers below, so they rely on this event for it.
        sp._SpecialBigAward.To(menu, (m, prize) =>
        {
            m.SetBet(sp.CurrentBet);
            m.SetAward(0, prize);
        });
        sp._SpecialMidAward.To(menu, static (m, prize) => m.SetAward(1, prize));
        sp._SpecialMinAward.To(menu, static (m, prize) => m.SetAward(2, prize));
        BuildParties(parts, item, source, sp, menu);

        var lines = parts.Chain.Get<LinePayResultsPlayer>();
        lines._OnStart.To(menu, static (m, _) => m.LinePayResultImageOpen());
        // All lit lines are put out before one is lit; otherwise the opening display from _OnStart
        // would stay on behind the single line.
        lines._OnPayLineIndex.To(menu, static (m, line) =>
        {
            m.LinePayResultImageClose();
            m.LineWinImageOpen(line);
        });
        // Whoever hurries sees them all at once.
        lines._OnSiblingIndex.To(menu, static m => m.LinePayResultImageOpen());
        lines._OnStop.To(menu, static (m, _) => m.LinePayResultImageClose());
        var window = parts.Chain.Get<KindOfKindPayResultPlayer>();
        window._OnStart.To(menu, static (m, response) => m.KindOfKindImageOpen(response));
        window._OnStop.To(menu, static (m, response) => m.KindoOfKindImageClose(response));

        var crowns = item.Add(
            new Nepolar_CrownWinEffectPlayer
            {
                HasOwnSound = true,
                CrownEffectRoot = above,
                ScoreSet = item.Add(new Nepolar_CrownWinScoreSetPlayer()),
                _CrownEffectData =
                [
                    .. Enumerable
                        .Range(1, NepolarSheet.Awards.Length)
                        .Select(type =>
                        {
                            // Types count up from 1 while the sounds are read backwards: with
                            // three awards, type 1 takes BigWins[2] and type 3 takes BigWins[0].
                            // BigWins therefore needs at least as many entries as Awards.
                            var clip = parts.Theme.Sounds.BigWins[NepolarSheet.Awards.Length - type];
                            return new CrownEffectData(type, WinEffects.Banner, clip, $"nepolar.award{type}", clip.Length);
                        }),
                ],
            }
        );
        crowns._OnSymbolWinEffectStart.To(source, (s, _) => s.PlayOnce(own["party"]));
        crowns._OnSpecialWinEffectStart.To(crowns.ScoreSet, static (score, clip) => score.SetSound(clip));
        crowns._OnSpecialWinSetScore.To(crowns.ScoreSet, static (score, _) => score.EffectStart());
        crowns._OnStart.To(menu, static (m, _) => m.SpecialAwardsImageOpen());
        crowns._OnEffectStop.To(menu, static (m, _) => m.SpecialAwardsImageClose());
        parts.Chain.Before<KindOfKindPayResultPlayer>(crowns);

        var glass = NepolarGlass.Build(parts.Scene);
        sp._OnComboSet.To(glass, static (g, count) => g.Show(count));
        sp._OnComboMax.To(source, s => s.PlayOnce(own["fill"]));
        // The glass must exist before this step, because its owner is where the scoops are sent.
        var scoop = item.Add(
            new Nepolar_GiveCombo
            {
                From = above,
                Glass = glass.Owner,
                _EffectRoot = above,
            }
        );
        scoop.OnFly.To(source, s => s.PlayOnce(own["scoop"]));
        scoop._OnStop.To(sp, static (s, _) => s.CurrentComboCountCheckBeforeFinal());
        parts.Chain.After<ScatterPayResultsPlayer>(scoop);
        // What follows belongs to free games alone; wiring that both kinds of game need must stand
        // above this return.
        if (!parts.IsFreeGame)
            return;
        var signs = Nepolar_WinMultiEffectPlayer.Build(above);
        foreach (var sign in signs._MultiNumIndex)
            sign._OnStart.To(source, s => s.PlayOnce(own["cap"]));
        parts.Machine._OnAsked.To(signs, static s => s.EffectStop());
        // This looks for the crown step in the chain, so it has to come after that step was
        // inserted above.
        parts.Chain.Before<Nepolar_CrownWinEffectPlayer>(signs);
    }

    /// <summary>
    /// Makes the data component that the party steps reach through its Instance, and links it to
    /// replies, reconnection and bets. It must run before any of those steps plays.
    /// </summary>
    Nepolar_SpDataParameter BuildData(SlotParts parts, SceneObject item)
    {
        var awards = NepolarSheet.Awards;
        // The save key joins the sheet's name and the bet level as they are now, so levels keep
        // separate savings. The combo list pairs ten times a bet with its position: a bet of 5 in
        // third place gives 50 and index 2.
        var sp = item.Add(
            new Nepolar_SpDataParameter
            {
                SaveDataGameId = $"{Sheet.Name}{PlayerProxy.Instance.BetLevel}",
                _BetComboIndexList = [.. Sheet.Bets.Index().Select(static bet => new BetComboIndexData(bet.Item * 10d, bet.Index))],
                _SpecialBigAwardMulti = awards[0].Bets,
                _SpecialMidAwardMulti = awards[1].Bets,
                _SpecialMinAwardMulti = awards[2].Bets,
            }
        );
        parts.Chain.After<PayTableProducer>(item.Add(new ResponseStep(sp.SpDataInit)));
        // A reply without a "spinData" map is read as the data itself.
        parts.Machine.Backend._APIResultBackend.To(sp, static (s, reply) => s.DeserializeData(reply.Map("spinData") ?? reply));
        parts.Reconnect.LastRollEvent.To(sp, static (s, lastRoll) => s.ReConnectCheck(lastRoll));
        parts.Ending._ReadyNext.To(sp, static s => s.ComboCountFinalCheck());
        // Free games take over the bet they were won with and load no savings; the main game loads
        // its own and follows the bet as it changes.
        if (parts.IsFreeGame)
            parts.Managers.Starter.OnStart.To(sp, static s => s.CurrentBet = GameProxy.Instance.FreeGameBet);
        else
        {
            parts.Managers.Starter.OnStart.To(sp, static s => s.LoadData());
            parts
                .Machine.Owner.Get<BetLevelAPI>()!
                .OnBet.To(sp, static (s, bet) =>
                {
                    // The bet is stored first, so that ComboTimesSet already finds the new one.
                    s.CurrentBet = bet;
                    s.ComboTimesSet();
                });
        }

        return sp;
    }

    static void BuildParties(
        SlotParts parts,
        SceneObject item,
        AudioSource source,
        Nepolar_SpDataParameter sp,
        Nepular_BackgroundController menu
    )
    {
        var (own, above) = (parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        // Announcements get a child root of their own because closing a party despawns all
        // animation effects found under it. With the shared root, the cups' frames and other
        // effects would go too.
        var check = item.Add(
            new Nepolar_SpecialPlayCheck
            {
                _CrownPartyEffect = CrownParty,
                _PartyTimeEffect = WindowParty,
                _CrownPartySymbolFrameEffect = CupFrame,
                _PartyTimeRoot = above.Child("Party").Fill(),
                _CrownPartySymbolFrameEffectRoot = above,
                _KindOfKindPartySpinWaitForSec = 0.45f,
                _BigReelFrameEffectName = LargeFrame,
                _BigReeoFrameRoot = above.Child("Large frame").At(0, 0, 512, 468),
            }
        );
        parts.Chain.Before<ReSpinCheckPlayer>(check);
        var over = item.Add(new Nepolar_SpecialPlayerStopCheckPlayer());
        parts.Chain.After<ScatterPayResultsPlayer>(over);
        check._OnCrownReSpinStart.To(menu, static (m, _) => m.Beckon(true));
        check._OnCrownReSpinStart.To(source, (s, _) => s.PlayOnce(own["cap"]));
        over._OnCrownReSpinStop.To(menu, static (m, _) => m.Beckon(false));
        // After crowns the closing step ends with _OnCrownReSpinStop in place of _OnStop. This
        // link passes the response on; without it, whoever waits for _OnStop would not hear that
        // the step is over.
        over._OnCrownReSpinStop.To(over._OnStop.Raise);
        // The check itself sorts out these events: it drops a frame only during a crown party, and
        // only if the cup's first symbol is the crown.
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(check, static (c, place) => c.CrownPartyReelFrameDespown(place));
        var large = Nepolar_BigReelPlayer.Build(parts);
        large._BigReelStopSpin.To(source, s => s.PlayOnce(own["cap"]));
        // Raised once the large cup is hidden again, so its frame outlasts the turning and goes
        // before the next window.
        large._BigReelStopSpin.To(check, static c => c.DespownBigReelFrame());
        // While the next window is awaited, one sees what the last one was full of.
        var last = above.Child("Last window").At(196, -178, 104, 98);
        last.Draw(NepolarTheme.Board(last.Size));
        var picture = last.Child("Symbol").Fill(10, 9, 10, 9).Add(new Image { KeepsShape = true });
        last.Active = false;
        // Showing the board goes through the picture's parent, which is the board hidden just
        // above. The event comes before the large cup turns, and the board vanishes when that cup
        // is told to stop.
        check._OnPlayMultiKindOfKindStart.To(picture, static (p, sprite) => (p.Sprite, p.Owner.Parent!.Active) = (sprite, true));
        large.BigSlotModule_Reel._OnStartStop.To(last, static (l, _) => l.Active = false);
        over._OnPlayMultiKindOfKindStop.To(above, static (root, _) => EffectPool.Instance.GetEffect(Effects.Confetti, root, root).Play());
        var glass = item.Add(
            new Nepolar_ComboPartyPlayer
            {
                _SpinPlayer = parts.Spin,
                _PartyTimeEffect = GlassParty,
                _ComboSymbolFrameEffect = SureFrame,
                _PartyTimeRoot = above,
                _ComboSymbolFrameEffectRoot = above,
                ComboPartyFrameEffectWaitingDuration = 0.16f,
                WaitForSecStopComboReel = 0.5f,
                WaitForSecStopComboParty = 0.35f,
            }
        );
        // Both steps stop the reels themselves, so they belong to the time while the cups still
        // turn.
        parts.WhileTurning(large, glass);
        // The glass stays full while it is announced; then its scoops go to the cups.
        glass._OnPartyTimeStart.To(sp, static (s, _) => s.ComboParty = true);
        // Raised once for each framed cup, so three sure cups call ComboCountSet three times, with
        // a pause of 0.16 seconds after each.
        glass._OnComboSymbolFrameStart.To(sp, static s => s.ComboCountSet());
        glass._OnComboSymbolFrameStart.To(source, s => s.PlayOnce(own["scoop"]));
        // The frames stay in the player's list through the stopping of the cups, and are taken
        // down together when the step ends.
        glass._OnStop.To(glass, static (g, _) => g.DespownFrameList());
        foreach (
            var begun in (SlotModule_SlotsResponseEvent[])
                [check._OnCrownReSpinTipStart, check._OnPlayMultiKindOfKindTipStart, glass._OnPartyTimeStart]
        )
            begun.To(source, (s, _) => s.PlayOnce(own["party"]));
    }

    /// <summary>
    /// Registers how to build each effect under its name; the steps fetch them from the pool when
    /// they play.
    /// </summary>
    static void AddEffects(SlotParts parts)
    {
        Flight.Add(parts.EffectPool, Nepolar_GiveCombo.Scoop, NepolarGlass.Scoop(NepolarSymbols.Pink));
        foreach (
            var (name, words) in (ReadOnlySpan<(string, string)>)
                [(CrownParty, "nepolar.crownParty"), (WindowParty, "nepolar.windowParty"), (GlassParty, "nepolar.glassParty")]
        )
            Effects.Add(parts.EffectPool, name, item =>
            {
                // The margins of the words below leave them 490 by 150 of this size.
                item.Size = new Vector2(640, 250);
                item.Add(new Burst(BurstStyles.Confetti));
                item.Child("Board").Fill().Draw(NepolarTheme.Invitation);
                // They stay within the tubes while they swell.
                item.Child("Words").Fill(75, 50, 75, 50).Write("", Styles.Title.Sized(64)).Speak(words);
                item.PlayOnce(new AnimationEffect(), Inviting);
            });
        Effects.Add(parts.EffectPool, LargeFrame, static item =>
        {
            // The same size as the root made for it in BuildParties, which the check applies again
            // when it spawns the frame.
            item.Size = new Vector2(512, 468);
            item.Child("Edge").Fill().Draw(Look.WinFrame);
            item.Add(new StateMachine { Controller = Blinking });
            item.Add(new AnimationEffect());
        });
        // The two frames differ in colour alone: one marks cups turning for crowns, the other cups
        // sure to win from a full glass.
        foreach (var (name, color) in (ReadOnlySpan<(string, uint)>)[(CupFrame, 0xFF3A5A), (SureFrame, 0xFFC82A)])
            Effects.Add(parts.EffectPool, name, item =>
            {
                item.Size = SlotTheme.Cell;
                item.Child("Edge").Fill(4, 3, 4, 3).Draw(NepolarTheme.Ring(color));
                item.Add(new StateMachine { Controller = Blinking });
                item.Add(new AnimationEffect());
            });
    }
}
