/// <summary>Lets <see cref="Collider2DOnTriggerEnter"/> find its object.</summary>
public sealed class ColliderTag : Component
{
    public required string Name { get; init; }
}

/// <summary>Tells when something with its tag comes into its area.</summary>
public sealed class Collider2DOnTriggerEnter : Component, IFrame
{
    public string _targetTagName = "";

    public readonly SceneEvent _triggerEntered = new();

    ColliderTag[] _targets = [];
    bool[] _areInside = [];

    protected override void Started()
    {
        // Collected once, so a tag added or renamed later is not watched.
        _targets = [.. World.Scenes.FindAll<ColliderTag>().Where(target => target.Name == _targetTagName)];
        // What is inside already at the start does not count as entering.
        _areInside = [.. _targets.Select(IsInside)];
    }

    public void EachFrame()
    {
        var hasEntered = false;
        for (var i = 0; i < _targets.Length; i++)
        {
            var isInside = IsInside(_targets[i]);
            // Only a change from outside to inside counts, and several in one frame are told once.
            hasEntered |= isInside && !_areInside[i];
            _areInside[i] = isInside;
        }

        if (hasEntered)
            _triggerEntered.Raise();
    }

    /// <summary>
    /// Only the target's position is tested, not its size. A hidden target is outside, so being
    /// shown within the area counts as entering.
    /// </summary>
    bool IsInside(ColliderTag target) =>
        target.Owner.ActiveInTree && Owner.Contains(new Vector2(target.Owner.Position.X, target.Owner.Position.Y));
}
