namespace SlotModule;

/// <summary>Lays out what the current script pays, for the steps that show it.</summary>
public sealed class PayTableProducer : SpinStep
{
    /// <summary>A win of the whole window takes the lines' wins with it.</summary>
    public bool LinePayAndKindOfKindPay = true;

    /// <summary>The lines are then not shown by themselves.</summary>
    public bool PlayLinePayResultState = true;

    /// <summary>With the scene of a feature game that the spin has brought, long before it is entered.</summary>
    public readonly StringEvent _PreloadingFeatureGame = new();

    /// <summary>A script has been laid out that nobody shows.</summary>
    public readonly SlotModule_SlotsResponseEvent _SlotModule_OnWindowResult = new();

    PRIZE_DATA_ST _prize = new();

    protected override void Created()
    {
        base.Created();
        RandEngineProxy.Instance.OnPrizeDataEvent.To(this, static (p, prize) => p._prize = prize);
    }

    /// <summary>How many reels the cells lie on.</summary>
    public static int CheckLineCountType(int[] cells) =>
        cells.DistinctBy(static cell => cell / SlotsMachine.Instance.SlotModule_WindowRowCount).Count();

    /// <summary>Lays out the script that is shown now.</summary>
    public void GenerateWindowPrizes(SlotModule_SlotsResponse response) => Play(response);

    /// <summary>Lays out any script of the spin, to look at what it pays.</summary>
    public void GenerateIndexWindowPrize(int dllIndex, SlotModule_SlotsResponse response)
    {
        response.DllIndex = dllIndex;
        Steps(response);
        _SlotModule_OnWindowResult.Raise(response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        response.CleanData();
        response.UpdateScheme();
        response.JackpotPayResult.Position = response.JackpotPos;
        if (!response.Has(Scheme.Score))
            return null;
        RandEngineProxy.Instance.CheckPrize(response.GetCurSCRIPT_DATA_ST());
        SetPrizeResponse(response);
        return null;
    }

    /// <summary>Turns what the script was told to pay into results.</summary>
    public void SetPrizeResponse(SlotModule_SlotsResponse response)
    {
        var prize = _prize;
        (response.LinePayResults, response.KindOfKindResult) = (
            [.. prize.linePrize.Select(static line => line.Read())],
            prize.allPlate.Read()
        );
        response.FeatureGameResult = [.. prize.featureGame.Select(static feature => feature.Read())];
        var scenes = response.FeatureGameResult.Select(static result => PayTable.Instance.SceneOf(result.FeatureID));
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

    /// <summary>Fills lists up.</summary>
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
            + (response.KindOfKindResult.IsWon ? response.KindOfKindResult.Prize : 0)
            + response.JackpotPayResult.Score
            + response.sp.List<double>("scatter_score").Where(static score => score != NoScore).Sum();
        if (total != response.CurrentScore)
            Debug.LogError("CurrentScore is different from Dll Score");
        return total;
    }
}
