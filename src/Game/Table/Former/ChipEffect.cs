using System.Globalization;
using BetModule;

/// <summary>A player's chips on one place of an older table. After the round they tell its result and fly to their winner.</summary>
public sealed class ChipEffect : Component
{
    static readonly string[] Colors = ["red", "orange", "yellow", "green", "blue", "purple"];

    /// <summary>The place, and the number of the player's seat.</summary>
    public int BetId,
        PlayNumber;

    public bool isWin;
    public float delayPlay,
        _spendTime = 1;
    public Vector2 PlayerPos,
        BankerPos;
    public Label? ChipText;

    /// <summary>From which amount on each picture is shown, the smallest first.</summary>
    public int[] BetLevelValue = [];

    public Sprite[] BetLevelSprite = [],
        ColorSprite = [];
    public readonly SpriteEvent SpriteSetEvent = new(),
        ColorSetEvent = new();
    public readonly IntEvent _OnTotalBet = new();
    public readonly SceneEvent _OnMoveEnd = new();

    readonly RoutineSlot _show,
        _move;

    public ChipEffect() => (_show, _move) = (new RoutineSlot(this), new RoutineSlot(this));

    public Dictionary<string, Sprite> SpriteDictionary { get; private set; } = [];

    public void TotlaBet(int bet) => _OnTotalBet.Raise(bet);

    public void SetText(int Value)
    {
        if (Value >= 1000)
            UnitConversion(ChipText, Value);
        else
            ChipText?.Text = $"{Value}";
        if (BetLevelSprite.Length > 0)
            BetLevelImageSet(Value);
    }

    public static void UnitConversion(Label? TargetText, int Value) => TargetText?.Text = InThousands(Value);

    public static string InThousands(int value) => $"{(value / 1000f).ToString(CultureInfo.InvariantCulture)}K";

    public void BetLevelImageSet(int Value)
    {
        foreach (var (least, picture) in BetLevelValue.Zip(BetLevelSprite))
            if (Value >= least)
                SpriteSetEvent.Raise(picture);
    }

    public void BetLevelSet(int[] values) => BetLevelValue = values;

    public void BetColorSet(PlayerInfo player)
    {
        if (ColorSprite.Length == 0)
            return;
        if (SpriteDictionary.Count == 0)
            ColorDictionarySet();
        if (SpriteDictionary.TryGetValue(player.PlayerColor, out var picture))
            ColorSetEvent.Raise(picture);
    }

    public void ColorDictionarySet() => SpriteDictionary = Colors.Zip(ColorSprite).ToDictionary();

    public void Play()
    {
        isWin = BetGameProxy.Instance.TotalRandResultprize?.hit_flag?.ElementAtOrDefault(BetId) is not (null or 0);
        _show.Replace(Flash());
    }

    public void PlayerWin()
    {
        SetText(BetGameProxy.Instance.GetRandResultPrize(PlayNumber)?.win_condition?.ElementAtOrDefault(BetId) ?? 0);
        _show.Replace(Beat());
    }

    public void StartMoveAnimation() => _move.Replace(Fly(new Vector3(isWin ? PlayerPos : BankerPos, 0)));

    public void SetPos(float place) { }

    IEnumerator<Wait> Flash()
    {
        yield return Wait.Seconds(delayPlay);
        Get<StateMachine>()?.Trigger($"{isWin}");
    }

    IEnumerator<Wait> Beat()
    {
        const float Step = 0.1f;
        for (var i = 0; i < 20; i++)
        {
            var step = i / 5 % 2 == 0 ? Step : -Step;
            var (x, y) = (Owner.LocalScale.X + step, Owner.LocalScale.Y + step);
            Owner.LocalScale = new Vector3(x, y, 1);
            yield return Wait.Seconds(0.05);
        }
    }

    IEnumerator<Wait> Fly(Vector3 goal)
    {
        var (from, start) = (Owner.LocalPosition, Clock.Now);
        while (Vector3.Distance(Owner.LocalPosition, goal) >= 0.00001f)
        {
            yield return Wait.Frame;
            Owner.LocalPosition = Vector3.Lerp(from, goal, Clock.ShareOf(_spendTime, start));
        }

        _OnMoveEnd.Raise();
    }
}
