/// <summary>Keeps a gap behind the first few visible items of a row.</summary>
public sealed class GameObjectActiveEventGroup : Component
{
    public bool ControlEnabeld = true;

    /// <summary>The row in which the objects stand.</summary>
    public required SceneObject _controlLayout { get; init; }

    /// <summary>Keeps a gap free in the row.</summary>
    public required SceneObject _controlSpaceItem { get; init; }

    /// <summary>Which of the objects that are seen has the gap behind it, counted from 1.</summary>
    public int _controlOrderIndex = 2;

    public GameObjectActiveEvent[] childGameObjects { get; private set; } = [];

    public void FindItem() => childGameObjects = [.. _controlLayout.FindAll<GameObjectActiveEvent>(hiddenToo: true)];

    public void ObjectEnabled()
    {
        if (!ControlEnabeld)
            return;
        FindItem();
        var seen = 0;
        for (var i = 0; i < childGameObjects.Length; i++)
        {
            if (!childGameObjects[i].Owner.ActiveInTree || ++seen < _controlOrderIndex)
                continue;
            _controlSpaceItem.SiblingIndex = i + 1;
            return;
        }
    }

    public void ObjectDisabled() => ObjectEnabled();
}
