namespace Zelk.Game.Tests;

public sealed class SouvenirEveningTests
{
    [Fact]
    public void A_souvenir_becomes_gold_with_a_code_that_goes_to_the_phone()
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/entity");
        evening.WaitFor("From the house");
        Look(evening, "list");
        evening.Press("Changed");
        Assert.False(evening.Sees("From the house"));
        evening.Press("Kept for you");
        evening.WaitFor("From the house");
        evening.Press("Link phone");
        evening.Write("Phone number", "5551234567");
        evening.Press("Send code");
        Type(evening, 1);
        evening.Press("Link");
        evening.Press("Change to gold");
        Type(evening, 2);
        Look(evening, "code");
        var gold = PlayerProxy.Instance.Gold;
        evening
            .Stage.World.Scenes.FindAll<Engine.Button>()
            .FindLast(static button => button.Owner.ActiveInTree && button.TextOf()?.Text == "Change to gold")!
            .Click();
        evening.WaitFor("the gold", () => PlayerProxy.Instance.Gold == gold + 20_000);
        evening.WaitFor("The gold is yours.");
        Look(evening, "gold");
        evening.Press("Great!");
        evening.WaitFor("Nothing here yet");
        evening.Press("Changed");
        evening.WaitFor("Changed into gold on");
        Look(evening, "changed");
        var (row, sent) = (evening.Stage.World.Scenes.FindAll<ReceiveAwardItem>()[0], "");
        row._OnSendTime.Add(time => sent = time);
        row.GetEntityData(0);
        row.ShowSendTime();
        Assert.Equal(ReceiveAwardProxy.Instance._entityDatas[0].SendTime, sent);
        Assert.NotEmpty(sent);
        // A row that has warned of another souvenir's end is calm again, and one without an end says how it stands.
        var state = row.Owner.Children.First(static part => part.Name == "State").Get<Engine.Label>()!;
        var calm = state.Style;
        row._OnNoticeTimeOut.Raise(true);
        row.Initialize(ReceiveAwardProxy.Instance._entityDatas[0] with { Transform = "Y", LastLogState = "souvenir.won", ExpireTime = "" });
        Assert.Equal((calm, "Kept for you"), (state.Style, state.Text));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_menu_marks_what_its_red_dot_stands_for_until_it_is_looked_at()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Server.House.Do(static turn =>
            turn.Store.Run(
                $"INSERT INTO souvenir (uid, type, gameId, reason, gold, at) VALUES ({PlayerProxy.Instance.Id}, 'cap', '', 'souvenir.win', 1, {turn.Now})"
            )
        );
        evening.Stage.World.Scenes.FindAll<MeLightProxy>()[^1].getLight();
        var entrance = evening.Stage.World.Scenes.FindAll<Entrance>().Find(static one => one.Owner.Name == "To menu")!;
        evening.WaitFor("the menu's dot", () => entrance.Dot.Active);
        entrance.Button.Click();
        evening.WaitFor("Souvenirs");
        Look(evening, "menu");
        var entry = evening.Stage.World.Scenes.FindAll<Engine.Button>().Find(static button => button.TextOf()?.Text == "Souvenirs")!;
        Assert.True(IsMarked());
        evening.Press("Souvenirs");
        evening.WaitFor("For a very large win");
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.WaitFor("both dots to go", () => !entrance.Dot.Active && !IsMarked());
        Assert.Empty(evening.Stage.Errors);

        bool IsMarked() => entry.Owner.Children.Any(static child => child.Name == "Dot" && child.Active);
    }

    /// <summary>The last code that went out, into the open window's field.</summary>
    static void Type(Evening evening, int messages)
    {
        evening.WaitFor("the message", () => evening.Server.Outbox.Messages.Count == messages);
        evening.Write("Code", string.Concat(evening.Server.Outbox.Messages[^1].Text.Where(char.IsAsciiDigit)));
    }

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/souvenirs-{name}.png");
    }
}
