/// <summary>Customer service: who is there, and the conversation with one of them.</summary>
static class ServicePage
{
    public static void Build(SceneObject page, CommunityParts parts)
    {
        var (service, manager) = (parts.Service, parts.Manager);
        var list = TalksPage.People<GMChatData>(page, "community.noService", row => Row(row, service));
        var right = TalksPage.Beside(page, service, "community.noWords", static _ => { }, static () => { }, out var partner);
        // A change of status only refills the rows. Choosing an agent is left to the main event
        // below.
        service.OnGMUpdateStatusEvent.To(list, static (l, agents) => l.Refresh([.. agents.listGMChatData]));
        service.OnGMChatDataMainEvent.To(agents =>
        {
            // Picks an agent only while none is current, so later data does not pull the player
            // out of a conversation. If BestChoice is null, none is opened.
            if (service.currentGM is null && agents.BestChoice is { } agent) service.ListenTopic(agent);
            list.Refresh([.. agents.listGMChatData]);
        });
        service.OnChange.To(() =>
        {
            // With no current agent the right side is hidden and the manager's topic becomes
            // empty. Both happen before the early return, so nothing of the last conversation
            // stays behind.
            right.Active = service.currentGM is not null;
            manager.CurGMTopic = service.currentGM?.topicId ?? "";
            if (service.currentGM is not { } agent) return;
            partner(agent.nickName, agent.avatar);
            // The records are the same, but each row compares itself with currentGM while it is
            // filled. Without this refill the highlight would stay on the agent chosen before.
            list.Refresh(list.Records);
        });
        var seen = page.Add(new GameObjectActiveEvent());
        seen._OnEnableEvent.To(service, static s => s.Initialize());
        seen._OnDisableEvent.To(service, static s => s.DestroyTopic());
    }

    /// <summary>
    /// Builds the row's parts once and returns the action that fills them, which can run again for
    /// another agent.
    /// </summary>
    static Action<GMChatData> Row(SceneObject row, GMChatProxy service)
    {
        const float Left = -TalksPage.ListWide / 2;
        var ground = row.Draw(Look.Tab(false));
        var face = row.Child("Face").At(Left + 52, 0, 48, 48);
        var sticker = TalksPage.Photo(face, 48);
        var name = row.Child("Name").At(34, 13, 186, 24).Write("", Styles.Name.Sized(19));
        var state = row.Child("State").At(34, -12, 186, 22).Write("", Styles.Left.Sized(15));
        var dot = row.Child("Dot").At(Left + 74, 18, 18, 18);
        dot.Draw(EntranceLook.Dot);
        // Null until the first filling. The press handler reads this variable and not a fixed
        // agent, so a refilled row opens the one it shows now.
        GMChatData shown = null!;
        row.Add(new Button()).OnClick.To(() =>
        {
            // Pressing the agent whose conversation is already open does nothing, so the topic is
            // not started anew.
            if (service.currentGM?.uid != shown.uid) service.ListenTopic(shown);
        });
        return agent =>
        {
            var (isOpen, isThere) = (agent.uid == service.currentGM?.uid, agent.status == GMChatData.Online);
            (shown, name.Text, sticker.PhotoStickerUrl) = (agent, agent.nickName, agent.avatar);
            (state.Text, state.Color) = (Refusals.Text(isThere ? "community.here" : "community.away"), isThere ? SkiaSharp.SKColors.LightGreen : SkiaSharp.SKColors.Silver);
            // The open conversation never shows its dot, even while redDot is set.
            dot.Active = agent.redDot && !isOpen;
            ground.Alpha = isOpen ? 1 : 0.5f;
        };
    }
}
