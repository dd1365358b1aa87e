/// <summary>The places in a line. Before a map is chosen, the shore is empty.</summary>
public sealed class MonopolySiteController : Component
{
    public required MonopolySiteItem[] _siteItems { get; init; }

    public void SetSites()
    {
        var sites = MonopolyProxy.Instance.GetMapDetailData.SiteList;
        for (var i = 0; i < _siteItems.Length; i++)
        {
            _siteItems[i].Owner.Active = i < sites.Length;
            if (i < sites.Length)
                _siteItems[i].SetData(sites[i], isEnd: i + 1 == sites.Length, isStart: i == 0);
            else
                _siteItems[i]._line.Active = false;
        }
    }

    public MonopolySiteItem? GetSiteItem(int index) => _siteItems.ElementAtOrDefault(index);
}
