/// <summary>One corner: empty, with an egg that takes its time, with one that is ready, or closed.</summary>
public sealed class PetSystemDevelopHoleElement : ListView
{
    const int Closed = 1;

    Production _prodData = new();

    public required EggFigure Egg { get; init; }

    public readonly ProductionEvent _OnCallInfoApiEvent = new(),
        _UnLockSpecialHoleEvent = new(),
        _OnPassProdDataToLayoutEvent = new();
    public readonly StringEvent _OnTitleEvent = new(),
        _OnSpeedEvent = new(),
        _OnImmediateEvent = new();

    /// <summary>With the egg that lies there, and with its nest.</summary>
    public readonly StringEvent _OnEggEvent = new(),
        _OnDiskEvent = new();
    public readonly IntEvent _OnVipLimitEvent = new(),
        _OnUnLockCostEvent = new(),
        _OnCountDownSecondsEvent = new();

    /// <summary>With the VIP level that it is for.</summary>
    public readonly IntEvent _OnBackGroundEvent = new();

    public readonly BoolEvent _OnSpeedInfoEvent = new(),
        _OnButtonActiveEvent = new();

    /// <summary>Eggs are ready there at once.</summary>
    public readonly BoolEvent _OnTopBackGroundEvent = new();

    /// <summary>It is empty until more is told; it can be bought.</summary>
    public readonly SceneEvent _OnInitEvent = new(),
        _OnShowUnLockCostEvent = new();

    /// <summary>There is an egg, or none; and the egg that there is has become ready.</summary>
    public readonly SceneEvent _OnUsingEvent = new(),
        _OnNotUsingEvent = new(),
        _ZeroCountDownSecEvent = new();

    SingleHole Hole => _prodData.singleHole;

    bool IsClosed => Hole.status == Closed;

