/// <summary>One of the questions that can be looked at, with its pot and the time that is left.</summary>
public sealed class GamblingItem : Component
{
    const int Answered = 3;

    GamblingProxy.List _list;

    int _index;

    public readonly StringEvent _OnTitle = new(),
        _OnContent = new();

    public readonly IntEvent _OnStatus = new();

    public readonly DoubleEvent _OnTotalAmount = new();

    /// <summary>With the seconds that it can still be bet on.</summary>
    public readonly IntEvent _OnCountDown = new();

    /// <summary>With its place in the list.</summary>
    public readonly IntEvent _OnSendIndex = new();

    /// <summary>With its id.</summary>
    public readonly StringEvent _OnOpen = new();

    /// <summary>All of them; a press leads to one.</summary>
    public static Dialog BuildList(SceneObject scene, GamblingMainPanel main)
    {
        // Set inside the build callback below and read by Show, so Show must not run before that
        // callback has; here it runs only on opening and on a new list.
        Rows<int> rows = null!;
        var dialog = Dialog.Build(scene, "bet.all", 720, 460, d =>
        {
            d.AddClose();
            rows = d.Panel.Rows<int>(0, -30, 640, 320, 74, "rank.none", row =>
            {
                var item = Build(row, 600);
                item._OnSendIndex.To(main, static (m, place) => m.OpenDetail(place));
                item._OnSendIndex.To(d, static (open, _) => open.Close());
                // The row is filled through this method: Show hands out places, and SetIndex turns
                // each into a question.
                return item.SetIndex;
            });
        });
        dialog.OnOpen.To(Show);
        // At midnight there is a new one.
        GamblingProxy
            .Instance.Answered("list")
            .To(dialog, d =>
            {
                // A closed list is left alone, since OnOpen fills it again anyway.
                if (d.Owner.Active)
                    Show();
            });
        return dialog;

        // Rows are given places, not questions: three questions give 0, 1, 2, and an empty list
        // gives no rows.
        void Show() => rows.Show([.. Enumerable.Range(0, GamblingProxy.Instance.GetGamblingListData.Lists.Length)]);
    }

    public static GamblingItem Build(SceneObject row, float width)
    {
        row.Draw(Look.Tab(false));
        var clock = row.Child("Left").At(width / 2 - 110, -14, 180, 24).Write("", Styles.Text.Sized(15));
        var left = clock.Owner.CountDown(clock, CountDownTimerManager.CountDownType.TransformToFormat);
        var item = row.Add(new GamblingItem());
        row.Child("Title").At(-90, 14, width - 230, 30).Write("", Styles.Left.Sized(18)).Follow(item._OnTitle);
        row.Child("Content")
            .At(-90, -14, width - 230, 24)
            .Write("", Styles.Left.Sized(14).Colored(Palette.PaleGold))
            .Follow(item._OnContent);
        row.Child("Pot")
            .At(width / 2 - 110, 13, 180, 26)
            .Write("", Styles.Golden.Sized(18))
            .Follow(item._OnTotalAmount, static chips => $"🪙 {chips:N0}");
        // The status words and the countdown share one label. SetData raises the status first and
        // the seconds after it, so the restart comes when the words are already written; keep that
        // order.
        item._OnStatus.To(clock, static (c, status) => c.Text = Wording.Of(status == Answered ? "bet.known" : "bet.over"));
        item._OnCountDown.To(left, static (l, seconds) => l.Restart(seconds));
        row.Add(new Button()).OnClick.To(item, static i => i.SendIndex());
        return item;
    }

    /// <summary>
    /// The index must lie within the list last received. It is kept so that a press can tell the
    /// panel which place to open; SetData alone leaves it as it was.
    /// </summary>
    public void SetIndex(int index)
    {
        _index = index;
        SetData(GamblingProxy.Instance.GetGamblingListData.Lists[index]);
    }

    public void SetData(GamblingProxy.List row)
    {
        _list = row;
        _OnTitle.Raise(row.Title);
        _OnContent.Raise(row.Content);
        _OnStatus.Raise(row.Status);
        _OnTotalAmount.Raise(row.TotalAmount);
        // EndTime is a point in time, while listeners want what is left of it, so it is worked out
        // at the moment of filling.
        _OnCountDown.Raise(UTC.GetRemainTime(row.EndTime));
    }

    /// <summary>
    /// Until SetData has run, _list is the default struct and its Id is null.
    /// </summary>
    public void Open() => _OnOpen.Raise(_list.Id);

    public void SendIndex() => _OnSendIndex.Raise(_index);
}
