using SkiaSharp;

/// <summary>The ways out of the machine, and what all scenes have.</summary>
static class FishDoors
{
    const float Edge = -594;

    public static void Build(FishParts parts, Managers managers)
    {
        var scene = parts.Scene;
        // The strip with the player and the features slides in over the upper cannons when it is wanted.
        var header = PlayerHeader.Build(scene, Palette.Night);
        header.Add(new Group { Layer = 30 });
        header.Active = false;
        var side = Entrances.Plates(scene.Child("Side").At(-Edge, 240, 62, 44));
        // A second one stands before the first, since the screen ends behind it.
        side.Owner.Corner(1, 0.5f);
        new ScenePlaces
        {
            Scene = scene,
            Managers = managers,
            Header = header,
            Top = PlayerHeader.Top(header),
            Side = side,
            Kind = MeLightProxy.eMenuType.eGame,
            Chat = (0, -216, 640),
        }.Open();
        var paper = FishPaper.Build(scene);
        Round(scene, "📋", 240).OnClick.To(paper, static p => p.Open());
        var options = scene.Add(new OptionPlayer { optiongroup = header });
        foreach (var button in (Button[])[Round(scene, "☰", 0), header.ClosedByKey()])
            button.OnClick.To(options, static o => o.OptionActive());
        var shell = Round(scene, "🐚", -80);
        shell.OnClick.To(parts.Players, static p => p.OnExchangeCoinOpen(FishMachineProxy.Instance.OwnerFortIndex));
        // Where only gold is taken, the machine itself asks for it.
        parts.Machine._FishMachineInfoEvent.To(shell, static (s, machine) => s.Owner.Active = !machine.isGoldLimitedRoom);
        ShowDelay(parts);
        Call(parts, managers);
        ChangeSeat(parts, managers);
        if (FishMachineToolSetting.AreToolsOn)
            FishToolPanel.Build(parts, Round(scene, "🛠️", -160));
        FishMachineInfoUI? info = null;
        Round(scene, "📊", 160).OnClick.To(() => (info ??= FishInfoWindow.AtMachine(scene, managers)).OpenInGameFishScene());

        var reserved = SeatExit.Build(scene, managers);
        var door = Round(scene, "🚪", 80);
        door.OnClick.To(reserved, static r => r.ExitMachineToMachineHall());
        (reserved.IsBusy, reserved.WhatComesFirst) = (parts.Machine.IsPlayerHaveSpecIcon, static () => "fishgame0003");
        reserved._OpenPanel.To(parts.Entry._OnLeaving.Raise);
        // Who is asked whether he wants to go is not thrown out of his answer when he comes back to the window.
        parts.Entry._NoReconnectPanelCheckList.AddRange(reserved.Questions.Select(static question => question.Owner));
        SeatExit.Mark(door);
        var (exit, hold) = (reserved._MachineExit, scene.Find<MachineHoldUI_01_2>(hiddenToo: true)!);
        exit._ExitFishMachine.To(parts.Entry, static e => e.Exit());
        var errors = parts.Socket._normalErrorManager!;
        exit._ExitFishMachine.To(errors, static e => e.IsLeaving = true);
        hold.OnSay.To(parts.Socket, static (s, name, body) => s.SendData(name, body));
        var left = parts.Socket.On("seat_exit");
        // Who has left doesn't come back by himself.
        left._OnDicReceiveData.To(parts.Socket, static (s, _) => s.SetReConnect(false));
        left._OnDicReceiveData.To(parts.Socket, static (s, _) => s.CloseCheckSocketConnectStatus());
        left._OnDicReceiveData.To(parts.Players, static (p, _) => p.ButtonGroupActive(false));
        left._OnDicReceiveData.To(exit, static (e, reply) => e.RequestBack(reply));
        left._OnReceiveError.To(exit, static (e, reply) => e.SocketError(reply));
        left._OnReceiveError.To(errors, static (e, _) => e.IsLeaving = false);
        // He may never have heard of the weapon that keeps him here.
        left._OnReceiveError.To(parts.Entry, static (e, reply) =>
        {
            if (reply.Text("code") == "5507.001")
                e.LoginInit();
        });
        parts.Socket.On("seat_hold")._OnDicReceiveData.To(hold, static (h, reply) => h.HoldFishMachine(reply));
        parts.Socket.On("exchange_hold")._OnDicReceiveData.To(hold, static (h, reply) => h.ExchangeFishMachine(reply));
        foreach (var name in (string[])["seat_hold", "exchange_hold"])
            parts.Socket.On(name)._OnReceiveError.To(hold, static (h, reply) => h.MachineSocketError(reply));
        // An answer without data counts as an empty one.
        foreach (var name in (string[])["seat_exit", "seat_hold", "exchange_hold"])
            parts.Socket.On(name)._OnReceiveEmptyData.To(parts.Socket.On(name)._OnDicReceiveData.Raise);
    }

