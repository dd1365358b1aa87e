/// <summary>Begins what a scene does by itself.</summary>
public sealed class StartInitialization : Component
{
    public readonly SceneEvent _OnStart = new();

    protected override void Started() => _OnStart.Raise();
}

/// <summary>The sign of the player's room.</summary>
public sealed class TJTime : Component
{
    public required Image title { get; init; }

    public required Sprite[] titleSprites { get; init; }

    public void CheckTitleSprie() => title.Sprite = titleSprites[BetGameProxy.Instance.GameRoomID];
}
