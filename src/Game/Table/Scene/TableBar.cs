/*
 * Builds the strip along the lower edge of a table scene and ties its chips, amounts and buttons
 * to the betting components. Join creates the click proxy that Build and AddButtons take, so it
 * has to come before them. A press goes to that proxy, and its events lead on either to the
 * command components or to the table's own line, the optional door. AddButtons fills the bar that
 * Build returned and calls Repeat ahead of Ready, because Ready looks up the BetAutoButton that
 * Repeat has put on the bar.
 */
namespace BetGameModule;

/// <summary>What the player bets with: chips to choose, and the buttons beside them.</summary>
static class TableBar
{
    public const float High = 92;

    /// <summary>The chip to bet with rises.</summary>
    static readonly Controller Choosing = new Controller()
        .State($"{BetGameBetItem.ButtonStatus.NotSelected}")
        .State($"{BetGameBetItem.ButtonStatus.Selected}", new Clip(0.12f).Move(Motions.Slide(0, -12, 0, 0, Eases.Out)));

    /// <summary>The chips to choose from.</summary>
    public static BetGameBetCoinGroup ChipRow(SceneObject bar, float middle, float step, int count = 5)
    {
        var row = bar.Child("Chips").At(middle, 0);
        for (var i = 0; i < count; i++)
        {
            // Chips are spread evenly around the middle. Five with a step of 78 stand at -156,
            // -78, 0, 78 and 156; dividing by 2f keeps the half for an even count, so four stand
            // at -117, -39, 39 and 117.
            var (item, light, text) = Chips.Choice(row, i, (i - (count - 1) / 2f) * step);
            var chip = item.Add(
                new BetGameBetItem
                {
                    _isButton = true,
                    _image = item.FindObject("Chip")!.Get<Image>(),
                    _Animator = item.Add(new StateMachine { Controller = Choosing }),
                }
            );
            chip._ShowStringEvent.To(text, static (label, words) => label.Text = words);
            // Every status has its own event, so each handler keeps the status it was made for.
            // The place is set outright, 12 up or back to 0, and the clip of the chosen state only
            // slides the chip there from 12 below.
            foreach (var entry in chip._ButtonEvents)
            {
                var isChosen = entry.Status == BetGameBetItem.ButtonStatus.Selected;
                entry._DoEvent.To(() =>
                {
                    item.AnchoredPosition = new Vector2(item.AnchoredPosition.X, isChosen ? 12 : 0);
                    light.Active = isChosen;
                    chip.Animator!.Play($"{entry.Status}");
                });
            }

            var button = item.Add(new Button { Sound = TableSounds.Chip });
            button.OnClick.To(chip, static c => c.OnClickIndex());
            chip._ButtonEnabledEvent.To(button, static (b, may) => b.Usable = may);
            // This can switch the whole item off, which is why the search for chips further down
            // has to include hidden ones.
            chip._ButtonActiveEvent.To(item, static (i, isThere) => i.Active = isThere);
        }

        // From each chip to the next amounts have its colour.
        var group = row.Add(
            new BetGameBetCoinGroup
            {
                SpecialIndexs =
                [
                    .. Enumerable
                        .Range(0, count)
                        .Select(chip => new BetGameBetCoinGroup.SpecialIndex
                        {
                            ConvertConditionIndex = chip,
                            MinIndex = chip > 0 ? chip : -1,
                            IgnoreMin = chip == 0,
                            MaxIndex = chip < count - 1 ? chip + 1 : -1,
                            IgnoreMax = chip == count - 1,
                        }),
                ],
            }
        );
        // A chip that is hidden at this moment has to be tied as well, or it would choose nothing
        // once it is shown.
        foreach (var chip in row.FindAll<BetGameBetItem>(hiddenToo: true))
            chip._ClickIndexEvent.To(group, static (g, index) => g.ChooseIndex(index));
        return group;
    }

