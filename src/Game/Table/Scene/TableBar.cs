using System.Globalization;

namespace BetGameModule;

/// <summary>What the player bets with: chips to choose, and the buttons beside them.</summary>
static class TableBar
{
    public const float High = 92;

    /// <summary>The chips to choose from.</summary>
    public static BetGameBetCoinGroup ChipRow(SceneObject bar, float middle, float step, int count = 5)
    {
        var row = bar.Child("Chips").At(middle, 0);
        for (var i = 0; i < count; i++)
        {
            var item = row.Child($"Chip {i}").At((i - (count - 1) / 2f) * step, 0, Chips.Size, Chips.Size);
            var light = item.Child("Light").At(0, 0, 116, 116).Draw(Look.Light);
            (light.IsLight, light.Color, light.Owner.Active) = (true, Palette.Of(0xFFB52E), false);
            item.Child("Chip").Fill().Draw(Chips.Top(i));
            var text = item.Child("Text").Fill(15, 0, 15, 0).Write("", Styles.Text.Sized(17).Colored(Palette.Ink));
            var chip = item.Add(new BetGameBetItem());
            chip._ShowStringEvent.To(text, static (label, words) => label.Text = words);
            foreach (var entry in chip._ButtonEvents)
            {
                var isChosen = entry.Status == BetGameBetItem.ButtonStatus.Selected;
                entry._DoEvent.To(() =>
                {
                    item.AnchoredPosition = new Vector2(item.AnchoredPosition.X, isChosen ? 12 : 0);
                    light.Owner.Active = isChosen;
                });
            }

            var button = item.Add(new Button { Sound = TableSounds.Chip });
            button.OnClick.To(chip, static c => c.OnClickIndex());
            chip._ButtonEnabledEvent.To(button, static (b, may) => b.Usable = may);
        }

        var group = row.Add(new BetGameBetCoinGroup());
        foreach (var chip in row.FindAll<BetGameBetItem>(hiddenToo: true))
            chip._ClickIndexEvent.To(group, static (g, index) => g.ChooseIndex(index));
        return group;
    }

    public static SceneObject Build(
        SceneObject scene,
        TableTheme theme,
        BetGameEntry entry,
        BetGameBet bet,
        BetGameSelfBetController bets,
        BetGameSelfProxy own,
        BetGameTableProxy table,
        RpcRequester requester,
        BetGameSocketIOProxy? door
    )
    {
        var bar = scene.Child("Bar").Fill();
        (bar.AnchorMax, bar.Pivot) = (new Vector2(1, 0), new Vector2(0.5f, 0));
        bar.Size = new Vector2(bar.Size.X, High);
        bar.Draw(Look.Bar(theme.Palette, lineBelow: false));
        Amount(bar, "slot.bet", -330, 104, Styles.Text.Sized(22)).To(own.PlayerTotalBetEvent);
        // What comes back to the purse. What a hand has cost beside its stake is written on it.
        own.PlayerTotalWinEvent.To(Amount(bar, "slot.win", -206, 132, Styles.Golden.Sized(27)).Counted(0.4f), static (counter, win) =>
            counter.PlayUp(Math.Max(0, win))
        );
        var chips = ChipRow(bar, 68, 78);
        entry.gameBetList.To(chips, static (g, values) => g.SetBetCoinGroup(values));

        var same = bar.Button("table.same", Tone.Blue, 326, 20, 112, 40, 17);
        // A game with its own bet panel asks that one.
        same.OnClick.To(bets, static b => b.AskSameBet());
        if (theme.TakesBets)
            bets.OnSameBet.To(() =>
            {
                if (door is null)
                    bet.UsePreBetChipList();
                else
                    door.UsePreBetChipList();
            });
        bet.OnSameBetSuccessEvent.To(bets, static b => b.IsUseSameBet = true);
        bet.OnSameBetSuccessEvent.To(bets, static b => b.CheckSpecialBtn());
        bets._SameBetActive.To(same, static (b, may) => b.Usable = may);
        var clear = bar.Add(new BetGameClearBet { RpcRequester = requester });
        var undo = bar.Button("table.clear", Tone.Violet, 326, -22, 112, 40, 17);
        undo.OnClick.To(() =>
        {
            if (door is null)
                bet.Clear(clear);
            else
                door.SendDataSocketIOKey("clear_bet");
        });
        bets._ClearBtnActive.To(undo, static (b, may) => b.Usable = may);
        if (theme.RepeatsBets)
            Repeat(bar, bet, bets, table, door);
        Ready(bar, bet, table, requester, door);
        Say(scene, bar, requester, door);
        return bar;
    }

