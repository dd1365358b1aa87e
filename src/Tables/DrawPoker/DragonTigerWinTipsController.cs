/// <summary>Lights the row of the hand that one has: its name, what it brings at the chosen bet, and dragon or tiger.</summary>
public sealed class DragonTigerWinTipsController : Component
{
    /// <summary>A part of the table that can be lit.</summary>
    public readonly record struct Tip(StateMachine TipsText, Image TipsImage)
    {
        public void Play()
        {
            TipsText.Enabled = true;
            TipsText.Trigger("Tip");
        }

        public void Stop()
        {
            if (TipsText.Enabled)
                TipsText.Trigger("Idle");
            TipsImage.Enabled = false;
        }
    }

    /// <summary>The column whose rows are lit.</summary>
    int Index;

    int TipNumber;

    /// <summary>The dragon and the tiger.</summary>
    public required Tip[] TipsDT { get; init; }

    /// <summary>The names of the hands.</summary>
    public required Tip[] TipsAward { get; init; }

    /// <summary>Column by column, the highest bet first.</summary>
    public required Tip[][] TipsObject { get; init; }

    /// <summary>The place of the chosen bet, the lowest 0.</summary>
    public int SetIndex
    {
        get => TipsObject.Length - 1 - Index;
        set
        {
            TipStop();
            Index = TipsObject.Length - 1 - value;
        }
    }

    Tip[] Row => [TipsAward[TipNumber], TipsObject[Index][TipNumber]];

    public void Initialize()
    {
        AnimationStop();
        TipStop();
        DTStop();
    }

    public void AnimationStop()
    {
        foreach (var tip in Row)
            tip.Stop();
    }

    public void TipStop()
    {
        foreach (var tip in Row)
            tip.TipsImage.Enabled = false;
    }

    public void DTStop()
    {
        foreach (var tip in TipsDT)
            tip.Stop();
    }

    /// <param name="rank">The hand's place in the table, from 1.</param>
    public void TipPlay(int rank)
    {
        TipNumber = Math.Clamp(rank - 1, 0, TipsAward.Length - 1);
        if (rank <= 0)
            return;
        foreach (var tip in Row)
            tip.TipsImage.Enabled = true;
    }

    public void AnimationPlay() => AnimationPlay(TipNumber + 1);

    public void AnimationPlay(int rank)
    {
        TipPlay(rank);
        if (rank <= 0)
            return;
        foreach (var tip in Row)
            tip.Play();
    }

    public void DTPlay() => DTPlay(1);

    /// <param name="award">1 for the dragon, 2 for the tiger.</param>
    public void DTPlay(int award)
    {
        if (award < 1 || award > TipsDT.Length)
            return;
        TipsDT[award - 1].TipsImage.Enabled = true;
        TipsDT[award - 1].Play();
    }
}
