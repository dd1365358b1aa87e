/// <summary>Takes a roll's reward apart, so that each part of it can be shown in its way.</summary>
public sealed class MonopolyRewardController : Component
{
    /// <summary>Chests by their level.</summary>
    public required SpriteParameter _treasureCloseParameter { get; init; }

    public required SpriteParameter _treasureOpenParameter { get; init; }

    public readonly DoubleEvent _OnChip = new(),
        _OnGold = new();

    /// <summary>With the diamonds.</summary>
    public readonly IntEvent _OnHeart = new();

    public readonly IntEvent _OnToken = new();

    public readonly StringEvent _OnProp = new(),
        _OnCollectionId = new(),
        _OnTreasureName = new(),
        _OnEntity = new();

    public readonly SpriteEvent _OnCollection = new(),
        _OnTreasureClose = new(),
        _OnTreasureOpen = new();

    public readonly SceneEvent _OnNotChip = new(),
        _OnNotGold = new(),
        _OnNotHeart = new(),
        _OnNotToken = new(),
        _OnNotProp = new(),
        _OnNotCollection = new(),
        _OnNotTreasure = new(),
        _OnNotEntity = new();

    /// <summary>
    /// Each part raises either its own event with the value or the matching "Not" event, so a view
    /// that shows one reward after another also hears which parts are missing. Props and Entity
    /// have their lengths read directly and must not be null.
    /// </summary>
    public void SetReward(MonopolyProxy.Reward reward)
    {
        _OnChip.RaiseOr(_OnNotChip, reward.Chip, reward.Chip > 0);
        _OnGold.RaiseOr(_OnNotGold, reward.Gold, reward.Gold > 0);
        _OnHeart.RaiseOr(_OnNotHeart, (int)reward.Diamond, reward.Diamond > 0);
        _OnToken.RaiseOr(_OnNotToken, reward.Token, reward.Token >= 1);
        _OnProp.RaiseOr(_OnNotProp, reward.Props, reward.Props.Length > 0);
        // The pattern also fails on a null collection or a null id, so both end in
        // _OnNotCollection just as an empty id does.
        if (reward.Collection is { CollectionId.Length: > 0 } found)
        {
            _OnCollection.Raise(
                MonopolyProxy.Instance.CollectionParameter.GetCollectionPicture(found.ThemeId, found.GroupId, found.CollectionId)
            );
            // Group and collection ids are joined as text: group 3 with collection "12" reads 312.
            _OnCollectionId.Raise(Wording.Format("b216", found.GroupName, found.GroupId + found.CollectionId));
        }
        else
            _OnNotCollection.Raise();
        // Level 0 still counts as a treasure; a negative level or an empty type id means there is
        // none.
        if (reward is { TreasureLevel: >= 0, TreasureTypeId.Length: > 0 })
        {
            // The level as text is the key in both sprite lists: level 2 looks up "2" for the
            // closed and for the open chest, so the two lists must share their keys.
            _OnTreasureClose.Raise(_treasureCloseParameter.GetSpriteFromSpriteList($"{reward.TreasureLevel}"));
            _OnTreasureOpen.Raise(_treasureOpenParameter.GetSpriteFromSpriteList($"{reward.TreasureLevel}"));
            _OnTreasureName.Raise(reward.TreasureName);
        }
        else
            _OnNotTreasure.Raise();
        _OnEntity.RaiseOr(_OnNotEntity, reward.Entity, reward.Entity.Length > 0);
    }
}
