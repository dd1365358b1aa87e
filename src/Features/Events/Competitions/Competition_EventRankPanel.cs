/// <summary>An event's board, as the server lays it out: any number of columns, and the player's own row at its foot.</summary>
public sealed class Competition_EventRankPanel : Component
{
    public required CompetitonBoardRankItem Head { get; init; }

    public required CompetitonBoardRankItem Self { get; init; }

    /// <summary>Read where the player's own row would be.</summary>
    public required Label Without { get; init; }

    public required Rows<GameRankDataBody> Rows { get; init; }

    public static Competition_EventRankPanel Build(SceneObject panel, float x, float y, float width, float height)
    {
        var item = panel.Child("Board").At(x, y, width, height);
        var head = CompetitonBoardRankItem.Build(item.Child("Head").At(-8, height / 2 - 12, width - 34, 24), width - 34, Styles.Small);
        var rows = item.Rows<GameRankDataBody>(0, 2, width, height - 74, 40, "rank.none", row =>
            CompetitonBoardRankItem.Build(row, width - 34, Styles.Text.Sized(18)).SetItem
        );
        var own = item.Child("Own").At(0, -height / 2 + 16, width, 36);
        own.Draw(Look.Tab(true));
        var board = item.Add(
            new Competition_EventRankPanel
            {
                Head = head,
                Rows = rows,
                Self = CompetitonBoardRankItem.Build(
                    own.Child("Row").At(-8, 0, width - 34, 30),
                    width - 34,
                    Styles.Text.Sized(18) with
                    {
                        Outline = 2,
                    }
                ),
                Without = item.Child("Without").At(0, -height / 2 + 16, width, 36).Write("", Styles.Text.Colored(Palette.PaleGold)),
            }
        );
        var events = GameEventProxy.Instance;
        own.Active = false;
        events._OnSelfSet.To(board, (b, row) =>
        {
            own.Active = row._gamDataBodyDetail.Exists(static cell => cell != "--");
            b.Without.Text = own.Active ? "" : Refusals.Text("rank.notYet");
            b.Self.SetItem(row);
        });
        events._OnGetBoardRankEnd.To(board, static b => b.OpenRankDataPanel());
        // Another competition's board must not stand below this one's name.
        events._OnGetBoardRankStart.To(board, b =>
        {
            b.Rows.Show([]);
            (own.Active, b.Rows.Nothing.Active, b.Without.Text) = (false, false, "");
        });
        return board;
    }

    public void OpenRankPanel(GameEventData data)
    {
        Owner.Active = data._GameRankDetailList is [{ title.Length: > 0 }, ..];
        if (!Owner.Active)
            return;
        var first = data._GameRankDetailList[0];
        GameEventProxy.Instance.GetEventBoardRank(
            new()
            {
                eventId = data.eventId,
                title = first.title,
                endPoint = first.endPont,
                activityTitle = data.title,
                updateFeq = data.rankFeqInfo,
            }
        );
    }

    public void OpenRankDataPanel()
    {
        var board = GameEventProxy.Instance.GameRankDataLists;
        Head.SetItem(board._gameRankDataHead);
        Rows.Show(board._gameRankDataBody);
    }
}
