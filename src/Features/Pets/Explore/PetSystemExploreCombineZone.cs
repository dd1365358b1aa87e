/// <summary>Makes stones of what was found.</summary>
public sealed class PetSystemExploreCombineZone : PetAsk
{
    /// <summary>One for each colour.</summary>
    public CoinTypeEvent[] _CoinTypeEvents = [];

    /// <summary>
    /// The size of one row. The list in Build is 3 * 144 + 24 = 456 high: three rows, and twice the
    /// 12 that is passed after it.
    /// </summary>
    const float Wide = 676,
        High = 144;

    /// <summary>
    /// One view for each colour, filled by UpdateElementSet.
    /// </summary>
    public required Views<PetSystemExploreElementSet> _elementSetList { get; init; }

    /// <summary>Where the colours stand.</summary>
    public SceneObject rect => _elementSetList.Content;

    /// <summary>
    /// Carries the raw reply of an exchange, together with the word that says where it came from.
    /// </summary>
    public readonly DicYStringEvent _PassCombineZoneDataEvent = new();

    Ask Exchange => field ??= Post("explore/exchange");

    public static PetSystemExploreCombineZone Build(SceneObject page, RpcRequester requester)
    {
        // The row builder below captures this variable, which gets its value only when Add
        // returns. So no row may be built before then, or its wish would be tied to null.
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
        // One event for each element, named by the same colour word that the rows keep in
        // Zone.attribute and the server gets as type.
        zone._CoinTypeEvents = Array.ConvertAll(Zelk.Sheets.Pets.Elements, static color => new CoinTypeEvent { type = color });
        // The row is looked up when the event is raised, not here, since rows come and change with
        // the data. If no row in sight has the colour, nothing shines.
        foreach (var made in zone._CoinTypeEvents)
            made._OnTypeEffectEvent.To(zone, z =>
                z._elementSetList.InSight.FirstOrDefault(set => set.Zone.attribute == made.type)?.Shine()
            );
        return zone;
    }

    /// <summary>
    /// The first filling and a later one are the same, as Show sets the values of the rows in both
    /// cases.
    /// </summary>
    public void ElementSetInit(CombineZone zone) => UpdateElementSet(zone);

    public void UpdateElementSet(CombineZone zone) => _elementSetList.Show(zone.elementSetList, static (view, set) => view.SetValue(set));

    public void Despawn() => _elementSetList.Clear();

    /// <summary>
    /// The wish comes from a row's Zone after the player has confirmed it. Nothing changes on the
    /// page until the reply is there.
    /// </summary>
    public void AskExchangeGachaCoinAPI(CombineZoneAndGiftApiData data) =>
        Exchange.Send(new() { ["type"] = data.attributeIndex, ["amount"] = data.amount }, reply =>
        {
            // The shine goes first, while the rows still stand as they did at the wish; the reply
            // that is passed on next can fill them anew.
            TypeEffect(data.attributeIndex);
            AnalyzeApiData(reply);
        });

    public void AnalyzeApiData(Dictionary<string, object?> result) => _PassCombineZoneDataEvent.Raise(result, "exchange");

    /// <summary>
    /// A colour without an event of its own is passed over in silence.
    /// </summary>
    public void TypeEffect(string type) => Array.Find(_CoinTypeEvents, made => made.type == type)?._OnTypeEffectEvent.Raise();
}

/// <summary>The finds of one colour, and the stones that they make.</summary>
public sealed class PetSystemExploreElementSet : ListView
{
    /// <summary>
    /// Shared by the rows, while each stone has its own StateMachine. Jump lasts half a second and
    /// falls back to Rest by itself, so Shine needs no clean-up.
    /// </summary>
    static readonly Controller Jumping = new Controller()
        .State("Rest")
        .State("Jump", new Clip(0.5f).Move(Motions.Pop(1.7f)))
        .AtEnd(from: "Jump", to: "Rest");

    public required PetSystemSpriteCtrl Stone { get; init; }

    public required PetSystemExchangeZone Zone { get; init; }

    public required Views<PetSystemExploreElement> Finds { get; init; }

    /// <summary>For each place, from the first to the last that was ever needed: the picture, whether there is one, and the number.</summary>
    public readonly List<SpriteEvent> _OnIconEvents = [];

    public readonly List<BoolEvent> _OnElementStatusEvents = [];

    public readonly List<StringEvent> _OnElementEvent = [];

    public readonly ExchangeZoneEvent OnSetExchangeZoneData = new();

