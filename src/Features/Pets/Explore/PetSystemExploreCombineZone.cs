/// <summary>Makes stones of what was found.</summary>
public sealed class PetSystemExploreCombineZone : PetAsk
{
    const float Wide = 676,
        High = 144;

    public required PetSystemExploreElementSet[] _elementSetList { get; init; }

    public readonly DicYStringEvent _PassCombineZoneDataEvent = new();

    Ask Exchange => field ??= Post("explore/exchange");

    public static PetSystemExploreCombineZone Build(SceneObject page, RpcRequester requester)
    {
        var zone = page.Add(
            new PetSystemExploreCombineZone
            {
                _RpcRequester = requester,
                _elementSetList =
                [
                    .. Enumerable
                        .Range(0, 3)
                        .Select(place => PetSystemExploreElementSet.Build(page.Child("Set").At(222, 74 - place * 156, Wide, High))),
                ],
            }
        );
        foreach (var set in zone._elementSetList)
            set.Zone._PassApiReqEvent.To(wish =>
                WindowManager.Instance.Confirm(Refusals.Format("explore.sure", set.Zone.Name.Text, wish.amount), () =>
                    zone.AskExchangeGachaCoinAPI(wish)
                )
            );
        zone.ElementSetInit(new());
        return zone;
    }

    public void ElementSetInit(CombineZone zone)
    {
        foreach (var set in _elementSetList)
            set.Owner.Active = false;
        UpdateElementSet(zone);
    }

    public void UpdateElementSet(CombineZone zone)
    {
        foreach (var (view, set) in _elementSetList.Zip(zone.elementSetList))
        {
            view.Owner.Active = true;
            view.SetValue(set);
        }
    }

    public void AskExchangeGachaCoinAPI(CombineZoneAndGiftApiData data) =>
        Exchange.Send(new() { ["type"] = data.attributeIndex, ["amount"] = data.amount }, reply =>
        {
            TypeEffect(data.attributeIndex);
            _PassCombineZoneDataEvent.Raise(reply, "exchange");
        });

    /// <summary>The new stones shine.</summary>
    public void TypeEffect(string type)
    {
        if (Array.Find(_elementSetList, set => set.Zone.attribute == type) is not { } set)
            return;
        EffectPool.Instance.GetEffect(Effects.Sparkle, set.Stone.Owner, set.Stone.Owner).Play();
        set.Stone.Owner.Get<StateMachine>()!.Play("Jump");
    }
}

/// <summary>The finds of one colour, and the stones that they make.</summary>
public sealed class PetSystemExploreElementSet : Component
{
    const int Slots = 3;

    static readonly Controller Jumping = new Controller()
        .State("Rest")
        .State("Jump", new Clip(0.5f).Move(Motions.Pop(1.7f)))
        .AtEnd(from: "Jump", to: "Rest");

    readonly (SceneObject Place, PetSystemSpriteCtrl Picture, Label Amount)[] _slots = new (SceneObject, PetSystemSpriteCtrl, Label)[Slots];

    public required PetSystemSpriteCtrl Stone { get; init; }

    public required PetSystemExchangeZone Zone { get; init; }

    public static PetSystemExploreElementSet Build(SceneObject row)
    {
        row.Draw(Look.Well);
        row.Child("To").At(-36, 4, 30, 50).Write("›", Styles.Golden.Sized(48));
        var stone = row.Thing(20, 4, 70);
        stone._secKey = "Stone";
        stone.Owner.Add(new StateMachine { Controller = Jumping });
        var set = row.Add(
            new PetSystemExploreElementSet { Stone = stone, Zone = PetSystemExchangeZone.Build(row, 190, 0, "explore.make") }
        );
        for (var slot = 0; slot < Slots; slot++)
        {
            var place = row.Child("Find").At(-286 + slot * 90, 0, 82, 112);
            place.Draw(Look.Tab(false));
            set._slots[slot] = (place, place.Thing(0, 16, 58), place.Child("Amount").At(0, -36, 74, 28).Write("", Styles.Text.Sized(21)));
        }

        return set;
    }

    public void SetValue(ElementSet set)
    {
        for (var slot = 0; slot < Slots; slot++)
        {
            var (place, picture, amount) = _slots[slot];
            place.Active = slot < set.elementSet.Count;
            if (!place.Active)
                continue;
            var find = set.elementSet[slot];
            picture.SetSprite(find.key);
            amount.Text = $"{find.amount:N0}";
            picture.UIImage.Alpha = find.amount > 0 ? 1 : 0.45f;
        }

        Stone.SetSprite(set.attributeIndex);
        Zone.SetExchangeZoneData(set.exchangeZone);
    }
}

/// <summary>Chooses a number of stones of one colour.</summary>
public sealed class PetSystemExchangeZone : Component
{
    public required NumberAdjustmentTool Number { get; init; }

    public required Label Name { get; init; }

    public Button? Confirm { get; init; }

    public int currentExchangeNum { get; private set; }

    public string attribute { get; private set; } = "";

    public readonly CombineZoneAndGiftApiDataEvent _PassApiReqEvent = new();

    /// <param name="act">What is done with them; without it every change is passed on at once.</param>
    public static PetSystemExchangeZone Build(SceneObject parent, float x, float y, string? act = null)
    {
        var item = parent.Child("Stones").At(x, y, 240, 120);
        var zone = item.Add(
            new PetSystemExchangeZone
            {
                Name = item.Child("Name").At(0, act is null ? 38 : 42, 236, 26).Write("", Styles.Text.Sized(17).Colored(Palette.PaleGold)),
                Number = item.NumberPicker(act is null ? 0 : -44, act is null ? 0 : -8, 148),
                Confirm = act is null ? null : item.Button(act, Tone.Green, 84, -8, 104, 50, 18),
            }
        );
        zone.Number._OnPassFinalNumEvent.To(zone, static (z, number) => z.GetCurrentNum((int)number));
        zone.Confirm?.OnClick.To(zone, static z => z.CallDataForApi());
        return zone;
    }

    /// <summary>Starts with one, and with none where there is none.</summary>
    public void SetExchangeZoneData(ExchangeZone zone)
    {
        attribute = zone.attribute;
        Name.Text = attribute switch
        {
            "blue" => Refusals.Text("b252"),
            "red" => Refusals.Text("b253"),
            "green" => Refusals.Text("b254"),
            _ => "",
        };
        var most = Math.Max(0, zone.amount);
        Number.Init(new(0, most, Confirm is null ? 0 : Math.Min(1, most)));
    }

    public void GetCurrentNum(int finalNum)
    {
        currentExchangeNum = finalNum;
        if (Confirm is null)
            CallDataForApi();
        else
            Confirm.Usable = finalNum > 0;
    }

    public void CallDataForApi() => _PassApiReqEvent.Raise(new(attribute, currentExchangeNum));
}
