/// <summary>One of the questions that can be looked at, with its pot and the time that is left.</summary>
public sealed class GamblingItem : Component
{
    GamblingProxy.List _list;

    int _index;

    public required Label Title { get; init; }

    public required Label Content { get; init; }

    public required Label Pot { get; init; }

    public required CountDownTimerManager Left { get; init; }

    /// <summary>With its place in the list.</summary>
    public readonly IntEvent _OnSendIndex = new();

    /// <summary>With its id.</summary>
    public readonly StringEvent _OnOpen = new();

    /// <summary>All of them; a press leads to one.</summary>
    public static Dialog BuildList(SceneObject scene, GamblingMainPanel main)
    {
        Rows<int> rows = null!;
        var dialog = Dialog.Build(scene, "bet.all", 720, 460, d =>
        {
            d.AddClose();
            rows = d.Panel.Rows<int>(0, -30, 640, 320, 74, "rank.none", row =>
            {
                var item = Build(row, 600);
                item._OnSendIndex.To(main, static (m, place) => m.OpenDetail(place));
                item._OnSendIndex.To(d, static (open, _) => open.Close());
                return item.SetIndex;
            });
        });
        dialog.OnOpen.To(Show);
        // At midnight there is a new one.
        GamblingProxy
            .Instance.Answered("list")
            .To(dialog, d =>
            {
                if (d.Owner.Active)
                    Show();
            });
        return dialog;

        void Show() => rows.Show([.. Enumerable.Range(0, GamblingProxy.Instance.GetGamblingListData.Lists.Length)]);
    }

    public static GamblingItem Build(SceneObject row, float width)
    {
        row.Draw(Look.Tab(false));
        var clock = row.Child("Left").At(width / 2 - 110, -14, 180, 24).Write("", Styles.Text.Sized(15));
        var item = row.Add(
            new GamblingItem
            {
                Title = row.Child("Title").At(-90, 14, width - 230, 30).Write("", Styles.Left.Sized(18)),
                Content = row.Child("Content").At(-90, -14, width - 230, 24).Write("", Styles.Left.Sized(14).Colored(Palette.PaleGold)),
                Pot = row.Child("Pot").At(width / 2 - 110, 13, 180, 26).Write("", Styles.Golden.Sized(18)),
                Left = clock.Owner.CountDown(clock, CountDownTimerManager.CountDownType.TransformToFormat),
            }
        );
        row.Add(new Button()).OnClick.To(item, static i => i.SendIndex());
        return item;
    }

    public void SetIndex(int index)
    {
        _index = index;
        SetData(GamblingProxy.Instance.GetGamblingListData.Lists[index]);
    }

    public void SetData(GamblingProxy.List row)
    {
        _list = row;
        (Title.Text, Content.Text, Pot.Text) = (_list.Title, _list.Content, $"🪙 {_list.TotalAmount:N0}");
        Left.Owner.Get<Label>()!.Text = Refusals.Text("bet.over");
        Left.RestartUntil(_list.EndTime);
    }

    public void Open() => _OnOpen.Raise(_list.Id);

    public void SendIndex() => _OnSendIndex.Raise(_index);
}
