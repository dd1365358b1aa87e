/// <summary>Asks for the places with their nests.</summary>
public sealed class PetSystemStepDevelop : PetAsk
{
    public readonly DevelopUIDataEvent _PassDataToLayOut = new();

    /// <summary>
    /// Made on first use and then kept, so CallApi sends and AnalyzeApiData forgets the very same
    /// request.
    /// </summary>
    Ask List => field ??= Get("culture/list");

    /// <summary>
    /// A null body asks for all places. The answer takes the same way as replies of other actions
    /// that are handed to AnalyzeApiData.
    /// </summary>
    public void CallApi() => List.Send(null, AnalyzeApiData);

    /// <summary>Every answer that changes a place tells all of them. A list that was asked for before is older.</summary>
    public void AnalyzeApiData(Dictionary<string, object?> reply)
    {
        List.Forget();
        // The spread runs Read over all entries at once, in the order of "holeList", so listeners
        // get a finished new list and not a query that still hangs on the reply.
        _PassDataToLayOut.Raise(new() { productionList = new() { productionList = [.. reply.Maps("holeList").Select(Read)] } });
    }

    /// <summary>
    /// A place is named "holeIndex" in replies and requests, and holeId in here. Without an
    /// "unLock" map its price is 0, which PetSystemDevelopHoleElement takes as not for sale.
    /// Whether it is closed stands in status; unLockStatus only gives the reason.
    /// </summary>
    static Production Read(Dictionary<string, object?> hole) =>
        new()
        {
            unLockStatus = hole.Int("unLockStatus"),
            singleHole = new()
            {
                holeId = hole.Int("holeIndex"),
                title = hole.Text("title"),
                vipLimit = hole.Int("vipLimit"),
                unLock = new() { diamond = hole.Map("unLock") is { } price ? price.Int("diamond") : 0 },
                status = hole.Int("status"),
                speed = hole.Int("speed"),
                used = hole.Flag("used"),
                seconds = hole.Int("seconds"),
                mixId = hole.Text("mixId"),
            },
        };
}

/// <summary>Asks for eggs and nests, each with what may come of it together with the other one.</summary>
public sealed class PetSystemDevelopChooseAction : PetAsk
{
    public readonly PetSystemBagDataEvent _OnPassEggListEvent = new(),
        _OnPassDiskListEvent = new();

    Ask Eggs => field ??= Leaf("culture/eggList");

    Ask Disks => field ??= Leaf("culture/diskList");

    /// <summary>
    /// Sends the half that is chosen already, to learn what fits it: for "disk" the egg's id goes
    /// out, for any other apiType the nest's id. Whoever raises the wish must therefore fill in the
    /// other half, not the one asked for.
    /// </summary>
    public void CallApi(Production chosen)
    {
        if (chosen.apiType == "disk")
            Disks.Send(new() { ["eggId"] = chosen.eggItem.id }, AnalyzeApi);
        else
            Eggs.Send(new() { ["diskId"] = chosen.diskItem.id }, AnalyzeApi);
    }

    /// <summary>
    /// Takes the answers of both requests. The keys in the reply decide what is told, not the
    /// request it belongs to, so one reply may raise both events, eggs first.
    /// </summary>
    public void AnalyzeApi(Dictionary<string, object?> reply)
    {
        if (reply.ContainsKey("eggList"))
            _OnPassEggListEvent.Raise(Read(reply, "eggList", "egg"));
        if (reply.ContainsKey("diskList"))
            _OnPassDiskListEvent.Raise(Read(reply, "diskList", "disk"));
    }

    static PetSystemBagData Read(Dictionary<string, object?> reply, string list, string group) =>
        new()
        {
            petSystemItemDatas =
            [
                .. reply
                    .Maps(list)
                    .Select(told =>
                    {
                        var item = PetSystemItemData.Read(told, group);
                        // Belongs to the pair that was asked about and not to the item alone: the
                        // same nest can come with another number for the next egg.
                        // PetSystemDevelopItemListUI.Init picks the highest.
                        item.potential = told.Int("potential");
                        return item;
                    }),
            ],
        };
}

