/// <summary>One play in the player's own history.</summary>
public record struct GameRecordDate
{
    public string SpinId;
    public string GameId;
    public string GameType;
    public int RoomType;
    public string IslandMachineId;
    public int RoomNumber;
    public string RoomInfo;
    /// <summary>
    /// Bet and win amounts are text in this record, while FishGameRecordData keeps its totals as
    /// numbers. Parse them before adding or comparing.
    /// </summary>
    public string Bet;
    public string Win;
    public string MaiBet;
    public string MaiWin;
    /// <summary>
    /// A number here but text in FishGameRecordData, so the two histories can't be sorted together
    /// without converting one of them.
    /// </summary>
    public long Time;
}

/// <summary>One stay at a fish machine.</summary>
public struct FishGameRecordData
{
    public string SpinId;
    public string GameName;
    public string Mac;
    public int TotalFire;
    /// <summary>
    /// Bets and wins are summed in 64 bits because a long stay may pass 2,147,483,647, the limit of
    /// the int that counts the shots.
    /// </summary>
    public long TotalBet;
    public string SpecId;
    public long TotalWin;
    public string Time;
}

/// <summary>
/// Carries one phrase to the PhraseInfo setter of PlayerProxy. Index is the slot in
/// ChatPhrase.phraseInfo, so 0 to 4 are stored and other values are dropped there.
/// </summary>
public readonly record struct PhraseInfo(int Index, string message);

public sealed partial class PlayerProxy
{
    /// <summary>
    /// Holds the state behind the properties of PlayerProxy. These are fields and not properties
    /// because Change and Take receive them by ref. Writing a field directly tells no listener, so
    /// go through the property when views must follow.
    /// </summary>
    public sealed class Account
    {
        public string Id = "";
        public int class1;
        public string regType = "";
        public string AccountName = "";
        public string Name = "";
        public string Pic = "";
        public int Exp;
        public int maxExp;
        public int Level;
        /// <summary>
        /// Zero means not set yet: SetPlayerData turns it into 1.
        /// </summary>
        public int nextLevel;
        public int richRank;
        public int activeRank;
        public bool UseVipMonth;
        public int VipBonusPercent;
        public int VipExp;
        /// <summary>
        /// The experience needed for the next VIP level. TellNextVip copies it from vipUpgradRule,
        /// so it is only as fresh as the last call.
        /// </summary>
        public int maxVipExp;
        public int Vip;
        public int nextVipLevel;
        /// <summary>
        /// The bare flag. The property of the same name also asks whether the current VIP level may
        /// be hidden, so read that one for display.
        /// </summary>
        public bool HiddenVIP6;
        public int GlobalRank;
        public int LocalRank;

        [NotSaved]
        public string PassWord = "";
        public string Code = "";
        public string CellPhone = "";
        public long LastLogin;
        public long LastLogout;
        public int LastActivityStartTime;
        public int LookActivityStartTime;
        public string TelStatus = "";
        public string Tel = "";
        public string Intro = "";
        public string Locate = "";
        public string State = "";
        public int Credit;
        public bool isPaid;
        public bool FBConnected;
        public bool LineConnected;
        public bool AlreadyLogin;
        /// <summary>
        /// Indexed by VIP level. While it is empty, GetVipUpgradeRule answers 0 for each level.
        /// </summary>
        public int[] vipUpgradRule = [];
        public string onlineStatus = "";
        public bool smallPic;
        public bool isChat;
        public bool isTrx;
        public bool holdNotice;
        public bool rookieTrigger;
        /// <summary>
        /// Starts as true, unlike the other flags of the account.
        /// </summary>
        public bool chatLiteTrigger = true;
    }

    /// <summary>The wallet.</summary>
    public sealed class Property
    {
        /// <summary>
        /// SetPlayerAssets rounds Chip, Gold and Mai down to whole amounts before they arrive here;
        /// the stones keep their fractions.
        /// </summary>
        public double Chip;
        public double Gold;
        public double Mai;
        public int PetTreasureKey;
        /// <summary>
        /// A float among doubles, so SetPlayerAllAssets casts the number of the reply. FreeSpin
        /// reads and writes this same amount.
        /// </summary>
        public float Dimond;
        public double ManaStone;
        public double BlueStone;
        public double RedStone;
        public double GreenStone;
    }

    /// <summary>The player's channels on the community server.</summary>
    public sealed class RealtimeDbTopic
    {
        /// <summary>
        /// A topic is empty until SetTopics or its property fills it, and a reply that lacks one
        /// leaves the earlier name in place.
        /// </summary>
        public string chatLobby = "";
        public string actionAll = "";
        public string actionPlayer = "";
        public string slotMac = "";
        public string tableList = "";
        public string fishTable = "";
        public string fishGameMsg = "";
        public string chatPrivate = "";
    }

