/// <summary>A row of an activity's table. A cell is a text or names a picture.</summary>
public sealed class GameActivityDetailItem : Component
{
    const string Plate = "allPlate_",
        NoPlate = "-1";

    readonly List<(Label Text, Image Picture)> _columns = [];

    /// <summary>With what stands in each column: a text or a picture. There are as many as the server has sent.</summary>
    public readonly List<StringEvent> _OnColumnText = [];

    public readonly List<SpriteEvent> _OnColumnSprite = [];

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
            AddColumn();
        var at = -Owner.Size.X / 2;
        for (var i = 0; i < _columns.Count; i++)
        {
            var wide = Owner.Size.X * (i < Shares.Length ? Shares[i] : 1f / Math.Max(1, args.Count));
            _columns[i].Text.Owner.At(at + wide / 2, 0, wide - 8, 28);
            _columns[i].Picture.Owner.AnchoredPosition = new Vector2(at + wide / 2, 0);
            at += wide;
            // The row may have shown something else before.
            (_columns[i].Text.Text, _columns[i].Picture.Sprite) = ("", null);
        }

        for (var i = 0; i < args.Count; i++)
        {
            var text = $"{args[i]}";
            var (plate, plates) = (CheckIsAllPlate(text), GameActivityProxy.Instance._allPlateIconParameter);
            if (plate == NoPlate || plates is null)
                _OnColumnText[i].Raise(text);
            else if (plates.GetSpriteFromSpriteList(plate) is { } picture)
                _OnColumnSprite[i].Raise(picture);
        }
    }

    void AddColumn()
    {
        var (text, picture) = (
            Owner.Child("Cell").At(0, 0, 0, 28).Write("", Style),
            Owner.Child("Picture").At(0, 0, 30, 30).Add(new Image())
        );
        _columns.Add((text, picture));
        _OnColumnText.Add(new());
        _OnColumnSprite.Add(new());
        text.Follow(_OnColumnText[^1]);
        picture.Follow(_OnColumnSprite[^1]);
    }

    public void Despawn() => Owner.Despawn();

    /// <summary>The picture's name, or "-1" for a text.</summary>
    public static string CheckIsAllPlate(string text) =>
        text.Length > Plate.Length && text.StartsWith(Plate, StringComparison.Ordinal) ? text[Plate.Length..] : NoPlate;
}
