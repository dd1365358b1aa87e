/*
 * Holds the ring of prizes and the result of a run, and carries both between the server and the
 * windows, which it reaches by events. Entry asks for the ring; Take reads it, opens the window
 * and has CreateItem fill the fields. SendPlay leads through the button's event to Spin, whose
 * reply is stored and saved before MarryShow passes it on to the run player. The saved result
 * stays until RemoveLittleMarySpinData, so CheckSpinResult can still show it after the window or
 * the game was closed early.
 */
using Zelk.Sheets;

/// <summary>One field of the ring, or a prize that is shown.</summary>
public sealed record LittleMaryAwardData
{
    public string id { get; init; } = "";

    /// <summary>Its place on the ring, counted from 0.</summary>
    public int Index { get; init; }

    /// <summary>"chip" or "freeSpin".</summary>
    public string type { get; init; } = "";

    /// <summary>None for what this version doesn't know.</summary>
    public LittleMaryAwardtParameter.AwardType? Kind =>
        type switch
        {
            LittleMaryProxy.Chip => LittleMaryAwardtParameter.AwardType.eChip,
            LittleMaryProxy.FreeSpin => LittleMaryAwardtParameter.AwardType.eFreeSpin,
            _ => null,
        };

    public string gameId { get; init; } = "";

    public int room { get; init; }

    /// <summary>Chips, or the number of free spins.</summary>
    public int value { get; init; }

    /// <summary>
    /// Take sets it for the level "MAX". It chooses the big template, the big background and the
    /// event of a big win.
    /// </summary>
    public bool bigWin { get; init; }

    /// <summary>What the free spins are worth in chips.</summary>
    public int freeSpinValue { get; init; }
}

/// <summary>What a run has brought. It is kept until it was shown.</summary>
public sealed class LittleMarySpinResponse
{
    public int chip,
        freeSpinRoomType,
        freeSpinCount,
        value,
        VipBonusPercent,
        BaseChip;
    public string id = "",
        freeSpinGameId = "0",
        freeSpinBet = "0";
    public bool UseVipMonth;

    /// <summary>
    /// Chips decide: unless chip is 0 it is a chip prize. With chip 0, freeSpinCount 10 and value
    /// 5000 it is ten free spins, and the 5000 become freeSpinValue, not value. Index and bigWin
    /// keep their defaults, 0 and false.
    /// </summary>
    public LittleMaryAwardData Award =>
        chip != 0
            ? new()
            {
                id = id,
                type = LittleMaryProxy.Chip,
                value = chip,
            }
            : new()
            {
                id = id,
                type = LittleMaryProxy.FreeSpin,
                value = freeSpinCount,
                room = freeSpinRoomType,
                gameId = freeSpinGameId,
                freeSpinValue = value,
            };
}

public class LittleMarySpinResponseEvent : SceneEvent<LittleMarySpinResponse>;

public class LittleMaryAwardDataEvent : SceneEvent<LittleMaryAwardData>;

/// <summary>Asks Little Mary for her ring of prizes and for a run on it.</summary>
public sealed class LittleMaryProxy : MonoSingleton<LittleMaryProxy>, IPrizeRing
{
    public const string Chip = "chip",
        FreeSpin = "freeSpin";

    const string SpinType = "littleMarySpin",
        Saved = "LittleMarySpinData",
        NotIn = "101.001";

    public readonly record struct Root(int index, SceneObject Obj);

    public readonly SceneEvent _OnOpenPanel = new(),
        _OnClosePanel = new(),
        _OnAcceptOpenPanel = new(),
        _OnGoAction = new(),
        _OnAwardReceive = new(),
        _OnInitFinish = new();
    public readonly IntEvent _OnPlateSet = new(),
        _OnVipSet = new(),
        _OnRoomSet = new();

    /// <summary>With the address of the game's server, and the kind of game.</summary>
    public readonly StringStringEvent _OnPrepareGameEntry = new();

    public readonly StringEvent _OnButtonClick = new();
    public readonly LittleMarySpinResponseEvent _OnSpinResponse = new(),
        _ShowReconnectInfo = new();

    /// <summary>A run has been answered, or has failed.</summary>
    public readonly SceneEvent OnSpun = new(),
        OnSpinFailed = new();

    string _plateIndex = "0",
        gameUri = "";
    /// <summary>
    /// _isSpin tells that a run was answered since the ring was last fetched. _isAsked holds while
    /// the request is out. _isShown is true from the click on play until the prize is collected or
    /// the run has failed, and the purse is held by it.
    /// </summary>
    bool _isSpin,
        _isAsked,
        _isShown;

    public required RpcRequester _rpcRequester { get; init; }

    public Root[] _rootItem { get; set; } = [];

