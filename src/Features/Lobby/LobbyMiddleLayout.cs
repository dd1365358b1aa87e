/// <summary>Which of the games are seen.</summary>
public enum LobbyChoice
{
    All,
    Favourites,
    Slots,
    Tables,
    Fish,
}

/// <summary>The room around the tiles, with the islands among them or without.</summary>
public readonly record struct LobbyMiddleLayoutPaddingSetting(string key, int left, int right, int top, int botton);

/// <summary>The games of the player's hall as tiles, in three rows. Only the columns in view exist.</summary>
public sealed class LobbyMiddleLayout : Component, IFrame
{
    /// <summary>So few games share the whole room.</summary>
    const int Few = 4,
        Rows = 3;

    const float Widest = 480;

    public required RpcRequester _RpcRequester { get; init; }

    public required ScrollView View { get; init; }

    /// <summary>Takes the tiles.</summary>
    public SceneObject GameEntranceRoot => View.Content;

    public required Pool GameEntranceObject { get; init; }

    public required Pool _gameEntranceBig { get; init; }

    public required Pool _gameEntranceIsland { get; init; }

    /// <summary>Stands where a game of three is missing.</summary>
    public required Pool _gameEntranceEmpty { get; init; }

    /// <summary>For the keys "island" and "none".</summary>
    public required LobbyMiddleLayoutPaddingSetting[] _LayoutPaddingSetting { get; init; }

    /// <summary>What the first view is likely to show. Pictures that nobody holds are lost when the scene before ends.</summary>
    public required Sprite[] FirstView { get; init; }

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

    /// <summary>With the addresses of more such pictures, one for each that there is.</summary>
    public readonly StringEvent[] _LobbyEventPics = [new(), new(), new(), new()];

    public readonly SceneEvent _OpenLobbyEventPanel = new();

    /// <summary>With the scene that follows.</summary>
    public readonly StringEvent _GoToGameMachine = new();

    public readonly SceneEvent _GoLuckyWheelScene = new();

    /// <summary>How many games there are to see.</summary>
    public readonly IntEvent OnShown = new();

    /// <summary>The kinds of games that the hall has.</summary>
    public readonly IntArrEvent OnKinds = new();

    /// <summary>The tiles in view.</summary>
    readonly List<LobbyGameEntranceItem> _gameEntranceItemList = [];

    /// <summary>The fillers in view.</summary>
    readonly List<SceneObject> _emptyList = [];

    /// <summary>When each one ends. Those of other halls are seen as soon as the player goes there.</summary>
    readonly Dictionary<(string GameId, int Room), double> _heartTimes = [];

    /// <summary>The last list; every choice is made from it. Null keeps a place free.</summary>
    readonly List<LobbyGame?> _games = [];

    LobbyColumn[] _columns = [];
    LobbyMiddleLayoutPaddingSetting _padding;
    (float Place, float Width) _seen = (float.NaN, 0);
    int _painted;
    string _hot = "";
    volatile bool _looksAhead;

    Ask GameList => field ??= new(_RpcRequester, "/api/game/list", "GET") { Refusing = Refusing.InPlace, IsRenewed = true };

    /// <summary>A refusal is no news: the hearts show what the server has.</summary>
    Ask Liked => field ??= new(_RpcRequester, "/api/favorite/list", "GET") { Refusing = Refusing.InPlace };

    Ask Like => field ??= new(_RpcRequester, "/api/favorite/add") { Refusing = Refusing.InPlace, IsRenewed = true };

    Ask Unlike => field ??= new(_RpcRequester, "/api/favorite/remove") { Refusing = Refusing.InPlace, IsRenewed = true };

    sealed class Last
    {
        public LobbyChoice Choice;
        public float Place;
        public List<string> Liked = [];
    }

    /// <summary>Whoever comes back from a game or changes the hall finds the games among which he chose, and the list where he left it.</summary>
    public LobbyChoice Choice
    {
        get => PlayerMemory.Of<Last>().Choice;
        private set => PlayerMemory.Of<Last>().Choice = value;
    }

