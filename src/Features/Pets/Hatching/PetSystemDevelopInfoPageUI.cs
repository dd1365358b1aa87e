/// <summary>An egg in its nest: how long it takes, how good it is, what helps; and at last, its opening.</summary>
public sealed class PetSystemDevelopInfoPageUI : Component
{
    /// <summary>
    /// Best is the potential at which the bar is full: Fill divides the egg's potential by it, so
    /// 30 fills a quarter (30 / 120 = 0.25). As it is a float, the division keeps its fraction.
    /// </summary>
    const float Wide = 820,
        High = 560,
        Best = 120;

    public readonly SceneEvent _OnOpenLayoutEvent = new(),
        _OnCloseLayoutEvent = new();

    /// <summary>With the corner that is shown.</summary>
    public readonly SingleHoleBaseDataEvent _HoleInitEvent = new();

    public readonly StringEvent _OnPotentialContentEvent = new();
    public readonly IntEvent _OnPotentialValueEvent = new(),
        _OnCostDiamondEvent = new();

    /// <summary>What it takes to strengthen the egg, and what the pet brings along then.</summary>
    public readonly IntEvent _OnManaStoneEvent = new(),
        _OnPotentialGoldEvent = new();

    /// <summary>Whether the egg is ready, under "EggState".</summary>
    public readonly AnimatorCtrlInfoEvent _OnAnimatorCtrlInfoEvent = new();

    /// <summary>With the seconds that are left.</summary>
    public readonly IntEvent _OnTimeEvent = new();

    /// <summary>What can be done with the egg at present.</summary>
    public readonly BoolEvent _OnStregthBtnStatusEvent = new(),
        _OnImmediateBtnEvent = new(),
        _OnAbandonEvent = new(),
        _OnOpenEggEvent = new();

    /// <summary>It is ready; it can't be strengthened any more.</summary>
    public readonly SceneEvent _HatchDoneEvent = new(),
        _OnStregthWindowStatusEvent = new();
    /// <summary>
    /// Raised with a wish that names the hole. Build ties both previews to one action, the third to
    /// finish and the last to strengthen, so the page sends no request itself.
    /// </summary>
    public readonly CallPreviewApiNeededEvent _AbandonPreviewAPIReqEvent = new(),
        _ImmediatePreviewAPIReqEvent = new(),
        _CallFinishApiEvent = new(),
        _CallStregthenApiEvent = new();
    public readonly StregnthenPreviewDataEvent _StregthPreviewEvent = new();
    public readonly DevFinalRewardEvent _ShowPetEffectEvent = new(),
        _OnGiveUpEvent = new();

    /// <summary>
    /// The egg the page is about. SetUp replaces it, and so does the branch in Build for an egg
    /// that is ready; the requests take their holeId from here, so it has to be set before one is
    /// sent.
    /// </summary>
    public InfoPageData InfoPageData { get; private set; } = new();

