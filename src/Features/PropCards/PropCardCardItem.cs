/// <summary>A stack of cards, as it lies in the case or comes out of a pack.</summary>
public sealed class PropCardCardItem : Component
{
    public const string Template = "Sample_CardIcon";

    public required Image Face { get; init; }

    public required SceneObject Chosen { get; init; }

    public required SceneObject New { get; init; }

    public required Label Count { get; init; }

    /// <summary>It was pressed; it is to be played; and it may be laid into the machine.</summary>
    public readonly PropCardCardDataEvent _OnClick = new(),
        _OnUse = new(),
        _OnUsed = new();

    public PropCardCardData CardData { get; private set; } = new();

    public bool IsSelect
    {
        get;
        set
        {
            Chosen.Active = field = value;
            Owner.LocalScale = new Vector3(value ? 1.07f : 1);
        }
    }

    public static PropCardCardItem Build(SceneObject item, float width)
    {
        var size = new Vector2(width, width * CardLook.High / CardLook.Wide);
        item.Size = size;
        var chosen = item.Glow("Chosen", size.X + 84, size.Y + 84, Palette.Of(0xFFB83C));
        var face = item.Child("Face").At(0, 0, size.X, size.Y).Draw(CardLook.Back);
        var badge = item.Child("Count").At(size.X / 2 - 16, size.Y / 2 - 10, 42, 26);
        badge.Draw(Look.Badge);
        var card = item.Add(
            new PropCardCardItem
            {
                Face = face,
                Chosen = chosen,
                New = NewMark(item, -size.X / 2 + 20, size.Y / 2 - 10),
                Count = badge.Child("Text").Fill(4, 0, 4, 0).Write("", Styles.Text.Sized(15)),
            }
        );
        item.Add(new Button()).OnClick.To(card, static c => c.Click());
        return card;
    }

    public static SceneObject NewMark(SceneObject item, float x, float y)
    {
        var mark = item.Child("New").At(x, y, 54, 24);
        mark.Draw(Look.Badge);
        mark.Child("Text").Fill(5, 0, 5, 0).Write("", Styles.Text.Sized(13)).Speak("hall.new");
        return mark;
    }

    public void SetView(PropCardCardData card)
    {
        CardData = card;
        IsSelect = false;
        Face.Sprite = CardLook.Face(card);
        Count.Text = $"×{card.count}";
        Count.Owner.Parent!.Active = card.count > 1;
        New.Active = card.isNew;
    }

    public void Click()
    {
        New.Active = false;
        _OnClick.Raise(CardData);
    }

    public void Use() => _OnUse.Raise(CardData);

    public void Used() => _OnUsed.Raise(CardData);

    public void Despawn() => Owner.Despawn();
}
