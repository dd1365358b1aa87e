/// <summary>Tells how many children its object has when that changes.</summary>
public sealed class TransformChildrenChangeCount : Component
{
    public readonly IntEvent _OnChildrenCount = new();

    int _told;

    protected override void Created()
    {
        // The children present at the start are noted, not told; only later changes are measured
        // against them.
        _told = Owner.Children.Count;
        Owner.ChildrenChanged.Add(Tell);
    }

    protected override void Destroyed() => Owner.ChildrenChanged.Remove(Tell);

    void Tell()
    {
        // Drops a change that leaves the number as it was.
        if (Owner.Children.Count == _told)
            return;
        // Noted before the event, so that a listener who changes the children again is measured
        // against the new number.
        _told = Owner.Children.Count;
        _OnChildrenCount.Raise(_told);
    }
}
