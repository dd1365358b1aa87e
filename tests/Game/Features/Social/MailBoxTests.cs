/*
 * Checks the mailbox from server data to screen: letters and banners read from JSON maps, the
 * buttons and rows they fill, their order in the list, and the gifts a trial box hands out.
 * Reading, sorting and counting are tested on plain objects. Tests that need scene objects open a
 * Stage, build the components inside stage.Show and carry them out in captured locals, so those
 * locals may be used only after Show has run. Proxies go into the scene before the rows and box
 * that work beside them, and are later reached through their static Instance.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class MailBoxTests
{
    [Fact]
    public void A_message_is_read_as_older_servers_write_it()
    {
        // The map mixes forms the reader must take: numbers as text, an empty creDate beside a
        // filled publishDate, and gifts nested under collect.
        var message = MailMsg.Read(
            Map(
                """{ "id": "1", "class1": "2", "publishDate": "2026-01-02", "creDate": "", "collect": { "chip": "1500.7" }, "from": { "nickname": "Mira" } }"""
            )
        );
        // The empty creDate falls back to publishDate, "1500.7" loses its fraction and becomes
        // 1500, and the ticket that collect does not name counts as 0. isTop is true although the
        // map has no such key.
        Assert.Equal(
            ("2026-01-02", true, 1500, 0, "Mira"),
            (message.creDate, message.isTop, message.chip, message.ticket, message.from!.nickname)
        );
        Assert.Null(message.go);
        // The text "0" must count as false, not as true for being a non-empty string.
        Assert.False(MailMsg.Read(Map("""{ "isTop": "0" }""")).isTop);
        // The product id loses its store ending, so "gold_small_google" under google becomes
        // "gold_small". buy still has a second entry when the map names one store, with an empty
        // id in place of null.
        var banner = MailBanner.Read(Map("""{ "click": "0", "buy": { "google": { "productId": "gold_small_google", "price": "2" } } }"""));
        Assert.Equal(("gold_small", "2", ""), (banner.buy[0].productId, banner.buy[0].price, banner.buy[1].productId));
        // A click value that is no number gives the None state and does not throw.
        Assert.Equal(eMailBannerClickState.eBannerClickTypeNone, MailBanner.Read(Map("""{ "click": "soon" }""")).MailClickTypeState);
    }

    [Fact]
    public void What_can_t_be_taken_at_present_is_told_apart_from_what_a_letter_lacks()
    {
        // An empty text and a null mean different things: chip "" becomes -1, a gift that exists
        // but can't be had now, while the null diamond and the unnamed freespin both become 0.
        var holds = MailData.Read(Map("""{ "collect": { "gold": 5, "chip": "", "diamond": null } }""")).collectData;
        Assert.Equal((5, -1, 0, 0), (holds.gold, holds.chip, holds.diamond, holds.freespin));
    }

    /// <summary>
    /// The expected names stand in the order in which the test creates the objects, not in the
    /// order of the arguments: list "view" with detail "delete" reads "delete view back". A
    /// treasureBox turns "collect" into "open", and "hide" leaves only the single back button.
    /// </summary>
    [Theory]
    [InlineData("view", "delete", "system", "delete view back")]
    [InlineData("go", "delete", "system", "go delete back")]
    [InlineData("collect", "collect", "treasureBox", "open back")]
    [InlineData("collect", "hide", "treasureBox", "single")]
    [InlineData("go", "joined", "special", "go joined back")]
    public void A_letter_has_the_buttons_that_the_server_names(string list, string detail, string kind, string shown)
    {
        using var stage = new Stage();
        // Filled inside the callback below; the null-forgiving mark only quiets the compiler until
        // then.
        MailOpenPanel open = null!;
        var all = new Dictionary<string, SceneObject>();
        stage.Show(scene =>
        {
            foreach (var name in (string[])["collect", "open", "go", "delete", "join", "joined", "view", "back", "single"])
                all[name] = scene.Child(name);
            // The pictures and the title stay null because the button checks run without them.
            // Back and single have fields of their own, so they are kept out of Buttons, whose
            // keys are the names the server sends.
            open = scene.Add(
                new MailOpenPanel
                {
                    _HeaderImage = null!,
                    _HeaderImage2 = null!,
                    _BannerImage = null!,
                    _TitleText = null!,
                    _BackButton = all["back"],
                    _SingleBackButton = all["single"],
                    Buttons = all.Where(static one => one.Key is not ("back" or "single")).ToDictionary(),
                }
            );
        });
        var mail = new MailData
        {
            class1 = kind,
            listButton = list,
            detailButton = detail,
        };
        // Both detail checks are needed before looking, as the expected text covers the whole open
        // letter, back button included.
        open.CheckDetailButtonType(mail);
        open.CheckDetailTopButtonType(mail);
        Assert.Equal(shown, Seen());
        // The same objects are used again, so this also shows that the list check puts away what
        // the detail checks left on. "go delete back" must shrink to nothing once the back buttons
        // are struck from the text, while a "collect" list leaves "open".
        open.CheckListButtonType(mail);
        Assert.Equal(list == "collect" ? "open" : "", Seen().Replace("back", "").Replace("single", "").Trim());

        // Reads the live state at each call, so it gives a new answer after each check.
        string Seen() => string.Join(" ", all.Where(static one => one.Value.Active).Select(static one => one.Key));
    }

    [Fact]
    public void The_list_tells_each_place_once()
    {
        var (mails, told) = (new MailProxy(), new List<int>());
        mails.AddMailInList(new() { id = "a" });
        mails.AddMailInList(new() { id = "b" });
        // Subscribed after both letters are in, so the indexes told come from the reset alone: 0
        // for "a" and 1 for "b".
        mails._OnUpdateDynamicViewport.Add(told.Add);
        mails.ResetDynamicViewport();
        Assert.Equal([0, 1], told);
        mails.SetIsReadInClient(1);
        // Index 2 lies one past the end of two letters and must pass without an exception or a
        // change to the others.
        mails.SetIsReadInClient(2);
        Assert.Equal((false, true), (mails.CheckMailIsRead("a"), mails.CheckMailIsRead("b")));
    }

    /// <summary>
    /// The kind number decides the message type and the button state, while the gift type follows
    /// the amounts: 100 chips give WithChip, 3 tickets give WithTicket, and neither gives
    /// WithNothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, eMailMsgType.eMailMsgTypeAnnouncement, eMailGiftType.eMailGiftTypeWithNothing)]
    [InlineData(1, 100, 0, eMailMsgType.eMailTypeMsgGift, eMailGiftType.eMailGiftTypeWithChip)]
    [InlineData(2, 0, 3, eMailMsgType.eMailTypeMsgShare, eMailGiftType.eMailGiftTypeWithTicket)]
    public void A_message_fills_its_row_by_its_kind(int kind, double chips, float tickets, eMailMsgType type, eMailGiftType gift)
    {
        using var stage = new Stage();
        var (row, button) = (default(MailUIControl)!, default(MailButtonSwitcher)!);
        stage.Show(scene =>
        {
            // The proxies are added before the row is built and filled. The requester may be null
            // because no request is sent here.
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new MailBoxProxy { _RpcRequester = null! });
            var item = scene.Child("Row");
            MailUIControl.Build(item);
            (row, button) = (item.Get<MailUIControl>()!, item.Get<MailButtonSwitcher>()!);
        });
        row.MailMsgSetting(
            new()
            {
                id = "7",
                class1 = kind,
                chip = chips,
                ticket = tickets,
                pic = Games.Dunmora,
            }
        );
        Assert.Equal((type, gift, kind, "7"), (row.MailTypeState, row.MailGiftTypeState, (int)button.State, row.MailId));
        // What it can't be, it doesn't become.
        (row.MailTypeState, row.MailGiftTypeState) = (eMailMsgType.eMailTypeMsgNone, eMailGiftType.eMailGiftTypeWithNone);
        // The setters ignore the None values, so all three states must still be those that the
        // message set.
        button.State = eMailClickState.eMailClickTypeNone;
        Assert.Equal((type, gift, kind), (row.MailTypeState, row.MailGiftTypeState, (int)button.State));
        // A null message leaves the row as it was, id included.
        row.MailMsgSetting(null);
        Assert.Equal("7", row.MailId);
        // What a friend shares may belong to no game.
        object? picture = null;
        // The events are indexed by the numeric value of the message type, so the enum's values
        // and the array's order must stay in step.
        row._StateMailTypeEvents[(int)eMailMsgType.eMailTypeMsgShare]._OnSprite.Add(shown => picture = shown);
        row.MailMsgSetting(new() { class1 = (int)eMailMsgType.eMailTypeMsgShare, pic = "giftPic" });
        Assert.NotNull(picture);
        // However much is said, all of it can be read.
        var high = row.Owner.Size.Y;
        // Nine sentences of 28 characters with 8 spaces between them make 260 characters, too many
        // for one line, so the row must grow by more than 30 over the height just measured.
        row.MailMsgSetting(new() { body = string.Join(' ', Enumerable.Repeat("Good to have you here today.", 9)) });
        Assert.True(row.Owner.Size.Y > high + 30);
    }

    [Fact]
    public void What_a_letter_holds_takes_the_place_of_what_the_last_one_held()
    {
        using var stage = new Stage();
        stage.Show(static scene => scene.Add(new SystemProxy()));
        var (pets, cards) = (new MailPetItem(), new MailPropCardItem());
        // Entries with the same pet id are added up into one thing: fire1 with 1 and with 2
        // becomes a single 3.
        pets.Initialize(
            new()
            {
                playerPetDataList = [new() { id = "fire1", count = 1 }, new() { id = "fire1", count = 2 }],
                petCollectionList = [new() { key = "petCollectionKey", value = 1 }],
                greenStone = 4,
            }
        );
        Assert.Equal(
            ["fire1 3 Eggs", "petCollectionKey 1 Key", "greenStone 4 Green stones"],
            pets.Things.Select(static thing => $"{thing.key} {thing.value} {thing.name}")
        );
        // Initializing again must empty the list first; otherwise the eggs, key and green stones
        // would still stand beside the red one.
        pets.Initialize(new() { redStone = 1 });
        Assert.Equal("redStone", Assert.Single(pets.Things).key);
        // The pack name is a list parted by commas, and its length gives the count, so "Summer,
        // Summer" is 2 packs. Scraps come before packs.
        cards.Initialize(new() { cardPackName = "Summer, Summer", ScrapData = new(0, 5, 0) });
        Assert.Equal(["cardScrap 5", "cardPack 2"], cards.Things.Select(static thing => $"{thing.key} {thing.value}"));
        cards.Initialize(new());
        Assert.Empty(cards.Things);
        Assert.Equal("Silver Hall", MailFreeSpin.GetHallType(1));
    }

    [Fact]
    public void Each_picture_has_a_way_of_its_own_however_often_it_changes()
    {
        var (ways, gone) = (new BannerButtonSwitcher(), new List<eMailBannerClickState>());
        // Every state's event gets a listener that notes the state at the moment of the click.
        // Three clicks must leave three notes, so a click may raise only the event of the current
        // state.
        foreach (var way in ways._StateEvents)
            way.OnClick.Add(() => gone.Add(ways.State));
        // The web view comes twice with the browser between, to show that a state can be taken up
        // again after another.
        eMailBannerClickState[] wanted =
        [
            eMailBannerClickState.eBannerClickStateWebView,
            eMailBannerClickState.eBannerClickStateBrowser,
            eMailBannerClickState.eBannerClickStateWebView,
        ];
        foreach (var way in wanted)
        {
            ways.State = way;
            ways.Click();
        }

        Assert.Equal(wanted, gone);
    }

    [Fact]
    public void A_picture_that_leads_nowhere_does_not_take_the_way_of_the_one_before()
    {
        using var stage = new Stage();
        var (banner, gone) = (default(BannerUIControl)!, 0);
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            var row = scene.Child("Row");
            BannerUIControl.Build(row);
            banner = row.Get<BannerUIControl>()!;
        });
        // The handlers that Build attached are removed first, so the click is only counted and
        // nothing is opened.
        banner.Switcher._StateEvents[(int)eMailBannerClickState.eBannerClickStateAppOpen].OnClick.RemoveAll();
        banner.Switcher._StateEvents[(int)eMailBannerClickState.eBannerClickStateAppOpen].OnClick.Add(() => gone++);
        // "3" selects AppOpen and raises the counter. "soon" is no number, so its click must do
        // nothing, even though the same row was set to AppOpen just before; the count stays 1.
        foreach (var click in (string[])["3", "soon"])
        {
            banner.MailBannerSetting(
                new()
                {
                    id = click,
                    pic = "news/question",
                    click = click,
                }
            );
            banner.ButtonClick();
        }

        // Null leaves the banner unchanged, so the id is still that of the last round.
        banner.MailBannerSetting(null);
        Assert.Equal("soon", banner.BannerId);
        Assert.Equal(1, gone);

        // What lies beyond the house is not read in the game.
        banner.MailBannerSetting(new() { click = "2", url = "https://zelk.example/" });
        // Click "2" hands the url to the device, whose list of opened links records it.
        banner.ButtonClick();
        Assert.Equal(["https://zelk.example/"], stage.World.Device.OpenedLinks);
    }

    [Fact]
    public void What_is_pinned_comes_first_and_pictures_stand_among_the_rest_by_their_date()
    {
        // The pinned letter leads although it is the oldest. "new" and "picture" share a date, and
        // the letter goes before the banner. "unseen" has the latest date but no pic, so it is
        // left out.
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

    /// <summary>
    /// With OffLineTestData the box answers from the response given here, which is why the
    /// requester can be null.
    /// </summary>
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
                            Msg =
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
        // The player starts with 1000 chips, so the gift of 500 is told as a total of 1500. The
        // ticket value of 2 is told as diamonds.
        PlayerProxy.Instance.AddChip(1000);
        var box = MailBoxProxy.Instance;
        box._OnChip.Add((_, total) => told.Add($"{total} chips"));
        box._OnTicket.Add((_, total) => told.Add($"{total} diamonds"));
        box.Init();
        box.RequestClick("gift");
        // An unknown id raises neither event, so two entries remain the whole record.
        box.RequestClick("nothing");
        Assert.Equal(["1500 chips", "2 diamonds"], told);
        // What was taken out lies in it again when it is tried anew.
        box.RemoveMail("gift");
        // Removing and resetting twice shows that the prepared letters themselves are not used up:
        // if removal reached them, the second reset would bring back an empty box.
        box.ResetMail();
        box.RemoveMail("gift");
        box.ResetMail();
        Assert.Single(box.CurrentMailBoxResponse._msg!);
    }

    /// <summary>
    /// The text must hold a JSON object; its inner objects serve as the nested maps that the
    /// readers expect.
    /// </summary>
    static Dictionary<string, object?> Map(string json) => JsonText.ReadMap(json)!;
}
