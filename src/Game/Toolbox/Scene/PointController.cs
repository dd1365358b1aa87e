/// <summary>Rows of points that show a number: stars, flames, chairs.</summary>
public static class PointController
{
    /// <summary>Shows the first few, and no other.</summary>
    public static void Open(this IReadOnlyList<SceneObject> points, int count)
    {
        for (var i = 0; i < points.Count; i++)
            points[i].Active = i < count;
    }
}
