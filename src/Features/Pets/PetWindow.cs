using Zelk.Sheets;

/// <summary>What the rooms of the pets' house share.</summary>
public sealed class PetRooms
{
    public required ScenePlaces Places { get; init; }

    /// <summary>With the seconds until an egg is ready, and until a treasure is found; 0 where none is awaited.</summary>
    public readonly IntEvent OnNextEgg = new(),
        OnNextTreasure = new();

    /// <summary>What has waited in a room was done.</summary>
    public readonly SceneEvent OnDone = new();

    /// <summary>Opens a room by its title.</summary>
    public Action<string> Enter { get; set; } = static _ => { };

    public ChestRewardShow Rewards => ChestRewardShow.In(Places.Scene);
}

/// <summary>The pets' house in the lobby.</summary>
static class PetWindow
{
    public const float Wide = 1180,
        High = 680;

    public static void Build(ScenePlaces places)
    {
        if (places.Foot is not { } foot)
            return;
        var rooms = new PetRooms { Places = places };
        var item = places.Scene.Child("Pets");
        var proxy = item.Add(new PetSystemProxy { _RpcRequester = places.Managers.Requester });
        PetSystemUIManager? tabs = null;
        var dialog = Dialog.Build(places.Scene, "pets.title", Wide, High, d =>
        {
            // The other rooms' pictures are painted while the player looks at the first one.
            Task.Run(Paint);
            d.AddClose();
            Purse(d);
            tabs = d.Panel.Add(new PetSystemUIManager { Dialog = d, Rooms = rooms });
            rooms.Enter = tabs.Enter;
            tabs.OnWalk.To(proxy, static p => p.AskMainUIApiData());
            proxy._OnPassPetMainUIDataEvent.To(tabs, static (t, data) => t.SetMainUIValue(data));
        });
        proxy._OnInitPetSystemEvent.To(dialog, static d => d.Open());
        dialog.OnOpen.To(proxy, p =>
        {
            tabs!.Arrive();
            p.AskMainUIApiData();
        });
        dialog.OnClose.To(places.Lights, static l => l.getLight());
        foot.Hang("🐾", "pets.title", "petCulture|petAlbum|petTreasureHunter|petGift").Button.OnClick.To(proxy, static p => p.Initialize());
        places.Managers.Caller.OnOpenPetSystem.To(proxy, static p => p.Initialize());

        rooms.OnDone.To(proxy, static p => p.AskMainUIApiData());

        // What a room has just told changes its tab's light. What becomes ready since then shines in time, even if nobody has asked.
        foreach (var awaited in (IntEvent[])[rooms.OnNextEgg, rooms.OnNextTreasure])
        {
            awaited.To(rooms.OnDone, static (done, _) => done.Raise());
            var wait = new RoutineSlot(proxy);
            awaited.To(seconds =>
            {
                if (seconds > 0)
                    wait.Replace(Wait.RealSeconds(seconds + 1).Then(Look));
            });
        }

        void Look()
        {
            places.Lights.getLight();
            if (dialog.Owner.Active)
                proxy.AskMainUIApiData();
        }
    }

    /// <summary>What this room does for the next one, in a sentence.</summary>
    public static void Link(this SceneObject page, string key) =>
        page.Child("Way").At(0, 168, Wide - 120, 30).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)).Speak(key);

    /// <summary>Pictures and sounds. Parts come first: whole pets are put together of them.</summary>
    static void Paint()
    {
        Sprite.Prepare(
            (
                (Sprite[])
                    [
                        PetLook.Shadow,
                        PetLook.White,
                        PetLook.Cheek,
                        PetLook.Mouth(false),
                        .. Pets.All.SelectMany(static pet =>
                            (Sprite[])
                                [
                                    PetLook.Body(pet),
                                    PetLook.Ear(pet),
                                    PetLook.Tail(pet),
                                    PetLook.Foot(pet),
                                    PetLook.Paw(pet),
                                    PetLook.Iris(pet.Element),
                                ]
                        ),
                        .. from element in Pets.Elements
                        from level in Enumerable.Range(1, Pets.MostLevel)
                        select NestLook.Egg(Pets.EggOf(element, level)),
                    ]
            ).Distinct()
        );
        foreach (var sound in PetSounds.All)
            sound.Prepare();
        Sprite.Prepare([
            .. Pets.All.Select(PetLook.Portrait),
            HuntLook.Garden,
            HuntLook.Cave,
            .. ((string[])["meadow", "reef", "volcano"]).Select(HuntLook.Country),
            LotteryLook.Machine("egg"),
            LotteryLook.Machine("gold"),
        ]);
    }

    static void Purse(Dialog dialog)
    {
        var player = PlayerProxy.Instance;
        const float y = High / 2 - 54,
            step = 118,
            edge = Wide / 2 - 100;
        Amount("petCollectionKey", -edge, player._OnPetTreasureKeyEvent, () => player.PetTreasureKey);
        Amount("manaStone", -edge + step, player._OnManaStone, () => player.ManaStone);
        Amount("diamond", -edge + 2 * step, player._OnDimond, () => player.Dimond);
        Amount("blueStone", edge - 2 * step - 40, player._OnBlueStone, () => player.BlueStone);
        Amount("redStone", edge - step - 40, player._OnRedStone, () => player.RedStone);
        Amount("greenStone", edge - 40, player._OnGreenStone, () => player.GreenStone);

        void Amount<T>(string id, float x, SceneEvent<T> told, Func<double> read)
        {
            var pill = dialog.Panel.Child(id).At(x, y, 110, 36);
            pill.Draw(Look.Pill);
            pill.Thing(-37, 0, 34).SetSprite(id);
            var label = pill.Child("Amount").Fill(40, 0, 12, 0).Write("", Styles.Amount.Sized(18));
            told.To(_ => Show());
            // The profile may have brought other amounts without a word.
            dialog.OnOpen.To(Show);

            void Show() => label.Text = $"{read():N0}";
        }
    }
}
