/*
 * Adds one title's own lights, sounds and win effects to the shared machine. Build creates the
 * components and then ties them to events: scores and line prizes start sounds, the next spin
 * request stops them, and the end of the free games ends the music. One big-symbol player serves
 * the line wins and, where there are free games, their win show too.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the dragon's cave has: its fires, its roar, symbols that grow over full reels, and music that leads into
/// the free games and out of them.
/// </summary>
sealed class DunmoraTitle : SlotTitle
{
    public override SlotSheet Sheet => DunmoraSheet.Sheet;

    protected override SlotTheme MakeTheme() => new DunmoraTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => DunmoraPicture.Paint(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        // The factor mirrors the place: one light at -FireX and one at FireX, each with its own
        // blinking component.
        foreach (var side in (int[])[-1, 1])
        {
            var light = parts.Scene.Child("Firelight").At(side * DunmoraCave.FireX, DunmoraCave.FireY, 460, 460).Draw(Look.Light);
            (light.Color, light.IsLight) = (Palette.Of(0xFF6A10), true);
            light.Owner.Add(new Dunmora_FireBlinking { Image = light });
        }

        var sounds = parts.Theme.Sounds;
        var item = parts.Scene.Child("Roar");
        // Hit and win have separate sources, so they can overlap and be stopped apart. The small
        // clip plays below 15 bets: with a bet of 2, an amount of 29 is small and 30 is large.
        var audio = item.Add(
            new Dunmora_WinAudio
            {
                SmallHitClip = sounds.Own["growl"],
                BigHitClip = sounds.Own["roar"],
                SmallWinClip = sounds.Win,
                BigWinClip = sounds.LargeWin,
                HitAudioSource = Source(item, "Hit"),
                WinAudioSource = Source(item, "Win"),
            }
        );
        // The target is handed back to the lambda as its first argument, so the lambda can be
        // static and capture nothing.
        parts.Score._OnGetScore.To(audio, static (a, score) => a.PlayHitAudio(score));
        // Lines sound as the cave has it, and fall silent with the next spin.
        foreach (var lines in parts.Chain.All<LineStep>())
        {
            lines.HasOwnSound = true;
            lines._OnPlayerPrize.To(audio, static (a, prize) => a.PlayWinAudio(prize));
        }

        parts.Machine._OnAsked.To(audio, static a =>
        {
            a.StopHitAudio();
            a.StopWinAudio();
        });
        // Each rank gets an entry for every reel count from 1 to 5, with the same effect for each.
        var large = item.Add(
            new BigSymbolWinPlayer
            {
                _EffectRoot = parts.Window.Show.HitRoot,
                _BigSymbolGroups =
                [
                    .. RandEngineProxy
                        .ServerSymbolRank(parts.Sheet)
                        .Select(static rank => new BigSymbolGroup(
                            rank,
                            [.. Enumerable.Range(1, 5).Select(static reels => new ReelCountType(reels, WinEffects.Big))]
                        )),
                ],
            }
        );
        parts.Chain.Get<KindOfKindPayResultPlayer>().Specials = [large];
        // What follows needs free games; without them HasOwnMusic is left untouched here.
        if (parts.FreeGames is not { } games)
            return;
        parts.ShowWinsBy(
            new WinPlayer
            {
                _EffectRoot = parts.Window.Show.HitRoot,
                _isSymbolImageEnable = true,
                Specials = [large],
            }
        );
        parts.HasOwnMusic = true;
        // The component plays the gate clip for its length and then repeats the loop. EndMusic
        // merely sets a flag, after which the volume sinks by 1 per second and the end clip plays.
        var music = item.Add(
            new Dunmora_BackgroundMusic
            {
                _AudioManager = Source(item, "Music", "MusicVolumn"),
                _StartClip = sounds.Own["gate"],
                _LoopClip = sounds.FreeMusic,
                _EndClip = sounds.LargeWin,
            }
        );
        games._OnFinish.To(music, static m => m.EndMusic());
    }

    /// <summary>
    /// Gives each source its own child object, so that one item can carry several.
    /// </summary>
    static AudioSource Source(SceneObject item, string name, string group = "SoundVolumn") =>
        item.Child(name).Add(new AudioSource { Group = group });
}
