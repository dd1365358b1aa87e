/// <summary>A rank board of an event, and how it is asked for.</summary>
public readonly record struct GameRankDetail(string eventId, string title, string endPont, Dictionary<string, object?>? body = null);

/// <summary>The order to load a rank board. "null" stands for what is not given.</summary>
public sealed class GameRankBoardTmpData
{
    public string title = "",
        eventId = "",
        activityTitle = "",
        endPoint = "",
        updateFeq = "";
}

public class GameEventDataSelectEvent : SceneEvent<GameRankBoardTmpData>;

/// <summary>Lists an event's rank boards whenever it is opened, and marks the one that is shown.</summary>
public sealed class DrolListControl : Component
{
    /// <summary>The template of a row, which has a <see cref="DropListItem"/>.</summary>
    const string Row = "Img_ChangeHall";

    /// <summary>The boards of an event, by its id.</summary>
    public required Func<string, IEnumerable<GameRankDetail>> Boards { get; init; }

    /// <summary>Takes the rows.</summary>
    public required SceneObject root { get; init; }

    public Label? curTitleText;
    public readonly SceneEvent OnStart = new(),
        OnEnd = new();
    public readonly IntEvent OnClickSelect = new();
    public readonly StringEvent OnSelectText = new();

    public string EventId { get; set; } = "";

    public void OpenList()
    {
        foreach (var item in root.FindAll<DropListItem>(hiddenToo: true))
            item.Owner.Despawn();
        OnStart.Raise();
        if (curTitleText is not null)
        {
            foreach (var board in Boards(EventId))
                GameObjectPool
                    .Instance.GetGameObject(Row, root, root)
                    ?.Get<DropListItem>()
                    ?.SetData(board, board.title == curTitleText.Text);
        }

        OnEnd.Raise();
    }

    public void ClickSelect(int index) => OnClickSelect.Raise(index);

    public void SetSelectText(string text) => OnSelectText.Raise(text);
}

public sealed class DropListItem : Component
{
    public readonly GameEventDataSelectEvent OnClickSelect = new();
    public readonly StringEvent OnTitleSet = new();
    GameRankDetail _board = new("", "", "");

    public Button button
    {
        get => field ??= Get<Button>()!;
        set;
    } = null!;

    public void SetData(GameRankDetail data, bool isSelect)
    {
        button.Usable = !isSelect;
        _board = data;
        OnTitleSet.Raise(data.title);
    }

    public void ClickSelect()
    {
        if (_board.title.Length > 0)
            OnClickSelect.Raise(
                new()
                {
                    eventId = _board.eventId,
                    endPoint = _board.endPont,
                    title = _board.title,
                    activityTitle = "null",
                    updateFeq = "null",
                }
            );
    }
}
