/// <summary>Uses items, and plays what comes of them from the right place.</summary>
public sealed class GetItemManager : MonoSingleton<GetItemManager>
{
    public sealed class GetItemData
    {
        public ShotResultResponse.GetItemType _type;

        /// <summary>By client seat: where the item begins at one's own seat, and at another's.</summary>
        public SceneObject[] _itemSelfStartPos = [],
            _itemOtherStartPos = [];
    }

    public readonly RewardPlayDataEvent _OnReward = new();
    public readonly IntIntEvent _OnRewardType = new();
    public List<GetItemData> _listPosData = [];

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    public void SendGetItem(string itemId)
    {
        // The body is built for the own seat, and the item goes in as "groupId"; nothing is played
        // until an answer arrives.
        var body = Machine.BodyOf(Machine.OwnerFortIndex, isNamed: false);
        body["groupId"] = itemId;
        SocketIOManager.Instance.SendData("prop_use", body);
    }

    public void ReceiveItemGet(Dictionary<string, object?> data) => Machine.ReceiveSpecialResult(data);

    public void GetItem(ShotResultResponse feature)
    {
        // The start position may be null, so listeners must cope with having no place to begin
        // from. _OnReward comes before _OnRewardType.
        _OnReward.Raise(feature, new RewardPlayData { _StartTran = GetItemStartPosition(feature.clientSeatNumber, feature.getItemType) });
        _OnRewardType.Raise(feature.clientSeatNumber, (int)feature.getItemType);
    }

    public SceneObject? GetItemStartPosition(int seat, ShotResultResponse.GetItemType kind)
    {
        // Caught items get no fixed place here, nor do kinds without a row. If a kind is listed
        // twice, the first row counts.
        if (kind == ShotResultResponse.GetItemType.GetItemType_Catch_Item || _listPosData.Find(row => row._type == kind) is not { } row)
            return null;
        // Both arrays are indexed by client seat. With the own seat at 1, seat 1 reads
        // _itemSelfStartPos[1] and seat 2 reads _itemOtherStartPos[2].
        var places = seat == Machine.OwnerFortIndex ? row._itemSelfStartPos : row._itemOtherStartPos;
        return seat >= 0 && seat < places.Length ? places[seat] : null;
    }
}
