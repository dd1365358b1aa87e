/// <summary>Asks the server for the player's letters, and takes what is in them.</summary>
public sealed class MailRequest : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    public readonly SceneEvent _OnStart = new(),
        _OnEnd = new();

    /// <summary>With the place of a letter that has come into the list.</summary>
    public readonly IntEvent _OnReceiving = new();

    /// <summary>With the letter's id.</summary>
    public readonly StringEvent _OnReceiveDeleteMail = new(),
        _OnReceiveCollect = new(),
        _OnReceiveCollectBox = new(),
        _OnReceiveCollectNormal = new(),
        _OnReceiveJoin = new();

    public readonly SceneEvent _OnReceiveDeleteAllMail = new();

    /// <summary>With all that was in the letters.</summary>
    public readonly RequestEvent _OnReceiveCollectAll = new();

    /// <summary>With what was there for the pets' house.</summary>
    public readonly PetItemInMailEvent _OnPetItemEvent = new();

    /// <summary>With what was there for the card case.</summary>
    public readonly PropCardItemInMailEvent _OnPropCardItemEvent = new();

    /// <summary>With what the player has got; after all letters together, the first three with what he has.</summary>
    public readonly DoubleEvent _OnAssetGold = new(),
        _OnAssetChip = new(),
        _OnAssetDiamond = new(),
        _OnCollectGold = new(),
        _OnCollectChip = new(),
        _OnCollectDiamond = new();

    public readonly IntEvent _OnTreasureLevel = new();

    /// <summary>With the name of a prize that has a serial number; empty for none.</summary>
    public readonly StringEvent _OnCollectReal = new();

    /// <summary>With the betting tickets; none for none.</summary>
    public readonly GamblingTicketEvent _OnCollectTicket = new();

    /// <summary>With the voucher that was alone in a letter.</summary>
    public readonly FreeSpinDataEvent _OnCollectFreeSpinData = new();

    /// <summary>Several letters can be opened quickly, but each only once.</summary>
    readonly HashSet<(string Step, string Id)> _open = [];

    Ask List => field ??= new(_RpcRequester, "/api/box/list", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    public void GetMailListRequest()
    {
        _OnStart.Raise();
        List.Send(answered: reply =>
        {
            if (reply.GetValueOrDefault("box") is null)
                return;
            var mails = MailProxy.Instance;
            mails.ClearMailListData();
            foreach (var mail in reply.Maps("box"))
            {
                mails.AddMailInList(MailData.Read(mail));
                _OnReceiving.Raise(mails.MailDataList.Count - 1);
            }

            _OnEnd.Raise();
        });
    }

    /// <summary>What was in a letter is being shown. The purse fills when that has been seen.</summary>
    public Func<bool> IsShown { get; set; } = static () => false;

    public void MailCollectRequest(string id)
    {
        PlayerProxy.Instance.HoldPurse(() => _open.Contains(("collect", id)) || IsShown());
        Send("collect", id, Collected);
    }

    public void MailCollectAllRequest() => Send("collect", "all", reply =>
        {
            if (reply.Map("collect") is { } got)
                _OnReceiveCollectAll.Raise(got);
            TellFull(reply);
            if (reply.Map("playerAsset") is not { } purse)
                return;
            _OnAssetGold.Raise(Math.Floor(purse.Number("gold")));
            _OnAssetChip.Raise(Math.Floor(purse.Number("chip")));
            _OnAssetDiamond.Raise(purse.Number("diamond"));
        });

    public void MailViewRequest(string id)
    {
        if (!MailProxy.Instance.CheckMailIsRead(id))
            Send("view", id, static _ => Debug.Log("[LOG] box/view Receive."));
    }

    public void MailDeleteRequest(string id) => Send("delete", id, reply =>
        {
            _OnReceiveDeleteMail.Raise(reply.Text("id"));
            Refusals.Prompt("b108");
        });

    public void MailDeleteAllRequest() => Send("delete", "all", _ =>
        {
            _OnReceiveDeleteAllMail.Raise();
            Refusals.Prompt("b108");
        });

    public void DeleteAllRequest(int key) => WindowManager.Instance.Confirm(Wording.Of($"{key}"), MailDeleteAllRequest);

    public void MailJoinRequest(string id) => Send("join", id, reply =>
        {
            WindowManager.Instance.PromptSuccess(reply.Text("message"));
            _OnReceiveJoin.Raise(id);
        });

    /// <summary>Whoever gets no answer may see an older list than the server has.</summary>
    void Send(string step, string id, Action<Dictionary<string, object?>> answered)
    {
        if (_open.Add((step, id)))
            new Ask(_RpcRequester, $"/api/box/{step}") { Refusing = Refusing.InPassing }.Send(
                new() { ["id"] = id },
                answered,
                failed: GetMailListRequest,
                ended: () => _open.Remove((step, id))
            );
    }

    /// <summary>What the player can't carry stays in its letter.</summary>
    static bool TellFull(Dictionary<string, object?> reply)
    {
        var isFull = reply.Flag("diamondOutLimit") || reply.Flag("freeSpinOutLimit");
        if (isFull)
            WindowManager.Instance.Alert(Wording.Of(reply.Flag("diamondOutLimit") ? "a103" : "a104"));
        return isFull;
    }

    void Collected(Dictionary<string, object?> reply)
    {
        if (TellFull(reply))
            return;
        var id = reply.Text("id");

        double gold = 0,
            chip = 0,
            diamond = 0;
        var prize = "";
        var hasMore = false;
        if (reply.Map("collect") is { } got)
        {
            (gold, chip, diamond, prize) = (got.Number("gold"), got.Number("chip"), got.Number("diamond"), got.Map("SNInfo").Text("name"));
            var ticket = got.Map("gamblingTicket");
            var hasThings = got.Has("petSystem") || got.Has("cardPackName") || got.Has("cardScrap");
            hasMore = hasThings || ticket is not null;
            _OnCollectGold.Raise(gold);
            _OnCollectChip.Raise(chip);
            _OnCollectDiamond.Raise(diamond);
            _OnPetItemEvent.Raise(got.Map("petSystem") is { } things ? PetItemInMail.Read(things) : null);
            _OnPropCardItemEvent.Raise(PropCardItemInMail.Read(got));
            _OnCollectReal.Raise(prize);
            if (got.Int("freeSpin") > 0 && gold < 1 && chip < 1 && diamond < 1 && prize.Length == 0 && !hasThings)
                _OnCollectFreeSpinData.Raise(
                    new()
                    {
                        gameType = got.Text("freeSpinGameId"),
                        roomType = got.Int("freeSpinRoom"),
                        bet = got.Text("freeSpinBet"),
                        remaining = got.Int("freeSpin"),
                        total = got.Int("freeSpinMax"),
                    }
                );
            _OnCollectTicket.Raise(ticket is null ? default : new(ticket.Int("type"), ticket.Int("amount")));
        }

        if (reply.Map("treasureInfo") is { } chest)
            _OnTreasureLevel.Raise(chest.Int("treasureLevel"));
        if ((gold > 0 || chip > 0 || diamond > 0 || prize.Length > 0 || hasMore) && reply.Has("playerAsset"))
        {
            _OnAssetGold.Raise(gold);
            _OnAssetChip.Raise(chip);
            _OnAssetDiamond.Raise(diamond);
            if (MailProxy.Instance.Find(id)?.class1 == "treasureBox")
                _OnReceiveCollectBox.Raise(id);
            else
            {
                _OnReceiveCollectNormal.Raise(id);
                (double Amount, string Key)[] all = [(chip, "13022"), (gold, "13023"), (diamond, "13024")];
                var parts = string.Join(
                    ", ",
                    all.Where(static part => part.Amount > 0).Select(static part => Wording.Format(part.Key, part.Amount))
                );
                if (parts.Length > 0)
                    WindowManager.Instance.Prompt($"{Wording.Of("13010")} {parts}");
            }
        }

        _OnReceiveCollect.Raise(id);
    }
}
