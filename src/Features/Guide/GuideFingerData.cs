public sealed partial class GuideFingerProxy
{
    /// <summary>What a player has been shown. A panel's number is told to its finger: 0 opens it, 1 closes it.</summary>
    public sealed class GuideFingerData
    {
        /// <summary>
        /// The sections hold plain fields because the flags return them by ref and Once takes some
        /// by ref, which a property returning a value would not allow.
        /// </summary>
        public PlayerBasicData _PlayerBasicData = new();
        public FiveRattingData _FiveRattingData = new();
        public FreeMoneyData _FreeMoneyData = new();
        public PlayerGameData _PlayerGameData = new();
        public LuckyTimeData _LuckyTimeData = new();
        public HeartTimeGetPromptData _HeartTimeGetPromptData = new();
        public MaryTimeData _MaryTimeData = new();
        public FreeSpinData _FreeSpinData = new();
        public EventInfoData _EventInfoData = new();
        public GameFreeSpinData _GameFreeSpinData = new();
        public GetTelAndFBLinkData _GetTelAndFBLinkData = new();
        public PackCheckData _PackCheckData = new();
        public FavoritesData _FavoritesData = new();
        public DailyLessonData _DailyLessonData = new();
    }

    public sealed class PlayerBasicData
    {
        public int InGuideFingerState;
    }

    /// <summary>0 not due, 1 due, 2 the player has rated.</summary>
    public sealed class FiveRattingData
    {
        public int isFiveRattingPanel;
        /// <summary>
        /// Noted as the lobby is left, when InFiveRattingLobby turns from 1 to 2. Whoever left with
        /// 1000 must return with at least 1100.
        /// </summary>
        public double InGameFirstScore;
        public bool isGreetings;
        public int InFiveRattingLobby;
        public long FiveRattingTimeStamp;
    }

    public sealed class FreeMoneyData
    {
        /// <summary>
        /// InOrder goes into GuideState, by which later steps see who is ahead of them. Here it
        /// stays 0, which is also GuideState's first value.
        /// </summary>
        public int isFreeMoneyPanel,
            InOrder;
    }

    /// <summary>The way to the first game: 1 shown in the lobby, 2 in a hall, 3 done.</summary>
    public sealed class PlayerGameData
    {
        /// <summary>
        /// A step is shown only if the one before was reached: the hall needs 1, the machine 2.
        /// Going back from hall to lobby lowers 2 to 1.
        /// </summary>
        public int isPlayerGamePanel,
            InPlayerGameLobby,
            IsPlayerGameProcess,
            InOrder = 1;
    }

    public sealed class LuckyTimeData
    {
        /// <summary>
        /// The finish is noted only while the condition holds, so with 9 diamonds it stays 0.
        /// </summary>
        public int isLuckyTimePanel,
            InLuckyTimeLobby,
            IsLuckyTimeFinish,
            InOrder = 2;
    }

    public sealed class HeartTimeGetPromptData
    {
        /// <summary>
        /// The panel turns to 1 only while the closing is told, then back to 0 so that the next
        /// prompt can open.
        /// </summary>
        public int isHeartTimeGetPromptPanel,
            IsHeartFirstGet;
    }

    public sealed class MaryTimeData
    {
        /// <summary>
        /// MaryTimeTimeStamp is a flag worked out from the local hour: 15:59 gives 1, 16:00 gives
        /// 0.
        /// </summary>
        public int isMaryTimePanel,
            IsMaryTimeFinish,
            MaryTimeTimeStamp,
            InOrder = 3;
    }

    /// <summary>The lobby's free spins: 1 pressed, 2 chosen, 3 done.</summary>
    public sealed class FreeSpinData
    {
        /// <summary>
        /// IsFreeSpinProcess starts again at 0 with each check in the lobby, while
        /// IsFreeSpinInProcess keeps its 1 and so remembers that the player was led.
        /// </summary>
        public int isFreeSpinPanel,
            InFreeSpinInLobby,
            IsFreeSpinFinish,
            IsFreeSpinProcess,
            IsFreeSpinInProcess,
            InOrder = 4;
    }

    /// <summary>The competitions: 1 their window was opened, 2 done.</summary>
    public sealed class EventInfoData
    {
        public int isEventInfoPanel,
            IsEventInfoFinish,
            IsEventInfoProcess,
            InOrder = 5;
    }

    public sealed class GameFreeSpinData
    {
        public int isGameFreeSpinPanel,
            IsGameFreeSpinFinish;
    }

    public sealed class GetTelAndFBLinkData
    {
        public int isGetTelAndFBLinkPanel,
            InGetTelAndFBLinkStatus,
            IsGetTelAndFBLinkFinish;
    }

    public sealed class PackCheckData
    {
        public bool GoFromBoot,
            NeedToCallPackCheck;
    }

    public sealed class FavoritesData
    {
        /// <summary>
        /// Set before the event is raised, so a listener that asks again hears nothing twice.
        /// </summary>
        public bool _isFavorites;
    }

    public sealed class DailyLessonData
    {
        public bool isDailyLesson;
    }
}
