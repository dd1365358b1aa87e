namespace SlotModule;

/// <summary>Shows all wins at once. What scatters have won, and the best line that there is, is looked at a little longer.</summary>
public sealed class VorRishWinPlayer : WinPlayer
{
    const float ScatterTime = 1,
        BestLineTime = 3.5f;

    /// <summary>The winning symbols are looked at longer; their effects are over.</summary>
    public readonly SceneEvent _OnBlackSymbolTrue = new();

    public readonly DoubleEvent _OnWinPrize = new();

    /// <summary>Its longest line is the best.</summary>
    public SlotModule_SymbolRank BestRank { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } show ? ShowAndHold(response, show) : null;

    IEnumerator<Wait> ShowAndHold(SlotModule_SlotsResponse response, IEnumerator<Wait> show)
    {
        var total =
            response.LinePayResults.Sum(static line => line.Prize) + response.FeatureGameResult.Sum(static feature => feature.Prize);
        if (total > 0)
            _OnWinPrize.Raise(total);
        yield return Wait.For(show);
        var scatters = Array.FindAll(response.FeatureGameResult, feature =>
            feature is { Prize: > 0, LineSymbolRanks: [var first, ..] } && (first & ScatterSymbolRank) != 0
        );
        var isBest = Array.Exists(response.LinePayResults, line =>
            line.Rank == BestRank && line.LineSymbolRanks.Length == Machine.Sheet.Reels
        );
        if (Machine.Skip || (scatters.Length == 0 && !isBest))
            yield break;
        Machine.SlotModule_BlackWindowSymbols(true);
        foreach (
            var cell in scatters
                .SelectMany(static feature => feature.Position)
                .Concat(response.LinePayResults.SelectMany(static line => line.Position))
        )
            Machine.SymbolAt(cell).Black = false;
        _OnBlackSymbolTrue.Raise();
        yield return Pause(scatters.Length > 0 ? ScatterTime : BestLineTime);
        Machine.SlotModule_BlackWindowSymbols(false);
    }
}

/// <summary>The bean jumps out, the vine grows, the boy climbs it: then the player may choose.</summary>
public sealed class VorRishFeatureGameEffectPlayer : Component
{
    /// <summary>The cells of the third reel.</summary>
    const int First = 6;

    /// <summary>How high the bean lies in each of them.</summary>
    static readonly float[] Heights = [330, 180, 30];

    public string BeanEffectName = "",
        VineEffectName = "",
        JackEffectName = "";

    public readonly SceneEvent _OnSelect = new();

    public readonly SlotModule_SlotsResponseEvent _OnStart = new(),
        _OnPass = new();

    public required StateMachine _GameSceneAnimator { get; init; }

    public required SceneObject _BeanEffectRoot { get; init; }

    public required SceneObject _VineEffectRoot { get; init; }

    public required SceneObject _JackEffectRoot { get; init; }

    static SlotModule_SlotsResponse Response => GameProxy.Instance.SlotModule_Response ?? new();

    /// <summary>For the spin that has just been shown.</summary>
    public void Play()
    {
        var response = Response;
        if (
            response.FeatureGameResult.ElementAtOrDefault(response.FeatureGameResultIndex).FeatureID
            <= SlotModule_FeatureGameResult.FreeGame
        )
        {
            _OnPass.Raise(response);
            return;
        }

        var bean = RandEngineProxy.Instance.Sheet.NumberOf('B');
        Run(Announce(cell => response.GetCurSCRIPT_DATA_ST().symbol.ElementAtOrDefault(cell) == bean));
    }

    /// <summary>For the window as it lies there.</summary>
    public void Plaer() => Run(Announce(static cell => SlotsMachine.Instance.SymbolAt(cell).Rank == SlotModule_SymbolRank.ScatterB));

    IEnumerator<Wait> Announce(Func<int, bool> isBean)
    {
        _OnStart.Raise(Response);
        var wait = 0f;
        for (var row = 0; row < Heights.Length; row++)
            if (isBean(First + row))
                (_BeanEffectRoot.LocalPosition, wait) = (new Vector3(0, Heights[row], 0), row + 0.5f);
        Show(BeanEffectName, _BeanEffectRoot);
        _GameSceneAnimator.Trigger("Play");
        yield return Wait.Seconds(wait);
        Show(VineEffectName, _VineEffectRoot);
        yield return Wait.Seconds(3);
        Show(JackEffectName, _JackEffectRoot);
        yield return Wait.Seconds(1.3);
        _OnSelect.Raise();
    }

