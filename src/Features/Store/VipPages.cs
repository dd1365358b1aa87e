/// <summary>How the player's VIP points came together, and what each level brings.</summary>
static class VipPages
{
    const float Wide = StoreWindow.Inner,
        First = 300,
        Column = 88;

    /// <summary>
    /// The order is that of the columns: cells[0] takes the date, cells[1] to cells[4] the four
    /// numbers, with the sum last.
    /// </summary>
    static readonly string[] Heads = ["vip.week", "vip.bought", "vip.events", "vip.bets", "vip.sum"];

    static readonly string[] Privileges =
    [
        "vip.points",
        "vip.hold",
        "vip.holdTable",
        "vip.hint",
        "vip.rate",
        "vip.give",
        "vip.take",
        "vip.fee",
        "vip.collect",
        "vip.spins",
        "vip.collect",
        "vip.petsOut",
        "vip.petsIn",
    ];

    /// <summary>
    /// Lays out the page and ties it to MainStoreUI_MyVIP, which raises the events that fill it.
    /// The events are bound before WhenShown hands over OpenPanel, so that no answer finds the page
    /// without listeners.
    /// </summary>
    public static void BuildMine(SceneObject page, RpcRequester requester)
    {
        var mine = page.Add(
            new MainStoreUI_MyVIP
            {
                _RpcRequester = requester,
                LoadingWaitPanel = page.AddWait(0, -80),
                FixedWeeks = 4,
            }
        );
        BuildThisWeek(page, mine);
        var levels = BuildLevels(page, mine);
        var head = page.Child("Head").At(0, 14, Wide, 30);
        foreach (var (i, key) in Heads.Index())
            Cell(head, i, Styles.Golden.Sized(18)).Speak(key);
        var rows = page.Rows<(int Ago, VipDetailData Week)>(0, -116, Wide, 222, 42, "vip.noWeeks", static row =>
        {
            row.Draw(Look.Tab(false));
            // One cell for each head, placed by the same Cell method so that both line up. The
            // last, the sum, is larger and golden.
            Label[] cells =
            [
                .. Heads.Select((_, i) => Cell(row, i, i == Heads.Length - 1 ? Styles.Golden.Sized(20) : Styles.Text.Sized(18))),
            ];
            var item = row.Add(new SampleItem_MyVIPItem());
            // Rows start from dashes, so a value that isn't raised later doesn't leave an older
            // week's number standing.
            item._OnClear.To(() =>
            {
                foreach (var cell in cells)
                    cell.Text = "–";
            });
            row.Child("Ago").At(-500, 0, 36, 30).Write("", Styles.Small.Sized(14).Colored(Palette.Gold)).Follow(item._indexEvent);
            item._dateEvent.To(cells[0], static (label, date) => label.Text = date);
            foreach (
                var (told, cell) in (ReadOnlySpan<(IntEvent, Label)>)
                    [(item._buyEvent, cells[1]), (item._eventVipEvent, cells[2]), (item._betEvent, cells[3]), (item._TotalEvent, cells[4])]
            )
                told.To(cell, static (label, points) => label.Text = $"{points:N0}");
            // Adds to the text that is already there. The date has to be raised first, since its
            // handler replaces the whole text and would wipe out the hourglass.
            item._timeLimitEvent.To(cells[0], static label => label.Text += "  ⏳");
            // Runs for a record that the row is to show, while the cells and bindings above are
            // made once with the row. Both assignments reach the labels through the item's events.
            return record =>
            {
                item.SetMyVip(record.Week);
                item.Index = record.Ago;
            };
        });
        // Counts from 1 in the order the weeks come in: the first in the list gets 1, the second
        // 2.
        mine.OnWeeks.To(rows, static (r, weeks) => r.Show([.. weeks.Select(static (week, i) => (i + 1, week))]));
        // The bar of all levels takes its place from the weeks.
        mine._OnNewLayout.To(() => Lay(true));
        mine._OnOriginalLayout.To(() => Lay(false));
        // Whether there are any is not known yet.
        mine._OpenPanel.To(rows.Nothing, static n => n.Active = false);
        page.WhenShown(mine.OpenPanel, mine.ClosePanel);
        NewDay.Watch(page, mine.OpenPanel);

        // Makes room for the bar of levels or takes it back. The head moves from 14 to -30, and
        // the list shrinks from 222 to 182 while its middle drops by 20, so its lower edge stays
        // at -227 (-116 - 111 and -136 - 91). A change to one of these numbers needs the others to
        // follow.
        void Lay(bool hasLevels)
        {
            levels.Active = hasLevels;
            head.At(0, hasLevels ? -30 : 14, Wide, 30);
            rows.Owner.Parent!.At(0, hasLevels ? -136 : -116, Wide, hasLevels ? 182 : 222);
        }
    }

