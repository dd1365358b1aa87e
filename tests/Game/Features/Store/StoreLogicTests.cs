using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class StoreLogicTests
{
    [Theory]
    [InlineData("", "chip 1000")]
    [InlineData("chipBonus 200.5", "chip 1000, without 1000, chip 1200.5")]
    [InlineData("chipBonus 0, bonusPercentage -1", "chip 1000")]
    [InlineData("treasure, diamond 5", "chip 1000, chest")]
    [InlineData("diamond 5", "chip 1000, diamonds")]
    [InlineData("freeSpin, treasure", "chip 1000, spins")]
    public void A_good_tells_what_it_brings_and_has_one_mark(string more, string expected)
    {
        using var stage = new Stage();
        var told = new List<string>();
        MainStoreUI_Despoit_Item good = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            good = scene
                .Child("Good")
                .Add(
                    new MainStoreUI_Despoit_Item
                    {
                        _VIPLevelParameter = GameTables.VipLevels,
                        FreeSpinIconObject = scene.Child("spins"),
                        TresureObject = scene.Child("chest"),
                        DimondIconObject = scene.Child("diamonds"),
                        VipIconObject = scene.Child("vip"),
                    }
                );
        });
        good._chipEvent.To(value => told.Add($"chip {value}"));
        good._chipBonusEvent.To(value => told.Add($"without {value}"));
        var product = new Dictionary<string, object?>
        {
            ["productId"] = "a",
            ["price"] = 1,
            ["gold"] = 1,
            ["chip"] = 1000.7,
            ["currency"] = "US$",
            ["vipPoint"] = 1,
        };
        foreach (var part in more.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(static part => part.Split(' ')))
            product[part[0]] =
                part.Length > 1
                    ? double.Parse(part[1], System.Globalization.CultureInfo.InvariantCulture)
                    : new Dictionary<string, object?> { ["level"] = 1, ["count"] = 1 };
        good.SetProduct(product, 0);
        foreach (var mark in new[] { good.FreeSpinIconObject, good.TresureObject, good.DimondIconObject })
            if (mark.Active)
                told.Add(mark.Name);
        Assert.Equal(expected, string.Join(", ", told));
    }

    [Theory]
    [InlineData("""{"returnCode":"1","payResult":"3","facTradeSeq":"T7","paymentType":"card"}""", "T7 card")]
    [InlineData("""{"returnCode":"1","payResult":"2"}""", "SDKError04")]
    [InlineData("""{"payResult":"3"}""", "SDKError02, SDKError03, SDKError04")]
    [InlineData("no JSON", "SDKError01")]
    public void A_payment_service_says_how_an_order_went(string result, string expected)
    {
        using var evening = new Evening().EnterLobby();
        var told = new List<string>();
        var item = evening.Stage.World.Scenes.Find("Store")!;
        var store = item.Add(
            new NewStore_NormalStore { _RpcRequester = MoneyFlow.Instance._RpcRequester, LoadingWaitPanel = item.Child("Wait") }
        );
        store._CallNewStoreAPI.To((order, kind) => told.Add($"{order} {kind}"));
        store.PayCompleted(result);
        evening.Stage.Run(0.5);
        List<string> Reported() =>
            Ask(evening, static turn => turn.Store.All<string>($"SELECT code FROM report WHERE code LIKE 'SDK%' ORDER BY code"));
        evening.WaitFor("all reports", () => told.Count + Reported().Count == expected.Split(", ").Length);
        Assert.Equal(expected, string.Join(", ", told.Concat(Reported())));
    }

    [Theory]
    [InlineData("lv 10", 10, 0, "")]
    [InlineData("lv 10", 9, 0, "lv")]
    [InlineData("vip 2, lv", 1, 1, "vip")]
    [InlineData("tel no, tel24 no, frozen yes", 1, 0, "frozen tel tel24")]
    [InlineData("tel yes, tel24 yes, frozen no", 1, 0, "")]
    public void Whoever_wants_to_give_hears_all_that_is_missing(string conditions, int level, int vip, string missing)
    {
        using var stage = new Stage();
        GiftProxy gifts = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            gifts = scene.Add(new GiftProxy());
        });
        (PlayerProxy.Instance.Level, PlayerProxy.Instance.Vip) = (level, vip);
        PlayerProxy.Instance.TrxCondition = conditions
            .Split(", ")
            .Select(static one => one.Split(' '))
            .ToDictionary(
                static one => one[0],
                static one =>
                    one.ElementAtOrDefault(1) switch
                    {
                        null => null,
                        "yes" => true,
                        "no" => false,
                        var number => (object?)int.Parse(number),
                    }
            );
        var told = "";
        gifts._OnGiftQualificationsEvent.To(lacks =>
            told = string.Join(
                ' ',
                new[]
                {
                    lacks.frozen ? "frozen" : "",
                    lacks.lv ? "lv" : "",
                    lacks.vip ? "vip" : "",
                    lacks.tel ? "tel" : "",
                    lacks.tel24ok ? "tel24" : "",
                }.Where(static one => one.Length > 0)
            )
        );
        Assert.Equal(missing.Length == 0, gifts.CheckSelfQualifications());
        Assert.Equal(missing, told);
    }

    static T Ask<T>(Evening evening, Func<PlayServer.Turn, T> question)
    {
        T answer = default!;
        evening.Server.House.Do(turn => answer = question(turn));
        return answer;
    }
}
