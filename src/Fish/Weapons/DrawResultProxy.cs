/// <summary>How a draw stands, as the server tells all seats.</summary>
public sealed class DrawResultResponse
{
    public double totalWinGold = -1,
        remainGold = -1;
    public int id = -1;
    public string uk = "",
        nickname = "",
        fishTableId = "",
        targetId = "",
        specId = "";
    /// <summary>
    /// CreateDrawResultResponse puts the server's message itself into rawData, not a copy, so a
    /// change there is seen by whoever else holds that message.
    /// </summary>
    public Dictionary<string, object?> result = [],
        rawData = [];
}

public class DrawResultResponseEvent : SceneEvent<DrawResultResponse>;

/// <summary>What a weapon's draw sets off.</summary>
public sealed class DrawTriggerData
{
    /// <summary>
    /// TriggerOf compares this exactly and takes the first match, so a second entry with the same
    /// specId is never reached.
    /// </summary>
    public string specId = "";

    /// <summary>Seconds after which a draw is ended by force.</summary>
    public int _MaxShowTimer = 20;

    /// <summary>
    /// The start, playing and end events are raised for the player's own seat alone,
    /// _resultDoEndEvent for whichever seat ran out of time. Of the last two, a finished draw
    /// raises one: the first for the own seat, the other for the rest.
    /// </summary>
    public readonly DrawResultResponseEvent _resultStartEvent = new(),
        _playingUpdateEvent = new(),
        _resultDoEndEvent = new(),
        _resultEndEvent = new(),
        _receiveResultEndEvent = new(),
        _receiveOtherResultEndEvent = new();
    /// <summary>
    /// These are raised for all seats and carry the draw as a ShotResultResponse, so that scores
    /// can treat it like a shot.
    /// </summary>
    public readonly ShootingResponseEvent _startUpdateEvent = new(),
        _playingDataUpdateEvent = new(),
        _endUpdateEvent = new();
    public readonly DictionaryEvent _endUpdateActivityEvent = new();
}

/// <summary>Starts, follows and ends the draws of all seats.</summary>
public sealed class DrawResultProxy : MonoSingleton<DrawResultProxy>
{
    /// <summary>
    /// Receive chooses its path by these targetId values. DrawResultControl.EndAfter compares with
    /// the text of Stages written out, so both places must change together.
    /// </summary>
    const string Cards = "bonusGame",
        Stages = "paipai";

    public required PrefabNameParameter _prefabNameParameter { get; init; }

    public required PlayersGroupControl _PlayersGroupControl { get; init; }

    public DrawTriggerData[] _DrawTriggerDatas = [];

    /// <summary>
    /// Receive is true only for an unfinished game of taps that carries its extra data. The start
    /// or update is handled first, then the activity event gets the raw message.
    /// </summary>
    public void ReceiveDrawResultByStart(Dictionary<string, object?> data)
    {
        if (Receive(data, isEntry: false) && IsOwn(FishMachineSeatNumberConvert.SeatIn(data)))
            TriggerOf(data.Map("result").Text("specId"))?._endUpdateActivityEvent.Raise(data);
    }

    /// <summary>Who comes to a machine sees a game of taps that is under way there.</summary>
    public void ReceiveOtherInit(Dictionary<string, object?> entry)
    {
        // Only the first weapon is looked at; an empty list ends here too.
        if (entry.Maps("weaponList") is not [var weapon, ..] || weapon.Map("extra").Text("type") != Stages)
            return;
        // The entry is rebuilt in the shape of a live message, so that Receive can handle both.
        // The multi below is a whole-number division with zero bets caught first: 250 won on a bet
        // of 100 gives 2.
        var (won, bet) = (weapon.Int("totalWinFishCoins"), weapon.Int("betFishCoins"));
        ReceiveDrawResultByStartForInit(
            new()
            {
                ["seatNumber"] = entry.Int("seatNumber"),
                ["tableId"] = entry.Text("tableId"),
                ["action"] = 1,
                ["uk"] = weapon.Text("uk"),
                ["targetId"] = Stages,
                ["totalWinFishCoins"] = won,
                ["result"] = new Dictionary<string, object?>
                {
                    ["specId"] = weapon.Text("specId"),
                    ["weapon"] = weapon,
                    ["multi"] = bet == 0 ? 0 : won / bet,
                    ["fishCoins"] = won,
                },
            }
        );
    }

