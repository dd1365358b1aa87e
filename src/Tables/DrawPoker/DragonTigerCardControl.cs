/// <summary>One of the five cards: what it shows, and whether it stays.</summary>
public sealed class DragonTigerCardControl : Component
{
    const string Held = "Tip",
        Gone = "Black",
        Won = "Win";

    const int Values = 13;

    string State = "";

    public required Button HeleButton { get; init; }

    public required Image CardResult { get; init; }

    public required SceneObject JPEffect { get; init; }

    public required SceneObject HelddTip { get; init; }

    public required SceneObject HeldBlack { get; init; }

    public required SceneObject WinEffect { get; init; }

    /// <summary>The joker, and after it the values of each suit.</summary>
    public required Sprite[] CardsSprite { get; init; }

    /// <summary>"Tip" for a card that stays, "Black" for one that goes, and "Win" for one that has won.</summary>
    public string GetState
    {
        get => State;
        set => State = value;
    }

    public bool IsHeld => State == Held;

    public void Initialize(int flag)
    {
        if (flag != 0)
            HeleEnable(false);
        HelddTip.Active = HeldBlack.Active = WinEffect.Active = false;
    }

    public void HeleEnable(bool flag) => HeleButton.Enabled = flag;

    public void InitializeJP(bool flag) => JPEffectEnable(flag);

    public void JPEffectEnable(bool flag) => JPEffect.Active = flag;

    public void HelddTipEnable(bool flag) => HelddTip.Active = flag;

    public void HelddBlackEnable(bool flag) => HeldBlack.Active = flag;

    public void WinEffectEnable(bool flag) => WinEffect.Active = flag;

    /// <summary>A card that nobody knows leaves the face as it is.</summary>
    public void CardResultSet(int suit, int value)
    {
        var place = value == 0 || suit is 0 or 1 ? value : value + Values * (suit - 1);
        if (CardsSprite.ElementAtOrDefault(place) is { } face)
            CardResult.Sprite = face;
    }

    public void StateSet(string state)
    {
        State = state;
        StateCheck();
    }

    public void StateCheck()
    {
        Initialize(0);
        if (State == Held)
            HelddTipEnable(true);
        else if (State == Gone)
            HelddBlackEnable(true);
        else if (State == Won)
            WinEffectEnable(true);
    }

    public void StateChange() => StateSet(State == Held ? Gone : Held);
}
