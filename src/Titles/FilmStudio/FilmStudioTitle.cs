/*
 * Builds what moves in this title: the swaying beams, the effects, and the players that show them.
 * Build only wires things up, and events then carry the play along. The lights start the
 * clapperboard, its despawn starts the film, and the film's stop is reported back to the lights,
 * whose effect indexes bring a sound and a new layering. AddEffects registers the effects under
 * the names that Build gives to the players. In free games Dress also changes the look of one
 * symbol.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the film studio has: two spotlights that look for somebody, and a clapperboard that lets them find cells.</summary>
sealed class FilmStudioTitle : SlotTitle
{
    const string Clap = "FilmStudioClap",
        Film = "FilmStudioFilm",
        ColourFilm = "FilmStudioColourFilm",
        Spot = "FilmStudioSpot";

    public override SlotSheet Sheet => FilmStudioSheet.Sheet;

    protected override SlotTheme MakeTheme() => new FilmStudioTheme();

    /// <summary>The star, picture after picture on her film.</summary>
    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.RotateDegrees(-4);
        canvas.Glow(SKRect.Create(-92, -400, 184, 1000), 8, FilmStudioSymbols.Ink.WithAlpha(200), 10);
        canvas.FillDown(SKRect.Create(-92, -400, 184, 1000), 0, Palette.Of(0x3A3046), Palette.Of(0x1A1420));
        for (var y = -390; y < 600; y += 22)
            foreach (var x in (int[])[-88, 76])
                canvas.Fill(SKRect.Create(x, y, 12, 13), 3, Palette.Of(0xF4ECDC));
        // Four pictures, at -190, 0, 190 and 380. Each is 182 high in a step of 190, which leaves
        // 8 of film between them.
        for (var y = -190; y < 500; y += 190)
        {
            var frame = SKRect.Create(-71, y - 98, 142, 182);
            canvas.FillDown(frame, 6, Palette.Of(0x3A8AD8), Palette.Of(0x9AD8F8), Palette.Of(0xFFE8C0));
            canvas.Save();
            canvas.ClipRect(frame, antialias: true);
            canvas.Thing(0, y + 10, 1.14f, 0, FilmStudioSymbols.Ink, FilmStudioSymbols.Diva);
            canvas.Restore();
        }
    }

    public override void Build(SlotParts parts)
    {
        // The backdrop must already be in the scene, since the beams are hung on it.
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        foreach (var side in (int[])[-1, 1])
        {
            var beam = backdrop.Child("Beam").At(side * FilmStudioSet.LampX, FilmStudioSet.LampY, 260, 660);
            // With the pivot at the middle of its top edge, the beam swings round the lamp and not
            // round its own centre.
            beam.Pivot = new Vector2(0.5f, 1);
            beam.Draw(FilmStudioSet.Beam).IsLight = true;
            // The sign of side makes the two beams swing as mirror images. One loop lasts 9
            // seconds, and 4 in free games.
            beam.Add(
                new StateMachine
                {
                    Controller = new Controller().State(
                        "Look",
                        new Clip(parts.IsFreeGame ? 4 : 9, loops: true).Move(Motions.Swing(side * 16))
                    ),
                }
            );
        }

        AddEffects(parts.EffectPool);
        var (item, own, above) = (parts.Scene.Child("Take"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = parts.Audio.AddSource("Take", HouseSounds.SoundGroup);
        var take = item.Add(new GiveWildController { EffectName = Clap, _effectRoot = above });
        // Free games are in colour.
        var film = item.Add(
            new AddRibbonsWildEffect
            {
                EffectName = [Film, ColourFilm],
                SpEffect = parts.IsFreeGame ? 2 : 1,
                _EffectRoot = above,
            }
        );
        // One place for each cell, numbered from 0. They are made before the player below receives
        // them as its layout.
        var places = above.Child("Spots").Fill();
        for (var cell = 0; cell < parts.Sheet.Cells; cell++)
            places.Child($"Spot {cell}");
        // HasOtherEffect belongs with the film's _OnStop below, which calls OtherEffectStop on
        // this player. Keep the two together.
        var lights = item.Add(
            new GiveWildPlayer_V2
            {
                _EffectName = Spot,
                Layout = places,
                // The last stars twinkle on while the spin goes on.
                _IsEffectStop = false,
                specialDelayTime = 0.5f,
                HasOtherEffect = true,
                delayTime = 0.22f,
                ReelPause = 0,
                _EffectRoot = above,
            }
        );
        // The lights on lower rows lie above those on higher ones.
        var layers = item.Add(
            new ReSetSiblingIndexPlayer
            {
                _effectRoot = above,
                _ZorderRoot = [.. Enumerable.Range(0, parts.Sheet.Rows).Select(row => above.Child($"Row {row}").Fill())],
            }
        );
        parts.Chain.Before<WindowChangePlayer>(lights);
        lights._OnStart.To(take, static (t, _) => t.Play());
        lights._OnStart.To(source, (s, _) => s.PlayOnce(own["clap"]));
        // The response is read when the clapperboard goes, not while building, so the film gets
        // the one shown at that moment.
        take._OnEffectDespawn.To(film, static f => f.WildPlay(GameProxy.Instance.ShownResponse!));
        film._OnAudio.To(source, s => s.PlayOnce(own["film"]));
        film._OnStop.To(lights, static l => l.OtherEffectStop());
        lights._OnEffectIndex.To(source, (s, _) => s.PlayOnce(own["spot"]));
        lights._OnEffectIndex.To(layers, static (l, _) => l.changeZorder());
        if (parts.IsFreeGame)
            Dress(parts, item);
    }

    /// <summary>For the first night the star puts on her diamonds.</summary>
    static void Dress(SlotParts parts, SceneObject item)
    {
        var (machine, star) = (parts.Machine.SlotModule_SlotMachineParameter, parts.RankOf('D'));
        // _normalParameter gets a collection of its own, filled from the machine's before the
        // change below. _specialParameter holds only the rank of 'D' with the pictures of 'd', so
        // the symbol keeps its rank and changes its look alone.
        var wardrobe = item.Add(
            new SymbolIdentityChangeManager
            {
                _customizedParameter = machine,
                _normalParameter = new() { SymbolIdentities = new(machine.SymbolIdentities) },
                _specialParameter = new()
                {
                    SymbolIdentities = { [star] = SlotModule_SymbolIdentity.Of(star, parts.Theme.Symbol('d'), parts.Theme.Rolling('d')) },
                },
            }
        );
        wardrobe.ChangeSymbolIdentity(star);
    }

    static void AddEffects(SceneObject pool)
    {
        Effects.Add(pool, Clap, static item =>
        {
            item.Glow("Light", 700, 460, Palette.Of(0xC8F0FF));
            item.Child("Board").At(0, 0, 330, 300).Draw(FilmStudioSet.Clapperboard);
            // The board pops up until 0.25 and shakes from 0.3 to 0.5, and the whole fades from
            // 0.6 to 0.8, where the clip ends. The film waits for the despawn, so a longer clip
            // holds it up.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.8f)
                        .Move("Board", Motions.Pop(0.4f), length: 0.25f)
                        .Move("Board", Motions.Shake(12), 0.3f, 0.2f)
                        .Move("Light", Motions.Fade(1, 0), 0.3f, 0.4f)
                        .Move(Motions.Fade(1, 0), 0.6f, 0.2f)
                )
            );
        });
        // Each turn of the loop has its own isColour, so each effect keeps its own film even if
        // its builder runs later.
        foreach (var (name, isColour) in (ReadOnlySpan<(string, bool)>)[(Film, false), (ColourFilm, true)])
            Effects.Add(pool, name, item =>
            {
                // Set first, because the strip's size and its path are measured from it.
                item.Size = FilmStudioSet.Reel;
                item.Add(new Group { Clips = true, Rounding = 8 });
                item.Child("Film").At(0, 0, item.Size.X, item.Size.Y * 2).Draw(FilmStudioSet.Film(isColour));
                // As fast as the player is told to let it run.
                item.PlayOnce(
                    new AnimationEffect(),
                    new Controller()
                        .State(
                            "Play",
                            new Clip(4.8f).Move("Film", Motions.Slide(0, item.Size.Y * 1.5f, 0, item.Size.Y * -1.5f, Eases.Linear)),
                            "Boost",
                            static () => new EffectState()
                        )
                        .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
                        .AtEnd("Play", "Over")
                );
            });
        Effects.Add(pool, Spot, static item =>
        {
            item.Size = SlotTheme.Cell;
            item.Glow("Light", 250, 230, Palette.Of(0xFFF4C0));
            item.Child("Star").At(0, 0, 130, 130).Draw(FilmStudioSet.Star);
            item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
            // The light shrinks until 0.3, when the sparks burst, and the star pops from 0.15 to
            // 0.5. The last fade runs from 0.65 to 0.9, so a shorter clip would need it moved
            // forward.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.9f)
                        .Move("Light", Motions.Scale(2, 0.8f), length: 0.3f)
                        .Move("Star", Motions.Pop(0.2f), 0.15f, 0.35f)
                        .Move("Star", Motions.Spin(120))
                        .Move(Motions.Fade(1, 0), 0.65f, 0.25f)
                        .At(0.3f, ReelEffect.Burst)
                )
            );
        });
    }
}
