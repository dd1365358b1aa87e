/// <summary>A row of an activity's table. A cell is a text or names a picture.</summary>
public sealed class GameActivityDetailItem : Component
{
    const string Plate = "allPlate_",
        NoPlate = "-1";

    readonly List<(Label Text, Image Picture)> _columns = [];

    public IReadOnlyList<(Label Text, Image Picture)> Columns => _columns;

    public required TextStyle Style { get; init; }

    /// <summary>What each column takes of the row; where that is not said, all take the same.</summary>
    public required float[] Shares { get; init; }

    public static void Build(SceneObject row, float width, bool isHead, params float[] shares)
    {
        row.Size = new Vector2(width, 28);
        if (!isHead)
            row.Draw(Look.Tab(false));
        row.Add(new GameActivityDetailItem { Style = isHead ? Styles.Small.Sized(15) : Styles.Text.Sized(18), Shares = shares });
    }

    public void SetData(IReadOnlyList<object?> args)
    {
        while (_columns.Count < args.Count)
            _columns.Add((Owner.Child("Cell").At(0, 0, 0, 28).Write("", Style), Owner.Child("Picture").At(0, 0, 30, 30).Add(new Image())));
        var at = -Owner.Size.X / 2;
        for (var i = 0; i < _columns.Count; i++)
        {
            var wide = Owner.Size.X * (i < Shares.Length ? Shares[i] : 1f / Math.Max(1, args.Count));
            _columns[i].Text.Owner.At(at + wide / 2, 0, wide - 8, 28);
            _columns[i].Picture.Owner.AnchoredPosition = new Vector2(at + wide / 2, 0);
            at += wide;
            var text = i < args.Count ? $"{args[i]}" : "";
            var (plate, plates) = (CheckIsAllPlate(text), GameActivityProxy.Instance._allPlateIconParameter);
            var isText = plate == NoPlate || plates is null;
            _columns[i].Text.Text = isText ? text : "";
            _columns[i].Picture.Sprite = isText ? null : plates!.GetSpriteFromSpriteList(plate);
        }
    }

    public void Despawn() => Owner.Despawn();

    /// <summary>The picture's name, or "-1" for a text.</summary>
    public static string CheckIsAllPlate(string text) =>
        text.Length > Plate.Length && text.StartsWith(Plate, StringComparison.Ordinal) ? text[Plate.Length..] : NoPlate;
}
