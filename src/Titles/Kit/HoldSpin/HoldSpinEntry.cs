namespace SlotModule;

/// <summary>
/// Leads from a spin with enough coins into the respins and back, also for a player who had left in the middle of them.
/// </summary>
public class HoldSpinEntry : SpinStep
{
    readonly Hold _fadeIn = new();
    bool _onReconnect;

    public HoldSpinPlayer BonusGame { get; set; } = null!;

    /// <summary>The coins are celebrated, for so many seconds.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBonusGameFadeinEffect = new();

    public float _FadeinEffectTime = 1.5f;

    /// <summary>The respins are announced; they begin with <see cref="BgFadeinIsStopState"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBonusGameFadein = new();

    /// <summary>With the respins that are left, before the cells are seen that turn again.</summary>
    public readonly IntEvent _BackgroundInit = new();

    /// <summary>The machine's reels have made place, and are back again.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBonusGameStart = new(),
        _OnBonusGameStop = new();

    /// <summary>The coins lie there again for a player who has come back.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBonusGameReconnectInit = new();

    /// <summary>No respins are being played.</summary>
    public bool BgIsStop { get; private set; } = true;

    public void BgFadeinIsStopState() => _fadeIn.Release();

    /// <summary>Takes the respins up where the server says that they stand.</summary>
    public void ReconeectInitialDictionary(Dictionary<string, object?> lastRoll)
    {
        var (engine, game) = (RandEngineProxy.Instance, GameProxy.Instance);
        var main = engine.GetScriptData(lastRoll.Map("symbolRecord").Map("mg").Maps("script"));
        var response = game.SlotModule_Response = new()
        {
            Bet = lastRoll.Number("bet"),
            SpinId = lastRoll.Text("spinId"),
            SCRIPT_DATA_ST = lastRoll.Map("bg_script").Maps("script") is { Length: > 0 } round ? engine.GetScriptData(round) : main,
            FeatureGameResult = [.. main.SelectMany(static script => script.prize.featureGame).Select(static feature => feature.Read())],
        };
        HoldSpinData.Instance.SpDataInit(response);
        WindowSymbolResult.ResetReelFinalSymbolData(response);
        game.SpinSent();
        _onReconnect = true;
        Play(response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.FeatureGameResult, static result =>
            result is { FeatureID: SlotModule_FeatureGameResult.BonusGame, PlayTimes: > 0 }
        )
            ? Enter(response)
            : null;

    IEnumerator<Wait> Enter(SlotModule_SlotsResponse response)
    {
        BgIsStop = false;
        if (!_onReconnect)
        {
            _OnBonusGameFadeinEffect.Raise(response);
            yield return Wait.Seconds(_FadeinEffectTime);
            yield return _fadeIn.Reach(_OnBonusGameFadein, response, waits: true);
        }

        _BackgroundInit.Raise(HoldSpinData.Instance.Times);
        HoldSpinReels.Instance.BonusGameIntoInit(response);
        _OnBonusGameStart.Raise(response);
        if (_onReconnect)
            _OnBonusGameReconnectInit.Raise(response);
        _onReconnect = false;
        yield return Wait.For(BonusGame.Within(response));
        HoldSpinReels.Instance.BonusGameExit();
        _OnBonusGameStop.Raise(response);
        BgIsStop = true;
    }
}
