using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>What a spin does for a phase of Lucky Time, by its kind.</summary>
public sealed class LuckyTimeMeterTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];
    LuckyTimeController _meter = null!;

    public LuckyTimeMeterTests() =>
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new LuckyTimeProxy());
            _meter = scene.Add(new LuckyTimeController { _objStart = scene });
            _meter._OnCurrentScore.To(score => _heard.Add($"{score}"));
            _meter._OnProgressFullPrize.To(prize => _heard.Add($"full {prize}"));
            _meter._OnBigWinShow.To(prize => _heard.Add($"big {prize}"));
            _meter._OnExp.To(exp => _heard.Add($"+{exp}"));
            _meter._OnTotalExpOnTimeUp.To(_heard.Add);
            _meter._OnMoveEffect.To((_, count) => _heard.Add($"fly {count}"));
        });

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(LuckyTimeType.GoalTime, 0, "100")] // 80 and a win of 50
    [InlineData(LuckyTimeType.GoalTime, 2, "full 2 0 fly 2")]
    [InlineData(LuckyTimeType.RollingTime, 0, "80")] // its bet was counted when it was taken
    [InlineData(LuckyTimeType.BigWinTime, 2, "big 2 fly 2")]
    [InlineData(LuckyTimeType.LevelUpTime, 0, "+150 75 X 2 = 150")]
    public void A_spin_is_told_by_the_kind_of_the_phase(LuckyTimeType kind, float ticket, string told)
    {
        LuckyTimeBackend.Request(new() { Type = kind, CurrentScore = 80 }, static phase =>
            LuckyTimeProxy.Instance.LuckyTimeKeepData = phase
        );
        Assert.Equal(300, LuckyTimeProxy.Instance.LuckyTimeKeepData.Left, 1.0);
        LuckyTimeProxy.Instance.IsLuckyTime = true;
        _meter.Initialize(LuckyTimeProxy.Instance.LuckyTimeKeepData);
        (_meter.Goal, _meter.BigWinTicketTimes) = (100, 10);
        _meter.SetWinScore(50);
        _meter.CountGetExp(150);
        LuckyTimeProxy.Instance.AddTicketList(ticket);
        _meter.Show();
        Assert.Equal(told, string.Join(' ', _heard));

        _heard.Clear();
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

    [Theory]
    [InlineData(2002, LuckyTimeType.RollingTime, 1)]
    [InlineData(2004, LuckyTimeType.LevelUpTime, 3)]
    [InlineData(2005, LuckyTimeType.None, 0)] // nobody knows it
    public void The_next_kind_is_shown_by_its_number(int number, LuckyTimeType kind, int picture)
    {
        var pictures = new SpriteParameter();
        foreach (var (place, emoji) in ((string[])["🎉", "🎲", "🎯", "⭐"]).Index())
            pictures.Table.Add($"{place}", Look.Emoji(emoji, 20));
        _meter.SetNormalSpriteParameter(pictures);
        Sprite? shown = null;
        _meter._setNextBtnImage.To(sprite => shown = sprite);
        _meter.SetNextGameBtnImage(number);
        Assert.Equal((kind, pictures.GetSprite(picture)), (_meter.NextLuckyTimeType, shown));
    }
}
