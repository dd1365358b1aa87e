using Zelk.Sheets;

/// <summary>The choice of a map, at the beginning and wherever a walk ends. Each can be walked from both sides.</summary>
static class MonopolySelectMapContorller
{
    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    public static Dialog Build(SceneObject scene) => Dialog.Build(scene, "walk.where", 860, 440, static d =>
        {
            foreach (var (place, map) in BoardMaps.All.Index())
            {
                var item = d.Panel.Child(map.Id).At((place * 2 - 1) * 200, -26, 380, 270);
                item.Draw(Look.Well);
                var players = item.Child("Players").At(136, 104, 90, 28).Write("", Styles.Small.Sized(16));
                d.OnOpen.To(players, label => label.Text = $"👥 {Choice(map).TotalPlayers}");
                item.Child("Name").At(0, 104, 350, 36).Write("", Styles.Golden.Sized(25)).Speak(map.Name);
                item.Child("Sites")
                    .At(0, 54, 350, 44)
                    .Write(
                        string.Concat(map.Sites.Where(static site => site.Kind == BoardSite.Land).Select(static site => site.Emoji)),
                        Styles.Text.Sized(26)
                    );
                foreach (var (end, site) in ((BoardSite[])[map.Sites[0], map.Sites[^1]]).Index())
                {
                    var begin = item.Button("", Tone.Green, 0, -14 - end * 66, 320, 56, 18);
                    d.OnOpen.To(begin, b =>
                        b.TextOf().Text =
                            $"{site.Emoji}  {Refusals.Format("walk.from", Refusals.Text(site.Name))}{(Choice(map).PriceList is { } fares && fares.ElementAtOrDefault(end) is > 0 and var fare ? $"  ·  {fare} ⭐" : "")}"
                    );
                    d.OnOpen.To(begin, b => b.Usable = Choice(map) is { Id: not null, Disable: false });
                    begin.OnClick.To(() =>
                    {
                        (Proxy.MapId, Proxy.Sort) = (map.Id, site.Id);
                        if (Proxy.GetMapDetailData.SiteList.Length == 0)
                            Proxy.SelectTargetMap();
                        else
                            Proxy.ChangeMap();
                        d.Close();
                    });
                }
            }

            d.AddClose();

            static MonopolyProxy.SelectMap Choice(BoardMap map) => Array.Find(Proxy.GetMapDetailData.SelectMap, one => one.Id == map.Id);
        });
}