    /// <summary>Where the player sits.</summary>
    public sealed class PlayerMachineInfo
    {
        public string GameId = "";
        /// <summary>
        /// Holds a GameKind as a number, which is why PlaceInHall casts the enum before comparing.
        /// </summary>
        public int GameType;
        public int Room;
        /// <summary>
        /// For a seat that is neither on an island nor at a fish table, this number alone is the
        /// place in the hall. On an island it is only shown in brackets after the machine id.
        /// </summary>
        public int Number;
        public int SeatNumber;
        public string canBeHold = "";
        public GameJpClassType GameJpClassType;
        public GameConnectType GameConnectType;
        public string TableId = "";
        public int TableRatio;
        /// <summary>
        /// Decides before GameType in PlaceInHall: a fish game on an island is found by islandId
        /// and not by TableId. LeaveIsland clears it together with the other island fields, so they
        /// don't outlive the stay.
        /// </summary>
        public bool island;
        public string islandId = "";
        public string islandMachineId = "";
        public int islandSeries;
        public string[] islandGameId = [];

        /// <summary>What he has just left, as its hall calls it. The hall shows that page first.</summary>
        public string LeftPlace = "";

        /// <summary>What is played from now on stands on none.</summary>
        public void LeaveIsland() => (island, islandId, islandGameId, islandMachineId, islandSeries) = (false, "", [], "", 0);

        /// <summary>Where he sits, as its hall calls it.</summary>
        public string PlaceInHall() =>
            island ? islandId
            : GameType == (int)Zelk.Sheets.GameKind.Fish ? TableId
            : $"{Number}";
    }

    /// <summary>A seat that is kept for the player.</summary>
    public sealed class HoldMachineInfo
    {
        public int GameType;
        public string GameId = "";
        public int Room;
        public int Number;
        public int Expire;
        public string TableId = "";
        public int TableRatio;
    }

    public sealed class FreeSpinKeepInfo
    {
        /// <summary>
        /// May be null, so check it before reading the details of the play.
        /// </summary>
        public FreeSpinPlayInfo? info;
        public bool isFreeSpin;
        public string gameId = "";
        public int room;
        public string bet = "";
        public int remain;
        public int total = 10;
    }

    public sealed class GameSpinEntryData
    {
        public string gameEndPoint = "";
        public bool showFreeSpinBook;
        public string status = "";
        public string type = "";
    }

    public sealed class Setting
    {
        /// <summary>
        /// Sizes both level arrays below, so their valid indexes run from 0 to 5.
        /// </summary>
        public const int Rooms = 6;

        public int BetGameSubLevel;
        public int[] ChildBetLevel = new int[Rooms];
        public int[] MemoryChildBetLevel = new int[Rooms];
        /// <summary>
        /// Push is on (1) until a reply or the isPush property says otherwise. It is an int because
        /// _OnIsPush passes on an int.
        /// </summary>
        public int isPush = 1;
    }

    public sealed class FishGameSettingData
    {
        public int rebateAutoReceive;
    }

    public sealed class CahtRoom
    {
        public string nickname = "";
        public int status;
        public long lastTimeStamp;
    }

    public sealed class ChatPhrase
    {
        /// <summary>
        /// Five slots that hold null, not empty text, until PhraseInfo writes them. A reader has to
        /// allow for null.
        /// </summary>
        public string[] phraseInfo = new string[5];
    }

    /// <summary>What the player has not looked at yet.</summary>
    public sealed class RedDotData
    {
        /// <summary>
        /// All flags of this class start as false. They raise no event when set, so views must read
        /// them again.
        /// </summary>
        public bool gmList,
            chatList,
            box,
            giftMessage,
            giftLog,
            achievement,
            chatRoom,
            loudPublic,
            entity;
        public bool monopoly,
            monopolyLog,
            collectionBook,
            petTreasureHunter,
            petGift,
            petAlbum,
            petCulture,
            bag,
            voucherWheel,
            luckyWheel,
            littleMary,
            presents;
    }

    public sealed class RemindRedPoint
    {
        public bool MailPoint,
            ChatRoomPoint,
            AnnRoomPoint;
    }

    public sealed class GamePlayInfo
    {
        public int GetChipSec;
        public int GetChipTimes;
        public int GetChipTotal;
    }

    public sealed class CDTimeData
    {
        /// <summary>When a cool-down ends, by its name.</summary>
        public Dictionary<string, long> _CDTimeList = [];
    }

    /// <summary>The fee for a gift by VIP level.</summary>
    public sealed class VIpGiftFee
    {
        /// <summary>
        /// Indexed by VIP level. With fees 5 and 3, level 1 pays 3, and level 2 lies past the end,
        /// for which CurGiftFee gives 0.
        /// </summary>
        public int[] giftFee = [];
    }

    /// <summary>What the login form holds.</summary>
    public sealed class LoginTmpAccount
    {
        /// <summary>
        /// Kept apart from Account, so typing in the form doesn't touch the account that is logged
        /// in.
        /// </summary>
        public string AccountName = "";
        public string PassWord = "";
        public string PassWordConfirm = "";
        public string Code = "";
    }
}
