/// <summary>The places in a line. Before a map is chosen, the shore is empty.</summary>
public sealed class MonopolySiteController : Component
{
    public MonopolySiteItem[] _siteItems { get; private set; } = [];

    /// <summary>For each place of a way that is longer than any before it.</summary>
    public required Func<int, MonopolySiteItem> BuildItem { get; init; }

    public void SetSites()
    {
        var sites = MonopolyProxy.Instance.GetMapDetailData.SiteList;
        _siteItems = [.. _siteItems, .. Enumerable.Range(0, sites.Length).Skip(_siteItems.Length).Select(BuildItem)];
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
