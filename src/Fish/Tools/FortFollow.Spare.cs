/// <summary>Turns toward the pointer, wherever that is.</summary>
public sealed class FortFollow : Component, IFrame
{
    /// <summary>The pointer counts while this is seen.</summary>
    public required SceneObject InterfaceCanvas { get; init; }

    public void EachFrame()
    {
        if (!InterfaceCanvas.ActiveInTree)
            return;
        var way = World.Input.Pointer - new Vector2(Owner.Position.X, Owner.Position.Y);
        if (way.LengthSquared() > 1e-6f)
            Owner.Angle = BulletCollider.GetAngle(way, Vector2.UnitY);
    }
}
