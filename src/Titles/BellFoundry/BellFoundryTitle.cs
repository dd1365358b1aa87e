/*
 * Sets up everything that sets this slot title apart: its sheet and theme, its picture, its
 * effects, and the players that use them. Build does the wiring once. It puts the effects into the
 * pool under the names Pour and Ring, and the players ask for them by those names. After that
 * events drive it all: a pour sounds as it starts, and the line player makes the bells swing and
 * ring. The next spin asked for clears them.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the foundry has: bronze that runs over whole reels, and the bells that come of it.</summary>
sealed class BellFoundryTitle : SlotTitle
{
    const string Pour = "BellFoundryPour",
        Ring = "BellFoundryRing";

    /// <summary>
    /// Used twice: as it stands for the stream in the backdrop, and with another Area and Gravity
    /// in AddEffects. A change to the other values shows in both places.
    /// </summary>
    static readonly BurstStyle Sparks = BurstStyles.Sparks with
    {
        Colors = [Palette.Of(0xFFF4B0), Palette.Of(0xFFA030), Palette.Of(0xFF5A1E)],
        Size = 15,
        Life = 1.3f,
        Speed = 260,
        Spread = 60,
        Gravity = -420,
    };

    /// <summary>
    /// A swing of 13 fills the first 0.8 seconds and a weaker one of 7 the next 0.8, which together
    /// make the clip's 1.6. The clip finds its target by the name "Bell", which Hang gives to the
    /// child.
    /// </summary>
    static readonly Controller Swinging = new Controller()
        .State("Hang")
        .State("Swing", new Clip(1.6f).Move("Bell", Motions.Swing(13), length: 0.8f).Move("Bell", Motions.Swing(7), 0.8f, 0.8f))
        .On(nameof(ReelFull.StartSpin), to: "Swing")
        .AtEnd("Swing", "Hang");

    public override SlotSheet Sheet => BellFoundrySheet.Sheet;

    protected override SlotTheme MakeTheme() => new BellFoundryTheme();

    /// <summary>The founder at his bench.</summary>
    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        // Cover needs the real width and height, so it comes first. From here on places are fixed
        // numbers that no longer depend on them.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, Theme.Palette.Rays.WithAlpha(150), 26);
        canvas.Thing(0, -6, 1.36f, 0, BellFoundrySymbols.Ink, BellFoundrySymbols.Founder);
        // Painted after the founder, so it lies over him where they overlap, and the bell in turn
        // lies over both.
        canvas.Table(74, Palette.Of(0xA86A3A));
        canvas.Thing(62, 44, 0.62f, 0, BellFoundrySymbols.Ink, BellFoundrySymbols.Bell);
    }

    /// <summary>
    /// The scene must already hold "Backdrop", the chain a LinePayResultsPlayer and a
    /// WindowChangePlayer, and the theme's own sounds "pour" and "toll".
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        // Free games have a stream on both sides, at minus and plus PourX, with 34 each; otherwise
        // there is one at plus PourX with 20.
        foreach (var side in parts.IsFreeGame ? (int[])[-1, 1] : [1])
            backdrop.Child("Sparks").At(side * BellFoundryHall.PourX, -196).Add(new Burst(Sparks)).Stream(parts.IsFreeGame ? 34 : 20);
        AddEffects(parts.EffectPool);
        var (item, own, show) = (parts.Scene.Child("Mould"), parts.Theme.Sounds.Own, parts.Window.Show);
        var source = parts.Audio.AddSource("Mould", HouseSounds.SoundGroup);
        var pours = new EffectEvents
        {
            _EffectName = Pour,
            _SpawnSingleAndMoreEffect = true,
            _DelayTime = 0.4f,
            _effectDelayTime = 0.7f,
            _WaitAllStopReel = true,
        };
        parts.WhileTurning(
            item.Add(
                new GiveWildReelPlayer_V2
                {
                    _EffectNames = [pours],
                    _EffectRoot = show.EffectRoot,
                    _NeedPlayStopAnimation = false,
                    CanSkipAnimation = true,
                }
            )
        );
        pours._OnStartEffectOutputIndex.To(source, (s, _) => s.PlayOnce(own["pour"]));

        // The bells are hung in the order of the machine's reels, and the peal below relies on
        // that order.
        var bells = item.Add(
            new ReelFullPlayer
            {
                Scheme = Scheme.Wild_Row,
                ReelFulls = [.. parts.Machine.SlotModule_Reels.Select(Hang)],
                _EffectRoot = show.EffectRoot,
                FullSymbolHitEffectName = WinEffects.Hit,
                FullSymbolWinEffectName = Ring,
                ReelFullDuration = 0.2f,
            }
        );
        parts.Chain.Before<WindowChangePlayer>(bells);
        // From left to right, as a peal begins.
        bells._OnAudio.To(bells, static b =>
        {
            foreach (var bell in b.ReelFulls)
                bell._playReelMove();
        });
        // Outside the loop above, so one toll sounds for all bells together and not one for each
        // reel.
        bells._OnAudio.To(source, s => s.PlayOnce(own["toll"]));
        // Each line that wins has a bell.
        parts.Audio._LineCountAudios =
        [
            .. Enumerable
                .Range(BellFoundrySounds.FewestBells, parts.Sheet.Lines.Length)
                .Select(lines => new LineCountAudio(lines, new(own[BellFoundrySounds.PealOf(lines)], source))),
        ];
        // The bells swing while their lines are shown, and ring at the end.
        var lines = parts.Chain.Get<LinePayResultsPlayer>();
        lines._OnStart.To(bells, static (b, _) => b.SpinReelFull());
        lines._OnPayLineCount.To(bells, static (b, _) => b.FairyHitPosX());
        lines._OnStop.To(bells, static (b, response) => b.PlayFullWinAnimation(response));
        parts.Machine._OnAsked.To(bells, static b =>
        {
            // The data of the last win goes first, then each bell is ended, so that nothing of it
            // is left in the new spin.
            b.ClearReelFullData();
            foreach (var bell in b.ReelFulls)
                bell.End();
        });
    }

    /// <summary>One for each reel, above its symbols.</summary>
    static ReelFull Hang(SlotModule_Reel reel)
    {
        var item = reel.Owner.Child("Full").Fill();
        item.Draw(BellFoundryHall.Filled);
        item.Child("Bell").At(0, 10, 150, 300).Draw(BellFoundryHall.GreatBell);
        item.Add(new StateMachine { Controller = Swinging });
        // The reel's bell is complete but stays hidden until the object is made active again.
        item.Active = false;
        return item.Add(new ReelFull());
    }

    static void AddEffects(SceneObject pool)
    {
        // The picture falls from 460 to its place in 0.6 seconds, and the sparks burst at 0.55,
        // just before it lands. The last fade starts at 0.95 and lasts 0.35, so it ends with the
        // clip at 1.3; change these together.
        ReelEffect.Add(
            pool,
            Pour,
            BellFoundryHall.Stream,
            Sparks with
            {
                Area = new Vector2(140, 20),
                Gravity = 300,
            },
            new Clip(1.3f)
                .Move(ReelEffect.Picture, Motions.Slide(0, 460, ease: Eases.In), length: 0.6f)
                .Move(ReelEffect.Light, Motions.Fade(0, 1), length: 0.5f)
                .At(0.55f, ReelEffect.Burst)
                .At<AnimationEffect>(0.6f, ReelEffect.End)
                .Move(Motions.Fade(1, 0), 0.95f, 0.35f)
        );
        Effects.Add(pool, Ring, static item =>
        {
            foreach (var (place, name) in ((string[])["First", "Second"]).Index())
                item.Child(name).At(0, 10, 260, 260).Draw(BellFoundryHall.Wave).Alpha = 0.8f - place * 0.2f;
            // The second wave starts 0.35 seconds after the first. It grows until 0.35 + 1.1 =
            // 1.45 and fades until 0.7 + 0.75 = 1.45, so both waves are gone before the clip ends
            // at 1.5.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.5f)
                        .Move("First", Motions.Scale(0.4f, 1.9f), length: 1.1f)
                        .Move("First", Motions.Fade(1, 0), 0.3f, 0.8f)
                        .Move("Second", Motions.Scale(0.2f, 1.7f), 0.35f, 1.1f)
                        .Move("Second", Motions.Fade(1, 0), 0.7f, 0.75f)
                )
            );
        });
    }
}
