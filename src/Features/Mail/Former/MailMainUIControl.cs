/// <summary>The older mailbox's window: messages and pictures in one column.</summary>
public sealed class MailMainUIControl : Component
{
    const float Wide = 860,
        High = 620;
    /// <summary>
    /// Seconds a taken row stays before Leave removes it. Its button is hidden for that time.
    /// </summary>
    const double Leaving = 0.6;

    /// <summary>What came out of the last message.</summary>
    MailBoxCollectResultResponse _got = new();

    /// <summary>
    /// Rows now in the column, in the order they were spawned. CreateMail adds to it and
    /// ClearMailData(SceneObject) takes out, so a row missing here has been given up, which Leave
    /// relies on.
    /// </summary>
    readonly List<SceneObject> _rows = [];

    public required SceneObject Column { get; init; }

    public required CoinFlight Coins { get; init; }

    public required Pool MailSample { get; init; }

    public required Pool BannerSample { get; init; }

    /// <summary>Whether there is nothing in the box.</summary>
    public readonly BoolEvent _OnHaveLetter = new();

    public readonly SceneEvent _OnOpenPanel = new(),
        _CloseMailPanel = new();

    /// <summary>With all that is to be seen.</summary>
    public readonly MailDataResponseEvent _OnOpenMailPanel = new();

    public readonly MailDataCollectResponseEvent _OnCollectResponse = new();

    public bool isOpen { get; private set; }

    /// <returns>Opens the window.</returns>
    public static Action Build(ScenePlaces places)
    {
        var scene = places.Scene;
        var box = scene.Child("Older mail").Add(new MailBoxProxy { _RpcRequester = places.Managers.Requester });
        var dialog = Dialog.Build(scene, "mail.board", Wide, High, d => Fill(d, box, places.Coins));
        // The window opens by way of the box: Build hands out box.Request, and the dialog opens
        // when the box raises _OnOpenPanel.
        box._OnOpenPanel.To(dialog, static d => d.Open());
        box._OnCollectResponse.To(places.Lights, static (l, _) => l.getLight());
        NewDay.Watch(dialog, box.Request);
        if (DeveloperTools.AreOn)
            box.Owner.Add(new ToolPage { Title = "mail.board", Fill = page => FillTrial(page, box) });
        return box.Request;
    }

    public void OpenPanel()
    {
        isOpen = true;
        _OnOpenPanel.Raise();
    }

    public void CloseMailUI()
    {
        isOpen = false;
        _CloseMailPanel.Raise();
    }

    /// <summary>What comes when the player has gone on is not shown: the box is asked again when he comes back.</summary>
    public void OpenMailUI(MailBoxListResponse response)
    {
        if (!isOpen)
            return;
        // CreateMail is hooked to this event in Fill and rebuilds the rows. The event after it
        // carries IsEmpty, so true shows the text for an empty box.
        _OnOpenMailPanel.Raise(response);
        _OnHaveLetter.Raise(response.IsEmpty);
    }

    /// <summary>
    /// A reply passes from the box's event through here to the window's own event, and from there
    /// to DoCollectResponse.
    /// </summary>
    public void GetCollctResponse(MailBoxCollectResponse response) => _OnCollectResponse.Raise(response);

    public void OnClickResponse(MailBoxCollectResponse response) => GetCollctResponse(response);

    public void CreateMail(MailBoxListResponse response)
    {
        // Rows of the last reply go first, or the column would hold both lists.
        ClearMailData();
        foreach (var one in response.InOrder())
        {
            var isMessage = one.mainType == eMailMainType.eMailMainTypeMsg;
            // The casts below depend on mainType: a message must be a MailMsg and anything else a
            // MailBanner, or the cast throws. The pools follow the same split, so a row carries
            // the control that is then asked for.
            var row = (isMessage ? MailSample : BannerSample).Spawn(Column);
            // Noted before it is filled, so ClearMailData can find the row even if filling it
            // throws.
            _rows.Add(row);
            var shown = row.Get<MailBaseUI>()!;
            (shown.mailType, shown.createDate) = (one.mainType, one.creDate);
            if (isMessage)
            {
                MailMsgSetting(row, (MailMsg)one);
                continue;
            }

            var banner = row.Get<BannerUIControl>()!;
            banner.Init();
            banner.MailBannerSetting((MailBanner)one);
        }
    }

    public static void MailMsgSetting(SceneObject obj, MailMsg msg)
    {
        var row = obj.Get<MailUIControl>()!;
        // A pooled row still holds its last message, and Init empties it through the kind that
        // message had. So it has to come before MailMsgSetting, which may change the kind.
        row.Init();
        row.MailMsgSetting(msg);
    }

    /// <summary>Puts the rows in their places at once.</summary>
    public void ResetLayout() => Column.Arrange();

    /// <summary>The same, and again as long as the column has no room.</summary>
    public IEnumerator<Wait> RefreshLayout()
    {
        // Runs as a coroutine: it arranges, waits a frame and repeats while the width is still 0,
        // so there is at least one pass.
        do
        {
            ResetLayout();
            yield return Wait.Frame;
        } while (Column.Size.X == 0);
    }

    public void ClearMailData()
    {
        // The loop ends because the other overload takes the row out of _rows.
        while (_rows.Count > 0)
            ClearMailData(_rows[^1]);
    }

