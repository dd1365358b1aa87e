using SlotModule;

/// <summary>
/// Strikes every winning symbol once, all at the same time. What they pay is counted by the step after it.
/// </summary>
public sealed class CasinoPayResultsPlayer : SpinStep
{
    readonly CellEffects _effects = new();

    /// <summary>By how many bets the win is worth; the gates rise.</summary>
    public required WinBetAudioClipPair[] _audios { get; init; }

    public readonly AudioClipEvent _OnAudio = new();

    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.LinePayResults.Length > 0 ? Strike(response) : null;

    IEnumerator<Wait> Strike(SlotModule_SlotsResponse response)
    {
        var scatters = response.FeatureGameResult.Where(static result => result.Prize > 0).SelectMany(static result => result.Position);
        foreach (var cell in scatters.Concat(response.LinePayResults.SelectMany(static line => line.Position)).Distinct())
            _effects.Play(cell, static identity => identity.HitEffectName);
        if (new WinSounds { _WinBetAudios = _audios }.OfAmount(CheckPrizeDataPlayer.GetTotalPrize(response) / response.Bet) is { } clip)
            _OnAudio.Raise(clip);
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
    }
}

/// <summary>Then draws the winning lines one by one, and pays them.</summary>
public sealed class CasinoWinPlayer : LineOnlyPayResultsPlayer;
