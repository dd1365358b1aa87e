/*
 * Puts the title together: it names the sheet and theme, paints the title picture, and wires
 * sounds and effects to the game's parts. Build hangs its components under the "Heralds" object
 * and joins them to the shared FullScreen helpers, with some pieces added for free games alone.
 * BuildBonus does the like for the border game, whose look comes from Border and the two sprite
 * makers Patch and Panel. The clips are taken from the theme's sounds by name or by position, so
 * those must match what LotraviSounds makes.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the tapestry has: heralds for a whole window of figures, and a golden thread that runs along its border.
/// </summary>
sealed class LotraviTitle : SlotTitle
{
    public override SlotSheet Sheet => LotraviSheet.Sheet;

    protected override SlotTheme MakeTheme() => new LotraviTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(LotraviCloth.Picture(false), width, height, 0.5f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, SKColors.White.WithAlpha(150), 20);
        canvas.Scale(1.22f);
        // The rim is drawn from the same painter as the figure and must come first, so that the
        // figure lies over it and the ink shows around its edge.
        canvas.Rim(LotraviSymbols.Ink, Sewn);
        Sewn(canvas);
        // The hill is sewn last to hide the figure's foot: the unicorn's area ends at y = 80 and
        // the hill's begins at 48.
        canvas.Stitch(SKRect.Create(-200, 48, 400, 260), 4, Hill);

        static void Sewn(SKCanvas canvas) => canvas.Stitch(SKRect.Create(-80, -84, 164, 164), 4, LotraviSymbols.Unicorn);

        static void Hill(SKCanvas canvas)
        {
            canvas.Shape("M-210 130 C-120 84 -40 56 30 56 C80 56 140 72 210 110 V320 H-210 Z", Palette.Of(0x7AA86A), Palette.Of(0x3F7A4C));
            // Forty flowers are strewn by remainders and not by chance, so they lie the same at
            // each painting. For i = 9, x is 423 % 380 - 190 = -147, y is 84 + 279 % 150 = 213,
            // and the colour is the second.
            for (var i = 0; i < 40; i++)
                canvas.Fill(
                    SKRect.Create(i * 47 % 380 - 190, 84 + i * 31 % 150, 8, 8),
                    4,
                    Palette.Of(new[] { 0xE0503Au, 0xF4C04Au, 0xFFFFFFu, 0xD87AB0u }[i % 4])
                );
        }
    }

    public override void Build(SlotParts parts)
    {
        if (parts.IsFreeGame)
            TestPanel.Build<Lotravi_TextBtn>(parts.Scene);
        else
            TestPanel.Build<Lotravi_Backdoor>(parts.Scene);
        var (item, sounds) = (parts.Scene.Child("Heralds"), parts.Theme.Sounds);
        var all = item.Add(new Lotravi_AllHandle { KindOfKindPayResultPlayer = parts.Chain.Get<KindOfKindPayResultPlayer>() });
        FullScreen.Join(parts, all, sounds.LargeWin, sounds.Own["horns"]);
        FullScreen.JoinTurns(parts, sounds.Own["match"]);
        // The first four scatter sounds serve the lines, so the theme has to supply at least four.
        FullScreen.JoinLines(
            parts,
            item.Add(new Lotravi_RandomLineAudios { AudioSource = Source(item, "Lines"), LineAudioClip = sounds.Scatters[..4] })
        );
        // The horns take index 0 and the scatter sounds follow from their third on, so index 1
        // holds Scatters[2]. Reordering this list changes which clip an index means.
        var call = item.Add(
            new Lotravi_FeatureGamePlayAudio { Audio = Source(item, "Call"), AudioClip = [sounds.Own["horns"], .. sounds.Scatters[2..]] }
        );
        // The component is handed over as an argument, which lets the lambda be static and capture
        // nothing.
        parts.Features._OnFeatureID.To(call, static (c, id) => c.PlayAudio(id));
        if (parts.IsFreeGame)
            FullScreen.JoinFinish(parts, item.Add(new Lotravi_FeatureGameFinish { HighScoreEffect = parts.HighScore }));
    }

    public override void BuildBonus(BonusParts parts, int number)
    {
        var item = parts.Scene.Child("Border").Fill();
        // The look has to be given before Build and Join are called on the object, and the
        // controller and next player are created just in time for Join.
        var mari = item.Add(new Lotravi_BonusMari { Look = Border(parts.Theme.Sounds), IsInnerFirst = true });
        mari.Build(parts);
        mari.Light._stopWaitTime = 0.5f;
        mari.Join(
            parts,
            item.Add(new Lotravi_BonusGameController { Backend = parts.Backend, _addTimesSec = 1 }),
            item.Add(new Lotravi_BonusNextPlayer())
        );
    }

    /// <summary>
    /// Lines and calls ask for children of different names, so each has its own source, and both
    /// play in the house's sound group.
    /// </summary>
    static AudioSource Source(SceneObject item, string name) => item.Child(name).Add(new AudioSource { Group = HouseSounds.SoundGroup });

    /// <summary>
    /// Plate and LitPlate come from the same maker at the same size, so a lit place covers exactly
    /// the spot of an unlit one.
    /// </summary>
    static WheelLook Border(SlotSounds sounds) =>
        new()
        {
            Wheel = LotraviSheet.Border,
            Table = LotraviCloth.Border,
            PlaceOf = SlotModule_MaryParameter.Box(9, 6, 816, 560),
            Plate = Patch(false),
            LitPlate = Patch(true),
            Cell = Panel(138, 150),
            PaysPanel = Panel(162, 600),
            WinPanel = Panel(162, 290),
            PanelX = 556,
            Words = Styles.Text.Sized(15).Colored(LotraviSymbols.Linen),
            Tick = sounds.Own["tick"],
            Exit = sounds.Own["snip"],
            Match = sounds.Own["match"],
            MakeReel = static (face, faces) => new Lotravi_SlotModule_Reel { Face = face, Faces = faces },
        };

    /// <summary>A place of the border; the thread runs through it.</summary>
    static Sprite Patch(bool isLit) => Look.Get($"Lotravi patch {isLit}", () => new Sprite(94, 102, canvas =>
            {
                var area = SKRect.Create(3, 3, 88, 96);
                // The glow comes before the cloth, which then covers its middle and leaves a
                // golden edge.
                if (isLit)
                    canvas.Glow(area, 8, LotraviSymbols.Gold, 12);
                canvas.Fill(area, 5, isLit ? Palette.Of(0xFFF0A8) : Palette.Of(0xE6D6B0));
                canvas.Weave(
                    area,
                    6,
                    isLit ? Palette.Of(0xFFF8D0) : Palette.Of(0xF4E8C8),
                    isLit ? LotraviSymbols.Gold : Palette.Of(0xDCC89A)
                );
                // Eleven slanted stitches along the top and bottom: they start at x = 8 to 86 and
                // are 4 wide, so the last ends at 90, just inside the cloth's edge at 91.
                for (var i = 0; i < 11; i++)
                    foreach (var y in (float[])[8, 94])
                        canvas.Stroke($"M{8 + i * 7.8f} {y - 2} l4 4", isLit ? Palette.Of(0xE88A1A) : LotraviSymbols.Red, 2.4f);
            }) { Margin = 18 });

    /// <summary>Cloth in a wooden frame.</summary>
    static Sprite Panel(float width, float height) => Look.Get($"Lotravi panel {width} {height}", () => new Sprite(width, height, canvas =>
            {
                // Height alone tells the two kinds apart: the cell of 150 gets pale linen, the
                // panels of 290 and 600 dark cloth. A new panel lower than 200 would turn pale.
                var isCell = height < 200;
                canvas.Glow(SKRect.Create(2, 7, width - 2, height), 10, SKColors.Black.WithAlpha(170), 8);
                canvas.FillDown(SKRect.Create(width, height), 9, Palette.Of(0xC8843E), Palette.Of(0x6A3418));
                var inside = SKRect.Create(8, 8, width - 16, height - 16);
                canvas.Fill(inside, 4, isCell ? Palette.Of(0xE6D6B0) : Palette.Of(0x4A2018));
                canvas.Weave(
                    inside,
                    6,
                    isCell ? Palette.Of(0xF6ECD0) : Palette.Of(0x5E2C20),
                    isCell ? Palette.Of(0xEADCB8) : Palette.Of(0x431A13)
                );
            }) { Margin = 22 });
}