    /// <summary>The bar with what was bet and won, and with what one may say. Its buttons follow.</summary>
    public static SceneObject Build(
        SceneObject scene,
        TableTheme theme,
        BetGameSelfProxy own,
        ZelkPlusBetModuleProxy clicks,
        BetGameEntry entry
    )
    {
        // With the upper anchor brought down to 0, the bar stretches across the width only. The
        // pivot on its lower edge makes the height grow upwards from the edge of the scene.
        var bar = scene.Child("Bar").Fill();
        (bar.AnchorMax, bar.Pivot) = (new Vector2(1, 0), new Vector2(0.5f, 0));
        bar.Size = new Vector2(bar.Size.X, High);
        bar.Draw(Look.Bar(theme.Palette, lineBelow: false));
        var bet = Amount(bar, "slot.bet", -330, 104, Styles.Text.Sized(22));
        bet.To(own.PlayerTotalBetEvent);
        own.PlayerTotalBetEvent.To(own, static (o, total) => o.CheckMiniBet(total));
        // True turns the amount red and false makes it white again, so the colour stays until the
        // event is raised with the other value.
        own.PlayerMinBetEvent.To(bet, static (label, isTooLittle) =>
            label.Color = isTooLittle ? Palette.Of(0xFF7A7A) : SkiaSharp.SKColors.White
        );
        // Below it stands how much the table wants at least.
        var least = bar.FindObject("slot.bet")!.Child("Least").At(0, -28, 92, 14).Write("", Styles.Small.Sized(11));
        entry.gameBetMini.To(least, static (label, amount) => label.Text = $"≥ {BetGameTipsItem.UnitConversion(amount)}");
        // What comes back to the purse. What a hand has cost beside its stake is written on it.
        own.PlayerTotalWinEvent.To(Amount(bar, "slot.win", -206, 132, Styles.Golden.Sized(27)).Counted(0.4f), static (counter, win) =>
            counter.PlayUp(Math.Max(0, win))
        );
        // Faces and a few words for the others at the table.
        CannedPanel.AddTemplates(scene);
        // The panel is handed methods of clicks and knows nothing of how a message travels; Join
        // decides whether it goes by command or by the line.
        CannedPanel.Build(
            scene,
            new Vector2(490, -92),
            bar.IconButton("💬", 540, 0, 40),
            clicks.CannedEmojiMsgEvent,
            clicks.CannedTextMsgEvent
        );
        return bar;
    }

    /// <summary>Chips to choose, and what can be done with a whole round's bets.</summary>
    public static void AddButtons(
        SceneObject bar,
        ZelkPlusBetModuleProxy clicks,
        BetGameEntry entry,
        BetGameBet bet,
        BetGameSelfBetController bets,
        BetGameTableProxy table,
        BetGameSocketIOProxy? door
    )
    {
        // Five chips at a step of 78 around 68 reach from -88 to 224, between the amounts on the
        // left and the buttons at 326.
        var chips = ChipRow(bar, 68, 78);
        entry.gameBetList.To(chips, static (g, values) => g.SetBetCoinGroup(values));
        chips._ConvertConditionIndexEvent.To(clicks, static (c, index, condition) => c.ConvertConditionIndexEvent(index, condition));
        var same = bar.Button("table.same", Tone.Blue, 326, 20, 112, 40, 17);
        // The press only asks bets. The click is passed on to clicks when bets raises OnSameBet in
        // turn, so bets can hold it back.
        same.OnClick.To(bets, static b => b.AskSameBet());
        bets.OnSameBet.To(clicks, static c => c.SameBetClickEvent());
        // The flag is tied ahead of the check of the special buttons; keep them in this order, as
        // the check may depend on it.
        bet.OnSameBetSuccessEvent.To(bets, static b => b.IsUseSameBet = true);
        bet.OnSameBetSuccessEvent.To(bets, static b => b.CheckSpecialBtn());
        bets._SameBetActive.To(same, static (b, may) => b.Usable = may);
        var undo = bar.Button("table.clear", Tone.Violet, 326, -22, 112, 40, 17);
        undo.OnClick.To(clicks, static c => c.ClearBetClickEvent());
        // Whoever takes his chips back wants none to be put down by themselves.
        undo.OnClick.To(AutoRounds.Stop);
        bets._ClearBtnActive.To(undo, static (b, may) => b.Usable = may);
        // Locks or frees the chips together. Repeat asks clicks for this when a series starts and
        // when it stops.
        clicks.OnButtonGroupEvent.To(chips, static (g, may) => g.ButtonCoinGroupEnabled(may));
        // Has to run before Ready, which fetches the BetAutoButton from the bar without a check
        // for null.
        Repeat(bar, clicks, bets, table, door);
        Ready(bar, clicks, bet, table, door);
    }

