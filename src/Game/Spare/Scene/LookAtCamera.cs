/// <summary>Stays upright before the viewer, however that turns on which it hangs.</summary>
public sealed class LookAtCamera : Component, IFrame
{
    public void EachFrame() => Owner.Rotation = Quaternion.Identity;
}
