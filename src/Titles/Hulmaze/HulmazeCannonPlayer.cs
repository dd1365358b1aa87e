namespace SlotModule;

/// <summary>The cannons step forward, and each brings down a lantern. The bar counts what that holds as soon as it is seen.</summary>
public sealed class HulmazeCannonPlayer : PrizeStep
{
    /// <param name="Data">What it pays.</param>
    /// <param name="Pos">The lantern that the cannon is aimed at.</param>
    /// <param name="Type">Chips, or the golden lantern's.</param>
    public readonly record struct WinPrize(double Data, int Pos, int Type);

    public float _effectDelayTime;

    /// <summary>With the cannon's cell, with where it is aimed, and with what hangs there.</summary>
    public readonly IntEvent _OnScatterPosition = new(),
        _OnCannonPos = new(),
        _OnCannonType = new();

    /// <summary>With the prize, for each of the two ways to show it, and with how many characters it has.</summary>
    public readonly DoubleEvent _OnCannonNormalScore = new(),
        _OnCannonPrizeScore = new();

    public readonly IntEvent _OnCannonPrizeDigits = new();

    /// <summary>The cannons are ready, and then the show begins; it goes on with <see cref="EndWait"/>.</summary>
    public readonly SceneEvent _OnEffect = new(),
        _OnPlay = new();

    readonly Hold _wait = new();
    readonly CellEffects _effects = new();

    /// <summary>The prize that is shown, or was shown last.</summary>
    int _index = -1;

    public SceneObject? _EffectRoot
    {
        init => _effects.Root = value;
    }

    public WinPrize[] _winPrizes { get; private set; } = [];

    public void EndWait() => _wait.Release();

    public void SetPrizeDigits() => _OnCannonPrizeDigits.Raise($"{_winPrizes[_index].Data}".Length);

    public void PlayPrizeScore() => Show(_OnCannonPrizeScore);

    public void PlayNormalScore() => Show(_OnCannonNormalScore);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.FeatureGameResult.Length > 0 ? Fire(response) : null;

    void Show(DoubleEvent told)
    {
        var prize = _winPrizes[_index].Data;
        told.Raise(prize);
        _OnPlayerPrize.Raise(prize);
    }

    IEnumerator<Wait> Fire(SlotModule_SlotsResponse response)
    {
        foreach (var cell in response.FeatureGameResult.SelectMany(static result => result.Position))
            _effects.Play(cell, static identity => identity.HitEffectName, _effectDelayTime);
        _OnEffect.Raise();
        yield return _effects.Ended;
        _wait.Close(_OnPlay.IsHeard);
        _OnPlay.Raise();
        yield return _wait.Passed;

        _winPrizes =
        [
            .. (response.sp.Maps("win_prize") ?? []).Select(static prize => new WinPrize(
                prize.Amount("data"),
                prize.Int("pos", 0),
                prize.Int("type", 0)
            )),
        ];
        foreach (var (place, prize) in _winPrizes.Index())
        {
            _index = place;
            _wait.Close(_OnCannonType.IsHeard);
            _OnScatterPosition.Raise(response.FeatureGameResult[0].Position.ElementAtOrDefault(place));
            _OnCannonPos.Raise(prize.Pos);
            _OnCannonType.Raise(prize.Type);
            yield return _wait.Passed;
        }

        response.CurrentScore += response.sp.Amount("win");
    }
}
