/// <summary>The sign of the game above its hall.</summary>
public sealed class MachineHallUI : Component
{
    public readonly SpriteEvent _SetGameSprite = new();
    public readonly StringEvent OnGameName = new();

    public void ShowGame()
    {
        if (LobbyTables.Platform.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId) is not { } game)
            return;
        _SetGameSprite.Raise(game.LoadingIcon);
        OnGameName.Raise(MultilanguageManager.GetGameName(game.GameId));
    }
}
