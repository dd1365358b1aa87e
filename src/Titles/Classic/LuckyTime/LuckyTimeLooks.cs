/// <summary>How each kind of phase looks, and how the clover moves while it runs.</summary>
static class LuckyTimeLooks
{
    static readonly Dictionary<LuckyTimeType, Motion> Moves = new()
    {
        [LuckyTimeType.BigWinTime] = Motions.Pulse(0.16f),
        [LuckyTimeType.RollingTime] = Motions.Spin(360),
        [LuckyTimeType.GoalTime] = Motions.Swing(10),
        [LuckyTimeType.LevelUpTime] = Motions.Slide(0, 0, 0, 7, Eases.Hump),
    };

    public static Sprite PictureOf(LuckyTimeType type, float size = 28) =>
        Look.Emoji(
            type switch
            {
                LuckyTimeType.BigWinTime => "🎉",
                LuckyTimeType.RollingTime => "🎲",
                LuckyTimeType.GoalTime => "🎯",
                _ => "⭐",
            },
            size
        );

    /// <summary>The pictures of all kinds, in the order of their numbers.</summary>
    public static SpriteParameter Pictures(LuckyTimeParameter kinds)
    {
        var pictures = new SpriteParameter();
        foreach (var (type, id) in kinds.LuckyTimeSetting)
            pictures.Table.Add(id, PictureOf(type));
        return pictures;
    }

    /// <summary>Every few seconds it moves.</summary>
    public static SpriteParameter MovesOf(LuckyTimeType type)
    {
        var moves = new SpriteParameter();
        moves.AnimatorControllerTable.Add(
            $"{type}",
            new Controller().State("Move", new Clip(4, loops: true).Move(Moves.GetValueOrDefault(type, Motions.Pulse(0)), length: 0.9f))
        );
        return moves;
    }
}

/// <summary>Lets a thing move in another way, as a list of such ways has it.</summary>
public sealed class AnimatorControllerChange : Component
{
    SpriteParameter? _luckyTimeControllerParameter;

    public void SetControllerParameter(SpriteParameter data) => _luckyTimeControllerParameter = data;

    public void SetNewAnimatorController()
    {
        if (_luckyTimeControllerParameter?.GetAnimatorController(0) is { } moves && Get<StateMachine>() is { } machine)
            machine.Controller = moves;
    }
}
