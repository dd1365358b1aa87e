/// <summary>The lucky ones of a wheel. The player's own luck pushes the others down.</summary>
public sealed class RankBoardManager : Component
{
    /// <summary>The lines that are seen, and those that stand for them while they move.</summary>
    public required RankItemManager[] _normalItems { get; init; }

    public required RankItemManager[] _upDateItems { get; init; }

    /// <summary>The player's own row.</summary>
    public required RankItemManager _newItem { get; init; }

    public required SceneObject _noRankinBoardText { get; init; }

    public required StateMachine _animator { get; init; }

    int _count;

    public string MyPicUrl { get; set; } = "";

    bool IsNewRecord => _animator.GetInt("RankUpdate") == 1;

    public void DisableNormalRank()
    {
        foreach (var item in _normalItems)
            item.Owner.Active = false;
    }

    public void SetNoRankBoard(bool hasRand) => _noRankinBoardText.Active = !hasRand;

    public void SetNormalRank(int index, string picUrl, string playerName, string award, int timeStamp, string uid)
    {
        if (index >= _normalItems.Length)
            return;
        _normalItems[index].Owner.Active = true;
        _normalItems[index].SetRankInfo(picUrl, playerName, award, timeStamp, uid);
        SetNoRankBoard(true);
    }

    public void SetNewRecordData(string awardContent, int timeStamp)
    {
        var player = PlayerProxy.Instance;
        MyPicUrl = player.Pic;
        _newItem.SetRankInfo(MyPicUrl, player.Name, awardContent, timeStamp, player.Id);
    }

    /// <summary>Before the lines move: copies take their places.</summary>
    public void UpDateRank()
    {
        if (!IsNewRecord)
            return;
        _count = 0;
        for (var i = 0; i < _normalItems.Length; i++)
        {
            var isSeen = _upDateItems[i].Owner.Active = _normalItems[i].Owner.Active;
            if (!isSeen)
                continue;
            _count++;
            _upDateItems[i].Copy(_normalItems[i]);
        }

        SetNoRankBoard(true);
    }

    /// <summary>After they have moved: the new line is the first, and a full board has lost its last.</summary>
    public void SetNewRankBoard()
    {
        if (!IsNewRecord)
            return;
        if (_count < _normalItems.Length)
            _normalItems[_count].Owner.Active = true;
        _normalItems[0].Owner.Active = true;
        _normalItems[0].Copy(_newItem);
        for (var i = 1; i < _normalItems.Length && _normalItems[i].Owner.Active; i++)
            _normalItems[i].Copy(_upDateItems[i - 1]);
    }
}

/// <summary>Asks who was lucky at a wheel.</summary>
public sealed class RankBoardRequest : Component
{
    public required RpcRequester _requester { get; init; }

    public required RankBoardManager _rankBoardManager { get; init; }

    /// <summary>An answer that comes when another wheel is seen already is not for this board.</summary>
    Ask Board => field ??= new(_requester, "/api/luckyWheel/board", "GET") { Refusing = Refusing.NotAtAll, IsRenewed = true };

    public void SetCurRankBoard()
    {
        if (LuckyWheelManager.Instance.GetCurPrizeList() is { } wheel)
            SetRankBoard(wheel.bet, wheel.isSN);
    }

    public void SetRankBoard(int diamondLevel, bool isSN)
    {
        _rankBoardManager.DisableNormalRank();
        // Whether there is anybody is not known yet.
        _rankBoardManager.SetNoRankBoard(true);
        Board.Send(new() { ["type"] = diamondLevel, ["class1"] = isSN ? "entity" : "virtual" }, reply =>
        {
            if (!reply.Has("data"))
                return;
            var lines = reply.Maps("data");
            _rankBoardManager.SetNoRankBoard(lines.Length > 0);
            foreach (var (place, line) in lines.Index())
            {
                var player = line.Map("player");
                _rankBoardManager.SetNormalRank(
                    place,
                    player.Text("avatar"),
                    player.Text("name"),
                    line.Text("award"),
                    line.Int("time"),
                    player.Text("uid")
                );
            }
        });
    }

    /// <summary>Shows developers a board that always has lines.</summary>
    public void Test() => SetRankBoard(10, isSN: false);
}