    public static void To(this Label label, DoubleEvent told) =>
        told.To(label.Counted(0.4f), static (counter, value) => counter.PlayUp(value));

    public static Label Amount(SceneObject bar, string key, float x, float width, TextStyle style)
    {
        var box = bar.Child(key).At(x, 0, width, 72);
        box.Draw(Look.Well);
        box.Child("Name").At(0, 21, width - 12, 20).Write("", Styles.Small.Sized(13)).Speak(key);
        return box.Child("Value").At(0, -9, width - 14, 38).Write("0", style);
    }

    /// <summary>The stakes of this round again and again; the button tells how often still.</summary>
    static void Repeat(SceneObject bar, BetGameBet bet, BetGameSelfBetController bets, BetGameTableProxy table, BetGameSocketIOProxy? door)
    {
        var auto = bar.Add(new BetAutoButton());
        var button = bar.Button("slot.auto", Tone.Green, 444, 20, 112, 40, 17);
        bets.IsAutoBetControl = true;
        bets._AutoBtnActive.To(button, (b, may) => b.Usable = may || auto.isInAutoSpinState);
        button.OnClick.To(() =>
        {
            if (auto.isInAutoSpinState)
                auto.Stop();
            else
                auto.StartAutoBet();
        });
        auto._OnStartAutoSpin.To(auto, static a => a.CheckAutoBet("autobetstart"));
        auto._OnStopAutoSpin.To(auto, static a => a.AutoBetStop());
        // The next bets are his own.
        auto._OnStopAutoSpin.To(() => door?.IsUseAutoBet = false);
        auto._OnAutoBetBet.To(() =>
        {
            if (door is null)
                bet.UseAutoBet();
            else
                door.AutoBetChipList();
        });
        auto._OnCurrentCount.To(button.TextOf(), static (label, left) => label.Text = left > 0 ? $"⏹ {left}" : Refusals.Text("slot.auto"));
        // The bets of the first round without one are his own again, and he hears why.
        var isOver = false;
        auto._OnCurrentCount.To(left => isOver = left < 1 && (isOver || auto.isInAutoSpinState));
        var open = table.TableStatusEvents[TableStatus.bet];
        open.EnterEvent.To(() =>
        {
            if (isOver)
                WindowManager.Instance.PromptAlsoLater(Refusals.Format("a133.table", BetAutoButton.Rounds));
            isOver = false;
        });
        open.EnterEvent.To(auto, static a => a.CheckAutoBet($"{TableStatus.bet}"));
    }

    static void Ready(SceneObject bar, BetGameBet bet, BetGameTableProxy table, RpcRequester requester, BetGameSocketIOProxy? door)
    {
        var (ready, isReady) = (bar.Add(new BetGameReady { RpcRequester = requester }), false);
        var button = bar.Button("table.ready", Tone.Gold, 444, -22, 112, 40, 17);
        button.Key = Key.Space;
        button.OnClick.To(() => Tell(!isReady));
        (door?.OnAutoBetReady ?? bet.OnAutoBetReady).To(() => Tell(true));
        // Who sits alone need not wait with a bet that is repeated by itself.
        bet.OnAutoBetSuccessEvent.To(ready, static r => r.CheckSinglePlayerReady());
        button.Usable = false;
        var open = table.TableStatusEvents[TableStatus.bet];
        open.EnterEvent.To(() => Mark(false));
        open.EnterEvent.To(button, static b => b.Usable = true);
        open.ExitEvent.To(button, static b => b.Usable = false);

        void Tell(bool isSo)
        {
            if (door is not null)
                door.SendData("ready", new() { ["cancel"] = !isSo });
            else if (ready.IsBusy)
                return;
            else
                bet.AfterAll(() => ready.GameBetReady(isSo ? "ready" : "cancelReady"));
            Mark(isSo);
        }

        void Mark(bool isSo)
        {
            isReady = isSo;
            button.TextOf().Text = Refusals.Text(isSo ? "table.notReady" : "table.ready");
        }
    }

    /// <summary>Faces and a few words for the others at the table.</summary>
    static void Say(SceneObject scene, SceneObject bar, RpcRequester requester, BetGameSocketIOProxy? door)
    {
        CannedPanel.AddTemplates(scene);
        var command = bar.Add(new BetGameCannedMsg { RpcRequester = requester });
        CannedPanel.Build(
            scene,
            new Vector2(490, -92),
            bar.IconButton("💬", 540, 0, 40),
            door is null ? command.SendCannedEmojiMsg : door.SendCannedEmojiMsg,
            door is null ? command.SendCannedTextMsg : door.SendCannedTextMsg
        );
    }
}
