/// <summary>What developers can do with the sea: a page of their window.</summary>
static class FishToolPanel
{
    /// <summary>
    /// Item is both the name of the pool made in AddItems and the one handed to the tool in Fill,
    /// so it has to stay the same in both. Any is the first entry in each list of choices and
    /// stands for no choice.
    /// </summary>
    const string Item = "ToggleFishItem",
        Sent = "ToggleFishApiSendItem",
        Received = "ToggleFishApiReceiveItem",
        Any = "None";

    /// <summary>
    /// Cell is the side of a square in the fish grid. A log has two columns of LineWide, so it is
    /// 512 wide; centred at -272 and 272, the two logs leave 32 between them.
    /// </summary>
    const float Cell = 78,
        LineWide = 256,
        LineHigh = 32;

    /// <summary>
    /// The pools for the rows are registered before the pages, whose contents are taken from them.
    /// A page is filled through its delegate, so the code in Fill, FillSeats and FillLog runs when
    /// the page calls for it.
    /// </summary>
    public static void Build(FishParts parts, Button opener)
    {
        AddItems(parts.Scene);
        parts.Scene.Add(new ToolPage { Title = "fish.tools", Fill = page => Fill(page, parts) });
        parts.Scene.Add(new ToolPage { Title = "fish.toolsSeats", Fill = page => FillSeats(page, parts) });
        parts.Scene.Add(new ToolPage { Title = "fish.toolsLog", Fill = FillLog });
        opener.OnClick.To(static () => HackerToolProxy.Instance.Initialize());
        // A test server has given nobody a cannon.
        parts.Entry._OnGameLogin.To(opener, static o => o.Click());
    }

    /// <summary>
    /// Wires one FishMachineToolProxy to the controls in both directions: its events set the
    /// controls, and the controls call it back. On the left is the grid of fish to show, on the
    /// right the choices for the next catch.
    /// </summary>
    static void Fill(SceneObject panel, FishParts parts)
    {
        var grid = panel.Child("Fish").At(-190, 8, 6 * Cell, 4 * Cell);
        grid.Add(new GridLayout { Cell = new Vector2(Cell), Columns = 6 });
        // Any comes first, so index 0 means no particular kind and the fish follow from 1.
        string[] kinds = [Any, .. FishKinds.All.Select(static kind => kind.Type)];
        // One row for Any and one for each weapon, all with the same list of kinds. The first
        // drop-down picks a row, and the second picks within that row.
        var table = new StringListParameter
        {
            Table = [new(Any, kinds), .. FishWeapons.All.Select(weapon => new ItemData(weapon.Spec, kinds))],
        };
        var tools = panel.Add(
            new FishMachineToolProxy
            {
                _root = grid,
                _itemName = Item,
                _showFishParameter = FishLook.Faces,
                _listParameter = table,
            }
        );
        tools._OnSetSelectData.To(parts.Paths, static (p, kinds) => p.SetShowFIsh(kinds));

        panel.Button("fish.toolsOnly", Tone.Green, -300, -206, 200, 50, 17).OnClick.To(tools, static t => t.ConfirmSelect());
        panel.Button("fish.toolsEvery", Tone.Blue, -84, -206, 200, 50, 17).OnClick.To(tools, static t => t.CancelSelect());
        var feature = Choose(panel, 128, table, tools._OnFeatureSelectInit);
        feature._OnSelectIndex.To(tools, static (t, index) => t.SetTmpFeatureType(index));
        var kind = Choose(panel, 76, table, tools._OnFishTypeeSelectInit);
        kind._OnSelectIndex.To(tools, static (t, index) => t.SetTmpFishType(index));
        // The second list depends on the first, so feature has to exist before kind. A new choice
        // there also gives kind its titles anew.
        kind.parentDropDown = feature.currentDropDown;
        feature._OnSelectIndex.To(kind, static (k, index) => k.SetTitleList(index));
        var chance = Switch(panel, "fish.toolsEvent", 22);
        // Set quietly, because the value comes from the tool; an ordinary change would be sent
        // back to it through the listener below.
        tools._OnRandEventSelect.To(chance, static (toggle, isOn) => toggle.SetQuietly(isOn));
        chance.OnChange.To(tools, static (t, isOn) => t.SetRandEvent(isOn));
        // Written straight into the machine's setting at the flip, while the drop-downs wait for
        // the button that confirms them.
        Switch(panel, "fish.toolsDead", -26)
            .OnChange.To(static isOn => FishMachineProxy.Instance._fishMachineToolSetting.isMustDead = isOn);
        panel.Button("fish.toolsSet", Tone.Green, 196, -206, 160, 50, 17).OnClick.To(tools, static t => t.ConfirmDropDownSelect());
        panel.Button("fish.toolsNone", Tone.Grey, 368, -206, 160, 50, 17).OnClick.To(tools, static t => t.CancelDropDownSelect());
        panel.Button("fish.hunt", Tone.Violet, 196, -86, 160, 46, 17).OnClick.To(parts.Machine, static m => m.ActivityTurnOnDefault());
        panel.Button("fish.all", Tone.Violet, 368, -86, 160, 46, 17).OnClick.To(tools, static t => t.SelectAll());
        var amount = panel.Field("1000000", 196, -144, 160, 44);
        // Each edit is passed on as raw text; the button below then adds the value in a separate
        // step.
        amount.OnChange.To(RebateProxy.Instance, static (r, text) => r.DebugModifyRebateValue(text));
        panel
            .Button("fish.toolsFill", Tone.Violet, 368, -144, 160, 46, 17)
            .OnClick.To(RebateProxy.Instance, static r => r.DebugAddRebateValue());
        // Stands last, so that whatever opening raises finds the grid, the drop-downs and the
        // switch already listening.
        tools.OpenFishTool();
    }

