/// <summary>Says how high a row of a list is, to measure it while the game runs.</summary>
public sealed class ScrollElementTestTool : Component
{
    public SceneObject RectTransform => Owner;

    public float ElementHeight => RectTransform.Size.Y;
}

/// <summary>Builds something once more, to see what that costs. What it builds goes with its scene.</summary>
public sealed class TestAddressable : Component
{
    public void Initialize(Recipe obj) => Owner.Child("Copy", obj);
}

/// <summary>Stands in developers' scenes for answers that come packed. They are unpacked before anybody asks, so it has nothing to do.</summary>
public sealed class TestCompression : Component;
