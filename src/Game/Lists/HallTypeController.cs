/// <summary>Writes the name of a hall.</summary>
public sealed class HallTypeController : Component
{
    public Label? text;

    public void SetHallTypeText(int index)
    {
        if (text is not null)
            text.Text = GetHallType(index);
    }

    public static string GetHallType(int index) => Refusals.Text($"hall{index}");
}
