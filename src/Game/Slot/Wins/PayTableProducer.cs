namespace SlotModule;

/// <summary>Lays out what the current script pays, for the steps that show it.</summary>
public sealed class PayTableProducer : SpinStep
{
    /// <summary>A win of the whole window takes the lines' wins with it, and is shown alone.</summary>
    public bool LinePayAndKindOfKindPay = true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        response.CleanData();
        if (!response.Has(Scheme.Score)) return null;
        var prize = response.GetCurSCRIPT_DATA_ST().prize;
        (response.LinePayResults, response.FeatureGameResult, response.KindOfKindResult) = (prize.linePrize, prize.featureGame, prize.allPlate);
        if (LinePayAndKindOfKindPay && prize.allPlate.IsWon) response.CountLinesIntoWindow();
        return null;
    }
}

/// <summary>Closes a script: its win joins the total, and the next script of the same spin begins, if there is one.</summary>
public sealed class CheckPrizeDataPlayer : Component
{
    public readonly SlotModule_SlotsResponseEvent _OnResponse = new();
    public readonly SlotModule_SlotsResponseEvent _PayTableProducer = new();

    public void Check(SlotModule_SlotsResponse response)
    {
        response.TotalScore += response.CurrentScore;
        response.CurrentScore = 0;
        if (response.HasMoreScripts)
        {
            response.DllIndex++;
            _PayTableProducer.Raise(response);
        }
        else
        {
            _OnResponse.Raise(response);
        }
    }
}