    /// <returns>What asks once more, also for others.</returns>
    public static PetSystemDevelopAlertWindowUI Build(
        PetRooms rooms,
        PetSystemDevelopFinishAction finish,
        PetSystemDevelopInfoAction details
    )
    {
        // The dialog's callback needs the page and the page needs the dialog's owner, so the
        // variable is declared first and captured. It is read when the callback runs, which must
        // be after the page is assigned; earlier, Fill would be called on null.
        PetSystemDevelopInfoPageUI page = null!;
        var dialog = Dialog.Build(rooms.Places.Scene, "nest.title", Wide, High, d => page.Fill(d));
        page = dialog.Owner.Add(new PetSystemDevelopInfoPageUI());
        page._OnOpenLayoutEvent.To(dialog, static d =>
        {
            // The event comes twice for a newly shown egg, once from the handler below and once
            // from SetUp, so a dialog that is already open is left alone.
            if (!d.Owner.Active)
                d.Open();
        });
        page._OnCloseLayoutEvent.To(dialog, static d => d.Close());
        details._PassInfoDataToUIEvent.To(page, static (p, data) =>
        {
            // An egg that is ready is opened without another word.
            if (data.seconds <= 0)
            {
                // SendNormalAction takes the holeId from InfoPageData, so the data must be stored
                // first; otherwise the request would name the egg shown before.
                p.InfoPageData = data;
                p.SendNormalAction();
                return;
            }

            // SetUp raises _HoleInitEvent before it opens the layout itself. Opening here first
            // means the dialog is already open when the picture is handed its egg.
            p.LayoutOpen();
            p.InfoPageInit(data);
        });
        details._PassUpdateInfoDataToUIEvent.To(page, static (p, data) => p.UpdateInfoPage(data));
        finish._CloseWindowAndInfoEvent.To(page, static p => p.LayoutClose());

        var owner = dialog.Owner;
        var questions = PetSystemDevelopAlertWindowUI.Build(owner, page);
        var preview = owner.Add(new PetSystemDevelopPreviewAction { _RpcRequester = rooms.Places.Managers.Requester });
        var strengthen = owner.Add(new PetSystemDevelopStrengthenAction { _RpcRequester = rooms.Places.Managers.Requester });
        page._AbandonPreviewAPIReqEvent.To(preview, static (p, wish) => p.CallApi(wish));
        page._ImmediatePreviewAPIReqEvent.To(preview, static (p, wish) => p.CallApi(wish));
        page._CallFinishApiEvent.To(finish, static (f, wish) => f.CallApi(wish));
        page._CallStregthenApiEvent.To(strengthen, static (s, wish) => s.CallApi(wish));
        page._OnStregthWindowStatusEvent.To(questions, static q => q.LayoutClose());
        // Whoever is still asked whether to give the egg up would lose one that is ready.
        page._HatchDoneEvent.To(questions, static q => q.LayoutClose());
        page._StregthPreviewEvent.To(questions, static (q, next) => q.SetStrengthenWindow(next));
        preview._PassAbandonDataToLayOut.To(questions, static (q, data) => q.SetAbandonWindow(data));
        preview._PassImmediateDataToLayOut.To(questions, static (q, data) => q.SetImmediateWindow(data));
        // The reply goes through details instead of straight to the page, because details is what
        // hands the page its InfoPageData.
        strengthen._UpdateInfoPage.To(details, static (d, reply) => d.AnalyzeFromStrengthen(reply));
        // InfoPageData is read when the reward arrives, so the show gets the nest and egg that the
        // page held last.
        page._ShowPetEffectEvent.To(page, (p, reward) =>
            PetSystemDevelopRewardEffectCtrl.Build(rooms.Places.Scene, p.InfoPageData).Init(reward)
        );
        page._OnGiveUpEvent.To(static reward =>
        {
            if (reward.gold > 0)
                WindowManager.Instance.Prompt(Wording.Format("nest.gaveUp", reward.gold));
        });
        return questions;
    }

    public void InfoPageInit(InfoPageData data) => SetUp(data);

    public void SetUp(InfoPageData data)
    {
        InfoPageData = data;
        _HoleInitEvent.Raise(data);
        LayoutOpen();
        _OnPotentialContentEvent.Raise(data.potentialContent);
        _OnPotentialValueEvent.Raise(data.potential);
        // Must come before _OnManaStoneEvent. The label of the strengthen button is written when
        // the mana stones arrive and takes the gold that was noted last: with 5 stones and 40 gold
        // it reads 5 → 40, but in the other order it would show the previous egg's gold.
        _OnPotentialGoldEvent.Raise(data.potentialGold);
        _OnStregthBtnStatusEvent.Raise(data.canStregnthen);
        _OnManaStoneEvent.Raise(data.manaStone);
        _OnCostDiamondEvent.Raise(data.costDiamond);
        IsTimeUp(data.seconds);
        if (!data.canStregnthen)
            _OnStregthWindowStatusEvent.Raise();
    }

