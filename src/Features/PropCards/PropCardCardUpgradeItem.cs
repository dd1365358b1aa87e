/// <summary>A card before it was made better, and after.</summary>
public sealed class PropCardCardUpgradeItem : Component
{
    /// <summary>
    /// High keeps the proportions of CardLook. Wide is a float and stands first, so the division is
    /// not cut to a whole number.
    /// </summary>
    const float Wide = 216,
        High = Wide * CardLook.High / CardLook.Wide,
        Turn = 0.6f;

    public required Image Before { get; init; }

    public required Image After { get; init; }

    /// <summary>Where each of them can be played.</summary>
    public required PropCardCardItemGameInfo[] _OnBeforeGameType { get; init; }

    public required PropCardCardItemGameInfo[] _OnUpgradeGameType { get; init; }

    /// <summary>Both cards are about to be shown.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>The levels before and after.</summary>
    public readonly IntEvent _OnBeforeStar = new(),
        _OnUpgradeStar = new();

    /// <summary>The bets that they pay.</summary>
    public readonly DoubleEvent _OnBeforeBet = new(),
        _OnUpgradeBet = new();

    /// <summary>
    /// Must be set before UpgradeCardData, whose setter draws both cards. Setting this one alone
    /// shows nothing.
    /// </summary>
    public PropCardCardData BeforeCardData { get; set; } = new();

    /// <summary>
    /// Setting it is what opens the view, even when the same card is set again.
    /// </summary>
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
        // The labels come before the component, because the room handlers given to it write into
        // them.
        var (here, there) = (Room(-200), Room(200));
        var better = item.Add(
            new PropCardCardUpgradeItem
            {
                Before = item.Child("Before").At(-200, 6, Wide * 0.84f, High * 0.84f).Draw(CardLook.Back),
                After = item.Child("After").At(200, 6, Wide, High).Draw(CardLook.Back),
                _OnBeforeGameType = InRoom(here),
                _OnUpgradeGameType = InRoom(there),
            }
        );
        // Empties both room names on each showing, so none is left over from an earlier pair if no
        // room is told this time.
        better._OnInit.To(() => here.Text = there.Text = "");
        return better;

        static PropCardCardItemGameInfo[] InRoom(Label words) =>
            PropCardCardItemGameInfo.InRooms(room => words.Text = HallTypeController.GetHallType(room));

        Label Room(float x) => item.Child("Room").At(x, -180, 340, 36).Write("", Styles.Golden.Sized(24));
    }

    public void SetView()
    {
        (Owner.Active, Owner.SiblingIndex) = (true, int.MaxValue);
        // Has to come before both calls of Tell, as it would wipe out the room names that they
        // write.
        _OnInit.Raise();
        Tell(BeforeCardData, _OnBeforeGameType, _OnBeforeStar, _OnBeforeBet);
        Tell(UpgradeCardData, _OnUpgradeGameType, _OnUpgradeStar, _OnUpgradeBet);
        Before.Sprite = CardLook.Face(BeforeCardData);
        // The right card starts with the old face on purpose: the turn below then changes it into
        // the better one before the player's eyes.
        After.Sprite = CardLook.Face(BeforeCardData);
        Run(CardLook.Turn(After.Owner, After, UpgradeCardData, Turn));
    }

    /// <summary>
    /// Used for both sides, so that before and after are told in the same way and differ only in
    /// the events they raise.
    /// </summary>
    static void Tell(PropCardCardData card, PropCardCardItemGameInfo[] games, IntEvent star, DoubleEvent bet)
    {
        PropCardCardItemGameInfo.Tell(games, card);
        star.Raise(card.level);
        bet.Raise(card.bet);
    }
}
