using SlotModule;

/// <summary>
/// Strikes every winning symbol once, all at the same time. What they pay is counted by the step after it; only whoever hurries has seen
/// all of it here.
/// </summary>
public sealed class CasinoPayResultsPlayer : ClassicLineStep
{
    /// <summary>By how many bets the win is worth; the gates rise.</summary>
    public required WinBetAudioClipPair[] _audios { get; init; }

    public readonly AudioClipEvent _OnAudio = new();

    protected override IEnumerator<Wait>? Pay(SlotModule_SlotsResponse response) =>
        CasinoWinPlayer.WinsOf(response) is { Length: > 0 } wins ? StrikeAll(wins) : null;

    IEnumerator<Wait> StrikeAll(SlotModule_LinePayResult[] wins)
    {
        var prize = wins.Sum(static win => win.Prize);
        Strike(wins);
        if (new WinSounds { _WinBetAudios = _audios }.OfAmount(prize / Response.Bet) is { } clip)
            _OnAudio.Raise(clip);
        yield return Wait.Until(() => Effects.AreOver || Machine.Skip);
        if (!Machine.Skip)
            yield break;
        Response.CurrentScore += prize;
        (Response as SlotsResponse)?.RemoveState(SlotsResponse.ProcessState.Win);
        yield return Wait.For(ShowAll(wins));
        SetOffLines();
        Show.Clear();
    }
}

/// <summary>
/// Lets all that has won dance, and meanwhile frames what it is made of: what the scatters pay, and then line by line.
/// </summary>
public sealed class CasinoWinPlayer : ClassicLineStep
{
    const float Alone = 0.9f,
        AfterIt = 0.5f;

    /// <summary>Holds the dance, below the frames.</summary>
    public required SceneObject _effectRoot
    {
        get => Effects.Root!;
        init => Effects.Root = value;
    }

    /// <summary>Nothing dances any more.</summary>
    public readonly SlotModule_SlotsResponseEvent _stopPreparing = new();

    /// <summary>The scatters that pay, and then all lines. The former lie on none.</summary>
    public static SlotModule_LinePayResult[] WinsOf(SlotModule_SlotsResponse response) =>
        [
            .. response
                .FeatureGameResult.Where(static result => result.Prize > 0)
                .Select(static result => new SlotModule_LinePayResult
                {
                    LineIndex = -1,
                    Position = result.Position,
                    LineCountType = result.Position.Length,
                    Prize = result.Prize,
                }),
            .. response.LinePayResults,
        ];

    protected override IEnumerator<Wait>? Pay(SlotModule_SlotsResponse response) =>
        WinsOf(response) is { Length: > 0 } wins ? Present(wins) : null;

    IEnumerator<Wait> Present(SlotModule_LinePayResult[] wins)
    {
        var (lines, scatters) = (Response.LinePayResults, wins.Length - Response.LinePayResults.Length);
        int[] cells = [.. wins.SelectMany(static win => win.Position).Distinct().Order()];
        Response.CurrentScore += wins.Sum(static win => win.Prize);
        for (var index = 0; index < wins.Length && !AreAtOnce(wins.Length); index++)
        {
            if (index < scatters)
                ShowNext(wins, index);
            else
                ShowNext(lines, index - scatters);
            var end = Clock.Now + TimeOf(wins.Length, Alone);
            yield return Wait.Until(() =>
            {
                if (Effects.AreOver)
                    Dance(cells);
                return Machine.Skip || Clock.Now >= end;
            });
        }

        Effects.EndAll();
        if (AreAtOnce(wins.Length))
            yield return Wait.For(ShowAll(wins));
        SetOffLines();
        Show.Clear();
        _stopPreparing.Raise(Response);
        yield return Pause(AfterIt);
    }

    void Dance(int[] cells)
    {
        foreach (var cell in cells)
            Effects.Play(cell, static identity => identity.WinEffectName);
    }
}
