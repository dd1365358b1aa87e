/// <summary>Where a die is, in widths of a die. One that lies on the table has no height.</summary>
public readonly record struct DicePose(Vector3 Place, Quaternion Turn);

/// <summary>A throw from its first moment to the last, and when something knocks how hard.</summary>
public sealed record DiceFilm(DicePose[][] Frames, (double At, float Force)[] Knocks)
{
    public const int Rate = 60;

    public double Length => (Frames.Length - 1.0) / Rate;

    public DicePose At(int die, double time)
    {
        var frame = Math.Clamp(time * Rate, 0, Frames.Length - 1);
        var (one, next) = (Frames[(int)frame][die], Frames[Math.Min((int)frame + 1, Frames.Length - 1)][die]);
        var share = (float)(frame % 1);
        return new(Vector3.Lerp(one.Place, next.Place, share), Quaternion.Slerp(one.Turn, next.Turn, share));
    }
}
