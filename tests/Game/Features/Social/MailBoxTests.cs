using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class MailBoxTests
{
    [Fact]
    public void A_message_is_read_as_older_servers_write_it()
    {
        var message = MailMsg.Read(
            Map(
                """{ "id": "1", "class1": "2", "publishDate": "2026-01-02", "creDate": "", "collect": { "chip": "1500.7" }, "from": { "nickname": "Mira" } }"""
            )
        );
        Assert.Equal(
            ("2026-01-02", true, 1500, 0, "Mira"),
            (message.creDate, message.isTop, message.chip, message.ticket, message.from!.nickname)
        );
        Assert.Null(message.go);
        Assert.False(MailMsg.Read(Map("""{ "isTop": "0" }""")).isTop);
        var banner = MailBanner.Read(Map("""{ "click": "0", "buy": { "google": { "productId": "gold_small_google", "price": "2" } } }"""));
        Assert.Equal(("gold_small", "2", ""), (banner.buy[0].productId, banner.buy[0].price, banner.buy[1].productId));
        Assert.Equal(eMailBannerClickState.eBannerClickTypeNone, MailBanner.Read(Map("""{ "click": "soon" }""")).MailClickTypeState);
    }

    [Fact]
    public void What_is_pinned_comes_first_and_pictures_stand_among_the_rest_by_their_date()
    {
        var box = new MailBoxListResponse
        {
            _msg =
            [
                new() { id = "old", creDate = "2026-01-02" },
                new()
                {
                    id = "pinned",
                    creDate = "2026-01-01",
                    isTop = true,
                },
                new() { id = "new", creDate = "2026-01-04" },
            ],
            _banner =
            [
                new() { id = "unseen", creDate = "2026-01-09" },
                new()
                {
                    id = "picture",
                    creDate = "2026-01-04",
                    pic = "x",
                },
            ],
        };
        Assert.Equal(["pinned", "new", "picture", "old"], box.InOrder().Select(static one => one.id));
    }

    [Fact]
    public void A_trial_box_answers_by_itself()
    {
        using var stage = new Stage();
        var told = new List<string>();
        stage.Show(static scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(
                new MailBoxProxy
                {
                    _RpcRequester = null!,
                    _MailBoxParameter = new()
                    {
                        MailBoControlType = MailBoxParameter.ControlType.OffLineTestData,
                        GetMailBoxResponse = new()
                        {
                            _msg =
                            [
                                new()
                                {
                                    id = "gift",
                                    chip = 500,
                                    ticket = 2,
                                },
                            ],
                        },
                    },
                }
            );
        });
        PlayerProxy.Instance.AddChip(1000);
        var box = MailBoxProxy.Instance;
        box._OnChip.Add((_, total) => told.Add($"{total} chips"));
        box._OnTicket.Add((_, total) => told.Add($"{total} diamonds"));
        box.Init();
        box.RequestClick("gift");
        box.RequestClick("nothing");
        Assert.Equal(["1500 chips", "2 diamonds"], told);
    }

    static Dictionary<string, object?> Map(string json) => JsonText.ReadMap(json)!;
}
