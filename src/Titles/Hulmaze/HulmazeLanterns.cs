using SlotModule;
using Zelk.Sheets;

/// <summary>Hangs the prizes of all strings on the lanterns, from left to right.</summary>
public sealed class Hulmaze_LanternController : Component
{
    public required Hulmaze_LanternItem[] _lanternItems { get; init; }

    public readonly IntEvent _OnBetIndex = new();

    public void SetPrizeList(Hulmaze_GetPrizeList.PrizeList[] prizeLists)
    {
        foreach (var (prize, item) in prizeLists.SelectMany(static list => list.Prizes).Zip(_lanternItems))
            item.SetData(prize.Data, prize.Type);
    }

    public void CheckBetIndex(int index) => _OnBetIndex.Raise(index);
}

public sealed class Hulmaze_LanternItem : Component
{
    static readonly Controller Swaying = new Controller()
        .State("Hang", new Clip(3, loops: true).Move("Art", Motions.Swing(3)))
        .State("Grow", new Clip(0.4f).Move("Art", Motions.Pulse(0.18f)))
        .State(
            "Fall",
            new Clip(0.7f)
                .Move("Art", Motions.Shake(9), length: 0.25f)
                .Move("Art", Motions.Slide(0, 0, 0, -46, Eases.In), 0.2f, 0.4f)
                .Move("Art", Motions.Fade(1, 0), 0.3f, 0.3f)
                .At(0.05f, ReelEffect.Burst)
        )
        .State("Gone", new Clip(0).Move("Art", Motions.Fade(0, 0)))
        .AtEnd("Grow", "Hang")
        .AtEnd("Fall", "Gone");

    public readonly DoubleEvent _OnData = new();

    public readonly IntEvent _OnType = new();

    double _prize;

    public static Hulmaze_LanternItem Build(SceneObject item, int kind)
    {
        var art = item.Child("Art").Fill();
        art.Pivot = new Vector2(0.5f, 1);
        art.Fill();
        var picture = art.Draw(HulmazeSymbols.Lantern(kind, isLit: false));
        // The golden one holds two digits more.
        var amount = art.Child("Amount")
            .At(0, -1, item.Size.X - (kind == HulmazeSheet.Gold ? 2 : 16), 30)
            .Write("", Styles.Golden.Sized(23) with { Color = SkiaSharp.SKColors.White, LowerColor = Palette.Of(0xFFF4C8) });
        item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
        item.Add(new StateMachine { Controller = Swaying });
        var lantern = item.Add(new Hulmaze_LanternItem());
        lantern._OnData.To(amount, static (label, prize) => label.Text = ShortAmount.Of(prize));
        lantern._OnType.To(picture, static (image, type) => image.Sprite = HulmazeSymbols.Lantern(type, isLit: true));
        return lantern;
    }

    public void SetData(double prize_Data, int prize_Type)
    {
        var (machine, hasGrown) = (Owner.Get<StateMachine>()!, _prize > 0 && prize_Data > _prize);
        _prize = prize_Data;
        if (hasGrown)
            machine.Play("Grow");
        else if (machine.State().Name is "Fall" or "Gone")
            machine.Play("Hang");
        _OnData.Raise(prize_Data);
        _OnType.Raise(prize_Type);
    }

    public void Fall() => Owner.Get<StateMachine>()!.Play("Fall");
}

/// <summary>A light that runs along the row, back and forth, and stops on the lantern that will be hit. Those that were hit are dark.</summary>
public sealed class Hulmaze_LanternRun : Component
{
    public required SceneObject[] _lanternGlows { get; init; }

    /// <summary>So many steps the light runs before it looks for its lantern, and from where.</summary>
    public required int _loopCount;

    public int _startIndex;

    /// <summary>How long each lantern glows.</summary>
    public required float _glowWait;

    public readonly SceneEvent _OnStop = new();

    /// <summary>With each lantern that lights up.</summary>
    public readonly IntEvent OnLantern = new();

    readonly List<int> _shinedIndex = [];
    readonly RoutineSlot _run;
    bool _runMinus;

    public Hulmaze_LanternRun() => _run = new RoutineSlot(this);

    /// <summary>Where a server aims at a lantern that was hit already, or that hangs elsewhere, the nearest one takes its place.</summary>
    public int TargetIndex
    {
        get;
        set =>
            field = Enumerable.Range(0, _lanternGlows.Length).Except(_shinedIndex).DefaultIfEmpty().MinBy(left => Math.Abs(left - value));
    }

    /// <param name="isHurried">The player sees only where it ends.</param>
    public void Play(bool isHurried = false) => _run.Replace(Search(isHurried));

    public void ClearShinedLists() => _shinedIndex.Clear();

    /// <summary>The next place of the way, which turns round at both ends.</summary>
    public int CheckIndex(int index)
    {
        if (index == 0)
            _runMinus = false;
        else if (index == _lanternGlows.Length - 1)
            _runMinus = true;
        return index + (_runMinus ? -1 : 1);
    }

    IEnumerator<Wait> Search(bool isHurried)
    {
        var (step, current, lastLit) = isHurried ? (_loopCount, TargetIndex, -1) : (0, _startIndex, _startIndex);
        for (; step < _loopCount || _shinedIndex.Count < _lanternGlows.Length - 1; step++, current = CheckIndex(current))
        {
            if (_shinedIndex.Contains(current) || current == lastLit)
                continue;
            lastLit = current;
            _lanternGlows[current].Active = true;
            OnLantern.Raise(current);
            yield return Wait.Seconds(_glowWait);
            _lanternGlows[current].Active = false;
            if (step < _loopCount || current != TargetIndex)
                continue;
            _shinedIndex.Add(current);
            break;
        }

        _OnStop.Raise();
    }
}