    public void ClearMailData(SceneObject obj)
    {
        obj.Despawn();
        _rows.Remove(obj);
    }

    /// <summary>What was taken goes, but not at once: whoever presses twice doesn't mean the row below.</summary>
    public void DoCollectResponse(MailBoxCollectResponse response)
    {
        if (response.errorData is { } error)
            Debug.Log($"[ERROR] Collect Error! CODE: {error.ErrorID}, Message: {error.ErrorMessage}");
        var id = response.id.id;
        // Kept before the checks, as the chip and ticket handlers in Fill read it. A reply without
        // a result leaves an empty one, so the amounts of an earlier reply aren't shown again.
        _got = response.resultData ?? new();
        // The row stays on an error, without a result, or when no message row has this id, as when
        // the list was rebuilt meanwhile. A row without a MailUIControl gives null in the Select
        // and is passed over.
        if (
            response.errorData is not null
            || response.resultData is null
            || _rows.Select(static row => row.Get<MailUIControl>()).FirstOrDefault(message => message?.MailId == id) is not { } row
        )
            return;
        MailBoxProxy.Instance.RemoveMail(id);
        // The row stands for another 0.6 seconds, so its button goes now to prevent a second
        // claim. It can come back when the switcher's state is next set.
        row.Collect.Owner.Active = false;
        MailBoxProxy.Instance._BoxChipStartPos = MailBoxProxy.Instance._BoxTicketStartPos = row.Collect.Owner;
        Run(Leave(row, id));
    }

    /// <summary>The box as it would be without a server.</summary>
    static void FillTrial(SceneObject page, MailBoxProxy box)
    {
        Press("mail.trial", Tone.Green, 60, MailBoxParameter.ControlType.OffLineTestData);
        Press("tools.fromServer", Tone.Grey, -20, MailBoxParameter.ControlType.OnlineNormal);

        void Press(string key, Tone tone, float y, MailBoxParameter.ControlType from) =>
            page.Button(key, tone, 0, y, 420, 60)
                .OnClick.To(() =>
                {
                    box._MailBoxParameter.MailBoControlType = from;
                    box.Init();
                    if (from == MailBoxParameter.ControlType.OnlineNormal)
                    {
                        box.Request();
                        return;
                    }

                    // Opening comes first: the dialog's OnOpen sets isOpen, and OpenMailUI drops a
                    // response without it.
                    box._OnOpenPanel.Raise();
                    box._OnResponse.Raise(box.CurrentMailBoxResponse);
                });
    }

    /// <summary>
    /// Rows are pooled. If the list is rebuilt during the wait, this row may hold message b while
    /// the id here is still a, and then it must stay. A row back in the pool can still carry id a,
    /// since Init runs at the next use, so _rows is asked too.
    /// </summary>
    IEnumerator<Wait> Leave(MailUIControl row, string id)
    {
        yield return Wait.Seconds(Leaving);
        // It may show another one by now.
        if (row.MailId != id || !_rows.Contains(row.Owner))
            yield break;
        ClearMailData(row.Owner);
        // Raised once the row is gone, so the text for an empty box doesn't appear over the last
        // one.
        _OnHaveLetter.Raise(MailBoxProxy.Instance.CurrentMailBoxResponse.IsEmpty);
    }

    static void Fill(Dialog dialog, MailBoxProxy box, CoinFlight coins)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        // The list is 768 wide and 470 high. Message rows are 736 wide, which leaves 32.
        var list = panel.List(0, -36, Wide - 92, High - 150);
        var none = panel.Child("None").At(0, -36, Wide - 160, 60).Write("", Styles.Text.Colored(Palette.PaleGold)).Speak("mail.none").Owner;
        none.Active = false;
        var window = panel.Add(
            new MailMainUIControl
            {
                Coins = coins,
                Column = list.Content,
                MailSample = panel.Child("Messages").Add(new Pool { Template = "MailSample", Build = MailUIControl.Build }),
                BannerSample = panel.Child("Banners").Add(new Pool { Template = "BannerSample", Build = BannerUIControl.Build }),
            }
        );
        panel.Add(new UISizeModify { ModifyReferenceRest1 = list.Content });
        window._OnHaveLetter.To(none, static (n, isEmpty) => n.Active = isEmpty);
        dialog.OnOpen.To(window, static w => w.OpenPanel());
        dialog.OnClose.To(window, static w => w.CloseMailUI());
        box._OnResponse.To(window, static (w, response) => w.OpenMailUI(response));
        window._OnOpenMailPanel.To(window, static (w, response) => w.CreateMail(response));
        box._OnCollectResponse.To(window, static (w, response) => w.GetCollctResponse(response));
        window._OnCollectResponse.To(window, static (w, response) => w.DoCollectResponse(response));
        // This and the ticket handler read _got, so DoCollectResponse must have stored the reply
        // before the box raises them. An amount of 0 shows nothing.
        box._OnChip.To(window, static (w, from, _) =>
        {
            if (w._got.chip > 0)
                w.Coins.Fly(from, w._got.chip);
        });
        box._OnTicket.To(window, static (w, _, total) =>
        {
            if (w._got.ticket > 0)
                WindowManager.Instance.Prompt($"+{w._got.ticket:N0} 💎  ({total:N0})");
        });
    }
}
