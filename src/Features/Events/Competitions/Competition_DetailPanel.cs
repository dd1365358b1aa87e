/// <summary>The page of one competition: what counts, who leads, and the way to take part.</summary>
public sealed class Competition_DetailPanel : Component
{
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>The player can take part; it is on, but not entered from here; or nobody can take part now.</summary>
    public readonly SceneEvent _ActivityOpen = new(),
        _OnSpecialActivityOpen = new(),
        _ActivityClose = new();

    public readonly StringEvent _title = new(),
        _ShowTime = new(),
        _ImgUrl = new(),
        _Info = new();

    /// <summary>With the name of its music.</summary>
    public readonly StringEvent _BackGroundAudio = new();

    public readonly GameEventDataEvent _GoToCompetition = new();

    public required Competition_EventRankPanel Board { get; init; }

    /// <summary>
    /// Set first thing by OpenDetailPanel. The layout, the board and the join button read it, so
    /// nothing here may be raised for an event before it is stored.
    /// </summary>
    public GameEventData GameEventData { get; private set; }

    /// <summary>It has one, or may have one when it begins.</summary>
    bool HasPlaceForBoard => GameEventData._GameRankDetailList is [_, ..] || GameEventData.status == "comingSoon";

    public static Competition_DetailPanel Build(SceneObject panel, float x, float width, float height)
    {
        var page = panel.Child("Detail").Fill();
        page.Active = false;
        // Centred at -50 and 330 high, the board reaches from 115 down to -215. The heights of the
        // words below are reckoned from this.
        var detail = panel.Add(new Competition_DetailPanel { Board = Competition_EventRankPanel.Build(page, x, -50, width, 330) });
        detail._OpenPanel.To(page, static p => p.Active = true);
        detail._ClosePanel.To(page, static p => p.Active = false);
        page.Child("Name").At(x, 212, width, 36).Write("", Styles.Golden.Sized(27)).Follow(detail._title);
        page.Child("Time").At(x, 186, width, 20).Write("", Styles.Text.Sized(15).Colored(Palette.PaleGold)).Follow(detail._ShowTime);
        var info = LongText.Build(
            page.Child("Info").At(x, 146, width, 54),
            Styles.Reading.Sized(17) with
            {
                Down = Align.Start,
                Smallest = 15,
            }
        );
        // Where there is a picture, the words stand beside it. Where there never is a board, they have its place too.
        var picture = page.Child("Poster").At(x - width / 2 + 62, 158, 112, 72).Add(new Image());
        detail._ImgUrl.To(NewsLook.Show(picture, () => picture.Owner.Size));
        detail._ImgUrl.To(info.Owner, (text, address) =>
        {
            // The top edge stays at 170. Above a board the words are 54 high and end at 116, just
            // over its top at 115; without one they are 384 high and end at -214. A picture takes
            // 128 from the left, and half of that moves the centre.
            var (room, high) = (address.Length > 0 ? 128 : 0, detail.HasPlaceForBoard ? 54 : 384);
            text.At(x + room / 2f, 170 - high / 2f, width - room, high);
        });
        detail._Info.To(info, static (text, words) => text.Show(words));
        detail._BackGroundAudio.To(GameEventProxy.Instance, static (events, music) => events.PlayEventAudio(music));
        detail._ClosePanel.To(GameEventProxy.Instance, static events => events.StopEventAudio());
        // Who leads is read on the same page.
        var before = detail.Board.Owner.SayWhileHidden("competition.noBoard").Parent!;
        // Closing comes first because OpenRankPanel returns early for an event without boards,
        // which would leave the previous event's board standing.
        detail._OpenPanel.To(detail, d =>
        {
            d.Board.CloseRankPanel();
            before.Active = d.HasPlaceForBoard;
            d.Board.OpenRankPanel(d.GameEventData);
        });
        // With a height of 650 this lies at -271, level with the board's foot line: -50 - 221.
        var join = page.Button("competition.join", Tone.Green, x, -height / 2 + 54, 260, 58);
        join.OnClick.To(detail, static d => d.GoToCompetition());
        detail._ActivityOpen.To(join.Owner, static j => j.Active = true);
        // One of the three states is raised at each opening, so the button never keeps the state
        // of the event before.
        foreach (var other in (SceneEvent[])[detail._OnSpecialActivityOpen, detail._ActivityClose])
            other.To(join.Owner, static j => j.Active = false);
        // The event comes with the call because cards raise this too, for a competition that need
        // not be the one on the page.
        detail._GoToCompetition.To(Competition_ChoosePanel.Build(panel.Parent!.Parent!), static (c, data) => c.OpenChoosePanel(data));
        return detail;
    }

    /// <summary>
    /// The picture is raised even when empty, since its handler also lays out the words, and before
    /// the words so that their box is ready. Any status but "open" counts as closed here,
    /// "comingSoon" too, whatever joinGame says.
    /// </summary>
    public void OpenDetailPanel(GameEventData data)
    {
        GameEventData = data;
        _title.Raise(data.title);
        _ShowTime.Raise(Competition_MainUI.WindowOf(data));
        _ImgUrl.Raise(data._GameEventDetail.imgUrl ?? "");
        _Info.Raise(data._GameEventDetail.info ?? "");
        (
            data.status != Competition_MainUI.Open ? _ActivityClose
            : data.joinGame ? _ActivityOpen
            : _OnSpecialActivityOpen
        ).Raise();
        _BackGroundAudio.Raise(data.bgm);
        _OpenPanel.Raise();
    }

    public void CloseDetailPanel() => _ClosePanel.Raise();

    public void GoToCompetition() => _GoToCompetition.Raise(GameEventData);
}