    /// <summary>Who misses all the time sees whether it is his line.</summary>
    static void ShowDelay(FishParts parts)
    {
        const int noticed = 250;
        var sign = parts.Scene.Child("Delay").At(Edge, 292, 84, 24);
        sign.Draw(Look.Pill);
        var text = sign.Child("Text").Fill().Write("", Styles.Text.Sized(14));
        sign.Active = FishMachineToolSetting.AreToolsOn;
        parts.Socket._OnSocketMS.To(text, (label, delay) =>
        {
            var isSlow = int.TryParse(delay, out var measured) && measured >= noticed;
            (label.Text, label.Color) = ($"{delay} ms", isSlow ? Palette.Of(0xFF8A6A) : SKColors.White);
            sign.Active = isSlow || FishMachineToolSetting.AreToolsOn;
        });
    }

    /// <summary>Faces for the others at the machine.</summary>
    static void Call(FishParts parts, Managers managers)
    {
        CannedPanel.AddTemplates(parts.Scene);
        var chat = parts.Scene.Add(new CannedMsgDataBaseProxy { _RpcRequester = managers.Requester });
        managers.Starter.OnStart.To(chat, static c => c.TopicListen());
        chat._OnCannedMsgDataEvent.To(parts.Players, static (p, message) => p.PlayCannedMsg(message));
        CannedPanel.Build(
            parts.Scene,
            new Vector2(-Edge - 190, 96),
            Round(parts.Scene, "💬", 160, -Edge),
            chat.SendCannedEmojiMsg,
            sendWords: null
        );
    }

    /// <summary>A seat that is kept at this machine is only a step away. Another player's wants its password.</summary>
    static void ChangeSeat(FishParts parts, Managers managers)
    {
        var doors = SeatDoors.Build(parts.Scene, managers);
        foreach (var seat in parts.Players.PlayControlListData)
        {
            var view = seat._Player2DControl;
            seat.RewardRoot!.Get<Button>()!
                .OnClick.To(view, static v =>
                {
                    if (v is not { IsHold: true, _playController.IsOwner: false })
                        return;
                    if (v is { IsShut: true, IsOwner: false })
                        Refusals.Prompt("a0291");
                    else
                        v.OnFishChangeSeatByHold();
                });
            view._OnFishChangeSeatByHold.To(parts.Entry, static (e, place, holder) => e.OnFishChangeSeatByHold(place, holder));
        }

        parts.Entry._OnFishChangeSeatByJoin.To(doors.Seat, static (s, place) => s.ChangeFishMachineSeat(place, "myReserve"));
        parts.Entry._OnFishChangeSeatByHold.To(doors.Seat, static (s, place) => s.ChangeFishMachineSeat(place, "reserve"));
    }

    static Button Round(SceneObject scene, string emoji, float y, float x = Edge)
    {
        var item = scene.Child($"Door {emoji}").At(x, y, 76, 76);
        item.Draw(FishLook.Disc(isOn: false));
        if (emoji == "☰")
            item.Child("Menu").At(0, 0).Draw(EntranceLook.Menu);
        else
            item.Emoji(emoji, 0, 0, 36);
        return item.Add(new Button());
    }
}