    /// <summary>
    /// With isEntry a game found at a later stage is still begun as a start, since this client has
    /// not seen its earlier stages.
    /// </summary>
    public void ReceiveDrawResultByStartForInit(Dictionary<string, object?> data) => Receive(data, isEntry: true);

    /// <summary>
    /// The control's DrawResponse is left as it was at the start; the fresh response here lives
    /// only in the events. Other seats are drawn by _PlayersGroupControl instead of
    /// _playingUpdateEvent.
    /// </summary>
    public void ReceiveDrawResultUpdate(Dictionary<string, object?> data)
    {
        var response = CreateDrawResultResponse(data);
        if (TriggerOf(response.specId) is not { } trigger)
            return;
        if (IsOwn(response.id))
            trigger._playingUpdateEvent.Raise(response);
        trigger._playingDataUpdateEvent.Raise(CreateShotResultResponse(response));
        if (!IsOwn(response.id))
            _PlayersGroupControl.BonusPlayingUpdate(response);
    }

    /// <summary>
    /// This only tells that the result is final. The timer runs on and the seat stays busy until
    /// SetResultEndTrigger or a Clear.
    /// </summary>
    public void RecaiveDrawResultFinish(DrawResultResponse response)
    {
        if (TriggerOf(response.specId) is { } trigger)
            (IsOwn(response.id) ? trigger._receiveResultEndEvent : trigger._receiveOtherResultEndEvent).Raise(response);
    }

    public void SetResultStartTrigger(DrawResultResponse response)
    {
        // Without a trigger no timer starts, so the seat does not count as busy and the next
        // message may start a draw again.
        if (TriggerOf(response.specId) is not { } trigger)
            return;
        // The timer starts before the events are raised, so their handlers already find the draw
        // under way.
        ControlOf(response.id).ResultStartTimer(response, trigger._MaxShowTimer);
        if (IsOwn(response.id))
            trigger._resultStartEvent.Raise(response);
        trigger._startUpdateEvent.Raise(CreateShotResultResponse(response));
    }

    /// <summary>
    /// Reached when a seat's time is up. It asks for the end but does not end the draw: that takes
    /// a call of SetResultEndTrigger.
    /// </summary>
    public void CheckResultEndTrigger(DrawResultResponse response) => TriggerOf(response.specId)?._resultDoEndEvent.Raise(response);

    public void SetResultEndTrigger(DrawResultResponse response)
    {
        // The first word of a draw's end counts.
        if (TriggerOf(response.specId) is not { } trigger || !ControlOf(response.id).IsInCoroutine())
            return;
        // This frees the seat before the handlers run, which makes a repeated end stop at the
        // check above. The response is the caller's object, so it keeps its values although the
        // control now holds an empty one.
        ControlOf(response.id).ResultEndTimer(response);
        if (IsOwn(response.id))
            trigger._resultEndEvent.Raise(response);
        TellEnd(trigger, response);
    }

    public void ReceiveOtherFinish(DrawResultResponse response) => SetResultEndTrigger(response);

    /// <summary>
    /// Unlike SetResultEndTrigger this does not ask whether a draw is running: the seat is cleared
    /// even for an unknown specId, and each call tells the end again.
    /// </summary>
    public void ReceiveOtherPlayFinish(DrawResultResponse response)
    {
        ControlOf(response.id).Clear();
        if (TriggerOf(response.specId) is { } trigger)
            TellEnd(trigger, response);
    }

    /// <summary>The others need not wait any longer.</summary>
    public void SendDrawResultFinish(DrawResultResponse response)
    {
        if (!IsOwn(response.id))
            return;
        var machine = FishMachineProxy.Instance;
        // The whole rawData goes along because the receivers build their response from it in
        // ReceiveOtherDrawResultFinish. The seat is turned back into the server's numbering.
        SocketIOManager.Instance.SendNotification(
            "drawResultFinish",
            machine.TableId,
            new()
            {
                ["seatNumber"] = FishMachineSeatNumberConvert.GetFishMachineSeatNumberToServer(response.id),
                ["rawData"] = response.rawData,
            }
        );
    }

