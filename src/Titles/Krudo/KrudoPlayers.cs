namespace SlotModule;

/// <summary>A point of the spin at which the works may show something.</summary>
sealed class KrudoPoint : SpinStep
{
    public required Func<bool> Asks { get; init; }

    public required Func<SlotModule_SlotsResponse, IEnumerator<Wait>> Shows { get; init; }

    /// <summary>Only when the whole spin has been seen.</summary>
    public bool IsLast { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        !(IsLast && response.HasMoreScripts) && Asks() ? Shows(response) : null;
}

/// <summary>Pays what the robot has knocked out of the press.</summary>
sealed class KrudoAttack : PrizeStep
{
    public required Krudo_SpController Works { get; init; }

    public required KrudoStage Stage { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Works.AttackWin > 0 && !response.HasMoreScripts && Works.BeforeCheckNextStateShow() ? Attack() : null;

    IEnumerator<Wait> Attack()
    {
        yield return Wait.For(Stage.Attack());
        Works.ShowAttackWin();
        _OnPlayerPrize.Raise(Works.AttackWin);
        yield return Wait.For(Stage.Count(Works.AttackWin));
    }
}

/// <summary>The symbols that have brought games move before these are announced.</summary>
public sealed class Krudo_ReSpinPlayer : SpinStep
{
    /// <summary>The symbols move so many times.</summary>
    public int _playTimes = 1;

    public float _DelayPlayEffect;

    /// <summary>The effects carry the symbols' pictures, so those on the reels are hidden.</summary>
    public bool _isSymbolImageEnable;

    readonly CellEffects _effects = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        init => _effects.Root = value;
    }

    public required WinShow Wins { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.FindFeatureGame(response.FeatureGameResultIndex) >= 0 ? Show(response) : null;

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response)
    {
        if (_DelayPlayEffect > 0)
            yield return Wait.Seconds(_DelayPlayEffect);
        foreach (
            var result in response
                .FeatureGameResult.Skip(response.FeatureGameResultIndex)
                .Where(static result => result.PlayTimes > 0)
                .ToArray()
        )
        {
            for (var time = 0; time < _playTimes; time++)
            {
                foreach (var cell in result.Position)
                {
                    _effects.Play(cell, static identity => identity.FeatureEffectName);
                    if (_isSymbolImageEnable)
                        Machine.SlotModule_SymbolTransparent(cell, true);
                }

                Wins.KeepPrizesInFront();
                yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
            }

            if (_isSymbolImageEnable)
                Machine.SlotModule_AllSymbolTransparent(false);
        }
    }
}

/// <summary>Gives a win the sound of what has won; the first entry that fits counts.</summary>
public sealed class RankCheckAudioPlayer : Component
{
    public readonly record struct RankAudio(SlotModule_SymbolRank Rank, AudioClip AudioClip);

    public readonly AudioClipEvent _OnAudio = new();

    public required RankAudio[] _rankAudios { get; init; }

    /// <summary>The last one; it also speaks for what has none.</summary>
    public required AudioClip _audioClip { get; set; }

    public void Play(SlotModule_SlotsResponse response)
    {
        var won = response
            .LinePayResults.Select(static line => line.Rank)
            .Concat(
                response
                    .FeatureGameResult.Where(static result => result.LineSymbolRanks.Length > 0)
                    .Select(static result => result.LineSymbolRanks[0])
            )
            .ToHashSet();
        _audioClip = _rankAudios
            .Where(entry => won.Contains(entry.Rank))
            .Select(static entry => entry.AudioClip)
            .FirstOrDefault(_audioClip);
        _OnAudio.Raise(_audioClip);
    }
}
