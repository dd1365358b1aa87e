namespace SlotModule;

/// <summary>
/// Begins the two parties that last for several windows: cups that turn until crowns lie in them, and windows of one symbol. The
/// free games that the spin has won wait until the party is over.
/// </summary>
public sealed class Nepolar_SpecialPlayCheck : SpinStepSingleton<Nepolar_SpecialPlayCheck>
{
    /// <summary>The last window of a party that is not on.</summary>
    const int None = -1;

    /// <summary>What announces each party, by its effect's name.</summary>
    public required string _CrownPartyEffect { get; init; }

    public required string _PartyTimeEffect { get; init; }

    public required string _CrownPartySymbolFrameEffect { get; init; }

    /// <summary>Parties are announced here, and nothing else is.</summary>
    public required SceneObject _PartyTimeRoot { get; init; }

    public required SceneObject _CrownPartySymbolFrameEffectRoot { get; init; }

    /// <summary>Around the large cup, as long as it turns.</summary>
    public required string _BigReelFrameEffectName { get; init; }

    public required SceneObject _BigReeoFrameRoot { get; init; }

    /// <summary>The frame is there so long before the cup turns.</summary>
    public float _KindOfKindPartySpinWaitForSec;

    public readonly SlotModule_SlotsResponseEvent _OnCrownReSpinTipStart = new(),
        _OnCrownReSpinStart = new();

    public readonly SlotModule_SlotsResponseEvent _OnPlayMultiKindOfKindTipStart = new();

    /// <summary>The first of these windows is about to be announced.</summary>
    public readonly SceneEvent _OnPlayMultiKindOfKindProcessStart = new();

    /// <summary>With what the large cup shows before it turns.</summary>
    public readonly SpriteEvent _OnPlayMultiKindOfKindStart = new();

    /// <summary>The window of a party has been begun.</summary>
    public SlotModule_SlotsResponseEvent _OnEffectStop => _OnStop;

    /// <summary>The player is in a hurry in this window only.</summary>
    public bool Skip { get; set; }

    /// <summary>The party's announcement has been read.</summary>
    public bool IsTipStop { get; set; }

    /// <summary>The party was won, and has not been announced.</summary>
    public bool CanStartCrownReSpinTip { get; private set; }

    public bool CanStartMultiKindOfKindTip { get; private set; }

    /// <summary>Each window of the party is announced.</summary>
    public bool AllMultiKindOfKindPlayTip { get; set; }

    public SlotModule_FeatureGameResult[] CurrentFeatureGameResult { get; private set; } = [];

    /// <summary>With which window each party ends.</summary>
    public int Current_Game_jp_times { get; private set; } = None;

    public int Current_All_plate_count { get; private set; } = None;

    /// <summary>The cups that turn for crowns, and the frames around them.</summary>
    public OrderedDictionary<SlotModule_Reel, Effect> FrameDictionary { get; } = [];

    /// <summary>In the order in which they were framed.</summary>
    public IList<SlotModule_Reel> ReelList => FrameDictionary.Keys;

    static Nepolar_SpDataParameter Sp => Nepolar_SpDataParameter.Instance;

    Effect? _bigFrame;

    public void DespownBigReelFrame()
    {
        _bigFrame?.Despawn();
        _bigFrame = null;
    }

    /// <summary>A cup that has stopped on a crown turns no more.</summary>
    public void CrownPartyReelFrameDespown(int ReelIndex)
    {
        var reel = Machine.ReelsInOrder[ReelIndex];
        if (!Sp.CrownParty || reel.GetWindowSymbols()[0].Rank != SlotModule_SymbolRank.ScatterB)
            return;
        if (FrameDictionary.Remove(reel, out var frame))
            frame.Despawn();
    }

    public void CrownPartyReelFrameDespownAll()
    {
        foreach (var frame in FrameDictionary.Values)
            frame.Despawn();
        FrameDictionary.Clear();
    }

    /// <summary>Whatever has been announced has been read.</summary>
    public void DespownPartyTimeRootEffect()
    {
        foreach (var effect in _PartyTimeRoot.FindAll<AnimationEffect>())
            effect.Despawn();
    }

    /// <summary>The party is over.</summary>
    public void Close()
    {
        DespownPartyTimeRootEffect();
        (CurrentFeatureGameResult, Current_Game_jp_times, Current_All_plate_count) = ([], None, None);
        (Sp.CrownParty, Sp.MultiKindOfKindParty) = (false, false);
        CrownPartyReelFrameDespownAll();
        DespownBigReelFrame();
    }