    public void SendDrawResultCritial(DrawResultResponse response) => SendDrawResultFinish(response);

    public void ReceiveOtherDrawResultFinish(Dictionary<string, object?> message)
    {
        if (message.Map("rawData") is not { } raw)
            return;
        // The seat is read from the inner raw data, not from the seatNumber beside it.
        var response = CreateDrawResultResponse(raw);
        // Another player's game has written it: it may name any seat.
        if (!IsOwn(response.id) && response.id >= 0 && response.id < _PlayersGroupControl.PlayControlListData.Length)
            ReceiveOtherFinish(response);
    }

    /// <summary>The server knows when a game of cards is over: it has dealt them.</summary>
    public void SendBonusResultFinish(DrawResultResponse response) { }

    /// <summary>
    /// DrawResponse stays, but a running timer is what marks a draw as under way. Afterwards the
    /// own seat takes a new start, and SetResultEndTrigger does nothing for it.
    /// </summary>
    public void StopPlayerBonusCountDownTimer() => ControlOf(FishMachineProxy.Instance.OwnerFortIndex).StopTimer();

    public static DrawResultResponse CreateDrawResultResponse(Dictionary<string, object?> dic)
    {
        // A message without a result still gives a response, with an empty map in place of null.
        var result = dic.Map("result") ?? [];
        return new()
        {
            totalWinGold = dic.Number("totalWinFishCoins"),
            remainGold = dic.Number("remainFishCoins"),
            id = FishMachineSeatNumberConvert.SeatIn(dic),
            uk = dic.Text("uk"),
            nickname = dic.Text("nickname"),
            fishTableId = dic.Text("tableId"),
            targetId = dic.Text("targetId"),
            specId = result.Text("specId"),
            result = result,
            rawData = dic,
        };
    }

    /// <summary>The draw as a shot's reward, for scores and boards.</summary>
    public ShotResultResponse CreateShotResultResponse(DrawResultResponse response)
    {
        var (raw, type) = (response.rawData, _prefabNameParameter.GetType(response.specId) ?? "");
        // The win is read from the raw message and not from totalWinGold, so code that corrects
        // one must correct both, as UpdateNewTotalScore does.
        var won = raw.Amount("totalWinFishCoins");
        return new()
        {
            clientSeatNumber = response.id,
            spinId = raw.Text("spinId"),
            uk = response.uk,
            checkUk = response.uk,
            totalWinFishCoins = won,
            fishCoins = won,
            weaponTotalWinFishCoins = won,
            remainFishCoins = raw.Number("remainFishCoins"),
            weaponDefaultWinFishCoins = raw.Amount("weaponDefaultWinFishCoins"),
            marqueeKey = raw.Text("marquee"),
            bigWinMarquee = raw.Text("bigWinMarquee"),
            SpecType = "1",
            SpecIndex = response.specId,
            actSpecId = response.specId,
            checkRewardId = response.specId,
            isSpWeaponFinal = true,
            actType = type,
            checkRewardType = type,
        };
    }

    public static DrawResultResponse UpdateNewTotalScore(DrawResultResponse response)
    {
        // A finished game of taps takes its win from the weapon. If the message says 100 and the
        // weapon 300, both totalWinGold and the raw entry become 300; a raw entry that is missing
        // or null is not added. The caller's message is changed with it.
        response.totalWinGold = response.result.Map("weapon").Number("totalWinFishCoins");
        if (response.rawData.GetValueOrDefault("totalWinFishCoins") is not null)
            response.rawData["totalWinFishCoins"] = response.totalWinGold;
        return response;
    }

