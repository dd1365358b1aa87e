/// <summary>A win that is counted already but still on its way.</summary>
public sealed class KeepScoreData
{
    public int type,
        playerIndex;
    /// <summary>
    /// The key under which ScoreController stores this entry; changing it afterwards would make
    /// removal by it miss.
    /// </summary>
    public string keepId = "";
    public double score;
}

/// <summary>The wins on their way to one seat.</summary>
public sealed class ScoreController : Component
{
    public readonly IntEvent _OnScoreUpdate = new();

    /// <summary>
    /// One entry for each id, however many wins were added under it.
    /// </summary>
    readonly Dictionary<string, KeepScoreData> _ScoreControlDic = [];

    public int TotalKeepScoreCount => _ScoreControlDic.Count;

    public double TotalKeepScore
    {
        // Summed afresh on each reading, so there is no running total that could drift from the
        // entries.
        get
        {
            var sum = 0.0;
            foreach (var kept in _ScoreControlDic.Values)
                sum += kept.score;
            return sum;
        }
    }

    public void AddNewScoreItem(string keepId, double score, int playerIndex)
    {
        // Wins under one id grow a single entry: 100 and then 50 leave one entry of 150, and the
        // count stays 1. The entry keeps the player index it was made with.
        if (_ScoreControlDic.TryGetValue(keepId, out var kept))
            kept.score += score;
        else
            CreateScoreBoard(keepId, score, playerIndex);
        // Comes after the change, so the machine hears a total that includes the new win.
        FishMachineProxy.Instance.UpdateKeepScore(playerIndex, TotalKeepScore);
    }

    public void CreateScoreBoard(string spinId, double score, int playerIndex) =>
        CreateScoreBoard(
            new()
            {
                keepId = spinId,
                score = score,
                playerIndex = playerIndex,
            }
        );

    /// <summary>
    /// An id that is already there keeps its old entry, as TryAdd does not overwrite. Nor is the
    /// machine told of a new total; AddNewScoreItem does that itself.
    /// </summary>
    public void CreateScoreBoard(KeepScoreData data) => _ScoreControlDic.TryAdd(data.keepId, data);

    public void RemoveScoreItem(string spinId)
    {
        // An unknown id ends here without telling anyone, so removing the same win twice does no
        // harm to the total.
        if (!_ScoreControlDic.Remove(spinId, out var kept))
            return;
        // The entry is out by now, so the total no longer counts it, and listeners of the update
        // event find the machine already informed.
        FishMachineProxy.Instance.UpdateKeepScore(kept.playerIndex, TotalKeepScore);
        _OnScoreUpdate.Raise(kept.playerIndex);
    }

    /// <summary>
    /// The index plays no part; the id alone finds the entry, and its own player index is what gets
    /// reported.
    /// </summary>
    public void ScoreBoardPlayEnd(int index, string spinId) => RemoveScoreItem(spinId);

    /// <summary>Whoever was on his way to it has left.</summary>
    public void RemoveScoreBoardBySeatNumber(int seatNumber)
    {
        // Walks a copy, because entries are taken out of the dictionary on the way.
        foreach (var kept in _ScoreControlDic.Values.ToArray())
            if (kept.playerIndex == seatNumber)
                _ScoreControlDic.Remove(kept.keepId);
        // Sent even if nothing was removed. _OnScoreUpdate is not raised on this path, unlike in
        // RemoveScoreItem.
        FishMachineProxy.Instance.UpdateKeepScore(seatNumber, TotalKeepScore);
    }
}

/// <summary>The wins on their way to all seats.</summary>
public sealed class ScoreGroupControl : Component
{
    /// <summary>By client seat.</summary>
    public required ScoreController[] _ScoreControlList { get; init; }

    public readonly ShootingResponseEvent _OnScoreAddFinish = new(),
        _OnScoreRemoveFinishBySpinId = new(),
        _OnScoreRemoveFinishByCheckId = new();

