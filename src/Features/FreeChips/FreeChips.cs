/*
 * Builds the lobby's entrance to the free chips and joins four components on one item by events. A
 * press goes to the meter, which either lets LobbyCollectCoin ask the server or, when the lucky
 * coins are next, has the timer choose between a refusal and their window. A successful answer,
 * also one to the rescue, ends in ShowUI, whose _CountDownTimer event hands seconds and counts to
 * timer and meter; the counts must therefore be stored before ShowUI runs. Once the time is up,
 * the entrance shows that chips are due.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>The lobby's free chips: five lamps, a clock, and the lucky coins when all lamps are lit.</summary>
public static class FreeChips
{
    const int Lamps = 5;

    /// <summary>
    /// The flag is part of the name, so the lit and the dark lamp are kept apart.
    /// </summary>
    static Sprite Lamp(bool isLit) => Look.Get($"collect lamp {isLit}", () => new Sprite(16, 16, canvas =>
            {
                if (isLit)
                    canvas.Glow(SKRect.Create(3, 3, 10, 10), 5, Palette.Gold, 4);
                canvas.FillDown(
                    SKRect.Create(3, 3, 10, 10),
                    5,
                    isLit ? SKColors.White : Palette.Of(0x4A3A6A),
                    isLit ? Palette.Of(0xFFB400) : Palette.Of(0x1C1030)
                );
                canvas.Line(SKRect.Create(3, 3, 10, 10), 5, isLit ? Palette.PaleGold : Palette.Of(0x8A7AB0), 1.2f);
            }) { Margin = 4 });

    public static void Build(ScenePlaces places)
    {
        var (managers, scene) = (places.Managers, places.Scene);
        var entrance = places.Foot!.Hang("🪙", "chips.collect", tone: Tone.Gold);
        var item = entrance.Owner;
        var lamps = item.Child("Lamps").At(0, 0, Lamps * 15, 16);
        // Lamps are 16 wide and overlap by 1, so each stands 15 after the last.
        lamps.Add(new RowLayout { Spacing = new(-1, 0), Across = Align.Middle });
        ImageControl[] lights =
        [
            .. Enumerable
                .Range(0, Lamps)
                .Select(_ =>
                {
                    var light = lamps.Child("Lamp").At(0, 0, 16, 16).Draw(Lamp(false));
                    // ShowUI chooses by index, so the dark lamp must come first: after 2 collects,
                    // lamps 0 and 1 get index 1 and the other three get 0.
                    return light.Owner.Add(new ImageControl { TargetItem = light, ImageSample = [Lamp(false), Lamp(true)] });
                }),
        ];

        // The clock comes and goes. Its room stays, and with it whatever hangs beside.
        var clock = entrance.Note.Owner.Parent!;
        clock.SetParent(item.Child("Clock").At(0, 0, clock.Size.X, clock.Size.Y), keepPlace: false);
        clock.AnchoredPosition = Vector2.Zero;

        var collect = item.Add(
            new LobbyCollectCoin
            {
                _RpcRequester = managers.Requester,
                _CollectBtn = entrance.Button,
                CollectBrightImage = lights,
                _CollectChipStartPos = item,
            }
        );
        var timer = item.Add(new LuckyCoinTimer());
        var meter = item.Add(new LobbyLuckyCoinManager());
        var rescue = item.Add(new LobbyLuckyCoinRequest { _rpcRequester = managers.Requester, _CollectStartPos = item });

        // There is no hour to tell of where the server asks back sooner.
        timer._OnTimeChanged.To(entrance, static (e, time) => e.Tell(time.StartsWith("0:", StringComparison.Ordinal) ? time[2..] : time));
        timer._OnStop.To(collect, static c => c.CountDownTimeUp());
        timer._OnPush.To(static (kind, seconds) => LocalPushProxy.Instance.Push(kind, seconds));
        // Raised by each ShowUI. The counts are handed over before the restart, so that whatever
        // the timer raises from then on finds them up to date.
        collect._CountDownTimer.To(seconds =>
        {
            entrance.HasNews = seconds < 1;
            (timer.ChipTimes, timer.ChipTotal, meter.LimitPoint) = (collect.GetChipTimes, collect.GetChipTotal, collect.GetChipTotal);
            // AddPoint replaces the count and adds nothing to it, so drawing twice does not count
            // twice.
            meter.AddPoint(collect.GetChipTimes);
            timer.Restart(seconds);
        });
        collect.CheckCollectVertification.To(() =>
        {
            // ShowUI reads these seconds again; an old value would start a countdown that has
            // already run out.
            collect.GetChipSec = 0;
            entrance.Tell("");
            entrance.HasNews = true;
            // With a limit of 5 the rescue is sent at point 3, as 4 < 5, but not at point 4: there
            // the next press leads to the lucky coins, and the player has to pick one himself.
            if (PlayerProxy.Instance.PlayerScoreCredit < Games.LowestBet && meter.CurrentPoint + 1 < meter.LimitPoint)
                rescue.Request();
        });
        collect._CollectChip.To(places.Coins, static (coins, from, amount) => coins.Fly(from, amount));
        // When the reply carries useVipMonth, CollectCoin raises only _GetBaseChip, and it is the
        // listener added here that later lets the chips fly.
        ShowBonus(scene, collect);

        // Comes after the listeners are in place, since a countdown taken up from the record
        // starts at once and tells the time through them.
        timer.Initialize();
        // What the server says of the player: at the start, and later.
        var visit = managers.Visit;
        // These three only store; the lamps and the clock follow with the ShowUI at the start.
        visit.OnGetChipSec.To(collect, static (c, seconds) => c.GetChipSec = (int)seconds);
        visit.OnGetChipTotal.To(collect, static (c, total) => c.GetChipTotal = total);
        visit.OnGetChipTimes.To(collect, static (c, times) => c.GetChipTimes = times);
        // What the record says comes first: the server has counted since, also where the game was cut off or played elsewhere.
        managers.Starter.OnStart.To(meter, static m => m.Initialize());
        managers.Starter.OnStart.To(collect, static c =>
        {
            var player = PlayerProxy.Instance;
            // Seconds are stored without drawing, and the draw comes with the times. Seconds that
            // arrive after the times stay unseen until the next ShowUI.
            player._OnChipSec.To(c, static (c, seconds) => c.GetChipSec = seconds);
            player._OnChipTimes.To(c, static (c, times) =>
            {
                c.GetChipTimes = times;
                c.ShowUI();
            });
            c.ShowUI();
        });

        // The rescue raises its values one by one and _requestSuccess last, so ShowUI draws them
        // as one set.
        rescue._chipSecEvent.To(collect, static (c, seconds) => c.GetChipSec = (int)seconds);
        rescue._chipTimesEvent.To(collect, static (c, times) => c.GetChipTimes = times);
        rescue._maxChipTotalEvent.To(collect, static (c, total) => c.GetChipTotal = total);
        rescue._chipTotalEvent.To(places.Coins, static (coins, from, amount) => coins.Fly(from, amount));
        rescue._requestSuccess.To(collect, static c => c.ShowUI());

        entrance.Button.OnClick.To(meter, static m => m.PointCheck());
        meter._OnNotFull.To(collect, static c => c.CollectCoin());
        // Must stay behind the listener that calls CollectCoin: that one locks the button, and the
        // condition here holds only while it is locked.
        meter._OnNotFull.To(collect, static c =>
        {
            if (PlayerProxy.Instance.UseVipMonth)
                PlayerProxy.Instance.HoldPurse(() => c.Exists() && !c._CollectBtn.Usable);
        });
        // PlaySecends above 0 means that the countdown still runs, and the press is answered with
        // a prompt instead of the window.
        meter._OnPointFull.To(timer, static t => t.CheckNeedCountDown());
        timer._OnNeedCountdown.To(static () => Refusals.Prompt("a028"));
        // On closing, the meter reads the record again, where LuckyCoinManager leaves the prize,
        // and raises _OnPrize if it is above 0.
        timer._OnNoNeedCountdown.To(() => LuckyCoinWindow.Open(scene, managers).OnClose.To(meter, static m => m.Initialize()));
        meter._OnPrize.To(places.Coins, (coins, prize) => coins.Fly(item, prize));
    }

    /// <summary>Whoever has a month card sees what his VIP level adds to the chips, before they fly.</summary>
    static void ShowBonus(SceneObject scene, LobbyCollectCoin collect)
    {
        var sum = scene.Child("Free chips").At(0, 0, 140, 40);
        sum.Add(new Group { Layer = 30, Touchable = false });
        sum.Draw(Look.Panel(Palette.Night));
        var chips = sum.Child("Chips").Fill().Write("", Styles.Golden.Sized(24)).Counted(0.5f);
        sum.Active = false;
        collect._GetBaseChip.To(basis => collect.Run(Add(basis)));
        collect._GetTotlaChip.To(chips, static (c, total) => c.Play(total));

        IEnumerator<Wait> Add(double basis)
        {
            // Sets the place anew for each show before moving it by 56; otherwise the offset would
            // add up.
            sum.Position = collect._CollectChipStartPos!.Position;
            sum.AnchoredPosition += new Vector2(0, 56);
            (chips.Value, sum.Active) = (basis, true);
            yield return Wait.Seconds(0.6);
            // Counts from the base up to the total. The two waits make 1.5 seconds, and only then
            // do the chips fly.
            collect.ShowGetTotalChip();
            yield return Wait.Seconds(0.9);
            sum.Active = false;
            collect.ShowChipFly();
        }
    }
}
