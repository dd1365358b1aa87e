/*
 * Puts the voucher box into the lobby, a slot machine or a betting machine and keeps its dialog up
 * to date. All three ways in go through Build; the two at machines add FollowMachine and call
 * Enter once the game is ready. Opening a page shows the dialog and requests the list; its arrival
 * leads to OpenPage, which sets Box.CurrentPage, and that raises the event behind ShowPage.
 * ShowPage filters and sorts the shared list in FreeSpinBoxProxy, from which the rows read by
 * index.
 */
using BetGameModule;
using SlotModule;
using Zelk.Sheets;

/// <summary>The vouchers' box, with a page for each room. At a machine they pay, and from the lobby it leads to where they do.</summary>
public sealed class FreeSpinBoxPanel : Component
{
    const float Wide = 880,
        High = 620;

    public required FreeSpinLeftControl Left { get; init; }

    public required FreeSpinBoxRequest Request { get; init; }

    public readonly SceneEvent _OnOpenPanel = new(),
        _OnClosePanel = new();

    /// <summary>Whether the page's room lets the player in.</summary>
    public readonly SceneEvent _OnVipLevelOk = new(),
        _OnVipLevelNotOk = new();

    /// <summary>Whether a voucher can pay where the player is.</summary>
    public readonly SceneEvent _OnCanUse = new(),
        _OnCanNotUse = new();

    /// <summary>Whether the page has any.</summary>
    public readonly SceneEvent _OnListEmpty = new(),
        _OnListNotEmpty = new();

    /// <summary>For a page of activities' vouchers. Here they lie among the others.</summary>
    public readonly SceneEvent _OnListActivityEmpty = new();

    /// <summary>
    /// Null until Fill has run; ShowPage relies on it and on _close being there.
    /// </summary>
    Rows<FreeSpinPlayInfo>? _rows;

    Toggle[] _pages = [];

    Button? _close;

    /// <summary>What the player reads of vouchers on this page.</summary>
    string _about = "";

    /// <summary>
    /// Enter hangs on more than one event at a slot machine, and some are raised again later. This
    /// lets only the first one through.
    /// </summary>
    bool _isEntered;

    static FreeSpinBoxProxy Box => FreeSpinBoxProxy.Instance;

    public static void InLobby(ScenePlaces places)
    {
        var panel = Build(places.Scene, places.Managers, places.Board!, "🎰");
        panel.Left.Entrance.Button.OnClick.To(panel.Left, static l => l.OpenBoxActivityPage());
    }

    /// <summary>Free games cost nothing, and vouchers pay no Mai.</summary>
    public static void AtMachine(ScenePlaces places)
    {
        if (places.Scene.Find<SlotsMachine>(hiddenToo: true) is not { FreeSpin: false, Sheet.IsPaidInMai: false } machine)
            return;
        var panel = Build(places.Scene, places.Managers, places.Shelf!);
        // The proxy, the request and the panel all sit on the one "Vouchers" object that Build
        // makes, so the proxy is found through the panel's owner.
        var box = panel.Owner.Get<FreeSpinBoxProxy>()!;
        panel.FollowMachine(box);
        var game = panel.Owner.Add(new FreeSpinGameProxy { BetLevelAPI = machine.Owner.Get<BetLevelAPI>()! });
        panel.Owner.Add(new FreeSpinTicket { Bets = game.BetLevelAPI }).Join(game);
        box._OnFreeSpinOpen.To(game, static (g, voucher) => g.FreeSpinOpen(voucher));
        // The machine's bets are known by then. Whoever comes back into respins ends them first.
        places.Scene.Find<ReconnectProxy>(hiddenToo: true)!.OnReady.To(panel, static p => p.Enter());
        // Whichever comes first, this or OnReady above, does the entering.
        machine.Owner.Get<SpinEnd>()!._ReadyNext.To(panel, static p => p.Enter());
        // Stands before the check of the count, so that the check already judges the voucher that
        // has taken over.
        machine.Owner.Get<SpinEnd>()!._ReadyNext.To(box, static b => b.TakeStandIn());
        machine.Owner.Get<SpinEnd>()!._ReadyNext.To(box, static b => b.CheckCurFreeSpinUseCount());
        // The voucher may have been played elsewhere.
        machine.Backend.ApiError.To(panel, static p =>
        {
            // Only a voucher in use is worth a new list. When it is there, CheckEntryList puts the
            // voucher away if nothing is left of it.
            if (Box.IsUseFreeSpin)
                p.Request.InitFreeSpinBoxListRequest();
        });
    }

