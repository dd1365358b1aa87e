using Zelk.Sheets;

/// <summary>A place in detail.</summary>
public sealed class MonopolySeatDetailItem : Component
{
    public required Dialog Dialog { get; init; }

    public required Image Picture { get; init; }

    public required Label Name { get; init; }

    public required Label Text { get; init; }

    public static MonopolySeatDetailItem Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.place", 600, 420);
        dialog.AddClose();
        var panel = dialog.Panel;
        return dialog.Owner.Add(
            new MonopolySeatDetailItem
            {
                Dialog = dialog,
                Picture = panel.Child("Picture").At(-190, -10, 130, 130).Add(new Image()),
                Name = panel.Child("Name").At(70, 70, 360, 38).Write("", Styles.Golden.Sized(27)),
                Text = panel.Child("Text").At(70, -50, 360, 170).Write("", Styles.Reading.Sized(19)),
            }
        );
    }

    public void SetData()
    {
        var seat = MonopolyProxy.Instance.GetSeatDetailData;
        var site = Array.Find(BoardMaps.Of(MonopolyProxy.Instance.GetMapDetailData.MapType).Sites, site => site.Id == seat.Site);
        if (site is null)
            return;
        Dialog.Open();
        (Picture.Sprite, Name.Text) = (Look.Emoji(site.Emoji, 104), Refusals.Text(site.Name));
        Text.Text =
            seat.Type == BoardSite.Land
                ? $"{seat.Descriptions}\n\n{Refusals.Format("walk.prices", seat.Price, seat.Tolls)}\n{(seat.Remaining > 0 ? Refusals.Format("walk.owner", seat.Owner, Math.Ceiling(seat.Remaining / 3600.0)) : Refusals.Text("walk.nobody"))}"
                : seat.Descriptions;
    }
}
