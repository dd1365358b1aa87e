/// <summary>What the lobby asks or tells a player now and then.</summary>
public sealed partial class GuideFingerProxy
{
    const int Due = 1,
        Rated = 2;

    /// <summary>By how much the player's credit must have grown at the machines before he is asked what he thinks of the game.</summary>
    public double ShowFiveRattingRatio = 1.1;

    /// <summary>With the state of the rating: 1 asks for it.</summary>
    public readonly IntEvent OnFiveRattingPanel = new();

    /// <summary>With what can be linked: 0 phone and network, 1 the phone, 2 the network, 3 nothing.</summary>
    public readonly IntEvent OnFBAndTelConnent = new();

    /// <summary>0 opens it, 1 closes it.</summary>
    public readonly IntEvent OnHeartTimeGetPromptPanel = new();

    public readonly SceneEvent OnFavorites = new(),
        OnDailyLesson = new();

    /// <summary>The player has left a picture at a machine since he was last in the lobby.</summary>
    public bool IsGreetings
    {
        get => _data._FiveRattingData.isGreetings;
        set => _data._FiveRattingData.isGreetings = value;
    }

    public bool NeedToCallPackCheck
    {
        get => _data._PackCheckData.NeedToCallPackCheck;
        set => _data._PackCheckData.NeedToCallPackCheck = value;
    }

    public bool GoFromBoot
    {
        get => _data._PackCheckData.GoFromBoot;
        set => _data._PackCheckData.GoFromBoot = value;
    }

    /// <summary>The prompt of heart time is on the screen.</summary>
    public bool IsHeartAniFinish { get; set; }

    public bool IsInitialDone { get; private set; }

    public void Initial()
    {
        CheckFiveRattingPanel();
        OnFiveRattingPanel.Raise(isFiveRattingPanel);
        if (!_guide.IsRunning)
            _guide.Start(CheckGuideFinger());
        CheckFBTelPanel();
        IsInitialDone = true;
    }

    /// <summary>Who comes back from the machines with more than he took there, and has left a picture of it, may like to rate the game.</summary>
    public void CheckFiveRattingPanel()
    {
        if (isFiveRattingPanel == Rated)
            return;
        if (IsInLobby)
        {
            if (
                InFiveRattingLobby == 2
                && PlayerScoreCredit / InGameFirstScore >= ShowFiveRattingRatio
                && UTC.IsCheckTimeOverUTCTime(FiveRattingTimeStamp)
                && IsGreetings
            )
                isFiveRattingPanel = Due;
            InFiveRattingLobby = 1;
            return;
        }

        if (InFiveRattingLobby == 1)
            (InGameFirstScore, IsGreetings) = (PlayerScoreCredit, false);
        InFiveRattingLobby = 2;
    }

    public void CheckFBTelPanel()
    {
        if (!IsInLobby || !PlayerProxy.IsExist())
            return;
        var player = PlayerProxy.Instance;
        var isLinked = player.RegType == "AF" || player.getIsFacebookConnected;
        var status = (player.GetTelStatus, isLinked) switch
        {
            ("unverified", false) => 0,
            ("unverified", true) => 1,
            ("verified", false) => 2,
            _ => 3,
        };
        InGetTelAndFBLinkStatus = status;
        OnFBAndTelConnent.Raise(status);
    }

    public void CheckHeartTimeGetPromptPanel()
    {
        if (IsHeartAniFinish)
            return;
        if (isHeartTimeGetPromptPanel == Open)
        {
            IsHeartAniFinish = true;
            OnHeartTimeGetPromptPanel.Raise(Open);
        }

        Run(_CheckHeartTimeGetPromptPanel());
    }

    /// <summary>Tells of heart time once, when the player has something that came of it.</summary>
    public void GetDiamond()
    {
        if (IsHeartAniFinish || IsHeartFirstGet != 0 || PlayerDiamond <= 0)
            return;
        IsHeartAniFinish = true;
        OnHeartTimeGetPromptPanel.Raise(isHeartTimeGetPromptPanel);
        IsHeartFirstGet = 1;
        Run(_CheckHeartTimeGetPromptPanel());
    }

    public void CheckFavorites() => Once(ref _data._FavoritesData._isFavorites, OnFavorites);

    public void CheckDailyLesson() => Once(ref _data._DailyLessonData.isDailyLesson, OnDailyLesson);

    static void Once(ref bool wasTold, SceneEvent told)
    {
        if (wasTold)
            return;
        wasTold = true;
        told.Raise();
    }

    IEnumerator<Wait> _CheckHeartTimeGetPromptPanel()
    {
        yield return Wait.Until(() => !IsHeartAniFinish);
        isHeartTimeGetPromptPanel = Closed;
        OnHeartTimeGetPromptPanel.Raise(Closed);
        isHeartTimeGetPromptPanel = Open;
    }
}
