public sealed partial class LuckyWheelManager
{
    /// <summary>
    /// The place in the array is the prize's index, so entry 3 holds field 3. The length is also
    /// what the roll controller gets as its number of fields.
    /// </summary>
    public required SceneObject[] _wheelItems { get; set; }

    public required SceneObject[] _wheelNextItems { get; set; }

    /// <summary>Amounts lie below the first, gifts below the second.</summary>
    public required SceneObject _normalRoot { get; init; }

    public required SceneObject _bigAwardRoot { get; init; }

    public required SceneObject _nextNormalRoot { get; init; }

    public required SceneObject _nextBigAwardRoot { get; init; }

    public required Image[] _curBackImages { get; init; }

    public required Image[] _nextBackImages { get; init; }

    /// <summary>Seen only on wheels that have gifts.</summary>
    public required SceneObject _entityAwardCurBack { get; init; }

    public required SceneObject _entityAwardNextBack { get; init; }

    /// <summary>The templates of an amount and of a gift.</summary>
    public string NormalItemName { get; init; } = "PrizeSample";

    public string SpecialItemName { get; init; } = "SpecialPrizeSample";

    /// <summary>Where gifts lie, by their two fields.</summary>
    public required PositionParameter _posParameter { get; init; }

    public required SpriteParameter _spriteAwardBackParameter { get; init; }

    /// <summary>
    /// Built anew at each read from the same scene objects, so that Fill, Write and Clear can serve
    /// both discs with one piece of code.
    /// </summary>
    Face Current => new(_normalRoot, _bigAwardRoot, _curBackImages, _entityAwardCurBack);

    Face Next => new(_nextNormalRoot, _nextBigAwardRoot, _nextBackImages, _entityAwardNextBack);

    public void SetPrizeItem()
    {
        if (GetCurPrizeList() is { } wheel)
            CreatePrizeItem(wheel.bet, wheel.isSN);
    }

    /// <summary>
    /// Reads the chosen wheel just as SetPrizeItem does, so CurWheelIndex must already point to the
    /// coming wheel when this is called.
    /// </summary>
    public void SetNextPrizeItem()
    {
        if (GetCurPrizeList() is { } wheel)
            CreateNextPrizeItem(wheel.bet, wheel.isSN);
    }

    public void CreatePrizeItem(int bet, bool isSN) => Fill(Current, _wheelItems, bet, isSN);

    public void CreateNextPrizeItem(int bet, bool isSN) => Fill(Next, _wheelNextItems, bet, isSN);

    /// <summary>
    /// Reverses the array in place: of 16 places, entry 0 becomes entry 15. A second call undoes
    /// it. Prizes that already lie there don't move; the new order counts from the next filling.
    /// </summary>
    public void ReverseWheelItem() => Array.Reverse(_wheelItems);

    public void ReverseWheelNextItem() => Array.Reverse(_wheelNextItems);

    /// <summary>The next wheel comes with its own face, by <see cref="ChangeOver"/>.</summary>
    public void PlayNextAnimation() { }

    /// <summary>Shows developers the cheapest wheel that has gifts.</summary>
    public void BulltoClick(bool isBig) => CreatePrizeItem(Costs[0], isSN: true);

    readonly record struct Face(SceneObject NormalRoot, SceneObject BigAwardRoot, Image[] BackImages, SceneObject EntityAwardBack);

    /// <summary>
    /// Clears the face before it looks for the wheel, so a wheel that isn't found leaves an empty
    /// disc with its background and not the prizes of the one before.
    /// </summary>
    void Fill(Face face, SceneObject[] places, int bet, bool isSN)
    {
        Clear(face);
        // The picture's name is the kind and the cost, such as "entity10" for gifts or "normal100"
        // for amounts.
        var back = _spriteAwardBackParameter.GetSpriteFromSpriteList($"{(isSN ? Gifts : "normal")}{bet}");
        foreach (var image in face.BackImages)
            image.Sprite = back;
        face.EntityAwardBack.Active = isSN;
        // Cost and kind together tell wheels apart, since the same cost may come once with gifts
        // and once without.
        if (LuckyWheelPrizeDataAllList.Find(wheel => wheel.bet == bet && wheel.isSN == isSN) is not { } wheel)
        {
            Debug.LogFormat("[ERROR] bet = {0}, isSn = {1}.", bet, isSN);
            return;
        }

        var prizes = wheel._dataList;
        // Prizes whose index lies outside the list are passed over. The bound is the number of
        // prizes, so places needs an entry for each index below it.
        foreach (var prize in prizes.Where(prize => prize.index >= 0 && prize.index < prizes.Count).OrderBy(static prize => prize.index))
        {
            // A gift is put down once, from its first field; the second field gets nothing. The
            // key names both fields, and the remainder closes the circle: of 16 prizes, a gift
            // from field 15 has the key "LuckyWheelRoot15-0".
            if (!prize.isSN)
                PutAmount(places[prize.index], prize);
            else if (prize.isSNFirst)
                PutGift(face, $"LuckyWheelRoot{prize.index}-{(prize.index + 1) % prizes.Count}", prize.title);
        }
    }

    /// <summary>
    /// Amounts are found by their item, gifts by the LuckyWheelPrizeRoot that BuildGift adds.
    /// Hidden ones are taken too, or they would lie below the new prizes.
    /// </summary>
    static void Clear(Face face)
    {
        foreach (var item in face.NormalRoot.FindAll<LuckyWheelPrizeItem>(hiddenToo: true))
            item.Owner.Despawn();
        foreach (var item in face.BigAwardRoot.FindAll<LuckyWheelPrizeRoot>(hiddenToo: true))
            item.Owner.Despawn();
    }

    void PutAmount(SceneObject place, LuckyWheelPrizeData prize)
    {
        if (GameObjectPool.Instance.GetGameObject(NormalItemName, place, place)?.Get<LuckyWheelPrizeItem>() is not { } item)
            return;
        // Level 0 leaves the choice to onBoard: large if set, else normal. Any other level decides
        // by itself. The type must be set before SetValue, which picks its event by it.
        if (prize.level == 0)
            item.SetAwardItemType(prize.onBoard);
        else
            item.SetAwardItemType(prize.level);
        item.SetValue(prize.title);
    }

    void PutGift(Face face, string key, string picture)
    {
        // The position is looked up first, so a gift without one takes no object from the pool.
        if (
            _posParameter.GetRect(key) is not { } place
            || GameObjectPool.Instance.GetGameObject(SpecialItemName, Vector3.Zero, Quaternion.Identity, face.BigAwardRoot) is not { } gift
        )
            return;
        (gift.LocalPosition, gift.LocalRotation, gift.LocalScale) = (place.LocalPosition, place.LocalRotation, Vector3.One);
        var item = gift.Get<LuckyWheelPrizeItem>()!;
        // For a gift the title is the name of a picture, and SetValue treats it so only once the
        // type is set.
        item.SetAwardItemSNType();
        item.SetValue(picture);
    }
}
