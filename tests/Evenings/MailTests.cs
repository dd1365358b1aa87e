namespace Zelk.Game.Tests;

public sealed class MailTests
{
    [Fact]
    public void What_lies_in_a_letter_is_paid_once_and_the_letter_goes_when_the_player_wants()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        var chips = PlayerProxy.Instance.Chip;
        CallerProxy.Instance.Analysis("/box");
        evening.WaitFor("Welcome to the house!");
        evening.Press("Welcome to the house!");
        evening.WaitFor("Take off your coat");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/mail.png");
        evening.Press("Collect all");
        evening.WaitFor("This was in your mail");
        Assert.Equal(chips + 50_000, PlayerProxy.Instance.Chip);
        evening.Stage.World.Scenes.FindAll<MailRequest>()[0].MailCollectRequest(MailProxy.Instance.MailDataList[0].id);
        evening.WaitFor("There is nothing left in it.");
        evening.AssertSameAsServer();
        evening.Press("Delete all");
        evening.Press("OK");
        evening.WaitFor("No mail.");
        Assert.Empty(evening.Stage.Errors);
    }
}
