/// <summary>A game's tile in the lobby. It leads to the game's hall, or into the game itself.</summary>
public sealed class LobbyGameEntranceItem : Component
{
    public required LobbyMiddleLayout Lobby { get; init; }

    public readonly SpriteEvent _SetGameSprite = new();
    public readonly StringEvent OnName = new();
    public readonly BoolEvent OnNew = new();
    public readonly BoolEvent _OnFavorite = new();

    /// <summary>Open to the player; a closed one is dimmed.</summary>
    public readonly BoolEvent _IsOnline = new();

    public bool IsBig { get; init; }

    bool _isFavorite;
    LobbyGame? _game;

    public string CurrentGameID => _game?.GameId ?? "";

    public void StartSetValue(LobbyGame game, GameFace face, bool isFavorite)
    {
        _game = game;
        _SetGameSprite.Raise(LobbyLook.Tile(face, IsBig));
        OnName.Raise(face.Name);
        OnNew.Raise(game.IsNew);
        _IsOnline.Raise(game.Status == LobbyGameStatus.Online);
        ShowFavorite(isFavorite);
    }

    public void ShowFavorite(bool isFavorite)
    {
        _isFavorite = isFavorite;
        _OnFavorite.Raise(isFavorite);
    }

    public void SwitchFavorite()
    {
        if (_isFavorite) Lobby.RemoveFavoriteList(CurrentGameID);
        else Lobby.AddFavoriteList(CurrentGameID);
    }

    /// <summary>The tile was pressed.</summary>
    public void LoadBundleName()
    {
        if (_game is { Status: LobbyGameStatus.Online }) CallerProxy.Instance.GoToMachineBundleName(_game.GameId);
    }
}
