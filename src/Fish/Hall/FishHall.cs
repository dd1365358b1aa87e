/// <summary>The hall of the fish machines: tanks with four places each.</summary>
public static class FishHall
{
    public static void Build(SceneObject scene)
    {
        // Each record is an object of its own, and ChooseRatio makes one tab per record.
        var list = new FishMachineList { _FishRatioIndexDatas = [.. Enumerable.Range(0, 4).Select(static _ => new FishRatioIndexData())] };
        // The pages all share this one list, so a seat chosen on any of them reaches the same
        // handler below.
        var hall = SeatHall.Build(scene, list, "/api/fishTable/list", root => Page(root, list), FishHallLook.Pier, HallSounds.Pier);
        hall.Seats.FishSeatListDataEventEvent.To(list, static (l, seat) => l.RealTimeSlotMachineValueChanged(seat));
        FishMachineInfoUI? info = null;
        // The window is built at the first opening and used again afterwards.
        list._OpenMachineInfoUIEvent.To(
            (table, seat) => (info ??= FishInfoWindow.InHall(scene, hall, list)).OpenMachineInfoUI(table, seat)
        );
        Effects.Build(scene, new Vector2(200));
        ChooseRatio(scene, list);
        ShowCondition(scene, list);
    }

    /// <summary>What a shot costs, many times over: one press shows the machines, and the hall that they stand in.</summary>
    static void ChooseRatio(SceneObject scene, FishMachineList list)
    {
        // Tabs and records have the same order, so tab i shows the price of record i and its click
        // sends index i.
        var tabs = scene.Tabs(-599, 203, [.. list._FishRatioIndexDatas.Select(static (_, i) => $"Ratio {i}")]);
        // As with the other tabs, walls may be as pale as the words. A hall that has never been open has no prices.
        var row = tabs[0].Owner.Parent!;
        row.Draw(Look.Pill);
        row.Active = false;
        // The first record alone reveals the row; the other records reveal just their own tabs.
        list._FishRatioIndexDatas[0]._ratioValueEvent.To(row, static (r, _) => r.Active = true);
        for (var i = 0; i < tabs.Length; i++)
        {
            // The click handler below captures index, not i: a for loop has a single i, which
            // would have reached tabs.Length by the time of any click.
            var (tab, index, data) = (tabs[i], i, list._FishRatioIndexDatas[i]);
            // The row is already inactive here, so the search must include hidden objects.
            var label = tab.Owner.FindAll<Label>(hiddenToo: true)[0];
            // Not every server has as many prices.
            tab.Owner.Active = false;
            data._ratioValueEvent.To(tab.Owner, static (t, _) => t.Active = true);
            data._ratioValueEvent.To(label, static (l, ratio) => l.Text = $"×{ratio:N0}");
            // The way back: the list can switch the tab on, while a click on the tab tells the
            // list.
            data._clickRatioIndexEvent.To(tab, static t => t.IsOn = true);
            tab.OnClick.To(list, l =>
            {
                // Comes first, so that the price read below is the one after the press.
                l.ClickRatioIndex(index);
                // Machines whose price belongs to no hall are reached from any.
                if (l.IsOpenToPlayer && GameTables.Halls.GetFishRatioHallType(l.currentRatio) is { Ratio: > 0 } hall)
                    HallManager.Instance.ChangeHallType(hall.BetLevel);
            });
        }
    }

    /// <summary>Machines of some prices are for VIPs.</summary>
    static void ShowCondition(SceneObject scene, FishMachineList list)
    {
        var badge = scene.Child("Condition").At(178, 203, 100, 36);
        badge.Draw(Look.Pill);
        badge.Child("Least").At(-32, 0, 24, 30).Write("≥", Styles.Golden.Sized(20));
        var icon = badge.Child("Icon").At(12, 0, 52, 26).Add(new Image());
        // Hidden from the start; the list receives the badge as _vipLimit, and nothing here shows
        // it again.
        badge.Active = false;
        list._vipLimit = badge;
        // A new price makes the list work out its condition, and the VIP level it reports through
        // _VipCondition picks the icon.
        list._SetCurrentRatio.To(list, static (l, ratio) => l.SetCondition(ratio));
        list._VipCondition.To(icon, static (image, vip) => image.Sprite = GameTables.VipLevels.GetVipLevel(vip).Icon);
    }

