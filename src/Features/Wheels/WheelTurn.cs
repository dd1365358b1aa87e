/// <summary>A turn from the press on the hub to the prize.</summary>
static class WheelTurn
{
    /// <summary>
    /// Seconds that the winning light and the sound have to themselves before Show opens the hub
    /// again.
    /// </summary>
    const float Shown = 1.1f;

    /// <summary>
    /// The light fades from 0.45 up to 1 and back to 0.45, so the end of the loop meets its
    /// beginning without a jump.
    /// </summary>
    static readonly Controller Shining = new Controller().State(
        "Shine",
        new Clip(0.8f, loops: true).Move(Motions.Fade(0.45f, 1), length: 0.4f).Move(Motions.Fade(1, 0.45f), 0.4f)
    );

    /// <summary>
    /// Only ties the parts together; from then on events carry a turn: the roll starts the spin,
    /// the answer turns the roller, its stop lets the wheel win the prize, and Show ends the turn.
    /// </summary>
    public static void Build(ScenePlaces places, PaintedWheel wheel, LuckyWheelManager wheels, WheelChoice choice, WheelBoard board)
    {
        var (spin, wager, roller) = (choice.Spin, choice.Wager, wheel.Roller);
        // Place 0 holds the light for one won field, place 1 that for two, which is why Show takes
        // 1 from the frame it reads.
        SceneObject[] lights =
        [
            .. Enumerable
                .Range(1, 2)
                .Select(fields =>
                {
                    var light = wheel.Owner.Child($"Won {fields}").At(0, 0, wheel.Radius * 2, wheel.Radius * 2);
                    light.Draw(WheelLook.Won(fields, LuckyWheelScene.Places));
                    light.Add(new StateMachine { Controller = Shining });
                    light.Active = false;
                    return light;
                }),
        ];
        var hub = wheel.AddHub(150, out var cost);
        choice.FreeTurns._OnType.To(cost, static (label, diamonds) => label.Text = $"💎 {diamonds}");
        // With none left the label is not touched and keeps the text it had.
        choice.FreeTurns._OnRemaind.To(cost, static (label, left) =>
        {
            if (left > 0)
                label.Text = Wording.Format("wheel.free", left);
        });
        hub.OnClick.To(wager, static w => w.RollButtonClick());

        // Shared by the local functions below: Open writes it, and the purse asks for it.
        var isTurning = false;
        wager._OnRoll.To(spin, static s => s.StartSpin());
        wager._OnRoll.To(spin, static s => s.SpinRequest());
        wager._notEnoughTicket.To(places.Managers.Caller, static c => c.OpenBuyChip());
        spin._OnStartSpin.To(() => Open(false));
        // The purse is given a question and not a value, so it sees when Open(true) ends the turn.
        spin._OnStartSpin.To(() => PlayerProxy.Instance.HoldPurse(() => isTurning));
        wheels._OnChangeStart.To(HideLights);
        // The wheel that comes stands still, with its first field on top.
        wheels._OnChangeStart.To(hub, static h => h.Enabled = false);
        wheels._OnChangeEnd.To(hub, static h => h.Enabled = true);
        spin._OnWinIndex.To(wheels, static (w, index) => w.SetPrizeIndex(index));
        spin._SetOnBoard.To(board.Manager, static (b, prize, time) => b.SetNewRecordData(prize, time));
        spin._winPlay.To(roller, static r => r.Roll());
        spin._success.To(choice.ShowFreeTurns);
        spin._OnDiamond.To(static diamonds => PlayerProxy.Instance.TakePurse("diamond", diamonds));
        spin._OnChip.To(static chips => PlayerProxy.Instance.TakePurse("chip", chips));
        spin._OnGold.To(static gold => PlayerProxy.Instance.TakePurse("gold", gold));
        spin._OnBackToLobby.To(places.Managers.Caller, static c => c.OnOpenLobby());
        spin.OnFailed.To(wager, static w => w.GiveBack());
        // A turn whose answer was lost may have been paid for.
        spin.OnFailed.To(places.Managers.Starter, static s => s.GetUserData());
        // After a failure Show does not run, so the hub has to be opened here or it would stay
        // disabled.
        spin.OnFailed.To(() => Open(true));

        roller._OnStop.To(roller, static r => r.RollBack());
        roller._OnStop.To(wheels, static w => w.WinPrize());
        var gift = new WheelGift(places.Scene);
        // The name goes two ways: to the gift, which shows it at the end, and to UnseenPrize,
        // which holds it until Show forgets it.
        foreach (var named in (StringEvent[])[spin._winReal, spin._winTreasure])
        {
            named.To(gift, static (g, name) => g.SetName(name));
            named.To(UnseenPrize.Keep);
        }

        foreach (var money in (DoubleEvent[])[spin._winChip, spin._winGold])
            money.To(static amount => UnseenPrize.Keep(Wording.Format("wheel.amount", amount)));
        // Whichever of the three events comes, the same steps run; only the amount differs.
        foreach (var won in (DoubleEvent[])[wheels._getPrize, wheels._getPrizeGold, wheels._getPrizeEntity])
            won.To(wheels, (w, amount) => w.Run(Show(amount)));

        IEnumerator<Wait> Show(double amount)
        {
            UnseenPrize.Forget();
            var isGreat = wheels._animator.GetInt("Reward") == 1;
            // TargetFrame has to be 1 or 2 here: 1 lights the first light, 2 the second.
            lights[wheels._animator.GetInt("TargetFrame") - 1].Active = true;
            wheel.Voice.PlayOnce(isGreat ? WheelSounds.WonMuch : WheelSounds.Won);
            if (isGreat)
                EffectPool.Instance.GetEffect(Effects.Confetti, wheel.Owner, places.Scene).Play();
            if (isGreat)
                board.Movement.Trigger("Insert");
            // An amount above 0 is money and flies from the hub at once; with 0 or less the prize
            // is a thing, shown by its title after the wait.
            if (amount > 0)
                places.Coins.Fly(hub.Owner, amount);
            yield return Wait.Seconds(Shown);
            if (amount <= 0)
                gift.Show(wheels.PrizeAt((int)wheels._index)?.title ?? "");
            spin.UpdatePlayerProperty();
            // The hub is open and isTurning is false before GoOn, so whatever that starts finds
            // the last turn closed.
            Open(true);
            choice.GoOn();
        }

        // Opening leaves the lights alone: the winning one shines on until the next turn starts or
        // the wheel changes.
        void Open(bool isOpen)
        {
            (choice.IsOpen, hub.Enabled, isTurning) = (isOpen, isOpen, !isOpen);
            if (!isOpen)
                HideLights();
        }

        void HideLights()
        {
            foreach (var light in lights)
                light.Active = false;
        }
    }
}
