/// <summary>A souvenir: where it was won, what it is worth, and how long it is kept.</summary>
/// <param name="Transform">"Y" where it may become gold.</param>
public record struct EntityData(
    string Pid,
    string Type,
    string LastLogState,
    string GameName,
    string ActivityName,
    string Transform,
    string SendTime,
    string ExpireTime,
    double Value,
    string TelStatus
);

/// <summary>The player's souvenirs, and the two steps by which one becomes gold.</summary>
public sealed class ReceiveAwardProxy : CallAPISingletion<ReceiveAwardProxy>
{
    const string ListPath = "/api/entity/list",
        ChangePath = "/api/entity/changeGold",
        ConfirmPath = "/api/entity/changeGoldConfirm",
        First = "Get",
        More = "More";

    const int UsualWait = 180;

    public readonly IntEvent _OnDataCount = new();

    /// <summary>With the seconds until another code can be asked for.</summary>
    public readonly IntEvent _OnCaptchaTime = new();

    readonly int _limit = 20;
    int _type,
        _offset,
        _nextUpdateTime = -1;
    string _pid = "",
        _sentFor = "",
        _confirmCode = "";
    bool _dateLimit,
        _callMore;

    public ReceiveAwardProxy()
    {
        AddRow(ListPath, First);
        AddRow(ListPath, More).Failed.To(this, static p => p._callMore = false);
        AddRows(ChangePath, ConfirmPath);
        // It may have become gold all the same.
        Row(ConfirmPath).ResultNull.To(this, static p => p.GetEntityList());
    }

    public EntityData[] _entityDatas { get; private set; } = [];

    /// <summary>A code is on its way; the souvenir has become gold.</summary>
    public SceneEvent OnCodeSent => Row(ChangePath).APISuccess;

    public SceneEvent OnChanged => Row(ConfirmPath).APISuccess;

    public SceneEvent OnCodeRefused => Row(ChangePath).ErrorBack;

    public void GetEntityList(int typeIndex)
    {
        _type = typeIndex;
        GetEntityList();
    }

    /// <summary>Asks for the chosen list from its beginning.</summary>
    public void GetEntityList()
    {
        (_offset, _dateLimit, _callMore) = (0, false, false);
        var asked = _type;
        GetRequest(
            ListPath,
            "POST",
            Page(0),
            null,
            reply =>
            {
                if (asked != _type)
                {
                    // The player has turned to the other list meanwhile.
                    GetEntityList();
                    return;
                }

                _entityDatas = Read(reply);
                _offset = _entityDatas.Length;
                _OnDataCount.Raise(_offset);
            },
            First
        );
    }

    public void MoreEntityList()
    {
        // A list that has not come yet has no next page.
        if (_callMore || _dateLimit || _offset == 0)
            return;
        _callMore = true;
        var asked = (_type, _offset);
        GetRequest(
            ListPath,
            "POST",
            Page(_offset),
            null,
            reply =>
            {
                if (!_callMore)
                    return;
                _callMore = false;
                if (asked != (_type, _offset))
                {
                    // The list has begun anew meanwhile, and has asked for its own next page.
                    MoreEntityList();
                    return;
                }

                var more = Read(reply);
                _dateLimit = more.Length == 0;
                _entityDatas = [.. _entityDatas, .. more];
                _offset += more.Length;
                _OnDataCount.Raise(_entityDatas.Length);
            },
            More
        );
    }

    /// <summary>While a code is on its way, it is for the souvenir that was chosen before.</summary>
    public void SetPid(string pid)
    {
        if (!Row(ChangePath).Sending)
            _pid = pid;
    }

    /// <summary>What the souvenir is worth that becomes gold.</summary>
    public double Gold => Array.Find(_entityDatas, one => one.Pid == _pid).Value;

    /// <summary>The last code that was sent is for the chosen souvenir.</summary>
    public bool HasCode => _pid == _sentFor;

    public void SetConfirmCode(string code) => _confirmCode = code;

    public void CheckCaptchaTime() => _OnCaptchaTime.Raise(_nextUpdateTime);

    public void EntityExchangeGold() =>
        GetRequest(ChangePath, "POST", new() { ["pid"] = _pid }, null, reply =>
            (_sentFor, _nextUpdateTime) = (_pid, reply.Int("nextUpdateTime", UsualWait))
        );

    public void EntityExchangeConfirm() =>
        GetRequest(ConfirmPath, "POST", new() { ["pid"] = _pid, ["code"] = _confirmCode }, null, static _ => { });

    Dictionary<string, object?> Page(int offset) =>
        new()
        {
            ["type"] = _type,
            ["offset"] = offset,
            ["limit"] = _limit,
        };

    static EntityData[] Read(Dictionary<string, object?> reply) =>
        [
            .. reply
                .Maps("data")
                .Select(one => new EntityData(
                    one.Text("pid"),
                    one.Text("type"),
                    one.Text("lastLogState"),
                    one.Text("gameName"),
                    one.Text("activityName"),
                    one.Text("transform"),
                    one.Text("clientSendTime"),
                    one.Text("clientExpire"),
                    one.Amount("value"),
                    reply.Text("telStatus")
                )),
        ];
}
