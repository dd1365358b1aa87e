using Zelk.Sheets;

/// <summary>The places in a line. Before a map is chosen, the shore is empty.</summary>
public sealed class MonopolySiteController : Component
{
    public required MonopolySiteItem[] _siteItems { get; init; }

    public void SetSites()
    {
        var map = MonopolyProxy.Instance.GetMapDetailData;
        var (sites, sheet) = (map.SiteList, BoardMaps.Of(map.MapType).Sites);
        for (var i = 0; i < _siteItems.Length; i++)
        {
            _siteItems[i].Owner.Active = i < sites.Length;
            if (i < sites.Length)
                _siteItems[i].SetData(sites[i], Array.Find(sheet, site => site.Id == sites[i].Id) ?? sheet[0]);
        }
    }
}