    public double PlayerKeepScore(int index) => _ScoreControlList[index].TotalKeepScore;

    public int PlayerKeepScoreCount(int index) => _ScoreControlList[index].TotalKeepScoreCount;

    /// <summary>
    /// The win is filed under checkUk, so results that share it are summed into one entry. The
    /// event follows, and its listeners can read the new sum.
    /// </summary>
    public void AddKeepScoreItem(ShotResultResponse response)
    {
        AddKeepScoreItem(response.checkUk, response.clientSeatNumber, response.fishCoins);
        _OnScoreAddFinish.Raise(response);
    }

    public void AddKeepScoreItem(string spinId, int index, double score) => _ScoreControlList[index].AddNewScoreItem(spinId, score, index);

    /// <summary>
    /// Here type is not used, and the call does not report a new total to the machine.
    /// </summary>
    public void CreateKeepScoreBoard(string spinId, int type, int index, double score) =>
        _ScoreControlList[index].CreateScoreBoard(spinId, score, index);

    /// <summary>A win on its way is shown by its own board.</summary>
    public void PlayKeepScoreItem(int index, string spinId, int type, double score) { }

    /// <summary>
    /// The index serves twice, to pick the controller and to name the seat, which agree because the
    /// controllers stand in seat order.
    /// </summary>
    public void RemoveKeepItem(int index) => _ScoreControlList[index].RemoveScoreBoardBySeatNumber(index);

    public void RemoveKeepItem(int index, string spinId) => _ScoreControlList[index].RemoveScoreItem(spinId);

    public void ScoreBoardPlayEnd(int index, string spinId) => _ScoreControlList[index].ScoreBoardPlayEnd(index, spinId);

    public void ScoreBoardPlayEndBySpinId(ShotResultResponse response) =>
        Release(
            response,
            "ScoreBoardPlayEndBySpinId response.uk is empty. checkRewardType:{0}, checkRewardId:{1}",
            _OnScoreRemoveFinishBySpinId
        );

    /// <summary>
    /// In spite of its name this finds the win by checkUk, as its sibling does; the two differ in
    /// the log text and in the event that follows.
    /// </summary>
    public void ScoreBoardPlayEndByFishId(ShotResultResponse response) =>
        Release(
            response,
            "[LOG]ScoreBoardPlayEndByFishId response.uk is empty. checkRewardType:{0}, checkRewardId:{1}",
            _OnScoreRemoveFinishByCheckId
        );

    void Release(ShotResultResponse response, string fault, ShootingResponseEvent finished)
    {
        // It is checkUk that is tested. Without it no entry can be named, so the fault is logged
        // and the finished event is held back.
        if (response.checkUk.Length == 0)
        {
            Debug.LogErrorFormat(fault, response.checkRewardType, response.checkRewardId);
            return;
        }

        // Removal comes first, so listeners see the seat's total without this win. They are told
        // even when the id was no longer there.
        RemoveKeepItem(response.clientSeatNumber, response.checkUk);
        finished.Raise(response);
    }
}

/// <summary>Puts the board of a special win beside its seat.</summary>
public sealed class RewardScoreShowController : Component
{
    public required PrefabNameParameter _prefabNameParameter { get; init; }

    public required PlayersGroupControl _groupControl { get; init; }

    /// <summary>One place for each seat.</summary>
    public required SceneObject[] _playerScoreShow { get; init; }

    /// <summary>A board has gone, with what it showed.</summary>
    public readonly ShootingResponseEvent OnBoardEnd = new();