    /// <summary>Where chips lie on places, the player puts down what the voucher pays.</summary>
    public static void AtBetMachine(BetMachineParts parts)
    {
        var frame = parts.Frame;
        var panel = Build(frame.Scene, frame.Managers, frame.Side);
        var box = panel.Owner.Get<FreeSpinBoxProxy>()!;
        panel.FollowMachine(box);
        box._OnFreeSpinOpen.To(parts.Manager, static (m, voucher) =>
        {
            // Chips already laid down are taken back, so that the player starts from nothing
            // towards the amount in the prompt.
            m.ClearBet();
            WindowManager.Instance.Prompt(Wording.Format("voucher.layDown", FreeSpinBoxProxy.AmountOf(voucher)));
        });
        parts.Backend._APIResultBackend.To(box, static (b, reply) =>
        {
            // A reply without this key says nothing about vouchers and leaves the list alone; one
            // with it replaces the whole list, even if it is empty.
            if (reply.Has("freeSpinSet"))
                b.Take(reply.Maps("freeSpinSet"));
        });
        frame.Entry.OnGameEntry.To(panel, static (p, _) => p.Enter());
    }

    static FreeSpinBoxPanel Build(SceneObject scene, Managers managers, Entrances place, string emoji = "🎫")
    {
        var item = scene.Child("Vouchers");
        var box = item.Add(new FreeSpinBoxProxy());
        var request = item.Add(new FreeSpinBoxRequest { RpcRequester = managers.Requester });
        // The lambda below catches this variable, not its value. Fill therefore must not run until
        // the panel has been assigned, after Dialog.Build has returned.
        FreeSpinBoxPanel panel = null!;
        var dialog = Dialog.Build(scene, "voucher.title", Wide, High, d => panel.Fill(d));
        panel = item.Add(
            new FreeSpinBoxPanel
            {
                Left = item.Add(new FreeSpinLeftControl { Entrance = place.Hang(emoji, "voucher.short", tone: Tone.Gold) }),
                Request = request,
            }
        );
        panel._OnOpenPanel.To(dialog, static d => d.Open());
        panel._OnClosePanel.To(dialog, static d => d.Close());
        foreach (var asked in (IntEvent[])[box._OnPageOpen, box._OnPageOpenWithIndex])
        {
            // The dialog opens before the list is requested, because OpenPage and ShowPage need
            // the tabs and rows that Fill makes.
            asked.To(panel, static (p, _) => p.OpenPanel());
            asked.To(request, static (r, page) => r.GetFreeSpinBoxListRequest(page));
        }

        request._OnEnd.To(panel, static (p, page) => p.OpenPage(page));
        request.OnWait.To(panel.Left, static (l, isAwaited) => l.IconGroupInterable(!isAwaited));
        // Reached through the setter of CurrentPage, so setting the page is enough to redraw it,
        // even when the number is the same.
        box._OnSetPageIndex.To(panel, static (p, page) => p.ShowPage(page));
        return panel;
    }

    void FollowMachine(FreeSpinBoxProxy box)
    {
        // Hidden at first; ShowLeft is called each time a list has been read.
        Left.Entrance.Owner.Active = false;
        // Opens the page of the room in which the player is, while the entrance in the lobby
        // starts from page 0.
        Left.Entrance.Button.OnClick.To(Left, static l => l.OpenBoxCurPage());
        box.OnList.To(Left, static l => l.ShowLeft());
        box._OnAutoSpinStop.To(static () => AutoSpiner.Instance.Stop());
        // The remembered voucher is checked against the list only now, since before it there is
        // nothing to compare with.
        Request._OnInitEnd.To(box, static b => b.CheckEntryList());
    }

    void Enter()
    {
        if (_isEntered)
            return;
        _isEntered = true;
        // The remembered voucher is set before the list is requested, as CheckEntryList later
        // judges what was set here.
        Box.CheckEntryOpenFreeSpin();
        Request.InitFreeSpinBoxListRequest();
    }

    public void OpenPanel() => _OnOpenPanel.Raise();

    public void ClosePanel() => _OnClosePanel.Raise();

    public void CheckCanUse() => (SceneCheck.CheckInGameType(-1) ? _OnCanUse : _OnCanNotUse).Raise();

    /// <summary>
    /// Counts the vouchers of the open page, not of the whole box.
    /// </summary>
    public void CheckListIsEmpty() => (Box.FreeSpinPlayShowInfoDic.Count == 0 ? _OnListEmpty : _OnListNotEmpty).Raise();

    /// <summary>
    /// Judges Box.CurrentPage. The setter stores the new page before it raises its event, so
    /// ShowPage already finds the right one here.
    /// </summary>
    public void CheckVipLevel() => (Box.CheckRoomTypeCanUse() ? _OnVipLevelOk : _OnVipLevelNotOk).Raise();

