/// <summary>The page of one competition: what counts, who leads, and the way to take part.</summary>
public sealed class Competition_DetailPanel : Component
{
    public required Label Title { get; init; }

    public required Label Info { get; init; }

    public readonly StringEvent _ImgUrl = new();

    public required Competition_EventRankPanel Board { get; init; }

    public required Button Join { get; init; }

    public readonly GameEventDataEvent _GoToCompetition = new();

    public GameEventData GameEventData { get; private set; }

    public static Competition_DetailPanel Build(SceneObject panel, float x, float width, float height)
    {
        var detail = panel
            .Child("Detail")
            .Add(
                new Competition_DetailPanel
                {
                    Title = panel.Child("Name").At(x, 196, width, 36).Write("", Styles.Golden.Sized(27)),
                    Info = panel.Child("Info").At(x, 148, width, 54).Write("", Styles.Reading.Sized(17)),
                    Board = Competition_EventRankPanel.Build(panel, x, -50, width, 330),
                    Join = panel.Button("competition.join", Tone.Green, x, -height / 2 + 54, 260, 58),
                }
            );
        // Where there is a picture, the words stand beside it.
        var picture = panel.Child("Poster").At(x - width / 2 + 62, 158, 112, 72).Add(new Image());
        detail._ImgUrl.To(NewsLook.Show(picture, () => picture.Owner.Size));
        detail._ImgUrl.To(detail.Info.Owner, (info, address) =>
        {
            var room = address.Length > 0 ? 128 : 0;
            info.At(x + room / 2f, 148, width - room, 54);
        });
        detail.Join.Owner.Active = false;
        detail.Board.Owner.SayWhileHidden("competition.noBoard");
        detail.Join.OnClick.To(detail, static d => d.GoToCompetition());
        detail._GoToCompetition.To(Competition_ChoosePanel.Build(panel.Parent!.Parent!), static (c, data) => c.OpenChoosePanel(data));
        return detail;
    }

    public void OpenDetailPanel(GameEventData data)
    {
        GameEventData = data;
        (Title.Text, Info.Text) = (data.title, data._GameEventDetail.info);
        _ImgUrl.Raise(data._GameEventDetail.imgUrl ?? "");
        (Join.Owner.Active, Join.Usable) = (data.joinGame && data.status != "close", data.status == "open");
        Board.OpenRankPanel(data);
        GameEventProxy.Instance.PlayEventAudio(data.bgm);
    }

    public void CloseDetailPanel() => GameEventProxy.Instance.StopEventAudio();

    public void GoToCompetition() => _GoToCompetition.Raise(GameEventData);
}