    /// <summary>False for what is nothing to show.</summary>
    bool Receive(Dictionary<string, object?> data, bool isEntry)
    {
        // The seat is looked up before the kind of message is known, so each message must name a
        // seat that exists in PlayControlListData.
        var (control, result) = (ControlOf(FishMachineSeatNumberConvert.SeatIn(data)), data.Map("result"));
        if (data.Text("targetId") == Cards)
        {
            // A game of cards has just this one message: it starts, and no update or activity
            // event follows from here.
            control.SetResultStartTrigger(data);
            return false;
        }

        if (data.Text("targetId") != Stages)
            return false;
        // This is checked before the extra data, so a finishing message need not carry any.
        if (result.Flag("isFinished"))
        {
            RecaiveDrawResultFinish(UpdateNewTotalScore(CreateDrawResultResponse(data)));
            return false;
        }

        if (result.Map("weapon").Map("extra") is not { } extra)
            return false;
        // A later stage with no draw running counts as a start, so a missed beginning does not
        // hide the game. Stage 2 during a draw is an update; stage 0 during a draw goes to the
        // control, which ignores it while busy. All three return true.
        if (isEntry || extra.Int("stage") == 0 || !control.IsInCoroutine())
            control.SetResultStartTrigger(data);
        else
            ReceiveDrawResultUpdate(data);
        return true;
    }

    /// <summary>
    /// Scores hear of the end first, then the activities, which get the raw message.
    /// </summary>
    void TellEnd(DrawTriggerData trigger, DrawResultResponse response)
    {
        trigger._endUpdateEvent.Raise(CreateShotResultResponse(response));
        trigger._endUpdateActivityEvent.Raise(response.rawData);
    }

    /// <summary>
    /// Null means that no weapon here knows the spec; the callers then raise nothing.
    /// </summary>
    DrawTriggerData? TriggerOf(string spec) => Array.Find(_DrawTriggerDatas, trigger => trigger.specId == spec);

    /// <summary>
    /// The seat is a plain index without a range check; what comes from other players is checked
    /// before it gets here.
    /// </summary>
    DrawResultControl ControlOf(int seat) => _PlayersGroupControl.PlayControlListData[seat]._DrawResultControl;

    static bool IsOwn(int seat) => seat == FishMachineProxy.Instance.OwnerFortIndex;
}

/// <summary>The draw of one seat, and the time it may take.</summary>
public sealed partial class DrawResultControl : Component
{
    /// <summary>
    /// While this runs the seat has a draw under way; there is no separate flag for it.
    /// </summary>
    readonly RoutineSlot _timer;

    public DrawResultControl() => _timer = new RoutineSlot(this);

    /// <summary>
    /// Never null: an empty response, with id -1, stands for no draw.
    /// </summary>
    public DrawResultResponse DrawResponse { get; private set; } = new();

    public ref int id => ref DrawResponse.id;

    public ref string targetId => ref DrawResponse.targetId;

    public void SetResultStartTrigger(Dictionary<string, object?> dic)
    {
        // A start during a running draw is dropped, so the first draw keeps its data and its
        // remaining time.
        if (IsInCoroutine())
            return;
        // Stored before the proxy is called, because EndAfter reads DrawResponse, targetId and id
        // from here once the time is up.
        DrawResponse = DrawResultProxy.CreateDrawResultResponse(dic);
        DrawResultProxy.Instance.SetResultStartTrigger(DrawResponse);
    }

    public bool IsInCoroutine() => _timer.IsRunning;

    public void ResultStartTimer(DrawResultResponse response, int showTimer) => _timer.Replace(EndAfter(showTimer));

    public void ResultEndTimer(DrawResultResponse response) => Clear();

    /// <summary>
    /// Stopping the timer here means that EndAfter no longer asks for an end.
    /// </summary>
    public void Clear()
    {
        DrawResponse = new();
        StopTimer();
    }

    public void StopTimer() => _timer.Stop();

    IEnumerator<Wait> EndAfter(int seconds)
    {
        yield return Wait.Seconds(seconds);
        // A game of taps at another seat is not ended by force from here; its timer just runs out,
        // and the seat counts as free. Cards are ended for whichever seat they belong to.
        if (targetId != "paipai" || id == FishMachineProxy.Instance.OwnerFortIndex)
            DrawResultProxy.Instance.CheckResultEndTrigger(DrawResponse);
    }
}

/// <summary>A phase of a draw's own game.</summary>
public abstract class DrawGamePlayer : Component
{
    public readonly DrawResultResponseEvent _InitEvent = new(),
        _StartEvent = new();
    public readonly SceneEvent _EndEvent = new();

    public abstract void Play(DrawResultResponse response);

    public abstract void Stop();
}
