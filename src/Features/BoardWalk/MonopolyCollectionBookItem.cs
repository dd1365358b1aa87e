/*
 * Shows the picture book as a dialog with a tab for each theme and a page for each group of
 * players, and lets finished rows be traded for rewards. Opening asks MonopolyProxy for the list;
 * its answer makes the tabs and selects one, which leads through SetIndex and SetData to the
 * events that fill the rows. A row is given its theme first and its index second, and draws one
 * group of pictures. Collecting sends the group's id, and the answer shows the reward and asks for
 * the list again. The book item keeps the chosen theme and group, while the proxy holds the list.
 */
using Zelk.Sheets;

/// <summary>A theme of the picture book, of which each group of players has a page of its own.</summary>
public sealed class MonopolyCollectionBookItem : Component
{
    public readonly StringEvent _OnThemeTitle = new(),
        _OnThemeId = new();

    public readonly CollectionBookCurrentDataEvent _OnCollectionTheme = new();

    public readonly IntEvent _OnGroupItemCount = new();

    /// <summary>With the page that is open at first.</summary>
    public readonly IntEvent _OnInitPageEvent = new();

    public readonly SceneEvent _OnStart = new(),
        _OnEnd = new();

    /// <summary>
    /// The chosen tab and the chosen page. Together they decide which rows are shown, and both
    /// outlast a fresh answer from the list.
    /// </summary>
    int _index;
    string _curGroup = "";

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    /// <summary>
    /// The list is asked for again at each opening, so the book is drawn from the answer and not
    /// from here.
    /// </summary>
    public static Dialog Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "walk.book", 1000, 664, Fill);
        dialog.OnOpen.To(static () => Proxy.GetCollectionBookList());
        return dialog;
    }

    static void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var item = panel.Add(new MonopolyCollectionBookItem());
        var themes = panel.ChangingTabs(-446, 214, 892, item.SetIndex);
        // The pages follow the order of BoardMaps.Groups. Initialize counts on the beginners being
        // first, as it opens page 0 for them and page 1 otherwise.
        var pages = panel.Child("Pages").At(0, -258, 900, 50).Tabs(-446, 0, [.. BoardMaps.Groups.Select(static group => $"walk.{group}")]);
        for (var i = 0; i < pages.Length; i++)
        {
            var group = BoardMaps.Groups[i];
            pages[i].OnClick.To(() => item.SetPage(group));
        }

        item._OnInitPageEvent.To(page => pages[page].IsOn = true);
        // A row passes only its group's id when it collects, so the theme on show is left with the
        // proxy.
        item._OnThemeId.To(static id => Proxy.ThemeId = id);
        var rows = panel.Down(0, -18, 900, 400, 8, static (row, _) => MonopolyCollectionBookGroupItem.Build(row));
        // Rows read the theme from here while they are filled, so SetData must raise the theme
        // before the count.
        var shown = default(MonopolyProxy.CollectionBookCurrentData);
        item._OnCollectionTheme.To(theme => shown = theme);
        // The list holds only the places 0 to count - 1. The theme has to be set before the index,
        // because SetIndex looks the group up in it.
        item._OnGroupItemCount.To(rows, (r, count) => r.Show([.. Enumerable.Range(0, count)], (row, place) =>
            {
                row.SetTheme(shown);
                row.SetIndex(place);
            }));
        // The player finds his own page, on the map where he walks.
        var isOpening = false;
        // Marks the next answer as that of an opening, and puts the page back to the player's own
        // group.
        dialog.OnOpen.To(item, i =>
        {
            isOpening = true;
            i.Initialize(i._index);
        });
        Proxy
            .Answered("collectionBook/list")
            .To(item, i =>
            {
                // An opening looks for the theme of the current map; later answers, such as the
                // one after a reward, keep the tab the player is on.
                var book = Proxy.GetCollectionBookListData;
                var place = isOpening ? Array.FindIndex(book, static theme => theme.ThemeId == Proxy.GetMapDetailData.MapType) : i._index;
                isOpening = false;
                themes.CreatePages(book.Length, [.. book.Select(static theme => theme.Title)]);
                // A map without a theme gives -1, which becomes the first tab. For an empty book
                // the upper bound is held at 0, since Math.Clamp throws if it lies below the lower
                // one; SetIndex then finds nothing to show.
                themes.IndexItemSelect(Math.Clamp(place, 0, Math.Max(0, book.Length - 1)));
            });
        Proxy
            .Answered("collectionBook/collectReward")
            .To(dialog, static d =>
            {
                var reward = Proxy.CollectReward;
                ChestRewardShow
                    .In(d.Panel.Root)
                    .Show(
                        Wording.Of("b214"),
                        ChestRewardData.Of(("chip", reward.Chip), ("gold", reward.Gold), ("diamond", reward.Diamond))
                    );
                // The list is fetched anew so that the row just paid out shows as received.
                Proxy.GetCollectionBookList();
            });
    }

    public void Initialize(int index)
    {
        (_index, _curGroup) = (index, Proxy.GetMapDetailData.Group);
        _OnInitPageEvent.Raise(_curGroup == BoardMaps.Beginners ? 0 : 1);
    }

    /// <summary>
    /// The index is kept even if the list is too short for it, so that SetPage can repeat it later.
    /// </summary>
    public void SetIndex(int index)
    {
        _index = index;
        if (index < Proxy.GetCollectionBookListData.Length)
            SetData(Proxy.GetCollectionBookListData[index]);
    }

    /// <summary>
    /// A theme that lacks the current group counts as having no rows: the title still changes and
    /// the count of 0 empties the list.
    /// </summary>
    public void SetData(MonopolyProxy.CollectionBookList theme)
    {
        var groups = theme.Group.GetValueOrDefault(_curGroup, []);
        _OnStart.Raise();
        _OnThemeTitle.Raise(theme.Title);
        _OnThemeId.Raise(theme.ThemeId);
        _OnCollectionTheme.Raise(new(theme.Title, theme.ThemeId, groups));
        _OnGroupItemCount.Raise(groups.Length);
        _OnEnd.Raise();
    }

    public void SetPage(string group)
    {
        _curGroup = group;
        SetIndex(_index);
    }
}

