namespace Zelk.Engine;

/// <summary>How animations hold the object, beside its own values.</summary>
public sealed partial class SceneObject
{
    List<Pose>? _poses;
    Pose? _freePose;

    /// <summary>All poses together.</summary>
    internal Posture Posture = new();

    /// <summary>For movements that belong to no state machine.</summary>
    internal Pose FreePose => _freePose ??= new Pose(this, stays: true);

    internal void Hold(Pose pose) => (_poses ??= []).Add(pose);

    internal void LetGo(Pose pose)
    {
        if (_poses?.Remove(pose) == true)
            PoseChanged();
    }

    /// <summary>Forgets where movements left the object and what is below it.</summary>
    internal void Relax()
    {
        _freePose?.Begin();
        _freePose?.End();
        foreach (var child in _children)
            child.Relax();
    }

    internal void PoseChanged()
    {
        var old = Posture;
        Posture = new Posture();
        foreach (var pose in _poses!)
            Posture += pose.Shown;
        if (Posture.Growth != old.Growth)
            Settle();
        else if (Posture.Offset != old.Offset || Posture.Scale != old.Scale || Posture.Turn != old.Turn)
            MarkMoved();
    }
}
