/*
 * Builds the dialog for the end of a walk and fills it whenever settlement data arrives. Build
 * makes one column per group with four rows each, ties the two description texts to their labels
 * and then listens to MonopolyProxy, whose signal opens the dialog and calls SetData. Nothing is
 * passed along with that signal: the controller and its rows read the settlement from the proxy's
 * map details. Each row finds its own entry by group and title, keeps it, and raises events that
 * write it into the labels.
 */
using Zelk.Sheets;

/// <summary>How the last walk ended: who had most stars in each group, and what the player's own have brought.</summary>
public sealed class MonopolySettlementController : Component
{
    /// <summary>The player himself.</summary>
    const string Own = "own";

    /// <summary>
    /// Made once in Build, column by column; later settlements refill the same rows.
    /// </summary>
    public required MonopolySettlementItem[] _settlementItems { get; init; }

    public readonly StringEvent _OnSettlementDescription = new(),
        _OnGroupDescription = new();

    public static void Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.ended", 900, 560);
        dialog.AddClose();
        var panel = dialog.Panel;
        MonopolySettlementItem[] items =
        [
            .. BoardMaps.Groups.SelectMany(
                (group, column) =>
                {
                    // Columns lie 420 apart around the middle: the first is at -210, the second at
                    // 210.
                    var x = column * 420 - 210;
                    panel.Child("Group").At(x, 96, 390, 30).Write("", Styles.Golden.Sized(21)).Speak($"walk.{group}");
                    // The index of the title sets the height: 44, -24 and -92 for the winners,
                    // then 44 - 204 - 8 = -168 for the player's own row, which the extra 8 sets
                    // apart.
                    return ((string[])["1", "2", "3", Own]).Select(
                        (title, row) => MonopolySettlementItem.Build(panel, x, 44 - row * 68 - (title == Own ? 8 : 0), group, title)
                    );
                }
            ),
        ];
        var settlement = dialog.Owner.Add(new MonopolySettlementController { _settlementItems = items });
        settlement._OnSettlementDescription.To(
            panel.Child("Text").At(0, 158, 780, 50).Write("", Styles.Reading.Sized(19)),
            static (l, text) => l.Text = text
        );
        settlement._OnGroupDescription.To(panel.Child("Worth").At(0, -248, 780, 28).Write("", Styles.Small.Sized(16)), static (l, text) =>
            l.Text = text
        );
        MonopolyProxy.Instance._OnSettlementData.To(settlement, s =>
        {
            dialog.Open();
            s.SetData();
        });
    }

    public void SetData()
    {
        var settled = MonopolyProxy.Instance.GetMapDetailData.Settlement;
        foreach (var item in _settlementItems)
            item.SetData();
        _OnSettlementDescription.Raise(settled.SettlementDescription);
        _OnGroupDescription.Raise(settled.GroupDescription);
    }
}

/// <summary>One of those who are named: the winner of a place in a group.</summary>
public sealed class MonopolySettlementItem : Component
{
    /// <summary>
    /// Together with the title this is the key of the row's entry; both must equal the server's
    /// strings exactly, case included.
    /// </summary>
    public required string _targetGroupName { get; init; }

    public required string _targetTitleName { get; init; }

    public readonly StringEvent _OnTitle = new(),
        _OnNickName = new(),
        _OnUid = new(),
        _OnAvatar = new();

    public readonly IntEvent _OnValue = new();

    /// <summary>
    /// Handlers in Build read this as well as the value they are given, so it has to be set before
    /// any event is raised.
    /// </summary>
    MonopolyProxy.SettlementData _settlementData;

    public static MonopolySettlementItem Build(SceneObject panel, float x, float y, string group, string title)
    {
        var row = panel.Child($"{group} {title}").At(x, y, 396, 60);
        row.Draw(Look.Tab(false));
        var item = row.Add(new MonopolySettlementItem { _targetGroupName = group, _targetTitleName = title });
        var rank = row.Child("Rank").At(-172, 0, 44, 40).Write("", Styles.Golden.Sized(24));
        // The raised title only triggers this; the rank comes from the kept entry. Ranks 1 to 3
        // get a medal, any other its number, so 12 is shown as "12".
        item._OnTitle.To(rank, (r, _) => r.Text = item._settlementData.Rank switch
            {
                1 => "🥇",
                2 => "🥈",
                3 => "🥉",
                var place => $"{place}",
            });
        item._OnAvatar.To(row.Child("Photo").At(-122, 0, 46, 46).PlayerPhoto(40), static (p, url) => p.PhotoStickerUrl = url);
        item._OnNickName.To(row.Child("Name").At(0, 0, 180, 30).Write("", Styles.Name), static (l, name) => l.Text = name);
        item._OnValue.To(row.Child("Stars").At(136, 0, 110, 30).Write("", Styles.Amount), static (l, stars) => l.Text = $"{stars:N0} ⭐");
        // A place that nobody has won is not shown.
        item._OnUid.To(row, static (r, uid) => r.Active = uid.Length > 0);
        // The uid is read at the press, so a refilled row opens the profile of whoever it shows
        // now.
        row.Add(new Button()).OnClick.To(item, static i => MonopolyProxy.Instance.OpenProfile(i._settlementData.Uid));
        return item;
    }

    public void SetData()
    {
        // The first match counts. Without one the entry is left at its default, and the fallbacks
        // below turn its missing texts into "".
        _settlementData = Array.Find(MonopolyProxy.Instance.GetMapDetailData.Settlement.SettlementData, one =>
            one.Group == _targetGroupName && one.Title == _targetTitleName
        );
        _OnTitle.Raise(_settlementData.Title ?? "");
        _OnNickName.Raise(_settlementData.NickName ?? "");
        // An empty uid hides the row, and a later settlement with a winner brings it back.
        _OnUid.Raise(_settlementData.Uid ?? "");
        _OnAvatar.Raise(_settlementData.Avatar ?? "");
        _OnValue.Raise(_settlementData.Value);
    }
}
