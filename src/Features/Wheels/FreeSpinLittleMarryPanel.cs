/// <summary>The wheel of vouchers in the lobby: a turn a day.</summary>
public sealed class FreeSpinLittleMarryPanel : Component
{
    const float Wide = 940,
        High = 640,
        Radius = 222;

    /// <summary>
    /// The number of fields while no proper list is there, and the measure by which fuller wheels
    /// shrink their rewards.
    /// </summary>
    const int Places = 12;

    public required FreeSpinRequest Request { get; init; }

    public required ScenePlaces Scene { get; init; }

    /// <summary>Seconds until the next turn.</summary>
    int _wait;

    /// <summary>
    /// Built at the first reading and kept, so later changes to the icon list don't reach it.
    /// </summary>
    public FreeSpinRewardInfoParameter Parameter =>
        field ??= new()
        {
            _GameInfo =
            [
                .. LobbyTables.Icons.SpriteList.Select(static icon => new FreeSpinRewardInfoParameter.GameInfo(icon.Key, icon.Value)),
            ],
            _RewardObject =
            [
                new(FreeSpinLittleMarryProxy.FreeSpins, FreeSpinRewardItem.BuildSpins),
                new(FreeSpinLittleMarryProxy.Chips, FreeSpinRewardItem.BuildChips),
            ],
        };

    /// <summary>
    /// The proxy's own list, which Ask empties. Whoever needs its content beyond that has to copy
    /// it.
    /// </summary>
    static List<FreeSpinLittleMarryProxy.FreeSpinRewardInfo> Rewards => FreeSpinLittleMarryProxy.Instance._FreeSpinRewardInfoList;

    public static void Build(ScenePlaces places)
    {
        var item = places.Scene.Child("Voucher wheel").Add(new FreeSpinLittleMarryProxy()).Owner;
        var request = item.Add(new FreeSpinRequest { _requester = places.Managers.Requester });
        var panel = item.Add(new FreeSpinLittleMarryPanel { Request = request, Scene = places });
        var dialog = Dialog.Build(places.Scene, "voucherWheel.title", Wide, High, panel.Fill);
        // OnOpen reads _wait for the button and the clock, so the seconds must have come in before
        // the entry event opens the dialog.
        request.OnWait.To(panel, static (p, seconds) => p._wait = seconds);
        request._OnReceiveEntry.To(dialog, static d => d.OpenAnswer());
        NewDay.Watch(item, places.Lights.getLight);
        places.Board!.Hang("🎫", "voucherWheel.short", "voucherWheel", Tone.Gold).Button.OnClick.To(panel.Ask);
    }

    void Ask()
    {
        // Emptied before the request, so that rewards of an earlier answer don't stand beside the
        // new ones.
        Rewards.Clear();
        Request.GetFreeSpinLittleMarryRewardRequest();
    }

    void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var wheel = PaintedWheel.Build(dialog.Panel, -196, -34, Radius, Places);
        var disc = wheel.Disc;
        var turn = wheel.AddHub(128, out var note);
        var side = dialog.Panel.Child("Side").At(272, -34, 316, 440);
        side.Draw(Look.Well);
        var about = side.Child("About").Fill();
        about.Emoji("🎫", 0, 92, 130, shadow: true);
        about.Child("Text").At(0, -26, 270, 90).Write("", Styles.Reading.Sized(21)).Speak("voucherWheel.about");
        var next = side.Child("Next").At(0, -130, 270, 80);
        next.Child("Text").At(0, 22, 270, 28).Write("", Styles.Text.Colored(Palette.Gold)).Speak("voucherWheel.next");
        var clock = next.CountDown(
            next.Child("Clock").At(0, -14, 270, 40).Write("", Styles.Golden.Sized(30)),
            CountDownTimerManager.CountDownType.TransformToFormat
        );
        NewDay.Watch(next, Ask);
        var card = new VoucherWon(side, Scene.Managers.Caller);
        // Shared by the handlers below. OnPrize writes the prize, _OnReceiveSpin rolls or tells,
        // and _OnStop shows it. isToldOf is false just while a prize still has to be made known,
        // and starts as true because there is none yet.
        var (reward, field, room, isToldOf) = (default(FreeSpinLittleMarryProxy.FreeSpinRewardInfo), 0, 0, true);