    /// <summary>With the colour.</summary>
    public readonly StringEvent _OnCommonSpriteKeyEvent = new();

    public static PetSystemExploreElementSet Build(SceneObject row)
    {
        row.Draw(Look.Well);
        row.Child("To").At(-36, 4, 30, 50).Write("›", Styles.Golden.Sized(48));
        var stone = row.Thing(20, 4, 70);
        stone._secKey = "Stone";
        stone.Owner.Add(new StateMachine { Controller = Jumping });
        // Captured by the builder of Finds before it has a value, so places may be made only after
        // Add has returned, as SetValue does.
        PetSystemExploreElementSet set = null!;
        set = row.Add(
            new PetSystemExploreElementSet
            {
                Stone = stone,
                Zone = PetSystemExchangeZone.Build(row, 190, 0, "explore.make"),
                Finds = row.Across(-196, 0, 270, 114, 8, (item, _) =>
                {
                    // Each new place adds its three events at the end of the lists, so the index
                    // in each list is the place in the row. The three must be added together, or
                    // SetValue would reach the wrong place.
                    var find = PetSystemExploreElement.Build(item);
                    set._OnIconEvents.Add(find.OnIcon);
                    set._OnElementStatusEvents.Add(find.OnStatus);
                    set._OnElementEvent.Add(find.OnAmount);
                    return find;
                }),
            }
        );
        set.OnSetExchangeZoneData.To(set.Zone, static (z, data) => z.SetExchangeZoneData(data));
        set._OnCommonSpriteKeyEvent.To(stone, static (s, color) => s.SetSprite(color));
        return set;
    }

    public void SetValue(ElementSet set)
    {
        // Comes before the loop, because it makes the places that are missing and so lengthens the
        // lists that are indexed below. The views need no values here, as these go by the events.
        Finds.Show(set.elementSet, static (_, _) => { });
        foreach (var (place, find) in set.elementSet.Index())
        {
            // A find with an unknown key gets no new picture or number and only has its place
            // hidden. Of three finds with the second unknown, places 0 and 2 are shown and place 1
            // is not.
            var known = PetSystemElementParameter.Find(find.key);
            if (known is not null)
            {
                _OnIconEvents[place].Raise(known.ElmentImage);
                _OnElementEvent[place].Raise($"{find.amount}");
            }

            _OnElementStatusEvents[place].Raise(known is not null);
        }

        OnSetExchangeZoneData.Raise(set.exchangeZone);
        _OnCommonSpriteKeyEvent.Raise(set.attributeIndex);
    }

    /// <summary>There are new stones.</summary>
    public void Shine()
    {
        EffectPool.Instance.GetEffect(Effects.Sparkle, Stone.Owner, Stone.Owner).Play();
        // Relies on the StateMachine that Build put on the stone.
        Stone.Owner.Get<StateMachine>()!.Play("Jump");
    }
}

/// <summary>The place of one kind of finds.</summary>
public sealed class PetSystemExploreElement : Component
{
    /// <summary>With its picture, and with how many the player has.</summary>
    public readonly SpriteEvent OnIcon = new();

    public readonly StringEvent OnAmount = new();

    /// <summary>What this game has no picture of is not shown.</summary>
    public readonly BoolEvent OnStatus = new();

    public static PetSystemExploreElement Build(SceneObject item)
    {
        item.Size = new Vector2(82, 112);
        item.Draw(Look.Tab(false));
        var picture = item.Thing(0, 16, 58).UIImage;
        var amount = item.Child("Amount").At(0, -36, 74, 28).Write("", Styles.Text.Sized(21));
        var find = item.Add(new PetSystemExploreElement());
        picture.Follow(find.OnIcon);
        // The number comes as text from SetValue, where an amount of 0 is written as exactly "0".
        // Such a find stays in its place but is dimmed.
        find.OnAmount.To(picture, static (image, count) => image.Alpha = count == "0" ? 0.45f : 1);
        find.OnAmount.To(amount, static (label, count) => label.Text = count);
        find.OnStatus.To(item, static (i, isKnown) => i.Active = isKnown);
        return find;
    }
}

/// <summary>Chooses a number of stones of one colour.</summary>
public sealed class PetSystemExchangeZone : Component
{
    public required NumberAdjustmentTool Number { get; init; }

    /// <summary>
    /// Null when Build got no act. GetCurrentNum and SetExchangeZoneData go by this to tell the two
    /// ways of use apart.
    /// </summary>
    public Button? Confirm { get; init; }

