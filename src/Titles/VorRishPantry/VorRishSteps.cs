using SlotModule;

/// <summary>Shows all wins at once. What scatters have won, and the best line that there is, is looked at a little longer.</summary>
public sealed class VorRishWinPlayer : SlotModule.WinPlayer
{
    const float ScatterTime = 1,
        BestLineTime = 3.5f;

    /// <summary>The winning symbols are looked at longer; their effects are over.</summary>
    public readonly SceneEvent _OnBlackSymbolTrue = new();

    /// <summary>With all that the shown wins pay.</summary>
    public readonly DoubleEvent _OnWinPrize = new();

    double _total;

    /// <summary>Its longest line is the best.</summary>
    public SlotModule_SymbolRank BestRank { get; init; } = SlotModule_SymbolRank.WildAll;

    /// <summary>The symbols by the server's numbers.</summary>
    public static IReadOnlyDictionary<int, SlotModule_SymbolRank>? SymbolRankParameter =>
        RandEngineProxy.IsExist() ? RandEngineProxy.Instance.SymbolRankParameter : null;

    protected override void Created()
    {
        if (SymbolRankParameter is null)
            Debug.LogError("Win Player SymbolRankParameter is null");
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        _total = TotalOf(response);
        return base.Steps(response);
    }

    static double TotalOf(SlotModule_SlotsResponse response) =>
        response.LinePayResults.Sum(static line => line.Prize) + response.FeatureGameResult.Sum(static feature => feature.Prize);

    protected override void TellMoving()
    {
        base.TellMoving();
        if (_total > 0)
            _OnWinPrize.Raise(_total);
    }

    /// <summary>What pays nothing is silent. The machine asks before the show begins, whether it has to speak itself.</summary>
    protected override AudioClip[] ClipsOf(SlotModule_SlotsResponse response) =>
        TotalOf(response) > 0 ? Heard.For(response, ScatterSymbolRank, fewestScatters: 1) : [];

    /// <summary>The symbol that speaks for the win says how long.</summary>
    protected override IEnumerator<Wait>? Linger(SlotModule_SlotsResponse response)
    {
        if (
            _total <= 0
            || !_WinPlayType.HasFlag(WinPlayType.SortDescend)
            || Sounds.OfSymbol(response, ScatterSymbolRank, fewestScatters: 1) is not { } clip
        )
            return null;
        var isOfScatters = Array.Exists(response.FeatureGameResult, feature =>
            feature.LineSymbolRanks is [var first, ..] && (first & ScatterSymbolRank) != 0 && Sounds.OfRank(first) == clip
        );
        var best = Array.Find(_SortDescends._SymbolAudios, entry => entry.SymbolRank == BestRank && entry.HitCount == Machine.Sheet.Reels);
        return isOfScatters ? Hold(ScatterTime)
            : best.AudioClip == clip ? Hold(BestLineTime)
            : null;
    }

    IEnumerator<Wait> Hold(double seconds)
    {
        _OnBlackSymbolTrue.Raise();
        var end = Clock.Now + seconds;
        yield return Wait.Until(() => Clock.Now >= end || SkipAnimation || Machine.Skip);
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

    /// <summary>The boy sets out.</summary>
    public readonly SceneEvent _OnClimb = new();

    public readonly SceneEvent _OnSelect = new();

    public readonly SlotModule_SlotsResponseEvent _OnStart = new(),
        _OnPass = new();

    /// <summary>Silent: the choice that follows tells of itself.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnStop = new();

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

    /// <summary>The spin is seen: no choice is left from an earlier one.</summary>
    public static void Play(SlotModule_SlotsResponse response) => GameProxy.Instance.GoToChooseScene = false;

    /// <summary>For the window as it lies there.</summary>
    public void Plaer() => Run(Announce(static cell => SlotsMachine.Instance.SymbolAt(cell).Rank == SlotModule_SymbolRank.ScatterB));

    IEnumerator<Wait> Announce(Func<int, bool> isBean)
    {
        _OnStart.Raise(Response);
        var wait = 0f;
        for (var row = 0; row < Heights.Length; row++)
            if (isBean(First + row))
                (_BeanEffectRoot.LocalPosition, wait) = (new Vector3(0, Heights[row], 0), row + 0.5f);
        var bean = Show(BeanEffectName, _BeanEffectRoot);
        _GameSceneAnimator.Trigger("Play");
        yield return Pass(wait, bean);
        var vine = Show(VineEffectName, _VineEffectRoot);
        yield return Pass(3, vine);
        _OnClimb.Raise();
        yield return Pass(1.3, Show(JackEffectName, _JackEffectRoot));
        _OnSelect.Raise();
    }

    static AnimationEffect? Show(string name, SceneObject root)
    {
        if (!EffectPool.Instance.Has(name))
            return null;
        var effect = EffectPool.Instance.GetEffect(name, root, root);
        effect.Play();
        return effect as AnimationEffect;
    }

    /// <summary>For whoever hurries, what is shown runs faster, and takes less time.</summary>
    static Wait Pass(double seconds, AnimationEffect? shown)
    {
        var (now, isHurried) = (World.Current.Clock.Now, false);
        var end = now + seconds;
        return Wait.Until(() =>
        {
            now = World.Current.Clock.Now;
            if (!isHurried && SlotsMachine.Instance.Skip)
            {
                isHurried = true;
                shown?.Hurry();
                end = now + (end - now) / AnimationEffect.Haste;
            }

            return now >= end;
        });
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

/// <summary>Leads over to the games that the spin has brought.</summary>
public sealed class VorRishChangeSceneEffect : ChangeSceneEffect
{
    public void Play()
    {
        var response = GameProxy.Instance.SlotModule_Response;
        Play(response?.FeatureGameResult.ElementAtOrDefault(response.FeatureGameResultIndex).FeatureID ?? 0);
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