    void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var about = panel.Child("About").At(0, 188, Wide - 110, 30).Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold));
        // Whoever finds a voucher in the lobby learns where to use it.
        _OnListNotEmpty.To(this, static p => p.CheckCanUse());
        // _about only notes which text is due. It is written when the VIP check is raised, and a
        // page whose room is closed to the player says so instead. In the lobby, a page with
        // vouchers gets "voucher.where", an empty one "voucher.about".
        _OnCanNotUse.To(this, static p => p._about = "voucher.where");
        foreach (var told in (SceneEvent[])[_OnListEmpty, _OnCanUse])
            told.To(this, static p => p._about = "voucher.about");
        _OnVipLevelOk.To(about, label => label.Text = Wording.Of(_about));
        _OnVipLevelNotOk.To(about, static label => label.Text = Wording.Of("voucher.needsVip"));
        _pages = panel.Tabs(-Wide / 2 + 54, 144, [.. Rooms.All.Select(static room => $"hall{room.Number}")]);
        for (var i = 0; i < _pages.Length; i++)
        {
            // A copy for each turn of the loop. The lambdas would otherwise share i, which ends at
            // _pages.Length, and every tab would open that page.
            var page = i;
            _pages[i].OnClick.To(() => Box.CurrentPage = page);
        }

        Left.Icons = _pages;

        _rows = panel.Rows<FreeSpinPlayInfo>(0, -54, Wide - 100, 340, 108, "voucher.none", Row);
        // The count in the event isn't used: the rows take the list itself, which must be sorted
        // by then.
        Box._OnSetCount.To(_rows, static (rows, _) => rows.Show(Box.FreeSpinPlayShowInfoDic));
        _close = panel.Button("voucher.close", Tone.Violet, 0, -High / 2 + 46, 340, 48, 18);
        _close.OnClick.To(this, static p =>
        {
            Box.Stop();
            p.ClosePanel();
        });
        // ShowPage brings it out while a voucher is paying.
        _close.Owner.Active = false;
        if (DeveloperTools.AreOn)
            panel.IconButton("🧪", Wide / 2 - 46, -High / 2 + 46, 26).OnClick.To(Request, static r => r.SetFakeData());
    }

    /// <summary>Opens that page, or the first that has vouchers where it has none.</summary>
    void OpenPage(int start)
    {
        // Tries the wanted page first and then all from 0 up. With start 2 and vouchers only in 1
        // and 3, it looks at 2, 0 and 1 and stays at 1. If no page has any, it falls back to
        // start, which must be the index of a tab.
        var page = Enumerable
            .Range(0, _pages.Length)
            .Prepend(start)
            .FirstOrDefault(static room => Box.FreeSpinPlayInfoDic.Exists(voucher => voucher.IsIn(room)), start);
        _pages[page].IsOn = true;
        Box.CurrentPage = page;
    }

    void ShowPage(int page)
    {
        Box.SetShowRoomTypePlayListInfo(page);
        // Adds to the list, whereas the call above clears it first. In reverse order the vouchers
        // for any room would be lost.
        Box.GetCurRoomTypePlayListInfo(FreeSpinPlayInfo.AnyRoom);
        var shown = Box.FreeSpinPlayShowInfoDic;
        // Copied into an array before the list is cleared, since the ordering is lazy and would
        // find nothing afterwards. Vouchers that pay here come first, and within both groups the
        // order of the list stays.
        FreeSpinPlayInfo[] sorted = [.. shown.OrderByDescending(FreeSpinBoxProxy.IsForHere)];
        shown.Clear();
        shown.AddRange(sorted);
        Box.SetDynamicCount();
        // As long as no list has come, there may be some.
        _rows!.Nothing.Active &= Box.IsKnown;
        _close!.Owner.Active = Box.IsUseFreeSpin;
        // Has to come before CheckVipLevel, which writes the text that this call chooses.
        CheckListIsEmpty();
        CheckVipLevel();
    }

    /// <summary>
    /// Builds a row once and returns the action that fills it, which can be called again for
    /// another voucher.
    /// </summary>
    Action<FreeSpinPlayInfo> Row(SceneObject row)
    {
        var item = FreeSpinBoxItem.Build(row);
        item._OnUseFreeSpinEvent.To(this, static (p, place) =>
        {
            // The panel closes first, so that what the voucher sets off, such as a prompt, doesn't
            // meet an open box.
            p.ClosePanel();
            Box.ClickUseFreeSpinByIndex(place);
        });
        // Turns the voucher back into its index in the shown list. If it is no longer there, the
        // index is -1 and SetData leaves the row as it was.
        return voucher => item.SetData(Box.FreeSpinPlayShowInfoDic.IndexOf(voucher));
    }
}
