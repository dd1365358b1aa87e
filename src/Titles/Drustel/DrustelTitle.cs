/*
 * Ties the title to its sheet, theme, picture and key board, and builds what is particular to its
 * scene. Build sets up one audio source and the spin sounds for both kinds of game; outside the
 * free games BuildChest adds an overlay that shows the keys. The overlay lives on three events in
 * order: the start of a response sets a flag, the effect event reads it and shows the chest, and
 * the stop of the box hides it again and ends the effect.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The locksmith's workshop: strongboxes bring keys, and each key opens one padlock of the wall.</summary>
sealed class DrustelTitle : SlotTitle
{
    public override SlotSheet Sheet => DrustelSheet.Sheet;

    protected override SlotTheme MakeTheme() => new DrustelTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => DrustelWorkshop.PaintPicture(canvas, width, height);

    public override void BuildBonus(BonusParts parts, int number) => DrustelBoard.Build(parts);

    public override void Build(SlotParts parts)
    {
        TestPanel.Build<Drustel_TestBtn>(parts.Scene);
        var (item, own) = (parts.Scene.Child("Workshop"), parts.Theme.Sounds.Own);
        var source = parts.Audio.AddSource("Keys", HouseSounds.SoundGroup);
        var turn = item.Add(new Drustel_SpinAudioPlayer { _audio = source, _audionClip = [own["turn1"], own["turn2"]] });
        parts.Spin._OnStart.To(turn, static (t, _) => t.PlaySpinAudio());
        if (!parts.IsFreeGame)
            BuildChest(parts, source);
    }

    /// <summary>Before the keys are used they are shown.</summary>
    static void BuildChest(SlotParts parts, AudioSource source)
    {
        var (features, own) = (parts.Features, parts.Theme.Sounds.Own);
        var cover = parts.Scene.Child("Chest").Fill();
        cover.Add(new Group { Layer = 30 });
        cover.Curtain();
        var light = cover.Child("Light").At(0, -60, 760, 760).Draw(Look.Light);
        (light.IsLight, light.Color) = (true, Palette.Of(0xFFC050));
        var chest = cover.Child("Box").At(0, -96, 324, 300);
        chest.Draw(parts.Theme.Symbol('B'));
        var box = cover.Add(
            new Drustel_BonusKey
            {
                keySprite = DrustelBoard.BuildKeys(cover.Child("Keys").At(0, 140), 8, new(92, 166)),
                Source = source,
                Clip = own["key"],
            }
        );
        var sound = cover.Add(new Drustel_PlayEffectAudio { _audio = source, _audionClip = [own["chest"]] });
        cover.Active = false;
        // Set anew by each response, so a flag from an earlier spin can't bring up the chest in a
        // later one.
        features._OnStartResponse.To(features, static (f, response) =>
            f._hasOtherEffect = response.FeatureKind == SlotSheet.BonusGameFeature
        );
        features._OnOtherEffect.To(response =>
        {
            if (!features._hasOtherEffect)
                return;
            foreach (var key in box.keySprite)
                key.Owner.Active = false;
            // Moves the row right by 46, half of the 92 given to BuildKeys, for each of the eight
            // keys beyond PlayTimes. With 5 plays the parent stands at x = 138, with 8 at 0.
            box.keySprite[0].Owner.Parent!.AnchoredPosition = new(
                (box.keySprite.Length - response.FeatureGameResult[response.FeatureGameResultIndex].PlayTimes) * 46,
                140
            );
            cover.Active = true;
            sound.PlayAudio(1);
            box.showKey();
            box.Run(Motions.Pop().Over(chest, 0.5));
            box.Run(Shake(chest));
        });
        box._OnStop.To(() =>
        {
            cover.Active = false;
            features.StopOtherEffect();
        });

        // The first wait outlasts the pop of 0.5, so two motions don't pull at the chest at once.
        // Shake and pulse then follow one another, and the whole ends after 2.1.
        static IEnumerator<Wait> Shake(SceneObject chest)
        {
            yield return Wait.Seconds(0.6);
            yield return Wait.For(Motions.Shake(9, 14).Over(chest, 1.1));
            yield return Wait.For(Motions.Pulse(0.2f).Over(chest, 0.4));
        }
    }
}