    protected override bool BeginsAtOnce => false;

    protected override bool IsSkipped => Skip || base.IsSkipped;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        _OnStart.Raise(response);
        Skip = false;
        if (Sp.Game_jp_times > 0)
        {
            (CanStartCrownReSpinTip, Sp.CrownParty) = (true, true);
            CrownReSpinFeatureGameResultSL(response);
            return null;
        }

        if (Sp.CrownParty)
        {
            CrownReSpinFeatureGameResultSL(response);
            return TurnForCrowns(response);
        }

        if (Sp.All_plate_count > 0)
        {
            (CanStartMultiKindOfKindTip, Sp.MultiKindOfKindParty) = (true, true);
            MultiKindOfKindFeatureGameResultSL(response);
            return null;
        }

        if (!response.Has(Scheme.Symbol_Expand))
            return null;
        MultiKindOfKindFeatureGameResultSL(response);
        return FillOnceMore(response);
    }

    /// <summary>Keeps what the spin has won while the party is on, and hands it back with the party's last window.</summary>
    public void CrownReSpinFeatureGameResultSL(SlotModule_SlotsResponse response) =>
        Current_Game_jp_times = Keep(response, Sp.Game_jp_times, Current_Game_jp_times);

    public void MultiKindOfKindFeatureGameResultSL(SlotModule_SlotsResponse response) =>
        Current_All_plate_count = Keep(response, Sp.All_plate_count, Current_All_plate_count);

    /// <param name="announced">The windows of a party that begins.</param>
    /// <param name="last">The last one of the party that is on.</param>
    int Keep(SlotModule_SlotsResponse response, int announced, int last)
    {
        if (announced > 0)
        {
            (CurrentFeatureGameResult, response.FeatureGameResult) = (response.FeatureGameResult, []);
            return announced;
        }

        if (response.DllIndex == last)
            response.FeatureGameResult = CurrentFeatureGameResult;
        return last;
    }

    IEnumerator<Wait> TurnForCrowns(SlotModule_SlotsResponse response)
    {
        if (CanStartCrownReSpinTip)
        {
            _OnCrownReSpinTipStart.Raise(response);
            yield return Announced(_CrownPartyEffect);
            (CanStartCrownReSpinTip, IsTipStop) = (false, true);
        }

        _OnCrownReSpinStart.Raise(response);
        CrownPartyReelFrameSet(response);
    }

    IEnumerator<Wait> FillOnceMore(SlotModule_SlotsResponse response)
    {
        if (CanStartMultiKindOfKindTip)
            _OnPlayMultiKindOfKindProcessStart.Raise();
        if (CanStartMultiKindOfKindTip || AllMultiKindOfKindPlayTip)
        {
            _OnPlayMultiKindOfKindTipStart.Raise(response);
            yield return Announced(_PartyTimeEffect);
            (CanStartMultiKindOfKindTip, IsTipStop) = (false, true);
        }

        _OnPlayMultiKindOfKindStart.Raise(Machine.SymbolAt(0).Identity?.BigSprite);
        DespownBigReelFrame();
        _bigFrame = SpownEffect(_BigReelFrameEffectName, _BigReeoFrameRoot);
        _bigFrame?.Owner.Size = _BigReeoFrameRoot.Size;
        _bigFrame?.Play();
        yield return Pause(_KindOfKindPartySpinWaitForSec);
    }

    Wait Announced(string effect)
    {
        IsTipStop = false;
        _PartyTimeRoot.SiblingIndex = int.MaxValue; // over all that has come since
        return Nepolar_SpDataParameter.Announce(effect, _PartyTimeRoot, () => IsSkipped);
    }

    public static Effect? SpownEffect(string EffectName, SceneObject EffectRoot) =>
        Nepolar_SpDataParameter.SpownPartyTimeEffect(EffectName, EffectRoot);

    /// <summary>Frames the cups that turn for crowns.</summary>
    public void CrownPartyReelFrameSet(SlotModule_SlotsResponse response)
    {
        foreach (var reel in Machine.ReelsInOrder)
        {
            if (!response.Fills(Scheme.StartRoll, reel) || FrameDictionary.ContainsKey(reel))
                continue;
            var frame = EffectPool.Instance.GetEffect(_CrownPartySymbolFrameEffect, reel.Owner, _CrownPartySymbolFrameEffectRoot);
            FrameDictionary.Add(reel, frame);
            frame.Play();
        }
    }
}