    /// <summary>After a strengthening the next one is offered, as long as there is one.</summary>
    public void UpdateInfoPage(InfoPageData data)
    {
        // SetUp comes first because OpenStregthenWindow reads InfoPageData. When no further
        // strengthening is possible, SetUp has closed the question and the next call does nothing.
        SetUp(data);
        OpenStregthenWindow();
    }

    public void OpenStregthenWindow()
    {
        if (InfoPageData.canStregnthen)
            _StregthPreviewEvent.Raise(
                new(InfoPageData.manaStone, InfoPageData.potentialGold, InfoPageData.potential, SendStregthenAction)
            );
    }

    public void IsTimeUp(int seconds)
    {
        // 1 second still counts as hatching; 0 and below count as ready, the same limit that Build
        // uses to skip the page.
        if (seconds > 0)
            _HatchingStatus(seconds);
        else
            TimeUpRealTime();
    }

    /// <summary>
    /// Reached from IsTimeUp when the data says so, and from the clock in Fill when it runs out.
    /// The second way asks the server nothing: it switches the display, and InfoPageData keeps the
    /// seconds it came with.
    /// </summary>
    public void TimeUpRealTime()
    {
        _EggStateEffect(1);
        _HatchDone();
    }

    public void _HatchingStatus(int seconds)
    {
        // Mirrors _HatchDone: what one switches on the other must switch off, since the same page
        // is set up again for other eggs.
        _EggStateEffect(0);
        _OnTimeEvent.Raise(seconds);
        _OnImmediateBtnEvent.Raise(true);
        _OnAbandonEvent.Raise(true);
        _OnOpenEggEvent.Raise(false);
    }

    public void _HatchDone()
    {
        _OnImmediateBtnEvent.Raise(false);
        _OnAbandonEvent.Raise(false);
        _OnOpenEggEvent.Raise(true);
        _HatchDoneEvent.Raise();
    }

    /// <param name="timeUp">1 when it is ready.</param>
    public void _EggStateEffect(int timeUp) => _OnAnimatorCtrlInfoEvent.Raise(new() { key = "EggState", value = timeUp });

    public void SendNormalAction() => SendFinishAction(new(InfoPageData.holeId, "normal", runFinishFunc: FinishHatch));

    public void SendAbandonPreview() =>
        SendPreview(_AbandonPreviewAPIReqEvent, PetSystemDevelopPreviewAction.GiveUp, "giveup", GiveUpHatch);

    public void SendImmediatePreview() => SendPreview(_ImmediatePreviewAPIReqEvent, PetSystemDevelopPreviewAction.Now, "soon", FinishHatch);

    public void SendFinishAction(CallPreviewApiNeeded wish) => _CallFinishApiEvent.Raise(wish);

    public void SendStregthenAction() => _CallStregthenApiEvent.Raise(new(InfoPageData.holeId));

    /// <summary>
    /// Leaves the window open; closing it is tied to finish's _CloseWindowAndInfoEvent, whereas
    /// GiveUpHatch closes it itself.
    /// </summary>
    public void FinishHatch(DevFinalReward reward) => _ShowPetEffectEvent.Raise(reward);

    public void GiveUpHatch(DevFinalReward reward)
    {
        _OnGiveUpEvent.Raise(reward);
        LayoutClose();
    }

    public void LayoutOpen() => _OnOpenLayoutEvent.Raise();

    public void LayoutClose() => _OnCloseLayoutEvent.Raise();

    void SendPreview(CallPreviewApiNeededEvent asked, string preview, string type, RunFinishHatch done)
    {
        // The click sends this wish, and the copy that carries the click callback goes to the
        // preview. For giving up, _AbandonPreviewAPIReqEvent is raised with "giveup", the click
        // raises _CallFinishApiEvent with the same hole and type, and GiveUpHatch takes the
        // reward. The holeId is fixed here, so a later change of InfoPageData doesn't redirect the
        // answer.
        var wish = new CallPreviewApiNeeded(InfoPageData.holeId, type, preview, runFinishFunc: done);
        asked.Raise(wish with { runPreviewClickFunc = () => SendFinishAction(wish) });
    }

