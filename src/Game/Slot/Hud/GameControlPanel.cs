using SlotModule;

/// <summary>
/// What becomes of a win: the player takes it, or stakes it in a double game. Who chooses while the win is still being
/// shown sees the choice carried out at the end of the show.
/// </summary>
public sealed class GameControlPanel : Component
{
    /// <summary>There is a double game for this win.</summary>
    public bool hasGambleGame = true;

    /// <summary>Seen while the win is shown.</summary>
    public required Button SkipGetScoreBtn { get; init; }

    public required Button SkipGambleBtn { get; init; }

    /// <summary>Seen once the win has been shown.</summary>
    public required Button GetScoreBtn { get; init; }

    public required Button GambleBtn { get; init; }

    public required HighScoreEffect HighScoreEffect { get; init; }

    public required ServerPlatformBackend ServerPlatformBackend { get; init; }

    /// <summary>A choice was made before its time.</summary>
    public readonly SceneEvent _ClickSkipGetScoreButton = new(),
        _ClickSkipGambleButton = new();

    public readonly SceneEvent ClickNoramlGetScoreButton = new(),
        ClickNoramlGambleButton = new();

    /// <summary>The player has touched the machine itself: its reels are to stop, or their win need not be shown in full.</summary>
    public readonly SceneEvent BackgroundStopState = new(),
        BackgroundSkipState = new();

    /// <summary>The player has begun: nobody needs to lead him to the buttons any more.</summary>
    public readonly SceneEvent CloseGuideFingerEvent = new();

    readonly RoutineSlot _delayedClick;

    public GameControlPanel() => _delayedClick = new RoutineSlot(this);

    /// <summary>What the player has chosen for this win.</summary>
    public bool ClickGetScore { get; private set; }

    public bool ClickGamble { get; private set; }

    static bool IsByHand => AutoSpiner.Instance.CurrentCount < 1;

    /// <summary>Another spin begins: nothing is chosen, and there is nothing to choose.</summary>
    public void Clear()
    {
        _delayedClick.Stop();
        ClickGetScore = ClickGamble = false;
        ShowSkipButton(false);
        ShowNormal(false);
    }

    /// <summary>The window is there: a win can be chosen about.</summary>
    public void CheckShowSkipButton()
    {
        ClickGetScore = ClickGamble = false;
        ShowSkipButton(
            GameProxy.Instance.ShownResponse is { } response
                && (
                    response.LinePayResults.Length > 0
                    || response.FeatureGameResult.Length > 0
                    || response.KindOfKindResult.Prize > 0
                    || response.JackpotPayResult.Score > 0
                )
        );
    }

    public void ShowSkipButton(bool show)
    {
        SkipGetScoreBtn.Usable = SkipGambleBtn.Usable = true;
        SkipGetScoreBtn.Owner.Active = show && IsByHand;
        SkipGambleBtn.Owner.Active = show && IsByHand && hasGambleGame;
    }

    public void ClickSkipGetScoreButton()
    {
        SkipGetScoreBtn.Usable = SkipGambleBtn.Usable = false;
        ClickGetScore = true;
        _ClickSkipGetScoreButton.Raise();
    }

    public void ClickSkipGambleButton()
    {
        SkipGetScoreBtn.Usable = SkipGambleBtn.Usable = false;
        ClickGamble = true;
        _ClickSkipGambleButton.Raise();
    }

    /// <summary>The win has been shown: what was chosen happens, or the player may choose now.</summary>
    public void ShowNormalButton()
    {
        ShowSkipButton(false);
        NormalButtonInteractable(true);
        if (ClickGetScore || ClickGamble)
        {
            ShowNormal(false);
            _delayedClick.Replace(ClickWhenShown());
            return;
        }

        ShowNormal(IsByHand);
    }

    public void ClickNormalGetScoreButton()
    {
        if (ClickGetScore || ClickGamble)
            return;
        ClickGetScore = true;
        ClickNoramlGetScoreButton.Raise();
        NormalButtonInteractable(false);
    }

    public void ClickNormalGambleButton()
    {
        if (!ServerPlatformBackend.CanDoubleGame)
        {
            ShowCanNotDoubleGameAlert();
            return;
        }

        if (ClickGetScore || ClickGamble)
            return;
        ClickGamble = true;
        NormalButtonInteractable(false);
        ClickNoramlGambleButton.Raise();
    }

    public void ClickBackGroundStopState() => BackgroundStopState.Raise();

    public void ClickBackGroundSkipState() => BackgroundSkipState.Raise();

    public void CloseGuideFinger() => CloseGuideFingerEvent.Raise();

    public void NormalButtonInteractable(bool on) => GetScoreBtn.Usable = GambleBtn.Usable = on;

    /// <summary>Others hold back what would disturb a spin.</summary>
    public static void IsSlotSpinningState(bool state) => SceneCheck.isSlotSpinningState = state;

    public static void ShowCanNotDoubleGameAlert() => WindowManager.Instance.Alert(Wording.Of("a139"));

    void ShowNormal(bool show)
    {
        GetScoreBtn.Owner.Active = show;
        GambleBtn.Owner.Active = show && hasGambleGame;
    }

    /// <summary>Nobody chooses over a large win that still covers the screen.</summary>
    IEnumerator<Wait> ClickWhenShown()
    {
        yield return Wait.Until(() => !HighScoreEffect.IsPlaying);
        var isGamble = ClickGamble;
        ClickGetScore = ClickGamble = false;
        if (isGamble)
            ClickNormalGambleButton();
        else
            ClickNormalGetScoreButton();
    }
}