    /// <summary>
    /// The number last told by the picker, written only by GetCurrentNum.
    /// </summary>
    public int currentExchangeNum { get; private set; }

    public string attribute { get; private set; } = "";

    /// <summary>
    /// Raised after the player's yes where there is a button, and at each change of the number
    /// where there is none.
    /// </summary>
    public readonly CombineZoneAndGiftApiDataEvent _PassApiReqEvent = new();

    /// <summary>How many there are to choose from.</summary>
    public readonly NumberKitEvent _OnSetExchangeValueEvent = new();

    /// <summary>What stones of this colour are called, and the colour itself.</summary>
    public readonly StringEvent _OnSetAttributeEvent = new(),
        _OnCommonSpriteKeyEvent = new();

    /// <param name="act">What is done with them; without it every change is passed on at once.</param>
    public static PetSystemExchangeZone Build(SceneObject parent, float x, float y, string? act = null)
    {
        // With a button, the picker moves 44 to the left to make room for it; alone, it stands in
        // the middle.
        var item = parent.Child("Stones").At(x, y, 240, 120);
        var zone = item.Add(
            new PetSystemExchangeZone
            {
                Number = item.NumberPicker(act is null ? 0 : -44, act is null ? 0 : -8, 148),
                Confirm = act is null ? null : item.Button(act, Tone.Green, 84, -8, 104, 50, 18),
            }
        );
        item.Child("Name")
            .At(0, act is null ? 38 : 42, 236, 26)
            .Write("", Styles.Text.Sized(17).Colored(Palette.PaleGold))
            .Follow(zone._OnSetAttributeEvent);
        zone._OnSetExchangeValueEvent.To(zone.Number, static (n, kit) => n.Init(kit));
        // The picker tells of zero by an event of its own, so both are needed to keep
        // currentExchangeNum right.
        zone.Number._OnPassFinalNumEvent.To(zone, static (z, number) => z.GetCurrentNum((int)number));
        zone.Number._OnValueZeroEvent.To(zone, static z => z.GetCurrentNum(0));
        // Colour and number are copied at the click, so what is sent is what the question named,
        // even if the row is filled anew before the answer.
        zone.Confirm?.OnClick.To(zone, static z => z.ConfirmExchangeData(new() { attribute = z.attribute, amount = z.currentExchangeNum }));
        return zone;
    }

    /// <summary>Starts with one, and with none where there is none.</summary>
    public void SetExchangeZoneData(ExchangeZone zone)
    {
        // The colour is set before the picker starts anew at the end, because a number told by the
        // picker can be sent at once with this attribute.
        _OnCommonSpriteKeyEvent.Raise(attribute = zone.attribute);
        _OnSetAttributeEvent.Raise(_SetCopywriting(attribute));
        // An amount below zero counts as none. With a button, 5 gives the range 0 to 5 starting at
        // 1, and 0 gives 0 to 0 starting at 0; without a button, 5 starts at 0.
        var most = Math.Max(0, zone.amount);
        _OnSetExchangeValueEvent.Raise(new(0, most, Confirm is null ? 0 : Math.Min(1, most)));
    }

    public void GetCurrentNum(int finalNum)
    {
        // Stored before CallDataForApi, which reads it from the field. With a button nothing is
        // sent here; the button is only shut at zero.
        currentExchangeNum = finalNum;
        if (Confirm is null)
            CallDataForApi();
        else
            Confirm.Usable = finalNum > 0;
    }

    /// <summary>Asks whether so many are meant. The list may come anew meanwhile, and the choice begins again with it.</summary>
    public void ConfirmExchangeData(ExchangeZone zone) =>
        WindowManager.Instance.Confirm(Wording.Format("explore.sure", _SetCopywriting(zone.attribute), zone.amount), () =>
            _PassApiReqEvent.Raise(new(zone.attribute, zone.amount))
        );

    /// <summary>
    /// A colour other than these three gets an empty name.
    /// </summary>
    static string _SetCopywriting(string type) =>
        type switch
        {
            "blue" => Wording.Of("b252"),
            "red" => Wording.Of("b253"),
            "green" => Wording.Of("b254"),
            _ => "",
        };

    /// <summary>
    /// Zero is sent too, so a listener learns when a choice is taken back.
    /// </summary>
    public void CallDataForApi() => _PassApiReqEvent.Raise(new(attribute, currentExchangeNum));
}