    /// <summary>
    /// Fills the upper box. ThisWeekVip turns the data of the two events into texts and numbers,
    /// and the labels here follow its events; the betting block also listens to the page's own
    /// event for its visibility and its bar.
    /// </summary>
    static void BuildThisWeek(SceneObject page, MainStoreUI_MyVIP mine)
    {
        var box = page.Child("This week").At(0, 112, Wide, 152);
        box.Draw(Look.Well);
        var week = box.Add(new ThisWeekVip());
        mine._ThisWeek.To(week, static (w, data) => w.SetThisWeekVip(data));
        mine._OnBetVipInfo.To(week, static (w, detail) => w.SetVipBetInfo(detail));
        var title = box.Child("Title").At(-410, 44, 250, 30).Write("", Styles.Golden.Sized(21));
        week._weeklyDate.To(title, static (label, text) => label.Text = text);
        // Whoever has never bought anything learns what that would bring.
        var never = box.Child("Never")
            .At(-410, 10, 250, 40)
            .Write("", Styles.Reading.Sized(14).Colored(Palette.PaleGold))
            .Speak("vip.never");
        // Hidden until _noVIP is raised, so the hint doesn't flash up before the data is there.
        never.Owner.Active = false;
        week._haveVIP.To(never.Owner, static n => n.Active = false);
        week._noVIP.To(never.Owner, static n => n.Active = true);
        Fact("🛒", "vip.bought", 0).Follow(week._buyEvent, static points => $"{points:N0}");
        Fact("🎉", "vip.events", 1).Follow(week._eventVipEvent, static points => $"{points:N0}");
        // Not static, because the limit is read from week when the bet points are raised. A limit
        // set after that event would not show until the next one.
        Fact("🎰", "vip.bets", 2).Follow(week._betEvent, points => $"{points:N0} / {week._maxBetCount:N0}");
        Fact("👑", "vip.all", 3).Follow(week._TotalEvent, static points => $"{points:N0}");

        // What betting still brings.
        var betting = box.Child("Betting").At(0, -44, Wide - 40, 50);
        var (tip, left) = (
            betting.Child("Tip").At(-300, 13, 440, 24).Write("", Styles.Left.Sized(15)),
            betting
                .Child("Left")
                .At(300, 13, 440, 24)
                .Write("", Styles.Left.Sized(15).Colored(Palette.PaleGold) with { Across = Align.End })
        );
        var bar = betting.Bar(Tone.Green, 0, -12, Wide - 60, 14);
        week._OnVipBetTipEvent.To(tip, static (label, text) => label.Text = text);
        // The text that comes with the event is dropped once IsMost holds, and a fixed wording
        // takes its place.
        left.Follow(week._OnRemainingEvent, text => week.IsMost ? Wording.Of("vip.most") : text);
        // A negative subtraction hides the whole block, tip and bar included; 0 still shows it.
        mine._OnBetVipInfo.To(betting, static (b, detail) => b.Active = detail.VipBetInfo.VipBetGoldSubtraction >= 0);
        // Full once IsMost holds, whatever the amounts say. Otherwise it is the share of the
        // threshold, where a threshold of 0 counts as 1 so that nothing is divided by zero.
        mine._OnBetVipInfo.To(bar, (b, detail) =>
            b.FillAmount = week.IsMost ? 1 : (float)(detail.VipBetInfo.VipBetGold / Math.Max(1, detail.VipBetInfo.VipBetGoldTreshold))
        );

        // Places count from 0 and lie 206 apart: place 0 is at -170, place 3 at 448. With a width
        // of 200 that leaves a gap of 6.
        Label Fact(string emoji, string key, int place) => box.Fact(emoji, key, -170 + place * 206, 30, 200);
    }

