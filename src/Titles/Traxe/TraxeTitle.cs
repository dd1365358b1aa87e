/*
 * Sets up what the express adds to the common slot machine: its title picture, the reel that
 * burns, its own sounds, and the moving land of the free games. Build creates the components under
 * one scene object and ties them together through events, so most of the control flow lies in
 * those ties and not in calls from here. The spin, the chain of steps and the feature game raise
 * the events; the components answer and in turn set off sounds and effects. AddEffects puts the
 * effects into the pool under the names by which the components ask for them.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the express has: a reel that catches fire, stops last and burns until it is wild, and a land that races
/// past.
/// </summary>
public sealed class TraxeTitle : SlotTitle
{
    /// <summary>
    /// Each name is used twice, when the effect goes into the pool and when Build hands it to a
    /// component, so both go through these constants.
    /// </summary>
    const string FireFrame = "TraxeFireFrame",
        Burn = "TraxeBurn",
        Blast = "TraxeBlast";

    /// <summary>
    /// The common style of the sparks. The fire frame and the free game backdrop copy it and change
    /// only area, angle, spread or speed.
    /// </summary>
    static readonly BurstStyle Embers = BurstStyles.Sparks with
    {
        Colors = [Palette.Of(0xFFE08A), Palette.Of(0xFF9A3A), Palette.Of(0xFF5A1E)],
        Size = 22,
        Life = 1.1f,
        Speed = 260,
        Spread = 70,
        Gravity = 140,
    };

    /// <summary>
    /// One round moves the land by 1280, exactly the distance between its two copies in Race. At
    /// the end the second copy stands where the first began, so the jump back cannot be seen.
    /// </summary>
    static readonly Controller Racing = new Controller().State("Race", new Clip(2.4f, loops: true).Move(Motions.Slide(0, 0, -1280)));

    public override SlotSheet Sheet => TraxeSheet.Sheet;

    protected override SlotTheme MakeTheme() => new TraxeTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.5f);
        // The backdrop is painted before this call because it needs the full width and height;
        // what follows is placed around the middle of the figure.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-96, -60, 192, 170), 80, Palette.Of(0xFF7A1E).WithAlpha(210), 26);
        // Counts down, so that the farthest and largest puffs (a size of 45 at i = 9) lie behind
        // the small ones at the chimney (18 at i = 0).
        for (var i = 9; i >= 0; i--)
            canvas.Puff(i * 9 - i * i * 0.4f, -86 - i * 12, 18 + i * 3, Palette.Of(0x8A909C), i);
        canvas.Fire(0, 92, 190, 120, 5);
        canvas.FillDown(SKRect.Create(-112, 86, 224, 10), 4, Palette.Of(0xE0E8F4), Palette.Of(0x3A424C));
        canvas.Thing(0, 2, 1.32f, 0, TraxeSymbols.Oil, TraxeSymbols.Locomotive);
    }

    public override void Build(SlotParts parts)
    {
        AddEffects(parts.EffectPool);
        var (item, own, above, spin) = (parts.Scene.Child("Express"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot, parts.Spin);
        // One source plays the express's own clips; the sounds of the reels stay with parts.Audio.
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // The check is played with the response of each started spin, and the whistle follows only
        // when it raises _OnSchemeTrue.
        var check = item.Add(new Traxe_SchemeTypeCheck { _SpinPlayer = spin });
        spin._OnStart.To(check, static (c, response) => c.Play(response));
        check._OnSchemeTrue.To(source, (s, _) => s.PlayOnce(own["whistle"]));
        // Five wheels are an engine.
        parts.Audio._RankCountAudios = [new(parts.RankOf('D'), 5, new(own["whistle"], source))];

        var match = item.Add(
            new Traxe_GiveReelSecMatch
            {
                _SpinPlayer = spin,
                _FireFrameName = FireFrame,
                _BigFireFrameName = Blast,
                _EffectRoot = above,
                ChangeRoot = item.Add(new Traxe_Wild3ChangeRoot { EffectRoot = above }),
                _EffectData = [new(SlotModule_SymbolRank.WildAll, WinEffects.Hit)],
                _ClipData = [new(own["fire"])],
            }
        );
        parts.WhileTurning(match);
        // The burning frame and the blast both play the clip that match holds at that moment. The
        // exclamation mark checks nothing, so Clip must be set before either event is raised.
        foreach (var burns in (SceneEvent[])[match._OnFireFrameStart, match._OnBigFireFrameStart])
            burns.To(source, s => s.PlayOnce(match.Clip!));
        match.Stops._OnReelStop.To(source, s => s.PlayOnce(own["chuff"]));
        match._OnReelListenStart.To(parts.Audio, static a => a.Play(GameAudioList.ListenReel));
        match._OnReelListenStop.To(parts.Audio, static a => a.Stop(GameAudioList.ListenReel));
        // When the waiting for the last reel ends, the sound of the turning reels is stopped along
        // with the listening sound.
        match._OnReelListenStop.To(parts.Audio, static a => a.Stop(GameAudioList.SpinReel));

        // The two need each other: the second step gets match here, and match gets the step
        // through this assignment, so match has to exist first.
        match.Second = item.Add(
            new Traxe_SecPlay
            {
                Match = match,
                _EffectRoot = above,
                _EffectName = Burn,
            }
        );
        // The step is put in front of WindowChangePlayer, so the burning comes before that part of
        // the chain.
        parts.Chain.Before<WindowChangePlayer>(match.Second);
        // Puts out the burning frame once the second step has stopped; its clip would otherwise
        // run on for up to 14 seconds.
        match._OnSecStop.To(match, static (m, _) => m.AnimationEffectStop());
        // Hooked to the asking for a new result, so that data kept from one spin is dropped before
        // the next answer comes.
        parts.Machine._OnAsked.To(match, static m => m.ClearData());
        parts
            .Chain.Get<PayTableProducer>()
            ._OnPass.To(item.Add(new Traxe_FeatureGameDataChange()), static (c, response) => c.ChangeWindowSymbol(response));
        // The same event and the same response as above, but for match, which keeps its own data
        // on the result. Its window symbols are changed only later, when the feature game starts.
        parts.Chain.Get<PayTableProducer>()._OnPass.To(match, static (m, response) => m.FeatureGameResultDataChange(response));
        parts.Features._OnStartResponse.To(match, static (m, _) => m.ChangeWindowSymbol());

        // Both sounds hang on the start of the feature game, and the component decides between
        // them: one event plays the express, the other the plain whistle.
        var choose = item.Add(new Traxe_FeatureGameAudioChoose { _ScatterCountCheck = 4 });
        parts.Features._OnStartResponse.To(choose, static (c, _) => c.AudioChoose());
        choose._PlayFeatureGameAudio.To(source, s => s.PlayOnce(own["express"]));
        choose._PlayCustomizedAudio.To(source, s => s.PlayOnce(own["whistle"]));
        // The object named Backdrop is taken for granted here; without it Race would fail on its
        // first line.
        if (parts.IsFreeGame)
            Race(parts.Scene.FindObject("Backdrop")!);
    }

    /// <summary>The land runs past, and its end joins its beginning.</summary>
    static void Race(SceneObject backdrop)
    {
        var land = backdrop.Child("Land").At(0, -120);
        // Each copy is drawn 1282 wide but set 1280 apart, so they overlap by 2 and no gap
        // flickers at the joint.
        land.Child("Here").At(0, 0, 1282, 420).Draw(TraxeShed.Land);
        land.Child("Next").At(1280, 0, 1282, 420).Draw(TraxeShed.Land);
        // The controller moves the parent, so both copies travel together and keep their distance.
        land.Add(new StateMachine { Controller = Racing });
        backdrop.Child("Sparks").At(-560, -230).Add(new Burst(Embers with { Angle = 160, Spread = 20, Speed = 520 })).Stream(26);
        backdrop.Child("Sparks").At(620, -240).Add(new Burst(Embers with { Angle = 165, Spread = 16, Speed = 520 })).Stream(20);
    }

    /// <summary>
    /// The fire frame slides in for 0.7 seconds and shakes from then on; Cover is called at that
    /// same 0.7, when the fire has arrived. The times of the two have to be changed together.
    /// </summary>
    static void AddEffects(SceneObject pool)
    {
        // It burns until the reel has, and is then put out.
        ReelEffect.Add(
            pool,
            FireFrame,
            Fire(isOpen: true),
            Embers with
            {
                Area = new Vector2(150, 420),
            },
            new Clip(14)
                .Move(ReelEffect.Picture, Motions.Slide(0, -460), length: 0.7f)
                .Move(ReelEffect.Picture, Motions.Shake(3, 180), 0.7f)
                .Move(ReelEffect.Light, Motions.Fade(0, 1), length: 0.7f)
                .At(0.2f, ReelEffect.Burst)
                .At(0.7f, ReelEffect.Burst)
                .At<AnimationEffect>(0.7f, ReelEffect.Cover)
                .At(2, ReelEffect.Burst)
                .At(3, ReelEffect.Burst)
        );
        // The slide starts lower by Tongues, because the flames reach that far above the picture
        // and would otherwise show at once. The fade runs from 0.6 to 1.3 seconds and so ends
        // before the clip does at 1.4.
        ReelEffect.Add(
            pool,
            Blast,
            Fire(isOpen: false),
            Embers,
            new Clip(1.4f)
                .Move(ReelEffect.Picture, Motions.Slide(0, -450 - Tongues), length: 0.35f)
                .Move(ReelEffect.Picture, Motions.Fade(1, 0), 0.6f, 0.7f)
                .Move(ReelEffect.Light, Motions.Fade(1, 0))
                .At(0.05f, ReelEffect.Burst)
        );
        Effects.Add(pool, Burn, static item =>
        {
            // This effect is one cell in size, while the two above cover a whole reel. The clip
            // finds its targets by name, so Light and Flames must match the names of the children.
            item.Size = SlotTheme.Cell;
            item.Glow("Light", 300, 280, Palette.Of(0xFF7A1E));
            item.Child("Flames").Fill(-8, -8, -8, -8).Draw(Blaze);
            item.Child("Sparks").At(0, 0).Add(new Burst(Embers));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.75f)
                        .Move("Flames", Motions.Scale(0.5f, 1.25f))
                        .Move("Flames", Motions.Fade(1, 0), 0.3f)
                        .Move("Light", Motions.Fade(1, 0), 0.3f)
                        .At(0.03f, ReelEffect.Burst)
                )
            );
        });
    }

    static Sprite Blaze => Look.Get("Traxe blaze", static () => new Sprite(178, 166, static canvas =>
            {
                // DstIn cuts away whatever lies below it on the same layer. The flames get a layer
                // of their own, so that the mask touches nothing else on the canvas.
                canvas.SaveLayer();
                canvas.Fire(89, 164, 180, 170, 8);
                // The flames stay whole up to 0.62 × 84, about 52 from the middle, and fade out
                // from there to 84.
                using var shader = SKShader.CreateRadialGradient(
                    new SKPoint(89, 80),
                    84, // gone before the picture ends, on all sides
                    [SKColors.White, SKColors.White, SKColors.Transparent],
                    [0, 0.62f, 1],
                    SKShaderTileMode.Clamp
                );
                using var round = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
                canvas.DrawPaint(round);
                canvas.Restore();
            }));

    /// <summary>So far above the fire do its first flames reach.</summary>
    const float Tongues = 100;

    /// <param name="isOpen">Only along both sides and at the foot, so that the symbols can be seen.</param>
    static Sprite Fire(bool isOpen) => Look.Get($"Traxe fire {isOpen}", () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, canvas =>
            {
                // The picture is one reel of three cells. The closed version also paints above its
                // top edge, and the margin at the end gives those tongues their room.
                var (width, height) = (SlotTheme.Cell.X, SlotTheme.Cell.Y * 3);
                canvas.ClipRect(SKRect.Create(0, -Tongues, width, height + Tongues)); // the furnace is as wide as its reel
                if (!isOpen)
                {
                    canvas.FillDown(SKRect.Create(width, height), 8, Palette.Of(0xD8280E), Palette.Of(0xFF7A10), Palette.Of(0xFFB02A));
                    // The feet lie at 60, 92, 184, 276, 368 and 460, and each row is painted over
                    // the one before, so lower flames stand in front.
                    for (var row = 0; row <= 5; row++)
                    {
                        // Each row melts into the one below it, or its feet would be a line across the fire. The first one
                        // licks out above the rest, which rises behind it.
                        var foot = row == 0 ? 60 : row * 92f;
                        canvas.SaveLayer();
                        canvas.Flames(new(-20, foot), new(width + 20, foot), new(0, -150), 5, row);
                        // For row 2, with its foot at 184, the fire is whole down to 120 and gone
                        // from 180 on. Clamp carries these two values on above and below, so
                        // nothing of the row is left at its foot.
                        using var melt = SKShader.CreateLinearGradient(
                            new SKPoint(0, foot - 64),
                            new SKPoint(0, foot - 4),
                            [SKColors.White, SKColors.White.WithAlpha(0)],
                            SKShaderTileMode.Clamp
                        );
                        using var paint = new SKPaint { Shader = melt, BlendMode = SKBlendMode.DstIn };
                        canvas.DrawPaint(paint);
                        canvas.Restore();
                    }
                }

                // The flames of the two sides lean inwards, 42 to the right and 42 to the left,
                // and those at the foot go straight up. Both versions have them; in the open one
                // they leave the middle free.
                canvas.Flames(new(0, height), new(0, 20), new(42, -70), 9, 7);
                canvas.Flames(new(width, height), new(width, 20), new(-42, -70), 9, 8);
                canvas.Flames(new(-10, height), new(width + 10, height), new(0, -70), 5, 9);
                if (isOpen)
                    canvas.LineGlow(SKRect.Create(4, 4, width - 8, height - 8), 8, Palette.Of(0xFFB03A).WithAlpha(220), 8, 6);
            }) { Margin = isOpen ? 0 : Tongues });
}
