/*
 * Adds to the common slot machine what is peculiar to this title. Build hangs turning stripes into
 * the painted backdrop, calls in the quartet for free games, fills the effect pool and then
 * connects the reels' events to players and sounds. AddEffects registers the effects by name, and
 * the wild reel player is given the same names, so both sides share the constants at the top.
 * PaintPicture stands apart and composes a still picture from the same painters.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the barber has: poles that turn, fill whole reels, and shine in gold; and a quartet for the free games.
/// </summary>
public sealed class GlavinTitle : SlotTitle
{
    const string Pole = "GlavinPole",
        QuickPole = "GlavinQuickPole",
        Ground = "GlavinGround";

    /// <summary>
    /// Moves from -37.5 to 37.5, exactly one Turn, after which the stripes look the same, so the
    /// jump back to the start is not seen. Both poles share it; their speed is set on each
    /// StateMachine, and at 2 a turn takes 0.8 seconds.
    /// </summary>
    static readonly Controller Turning = new Controller().State(
        "Turn",
        new Clip(1.6f, loops: true).Move(Motions.Slide(0, -GlavinSymbols.Turn / 2, 0, GlavinSymbols.Turn / 2))
    );

    static readonly BurstStyle Foam = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [SKColors.White, Palette.Of(0xDCEEFF)],
        Size = 34,
        Life = 0.9f,
        Speed = 260,
        Gravity = -200,
    };

    public override SlotSheet Sheet => GlavinSheet.Sheet;

    protected override SlotTheme MakeTheme() => new GlavinTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.02f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -96, 160, 200), 70, Palette.Of(0xFFF0C0).WithAlpha(220), 24);
        var area = SKRect.Create(-36, -62, 72, 140);
        // The same drawing goes to the rim and then on top of it, so outline and pole agree.
        canvas.Rim(GlavinSymbols.Navy, c => Whole(c, area));
        Whole(canvas, area);
        canvas.Thing(-66, 38, 0.62f, -16, GlavinSymbols.Navy, static c => GlavinSymbols.Paint(c, 'C'));
        canvas.Thing(68, 40, 0.6f, 12, GlavinSymbols.Navy, static c => GlavinSymbols.Paint(c, 'B'));

        static void Whole(SKCanvas canvas, SKRect area)
        {
            // Shaft first, so that the caps of the mount cover its ends.
            GlavinSymbols.Pole(canvas, area, isGold: false);
            GlavinSymbols.Mount(canvas, area);
        }
    }

    public override void Build(SlotParts parts)
    {
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        foreach (var place in GlavinShop.Poles)
        {
            var pole = backdrop.Child("Pole").At(place.X, place.Y, GlavinShop.PoleSize.X, GlavinShop.PoleSize.Y);
            // Clips the stripes, 300 high, to the 225 of the pole. The spare 37.5 at each end is
            // just what the slide uses up, so no bare wall shows.
            pole.Add(new Group { Clips = true });
            var stripes = pole.Child("Stripes").At(0, 0);
            stripes.Draw(GlavinShop.Stripes);
            stripes.Add(new StateMachine { Controller = Turning, Speed = parts.IsFreeGame ? 2 : 1 });
        }

        if (parts.IsFreeGame)
            GlavinQuartet.Sing(backdrop);
        AddEffects(parts.EffectPool);
        var (item, own, above) = (parts.Scene.Child("Poles"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // The player gets these very objects, so the sound set on their start event belongs to
        // whichever of the two poles it plays.
        EffectEvents[] poles = [new() { _EffectName = Pole, _Count = 1 }, new() { _EffectName = QuickPole, _Count = 1 }];
        foreach (var entry in poles)
            entry._OnEffectStart.To(source, (s, _) => s.PlayOnce(own["pole"]));
        var wild = item.Add(
            new Glavin_GiveWildReelPlayer
            {
                _EffectNames = poles,
                _EffectRoot = above,
                _BaseRoot = above,
                _BaseEffectName = Ground,
                CanTurnEffect = true,
                CanSkipAnimation = true,
            }
        );
        parts.WhileTurning(wild);
        wild._OnMaxSpeaial.To(source, (s, _) => s.PlayOnce(own["gold"]));

        var stops = item.Add(new Glavin_SkipStopAudioPlayer());
        parts.Spin._OnStart.To(stops, static (s, response) =>
        {
            // The reset comes first; after the check it would wipe out what was just read from the
            // new response.
            s.ResetBool();
            s.CheckSpecial(response);
        });
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(stops, static (s, place) => s.SkipAudio(place));
        stops._Normal.To(source, (s, _) => s.PlayOnce(own["snip"]));
        stops._Special.To(source, (s, _) => s.PlayOnce(own["doo"]));
        // The player makes no sound itself: it passes a clip on through _ClipEvent, and the shared
        // source plays it.
        var spins = item.Add(new Glavin_SpinAudioPlayer { _SpinAudios = [own["spin 1"], own["spin 2"], own["spin 3"]] });
        parts.Spin._OnStart.To(spins, static (s, _) => s.SpinAudio());
        spins._ClipEvent.To(source, static (s, clip) => s.PlayOnce(clip));
    }

    static void AddEffects(SceneObject pool)
    {
        // Each name gets a plain pole and, with the Double suffix, a gold one. Either length has
        // to stay above 0.85 seconds: below that the plain pole would fade before its Cover call
        // at 0.6, and the gold one would fade out before it has faded in.
        foreach (var (name, seconds) in (ReadOnlySpan<(string, float)>)[(Pole, 1.7f), (QuickPole, 1.3f)])
        {
            ReelEffect.Add(
                pool,
                name,
                Column(isGold: false),
                Foam,
                new Clip(seconds)
                    .Move(ReelEffect.Picture, Motions.Slide(0, -900, 0, -150), length: 0.5f)
                    .Move(ReelEffect.Picture, Motions.Slide(0, -150, 0, 150), 0.5f)
                    .Move(ReelEffect.Picture, Motions.Fade(1, 0), seconds - 0.25f)
                    .Move(ReelEffect.Light, Motions.Fade(1, 0), 0.4f)
                    .At(0.5f, ReelEffect.Burst)
                    .At<AnimationEffect>(0.6f, ReelEffect.Cover)
            );
            ReelEffect.Add(
                pool,
                name + Glavin_GiveWildReelPlayer.Double,
                Column(isGold: true),
                BurstStyles.Sparks,
                new Clip(seconds - 0.3f)
                    .Move(ReelEffect.Picture, Motions.Slide(0, -150, 0, 150))
                    .Move(ReelEffect.Picture, Motions.Fade(0, 1), length: 0.25f)
                    .Move(ReelEffect.Picture, Motions.Fade(1, 0), seconds - 0.6f)
                    .At(0.1f, ReelEffect.Burst)
                    .At(0.5f, ReelEffect.Burst)
                    .At<AnimationEffect>(seconds - 0.35f, ReelEffect.Cover)
            );
        }

        Effects.Add(pool, Ground, static item =>
        {
            var light = item.Child("Foot").At(0, -215);
            light.Glow("Light", 260, 70, Palette.Of(0xFFE0A0));
            // The clip finds the glow by the name "Light" given just above. The light pulses only
            // for the first 0.8 of the 9 seconds.
            item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(9).Move("Light", Motions.Pulse(0.2f), length: 0.8f)));
        });
    }

    /// <summary>A pole over the whole reel, with more of it above and below.</summary>
    static Sprite Column(bool isGold) =>
        Look.Get($"Glavin column {isGold}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 5, canvas =>
            {
                var area = SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y * 5);
                GlavinSymbols.Pole(canvas, area, isGold);
            }));
}
