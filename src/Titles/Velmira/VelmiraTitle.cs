/*
 * Ties the title together: its sheet, its theme, its picture and the parts it adds to the scene.
 * Build swaps in its own player for line wins, adds the puppet, hands HoldSpin.Build the looks and
 * components of the bonus game, and then connects that game with the curtains and their sounds.
 * The connections come last because they need the objects made before.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The puppet theatre: medals that stay pinned, and three curtains between the player and more of them.</summary>
sealed class VelmiraTitle : SlotTitle
{
    public override SlotSheet Sheet => VelmiraSheet.Sheet;

    protected override SlotTheme MakeTheme() => new VelmiraTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => VelmiraPicture.Paint(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        // Takes the place of the ordinary player in the chain, and works on the window's own Show
        // and Lines.
        parts.Chain.Replace<LinePayResultsPlayer>(
            parts.Scene.Child("Lines").Add(new Velmira_LinePayResultsPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines })
        );
        VelmiraStage.AddPuppet(parts.Scene);
        // Both are kept in variables because they are needed twice: the player goes into the set
        // of components below, and afterwards the two are connected with each other.
        var (player, curtains) = (new Velmira_BonusGamePlayer(), Velmira_BonusGameTimeAddSelectPlayer.Build(parts.Scene));
        // After the parts come two sets: first what the medals look and sound like, then the
        // components that play the bonus game.
        HoldSpin.Build(
            parts,
            new()
            {
                Coins = VelmiraSheet.Coins,
                Sounds = VelmiraSounds.Medals(),
                Ground = Palette.Of(0x8A3A5A),
                Mark = Look.Get("Velmira mark", static () => Painting.Small(76, VelmiraSymbols.Rosette)),
                Herald = Look.Get("Velmira herald", static () => new Sprite(380, 420, VelmiraPicture.Dragon)),
            },
            new()
            {
                Data = new Velmira_BetLevelData
                {
                    velmiraPayTable =
                    [
                        .. Rooms.All.Select(static room => new Velmira_BetLevelData.VelmiraPayTable(
                            room.Number,
                            VelmiraBill.Of(room.Number)
                        )),
                    ],
                },
                Strips = new Velmira_ReelExtraParameter(),
                Value = static () => new Velmira_SymbolRankOtherSetting(),
                Reels = new Velmira_BonusGameSlotsMachine(),
                Result = new Velmira_BonusGameWindowSymbolResult(),
                Entry = new Velmira_BonusGameIntoPlayer(),
                Fadein = new Velmira_BonusFadeinPlayer(),
                Player = player,
                Spin = new Velmira_BonusGameSpinPlayer(),
                Pay = new Velmira_BonusGamePayResultPlayer(),
                Jackpots = new Velmira_JackpotPlayer(),
                Jackpot = ValueItem.Build<Velmira_JpItemInfomation>,
                Hints = new Velmira_JpItemHintPlayer(),
                Coin = static (coin, value) => new Velmiar_JpHintImageSet { Coin = coin, Value = value },
                Looks = new Velmira_BonusGameParameterChange(),
                Herald = new Velmira_GordanDragonPlayer(),
                Tension = new Velmira_ListenReelAudioPlayer(),
                Stop = new Velmira_BonusGameSpinStopPlayer(),
                Check = new Velmira_BonusGameSpinAfterCheck(),
                Music = new Velmira_AudioPlayer(),
                ReelsSet = new Velmira_BonusGameReelsSet(),
                Back = new Velmira_ReelStartSpinTrunSymbol(),
                Lines = new Velmira_RandEngineCustomize
                {
                    Velmira_Customize = HoldSpinCustomize.Of(Sheet, static (level, lines) => new Velmira_Customize(level, lines)),
                },
            }
        );
        // The bonus game and the curtains know each other only through these two events. The first
        // opens the choice, and the second tells the player that the choice is over.
        player._OnTimeAddSelect.To(curtains, static (c, _) => c.Play());
        curtains._OnStop.To(player, static p => p.IsTimeAddSelectStopState());
        var source = parts.Audio.AddSource("Curtains", HouseSounds.SoundGroup);
        // The sound is looked up when the event comes, not while building. The names "ask" and
        // "curtain" must therefore match those among the theme's own sounds.
        curtains._OnStart.To(source, s => s.PlayOnce(parts.Theme.Sounds.Own["ask"]));
        curtains.Board.OnTurn.To(source, (s, _) => s.PlayOnce(parts.Theme.Sounds.Own["curtain"]));
    }
}