    public void CreateScoreBoard(ShotResultResponse response)
    {
        // A seat without a place of its own gets no board, and OnBoardEnd is not raised for it.
        if (response.clientSeatNumber >= _playerScoreShow.Length)
            return;
        // Which field names the board depends on the action: inside this range it is actSpecId,
        // outside it checkRewardId.
        var id = response.CheckAction is >= ActionType_Directly_Reporting and <= ActionType_Specific_Item
            ? response.actSpecId
            : response.checkRewardId;
        var (place, name) = (
            _playerScoreShow[response.clientSeatNumber],
            _prefabNameParameter.GetSpecialName2(id, response.checkRewardType)
        );
        // Three things lead to the way without a board: no name, no object from the pool, or an
        // object that has no KeepScorePlayer. The test runs from left to right, so the pool is not
        // asked for an empty name.
        if (
            name is not { Length: > 0 }
            || GameObjectPool.Instance.GetGameObject(name, Vector3.Zero, Quaternion.Identity, place)?.Get<KeepScorePlayer>()
                is not { } board
        )
        {
            Run(EndWithoutBoard(response));
            return;
        }

        // The result and the ids must be on the board before its animation starts, because what
        // the board shows and reports is read from them. The new KeepScoreData also replaces
        // whatever an earlier use of the board left, and its score begins at 0.
        board.SetResponse(response);
        board._keepData = new() { playerIndex = response.clientSeatNumber, keepId = response.checkUk };
        board.Get<AnimationEffect>()?.Play();
        // Other reward types get their board too, but no event at the seat.
        if (response.checkRewardType == "1")
            _groupControl.PlayControlListData[response.clientSeatNumber].PlayerScorePlayEvent();
        else if (response.checkRewardType == "2")
            _groupControl.PlayControlListData[response.clientSeatNumber].PlayerScoreOtherPlayEvent();
    }

    /// <summary>It is simply the player's, once the whole shot has been told.</summary>
    IEnumerator<Wait> EndWithoutBoard(ShotResultResponse response)
    {
        // A frame later the call that asked for the board has returned, so listeners are not
        // reached in the middle of it.
        yield return Wait.Frame;
        OnBoardEnd.Raise(response);
    }
}

/// <summary>A board that counts a special win.</summary>
public sealed class KeepScorePlayer : Component
{
    /// <summary>What to count to, and what to show at once.</summary>
    public readonly IntEvent _OnScorePlay = new(),
        _OnScore = new();

    public readonly IntEvent _OnWinBet = new();
    public readonly IntStringEvent _OnPlayEnd = new();
    public readonly ShootingResponseEvent _OnResponseEnd = new();

    public KeepScoreData _keepData = new();

    /// <summary>
    /// Starts as an empty result, so the methods below have something to read before SetResponse is
    /// called.
    /// </summary>
    public ShotResultResponse _response { get; private set; } = new();

    public double Score
    {
        get => _keepData.score;
        set => _keepData.score = value;
    }

    public void SetResponse(ShotResultResponse response) => _response = response;

    /// <summary>What the board counts comes with its result.</summary>
    public void SetData(KeepScoreData data) { }

    /// <summary>
    /// Shows the weapon's default win at once, without counting, and then tells the bet.
    /// </summary>
    public void SetInitScore()
    {
        SetScoreDirectly(_response.weaponDefaultWinFishCoins);
        _OnWinBet.Raise(_response.winBet);
    }

    public void SetScoreDirectly(double score) => _OnScore.Raise(Whole(score));

    /// <summary>
    /// Within this range the win is the result's own fishCoins; otherwise it is the weapon's total.
    /// The range ends at ActionType_BonusGame, a different bound from the one that picks the
    /// board's id.
    /// </summary>
    public void SetKeepScore() =>
        SetScore(
            _response.CheckAction is >= ActionType_Directly_Reporting and <= ActionType_BonusGame
                ? _response.fishCoins
                : _response.weaponTotalWinFishCoins
        );

    public void SetScore(double score) => _OnScorePlay.Raise(Whole(score));

    /// <summary>
    /// First the seat and id that CreateScoreBoard put into _keepData, then the messages to all
    /// players. A message already sent for this result has an empty key and is not repeated.
    /// </summary>
    public void PlayEnd()
    {
        _OnPlayEnd.Raise(_keepData.playerIndex, _keepData.keepId);
        PlayFinishMarquee();
        PlayBigWinMarquee();
    }

