/// <summary>Another player's page. Whoever shows a face leads here by <see cref="Open"/>.</summary>
public static class OtherProfileWindow
{
    const float Wide = 760,
        High = 580;

    /// <summary>Shows a player; one's own page for oneself, and nothing for nobody.</summary>
    public static void Open(string uid)
    {
        if (uid.Length == 0)
            return;
        // Both pages are found by their components. Where the scene has none, nothing opens.
        var scenes = World.Current.Scenes;
        if (uid == PlayerProxy.Instance.Id)
            scenes.FindAll<PlayerProfilePanel>().FirstOrDefault()?.OpenPanel();
        else
            scenes.FindAll<OtherProfileInfoRequest>().FirstOrDefault()?.GetOtherUserData(uid);
    }

    public static void Build(ScenePlaces places)
    {
        // Only the component and its blacklist are made here; the window itself waits for the
        // first OnAsk.
        var other = places.Scene.Child("Other player").Add(new OtherProfileInfoRequest { RpcRequester = places.Managers.Requester });
        var blocked = other.Owner.Add(new FriendBlackProxy { RpcRequester = places.Managers.Requester });
        places.Managers.Starter.OnStart.To(blocked, static b => b.Initialize());
        places.Managers.Notices.IsBlocked = blocked.IsBlackList;
        other.OnAddBlackList.To(blocked, static (b, uid) => b.AddBlackList(uid));
        other.OnRemoveBlackList.To(blocked, static (b, uid) => b.RemoveBlackList(uid));
        // Shared by all calls of the handler below, so one window serves each player in turn.
        Dialog? dialog = null;
        other.OnAsk.To(() =>
        {
            if (dialog is null)
            {
                dialog = Dialog.Build(places.Scene, "profile.player", Wide, High);
                dialog.AddClose();
                // Runs only when the window is built, since it subscribes to the events: a second
                // run would add a second set of labels and handlers.
                Fill(dialog.Panel, other);
                other._OpenPanel.To(dialog, static d => d.OpenAnswer());
                other._ClosePanel.To(dialog, static d => d.Close());
            }

            // Runs at each ask, before the request is sent; OpenAnswer follows when Show raises
            // _OpenPanel.
            dialog.Await();
        });
    }

