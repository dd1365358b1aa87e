namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class MarquelleSpecialPlayer
{
    /// <summary>The register has closed, or had nothing to do; or this window can't open it.</summary>
    public SlotModule_SlotsResponseEvent OnSpStop => _OnStop;

    public SlotModule_SlotsResponseEvent OnSpPass => _OnPass;

    /// <summary>The reels may turn: all paper is on them, or there is none.</summary>
    public SlotModule_SlotsResponseEvent OnSpinStop => BeforePlay._OnStop;

    public SlotModule_SlotsResponseEvent OnSpinPass => BeforePlay._OnPass;

    public SlotModule_SlotsResponseEvent OnPayResultStop => AfterPay._OnStop;

    public SlotModule_SlotsResponseEvent OnPayResultPass => AfterPay._OnPass;

    public void SpinBeforePlay(SlotModule_SlotsResponse response) => BeforePlay.Play(response);

    public void PayResultAfterPlay(SlotModule_SlotsResponse response) => AfterPay.Play(response);
}