    public void PlayFinishMarquee() => FishMarquee.Send(_response, ref _response.marqueeKey);

    public void PlayBigWinMarquee() => FishMarquee.Send(_response, ref _response.bigWinMarquee);

    public void RemoveItem()
    {
        // Told before the despawn, while the board is still in place for its listeners.
        _OnResponseEnd.Raise(_response);
        Owner.Despawn();
    }

    /// <summary>
    /// Halves go to the even neighbour, so 2.5 becomes 2 and 3.5 becomes 4. Negative sums become 0,
    /// and sums too large for an int stop at its maximum instead of overflowing.
    /// </summary>
    static int Whole(double score) => (int)Math.Clamp(Math.Round(score), 0, int.MaxValue);
}

/// <summary>Counts a win up in equal steps.</summary>
/// <param name="told">First hears what to show now, then what to count to.</param>
public sealed class ScoreSteps(DoubleEvent[] told)
{
    /// <summary>
    /// The running totals to show, and the index of the one that comes next.
    /// </summary>
    double[] _steps = [];
    int _place;

    /// <summary>
    /// Each step is a running total, not a share: 100 in 4 steps gives 25, 50, 75 and 100. A count
    /// of 0 or less gives no steps; Begin then tells 0 and no goal. Setting also starts again from
    /// the first step.
    /// </summary>
    public void Set(double total, int count) =>
        (_steps, _place) = ([.. Enumerable.Range(1, Math.Max(0, count)).Select(i => total * i / count)], 0);

    /// <summary>
    /// Call Set before this. With the steps 25, 50, 75 and 100 it shows 0 and names 25 as the goal.
    /// </summary>
    public void Begin()
    {
        told[0].Raise(0);
        TellNext();
    }

    public void Go()
    {
        if (_place >= _steps.Length)
            return;
        // Shows the goal just reached and moves on. With the four steps above, the first call
        // shows 25 and names 50, the fourth shows 100 and names nothing, and a fifth does nothing.
        told[0].Raise(_steps[_place++]);
        TellNext();
    }

    void TellNext()
    {
        if (_place < _steps.Length)
            told[1].Raise(_steps[_place]);
    }
}

/// <summary>A great win is told to all players, once, by the game of who won it.</summary>
static class FishMarquee
{
    public static void Send(ShotResultResponse response, ref string key)
    {
        var machine = FishMachineProxy.Instance;
        // An empty key and the word "null" both mean that there is no message. For another seat's
        // win the key is left as it is.
        if (key is "" or "null" || response.clientSeatNumber != machine.OwnerFortIndex)
            return;
        var marquee = key;
        // Emptied before sending, which is what makes a repeated call for the same result
        // harmless.
        key = "";
        // A game id that is no number is sent as 0, and the seat is turned into the server's own
        // numbering.
        SocketIOManager.Instance.SendData(
            "marquee_send",
            new Dictionary<string, object?>
            {
                ["gameId"] = int.TryParse(machine.GameID, out var game) ? game : 0,
                ["tableId"] = machine.TableId,
                ["seatNumber"] = FishMachineSeatNumberConvert.GetFishMachineSeatNumberToServer(machine.OwnerFortIndex),
                ["marquee"] = marquee,
            }
        );
    }
}

/// <summary>A special weapon's result, and how many of the coins that it waits for have arrived.</summary>
public sealed class ShotResultResponseKeepData
{
    /// <summary>
    /// The first is set from the result's hitScoreCount, the second rises by one with each final
    /// result that comes in.
    /// </summary>
    public int _maxScoreCount,
        _curScoreCount;

    public required ShotResultResponse _response { get; init; }
}