    void Fill(Dialog dialog)
    {
        var panel = dialog.Panel;
        dialog.AddClose();
        var place = panel.Child("Place").At(-196, -20, 250, 330);
        place.LocalScale = new Vector3(1.18f, 1.18f, 1);
        var picture = PetSystemDevelopHoleElement.Picture(place);
        PetSystemDevelopHoleElement.Name(place, 0, picture._OnTitleEvent);
        _HoleInitEvent.To(picture, static (p, hole) => p.InitBaseInfo(hole));
        _OnAnimatorCtrlInfoEvent.To(picture.Egg, static (egg, state) => egg.IsReady = state.value > 0);
        var time = panel.Child("Clock").At(176, 138, 330, 56).Write("", Styles.Golden.Sized(44));
        var clock = panel.CountDown(time, CountDownTimerManager.CountDownType.TransformToFormat);
        clock._OnTimeEnd.To(this, static p => p.TimeUpRealTime());
        _OnTimeEvent.To(clock, static (c, seconds) => c.Restart(seconds));
        _HatchDoneEvent.To(() =>
        {
            // The clock was built on this label, so the word for ready is written after the reset,
            // not before it.
            clock.TimeReset(0);
            time.Text = Wording.Of("nest.ready");
        });
        var bar = panel.Bar(Tone.Green, 176, 86, 310, 26);
        _OnPotentialValueEvent.To(bar, static (b, potential) => b.FillAmount = potential / Best);
        bar.Owner.Parent!.Child("Text")
            .Fill()
            .Write("", Styles.Text.Sized(16) with { Outline = 2 })
            .Follow(_OnPotentialValueEvent, static potential => Wording.Format("nest.potential", potential));
        panel
            .Child("About")
            .At(176, 40, 330, 52)
            .Write("", Styles.Reading.Sized(17).Colored(Palette.PaleGold))
            .Follow(_OnPotentialContentEvent);

        var (open, stronger) = (
            panel.Button("nest.open", Tone.Gold, 176, -56, 310, 74, 27),
            panel.Button("", Tone.Violet, 176, -28, 310, 58, 20)
        );
        var (now, giveUp) = (
            panel.Button("", Tone.Blue, 176, -100, 310, 58, 20),
            panel.Button("nest.giveUp", Tone.Grey, 176, -172, 200, 44, 16)
        );
        // Holds the gold between two events, as the label needs both numbers and each event brings
        // one.
        var gift = 0;
        _OnPotentialGoldEvent.To(gold => gift = gold);
        stronger.TextOf().Follow(_OnManaStoneEvent, mana => $"{Wording.Of("nest.stronger")}   🔮 {mana} → 🥇 {gift}");
        now.TextOf().Follow(_OnCostDiamondEvent, static diamonds => $"{Wording.Of("nest.now")}   💎 {diamonds}");
        _OnStregthBtnStatusEvent.To(stronger, static (s, canGrow) => s.Usable = canGrow);
        // The two buttons lie almost on the same spot, so one shows exactly when the other
        // doesn't.
        _OnOpenEggEvent.To(isReady => (open.Owner.Active, stronger.Owner.Active) = (isReady, !isReady));
        _OnImmediateBtnEvent.To(now.Owner, static (n, isOffered) => n.Active = isOffered);
        _OnAbandonEvent.To(giveUp.Owner, static (g, isOffered) => g.Active = isOffered);
        open.OnClick.To(this, static p => p.SendNormalAction());
        stronger.OnClick.To(this, static p => p.OpenStregthenWindow());
        now.OnClick.To(this, static p => p.SendImmediatePreview());
        giveUp.OnClick.To(this, static p => p.SendAbandonPreview());
    }
}
