/*
 * Sets up the observatory title: the base class gets its sheet, theme and lobby picture from the
 * overrides, and Build fits out the scene from the given parts. Build first puts the title's own
 * line player into the chain, then adds the planets to the scene, and last hands everything for
 * the hold-and-spin game to HoldSpin.Build. That call is where the title's many small classes
 * meet; none of them is reached from anywhere else here.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The observatory at night: planets that stay in orbit, and three moons that count.</summary>
sealed class OrbiselTitle : SlotTitle
{
    public override SlotSheet Sheet => OrbiselSheet.Sheet;

    protected override SlotTheme MakeTheme() => new OrbiselTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => OrbiselPicture.Paint(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        // Add returns the new player, so it already hangs under "Lines" when the chain receives
        // it. It shares Show and Lines with the window instead of having its own.
        parts.Chain.Replace<LinePayResultsPlayer>(
            parts.Scene.Child("Lines").Add(new Orbisel_LinePayResultsPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines })
        );
        OrbiselDome.AddPlanets(parts.Scene);
        // The first object holds look and sounds, the second the data and players, and Herald
        // occurs in both: a sprite in the first, its player in the second. Value and Coin are
        // functions that make a new object at each call, while a player such as Spin is one object
        // made here.
        HoldSpin.Build(
            parts,
            new()
            {
                Coins = OrbiselSheet.Coins,
                Sounds = OrbiselSounds.Planets(),
                Ground = Palette.Of(0x5A50A8),
                Mark = Look.Get("Orbisel mark", static () => Painting.Small(76, OrbiselSymbols.Moon)),
                Herald = Look.Get("Orbisel herald", static () => new Sprite(460, 220, OrbiselPicture.Comet)),
            },
            new()
            {
                Data = new Orbisel_BetLevelData(),
                Strips = new Orbisel_ReelExtraParameter(),
                Value = static () => new Orbisel_SymbolRankOtherSetting(),
                Reels = new Orbisel_BonusGameSlotsMachine(),
                Result = new Orbisel_BonusGameWindowSymbolResult(),
                Entry = new Orbisel_BonusGameIntoPlayer(),
                Fadein = new Orbisel_BonusFadeinPlayer(),
                Player = new Orbisel_BonusGamePlayer(),
                Spin = new Orbisel_BonusGameSpinPlayer(),
                Pay = new Orbisel_BonusGamePayResultPlayer(),
                Jackpots = new Orbisel_JackpotPlayer(),
                Jackpot = ValueItem.Build<Orbisel_JpItemInfomation>,
                Hints = new Orbisel_JpItemHintPlayer(),
                Coin = static (coin, value) => new Orbisel_JpHintImageSet { Coin = coin, Value = value },
                Looks = new Orbisel_BonusGameParameterChange(),
                Herald = new Orbisel_GordanDragonPlayer(),
                Tension = new Orbisel_ListenReelAudioPlayer(),
                Stop = new Orbisel_BonusGameSpinStopPlayer(),
                Check = new Orbisel_BonusGameSpinAfterCheck(),
                Music = new Orbisel_AudioPlayer(),
                ReelsSet = new Orbisel_BonusGameReelsSet(),
                Back = new Orbisel_ReelStartSpinTrunSymbol(),
                Lines = new Orbisel_RandEngineCustomize
                {
                    Velmira_Customize = HoldSpinCustomize.Of(Sheet, static (level, lines) => new Orbisel_Customize(level, lines)),
                },
            }
        );
    }
}
