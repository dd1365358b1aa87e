using BetModule;

/// <summary>A player's chips on one place of an older table. After the round they tell its result and fly to their winner.</summary>
public sealed class ChipEffect : Component, IPooled
{
    static readonly string[] Colors = ["red", "orange", "yellow", "green", "blue", "purple"];

    /// <summary>The place, and the number of the player's seat.</summary>
    public int BetId,
        PlayNumber;

    public bool isWin;

    /// <summary>Seconds until the chips tell their result, and for which they fly.</summary>
    public float delayPlay,
        _spendTime = 1;

    /// <summary>Where chips go that have won, and that have lost.</summary>
    public Vector2 PlayerPos,
        BankerPos;
    public Label? ChipText;

    /// <summary>How amounts are written, where they are not counted in thousands alone.</summary>
    public Func<int, string>? Short { get; init; }

    /// <summary>From which amount on each picture is shown, the smallest first.</summary>
    public int[] BetLevelValue = [];

    public Sprite[] BetLevelSprite = [],
        ColorSprite = [];
    public readonly SpriteEvent SpriteSetEvent = new(),
        ColorSetEvent = new();
    public readonly IntEvent _OnTotalBet = new();
    public readonly SceneEvent _OnMoveEnd = new();

    readonly RoutineSlot _show,
        _beat,
        _move;

    public ChipEffect() => (_show, _beat, _move) = (new RoutineSlot(this), new RoutineSlot(this), new RoutineSlot(this));

    public Dictionary<string, Sprite> SpriteDictionary { get; private set; } = [];

    public void TotlaBet(int bet) => _OnTotalBet.Raise(bet);

    public void SetText(int Value)
    {
        if (Short is not null)
            ChipText?.Text = Short(Value);
        else if (Value < 1000)
            ChipText?.Text = $"{Value}";
        else
            UnitConversion(ChipText, Value);
        if (BetLevelSprite.Length > 0)
            BetLevelImageSet(Value);
    }

    /// <summary>In thousands, whatever the amount.</summary>
    public static void UnitConversion(Label? TargetText, int Value) => TargetText?.Text = PlatformUIController.Thousands(Value);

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
        // The heap may have been another player's before.
        ColorSetEvent.Raise(SpriteDictionary.GetValueOrDefault(player.PlayerColor));
    }

    public void ColorDictionarySet() => SpriteDictionary = Colors.Zip(ColorSprite).ToDictionary();

    /// <summary>The round has been drawn: they have won or lost.</summary>
    public void Play()
    {
        isWin = BetGameProxy.Instance.TotalRandResultprize?.hit_flag?.ElementAtOrDefault(BetId) is not (null or 0);
        _show.Replace(Flash());
    }

    /// <summary>They become what they have won.</summary>
    public void PlayerWin()
    {
        SetText(BetGameProxy.Instance.GetRandResultPrize(PlayNumber)?.win_condition?.ElementAtOrDefault(BetId) ?? 0);
        // A second beat would begin with chips that have grown already.
        _beat.Start(Beat());
    }

    /// <summary>Chips lie on their place, and leave it only to fly.</summary>
    public void SetPos(float value) { }

    public void StartMoveAnimation() => _move.Replace(Fly(isWin ? PlayerPos : BankerPos));

    /// <summary>They lie there until somebody ends them, and can then be used again.</summary>
    public void OnSpawn()
    {
        var effect = Get<AnimationEffect>()!;
        effect.Begin();
        effect.OnStop.Add(effect.Despawn);
    }

    public void OnDespawn()
    {
        _show.Stop();
        _beat.Stop();
        _move.Stop();
    }

    IEnumerator<Wait> Flash()
    {
        yield return Wait.Seconds(delayPlay);
        Get<StateMachine>()?.Trigger($"{isWin}");
    }

    /// <summary>Grows and shrinks twice, and ends as it was.</summary>
    IEnumerator<Wait> Beat()
    {
        const int Steps = 5;
        const float Step = 0.1f;
        var scale = Owner.LocalScale;
        for (var i = 1; i <= 4 * Steps; i++)
        {
            var grown = Step * (Steps - Math.Abs(i % (2 * Steps) - Steps));
            Owner.LocalScale = new Vector3(scale.X + grown, scale.Y + grown, 1);
            yield return Wait.Seconds(0.05);
        }
    }

    IEnumerator<Wait> Fly(Vector2 place)
    {
        var (from, goal, start) = (Owner.Position, Owner.Root.ToWorld(new Vector3(place, 0)), Clock.Now);
        for (var share = 0f; share < 1; )
        {
            yield return Wait.Frame;
            share = Clock.ShareOf(_spendTime, start);
            Owner.Position = Vector3.Lerp(from, goal, share);
        }

        // They are seen where they have arrived.
        yield return Wait.Frame;
        _OnMoveEnd.Raise();
    }
}
