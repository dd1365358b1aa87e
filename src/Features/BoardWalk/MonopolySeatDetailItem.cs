/*
 * Shows one place of the board in a dialog, with its picture, name, description, cost and owner.
 * Build makes the dialog and hooks its labels to the events; SetData opens it and raises the
 * events from the seat that the proxy holds. Several handlers read that seat from the proxy again
 * besides the value they are given, so the proxy must hold the wanted seat before SetData is
 * called.
 */
using Zelk.Sheets;

/// <summary>A place in detail.</summary>
public sealed class MonopolySeatDetailItem : Component
{
    public required Dialog Dialog { get; init; }

    public readonly StringEvent _OnSiteName = new(),
        _OnSiteObject = new(),
        _OnSiteType = new(),
        _OnNickName = new(),
        _OnDescription = new();

    /// <summary>For how many seconds it is still its owner's.</summary>
    public readonly DoubleEvent _OnRemainingTime = new();

    public readonly IntEvent _OnChangeMapPrice = new(),
        _OnPrice = new(),
        _OnTolls = new();

    public readonly BoolEvent _OnCanBuy = new();

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    public static MonopolySeatDetailItem Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.place", 600, 440);
        dialog.AddClose();
        var panel = dialog.Panel;
        var item = dialog.Owner.Add(new MonopolySeatDetailItem { Dialog = dialog });
        var place = panel.Child("Picture").At(-190, -10, 130, 130);
        var picture = place.Add(new MonopolyStationObjectCreator { Image = place.Add(new Image()), Size = 104 });
        item._OnSiteObject.To(picture, static (p, key) => p.Create(key, Proxy.GetSeatDetail().Type));
        item._OnSiteName.To(panel.Child("Name").At(70, 74, 360, 38).Write("", Styles.Golden.Sized(27)), static (l, name) => l.Text = name);
        item._OnDescription.To(panel.Child("Text").At(70, 16, 370, 70).Write("", Styles.Reading.Sized(18)), static (l, text) =>
            l.Text = text
        );
        var (cost, owner) = (
            panel.Child("Cost").At(70, -54, 370, 56).Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold)),
            panel.Child("Owner").At(70, -112, 370, 50).Write("", Styles.Reading.Sized(18))
        );
        // A place with a price shows its cost line, and so does a rest site, where the line can
        // carry the fare instead. Other places hide it.
        item._OnSiteType.To(type => cost.Owner.Active = Proxy.GetSeatDetail().Price > 0 || type == BoardSite.Rest);
        item._OnSiteType.To(owner, static (o, _) => o.Owner.Active = Proxy.GetSeatDetail().Price > 0);
        // Hours are rounded up: 5400 seconds are 1.5 hours and read as 2, so a place that is still
        // owned never reads 0.
        item._OnRemainingTime.To(owner, static (o, left) =>
            o.Text =
                left > 0
                    ? Wording.Format("walk.owner", Proxy.GetSeatDetail().Owner.NickName, Math.Ceiling(left / 3600))
                    : Wording.Of("walk.nobody")
        );
        item._OnTolls.To(cost, static (c, toll) =>
        {
            if (Proxy.GetSeatDetail().Price is > 0 and var price)
                c.Text = Wording.Format("walk.prices", price, toll);
        });
        item._OnChangeMapPrice.To(cost, static (c, fare) => c.Text = fare > 0 ? Wording.Format("walk.fare", fare) : "");
        return item;
    }

    public void SetData()
    {
        var seat = Proxy.GetSeatDetail();
        Dialog.Open();
        _OnSiteObject.Raise(seat.IconId);
        _OnSiteName.Raise(Proxy.SiteParameter.GetSiteName(seat.MonopolyId, Proxy.GetMapDetailData.MapType, seat.Site, seat.Title));
        _OnSiteType.Raise(seat.Type);
        _OnNickName.Raise(seat.Owner.NickName);
        _OnRemainingTime.Raise(seat.Owner.Remaining);
        // Fare and tolls write to the same label. The fare goes first because it sets the text in
        // every case, even to nothing; the tolls then replace it if the place has a price. Raised
        // the other way round, the fare would wipe out price and toll.
        _OnChangeMapPrice.Raise(seat.ChangeMapPrice);
        _OnPrice.Raise(seat.Price);
        _OnTolls.Raise(seat.Tolls);
        // Only 1 means yes; any other number raises false.
        _OnCanBuy.Raise(seat.CanBuy == 1);
        _OnDescription.Raise(seat.Descriptions);
    }
}
