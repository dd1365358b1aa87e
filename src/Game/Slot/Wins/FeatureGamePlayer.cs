namespace SlotModule;

/// <summary>
/// Celebrates the feature games that a spin has brought, up to the first that is played in a scene of its own. When that
/// one is over, the machine comes back for the others.
/// </summary>
public class FeatureGamePlayer : ShowStep
{
    /// <summary>Stands in the server's lists where there is no symbol.</summary>
    const int NoSymbol = 255;

    /// <summary>Before the symbols move.</summary>
    public float _DelayPlayEffect;

    /// <summary>The symbols that brought the games move so many times.</summary>
    public int _playTimes = 1;

    /// <summary>In place of what the symbols play that bring games.</summary>
    public string _costumEffectName = "";

    /// <summary>Set, the spin waits at <see cref="_OnOtherEffect"/> for <see cref="StopOtherEffect"/>.</summary>
    public bool _hasOtherEffect;

    /// <summary>Set, it waits at <see cref="_OnFeatureGameEffect"/> for <see cref="StopTheFeatureGameEffect"/>.</summary>
    public bool HasChangeSceneEffect;

    /// <summary>The effects carry the symbols' pictures, so those on the reels are hidden.</summary>
    public bool _isSymbolImageEnable;

    /// <summary>One of the spin's feature games is about to be celebrated: with its kind, and then with the spin.</summary>
    public readonly IntEvent _OnStart = new();

    public readonly SlotModule_SlotsResponseEvent _OnStartResponse = new();

    /// <summary>With its kind, where symbols have brought it; <see cref="NoSymbol"/> is none.</summary>
    public readonly IntEvent _OnFeatureID = new();

    /// <summary>With the cell of each symbol that moves.</summary>
    public readonly IntEvent _OnFeatureEffect = new();

    /// <summary>The symbols have moved; next comes whatever leads over to the games.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnOtherEffect = new(),
        _OnFeatureGameEffect = new();

    /// <summary>With the scene's name.</summary>
    public readonly StringEvent _GoToFeatureScene = new();

    /// <summary>The player has left for that scene. The spin goes on, and <see cref="ShowStep._OnStop"/> comes, when he is back.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnLeft = new();

    readonly CellEffects _effects = new();
    readonly Hold _otherEffectEnd = new(),
        _FeatureEffectIsStop = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>Set, each symbol's effect is as large as its reel wants it.</summary>
    public bool _ChangeScaleWithSymbol;

    public SlotModule_EffectScaleManager? _EffectScaleManager;

    /// <summary>Celebrates what the spin of the game in play has brought.</summary>
    public void Play() => Play(GameProxy.Instance.ShownResponse ?? new());

    public void StopOtherEffect() => _otherEffectEnd.Release();

