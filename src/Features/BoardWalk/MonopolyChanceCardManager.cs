/// <summary>What a card has done, in words.</summary>
static class MonopolyChanceCardManager
{
    public static string Describe(string card, MonopolyProxy.ChanceFate fate) =>
        card switch
        {
            "chance03" => Refusals.Text("walk.gulls"),
            "chance04" => Refusals.Text(
                fate.BankruptcySellLand ? "walk.stormSold"
                : fate.Bankruptcy ? "walk.stormAll"
                : "walk.storm"
            ),
            "chance05" => Refusals.Text("walk.back"),
            "chance06" => Refusals.Text("walk.pause"),
            "chance07" => Refusals.Format("monopolyChance07Get", fate.SellCount, fate.SellToken),
            "chance08" => Refusals.Format("monopolyChance08Get", fate.SiteCount, fate.RewardToken),
            "chance09" => Refusals.Format("monopolyChance09Get", fate.Nickname, Refusals.Text(fate.Props)),
            "chance10" => Refusals.Format("monopolyChance10Get", fate.Nickname, fate.Token),
            "chance11" => Refusals.Text("walk.shorter"),
            "chance12" => Refusals.Text("walk.longer"),
            _ => Refusals.Text("walk.stroll"),
        };
}