    /// <summary>
    /// Read anew at each use, so that a request carries the status at the time it is sent, not the
    /// one at the time of building.
    /// </summary>
    static string StatusNow => $"{BetGameTableProxy.Instance.Status}";

    /// <summary>What a press means where the table is asked by commands, and where it has a line of its own.</summary>
    public static ZelkPlusBetModuleProxy Join(
        SceneObject rules,
        BetGameBet bet,
        BetGameGetTableHistory history,
        RpcRequester requester,
        BetGameSocketIOProxy? door,
        int places
    )
    {
        var (ready, clear) = (
            rules.Add(new BetGameReady { RpcRequester = requester }),
            rules.Add(new BetGameClearBet { RpcRequester = requester })
        );
        // Repeat gives the same requester again and again, so the pool has as many entries as
        // there are places, but they all share one object.
        var (says, order) = (
            rules.Add(new BetGameCannedMsg { RpcRequester = requester, RpcRequesterPool = [.. Enumerable.Repeat(requester, places)] }),
            rules.Add(new BetGameDebugProxy { RpcRequester = requester })
        );
        // One component stands behind all three ready roles. BetReady.IsBusy therefore also tells
        // of a request to take the readiness back.
        var clicks = rules.Add(
            new ZelkPlusBetModuleProxy
            {
                Says = says,
                BetReady = ready,
                BetCancelReady = ready,
                BetStatusReady = ready,
            }
        );
        clicks.OnSameBetClickEvent.To(bet, static b => b.UsePreBetChipList());
        clicks.OnClearBetClickEvent.To(bet, b => b.Clear(clear));
        clicks.OnAutoBetClickEvent.To(bet, static b => b.UseAutoBet());
        // The sending is handed to AfterAll as a callback, and StatusNow is evaluated only when
        // that callback runs.
        clicks.OnBetReadyClickEvent.To(bet, b => b.AfterAll(() => clicks.SendBetReady(StatusNow)));
        clicks.OnBetCancelReadyClickEvent.To(bet, b => b.AfterAll(() => clicks.SendBetCancelReady(StatusNow)));
        // Who sits alone need not wait with a bet that is repeated by itself.
        bet.OnAutoBetSuccessEvent.To(ready, static r => r.CheckSinglePlayerReady());
        clicks.OnCannedEmojiMsgEvent.To(says, static (s, emoji) => s.SendCannedEmojiMsg(emoji));
        clicks.OnCannedTextMsgEvent.To(says, static (s, words) => s.SendCannedTextMsg(words));
        // Gold and chips arrive separately, so each hands over a purse with nothing but its own
        // key.
        clicks.OnGoldEvent.To(static gold => PlayerProxy.Instance.TakePurse(new() { ["gold"] = gold }));
        clicks.OnChipEvent.To(static chip => PlayerProxy.Instance.TakePurse(new() { ["chip"] = chip }));
        // What has been drawn, and what developers order, is asked of every table in the same way.
        foreach (var asked in (SceneEvent[])[clicks.OnGameHistroyEvent, clicks.OnSocketIOGameHistroyEvent])
            asked.To(history, static h => h.GameBetGetTableHistory());
        foreach (var ordered in (GameToolBetKeyEvent[])[clicks.OnGameDebugEvent, clicks.OnSocketIOGameDebugEvent])
            ordered.To(order, static (o, key) => o.GameDeug(key));
        // Without a line the commands above are enough, and of the line's events only history and
        // debug have been tied.
        if (door is null)
            return clicks;
        clicks.OnSocketIOGameDebugEvent.To(door, static (d, key) => d.SocketBetGameDebug(key));
        clicks.OnSocketIOSameBetClickEvent.To(door, static d => d.UsePreBetChipList());
        clicks.OnSocketIOClearBetClickEvent.To(door, static d => d.SendDataSocketIOKey("clear_bet"));
        clicks.OnSocketIOAutoBetClickEvent.To(door, static d => d.AutoBetChipList());
        // Being ready and taking it back are the same message to the table; only the cancel flag
        // differs.
        clicks.OnSocketIOBetReadyClickEvent.To(door, static d => d.SendData("ready", new() { ["cancel"] = false }));
        clicks.OnSocketIOBetCancelReadyClickEvent.To(door, static d => d.SendData("ready", new() { ["cancel"] = true }));
        clicks.OnSocketIOCannedEmojiMsgEvent.To(door, static (d, emoji) => d.SendCannedEmojiMsg(emoji));
        clicks.OnSocketIOCannedTextMsgEvent.To(door, static (d, words) => d.SendCannedTextMsg(words));
        return clicks;
    }

