/// <summary>Straightens its object.</summary>
public sealed class RectTransformController : Component
{
    /// <summary>
    /// Clears only the rotation relative to the parent; a turned parent still turns the object.
    /// </summary>
    public void ResetRotation() => Owner.LocalRotation = Quaternion.Identity;
}