    /// <summary>In the order in which the player came to like them, which the list of games doesn't tell.</summary>
    List<string> _favoriteList
    {
        get => PlayerMemory.Of<Last>().Liked;
        set => PlayerMemory.Of<Last>().Liked = value;
    }

    public bool OnlyFavorites => Choice == LobbyChoice.Favourites;

    /// <summary>The games that can be played now.</summary>
    public IEnumerable<LobbyGame> OnlineGame => Games.Where(static game => game.Status == LobbyGameStatus.Online);

    IEnumerable<LobbyGame> Games => _games.OfType<LobbyGame>();

    public void CallGameListAPI()
    {
        _StartCallGameList.Raise();
        GameList.Send(
            new() { ["room"] = PlayerProxy.Instance.BetLevel },
            Take,
            Refuse,
            lost: why => AskAgain(why.Message),
            ended: () =>
            {
                // What is on is asked for also where no games came.
                if (GameEventProxy.IsExist())
                    GameEventProxy.Instance.Initial = true;
                _EndCallGameList.Raise();
            }
        );
    }

    public void ShowAll() => Choose(LobbyChoice.All);

    public void Choose(LobbyChoice choice)
    {
        Choice = choice;
        Show();
    }

    /// <summary>Shows what the player likes best, fresh from the server.</summary>
    public void GetFavoriteList()
    {
        Choose(LobbyChoice.Favourites);
        Liked.Send(answered: TakeFavorites);
    }

    /// <summary>Whoever likes two at once sends the first with the second: only the last answer counts, and may be the first to come.</summary>
    public void AddFavoriteList(string id)
    {
        Mark(_favoriteList.Union([id]));
        Like.Send(new() { ["gameId"] = _favoriteList.ToArray() }, TakeFavorites, failed: () => TakeBack(id, isLiked: false));
    }

    public void RemoveFavoriteList(string id)
    {
        Mark(_favoriteList.Except([id]));
        Unlike.Send(new() { ["gameId"] = new[] { id } }, TakeFavorites, failed: () => TakeBack(id, isLiked: true));
    }

    /// <summary>The heart is as it was, unless the server says otherwise.</summary>
    void TakeBack(string id, bool isLiked)
    {
        Mark(isLiked ? _favoriteList.Union([id]) : _favoriteList.Except([id]));
        Liked.Send(answered: TakeFavorites);
    }

    /// <summary>Marks the tiles anew.</summary>
    public void SetFavoriteStatus()
    {
        foreach (var tile in _gameEntranceItemList)
            Fill(tile);
    }

    /// <summary>Praises a game that can be played, the newest in the first turn and another in each that follows.</summary>
    public void ChangeHotBanner(int turn = 0)
    {
        var games = OnlineGame.OrderByDescending(static game => game.IsNew).ToArray();
        if (games.Length > 0)
            ChangeHotBanner(games[turn % games.Length].Information.GameId);
    }

    public void ChangeHotBanner(string gameId)
    {
        if (
            LobbyTables.Platform.Find(gameId) is not { } game
            || LobbyTables.Lobby.LobbyPlatformParameterInformation.Find(row => row.GameId == gameId) is not { } banner
        )
            return;
        _hot = gameId;
        foreach (var tile in _gameEntranceItemList)
            if (tile.isHot != (tile.CurrentGameID == gameId))
                Fill(tile);
        _OnChangeHotBanner.Raise(
            banner with
            {
                _GroupJpSprtie = GameTables.GroupJackpots.GetSprite(game._GroupJpInfo) ?? banner._GroupJpSprtie,
            }
        );
    }

    /// <summary>Marks the games that have their heart time in the player's hall.</summary>
    public void SetHeartTime(HeartTimeMain data)
    {
        _heartTimes.Clear();
        foreach (var time in data.heartTimeList)
            _heartTimes[(time.gameId, time.room)] = Clock.Real + time.remaining;
        foreach (var tile in _gameEntranceItemList)
            ShowHeartTime(tile);
    }

    void ShowHeartTime(LobbyGameEntranceItem tile) =>
        tile.ShowHeartTimePnl(
            _heartTimes.TryGetValue((tile.CurrentGameID, PlayerProxy.Instance.BetLevel), out var end)
                ? (int)Math.Ceiling(end - Clock.Real)
                : 0
        );