        dialog.OnOpen.To(() =>
        {
            // The last turn may have been left in its middle.
            wheel.Roller.ResetRotation();
            // An empty list or a single reward still gives a wheel of 12 fields.
            Share(Rewards.Count > 1 ? Rewards.Count : Places);
            ShowRewards(disc.Places);
            card.Hide();
            (about.Active, next.Active, turn.Usable, turn.Enabled) = (true, _wait > 0, _wait == 0, true);
            clock.Restart(_wait);
            note.Text = _wait == 0 ? "×1" : "";
        });
        // Disabled before the request goes out, against a second press. The purse's condition on
        // the next line reads this same flag, and also ends when the button leaves the visible
        // tree.
        turn.OnClick.To(turn, static button => button.Enabled = false);
        turn.OnClick.To(() => PlayerProxy.Instance.HoldPurse(() => turn is { Enabled: false, Owner.ActiveInTree: true }));
        turn.OnClick.To(Request, static r => r.FreeSpinLittleMarrySpinRequest());
        Request.OnFailed.To(turn, static button => button.Enabled = true);
        // A turn whose answer was lost has been given all the same.
        Request.OnFailed.To(Scene.Managers.Starter, static s => s.GetUserData());
        var fields = Rewards;
        // A copy of what the wheel shows at the press. The number in the answer counts in this
        // list, even if a new day has Ask empty the proxy's list meanwhile.
        turn.OnClick.To(() => fields = [.. Rewards]);
        Request.OnPrize.To(
            (place, won, hall) =>
            {
                // Where the number is no field's, the same thing may lie elsewhere on the wheel.
                field = place >= 0 && place < fields.Count ? place : fields.IndexOf(won);
                (reward, room, isToldOf) = (field < 0 ? won : fields[field], hall, false);
                // Noted before the wheel turns, and forgotten when the card or Tell has shown the
                // prize.
                UnseenPrize.Keep(
                    reward.type == FreeSpinLittleMarryProxy.Chips
                        ? Wording.Format("wheel.amount", reward.value)
                        : $"{Wording.Format("mary.spins", reward.value)} · {MultilanguageManager.GetGameName(reward.gameId)}"
                );
                wheel.Roller.SetPrizeCountAndIndex(disc.Places.Length, field);
            }
        );
        Request._OnReceiveSpin.To(() =>
        {
            // Needs field, and the roller its target, so OnPrize has to be raised before this
            // event. A hidden dialog, or a field of -1, leads to Tell instead of a roll.
            if (dialog.Owner.Active && field >= 0)
                wheel.Roller.Roll();
            // Who is on his way reads of it where he comes to.
            else if (!ShortCuter.Instance.IsRunning)
                Tell();
            // A wheel that doesn't have what was won can't show it, and waits for its next turn.
            if (field < 0)
                turn.Enabled = true;
        });
        // Closing in the middle of a roll brings the prize out here; after a normal stop isToldOf
        // is true and Tell returns at once.
        dialog.OnClose.To(Tell);
        Request._OnReceiveSpin.To(Scene.Lights, static l => l.getLight());
        wheel.Roller._OnStop.To(wheel.Roller, static r => r.RollBack());
        wheel.Roller._OnStop.To(() =>
        {
            (about.Active, next.Active, turn.Usable, turn.Enabled, isToldOf) = (false, false, false, true, true);
            note.Text = "";
            UnseenPrize.Forget();
            card.Show(reward, room, PictureOf(reward));
            wheel.Voice.PlayOnce(WheelSounds.Won);
            if (reward.type == FreeSpinLittleMarryProxy.Chips)
                Scene.Coins.Fly(side, reward.value);
        });

        // A server may have another wheel for the next day, or the next level.
        void Share(int places)
        {
            // A disc with the right number of fields is kept. Otherwise the new one takes the old
            // one's place among its siblings and the roller is pointed at it before the old goes.
            // The closures read the disc variable, so they see the new fields.
            if (places != disc.Places.Length)
            {
                var old = disc.Panel;
                disc = PaintedWheel.BuildDisc(wheel.Owner, Radius, places);
                disc.Panel.SiblingIndex = old.SiblingIndex;
                wheel.Roller._wheelPanel = disc.Panel;
                old.DestroyNow();
            }

            disc.Back.Sprite = WheelLook.Back(WheelLook.Vouchers, places);
        }

        // Whoever doesn't wait for the wheel reads all the same what it has brought.
        void Tell()
        {
            if (isToldOf)
                return;
            // Set before anything is shown, so a second call from closing finds nothing left to
            // tell.
            isToldOf = true;
            UnseenPrize.Forget();
            // Single expects exactly one entry for the one reward and throws otherwise.
            var thing = ChestRewardData.Of((reward.type, reward.value)).Single();
            if (reward.type == FreeSpinLittleMarryProxy.FreeSpins)
                thing.name = MultilanguageManager.GetGameName(reward.gameId);
            ChestRewardShow.In(Scene.Scene).Show(Wording.Of("wheel.won"), [thing]);
        }
    }

    void ShowRewards(SceneObject[] places)
    {
        // Old rewards go first, hidden ones too, or a reopened wheel would carry two in a field.
        foreach (var item in places.SelectMany(static place => place.FindAll<FreeSpinRewardItem>(hiddenToo: true)))
            item.Owner.DestroyNow();
        // More fields than usual are narrower.
        var scale = Math.Min(1, (float)Places / places.Length);
        // Reward i goes to place i. Take stops at the last field, and fields beyond the list stay
        // empty.
        foreach (var (place, reward) in Rewards.Take(places.Length).Index())
        {
            var build = Array.Find(Parameter._RewardObject, look => look.Key == reward.type)._RewardPrefab;
            var item = places[place].Child("Reward", build);
            item.LocalScale = new Vector3(scale, scale, 1);
            item.Get<FreeSpinRewardItem>()!.Show(place, reward, PictureOf(reward));
        }
    }

    Sprite? PictureOf(FreeSpinLittleMarryProxy.FreeSpinRewardInfo reward) =>
        Array.Find(Parameter._GameInfo, game => game.Key == reward.gameId)._Icon;
}
