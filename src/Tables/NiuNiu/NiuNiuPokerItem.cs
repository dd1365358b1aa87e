/*
 * Shows one card of a hand, turns it over and lets the player choose it. SetView gives it its
 * face, RotateCard uncovers it, and only then does Click have an effect. A change of IsSelected
 * raises the event of the new state, which Build ties to the lifting of the card.
 */
namespace BetGameModule;

/// <summary>What a card does when it is chosen, or no longer.</summary>
public sealed class NiuNiuPokerEvent
{
    public required NiuNiuPokerItem.NiuNiuPokerStatus Status { get; init; }

    public SceneEvent _DoEvent { get; } = new();
}

/// <summary>One card: face down until it is turned, and raised when it is chosen.</summary>
public sealed class NiuNiuPokerItem : Component
{
    public enum NiuNiuPokerStatus
    {
        Selected,
        NotSelected,
    }

    const float Raised = 20;

    public readonly SceneEvent _OnInit = new();
    public readonly SpriteEvent _OnSprite = new();
    public readonly NiuNiuPokerClickEvent _OnClick = new();

    readonly RoutineSlot _turn;
    bool _isSelected;
    /// <summary>
    /// The lift already contained in the position; Lift adds only the difference to it.
    /// </summary>
    float _lift;
    Sprite? _front;

    public NiuNiuPokerItem() => _turn = new RoutineSlot(this);

    public required Image Face { get; init; }

    public NiuNiuPokerEvent[] _StateEvents { get; } =
    [.. Enum.GetValues<NiuNiuPokerStatus>().Select(static status => new NiuNiuPokerEvent { Status = status })];

    /// <summary>Where a hand is shown, the niu stands higher than what counts.</summary>
    public bool IsShowCardUp { get; init; }

    public NiuNiuPokerInfo _CurrentCardInfo { get; private set; }

    public bool isRotate { get; private set; }

    public bool IsSelected
    {
        get => _isSelected;
        set
        {
            if (_isSelected == value)
                return;
            _isSelected = value;
            var status = value ? NiuNiuPokerStatus.Selected : NiuNiuPokerStatus.NotSelected;
            Array.Find(_StateEvents, entry => entry.Status == status)?._DoEvent.Raise();
        }
    }

    public static NiuNiuPokerItem Build(SceneObject item, bool isShownUp = false)
    {
        var card = item.Add(new NiuNiuPokerItem { Face = item.Child("Face").Fill().Draw(Cards.Back), IsShowCardUp = isShownUp });
        foreach (var entry in card._StateEvents)
            entry._DoEvent.To(card, c => c.Lift(entry.Status == NiuNiuPokerStatus.Selected ? Raised : 0));
        card._OnInit.To(card, static c => c.Lift(0));
        return card;
    }

    /// <summary>
    /// Sets the field and not the property, so no state event is raised; the card comes down
    /// through _OnInit. The turn must stop first, or it would go on to change the face and the
    /// scale.
    /// </summary>
    public void Init()
    {
        (_isSelected, isRotate) = (false, false);
        _turn.Stop();
        Owner.LocalScale = Vector3.One;
        Face.Sprite = Cards.Back;
        _OnInit.Raise();
    }

    /// <summary>
    /// With init the card lies face down again; without it a turned card changes its face where it
    /// is, as when the best hand is laid.
    /// </summary>
    public void SetView(NiuNiuPokerInfo info, bool init)
    {
        if (init)
            Init();
        _CurrentCardInfo = info;
        var rank = NiuNiuGameProbability.GetCurrentRank(info.suit);
        _front = NiuNiuGroupCardProcessor.Instance.GameParameter.GetCardSprite(rank, info.value);
        if (_front is null)
        {
            Debug.Log($"There is no face for the card {info} of {rank}");
            return;
        }

        if (isRotate)
            Face.Sprite = _front;
        _OnSprite.Raise(_front);
    }

    public void RotateCard()
    {
        // Set before the motion ends, so the card can be clicked while it still turns.
        isRotate = true;
        _turn.Replace(Motions.Over(0.3, share =>
            {
                // Halfway the cosine is 0 and the card has no width, which hides the change of
                // face; at the end it is 1 wide again.
                if (share >= 0.5f)
                    Face.Sprite = _front;
                Owner.LocalScale = new Vector3(MathF.Abs(MathF.Cos(share * MathF.PI)), 1, 1);
            }));
    }

    public void Click()
    {
        // A chosen card can be given back even when the limit is reached; only a further choice is
        // refused.
        if (!isRotate || (!IsSelected && !NiuNiuGroupCardProcessor.Instance.GroupCardCanClick()))
            return;
        IsSelected = !IsSelected;
        _OnClick.Raise(_CurrentCardInfo, IsSelected);
    }

    void Lift(float to)
    {
        Owner.AnchoredPosition += new Vector2(0, to - _lift);
        _lift = to;
    }
}
