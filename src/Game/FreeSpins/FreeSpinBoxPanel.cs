/*
 * Shows the player's free spin vouchers in a window and starts the chosen one at the machine.
 * AtMachine and AtBetMachine both set up the panel through Build, then tie the box's
 * _OnFreeSpinOpen to their own kind of game. Load puts the server's list into FreeSpinBoxProxy,
 * whose OnList runs Show to redraw the entrance and, if the window is open, the rows. A row knows
 * its voucher only by its place in FreeSpinPlayShowInfoDic, so that list must be filled before the
 * rows are.
 */
using BetGameModule;
using SlotModule;

/// <summary>The vouchers' box at a machine: all that the player has, and those that pay here.</summary>
public sealed class FreeSpinBoxPanel : Component
{
    const float Wide = 880, High = 580;

    public required Dialog Dialog { get; init; }

    public required Entrance Entrance { get; init; }

    public required Ask Request { get; init; }

    /// <summary>
    /// Null until the window has been filled. Show also runs before that, for the entrance alone.
    /// </summary>
    Rows<FreeSpinPlayInfo>? _rows;

    Button? _close;

    static FreeSpinBoxProxy Box => FreeSpinBoxProxy.Instance;

    /// <summary>Free games cost nothing, and vouchers pay no Mai.</summary>
    public static void AtMachine(ScenePlaces places)
    {
        if (places.Scene.Find<SlotsMachine>(hiddenToo: true) is not { FreeSpin: false, Sheet.IsPaidInMai: false } machine) return;
        var panel = Build(places.Scene, places.Managers, places.Right!);
        var box = panel.Owner.Get<FreeSpinBoxProxy>()!;
        var game = panel.Owner.Add(new FreeSpinGameProxy { BetLevelAPI = machine.Owner.Get<BetLevelAPI>()! });
        box._OnFreeSpinOpen.To(game, static (g, voucher) => g.FreeSpinOpen(voucher));
        machine.Owner.Get<SpinEnd>()!._ReadyNext.To(box, static b => b.CheckCurFreeSpinUseCount());
        // The machine's bets are known by then.
        places.Scene.Find<ReconnectProxy>(hiddenToo: true)!.OnReady.To(panel, static p => p.Load(goesOn: true));
    }

    /// <summary>Where chips lie on places, the player puts down what the voucher pays.</summary>
    public static void AtBetMachine(SoloParts frame, BetMachineParts parts)
    {
        var panel = Build(frame.Scene, frame.Managers, frame.Top);
        var box = panel.Owner.Get<FreeSpinBoxProxy>()!;
        box._OnFreeSpinOpen.To(parts.Manager, static (m, voucher) =>
        {
            // Chips laid down earlier are cleared, so that the player starts from an empty table
            // with the amount named in the prompt.
            m.ClearBet();
            WindowManager.Instance.Prompt(Refusals.Format("voucher.layDown", FreeSpinBoxProxy.AmountOf(voucher)));
        });
        // Results of the game carry vouchers too, and the box takes them in without a new request
        // for the list.
        parts.Backend._APIResultBackend.To(box, static (b, reply) => b.Take(reply.Maps("freeSpinSet")));
        frame.Entry.OnReply.To(panel, static (p, _) => p.Load(goesOn: true));
    }

    static FreeSpinBoxPanel Build(SceneObject scene, Managers managers, Entrances place)
    {
        var item = scene.Child("Vouchers");
        var box = item.Add(new FreeSpinBoxProxy());
        var entrance = place.Hang("🎫", "voucher.short", tone: Tone.Gold);
        entrance.Owner.Active = false;
        // Assigned only after the dialog is built, since the panel needs the dialog. The filler
        // reads it later and must not run before Build has returned.
        FreeSpinBoxPanel panel = null!;
        var dialog = Dialog.Build(scene, "voucher.title", Wide, High, _ => panel.Fill());
        panel = item.Add(new FreeSpinBoxPanel { Dialog = dialog, Entrance = entrance, Request = new(managers.Requester, "/api/freeSpin/list", "GET") { Refusing = Refusing.NotAtAll } });
        entrance.Button.OnClick.To(panel, static p => p.OpenPanel());
        box.OnList.To(panel, static p => p.Show());
        box._OnAutoSpinStop.To(static () => AutoSpiner.Instance.Stop());
        return panel;
    }

    public void OpenPanel()
    {
        // Opened before the request, because Show skips the rows of a window that is not active.
        Dialog.Open();
        Load(goesOn: false);
    }

    /// <summary>
    /// With goesOn, the box is asked after loading whether a voucher should open at once. That is
    /// for entering a game; a player who merely opens the window passes false.
    /// </summary>
    public void Load(bool goesOn) => Request.Send(null, reply =>
    {
        Box.ResetData();
        Box.SetFreeSpinBoxDataList(reply.Maps("data"));
        if (goesOn) Box.CheckEntryOpenFreeSpin();
    });

    void Fill()
    {
        Dialog.AddClose();
        var panel = Dialog.Panel;
        panel.Child("About").At(0, 168, Wide - 110, 46).Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold)).Speak("voucher.about");
        _rows = panel.Rows<FreeSpinPlayInfo>(0, -34, Wide - 100, 340, 108, "voucher.none", Row);
        _close = panel.Button("voucher.close", Tone.Violet, 0, -High / 2 + 46, 340, 48, 18);
        _close.OnClick.To(this, static p =>
        {
            Box.Stop();
            p.Dialog.Close();
        });
    }

    void Show()
    {
        // Vouchers that are used up count neither for the entrance nor for the rows.
        var left = Box.FreeSpinPlayInfoDic.FindAll(static voucher => voucher.remaining > 0);
        Entrance.Owner.Active = left.Count > 0;
        // The badge adds up what remains on the vouchers that pay here: 3 and 5 here with 10 for
        // elsewhere give "8". A sum of 0 leaves it empty.
        Entrance.Tell(left.Where(FreeSpinBoxProxy.IsForHere).Sum(static voucher => voucher.remaining) is > 0 and var count ? $"{count}" : "");
        if (_rows is null || !Dialog.Owner.Active) return;
        // What pays here comes first.
        Box.FreeSpinPlayShowInfoDic.Clear();
        // True sorts above false when descending, and the sort is stable, so each group keeps the
        // order of the list.
        Box.FreeSpinPlayShowInfoDic.AddRange(left.OrderByDescending(FreeSpinBoxProxy.IsForHere));
        _rows.Show(Box.FreeSpinPlayShowInfoDic);
        // The button that stops a voucher is there only while one is in use.
        _close!.Owner.Active = Box.IsUseFreeSpin;
    }

    Action<FreeSpinPlayInfo> Row(SceneObject row)
    {
        var item = FreeSpinBoxItem.Build(row);
        item._OnUseFreeSpinEvent.To(this, static (p, place) =>
        {
            p.Dialog.Close();
            Box.ClickUseFreeSpinByIndex(place);
        });
        // The place is looked up when the row is filled, so it holds for the order that Show has
        // just made.
        return voucher => item.SetData(Box.FreeSpinPlayShowInfoDic.IndexOf(voucher));
    }
}
