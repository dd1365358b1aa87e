/// <summary>The corners of the house in which eggs are hatched.</summary>
public sealed class PetSystemDevelopUI : LayoutView
{
    public required Views<PetSystemDevelopHoleElement> Holes { get; init; }

    /// <summary>With the seconds until the next egg is ready; 0 when none is hatching.</summary>
    public readonly IntEvent OnNext = new();

    /// <summary>
    /// The list is the hub: the replies to finishing an egg and to unlocking a hole are fed to its
    /// AnalyzeApiData, and its _PassDataToLayOut fills the holes through SetValue. A new action
    /// that changes a hole should report to the list in the same way.
    /// </summary>
    public static void Build(SceneObject page, PetRooms rooms)
    {
        page.Link("pets.way.culture");
        var requester = rooms.Places.Managers.Requester;
        var list = page.Add(new PetSystemStepDevelop { _RpcRequester = requester });
        var details = page.Add(new PetSystemDevelopInfoAction { _RpcRequester = requester });
        var finish = page.Add(new PetSystemDevelopFinishAction { _RpcRequester = requester });
        var unlock = page.Add(new PetSystemDevelopUnlockHoleAction { _RpcRequester = requester });
        var picker = PetSystemDevelopHatchUI.Build(rooms, list);
        var questions = PetSystemDevelopInfoPageUI.Build(rooms, finish, details);
        picker._OnShowAlertEvent.To(questions, static (q, chosen) => q.SetConfirmHatchWindow(chosen));
        var ui = page.Add(new PetSystemDevelopUI { Holes = page.Across(0, -84, PetWindow.Wide - 40, 476, 24, (item, _) =>
                {
                    var hole = PetSystemDevelopHoleElement.Build(item);
                    hole._OnPassProdDataToLayoutEvent.To(picker, static (p, place) =>
                    {
                        p.LayoutOpen();
                        p.SetLayout(place);
                    });
                    hole._OnCallInfoApiEvent.To(details, static (d, place) => d.CallApi(place));
                    hole._UnLockSpecialHoleEvent.To(unlock, static (u, place) => u.CallApi(place));
                    return hole;
                }) });

        list._PassDataToLayOut.To(ui, static (u, data) => u.SetValue(data));
        finish._UpdateHoleList.To(list, static (l, reply) => l.AnalyzeApiData(reply));
        unlock._UpdateHoleListUIEvent.To(list, static (l, reply) => l.AnalyzeApiData(reply));
        // After an answer that could not be read, only the list knows what has become of the egg.
        requester.OnUnread.To(method =>
        {
            // Requests for the list itself are left out: asking again after an unreadable list
            // would go round for as long as the answers stay unreadable. Methods without
            // "/culture/" in them don't concern the holes.
            if (!method.Contains("/culture/") || method.EndsWith("/list", StringComparison.Ordinal))
                return;
            picker.LayoutClose();
            list.CallApi();
        });
        ui.OnNext.To(rooms.OnNextEgg, static (told, seconds) => told.Raise(seconds));
        // An egg counts as ready when its hole is used and has less than 1 second left. While the
        // list holds such an egg, the condition for leaving "petCulture" open is met.
        list._PassDataToLayOut.To(rooms.Places.Lights, static (l, data) =>
            l.CloseUnless(
                data.productionList.productionList.Exists(static place => place.singleHole is { used: true, seconds: < 1 }),
                "petCulture"
            )
        );
        // The list is asked for when the page opens; Build itself sends nothing.
        ui._OnOpenLayoutEvent.To(list, static l => l.CallApi());
    }

    public void SetValue(DevelopUIData data) => SetHoleList(data.productionList);

    public void SetHoleList(ProductionList list)
    {
        Holes.Show(list.productionList, static (hole, place) => hole.Init(place));

        // Holes that are unused or whose egg is ready are left out. Seconds of 300, 0 and 45 give
        // 45; with nothing hatching DefaultIfEmpty supplies a 0, without which Min would throw on
        // the empty sequence.
        OnNext.Raise(
            list.productionList.Where(static place => place.singleHole is { used: true, seconds: > 0 })
                .Select(static place => place.singleHole.seconds)
                .DefaultIfEmpty()
                .Min()
        );
    }

    public void DespawnAllHoles() => Holes.Clear();
}
