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
        var guard = parts
            .Scene.Child("Large")
            .Add(
                new Ondravel_NoFlawPlayer
                {
                    Large = new(parts.RankOf('S'), SlotTheme.Cell * 1.12f, new(48, -38)),
                    _WinRoot = parts.Window.Show.EffectRoot,
                }
            );
        parts.Machine._OnAsked.To(guard, static g => g.StepBack());
        parts.Features._OnFeatureEffect.To(guard, static (g, cell) => g.ChangeSymbolIndexToReelIndex(cell));
        parts.Hints._OnHintSpecialEffect.To(guard, static (g, reel) => g.CheckHintSymbol(reel));
        parts.Chain.Get<ScatterPayResultsPlayer>()._OnStart.To(guard, static (g, _) => g.WinPlayerToReelIndex());
        Ondravel_RankChangeTexture.AddEffects(parts.EffectPool);
        Ondravel_HintEffectPlayer.AddEffects(parts.EffectPool);
        SlotModule_SymbolRank[] gilded = [.. "DHLP".Select(letter => parts.RankOf(letter))];
        var bets = parts.Machine.Owner.Get<BetLevelAPI>()!;
        var crown = parts.Window.Crown;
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
        var jackpots = row.Owner.Add(new Ondravel_JackpotProxy { Row = row, Savings = savings });
        var looks = row.Owner.Add(
            new Ondravel_RankChangeTexture
            {
                Ranks = gilded,
                ondravel_JpInfomations = row.Items,
                Scene = parts.Scene,
            }
        );
        bets.OnBet.To(jackpots, static (j, bet) => j.SetJpBase(bet));
        bets.OnBet.To(looks, static (l, _) => l.Initial());

        var own = parts.Theme.Sounds.Own;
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
            parts.Reconnect.OnReady.To(jackpots, static j => j.SetJpBase(GameProxy.Instance.FreeGameBet));
            parts.Reconnect.OnReady.To(looks, static l => l.Initial());
        }
        else
            savings.OnBet.To(jackpots, static (j, _) => j.SetJpBase(PayTable.Instance.Bet));

        var coins = Ondravel_BonusGamePlayer.Build(parts, jackpots);
        jackpots._BonusGamePlayer = coins;
        var step = parts
            .Scene.Child("Savings")
            .Add(
                new Ondravel_PigBankPlayer
                {
                    Pig = pig,
                    _PigBankAniPlayer = parts.IsFreeGame ? null : Ondravel_PigBankAniPlayer.Build(parts),
                    PigBankGamePlayer = parts.IsFreeGame ? null : Ondravel_PigBankGamePlayer.Build(parts.Scene),
                    BonusGamePlayer = coins,
                }
            );
        parts.Chain.After<ScatterPayResultsPlayer>(step);
        Join(parts, step, savings);
        Voice(parts, step);
    }

    static void Join(SlotParts parts, Ondravel_PigBankPlayer step, KeptPerBet savings)
    {
        var (pig, coins) = (step.Pig, step.BonusGamePlayer);
        parts.Spin._OnStart.To(coins, static (c, response) => c.SpinData = response.sp);
        parts.Spin._OnStart.To(pig, static (p, response) => p.SpinData = response.sp);
        // The pools may know of the win before the player does.
        parts.Spin._OnStart.To(coins.Jackpots, static (j, _) => j.SetBonusPauseScore());
        var hints = step.Owner.Add(
            new Ondravel_HintEffectPlayer
            {
                _EffectRoot = parts.Window.Show.EffectRoot,
                Pig = pig.Owner,
                _SymbolRank = parts.RankOf('W'),
            }
        );
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(hints, static (h, place) => h.PlayAllHintEffect(place));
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
                c.Jackpots.SetJpBase(response.Bet);
        });
        savings.Join(parts);
        savings.OnBet.To(pig, static (p, saved) => p.Keep(OndravelSheet.PileOf(saved.Int("wilds", 0))));
        var score = step.Owner.Add(new Ondravel_BonusScorePlayer { Effect = parts.HighScore });
        coins.OnScorePlayer.To(score, (s, win) => Announce(s, win, coins.ScoreJpKind));
        score.OnStop.To(coins, static c => c.StopHasTransitionEffect());
        coins.OnStop.To(step, static s => s.JpGameFinish());

        // What was found has been celebrated already.
        step._OnStart.To(parts.Score, static (s, _) => s.WaitBigEffect = false);
        parts.Machine._OnAsked.To(parts.Score, static s => s.WaitBigEffect = true);
        if (step is not { _PigBankAniPlayer: { } bank, PigBankGamePlayer: { } banks })
            return;
        JoinBank(parts, pig, bank, banks, hints, savings);
        banks.OnScorePlayer.To(score, static (s, win) => Announce(s, win, 0));
        score.OnStop.To(banks, static b => b.StopHasTransitionEffect());
        banks.OnStop.To(step, static s => s.PigBankGameFinish());
    }

    /// <param name="kind">The jackpot; 0 for the bank.</param>
    static void Announce(Ondravel_BonusScorePlayer score, double win, int kind)
    {
        score.PigKind = kind;
        score.PlayBasicEffect(win);
    }

    /// <summary>The hammer that he has held up comes down.</summary>
    static IEnumerator<Wait> Strike(Ondravel_PigPlayer pig, Ondravel_PigBankGamePlayer banks)
    {
        pig.PigHammer();
        yield return Wait.Seconds(0.45);
        banks.StopHammerEffect();
    }

    static void JoinBank(
        SlotParts parts,
        Ondravel_PigPlayer pig,
        Ondravel_PigBankAniPlayer bank,
        Ondravel_PigBankGamePlayer banks,
        Ondravel_HintEffectPlayer hints,
        KeptPerBet savings
    )
    {
        parts.Spin._OnStart.To(bank, static (b, response) => b.SpinData = response.sp);
        bank.WinEvent.To(banks, static (b, win) => b.Win = win);
        bank.WinArrEvent.To(banks, static (b, all) => b.WinArray = all);
        hints._PigBankHint.To(bank, static (b, cell) => b.GetCoin(cell));
        banks.OnSelect.To(banks, b => b.Run(Strike(pig, b)));
        parts.Reconnect.LastRollEvent.To(bank, static (b, lastRoll) => b.ServerLastRollToPigBank(lastRoll));
        savings.OnBet.To(bank, static (b, saved) => b.Keep(OndravelSheet.SizeOf(saved.Int("coins", 0))));
    }

    static void Voice(SlotParts parts, Ondravel_PigBankPlayer step)
    {
        var (source, own) = (parts.Audio.AddSource("Pig", HouseSounds.SoundGroup), parts.Theme.Sounds.Own);
        step._PigBankAniPlayer?.OnGetCoinAudio.To(source, s => s.PlayOnce(own["coin"]));
        step._PigBankAniPlayer?.OnPigFatAudio.To(source, s => s.PlayOnce(own["swell"]));
        step._PigBankAniPlayer?.OnPigKnock.To(source, s => s.PlayOnce(own["hammer"]));
        step.PigBankGamePlayer?.Board.OnTurn.To(source, (s, _) => s.PlayOnce(own["shards"]));
        step.BonusGamePlayer.OnListen.To(source, (s, _) => s.PlayOnce(own["swell"]));
        step.BonusGamePlayer.OnScore.To(source, (s, _) => s.PlayOnce(parts.Theme.Sounds.Win));
        // His bath goes on all the time, and is not to be heard above the rest.
        step.Pig._OnAudio.To(source, (s, clip) => s.PlayOnce(clip, clip == own["splash"] ? 0.3f : 1));
    }
}
