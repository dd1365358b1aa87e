/// <summary>One corner: empty, with an egg that takes its time, with one that is ready, or closed.</summary>
public sealed class PetSystemDevelopHoleElement : ListView
{
    /// <summary>
    /// The only status that closes a place; any other number counts as open.
    /// </summary>
    const int Closed = 1;

    Production _prodData = new();
    /// <summary>
    /// What was drawn last. It is kept apart from _prodData because the picker calls only
    /// InitBaseInfo, which leaves _prodData alone.
    /// </summary>
    SingleHoleBase _shown = new();
    /// <summary>
    /// The nest's id, kept beside its event: that carries only a picture, while EggFigure.LayNest
    /// wants the id. It has to be set before _OnDiskEvent is raised.
    /// </summary>
    string _nest = "";

    public required EggFigure Egg { get; init; }

    public readonly ProductionEvent _OnCallInfoApiEvent = new(),
        _UnLockSpecialHoleEvent = new(),
        _OnPassProdDataToLayoutEvent = new();

    /// <summary>What was shown before is over.</summary>
    public readonly SceneEvent _OnInitEvent = new();

    /// <summary>With the VIP level for which the corner is made.</summary>
    public readonly IntEvent _OnBackGroundEvent = new();

    /// <summary>Whether eggs hatch there at once.</summary>
    public readonly BoolEvent _OnTopBackGroundEvent = new();

    /// <summary>With what lies there.</summary>
    public readonly SpriteEvent _OnEggEvent = new(),
        _OnDiskEvent = new();

    public readonly StringEvent _OnTitleEvent = new(),
        _OnSpeedEvent = new(),
        _OnImmediateEvent = new();
    public readonly IntEvent _OnVipLimitEvent = new(),
        _OnUnLockCostEvent = new(),
        _OnCountDownSecondsEvent = new();
    public readonly BoolEvent _OnSpeedInfoEvent = new(),
        _OnButtonActiveEvent = new();

    /// <summary>The place can be bought.</summary>
    public readonly SceneEvent _OnShowUnLockCostEvent = new();

    /// <summary>There is an egg, or none; and the egg that there is has become ready.</summary>
    public readonly SceneEvent _OnUsingEvent = new(),
        _OnNotUsingEvent = new(),
        _ZeroCountDownSecEvent = new();

    SingleHole Hole => _prodData.singleHole;

    /// <summary>
    /// Goes by status, not by unLockStatus, which only chooses the words in CheckUnLockStatus.
    /// </summary>
    bool IsClosed => Hole.status == Closed;

    /// <summary>Only the corner and its egg, without a name and with nothing to press.</summary>
    public static PetSystemDevelopHoleElement Picture(SceneObject item, float y = 0)
    {
        // Begins with the plain ground; the right one comes with _OnBackGroundEvent, once a place
        // is known.
        var ground = item.Child("Ground").At(0, y).Draw(NestLook.Place(0, 0));
        var magic = item.Child("Magic").At(0, y).Draw(NestLook.Magic).Owner;
        var dark = item.Child("Dark").At(0, y).Draw(NestLook.Dark).Owner;
        var egg = EggFigure.Build(item, 0, y - 4, 208);
        var view = item.Add(new PetSystemDevelopHoleElement { Egg = egg });
        (magic.Active, dark.Active) = (false, false);
        // Needs the place's id besides the level, and reads it from _shown, so InitBaseInfo sets
        // that before it raises anything.
        view._OnBackGroundEvent.To(ground, (g, level) => g.Sprite = NestLook.Place(level, view._shown.holeId));
        view._OnTopBackGroundEvent.To(magic, static (m, isShown) => m.Active = isShown);
        // A closed place hides its egg and is darkened; an open one is the other way round.
        view._OnButtonActiveEvent.To(isOpen => (egg.Owner.Active, dark.Active) = (isOpen, !isOpen));
        view._OnInitEvent.To(egg, static e => e.Clear());
        view._ZeroCountDownSecEvent.To(egg, static e => e.IsReady = true);
        view._OnEggEvent.To(egg, static (e, picture) => e.LayEgg(picture));
        view._OnDiskEvent.To(egg, (e, _) => e.LayNest(view._nest));

        var pace = item.Child("Speed").At(0, y + 105, 150, 25);
        pace.Draw(Look.Pill);
        var speed = pace.Child("Text").Fill(10, 0, 10, 0).Write("", Styles.Text.Sized(15));
        // Speed and "at once" share one text. InitBaseInfo raises at most one of the two for a
        // place, so neither overwrites the other.
        speed.Follow(view._OnSpeedEvent);
        speed.Follow(view._OnImmediateEvent);
        view._OnSpeedInfoEvent.To(pace, static (line, isShown) => line.Active = isShown);
        view.Reset();
        return view;
    }

