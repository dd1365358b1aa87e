/*
 * Builds the respins of one title from a style and a set of parts, adds them to a machine and
 * joins them by events. Build configures the parts first and then calls its helpers, because
 * several of them read what was set before. When a spin has brought respins, Entry announces them
 * and starts Player; each respin's response then runs through a small chain of its own, and Player
 * tells Entry when all is over. Player, Pay and Entry wait for one another, so a handler that
 * reports the end of a step must be reached on every path. The coins, the needed number of them
 * and the held symbols are shared by the parts.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What makes one title's respins different from another's.</summary>
public sealed record HoldSpinStyle
{
    /// <summary>
    /// Its strip is what the cells turn over, and the number of its jackpots decides how many
    /// plates are built beside the machine.
    /// </summary>
    public required CoinSheet Coins { get; init; }

    /// <summary>
    /// The letters of its wins must be known to the machine, as they are turned into ranks; the
    /// order of its waiting sounds says which is heard at which number of coins.
    /// </summary>
    public required HoldSpinSounds Sounds { get; init; }

    /// <summary>Stands for a respin that is left.</summary>
    public required Sprite Mark { get; init; }

    /// <summary>Passes over the machine now and then, before the games.</summary>
    public required Sprite Herald { get; init; }

    /// <summary>Behind the cells that turn again.</summary>
    public SKColor Ground { get; init; } = new(90, 90, 110);

    /// <summary>What is held beside coins.</summary>
    public SlotModule_SymbolRank[] Others { get; init; } = [];
}

/// <summary>The respins' parts. A title gives its own.</summary>
public sealed record HoldSpinParts
{
    /// <summary>
    /// Some handlers reach it as HoldSpinData.Instance instead of through this property, so both
    /// must be the same object while the machine is shown.
    /// </summary>
    public required HoldSpinData Data { get; init; }

    public required HoldSpinStrips Strips { get; init; }

    /// <summary>Makes one for each symbol.</summary>
    public required Func<HoldSpinValue> Value { get; init; }

    /// <summary>
    /// Not given by the title but made with the record; what a title can change about it is the
    /// Value function, which is handed over in ShowValues.
    /// </summary>
    public HoldSpinValues Values { get; } = new();

    public required HoldSpinReels Reels { get; init; }

    /// <summary>Hands each respin's result to them.</summary>
    public required WindowSymbolResult Result { get; init; }

    /// <summary>
    /// A step of the machine's own chain. It announces the respins, raises their start, and holds
    /// the chain until Player has stopped or passed.
    /// </summary>
    public required HoldSpinEntry Entry { get; init; }

    public required HoldSpinFadein Fadein { get; init; }

    /// <summary>
    /// Goes from respin to respin. It is told by its methods ending in StopState that a turn, a
    /// changed number or a payment is done.
    /// </summary>
    public required HoldSpinPlayer Player { get; init; }

    public required HoldSpinTurn Spin { get; init; }

    /// <summary>
    /// Started by Player for the coins' payment, and answers it by stopping or passing.
    /// </summary>
    public required HoldSpinPay Pay { get; init; }

    public required HoldSpinJackpots Jackpots { get; init; }

    /// <summary>Builds the plate of one of them.</summary>
    public required Func<SceneObject, ValueLook, int, HoldSpinJackpot> Jackpot { get; init; }

    public required HoldSpinHints Hints { get; init; }

    /// <summary>With the pictures of the coin and of its value.</summary>
    public required Func<Image, Image, HoldSpinCoin> Coin { get; init; }

    public required HoldSpinLooks Looks { get; init; }

    public required HoldSpinHerald Herald { get; init; }

    public required HoldSpinTension Tension { get; init; }

    /// <summary>Stops the cells.</summary>
    public required HoldSpinStop Stop { get; init; }

    public required HoldSpinAfterCheck Check { get; init; }

    public required HoldSpinMusic Music { get; init; }

    public required HoldSpinReelsSet ReelsSet { get; init; }

    public required HoldSpinBackSymbols Back { get; init; }

    public required HoldSpinCustomize Lines { get; init; }

    /// <summary>What the title shows of a respin when its reels lie still.</summary>
    public SpinStep[] After { get; init; } = [];
}

/// <summary>Coins with a worth, respins in which they stay, and jackpots beside the machine.</summary>
public static class HoldSpin
{
    /// <summary>
    /// Names by which the audio finds a piece to start, fade or pause; the one that is registered
    /// and the one that is asked for must be the same.
    /// </summary>
    const string Music = "Music",
        Respins = "Respins";

    /// <summary>The jackpots, beside the machine on the left; the respins that are left, on the right.</summary>
    const float Left = -566,
        Right = 566;

    /// <summary>Adds it all to a machine, or to its free games: coins are held there, too.</summary>
    public static void Build(SlotParts parts, HoldSpinStyle style, HoldSpinParts own)
    {
        // All subscriptions are made in this call, so building twice with the same parts would let
        // each handler run twice.
        var item = parts.Scene.Child("Coins").Fill();
        var (data, reels, entry, player, pay, hints, jackpots) = (
            item.Add(own.Data),
            item.Add(own.Reels),
            item.Add(own.Entry),
            item.Add(own.Player),
            item.Add(own.Pay),
            item.Add(own.Hints),
            item.Add(own.Jackpots)
        );
        // The same array goes to the reels, looks, hints and jackpots, so that they agree on what
        // is held. Without other symbols in the style it has the coin alone.
        SlotModule_SymbolRank[] held = [SlotModule_SymbolRank.Jackpot, .. style.Others];
        (data.Coins, data.MinBonusItemNum) = (style.Coins, parts.Sheet[parts.Sheet.NumberOf(CoinSheet.Letter)].Fewest);
        (data.WinScoreRollJpId, data._JpMultiplier) = (jackpots._JpRollIndex, [.. Rooms.All.Select(static room => room.Ratio)]);
        (data.IntoSlotType, data.ExitSlotType) = (SlotType.BonusGame, parts.IsFreeGame ? SlotType.FreeGame : SlotType.MainGame);
        (reels.SlotModule_Reels, reels.Held) = (parts.Window.AddCellReels(parts.Theme, parts.Machine, out var cover), held);
        reels.FreeSpin = true;
        // Each letter gives one place, so the strip keeps its order and length. The open letter
        // isn't looked up as a symbol but becomes None.
        reels.Strip = [.. style.Coins.Strip.Select(letter => letter == CoinSheet.Open ? SlotModule_SymbolRank.None : parts.RankOf(letter))];
        reels.Cover = cover;
        cover.Active = false;
        // The first child of each cell's reel must carry an image, or building ends here with an
        // exception.
        foreach (var reel in reels.SlotModule_Reels)
            reel.Owner.Children[0].Get<Image>()!.Color = style.Ground;
        // Reads the coins from the data, and the cell reels and held symbols from the reels, so it
        // can't be called before these are set.
        ShowValues(parts, own);
        Dress(parts, item.Add(own.Looks), data, held);
        (hints.HintSymbolRank, hints.CheckSlotType) = (held, data.ExitSlotType);
        // Player and hints get one common root, so the hint effects of both lie in the same place
        // above the window.
        player._HintEffectRoot = hints._HintEffectRoot = parts.Window.Show.EffectRoot.Child("Coins").Fill();
        (jackpots.JpScatterRanks, jackpots.CurrentGameType) = (held, data.ExitSlotType);
        Effects.Add(parts.EffectPool, HoldSpinCoin.Name, coin => HoldSpinCoin.Build(coin, parts.Theme.Palette.Rays, own.Coin));
        Plates(parts, item, style, own);
        ShowLines(parts, style.Sounds);
        (pay.Show, pay._IsAllBonusWinWaitSec) = (parts.Window.Show, 2.2f);
        entry.Fadein = item.Add(own.Fadein);
        parts.Chain.After<ScatterPayResultsPlayer>(entry);
        parts.Chain.After<ScatterPayResultsPlayer>(item.Add(own.Check));
        own.Check.JPWinRanks = [SlotModule_SymbolRank.Jackpot];
        own.Check._OnBonusGamePlay.To(HoldSpinEntry.TakeUpCoins);
        parts.WhileTurning(Herald(parts, item.Add(own.Herald), style));
        // The needed number of coins was read from the sheet above; it decides for which counts
        // the tension gets an event.
        AwaitCoins(parts, item.Add(own.Tension), style.Sounds, data.MinBonusItemNum);

        parts.Machine._OnAsked.To(data, static d => d.SpinRandRibbon());
        parts.Spin._OnStart.To(data, static (d, response) => d.SpDataInit(response));
        parts.Machine._OnAsked.To(jackpots, static j => j.ResetData());
        parts.Machine._OnAsked.To(hints, static h => h.DespawnHintEffect());
        parts.Machine._OnAsked.To(hints, static h => h.ResetData());
        parts.Spin._OnStop.To(hints, static (h, _) => h.CheckHintEffectStop());
        // With 6 coins needed, 5 let the symbols leave their hint once the effects have stopped,
        // while 6 stay as they are because the respins are about to begin.
        hints._OnEffectStop.To(hints, static h =>
        {
            if (HoldSpinData.Instance.CoinCount < HoldSpinData.Instance.MinBonusItemNum)
                h.ExitAll();
        });
        player._OnEffectDespawn.To(hints, static h => h.DespawnHintEffect());
        pay._OnLightStart.To(hints, static (h, cell) => h.HintAnimatorSetTriggerExit(cell));
        pay._OnTotalWinStart.To(hints, static (h, _) => h.BlackHintEffect());
        jackpots._PlayHint.To(hints, static (h, reel) => h.PlayHint(reel));
        var landing = parts.Audio.AddSource("Coin", HouseSounds.SoundGroup);
        landing.Heaps = true;
        (hints.BonusItemAudio, hints.BonusItem6Audio) = (style.Sounds.BonusItemAudio, style.Sounds.BonusItem6Audio);
        hints.BonusBigItemAudio = style.Sounds.BonusBigItemAudio;
        hints._OnAudio.To(landing, static (source, clip) => source.PlayOnce(clip));
        // The machine's reels and the single cells are both listened to, so a jackpot is noticed
        // in a common spin as well as in a respin.
        foreach (var reel in parts.Machine.SlotModule_Reels.Concat(reels.SlotModule_Reels))
            reel._OnFeatureEvent.To(jackpots, static (j, place) => j.CheckJPWin(place));

        JoinRespins(parts, style, own);
        JoinPay(parts, style, own);
        // Comes last, so that Player.Play is subscribed to the start of the respins after the
        // music, the counter and the other handlers of that event.
        Resume(parts, own);
    }

    /// <summary>Of the symbols that have won on lines, one speaks for all.</summary>
    static void ShowLines(SlotParts parts, HoldSpinSounds sounds)
    {
        // The chain must have its HoldSpinLines by now; this only sets it up and gives it a voice.
        var (lines, voice) = (parts.Chain.Get<HoldSpinLines>(), parts.Audio.AddSource("Best symbol", HouseSounds.SoundGroup));
        (lines._WinEffectPlaySec, lines._Speed) = (1.2f, 1.5f);
        lines.Sounds = new()
        {
            _SortDescends = new()
            {
                _addScatterOrderByDescend = true,
                _SymbolAudios = [.. sounds.Wins.Select(win => new SymbolRankAudioClipPair(parts.RankOf(win.Letter), win.Clip.Prepare()))],
            },
            _DefaultClip = parts.Theme.Sounds.Win,
        };
        voice.Leads = true;
        lines._OnAudio.To(voice, static (v, clip) => v.PlayOnce(clip));
    }

    static void ShowValues(SlotParts parts, HoldSpinParts own)
    {
        var values = parts.Machine.Owner.Add(own.Values);
        own.Data.Strips = own.Strips;
        own.Strips.SpRank = [SlotModule_SymbolRank.Jackpot];
        // One name for each jackpot of the sheet. The values get the same list below, so data and
        // pictures can't differ in their number.
        own.Data._JpImageInfo = HoldSpinValues.NamesOf(own.Data.Coins.Jackpots.Length);
        values.AddTo(parts.Machine, own.Reels.SlotModule_Reels, own.Reels.Held, own.Data._JpImageInfo, own.Value);
        // SetBet isn't handed the bet, so the data is subscribed first and gets the new bet ahead
        // of the values that are written by it.
        parts.Machine.Owner.Get<BetLevelAPI>()!.OnBet.To(own.Data, static (d, bet) => d.Initialized(bet));
        parts.Machine.Owner.Get<BetLevelAPI>()!.OnBet.To(values, static (v, _) => v.SetBet());
        // Free games are played for the bet that has brought them.
        if (parts.IsFreeGame)
        {
            // Without a stored response an empty one is handed over, so the entry is set up in any
            // case.
            parts.Reconnect.WindowSymbolInitial.To(own.Entry, static (e, _) =>
                e.GameProxyFeatureGameInit(GameProxy.Instance.SlotModule_Response ?? new())
            );
            // Here the bet is taken from the spin and not from the bet buttons. The data must have
            // it before the jackpots set their base, as they are told no amount.
            own.Entry._OnGameEntry.To(own, static (o, spin) =>
            {
                o.Data.Initialized(spin.Bet);
                o.Jackpots.SetJpBase();
            });
        }

        parts.Machine._OnSymbolInitiated.To(static _ => HoldSpinValues.ShowAny());
    }

    static void Dress(SlotParts parts, HoldSpinLooks looks, HoldSpinData data, SlotModule_SymbolRank[] held)
    {
        (looks.Coins, looks.Light) = (held, parts.Theme.Palette.Rays);
        data.ChangeEFIcon.To(looks, static (l, level) => l.ChangeRank(level));
    }

    /// <summary>The last reels race while enough coins are within reach, and those that lie there tremble.</summary>
    static void AwaitCoins(SlotParts parts, HoldSpinTension tension, HoldSpinSounds sounds, int enough)
    {
        tension.CheckRank = SlotModule_SymbolRank.Jackpot;
        // Coins are cheered for one by one, whatever is still within reach. They lie on nearly every reel, and bring no scatter nearer.
        parts.Hints._scatterData =
        [
            .. parts.Hints._scatterData.Select(static kind =>
                kind.Counts(SlotModule_SymbolRank.Jackpot) ? new(SlotModule_SymbolRank.Zero, 0) : kind
            ),
        ];
        // The other symbols keep their rules in the new listener; only the coin's is dropped,
        // since the tension looks after coins.
        var rules = Array.FindAll(parts.Listen.ListenSymbolRankList, static rule => rule.ListenSymbolRank != SlotModule_SymbolRank.Jackpot);
        // The old listener has to go before its successor is added, or both would follow the same
        // reels. Handlers aren't carried over, so whoever wants to hear of waiting reels must
        // subscribe to the new one.
        parts.Listen.Remove();
        parts.Listen = parts.Machine.Owner.Add(new HoldSpinListen { ListenSymbolRankList = rules });
        parts.Listen._ReelListenPlay.To(tension, static (t, reel) => t.Play(reel));
        // With 6 coins needed, the counts 3, 4 and 5 get an event that makes the coins tremble.
        // With 3 or fewer needed there is none.
        for (var coins = 3; coins < enough; coins++)
            (tension._indexAndInvokes[coins] = new()).To(static _ => Tremble(true));
        var source = parts.Audio.AddSource("Coins awaited", HouseSounds.SoundGroup);
        source.Loops = true;
        // The first clip belongs to the count that is Missing coins short, and each further one to
        // a coin more: were 6 needed and Missing 2, the clips would go to 4 and 5. These counts
        // must have their event from the loop above.
        foreach (var (place, clip) in sounds.Listen.Select(static clip => clip.Prepare()).Index())
            tension
                ._indexAndInvokes[enough - HoldSpinListen.Missing + place]
                .To(source, (s, _) =>
                {
                    // One looping source serves all counts, so the clip of a higher count takes
                    // the place of the one before it.
                    s.Clip = clip;
                    s.Play();
                });
        parts.Listen._ReelListenStop.To(source, static (s, _) => s.Stop());
        parts.Spin._OnStop.To(static _ => Tremble(false));

        static void Tremble(bool on)
        {
            // Only coins begin to tremble, but every symbol is told to stop, so none goes on if
            // its rank has changed in between.
            foreach (var symbol in SlotsMachine.Instance.SlotModule_GetWindowSymbols())
                if (symbol.Rank == SlotModule_SymbolRank.Jackpot || !on)
                    symbol.Dance(on);
        }
    }

    static void Plates(SlotParts parts, SceneObject item, HoldSpinStyle style, HoldSpinParts own)
    {
        (own.Jackpots.GameID, own.Jackpots.PreSetScore) = (parts.Sheet.Id, true);
        // Each plate lies 65 below the one before: at 78, 13, -52 and so on. As they are 62 high,
        // 3 stay free between them.
        for (var tier = 0; tier < style.Coins.Jackpots.Length; tier++)
        {
            var value = own.Jackpot(
                item.Child($"Jackpot {tier}").At(Left, 78 - tier * 65, 142, 62),
                new($"jackpot{tier}", Plate(tier), HoldSpinValues.ColorOf(tier).Lighter(0.3f), SKColors.White),
                tier + 1
            );
            (value.JPWinIndex, value.Jackpots) = (tier + CoinSheet.Grand, own.Jackpots);
            PayTableUIControl.Explain(value.Owner);
        }

        // The starting amounts of the pools stand in until a bet sets the base and the server's
        // list is heard.
        own.Jackpots.SetDefaults([.. CoinSheet.Pools.Select(static pool => (double)pool.Start)]);
        parts.Machine.Owner.Get<BetLevelAPI>()!.OnBet.To(own.Jackpots, static (j, _) => j.SetJpBase());
        parts.Managers.Starter.OnStart.To(own.Jackpots, static j => JpInfoProxy.Instance.Hear(j.ServerJpList));
    }

    /// <summary>
    /// The tier is part of the name because the colour depends on it; under one common name the
    /// plates couldn't be told apart.
    /// </summary>
    static Sprite Plate(int tier) => Look.Get($"coin jackpot {tier}", () => new Sprite(142, 62, canvas =>
            {
                // Lies 3 inside the sprite on all sides, which leaves room for the golden edge
                // drawn around it at the end.
                var (area, color) = (SKRect.Create(3, 3, 136, 56), HoldSpinValues.ColorOf(tier));
                canvas.FillDown(area, 16, color.Lighter(0.25f), color.Darker(0.75f), color.Darker(0.3f));
                canvas.Fill(SKRect.Create(9, 26, 124, 28), 11, SKColors.Black.WithAlpha(120));
                canvas.Shine(area, 4);
                canvas.GoldEdge(area, 16, 3);
            }));

    static void JoinRespins(SlotParts parts, HoldSpinStyle style, HoldSpinParts own)
    {
        var (entry, player, audio) = (own.Entry, own.Player, parts.Audio);
        // Lights the places that the response names for its respins, which FeatureOf must be able
        // to find.
        entry._OnBonusGameFadeinEffect.To(parts.Window.Show, static (show, response) => show.Light(FeatureOf(response).Position));
        entry._OnBonusGameFadeinEffect.To(audio, static (a, _) => a.Play(GameAudioList.FeatureGame));
        entry._OnBonusGameFadein.To(parts.HighScore, static (effect, response) =>
            effect.Play(FeatureOf(response).PlayTimes, new BigWinEvent("hold.won", 0, 0.8f, Rank: 0))
        );
        // This end is also subscribed to by Pay for its total. Both are told whenever any such
        // show ends, so each must bear to hear of one that wasn't its own.
        parts.HighScore.OnEnd.To(entry, static e => e.BgFadeinIsStopState());
        // The coins lie in the light on the reels, which are about to make place.
        own.Fadein._BackgroundInit.To(parts.Window.Show, static (show, _) => show.Clear());
        entry._OnBonusGameStart.To(own.Hints, static (h, _) => h.ForgetSymbols());
        entry._OnBonusGameStart.To(player, static (p, _) => p.ShouldBonusGameInitState(true));
        // The strips promise much only when the start of the respins has asked for it; any other
        // setting up leaves the values alone.
        player._BonusGameInit.To(own, static o =>
        {
            if (o.Player._ShouldBonusGameInit)
                o.Values.PromiseMuch();
        });

        // The whole place changes with the reels.
        var backdrop = parts.Scene.FindObject("Backdrop")!.Get<Image>()!;
        // The respins use the backdrop of free games. At their end the place's own returns, which
        // within free games is the same picture.
        own.Fadein._BackgroundInit.To(_ => backdrop.Sprite = parts.Theme.Backdrop(isFreeGame: true));
        entry._OnBonusGameStop.To(_ => backdrop.Sprite = parts.Theme.Backdrop(parts.IsFreeGame));
        own.Fadein._BackgroundInit.To(own.Looks, static (l, _) => l.ChangeToBonusGame());
        entry._OnBonusGameStop.To(own.Looks, static (l, _) => l.ExitBonusGame());

        var music = audio.AddSource(Respins, HouseSounds.MusicGroup);
        (music.Clip, music.Loops) = (style.Sounds.Music.Prepare(), true);
        // Registered under the name that the start and the pause below ask for.
        audio.Owner.Add(own.Music)._CustomizedAudios = [own.Music.Of(Respins, music)];
        (own.Music._IncreaseSpeed, own.Music._DecreaseSpeed) = (0.027f, 0.017f);
        entry._OnBonusGameStart.To(audio, static (a, _) => a.FadeOutAndPauseCustomizedAudio(Music));
        entry._OnBonusGameStart.To(own.Music, static (m, _) => m.StartCustomizedAudio(Respins));
        // The coins ring along with it, until their sum is counted.
        own.Pay._OnTotalWinStart.To(own.Music, static (m, _) => m.PauseCustomizedAudio(Respins));
        Counter(parts, style, own);

        var spin = parts.Scene.Child("Respin").Add(own.Spin);
        (spin._StartSpinDuration, spin._StopSpinDuration, spin._LoopDuration, spin._FinalDuration) = (0.02f, 0.11f, 0.45f, 0.35f);
        // A respin's result is handed to the cells before they turn, and the title's own steps
        // follow in the order of After once they lie still.
        var chain = new SpinChain().Add(spin.Owner.Add(own.Result)).Add(spin);
        foreach (var step in own.After)
            chain.Add(spin.Owner.Add(step));
        spin._OnReelStop.To(spin.Owner.Add(own.Stop), static (s, response) => s.Play(response));
        own.Stop._SpinPlayer = spin;
        // Subscribed ahead of the chain, so that its steps find the data of this respin and not of
        // the last one.
        own.Reels._SlotModule_OnSpin.To(own.Data, static (d, response) => d.SpDataInit(response));
        own.Reels._SlotModule_OnSpin.To(chain.Play);
        // Tells Player that this respin has gone through the chain, so that it can go on to the
        // payment or the next turn.
        chain.Join(_ => player.IsBonusSpinStopState());
        // A player in a hurry is so for one respin.
        player._OnBonusStart.To(parts.Bridge, static (b, _) => b.SpinPlayerSkip = b.SlotsMachineSkip = false);
        // But whoever lets automatic spins run fast need not see each coin paid.
        player._OnScoreEffectPlay.To(parts.Bridge, static (b, _) =>
            b.SlotsMachineSkip |= AutoSpiner.Instance is { isInAutoSpinState: true, SkipType: not AutoSpiner.Normal }
        );
        parts.Bridge.OnSpinPlayerSkip.To(spin, static (s, skip) => s.Skip = skip);
        spin._OnStart.To(audio, static (a, _) => a.Play(GameAudioList.SpinReel));
        spin._OnStop.To(audio, static (a, _) => a.Stop(GameAudioList.SpinReel));
        own.Reels.ReelsSet = spin.Owner.Add(own.ReelsSet);
        spin.Owner.Add(own.Back);
        // The loop's variable is new for each cell, so each handler keeps its own reel. The sound
        // goes by the reel's index, the symbols behind by its place.
        foreach (var reel in own.Reels.SlotModule_Reels)
        {
            reel._OnFeatureEvent.To(audio, (a, _) => a.PlayReelStopAudio(reel.ReelIndex));
            reel._OnSpinStart.To(own.Back, (b, _) => b.BackSymbolInit(reel.Place));
        }

        var engine = parts.Machine.Owner.Get<RandEngineProxy>()!;
        engine.hasRandEngineCostomize = true;
        engine.RandEngineCostomize.To(spin.Owner.Add(own.Lines), static l => l.SetMaxLineNum());
        // After a failed request the entry stops the spins; its event below then enters the scene
        // anew instead of going on with a respin that has no result.
        parts.Machine.Backend.ApiError.To(entry, static e => e.StopFreeGameSpin());
        entry._OnFreeGameControllerSpinStop.To(static () => SlotScene.EnterAgain(ShortCuter.Instance));
    }

    /// <summary>
    /// Takes the first result that stands for respins. Without one, Array.Find gives only a
    /// default, so call it just for responses that have brought respins.
    /// </summary>
    static SlotModule_FeatureGameResult FeatureOf(SlotModule_SlotsResponse response) =>
        Array.Find(response.FeatureGameResult, static result => result.FeatureID == SlotModule_FeatureGameResult.BonusGame);

    /// <summary>The respins that are left: as a number, and one by one.</summary>
    static void Counter(SlotParts parts, HoldSpinStyle style, HoldSpinParts own)
    {
        // Marks there are, in two rows of three. More respins than that are told by the number
        // alone.
        const int most = 6;
        var box = parts.Scene.Child("Respins left").At(Right, -44, 140, 250);
        box.AsPanel(parts.Theme.Palette);
        box.Child("Name").At(0, 98, 122, 30).Write("", Styles.Small.Sized(18)).Speak("hold.left");
        var left = box.Child("Left").At(0, 50, 120, 80).Write("", Styles.Title.Sized(66));
        var total = box.Child("Total").At(0, 4, 122, 24).Write("", Styles.Small.Sized(17));
        own.Player._SetTotalTimes.To(total, static (label, times) => label.Text = Wording.Format("hold.of", times));
        // The remainder gives the column and the quotient the row: place 4 lies at 0 in the
        // middle, and at -76 in the second row.
        var marks = Enumerable
            .Range(0, most)
            .Select(place => box.Child("Mark").At((place % 3 - 1) * 40, -34 - place / 3 * 42, 38, 38).Draw(style.Mark))
            .ToArray();
        box.Active = false;
        own.Entry._OnBonusGameStart.To(box, static (b, _) => b.Active = true);
        own.Entry._OnBonusGameStop.To(box, static (b, _) => b.Active = false);
        own.Player._OnBonusStart.To(Show);
        // The number before is read back from the label, so it has to be taken before Show writes
        // the new one. From 1 to 3 the number swells, from 3 to 2 it doesn't; an empty label
        // counts as no gain. Player waits for IsTimeSetStopState, so both branches lead to it, at
        // once or after the swelling.
        own.Player._SetCurrentTimes.To(times =>
        {
            var isMore = int.TryParse(left.Text, out var before) && times > before;
            Show(times);
            if (isMore && box.ActiveInTree && !SlotsMachine.Instance.Skip)
                own.Player.Run(Swell());
            else
                own.Player.IsTimeSetStopState();
        });

        void Show(int times)
        {
            left.Text = $"{times}";
            // With 2 left, two marks are bright, the third is pale and the rest can't be seen. The
            // first three places always show, as bright or pale marks.
            for (var place = 0; place < most; place++)
                marks[place].Alpha =
                    place < times ? 1
                    : place < 3 ? 0.2f
                    : 0;
        }

        // Answers Player only when the movement is over, so the next turn doesn't begin under a
        // swelling number.
        IEnumerator<Wait> Swell()
        {
            yield return Wait.For(Motions.Pulse(0.25f).Over(left.Owner, 0.4));
            own.Player.IsTimeSetStopState();
        }
    }

    static void JoinPay(SlotParts parts, HoldSpinStyle style, HoldSpinParts own)
    {
        var (pay, player, bridge) = (own.Pay, own.Player, parts.Bridge);
        // Hands the payment to Pay. Stopping and passing both answer Player below, so it also goes
        // on when there was nothing to show.
        player._OnScoreEffectPlay.To(pay.Player);
        pay._OnStop.To(player, static (p, _) => p.IsScoreEffectStopState());
        pay._OnPass.To(player, static (p, _) => p.IsScoreEffectStopState());
        // Whoever begins to hurry needn't look at this coin any longer.
        bridge.OnSlotsMachineSkip.To(pay, static (p, skip) =>
        {
            if (skip)
                p.IsExplodEffectStopState();
        });
        var notice = parts.Window.Show.EffectRoot.Child("Full").At(0, 0, 860, 172);
        notice.Add(new Group { Layer = SlotWindow.ShowLayer + 1, Touchable = false }); // the last coin still swells as it comes
        notice.Draw(
            Look.Get("Full window", static () =>
                new Sprite(860, 172, static canvas => canvas.Glow(SKRect.Create(44, 24, 772, 124), 60, SKColors.Black.WithAlpha(215), 16))
            )
        );
        notice.Child("Text").Fill(10, 10, 10, 10).Write("", Styles.Title.Sized(54)).Speak("hold.full");
        notice.Active = false;
        pay._AllBonusWin.To(notice, static n => n.Active = true);
        pay._AllBonusWin.To(parts.Window.Show, static show =>
            EffectPool.Instance.GetEffect(Effects.Confetti, show.EffectRoot, show.EffectRoot).Play()
        );
        pay._AllBonusWinStop.To(notice, static n => n.Active = false);
        // Each coin adds its own prize to the bar, so the count grows coin by coin and reaches the
        // sum with the last one.
        pay._OnScorePlay.To(bridge, static (b, cell, prize) =>
        {
            b.CurrentFrame.Get<DynamicEffectPlayer>()!.PlayMoveEffect(SlotsMachine.Instance.SymbolAt(cell).Owner);
            b.DoubleCounterPlayAdd(prize);
        });
        // Holds the cells paid in this round, each once. Their number chooses the sound, so it
        // must be emptied when a new payment starts.
        var (sound, paid) = (parts.Audio.AddSource("Paid", HouseSounds.SoundGroup), new HashSet<int>());
        sound.Heaps = true;
        pay._AllBonusWin.To(sound, s => s.PlayOnce(parts.Theme.Sounds.LargeWin));
        pay._OnStart.To(_ => paid.Clear());
        // A coin that is paid twice sounds alike both times.
        pay._OnScorePlay.To(sound, (s, cell, _) =>
        {
            // A set ignores a cell that it has already: cells 4, 4 and 9 ask for the sounds 0, 0
            // and 1.
            paid.Add(cell);
            s.PlayOnce(style.Sounds.CoinAfter(paid.Count - 1));
        });
        // It is heard together with the count.
        pay._OnTotalWinJP.To(sound, s => s.PlayOnce(parts.Theme.Sounds.LargeWin, volume: 0.5f));
        pay._OnTotalWinStart.To(parts.HighScore, (effect, win) =>
        {
            // Takes the last level whose share of the bet is reached, which needs the levels to go
            // from small to large. At a bet of 100 and levels of 10 and 20 bets, a win of 1500
            // gets the first. A win below them all is still shown, for 2 seconds at rank 1.
            var level = Array.FindLast(parts.Score._BigWinEvent, level => level.Times * (player.CurrentResponse?.Bet ?? 0) <= win);
            effect.Play(win, new BigWinEvent("hold.total", 1, level?.Seconds ?? 2, level?.Rank ?? 1));
        });
        parts.HighScore.OnEnd.To(pay, static p => p.IsTotalWinEffectStopState());

        // What the coins have paid was celebrated already.
        own.Entry._OnBonusGameStop.To(parts.Score, static (s, _) => s.WaitBigEffect = false);
        // Switched on again with every new spin, as the end of respins has switched it off.
        parts.Machine._OnAsked.To(parts.Score, static s => s.WaitBigEffect = true);
    }

    /// <summary>Respins that the player had left go on as soon as he is back.</summary>
    static void Resume(SlotParts parts, HoldSpinParts own)
    {
        var reconnect = parts.Reconnect;
        reconnect._OnBonusGameReconnect.To(parts.Managers.Curtain, static (c, _) => c.Open());
        reconnect._OnBonusGameReconnect.To(parts.Button, static (b, _) => b.State = SpinButton.Stop);
        reconnect._OnBonusGameReconnect.To(own.Entry, static (e, lastRoll) => e.ReconeectInitialDictionary(lastRoll));
        // A last roll without the field counts as 0 and is taken up here, so that its coins are
        // shown with their worth again.
        reconnect.SymbolInitialLastRollEvent.To(own.Entry, static (e, lastRoll) =>
        {
            // Respins that the last spin leads to by itself are still to be announced.
            if (lastRoll.Int("bgRemainder", 0) < 1)
                e.ReconeectInitialDictionary(lastRoll);
        });
        own.Entry._OnBonusGameReconnectInit.To(own.Jackpots, static (j, _) => j.ReconnectSetJpScore());
        own.Entry._OnBonusGameStop.To(own.Jackpots, static (j, _) => j.ClearBonusScore());
        // The respins begin when all else hears of them.
        own.Entry._OnBonusGameStart.To(own.Player.Play);
        // Whether Player has played or had nothing to play, Entry must hear of it, as it holds the
        // machine's chain until then.
        own.Player._OnStop.To(own.Entry, static (e, _) => e.BgIsStopState());
        own.Player._OnPass.To(own.Entry, static (e, _) => e.BgIsStopState());
    }

    /// <summary>Passes over the machine with light and sparks.</summary>
    static HoldSpinHerald Herald(SlotParts parts, HoldSpinHerald herald, HoldSpinStyle style)
    {
        Effects.Add(parts.EffectPool, HoldSpinHerald.Dragon, item =>
        {
            // The clip finds these children by their names, so they must agree with those in
            // Passing. Light and trail hang on the flight and travel with it, while only the
            // figure swings.
            var (flight, size) = (item.Child("Flight").At(0, 0, style.Herald.Size.X, style.Herald.Size.Y), style.Herald.Size);
            flight.Glow("Light", size.X * 1.7f, size.Y * 1.7f, parts.Theme.Palette.Rays.WithAlpha(190));
            flight.Add(new Burst(BurstStyles.Trail)).Stream(90);
            flight.Child("Figure").Fill().Draw(style.Herald);
            item.PlayOnce(new AnimationEffect(), Effects.Once(Passing));
        });
        (herald.DragonPlayProb, herald.WaitEffectStop) = (0.4f, true);
        herald.EffectRoot = parts.Scene.Child("Herald").At(0, 10);
        herald.EffectRoot.Add(new Group { Layer = 35 });
        var sound = parts.Audio.AddSource("Herald", HouseSounds.SoundGroup);
        sound.Leads = true;
        herald._OnEffectStart.To(sound, (s, _) => s.PlayOnce(style.Sounds.Herald));
        herald._OnEffectStart.To(herald, static (h, _) => h.GordanDragonEffectPlayer(HoldSpinHerald.Dragon));
        // The herald is set to wait for its effect, so it has to be told of the end.
        herald._OnEffectStop.To(herald, static h => h.WaitEffectStopState());
        return herald;
    }

    /// <summary>
    /// Begins 980 to the left and ends as far to the right, well beyond the plates at 566, and
    /// sinks or rises by 140 on its way through the middle.
    /// </summary>
    static readonly Clip Passing = new Clip(2.2f)
        .Move("Flight", Motions.Cross(-980, -70, 980, 70, Eases.InOut))
        .Move("Figure", Motions.Swing(6));
}
