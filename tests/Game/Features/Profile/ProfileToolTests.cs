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
    public void A_profile_lays_the_chosen_tab_over_the_others_and_sends_a_phones_number_whole()
    {
        string[] names = ["account", "games", "lucky"];
        _stage.Show(scene =>
        {
            var tabs = Array.ConvertAll(names, name => scene.Child(name));
            var panel = scene.Add(
                new PlayerProfilePanel
                {
                    AccountBtn = tabs[0],
                    GameRecordBtn = tabs[1],
                    LuckyTimeRecordBtn = tabs[2],
                }
            );
            foreach (var chosen in (int[])[0, 1, 3])
                panel.ChangeButtonLayoutOrder(chosen);
            Assert.Equal(["lucky", "account", "games"], scene.Children.Select(static tab => tab.Name));

            var (info, sent) = (new PlayerProfileInfoPanel { PhoneConfrimkStateText = null!, AccountIdentifyText = null! }, "");
            info.OnCellPhoneNumerSend.To(number => sent += number);
            info.OnCellPhoneCodeSend.To(code => sent += $" {code}");
            (info.CellPhoneCountryNumerText, info.CellPhoneNumerText, info.CellPhoneCodeText) = ("+886", "912345678", "4711");
            info.GetPhoneCode();
            info.SendPhoneCode();
            Assert.Equal("+886912345678 4711", sent);
        });
    }

    [Fact]
    public void A_knob_slides_to_its_place_and_a_press_meanwhile_does_not_count()
    {
        var control = new SettingPanelUIControl { RpcRequester = new() };
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Add(control);
            control.AudioButton = scene.Child("Knob").At(-21, 0);
        });
        var before = SharedInformationProxy.Instance.IsMusic;
        control.AudioButtonPlace(21);
        _stage.Step();
        control.SwitchAudioButton();
        Assert.Equal((true, before), (control.OnAudioButtonMoving, SharedInformationProxy.Instance.IsMusic));
        _stage.Run(0.3);
        Assert.Equal((false, 21), (control.OnAudioButtonMoving, control.AudioButton!.AnchoredPosition.X));
        control.SwitchAudioButton();
        Assert.NotEqual(before, SharedInformationProxy.Instance.IsMusic);
    }

    [Fact]
    public void Developers_see_a_stay_at_the_fish_machines_as_a_server_would_tell_it()
    {
        var record = new ProfileFishGameRecord { RpcRequester = new(), testStr = """{"data":[{"game":"Reef","totalFire":12}]}""" };
        _stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Add(record);
        });
        record.Test();
        Assert.Equal([("Reef", 12)], PlayerProxy.Instance.FishGameRecordDatas.Select(static stay => (stay.GameName, stay.TotalFire)));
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