    static void Fill(SceneObject panel, OtherProfileInfoRequest other)
    {
        var sticker = panel.Face(-250, 90, 160);
        other.OnOtherAvatar.To(sticker, static (s, address) => s.PhotoStickerUrl = address);
        panel
            .Child("Name")
            .At(0, 152, 280, 40)
            .Write("", Styles.Golden.Sized(30) with { Across = Align.Start })
            .Follow(other.OnOtherNickName);
        var places = new MultiLanguageTextParameter();
        places.SetToGameValue();
        var where = panel.Add(
            new OtherProfileAccountPanel
            {
                Parameter = places,
                StatusText = panel.Child("Status").At(10, 120, 300, 26).Write("", Styles.Left.Sized(17).Colored(Palette.Gold)),
            }
        );
        other.OnOtherStatus.To(where, static (w, status) => w.GetStatus(status));
        // The code takes a detour: GetCountry receives it, and the label follows _OnCountrySet
        // with the name. An empty name leaves out the globe too.
        var country = panel.Add(new CountryDataControl());
        other.OnOtherLocate.To(country, static (c, code) => c.GetCountry(code));
        panel
            .Child("Country")
            .At(258, 120, 164, 26)
            .Write("", Styles.Text.Sized(17) with { Across = Align.End })
            .Follow(country._OnCountrySet, static name => name.Length > 0 ? $"🌍 {name}" : "");
        panel
            .Child("Intro")
            .At(80, 72, 440, 56)
            .Write("", Styles.Reading.Sized(17) with { Across = Align.Start })
            .Follow(other.OnOtherIntro, MarkedText.Plain);
        var id = panel.Child("Id").At(-250, -18, 150, 24).Write("", Styles.Text.Sized(15));
        id.Follow(other.OnOtherUID);
        // The label is read at the press, so the uid copied is that of whoever is shown then.
        panel.IconButton("📋", -176, -18, 22).OnClick.To(other, o => o.CopyText(id));
        var phone = panel.Child("Phone").At(-250, -44, 200, 22).Write("", Styles.Small);
        other.OnOtherTelStatus.To(other, (o, _) => o.CheckPhoneConfirmBtn(phone));
        // Borrowed from the player's own page for the time since logout. Its own
        // CheckPhoneConfirmBtn reads the player's own status, which is why the phone line above
        // goes through other instead.
        var info = panel.Add(new PlayerProfileInfoPanel { AccountIdentifyText = id, PhoneConfrimkStateText = phone });
        other.OnOtherLastLogout.To(info, static (i, time, status) =>
        {
            // Zero or less counts as no known time. SetLastLogoutTime passes a time on only for
            // "offline", so the label of somebody in the lobby or a game stays without one.
            if (time > 0)
                i.SetLastLogoutTime(time, status);
        });
        // Appends to what GetStatus has just written, and relies on Show raising the status first.
        info.OnLastLogoutTimeSet.To(where.StatusText, static (label, seconds) => label.Text += $"  ·  {TextRemainTime.Of(seconds)}");

        var facts = panel.Child("Facts").At(100, -74, 480, 222);
        facts.Draw(Look.Well);
        Fact("⭐", "profile.level", 0).Follow(other.OnOtherLevel, static level => $"{level}");
        Fact("👑", "VIP", 1).Follow(other.OnOtherVip, static vip => $"{vip}");
        Fact("🪙", "profile.chips", 2).Follow(other.OnOtherChip, static chips => $"{chips:N0}");
        Fact("🥇", "profile.gold", 3).Follow(other.OnOtherGold, static gold => $"{gold:N0}");
        Fact("💎", "profile.diamonds", 4).Follow(other.OnOtherDiamond, static diamonds => $"{diamonds:N0}");
        // Kept in a variable because two handlers write it: the time that has passed, or "--"
        // where the login time is not above zero.
        var came = Fact("🕰", "profile.came", 5);
        came.Follow(where.OnLastLoginTimeSet, TimeTransDuration.Ago);
        other.OnOtherLastLogin.To(where, (w, time) =>
        {
            if (time > 0)
                w.SetLastLoginTime(time);
            else
                came.Text = "--";
        });
        Fact("💰", "profile.rich", 6).Follow(other.OnRichRankEvent);
        Fact("🔥", "profile.active", 7).Follow(other.OnActiveRankEvent);
        if (FacebookProxy.IsThere)
            panel
                .Child("Links")
                .At(-250, -68, 200, 22)
                .Write("", Styles.Small)
                .FollowLinks(other.OnOtherFBAccount, other.OnFBConnect, other.OnLineConnect);

        // The row is exactly full. Of each pair, befriend or unfriend and block or unblock, one
        // button shows, which makes five: 5 × 126 and 4 gaps of 10 are 670, just as 760 - 90.
        var row = panel.Child("Steps").At(0, -220, Wide - 90, 56);
        row.Add(new RowLayout { Spacing = new(10, 0), Across = Align.Middle });
        var (add, remove) = (
            Step("profile.befriend", Tone.Green, other.FriendAdd),
            Step("profile.unfriend", Tone.Grey, other.FriendRemove)
        );
        other.OnOtherIsFriend.To(isFriend =>
        {
            (add.Active, remove.Active) = (!isFriend, isFriend);
            // After the swap the other button stands in the row where the pressed one was, and the
            // pointer is told.
            World.Current.Pointer.Replaced();
        });
        var chat = Step("profile.chat", Tone.Blue, other.PrivateChat);
        // The button also needs somebody who listens, or a press would do nothing. That is asked
        // at each event, so listeners added after Build count.
        other.OnShowPrivateChatEvent.To(chat, (c, mayChat) => c.Active = mayChat && other.OnPrivateChatEvent.IsHeard);
        Step("profile.gift", Tone.Gold, other.ClickGift);
        Step("profile.medals", Tone.Indigo, other.ClickAchievement);
        var (block, unblock) = (
            Step("profile.block", Tone.Red, other.BlacklistAdd),
            Step("profile.unblock", Tone.Red, other.BlacklistRemove)
        );
        other.OnOtherIsBlocked.To(isBlocked => (block.Active, unblock.Active) = (!isBlocked, isBlocked));

        // Two columns, filled row by row; the division drops the remainder. Place 5 is odd and
        // lands at x 124, y 80 - 2 × 53 = -26.
        Label Fact(string emoji, string key, int place) => facts.Fact(emoji, key, place % 2 == 0 ? -116 : 124, 80 - place / 2 * 53, 220);

        // Position 0, 0 is enough, because the row's layout places the buttons. The owner is
        // returned so that callers can hide a step.
        SceneObject Step(string key, Tone tone, Action step)
        {
            var button = row.Button(key, tone, 0, 0, 126, 50, 17);
            button.OnClick.To(step);
            return button.Owner;
        }
    }
}
