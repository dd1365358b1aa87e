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

/// <summary>Has nothing to do: answers are unpacked before anybody sees them.</summary>
public sealed class TestCompression : Component;