    /// <summary>
    /// The counter is made once, when the event is tied, and runs to each value that comes later.
    /// </summary>
    public static void To(this Label label, DoubleEvent told) =>
        told.To(label.Counted(0.4f), static (counter, value) => counter.PlayUp(value));

    /// <summary>
    /// The key serves twice: as the name of the box, by which Build finds it again to hang the
    /// least bet below, and as the key of its caption. What is returned is the label of the value,
    /// not the box.
    /// </summary>
    public static Label Amount(SceneObject bar, string key, float x, float width, TextStyle style)
    {
        var box = bar.Child(key).At(x, 0, width, 72);
        box.Draw(Look.Well);
        box.Child("Name").At(0, 21, width - 12, 20).Write("", Styles.Small.Sized(13)).Speak(key);
        return box.Child("Value").At(0, -9, width - 14, 38).Write("0", style);
    }

    /// <summary>The stakes of this round again and again; the button tells how often still.</summary>
    static void Repeat(
        SceneObject bar,
        ZelkPlusBetModuleProxy clicks,
        BetGameSelfBetController bets,
        BetGameTableProxy table,
        BetGameSocketIOProxy? door
    )
    {
        var auto = bar.Add(new BetAutoButton());
        var button = bar.Button("slot.auto", Tone.Green, 444, 20, 112, 40, 17);
        bets.IsAutoBetControl = true;
        // While a series runs the button stays usable even if may is false, since the same button
        // is needed to stop it.
        bets._AutoBtnActive.To(button, (b, may) => b.Usable = may || auto.isInAutoSpinState);
        var again = new Emphasis();
        button.OnClick.To(() =>
        {
            // A running series is stopped first of all. Otherwise a press starts one only when the
            // emphasis begun by the last stop is over, so a hasty second press does not start it
            // again.
            if (auto.isInAutoSpinState)
                auto.Stop();
            else if (!again.GoesOn)
                auto.StartAutoBet();
        });
        auto._OnStopAutoSpin.To(again.Begin);
        auto._OnStartAutoSpin.To(auto, static a => a.CheckAutoBet("autobetstart"));
        auto._OnStopAutoSpin.To(auto, static a => a.AutoBetStop());
        // Stakes that are repeated need no other chips.
        auto._OnStartAutoSpin.To(clicks, static c => c.ButtonGroupEvent(false));
        auto._OnStopAutoSpin.To(clicks, static c => c.ButtonGroupEvent(true));
        // The next bets are his own.
        auto._OnStopAutoSpin.To(() => door?.IsUseAutoBet = false);
        auto._OnAutoBetBet.To(clicks, static c => c.AutoBetClickEvent());
        // Seven rounds left read "⏹ 7"; at 0 the usual caption returns.
        auto._OnCurrentCount.To(button.TextOf(), static (label, left) => label.Text = left > 0 ? $"⏹ {left}" : Wording.Of("slot.auto"));
        // The bets of the first round without one are his own again, and he hears why.
        var isOver = false;
        // Becomes true when the count falls below 1 while the series still runs, and further zeros
        // keep it so. A count of 1 or more clears it, and a zero without a series sets nothing.
        auto._OnCurrentCount.To(left => isOver = left < 1 && (isOver || auto.isInAutoSpinState));
        var open = table.TableStatusEvents[TableStatus.bet];
        open.EnterEvent.To(() =>
        {
            if (isOver)
                WindowManager.Instance.PromptAlsoLater(Wording.Format("a133.table", BetAutoButton.Rounds));
            // Cleared at every opening of the bets, so the end of a series is told once.
            isOver = false;
        });
        // The same check as at the start of a series, now with the name of the status, each time
        // bets open.
        open.EnterEvent.To(auto, static a => a.CheckAutoBet($"{TableStatus.bet}"));
    }