/// <summary>Closes a party behind its last window. After crowns, whoever hears of their end leads on.</summary>
public sealed class Nepolar_SpecialPlayerStopCheckPlayer : SpinStep
{
    public readonly SlotModule_SlotsResponseEvent _OnCrownReSpinStop = new(),
        _OnPlayMultiKindOfKindStop = new();

    SlotModule_SlotsResponseEvent? _end;

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _end ?? _OnPass;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var (sp, check, window) = (Nepolar_SpDataParameter.Instance, Nepolar_SpecialPlayCheck.Instance, response.DllIndex);
        _end = null;
        if (window != (sp.CrownParty ? check.Current_Game_jp_times : check.Current_All_plate_count))
            return null;
        if (sp.CrownParty)
            _end = _OnCrownReSpinStop;
        else if (sp.MultiKindOfKindParty)
        {
            _end = _OnStop;
            _OnPlayMultiKindOfKindStop.Raise(response);
        }

        if (_end is not null)
            check.Close();
        return null;
    }

    public void ClearData(SlotModule_SlotsResponse response) => Play(response);
}

/// <summary>A full glass: the cups that are sure to win stop last, each in its frame.</summary>
public sealed class Nepolar_ComboPartyPlayer : SpinStep
{
    public required float ComboPartyFrameEffectWaitingDuration;

    /// <summary>Between the last of the other cups and the first of these.</summary>
    public required float WaitForSecStopComboReel;

    public required float WaitForSecStopComboParty;

    public required SpinPlayer _SpinPlayer { get; init; }

    public required string _PartyTimeEffect { get; init; }

    public required string _ComboSymbolFrameEffect { get; init; }

    public required SceneObject _PartyTimeRoot { get; init; }

    public required SceneObject _ComboSymbolFrameEffectRoot { get; init; }

    public readonly SlotModule_SlotsResponseEvent _OnPartyTimeStart = new();

    public readonly SceneEvent _OnComboSymbolFrameStart = new(),
        _OnComboSymbolFrameReelStop = new();

    /// <summary>The player is in a hurry in this window only.</summary>
    public bool Skip { get; set; }

    /// <summary>The party's announcement has been read.</summary>
    public bool IsTipStop { get; set; }

    public List<Effect> FrameList { get; } = [];

    public void DespownFrameList()
    {
        foreach (var frame in FrameList)
            frame.Despawn();
        FrameList.Clear();
    }

    protected override bool BeginsAtOnce => false;

    protected override bool IsSkipped => Skip || base.IsSkipped;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        Skip = IsTipStop = false;
        return response.Has(Scheme.Symbol_Change) ? Celebrate(response) : null;
    }

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response)
    {
        _OnPartyTimeStart.Raise(response);
        yield return Nepolar_SpDataParameter.Announce(_PartyTimeEffect, _PartyTimeRoot, () => IsSkipped);
        IsTipStop = true;
        _OnStart.Raise(response);

        // Row by row, as one reads them.
        var reels = Enumerable
            .Range(0, response.WindowSymbolAndAttachementRanks.Length)
            .Select(static cell => Machine.SlotModule_Reels[Nepolar_SpDataParameter.SymbolOrderHorizontalToVertical(cell)])
            .ToLookup(reel => response.Has(Scheme.Symbol_Change, reel.Place));
        foreach (var reel in reels[true])
        {
            var frame = EffectPool.Instance.GetEffect(_ComboSymbolFrameEffect, reel.Owner, _ComboSymbolFrameEffectRoot);
            FrameList.Add(frame);
            frame.Play();
            _OnComboSymbolFrameStart.Raise();
            yield return _SpinPlayer.Pause(ComboPartyFrameEffectWaitingDuration);
        }

        foreach (var reel in reels[false])
            yield return Wait.For(Stop(reel, _SpinPlayer._StopSpinDuration));
        yield return _SpinPlayer.Pause(WaitForSecStopComboReel);
        _OnComboSymbolFrameReelStop.Raise();
        foreach (var reel in reels[true])
            yield return Wait.For(Stop(reel, 0)); // all of them together
        yield return Wait.Seconds(WaitForSecStopComboParty);
    }

    IEnumerator<Wait> Stop(SlotModule_Reel reel, float pause)
    {
        if (reel.IsSpin)
            yield return Wait.Until(() => reel.IsKeep || !reel.IsSpin);
        if (!reel.IsKeep)
            yield break;
        reel.StopSpin();
        if (pause > 0)
            yield return _SpinPlayer.Pause(pause);
    }
}
