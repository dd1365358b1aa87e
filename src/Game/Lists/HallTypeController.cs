/// <summary>Writes the name of a hall.</summary>
public sealed class HallTypeController : Component
{
    public static string GetHallType(int index) => Refusals.Text($"hall{index}");
}
