namespace SlotModule;

/// <summary>
/// What an oyster holds is decided with the spin; the player opens one, and sees what the others might have held.
/// </summary>
public sealed class Eskoval_ChoiceSymbolPlayer : PrizeStep
{
    /// <summary>A kind of prize, and the effect that shows it.</summary>
    public readonly record struct ChoiceTypeAndEffectName(int FeatureId, string EffectName);

    /// <summary>An effect of this name has the number of bets behind it.</summary>
    public const string InstantPay = "A_S1_Select_x";

    /// <summary>So many bets are paid at once.</summary>
    const string Bets = "instant_pays_bet";

    const float Patience = 8,
        Quick = 0.6f;

    readonly Hold _select = new();
    readonly CellEffects _reveals = new();

    public SlotModule_SymbolRank _choiceRank = SlotModule_SymbolRank.ScatterA;

    /// <summary>In the order in which those that were not chosen are seen.</summary>
    public required ChoiceTypeAndEffectName[] _choiceTypeAndEffectNames { get; init; }

    /// <summary>What an oyster that was not chosen may claim to have paid.</summary>
    public required string[] _instantPaysBets { get; init; }

    /// <summary>What lies over an oyster, to be pressed.</summary>
    public string _choiceItemName = "";

    public SceneObject? _effectRoot
    {
        get => _reveals.Root;
        init => _reveals.Root = value;
    }

    public float _waitEndTime = 2,
        _showWait = 0.5f;

    /// <summary>With what an oyster pays at once.</summary>
    public DoubleEvent _OnPrize => _OnPlayerPrize;

    /// <summary>The player may choose, and has chosen.</summary>
    public readonly SceneEvent _OnWaitSelect = new(),
        _OnSelected = new();

    /// <summary>
    /// Another choice follows. The step goes on with <see cref="EndSelect"/>, here as at <see cref="SpinStep._OnStart"/>, before the oysters
    /// can be pressed.
    /// </summary>
    public readonly SlotModule_SlotsResponseEvent _OnWaitSelectBonus = new();

    /// <summary>The oyster that was chosen, counted from the left.</summary>
    public int SelectIndex { get; set; } = -1;

    /// <summary>The seconds that a choice may take; a player who only looks on is not waited for.</summary>
    public static float WaitsFor => AutoSpiner.IsExist() && AutoSpiner.Instance.isInAutoSpinState ? Quick : Patience;

    public static SlotModule_FeatureGameResult? FeatureOf(SlotModule_SlotsResponse response) =>
        response.FeatureGameResultIndex < response.FeatureGameResult.Length
            ? response.FeatureGameResult[response.FeatureGameResultIndex]
            : null;

    public static double PaidAtOnce(SlotModule_FeatureGameResult feature, SlotModule_SlotsResponse response) =>
        feature.Sp.Amount(Bets) * response.Bet;

    protected override bool BeginsAtOnce => false;

    /// <summary>The step waits no longer. Where nothing has been chosen, chance chooses.</summary>
    public void EndSelect() => _select.Release();

    /// <summary>The oysters go by themselves when they have been seen.</summary>
    public void DespawnEffect() { }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        FeatureOf(response) is { } feature ? Choose(response, feature) : null;

    IEnumerator<Wait> Choose(SlotModule_SlotsResponse response, SlotModule_FeatureGameResult feature)
    {
        yield return _select.Reach(_OnStart, response);
        var items = ShowItems();
        if (items.Count == 0)
            yield break;
        _select.Close(waits: true);
        _OnWaitSelect.Raise();
        var latest = Clock.Now + WaitsFor;
        yield return Wait.Until(() => SelectIndex >= 0 || _select.IsOver || Clock.Now >= latest);
        if (SelectIndex < 0)
            SelectIndex = World.Chance.Range(0, items.Count);
        _OnSelected.Raise();
        yield return Wait.For(Reveal(response, feature, items));

        if (feature.FeatureID is >= SlotModule_FeatureGameResult.BonusGame and not Zelk.Sheets.EskovalSheet.InstantPay)
            yield return _select.Reach(_OnWaitSelectBonus, response);
        _reveals.AskToEnd();
        yield return Wait.Until(() => _reveals.AreOver);
    }

    List<(Effect Item, SlotModule_Symbol Symbol)> ShowItems()
    {
        SelectIndex = -1;
        var items = new List<(Effect, SlotModule_Symbol)>();
        foreach (var symbol in Machine.SlotModule_GetWindowSymbols().Where(symbol => symbol.Rank == _choiceRank))
        {
            var (item, place) = (EffectPool.Instance.GetEffect(_choiceItemName, symbol.Owner, _effectRoot!), items.Count);
            var button = item.Get<Button>()!;
            button.OnClick = new SceneEvent();
            button.OnClick.Add(() =>
            {
                if (SelectIndex < 0)
                    SelectIndex = place;
            });
            item.Play();
            items.Add((item, symbol));
        }

        return items;
    }

