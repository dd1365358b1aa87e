/// <summary>Where a stay ends: it says why, and leads back to the start.</summary>
public static class ExitRoomScene
{
    public static void Build(SceneObject scene)
    {
        scene.Backdrop(Palette.Night);
        var logo = scene.Child("Logo").At(0, 268);
        logo.Draw(Look.Logo);
        logo.LocalScale = new Vector3(0.65f, 0.65f, 1);
        scene.Child("Title").At(0, -190, 900, 60).Write("", Styles.Golden).Speak("exit.title");
        Managers.Build(scene, isOnline: false);
        var exit = scene.Child("Exit").Add(new ExitProxy());
        exit._OnMessage.To(exit, static (e, data) => e.ReceiveToLeave(data));
    }
}
