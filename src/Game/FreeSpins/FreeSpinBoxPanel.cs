using SlotModule;

/// <summary>The vouchers' box at a machine: all that the player has, and those that pay here.</summary>
public sealed class FreeSpinBoxPanel : Component
{
    const float Wide = 880, High = 580;

    public required Dialog Dialog { get; init; }

    public required Entrance Entrance { get; init; }

    public required Ask Request { get; init; }

    Rows<FreeSpinPlayInfo>? _rows;

    Button? _close;

    static FreeSpinBoxProxy Box => FreeSpinBoxProxy.Instance;

    /// <summary>Free games cost nothing, and vouchers pay no Mai.</summary>
    public static void AtMachine(ScenePlaces places)
    {
        if (places.Scene.Find<SlotsMachine>(hiddenToo: true) is not { FreeSpin: false, Sheet.IsPaidInMai: false } machine) return;
        var (item, end) = (places.Scene.Child("Vouchers"), machine.Owner.Get<SpinEnd>()!);
        var box = item.Add(new FreeSpinBoxProxy());
        var game = item.Add(new FreeSpinGameProxy { BetLevelAPI = machine.Owner.Get<BetLevelAPI>()! });
        var entrance = places.Right!.Hang("🎫", "voucher.short", tone: Tone.Gold);
        entrance.Owner.Active = false;
        FreeSpinBoxPanel panel = null!;
        var dialog = Dialog.Build(places.Scene, "voucher.title", Wide, High, _ => panel.Fill());
        panel = item.Add(new FreeSpinBoxPanel { Dialog = dialog, Entrance = entrance, Request = new(places.Managers.Requester, "/api/freeSpin/list", "GET") { Refusing = Refusing.NotAtAll } });
        entrance.Button.OnClick.To(panel, static p => p.OpenPanel());
        box.OnList.To(panel, static p => p.Show());
        box._OnFreeSpinOpen.To(game, static (g, voucher) => g.FreeSpinOpen(voucher));
        box._OnAutoSpinStop.To(static () => AutoSpiner.Instance.Stop());
        end._ReadyNext.To(box, static b => b.CheckCurFreeSpinUseCount());
        // The machine's bets are known by then.
        places.Scene.Find<ReconnectProxy>(hiddenToo: true)!.OnReady.To(panel, static p => p.Load(goesOn: true));
    }

    public void OpenPanel()
    {
        Dialog.Open();
        Load(goesOn: false);
    }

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
            FreeSpinGameProxy.Instance.FreeSpinClose();
            p.Dialog.Close();
        });
    }

    void Show()
    {
        var left = Box.FreeSpinPlayInfoDic.FindAll(static voucher => voucher.remaining > 0);
        Entrance.Owner.Active = left.Count > 0;
        Entrance.Tell(left.Where(FreeSpinBoxProxy.IsForHere).Sum(static voucher => voucher.remaining) is > 0 and var count ? $"{count}" : "");
        if (_rows is null || !Dialog.Owner.Active) return;
        // What pays here comes first.
        Box.FreeSpinPlayShowInfoDic.Clear();
        Box.FreeSpinPlayShowInfoDic.AddRange(left.OrderByDescending(FreeSpinBoxProxy.IsForHere));
        _rows.Show(Box.FreeSpinPlayShowInfoDic);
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
        return voucher => item.SetData(Box.FreeSpinPlayShowInfoDic.IndexOf(voucher));
    }
}