    /// <summary>
    /// Lets the player say that he is done betting, and take it back. The caption and the next
    /// press follow isReady, which a table with a line sets by its answer; isTold follows the
    /// request at once.
    /// </summary>
    static void Ready(SceneObject bar, ZelkPlusBetModuleProxy clicks, BetGameBet bet, BetGameTableProxy table, BetGameSocketIOProxy? door)
    {
        // What the table has answered, and what it was told last.
        var (isReady, isTold) = (false, false);
        var button = bar.Button("table.ready", Tone.Gold, 444, -22, 112, 40, 17);
        button.Key = Key.Space;
        button.OnClick.To(() => Tell(!isReady));
        (door?.OnAutoBetReady ?? bet.OnAutoBetReady).To(() => Tell(true));
        door?.OnReady.To(Mark);
        // A failure undoes what was asked: a failed true leaves both flags false, a failed false
        // leaves both true.
        clicks.BetReady.OnFail.To(isSo => Mark(isTold = !isSo));
        // Whoever bets by hand again may need his time.
        var auto = bar.Get<BetAutoButton>()!;
        auto._OnStopAutoSpin.To(() =>
        {
            if (isTold && table.Status == TableStatus.bet)
                auto.Run(TakeBack());
        });
        button.Usable = false;
        var open = table.TableStatusEvents[TableStatus.bet];
        // Each round begins with nobody ready, so both flags are cleared together before the next
        // press.
        open.EnterEvent.To(() => Mark(isTold = false));
        open.EnterEvent.To(button, static b => b.Usable = true);
        open.ExitEvent.To(button, static b => b.Usable = false);

        void Tell(bool isSo)
        {
            // A press during an open request is dropped, not queued; TakeBack waits for this
            // reason.
            if (clicks.BetReady.IsBusy)
                return;
            // Set before the request goes out, so that a failure reported at once is not
            // overwritten afterwards.
            isTold = isSo;
            if (isSo)
                clicks.BetReadyClickEvent();
            else
                clicks.BetCancelReadyClickEvent();
            // Where the table has its own line, it answers.
            if (door is null)
                Mark(isSo);
        }

        // He may have said so a moment ago.
        IEnumerator<Wait> TakeBack()
        {
            yield return Wait.Until(() => !clicks.BetReady.IsBusy);
            // Asked again after the wait, as the request may have failed or the bets may have
            // closed meanwhile.
            if (isTold && table.Status == TableStatus.bet)
                Tell(false);
        }

        void Mark(bool isSo)
        {
            // The caption offers the opposite of the state: whoever is ready reads
            // "table.notReady".
            isReady = isSo;
            button.TextOf().Text = Wording.Of(isSo ? "table.notReady" : "table.ready");
        }
    }
}