    public void OpenChangeHallTypePanel() => _OpenChangeHallTypePanel.Raise();

    public void GoToGameMachine(string scene) => _GoToGameMachine.Raise(scene);

    public void GoLuckyWheelScene() => _GoLuckyWheelScene.Raise();

    public void OpenLobbyEventPanel() => _OpenLobbyEventPanel.Raise();

    /// <summary>The heart shows at once what was pressed. Answers that are still on their way know nothing of it.</summary>
    void Mark(IEnumerable<string> favorites)
    {
        Liked.Forget();
        Like.Forget();
        Unlike.Forget();
        _favoriteList = [.. favorites];
        SetFavoriteStatus();
    }

    void TakeFavorites(Dictionary<string, object?> reply)
    {
        _favoriteList = [.. reply.List<string>("favoriteGame")];
        if (OnlyFavorites)
            Show(View.Offset.X);
        else
            SetFavoriteStatus();
    }

    void Take(Dictionary<string, object?> reply)
    {
        var groups = reply.List<object>("game");
        _games.Clear();
        var liked = new List<string>();
        foreach (var group in groups.OfType<List<object?>>())
        {
            foreach (var place in group)
            {
                if (place is not Dictionary<string, object?> entry)
                    _games.Add(null);
                else if (LobbyGame.Read(entry, isBig: group.Count == 1) is { } game)
                    _games.Add(game);
            }

            var entries = group.OfType<Dictionary<string, object?>>();
            liked.AddRange(entries.Where(static entry => entry.Int("favorite") == 1).Select(static entry => entry.Text("id")));
        }

        _favoriteList = [.. _favoriteList.Intersect(liked), .. liked.Except(_favoriteList)];

        if (GameEventProxy.IsExist())
            GameEventProxy.Instance.OnlineGame = [.. OnlineGame.Select(static game => game.Information.GameId)];
        int[] kinds = [.. Games.Select(static game => game.Kind).Distinct()];
        if (Choice >= LobbyChoice.Slots && !kinds.Contains(Choice - LobbyChoice.Slots))
            Choice = LobbyChoice.All;
        OnKinds.Raise(kinds);
        Show(PlayerMemory.Of<Last>().Place);
        var hall = reply.Map("roomInfo") is { } room ? room.Whole("id") : PlayerProxy.Instance.BetLevel;
        _HallType.Raise(hall);
        _MinBetInvoke.Raise(GameTables.Halls.GetHallTypeBet(hall).AtLeastBet);
        var news = reply.Map("event") ?? [];
        _LobbyEventPic.Raise(news.Text("pic"));
        foreach (var (told, address) in _LobbyEventPics.Zip(news.List<string>("pics")))
            told.Raise(address);
    }

    /// <summary>Who is not let into his hall chooses another.</summary>
    void Refuse(ErrorInfo error)
    {
        var isMoved = error.Code == "019.004";
        if (isMoved)
            _ChangeHallType.Raise(1);
        if (HallRefusals.Of(error, PlayerProxy.Instance.BetLevel) is { Length: > 0 } text)
            WindowManager.Instance.Alert(text, isMoved ? null : OpenChangeHallTypePanel);
        else
            AskAgain(error.Message);
    }

    void AskAgain(string why) => WindowManager.Instance.Confirm(why, Wording.Of("b011"), Wording.Of("b017"), CallGameListAPI);

    public void EachFrame()
    {
        var now = (View.Offset.X, View.Owner.Size.X);
        if (now == _seen)
            return;
        if (now.Item2 == _seen.Width)
            FillView();
        else
            ResetLayout();
    }

    /// <param name="place">How far the list is moved. Another choice begins at its beginning.</param>
    void Show(float place = 0)
    {
        View.StopMovement();
        View.Offset = new Vector2(place, 0);
        ResetLayout();
        OnShown.Raise(_columns.Sum(static column => column.Games.Count()));
    }

    public void ResetLayout()
    {
        GameEntranceRootUpdate();
        FillView();
    }