/// <summary>A row of pictures in the book.</summary>
public sealed class MonopolyCollectionBookGroupItem : Component
{
    /// <summary>
    /// This array and the three below belong together by place: entry i of each is about the same
    /// picture. SetData walks by the length of this one, so none may be shorter.
    /// </summary>
    public required Image[] _galleryIndexBlackSprites { get; init; }

    /// <summary>What lies over those that are missing.</summary>
    public required SceneObject[] _galleryIndexObjects { get; init; }

    /// <summary>Marks of those that were found since the player looked last.</summary>
    public required SceneObject[] _galleryIndexNewObjects { get; init; }

    public required Label[] _galleryIndexTexts { get; init; }

    public required Button Collect { get; init; }

    public readonly StringEvent _OnTitle = new(),
        _OnGroupId = new();

    public readonly SpriteEvent _OnGroupPic = new();

    public readonly BoolEvent _OnCanCollect = new(),
        _OnReceived = new();

    public readonly DoubleEvent _OnGold = new();

    public readonly IntEvent _OnDiamond = new(),
        _OnChip = new(),
        _OnItemCount = new();

    public readonly SceneEvent _OnStart = new(),
        _OnEnd = new(),
        _OnNoData = new();

    MonopolyProxy.CollectionBookCurrentData _theme;
    MonopolyProxy.Group _group;

