using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// The pumpkins beside the window, one for each row: each that is lit makes all wins of the free games count once more.
/// </summary>
public sealed class NorvuPumpkins : SpinStep
{
    const float Spacing = 128;

    int _lit;

    /// <summary>The candles, from the lowest row up.</summary>
    public required PointController Flames { get; init; }

    public required Label Times { get; init; }

    /// <summary>Rises with the light.</summary>
    public required SceneObject Fog { get; init; }

    public readonly SceneEvent OnLight = new();

    public static NorvuPumpkins Build(SceneObject place, SceneObject fog)
    {
        SceneObject[] flames =
        [
            .. Enumerable
                .Range(0, NorvuSheet.Pumpkins)
                .Select(row =>
                {
                    var pumpkin = place.Child("Pumpkin").At(0, (row - 1) * Spacing - 20, 112, 112);
                    pumpkin.Draw(NorvyBG2ItemController.Picture(0, row, false));
                    var flame = pumpkin.Child("Flame").Fill();
                    flame.Glow("Light", 230, 220, NorvuSymbols.Candle);
                    flame.Child("Face").Fill().Draw(NorvyBG2ItemController.Picture(0, row, true));
                    flame.Active = false;
                    return flame;
                }),
        ];
        var times = place.Child("Times").At(0, 1.5f * Spacing + 6, 130, 60).Write("×1", Styles.Golden.Sized(46));
        return place.Add(
            new NorvuPumpkins
            {
                Flames = new() { _pointList = flames },
                Times = times,
                Fog = fog,
            }
        );
    }

    /// <summary>Lights those that were lit already when the player left.</summary>
    public void Reconnect(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Int("fgRemainder") < lastRoll.Int("fgTotalTimes") && lastRoll.Map("reel").Maps("script") is [.., var last])
            Light(last.Int("multi") - 1);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.GetCurSCRIPT_DATA_ST().multi - 1 > _lit ? Climb() : null;

    IEnumerator<Wait> Climb()
    {
        OnLight.Raise();
        var from = Fog.AnchoredPosition.Y;
        Light(_lit + 1);
        var (flame, to) = (Flames._pointList[_lit - 1], Fog.AnchoredPosition.Y);
        Run(Motions.Over(1.2, share => Fog.AnchoredPosition = new(0, from + (to - from) * share)));
        Run(Motions.Pulse(0.5f).Over(Times.Owner, 0.8));
        yield return Wait.For(Motions.Pop(0.2f).Over(flame, 0.6));
    }

    void Light(int count)
    {
        _lit = Math.Clamp(count, 0, Flames._pointList.Count);
        Flames.Open(_lit);
        Times.Text = $"×{_lit + 1}";
        Fog.AnchoredPosition = new(0, -620 + _lit * 90);
    }
}
