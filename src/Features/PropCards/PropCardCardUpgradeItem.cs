/// <summary>A card before it was made better, and after.</summary>
public sealed class PropCardCardUpgradeItem : Component
{
    const float Wide = 216,
        High = Wide * CardLook.High / CardLook.Wide,
        Turn = 0.6f;

    public required Image Before { get; init; }

    public required Image After { get; init; }

    public PropCardCardData BeforeCardData { get; set; } = new();

    public PropCardCardData UpgradeCardData
    {
        get;
        set
        {
            field = value;
            SetView();
        }
    } = new();

    /// <param name="scene">Covers all of it.</param>
    public static PropCardCardUpgradeItem Build(SceneObject scene)
    {
        var item = scene.Cover("Better card");
        item.Child("Title").At(0, 250, 900, 60).Write("", Styles.Title.Sized(44)).Speak("card.better");
        item.Child("To").At(0, 10, 90, 110).Write("›", Styles.Golden.Sized(100));
        item.Button("quest.great", Tone.Green, 0, -260, 250, 64).AsOnlyAnswer().OnClick.To(item, static i => i.Active = false);
        item.Active = false;
        return item.Add(
            new PropCardCardUpgradeItem
            {
                Before = item.Child("Before").At(-200, 6, Wide * 0.84f, High * 0.84f).Draw(CardLook.Back),
                After = item.Child("After").At(200, 6, Wide, High).Draw(CardLook.Back),
            }
        );
    }

    public void SetView()
    {
        (Owner.Active, Owner.SiblingIndex) = (true, int.MaxValue);
        Before.Sprite = CardLook.Face(BeforeCardData);
        After.Sprite = CardLook.Face(BeforeCardData);
        Run(CardLook.Turn(After.Owner, After, UpgradeCardData, Turn));
    }
}