    /// <summary>"AwardChip", "BigAwardChip", "AwardFreeSpin" and "BigAwardFreeSpin".</summary>
    public Pool[] Templates { get; set; } = [];

    /// <summary>The frame that each VIP level gives the ring, and where it is shown.</summary>
    public Sprite[] BorderSprites { get; init; } = [];

    public Image[] Borders { get; set; } = [];

    /// <summary>
    /// Levels beyond the last frame get the last: with six frames, level 9 gets index 5.
    /// BorderSprites needs at least one, or Clamp throws.
    /// </summary>
    public Sprite Border => BorderSprites[Math.Clamp(PlayerProxy.Instance.Vip, 0, BorderSprites.Length - 1)];

    /// <summary>
    /// Made at first use, since the requester isn't set yet while field initialisers run.
    /// </summary>
    SendMarquee Praise => field ??= new() { _RpcRequester = _rpcRequester };

    public string[] Marquee
    {
        get => Praise.Marquee;
        set => Praise.Marquee = value;
    }

    public int RootCount => _rootItem.Length;

    /// <summary>What the last run has brought, until the player has taken it.</summary>
    public LittleMarySpinResponse Result { get; private set; } = new();

    public string PlateIndex
    {
        get => _plateIndex;
        // The text is kept as it came and sent with the run; the event gets its number, or 0 where
        // it is none.
        set => _OnPlateSet.Raise(int.TryParse(_plateIndex = value, out var plate) ? plate : 0);
    }

    public string AwardVip { get; set; } = "0";

    /// <summary>For whoever tries the wheel to note. The server turns it for him as for all others.</summary>
    public bool IsHacker { get; set; }

    public List<LittleMaryAwardData> _LittleMaryAwardData { get; set; } = [];

    public List<LittleMaryAwardItem> _LittleMaryAwardItems { get; set; } = [];

    public void OpenPanel() => _OnOpenPanel.Raise();

    public void ClosePanel() => _OnClosePanel.Raise();

    Ask Way => field ??= new(_rpcRequester, "/api/littleMary/entry") { Refusing = Refusing.InPlace };

    public void Entry() => Way.Send(new() { ["hacker"] = false }, Take, Refuse);

    /// <summary>Fills the ring anew.</summary>
    public void CreateItem()
    {
        foreach (var item in _LittleMaryAwardItems)
            item.Owner.Despawn();
        _LittleMaryAwardItems.Clear();
        // Cut to the number of fields, as Index is the place in the reply: a 25th award would
        // point behind the last of 24 roots.
        foreach (var award in _LittleMaryAwardData.Take(RootCount))
        {
            var name = award.Kind switch
            {
                LittleMaryAwardtParameter.AwardType.eChip => "AwardChip",
                LittleMaryAwardtParameter.AwardType.eFreeSpin => "AwardFreeSpin",
                _ => "",
            };
            // An award of unknown kind has the name "" or "Big", for which there is no pool; its
            // field stays empty and the others are still built.
            if (
                Array
                    .Find(Templates, pool => pool.Template == (award.bigWin ? $"Big{name}" : name))
                    ?.Spawn(_rootItem[award.Index].Obj)
                    .Get<LittleMaryAwardItem>()
                is not { } item
            )
                continue;
            item.SetValue(award.value);
            item.SetGameId(award.type == FreeSpin ? award.gameId : "");
            item.ResetTrigger();
            _LittleMaryAwardItems.Add(item);
        }

        _OnInitFinish.Raise();
    }

    public void SendPlay()
    {
        _isShown = true;
        PlayerProxy.Instance.HoldPurse(() => _isShown);
        _OnButtonClick.Raise(AwardVip);
    }

    public void Spin()
    {
        _isAsked = true;
        UnseenPrize.Await(() => _isAsked);
        _rpcRequester.Request(
            "/api/game/slot/play",
            "POST",
            new() { ["plate"] = _plateIndex, ["hacker"] = false },
            new() { ["type"] = SpinType },
            reply =>
            {
                // Without data there is no result: _isSpin isn't set, and the run ends as failed.
                if (!SetResultToData(reply))
                    return;
                _isSpin = true;
                OnSpun.Raise();
            },
            error =>
            {
                WindowManager.Instance.Alert($"[{error.Code}] {error.Message}");
                error.Log();
                // She has gone home while her window was open.
                if (error.Code == NotIn)
                    ClosePanel();
            },
            isGameToken: true,
            gameUri: gameUri,
            finished: () =>
            {
                (_isAsked, _isShown) = (false, _isSpin);
                // Reached after an error and after a reply without data. _isShown has just become
                // false then and lets the purse go; after a good run it stays true until the prize
                // is collected.
                if (!_isSpin)
                    OnSpinFailed.Raise();
            }
        );
    }