/// <summary>Waits for the last coins of a special weapon, and then has its whole win shown.</summary>
public sealed class SpecialKeepScoreControl : Component
{
    public readonly ShootingResponseEvent _OnReceiveFinishToShowEvent = new(),
        _OnReceiveFinishToShowEventByKill = new(),
        _OnScoreFinishBySpinIdEvent = new(),
        _OnSpecialResponseRemove = new();

    readonly List<ShotResultResponseKeepData> _SpecialKeepScoreResponseList = [];
    /// <summary>
    /// Holds timers for results that expect no coins, so that they can be stopped when their seat
    /// empties.
    /// </summary>
    readonly Dictionary<ShotResultResponse, RoutineSlot> _CoroutineDic = [];

    public void AddSpecialKeepData(ShotResultResponse response)
    {
        // A result with hits waits here for RemoveScoreCount to be called often enough. One with 0
        // hits would get no such call, so a timer makes it instead.
        _SpecialKeepScoreResponseList.Add(new() { _response = response, _maxScoreCount = response.hitScoreCount });
        if (response.hitScoreCount > 0)
            return;
        // The slot is stored before it starts, so the entry is there when the routine removes it
        // at its end.
        var slot = _CoroutineDic[response] = new RoutineSlot(this);
        slot.Start(ReportLater(response));
    }

    public void RemoveScoreCount(ShotResultResponse response)
    {
        if (response.isSpWeaponFinal)
        {
            // Found by checkUk, not by object, as the coins come with results of their own. If
            // nothing is kept under it, the method leaves without raising
            // _OnSpecialResponseRemove.
            if (_SpecialKeepScoreResponseList.Find(kept => kept._response.checkUk == response.checkUk) is not { } kept)
                return;
            // With 3 expected, the third arrival finishes the weapon. With 0 expected, the single
            // call from the timer does, as 1 is not below 0. The result passed on is the kept one,
            // not the one that has just arrived.
            if (++kept._curScoreCount >= kept._maxScoreCount)
            {
                _SpecialKeepScoreResponseList.Remove(kept);
                _OnReceiveFinishToShowEvent.Raise(kept._response);
            }
        }

        // Also reached by results that are not final, which count for nothing above, and by
        // arrivals that leave the weapon still waiting.
        _OnSpecialResponseRemove.Raise(response);
    }

    public void FinishScoreBoard(ShotResultResponse response) => _OnScoreFinishBySpinIdEvent.Raise(response);

    /// <summary>
    /// Shows the win without waiting for coins, and leaves the list of waiting results untouched.
    /// </summary>
    public void ShowScoreBoardDirectly(ShotResultResponse response)
    {
        _OnReceiveFinishToShowEventByKill.Raise(response);
        _OnSpecialResponseRemove.Raise(response);
    }

    public void RemoveCoroutineDic(int playerIndex)
    {
        // Goes over a copy, since entries are removed inside the loop. The slot is stopped first,
        // or its timer would still report for a player who has gone.
        foreach (var (response, slot) in _CoroutineDic.ToArray())
        {
            if (response.clientSeatNumber != playerIndex)
                continue;
            slot.Stop();
            _CoroutineDic.Remove(response);
        }

        // Results that wait for coins have no timer and are dropped here; later final coins for
        // them then find no entry.
        _SpecialKeepScoreResponseList.RemoveAll(kept => kept._response.clientSeatNumber == playerIndex);
    }

    IEnumerator<Wait> ReportLater(ShotResultResponse response)
    {
        yield return Wait.Seconds(1);
        Debug.LogFormat(
            "[LOG] 直接結算, clientSeatNumber:{0}, SpecType:{1}, SpecIndex:{2}",
            response.clientSeatNumber,
            response.SpecType,
            response.SpecIndex
        );
        // Takes the same way as arriving coins, so the weapon's win is shown there if the result
        // is marked final.
        RemoveScoreCount(response);
        _CoroutineDic.Remove(response);
    }
}
