using SkiaSharp;

namespace BetGameModule;

/// <summary>The wheel over the cloth, the last numbers, and what they add up to.</summary>
static class RouletteScene
{
    const int StripLength = 12;

    public static void Prepare() => Sprite.Prepare([RouletteLook.Wheel, RouletteLook.Rim, RouletteLook.Ball]);

    public static void Build(TableParts parts)
    {
        var rules = parts.Scene.Child("Roulette").Fill();
        var (result, game) = (rules.Add(new Roulette_GameProbability()), rules.Add(new Roulette_GameController()));
        var lights = rules.Add(new Roulette_BetButtonController { Spots = parts.Spots });
        foreach (var spot in parts.Spots)
        {
            spot.Item._PointEnterIndexEvent.To(lights, static (l, place) => l.PointerEnterHighLight(place));
            spot.Item._PointExitIndexEvent.To(lights, static (l, place) => l.PointerExitNormalLight(place));
        }

        RoulettePayTable.Build(parts, game);
        var chips = parts.Bar.Find<BetGameBetCoinGroup>(hiddenToo: true)!;
        var colors = rules.Add(new Roulette_ChipColorControl { _SelfCoinGroup = chips.Owner, _SelfTipsCoins = parts.Bets.SelfTipsLayout });
        chips._OnPlayerNumberEvent.To(colors, static (c, seat) => c.SetCoinColor(seat));
        parts.Info.OnGetTableInfoEndEvent.To(chips, static c => c.PlayerNumberCoinGroupImageControl());
        var (show, wheel) = Wheel(parts, rules);
        var pay = rules.Add(new Roulette_WinPlayer { Parts = parts });
        var strip = Strip(parts.Stage);

        foreach (var status in (TableStatus[])[TableStatus.show, TableStatus.jp, TableStatus.celebrate])
            parts.ResultIn(status).To(result, static (r, told) => r.SetGameResponse(told));
        result._OnGameResponseEvent.To(show, static (s, response) => s.GameResponse = response);
        parts.Info.OnGetTableInfoEndEvent.To(game, static g => g.CanPlayShow = BetGameTableProxy.Instance.Status == TableStatus.show);
        parts.On(TableStatus.show).EnterEvent.To(Roulette_GameController.ShowTips);
        parts.On(TableStatus.show).EnterEvent.To(show, static s => s.Play());
        parts.On(TableStatus.show).ExitEvent.To(show, static s => s.End());
        foreach (var missed in (SceneEvent[])[show._OnResume, show._OnPass])
            missed.To(parts.TellMissed);
        parts.On(TableStatus.bet).EnterEvent.To(static () => TipsManager.Instance.StartTipsStatusEvent("bet"));
        parts.On(TableStatus.bet).EnterEvent.To(pay, static p => p.StopCoro());
        wheel._Sphere._OnSphereMoveEnd.To(show, static s => s.IsSphereStop = true);
        show._OnResult.To(parts.Sounds, static (s, number) => s.PlayCustomizedAudio($"{number}"));
        show._OnResult.To(strip, static (s, number) => s.GameSpinHistory(number));
        show._OnHistoryWinStop.To(wheel, static w => w.IsWinEffectStop = true);
        show._OnStop.To(pay, static (p, response) => p.Play(response));
        parts.History.OnGetTableHistory.To(strip, static (s, history) => s.ReceiveHistoryData(history));
    }

    static (Roulette_ShowPlayer Show, RouletteController Wheel) Wheel(TableParts parts, SceneObject rules)
    {
        var panel = parts.Scene.Child("Wheel").Fill();
        panel.Add(new Group { Layer = 9, Touchable = false });
        panel.Draw(Look.Shade);
        var near = panel.Child("Near").Fill();
        near.Child("Rim").At(-150, 4, 432, 432).Draw(RouletteLook.Rim);
        var disc = near.Child("Disc").At(-150, 4, 360, 360);
        disc.Draw(RouletteLook.Wheel);
        var ball = near.Child("Ball").At(-150, 4, 22, 22);
        ball.Draw(RouletteLook.Ball);
        var source = rules.Child("Ball").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var wheel = near.Add(
            new RouletteController { Wheel = disc, _Sphere = ball.Add(new Roulette_SphereController { Source = source }) }
        );

        var plate = near.Child("Result").At(250, 4, 176, 176);
        var view = rules.Add(new Roulette_UIController { Plate = plate });
        view._OnWinTipsBG.To(plate.Add(new Image()), static (image, sprite) => image.Sprite = sprite);
        view._OnWinTipsNumber.To(plate.Child("Number").Fill().Write("", Styles.Text.Sized(84)), static (label, number) =>
            label.Text = $"{number}"
        );
        plate.Active = false;
        Covered(parts, near);
        panel.Active = false;
        return (
            rules.Add(
                new Roulette_ShowPlayer
                {
                    _RouletteController = wheel,
                    Panel = panel,
                    Near = near,
                }
            ),
            wheel
        );
    }

    /// <summary>The player's own numbers beside the wheel.</summary>
    static void Covered(TableParts parts, SceneObject near)
    {
        var numbers = near.Child("Covered").At(250, -146, 330, 60);
        Roulette_HistoryNumberItem[] items =
        [
            .. Enumerable
                .Range(0, Zelk.Sheets.RouletteSheet.Numbers)
                .Select(i => Roulette_HistoryNumberItem.Build(numbers.Child($"Number {i}").At(0, 0, 25, 25))),
        ];
        for (var i = 0; i < items.Length; i++)
            items[i].SetView(i);
        parts
            .On(TableStatus.show)
            .EnterEvent.To(() => Roulette_GameController.Instance.ConversionRouletteBetChip(parts.Bets.SelfBetChipArray));
        parts
            .Scene.Find<Roulette_GameController>(hiddenToo: true)!
            .OnCovered.To(
                (number, isCovered) =>
                {
                    items[number].Owner.Active = isCovered;
                    var shown = items.Where(static item => item.Owner.Active).ToArray();
                    for (var i = 0; i < shown.Length; i++)
                        shown[i].Owner.AnchoredPosition = new Vector2(
                            (i % 12 - (Math.Min(12, shown.Length) - 1) / 2f) * 27,
                            20 - i / 12 * 27
                        );
                }
            );
    }

    static Roulette_GameHistoryController Strip(SceneObject stage)
    {
        var strip = stage.Child("Last numbers").At(0, 122, StripLength * 42 + 20, 48);
        strip.Draw(TableLook.Plate);
        return strip.Add(
            new Roulette_GameHistoryController
            {
                _HistoryNumberItems =
                [
                    .. Enumerable
                        .Range(0, StripLength)
                        .Select(i =>
                            Roulette_HistoryNumberItem.Build(
                                strip.Child($"Number {i}").At((i - (StripLength - 1) / 2f) * 42, 0, i == 0 ? 42 : 34, i == 0 ? 42 : 34)
                            )
                        ),
                ],
            }
        );
    }
}
