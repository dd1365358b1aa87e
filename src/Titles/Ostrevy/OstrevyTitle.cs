using Zelk.Sheets;
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>What only the jazz club has: lines that come with a note each, reels that play notes in its free games, and a horn that calls for them.</summary>
sealed class OstrevyTitle : SlotTitle
{
    public override SlotSheet Sheet => OstrevySheet.Sheet;

    static readonly AudioClip Muted = Synth.Clip("muted", 0.35f, [Bass with { Length = 0.3f, Pitch = Synth.Note(-21) }], loudness: -22);

    static readonly AudioClip Call = Synth.Clip("call", 0.7f, [.. Chord("-9 -5 -2", 0, 0.16f, Brass), .. Chord("-7 -3 0", 0.2f, 0.4f, Brass)], loudness: -17);

    protected override SlotTheme MakeTheme() => new OstrevyTheme();

    public override void Build(SlotParts parts)
    {
        var item = parts.Scene.Child("Band");
        var source = item.Add(new AudioSource { Group = "SoundVolumn" });
        var horn = item.Add(new Jiv_FeatureGameAudioController { _audioTime = 3, _audioPlayDuration = 0.8f });
        horn._OnPlay.To(source, static s => s.PlayOnce(Call));
        parts.Features._OnFeatureID.To(horn, static (h, _) => h.Play());
        var hit = item.Add(new KindOfKindHitPlayer { _effectRoot = parts.Window.Show.EffectRoot });
        parts.Chain.Before<KindOfKindPayResultPlayer>(hit);
        hit._OnHitAudio.To(source, static s => s.PlayOnce(Call));
        var lines = item.Add(new LineOnlyPayResultsPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines });
        parts.Chain.Replace<LinePayResultsPlayer>(lines);
        lines._OnPlayLineAudio.To(source, (s, count) => s.PlayOnce(parts.Theme.Sounds.Scatters[count % parts.Theme.Sounds.Scatters.Length]));
        if (!parts.IsFreeGame) return;
        var spin = parts.Spin;
        var notes = item.Add(new Jiv_ReelListenAudioController
        {
            _spinPlayer = spin, _reelSource = source, _reelWinClip = parts.Theme.Sounds.Scatters, _reelLoseClip = Muted, _reelSkipClip = Muted,
        });
        spin._OnPlaySpecialEffect.To(notes, static (n, response) => n.Play(response));
    }
}
