using SlotModule;

/// <summary>Lets its button do nothing but say why while it must not be used.</summary>
public sealed class CheckStateMahcine : Component
{
    public enum Function
    {
        /// <summary>Not during a spin, automatic ones or free games.</summary>
        IsSlotSpinningState,

        /// <summary>Not at a slot machine at all.</summary>
        InSlotGame,
    }

    public Function FunctionType;

    /// <summary>The key of what the player reads, where that is not what he has to wait for.</summary>
    public string MultiLanguageHintAlert = "";

    /// <summary>The one that stands where this does, if no other is said.</summary>
    public Button CheckButton
    {
        get => field ??= Get<Button>()!;
        init;
    }

    SceneEvent _click = null!;

    bool IsForbidden => FunctionType == Function.InSlotGame ? SceneCheck.CheckInGameType(0) : SceneCheck.IsPlayUnderWay;

    static bool IsWinOffered =>
        SlotsMachine.IsExist() && SlotsMachine.Instance.Owner.Get<SlotModule.CommonScorePlayer>() is { IsOffered: true };

    /// <summary>By then all have joined who wait for a press.</summary>
    protected override void Started()
    {
        _click = CheckButton.OnClick;
        CheckButton.OnClick = new SceneEvent();
        CheckButton.OnClick.To(this, static c => c.Click());
    }

    public void Click()
    {
        if (IsForbidden)
            WindowManager.Instance.Prompt(
                Wording.Of(
                    MultiLanguageHintAlert.Length > 0 ? MultiLanguageHintAlert
                    : IsWinOffered ? "slot.takeFirst"
                    : SceneCheck.WhatComesFirst
                )
            );
        else
            _click.Raise();
    }
}
