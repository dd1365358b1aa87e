namespace SlotModule;

/// <summary>A step that shows a win and adds it to the spin's score.</summary>
public abstract class WinStep : SpinStep
{
    public required WinShow Show { get; init; }

    /// <summary>With what this win adds.</summary>
    public readonly DoubleEvent _OnPlayerPrize = new();

    /// <summary>The win is only counted; another step shows it.</summary>
    public bool IsQuiet;

    public float ShowTime = 1.2f;

    /// <summary>With <see cref="SlotsMachine.Skip"/>, a win is seen only this long.</summary>
    public float ShortTime = 0.6f;

    /// <summary>How many times as fast.</summary>
    public float Speed { get; set; } = 1;

    protected void Win(SlotModule_SlotsResponse response, double prize)
    {
        response.CurrentScore += prize;
        if (prize > 0) _OnPlayerPrize.Raise(prize);
    }

    /// <summary>Until the time is up, or the player wants to go on.</summary>
    protected Wait Seen()
    {
        var start = Clock.Now;
        return Wait.Until(() => Clock.Now - start >= (Machine.Skip ? ShortTime : ShowTime) / Speed);
    }
}

/// <summary>One symbol fills the window.</summary>
public sealed class KindOfKindPayResultPlayer : WinStep
{
    public KindOfKindPayResultPlayer() => ShowTime = 2.4f;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => response.KindOfKindResult.IsWon ? Celebrate(response) : null;

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response)
    {
        Show.Light(Enumerable.Range(0, response.WindowSymbolAndAttachementRanks.Length));
        EffectPool.Instance.GetEffect(Effects.Confetti, Show.EffectRoot, Show.EffectRoot).Play();
        Win(response, response.KindOfKindResult.Prize);
        yield return Seen();
        Show.Clear();
    }
}

/// <summary>The paying lines: all at once, and then each for itself when there is time.</summary>
public sealed class LinePayResultsPlayer : WinStep
{
    /// <summary>The lines' drawings by their numbers.</summary>
    public required SceneObject[] Lines { get; init; }

    /// <summary>After the first look at all of them, so many are shown alone.</summary>
    public int ShownAlone = 3;

    public float AloneTime = 0.7f;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => response.LinePayResults.Length > 0 ? Pay(response, response.LinePayResults) : null;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response, SlotModule_LinePayResult[] lines)
    {
        Win(response, lines.Sum(static line => line.Prize));
        if (IsQuiet) yield break;
        Draw(lines);
        yield return Seen();
        var isAuto = AutoSpiner.IsExist() && AutoSpiner.Instance.isInAutoSpinState;
        if (lines.Length > 1 && !isAuto)
        {
            foreach (var line in lines.OrderByDescending(static line => line.Prize).Take(ShownAlone))
            {
                if (Machine.Skip) break;
                Draw([line]);
                var start = Clock.Now;
                yield return Wait.Until(() => Machine.Skip || Clock.Now - start >= AloneTime);
            }
        }

        foreach (var drawing in Lines) drawing.Active = false;
        Show.Clear();
    }

    void Draw(SlotModule_LinePayResult[] lines)
    {
        foreach (var drawing in Lines) drawing.Active = false;
        foreach (var line in lines) if (line.LineIndex >= 0 && line.LineIndex < Lines.Length) Lines[line.LineIndex].Active = true;
        Show.Light(lines.SelectMany(static line => line.Position));
    }
}

/// <summary>What the scatters pay wherever they lie.</summary>
public sealed class ScatterPayResultsPlayer : WinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Array.Exists(response.FeatureGameResult, static result => result.Prize > 0) ? Pay(response) : null;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        Win(response, response.FeatureGameResult.Sum(static result => result.Prize));
        if (IsQuiet) yield break;
        Show.Light(response.FeatureGameResult.SelectMany(static result => result.Position));
        yield return Seen();
        Show.Clear();
    }
}