    /// <summary>Any machine of the game, any of its cannons, and several of them at once.</summary>
    static void FillSeats(SceneObject panel, FishParts parts)
    {
        panel.Child("Machine").At(-260, 100, 220, 36).Write("", Styles.Left.Sized(18)).Speak("fish.toolsMachine");
        panel.Child("Name").At(-260, 40, 220, 36).Write("", Styles.Left.Sized(18)).Speak("fish.toolsName");
        // The proxy's own seat data, not a copy made here: the table typed in below is written
        // back into it.
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        var login = panel.Add(
            new FishMachineLoginTmp
            {
                Machine = panel.Field(seat.TableId, 0, 100, 260),
                Player = panel.Field(PlayerProxy.Instance.Name, 0, 40, 260),
            }
        );
        (login.Machine.Text, login.Player.Text) = (seat.TableId, PlayerProxy.Instance.Name);
        login._OnTable.To(table => seat.TableId = table);
        login._OnName.To(parts.Entry, static (e, name) => e.Nickname = name);
        // Marks the login before the next listener asks for a seat, so keep these two in this
        // order.
        login._OnLogin.To(parts.Entry, static e => e.IsLogin = true);
        login._OnLogin.To(parts.Entry, static e => e.EntryGetSeat());
        panel.Button("fish.toolsSeat", Tone.Green, 260, 70, 200, 60, 20).OnClick.To(login, static l => l.Login());
        // The controller is looked up at the click and not when the page is filled, so it has to
        // be on the scene only by then.
        panel
            .Button("fish.toolsForts", Tone.Violet, 0, -40, 260, 56, 19)
            .OnClick.To(() => parts.Scene.Get<PlayerChangeController>()!.TmpAddPlayerForts());
        panel.Button("fish.toolsHello", Tone.Blue, 0, -110, 260, 56, 19).OnClick.To(parts.Socket, static s => s.SendMessage());
    }

    /// <summary>What the line carries is written down where it is wanted.</summary>
    static void FillLog(SceneObject panel) =>
        panel.Add(
            new FishMachineToolProxy
            {
                _apiSendRoot = Lines(panel, -272, "fish.toolsSent"),
                _apiReceiveRoot = Lines(panel, 272, "fish.toolsReceived"),
            }
        );

