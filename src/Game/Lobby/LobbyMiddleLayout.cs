/// <summary>The games of the player's hall, all of them or the favourites, as tiles.</summary>
public sealed class LobbyMiddleLayout : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>Takes the tiles; those of one column stand in an object of their own.</summary>
    public required SceneObject GameEntranceRoot { get; init; }

    public required Pool Tiles { get; init; }

    public required Pool BigTiles { get; init; }

    public required Pool Columns { get; init; }

    public readonly SceneEvent _StartCallGameList = new();
    public readonly SceneEvent _EndCallGameList = new();
    public readonly IntEvent _HallType = new();
    public readonly DoubleEvent _MinBetInvoke = new();

    /// <summary>The hall is closed to the player; another one has to be taken.</summary>
    public readonly IntEvent _ChangeHallType = new();

    /// <summary>With the scene of a game that is entered at once.</summary>
    public readonly StringEvent _OnEnterGame = new();

    /// <summary>How many tiles there are to see.</summary>
    public readonly IntEvent OnShown = new();

    readonly List<LobbyGameEntranceItem> _gameEntranceItemList = [];

    /// <summary>The last list by columns; both views are built from it.</summary>
    List<LobbyGame[]> _games = [];

    List<string> _favoriteList = [];
    bool _isCalling;

    public bool OnlyFavorites { get; private set; }

    public IReadOnlyList<string> FavoriteList => _favoriteList;

    /// <summary>The games that can be played now.</summary>
    public List<string> OnlineGames => [.. _games.SelectMany(static column => column).Where(static game => game.Status == LobbyGameStatus.Online).Select(static game => game.GameId)];

    public void CallGameListAPI()
    {
        if (_isCalling) return;
        _isCalling = true;
        _StartCallGameList.Raise();
        _RpcRequester.Request("/api/game/list", "GET", null, new() { ["room"] = PlayerProxy.Instance.BetLevel }, Take, Refuse, finished: () =>
        {
            _isCalling = false;
            _EndCallGameList.Raise();
        });
    }

    public void ShowAll()
    {
        OnlyFavorites = false;
        Show();
    }

    /// <summary>Shows what the player likes best, fresh from the server.</summary>
    public void GetFavoriteList()
    {
        OnlyFavorites = true;
        Show();
        _RpcRequester.Request("/api/favorite/list", "GET", null, null, TakeFavorites, null);
    }

    public void AddFavoriteList(string id) => ChangeFavorites("/api/favorite/add", [.. _favoriteList.Union([id])]);

    public void RemoveFavoriteList(string id) => ChangeFavorites("/api/favorite/remove", [id]);

    /// <summary>Marks the tiles anew.</summary>
    public void SetFavoriteStatus()
    {
        foreach (var tile in _gameEntranceItemList) tile.ShowFavorite(_favoriteList.Contains(tile.CurrentGameID));
    }

    void ChangeFavorites(string path, string[] ids) => _RpcRequester.Request(path, new() { ["gameId"] = ids }, TakeFavorites, null);

    void TakeFavorites(Dictionary<string, object?> reply)
    {
        _favoriteList = [.. JsonValueCheck.GetArray<string>(reply, "favoriteGame") ?? []];
        if (OnlyFavorites) Show();
        else SetFavoriteStatus();
    }

    void Take(Dictionary<string, object?> reply)
    {
        var groups = JsonValueCheck.GetArray<object>(reply, "game") ?? [];
        _games = [];
        _favoriteList = [];
        foreach (var group in groups.OfType<List<object?>>())
        {
            var entries = group.OfType<Dictionary<string, object?>>().ToArray();
            _games.Add([.. entries.Select(entry => LobbyGame.Read(entry, isBig: group.Count == 1))]);
            _favoriteList.AddRange(entries.Where(static entry => JsonValueCheck.GetInt(entry, "favorite") == 1).Select(static entry => JsonValueCheck.GetString(entry, "id")));
        }

        Show();
        var hall = JsonValueCheck.GetMap(reply, "roomInfo") is { } room ? JsonValueCheck.GetInt(room, "id") : PlayerProxy.Instance.BetLevel;
        _HallType.Raise(hall);
        _MinBetInvoke.Raise(GameTables.Halls.GetHallTypeBet(hall).AtLeastBet);
    }

    void Refuse(ErrorInfo error)
    {
        if (error.Code == "019.004") _ChangeHallType.Raise(1);
        WindowManager.Instance.Alert(Refusals.OfHall(error, PlayerProxy.Instance.BetLevel) is { Length: > 0 } text ? text : error.Message);
    }

    void Show()
    {
        foreach (var tile in _gameEntranceItemList) tile.Owner.Despawn();
        _gameEntranceItemList.Clear();
        foreach (var column in GameEntranceRoot.Children.ToArray()) column.Despawn();
        var columns = OnlyFavorites
            ? _favoriteList.Select(id => _games.SelectMany(static c => c).FirstOrDefault(game => game.GameId == id)).OfType<LobbyGame>().Select(static game => game with { IsBig = false }).Chunk(2)
            : _games;
        foreach (var column in columns)
        {
            if (!Array.Exists(column, static game => GameFaces.Find(game.GameId) is not null)) continue;
            var place = Columns.Spawn(GameEntranceRoot);
            foreach (var game in column) AddTile(game, place);
        }

        OnShown.Raise(_gameEntranceItemList.Count);
    }

    void AddTile(LobbyGame game, SceneObject column)
    {
        if (GameFaces.Find(game.GameId) is not { } face) return;
        var tile = (game.IsBig ? BigTiles : Tiles).Spawn(column).Get<LobbyGameEntranceItem>()!;
        tile.StartSetValue(game, face, _favoriteList.Contains(game.GameId));
        _gameEntranceItemList.Add(tile);
    }
}
