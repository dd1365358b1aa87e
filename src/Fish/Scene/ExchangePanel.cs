/// <summary>Where money becomes what is shot with.</summary>
static class ExchangePanel
{
    /// <returns>The window.</returns>
    public static SceneObject Build(SceneObject scene, FishParts parts)
    {
        var dialog = Dialog.Build(scene, "fish.exchange", 640, 510);
        var panel = dialog.Panel;
        // The order of the names fixes the indices used further down: tabs[0] is chips, tabs[1] is
        // gold.
        var tabs = panel.Tabs(-244, 142, "fish.chips", "fish.gold");
        var place = panel.Child("Place").At(134, 142, 250, 34).Write("", Styles.Small.Sized(17));
        // The 134 of the gold pill is written again in the gold-only handler below, which moves
        // the pill to the middle and back. Whoever moves the pill here must change it there too.
        var (chips, gold) = (panel.Pill("🪙", -134, 86, 250), panel.Pill("🥇", 134, 86, 250));
        var well = panel.Child("Coins").At(0, 4, 330, 84);
        well.Draw(Look.Well);
        well.Emoji("🐚", -130, 0, 46);
        var coins = well.Child("Amount").Fill(70, 4, 16, 4).Write("0", Styles.Golden.Sized(40));
        var (less, more) = (panel.Button("−", Tone.Violet, -214, 4, 66, 66, 36), panel.Button("+", Tone.Violet, 214, 4, 66, 66, 36));
        var rate = panel.Child("Rate").At(0, -58, 540, 30).Write("", Styles.Small.Sized(16));
        var mixed = panel.Child("Mixed").At(0, -100, 560, 52).Write("", Styles.Reading.Sized(16).Colored(Palette.PaleGold));

        // It can only be made now, since it takes the two tabs and the coin label, which have to
        // exist first. The same label is also written by the _OnFishCoins handler below.
        var exchange = scene.Add(
            new ExchangeCoinManager
            {
                _toggleChip = tabs[0],
                _toggleGold = tabs[1],
                _inputGold = coins,
            }
        );
        // "N0" groups the digits by the current culture and drops decimals, so 1234567 reads
        // 1,234,567 in English.
        exchange._OnChips.To(chips, static (label, value) => label.Text = value.ToString("N0"));
        exchange._OnGolds.To(gold, static (label, value) => label.Text = value.ToString("N0"));
        exchange._OnFishCoins.To(coins, static (label, value) => label.Text = value.ToString("N0"));
        // Most cannons are loaded with one kind of money.
        exchange._TableIdEvent.To(mixed, static (label, _) => label.Text = "");
        // The table is read when the seat number arrives, not while the window is built, so the
        // lambda has to hold on to parts.
        exchange._SeatNumberEvent.To(place, (label, seat) => label.Text = SeatTexts.OfFish(parts.Machine.TableId, seat));
        exchange._OnPromptFishCoins.To(mixed, (label, held) =>
        {
            // Read anew at each prompt, so the two shares shown belong to the same moment as the
            // total.
            var info = exchange._exchangeInfo;
            label.Text = Wording.Format("fish.mixed", $"{held:N0}", $"{info.chipInFishCoins:N0}", $"{info.goldInFishCoins:N0}");
        });
        // The cannon goes on with what it was loaded from, but some machines take gold only.
        exchange._OnInputTypeChip.To(parts.Machine, m => tabs[m._fishMachineInfo.isGoldLimitedRoom ? 1 : 0].IsOn = true);
        // Needs no look at the room, unlike the chip case above, because the gold tab is not
        // hidden for gold-only machines.
        exchange._OnInputTypeGold.To(tabs[1], static tab => tab.IsOn = true);
        var info = scene.Add(new FishMachineInfoProxy());
        // The machine's info takes a detour: it goes into the proxy, and the proxy's two events
        // then set up the tabs and pills below.
        parts.Machine._FishMachineInfoEvent.To(info, static (i, machine) => i.SetFishMachineInfo(machine));
        // One handler serves both events, because it sets the whole state from the value it is
        // given. True hides the chip tab and chip pill and puts the gold pill at x = 0. False
        // brings them back and returns the pill to 134, so a change of machine in either direction
        // leaves nothing behind.
        foreach (var told in (BoolEvent[])[info._isGoldLimitedRoomTrue, info.isGoldLimitedRoomFalse])
            told.To(isGoldOnly =>
            {
                // The labels are what Pill returned. The pill itself is the parent of the label's
                // object, and hiding only the label would leave its frame standing.
                var (chipPill, goldPill) = (chips.Owner.Parent!, gold.Owner.Parent!);
                tabs[0].Owner.Active = chipPill.Active = !isGoldOnly;
                goldPill.AnchoredPosition = new Vector2(isGoldOnly ? 0 : 134, goldPill.AnchoredPosition.Y);
            });
        exchange._RatioEvent.To(rate, static (label, ratio) => label.Text = Wording.Format("fish.rate", ratio));
        exchange._OnIncBtnActive.To(more, static (button, isUsable) => button.Usable = isUsable);
        exchange._OnDesBtnActive.To(less, static (button, isUsable) => button.Usable = isUsable);
        less.OnClick.To(exchange, static e => e.ClickDescreaseExchangeFishCoins());
        more.OnClick.To(exchange, static e => e.ClickIncreaseExchangeFishCoins());
        tabs[0].OnClick.To(exchange, static e => e.ClickCoinEvent());
        tabs[1].OnClick.To(exchange, static e => e.ClickGoldEvent());
        // What had been chosen goes back to where it came from.
        foreach (var tab in tabs)
            tab.OnClick.To(exchange, static e =>
            {
                (e.TmpGold, e.TmpChip) = (e._exchangeInfo.settleGold, e._exchangeInfo.settleChip);
                // Both checks run after the two amounts have been put back to the settled ones, so
                // the buttons and the default are worked out from those and not from what was
                // picked under the other tab.
                e.CheckButtonActive();
                e.CheckDefaultValue();
            });
        panel.Button("slot.max", Tone.Indigo, -140, -170, 190, 62).OnClick.To(exchange, static e => e.ExchangeAll());
        panel.Button("fish.take", Tone.Green, 120, -170, 280, 66).OnClick.To(exchange, static e => e.ExchangeFishCoin());
        // The answer comes when it can. Who has turned to something else meanwhile is not interrupted.
        exchange._OnShowPanel.To(DialogInTurn.Build(dialog, dialog.Open), static (turn, _) => turn.Take());
        exchange._OnClosePanel.To(dialog, static (d, _) => d.Close());
        // Only the kind and the amount go to the machine here. How it went is learnt from the
        // "exc_fishCoins" handlers at the end of this method.
        exchange._OnExchange.To(parts.Machine, static (m, type, amount) => m.ExchangeFishCoin(type, amount));
        exchange._OnScoreExchangeSuccess.To(exchange, static (e, _) => e.ExchangePanelShow(false));
        exchange._OnScoreExchangeSuccess.To(exchange, static (e, _) => e.ExchangePanelClose());
        dialog.AddClose().OnClick.To(exchange, static e => e.ExchangePanelClose());

        parts.Machine._OnExchangeFinish.To(parts.Players, static p => p.OwnSeat.ExchangeCoinTipShowEvent(false));
        // Three events lead to ExchangePanelOpen: this one from the machine and the next two from
        // the players. The window itself appears only once _OnShowPanel is raised, and then in its
        // turn.
        parts.Machine._OnExchangerCoins.To(exchange, static e => e.ExchangePanelOpen());
        parts.Players._OnExchangeCoinOpen.To(exchange, static e => e.ExchangePanelOpen());
        parts.Players._OnSelfOutOfCoinEvent.To(exchange, e =>
        {
            // Running out of coins while the window is already up must not start the opening again
            // under the player's hands.
            if (!dialog.Owner.Active)
                e.ExchangePanelOpen();
        });
        // His coins have changed since he was shown them.
        parts.Socket.On("exc_fishCoins")._OnReceiveError.To(exchange, static (e, _) => e.ExchangePanelOpen());
        parts.Socket.On("assets_preview")._OnDicReceiveData.To(exchange, static (e, reply) => e.ReceiveCheckCreditAccounting(reply));
        // A good reply goes to two listeners: the machine takes in the result, and the panel gets
        // it as well, whose success event then closes the window.
        parts.Socket.On("exc_fishCoins")._OnDicReceiveData.To(parts.Machine, static (m, reply) => m.ExchangeFishCoinResult(reply));
        parts.Socket.On("exc_fishCoins")._OnDicReceiveData.To(exchange, static (e, reply) => e.ExchangeFishCoinResultSuccess(reply));
        return dialog.Owner;
    }
}
