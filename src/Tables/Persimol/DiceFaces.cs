/// <summary>Where the pips stand on a die.</summary>
public static class DiceFaces
{
    /// <summary>From the middle of the die to the face with so many pips, one first.</summary>
    public static readonly Vector3[] Sides = [Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitY, -Vector3.UnitX];

    /// <summary>Degrees about X and Z that bring so many pips up.</summary>
    static readonly (int X, int Z)[] Turns = [(0, 90), (180, 0), (90, 0), (-90, 0), (0, 0), (0, -90)];

    /// <summary>The turn of a die that shows so many pips, seen from any side of the table.</summary>
    public static Quaternion Turn(int pips, float around) =>
        About(Vector3.UnitY, around) * About(Vector3.UnitX, Turns[pips - 1].X) * About(Vector3.UnitZ, Turns[pips - 1].Z);

    /// <summary>How many pips lie on top.</summary>
    public static int Top(Quaternion turn)
    {
        var best = 0;
        for (var i = 1; i < Sides.Length; i++)
            if (Vector3.Transform(Sides[i], turn).Y > Vector3.Transform(Sides[best], turn).Y)
                best = i;
        return best + 1;
    }

    static Quaternion About(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, degrees * MathF.PI / 180);
}