    /// <summary>
    /// Makes an empty row and hooks its label, button and rewards up to its events. SetTheme and
    /// SetIndex fill it afterwards, as often as needed.
    /// </summary>
    public static MonopolyCollectionBookGroupItem Build(SceneObject item)
    {
        // Six pictures, 92 apart, have their middles from -386 to -386 + 5 * 92 = 74, which leaves
        // the right side free for the button and rewards.
        const int Pictures = 6;
        item.Size = new Vector2(900, 128);
        item.Draw(Look.Well);
        Image[] gallery =
        [
            .. Enumerable.Range(0, Pictures).Select(place => item.Child("Picture").At(-386 + place * 92, -6, 70, 70).Add(new Image())),
        ];
        var row = item.Add(
            new MonopolyCollectionBookGroupItem
            {
                _galleryIndexBlackSprites = gallery,
                _galleryIndexObjects =
                [
                    .. gallery.Select(static picture => picture.Owner.Child("Missing").At(0, 0, 76, 76).Draw(WalkLook.Veil).Owner),
                ],
                _galleryIndexNewObjects =
                [
                    .. gallery.Select(static picture => picture.Owner.Child("New").At(28, 26, 18, 18).Draw(EntranceLook.Dot).Owner),
                ],
                _galleryIndexTexts =
                [
                    .. gallery.Select(static picture => picture.Owner.Child("Number").At(0, -44, 70, 18).Write("", Styles.Small.Sized(14))),
                ],
                Collect = item.Button("task.collect", Tone.Green, 330, -26, 170, 50),
            }
        );
        var (received, rewards) = (item.Emoji("✅", 330, -26, 40), RewardStrip.Build(item, 330, 32, 220, 30));
        // Collects the rewards of one filling: emptied by _OnStart, added to by gold, diamonds and
        // chips, and drawn by _OnEnd. Without the emptying, a row used again would show the last
        // group's rewards too.
        List<Reward> shown = [];
        var count = item.Child("Count").At(130, 47, 80, 26).Write("", Styles.Small.Sized(16));
        row._OnTitle.To(
            item.Child("Name").At(-250, 47, 360, 28).Write("", Styles.Left.Sized(20).Colored(Palette.PaleGold)),
            static (l, title) => l.Text = title
        );
        // Reads the group from the row, so SetData has to store it before it raises the count.
        // Four places found of six read 4/6.
        row._OnItemCount.To(row, (r, all) => count.Text = $"{r._group.GalleryGet.Length}/{all}");
        row._OnCanCollect.To(row.Collect, static (c, can) => c.Usable = can);
        row._OnReceived.To(received, static (r, isReceived) => r.Active = isReceived);
        // Once received, the button gives way to the tick; until then it is shown, but usable only
        // if the group is complete.
        row._OnReceived.To(row.Collect, static (c, isReceived) => c.Owner.Active = !isReceived);
        row._OnStart.To(item, i =>
        {
            i.Active = true;
            shown.Clear();
        });
        row._OnGold.To(gold => shown.Add(new("🥇", gold)));
        row._OnDiamond.To(diamonds => shown.Add(new("💎", diamonds)));
        row._OnChip.To(chips => shown.Add(new("🪙", chips)));
        row._OnEnd.To(rewards, r => r.Show(shown));
        row._OnNoData.To(item, static i => i.Active = false);
        row.Collect.OnClick.To(row, static r => r.SendGroupId());
        row._OnGroupId.To(static id => MonopolyProxy.Instance.GetCollectReward(id));
        return row;
    }

    /// <summary>
    /// Draws nothing by itself; the pictures change at the next SetIndex.
    /// </summary>
    public void SetTheme(MonopolyProxy.CollectionBookCurrentData theme) => _theme = theme;

    /// <summary>
    /// An index past the theme's groups hides the row, and the next _OnStart brings it back.
    /// </summary>
    public void SetIndex(int index)
    {
        if (index < _theme.Group.Length)
            SetData(_theme.Group[index]);
        else
            _OnNoData.Raise();
    }

    public void SetData(MonopolyProxy.Group group)
    {
        _group = group;
        _OnStart.Raise();
        var pictures = MonopolyProxy.Instance.CollectionParameter;
        // GalleryGet and GalleryNew count from 0, while picture names and printed numbers count
        // from 1: place 0 takes picture 1, and its veil is lifted if the list contains 0.
        for (var i = 0; i < _galleryIndexBlackSprites.Length; i++)
        {
            // Where no picture is found, a framed one stands in, so the place never keeps that of
            // an earlier group.
            _galleryIndexBlackSprites[i].Sprite = pictures.GetCollectionPicture(_theme.ThemeId, group.GroupId, $"{i + 1}")
                ?? Look.Emoji("🖼️", 56);
            _galleryIndexObjects[i].Active = !group.GalleryGet.Contains(i);
            _galleryIndexTexts[i].Text = $"{group.GroupId}{i + 1}";
            _galleryIndexNewObjects[i].Active = group.GalleryNew.Contains(i);
        }

        _OnGroupPic.Raise(pictures.GetGroupPic(_theme.ThemeId, group.GroupId));
        _OnTitle.Raise(group.Title);
        _OnCanCollect.Raise(group.Collected);
        _OnReceived.Raise(group.Received);
        _OnItemCount.Raise(group.itemCount);
        // Only amounts above zero are raised, so a reward of diamonds alone shows no gold or chips
        // of 0.
        if (group.Reward.Gold > 0)
            _OnGold.Raise(group.Reward.Gold);
        if (group.Reward.Diamond > 0)
            _OnDiamond.Raise(group.Reward.Diamond);
        if (group.Reward.Chip > 0)
            _OnChip.Raise(group.Reward.Chip);
        _OnEnd.Raise();
    }

    public void SendGroupId() => _OnGroupId.Raise(_group.GroupId);
}

public class CollectionBookListEvent : SceneEvent<MonopolyProxy.CollectionBookList>;

public class CollectionBookCurrentDataEvent : SceneEvent<MonopolyProxy.CollectionBookCurrentData>;
