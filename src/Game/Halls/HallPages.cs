/// <summary>What all halls have around their tiles: pages to turn, a word when the hall is closed, and a button for who doesn't want to choose.</summary>
public static class HallPages
{
    const int Groups = 3;

    /// <summary>Returns where the button says the lowest bet.</summary>
    /// <param name="page">Makes the tiles of one page.</param>
    public static Label Build<T>(SceneObject scene, RpcRequester requester, SeatList<T> list, Func<SceneObject, SeatPage<T>> page)
        where T : class
    {
        var item = list.Owner;
        var pages = item.Child("Pages").Fill();
        var root = item.Child("Groups");
        (list._rpcRequester, list._machineGroupRoot) = (requester, root);
        list._machineGroups = [.. Enumerable.Range(0, Groups).Select(_ => page(root))];
        list._scrollRect = pages.Add(new PageView { Content = pages.Child("Content").Fill() });
        list._machineTemplate = item.Child("Places").Add(new Pool { Template = "Page", Build = static _ => { } });
        list._scrollRect.OnPage.To(list, static (l, shown) => l.SetPageText(shown));
        list._OnResetPageEvent.To(list, static (l, number) => l._scrollRect.GoTo(number - l._startPage, atOnce: true));

        var closed = item.Child("Closed").Fill();
        // Behind some halls the sun sets, which is as pale as the words.
        closed.Child("Ground").At(0, 50, 640, 52).Draw(Look.Pill);
        closed.Child("Text").At(0, 50, 800, 60).Write("", Styles.Text.Sized(24).Colored(Palette.PaleGold)).Speak("hall.closed");
        closed.Button("b011", Tone.Green, 0, -30, 240, 62).OnClick.To(list, static l => l.GetMachineList());
        closed.Active = false;
        list._OnGameNotOpenPanel.To(closed, static (c, isClosed) => c.Active = isClosed);
        return Foot(scene, list);
    }

    static Label Foot<T>(SceneObject scene, SeatList<T> list)
        where T : class
    {
        var item = scene.Child("Foot").At(0, -319, 1280, 80);
        var page = item.Child("Page").At(0, 0, 130, 50).Write("", Styles.Golden.Sized(28));
        list.OnPage.To(page, static (label, now, all) => label.Text = $"{now:00} / {all:00}");
        var (left, right) = (item.Arrow(toLeft: true, -106, 0, 50), item.Arrow(toLeft: false, 106, 0, 50));
        left.OnClick.To(list._scrollRect, static p => p.GoTo(p.Current - 1));
        right.OnClick.To(list._scrollRect, static p => p.GoTo(p.Current + 1));
        list.OnPage.To(left, (b, now, _) => b.Usable = now > list._startPage);
        list.OnPage.To(right, (b, now, all) => b.Usable = now < all + list._startPage - 1);
        // Where all fit on one page there is nothing to turn.
        list._gettingMaxMachineCount.To(count => left.Owner.Active = right.Owner.Active = count > list._onePageMachineCounts);
        var play = item.Button("hall.playNow", Tone.Red, 485, 0, 230, 70, 32);
        play.IsDefault = true;
        play.OnClick.To(list, static l => l.EnterNow());
        play.Owner.Add(new StateMachine { Controller = HallLook.Beckoning });
        play.TextOf().Owner.AnchoredPosition += new Vector2(0, 6);
        return play.Owner.Child("Bet").At(0, -21, 200, 18).Write("", Styles.Small.Sized(14));
    }
}
