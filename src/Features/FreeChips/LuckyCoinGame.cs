/// <summary>
/// Plays the round in which one of five coins is turned over. LuckyCoinRequest sends the choice and
/// packs the reply into a LuckyCoinPickInfo, the form that LuckyCoinManager.SetRequestInfo takes to
/// label the coins and start the animators. When the animator leaves the state that carries
/// LuckyCoinExit, the manager raises the total. AddResult puts the prize into the manager's
/// LuckyCoinData, which is saved when the manager is destroyed and read by the lobby's meter. The
/// manager's Initialize has to run first, so that this save does not replace the record with an
/// empty one.
/// </summary>
public sealed class LuckyCoinPickInfo
{
    /// <summary>What every coin held, the first one first.</summary>
    public string[] results = new string[5];

    /// <summary>Counted from 1.</summary>
    public int pickIndex;

    public double chipTotal,
        chipDef;

    /// <summary>In percent.</summary>
    public double chipBonus;

    /// <summary>
    /// What was added to the coin's own chips: chipTotal less chipDef.
    /// </summary>
    public double chipValue;
    public int vip;

    /// <summary>All chips of the player.</summary>
    public double chip;
}

public class LuckyCoinPickInfoEvent : SceneEvent<LuckyCoinPickInfo>;

/// <summary>Asks the server what lies under a coin.</summary>
public sealed class LuckyCoinRequest : Component
{
    public required RpcRequester _rpcRequester { get; init; }

    public readonly IntEvent _selectCoinIndex = new();
    public readonly LuckyCoinPickInfoEvent _OnLuckyCoinPickInfoEvent = new();
    public readonly SceneEvent _requestSuccess = new(),
        _requestFail = new();

    /// <summary>No coin was turned over, and the player has heard of it.</summary>
    public readonly SceneEvent OnFailed = new();

    /// <summary>
    /// Made at first use, because the requester is set only after field initializers have run.
    /// </summary>
    Ask PickUp => field ??= new(_rpcRequester, "lobby.pickUpLuckyCoin") { Refusing = Refusing.InPlace, Mark = "----------------------" };

    /// <param name="index">Counted from 1.</param>
    public void PickUpCoin(int index) =>
        PickUp.Send(
            new() { ["choice"] = $"{index}" },
            reply =>
            {
                // A total of 1200 with a default of 1000 gives a chipValue of 200; a chipBonus of
                // 0.2 is passed on as 20.
                var (total, found) = (reply.Number("chipTotal", 0), reply.Number("chipDefault", 0));
                _selectCoinIndex.Raise(index);
                _OnLuckyCoinPickInfoEvent.Raise(
                    new()
                    {
                        pickIndex = index,
                        results = reply.List<string>("result"),
                        chipTotal = total,
                        chipDef = found,
                        chipBonus = reply.Number("chipBonus", 0) * 100,
                        chipValue = total - found,
                        vip = reply.Int("vip", 0),
                        chip = reply.Number("chip", 0),
                    }
                );
                // Comes last, so whoever hears it can count on the index and the pick having been
                // told.
                _requestSuccess.Raise();
            },
            _ => _requestFail.Raise(),
            failed: OnFailed.Raise
        );
}

/// <summary>Tells when the animator leaves the state that carries it.</summary>
public sealed class LuckyCoinExit : StateBehaviour
{
    public readonly SceneEvent OnExitEvent = new();

    public override void Exit(StateMachine machine, StateInfo state) => OnExitEvent.Raise();
}

/// <summary>Five coins lie face down, and one of them may be turned over.</summary>
public sealed class LuckyCoinManager : Component
{
    public required StateMachine _luckyCoinAni { get; init; }

    /// <summary>
    /// In the order of the coins: entry 0 is coin 1.
    /// </summary>
    public required StateMachine[] _coinAni { get; init; }

    public required Label[] _coinArray { get; init; }

    public readonly SceneEvent _OnPlay = new(),
        _OnEnableChip = new();
    public readonly DoubleEvent _OnChipDef = new(),
        _OnChipTotal = new(),
        _OnChipBonus = new(),
        _OnBounsValue = new(),
        _OnChip = new(),
        _OnVipPlus = new(),
        _OnResult = new();

    /// <summary>With all that was won: when the show is over, and when it is counted.</summary>
    public readonly DoubleEvent _OnExit = new(),
        _OnWashScore = new();

    public readonly IntEvent _OnVip = new();

    readonly LuckyCoinData _luckyCoinData = new();
    /// <summary>
    /// Stays 0 until a pick has been answered.
    /// </summary>
    double _totalChip;

    /// <summary>What the coins hold.</summary>
    public string[] ChipArray { get; set; } = [];

    /// <summary>The chosen coin, counted from 1.</summary>
    public int CoinIndex { get; set; }

    public double Chip { get; set; }

    /// <summary>
    /// A fraction until AddVipPlus turns it into percent.
    /// </summary>
    public double VipBonus { get; set; }