    /// <summary>Finds every column's place. What does not fill the room stands in its middle.</summary>
    public void GameEntranceRootUpdate()
    {
        var key = OnlineGame.Any(static game => game.Information.GameId == LobbyGame.Island) ? "island" : "none";
        _padding = Array.Find(_LayoutPaddingSetting, setting => setting.key == key);
        DestroyGameEntranceRootObject();
        var groups = Chosen().ToArray();
        var games = groups.SelectMany(static group => group).OfType<LobbyGame>().ToArray();
        var count = games.Length;
        var isFew = count <= Few;
        if (isFew)
            groups = [.. games.Chunk(1)];
        var room = View.Owner.Size.X - _padding.left - _padding.right;
        var wide =
            isFew && count > 0
                ? MathF.Floor(Math.Clamp((room - (count - 1) * LobbyLook.Gap) / count, LobbyLook.Big.X, Widest))
                : LobbyLook.Big.X;
        var sizes = Array.ConvertAll(groups, group =>
            isFew || group[0] is { IsBig: true } ? LobbyLook.Big with { X = wide } : LobbyLook.Small
        );
        var length = sizes.Sum(static size => size.X + LobbyLook.Gap) - LobbyLook.Gap;
        var place = _padding.left + Math.Max(0, (room - length) / 2);
        (_columns, _painted) = (new LobbyColumn[groups.Length], 0);
        for (var i = 0; i < groups.Length; i++)
        {
            _columns[i] = new LobbyColumn(groups[i], place, sizes[i]);
            place += sizes[i].X + LobbyLook.Gap;
        }

        View.Content.Size = new Vector2(
            Math.Max(View.Owner.Size.X, place - LobbyLook.Gap + _padding.right),
            _padding.top + LobbyLook.Big.Y + _padding.botton
        );
    }

    void FillView()
    {
        _seen = (View.Offset.X, View.Owner.Size.X);
        if (_columns.Length > 0)
            PlayerMemory.Of<Last>().Place = _seen.Place;
        Paint(_seen.Place + _seen.Width);
        foreach (var column in _columns)
        {
            var isSeen =
                column.Start + column.Tile.X + LobbyLook.Gap > _seen.Place && column.Start - LobbyLook.Gap < _seen.Place + _seen.Width;
            if (isSeen == column.Tiles.Length + column.Fillers.Length > 0)
                continue;
            if (!isSeen)
            {
                Clear(column);
                continue;
            }

            var rows = Enumerable.Range(0, column.Tile == LobbyLook.Small ? Rows : 1).ToLookup(row => column.At(row) is null);
            column.Tiles = [.. rows[false].Select(row => SetGameValue(column.At(row)!, column, row))];
            column.Fillers = [.. rows[true].Select(row => Lay(_gameEntranceEmpty.Spawn(GameEntranceRoot), column, row))];
            _emptyList.AddRange(column.Fillers);
        }
    }

    /// <summary>Only while the lobby is seen: before, its first view needs all the time, and afterwards the next scene does.</summary>
    public void LookAhead(bool isSeen)
    {
        _looksAhead = isSeen;
        if (isSeen)
            Paint(_seen.Place + _seen.Width);
    }

    /// <summary>Paints beside the game what comes into view, and then what may come next.</summary>
    void Paint(float end)
    {
        var reach = _looksAhead ? _seen.Width : 0;
        if (_painted == _columns.Length || _columns[_painted].Start > end + reach)
            return;
        var (now, next) = (new List<Sprite>(), new List<Sprite>());
        for (; _painted < _columns.Length && _columns[_painted].Start <= end + 2 * reach; _painted++)
        {
            var column = _columns[_painted];
            (column.Start < end ? now : next).AddRange(
                column
                    .Games.Select(game => GameFaces.Find(game.Information.GameId))
                    .OfType<GameFace>()
                    .Select(face => LobbyLook.Tile(face, column.Tile))
            );
        }

        Task.Run(() =>
        {
            Sprite.Prepare(now);
            // One by one: the game's own thread wants a processor, too.
            foreach (var sprite in next)
                if (_looksAhead)
                    Sprite.Prepare([sprite]);
        });
    }

    /// <summary>Takes all tiles away, until the list is laid out again.</summary>
    public void DestroyGameEntranceRootObject()
    {
        foreach (var column in _columns)
            Clear(column);
        ClearEmptyList();
    }