    static void Show(string name, SceneObject root)
    {
        if (EffectPool.Instance.Has(name))
            EffectPool.Instance.GetEffect(name, root, root).Play();
    }
}

/// <summary>Finds the scene of the games that come next, and has it made ready.</summary>
public sealed class VorRishFeatureGameTrigger : Component
{
    /// <summary>With the scene's name.</summary>
    public readonly StringEvent _LoadFeatureGameScene = new(),
        _ShowFreeGameChangeEffect = new(),
        _ShowBonusGameChangeEffect = new();

    static SlotModule_SlotsResponse Response => GameProxy.Instance.SlotModule_Response ?? new();

    static int Kind => Response.FeatureGameResult.ElementAtOrDefault(Response.FeatureGameResultIndex).FeatureID;

    public void PreloadFeatureGameScnene(string scene)
    {
        if (Kind == SlotModule_FeatureGameResult.FreeGame)
            _LoadFeatureGameScene.Raise(scene);
    }

    public void ShowChangeSceneEffect(string scene)
    {
        if (Kind < SlotModule_FeatureGameResult.BonusGame)
        {
            _ShowFreeGameChangeEffect.Raise(scene);
            return;
        }

        _LoadFeatureGameScene.Raise(scene);
        _ShowBonusGameChangeEffect.Raise(scene);
    }

    public void ShowChangeSceneEffect()
    {
        var (response, name) = (Response, "");
        response.IsInFeatureGamePlayerState = true;
        while (response.FeatureGameResultIndex < response.FeatureGameResult.Length)
        {
            var result = response.FeatureGameResult[response.FeatureGameResultIndex];
            if (result.PlayTimes >= 1 && result.FeatureID != (int)RandEngineProxy.Instance.GameSlotType)
                name = PayTable.Instance.SceneOf(result.FeatureID);
            if (name.Length > 0 || response.FeatureGameResultIndex == response.FeatureGameResult.Length - 1)
                break;
            response.FeatureGameResultIndex++;
        }

        ShowChangeSceneEffect(name);
    }
}

/// <summary>Plays what leads over to the next games, each kind in its own way.</summary>
public sealed class VorRishChangeSceneEffect : Component
{
    /// <summary>By the feature's number; an empty name is none.</summary>
    public string[] _changeEffectName = [];

    public readonly IntEvent _OnStart = new(),
        _OnStop = new(),
        _OnPass = new();

    public required SceneObject _EffectRoot { get; init; }

    public void Play()
    {
        var response = GameProxy.Instance.SlotModule_Response;
        var kind = response?.FeatureGameResult.ElementAtOrDefault(response.FeatureGameResultIndex).FeatureID ?? 0;
        var effectName = _changeEffectName.ElementAtOrDefault(kind) ?? "";
        if (effectName.Length == 0 || !EffectPool.Instance.Has(effectName))
        {
            _OnPass.Raise(kind);
            return;
        }

        var effect = EffectPool.Instance.GetEffect(effectName, Owner, _EffectRoot);
        effect.OnStopEffect.Add(_ => _OnStop.Raise(kind));
        effect.Play();
        _OnStart.Raise(kind);
    }
}

/// <summary>Plays a sound by its number.</summary>
public sealed class VorRishPlayEffectAudio : Component
{
    public required AudioSource _audio { get; init; }

    public required AudioClip[] _audionClip { get; init; }

    /// <param name="index">Counted from 1.</param>
    public void PlayAudio(int index) => _audio.PlayOnce(_audionClip[index - 1]);
}

/// <summary>Lets those who listen to one event hear of another.</summary>
public sealed class VorRishGameInvoke : Component
{
    public readonly SceneEvent _OnCallInvoke = new();

    public void CallInvoke() => _OnCallInvoke.Raise();
}

/// <summary>Hands a spin on to whoever counts its scatters.</summary>
public sealed class VorRishChangeScatter : Component
{
    public readonly SlotModule_SlotsResponseEvent _OnResponse = new();

    public void ChangeScatterCount(SlotModule_SlotsResponse response) => _OnResponse.Raise(response);
}
