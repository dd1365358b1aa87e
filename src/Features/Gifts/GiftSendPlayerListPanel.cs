/// <summary>To whom the player gave last: a press finds them again.</summary>
public sealed class GiftSendPlayerListPanel : Component
{
    /// <summary>
    /// CheckIsDataEmpty raises exactly one of the two at each call, so the picture for an empty
    /// list appears or goes with every answer.
    /// </summary>
    public readonly SceneEvent _OnDataIsEmpty = new(),
        _OnDataNotEmpty = new();

    public required Rows<GiftProxy.GiftUsedPlayer> _root { get; init; }

    /// <summary>
    /// Fills the lower left of the giving page. The list and its events are built before the
    /// request is tied to them.
    /// </summary>
    public static void Build(SceneObject page, GiftRequest request)
    {
        page.Child("Last").At(-GiftWindow.Half / 2 - 10, 28, GiftWindow.Half, 28).Write("", Styles.Golden.Sized(18)).Speak("gift.last");
        // With Foot at -280, the centre is at -135 and the height is 290, so the list reaches from
        // 10 down to -280, level with the foot of the receiver's card on the right.
        var last = page.Rows<GiftProxy.GiftUsedPlayer>(
            -GiftWindow.Half / 2 - 10,
            (GiftWindow.Foot + 10) / 2,
            GiftWindow.Half,
            10 - GiftWindow.Foot,
            50,
            "gift.noLast",
            row =>
            {
                row.Draw(Look.Tab(false));
                var item = row.Add(new GiftPlayerItem());
                row.Child("Name").Fill(20, 0, 150, 0).Write("", Styles.Left.Sized(18)).Follow(item._OnName);
                row.Child("Date").Fill(250, 0, 16, 0).Write("", Styles.Small.Sized(14)).Follow(item._OnDate);
                row.Add(new Button()).OnClick.To(item, static i => i.SelectItem());
                // A press does what typing the name and searching would do: the name is set first,
                // then that player is looked up.
                item._OnClickName.To(request, static (r, nickname) =>
                {
                    r.InputNameSet(nickname);
                    r.GetGiftBothDataRequest(nickname);
                });
                return item.SetData;
            }
        );
        var panel = page.Add(new GiftSendPlayerListPanel { _root = last });
        page.WhenEmpty("💌", -GiftWindow.Half / 2 - 10, (GiftWindow.Foot + 10) / 2, panel._OnDataIsEmpty, panel._OnDataNotEmpty);
        // The answer isn't passed along; the panel reads the list from GiftProxy when the request
        // has ended. Rows come first, then the choice between list and empty picture.
        request
            .Of(GiftRequest.LastPlayers)
            ._OnEnd.To(panel, static p =>
            {
                p.CreateItem();
                p.CheckIsDataEmpty();
            });
        // Asked again at each showing of the page, so a gift sent since then can appear in the
        // list.
        page.WhenShown(request.GiftPlayerList);
    }

    /// <summary>
    /// Gives the rows a copy, so a later change to the proxy's list doesn't reach what is being
    /// shown.
    /// </summary>
    public void CreateItem() => _root.Show([.. GiftProxy.Instance.GiftUsedPlayerList]);

    /// <summary>
    /// Reads the same list as CreateItem, so the rows and the empty picture agree when both run one
    /// after the other.
    /// </summary>
    public void CheckIsDataEmpty() => (GiftProxy.Instance.GiftUsedPlayerList.Count == 0 ? _OnDataIsEmpty : _OnDataNotEmpty).Raise();
}
