/// <summary>What a card has done, in words.</summary>
static class MonopolyChanceCardManager
{
    public static string Describe(string card, MonopolyProxy.ChanceFate fate) =>
        card switch
        {
            "chance07" => Refusals.Format("monopolyChance07Get", fate.SellCount, fate.SellToken),
            "chance08" => Refusals.Format("monopolyChance08Get", fate.SiteCount, fate.RewardToken),
            "chance09" => Refusals.Format("monopolyChance09Get", fate.Nickname, Refusals.Text(fate.Props)),
            "chance10" => Refusals.Format("monopolyChance10Get", fate.Nickname, fate.Token),
            "chance11" => Refusals.Text("walk.shorter"),
            "chance12" => Refusals.Text("walk.longer"),
            _ => Refusals.Text("walk.stroll"),
        };
}
