/// <summary>The frame of a kind of games.</summary>
public sealed record GameBorderType(string GameType)
{
    public SceneEvent Border { get; } = new();
}

/// <summary>The frame of games that share a family of jackpots.</summary>
public sealed record JackpotBorderType(GameJpClassType GameListJpClass)
{
    public SceneEvent Border { get; } = new();
}

/// <summary>A game's tile in the lobby. It leads to the game's hall, or into the game itself.</summary>
public sealed class LobbyGameEntranceItem : Component
{
    public GameBorderType[] _GameTypeBorderType = [];

    public JackpotBorderType[] _JackpotBorderType = [];

    /// <summary>Takes all marks off; those that the game has follow.</summary>
    public readonly SceneEvent _OnInitialEvent = new();

    public readonly StringEvent _SetGameID = new();
    public readonly IntEvent _SetGameType = new();
    public readonly SpriteEvent _SetGameSprite = new();

    /// <summary>With the address of the picture to show instead.</summary>
    public readonly StringEvent _SetGameBundleSprite = new();

    /// <summary>The mark of the jackpot that the game shares with others.</summary>
    public readonly SpriteEvent _SetJpSprite = new();

    public readonly SceneEvent _IsOnline = new(),
        _IsComingSoon = new(),
        _IsOffline = new(),
        _IsNew = new();

    /// <summary>The lobby praises the game just now: with its row there.</summary>
    public readonly LobbyPlatformParameterInformationEvent _IsHot = new();

    /// <summary>With the seconds that the game's heart time lasts.</summary>
    public readonly IntEvent _HeartTime = new();

    public readonly IntEvent _OnHaveJp = new();

    /// <summary>1 for a favourite, 0 for any other game.</summary>
    public readonly IntEvent _OnFavorite = new();

    public readonly StringEvent _OnDescription = new();

    /// <summary>The game becomes a favourite, or is one no longer.</summary>
    public readonly StringEvent _OnAddGameId = new(),
        _OnRemoveGameId = new();

    /// <summary>With the scene of a game that has no hall.</summary>
    public readonly StringEvent _OnEnterGame = new();

    public SceneObject? _HeartTimePnl;

    public LobbyGame Game { get; set; } = new();

    public bool isHot { get; set; }

    public bool isNew
    {
        get => Game.IsNew;
        set => Game = Game with { IsNew = value };
    }

    public bool IsFavorite { get; set; }

    public string CurrentGameID => Game.Information.GameId;

    public int CurrentGameType => Game.Information.GameType;

    public GameJpClassType CurrentGameJpClass => Game.Information.GameJpClass;

    public bool CurrentIsGoToGameScene => Game.Information.isGoToGameScene;

    public string CurrentGameBannerBundle => Game.Information.GameBundleName;

    /// <summary>The server of this game alone.</summary>
    public string EndPoint
    {
        get => Game.EndPoint;
        set => Game = Game with { EndPoint = value };
    }

    /// <summary>Shows the game.</summary>
    public void StartSetValue()
    {
        var game = Game.Information;
        _OnInitialEvent.Raise();
        Array.Find(_GameTypeBorderType, row => row.GameType == $"{CurrentGameType}")?.Border.Raise();
        Array.Find(_JackpotBorderType, row => row.GameListJpClass == CurrentGameJpClass)?.Border.Raise();
        _SetGameID.Raise(CurrentGameID);
        _SetGameType.Raise(CurrentGameType);
        var mark = GameTables.GroupJackpots.GetSprite(game._GroupJpInfo);
        _SetJpSprite.Raise(mark);
        (
            Game.Status switch
            {
                LobbyGameStatus.Online => _IsOnline,
                LobbyGameStatus.CommingSoon => _IsComingSoon,
                _ => _IsOffline,
            }
        ).Raise();
        if (isHot && LobbyTables.Lobby.LobbyPlatformParameterInformation.Find(row => row.GameId == CurrentGameID) is { } praised)
            _IsHot.Raise(praised with { GameJpClassType = CurrentGameJpClass, _GroupJpSprtie = mark ?? praised._GroupJpSprtie });
        if (isNew)
            _IsNew.Raise();
        if (CurrentGameBannerBundle.Length > 0)
            _SetGameBundleSprite.Raise(CurrentGameBannerBundle);
        else if (Game.IsBig)
            _SetGameBundleSprite.Raise(game.GameEnterBigImage);
        else
            _SetGameSprite.Raise(game.GameEnterImage);
        _OnHaveJp.Raise(Game.HaveJp);
        _OnFavorite.Raise(IsFavorite ? 1 : 0);
        _OnDescription.Raise(game.Description);
        if (Owner.Find<JackpotProxy>(hiddenToo: true) is { } jackpot)
            (jackpot.ID, jackpot.BetLevel) = (CurrentGameID, PlayerProxy.Instance.BetLevel);
    }

    public void AddGameId() => _OnAddGameId.Raise(CurrentGameID);

    public void RemoveGameId() => _OnRemoveGameId.Raise(CurrentGameID);

    public void SwitchFavorite()
    {
        if (IsFavorite)
            RemoveGameId();
        else
            AddGameId();
    }

    public void ShowHeartTimePnl(int time)
    {
        if (time > 0)
            _HeartTime.Raise(time);
        else
            CloseHeartTimePnl();
    }

    /// <summary>For developers: a heart time of a minute and a bit.</summary>
    public void TmpShowHeartTimePnl() => ShowHeartTimePnl(80);

    public void CloseHeartTimePnl() => _HeartTimePnl?.Active = false;

    /// <summary>The tile was pressed.</summary>
    public void LoadBundleName()
    {
        if (Game.Status != LobbyGameStatus.Online)
            return;
        if (!CurrentIsGoToGameScene)
        {
            CallerProxy.Instance.GoToMachineBundleName(CurrentGameID);
            return;
        }

        var player = PlayerProxy.Instance;
        if (EndPoint.Length > 0)
            player.GameEndPoint = EndPoint;
        var seat = player._PlayerMachineInfo;
        (seat.GameId, seat.Number, seat.SeatNumber, seat.TableId) = (CurrentGameID, -1, 0, "");
        (seat.GameType, seat.GameJpClassType, seat.GameConnectType) = (
            CurrentGameType,
            CurrentGameJpClass,
            Game.Information.GameConnectType
        );
        _OnEnterGame.Raise(Game.Information.MainGameBundleName);
    }
}
