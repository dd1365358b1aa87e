/*
 * Walks through the profile pages as a player would: his own name, words and picture, and then
 * another player's page with friendship and blocking. The steps build on one another, since a
 * later one relies on the name, picture or open page that an earlier one left behind.
 * Server.Faults.Plan prepares the server's next answer to a path and so has to come before the
 * action that asks for it. Local functions open the own page, submit a name and save pictures of
 * the screen.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class ProfileTests
{
    [Fact]
    public void A_player_renames_himself_shows_a_picture_and_makes_a_friend()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Press("Community");
        evening.WaitFor("Be kind");
        evening.Press(Key.Escape);
        OpenOwn();
        evening.WaitFor("My profile");
        evening.WaitFor("Link your phone, and your account will never be lost.");
        Look("own");
        // What comes meanwhile stands on the page, too.
        evening.Server.House.Do(static turn =>
        {
            turn.WalletOf(PlayerProxy.Instance.Id).Give(Currency.Diamond, 93, "test");
            turn.Moved.Add(PlayerProxy.Instance.Id);
        });
        // The search stays within "Facts", so the same number elsewhere on the screen can't end
        // the wait. The label must read exactly 193, which is the 93 just given on top of 100.
        var facts = evening.Stage.World.Scenes.Find("Facts")!;
        evening.WaitFor("the new diamonds", () => facts.FindAll<Label>().Exists(static label => label.Text == "193"), 5);
        Name("Mira of reels");
        evening.WaitFor("Your name was changed.");
        Assert.Equal("Mira of reels", PlayerProxy.Instance.Name);
        // The second change comes right after the first, so the server answers with a day from
        // which it is allowed again, and the name stays.
        Name("Somebody else");
        evening.WaitFor("You can change this again on");
        evening.Press("OK");
        // What is not told in words of its own leaves the old name in its field, too.
        evening.Server.Faults.Plan("/api/me/update", Fault.Refuse("413"));
        // The field is found by the name that it shows, so it has to be looked up before its text
        // is overwritten. The same object is asked later whether the old name has returned.
        var field = evening.Stage.World.Scenes.FindAll<TextField>().Find(static field => field.Text == PlayerProxy.Instance.Name)!;
        field.Text = "Somebody else";
        field.OnSubmit.Raise(field.Text);
        evening.WaitFor("This feature is resting");
        evening.Press("OK");
        evening.WaitFor("the old name", () => field.Text == "Mira of reels", 5);

        var before = PlayerProxy.Instance.Pic;
        // Other servers also let a player wait before he changes his picture or his words.
        evening.Server.Faults.Plan("/api/me/update", Fault.Refuse("015.004", data: new { nextUpdateTime = 1_900_000_000 }));
        // 1,900,000,000 seconds after the start of 1970 fall in March 2030, hence the year in the
        // notice, whatever the time zone.
        evening.Stage.World.Scenes.FindAll<ProfileInfoUpdateRequest>()[0].UpdateIntro("Hello");
        evening.WaitFor("You can change this again on 2030");
        evening.Press("OK");

        evening.Press(evening.Stage.World.Scenes.Find("📷")!.Position);
        evening.WaitFor("Choose a picture");
        Look("faces");
        evening.Press(evening.Stage.World.Scenes.Find("pet.p20")!.Position);
        evening.WaitFor("Your picture was changed.");
        Look("face");
        Assert.NotEqual(before, PlayerProxy.Instance.Pic);
        // Also where he chats, which he has left before.
        Assert.Equal(
            PlayerProxy.Instance.Pic,
            evening.Stage.World.Scenes.Find("Own")!.FindAll<PhotoSticker>(hiddenToo: true)[0].PhotoStickerUrl
        );

        // From here on this is the address of the picture just chosen. The planned answer names it
        // again, so the address can't show that the picture is a new one.
        before = PlayerProxy.Instance.Pic;
        // Where a server keeps a player's picture at one address, the new one is seen, too.
        var old = RemotePictures.Get(before);
        evening.Server.Faults.Plan("/api/me/update", Fault.Reword(reply => reply["data"]!["avatar"] = before));
        using (var picture = new Texture(8, 8))
            evening.Stage.World.Scenes.FindAll<ProfileInfoUpdateRequest>()[0].UpdateAvatar(picture);
        // Get may give null while nothing is loaded, and that doesn't count as new. It has to be
        // another object than the one held under the same address before.
        evening.WaitFor("the new picture", () => RemotePictures.Get(before) is { } now && now != old, 10);

        // Where the system has no window to choose a file, the game shows the player's pictures itself.
        var (device, folder) = (evening.Stage.World.Device, Directory.CreateTempSubdirectory("pictures").FullName);
        (device.HasFileDialog, device.PictureFolder) = (false, Path.Combine(folder, "saved"));
        // The file is written into the parent of PictureFolder, while the folder "saved" itself
        // isn't made here. The picture has to be offered all the same.
        using (var picture = new Texture(300, 200))
        {
            picture.Fill(new(200, 40, 90));
            File.WriteAllBytes(Path.Combine(folder, "me.png"), picture.ToPng());
        }

        evening.Press(evening.Stage.World.Scenes.Find("📷")!.Position);
        evening.Press("One of my own");
        evening.WaitFor("Choose a picture");
        Look("pictures");
        evening.Press(evening.Stage.World.Scenes.Find("Own picture")!.Position);
        // The last answer left the address as it was, so any other address now comes from this
        // upload.
        evening.WaitFor("the own picture", () => PlayerProxy.Instance.Pic != before);
        evening.Press("My last games");
        evening.WaitFor("You have not played yet.");
        evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());
        OpenOwn();
        // Whatever page he has left, he begins with himself.
        evening.WaitFor("No phone linked");
        evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());

        OtherProfileWindow.Open("1000003");
        evening.WaitFor("Add friend");
        Look("other");
        // Nobody makes his words larger than others'.
        var other = evening.Stage.World.Scenes.FindAll<OtherProfileInfoRequest>()[0];
        // The event is raised directly, without the server. The size tag has to vanish, while
        // "<3", which only begins like a tag, has to stay.
        other.OnOtherIntro.Raise("<size=99>Hi</size> <3");
        Assert.True(evening.Sees("Hi <3"));
        // Also countries whose numbers can't sign in have names.
        foreach (var (code, name) in new[] { ("TW", "Taiwan"), ("IT", "Italy"), ("?!", "?!") })
        {
            // A known code becomes a country's name. An unknown one such as "?!" is shown as it
            // came.
            other.OnOtherLocate.Raise(code);
            Assert.True(evening.Sees($"🌍 {name}"), name);
        }

        var place = evening.Stage.World.Scenes.Find("Button profile.befriend")!.Position;
        evening.Press(place);
        evening.WaitFor("Remove");
        // This is the second half of a double tap: the button under the finger has just turned
        // from "Add friend" to "Remove". The tap must not open the question, yet "Remove" works
        // again after half a second.
        evening.Press(place);
        evening.Stage.Run(0.5);
        Assert.False(evening.Sees("Remove this friend?"));
        evening.Press("Remove");
        evening.Press("OK");
        evening.WaitFor("is no longer in your list");
        evening.Press("Block");
        evening.Press("OK");
        evening.WaitFor("Unblock");
        Assert.Empty(evening.Stage.Errors);

        // Raises the submit event without touching the field's text. It finds the field by the
        // player's present name, so his own page has to be open, or Find gives null.
        void Name(string name) =>
            evening
                .Stage.World.Scenes.FindAll<TextField>()
                .Find(static field => field.Text == PlayerProxy.Instance.Name)!
                .OnSubmit.Raise(name);

        void OpenOwn() => evening.Stage.World.Scenes.FindAll<HeaderDoors>()[0].Face.Click();

        // Runs the stage for a second before the picture is taken, so it also lets time pass for
        // the steps that follow.
        void Look(string name)
        {
            evening.Stage.Run(1);
            evening.Stage.SavePicture($"out/profile-{name}.png");
        }
    }
}
