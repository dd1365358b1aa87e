using SlotModule;

/// <summary>Brings the pantry's turns, one when each is asked for. Whoever shows a turn asks for the next.</summary>
public sealed class VorRishBonusGameController : BonusGameController
{
    /// <summary>Which part of the pantry it is: the boxes, the doors or the cloths.</summary>
    public static int BonusID
    {
        get => RandEngineProxy.Instance._gameNo;
        set => RandEngineProxy.Instance._gameNo = value;
    }

    /// <summary>With what a turn has brought that was played on this machine.</summary>
    public readonly DictionaryEvent _OnResult = new();

    /// <summary>Has a turn played on this machine, for developers.</summary>
    public Dictionary<string, object?>? CallDll(SlotModule_BonusResponse response) =>
        CallDll(response.Bet / Math.Max(1, RandEngineProxy.Instance.RandomEngine.max_line_num));

    public override Dictionary<string, object?>? CallDll(double bet)
    {
        var told = base.CallDll(bet);
        if (told.Map("bg_script") is { } turn)
            _OnResult.Raise(turn);
        return told;
    }

    /// <summary>Asks the engine on this machine, from text to text; empty where it has no such function.</summary>
    public static string GetJsonString(string function, string input) => RandEngineProxy.Instance.GetJsonString(function, input);

    /// <summary>A turn is never shown before the next frame, also one that is known at once: it has come with the spin, or was played on this machine.</summary>
    protected override void Tell(SlotModule_BonusResponse response)
    {
        IsApiDone = false;
        Run(
            Wait.Frame.Then(() =>
            {
                IsApiDone = true;
                base.Tell(response);
            })
        );
    }
}

/// <summary>Writes the bet, and what has been won so far with the spin that led here.</summary>
public sealed class VorRishBonusGameInit : Component
{
    public readonly StringEvent _OnBetText = new();

    public readonly DoubleEvent _OnTotalText = new();

    public void init(SlotModule_BonusResponse response)
    {
        var game = GameProxy.Instance;
        _OnBetText.Raise($"{game.SlotModule_Response?.Bet ?? 0:N0}");
        _OnTotalText.Raise(game.FeatureGameWin + (game.SlotModule_BonusGameResponse?.TotalScore ?? 0));
    }
}

/// <summary>Three doors, each with another part of the pantry behind it.</summary>
public sealed class VorRishBonusSelectPlayer : Component
{
    const float OpensAfter = 0.32f;

    /// <summary>With the door, to tell the server of it.</summary>
    public readonly IntEvent _CallSpinAPI = new();

    /// <summary>The boy is below it.</summary>
    public required SceneObject JackRoot { get; init; }

    /// <summary>Each on an object with a button.</summary>
    public required StateMachine[] DoorAnimator { get; init; }

    /// <summary>Where the seconds are written until chance chooses.</summary>
    public required Label time { get; init; }

    public int BonusID { get; set; }

    /// <summary>
    /// He goes to the chosen door. The spin knows then which stage it leads to, and for how many turns.
    /// </summary>
    public void PlayJackMove()
    {
        _CallSpinAPI.Raise(BonusID);
        JackRoot.Find<StateMachine>()?.Trigger($"{BonusID}");
        var door = DoorAnimator[BonusID];
        Run(Wait.Seconds(OpensAfter).Then(() => door.Trigger("Open")));
        if (GameProxy.Instance.SlotModule_Response is not { FeatureGameResult.Length: > 0 } response)
            return;
        ref var feature = ref response.FeatureGameResult[0];
        feature.FeatureID = BonusID + SlotModule_FeatureGameResult.BonusGame;
        if (response.SCRIPT_DATA_ST is [var first, ..] && first.sp.List<int>("rounds") is [var turns, ..])
            feature.PlayTimes = turns;
    }

    /// <summary>Presses a door's button for a player who does not.</summary>
    public void AutoSelect()
    {
        RandomPress.Among(DoorAnimator);
        time.Text = "";
    }
}

/// <summary>Tells the animated object that a state has begun, has been seen once, and is over.</summary>
public sealed class VorRishState : StateBehaviour
{
    public bool First { get; private set; }

    public override void Enter(StateMachine machine, StateInfo state)
    {
        First = true;
        machine.Owner.Send("AnimationStart");
    }

    public override void Update(StateMachine machine, StateInfo state)
    {
        if (!First || state.NormalizedTime < 1)
            return;
        First = false;
        machine.Owner.Send("AnimationEnd");
    }

    public override void Exit(StateMachine machine, StateInfo state) => machine.Owner.Send("AnimationeExit");
}

/// <summary>Hears from a figure's states that one of them has been seen.</summary>
public sealed class VorRishWomanPlayer : Component
{
    public readonly SceneEvent _AnimationEnd = new();

    public void AnimationEnd() => _AnimationEnd.Raise();

    /// <summary>Nobody waits for these.</summary>
    public void AnimationStart() { }

    public void AnimationeExit() { }
}
