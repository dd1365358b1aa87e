/// <summary>Who was lucky at the wheel that is seen.</summary>
public sealed class WheelBoard
{
    /// <summary>
    /// Inner is 312 - 34 = 278, the width of a line. Top is the height of the first line's middle,
    /// counted from the middle of the panel.
    /// </summary>
    const float Wide = 312,
        High = 566,
        Inner = Wide - 34,
        Top = 200;

    /// <summary>
    /// As many rows are built for the lines as for their copies, since the manager goes through
    /// both with one index. Lines beyond the tenth in an answer are left out.
    /// </summary>
    const int Lines = 10;

    /// <summary>The lines make room at the top, and the new one comes in from the side.</summary>
    static readonly Controller Moving = new Controller()
        .State("Rest")
        .State(
            "Insert",
            new Clip(0.9f)
                .At(0, static panel => Move(panel, isMoving: true))
                .Move("Copies", Motions.Slide(0, 0, 0, -RankItemManager.High), 0.05f, 0.4f)
                .Move("New line", Motions.Slide(-Wide, 0, 0, 0, Eases.Out), 0.35f, 0.45f)
                .At(0.88f, static panel => Move(panel, isMoving: false))
        )
        .On("Insert", to: "Insert")
        .AtEnd(from: "Insert", to: "Rest");

    public required RankBoardManager Manager { get; init; }

    public required RankBoardRequest Request { get; init; }

    /// <summary>
    /// Its Insert trigger starts the move. This machine is the board's own; whether there is a new
    /// record is read from the wheel's machine.
    /// </summary>
    public required StateMachine Movement { get; init; }

    public static WheelBoard Build(SceneObject scene, float x, float y, RpcRequester requester, LuckyWheelManager wheels)
    {
        var panel = scene.Child("Board").At(x, y, Wide, High);
        panel.AsPanel(FairLook.Colors);
        panel.Child("Title").At(0, 246, Wide - 40, 40).Write("", Styles.Golden.Sized(25)).Speak("wheel.lucky");
        var none = panel
            .Child("None")
            .At(0, 0, Inner - 20, 120)
            .Write("", Styles.Reading.Sized(18).Colored(Palette.PaleGold))
            .Speak("wheel.none");
        var lines = panel.Child("Lines").Fill();
        // Cuts off what slides in or out. The upper margin is 283 - 200 - 23.5 = 59.5, which ends
        // exactly at the upper edge of the first line's space.
        var moving = panel.Child("Moving").Fill(17, 20, 17, High / 2 - Top - RankItemManager.High / 2);
        moving.Add(new Group { Clips = true });
        // The margins above and below differ, so the middle of this area is not that of the panel.
        // Copies and new line are shifted back by its position, or they would jump when they take
        // the place of the lines.
        var copies = moving.Child("Copies").At(0, 0, Inner, High);
        var board = panel.Add(
            new RankBoardManager
            {
                _normalItems = Rows(lines, 0),
                _upDateItems = Rows(copies, -moving.AnchoredPosition.Y),
                _newItem = RankItemManager.Build(moving.Child("New line").At(0, 0, Inner, High), Top - moving.AnchoredPosition.Y, Inner),
                _noRankinBoardText = none.Owner,
                _animator = wheels._animator,
            }
        );
        // Only the resting lines open a profile. The copies and the new line are seen for less
        // than a second and have no listener.
        foreach (var line in board._normalItems)
            line._OnPlayerInfoEvent.To(static uid => OtherProfileWindow.Open(uid));
        (moving.Active, none.Owner.Active) = (false, false);
        var request = panel.Add(new RankBoardRequest { _requester = requester, _rankBoardManager = board });
        // Whenever the manager begins to change the board, the request empties it and asks for the
        // wheel that is seen then.
        wheels._OnChangeRankBoardStart.To(request, static r => r.SetCurRankBoard());
        return new WheelBoard
        {
            Manager = board,
            Request = request,
            Movement = panel.Add(new StateMachine { Controller = Moving }),
        };
    }

    /// <summary>
    /// The first line is at 200 + y and each next one 47 lower, so the tenth is at 200 - 9 * 47 =
    /// -223 when y is 0.
    /// </summary>
    static RankItemManager[] Rows(SceneObject parent, float y) =>
        [.. Enumerable.Range(0, Lines).Select(i => RankItemManager.Build(parent, Top - i * RankItemManager.High + y, Inner))];

    /// <summary>
    /// Called at both ends of the Insert clip. The copies are filled before they replace the lines,
    /// and the lines get their new content before they come back, so neither is seen with old
    /// content. The last move ends at 0.35 + 0.45 = 0.8 seconds, before the change back at 0.88.
    /// </summary>
    static void Move(SceneObject panel, bool isMoving)
    {
        var board = panel.Get<RankBoardManager>()!;
        if (isMoving)
            board.UpDateRank();
        else
            board.SetNewRankBoard();
        (panel.FindObject("Moving")!.Active, panel.FindObject("Lines")!.Active) = (isMoving, !isMoving);
    }
}