    static SeatPage<FishTableListData> Page(SceneObject root, FishMachineList list)
    {
        var item = root.Child("Group").At(0, 0);
        item.Active = false;
        // The count is read once, while the page is built. With three machines the middles lie at
        // -400, 0 and 400, and a width of 380 leaves gaps of 20.
        for (var i = 0; i < list._onePageMachineCounts; i++)
            Machine(item.Child($"Machine {i}").At((i - 1) * 400, 4, 380, 420), list);
        return item.Add(new FishMachinePage());
    }

    static void Machine(SceneObject item, FishMachineList list)
    {
        // Drawn as free until the table is known; the handler of _tableIdEvent then picks the
        // right picture.
        var tank = item.Draw(FishHallLook.Tank(isFree: true));
        FishMachineSeatUI[] seats = [.. Enumerable.Range(0, FishSheet.Seats).Select(seat => Seat(item, seat))];
        var machine = item.Add(new FishMachineGroupUI { fishMachineSeatUIs = seats });
        var sign = item.Child("Sign").At(0, 0, 130, 62);
        sign.Draw(Look.Pill);
        var number = sign.Child("Number").Fill().Write("", Styles.Golden.Sized(34));
        // Shows the last two digits without a leading zero: table 1207 is 7, and table 1215 is 15.
        machine._tableIdEvent.To(number, static (label, id) => label.Text = $"{id % 100}");
        // Reads _machine, so that must be set before _tableIdEvent is raised.
        machine._tableIdEvent.To(tank, (image, _) => image.Sprite = FishHallLook.Tank(machine._machine.isFree));
        machine.MarkWith(item.Child("Never").At(44, 0).Write("⏳", Styles.Text.Sized(22)).Owner);
        var gold = item.Emoji("🥇", -44, 0, 28);
        machine._OnGoldLimitedIcon.To(gold, static (g, isGold) => g.Active = isGold);
        foreach (var seat in seats)
            seat._selectThisEvent.To(machine, static (m, place) => m.SelectThis(place));
        // The end of a click's way: the seat reports its place to the machine, the machine adds
        // the table, and the list asks for the window.
        machine._selectThisEvent.To(list, static (l, table, seat) => l.OpenMachineInfoUI(table, seat));
    }

    /// <summary>As they stand around the sea: two below and two above.</summary>
    static FishMachineSeatUI Seat(SceneObject item, int place)
    {
        var fort = FishSheet.Forts[place].Place;
        // Only the signs of the fort's position count: one with negative X and positive Y stands
        // at -88, 150, however far out it is at sea.
        var root = item.Child($"Seat {place}").At(Math.Sign(fort.X) * 88, Math.Sign(fort.Y) * 150, 96, 96);
        root.Draw(FishHallLook.Place(place));
        var seat = root.Add(new FishMachineSeatUI());
        root.Add(new Button()).OnClick.To(seat, static s => s.SelectThis());
        var free = root.Child("Free").Fill().Write("+", Styles.Golden.Sized(48));
        seat._OnNotUsedImage.To(free, static (f, isFree) => f.Owner.Active = isFree);
        var face = root.Child("Face").At(0, 0, 76, 76);
        seat._avatarEvent.To(face.PlayerPhoto(64), static (p, url) => p.PhotoStickerUrl = url);
        seat._OnUsedImage.To(face, static (f, isUsed) => f.Active = isUsed);
        var number = root.Child("Number").At(34, -36, 34, 30).Write("", Styles.Golden.Sized(22));
        seat._seatNumberEvent.To(number, static (label, value) => label.Text = $"{value}");
        // Both marks lie in the middle of the seat, over the plus sign, which is why either one
        // hides it.
        foreach (var (told, emoji) in (ReadOnlySpan<(BoolEvent, string)>)[(seat._OnKeepImage, "🔒"), (seat._OnKeepSelfImage, "🔑")])
        {
            var mark = root.Emoji(emoji, 0, 0, 44);
            told.To(mark, static (m, isKept) => m.Active = isKept);
            told.To(free, static (f, isKept) =>
            {
                // Only hides the plus sign. A mark that goes out does not bring it back, since the
                // seat may be in use; _OnNotUsedImage decides that.
                if (isKept)
                    f.Owner.Active = false;
            });
        }

        return seat;
    }
}
