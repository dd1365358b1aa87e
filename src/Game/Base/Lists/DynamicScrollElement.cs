/// <summary>A row of a list. It learns its number and puts itself in its place.</summary>
public sealed class DynamicScrollElement : Component
{
    public readonly IntEvent _gettingIndex = new();

    int index;

    public int Index
    {
        get => index;
        set
        {
            Tell(value);
            SetPositionByRect(Owner.Size.Y * value);
        }
    }

    public float ElementHeight => Owner.Size.Y;

    public void InitElement(int index, float offset)
    {
        Tell(index);
        SetPositionByRect(offset);
    }

    public void UpdateElementHeight(float offset) => SetPositionByRect(offset);

    /// <summary>Lays the row out as it is filled now, and says how much room it wants.</summary>
    public Vector2 GetObjectVec2()
    {
        Owner.Arrange();
        return Owner.Size;
    }

    void Tell(int value)
    {
        index = value;
        _gettingIndex.Raise(value);
    }

    void SetPositionByRect(float offset) => Owner.Corner(0.5f, 1).AnchoredPosition = new Vector2(0, -offset);
}

public class DynamicScrollElementEvent : SceneEvent<DynamicScrollElement>;
