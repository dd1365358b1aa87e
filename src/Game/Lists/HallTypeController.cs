/// <summary>Writes the name of a hall.</summary>
public sealed class HallTypeController : Component
{
    public Label? text;

    public static string GetHallType(int index) => Refusals.Text($"hall{index}");

    public void SetHallTypeText(int index) => text?.Text = GetHallType(index);
}
