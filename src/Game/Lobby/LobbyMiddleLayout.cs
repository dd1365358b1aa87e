/// <summary>The games of the player's hall, all of them or the favourites, as tiles.</summary>
public sealed class LobbyMiddleLayout : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>Takes the tiles; those of one column stand in an object of their own.</summary>
    public required SceneObject GameEntranceRoot { get; init; }

    public required Pool GameEntranceObject { get; init; }

    public required Pool _gameEntranceBig { get; init; }

    public required Pool _gameEntranceIsland { get; init; }

    public required Pool Columns { get; init; }

    public readonly SceneEvent _StartCallGameList = new();
    public readonly SceneEvent _EndCallGameList = new();
    public readonly LobbyPlatformParameterInformationEvent _OnChangeHotBanner = new();
    public readonly IntEvent _HallType = new();
    public readonly DoubleEvent _MinBetInvoke = new();

    /// <summary>The player has to choose another hall.</summary>
    public readonly SceneEvent _OpenChangeHallTypePanel = new();

    /// <summary>The player's hall is gone: he is moved to this one.</summary>
    public readonly IntEvent _ChangeHallType = new();

    /// <summary>With the address of a picture that announces an event; empty for none.</summary>
    public readonly StringEvent _LobbyEventPic = new();

    public readonly SceneEvent _OpenLobbyEventPanel = new();

    /// <summary>How many tiles there are to see.</summary>
    public readonly IntEvent OnShown = new();

    readonly List<LobbyGameEntranceItem> _gameEntranceItemList = [];

    /// <summary>The last list by columns; both views are built from it.</summary>
    List<LobbyGame[]> _games = [];

    List<string> _favoriteList = [];
    bool _isCalling;

    public bool OnlyFavorites { get; private set; }

    /// <summary>The games that can be played now.</summary>
    public IEnumerable<LobbyGame> OnlineGame => Games.Where(static game => game.Status == LobbyGameStatus.Online);

    IEnumerable<LobbyGame> Games => _games.SelectMany(static column => column);

    public void CallGameListAPI()
    {
        if (_isCalling) return;
        _isCalling = true;
        _StartCallGameList.Raise();
        _RpcRequester.Request("/api/game/list", "GET", null, new() { ["room"] = PlayerProxy.Instance.BetLevel }, Take, Refuse, finished: () =>
        {
            _isCalling = false;
            _EndCallGameList.Raise();
        }, lost: () => AskAgain(Refusals.Text("NetworkError")));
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
        foreach (var tile in _gameEntranceItemList) tile.IsFavorite = _favoriteList.Contains(tile.CurrentGameID);
    }

    /// <summary>Praises the newest game that can be played.</summary>
    public void ChangeHotBanner()
    {
        if (OnlineGame.OrderByDescending(static game => game.IsNew).FirstOrDefault() is { } game) ChangeHotBanner(game.Information.GameId);
    }

    public void ChangeHotBanner(string gameId)
    {
        if (GameTables.Platform.Find(gameId) is not { } game || GameTables.Lobby.LobbyPlatformParameterInformation.Find(row => row.GameId == gameId) is not { } banner) return;
        _OnChangeHotBanner.Raise(banner with { _GroupJpSprtie = GameTables.GroupJackpots.GetSprite(game._GroupJpInfo) ?? banner._GroupJpSprtie });
    }

    /// <summary>Marks the games that have their heart time in the player's hall.</summary>
    public void SetHeartTime(HeartTimeMain data)
    {
        foreach (var tile in _gameEntranceItemList)
            tile.ShowHeartTimePnl(data.heartTimeList.Find(time => time.gameId == tile.CurrentGameID && time.room == PlayerProxy.Instance.BetLevel)?.remaining ?? 0);
    }

    public void OpenChangeHallTypePanel() => _OpenChangeHallTypePanel.Raise();

    public void OpenLobbyEventPanel() => _OpenLobbyEventPanel.Raise();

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
            _games.Add([.. entries.Select(entry => LobbyGame.Read(entry, isBig: group.Count == 1)).OfType<LobbyGame>()]);
            _favoriteList.AddRange(entries.Where(static entry => JsonValueCheck.GetInt(entry, "favorite") == 1).Select(static entry => JsonValueCheck.GetString(entry, "id")));
        }

        Show();
        var hall = JsonValueCheck.GetMap(reply, "roomInfo") is { } room ? JsonValueCheck.GetInt(room, "id") : PlayerProxy.Instance.BetLevel;
        _HallType.Raise(hall);
        _MinBetInvoke.Raise(GameTables.Halls.GetHallTypeBet(hall).AtLeastBet);
        _LobbyEventPic.Raise(JsonValueCheck.GetString(JsonValueCheck.GetMap(reply, "event"), "pic"));
    }

    /// <summary>Who is not let into his hall chooses another.</summary>
    void Refuse(ErrorInfo error)
    {
        var isMoved = error.Code == "019.004";
        if (isMoved) _ChangeHallType.Raise(1);
        if (Refusals.OfHall(error, PlayerProxy.Instance.BetLevel) is { Length: > 0 } text) WindowManager.Instance.Alert(text, isMoved ? null : OpenChangeHallTypePanel);
        else AskAgain(error.Message);
    }

    void AskAgain(string why) => WindowManager.Instance.Confirm(why, Refusals.Text("b011"), Refusals.Text("b017"), CallGameListAPI);

    void Show()
    {
        DestroyGameEntranceRootObject();
        foreach (var column in OnlyFavorites ? Favorites() : _games)
        {
            if (column.Length == 0) continue;
            var place = Columns.Spawn(GameEntranceRoot);
            foreach (var game in column) SetGameValue(game, place);
        }

        OnShown.Raise(_gameEntranceItemList.Count);
    }

    void DestroyGameEntranceRootObject()
    {
        foreach (var tile in _gameEntranceItemList) tile.Owner.Despawn();
        _gameEntranceItemList.Clear();
        foreach (var column in GameEntranceRoot.Children.ToArray()) column.Despawn();
    }

    /// <summary>In the order in which the player came to like them, but the islands first. Only those are large.</summary>
    IEnumerable<LobbyGame[]> Favorites()
    {
        var liked = _favoriteList.Select(id => Games.FirstOrDefault(game => game.Information.GameId == id)).OfType<LobbyGame>().ToLookup(static game => game.Information.GameId == LobbyGame.Island);
        return liked[true].Chunk(1).Concat(liked[false].Select(static game => game with { IsBig = false }).Chunk(2));
    }

    void SetGameValue(LobbyGame game, SceneObject column)
    {
        var template = game.Information.GameId == LobbyGame.Island ? _gameEntranceIsland : game.IsBig ? _gameEntranceBig : GameEntranceObject;
        var tile = template.Spawn(column).Get<LobbyGameEntranceItem>()!;
        tile.Game = game;
        tile.StartSetValue();
        tile.IsFavorite = _favoriteList.Contains(tile.CurrentGameID);
        _gameEntranceItemList.Add(tile);
    }
}