    public void StopTheFeatureGameEffect() => _FeatureEffectIsStop.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.FindFeatureGame(response.FeatureGameResultIndex) is >= 0 and var first ? Celebrate(response, first) : null;

    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response) =>
        response.IsInFeatureGamePlayerState ? _OnLeft : _OnStop;

    /// <summary>Whoever is back from one game is told of the next.</summary>
    protected override bool IsOver(SlotModule_SlotsResponse response) =>
        !response.IsInFeatureGamePlayerState || response.FindOtherFeatureGame() < 0;

    /// <summary>What is shown before the games are entered: the symbols that have brought them, and then what leads over.</summary>
    protected virtual IEnumerator<Wait> Announce(SlotModule_SlotsResponse response, SlotModule_FeatureGameResult result)
    {
        int[] cells = [.. result.Cells.Where(cell => !HasTurnedSince(response, cell))];
        Machine.SlotModule_BlackWindowSymbols(cells.Length > 0);
        for (var time = 0; time < _playTimes; time++)
            yield return Wait.For(Move(cells, _costumEffectName));
        if (_isSymbolImageEnable)
            Machine.SlotModule_AllSymbolTransparent(false);
        Machine.SlotModule_BlackWindowSymbols(false);
        yield return _otherEffectEnd.Reach(_OnOtherEffect, response, _hasOtherEffect);
        AwaitLead();
        yield return LeadOver(response);
    }

    /// <summary>A reel has turned again since the games were won, and shows something else now.</summary>
    static bool HasTurnedSince(SlotModule_SlotsResponse response, int cell)
    {
        var scripts = response.SCRIPT_DATA_ST;
        var won = Array.FindLastIndex(scripts, static script =>
            script.prize.featureGame is { Length: > 0 } features && Array.Exists(features, static feature => feature.times > 0)
        );
        return won >= 0 && scripts.Skip(won + 1).Any(script => script.Has(Scheme.StartRoll, cell));
    }

    /// <summary>From now on it counts when somebody says that what leads over has been seen.</summary>
    /// <param name="named">Told along with it.</param>
    protected void AwaitLead(SceneEvent? named = null) =>
        _FeatureEffectIsStop.Close(HasChangeSceneEffect && (_OnFeatureGameEffect.IsHeard || named is { IsHeard: true }));

    /// <param name="named">Is told first; whoever hears it may go on at once.</param>
    protected Wait LeadOver(SlotModule_SlotsResponse response, SceneEvent? named = null)
    {
        named?.Raise();
        _OnFeatureGameEffect.Raise(response);
        return _FeatureEffectIsStop.Passed;
    }

    /// <summary>Lets these symbols play their effects to the end.</summary>
    /// <param name="effect">In place of their own; blank is none.</param>
    /// <param name="count">How many have brought the games, for effects that differ by it.</param>
    protected IEnumerator<Wait> Move(IEnumerable<int> cells, string effect = "", int count = 0)
    {
        foreach (var cell in cells)
        {
            if (
                _effects.Play(cell, identity => string.IsNullOrWhiteSpace(effect) ? identity.FeatureEffectName : effect, count: count)
                is null
            )
                continue;
            if (_isSymbolImageEnable)
                Machine.SlotModule_SymbolTransparent(cell, true);
            _OnFeatureEffect.Raise(cell);
        }

        yield return _effects.Ended;
    }

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response, int first)
    {
        _effects.Scales = _ChangeScaleWithSymbol ? _EffectScaleManager : null;
        if (_DelayPlayEffect > 0)
            yield return Wait.Seconds(_DelayPlayEffect);
        for (var index = first; index >= 0; index = response.FindFeatureGame(index + 1))
        {
            response.FeatureGameResultIndex = index;
            var result = response.FeatureGameResult[index];
            _OnStart.Raise(result.FeatureID);
            _OnStartResponse.Raise(response);
            if (Array.Exists(result.LineSymbolRanks ?? [], static rank => (int)rank != NoSymbol))
                _OnFeatureID.Raise(result.FeatureID);
            yield return Wait.For(Announce(response, result));
            // What led over may have let the player choose another game.
            var kind = response.FeatureGameResult[index].FeatureID;
            if (kind == (int)RandEngineProxy.Instance.GameSlotType || PayTable.Instance.SceneOf(kind) is not { Length: > 0 } scene)
                continue;
            yield return Wait.For(Dialog.LetFinish());
            response.IsInFeatureGamePlayerState = true;
            _GoToFeatureScene.Raise(scene);
            yield break;
        }

        // Nothing of it is left.
        response.FeatureGameResultIndex = response.FeatureGameResult.Length - 1;
    }
}

/// <summary>Leads into the scenes of feature games. Free games and bonus games can each have a transition of their own.</summary>
public sealed class FeatureGameRouterPlayer : Component
{
    public readonly record struct FeatureRouter(int _resultID, SlotType type);

    public readonly record struct FeatureInfo(SlotType type, StringEvent _OnPlay);

    /// <summary>The game that each kind of feature belongs to.</summary>
    public FeatureRouter[] featureRouters =
    [
        new(SlotModule_FeatureGameResult.FreeGame, SlotType.FreeGame),
        new(SlotModule_FeatureGameResult.BonusGame, SlotType.BonusGame),
    ];

    public FeatureInfo[] featureInfos = [new(SlotType.FreeGame, new()), new(SlotType.BonusGame, new())];

    /// <summary>With the scene's name, after the event of its game.</summary>
    public readonly StringEvent _OnStop = new();

    /// <summary>The kind of the feature that is entered next.</summary>
    public int ResultID { get; set; }

    /// <summary>What is raised for a game, with the scene's name.</summary>
    public StringEvent this[SlotType type] => Array.Find(featureInfos, info => info.type == type)._OnPlay;

    /// <summary>Leads there. Nothing happens for more games of those that are played now, nor for a kind that no game is known for.</summary>
    public void Play(string featureName)
    {
        var type = Array.Find(featureRouters, router => router._resultID == ResultID).type;
        if (ResultID == (int)RandEngineProxy.Instance.GameSlotType || featureRouters.Length == 0 || this[type] is not { } told)
            return;
        told.Raise(featureName);
        _OnStop.Raise(featureName);
        ResultID = 0;
    }

    /// <summary>Goes where feature games are played, without a spin that has just brought them.</summary>
    public void Enter(string featureName)
    {
        ResultID = Array.Find(PayTable.Instance.SlotModule_FeatureGameSceneTable, row => row.FeatureGameScene == featureName).KindID;
        if (ResultID > 0)
            Play(featureName);
        else
            _OnStop.Raise(featureName);
    }
}
