using BetModule;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>What the player bets with at the races. While bets are made by themselves, a word stands in the place of his chips.</summary>
static class RaceBar
{
    const int Last = 5;

    public static PlatformUIController Build(TableParts parts)
    {
        var (bar, values) = (parts.Bar, parts.Sheet.Chips);
        var (row, hand, automatic) = (
            bar.Child("Chips").At(68, 0),
            bar.Child("By hand").At(326, 0, 112, 84),
            bar.Child("By itself").At(130, 0, 500, 66)
        );
        automatic.Draw(Look.Well);
        automatic.Child("Words").Fill(20, 6, 20, 6).Write("", Styles.Text.Sized(18) with { Wrap = true }).Speak("race.autoAbout");
        var chips = values.Select((_, kind) => Chips.Choice(row, kind, (kind - (values.Length - 1) / 2f) * 78)).ToArray();
        var choice = bar.Add(
            new PlatformUIController
            {
                UIBetButton = Array.ConvertAll(chips, static chip => chip.Item),
                Marks = Array.ConvertAll(chips, static chip => chip.Light),
                SwitchGroup = [row, automatic, hand],
                Short = RaceChips.Short,
            }
        );
        foreach (var (item, _, _) in chips)
            item.Add(new Button { Sound = TableSounds.Chip }).OnClick.To(choice, c => c.BetScoreSelect(item));
        choice.BetSelectValueOutput.To(value =>
        {
            foreach (var (item, light, _) in chips)
                item.AnchoredPosition = new Vector2(item.AnchoredPosition.X, light.Active ? 12 : 0);
            // Every table begins with the chip that the player had at the last.
            PlayerProxy.Instance.BetGameSubLevel = Array.IndexOf(choice.BetValueArr, value);
            parts.Own.PlayerBet = value;
        });
        choice.RoundBetCountEvent.To(parts.Own, static (own, bet) => own.PlayerTotalBet = bet);
        choice.WinCountEvent.To(parts.Own, static (own, win) => own.PlayerTotalWin = win);
        automatic.Active = false;
        return choice;
    }

    /// <summary>The hall's chips, with the one that was chosen last.</summary>
    public static void Offer(PlatformUIController choice, BetGameSelfProxy own, int[] values)
    {
        var last = Math.Clamp(PlayerProxy.Instance.BetGameSubLevel, 0, choice.UIBetButton.Length - 1);
        own.GameBetList = Array.ConvertAll(values, static value => (double)value);
        choice.SetUIBetButton(values);
        choice.BetScoreSelect(choice.UIBetButton[last]);
    }

    /// <summary>The bets of the last race: a tap makes them once more, and who holds the button down has them in every race.</summary>
    public static void AddSame(PlatformUIController choice, AutoBetController auto, RoomProxy room)
    {
        var same = choice.SwitchGroup[2].Button("table.same", Tone.Blue, 0, 20, 112, 40, 17);
        var press = same.Owner.Add(new ButtonLongPress());
        var touch = same.Owner.Add(new TouchEvents());
        touch.OnDown.To(press, static (p, _) => p.OnPointerDown());
        touch.OnUp.To(press, static (p, _) => p.OnPointerUp());
        touch.OnExit.To(press, static p => p.OnPointerExit());
        room._OnStatus.To(press, static (p, status) => p.CheckTableStatus(status));
        press.OnClick.To(auto, static a => a.AutoBet());
        press.OnLongClick.To(auto, static a => a.SetContinueAutoBet(true));
        // What he has bet in this race already is what will be repeated.
        press.OnLongClick.To(auto, static a =>
        {
            if (BetGameProxy.Instance.SelfPlayerInfo()?.Bet.Sum() == 0)
                a.AutoBet();
        });
        touch.OnDown.To(auto, (a, _) =>
        {
            if (a.ContinuousAutoBet && !press.LongPress)
                a.SetContinueAutoBet(false);
        });
        foreach (var state in auto._OnStateEvents)
        {
            var isOn = state.Status == AutoBetController.eAutoBetController.on;
            state.OnLayout.To(press, p => p.LongPressSet(isOn));
            state.OnLayout.To(same.TextOf(), label => label.Text = $"{(isOn ? "🔁 " : "")}{Wording.Of("table.same")}");
            // The tap that ends it makes no bets.
            if (!isOn)
                state.OnLayout.To(same, static b => b.Usable = false);
        }

        auto._OnCheckContinuousBeEvent.To(same, (b, hasBets) => b.Usable = hasBets || auto.ContinuousAutoBet);
        // Once in a race. But who has it in every race can end that at any time.
        auto._OnBetEvent.To(same, (b, _) => b.Usable = auto.ContinuousAutoBet);
        room._OnStatus.To(status =>
        {
            if (status != $"{BetModule.TableStatus.bet}")
                same.Usable = auto.ContinuousAutoBet;
        });
        same.Usable = false;
        // Whoever plays by the keys can't hold it.
        var isTouched = false;
        touch.OnDown.To(_ => isTouched = true);
        touch.OnExit.To(() => isTouched = false);
        same.OnClick.To(auto, a =>
        {
            if (!isTouched)
                a.AutoBet();
            isTouched = false;
        });
    }