    public void ClearEmptyList()
    {
        foreach (var filler in _emptyList)
            filler.Despawn();
        _emptyList.Clear();
    }

    void Clear(LobbyColumn column)
    {
        foreach (var tile in column.Tiles)
        {
            _gameEntranceItemList.Remove(tile);
            tile.Owner.Despawn();
        }

        foreach (var filler in column.Fillers)
            if (_emptyList.Remove(filler))
                filler.Despawn();
        (column.Tiles, column.Fillers) = ([], []);
    }

    IEnumerable<LobbyGame?[]> Chosen() =>
        Choice switch
        {
            LobbyChoice.All => InRows(_games),
            LobbyChoice.Favourites => Favorites(),
            // Those at which several sit come before machines.
            _ => InRows(
                Games
                    .Where(game => game.Kind == Choice - LobbyChoice.Slots)
                    .OrderByDescending(static game => game.Information.GameType == (int)GameTypeSwitch.GameType.TableGame)
            ),
        };

    /// <summary>Large games stand alone, and all between them run on in threes.</summary>
    static IEnumerable<LobbyGame?[]> InRows(IEnumerable<LobbyGame?> games)
    {
        var run = new List<LobbyGame?>();
        foreach (var game in games)
        {
            var isBig = game is { IsBig: true };
            if (!isBig)
                run.Add(game);
            if (run.Count > 0 && (isBig || run.Count == Rows))
            {
                yield return [.. run];
                run.Clear();
            }

            if (isBig)
                yield return [game];
        }

        if (run.Count > 0)
            yield return [.. run];
    }

    /// <summary>In the order in which the player came to like them, but the islands first. Only those are large.</summary>
    IEnumerable<LobbyGame[]> Favorites()
    {
        var liked = _favoriteList
            .Select(id => Games.FirstOrDefault(game => game.Information.GameId == id))
            .OfType<LobbyGame>()
            .ToLookup(static game => game.Information.GameId == LobbyGame.Island);
        return liked[true].Chunk(1).Concat(liked[false].Select(static game => game with { IsBig = false }).Chunk(Rows));
    }

    SceneObject Lay(SceneObject item, LobbyColumn column, int row)
    {
        item.Corner(0, 1).Pivot = new Vector2(0.5f);
        item.Size = column.Tile;
        item.AnchoredPosition = new Vector2(
            column.Start + column.Tile.X / 2,
            -_padding.top - column.Tile.Y / 2 - row * (column.Tile.Y + LobbyLook.Gap)
        );
        return item;
    }

    LobbyGameEntranceItem SetGameValue(LobbyGame game, LobbyColumn column, int row)
    {
        var isLarge = column.Tile != LobbyLook.Small;
        var template =
            !isLarge ? GameEntranceObject
            : game.Information.GameId == LobbyGame.Island ? _gameEntranceIsland
            : _gameEntranceBig;
        var tile = Lay(template.Spawn(GameEntranceRoot), column, row).Get<LobbyGameEntranceItem>()!;
        tile.Game = game;
        Fill(tile);
        _gameEntranceItemList.Add(tile);
        return tile;
    }

    void Fill(LobbyGameEntranceItem tile)
    {
        (tile.isHot, tile.IsFavorite) = (tile.CurrentGameID == _hot, _favoriteList.Contains(tile.CurrentGameID));
        tile.StartSetValue();
        ShowHeartTime(tile);
    }
}

/// <summary>Games that stand one below the other, and their tiles while they are in view.</summary>
sealed class LobbyColumn(LobbyGame?[] games, float start, Vector2 tile)
{
    public IEnumerable<LobbyGame> Games => games.OfType<LobbyGame>();

    /// <summary>Null where a game is missing.</summary>
    public LobbyGame? At(int row) => games.ElementAtOrDefault(row);

    public float Start => start;

    /// <summary>How large its tiles are.</summary>
    public Vector2 Tile => tile;

    public LobbyGameEntranceItem[] Tiles { get; set; } = [];

    /// <summary>Where games are missing.</summary>
    public SceneObject[] Fillers { get; set; } = [];
}
