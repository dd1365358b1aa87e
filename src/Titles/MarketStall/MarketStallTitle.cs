/*
 * Joins the stall's sheet, theme, picture and scene into one title. Build puts the effects into
 * the pool under their names, then adds players to the Crates object, places some of them in the
 * spin's chain before the step they prepare, and links the rest by events. All these players share
 * that object, and most of their sounds come from one audio source. JoinWholeWindows belongs to
 * Build and sets up what happens when the whole window pays as one kind or one family.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the stall has: fruit where price tags stood, a rooster that crows, and leaves that the morning wind carries by.</summary>
sealed class MarketStallTitle : SlotTitle
{
    const string Fresh = "MarketStallFresh",
        Crow = "MarketStallCrow";

    /// <summary>
    /// Without gravity and drag a leaf drifts evenly: at speed 78 and life 9 it covers about 702
    /// units. The area is wide and flat, so leaves set out along a line rather than from a point.
    /// The burst in AddEffects starts from this style too, so a change of colours or drag shows
    /// there as well.
    /// </summary>
    static readonly BurstStyle Leaves = BurstStyles.Confetti with
    {
        Colors = [Palette.Of(0x8AC84A), Palette.Of(0xE8B83A), Palette.Of(0x5AA04A)],
        Size = 15,
        Life = 9,
        Speed = 78,
        Angle = 290,
        Spread = 14,
        Gravity = 0,
        Drag = 0,
        Area = new Vector2(1280, 10),
    };

    public override SlotSheet Sheet => MarketStallSheet.Sheet;

    protected override SlotTheme MakeTheme() => new MarketStallTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, Theme.Palette.Rays.WithAlpha(150), 26);
        canvas.Table(70, Palette.Of(0xC08A4A));
        canvas.Cover(Theme.Symbol('G'), new SKRect(-112, 4, -26, 83));
        canvas.Cover(Theme.Symbol('N'), new SKRect(26, 4, 112, 83));
        // Painted last so that it stands in front: its box reaches from -100 to 100 and overlaps
        // the other two, which begin 26 from the middle.
        canvas.Cover(Theme.Symbol('P'), new SKRect(-100, -92, 100, 92));
    }

    public override void Build(SlotParts parts)
    {
        parts.Scene.FindObject("Backdrop")!.Child("Leaves").At(0, 380).Add(new Burst(Leaves)).Stream(parts.IsFreeGame ? 7 : 3);
        // Has to fill the pool with Fresh and Crow, as the players below know their effects only
        // by these names.
        AddEffects(parts.EffectPool);
        var (item, own, above) = (parts.Scene.Child("Crates"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = parts.Audio.AddSource("Crates", HouseSounds.SoundGroup);
        var fresh = item.Add(
            new SymbolRowPlayer
            {
                _EffectName = Fresh,
                _immediatelyChanage = true,
                ReelPause = 0.25f,
                _EffectRoot = above,
            }
        );
        // Stands ahead of the window change in the chain, so the fruit bursts open before the new
        // symbols are shown.
        parts.Chain.Before<WindowChangePlayer>(fresh);
        // Row by row, each a little higher.
        parts.Audio.Add(Fresh, HouseSounds.SoundGroup, own["fruit"], own["second fruit"], own["third fruit"]);
        // Fresh names the effect in the pool and also this list of three clips. The row number is
        // ignored: which clip sounds depends on the order of the calls, not on the row.
        fresh._OnRowIndex.To(parts.Audio, static (a, _) => a.PlayOrderCustomizedAudio(Fresh));
        if (parts.IsFreeGame)
        {
            // Only free games get this player. Its type is chosen anew at each _OnInitial: two
            // winning lines give LineResult, while one line, or no shown response, gives 0.
            var group = item.Add(
                new SymbolGroupEffectPlayer
                {
                    _EffectRoot = parts.Window.Show.HitRoot,
                    Lines = parts.Window.Lines,
                    _NeedShowLine = true,
                    _CanSkip = true,
                }
            );
            // Comes before the player of single lines, so the wins are seen together first and
            // then one by one.
            parts.Chain.Before<LinePayResultsPlayer>(group);
            // A line that has won alone is seen by itself in a moment, and need not be seen twice.
            group._OnInitial.To(group, static g =>
                g._GroupPlayerType = GameProxy.Instance.ShownResponse is { LinePayResults.Length: > 1 } ? GroupPlayerType.LineResult : 0
            );
            group._AudioEvent.To(source, (s, _) => s.PlayOnce(own["fruit"]));
        }

        JoinWholeWindows(parts, item, source);

        // The rooster crows where he still may bring games.
        var (rooster, notes) = (
            item.Add(new IrregularHintPlayer { _irregularHintSettings = [new(new IgnoreSetting(SlotModule_SymbolRank.ScatterA))] }),
            item.Add(new SymbolPositionEffectPlayer { _effectName = Crow, _effectRoot = above })
        );
        // Sets the index back before each spin, or the reel reached in the last one would carry
        // over. From there a hint runs through rooster.Play, whose two events part the work: one
        // hands a cell to the notes, the other sounds the crow.
        parts.Spin._OnStart.To(rooster, static (r, _) => r.CurrentReelIndex = -1);
        parts.Hints._OnIrregularHint.To(rooster.Play);
        rooster._OnHintIndex.To(notes, static (n, cell, _) => n.Play(cell));
        rooster._OnHintReelIndex.To(source, (s, _, _) => s.PlayOnce(own["crow"]));
        var call = item.Add(new SymbolHintPlayer { _attachRank = SlotModule_SymbolRank.ScatterA, _effectRoot = above });
        parts.Features._OnStartResponse.To(call.Play);
    }

    /// <summary>A stall full of one thing is struck in another way than one full of all kinds of fruit.</summary>
    static void JoinWholeWindows(SlotParts parts, SceneObject item, AudioSource source)
    {
        var (chain, own, above) = (parts.Chain, parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var (one, all) = (
            item.Add(new KindOfKindHitPlayer { _effectRoot = above }),
            item.Add(new KindOfKindHitPlayer { _effectRoot = above })
        );
        one._OnHitAudio.To(source, s => s.PlayOnce(own["fruit"]));
        all._OnHitAudio.To(source, s => s.PlayOnce(own["full"]));
        // Off as the general rule; the switcher below turns it on again for windows of one symbol
        // through its NormalAllKind setting.
        chain.Get<PayTableProducer>().LinePayAndKindOfKindPay = false;
        // Runs before the whole window's pay is shown, so that the right hit player is chosen by
        // then. Each kind made of one symbol leads to NormalAllKind, and the first family alone to
        // MixedKind, which has no entry of its own among the settings.
        chain.Before<KindOfKindPayResultPlayer>(
            item.Add(
                new AllKindTypeSwitcher
                {
                    _kindIdAndTypes =
                    [
                        .. parts.Sheet.OneSymbolKinds.Select(static one => new KindIdAndType(one.Kind, AllKindType.NormalAllKind)),
                        new(SlotFamily.First, AllKindType.MixedKind),
                    ],
                    _typeAndSettings = [new(AllKindType.NormalAllKind, LinePayAndKindOfKindPay: true, PlayLinePayResultState: true)],
                    NormalAllKind = one,
                    MixedKind = all,
                }
            )
        );
        // Takes its words from the first family, so the sheet must have at least one.
        chain.Get<KindOfKindPayResultPlayer>().KindOfKindTable = new Dictionary<int, string>
        {
            [SlotFamily.First] = parts.Sheet.Families[0].Words,
        };
        var large = item.Add(new ArrangementWinPlayer { Ranks = [parts.RankOf('P')], _EffectRoot = above });
        // One entry for each reel, all with scale 1.14; a sheet of five reels gives the entries 0
        // to 4.
        large.Effects.Scales = new([
            .. Enumerable
                .Range(0, parts.Sheet.Reels)
                .Select(static reel => new SlotModule_EffectScaleManager.EffectScaleInfo(reel, new(1.14f))),
        ]);
        chain.Get<KindOfKindPayResultPlayer>().Specials = [large];
    }

    static void AddEffects(SceneObject pool)
    {
        Effects.Add(pool, Fresh, static item =>
        {
            item.Size = SlotTheme.Cell;
            item.Glow("Light", 240, 220, Palette.Of(0xE8FFB0));
            item.Child("Leaves")
                .At(0, -20)
                .Add(
                    new Burst(Leaves with { Life = 0.9f, Speed = 320, Spread = 180, Size = 22, Gravity = -500, Area = new Vector2(60, 40) })
                );
            // The light grows until 0.35 and begins to fade at 0.3, so the two motions overlap and
            // it is never seen standing still. The leaves fly at 0.05, while it still grows.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.8f)
                        .Move("Light", Motions.Scale(0.3f, 1.2f), length: 0.35f)
                        .Move("Light", Motions.Fade(1, 0), 0.3f, 0.4f)
                        .At(0.05f, static leaves => leaves.Find<Burst>()!.Emit(14))
                )
            );
        });
        Effects.Add(pool, Crow, static item =>
        {
            item.Size = SlotTheme.Cell;
            // The names given here are those by which the clip below finds the notes, so both must
            // change together.
            foreach (var (place, note) in ((string[])["♪", "♫", "♪"]).Index())
                item.Child($"Note {place}").At(-34 + place * 36, 30, 50, 50).Write(note, Styles.Golden.Sized(40));
            var clip = new Clip(1.2f).Move(Motions.Fade(1, 0), 0.8f, 0.4f);
            // The notes start 0.12 apart and fan out by -26, 0 and 26, rising 74, 98 and 74. The
            // last one runs from 0.24 to 1.14 and so ends within the clip's 1.2.
            for (var place = 0; place < 3; place++)
                clip.Move($"Note {place}", Motions.Slide(0, 0, (place - 1) * 26, 74 + place % 2 * 24), place * 0.12f, 0.9f);
            item.PlayOnce(new AnimationEffect(), Effects.Once(clip));
        });
    }
}
