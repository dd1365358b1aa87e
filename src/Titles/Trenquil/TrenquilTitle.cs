/*
 * Builds the tile game on top of the shared slot: it registers the flower symbols, describes the
 * pooled tile and wires a Trenquil_MahjongController to the spin. When a spin starts, its response
 * is stored and the old tiles go; new ones are laid while the reels turn, and they are turned over
 * after the window change step. The controller raises events on the way, and the handlers here
 * answer with sounds, the ready hand banner and, in free games, the multiplier. The banner holds
 * up the opening until it calls EndListenWait.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the tea garden has: tiles on all cells, a ready hand, and rain.</summary>
public sealed class TrenquilTitle : SlotTitle
{
    const string Tile = "TrenquilTile",
        Open = "Open",
        QuickOpen = "QuickOpen",
        ScatterOut = "ScatterOut",
        End = "End";

    static readonly BurstStyle Rain = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [Palette.Of(0xE8F4F4)],
        Size = 11,
        Life = 1.1f,
        Speed = 760,
        Angle = 262,
        Spread = 2,
        Gravity = 0,
        Spin = 0,
        StaysBehind = true,
        Area = new Vector2(1400, 20),
    };

    /// <summary>
    /// Takes from Rain what it does not set itself, such as the missing gravity and the area, so a
    /// change there reaches both. It must stay below Rain, because static fields are set in the
    /// order of the text.
    /// </summary>
    static readonly BurstStyle Steam = Rain with
    {
        Sprite = Look.Light,
        Colors = [Palette.Of(0xFFFCE8)],
        Size = 130,
        Life = 5,
        Speed = 36,
        Angle = 90,
        Spread = 20,
    };

    /// <summary>
    /// One controller serves all tiles, while each tile has a state machine of its own. Lay runs on
    /// into Closed and Open into Shown; the triggers sent by Trenquil_MahjongController do the
    /// rest. End keeps the back hidden, so that an open tile does not look closed while it fades.
    /// The tile despawns itself after 0.15 of the 0.16 seconds, since the controller empties its
    /// list as soon as it has sent the trigger.
    /// </summary>
    static readonly Controller Turning = new Controller()
        .State("Lay", new Clip(0.22f).Move(Motions.Slide(0, 90, ease: Eases.Out)).Move(Motions.Fade(0, 1)).Move("Face", Motions.Fade(0, 0)))
        .State("Closed", new Clip(1, loops: true).Move("Face", Motions.Fade(0, 0)))
        .State("Open", new Clip(0.2f).Move("Back", static (pose, share) => pose.Scale(1 - share, 1)).Move("Face", Motions.Fade(0, 1)))
        .State("Shown", new Clip(1, loops: true).Move("Back", Motions.Fade(0, 0)))
        .State("Out", new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
        .State(
            "End",
            new Clip(0.16f)
                .Move("Back", Motions.Fade(0, 0))
                .Move(Motions.Fade(1, 0))
                .At<AnimationEffect>(0.15f, static tile => tile.Despawn())
        )
        .On(QuickOpen, to: "Shown")
        .On(Open, to: "Open")
        .On(ScatterOut, to: "Out")
        .On(End, to: "End")
        .AtEnd(from: "Lay", to: "Closed")
        .AtEnd(from: "Open", to: "Shown");

    public override SlotSheet Sheet => TrenquilSheet.Sheet;

    protected override SlotTheme MakeTheme() => new TrenquilTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Save();
        canvas.Translate(0, -6);
        canvas.RotateDegrees(-8);
        canvas.Glow(SKRect.Create(-66, -76, 140, 172), 20, SKColors.Black.WithAlpha(130), 10);
        // The green body lies 8 units to the right of the white face and 8 below it, and the strip
        // left uncovered gives the tile its thickness.
        canvas.FillDown(SKRect.Create(-62, -72, 132, 164), 18, Palette.Of(0x8AD0A0), Palette.Of(0x1E5A3E));
        canvas.FillDown(SKRect.Create(-70, -80, 132, 164), 18, SKColors.White, TrenquilSymbols.Bone, Palette.Of(0xD8D0B0));
        canvas.Thing(-4, 0, 0.98f, 0, TrenquilSymbols.Ink, static c => TrenquilSymbols.Paint(c, '1'));
        // Ends the shift and the tilt of the tile, so that the umbrella is placed in the upright
        // space of the figure.
        canvas.Restore();
        canvas.Thing(62, 40, 0.62f, 12, TrenquilSymbols.Ink, TrenquilSymbols.Umbrella);
    }

    public override void Build(SlotParts parts)
    {
        var (own, item, machine, audio) = (parts.Theme.Sounds.Own, parts.Scene.Child("Tea"), parts.Machine, parts.Audio);
        parts
            .Scene.FindObject("Backdrop")!
            .Child("Weather")
            .At(0, parts.IsFreeGame ? -300 : 380)
            .Add(new Burst(parts.IsFreeGame ? Steam : Rain, 260))
            .Stream(parts.IsFreeGame ? 5 : 130);
        // Asks for the ranks with a copy of the sheet that holds only the flowers, each as a
        // scatter. The loop below pairs ranks and letters by position, so both must keep the same
        // order.
        var flowers = RandEngineProxy.ServerSymbolRank(
            Sheet with
            {
                Symbols = [.. TrenquilSymbols.Flowers.Select(static letter => new SlotSymbol(letter, SymbolKind.Scatter))],
            }
        );
        foreach (var (letter, rank) in TrenquilSymbols.Flowers.Zip(flowers))
            machine.SlotModule_SymbolIdentities[rank] = SlotModule_SymbolIdentity.Of(
                rank,
                parts.Theme.Symbol(letter),
                parts.Theme.Rolling(letter)
            );
        // Runs after the flowers are added, so that they get a tile too: the controller reads the
        // effect's name from the symbol in each cell.
        foreach (var symbol in machine.SlotModule_SymbolIdentities.Values)
            symbol.OtherEffectName = Tile;
        // Joins the flower ranks with a bitwise or, because the controller renames the server's
        // one flower after its reel, and a window can hold several of these names at once.
        var flower = flowers.Take(TrenquilSymbols.Flowers.Length).Aggregate(static (all, rank) => all | rank);
        parts.Chain.Get<LinePayResultsPlayer>().ScatterSymbolRank = flower;
        parts.Chain.Get<ScatterPayResultsPlayer>().ScatterSymbolRank = flower;
        // Nothing is known before the tiles are turned.
        (parts.Listen.ListenSymbolRankList, parts.Hints._scatterData) = ([], []);
        // Below the tiles the reels stop unseen, so nobody has to wait for one after the other.
        parts.Spin._StopSpinDuration = 0;

        // The pool hands out tiles under this name. The children must be called Face and Back,
        // since the clips of Turning move them by these names.
        Effects.Add(parts.EffectPool, Tile, static tile =>
        {
            tile.Size = SlotTheme.Cell;
            tile.Child("Face").Fill().Draw(TrenquilGarden.Face);
            // It opens to the left, and what lies below it is uncovered from the right.
            var back = tile.Child("Back");
            back.Pivot = new Vector2(0, 0.5f);
            // The pivot is on the left edge, so the back is placed half a cell left of the middle
            // to cover the whole face.
            back.At(-SlotTheme.Cell.X / 2, 0, SlotTheme.Cell.X, SlotTheme.Cell.Y).Draw(TrenquilGarden.Back);
            tile.Add(new StateMachine { Controller = Turning });
            tile.Add(new AnimationEffect());
        });
        // The four keys must be the triggers that Turning listens to. The root fills the Reels
        // object, because the controller places a tile by the anchored position of its reel. The
        // time between two tiles keeps its default of 0.1 seconds.
        var tiles = item.Add(
            new Trenquil_MahjongController
            {
                _spinPlayer = parts.Spin,
                _mahjongRoot = parts.Window.Owner.FindObject("Reels")!.Child("Tiles").Fill(),
                _openKey = Open,
                _quickOpen = QuickOpen,
                _scatterOut = ScatterOut,
                _endKey = End,
                _openFinalWait = 0.25f,
                _listenFinalWait = 0.4f,
                _endWait = 0.15f,
            }
        );
        foreach (var (name, clip) in own)
            audio.Add(name, HouseSounds.SoundGroup, clip);

        parts.Reconnect.WindowSymbolInitial.To(tiles, static (t, window) => t.InitSlotsMachine(window));
        machine._OnSymbolInitiated.To(tiles, static (t, window) => t.SymbolInit(window));
        // The response has to be stored before the steps below run: laying, turning and the
        // multiplier all read it.
        parts.Spin._OnStart.To(tiles, static (t, response) => t.SetResponse(response));
        parts.Spin._OnStart.To(tiles, static t => t.EndMahjong());
        parts.WhileTurning(item.Child("Lay").Add(new Trenquil_MahjongPlayer { Show = () => Lay(tiles, audio) }));
        parts.Chain.After<WindowChangePlayer>(item.Child("Open").Add(new Trenquil_MahjongPlayer { Show = () => Turn(tiles) }));
        parts.Features._OnStartResponse.To(tiles, static t => t.ScatterEffectClose());

        var (found, turned, hand) = (0, 0, audio.AddSource("Hand", HouseSounds.SoundGroup));
        // Both counts live on between spins in these handlers, so without the reset the flowers of
        // the last spin would count again.
        tiles._OnStartOpen.To(() => (found, turned) = (0, 0));
        // The pitch steps through 0.92, 1.02, 1.12, 0.97 and 1.07, then starts over. The hint
        // counts each flower, but sounds only while three are still possible. A first flower on
        // the fourth reel has index 2 and gives 1 + 4 - 1 - 2 = 2, so it stays silent; on the
        // third reel it gives 3 and is heard.
        tiles._OnOpenRankEvent.To(rank =>
        {
            // Fifteen in a row, and no two neighbours alike.
            hand.Pitch = 0.92f + turned++ * 2 % 5 * 0.05f;
            hand.PlayOnce(own["turn"]);
            // It may still be one of three: on this reel, and on each after it, one more can lie.
            if (
                Array.IndexOf(tiles._scatterRank, rank) is >= 0 and var reel
                && ++found + tiles._scatterRank.Length - 1 - reel >= tiles._listenCount
            )
                audio.PlayHintAudio(found - 1, SlotModule_SymbolRank.ScatterA, parts.Spin.Skip);
        });
        ShowReadyHand(parts, tiles);
        if (parts.IsFreeGame)
            ShowTimes(parts, item, tiles);
    }

    /// <summary>
    /// The flowers are renamed first, because SetMahjong copies the ranks of the response to the
    /// symbols of reels that lie still. The wait is a little longer than the 0.22 seconds in which
    /// a tile slides in.
    /// </summary>
    static IEnumerator<Wait> Lay(Trenquil_MahjongController tiles, AudioManager audio)
    {
        tiles.ChangeScatter();
        tiles.SetMahjong();
        audio.PlayCustomizedAudio("lay");
        tiles.SetMultiple();
        yield return Wait.Seconds(0.24f);
    }

    /// <summary>
    /// The opening runs as a routine of the controller, and this step only waits for its end, the
    /// pause for a ready hand included. Later steps of the chain thus find all tiles turned.
    /// </summary>
    static IEnumerator<Wait> Turn(Trenquil_MahjongController tiles)
    {
        tiles.OpenMahjong();
        yield return Wait.Until(() => !tiles.IsShowing);
    }

    /// <summary>The light goes to the last reel, where the fourth flower may lie.</summary>
    static void ShowReadyHand(SlotParts parts, Trenquil_MahjongController tiles)
    {
        var banner = parts.Scene.Child("Ready").At(0, 40, 700, 120).Write("", Styles.Title.Sized(80)).Speak("trenquil.ready").Owner;
        banner.Add(new Group { Layer = SlotWindow.ShowLayer + 1, Touchable = false });
        banner.Active = false;
        tiles._OnListen.To(hasWon => tiles.Run(HoldBreath(hasWon)));

        // The opening stands still until EndListenWait is called at the end, so each way through
        // this routine has to reach it.
        IEnumerator<Wait> HoldBreath(bool hasWon)
        {
            banner.Active = true;
            parts.Window.Await(parts.Machine.SlotModule_ReelCount - 1, true);
            parts.Audio.PlayCustomizedAudio("ready");
            yield return Wait.For(Motions.Pop().Over(banner, 0.4));
            // At most two pulses of 0.6 seconds; a skip is noticed only between them and does not
            // cut one short.
            for (var breath = 0; breath < 2 && !parts.Spin.Skip; breath++)
                yield return Wait.For(Motions.Pulse().Over(banner, 0.6));
            banner.Active = false;
            parts.Window.Await(parts.Machine.SlotModule_ReelCount - 1, false);
            if (!hasWon)
                parts.Audio.PlayCustomizedAudio("missed");
            tiles.EndListenWait();
        }
    }

    /// <summary>How often the wins of this turn count, and that another one follows.</summary>
    static void ShowTimes(SlotParts parts, SceneObject item, Trenquil_MahjongController tiles)
    {
        var times = parts.Scene.Child("Times").At(-500, 262, 120, 60).Write("", Styles.Title.Sized(46));
        // The number arrives through SetMultiple while the tiles are being laid, before any is
        // turned. A count of 0 is shown as ×1.
        tiles._OnMultiple.To(times, static (label, count) => label.Text = $"×{Math.Max(count, 1)}");
        var again = item.Add(new Trenquil_FGRespinCheck());
        // Both events lead to the same check, which raises _OnReSpin only if the response holds a
        // line win; the sound and the pulse below depend on that.
        parts.Chain.Get<ScatterPayResultsPlayer>()._OnPass.To(again, static (a, response) => a.ReSpinCheck(response));
        parts.Chain.Get<ScatterPayResultsPlayer>()._OnStop.To(again, static (a, response) => a.ReSpinCheck(response));
        again._OnReSpin.To(parts.Audio, static a => a.PlayCustomizedAudio("again"));
        again._OnReSpin.To(again, a => a.Run(Motions.Pulse(0.5f).Over(times.Owner, 0.5)));
    }
}