    /// <summary>With a month card all levels are seen on one bar.</summary>
    static SceneObject BuildLevels(SceneObject page, MainStoreUI_MyVIP mine)
    {
        var levels = page.Child("Levels").At(0, 10, Wide - 40, 50);
        var wide = (Wide - 60) / (GameTables.VipLevels.VIPLevels.Length - 1);
        // A bar stands for the step from one level to the next, so there is one fewer than there
        // are levels: 7 levels give 6 bars. The table must hold at least one level, or the array's
        // length would be negative.
        var bars = new ProgressBarManager[GameTables.VipLevels.VIPLevels.Length - 1];
        for (var i = 0; i < bars.Length; i++)
        {
            // The middle of piece i, counted from the left end: half a piece for the first, one
            // and a half for the second.
            var x = -(Wide - 60) / 2 + wide * (i + 0.5f);
            var fill = levels.Bar(Tone.Gold, x, -12, wide - 8);
            bars[i] = levels.Child("Piece").Add(new ProgressBarManager { _progressBar = fill });
            // Sits over the right end of its bar and bears the level reached there, so bar 0
            // carries the badge of level 1. Level 0 has none.
            levels.Child("Badge").At(x + wide / 2 - 26, 10, 44, 22).Draw(Look.VipBadge(i + 1));
        }

        mine._OnVipBar.To(levels.Add(new VipBarView { _progressBarManagers = bars }), static (v, detail) => v.SetVipBar(detail));
        // Stays hidden until Lay(true) is called by the page's new layout.
        levels.Active = false;
        return levels;
    }

    /// <summary>
    /// Counts from the middle of five columns: column 0 lies at -410, column 2 at 0 and column 4 at
    /// 410. Another number of columns would need another middle.
    /// </summary>
    static Label Cell(SceneObject row, int column, TextStyle style) =>
        row.Child("Cell").At((column - 2) * 205, 0, 200, 40).Write("", style);

    public static void BuildPrivileges(SceneObject page)
    {
        var levels = GameTables.VipLevels.VIPLevels.Length;
        var own = page.Child("Own").At(0, -22, Column - 4, 420);
        own.Draw(Look.Well);
        // Index and level are the same here, from 0 on. The badges, the formators and the value
        // cells all rely on that.
        SceneObject[] places = [.. Enumerable.Range(0, levels).Select(level => page.Child("Level").At(ColumnOf(level), 164, 60, 30))];
        foreach (var (level, place) in places.Index())
            place.Draw(Look.VipBadge(level));
        var rows = page.Child("Rows").At(0, -40, Wide, 372);
        rows.Add(new RowLayout { Upright = true, Spacing = new(0, 3) });
        // The table gets the places, the frame for the player's own column and a recipe for its
        // rows; the rows themselves are stacked by the RowLayout above.
        var table = page.Add(
            new MainStoreUI_VIPInfo
            {
                ShowTagArray =
                [
                    "RequestPoint",
                    "HoldSlotMachineTime",
                    "CanHoldMachineHint",
                    "CanShowBetRate",
                    "GivePresent",
                    "ReceivePresent",
                    "PresentExpense",
                    "PetSystemSendGiftLimit",
                    "PetSystemGetGiftLimit",
                    "GiveMary",
                ],
                VipInfoLayout = rows,
                NowVipHint = own,
                EachVipPlace = places,
                VipInfoSample = row =>
                {
                    row.Size = new Vector2(Wide, 31);
                    row.Draw(Look.Tab(false)).Alpha = 0.5f;
                    var item = row.Add(
                        new SampleItem_VipInfoItem
                        {
                            _VIPLevelParameter = GameTables.VipLevels,
                            TitleName = Privileges,
                            _TextFormator = [.. places.Select(_ => row.Add(new TextFormator()))],
                        }
                    );
                    item._TitleEvent.To(
                        row.Child("Title").At(-Wide / 2 + First / 2 + 10, 0, First - 20, 30).Write("", Styles.Left.Sized(17)),
                        static (label, text) => label.Text = text
                    );
                    foreach (var (level, cell) in item._TextFormator.Index())
                        cell._OnFormat.To(
                            row.Child("Value").At(ColumnOf(level), 0, Column - 8, 30).Write("", Styles.Text.Sized(17)),
                            static (label, text) => label.Text = text
                        );
                    return item;
                },
            }
        );
        page.WhenShown(table.OpenPanel, table.ClosePanel);

        // The middle of a level's column. Level 0 lies 300 + 44 = 344 from the left edge, and
        // level 2 lies 176 further, at 520.
        static float ColumnOf(int level) => -Wide / 2 + First + Column / 2 + level * Column;
    }
}