/// <summary>
/// Begins hatching with place, egg and nest in one request. Its reply is used twice: as the new
/// state of the places, and as the sign that the choosing is over.
/// </summary>
public sealed class PetSystemDevelopHatchAction : PetAsk
{
    public readonly DictionaryEvent _UpdateHoleListUIEvent = new();
    public readonly SceneEvent _CloseHatchUIEvent = new();

    Ask Start => field ??= Post("culture/startHatch");

    public void CallApi(Production chosen) =>
        Start.Send(
            new()
            {
                ["holeIndex"] = chosen.singleHole.holeId,
                ["eggId"] = chosen.eggItem.id,
                ["diskId"] = chosen.diskItem.id,
            },
            reply =>
            {
                // The picker hands this to PetSystemStepDevelop.AnalyzeApiData, so the reply must
                // carry "holeList" in the same form as the list request. It is told before the
                // window closes.
                _UpdateHoleListUIEvent.Raise(reply);
                _CloseHatchUIEvent.Raise();
            }
        );
}

public sealed class PetSystemDevelopInfoAction : PetAsk
{
    public readonly InfoPageDataEvent _PassInfoDataToUIEvent = new(),
        _PassUpdateInfoDataToUIEvent = new();

    /// <summary>
    /// The place of the last detail answer. Read takes it from here and not from the reply, and it
    /// stays 0 until a first detail answer has come.
    /// </summary>
    int _holeIndex;

    Ask Detail => field ??= Post("culture/detail");

    public void CallApi(Production place) => Detail.Send(new() { ["holeIndex"] = place.singleHole.holeId }, reply =>
        {
            // Has to be set before Read copies it into holeId. Setting it with the answer and not
            // with the request keeps it on the place whose details were told last.
            _holeIndex = place.singleHole.holeId;
            _PassInfoDataToUIEvent.Raise(Read(reply));
        });

    /// <summary>
    /// Reads a reply with the same fields as a detail reply, but for the place remembered in
    /// _holeIndex, so details must have been asked for before. The separate event lets listeners
    /// tell new numbers from a newly asked page.
    /// </summary>
    public void AnalyzeFromStrengthen(Dictionary<string, object?> reply) => _PassUpdateInfoDataToUIEvent.Raise(Read(reply));

    InfoPageData Read(Dictionary<string, object?> reply) =>
        new()
        {
            holeId = _holeIndex,
            mixId = reply.Text("mixId"),
            seconds = reply.Int("seconds", 0),
            potentialContent = reply.Text("potentialContent"),
            potential = reply.Int("potential", 0),
            canStregnthen = reply.Flag("canStregnthen"),
            potentialGold = reply.Int("potentialGold", 0),
            manaStone = reply.Int("manaStone", 0),
            costDiamond = reply.Int("costDiamond", 0),
            title = reply.Text("title"),
            vipLimit = reply.Int("vipLimit", 0),
            speed = reply.Int("speed", 0),
        };
}

public sealed class PetSystemDevelopStrengthenAction : PetAsk
{
    /// <summary>What is to be read in a window: the player lacks something, or there is no more to gain.</summary>
    static readonly Dictionary<string, string> Reasons = new() { ["569.002"] = "b300", ["569.006"] = "b301" };

    public readonly DictionaryEvent _UpdateInfoPage = new();

    /// <summary>
    /// Set up by hand and not through Post, because it needs its own way with refusals and its own
    /// sign for waiting. Refusals reach Tell, which is given along with each Send.
    /// </summary>
    Ask Strengthen =>
        field ??= new(_RpcRequester, "/api/petSystem/culture/strengthen") { Refusing = Refusing.InPlace, Sign = WaitPanel.BuildOver(this) };

    public void CallApi(CallPreviewApiNeeded wish) =>
        Strengthen.Send(new() { ["holeIndex"] = wish.holeIndex }, _UpdateInfoPage.Raise, Tell);

    /// <summary>
    /// A refusal listed in Reasons gets its own words in a window: "569.002" shows the text for
    /// "b300". Any other code shows the message that came with the error, as a prompt.
    /// </summary>
    static void Tell(ErrorInfo error)
    {
        if (Reasons.TryGetValue(error.Code, out var key))
            WindowManager.Instance.Alert(Wording.Of(key));
        else
            WindowManager.Instance.Prompt(error.Message);
    }
}

