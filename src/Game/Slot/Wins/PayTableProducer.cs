namespace SlotModule;

/// <summary>Lays out what the current script pays, for the steps that show it.</summary>
public sealed class PayTableProducer : PayTable
{
    /// <summary>What the script pays, as the server tells it.</summary>
    public PRIZE_DATA_ST PRIZE_DATA_ST { get; set; } = new();

    protected override void Created()
    {
        base.Created();
        // Tables without reels have a pay table, too.
        if (RandEngineProxy.IsExist())
            RandEngineProxy.Instance.OnPrizeDataEvent.To(this, static (p, prize) => p.PRIZE_DATA_ST = prize);
    }

    /// <summary>How many reels the cells lie on; a window without rows counts as one.</summary>
    public static int CheckLineCountType(int[] cells) =>
        cells.DistinctBy(static cell => SlotsMachine.Instance.SlotModule_WindowRowCount is > 0 and var rows ? cell / rows : 0).Count();

    /// <summary>Lays out the script that is shown now.</summary>
    public void GenerateWindowPrizes(SlotModule_SlotsResponse response) => Play(response);

    /// <summary>Lays out any script of the spin, to look at what it pays.</summary>
    public void GenerateIndexWindowPrize(int dllIndex, SlotModule_SlotsResponse response)
    {
        response.DllIndex = dllIndex;
        if (Pays(response))
            SetPrizeResponse(response);
        _SlotModule_OnWindowResult.Raise(response);
    }

    public void OnResponse(SlotModule_SlotsResponse response) => _SlotModule_OnResponse.Raise(response);

    public void CleanData() => PRIZE_DATA_ST = new();

    /// <summary>Turns what the script pays into results, and hands them on.</summary>
    public void SetPrizePlayer(SlotModule_SlotsResponse response, Action<SlotModule_SlotsResponse> handler)
    {
        SetPrizeResponse(response);
        handler(response);
    }

    /// <summary>Reads what the script tells besides its prizes: what symbols with values are worth.</summary>
    public static void SetSpResponse(SlotModule_SlotsResponse response) => Machine.SymbolAttachData(response);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (Pays(response))
        {
            SetPrizePlayer(response, OnResponse);
            return null;
        }

        SetSpResponse(response);
        _SlotModule_OnPass.Raise(response);
        return null;
    }

    /// <summary>Begins with the script that is shown now, and asks what it pays, if anything.</summary>
    bool Pays(SlotModule_SlotsResponse response)
    {
        response.CleanData();
        CleanData();
        response.UpdateScheme();
        if (!response.Has(Scheme.Score))
            return false;
        RandEngineProxy.Instance.CheckPrize(response.GetCurSCRIPT_DATA_ST());
        return true;
    }

    /// <summary>Turns what the script was told to pay into results.</summary>
    public void SetPrizeResponse(SlotModule_SlotsResponse response)
    {
        SetSpResponse(response);
        response.JackpotPayResult.Position = response.JackpotPos;
        var prize = PRIZE_DATA_ST;
        (response.LinePayResults, response.KindOfKindResult) = (
            [.. prize.linePrize.Select(static line => line.Read())],
            prize.allPlate.Read()
        );
        response.FeatureGameResult = [.. prize.featureGame.Select(static feature => feature.Read())];
        var scenes = response.FeatureGameResult.Select(static result => Instance.SceneOf(result.FeatureID));
        if (scenes.FirstOrDefault(static scene => scene.Length > 0) is { } first)
            _PreloadingFeatureGame.Raise(first);
        if (LinePayAndKindOfKindPay && response.KindOfKindResult.IsWon)
            response.CountLinesIntoWindow(keepsLines: !PlayLinePayResultState);
    }
}

/// <summary>Closes a script: its win joins the total, and the next script of the same spin begins, if there is one.</summary>
public sealed class CheckPrizeDataPlayer : Component
{
    public readonly SlotModule_SlotsResponseEvent _OnResponse = new();
    public readonly SlotModule_SlotsResponseEvent _PayTableProducer = new();

    /// <summary>Stands in the server's lists where there is no score.</summary>
    const double NoScore = 255;

    /// <summary>What all scripts of the spin have brought.</summary>
    readonly List<SlotModule_FeatureGameResult> _features = [];

    /// <summary>Closes the script of the game in play, where that is played on reels.</summary>
    public void Check()
    {
        if (
            RandEngineProxy.Instance.GameSlotType is SlotType.MainGame or SlotType.FreeGame
            && GameProxy.Instance.ShownResponse is { } response
        )
            Check(response);
    }

    public void Check(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex == 0)
            _features.Clear();
        _features.AddRange(response.FeatureGameResult);
        response.TotalScore += response.CurrentScore;
        response.CurrentScore = 0;
        if (response.HasMoreScripts && !SlotsMachine.Instance.IsGameOnlyPlayFirstScript)
        {
            response.DllIndex++;
            (response as SlotsResponse)?.BeginSecondPass();
            _PayTableProducer.Raise(response);
            return;
        }

        response.FeatureGameResult = [.. _features];
        _OnResponse.Raise(response);
    }

    /// <summary>What the script pays by the server's word; the log tells where the steps have counted something else. What has been won within a feature counts as it stands.</summary>
    public static double GetTotalPrize(SlotModule_SlotsResponse response)
    {
        if (response.IsInFeatureGamePlayerState)
            return response.CurrentScore;
        var total =
            response.LinePayResults.Sum(static line => line.Prize)
            + response.FeatureGameResult.Sum(static result => result.Prize)
            + response.KindOfKindResult.Prize
            + response.JackpotPayResult.Score
            + response.sp.List<double>("scatter_score").Where(static score => score != NoScore).Sum();
        if (total != response.CurrentScore)
            Debug.LogError("CurrentScore is different from Dll Score");
        return total;
    }
}