    public void MarryShow()
    {
        if (_isSpin)
            _OnSpinResponse.Raise(Result);
    }

    public void ButtonClick() => MarryShow();

    /// <summary>Shows what was won when the game ended before it could.</summary>
    public void CheckSpinResult()
    {
        // Nothing is saved once the prize has been collected, so closing the window then shows
        // nothing more.
        if (PlayerPrefsUtility.LoadData<LittleMarySpinResponse>(Saved) is not { } result)
            return;
        Result = result;
        _ShowReconnectInfo.Raise(result);
    }

    /// <summary>The prize has been shown: now it is seen in the purse too.</summary>
    public void RemoveLittleMarySpinData()
    {
        (Result, _isShown) = (new(), false);
        PlayerPrefsUtility.Delete(Saved);
        // Written at once; if the deletion were lost, the next start would show the same prize
        // again.
        World.Store.Flush();
    }

    public void SendMarqueeSend() => Praise.SendMarqueeSend();

    /// <summary>
    /// Counts the items that were built. If field 3 was skipped as unknown, GetItem(3) is the item
    /// of field 4, while GetRootItem goes by the field.
    /// </summary>
    public LittleMaryAwardItem? GetItem(int index) => _LittleMaryAwardItems.ElementAtOrDefault(index);

    public LittleMaryAwardItem? GetRootItem(int index) =>
        index < _LittleMaryAwardItems.Count ? _rootItem[index].Obj.Find<LittleMaryAwardItem>() : null;

    void Take(Dictionary<string, object?> reply)
    {
        _isSpin = false;
        _LittleMaryAwardData.Clear();
        (PlateIndex, AwardVip) = (reply.Text("plate"), reply.Text("vip"));
        if (!reply.Has("roll"))
            return;
        _LittleMaryAwardData.AddRange(
            reply
                .Maps("roll")
                .Select(
                    static (field, place) =>
                        new LittleMaryAwardData
                        {
                            id = field.Text("id"),
                            type = field.Text("type"),
                            room = field.Int("room"),
                            gameId = field.Text("gameId"),
                            value = field.Int("value"),
                            Index = place,
                            bigWin = field.Text("level") == "MAX",
                        }
                )
        );
        foreach (var border in Borders)
            border.Sprite = Border;
        // Comes first, because filling the window sets _rootItem and the listeners on which the
        // events below depend.
        _OnAcceptOpenPanel.Raise();
        _OnVipSet.Raise(PlayerProxy.Instance.Vip);
        // The levels are compared as text, so "3" finds level 3; where none fits, the room is 0.
        _OnRoomSet.Raise(VipLevels.All.FirstOrDefault(level => $"{level.Level}" == AwardVip)?.VoucherRoom ?? 0);
        _OnAwardReceive.Raise();
        // Spin sends its request to this address, so it is kept here as well as in the player's
        // data.
        PlayerProxy.Instance.GameEndPoint = gameUri = reply.Text("gameEndPoint");
        _OnPrepareGameEntry.Raise(gameUri, SpinType);
    }

    void Refuse(ErrorInfo error)
    {
        // This refusal offers the way to a game, so its window is given _OnGoAction. Others are
        // shown with their code, NotIn with a text of its own.
        if (error.Code == "101.003")
            WindowManager.Instance.Confirm(error.Message, Wording.Of("b002"), Wording.Of("b044"), _OnGoAction.Raise);
        else
            WindowManager.Instance.Confirm($"[{error.Code}] {(error.Code == NotIn ? Wording.Of("LittleMary010") : error.Message)}");
    }

    bool SetResultToData(Dictionary<string, object?> reply)
    {
        if (reply.Map("data") is not { } data)
            return false;
        // May be missing; then the result keeps its defaults, a count of 0 and the game "0", and
        // its chips tell what was won.
        var voucher = data.Map("freeSpin");
        Result = new()
        {
            chip = data.Whole("chip"),
            id = data.Text("id"),
            UseVipMonth = data.Flag("useVipMonth"),
            VipBonusPercent = data.Int("vipBonusPercent"),
            BaseChip = data.Int("baseChip"),
        };
        if (voucher is not null)
            (Result.freeSpinGameId, Result.freeSpinRoomType, Result.freeSpinBet, Result.freeSpinCount, Result.value) = (
                voucher.Text("gameId"),
                voucher.Int("room"),
                voucher.Text("bet"),
                voucher.Int("spinCount"),
                voucher.Int("value")
            );
        if (data.Has("marquee"))
            Marquee = data.List<string>("marquee");
        // Saved after the voucher's fields are in, because CheckSpinResult reads back what stands
        // here, and before the run is shown, so that the prize outlasts an early end.
        PlayerPrefsUtility.SaveData(Result, Saved);
        return true;
    }
}