    public static void AddClear(PlatformUIController choice, AutoBetController auto, GameBetBetProxy call, BetGameClearBet clear)
    {
        var undo = choice.SwitchGroup[2].Button("table.clear", Tone.Violet, 0, -22, 112, 40, 17);
        undo.OnClick.To(call, c => c.Clear(clear));
        // Nor does he want them again in the next race.
        undo.OnClick.To(auto, static a =>
        {
            if (a.ContinuousAutoBet)
                a.SetContinueAutoBet(false);
        });
        choice.OnClearButtonEvent.To(undo, static (b, may) => b.Usable = may);
        // Whoever has taken all back can repeat the last race's bets once more.
        clear.OnClearBet.To(auto, static a => a.CanAutoBet = true);
        clear.OnClearBet.To(auto, static a => a.CheckContinueBetLayout());
        undo.Usable = false;
    }

    /// <summary>The player needs no more time, or wants it back.</summary>
    public static PlatformReadyHandle AddReady(TableParts parts, RoomProxy room, GameBetBetProxy call, BetGameDebugProxy declares)
    {
        var (ready, cancel) = (
            parts.Bar.Button("table.ready", Tone.Gold, 444, -22, 112, 40, 17),
            parts.Bar.Button("table.notReady", Tone.Gold, 444, -22, 112, 40, 17)
        );
        ready.Key = cancel.Key = Key.Space;
        var handle = ready.Owner.Add(new PlatformReadyHandle { SecondButton = cancel.Owner });
        ready.OnClick.To(handle, static h => h.SendBetReady());
        cancel.OnClick.To(handle, static h => h.SendBetCancelReady());
        handle.OnSendBetReadyEvent.To(ready, static b => b.Usable = false);
        handle.OnSendBetReadyEvent.To(call, c => c.AfterAll(declares.GameReady));
        handle.OnSendBetCancelEvent.To(cancel, static b => b.Usable = false);
        handle.OnSendBetCancelEvent.To(declares, static d => d.GameCancelReady());
        declares.OnFail.To(handle, static h => h.CheckButtonEnable());
        room._OnReady.To(uid => Hear(uid, true));
        room._OnCancelReady.To(uid => Hear(uid, false));
        // Each race begins with everybody undecided.
        room._OnStatus.To(status =>
        {
            handle.Initialization();
            ready.Usable = false;
            if (status == $"{BetModule.TableStatus.bet}")
                handle.CheckButtonEnable();
        });
        handle.Initialization();
        ready.Usable = false;
        return handle;

        void Hear(string uid, bool isReady)
        {
            if (uid != PlayerProxy.Instance.Id)
                return;
            handle.PlayerReadyStateCheck(isReady);
            handle.CheckButtonEnable();
        }
    }

    /// <summary>The seconds that are left. The last of them are larger, and red.</summary>
    public static void AddClock(
        TableParts parts,
        (SceneObject Item, Label Seconds, Image Ring) clock,
        RoomProxy room,
        VantrossaBetController board
    )
    {
        var (item, seconds, ring) = clock;
        var timer = item.Add(
            new CountDownTimer
            {
                _timerText = seconds,
                ChangeTextEffect = true,
                ReciprocalTime = Last,
                TextColor = Palette.Of(0xFF7A66),
            }
        );
        var whole = 1;
        room._OnCountTimes.To(left =>
        {
            whole = Math.Max(left, parts.Table.MaxCountTimes);
            seconds.Text = left > 0 ? $"{left}" : "";
            timer.TimeReset(left);
            Turn();
        });
        timer._OnTimer.To(Turn);
        timer._OnTimer.To(board, b =>
        {
            if (room.Status == $"{BetModule.TableStatus.bet}" && Left() is > 0 and var left)
                b.playTimeAudio(left);
        });
        timer._OnStop.To(seconds, static label => label.Text = "");
        timer._OnStop.To(parts.Info, static i => i.Expect());

        int Left() => int.TryParse(seconds.Text, out var left) ? left : 0;

        void Turn() => ring.FillAmount = (float)Left() / Math.Max(1, whole);
    }

    /// <summary>On the cloth stands in which hall one plays.</summary>
    public static TJTime AddSign(TableParts parts)
    {
        var item = parts.Stage.Child("Hall").At(0, -180, 320, 38);
        var sign = item.Add(
            new TJTime { title = item.Add(new Image()), titleSprites = [.. Rooms.All.Select(static room => RaceLook.Hall(room.Number))] }
        );
        var name = item.Child("Name").Fill(52, 0, 52, 0).Write("", Styles.Golden.Sized(21));
        parts.Managers.Starter.OnStart.To(name, static label =>
            label.Text = HallTypeController.GetHallType(BetGameProxy.Instance.GameRoomID)
        );
        return sign;
    }
}
