using Zelk.Sheets;

/// <summary>The picture book, one group of pictures below the other.</summary>
static class MonopolyCollectionBookItem
{
    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    public static Dialog Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.book", 980, 600, static d =>
        {
            d.AddClose();
            var rows = BoardMaps
                .Pictures.Select((group, place) => MonopolyCollectionBookGroupItem.Build(d.Panel, 110 - place * 142, group))
                .ToArray();
            Proxy
                .Answered("collectionBook/list")
                .To(d, _ =>
                {
                    foreach (var (row, group) in rows.Zip(Proxy.GetCollectionBookListData))
                        row.SetData(group);
                });
            Proxy.Answered("collectionBook/collectReward").To(static () => Proxy.GetCollectionBookList());
        });
        dialog.OnOpen.To(static () => Proxy.GetCollectionBookList());
        return dialog;
    }
}

/// <summary>A group of pictures in the book.</summary>
public sealed class MonopolyCollectionBookGroupItem : Component
{
    public required Image[] Gallery { get; init; }

    /// <summary>Marks of those that were found since the player looked last.</summary>
    public required SceneObject[] New { get; init; }

    public required string[] Pictures { get; init; }

    public required Button Collect { get; init; }

    public required SceneObject Received { get; init; }

    public static MonopolyCollectionBookGroupItem Build(SceneObject panel, float y, PictureGroup group)
    {
        var item = panel.Child(group.Id).At(0, y, 900, 130);
        item.Draw(Look.Well);
        item.Child("Name").At(-190, 44, 480, 28).Write("", Styles.Left.Sized(20).Colored(Palette.PaleGold)).Speak(group.Name);
        RewardStrip.Build(item, 330, 30, 220, 30).Show([new("🪙", group.Chips), new("💎", group.Diamonds)]);
        Image[] gallery =
        [
            .. group.Pictures.Select((_, place) => item.Child("Picture").At(-386 + place * 92, -16, 74, 74).Add(new Image())),
        ];
        var row = item.Add(
            new MonopolyCollectionBookGroupItem
            {
                Pictures = group.Pictures,
                Gallery = gallery,
                New = [.. gallery.Select(static picture => picture.Owner.Child("New").At(28, 26, 18, 18).Draw(EntranceLook.Dot).Owner)],
                Collect = item.Button("task.collect", Tone.Green, 330, -24, 170, 50),
                Received = item.Emoji("✅", 330, -24, 40),
            }
        );
        row.Collect.OnClick.To(() =>
            MonopolyProxy.Instance.GetCollectReward(group.Id, rewards =>
                ChestRewardShow.In(panel.Root).Show(Refusals.Text("b214"), rewards)
            )
        );
        row.SetData(new() { GalleryGet = [], GalleryNew = [] });
        return row;
    }

    public void SetData(MonopolyProxy.Group group)
    {
        for (var i = 0; i < Gallery.Length; i++)
        {
            var isFound = group.GalleryGet.Contains(i);
            (Gallery[i].Sprite, Gallery[i].Alpha) = (Look.Emoji(isFound ? Pictures[i] : "❔", 56), isFound ? 1 : 0.4f);
            New[i].Active = group.GalleryNew.Contains(i);
        }

        (Received.Active, Collect.Owner.Active, Collect.Usable) = (group.Received, !group.Received, group.Collected);
    }
}
