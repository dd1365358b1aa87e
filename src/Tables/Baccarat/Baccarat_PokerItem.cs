namespace BetGameModule;

public enum Baccarat_PokerGamblerType
{
    Player,
    Banker,
}

/// <summary>Which card of which hand lies there: "2" is the third.</summary>
public readonly record struct Baccarat_PokerGamerType(Baccarat_PokerGamblerType _GamerType, string _PokerIndex);

/// <summary>A card on the table. It counts as soon as it has been turned over.</summary>
public sealed class Baccarat_PokerItem : Component
{
    readonly RoutineSlot _move;

    public Baccarat_PokerItem() => _move = new RoutineSlot(this);

    public required Baccarat_PokerGamerType PokerInfo { get; set; }

    public required Image CardImage { get; init; }

    public required SceneObject Glow { get; init; }

    /// <summary>Where it lies; a third card lies across.</summary>
    public required Vector2 Place { get; init; }

    public Baccarat_GamePlayerInfo PokerData
    {
        get;
        set
        {
            field = value;
            SetCard();
        }
    }

    /// <summary>It has been counted.</summary>
    public bool IsPlus { get; set; }

    public int Index => int.Parse(PokerInfo._PokerIndex);

    public bool IsOut => Index == 2;

    string Side => $"{PokerInfo._GamerType}";

    float Across => IsOut ? 90 : 0;

    /// <summary>Comes out of the shoe, face down.</summary>
    public void Deal(Baccarat_GamePlayerInfo card, SceneObject shoe)
    {
        PokerData = card;
        IsPlus = false;
        Owner.Active = true;
        Glow.Active = false;
        CardImage.Sprite = Cards.Back;
        Owner.Position = shoe.Position;
        Owner.LocalScale = Vector3.One; // the last round may have ended while it was turned
        Move(Place, Across, 0.36);
    }

    /// <summary>Shows its face at once.</summary>
    public void SetCard() =>
        CardImage.Sprite = Baccarat_PokerController.Instance._PokerRankParameter.Find(PokerData.Rank, PokerData.value)?._Sprite;

    public void Rotation() => _move.Replace(TurnOver());

    /// <summary>Goes to somebody who squeezes it, and is hidden there.</summary>
    public void FlyTo(SceneObject goal, double seconds)
    {
        var at = Owner.Parent!.ToLocal(goal.Position);
        Move(new Vector2(at.X, at.Y), 0, seconds, then: () => Owner.Active = false);
    }

    /// <summary>Comes back open from where it was squeezed.</summary>
    public void Open(double seconds)
    {
        SetCard();
        Owner.Active = true;
        Move(Place, Across, seconds, then: () => CardRotationShowStop(Side));
    }

    /// <summary>It has been turned over. The last card of a natural ends the show.</summary>
    /// <param name="type">Whose hand it counts for: "Player" or "Banker".</param>
    public void CardRotationShowStop(string type)
    {
        var timeline = Baccarat_TimelineManager.Instance;
        if (timeline.IsPause)
            return;
        Count(type);
        if (timeline.GameType == BaccaratGameType.Natural)
            timeline.Stop();
    }

    public void PlayNaturalWin() => _move.Replace(Shine(2, () => CardRotationShowStop(Side)));

    public void PlayNormalWin() => _move.Replace(Shine(3));

    /// <summary>Is swept from the table.</summary>
    public void PlayEnd()
    {
        Glow.Active = false;
        Move(Place + new Vector2(-60, 240), Across, 0.3, then: () => Owner.Active = false);
    }

    public void Hide()
    {
        _move.Stop();
        Owner.Active = IsPlus = false;
    }

    /// <summary>Lies open in its place as if it had been turned long ago. One that was never dealt has left no shoe.</summary>
    public void Lie(Baccarat_GamePlayerInfo card)
    {
        Hide();
        if (card.residue == 0)
            return;
        PokerData = card;
        (Owner.AnchoredPosition, Owner.Angle, Owner.LocalScale) = (Place, Across, Vector3.One);
        (Glow.Active, Owner.Active) = (false, true);
        Count(Side);
    }

    void Count(string type)
    {
        if (!IsPlus)
            Baccarat_PokerController.ShowPokerPoint(PokerData.point, type);
        IsPlus = true;
    }

    void Move(Vector2 to, float angle, double seconds, Action? then = null) => _move.Replace(Moving(to, angle, seconds, then));

    IEnumerator<Wait> Moving(Vector2 to, float angle, double seconds, Action? then)
    {
        var (from, turn) = (Owner.AnchoredPosition, Owner.Angle);
        yield return Wait.For(Motions.Over(seconds, share =>
            {
                Owner.AnchoredPosition = Vector2.Lerp(from, to, Eases.Out(share));
                Owner.Angle = turn + (angle - turn) * share;
            }));
        then?.Invoke();
    }

    IEnumerator<Wait> TurnOver()
    {
        yield return Wait.For(Motions.Over(0.34, share =>
            {
                if (share >= 0.5f)
                    SetCard();
                Owner.LocalScale = new Vector3(MathF.Abs(MathF.Cos(share * MathF.PI)), 1 + 0.12f * Eases.Hump(share), 1);
            }));
        CardRotationShowStop(Side);
    }

    IEnumerator<Wait> Shine(int times, Action? then = null)
    {
        Glow.Active = true;
        yield return Wait.For(
            Motions.Over(times * 0.5, share => Owner.LocalScale = new Vector3(1 + 0.07f * Eases.Hump(share * times % 1)))
        );
        then?.Invoke();
    }
}
