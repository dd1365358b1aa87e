using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class ProfileToolTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(4, 4, 1, 1)]
    [InlineData(1, 4, 0, 1)]
    [InlineData(5, 2, 1, 0)]
    public void A_picture_stays_in_the_middle_of_its_new_canvas(int width, int height, int x, int y)
    {
        using var picture = new Texture(2, 2);
        picture.Fill(SKColors.Red);
        using var canvas = ProfileInfoUpdateRequest.ResizeCanvas(picture, width, height);
        Assert.Equal((width, height, SKColors.Red), (canvas.Width, canvas.Height, canvas[x, y]));
        var seen = Enumerable.Range(0, width * height).Count(place => canvas[place % width, place / width] == SKColors.Red);
        Assert.Equal(Math.Min(width, 2) * Math.Min(height, 2), seen);
    }

    [Fact]
    public void Plays_that_are_added_push_the_first_ones_out()
    {
        var record = new ProfileGameRecord { recordDateLimitCount = 6, useFakeData = true };
        _stage.Show(scene => Managers.Build(scene, isOnline: false).Caller.Owner.Add(record));
        record.GetGameRecordAPI();
        Assert.Equal(5, PlayerProxy.Instance.GameRecordDates.Length);
        record.AddGameSpinRecord(
            new()
            {
                ["totalBet"] = 20L,
                ["totalWin"] = 30L,
                ["time"] = 5L,
            }
        );
        record.AddFakeSpinRecord();
        record.AddScoreToLastRecord(1234.4);
        Assert.Equal(["1002", "1003", "1004", "1005", "", ""], PlayerProxy.Instance.GameRecordDates.Select(static play => play.GameId));
        Assert.Equal(
            ("20", "30", "1234"),
            (
                PlayerProxy.Instance.GameRecordDates[4].Bet,
                PlayerProxy.Instance.GameRecordDates[4].Win,
                PlayerProxy.Instance.GameRecordDates[5].Win
            )
        );
    }

    [Fact]
    public void Developers_see_purchases_that_nobody_has_made()
    {
        var (log, told) = (new DepositRecordRequest { RpcRequester = new(), useFakeData = true }, 0);
        _stage.Show(scene =>
        {
            scene.Add(new RecordProxy());
            scene.Add(log);
        });
        log.OnCount.To(count => told = count);
        log.VipInfoUpdate();
        Assert.Equal((4, 4), (told, RecordProxy.Instance.DepositDatas.Count));
    }
}
