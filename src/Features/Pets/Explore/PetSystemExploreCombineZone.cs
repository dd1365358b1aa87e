/// <summary>Makes stones of what was found.</summary>
public sealed class PetSystemExploreCombineZone : PetAsk
{
    /// <summary>One for each colour.</summary>
    public CoinTypeEvent[] _CoinTypeEvents = [];

    const float Wide = 676,
        High = 144;

    public required Views<PetSystemExploreElementSet> _elementSetList { get; init; }

    /// <summary>Where the colours stand.</summary>
    public SceneObject rect => _elementSetList.Content;

    public readonly DicYStringEvent _PassCombineZoneDataEvent = new();

    Ask Exchange => field ??= Post("explore/exchange");

    public static PetSystemExploreCombineZone Build(SceneObject page, RpcRequester requester)
    {
        PetSystemExploreCombineZone zone = null!;
        zone = page.Add(
            new PetSystemExploreCombineZone
            {
                _RpcRequester = requester,
                _elementSetList = page.Down(222, -82, Wide, 3 * High + 24, 12, (item, _) =>
                {
                    item.Size = new Vector2(Wide, High);
                    var set = PetSystemExploreElementSet.Build(item);
                    set.Zone._PassApiReqEvent.To(zone, static (z, wish) => z.AskExchangeGachaCoinAPI(wish));
                    return set;
                }),
            }
        );
        zone._CoinTypeEvents = Array.ConvertAll(Zelk.Sheets.Pets.Elements, static color => new CoinTypeEvent { type = color });
        foreach (var made in zone._CoinTypeEvents)
            made._OnTypeEffectEvent.To(zone, z =>
                z._elementSetList.InSight.FirstOrDefault(set => set.Zone.attribute == made.type)?.Shine()
            );
        return zone;
    }

    public void ElementSetInit(CombineZone zone) => UpdateElementSet(zone);

    public void UpdateElementSet(CombineZone zone) => _elementSetList.Show(zone.elementSetList, static (view, set) => view.SetValue(set));

    public void Despawn() => _elementSetList.Clear();

    public void AskExchangeGachaCoinAPI(CombineZoneAndGiftApiData data) =>
        Exchange.Send(new() { ["type"] = data.attributeIndex, ["amount"] = data.amount }, reply =>
        {
            TypeEffect(data.attributeIndex);
            AnalyzeApiData(reply);
        });

    public void AnalyzeApiData(Dictionary<string, object?> result) => _PassCombineZoneDataEvent.Raise(result, "exchange");

    public void TypeEffect(string type) => Array.Find(_CoinTypeEvents, made => made.type == type)?._OnTypeEffectEvent.Raise();
}

/// <summary>The finds of one colour, and the stones that they make.</summary>
public sealed class PetSystemExploreElementSet : ListView
{
    static readonly Controller Jumping = new Controller()
        .State("Rest")
        .State("Jump", new Clip(0.5f).Move(Motions.Pop(1.7f)))
        .AtEnd(from: "Jump", to: "Rest");

    public required PetSystemSpriteCtrl Stone { get; init; }

    public required PetSystemExchangeZone Zone { get; init; }

    public required Views<PetSystemExploreElement> Finds { get; init; }

    public readonly ExchangeZoneEvent OnSetExchangeZoneData = new();

    public static PetSystemExploreElementSet Build(SceneObject row)
    {
        row.Draw(Look.Well);
        row.Child("To").At(-36, 4, 30, 50).Write("›", Styles.Golden.Sized(48));
        var stone = row.Thing(20, 4, 70);
        stone._secKey = "Stone";
        stone.Owner.Add(new StateMachine { Controller = Jumping });
        var set = row.Add(
            new PetSystemExploreElementSet
            {
                Stone = stone,
                Zone = PetSystemExchangeZone.Build(row, 190, 0, "explore.make"),
                Finds = row.Across(-196, 0, 270, 114, 8, static (item, _) => PetSystemExploreElement.Build(item)),
            }
        );
        set.OnSetExchangeZoneData.To(set.Zone, static (z, data) => z.SetExchangeZoneData(data));
        return set;
    }

    public void SetValue(ElementSet set)
    {
        Finds.Show(set.elementSet, static (view, find) => view.Init(find));
        Stone.SetSprite(set.attributeIndex);
        OnSetExchangeZoneData.Raise(set.exchangeZone);
    }

    /// <summary>There are new stones.</summary>
    public void Shine()
    {
        EffectPool.Instance.GetEffect(Effects.Sparkle, Stone.Owner, Stone.Owner).Play();
        Stone.Owner.Get<StateMachine>()!.Play("Jump");
    }
}

/// <summary>One kind of finds, and how many the player has.</summary>
public sealed class PetSystemExploreElement : Component
{
    public required PetSystemSpriteCtrl Picture { get; init; }

    public required Label Amount { get; init; }

    public static PetSystemExploreElement Build(SceneObject item)
    {
        item.Size = new Vector2(82, 112);
        item.Draw(Look.Tab(false));
        return item.Add(
            new PetSystemExploreElement
            {
                Picture = item.Thing(0, 16, 58),
                Amount = item.Child("Amount").At(0, -36, 74, 28).Write("", Styles.Text.Sized(21)),
            }
        );
    }

    /// <summary>What this game has no picture of is not shown.</summary>
    public void Init(Element find)
    {
        Owner.Active = PetSystemElementParameter.Find(find.key) is not null;
        if (!Owner.Active)
            return;
        Picture.SetSprite(find.key);
        Picture.UIImage.Alpha = find.amount > 0 ? 1 : 0.45f;
        Amount.Text = $"{find.amount:N0}";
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
        zone.Confirm?.OnClick.To(zone, static z => z.ConfirmExchangeData(new() { attribute = z.attribute, amount = z.currentExchangeNum }));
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

    /// <summary>Asks whether so many are meant.</summary>
    public void ConfirmExchangeData(ExchangeZone zone) =>
        WindowManager.Instance.Confirm(Refusals.Format("explore.sure", Name.Text, zone.amount), CallDataForApi);

    public void CallDataForApi() => _PassApiReqEvent.Raise(new(attribute, currentExchangeNum));
}
