/// <summary>Passes a click on, and switches its object on and off.</summary>
public sealed class ButtonClick : Component
{
    public readonly SceneEvent _OnClick = new();
    public readonly SceneEvent _gameObjectActive = new();
    public readonly SceneEvent _gameObjectNotActive = new();

    public void ClickEvent() => _OnClick.Raise();

    public void SetActiveSwitch() => Owner.Active = !Owner.ActiveInTree;

    public void GameObjectActiveEvent() => (Owner.ActiveInTree ? _gameObjectActive : _gameObjectNotActive).Raise();
}
