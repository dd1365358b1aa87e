/*
 * Puts one slot title together: its sheet, theme and picture and, in Build, the players that run
 * its games. Build swaps the line-win player, hooks the landing hints to the reels and hands a set
 * of title-specific players to HoldSpin.Build. The drum step and the respin player are made before
 * that call, because the setup takes both and the wiring after it joins them: the drum tells the
 * player its new counts, and the player tells the drum when they have been shown.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The race on the jade river: suns that stay on the water, and the drum that drives the boats on.</summary>
sealed class SunoletTitle : SlotTitle
{
    public override SlotSheet Sheet => SunoletSheet.Sheet;

    protected override SlotTheme MakeTheme() => new SunoletTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => SunoletPicture.Paint(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        parts.Chain.Replace<LinePayResultsPlayer>(
            parts.Scene.Child("Lines").Add(new Sunolet_LinePayResultsPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines })
        );
        SunoletRiver.AddBoat(parts.Scene);
        var hints = parts
            .Scene.Child("Hints")
            .Add(
                new Sunolet_NormalHintPlayer
                {
                    _HintEffectRoot = parts.Window.Show.EffectRoot,
                    NormalSymbolHintRank = [new(SlotModule_SymbolRank.WildAll)],
                }
            );
        // The place that the reel hands over is the index that HintRoot uses in ReelsInOrder.
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(hints, static (h, place) => h.HintRoot(place));
        // Sparkles that have not ended by themselves are cleared here; nothing else in this wiring
        // calls DespawnAllEffect.
        parts.Machine._OnAsked.To(hints, static h => h.DespawnAllEffect());
        var player = new Sunolet_BonusGamePlayer();
        // Acts only when the window holds a ScatterA: it waits 0.25 s, plays the effects and tells
        // the counts, and waits 0.5 s more once the effects have ended.
        var drum = new Sunolet_AddBGCount
        {
            _EffectRoot = parts.Window.Show.EffectRoot,
            _AddCountRank = SlotModule_SymbolRank.ScatterA,
            _WaitAddCountTime = 0.25f,
            _WaitTime = 0.5f,
        };
        // The with expression copies the identity and changes only its sprite, so the machine's
        // own entry stays as it was. The rank is read from the drum, which keeps the changed look
        // and the step that reacts to it on one symbol.
        var looks = new Sunolet_BonusGameParameterChange
        {
            BonusGameParameter =
            [
                parts.Machine.SlotModule_SymbolIdentities[drum._AddCountRank] with
                {
                    Sprite = parts.Theme.Symbol(SunoletSymbols.OneMore),
                },
            ],
        };
        HoldSpin.Build(
            parts,
            new()
            {
                Coins = SunoletSheet.Coins,
                Sounds = SunoletSounds.Suns(),
                Ground = Palette.Of(0x3A8A74),
                Mark = Look.Get("Sunolet mark", static () => Painting.Small(76, SunoletSymbols.Face)),
                Herald = Look.Get("Sunolet herald", static () => new Sprite(520, 230, SunoletPicture.Boat) { Margin = 20 }),
            },
            new()
            {
                Data = new Sunolet_BetLevelData(),
                Strips = new Sunolet_ReelExtraParameter(),
                Value = static () => new Sunolet_SymbolRankOtherSetting(),
                Reels = new Sunolet_BonusGameSlotsMachine(),
                Result = new Sunolet_BonusGameWindowSymbolResult(),
                Entry = new Sunolet_BonusGameIntoPlayer(),
                Fadein = new Sunolet_BonusFadeinPlayer(),
                Player = player,
                Spin = new Sunolet_BonusGameSpinPlayer(),
                Pay = new Sunolet_BonusGamePayResultPlayer(),
                Jackpots = new Sunolet_JackpotPlayer(),
                Jackpot = ValueItem.Build<Sunolet_JpItemInfomation>,
                Hints = new Sunolet_JpItemHintPlayer(),
                Coin = static (coin, value) => new Sunolet_JpHintImageSet { Coin = coin, Value = value },
                Looks = looks,
                Herald = new Sunolet_GordanDragonPlayer(),
                Tension = new Sunolet_ListenReelAudioPlayer(),
                Stop = new Sunolet_BonusGameSpinStopPlayer(),
                Check = new Sunolet_BonusGameSpinAfterCheck(),
                Music = new Sunolet_AudioPlayer(),
                ReelsSet = new Sunolet_BonusGameReelsSet(),
                Back = new Sunolet_ReelStartSpinTrunSymbol(),
                Lines = new Sunolet_RandEngineCustomize
                {
                    Velmira_Customize = HoldSpinCustomize.Of(Sheet, static (level, lines) => new Sunolet_Customize(level, lines)),
                },
                After = [drum],
            }
        );
        // The drum raises the total before the current count: with Times at 3 and Rounds at 5, the
        // player gets 3 + 5 = 8 and then 3.
        drum._AddCurrentTime.To(player._SetCurrentTimes.Raise);
        drum._AddTotoalTime.To(player._SetTotalTimes.Raise);
        // The drum's step holds after telling the current count until this call releases it;
        // without the link the spin would not go on.
        player._OnTimeSetStop.To(drum, static d => d.IsAddTimeFinish());
        drum._OnStart.To(parts.Audio.AddSource("Drum", HouseSounds.SoundGroup), (source, _) =>
            source.PlayOnce(parts.Theme.Sounds.Own["drum"])
        );
    }
}
