/*
 * Puts the title together: sheet, theme and picture by overrides, and the game itself in Build.
 * Build makes the players of the hold-and-spin feature, hands them to HoldSpin, and ties their
 * events to the volley, the step in which a fuse shoots at bursts and collects their worth. The
 * volley, the rocket launcher and the hints are shared objects: the feature, the coins and the
 * sounds must all get the same ones. They are therefore made first, and the events are tied at the
 * end.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The fireworks over the bay: bursts that stay in the sky, and a fuse that fires at the green ones.</summary>
sealed class KelvoroTitle : SlotTitle
{
    public override SlotSheet Sheet => KelvoroSheet.Sheet;

    protected override SlotTheme MakeTheme() => new KelvoroTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => KelvoroPicture.Paint(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        parts.Chain.Replace<LinePayResultsPlayer>(
            parts.Scene.Child("Lines").Add(new Kelvoro_LinePayResultsPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines })
        );
        KelvoroBay.AddBursts(parts.Scene, parts.IsFreeGame ? 0.5f : 1.8f);
        // These three are kept in variables because they are needed twice: HoldSpin gets them, and
        // events or looks are set on the same objects here.
        var (spin, fadein, looks) = (
            new Kelvoro_BonusGameSpinPlayer(),
            new Kelvoro_BonusFadeinPlayer(),
            new Kelvoro_BonusGameParameterChange()
        );
        var lasers = parts
            .Scene.Child("Volley")
            .Add(
                new Kelvoro_ZlaserRootManager
                {
                    Root = parts.Window.Show.EffectRoot,
                    Rocket = Look.Get("Kelvoro rocket", static () => new Sprite(90, 34, KelvoroSymbols.Flying)),
                }
            );
        // Every rocket takes a beam from this pool by name and uses it at once, so the pool has to
        // be in the scene before the first volley.
        Kelvoro_FIreLookAt.AddPool(parts.Scene);
        var hints = new Kelvoro_JpItemHintPlayer
        {
            _SpecialHintAudioData =
            [
                new(SlotModule_SymbolRank.ScatterA, parts.Theme.Sounds.Own["fuse"]),
                new(SlotModule_SymbolRank.Jackpot2, parts.Theme.Sounds.Own["burst"]),
            ],
            DiffSymbolRank = SlotModule_SymbolRank.ScatterA,
        };
        // The first volley aims at normal rolls, the second at emerald ones. Without
        // _OherDiffFireRoll the step would end after the first. The rank must be the one under
        // which the hints know the fuse; if they have no effect for it, nothing is shot at all.
        var volley = new Kelvoro_SpScattersPlay
        {
            Lasers = lasers,
            Hints = hints,
            _ScatterSymbolRank = SlotModule_SymbolRank.ScatterA,
            _FireRolls = KelvoroRollType.NormalRoll,
            _OherDiffFireRoll = KelvoroRollType.EmeraldRoll,
            _HintAniName = WinEffects.Hit,
            DelayShowSource = 0.4f,
        };
        // The copy made by "with" changes only the sprite; the identity that the machine holds
        // keeps its own.
        looks.BonusGameParameter =
        [
            parts.Machine.SlotModule_SymbolIdentities[SlotModule_SymbolRank.ScatterA] with
            {
                Sprite = parts.Theme.Symbol(KelvoroSymbols.Fuse),
            },
        ];
        HoldSpin.Build(
            parts,
            new()
            {
                Coins = KelvoroSheet.Coins,
                Ground = Palette.Of(0xA8C0C8),
                Sounds = KelvoroSounds.Bursts(),
                Others = [SlotModule_SymbolRank.Jackpot2, SlotModule_SymbolRank.ScatterA],
                Mark = Look.Get("Kelvoro mark", static () => Painting.Small(76, KelvoroSymbols.Rocket)),
                Herald = Look.Get("Kelvoro herald", static () => new Sprite(520, 260, KelvoroPicture.Dragon)),
            },
            new()
            {
                Data = new Kelvoro_BetLevelData(),
                Strips = new Kelvoro_ReelExtraParameter(),
                Value = static () => new Kelvoro_SymbolRankOtherSetting(),
                Reels = new Kelvoro_BonusGameSlotsMachine(),
                Result = new Kelvoro_BonusGameWindowSymbolResult(),
                Entry = new Kelvoro_BonusGameIntoPlayer(),
                Fadein = fadein,
                Player = new Kelvoro_BonusGamePlayer(),
                Spin = spin,
                Pay = new Kelvoro_BonusGamePayResultPlayer
                {
                    RollType = [CoinSheet.Chips, KelvoroSheet.EmeraldRoll, KelvoroSheet.FireRoll],
                },
                Jackpots = new Kelvoro_JackpotPlayer(),
                Jackpot = ValueItem.Build<Kelvoro_JpItemInfomation>,
                Hints = hints,
                Coin = (coin, value) =>
                {
                    // The volley raises these two events through the fuse's light, and they come
                    // back to it as numbers to show. With a prize of 50, of which 30 was shot from
                    // emerald bursts, ShowSource makes the fuse count up to 20 after the first
                    // volley, and OnSetSource to 50 after the second.
                    var light = new Kelvoro_JpHintImageSet { Coin = coin, Value = value };
                    light.ShowSource.To(volley, static v => v.ShowOwnWorth());
                    light.OnSetSource.To(volley, static (v, worth) => v.ShowWorth(worth));
                    return light;
                },
                Looks = looks,
                Herald = new Kelvoro_GordanDragonPlayer(),
                Tension = new Kelvoro_ListenReelAudioPlayer(),
                Stop = new Kelvoro_BonusGameSpinStopPlayer(),
                Check = new Kelvoro_BonusGameSpinAfterCheck(),
                Music = new Kelvoro_AudioPlayer(),
                ReelsSet = new Kelvoro_BonusGameReelsSet(),
                Back = new Kelvoro_ReelStartSpinTrunSymbol(),
                Lines = new Kelvoro_RandEngineCustomize
                {
                    Velmira_Customize = HoldSpinCustomize.Of(Sheet, static (level, lines) => new Orbisel_Customize(level, lines)),
                },
                After = [volley],
            }
        );
        // A fuse already on the board at this moment counts as lit and starts from its present
        // prize. Otherwise the count starts from 0, and the next fuse to land fires both volleys.
        fadein._BackgroundInit.To(volley, static (v, _) => v.Begin());
        // Takes the value off the symbols of the reel where an unlit fuse will stop, so that the
        // prize is not given away before the volleys have counted it up.
        spin._OnStart.To(volley, static (v, _) => v.HideSource());
        var source = parts.Audio.AddSource("Volley", HouseSounds.SoundGroup);
        // The event comes also when there was nothing to aim at. Targets are set before it is
        // raised, so rockets still counted as flying mean a real volley, and only that is heard.
        volley._OnPlayFire.To(source, (s, isSecond) =>
        {
            if (!lasers._IsAllFireEnd) // something is under way
                s.PlayOnce(parts.Theme.Sounds.Own["volley"], volume: isSecond ? 1 : 0.6f);
        });
        // Raised once for each rocket, so five targets give five bursts of sound.
        lasers._OnHit.To(source, (s, _) => s.PlayOnce(parts.Theme.Sounds.Own["burst"]));
    }
}
