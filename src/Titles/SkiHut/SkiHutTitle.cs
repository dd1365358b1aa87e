/*
 * Sets up the hut's own scenery and the players that bring the marmot to the table. Build dresses
 * the backdrop according to the kind of game, then LayTable registers the waking effect, creates
 * three players on one scene object and places them in the chain of result players. Events tie
 * those players to the table's audio source and to the window's prize display. The static snow
 * style and fire controller are shared, and Build adapts the snow with copies.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the hut has: snow before its windows, a fire that breathes, and marmots that come to the table.</summary>
sealed class SkiHutTitle : SlotTitle
{
    const string Waking = "SkiHutWaking";

    /// <summary>
    /// Without gravity or drag a flake keeps its pace, so Speed and Life together set how far it
    /// falls. Angle 265 with a spread of 20 lets the flakes drift a little apart.
    /// </summary>
    static readonly BurstStyle Snow = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [SKColors.White, Palette.Of(0xDCE8FF)],
        Size = 11,
        Life = 5,
        Speed = 46,
        Angle = 265,
        Spread = 20,
        Gravity = 0,
        Drag = 0,
        Spin = 0,
        Area = new Vector2(60, 6),
    };

    /// <summary>
    /// One breath takes 2.3 seconds: a strong pulse until 0.9, a weaker one from 1.1 to 1.6, then
    /// rest until the loop starts again.
    /// </summary>
    static readonly Controller Breathing = new Controller().State(
        "Burn",
        new Clip(2.3f, loops: true).Move(Motions.Pulse(0.12f), length: 0.9f).Move(Motions.Pulse(0.07f), start: 1.1f, length: 0.5f)
    );

    public override SlotSheet Sheet => SkiHutSheet.Sheet;

    protected override SlotTheme MakeTheme() => new SkiHutTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The backdrop is laid while the canvas still has the picture's own measures; the glow,
        // table and symbol come after ToFigure and use coordinates around the figure's centre.
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, Theme.Palette.Rays.WithAlpha(150), 26);
        canvas.Table(64, Palette.Of(0xB8783E));
        canvas.Cover(Theme.Symbol('C'), new SKRect(-100, -92, 100, 92));
    }

    public override void Build(SlotParts parts)
    {
        // The scene must already hold an object named Backdrop, as everything below hangs on it.
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        if (parts.IsFreeGame)
            backdrop
                .Child("Snow")
                .At(0, 330)
                .Add(new Burst(Snow with { Area = new Vector2(1280, 6), Life = 10, Speed = 62, Size = 16 }, 200))
                .Stream(20);
        else
        {
            // Stream times Life stays within the number given to Burst: 14 × 4 = 56 of 60 here,
            // and 20 × 10 = 200 of 200 in the free game.
            backdrop.Child("Snow").At(SkiHutRoom.WindowX, 212).Add(new Burst(Snow with { Life = 4 }, 60)).Stream(14);
            backdrop.Child("Window").At(SkiHutRoom.WindowX, 102, 200, 264).Draw(SkiHutRoom.WindowFrame);
            var fire = backdrop.Child("Fire").At(SkiHutRoom.StoveX, -128, 330, 330).Draw(Look.Light);
            (fire.Color, fire.IsLight) = (Palette.Of(0xB8480E), true);
            fire.Owner.Add(new StateMachine { Controller = Breathing });
        }

        LayTable(parts);
    }

    static void LayTable(SlotParts parts)
    {
        var (item, own, above) = (parts.Scene.Child("Table"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = parts.Audio.AddSource("Table", HouseSounds.SoundGroup);
        // The clip finds its targets by child name, so "Marmot" and "Light" must match the
        // children made here. The marmot hops until 0.4 and pulses until 0.8, while the light
        // comes up in 0.3 seconds and is gone at 0.9, the clip's end.
        Effects.Add(parts.EffectPool, Waking, static marmot =>
        {
            marmot.Size = SlotTheme.Cell;
            marmot.Glow("Light", 250, 230, Palette.Of(0xFFB05A));
            var picture = marmot.Child("Marmot").Fill(6, 6, 6, 6);
            marmot.Add(new SymbolPicture { Image = picture.Add(new Image { KeepsShape = true }) });
            marmot.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.9f)
                        .Move("Marmot", Motions.Slide(0, 0, 0, 26, Eases.Hump), length: 0.4f)
                        .Move("Marmot", Motions.Pulse(0.25f), 0.4f, 0.4f)
                        .Move("Light", Motions.Fade(0, 1), length: 0.3f)
                        .Move("Light", Motions.Fade(1, 0), 0.6f, 0.3f)
                )
            );
        });
        // The sheet counts its symbols from one and the rank list from zero, hence the minus one.
        // The local marmot is that rank, not the scene object built above.
        var (wake, marmot) = (
            item.Add(
                new SymbolExpandPlayer
                {
                    _EffectName = Waking,
                    _EffectRoot = above,
                    isSymbolTransparent = true,
                }
            ),
            RandEngineProxy.ServerSymbolRank(parts.Sheet)[SkiHutSheet.Marmot - 1]
        );
        wake.SetSymbolRank(marmot);
        parts.Audio._RankAudios = [new(marmot, own["whistle"], source)];
        var dance = item.Add(
            new SymbolWinPlayer
            {
                Sounds = new() { _DefaultClip = own["table"] },
                _EffectRoot = above,
            }
        );
        parts.Chain.Before<KindOfKindPayResultPlayer>(wake);
        parts.Chain.After<ScatterPayResultsPlayer>(dance);
        var pay = item.Add(new SymbolPayResultPlayer { _effectRoot = above });
        // This place is found by player type, and dance is a SymbolWinPlayer, so dance has to
        // enter the chain first.
        parts.Chain.After<SymbolWinPlayer>(pay);
        // A response must be on show when the prize comes, since its expanded cells tell where to
        // show it.
        pay._OnWinPrize.To(parts.Window.Show, static (show, prize) =>
            show.ShowPrize(GameProxy.Instance.ShownResponse!.Cells(Scheme.Symbol_Expand), prize)
        );
        wake._OnStart.To(source, (s, _) => s.PlayOnce(own["whistle"]));
        dance._OnAudio.To(source, static (s, clip) => s.PlayOnce(clip));
    }
}