/// <summary>Asks what it costs to open an egg now, or what comes back for one that is given up.</summary>
public sealed class PetSystemDevelopPreviewAction : PetAsk
{
    /// <summary>
    /// Both the path that is asked and the value by which CallApi tells the two wishes apart, so a
    /// wish must carry one of these in apiName.
    /// </summary>
    public const string GiveUp = "/api/petSystem/culture/finishHatchPreview",
        Now = "/api/petSystem/culture/soonHatchPreview";

    public readonly PreviewDataEvent _PassAbandonDataToLayOut = new(),
        _PassImmediateDataToLayOut = new();

    Ask AskGiveUp => field ??= PostTo(GiveUp);

    Ask AskNow => field ??= PostTo(Now);

    /// <summary>
    /// A wish with any other apiName sends nothing and raises nothing.
    /// </summary>
    public void CallApi(CallPreviewApiNeeded wish)
    {
        if (wish.apiName == GiveUp)
            Send(AskGiveUp, wish, _PassAbandonDataToLayOut);
        else if (wish.apiName == Now)
            Send(AskNow, wish, _PassImmediateDataToLayOut);
    }

    /// <summary>
    /// The answer uses the wish it was sent with, so two open requests keep their own runFunc. Gold
    /// comes from the nested "reward" map and is 0 without one, while the price comes from
    /// "costDiamond" beside it. In the window for giving up, gold below 1 leads to the question
    /// without a reward.
    /// </summary>
    static void Send(Ask ask, CallPreviewApiNeeded wish, PreviewDataEvent told) =>
        ask.Send(new() { ["holeIndex"] = wish.holeIndex }, reply => told.Raise(
                new()
                {
                    runFunc = wish.runPreviewClickFunc,
                    reward = new()
                    {
                        gold = reply.Map("reward") is { } reward ? reward.Int("gold") : 0,
                        diamond = reply.Int("costDiamond", 0),
                    },
                }
            ));
}

public sealed class PetSystemDevelopFinishAction : PetAsk
{
    public readonly DictionaryEvent _UpdateHoleList = new();
    public readonly SceneEvent _CloseWindowAndInfoEvent = new();

    /// <summary>For a show beside the window. What has hatched is told to whoever has wished for it.</summary>
    public readonly DevFinalRewardEvent _ShowPetEffectEvent = new();

    Ask Finish => field ??= Post("culture/finishHatch");

    public void CallApi(CallPreviewApiNeeded wish) => Finish.Send(new() { ["holeIndex"] = wish.holeIndex, ["type"] = wish.type }, reply =>
        {
            // The reward may be missing. Then runFinishFunc is not called, but the places are
            // still updated and the windows still closed.
            if (reply.Map("reward") is { } reward)
            {
                // There can be a reward without a pet, as when an egg is given up: petInfo is then
                // null and gold is still told, so whoever takes it must check for null.
                var pet = reward.Map("pet");
                wish.runFinishFunc?.Invoke(
                    new()
                    {
                        petInfo = pet is null
                            ? null
                            : new()
                            {
                                id = pet.Text("petId"),
                                type = pet.Text("type"),
                                level = pet.Int("level"),
                            },
                        petUpgrade = reward.Flag("petUpgrade"),
                        isNew = reward.Flag("isNew"),
                        gold = reward.Int("gold"),
                    }
                );
            }

            // Follows the wish's own callback, which has thus run before the places change and the
            // windows close.
            _UpdateHoleList.Raise(reply);
            _CloseWindowAndInfoEvent.Raise();
        });
}

public sealed class PetSystemDevelopUnlockHoleAction : PetAsk
{
    public readonly DictionaryEvent _UpdateHoleListUIEvent = new();

    Ask Unlock => field ??= Post("culture/unlock");

    public void CallApi(Production place) => Unlock.Send(new() { ["holeIndex"] = place.singleHole.holeId }, reply =>
        {
            // Only the text "200" counts as bought. With any other code there is no message from
            // here and the places stay as they were.
            if (reply.Text("code") != "200")
                return;
            Refusals.Prompt("b349");
            _UpdateHoleListUIEvent.Raise(reply);
        });
}
