/*
 * Builds what the tram game adds to a common slot: rain, a tram that rides over a reel, another
 * that passes in the street, and amounts shown on the winning symbols. Build registers the two
 * effects in the pool by name, then hangs players into the chain of steps that follow a spin, and
 * those players call the effects up by the same names. The players are tied together by events, so
 * one step starts sounds and effects in another.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>A tram runs up the middle of its reel, whichever cell it has stopped on.</summary>
sealed class CityTramRide : AnimationEffect
{
    public override void Play()
    {
        // Keeps the reel's X but drops the height of the cell, so that the column, as tall as all
        // rows, is centred. It is done before the base starts the clip.
        Owner.AnchoredPosition = new(Owner.AnchoredPosition.X, 0);
        base.Play();
    }
}

/// <summary>What only the tram has: the rain that it drives through, and reels that it runs over.</summary>
sealed class CityTramTitle : SlotTitle
{
    const string Ride = "CityTramRide",
        Passing = "CityTramPassing";

    /// <summary>
    /// What isn't set here comes from the common sparks. Without gravity a drop keeps its
    /// direction, and 940 for 0.9 seconds carries it about 846 units if nothing slows it.
    /// </summary>
    static readonly BurstStyle Rain = BurstStyles.Sparks with
    {
        Sprite = CityTramStreet.Drop,
        Colors = [Palette.Of(0xC8DCFF), Palette.Of(0x8AB0F0)],
        Size = 6,
        Life = 0.9f,
        Speed = 940,
        Angle = 264,
        Spread = 2,
        Gravity = 0,
        LiesAlong = true,
        Area = new Vector2(1500, 20),
    };

    public override SlotSheet Sheet => CityTramSheet.Sheet;

    protected override SlotTheme MakeTheme() => new CityTramTheme();

    public override void Build(SlotParts parts)
    {
        // The backdrop must already be in the scene, or this throws. A free game gets thinner
        // rain, 20 against 110.
        parts.Scene.FindObject("Backdrop")!.Child("Rain").At(0, 380).Add(new Burst(Rain, 160)).Stream(parts.IsFreeGame ? 20 : 110);
        AddEffects(parts.EffectPool);
        var (item, own, above) = (parts.Scene.Child("Rails"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = parts.Audio.AddSource("Rails", HouseSounds.SoundGroup);
        var trams = item.Add(
            new WildExpandPlayer
            {
                _expandCountEffect = [new(Sheet.Rows, Ride)],
                _WaitsForEffect = true,
                delayTime = 0.3f,
                _EffectRoot = above,
            }
        );
        // The trams must be in the chain before the street player is, because that one is placed
        // by looking for a WildExpandPlayer.
        parts.Chain.Before<WindowChangePlayer>(trams);
        trams._OnEffectIndex.To(source, (s, _) => s.PlayOnce(own["bell"]));

        // Before several of them run, one passes in the street.
        var (street, tram) = (
            item.Add(new SpinEffectPlayer()),
            above.Add(new GameEffectPlayer { _EffectName = Passing, _EffectRoot = above })
        );
        parts.Chain.Before<WildExpandPlayer>(street);
        // Decided anew at each start of a spin: one expanding column brings no passing tram, two
        // or more do.
        parts.Spin._OnStart.To(street, static (s, response) => s.HasEffect = response.Columns(Scheme.Wild_Expand).Length > 1);
        street._OnPlay.To(tram, static (t, _) => t.Play());
        street._OnPlay.To(source, (s, _) => s.PlayOnce(own["pass"]));
        // The end of the passing tram ends the step that started it. The flag is lowered first, so
        // whatever EffectStop sets off finds it down.
        tram._OnStop.To(street, static s =>
        {
            s.HasEffect = false;
            s.EffectStop();
        });

        // What is framed lies above all that moves beside it, and its line above both.
        var hits = parts.Window.Show.HitRoot;
        var (moving, framed) = (hits.Child("Moving").Fill(), hits.Child("Framed").Fill());
        var wins = item.Add(
            new LinePayResultsAndWinPlayer
            {
                _NoHitLineRoot = moving,
                _HitLineRoot = framed,
                _FrameEffectName = WinEffects.Hit,
                Lines = parts.Window.Lines,
                _NeedShowLine = true,
            }
        );
        parts.Chain.Replace<LinePayResultsPlayer>(wins);
        parts.Chain.Get<ScatterPayResultsPlayer>().SeenWithLines = false;
        var amounts = above
            .Child("Amounts")
            .Add(
                new DynamicEffectPlayer
                {
                    EffectName = Effects.PopText,
                    Speed = 1.4f,
                    _AttachChild = true,
                }
            );
        wins._OnLineWinPrize.To(amounts, (amount, prize) =>
        {
            // Takes away the amount of the line before, so that two never stand together.
            amount.DespawnAllEffect();
            // On the middle one of the symbols that have won it.
            if (wins.Framed is { Length: > 0 } cells)
                amount.Owner.Position = parts.Machine.SymbolAt(cells[cells.Length / 2]).Owner.Position;
            // Of three cells the second was chosen, of four the third. Without framed cells the
            // amount appears where the last one stood.
            amount.Play(prize);
        });
    }

    static void AddEffects(SceneObject pool)
    {
        Effects.Add(pool, Ride, static item =>
        {
            var column = item.Child("Column").At(0, 0, SlotTheme.Cell.X, SlotTheme.Cell.Y * CityTramSheet.Sheet.Rows);
            column.Add(new Group { Clips = true, Rounding = 8 });
            column.Child("Street").Fill().Draw(CityTramStreet.Rails);
            // The slide begins and ends 330 from the middle. Less half the tram's 190 that leaves
            // 235, so a column up to 470 high hides it at both ends; a taller one would show it
            // standing there.
            column.Child("Tram").At(0, 0, 158, 190).Draw(CityTramStreet.Tram);
            // A child of the item and not of the column, so the column's clipping doesn't cut the
            // sparks off.
            item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks with { Area = new Vector2(140, 380) }));
            // The street has faded in by 0.2 seconds, before Cover comes at 0.25. The tram is
            // through at 1.1, which leaves 0.2 until the clip ends.
            item.PlayOnce(
                new CityTramRide(),
                Effects.Once(
                    new Clip(1.3f)
                        .Move("Street", Motions.Fade(0, 1), length: 0.2f)
                        .Move("Tram", Motions.Slide(0, -330, 0, 330, Eases.Linear), length: 1.1f)
                        .At<AnimationEffect>(0.25f, ReelEffect.Cover)
                        .At(0.9f, ReelEffect.Burst)
                )
            );
        });
        Effects.Add(pool, Passing, static item =>
        {
            item.Child("Tram").At(0, -20, 560, 250).Draw(CityTramStreet.Side);
            // A plain AnimationEffect, since CityTramRide would move the item to height 0.
            item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(1.5f).Move("Tram", Motions.Cross(-1000, 0, 1000, 0, Eases.Linear))));
        });
    }
}