    /// <summary>
    /// Puts a heading over an empty grid and returns the grid as the root for the rows. The title
    /// is both the node's name and the key of its wording. Thirteen rows of 32 fit its height of
    /// 416, and rows start at the top.
    /// </summary>
    static SceneObject Lines(SceneObject panel, float x, string title)
    {
        panel.Child(title).At(x, 152, 2 * LineWide, 30).Write("", Styles.Golden.Sized(20)).Speak(title);
        var lines = panel.Child("Lines").At(x, -80, 2 * LineWide, 13 * LineHigh);
        lines.Add(
            new GridLayout
            {
                Cell = new Vector2(LineWide, LineHigh),
                Columns = 2,
                Down = Align.Start,
            }
        );
        return lines;
    }

    /// <summary>
    /// Recipe for a row in either log. The disc reaches from -121 to -95 and the text from -88 to
    /// 124, so both stay within the 128 to each side.
    /// </summary>
    static void AddLine(SceneObject item)
    {
        item.At(0, 0, LineWide, LineHigh);
        var (off, on) = (item.Child("Off").At(-108, 0, 26, 26), item.Child("On").At(-108, 0, 26, 26));
        off.Draw(FishLook.Disc(isOn: false));
        on.Draw(FishLook.Disc(isOn: true));
        var name = item.Child("Name").At(18, 0, 212, LineHigh).Write("", Styles.Left.Sized(16));
        // Both discs lie in the same place, and the toggle shows one or the other. It is made
        // inside the initialiser because the item needs it from the start.
        var line = item.Add(new FishToolSelectItem { _toggle = item.Add(new Toggle { OnLook = on, OffLook = off }) });
        line._OnText.To(name, static (label, text) => label.Text = text);
        line._toggle.OnChange.To(line, static (l, isOn) => l.CheckBoxEvent(isOn));
    }

    /// <summary>
    /// Makes three pools: one with a fish's picture, and two that share AddLine for the logs. Their
    /// names are the keys by which rows are asked for.
    /// </summary>
    static void AddItems(SceneObject scene)
    {
        var tools = scene.Child("Tools");
        var pool = Effects.Add(tools, Item, static item =>
        {
            item.At(0, 0, Cell, Cell);
            var (off, on) = (item.Child("Off").Fill(4, 4, 4, 4), item.Child("On").Fill(4, 4, 4, 4));
            off.Draw(FishLook.Disc(isOn: false));
            on.Draw(FishLook.Disc(isOn: true));
            var picture = item.Child("Fish").Fill(14, 14, 14, 14).Add(new Image());
            var fish = item.Add(new FishToolSelectItem { _toggle = item.Add(new Toggle { OnLook = on, OffLook = off }) });
            // The image starts empty and takes its sprite from the item's event, as the log rows
            // take their text from _OnText.
            picture.Follow(fish._OnSprite);
            fish._toggle.OnChange.To(fish, static (f, isOn) => f.CheckBoxEvent(isOn));
        });
        var pools = Array.ConvertAll([pool, Effects.Add(tools, Sent, AddLine), Effects.Add(tools, Received, AddLine)], static pool =>
            pool.Owner
        );
        // Switched off so that the pools' own nodes do not show among the tools; rows are taken
        // from them by name.
        foreach (var owner in pools)
            owner.Active = false;
        scene.Add(new GameObjectSubPool { SubPools = pools });
    }

    /// <summary>
    /// Puts the control on the same node as its drop-down and lets the tool's opening event choose
    /// the first entry. The caller wires what happens on a choice, since the two lists differ
    /// there.
    /// </summary>
    static DropDownControl Choose(SceneObject panel, float y, StringListParameter table, IntEvent begin)
    {
        var choice = panel.DropDown(282, y, 332);
        var control = choice.Owner.Add(new DropDownControl { _listParameter = table, currentDropDown = choice });
        begin.To(control, static (c, index) => c.Chosen = index);
        return control;
    }

    /// <summary>
    /// Writes the label and returns the bare toggle, leaving it to the caller to listen. The key
    /// names the label's node as well as its wording.
    /// </summary>
    static Toggle Switch(SceneObject panel, string key, float y)
    {
        panel.Child(key).At(230, y, 210, 36).Write("", Styles.Left.Sized(17)).Speak(key);
        return panel.Switch(392, y);
    }
}
