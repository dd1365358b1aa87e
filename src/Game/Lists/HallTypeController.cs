/// <summary>Writes the name of a hall.</summary>
public sealed class HallTypeController : Component
{
    /// <summary>The texts that name the halls, by their numbers.</summary>
    public static readonly MultiLanguageTextParameter hallNameParameter = new()
    {
        Table =
        [
            .. Zelk.Sheets.Rooms.All.Select(static room => new MultiLanguageTextParameter.KeyTextValues(
                $"{room.Number}",
                $"hall{room.Number}"
            )),
        ],
    };

    public Label? text;

    public static string GetHallType(int index) => Wording.Of(hallNameParameter.GetValue($"{index}"));

    public void SetHallTypeText(int index) => text?.Text = GetHallType(index);
}
