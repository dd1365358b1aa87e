/*
 * Drives a LuckyTimeController on a small scene and checks what it announces. The constructor
 * shows the scene with its proxies, and the handlers write short texts into one shared list, so a
 * test compares the words and their order at once. A phase is requested, kept in LuckyTimeProxy
 * and handed to Initialize before Show is expected to tell anything. The remaining tests look at
 * the records behind the phase and at the picture for the next kind. xUnit builds the class anew
 * for each case, so nothing heard in one reaches another.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>What a spin does for a phase of Lucky Time, by its kind.</summary>
public sealed class LuckyTimeMeterTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];
    /// <summary>
    /// Assigned inside the Show callback, which has to have run by the time the constructor
    /// returns, as the tests use it at once.
    /// </summary>
    LuckyTimeController _meter = null!;

    public LuckyTimeMeterTests() =>
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new LuckyTimeProxy());
            _meter = scene.Add(new LuckyTimeController { _objStart = scene });
            _meter._OnCurrentScore.To(score => _heard.Add($"{score}"));
            _meter._OnCurrentScoreWithoutPlay.To(score => _heard.Add($"at {score}"));
            _meter._OnProgressFullPrize.To(prize => _heard.Add($"full {prize}"));
            _meter._OnBigWinShow.To(prize => _heard.Add($"big {prize}"));
            _meter._OnExp.To(exp => _heard.Add($"+{exp}"));
            _meter._OnTotalExpOnTimeUp.To(_heard.Add);
            _meter._OnMoveEffect.To((_, count) => _heard.Add($"fly {count}"));
        });

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(LuckyTimeType.GoalTime, 0, "100 full 0")] // 80 and a win of 50
    [InlineData(LuckyTimeType.GoalTime, 2, "100 full 2 fly 2")]
    [InlineData(LuckyTimeType.RollingTime, 0, "80 full 0")] // its bet was counted when it was taken
    [InlineData(LuckyTimeType.BigWinTime, 2, "big 2 fly 2")]
    [InlineData(LuckyTimeType.LevelUpTime, 0, "+150 75 X 2 = 150")]
    public void A_spin_is_told_by_the_kind_of_the_phase(LuckyTimeType kind, float ticket, string told)
    {
        // The callback is static and reaches the proxy through Instance. The phase must be stored
        // before Request returns, since the next line reads it.
        LuckyTimeBackend.Request(new() { Type = kind, CurrentScore = 80 }, static phase =>
            LuckyTimeProxy.Instance.LuckyTimeKeepData = phase
        );
        // 1.0 is a tolerance, so 299 to 301 passes; an int in its place would mean decimal places.
        Assert.Equal(300, LuckyTimeProxy.Instance.LuckyTimeKeepData.Left, 1.0);
        LuckyTimeProxy.Instance.IsLuckyTime = true;
        _meter.Initialize(LuckyTimeProxy.Instance.LuckyTimeKeepData);
        (_meter.Goal, _meter.BigWinTicketTimes) = (100, 10);
        // GoalTime adds this to 80 and cuts the 130 to the Goal of 100, while RollingTime stays at
        // 80.
        _meter.SetWinScore(50);
        Assert.Equal(50, _meter.WinScore);
        _meter.CountGetExp(_meter.Exp = 150);
        // The tickets go in before Show, which gives them out: in GoalTime 2 is told as the prize
        // and as a flight, and 0 as a prize without one.
        LuckyTimeProxy.Instance.AddTicketList(ticket);
        _meter.Show();
        Assert.Equal(told, string.Join(' ', _heard));

        _heard.Clear();
        // Both are called whatever the kind is, and only the one that fits may speak. The prize is
        // 0 even where 2 tickets were added, because Show has given them out already.
        _meter.SetGoalPrizeAndNextWithoutPlay();
        _meter.SetRollingPrizeAndNextWithoutPlay();
        Assert.Equal(kind is LuckyTimeType.GoalTime or LuckyTimeType.RollingTime ? [$"at {_meter.NowScore}", "full 0"] : [], _heard);

        _heard.Clear();
        // Just under the 10 that let the big win be told above, so the check stays silent. Later
        // the value is 10 again and there is a win, but ClearKeepData has left Show no phase to
        // tell of.
        _meter.BigWinTicketTimes = 9.99;
        _meter.CheckBigWinTicket();
        LuckyTimeController.ClearKeepData();
        _meter.BigWinTicketTimes = 10;
        _meter.SetWinScore(50);
        _meter.Show();
        Assert.Empty(_heard);
        LuckyTimeController.ResetPrizeExpOnceGame();
        LuckyTimeController.ClearAllKeepData();
        Assert.Equal((0, 0), (_meter.TotalGetExpOnceGame, _meter.Goal));
    }

    /// <summary>What a scene writes stands in the records, and whoever shows it hears of it.</summary>
    [Fact]
    public void The_records_tell_of_what_changes()
    {
        var (proxy, data) = (LuckyTimeProxy.Instance, _stage.World.Scenes.FindAll<LuckyTimeProxy>()[0].Owner.Add(new LuckyTimeGetData()));
        proxy._OnIsLuckyTime.To(isOn => _heard.Add($"{isOn}"));
        proxy._OnLife.To(left => _heard.Add($"life {left}"));
        proxy._OnLimitLife.To(all => _heard.Add($"of {all}"));
        // Set twice to the same value, yet heard once.
        proxy.IsLuckyTime = proxy.IsLuckyTime = true;
        (proxy.CurrentLife, proxy.LimitLife) = (3, 9);
        // The listener hears 3 again, neither 6 nor silence, although CurrentLife was 3 before.
        proxy.AddLife(3);
        Assert.Equal(["True", "life 3", "of 9", "life 3"], _heard);

        // 0 and -1 are dropped and only 2 enters the list.
        foreach (var count in (float[])[0, -1, 2])
            data.AddTicketList(count);
        // Here a negative count does take part: 5 - 1 = 4.
        data.CountPrizeTicket(5);
        data.CountPrizeTicket(-1);
        (data.CurrentScore, data.NextTargetScore, data.WinScore) = (10, 20, 30);
        _meter.SetGetTicket();
        Assert.Equal((10, 20, 30, 4), (data.CurrentScore, data.NextTargetScore, data.WinScore, data.TotalPrizeTicketOnceGame));
        Assert.Equal(2, _meter.PrizeTicketInThisTimeShow);
        // Reset is called through the proxy and its effect read through data, because both stand
        // on the same record.
        proxy.LuckyTimeKeepData.Reset();
        Assert.Equal((0, -1), (data.WinScore, proxy.LuckyTimeKeepData.gameId));
        Assert.Equal([2], proxy.LuckyTimeKeepData.TicketList); // they are still to be seen
    }

    [Theory]
    [InlineData(2002, LuckyTimeType.RollingTime, 1)]
    [InlineData(2003, LuckyTimeType.BigWinTime, 2)]
    [InlineData(2004, LuckyTimeType.LevelUpTime, 3)]
    [InlineData(2005, LuckyTimeType.None, 0)] // nobody knows it
    public void The_next_kind_is_shown_by_its_number(int number, LuckyTimeType kind, int picture)
    {
        var pictures = new SpriteParameter();
        // The table is keyed by the place as text, "0" to "3", and GetSprite finds the same
        // picture by its number.
        foreach (var (place, emoji) in ((string[])["🎉", "🎲", "🎯", "⭐"]).Index())
            pictures.Table.Add($"{place}", Look.Emoji(emoji, 20));
        _meter.SetNormalSpriteParameter(pictures);
        Sprite? shown = null;
        _meter._setNextBtnImage.To(sprite => shown = sprite);
        _meter.SetNextGameBtnImage(number);
        Assert.Equal((kind, pictures.GetSprite(picture)), (_meter.NextLuckyTimeType, shown));
    }
}
