using SlotModule;

/// <summary>
/// Stands between a slot machine and the bar around it. Each side says here what happens, and hears here what it needs of
/// the other; so a title can bring steps of its own, and the bar stays as it is.
/// </summary>
public sealed class ZelkPlusModuleProxy : MonoSingleton<ZelkPlusModuleProxy>
{
    /// <summary>Asks for everything that is played.</summary>
    public required RpcRequester RpcRequester { get; init; }

    public required RpcRequester MarqueeRpcRequester { get; init; }

    /// <summary>Every spin begins with the whole show, whatever was shortened before.</summary>
    public bool SpinResetSlotsMachineSkip;

    /// <summary>From the bar to the machine.</summary>
    public readonly SceneEvent OnSlotsMachineSpin = new(),
        OnSkipAnimation = new();

    public readonly BoolEvent OnSlotsMachineSkip = new(),
        OnSpinPlayerSkip = new();

    /// <summary>The player takes his win, and does not stake it.</summary>
    public readonly SceneEvent ClickGetScoreBtn = new();

    /// <summary>How many times as fast as usual wins are shown.</summary>
    public readonly FloatEvent OnPayResultSpeed = new();

    /// <summary>With each state of the spin button; the other one only when it is the same as before.</summary>
    public readonly StringEvent ButtonSwitcherState = new(),
        RefreshButtonSwitcherState = new();

    /// <summary>What the machine is to show as the player comes to it: a window at rest, a spin that he hasn't seen to its end, or a round.</summary>
    public readonly SlotModule_SymbolAndAttachementRanksEvent WindowSymbolInitial = new();
    public readonly SlotModule_SlotsResponseEvent ResponseInitial = new();
    public readonly SlotModule_BonusResponseEvent BonusResponseInitial = new();

    /// <summary>The next scene is that of free games, or of a bonus game; its loading has begun.</summary>
    public readonly SceneEvent ChangeFreeGameSceneType = new(),
        ChangeBonusGameSceneType = new(),
        OnFeatureGameLoading = new();

    /// <summary>With the kind of games that the player has gone to.</summary>
    public readonly StringEvent SaveFreeOrBonusGame = new();

    /// <summary>A large win is celebrated: that it is, under which name, and how large it is and whether nobody waits for it.</summary>
    public readonly SceneEvent OnScorePlayerHighScoreEvent = new();
    public readonly StringEvent OnHighScoreEffectName = new();
    public readonly HighScoreAutoEvent OnHighScorePlay = new();

    /// <summary>What lies on the symbols has won something.</summary>
    public readonly SceneEvent OnAttachPlayer = new();

    /// <summary>What the bar is to do, by the name of its trigger.</summary>
    public readonly StringEvent OnHudCanvasSetTrigger = new();

    /// <summary>Where hints of jackpots have their place.</summary>
    public SceneObject? JackpotHintRoot { get; set; }

    /// <summary>From the machine to the bar: the server's whole reply.</summary>
    public readonly DictionaryEvent OnServerSlotBackendAPIResult = new();

    public readonly SceneEvent OnOutOfCoins = new();

    /// <summary>All has been shown but the score.</summary>
    public readonly SlotModule_SlotsResponseEvent OnScorePlayerStart = new();

    /// <summary>With the whole win, when it can be paid.</summary>
    public readonly DoubleEvent OnScorePlayerStop = new();

    /// <summary>With the win in bets.</summary>
    public readonly DoubleEvent OnScorePlayerOnScoreTimes = new();

    /// <summary>With the scene of the game that comes next.</summary>
    public readonly StringEvent GoToLoadingScene = new();

    string state = "";

    /// <summary>Where the bar shows the win: a <see cref="DoubleCounter"/> and a <see cref="DynamicEffectPlayer"/>.</summary>
    public SceneObject ChipPoolFrame { get; set; } = null!;

    /// <summary>Where the bar shows the win while a voucher pays, if it has a place for that.</summary>
    public SceneObject? FreeSpinChipPoolFrame { get; set; }

    /// <summary>The one of the two in which wins are counted at present.</summary>
    public SceneObject CurrentFrame => FreeSpinChipPoolFrame is { } frame && BetLevelAPI.IsPaidByVoucher ? frame : ChipPoolFrame;

    /// <summary>With that one, whenever it may be another.</summary>
    public readonly TransformEvent _SetChipPoolFrame = new();

    /// <summary>The steps of the show are shortened.</summary>
    public bool SlotsMachineSkip
    {
        get;
        set
        {
            field = value;
            OnSlotsMachineSkip.Raise(value);
        }
    }

    /// <summary>The reels stop at once.</summary>
    public bool SpinPlayerSkip
    {
        get;
        set
        {
            field = value;
            OnSpinPlayerSkip.Raise(value);
        }
    }

    public void SlotsMachineSpin()
    {
        OnSlotsMachineSpin.Raise();
        if (SpinResetSlotsMachineSkip)
            SlotsMachineSkip = false;
    }

    public void ServerSlotBackendAPIResult(Dictionary<string, object?> reply) => OnServerSlotBackendAPIResult.Raise(reply);

    /// <summary>Ends what is being shown.</summary>
    public void SkipAnimation()
    {
        SkipEffectPosDespawn();
        OnSkipAnimation.Raise();
    }

    public void SetChipPoolFrame() => _SetChipPoolFrame.Raise(CurrentFrame);

    public void SkipEffectPosDespawn()
    {
        ChipPoolFrame.Get<DynamicEffectPlayer>()!.clearEffect();
        FreeSpinChipPoolFrame?.Get<DynamicEffectPlayer>()!.clearEffect();
    }

    public void SetPayResultSpeed(float speed) => OnPayResultSpeed.Raise(speed);

    public void SetButtonSwitcherState(string state)
    {
        ButtonSwitcherState.Raise(state);
        if (state == this.state)
            RefreshButtonSwitcherState.Raise(state);
        this.state = state;
    }

    /// <summary>A win flies from the machine to where it is counted.</summary>
    public void DynamicEffectPlayerPlay(double score)
    {
        var player = CurrentFrame.Get<DynamicEffectPlayer>()!;
        player.PlayMoveEffect(player._Transform ?? player.Owner, score);
    }

    /// <summary>Counts a win when it has flown there.</summary>
    public void DoubleCounterPlayAdd(double score) =>
        CurrentFrame.Get<DoubleCounter>()!.PlayAdd(score, CurrentFrame.Get<DynamicEffectPlayer>()!.SpeedTime);

    public void DoubleCounterPlay(double score) => CurrentFrame.Get<DoubleCounter>()!.PlayOn(score);
}
