/*
 * Puts the title together: its sheet, its theme, its picture and, in Build, the parts that only
 * this game has. Build hangs the cloths, registers the two splash effects and adds the two
 * players, then ties their events to sounds and fires. In a spin the special player dyes first and
 * sets SpProcess, and the feature player reads it afterwards. Effects and clips find each other by
 * name, so the strings here have to agree with those in the players and in BrinsadaSounds.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the dyers have: a chameleon that dyes what lies beside it, fires under the vats, and cloths that change
/// their colours.
/// </summary>
public sealed class BrinsadaTitle : SlotTitle
{
    /// <summary>
    /// Must stay above Drops, which takes this array when the static fields are set in the order
    /// they are written.
    /// </summary>
    static readonly SKColor[] Dyes =
    [
        BrinsadaSymbols.Madder,
        BrinsadaSymbols.Saffron,
        Palette.Of(0x2AA87A),
        BrinsadaSymbols.Indigo,
        Palette.Of(0x9A3AC8),
    ];

    /// <summary>
    /// The drop is painted in white and grey only, so that it can take on any of the dyes.
    /// </summary>
    static readonly BurstStyle Drops = BurstStyles.Sparks with
    {
        Sprite = Look.Get("Brinsada drop", static () => new Sprite(24, 24, static canvas =>
            {
                canvas.Fill(SKRect.Create(2, 2, 20, 20), 10, SKColors.White);
                canvas.Fill(SKRect.Create(3, 8, 18, 14), 7, Palette.Of(0xD8D8D8));
            })),
        Colors = Dyes,
        Size = 13,
        Life = 0.9f,
        Speed = 430,
        Gravity = -600,
    };

    static readonly BurstStyle Steam = BurstStyles.Sparks with
    {
        Sprite = Look.Puff,
        Colors = [SKColors.White.WithAlpha(110), Palette.Of(0xFFE8D0).WithAlpha(110)],
        Size = 76,
        Life = 3.4f,
        Speed = 34,
        Spread = 24,
        Gravity = 12,
        Spin = 0.1f,
        Area = new Vector2(90, 4),
    };

    /// <summary>
    /// Out keeps the fire invisible. Play counts only from Out and End only from Burn, and the
    /// feature player clears both triggers before it sets one, so that no old one takes effect
    /// later.
    /// </summary>
    static readonly Controller Burning = new Controller()
        .State("Out", new Clip(1).Move(Motions.Fade(0, 0)))
        .State("Burn", new Clip(0.5f, loops: true).Move(Motions.Scale(1, 1.08f, Eases.Hump)).Move(Motions.Shake(2)))
        .On("Play", from: "Out", to: "Burn")
        .On("End", from: "Burn", to: "Out");

    public override SlotSheet Sheet => BrinsadaSheet.Sheet;

    protected override SlotTheme MakeTheme() => new BrinsadaTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.02f);
        canvas.ToFigure(width, height);
        // Lies behind the chameleon, whose two skins have the same values as BlueSkin and RedSkin
        // in BrinsadaSymbols; change them together to keep the picture like the symbol.
        BrinsadaSymbols.Splash(canvas, 0, 4, 98, 8);
        canvas.Thing(0, 10, 1.42f, 0, BrinsadaSymbols.Plum, static c =>
            BrinsadaSymbols.Chameleon(
                c,
                [Palette.Of(0x7AC8FF), BrinsadaSymbols.Indigo, Palette.Of(0x14287A)],
                [Palette.Of(0xFF9A6A), BrinsadaSymbols.Madder, Palette.Of(0x8A0E2E)]
            )
        );
    }

    public override void Build(SlotParts parts)
    {
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        HangCloths(backdrop, parts.IsFreeGame);
        AddEffects(parts.EffectPool);
        var (item, own) = (parts.Scene.Child("Dyers"), parts.Theme.Sounds.Own);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var special = item.Add(new BrinsadaSpecialPlayer { _EffectRoot = parts.Window.Show.EffectRoot, delayTime = 0.12f });
        // Has to come before the Replace below, which takes away the WindowChangePlayer that this
        // call names as its place in the chain.
        parts.Chain.Before<WindowChangePlayer>(special);
        special._OnOnceAudio.To(source, s => s.PlayOnce(own["splash"]));
        special._OnSpAudio.To(source, s => s.PlayOnce(own["dye"]));

        var fires = item.Add(new BrinsadaFeaturePlayer { _FireAnimator = [.. BrinsadaLane.Vats.Select(vat => Fire(backdrop, vat))] });
        parts.Chain.Replace<WindowChangePlayer>(fires);
        fires._OnChange.To(WindowSymbolResult.ChangeWindowsSymbol);
        // Cleared for each new spin; otherwise the feature player would still see the dyeing of an
        // earlier one.
        parts.Machine._OnAsked.To(special, static s => s.SpProcess = false);
        // Settles at the start whether games were won, because Stop leaves the fires burning in
        // that case.
        parts.Spin._OnStart.To(fires, static (f, response) => f.HasFeatureGame(response));
        parts.Listen._ReelListenPlay.To(fires, static (f, _) => f.Listen());
        // Change does nothing while the fires already burn for an awaited reel, but the sound
        // below plays either way.
        special._OnStart.To(fires, static (f, _) => f.Change());
        special._OnStart.To(source, (s, _) => s.PlayUnhurried(own["fire"]));
        // In the free games the fires are lit when the game is shown again, and no Stop is tied to
        // them here. In the base game they go out once the next spin is ready, unless games were
        // won.
        if (parts.IsFreeGame)
            parts.Reconnect.OnShown.To(fires, static f => f.Listen());
        else
            parts.Ending._ReadyNext.To(fires, static f => f.Stop());
    }

    static StateMachine Fire(SceneObject backdrop, Vector2 vat)
    {
        // Each vat gets its own state machine over the shared Burning controller, and the feature
        // player triggers them together.
        backdrop.Child("Steam").At(vat.X, vat.Y + 42).Add(new Burst(Steam, 80)).Stream(7);
        var fire = backdrop.Child("Fire").At(vat.X, vat.Y - 54, 150, 70);
        fire.Draw(BrinsadaLane.Fire);
        return fire.Add(new StateMachine { Controller = Burning });
    }

    /// <summary>Hangs the cloths over the lane. In the free games each takes on the next colour after the one beside it.</summary>
    static void HangCloths(SceneObject backdrop, bool areDipped)
    {
        foreach (var (place, x) in ((float[])[-590, -486, 492, 592]).Index())
        {
            var cloth = backdrop.Child("Cloth").At(x, 184, 110, 190).Draw(BrinsadaLane.Cloth);
            cloth.Color = Dyes[place];
            var sway = new Controller().State("Sway", new Clip(3.6f, loops: true).Move(Motions.Swing(2.4f)));
            // The colours run in a layer of their own, beside the swaying, so neither has to wait
            // for the other.
            if (areDipped)
            {
                cloth.Color = SKColors.White;
                sway.Layer("Dye");
                // Each clip ends on the colour with which the next begins. At place 2, Dye 1 goes
                // from colour 3 to 4 and Dye 2 from 4 to 0, so the round of five has no jump.
                for (var i = 0; i < Dyes.Length; i++)
                    sway.State(
                        $"Dye {i}",
                        new Clip(1.3f).Move(Motions.Color(Dyes[(i + place) % Dyes.Length], Dyes[(i + place + 1) % Dyes.Length]))
                    );
                // A second loop, because each link names a state that has to be there already, and
                // the last leads back to Dye 0.
                for (var i = 0; i < Dyes.Length; i++)
                    sway.AtEnd($"Dye {i}", $"Dye {(i + 1) % Dyes.Length}");
            }

            // Slightly different speeds, from 1 to 1.12, let the cloths drift out of step.
            cloth.Owner.Add(new StateMachine { Controller = sway, Speed = 1 + place * 0.04f });
        }
    }

    static void AddEffects(SceneObject pool)
    {
        // Once has a wave to the left only; for a dyer on the first reel the player mirrors the
        // whole effect, so that the wave goes right.
        foreach (
            var (name, sides) in (ReadOnlySpan<(string, int[])>)[(BrinsadaSpecialPlayer.Both, [-1, 1]), (BrinsadaSpecialPlayer.Once, [-1])]
        )
            Effects.Add(pool, name, item =>
            {
                item.Size = SlotTheme.Cell;
                // The names in the clip are those of the children made below. The last fades end
                // at 1.1 seconds, the length of the clip.
                var clip = new Clip(1.1f)
                    .Move("Splash", Motions.Pop(0.2f), length: 0.3f)
                    .Move("Splash", Motions.Fade(1, 0), 0.6f, 0.5f)
                    .At(0.05f, ReelEffect.Burst)
                    .At(0.3f, ReelEffect.Burst);
                item.Child("Splash").At(0, 0, 170, 160).Draw(Splash);
                foreach (var side in sides)
                {
                    item.Child($"Wave {side}").At(side * 166, 0, 170, 160).Draw(Splash);
                    // The wave rests 166 to its side and is first shifted back by as much, so it
                    // starts over the dyer and grows as it travels out.
                    clip.Move($"Wave {side}", Motions.Slide(-side * 166, 0), 0.15f, 0.35f)
                        .Move($"Wave {side}", Motions.Scale(0.2f, 1), 0.15f, 0.35f)
                        .Move($"Wave {side}", Motions.Fade(1, 0), 0.65f, 0.45f);
                }

                // The player needs this picture: it scales the image a second time to undo the
                // mirroring, so the dyer is seen the right way round.
                item.Add(new SymbolPicture { Image = item.Child("Dyer").Fill().Add(new Image { KeepsShape = true }) });
                clip.Move("Dyer", Motions.Pulse(0.2f), length: 0.5f);
                item.Child("Drops").At(0, 0).Add(new Burst(Drops));
                // Boost sets the pace of Play: at 1.5 the 1.1 seconds take about 0.73. Over then
                // keeps the finished effect invisible.
                item.PlayOnce(
                    new AnimationEffect(),
                    new Controller()
                        .State("Play", clip, "Boost", static () => new EffectState())
                        .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
                        .AtEnd(from: "Play", to: "Over")
                );
            });
    }

    static Sprite Splash =>
        Look.Get("Brinsada splash", static () => new Sprite(170, 160, static canvas => BrinsadaSymbols.Splash(canvas, 85, 80, 76, 6)));
}
