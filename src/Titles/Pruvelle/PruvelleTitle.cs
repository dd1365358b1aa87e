/*
 * Builds what sets the Pruvelle slot apart, mainly by creating players and joining them through
 * events. Build places a small jar reel beside the window, a jackpot board above it, and a wasp
 * that may fly in while the reels turn. A spin start clears the jar and turns its reel; later the
 * stop player reports a symbol, which drives the hint and the sound, and the features step may
 * then play the jar's win. BuildBonus sets up the shelf game, where the end of a round leads to
 * the jackpot player and from there to the next round. Effects are found by name, so AddEffects
 * registers the same constants that the players receive.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the jam kitchen has: a sixth reel on which a jar fills, a wasp that knows when, and a shelf with a light.
/// </summary>
public sealed class PruvelleTitle : SlotTitle
{
    /// <summary>
    /// These names tie two places together: AddEffects registers an effect under each, and Build
    /// hands the same constants to the jar controller and to the wasp's flight player.
    /// </summary>
    const string Hint = "PruvelleHint",
        Loop = "PruvelleLoop",
        Win = "PruvelleWin",
        Wasp = "PruvelleWasp";

    const float Tile = 84;

    public override SlotSheet Sheet => PruvelleSheet.Sheet;

    protected override SlotTheme MakeTheme() => new PruvelleTheme();

    /// <summary>
    /// Layers are painted from back to front. The backdrop covers the given size before ToFigure
    /// changes the coordinates for the rest. The glow of radius 84 and the disc of radius 76 share
    /// the centre (0, -10), which leaves a rim of light 8 wide; the plum comes last and overlaps
    /// the jar.
    /// </summary>
    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -94, 168, 168), 84, Palette.Of(0xFFE08A), 20);
        canvas.FillDown(SKRect.Create(-76, -86, 152, 152), 76, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xFFB84A));
        canvas.Thing(0, 0, 1.2f, 0, PruvelleSymbols.Ink, static c => PruvelleSymbols.Jar(c, 3));
        canvas.Thing(62, 40, 0.5f, 12, PruvelleSymbols.Ink, PruvelleSymbols.Plum);
    }

    public override void Build(SlotParts parts)
    {
        // The effects enter the pool before the players that ask for them by name are made.
        AddEffects(parts.EffectPool);
        var (window, own, item) = (parts.Window.Owner, parts.Theme.Sounds.Own, parts.Scene.Child("Jar"));
        // The window moves to x -62 and shrinks to 92 percent, which makes room for the jar at x
        // 459. Its height above the centre and its own size are kept, so a change here has to be
        // weighed against the jar's place.
        window.At(-62, window.AnchoredPosition.Y, window.Size.X, window.Size.Y);
        window.LocalScale = new Vector3(0.92f);
        var above = parts.Window.Show.EffectRoot;
        item.At(459, -6, 122, 176);
        item.Draw(Painting.Frame("Pruvelle", parts.IsFreeGame, new Vector2(122, 176), PruvelleKitchen.Frame));
        // The inset of 20 on each side turns the 122 by 176 frame into a cell of 82 by 136, the
        // very size given to the reel below. Change the three together.
        var cell = item.Child("Cell").Fill(20, 20, 20, 20);
        cell.Draw(parts.Theme.Reel(parts.IsFreeGame));
        var reel = item.Child("Reel").At(0, 0, 82, 136).Add(new SmallReel { Face = PruvelleTheme.Jar, Faces = PruvelleSheet.Jars });
        var times = item.Child("Times").At(0, -28, 80, 60).Write("", Styles.Title.Sized(44));
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var jar = item.Add(
            new Pruvelle_ReelBonusController
            {
                _effectRoot = above,
                _reel = reel,
                _targetSymbol = PruvelleSheet.FullJar,
                _effectName = Loop,
                _timesBonusHintEffectName = Hint,
                _timesBonusWinEffectName = Win,
                _symbolTimesText = times,
            }
        );
        // The jar's stop is chained behind SpinPlayer, so its symbol is reported as a step of its
        // own after the main spin.
        var stop = item.Child("Stop").Add(new Pruvelle_JarPlayer { Reel = reel });
        parts.Chain.After<SpinPlayer>(stop);
        // A new spin wipes what the last one left: the looping steam goes, -1 stands for no
        // symbol, and the jar loses the darkening that a line win may have put on it.
        parts.Spin._OnStart.To(jar, static (j, _) =>
        {
            j.DespawnLoopEffect();
            j.SpinStopBonus(-1);
            j.White();
        });
        parts.Spin._OnStart.To(reel, static (r, _) => r.StartSpin());
        // After a reconnect the reel is first set to the object of the last roll, read from the
        // "fg" or "mg" part with 0 if there is none. CheckSymbol comes second because it judges
        // what has just been put there.
        parts.Reconnect.SymbolInitialLastRollEvent.To(jar, (j, lastRoll) =>
        {
            reel.Initialize(Sp.Of(lastRoll, parts.IsFreeGame ? "fg" : "mg").Int("obj", 0));
            j.CheckSymbol();
        });
        // The controller must know the symbol before Hint is called, so SpinStopBonus comes first.
        stop._OnSymbol.To(jar, static (j, symbol) =>
        {
            j.SpinStopBonus(symbol);
            j.Hint();
        });
        stop._OnSymbol.To(source, (s, symbol) => s.PlayOnce(own[symbol == PruvelleSheet.FullJar ? "full" : "jar"]));
        // Line wins darken the jar while they play and their stop brings it back; the spin start
        // also calls White, which covers a show that is cut short.
        parts.Chain.Get<LinePayResultsPlayer>()._OnStart.To(jar, static (j, _) => j.Dark());
        parts.Chain.Get<LinePayResultsPlayer>()._OnStop.To(jar, static (j, _) => j.White());
        parts.Features._hasOtherEffect = true;
        // Each path ends in one StopOtherEffect, which lets the features go on. With an empty
        // Position and a win from the jar, the call waits for that win to stop. With, say, three
        // positions the && never reaches jar.Win(), and the step ends at once; it also ends at
        // once when Win returns null.
        parts.Features._OnOtherEffect.To(parts.Features, (features, response) =>
        {
            // What the reels have brought, their symbols have shown.
            if (response.FeatureGameResult[response.FeatureGameResultIndex].Position.Length == 0 && jar.Win() is { } shown)
                shown.OnStop.Add(features.StopOtherEffect);
            else
                features.StopOtherEffect();
        });

        // What the shelf may bring hangs above the jar that leads there.
        var plums = parts.Scene.Child("Plums").At(459, 161, 190, 136);
        plums.Draw(Board(190, 136));
        plums.Child("Name").At(0, 46, 170, 26).Write("", Styles.Golden.Sized(18)).Speak("pruvelle.plums");
        // One value look is made per pool of the sheet, and the pool's index picks its tone. A
        // further pool therefore needs a further entry in JackpotPlates.Tones.
        InGameJackpotPlayer.Build(
            parts,
            plums.Child("Jackpots").At(0, -14, 166, 88),
            [
                .. Sheet.Pools.Select(
                    static (_, place) =>
                        new ValueLook("", Look.JackpotPlate(JackpotPlates.Tones[place]), PruvelleSymbols.Gold, SKColors.White)
                ),
            ],
            upright: true
        );

        // The wasp smells a full jar before anybody sees it.
        var wasp = item.Child("Wasp").Add(new Pruvelle_SpPlayer());
        // The wasp belongs to the time in which the reels turn. When it plays, it buzzes, sets the
        // stop player's suspense to TooEarly and starts the flight, so the tease is set before the
        // jar stops.
        parts.WhileTurning(wasp);
        wasp._OnPlay.To(source, (s, _) => s.PlayOnce(own["wasp"]));
        wasp._OnPlay.To(stop, static (s, _) => s.Suspense = Tease.TooEarly);
        var flight = reel.Owner.Add(new GameEffectPlayer { _EffectName = Wasp, _EffectRoot = above });
        wasp._OnPlay.To(flight, static (f, _) => f.Play());
        // The wasp's wait is released by the end of its flight. Without this link the turning
        // would have no signal that the flight is over.
        flight._OnStop.To(wasp, static w => w.EndWait());
    }

    /// <summary>
    /// Wires the shelf game as a circle: mari shows a round, its end goes to the jackpot player,
    /// and that player's end goes to next, which Lead has joined to mari and the rounds controller.
    /// </summary>
    public override void BuildBonus(BonusParts parts, int number)
    {
        var (item, sounds) = (parts.Scene.Child("Shelf").Fill(), parts.Theme.Sounds);
        var mari = item.Add(new BonusMari { Look = Shelf(sounds) });
        mari.Build(parts);
        var rounds = item.Add(new Pruvelle_BonusGameController { Backend = parts.Backend });
        var next = item.Add(new Pruvelle_BonusNextPlayer());
        var jackpot = item.Add(
            new Pruvelle_MariJackpotPlayer
            {
                Reels = mari.Pays,
                _PlayEffectTime = 2,
                _specailEffect = true,
                _SpecialDelayTime = 2.2f,
            }
        );
        mari.Lead(parts, rounds, next);
        // The reply is checked for a jackpot when it arrives, ahead of the round end that calls
        // Play, so the jackpot player already knows whether it has something to show.
        parts.Backend._APIResultBackend.To(jackpot, static (j, reply) => j.CheckPvJP(reply));
        mari._OnRoundEnd.To(jackpot, static (j, bonus) => j.Play(bonus));
        // The jackpot player can finish in two ways, by stopping or by passing. Both must lead to
        // next, or a round that ends in the other way would leave the game standing.
        foreach (var end in (SlotModule_BonusResponseEvent[])[jackpot._OnStop, jackpot._OnPass])
            end.To(next, static (n, bonus) => n.Play(bonus));

        var banner = item.Child("Plums").At(0, 0, 760, 250);
        banner.Child("Rays").At(0, 0).Draw(Look.Sunburst).IsLight = true;
        banner.Child("Board").Fill().Draw(Board(760, 250));
        banner.Child("Word").At(0, 46, 720, 100).Write("", Styles.Title.Sized(74)).Speak("pruvelle.plums");
        var amount = banner.Child("Amount").At(0, -54, 720, 90).Write("", Styles.Golden.Sized(70));
        // The banner is built whole and then hidden; the jackpot's effect stop shows it and the
        // jackpot's stop hides it again.
        banner.Active = false;
        var voice = item.Child("Jackpot").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        jackpot._OnPlay.To(voice, (v, _) => v.PlayOnce(sounds.LargeWin));
        // The prize show runs in parallel: the banner pops for 0.5 seconds while the amount counts
        // from 0 to the prize in 1.1. EndWait hangs on the count, so the jackpot player is held
        // until the full sum can be read.
        jackpot._OnEffectStop.To(prize =>
        {
            voice.PlayOnce(sounds.Own["plums"]);
            banner.Active = true;
            jackpot.Run(Motions.Pop().Over(banner, 0.5));
            jackpot.Run(Wait.For(Motions.Count(0, prize).Over(amount.Owner, 1.1)).Then(jackpot.EndWait));
            banner.Child("Coins").Add(new Burst(BurstStyles.Coins)).Emit(90);
            mari.Win(prize);
        });
        jackpot._OnStop.To(banner, static (b, _) => b.Active = false);
    }

    static void AddEffects(SceneObject pool)
    {
        Effects.Add(pool, Hint, static item =>
        {
            item.Glow("Light", 260, 300, PruvelleSymbols.Gold);
            item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks with { Speed = 420 }));
            // The light grows for the whole 0.9 seconds and fades from 0.4 on, so it is still
            // widening as it vanishes.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.9f)
                        .Move("Light", Motions.Scale(0.3f, 1.3f))
                        .Move("Light", Motions.Fade(1, 0), 0.4f)
                        .At(0.05f, ReelEffect.Burst)
                )
            );
        });
        Effects.Add(pool, Loop, static item =>
        {
            item.Child("Steam")
                .At(0, 50)
                .Add(
                    new Burst(
                        BurstStyles.Sparks with
                        {
                            Sprite = Look.Light,
                            Colors = [Palette.Of(0xFFE8F4), Palette.Of(0xF0B0E0)],
                            Size = 44,
                            Life = 1.4f,
                            Speed = 60,
                            Spread = 30,
                            Gravity = 40,
                        }
                    )
                )
                .Stream(14);
            // Steam has no PlayOnce, unlike the other three effects. It runs on a looping state
            // until the controller despawns it, which the next spin start asks for.
            item.Add(new StateMachine { Controller = Steaming });
            item.Add(new AnimationEffect());
        });
        Effects.Add(pool, Win, static item =>
        {
            item.Glow("Light", 320, 320, PruvelleSymbols.Gold);
            // The text is empty here; the controller is given this effect by name and the reel's
            // own text as a separate field.
            var text = item.Child("Text").At(0, 0, 200, 110).Write("", Styles.Title.Sized(90));
            // The text pops in 0.4 seconds. From 0.5 the whole item, since no child is named,
            // slides 300 to the left, and it fades in the last 0.3 seconds.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.4f)
                        .Move("Text", Motions.Pop(0.2f), length: 0.4f)
                        .Move(Motions.Slide(0, 0, -300, 40, Eases.InOut), 0.5f)
                        .Move(Motions.Fade(1, 0), 1.1f)
                )
            );
        });
        Effects.Add(pool, Wasp, static item =>
        {
            item.Child("Wasp")
                .At(0, 0, 92, 92)
                .Draw(
                    Look.Get("Pruvelle wasp", static () =>
                        new Sprite(170, 160, static canvas => canvas.Thing(85, 84, 1, 0, PruvelleSymbols.Ink, PruvelleSymbols.Wasp))
                    )
                );
            // The wasp starts 1180 to the left and crosses in 0.8 seconds while a second motion
            // bends its path. It begins to shake at 0.7, shortly before it arrives, and fades from
            // 1.05 to the end at 1.25.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.25f)
                        .Move("Wasp", Motions.Cross(-1180, 130, 0, 70, Eases.Out), length: 0.8f)
                        .Move("Wasp", Motions.Slide(0, 0, 0, -70, Eases.Hump), length: 0.8f)
                        .Move("Wasp", Motions.Shake(9, 7), 0.7f)
                        .Move("Wasp", Motions.Fade(1, 0), 1.05f)
                )
            );
        });
    }

    /// <summary>
    /// The clip moves nothing; it loops so that the state has no end of its own.
    /// </summary>
    static readonly Controller Steaming = new Controller().State("Steam", new Clip(1, loops: true), static () => new EffectStateEnter());

    /// <summary>
    /// The tick, exit and match sounds are looked up by key, so PruvelleSounds has to supply these
    /// names.
    /// </summary>
    static WheelLook Shelf(SlotSounds sounds) =>
        new()
        {
            Wheel = PruvelleSheet.Shelf,
            Table = PruvelleKitchen.Table,
            PlaceOf = SlotModule_MaryParameter.Box(9, 6, 792, 572),
            Plate = Saucer(false),
            LitPlate = Saucer(true),
            Cell = Cell,
            PaysPanel = Board(172, 600),
            WinPanel = Board(172, 290),
            Words = Styles.Text.Sized(16).Colored(Palette.Of(0xFFE8F4)),
            Tick = sounds.Own["tick"],
            Exit = sounds.Own["exit"],
            Match = sounds.Own["match"],
        };

    /// <summary>A place on the shelf: the lid of a jar.</summary>
    static Sprite Saucer(bool isLit) => Look.Get($"Pruvelle saucer {isLit}", () => new Sprite(Tile, Tile, canvas =>
            {
                // The plate fills 3 to 81 of the 84 wide tile. Its lit glow begins at -1 and ends
                // at 85, and the shadow of the unlit one also passes the edge, hence the Margin
                // around the sprite. The face is drawn last, 5 inside the gold.
                var area = SKRect.Create(3, 3, Tile - 6, Tile - 6);
                if (isLit)
                    canvas.Glow(SKRect.Inflate(area, 4, 4), 20, PruvelleSymbols.Gold, 9);
                else
                    canvas.Glow(SKRect.Create(5, 9, Tile - 8, Tile - 8), 18, SKColors.Black.WithAlpha(130), 5);
                canvas.FillDown(area, 18, PruvelleSymbols.Gold.Lighter(0.5f), PruvelleSymbols.Gold, Palette.Of(0x9A6410));
                if (isLit)
                    canvas.FillDown(SKRect.Inflate(area, -5, -5), 14, SKColors.White, Palette.Of(0xFFF0A8), PruvelleSymbols.Gold);
                else
                    canvas.FillDown(SKRect.Inflate(area, -5, -5), 14, Palette.Of(0xFFF8EC), Palette.Of(0xE8C8C0));
            }) { Margin = 18 });

    static Sprite Cell => Look.Get("Pruvelle cell", static () => new Sprite(130, 150, static canvas =>
            {
                // The gold edge goes first and the face covers its inside, 4 further in. The
                // face's four colours repeat the main game's in PruvelleTheme.ReelColors, so they
                // should change together.
                canvas.GoldEdge(SKRect.Create(4, 4, 122, 142), 16, 7);
                canvas.FillDown(
                    SKRect.Create(8, 8, 114, 134),
                    12,
                    Palette.Of(0xF0D0C0),
                    Palette.Of(0xFFF8EC),
                    Palette.Of(0xFFF8EC),
                    Palette.Of(0xECC8B8)
                );
            }) { Margin = 10 });

    static Sprite Board(float width, float height) => Look.Get($"Pruvelle board {height}", () => new Sprite(width, height, canvas =>
            {
                // The key names the height but not the width, so a height must belong to one
                // width. The calls keep to this: 136 goes with 190, 250 with 760, and 600 and 290
                // with 172.
                var area = SKRect.Create(width, height);
                canvas.Glow(SKRect.Create(2, 8, width, height), 16, SKColors.Black.WithAlpha(170), 8);
                canvas.FillDown(area, 16, Palette.Of(0xF0B078), Palette.Of(0x9A5A2A), Palette.Of(0x6A3414));
                canvas.FillDown(SKRect.Inflate(area, -8, -8), 10, Palette.Of(0x7A2A70), Palette.Of(0x3A0E36));
            }) { Margin = 20 });
}
