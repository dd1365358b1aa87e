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
            SetPositionByIndex(value, RectTransform);
        }
    }

    public SceneObject RectTransform => Owner;

    public float ElementHeight => RectTransform.Size.Y;

    public void InitElement(int index, float offset)
    {
        Tell(index);
        SetPositionByRect(offset, RectTransform);
    }

    public void UpdateElementHeight(float offset) => SetPositionByRect(offset, RectTransform);

    /// <summary>Lays out what stands in the row, as it is filled now.</summary>
    public void UpdateContentFitter() => Owner.Arrange();

    public Vector2 GetObjectVec2() => GetPreferredSize(Owner);

    /// <summary>Lays an object out as it is filled now, and says how much room it wants.</summary>
    public static Vector2 GetPreferredSize(SceneObject item)
    {
        item.Arrange();
        return new(HandleSelfFittingAlongAxis(0, item), HandleSelfFittingAlongAxis(1, item));
    }

    /// <param name="axis">0 across, 1 down.</param>
    public static float HandleSelfFittingAlongAxis(int axis, SceneObject item) => (item.Get<Label>()?.Wanted() ?? item.Size)[axis];

    /// <summary>Puts a row where its number belongs among rows of its own height.</summary>
    public static void SetPositionByIndex(int index, SceneObject row) => SetPositionByRect(row.Size.Y * index, row);

    public static void SetPositionByRect(float offset, SceneObject row) => row.Corner(0.5f, 1).AnchoredPosition = new Vector2(0, -offset);

    void Tell(int value)
    {
        index = value;
        _gettingIndex.Raise(value);
    }
}

public class DynamicScrollElementEvent : SceneEvent<DynamicScrollElement>;
