namespace SlotModule;

/// <summary>A step at the conjuror's table, as the server tells it.</summary>
public struct LudrevanData
{
    /// <summary>The place of the board that it fills, counted from 1.</summary>
    public int Digit;

    public OneRound OneRound;

    /// <summary>
    /// The card that goes to the board; <see cref="Zelk.Sheets.LudrevanSheet.Hidden"/> while it still lies face down.
    /// </summary>
    public int Result;

    public int Rounds;

    /// <summary>Steps that are left.</summary>
    public int Times;

    public double TotalWin,
        Win;

    public readonly bool IsRound => Result == Zelk.Sheets.LudrevanSheet.Hidden;

    /// <summary>What is not told is 0.</summary>
    public static LudrevanData Read(Dictionary<string, object?> from)
    {
        var round = from.Map("oneround");
        return new()
        {
            Digit = from.Int("digit", 0),
            Result = from.Int("result", 0),
            Rounds = from.Int("rounds", 0),
            Times = from.Int("times", 0),
            TotalWin = from.Number("total_win", 0),
            Win = from.Number("win", 0),
            OneRound = new()
            {
                GoldenChanceFlag = round.Int("golden_chance_flag", 0),
                GoldenResult = round.Int("golden_result", 0),
                PlayerResult = round.Int("player_result", 0),
            },
        };
    }
}

/// <summary>What lies before the player, and what he is offered for it.</summary>
public struct OneRound
{
    /// <summary>1 where he is offered something.</summary>
    public int GoldenChanceFlag;

    public int GoldenResult,
        PlayerResult;
}

public class LudrevanDataEvent : SceneEvent<LudrevanData>;

/// <summary>Shows its part of a step, and hands it on; at once, where it has none.</summary>
public abstract class LudrevanStep : Component
{
    readonly RoutineSlot _show;

    protected readonly Hold _wait = new();

    public readonly LudrevanDataEvent _OnPlay = new(),
        _OnStop = new(),
        _OnPass = new();

    protected LudrevanStep() => _show = new RoutineSlot(this);

    public void Play(LudrevanData data)
    {
        if (Steps(data) is { } steps)
            _show.Replace(Show(data, steps));
        else
            _OnPass.Raise(data);
    }

    /// <summary>The player, or somebody else's show, has done what the step waits for.</summary>
    public void EndWait() => _wait.Release();

    protected abstract IEnumerator<Wait>? Steps(LudrevanData data);

    /// <summary>Asks for something, and waits for <see cref="EndWait"/> where anybody hears it.</summary>
    protected Wait Ask<T>(SceneEvent<T> asked, T shown) => _wait.Reach(asked, shown);

    IEnumerator<Wait> Show(LudrevanData data, IEnumerator<Wait> steps)
    {
        _OnPlay.Raise(data);
        yield return Wait.For(steps);
        _OnStop.Raise(data);
    }
}