    /// <param name="corner">Each has a ground of its own. There are four; then they begin anew.</param>
    public static PetSystemDevelopHoleElement Build(SceneObject item, int corner)
    {
        item.Size = new Vector2(250, 440);
        item.LocalScale = new Vector3(1.07f, 1.07f, 1);
        var ground = item.Child("Ground").At(0, 52).Draw(NestLook.Place(corner % 4, true));
        var egg = EggFigure.Build(item, 0, 48, 208);
        var view = item.Add(new PetSystemDevelopHoleElement { Egg = egg });
        view._OnInitEvent.To(egg, static e => e.Show("", "", isReady: false));
        view._OnEggEvent.To(egg, static (e, id) => e.SetEgg(id));
        view._OnDiskEvent.To(egg, static (e, id) => e.SetNest(id));
        view.Reset();
        var name = item.Child("Name").At(0, 189, 212, 30);
        name.Draw(Look.Pill);
        name.Child("Text").Fill(12, 0, 12, 0).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)).Follow(view._OnTitleEvent);
        view._OnBackGroundEvent.To(item.Emoji("👑", 98, 210, 30), static (crown, level) => crown.Active = level > 0);
        var pace = item.Child("Speed").At(0, 157, 150, 25);
        pace.Draw(Look.Pill);
        var speed = pace.Child("Text").Fill(10, 0, 10, 0).Write("", Styles.Text.Sized(15));
        speed.Follow(view._OnSpeedEvent);
        speed.Follow(view._OnImmediateEvent);
        view._OnSpeedInfoEvent.To(pace, static (line, isShown) => line.Active = isShown);
        view._OnTopBackGroundEvent.To(pace.Emoji("⚡", -82, 0, 24), static (flash, isShown) => flash.Active = isShown);

        var closed = item.Child("Lock").At(0, 52, 220, 200);
        closed.Emoji("🔒", 0, 44, 76);
        var reason = closed.Child("Text").At(0, -36, 206, 56).Write("", Styles.Reading.Sized(18));
        reason.Follow(view._OnVipLimitEvent, static level => Refusals.Format("nest.forVip", level));
        view._OnShowUnLockCostEvent.To(reason, static r => r.Text = Refusals.Text("nest.forDiamonds"));
        var act = item.Button("", Tone.Green, 0, -154, 226, 58, 20);
        (closed.Active, act.Owner.Active) = (false, false);
        view._OnButtonActiveEvent.To(isOpen =>
        {
            ground.Sprite = NestLook.Place(corner % 4, isOpen);
            (egg.Owner.Active, closed.Active, act.Owner.Active) = (isOpen, !isOpen, isOpen || view.Hole.unLock.diamond > 0);
        });

        var state = item.Child("Text").At(0, -84, 214, 36).Write("", Styles.Golden.Sized(27));
        var timer = item.CountDown(state, CountDownTimerManager.CountDownType.TransformToFormat);
        timer._OnTimeEnd.To(view, static v => v.TimesUp());
        view._OnUnLockCostEvent.To(price => Offer(Tone.Blue, $"💎 {price}"));
        view._OnNotUsingEvent.To(() =>
        {
            timer.TimeReset(0);
            state.Text = "";
            if (!view.IsClosed)
                Offer(Tone.Green, Refusals.Text("nest.put"));
        });
        view._OnUsingEvent.To(() => Offer(Tone.Indigo, Refusals.Text("nest.look")));
        view._OnCountDownSecondsEvent.To(timer, static (t, seconds) => t.Restart(seconds));
        view._ZeroCountDownSecEvent.To(() =>
        {
            timer.TimeReset(0);
            state.Text = Refusals.Text("nest.ready");
            egg.Show(view.Hole.Egg, view.Hole.Nest, isReady: true);
            Offer(Tone.Gold, Refusals.Text("nest.open"));
        });
        act.OnClick.To(view, static v => v.Press());
        item.Child("Touch").At(0, 52, 240, 320).Add(new Button()).OnClick.To(view, static v => v.Press());
        return view;

        void Offer(Tone tone, string words) => (act.Owner.Get<Image>()!.Sprite, act.TextOf().Text) = (Look.Button(tone, 58), words);
    }

    public void Init(Production hole)
    {
        _prodData = hole;
        InitBaseInfo(Hole);
        if (Hole.unLock.diamond > 0)
        {
            _OnUnLockCostEvent.Raise(Hole.unLock.diamond);
            _OnShowUnLockCostEvent.Raise();
        }

        HoleIsOpenOrNot(Hole.status);
        ChangeDestination(Hole.used);
        if (!Hole.used)
            return;
        if (Hole.seconds < 1)
            _ZeroCountDownSecEvent.Raise();
        else
            _OnCountDownSecondsEvent.Raise(Hole.seconds);
    }

    /// <summary>Shows how an egg or a nest would look there.</summary>
    public void Init(PetSystemItemData item)
    {
        if (item.group == "egg")
            _OnEggEvent.Raise(item.id);
        else if (item.group == "disk")
            _OnDiskEvent.Raise(item.id);
    }

    public void Reset()
    {
        _prodData = new();
        _OnInitEvent.Raise();
    }

    public void InitBaseInfo(SingleHoleBase hole)
    {
        _OnInitEvent.Raise();
        _OnTopBackGroundEvent.Raise(false);
        if (hole.mixId.Length > 0)
        {
            _OnEggEvent.Raise(hole.Egg);
            _OnDiskEvent.Raise(hole.Nest);
        }

        _OnTitleEvent.Raise(hole.title);
        _OnVipLimitEvent.Raise(hole.vipLimit);
        _OnBackGroundEvent.Raise(hole.vipLimit);
        _OnSpeedInfoEvent.Raise(true);
        if (hole.speed > 0)
            _OnSpeedEvent.Raise(Refusals.Format("b276", hole.speed));
        else if (hole.speed == 0)
            _OnSpeedInfoEvent.Raise(false);
        else
        {
            _OnImmediateEvent.Raise(Refusals.Text("b277"));
            _OnTopBackGroundEvent.Raise(true);
        }
    }

    public void HoleIsOpenOrNot(int status)
    {
        _OnButtonActiveEvent.Raise(true);
        if (status == Closed)
            _OnButtonActiveEvent.Raise(false);
    }

    public void ChangeDestination(bool used) => (used ? _OnUsingEvent : _OnNotUsingEvent).Raise();

    public void TimesUp() => _ZeroCountDownSecEvent.Raise();

    public void CallInfoApi() => _OnCallInfoApiEvent.Raise(_prodData);

    public void ChooseHole() => _OnPassProdDataToLayoutEvent.Raise(_prodData);

    public void CallUnlockAPI() =>
        WindowManager.Instance.Confirm(Refusals.Format("b352", Hole.unLock.diamond), Refusals.Text("b001"), Refusals.Text("b017"), () =>
            _UnLockSpecialHoleEvent.Raise(_prodData)
        );

    /// <summary>Says why the place is closed.</summary>
    public void CheckUnLockStatus() =>
        WindowManager.Instance.Alert(
            _prodData.unLockStatus switch
            {
                1 => Refusals.Text("b309"),
                2 => Refusals.Text("b308"),
                3 => Refusals.Text("b353"),
                _ => "",
            },
            Refusals.Text("b189")
        );

    void Press()
    {
        if (IsClosed && Hole.unLock.diamond > 0)
            CallUnlockAPI();
        else if (IsClosed)
            CheckUnLockStatus();
        else if (Hole.used)
            CallInfoApi();
        else
            ChooseHole();
    }
}
