/// <summary>A row of an activity's table. A cell is a text or names a picture.</summary>
public sealed class GameActivityDetailItem : Component
{
    const string Plate = "allPlate_",
        NoPlate = "-1";

    public const float High = 30;

    static readonly float[] Places = [-300, -110, 110, 280],
        Widths = [60, 300, 130, 170];

    public required (Label Text, Image Picture)[] Columns { get; init; }

    public static void Build(SceneObject row, float width, bool isHead)
    {
        var style = isHead ? Styles.Small.Sized(15) : Styles.Text.Sized(18);
        row.At(0, 0, width, High - 2);
        if (!isHead)
            row.Draw(Look.Tab(false));
        row.Add(
            new GameActivityDetailItem
            {
                Columns =
                [
                    .. Places.Zip(Widths, (x, width) =>
                        (row.Child("Cell").At(x, 0, width, 28).Write("", style), row.Child("Picture").At(x, 0, 30, 30).Add(new Image()))
                    ),
                ],
            }
        );
    }

    public void SetData(IReadOnlyList<object?> args)
    {
        for (var i = 0; i < Columns.Length; i++)
        {
            var text = i < args.Count ? $"{args[i]}" : "";
            var plate = CheckIsAllPlate(text);
            Columns[i].Text.Text = plate == NoPlate ? text : "";
            Columns[i].Picture.Sprite =
                plate == NoPlate ? null : GameActivityProxy.Instance._allPlateIconParameter.GetSpriteFromSpriteList(plate);
        }
    }

    public void Despawn() => Owner.Despawn();

    /// <summary>The picture's name, or "-1" for a text.</summary>
    public static string CheckIsAllPlate(string text) =>
        text.Length > Plate.Length && text.StartsWith(Plate, StringComparison.Ordinal) ? text[Plate.Length..] : NoPlate;
}
