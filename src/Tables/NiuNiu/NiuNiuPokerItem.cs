namespace BetGameModule;

/// <summary>One card: face down until it is turned, and raised when it is chosen.</summary>
public sealed class NiuNiuPokerItem : Component
{
    const float Raised = 20;

    public readonly SceneEvent _OnInit = new();
    public readonly SpriteEvent _OnSprite = new();
    public readonly NiuNiuPokerClickEvent _OnClick = new();

    readonly RoutineSlot _turn;
    float _lift;

    public NiuNiuPokerItem() => _turn = new RoutineSlot(this);

    public required Image Face { get; init; }

    public NiuNiuPokerInfo _CurrentCardInfo { get; private set; }

    public bool isRotate { get; private set; }

    public bool IsSelected
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Lift(value ? Raised : 0);
        }
    }

    public static NiuNiuPokerItem Build(SceneObject item) =>
        item.Add(new NiuNiuPokerItem { Face = item.Child("Face").Fill().Draw(Cards.Back) });

    public void Init()
    {
        (IsSelected, isRotate) = (false, false);
        _turn.Stop();
        Owner.LocalScale = Vector3.One;
        Face.Sprite = Cards.Back;
        _OnInit.Raise();
    }

    public void SetView(NiuNiuPokerInfo info, bool init)
    {
        if (init)
            Init();
        _CurrentCardInfo = info;
        if (isRotate)
            Face.Sprite = Front;
        _OnSprite.Raise(Front);
    }

    public void RotateCard()
    {
        isRotate = true;
        _turn.Replace(Motions.Over(0.3, share =>
            {
                if (share >= 0.5f)
                    Face.Sprite = Front;
                Owner.LocalScale = new Vector3(MathF.Abs(MathF.Cos(share * MathF.PI)), 1, 1);
            }));
    }

    public void Click()
    {
        if (!isRotate || (!IsSelected && !NiuNiuGroupCardProcessor.Instance.GroupCardCanClick()))
            return;
        IsSelected = !IsSelected;
        _OnClick.Raise(_CurrentCardInfo, IsSelected);
    }

    Sprite Front => Cards.Face(NiuNiuGameProbability.GetCurrentRank(_CurrentCardInfo.suit), Math.Clamp(_CurrentCardInfo.value, 1, 13));

    void Lift(float to)
    {
        Owner.AnchoredPosition += new Vector2(0, to - _lift);
        _lift = to;
    }
}
