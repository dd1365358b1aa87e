/*
 * Shows the outcome of a purchase in a dialog and, when the VIP level has risen, an animated card
 * over the scene. Build adds a MainStoreUI_BuySucceed to the money flow; purchase data goes into
 * it and comes back as events that drive both views. Each view is built when first needed and then
 * kept in a local of Build for later purchases. Fill attaches the handlers for name, gold and
 * mail, and each opening resets some of those labels, so a panel has to be opened before its
 * values are raised. BuildLevelUp makes the card, whose motion comes from the LevelUp controller.
 */
using SkiaSharp;

/// <summary>What the player sees when he has bought something: what came, and then a new VIP level if there is one.</summary>
static class PurchaseResult
{
    const string Open = "VIP_LevelUp",
        Over = "Over";

    /// <summary>
    /// The old badge pops up from 0.2 to 0.5 seconds, the new banner from 1 to 1.5, with confetti
    /// at 1.1 and 1.4 while it grows. Only the Open state listens to "Close", so a second press
    /// during the quarter second of fading changes nothing. Over then holds the card fully
    /// transparent.
    /// </summary>
    static readonly Controller LevelUp = new Controller()
        .State(
            Open,
            new Clip(2.4f)
                .Move("Curtain", Motions.Fade(0.01f, 1), length: 0.25f)
                .Move("Glory", Motions.Scale(0.2f, 1), length: 0.5f)
                .Move("Glory", Motions.Spin(30))
                .Move("Old", Motions.Pop(), 0.2f, 0.3f)
                .Move("Banner", Motions.Pop(), 1, 0.5f)
                .At<Burst>(1.1f, static paper => paper.Emit(150))
                .At<Burst>(1.4f, static paper => paper.Emit(110))
        )
        .State(VipLevelUpEffect.Leaving, new Clip(0.25f).Move(Motions.Fade(1, 0)), static () => new VipLevelUpEffect())
        .State(Over, new Clip(0).Move(Motions.Fade(0, 0)))
        .On("Close", from: Open, to: VipLevelUpEffect.Leaving)
        .AtEnd(from: VipLevelUpEffect.Leaving, to: Over);

    public static void Build(ScenePlaces places, MoneyFlow flow)
    {
        var result = flow.Owner.Add(new MainStoreUI_BuySucceed { _vipLevelParameter = GameTables.VipLevels });
        flow._OpenDepositSucceed.To(result, static (r, data) => r.OpenDepositSucceed(data));
        result._OnVipBonusPercent.To(static percent => PlayerProxy.Instance.VipBonusPercent = percent);
        Dialog? dialog = null;
        VipLevelUpControl? levelUp = null;
        // Built at the first purchase; most evenings see none.
        foreach (var opening in (SceneEvent[])[result._OpenPanel, result._OpenNovicePack, result._OpenNormalPack])
            opening.To(() => (dialog ??= Fill(places, result)).Open());
        // The dialog is made by the first opening event, so a close has to come after one.
        result._ClosePanel.To(() => dialog!.Close());
        result._OnVipLevelUpEvent.To(data => (levelUp ??= BuildLevelUp(places.Scene, flow)).SetAnimationValue(data));
        result._OnVipLevelUpEvent.To(result, static (r, _) => r.OpenBlackInfo());
        result._vipTop.To(static () => Refusals.Prompt("store.top"));
    }

    static Dialog Fill(ScenePlaces places, MainStoreUI_BuySucceed result)
    {
        var dialog = Dialog.Build(places.Scene, "result.title", 660, 500);
        var panel = dialog.Panel;
        var glory = panel.Child("Glory").At(0, 44, 560, 560);
        // The glory is a 560 square in a panel 660 by 500, so it reaches past the top and must not
        // catch presses meant for what lies beneath it.
        glory.Add(new Group { Touchable = false });
        glory.Draw(StoreLook.Glory);
        panel.Child("Heap").At(0, 62, 340, 170).Draw(StoreLook.Heap(6));
        panel.Child("Coins").At(0, 60).Add(new Burst(BurstStyles.Coins));
        var sound = dialog.Owner.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var name = panel.Child("Name").At(0, 156, 560, 30).Write("", Styles.Text.Sized(21));
        var counted = panel.Child("Gold").At(0, -58, 580, 70).Write("", Styles.Title.Sized(56));
        var counter = counted.Owner.Add(new DoubleCounter { Duration = 0.9f });
        counter._OnValue.To(counted, static (label, value) => label.Text = $"+{value:N0}");
        var more = panel.Child("More").At(0, -108, 580, 30).Write("", Styles.Text.Sized(21).Colored(Palette.PaleGold));
        var mail = panel.Child("Mail").At(0, -138, 580, 26).Write("", Styles.Text.Sized(17)).Speak("result.mail");
        panel.Button("b001", Tone.Green, 0, -190, 220, 60).AsOnlyAnswer().OnClick.To(result, static r => r.OKPanel());

        // The name and the mail line are only ever filled or switched on by their events, so each
        // opening blanks them, or they would still show the last purchase.
        dialog.OnOpen.To(() =>
        {
            (name.Text, mail.Owner.Active) = ("", false);
            panel.Find<Burst>()!.Emit(60);
            sound.PlayOnce(HouseSounds.Coins);
        });
        result._PackNameEvent.To(name, static (label, text) => label.Text = text);
        more.Follow(result._vipPoint, static points => $"👑 {Wording.Format("result.points", points)}");
        // Counts up from 0 each time, so 5000 ends as "+5,000" after 0.9 seconds. Without gold the
        // line is hidden, and a negative amount counts as 0.
        result._gold.To(gold =>
        {
            counted.Owner.Active = gold > 0;
            counter.Value = 0;
            counter.PlayUp(Math.Max(0, gold));
        });
        // Diamonds are added behind the points, whose own event replaces the whole text. Points
        // must therefore come first: with 5 diamonds "   💎 +5" follows them, with 0 nothing does.
        result.OnDiamond.To(more, static (label, diamonds) => label.Text += diamonds > 0 ? $"   💎 +{diamonds:N0}" : "");
        result._hasMail.To(mail, static label => label.Owner.Active = true);
        return dialog;
    }