    IEnumerator<Wait> Reveal(
        SlotModule_SlotsResponse response,
        SlotModule_FeatureGameResult feature,
        List<(Effect Item, SlotModule_Symbol Symbol)> items
    )
    {
        var times = feature.Sp.Has(Bets) ? $"{feature.Sp.Int(Bets)}" : "";
        var won = Array.Find(_choiceTypeAndEffectNames, entry => entry.FeatureId == feature.FeatureID).EffectName;
        string[] others = [.. _choiceTypeAndEffectNames.Select(static entry => entry.EffectName).Where(name => name != won)];
        var order = items.Skip(SelectIndex).Take(1).Concat(items.Where((_, place) => place != SelectIndex));
        foreach (var (place, (_, symbol)) in order.Index())
        {
            var name = place == 0 ? won + times : others[(place - 1) % others.Length];
            if (name == InstantPay)
                name += World.Chance.Pick(_instantPaysBets);
            // A number that the game doesn't know of is written on an empty shell.
            var isOther = !EffectPool.Instance.Has(name);
            if (_reveals.Take(isOther ? InstantPay : name, symbol.Owner, null) is not AnimationEffect effect)
                continue;
            if (isOther)
                effect.Owner.FindObject("Words")!.Get<Label>()!.Text = $"× {times}";
            _reveals.Play(effect);
            effect.Animator.Trigger(place == 0 ? "Select" : "NotSelect");
        }

        if (feature.FeatureID == Zelk.Sheets.EskovalSheet.InstantPay)
        {
            yield return Wait.Seconds(_showWait);
            _OnPrize.Raise(PaidAtOnce(feature, response));
        }

        foreach (var (item, _) in items)
            item.Despawn();
        yield return Pause(_waitEndTime, atLeast: 1.2);
    }
}

/// <summary>Adds to the win what an oyster has paid at once, and the bar has counted.</summary>
public sealed class Eskoval_FeatureSpPrizeCheck : SpinStep
{
    public void Check(SlotModule_SlotsResponse response) => Play(response);

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        _OnStart.Raise(response);
        if (Eskoval_ChoiceSymbolPlayer.FeatureOf(response) is { } feature)
            response.CurrentScore += Eskoval_ChoiceSymbolPlayer.PaidAtOnce(feature, response);
        return null;
    }
}

/// <summary>Behind one of the boxes is the game that has been won, whichever the player opens.</summary>
public sealed class Eskoval_SelectBonus : SpinStep
{
    /// <param name="Id">The game's number.</param>
    public readonly record struct IdAndMultiLanguageKey(int Id, string MultiLanguageKey, string title);

    public required IdAndMultiLanguageKey[] _idAndMultiLanguageKeys { get; init; }

    /// <summary>What stands on each box.</summary>
    public required Label[] _texts { get; init; }

    public float _waitEndTime = 2;

    public readonly StringEvent _OnSelectedMultiKey = new();

    /// <summary>The box that the player has opened.</summary>
    public int SelectIndex { get; set; } = -1;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Eskoval_ChoiceSymbolPlayer.FeatureOf(response) is { } feature ? Select(feature.FeatureGameNo) : null;

    IEnumerator<Wait> Select(int number)
    {
        SelectIndex = -1;
        var latest = Clock.Now + Eskoval_ChoiceSymbolPlayer.WaitsFor;
        yield return Wait.Until(() => SelectIndex >= 0 || Clock.Now >= latest);
        if (SelectIndex < 0)
            SelectIndex = World.Chance.Range(0, _texts.Length);
        var place = Array.FindIndex(_idAndMultiLanguageKeys, game => game.Id == number);
        var won = _idAndMultiLanguageKeys.ElementAtOrDefault(place);
        _texts[SelectIndex].Text = won.title;
        foreach (var (text, game) in _texts.Where((_, box) => box != SelectIndex).Zip(_idAndMultiLanguageKeys.Where((_, i) => i != place)))
            text.Text = game.title;
        _OnSelectedMultiKey.Raise(won.MultiLanguageKey);
        yield return Pause(_waitEndTime, atLeast: 1.2);
    }
}

/// <summary>Each oyster says how many games it adds.</summary>
public sealed class Eskoval_FreeGameAddTimesPlayer : SpinStep
{
    public readonly record struct TimesAndEffectName(int AddTimes, string EffectName);