    /// <summary>What the corner is called, over its picture.</summary>
    public static void Name(SceneObject item, float y, StringEvent title)
    {
        var name = item.Child("Name").At(0, y + 137, 212, 30);
        name.Draw(Look.Pill);
        name.Child("Text").Fill(12, 0, 12, 0).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)).Follow(title);
    }

    /// <summary>
    /// Adds name, lock, buttons and countdown to the picture. They listen to the same events, so
    /// Init only has to raise them in the right order.
    /// </summary>
    public static PetSystemDevelopHoleElement Build(SceneObject item)
    {
        item.Size = new Vector2(250, 440);
        item.LocalScale = new Vector3(1.07f, 1.07f, 1);
        var view = Picture(item, 52);
        Name(item, 52, view._OnTitleEvent);
        view._OnBackGroundEvent.To(item.Emoji("👑", 98, 210, 30), static (crown, level) => crown.Active = level > 0);
        var closed = item.Child("Lock").At(0, 52, 220, 200);
        closed.Emoji("🔒", 0, 44, 76);
        var reason = closed.Child("Text").At(0, -36, 206, 56).Write("", Styles.Reading.Sized(18));
        // Without a VIP level the general reason stands here. A price replaces it, as Init raises
        // _OnShowUnLockCostEvent after the VIP level.
        reason.Follow(view._OnVipLimitEvent, static level => level > 0 ? Wording.Format("nest.forVip", level) : Wording.Of("b353"));
        item.Child("Touch").At(0, 52, 240, 320).Add(new Button()).OnClick.To(view, static v => v.Press());
        var (buy, act) = (item.Button("", Tone.Blue, 0, -154, 226, 58, 20), item.Button("", Tone.Green, 0, -154, 226, 58, 20));
        buy.TextOf().Follow(view._OnUnLockCostEvent, static price => $"💎 {price}");
        view._OnInitEvent.To(buy.Owner, static b => b.Active = false);
        view._OnShowUnLockCostEvent.To(() => (buy.Owner.Active, reason.Text) = (true, Wording.Of("nest.forDiamonds")));
        // A place that is for sale may be open, too: its price stands above what else can be done there.
        view._OnButtonActiveEvent.To(isOpen =>
        {
            (closed.Active, act.Owner.Active) = (!isOpen, isOpen);
            // On a closed place the other button is hidden, so the price takes its spot at -154.
            // On an open one both show, and the price moves up to -92.
            buy.Owner.AnchoredPosition = new Vector2(0, isOpen ? -92 : -154);
        });
        // A place with an egg in it shows no price. This works because Init raises the price first
        // and the use of the place afterwards.
        view._OnUsingEvent.To(buy.Owner, static b => b.Active = false);

        var state = item.Child("Text").At(0, -84, 214, 36).Write("", Styles.Golden.Sized(27));
        var timer = item.CountDown(state, CountDownTimerManager.CountDownType.TransformToFormat);
        // An egg that gets ready while it is looked at takes the same way as one that was ready
        // when the list came.
        timer._OnTimeEnd.To(view, static v => v.TimesUp());
        view._OnNotUsingEvent.To(() =>
        {
            // The countdown and the words share one text, so the timer is set back before the text
            // is written.
            timer.TimeReset(0);
            state.Text = "";
            Offer(Tone.Green, "nest.put");
        });
        view._OnUsingEvent.To(() => Offer(Tone.Indigo, "nest.look"));
        view._OnCountDownSecondsEvent.To(timer, static (t, seconds) => t.Restart(seconds));
        // Follows _OnUsingEvent in Init, so "nest.open" replaces the "nest.look" that was offered
        // a moment before.
        view._ZeroCountDownSecEvent.To(() =>
        {
            timer.TimeReset(0);
            state.Text = Wording.Of("nest.ready");
            Offer(Tone.Gold, "nest.open");
        });
        buy.OnClick.To(view, static v => v.CallUnlockAPI());
        act.OnClick.To(view, static v => v.Press());
        return view;

        // Changes only how the button looks and reads. What it does is decided in Press, from the
        // place's data.
        void Offer(Tone tone, string words) =>
            (act.Owner.Get<Image>()!.Sprite, act.TextOf().Text) = (Look.Button(tone, 58), Wording.Of(words));
    }

    public void Init(Production hole)
    {
        _prodData = hole;
        // Must come first: it raises _OnInitEvent, which hides the price and clears the egg, and
        // would undo the steps below.
        InitBaseInfo(Hole);
        if (Hole.unLock.diamond > 0)
        {
            _OnUnLockCostEvent.Raise(Hole.unLock.diamond);
            _OnShowUnLockCostEvent.Raise();
        }

        // Open or closed is settled before use, and use before time. With 90 seconds left the
        // countdown starts at 90; with 0 or less the egg is shown as ready.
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
            _OnEggEvent.Raise(PetThing.Find(item.id));
        else if (item.group == "disk")
            _OnDiskEvent.Raise(PetThing.Find(_nest = item.id));
    }

    /// <summary>
    /// Clears the data and the egg. Title, ground and speed stay as drawn until the next
    /// InitBaseInfo.
    /// </summary>
    public void Reset()
    {
        _prodData = new();
        _OnInitEvent.Raise();
    }

    public void InitBaseInfo(SingleHoleBase hole)
    {
        _shown = hole;
        _OnInitEvent.Raise();
        _OnTopBackGroundEvent.Raise(false);
        // A mixId of "12_7" lays egg 12 on nest 7. An empty one lays nothing, and _OnInitEvent has
        // already cleared what was there.
        if (hole.mixId.Length > 0)
        {
            _OnEggEvent.Raise(PetThing.Find(hole.Egg));
            _OnDiskEvent.Raise(PetThing.Find(_nest = hole.Nest));
        }

        _OnTitleEvent.Raise(hole.title);
        _OnVipLimitEvent.Raise(hole.vipLimit);
        _OnBackGroundEvent.Raise(hole.vipLimit);
        // Shown first and hidden again where there is nothing to say. A speed of 20 is written
        // with its number, 0 hides the line, and -1 says "at once" and lights the magic ground.
        _OnSpeedInfoEvent.Raise(true);
        if (hole.speed > 0)
            _OnSpeedEvent.Raise(Wording.Format("b276", hole.speed));
        else if (hole.speed == 0)
            _OnSpeedInfoEvent.Raise(false);
        else
        {
            _OnImmediateEvent.Raise(Wording.Of("b277"));
            _OnTopBackGroundEvent.Raise(true);
        }
    }

    public void HoleIsOpenOrNot(int status)
    {
        // Raised as open in any case and then, for a closed place, once more as closed. Listeners
        // hear both, and the last one counts.
        _OnButtonActiveEvent.Raise(true);
        if (status == Closed)
            _OnButtonActiveEvent.Raise(false);
    }

    public void ChangeDestination(bool used) => (used ? _OnUsingEvent : _OnNotUsingEvent).Raise();

    /// <summary>
    /// Changes only what is shown: nothing is asked of the server, and _prodData keeps the seconds
    /// it came with.
    /// </summary>
    public void TimesUp() => _ZeroCountDownSecEvent.Raise();

    public void CallInfoApi() => _OnCallInfoApiEvent.Raise(_prodData);

    public void ChooseHole() => _OnPassProdDataToLayoutEvent.Raise(_prodData);

    /// <summary>
    /// Only asks. The event with the place goes out after a yes, and the price named is the one
    /// from the last Init.
    /// </summary>
    public void CallUnlockAPI() =>
        WindowManager.Instance.Confirm(Wording.Format("b352", Hole.unLock.diamond), Wording.Of("b001"), Wording.Of("b017"), () =>
            _UnLockSpecialHoleEvent.Raise(_prodData)
        );

    /// <summary>Says why the place is closed.</summary>
    public void CheckUnLockStatus() =>
        WindowManager.Instance.Alert(
            _prodData.unLockStatus switch
            {
                1 => Wording.Of("b309"),
                2 => Wording.Of("b308"),
                _ => Wording.Of("b353"),
            },
            Wording.Of("b189")
        );

    /// <summary>
    /// Closed is looked at first, so a closed place is bought or explained and never filled. An
    /// open place that is also for sale goes on to its egg or to the choosing; there only the price
    /// button buys. A ready egg, too, leads to its details, since it still counts as used.
    /// </summary>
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
