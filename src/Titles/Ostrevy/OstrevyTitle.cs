using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the jazz club has: lines that come with a note each, reels that play notes in its free games, and a horn
/// that calls for them.
/// </summary>
sealed class OstrevyTitle : SlotTitle
{
    public override SlotSheet Sheet => OstrevySheet.Sheet;

    protected override SlotTheme MakeTheme() => new OstrevyTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => OstrevyPicture.Paint(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        TestPanel.Build<Jiv_TextBtn>(parts.Scene);
        var (item, sounds) = (parts.Scene.Child("Band"), parts.Theme.Sounds);
        var source = item.Add(new AudioSource { Group = "SoundVolumn" });
        var horn = item.Add(new Jiv_FeatureGameAudioController { _audioTime = 3, _audioPlayDuration = 0.8f });
        // The figure that leads into the free games is the horn's; here the drummer counts its bars.
        horn._OnPlay.To(source, s => s.PlayOnce(sounds.Own["step"]));
        parts.Features._OnStartResponse.To(horn, static (h, _) => h.Play());
        var hit = item.Add(new KindOfKindHitPlayer { _effectRoot = parts.Window.Show.EffectRoot });
        parts.Chain.Before<KindOfKindPayResultPlayer>(hit);
        hit._OnHitAudio.To(source, s => s.PlayOnce(sounds.Own["call"]));
        var lines = FullScreen.DrawLines(parts, item);
        // The first line has the win's own sound.
        lines._LineAudioSetting = new(LineHitCount: 1, LineHitAudio: 1);
        lines._OnPlayLineAudio.To(source, (s, count) =>
        {
            var (first, sound) = lines._LineAudioSetting;
            if (count >= first)
                s.PlayOnce(sounds.Scatters[(sound + count - first) % sounds.Scatters.Length]);
        });
        if (!parts.IsFreeGame)
            return;
        var spin = parts.Spin;
        var notes = item.Add(
            new Jiv_ReelListenAudioController
            {
                _StopSpinDuration = 0.32f,
                _spinPlayer = spin,
                _reelSource = source,
                _reelWinClip = [.. Enumerable.Range(0, OstrevySounds.Reels).Select(reel => sounds.Own[$"note {reel}"])],
                _reelLoseClip = sounds.Own["muted"],
                _reelSkipClip = sounds.Own["muted"],
            }
        );
        spin._OnPlaySpecialEffect.To(notes, static (n, response) => n.Play(response));
    }
}