    readonly CellEffects _effects = new();

    public required TimesAndEffectName[] _timesAndEffectNames { get; init; }

    public SceneObject? _effectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>Between two of them, and after the last.</summary>
    public float _effectPlayWait = 0.5f,
        _allEffectDelay = 1;

    public readonly SceneEvent _OnEffect = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Eskoval_ChoiceSymbolPlayer.FeatureOf(response) is { PlayTimes: > 0 } feature
            ? Show(ReelTool.TransportationVal(feature.Sp.List<int>("scatter_add_times")))
            : null;

    IEnumerator<Wait> Show(int[] times)
    {
        foreach (var (cell, count) in times.Index())
        {
            if (
                count < 1
                || _effects.Take(
                    Array.Find(_timesAndEffectNames, entry => entry.AddTimes == count).EffectName ?? "",
                    Machine.SymbolAt(cell).Owner,
                    null
                )
                    is not AnimationEffect effect
            )
                continue;
            _effects.Play(effect, cell);
            effect.Animator.Trigger("Select");
            _OnEffect.Raise();
            yield return Pause(_effectPlayWait, atLeast: 0.15);
        }

        yield return Pause(_allEffectDelay, Moment);
        _effects.AskToEnd();
        yield return _effects.Ended;
    }
}

/// <summary>Points at each cell that will be wild, and then turns all of them together.</summary>
public sealed class Eskoval_GiveWildPlayer : GiveWildPlayer
{
    readonly CellEffects _hints = new();

    public string _hintEffectName = "";

    /// <summary>Holds a place for the hint of each cell.</summary>
    public required SceneObject _layout { get; init; }

    SceneObject[] _rectLayouts = [];

    /// <summary>What is played on all cells when they change.</summary>
    public string _changeEffectName
    {
        get => _EffectName;
        init => _EffectName = value;
    }

    /// <summary>After each hint, and when all change.</summary>
    public required float _delayTime,
        _lastDelayTime;

    public readonly SceneEvent _OnEffectSpawn = new();

    protected override bool IsAlone => true;

    protected override float? BetweenCells => null;

    protected override float? AfterLast => _lastDelayTime;

    protected override float? GoesOnAfter => 0;

    /// <summary>The reels stand where they will stand.</summary>
    public void Init()
    {
        if (_rectLayouts.Length == 0)
            _rectLayouts = CellLayout.Lay(_layout);
    }

    /// <summary>Where something has won, that is all that is to be seen.</summary>
    public void ClearAllEffect(SlotModule_SlotsResponse response)
    {
        if (!response.Has(Scheme.Score))
            return;
        _hints.EndAll();
        ClearAllEffect();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } change ? Show(response, change) : null;

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, IEnumerator<Wait> change)
    {
        yield return OtherEffect;
        Init();
        _hints.Root = _EffectRoot;
        foreach (var cell in response.Cells(SchemeType))
        {
            if (_hints.Take(_hintEffectName, _rectLayouts[cell], null) is { } hint)
                _hints.Play(hint, cell);
            _OnEffectSpawn.Raise();
            if (!Machine.Skip)
                yield return Wait.Seconds(_delayTime);
        }

        OtherEffectStop(); // it was waited for before the hints
        yield return Wait.For(change);
    }
}

/// <summary>Something rolls over the turning reels, now here, now there, when they are to bring random wilds.</summary>
public sealed class Eskoval_RandomSendWildPlayer : SpinStep
{
    public string _effectName = "A_w2_roll_Effect";

    public float _totalShowTime = 11,
        _speed = 1;

    /// <summary>Where it may begin.</summary>
    public required SceneObject[] _effectRoots { get; init; }

    public readonly SceneEvent _OnRoll = new();

    protected override bool IsAlone => true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => response.Has(Scheme.Wild_Rand) ? Roll() : null;

    protected override void Refuse(SlotModule_SlotsResponse response)
    {
        if (!response.Has(Scheme.Wild_Rand))
            _OnPass.Raise(response);
    }

    IEnumerator<Wait> Roll()
    {
        for (var start = Clock.Now; Clock.Now - start <= _totalShowTime && !Machine.Skip; )
        {
            var (root, isRolling) = (World.Chance.Pick(_effectRoots), true);
            var effect = EffectPool.Instance.GetEffect(_effectName, Vector3.Zero, Quaternion.Identity, root);
            (effect as AnimationEffect)?.Boost = _speed;
            effect.OnStopEffect.Add(_ => isRolling = false);
            effect.Play();
            _OnRoll.Raise();
            yield return Wait.Until(() => !isRolling);
        }
    }
}
