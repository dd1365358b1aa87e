/// <summary>Turns its object for ever, by so many degrees a second about each axis.</summary>
public sealed class Rotate : Component, IFrame
{
    public float speedX,
        speedY,
        speedZ = 50;

    public void EachFrame()
    {
        var turn = new Vector3(speedX, speedY, speedZ) * ((float)Clock.Delta * MathF.PI / 180);
        Owner.LocalRotation *= Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }
}
