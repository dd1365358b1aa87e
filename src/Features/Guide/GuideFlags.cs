/// <summary>
/// What the player has been shown, by its names: whoever shows it reads and writes it here. A panel's number is told to its finger: 0 opens
/// it, 1 closes it.
/// </summary>
public sealed partial class GuideFingerProxy
{
    public ref int isFreeMoneyPanel => ref _data._FreeMoneyData.isFreeMoneyPanel;

    public ref int isPlayerGamePanel => ref _data._PlayerGameData.isPlayerGamePanel;

    /// <summary>1 in the lobby, 2 elsewhere.</summary>
    public ref int InPlayerGameLobby => ref _data._PlayerGameData.InPlayerGameLobby;

    public ref int IsPlayerGameProcess => ref _data._PlayerGameData.IsPlayerGameProcess;

    public ref int isLuckyTimePanel => ref _data._LuckyTimeData.isLuckyTimePanel;

    public ref int InLuckyTimeLobby => ref _data._LuckyTimeData.InLuckyTimeLobby;

    public ref int IsLuckyTimeFinish => ref _data._LuckyTimeData.IsLuckyTimeFinish;

    public ref int isMaryTimePanel => ref _data._MaryTimeData.isMaryTimePanel;

    public ref int IsMaryTimeFinish => ref _data._MaryTimeData.IsMaryTimeFinish;

    /// <summary>1 while Little Mary is at home: at noon and late in the evening.</summary>
    public ref int MaryTimeTimeStamp => ref _data._MaryTimeData.MaryTimeTimeStamp;

    public ref int isFreeSpinPanel => ref _data._FreeSpinData.isFreeSpinPanel;

    public ref int InFreeSpinInLobby => ref _data._FreeSpinData.InFreeSpinInLobby;

    public ref int IsFreeSpinFinish => ref _data._FreeSpinData.IsFreeSpinFinish;

    public ref int IsFreeSpinProcess => ref _data._FreeSpinData.IsFreeSpinProcess;

    /// <summary>1 once the player was led to the free turns.</summary>
    public ref int IsFreeSpinInProcess => ref _data._FreeSpinData.IsFreeSpinInProcess;

    public ref int isEventInfoPanel => ref _data._EventInfoData.isEventInfoPanel;

    public ref int IsEventInfoFinish => ref _data._EventInfoData.IsEventInfoFinish;

    public ref int IsEventInfoProcess => ref _data._EventInfoData.IsEventInfoProcess;

    public ref int isGameFreeSpinPanel => ref _data._GameFreeSpinData.isGameFreeSpinPanel;

    public ref int IsGameFreeSpinFinish => ref _data._GameFreeSpinData.IsGameFreeSpinFinish;

    /// <summary>0 not due, 1 due, 2 the player has rated.</summary>
    public ref int isFiveRattingPanel => ref _data._FiveRattingData.isFiveRattingPanel;

    /// <summary>What the player could bet when he last left the lobby.</summary>
    public ref double InGameFirstScore => ref _data._FiveRattingData.InGameFirstScore;

    /// <summary>1 when he was last seen in the lobby, 2 elsewhere.</summary>
    public ref int InFiveRattingLobby => ref _data._FiveRattingData.InFiveRattingLobby;

    /// <summary>He is not asked again before.</summary>
    public ref long FiveRattingTimeStamp => ref _data._FiveRattingData.FiveRattingTimeStamp;

    public ref int isHeartTimeGetPromptPanel => ref _data._HeartTimeGetPromptData.isHeartTimeGetPromptPanel;

    /// <summary>1 once he was told of heart time.</summary>
    public ref int IsHeartFirstGet => ref _data._HeartTimeGetPromptData.IsHeartFirstGet;

    /// <summary>What can be linked: 0 phone and network, 1 the phone, 2 the network, 3 nothing.</summary>
    public ref int InGetTelAndFBLinkStatus => ref _data._GetTelAndFBLinkData.InGetTelAndFBLinkStatus;

    public ref int isGetTelAndFBLinkPanel => ref _data._GetTelAndFBLinkData.isGetTelAndFBLinkPanel;

    /// <summary>The hint to link the account was seen.</summary>
    public ref int IsGetTelAndFBLinkFinish => ref _data._GetTelAndFBLinkData.IsGetTelAndFBLinkFinish;
}