    /// <summary>
    /// Not filled by SetRequestInfo; it has to be set before AddResult, which stores it as the
    /// prize.
    /// </summary>
    public double ResultChip { get; set; }

    /// <summary>
    /// Has to be set before SetRequestInfo, which uses it without a check.
    /// </summary>
    public LuckyCoinExit? _LuckyCoinExit { get; set; }

    public void Initialize()
    {
        PlayerPrefsUtility.LoadDataOverwrite(_luckyCoinData);
        _OnPlay.Raise();
    }

    public void SetRequestInfo(LuckyCoinPickInfo info)
    {
        _OnEnableChip.Raise();
        // Hooked only now, so leaving the state before a pick raises no _OnExit.
        _LuckyCoinExit!.OnExitEvent.Add(ExitLuckyCoin);
        ChipArray = info.results;
        SetChip();
        _OnChipDef.Raise(info.chipDef);
        _OnChipTotal.Raise(info.chipTotal);
        _OnChipBonus.Raise(info.chipBonus);
        _OnBounsValue.Raise(info.chipValue);
        _OnVip.Raise(info.vip);
        // The target is set before the trigger, so that the animator knows the coin when it reacts
        // to the click.
        _luckyCoinAni.Set("Target", info.pickIndex);
        _luckyCoinAni.Trigger("Click");
        PlayCoinAnimation(info.pickIndex);
        // Kept for ExitLuckyCoin and EnterWashScore, which are called later and without an amount.
        _totalChip = info.chipTotal;
    }

    public void SetChip() => SetChip(ChipArray);

    public void SetChip(string[] chips)
    {
        // Zip ends with the shorter list: given 3 texts for 5 labels, the last two keep what they
        // showed.
        foreach (var (label, text) in _coinArray.Zip(chips))
            label.Text = text;
    }

    public void PlayCoinAnimation(int index)
    {
        for (var i = 0; i < _coinAni.Length; i++)
        {
            // The index counts from 1, so 3 chooses entry 2. Every coin gets the click, and Choose
            // alone tells the picked one from the rest.
            _coinAni[i].Set("Choose", i + 1 == index);
            _coinAni[i].Trigger("Click");
        }
    }

    public void ExitLuckyCoin() => _OnExit.Raise(_totalChip);

    public void EnterWashScore() => _OnWashScore.Raise(_totalChip);

    public void AddChip() => _OnChip.Raise(Chip);

    public void AddVipPlus()
    {
        // Overwrites its own input, so it may run once for each value set: 0.155 becomes 15, and a
        // second call would make it 1500.
        VipBonus = Math.Truncate(VipBonus * 100);
        _OnVipPlus.Raise(VipBonus);
    }

    /// <summary>The lobby shows the prize, and its countdown begins anew.</summary>
    public void AddResult()
    {
        ClearTimer();
        (_luckyCoinData.CurrentPoint, _luckyCoinData.Prize) = (0, ResultChip);
        _OnResult.Raise(ResultChip);
    }

    /// <summary>
    /// In a blank record the target is 0 seconds, so a timer that loads it starts no countdown.
    /// </summary>
    public void ClearTimer() => PlayerPrefsUtility.SaveData(new LuckyCoinTimer.LuckyCoinTimerData());

    /// <summary>
    /// Saves without a pick too, and then writes back what Initialize loaded.
    /// </summary>
    protected override void Destroyed() => PlayerPrefsUtility.SaveData(_luckyCoinData);
}

/// <summary>Moves one coin to its place, and tells when it has shown what it held.</summary>
public sealed class CoinController : Component
{
    /// <summary>
    /// In the parent's space, like the LocalPosition it is blended with.
    /// </summary>
    public Vector3 _targetPos;

    /// <summary>Frames of the move.</summary>
    public float _endFrameCount = 60;

    public readonly SceneEvent _OnStop = new(),
        _OnSelected = new();

    Vector3 _originPos;

    public void Play() => Run(Move());

    /// <summary>
    /// The length is read once, at the call, from the state the animator is in then. The coin's
    /// owner must carry a StateMachine.
    /// </summary>
    public void Select() => Run(Wait.Seconds(Get<StateMachine>()!.State().Length).Then(_OnSelected.Raise));

    IEnumerator<Wait> Move()
    {
        _originPos = Owner.LocalPosition;
        for (var frame = 0; ; frame++)
        {
            // At frame 30 of 60 the coin is halfway, at 60 it is exactly on its target and the
            // loop ends without another wait. _endFrameCount must be above 0, as it is the
            // divisor.
            Owner.LocalPosition = Vector3.Lerp(_originPos, _targetPos, Math.Clamp(frame / _endFrameCount, 0, 1));
            if (frame >= _endFrameCount)
                break;
            yield return Wait.EndOfFrame;
        }

        _OnStop.Raise();
    }
}