    /// <summary>
    /// Everything hangs on one object that is built hidden. Showing it starts the sound, and the
    /// control's events paint badge, banner and card.
    /// </summary>
    static VipLevelUpControl BuildLevelUp(SceneObject scene, MoneyFlow flow)
    {
        var item = scene.Child("VIP level up").Fill();
        item.Add(new Group { Layer = 62 });
        item.Curtain();
        var glory = item.Child("Glory").At(0, 30, 820, 820).Draw(StoreLook.Glory);
        var card = item.Child("Card").At(0, 20, 620, 360);
        var ground = card.Draw(StoreLook.LevelCard(VipLevelUpControl.eVipLevelStatus.eNomal));
        card.Child("Title").At(0, 126, 540, 50).Write("", Styles.Golden.Sized(36)).Speak("level.vip");
        var old = item.Child("Old").At(-190, 40, 116, 58).Add(new Image());
        var banner = item.Child("Banner").At(70, 40, 330, 88).Add(new Image());
        item.Child("Paper").At(0, -60).Add(new Burst(BurstStyles.Confetti));
        var brings = item.Child("Brings").At(0, -48, 570, 54).Write("", Styles.Reading.Sized(18));
        var ok = item.Button("b001", Tone.Green, 0, -112, 210, 58).AsOnlyAnswer();
        item.Add(new StateMachine { Controller = LevelUp });
        item.Add(
            new AudioSource
            {
                Group = HouseSounds.SoundGroup,
                Clip = HouseSounds.LevelUp.Prepare(),
                Leads = true,
                PlaysWhenShown = true,
            }
        );
        item.Active = false;
        // One entry is made for each value of the enum, so a new status gets its handler by
        // itself, but StoreLook.LevelCard has to know it. eNomal leaves the glory white; other
        // values tint it pale gold.
        var control = item.Add(
            new VipLevelUpControl
            {
                _OnStateEvents =
                [
                    .. Enum.GetValues<VipLevelUpControl.eVipLevelStatus>()
                        .Select(status =>
                        {
                            var state = new VipLevelUpControl.VipLevelEvent { Status = status };
                            state.OnEvent.To(() =>
                                (ground.Sprite, glory.Color) = (
                                    StoreLook.LevelCard(status),
                                    status == VipLevelUpControl.eVipLevelStatus.eNomal ? SKColors.White : Palette.PaleGold
                                )
                            );
                            return state;
                        }),
                ],
            }
        );
        control._OnShowUIEvent.To(item, static (i, isShown) =>
        {
            // Moved to the end of its siblings at each change, as the scene may have gained others
            // since this was built.
            i.SiblingIndex = int.MaxValue;
            i.Active = isShown;
        });
        control._OnShowUIEvent.To(flow, static (f, isShown) => f.IsLevelShown = isShown);
        control._OnOldLevel.To(old, static (image, level) => image.Sprite = Look.VipBadge(level).Scaled(2.25f));
        control._OnNewLevel.To(banner, static (image, level) => image.Sprite = Look.VipBanner(level).Scaled(1.4f));
        // The figures are read from the table for the new level, not from the purchase data.
        control._OnNewLevel.To(brings, static (label, level) =>
            label.Text = Wording.Format(
                "level.brings",
                GameTables.VipLevels.GetVipLevel(level).HoldMachineTime,
                GameTables.VipLevels.GetVipLevel(level).CollectChipBonusPercent
            )
        );
        // The button only starts the fade through the state machine; the object itself is switched
        // on and off by _OnShowUIEvent.
        ok.OnClick.To(item.Get<StateMachine>()!, static m => m.Trigger("Close"));
        return control;
    }
}
