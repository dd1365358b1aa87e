using SkiaSharp;

/// <summary>The places on which the player has bet, as they stand under the dice: they light up when they win.</summary>
public sealed class PersimolAward : MonoSingleton<PersimolAward>
{
    const double Beat = 0.25;

    const int Staked = 1,
        Won = 2;

    /// <summary>The place of each label: the board begins with the halves and ends with what is rare.</summary>
    static readonly int[] Board = [4, 5, 6, 7, 11, 12, 13, 14, 15, 16, 8, 9, 10, 3, 2, 1, 0];

    readonly RoutineSlot _twinkle;

    public PersimolAward() => _twinkle = new RoutineSlot(this);

    public required PersimolManager WQM { get; init; }

    /// <summary>In the order of the board.</summary>
    public required Image[] AwardImage { get; init; }

    /// <summary>Plain, won, and not won.</summary>
    public required Sprite[] AwardSprite { get; init; }

    /// <summary>Of the text and of its edge, in each look.</summary>
    public required SKColor[] AwardTextColor { get; init; }

    /// <summary>0 without a bet, 1 with one, 2 where it has won. In the order of the cloth until it is settled.</summary>
    public int[] UIAwardState { get; private set; } = new int[PersimolData.Places];

    /// <summary>The state of each place in a round of several throws, until the scene forgets it.</summary>
    public int[] UIFaFaFaAwardState { get; } = new int[PersimolData.Places];

    public int[] UIAwardPrevious { get; private set; } = new int[PersimolData.Places];

    /// <summary>Those that twinkle, or did last.</summary>
    public int[] UIAwardTemp { get; private set; } = [];

    public static int PlaceOf(int label) => Board[label];

    public void UIAwardStateGet(int value) => UIAwardState[value] = UIFaFaFaAwardState[value] = Staked;

    /// <summary>Settles the board, once in a round, and hides what has no bet.</summary>
    public void UISwitch(bool isOn)
    {
        if (!isOn)
            return;
        UIAwardStateHandle();
        for (var label = 0; label < AwardImage.Length; label++)
            if (UIAwardState[label] == 0)
                AwardImage[label].Owner.Active = false;
    }

    public void UIAwardStateHandle()
    {
        var (hits, throws) = (WQM.HitFlag, WQM.FaFaFaHitFlag);
        for (var place = 0; place < UIAwardState.Length; place++)
            if (UIAwardState[place] != 0 && hits[place] == 1)
                UIAwardState[place] = Won;
        for (var index = 0; WQM.ResultCount > 1 && index < throws.GetLength(0); index++)
        {
            int[] states =
            [
                .. UIFaFaFaAwardState.Select(
                    (bet, place) =>
                        bet == 0 ? 0
                        : throws[index, place] == 1 ? Won
                        : Staked
                ),
            ];
            for (var label = 0; label < Board.Length; label++)
                throws[index, label] = states[Board[label]];
        }

        UIAwardState = [.. Board.Select(place => UIAwardState[place])];
    }

    public void UIAwardShow() => UIAwardShow(UIAwardState);

    public void UIAwardShow(int[] value)
    {
        for (var label = 0; label < AwardImage.Length; label++)
            Look(label, value[label] == Won ? 1 : 2);
    }

    /// <summary>Those that have won twinkle.</summary>
    public void UIAwardPlay(int[] value)
    {
        UIAwardTemp = value;
        _twinkle.Replace(Twinkle());
    }

    public void UIAwardStop()
    {
        _twinkle.Stop();
        for (var label = 0; label < UIAwardTemp.Length; label++)
            if (UIAwardTemp[label] == Won)
                Look(label, 0);
    }

    public void UIAwardStopAll() => StopRoutines();

    public void UIAwardClear() => Array.Clear(UIAwardState);

    public void UIAwardReset()
    {
        UIAwardClear();
        for (var label = 0; label < AwardImage.Length; label++)
        {
            Look(label, 0);
            AwardImage[label].Owner.Active = true;
        }
    }

    public void UIAwardSave() => UIAwardPrevious = [.. UIAwardState];

    public void UIAwardLoad() => UIAwardState = [.. UIAwardPrevious];

    void Look(int label, int look)
    {
        AwardImage[label].Sprite = AwardSprite[look];
        if (AwardImage[label].Owner.Find<Label>(hiddenToo: true) is { } text)
            text.Style = text.Style with { Color = AwardTextColor[2 * look], OutlineColor = AwardTextColor[2 * look + 1] };
    }

    IEnumerator<Wait> Twinkle()
    {
        for (var look = 0; ; look = 1 - look)
        {
            for (var label = 0; label < UIAwardTemp.Length; label++)
                if (UIAwardTemp[label] == Won)
                    AwardImage[label].Sprite = AwardSprite[look];
            yield return Wait.Seconds(Beat);
        }
    }
}
