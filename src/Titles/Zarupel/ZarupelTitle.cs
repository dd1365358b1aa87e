/*
 * Assembles the title: its sheet, theme, picture, effects and the steps that play during a spin.
 * Build first fills the effect pool through AddEffects, then makes the steps and gives them the
 * names of those effects, so both sides have to use the same constants. ZarupelShake is the step
 * of its own: it reads the winning colour from the response and plays the matching effect before
 * the window changes. The sounds come from the clips in ZarupelSounds and are hooked to the events
 * of the steps.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>Two vials are shaken over the window until one colour wins.</summary>
public sealed class ZarupelShake : SpinStep
{
    /// <summary>
    /// Made before the object initializer runs, so _EffectRoot can pass its value straight on to
    /// it.
    /// </summary>
    readonly CellEffects _vials = new();

    public required SceneObject _EffectRoot
    {
        get => _vials.Root!;
        init => _vials.Root = value;
    }

    /// <summary>For each colour that may win.</summary>
    public required string AmberWins { get; init; }

    public required string LilacWins { get; init; }

    /// <summary>
    /// Gives null, and so no shaking, when sp_obj is not above zero or no effect could be taken. A
    /// positive number other than Amber counts as lilac. With sp_obj equal to ZarupelSheet.Amber,
    /// the effect named by AmberWins is played.
    /// </summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.sp.Int("sp_obj", 0) is > 0 and var winner
        && _vials.Take(winner == ZarupelSheet.Amber ? AmberWins : LilacWins, _EffectRoot, null) is { } effect
            ? Shake(effect)
            : null;

    IEnumerator<Wait> Shake(Effect effect)
    {
        _vials.Play(effect);
        // A skip ends the wait early, so EndAll then has to clear an effect that is still running.
        yield return Wait.Until(() => _vials.AreOver || Machine.Skip);
        _vials.EndAll();
    }
}

/// <summary>What only the laboratory has: vials of two colours, and drops that change whatever they fall on.</summary>
public sealed class ZarupelTitle : SlotTitle
{
    /// <summary>
    /// Names in the effect pool: AddEffects registers them and Build passes them to the steps.
    /// </summary>
    const string Scent = "ZarupelScent",
        Drop = "ZarupelDrop",
        Amber = "ZarupelAmber",
        Lilac = "ZarupelLilac",
        Breath = "ZarupelBreath";

    public override SlotSheet Sheet => ZarupelSheet.Sheet;

    protected override SlotTheme MakeTheme() => new ZarupelTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The backdrop is laid out by width and height; after ToFigure the numbers no longer
        // depend on them.
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f, below: 126);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -70, 160, 170), 80, Palette.Of(0xEABCFF).WithAlpha(200), 34);
        canvas.Table(82, Palette.Of(0xC8803E));
        canvas.Thing(-70, 56, 0.6f, 0, ZarupelSymbols.Ink, static c => ZarupelSymbols.Vial(c, isAmber: true));
        canvas.Thing(0, 44, 0.84f, 0, ZarupelSymbols.Ink, ZarupelSymbols.Flacon);
        canvas.Thing(0, -78, 0.62f, 0, ZarupelSymbols.Ink, static c =>
        {
            c.FillDown(SKRect.Create(-30, -34, 60, 26), 9, Palette.Of(0xFFF0B0), Palette.Of(0xC8801E));
            c.Shape("M-12 -8 L12 -8 L5 26 L-5 26 Z", SKColors.White, Palette.Of(0xD8A8FF));
        });
        // The drop hangs from -58 to -32, between the tip of the funnel at about -78 + 26 * 0.62 =
        // -62 and the top of the flacon at about 44 - 78 * 0.84 = -22.
        canvas.Shape("M0 -58 C10 -44 9 -32 0 -32 C-9 -32 -10 -44 0 -58 Z", SKColors.White, Palette.Of(0xD080FF), Palette.Of(0x8A30E0));
    }

    public override void Build(SlotParts parts)
    {
        TestPanel.Build<ZarupelBackdoor>(parts.Scene);
        var (item, own, above) = (parts.Scene.Child("Laboratory"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // A second source for the bouquet alone, marked as leading; the other clips played here
        // share the first.
        var best = item.Child("Best").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        AddEffects(parts);

        var shake = item.Add(
            new ZarupelShake
            {
                _EffectRoot = above,
                AmberWins = Amber,
                LilacWins = Lilac,
            }
        );
        // Placed before WindowChangePlayer, so that the vials are shaken while the old symbols
        // still lie there.
        parts.Chain.Before<WindowChangePlayer>(shake);
        shake._OnStart.To(source, (s, _) => s.PlayUnhurried(own["shake"]));
        var wild = item.Add(
            new GiveWildPlayer
            {
                _EffectRoot = above,
                _EffectName = Drop,
                _WaitsForEffect = true,
                delayTime = 0.14f,
                ReelPause = 0.04f,
            }
        );
        parts.Chain.Before<WindowChangePlayer>(wild);
        wild._OnEffectIndex.To(source, (s, _) => s.PlayOnce(own["drop"]));
        // Shares the drop's clip with the wilds, but has its effect under Scent, which Join gets
        // below.
        var reSpin = item.Add(
            new ReSpin
            {
                _EffectRoot = above,
                Audio = source,
                AudioClip = own["drop"],
            }
        );
        reSpin.Join(parts, Scent);
        reSpin._OnBest.To(best, b => b.PlayOnce(own["bouquet"]));
        item.Add(new TuvessaAndZarupelChangeResponse()).Join(parts);

        // Goes with the turning reels and not into the chain, so it does not hold up the steps.
        var hint = item.Add(new DragonPlayer { _EffectRoot = above, EffectLogoName = Breath });
        parts.WhileTurning(hint);
        hint._OnStart.To(source, (s, _) => s.PlayOnce(own["thread"]));
    }

    /// <summary>
    /// Children are found by name, so the names in a clip's moves have to match those given when
    /// the item is built.
    /// </summary>
    static void AddEffects(SlotParts parts)
    {
        ReSpinReel.AddEffect<ReSpinReel>(parts, Scent, Edge, parts.Theme.Sounds.Own["shake"]);
        Effects.Add(parts.EffectPool, Drop, static item =>
        {
            item.Size = SlotTheme.Cell;
            item.Glow("Light", 260, 240, Palette.Of(0xE0A0FF));
            item.Child("Sparks").Add(new Burst(BurstStyles.Sparks with { Speed = 300 }));
            item.Child("Drop").At(0, 0, 46, 62).Draw(Falling);
            // The burst, the cover and the fading of the drop are all set at 0.3, and the light
            // rises from 0.25 to hide the change. Move these times together.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.7f)
                        .Move("Drop", Motions.Slide(0, 190, 0, 0))
                        .Move("Drop", Motions.Fade(1, 0), 0.3f, 0.05f)
                        .Move("Light", Motions.Fade(0, 1), 0.25f, 0.1f)
                        .Move("Light", Motions.Fade(1, 0), 0.4f)
                        .At(0.3f, ReelEffect.Burst)
                        .At<AnimationEffect>(0.3f, ReelEffect.Cover)
                )
            );
        });
        Effects.Add(parts.EffectPool, Breath, static item =>
        {
            item.Glow("Light", 1000, 420, Palette.Of(0xB060F0));
            // The light is full from 0.4 to 0.6 and grows meanwhile, then fades.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.1f)
                        .Move("Light", Motions.Scale(0.4f, 1.2f))
                        .Move("Light", Motions.Fade(0, 1), length: 0.4f)
                        .Move("Light", Motions.Fade(1, 0), 0.6f)
                )
            );
        });
        // One recipe for both outcomes, in which the colours just swap the parts of winner and
        // loser.
        foreach (var (name, isAmber) in (ReadOnlySpan<(string, bool)>)[(Amber, true), (Lilac, false)])
        {
            var (winner, loser) = isAmber ? ("Amber", "Lilac") : ("Lilac", "Amber");
            Effects.Add(parts.EffectPool, name, item =>
            {
                item.Glow("Light", 760, 460, isAmber ? Palette.Of(0xFFB03A) : Palette.Of(0xC070FF));
                item.Child("Amber").At(-110, 0, 190, 190).Draw(Vial(true));
                item.Child("Lilac").At(110, 0, 190, 190).Draw(Vial(false));
                item.Child("Sparks").Add(new Burst(BurstStyles.Sparks with { Speed = 620 }));
                // Both vials shake until 0.65. Then the loser fades, while the winner slides to
                // the middle and grows by half: amber from -110 by 110, lilac from 110 by -110.
                // The burst falls within that move, and the whole effect fades from 1.1.
                item.PlayOnce(
                    new AnimationEffect(),
                    Effects.Once(
                        new Clip(1.3f)
                            .Move("Amber", Motions.Shake(16, 9), length: 0.65f)
                            .Move("Lilac", Motions.Shake(16, 9), length: 0.65f)
                            .Move("Light", Motions.Fade(0, 1), length: 0.7f)
                            .Move(loser, Motions.Fade(1, 0), 0.65f, 0.2f)
                            .Move(winner, Motions.Slide(0, 0, isAmber ? 110 : -110, 0), 0.65f, 0.3f)
                            .Move(winner, Motions.Scale(1, 1.5f), 0.65f, 0.3f)
                            .At(0.75f, ReelEffect.Burst)
                            .Move(Motions.Fade(1, 0), 1.1f)
                    )
                );
            });
        }
    }

    /// <summary>
    /// The vial reaches 66 from its centre, so at 1.25 it needs 82.5 of the 95 on either side,
    /// which leaves room for the outline.
    /// </summary>
    static Sprite Vial(bool isAmber) =>
        Look.Get($"Zarupel vial {isAmber}", () =>
            new Sprite(190, 190, canvas => canvas.Thing(95, 95, 1.25f, 0, ZarupelSymbols.Ink, c => ZarupelSymbols.Vial(c, isAmber)))
        );

    static Sprite Falling => Look.Get("Zarupel drop", static () => new Sprite(46, 62, static canvas =>
            {
                canvas.Shape("M23 2 C44 30 44 60 23 60 C2 60 2 30 23 2 Z", SKColors.White, Palette.Of(0xD890FF), Palette.Of(0x7A30D0));
                canvas.Ball(15, 42, 5, SKColors.White);
            }));

    /// <summary>Glass around a cell.</summary>
    static Sprite Edge => Look.Get("Zarupel edge", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
            {
                // Half of the 9 wide line falls outside the area, so the inset of 5 keeps it
                // within the cell. The lighter line of 5.5 leaves 1.75 of the dark one on both
                // sides.
                var area = SKRect.Create(5, 5, SlotTheme.Cell.X - 10, SlotTheme.Cell.Y - 10);
                canvas.Line(area, 22, Palette.Of(0x8A4A08), 9);
                canvas.Line(area, 22, Palette.Of(0xFFC85A), 5.5f);
                canvas.Stroke("M16 40 C16 22 24 15 44 15", SKColors.White.WithAlpha(220), 5);
            }));
}
