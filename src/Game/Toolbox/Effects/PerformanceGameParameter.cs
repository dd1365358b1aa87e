public sealed class EffectItemObject
{
    public int Id;
    public string ItemName = "";
    public string EffectName = "";
}

public sealed class AdditionItemObject
{
    public int Id;
    public Sprite? AdditionSprite;
    public Sprite? AdditionSpriteHighlight;
}

/// <summary>The effects and pictures of a title's prizes by their number.</summary>
public sealed class PerformanceGameParameter
{
    public EffectItemObject[] EffectItemObject { get; init; } = [];

    public AdditionItemObject[] AdditionItemObject { get; init; } = [];

    public EffectItemObject? GetEffectItemObject(int index) => EffectItemObject.First(index, static e => e.Id);

    public AdditionItemObject? GetAdditionItemObject(int index) => AdditionItemObject.First(index, static e => e.Id);
}

/// <summary>Flashes a player's score.</summary>
public sealed class PlayerScoreEffect : Component
{
    public StateMachine? _FlashScoreAnimator;
    public int EffectType;

    public void Play(int Type)
    {
        EffectType = Type;
        _FlashScoreAnimator?.Set("Kind", Type);
        _FlashScoreAnimator?.Trigger("Show");
    }

    /// <summary>Other kinds end by themselves.</summary>
    public void Stop()
    {
        if (EffectType == 1)
            _FlashScoreAnimator?.Trigger("Exit");
    }
}
