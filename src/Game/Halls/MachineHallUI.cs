/// <summary>The sign of the game above its hall.</summary>
public sealed class MachineHallUI : Component
{
    public readonly SpriteEvent _SetGameSprite = new();
    public readonly StringEvent OnGameName = new();

    public void ShowGame()
    {
        if (GameFaces.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId) is not { } face) return;
        _SetGameSprite.Raise(HallLook.Emblem(face));
        OnGameName.Raise(Refusals.Text($"game{face.GameId}"));
    }
}
