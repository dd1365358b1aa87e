/*
 * Puts the Ondravel game together: Build creates the pig, the jackpot row, the coin game and,
 * outside free games, the pig bank, and ties them by events. Join links spins, replies and savings
 * to these players, JoinBank does so for the bank, Announce ties a game to the celebration of its
 * win, and Voice adds the sounds. The feature step stands in the chain after the scatter pay; it
 * starts a game through an event and is told of its end through another. To hands its first
 * argument to the handler, so most handlers are static, and the others capture what they need.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The pig's hot spring: his bank, his pile, and the four jackpots that lie among his coins.</summary>
sealed class OndravelTitle : SlotTitle
{
    public override SlotSheet Sheet => OndravelSheet.Sheet;

    public override float Crown => 74;

    protected override SlotTheme MakeTheme() => new OndravelTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => OndravelSpring.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        OndravelSpring.AddSteam(parts.Scene);
        // One player serves four sources: a new spin makes it step back, while features, hints and
        // the scatter pay tell it which symbols to handle. Both of its roots are the effect root
        // of the window.
        var guard = parts
            .Scene.Child("Large")
            .Add(
                new Ondravel_NoFlawPlayer
                {
                    Large = new(parts.RankOf('S'), SlotTheme.Cell * 1.12f, new(48, -38)),
                    _rank = parts.RankOf('S'),
                    _WinRoot = parts.Window.Show.EffectRoot,
                    _FeatureRoot = parts.Window.Show.EffectRoot,
                }
            );
        parts.Machine._OnAsked.To(guard, static g => g.StepBack());
        parts.Features._OnFeatureEffect.To(guard, static (g, cell) => g.ChangeSymbolIndexToReelIndex(cell));
        parts.Hints._OnHintSpecialEffect.To(guard, static (g, reel) => g.CheckHintSymbol(reel));
        parts.Chain.Get<ScatterPayResultsPlayer>()._OnStart.To(guard, static (g, _) => g.WinPlayerToReelIndex());
        Ondravel_RankChangeTexture.AddEffects(parts.EffectPool);
        Ondravel_HintEffectPlayer.AddEffects(parts.EffectPool);
        // The hammer, the coin stack, the tub and the robe, the four picture symbols that
        // OndravelSymbols.Paint draws for these letters.
        SlotModule_SymbolRank[] gilded = [.. "DHLP".Select(letter => parts.RankOf(letter))];
        var bets = parts.Machine.Owner.Get<BetLevelAPI>()!;
        var crown = parts.Window.Crown;
        // The order gives each jackpot its place, and so its plate and colour. There is no
        // jackpot2: place 2 is jackpot3, just as OndravelSymbols.Coin names kind 3.
        string[] names = ["jackpot0", "jackpot1", "jackpot3", "jackpot4"];
        var row = ValueRow<Ondravel_JpInfomation>.Build(
            crown.Child("Jackpots").At(0, 2, crown.Size.X - 6, 64),
            [
                .. names.Select(
                    static (name, place) =>
                        new ValueLook(name, OndravelSymbols.Plate(place), OndravelSymbols.Tiers[place].Lighter(0.3f), SKColors.White)
                ),
            ]
        );
        PayTableUIControl.Explain(row.Owner);
        foreach (var item in row.Items)
            item.Owner.Add(new Group());
        row.Owner.Add(new Group());
        // Each bet saves for itself.
        var savings = row.Owner.Add(new KeptPerBet());
        // The start values and limits come from the sheet. The proxy is made before the coin game,
        // whose Build needs it, so its link back to that game is set further down.
        var jackpots = row.Owner.Add(
            new Ondravel_JackpotProxy
            {
                Row = row,
                Savings = savings,
                Ondravel_Jackpots = Ondravel_JackpotProxy.StartsOf(Sheet),
                _JPMaxMagnification = Ondravel_JackpotProxy.LimitsOf(Sheet),
            }
        );
        var looks = row.Owner.Add(
            new Ondravel_RankChangeTexture
            {
                Ranks = gilded,
                ondravel_JpInfomations = row.Items,
                Scene = parts.Scene,
                _OpenAllGoldBetLevels = OndravelSheet.AllGoldRooms,
            }
        );
        // A change of bet refreshes both the amounts shown and the look of the gilded symbols.
        bets.OnBet.To(jackpots, static (j, bet) => j.ShowSavings(bet));
        bets.OnBet.To(looks, static (l, _) => l.Initial());

        var own = parts.Theme.Sounds.Own;
        // Pairs each status with the clip that belongs to it; Spray and Jump share one. Voice
        // later compares against the splash clip given here.
        var pig = Ondravel_PigPlayer.Build(
            parts.Scene,
            new(Ondravel_Status.Bath, own["splash"]),
            new(Ondravel_Status.Play, own["coin"]),
            new(Ondravel_Status.Sing, own["song"]),
            new(Ondravel_Status.Spray, own["oink"]),
            new(Ondravel_Status.Jump, own["oink"]),
            new(Ondravel_Status.Roll, own["roll"]),
            new(Ondravel_Status.Hammer, own["swing"])
        );
        parts.Features._OnFeatureGameEffect.To(pig, static (p, _) => p.CharacterSing(0));
        parts.Reconnect.LastRollEvent.To(pig, static (p, lastRoll) => p.ServerLastRollToRibbacle(lastRoll));
        if (parts.IsFreeGame)
        {
            // Nobody chooses a bet here; it is that of the spin that has brought the games.
            parts.Reconnect.OnShown.To(jackpots, static j => j.ShowSavings(GameProxy.Instance.FreeGameBet));
            parts.Reconnect.OnShown.To(looks, static l => l.Initial());
        }
        else
            savings.OnBet.To(jackpots, static (j, _) => j.ShowSavings(PayTable.Instance.Bet));

        var coins = Ondravel_BonusGamePlayer.Build(parts, jackpots, pig);
        // Closes the circle: the coin game was built with the jackpots, and now they learn of the
        // coin game.
        jackpots._BonusGamePlayer = coins;
        // In free games the bank player is null, and Join and Voice test for that. The coin game
        // is there in both cases.
        var step = parts
            .Scene.Child("Savings")
            .Add(
                new Ondravel_PigBankPlayer
                {
                    HasOwnSound = true,
                    _CoinRoot = parts.Window.Show.EffectRoot.Child("Coins").Fill(),
                    _PigBankAniPlayer = parts.IsFreeGame
                        ? null
                        : Ondravel_PigBankAniPlayer.Build(parts, Ondravel_PigBankGamePlayer.Build(parts.Scene, pig)),
                    BonusGamePlayer = coins,
                }
            );
        // The step has its place in the chain before Join and Voice tie its events.
        parts.Chain.After<ScatterPayResultsPlayer>(step);
        Join(parts, step, savings, pig);
        Voice(parts, step, pig);
    }

    static void Join(SlotParts parts, Ondravel_PigBankPlayer step, KeptPerBet savings, Ondravel_PigPlayer pig)
    {
        var coins = step.BonusGamePlayer;
        // Coin game and pig each keep the reply of the server, from which they work once their
        // turn comes.
        parts.Machine.Backend._APIResultBackend.To(coins, static (c, reply) => c.SpinData = reply);
        parts.Machine.Backend._APIResultBackend.To(pig, static (p, reply) => p.SpinData = reply);
        // The pools may know of the win before the player does.
        parts.Spin._OnStart.To(coins.Jackpots, static (j, _) => j.SetBonusPauseScore());
        // The bank coin is the first symbol among the attached ranks. First throws if there is
        // none, so the engine must have one.
        var bankCoin = parts.Machine.Owner.Get<RandEngineProxy>()!.AttachSymbolRankParameter.Values.First();
        // It is heard when it flies, and promises nothing where it lands.
        parts.Machine.SymbolAt(0).Attachement!.Identities[bankCoin].HintEffectName = "";
        var hints = step.Owner.Add(
            new Ondravel_HintEffectPlayer
            {
                _EffectRoot = step._CoinRoot!,
                Pig = pig.Owner,
                _effectName = Ondravel_HintEffectPlayer.Hint,
                _FlyCoinEffectName = Ondravel_HintEffectPlayer.CoinFlight,
                _SymbolRank = parts.RankOf('W'),
                _PigBankSymbolRank = bankCoin,
                _getCoinDelayTime = 0.15f,
            }
        );
        // Each reel reports its own feature event, and one hint player answers for them all.
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(hints, static (h, place) => h.PlayAllHintEffect(place));
        // The win is read when the event comes, not when it is tied. With JpWin 0 the pig takes
        // the coin and moves up a stage here; with a win of 500 he just takes the coin.
        hints.OnSpecialEffectStop.To(pig, p =>
        {
            p.GetCoin();
            if (coins.JpWin <= 0)
                p.ActerUp(); // he spills them himself
        });
        parts.Spin._OnStart.To(coins, static (c, response) =>
        {
            // One that is being won grows no more.
            if (c.JpWin <= 0)
                c.Jackpots.ShowSavings(response.Bet);
        });
        // A bet without saved wilds counts as 0. PileOf turns the count into the pile that the pig
        // keeps, so another bet shows another pile.
        savings.Join(parts);
        savings.OnBet.To(pig, static (p, saved) => p.Keep(OndravelSheet.PileOf(saved.Int("wilds", 0))));
        // The coin game runs in a circle of events: the step starts it, its start makes the pig
        // play, and the end of his spray goes back to the game as SprayFinish.
        step.OnJpGame.To(coins.Play);
        coins.OnStart.To(pig, static p => p.PlayMoney());
        pig.OnSprayed.To(coins, static c => c.SprayFinish());
        // Titles for kinds 1 to 4, ondravelJackpot1 to ondravelJackpot4. The score player is kept
        // because the handlers below set and read its PigKind.
        var score = Announce(
            parts,
            step,
            Ondravel_BonusScorePlayer.Ondravel_BonusType.Jp,
            coins,
            [.. Enumerable.Range(1, 4).Select(static kind => $"ondravelJackpot{kind}")]
        );
        coins.OnScore.To(score, static (s, kind) => s.PigKind = kind);
        coins.OnScore.To(coins.Jackpots, static (j, kind) => j.PigKind = kind);
        // Reads the kind that OnScore has stored, so the game must raise OnScore before
        // OnScorePlayer; otherwise the pig would react to the kind of an earlier win.
        coins.OnScorePlayer.To(pig, (p, _) => p.CheckScoreAni(score.PigKind));
        coins.OnScorePlayer.To(coins, static (c, _) => c.JpStateLight());
        // The end of the coin game both clears the bonus amounts and lets the step go on. Without
        // the second the step would not hear that its game is over.
        coins.OnStop.To(coins.Jackpots, static j => j.ClearBonusScore());
        coins.OnStop.To(step, static s => s.JpGameFinish());

        // What was found has been celebrated already.
        step._OnStart.To(parts.Score, static (s, _) => s.WaitBigEffect = false);
        parts.Machine._OnAsked.To(parts.Score, static s => s.WaitBigEffect = true);
        // Free games have no bank and end here, so whatever must hold for both kinds of game
        // belongs above this line.
        if (step._PigBankAniPlayer is not { } bank)
            return;
        JoinBank(parts, pig, bank, hints, savings);
        // The bank itself runs the routine, which needs the pig as well; the handler is not static
        // because it captures him.
        step.OnPigBankGame.To(bank, (b, _) => b.Run(Break(pig, b)));
        Announce(parts, step, Ondravel_BonusScorePlayer.Ondravel_BonusType.PigBank, bank.PigBankGamePlayer, ["ondravel.bankWin"]);
        bank.PigBankGamePlayer.OnStop.To(step, static s => s.PigBankGameFinish());
    }

    /// <summary>Each game's win is celebrated by its own name.</summary>
    static Ondravel_BonusScorePlayer Announce(
        SlotParts parts,
        Ondravel_PigBankPlayer step,
        Ondravel_BonusScorePlayer.Ondravel_BonusType type,
        OndravelTable game,
        string[] titles
    )
    {
        // The clips are listed from found 4 down to found 1, so their index runs against the
        // number in the name.
        var own = parts.Theme.Sounds.Own;
        var score = step.Owner.Add(
            new Ondravel_BonusScorePlayer
            {
                Effect = parts.HighScore,
                _IsGameType = type,
                Titles = titles,
                audios = [own["found 4"], own["found 3"], own["found 2"], own["found 1"]],
            }
        );
        score.OnAudio.To(parts.Audio.AddSource($"{type}", HouseSounds.SoundGroup), static (s, clip) => s.PlayOnce(clip));
        // The win goes to the celebration, and its end goes back to the game as
        // StopHasTransitionEffect, so each waits for the other by events alone.
        game.OnScorePlayer.To(score, static (s, win) => s.PlayBasicEffect(win));
        score.OnStop.To(game, static g => g.StopHasTransitionEffect());
        return score;
    }

    /// <summary>The pig breaks the bank, whatever was missed of its coins.</summary>
    static IEnumerator<Wait> Break(Ondravel_PigPlayer pig, Ondravel_PigBankAniPlayer bank)
    {
        // Raises the hammer and waits until the pig has reached HammerLoop, so the bank does not
        // give way before he is ready. Then the bank goes to its largest size, whatever it held,
        // and is knocked.
        pig.PigHammer();
        yield return Wait.Until(() => pig.Ondra_Status == Ondravel_Status.HammerLoop);
        bank.ActerStatusUp();
        bank.Keep(OndravelSheet.Largest);
        bank.KnockPig();
    }

    /// <summary>The hammer that he has held up comes down.</summary>
    static IEnumerator<Wait> Strike(Ondravel_PigPlayer pig, Ondravel_PigBankGamePlayer banks)
    {
        pig.PigHammer();
        // A fixed time for the swing, where Break waits for a status. The length has to suit the
        // pig's hammer movement, or the effect ends too early or too late.
        yield return Wait.Seconds(0.45);
        banks.StopHammerEffect();
    }

    /// <summary>
    /// Called just when there is a bank, so none of its parameters is null-tested here.
    /// </summary>
    static void JoinBank(
        SlotParts parts,
        Ondravel_PigPlayer pig,
        Ondravel_PigBankAniPlayer bank,
        Ondravel_HintEffectPlayer hints,
        KeptPerBet savings
    )
    {
        var banks = bank.PigBankGamePlayer;
        parts.Machine.Backend._APIResultBackend.To(bank, static (b, reply) => b.SpinData = reply);
        // The win and its parts are handed over by their own events. The OnWin handler below reads
        // Win, so they must have come before it.
        bank.WinEvent.To(banks, static (b, win) => b.Win = win);
        bank.WinArrEvent.To(banks, static (b, all) => b.WinArray = all);
        parts.Spin._OnStop.To(hints, static (h, _) => h.PlayPigBankHintEffect());
        hints._PigBankHint.To(bank, static (b, cell) => b.GetCoin(cell));
        // With a win of 0 the banks are not set up, and the spin's result changes nothing on their
        // table.
        bank.OnWin.To(banks, static b =>
        {
            if (b.Win > 0)
                b.Initial();
        });
        banks.OnSelect.To(banks, b => b.Run(Strike(pig, b)));
        parts.Reconnect.LastRollEvent.To(bank, static (b, lastRoll) => b.ServerLastRollToPigBank(lastRoll));
        // A bet without saved coins counts as 0, and SizeOf turns the number into the size of the
        // bank, as PileOf does for the pig's pile.
        savings.OnBet.To(bank, static (b, saved) => b.Keep(OndravelSheet.SizeOf(saved.Int("coins", 0))));
    }

    static void Voice(SlotParts parts, Ondravel_PigBankPlayer step, Ondravel_PigPlayer pig)
    {
        var (source, own) = (parts.Audio.AddSource("Pig", HouseSounds.SoundGroup), parts.Theme.Sounds.Own);
        // In free games the bank is null, and these lines then tie nothing. The coin game and the
        // pig below are there in both cases.
        step._PigBankAniPlayer?.OnGetCoinAudio.To(source, s => s.PlayOnce(own["coin"]));
        step._PigBankAniPlayer?.OnPigFatAudio.To(source, s => s.PlayOnce(own["swell"]));
        step._PigBankAniPlayer?.OnPigKnock.To(source, s => s.PlayOnce(own["hammer"]));
        step.PigBankGamePlayer?.Board.OnTurn.To(source, (s, _) => s.PlayOnce(own["shards"]));
        step.BonusGamePlayer.OnListen.To(source, (s, _) => s.PlayOnce(own["swell"]));
        step.BonusGamePlayer.OnScore.To(source, (s, _) => s.PlayOnce(parts.Theme.Sounds.Win));
        // His bath goes on all the time, and is not to be heard above the rest.
        pig._OnAudio.To(source, (s, clip) =>
        {
            if (clip is not null)
                s.PlayOnce(clip, clip == own["splash"] ? 0.3f : 1);
        });
    }
}
