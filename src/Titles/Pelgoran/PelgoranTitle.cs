/*
 * Ties the hotel's sheet, theme, pictures and bonus doors into one title and adds its own players
 * to the slot scene. Build runs for both kinds of game: each gets the desk bell on hits and the
 * sounds for changing scene, and only free games go on to get the bellboys who turn plain symbols
 * wild. The sounds come from the Own clips made in PelgoranSounds, and the bellboy picture from
 * PelgoranSymbols.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the grand hotel has: bellboys who turn symbols wild on the roof, and a lift that rides from door to door.
/// </summary>
sealed class PelgoranTitle : SlotTitle
{
    /// <summary>
    /// These names link the effects that AddBellboy puts in the pool to the symbol changes that ask
    /// for them in Build.
    /// </summary>
    const string Tip = "Pelgoran bellboy",
        Bow = "Pelgoran bow";

    public override SlotSheet Sheet => PelgoranSheet.Sheet;

    protected override SlotTheme MakeTheme() => new PelgoranTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => PelgoranHotel.PaintPicture(canvas, width, height);

    /// <summary>
    /// The number is ignored, so every bonus gets the same doors.
    /// </summary>
    public override void BuildBonus(BonusParts parts, int number) => PelgoranDoors.Build(parts);

    public override void Build(SlotParts parts)
    {
        var (item, sounds) = (parts.Scene.Child("Bellboys"), parts.Theme.Sounds);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var hits = item.Add(new Pelgoran_KindOfKindPlayAudio { _EffectRoot = parts.Window.Show.EffectRoot });
        parts.Chain.Before<KindOfKindPayResultPlayer>(hits);
        hits._OnHitAudio.To(source, s => s.PlayOnce(sounds.Own["desk"]));

        var trigger = item.Add(new PelgoranFeatureGameTrigger());
        parts.Features._OnStartResponse.To(trigger, static (t, _) => t.ShowChangeSceneEffect());
        trigger._ShowFreeGameChangeEffect.To(source, s => s.PlayOnce(sounds.Own["up"]));
        trigger._ShowBonusGameChangeEffect.To(source, s => s.PlayOnce(sounds.Own["knock"]));
        // The main game stops here, with no bellboy effects and no symbol changes.
        if (!parts.IsFreeGame)
            return;

        // Guests are greeted more deeply than their luggage.
        AddBellboy(parts.EffectPool, Tip, Motions.Slide(0, -90), Motions.Pulse(0.15f));
        AddBellboy(parts.EffectPool, Bow, Motions.Slide(0, 90), Motions.Swing(18));
        SlotSymbol[] changing = [.. parts.Sheet.Symbols.Where(static symbol => symbol.Kind == SymbolKind.Plain)];
        // First throws when the sheet has no wild symbol, so the free games depend on there being
        // one.
        var wild = parts.RankOf(parts.Sheet.Symbols.First(static symbol => symbol.Kind == SymbolKind.Wild).Letter);
        // Every plain symbol gets an entry that turns it into the wild. The sheet's order decides
        // the greeting: with 7 plain symbols, 7 / 2 rounds down to 3, so places 0 to 2 get Bow and
        // 3 to 6 get Tip.
        var bellboys = item.Add(
            new GiveSymbolChangePlayer
            {
                _EffectRoot = parts.Window.Show.EffectRoot,
                _EffectName = Tip,
                _SymbolChangeData =
                [
                    .. changing.Select(
                        (symbol, place) =>
                            new GiveSymbolChangePlayer.SymbolChangeData(
                                parts.RankOf(symbol.Letter),
                                wild,
                                true,
                                place < changing.Length / 2 ? Bow : Tip
                            )
                    ),
                ],
                _WaitsForEffect = true,
                delayTime = 0.2f,
                ReelPause = 0.05f,
            }
        );
        bellboys._OnEffectIndex.To(source, (s, _) => s.PlayOnce(sounds.Own["desk"]));
        parts.Chain.Before<WindowChangePlayer>(bellboys);
        parts.Chain.Before<WindowChangePlayer>(item.Add(new Pelgoran_ResetRank()));
    }

    /// <summary>
    /// The boy slides in until 0.25 seconds, greets until 0.65 and fades out by 0.9, the clip's
    /// full length. Sparks and Cover both fire at 0.25, just as he arrives. The clip finds its
    /// parts by the names Boy and Light, so they must match the children made here.
    /// </summary>
    static void AddBellboy(SceneObject pool, string name, Motion comes, Motion greets) => Effects.Add(pool, name, effect =>
        {
            effect.Size = SlotTheme.Cell;
            effect.Glow("Light", 260, 250, PelgoranSymbols.Pink);
            effect.Child("Boy").Fill().Draw(Painting.Symbol("Pelgoran", 'T', PelgoranSymbols.Ink, PelgoranSymbols.Bellboy));
            effect.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
            effect.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.9f)
                        .Move("Boy", comes, length: 0.25f)
                        .Move("Boy", greets, 0.25f, 0.4f)
                        .Move("Boy", Motions.Fade(1, 0), 0.65f, 0.25f)
                        .Move("Light", Motions.Fade(1, 0), 0.4f, 0.5f)
                        .At(0.25f, static e => e.Find<Burst>()?.Emit(24))
                        .At<AnimationEffect>(0.25f, ReelEffect.Cover)
                )
            );
        });
}
