namespace SlotModule;

/// <summary>
/// The red lamp: it flickers a little, warns when a picture is spoiled, and gives way to white light for a great find.
/// </summary>
static class WenkiroLight
{
    const string Warns = "Act";

    /// <summary>Sets the flash in motion.</summary>
    public const string Win = "Win";

    static readonly Controller Glowing = new Controller()
        .State("Glow", new Clip(2, loops: true))
        .State("Warn", new Clip(0.3f, loops: true).Move(Motions.Scale(0.6f, 1.5f, Eases.Hump)))
        .When(Warns, Compare.Equal, 1, "Warn", "Glow")
        .When(Warns, Compare.Equal, 0, "Glow", "Warn");

    static readonly Controller Flashing = new Controller()
        .State("Dark", new Clip(1, loops: true))
        .State(
            "Flash",
            new Clip(0.9f)
                .Move(Motions.Fade(0.9f, 0))
                .At<WinPrizeAnimaManager>(0, static w => w.Win())
                .At<WinPrizeAnimaManager>(0.85f, static w => w.WinStop())
        )
        .On(Win, "Flash")
        .AtEnd("Flash", "Dark");

    /// <summary>Hangs it over a scene, behind all that is played with.</summary>
    public static AnimatorControl Hang(SceneObject scene)
    {
        var light = scene.Child("Red light").At(0, 300, 1100, 620).Draw(Look.Light);
        (light.Color, light.IsLight, light.Owner.SiblingIndex) = (WenkiroSymbols.Red, true, 1);
        light.Owner.Add(new FireBlinking { Image = light });
        light.Owner.Add(new StateMachine { Controller = Glowing });
        return light.Owner.Add(new AnimatorControl());
    }

    /// <summary>For a second somebody has opened the door.</summary>
    public static IEnumerator<Wait> Warn(AnimatorControl lamp)
    {
        lamp.SetIntergetStart(Warns);
        yield return Wait.Seconds(1);
        lamp.SetIntergetStop(Warns);
    }

    /// <summary>A white flash over the whole scene, with the sound of the lamp; what is returned takes the name of what sets it in motion.</summary>
    public static Action<string> Flash(SceneObject scene, AudioSource source, AudioClip sound)
    {
        var item = scene.Child("Flash").Fill();
        item.Add(new Group { Layer = 40, Touchable = false });
        item.Draw(Look.Get("Wenkiro flash", static () => new Sprite(8, 8, static canvas => canvas.Clear(SkiaSharp.SKColors.White))));
        var (machine, tells) = (item.Add(new StateMachine { Controller = Flashing }), item.Add(new WinPrizeAnimaManager()));
        item.Active = false;
        tells._OnWin.To(source, s => s.PlayOnce(sound));
        tells._WinStop.To(item, static i => i.Active = false);
        return trigger =>
        {
            item.Active = true;
            machine.Trigger(trigger);
        };
    }
}
