/// <summary>The way to the next level. With a new one it fills up and begins anew.</summary>
public sealed class LevelBar : Component, IFrame
{
    const double Least = 0.001;

    /// <summary>More than that was not won while somebody looked.</summary>
    const int MostLevels = 3;

    public required ProgressBarManager Bar { get; init; }

    /// <summary>With the level whose bar is seen.</summary>
    public readonly IntEvent OnLevel = new();

    int _level;
    double _goal;

    static PlayerProxy Player => PlayerProxy.Instance;

    protected override void Created() => Bar._OnAfterFullDouble.To(_ => Enter(_level + 1));

    public void EachFrame()
    {
        var goal = Player.Level + (Player.maxExp > 0 ? Math.Clamp((double)Player.Exp / Player.maxExp, 0, 1) : 0);
        if (goal == _goal && Bar.IsPlaying)
            return;
        _goal = goal;
        var left = goal - _level - Bar.CurrentValue;
        if (Math.Abs(left) < Least && _level == Player.Level)
            return;
        if (left > 0 && left < MostLevels && _level > 0)
        {
            Bar.AddValuePlay(left);
            return;
        }

        Enter(Player.Level);
        Bar.Set(goal - _level);
    }

    void Enter(int level) => OnLevel.Raise(_level = level);
}
