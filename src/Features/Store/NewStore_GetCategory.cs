/// <summary>The kinds of ways to pay. They are asked for once.</summary>
public sealed class NewStore_GetCategory : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    public required SceneObject CategoryLayout { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    public required Pool _PrefabObjectPool { get; init; }

    public readonly StringEvent _FirstCategoryId = new(),
        _FirstCategoryTitle = new();

    /// <summary>Nobody knows which kinds there are.</summary>
    public readonly SceneEvent OnNone = new();

    /// <summary>
    /// Built on first use, since it needs the injected requester and panel; kept afterwards, so
    /// that Forget reaches the same Ask that Send used.
    /// </summary>
    Ask Categories =>
        field ??= new(_RpcRequester, "/api/buy/getPaymentCate", "GET") { Refusing = Refusing.InPassing, Sign = LoadingWaitPanel };

    public bool IsGetCategoryDone { get; private set; }

    public void OpenGetCategoryList()
    {
        // Comes before the check, so an earlier request is dropped and two answers cannot both add
        // rows.
        StopGetCategoryList();
        if (IsGetCategoryDone)
            return;
        Categories.Send(new() { ["type"] = "apk" }, Show, failed: OnNone.Raise);
    }

    public void StopGetCategoryList() => Categories.Forget();

    public void CloseGetCategoryList() => StopGetCategoryList();

    /// <summary>Also the ways to pay are no longer asked for.</summary>
    public void CloseGetPaymentList()
    {
        foreach (var list in Owner.FindAll<NewStore_GetPaymentList>())
            list.CloseGetPaymentList();
    }

    void Show(Dictionary<string, object?> reply)
    {
        // Set even when "data" is empty: then no row appears, OnNone stays silent and later
        // openings ask nothing. After a failure it stays false, so the next opening asks again.
        IsGetCategoryDone = true;
        foreach (var (i, category) in reply.Maps("data").Index())
        {
            var item = _PrefabObjectPool.Spawn(CategoryLayout).Get<NewStore_GetCategory_Item>()!;
            item.SetData(category.Text("title"), category.Text("id"));
            // Only the first category, i = 0, goes on to be announced and opened; the others just
            // get their row.
            if (i > 0)
                continue;
            _FirstCategoryId.Raise(item.CategoryId);
            _FirstCategoryTitle.Raise(item.CategoryTitle);
            // Given its own id, the item raises _Focus, not _UnFocus.
            item.UnFocus(item.CategoryId);
            item.FirstOpenGetPaymentList(item.CategoryId);
        }
    }

    public void UnFocus(string id)
    {
        foreach (var item in CategoryLayout.FindAll<NewStore_GetCategory_Item>(hiddenToo: true))
            item.UnFocus(id);
    }
}

/// <summary>One category of the store.</summary>
public sealed class NewStore_GetCategory_Item : Component
{
    public readonly StringEvent _Title = new(),
        _ClickTitle = new(),
        _ClickId = new(),
        _FirstOpenGetPaymentList = new();
    public readonly SceneEvent _Focus = new(),
        _UnFocus = new();

    public string CategoryTitle { get; private set; } = "";

    public string CategoryId { get; private set; } = "";

    /// <summary>
    /// Both values are stored before the title is raised, so a listener already reads the new id.
    /// </summary>
    public void SetData(string title, string id)
    {
        (CategoryTitle, CategoryId) = (title, id);
        _Title.Raise(title);
    }

    /// <summary>
    /// Marks this item only; the others change when UnFocus is called on them with this id.
    /// </summary>
    public void Click()
    {
        _ClickTitle.Raise(CategoryTitle);
        _ClickId.Raise(CategoryId);
        _Focus.Raise();
    }

    /// <summary>
    /// With id "2", item "2" raises _Focus and item "3" raises _UnFocus, so one call over the items
    /// moves the mark.
    /// </summary>
    public void UnFocus(string id) => (id == CategoryId ? _Focus : _UnFocus).Raise();

    public void FirstOpenGetPaymentList(string id) => _FirstOpenGetPaymentList.Raise(id);
}
