using System.Globalization;

/// <summary>
/// The line of a table that has its own. Whoever loses it leaves for the exit room; his seat stays his, and the start leads him back to it.
/// </summary>
public sealed class BetGameSocketIOManager : SocketIOSingletion<BetGameSocketIOManager>
{
    /// <summary>What a connection shows that is made for a test server.</summary>
    public string DefaultToken = "Bearer Qm7Rv2Lxw";

    public string serverUrl { get; private set; } = "";

    protected override void Started()
    {
        ZelkToken = DefaultToken;
        serverUrl =
            _BuildVersion == BuildVersion.BuildZelkServerVersion
                ? PlayerProxy.Instance.GameEndPoint
                : (Of(_BuildVersion) ?? Of(BuildVersion.BuildRDServerVersion))?.serverUrl ?? "";
        if (serverUrl.Length > 0)
            Connect(serverUrl, reconnection: false);
    }

    SocketIOServerUrl? Of(BuildVersion version) =>
        version == BuildVersion.VemkServerVersion ? null : _ServerUrl.Find(server => server.version == version);
}

namespace BetGameModule
{
    /// <summary>
    /// Speaks for the player at a table that has a line of its own. Such tables have one place to bet on.
    /// </summary>
    public sealed class BetGameSocketIOProxy : MonoSingleton<BetGameSocketIOProxy>
    {
        public float AutoReadyTime = 5;
        public readonly SceneEvent OnAutoBetReady = new();

        /// <summary>A developer has ordered a result here, and which one.</summary>
        public bool isHackerMode;

        public GameToolBetKey tempGameDebug = new();

        /// <summary>The table has heard that the player needs no more time, or that he does.</summary>
        public readonly BoolEvent OnReady = new();

        readonly RoutineSlot _ready;
        readonly Queue<List<BetChip>> tempGameBetChipList = [];

        public BetGameSocketIOProxy() => _ready = new RoutineSlot(this);

        /// <summary>The bet that is being sent is made by itself.</summary>
        public bool IsUseAutoBet { get; set; }

        /// <summary>Not all chips that were put down have been answered yet.</summary>
        public bool IsOnItsWay => tempGameBetChipList.Count > 0;

        static BetGameSocketIOManager Line => BetGameSocketIOManager.Instance;

        static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

        public void SendDataSocketIOKey(string key) => Line.SendData(key, new Dictionary<string, object?>());

        public void SendData(string key, Dictionary<string, object?> body) => Line.SendData(key, body);

        public void SendDataTableEntry()
        {
            var (player, seat) = (PlayerProxy.Instance, PlayerProxy.Instance._PlayerMachineInfo);
            Line.SendData(
                "table_entry",
                new Dictionary<string, object?>
                {
                    ["tableId"] = seat.TableId,
                    ["gameId"] = seat.GameId,
                    ["seatNumber"] = seat.SeatNumber,
                    ["nickname"] = player.Name,
                    ["zelkToken"] = $"Bearer {Line.ZelkToken}",
                }
            );
        }

        public void SendDataBet(List<BetChip> chips)
        {
            if (chips.Sum(static chip => chip.Value) <= 0)
            {
                if (IsUseAutoBet)
                    WaitForReady();
                IsUseAutoBet = false;
                return;
            }

            tempGameBetChipList.Enqueue(chips);
            var counts = chips
                .GroupBy(static chip => chip.Value)
                .ToDictionary(static same => same.Key.ToString(CultureInfo.InvariantCulture), static same => (object?)same.Count());
            Line.SendData(
                "bet",
                new Dictionary<string, object?>
                {
                    ["betArray"] = new List<object?>
                    {
                        new Dictionary<string, object?> { ["pos"] = 0, ["bet"] = counts },
                    },
                    ["autoBet"] = IsUseAutoBet,
                }
            );
        }

        public void SendDataMsg(int type, string message) =>
            Line.SendData(
                "msg",
                new Dictionary<string, object?>
                {
                    ["player"] = PlayerProxy.Instance.Id,
                    ["type"] = type,
                    ["message"] = message,
                }
            );

        public void SendCannedEmojiMsg(EmojiKeyInfo info) => SendDataMsg(0, $"{info.Index}_{info.Key}");

        public void SendCannedTextMsg(string message) => SendDataMsg(1, message);

        /// <summary>Bets the same as in the last round.</summary>
        public void UsePreBetChipList()
        {
            if (Own.PreBetChipList.Count > 0)
            {
                SendDataBet(Own.PreBetChipList);
                // Once in a round, or the stakes would double.
                BetGameSelfBetController.Instance.IsUseSameBet = true;
            }

            BetGameSelfBetController.Instance.CheckSpecialBtn();
        }

        public void AutoBetChipList()
        {
            IsUseAutoBet = true;
            SendDataBet(Own.AutoBetChipList);
            BetGameSelfBetController.Instance.CheckSpecialBtn();
        }

        public void SocketBetGameDebug(GameToolBetKey key) => (isHackerMode, tempGameDebug) = (true, key);

        public void ResultGameBet()
        {
            if (IsUseAutoBet)
                WaitForReady();
            if (tempGameBetChipList.TryDequeue(out var chips))
                Own.AddTempBetChipList(chips);
        }

        /// <summary>What was refused is not waited for any longer.</summary>
        public void RefuseGameBet(Dictionary<string, object?> reply)
        {
            BetGameBet.TellRefusal(reply.Text("code"));
            tempGameBetChipList.TryDequeue(out _);
            if (IsUseAutoBet)
                AutoRounds.Stop();
            IsUseAutoBet = false;
        }

        public void ResultGameBetClean()
        {
            BetGameSelfBetController.Instance.OfferSameBet();
            if (BetGameSelfProxy.IsExist())
                Own.ClearTempBetChipList();
        }

        public void ResultCannedMsg(Dictionary<string, object?> data) =>
            CannedMsgDataBaseProxy.Instance.OnCannedMsgDataEvent.Raise(
                new CannedMsgData(data.Text("player"), data.Text("message"), data.Int("type"))
            );

        public void ResultTableStageChange(Dictionary<string, object?> data)
        {
            if (data.Has("stage"))
                BetGameTableProxy.Instance.ChangeStatus(data.Text("stage"));
            if (data.Has("sec"))
                BetGameTableProxy.Instance.CountTimes = data.Int("sec");
        }

        void WaitForReady() => _ready.Start(AutoRounds.Ready(AutoReadyTime, OnAutoBetReady));
    }
}
