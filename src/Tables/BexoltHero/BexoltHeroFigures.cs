/*
 * Describes the goat master's figures and the win effects as state machines, and builds the
 * objects that they move. The controllers are static and shared, while each figure or effect item
 * gets its own StateMachine. Clips find their parts by child names such as "Art", "Prop", "Light"
 * or "Spark", so these must match the names given in Build, Result and AddEffects. Build hands the
 * figures to a BexoltHero_BexoltPlayer, and timed calls in the clips report strokes and ends
 * through the BexoltHero_AnimatorEventPlayer on each figure. AddEffects registers the effects
 * under the names by which they are kept.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>How the goat master moves at his anvil, and what shows a win in the fire behind him.</summary>
static class BexoltHeroFigures
{
    /// <summary>Now and then he stirs; between that nothing moves.</summary>
    static readonly Controller Resting = new Controller()
        .State("Still", new Clip(5).At(4.9f, static item => item.FindUp<BexoltHero_BexoltPlayer>()?.RandSta()))
        .State("Sta_b", new Clip(1.4f).Move("Art", Motions.Slide(0, 0, 0, 7, Eases.Hump), length: 0.7f).Move("Prop", Motions.Swing(14)))
        .State("Sta_c", new Clip(1.6f).Move("Art", Motions.Swing(4)).Move("Prop", Motions.Slide(0, 0, 0, 16, Eases.Hump)))
        .On("Sta_b", to: "Sta_b")
        .On("Sta_c", to: "Sta_c")
        .AtEnd(from: "Sta_b", to: "Still")
        .AtEnd(from: "Sta_c", to: "Still");

    /// <summary>Stroke by stroke, until he is told that it is enough.</summary>
    static readonly Controller Striking = new Controller()
        .State(
            "Strike",
            new Clip(0.5f, loops: true).Move("Prop", Hammer).Move("Art", Motions.Slide(0, 0, 6, -5, Eases.Hump)).At(0.3f, Strike)
        )
        .State("Out", new Clip(0.5f).Move("Art", Motions.Slide(0, 0, 0, 26, Eases.Hump)).At(0.48f, Stop))
        .On("Out", from: "Strike", to: "Out");

    /// <summary>The longer the fight, the wilder he hits.</summary>
    static readonly Controller Fighting = new Controller()
        .Parameter("Type", 1)
        .State("Ready", new Clip(0.4f).Move("Art", Motions.Pop(0.6f)))
        .State(
            "Fight",
            new Clip(0.42f, loops: true)
                .Move("Prop", Hammer)
                .Move("Art", Motions.Shake(7, 2))
                .At(0.2f, static item => item.Find<Burst>()?.Emit(7)),
            "Type"
        )
        .State("Out", new Clip(0.6f).Move("Art", Motions.Slide(0, 0, 0, 40, Eases.Hump)).Move("Prop", Motions.Spin(-360)).At(0.58f, Stop))
        .On("Start", from: "Ready", to: "Fight")
        .On("Out", from: "Fight", to: "Out");

    /// <summary>One great stroke that rings everywhere.</summary>
    static readonly Controller Ringing = new Controller()
        .State(
            "Ring",
            new Clip(1.3f)
                .Move("Art", Motions.Slide(0, 0, 0, 60, Eases.Hump), length: 0.5f)
                .Move("Prop", Hammer, 0.1f, 0.5f)
                .At(0.5f, static item => item.Find<Burst>()?.Emit(40))
                .At(0.5f, Strike)
                .At(1.25f, Stop)
        )
        .State("Done")
        .AtEnd(from: "Ring", to: "Done");

    /// <summary>
    /// Cheers in a loop until the trigger "Stop", then bows once and rests in "Done". The trigger
    /// is not the method Stop below: no clip here calls that, so the end of the cheering is not
    /// told through BexoltAniStop.
    /// </summary>
    static readonly Controller Cheering = new Controller()
        .State("Cheer", new Clip(0.6f, loops: true).Move("Art", Motions.Slide(0, 0, 0, 26, Eases.Hump)).Move("Prop", Motions.Swing(20)))
        .State("Bow", new Clip(0.6f).Move("Art", Motions.Slide(0, 0, 0, -8, Eases.Hump)))
        .State("Done")
        .On("Stop", from: "Cheer", to: "Bow")
        .AtEnd(from: "Bow", to: "Done");

    /// <summary>
    /// Two layers run side by side. The first opens, stays, and leaves on "Stop"; that transition
    /// names no state to come from. "Over" keeps the item invisible after the fade. The layer
    /// "Metal" only tints the picture: a Color of 2 leads from "None" to "Green", which holds the
    /// colour In(2), and with 0 it stays in "None" without a tint. No transition leads from one
    /// colour to another.
    /// </summary>
    static readonly Controller Announcing = new Controller()
        .Parameter("Type")
        .Parameter("Color")
        .State("Open", new Clip(0.4f).Move(Motions.Pop(0.2f)).Move("Light", Motions.Scale(0.3f, 1)), static () => new EffectStateEnter())
        .State("Stay")
        .State("Leave", new Clip(0.3f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
        .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
        .AtEnd(from: "Open", to: "Stay")
        .On("Stop", to: "Leave")
        .AtEnd(from: "Leave", to: "Over")
        .Layer("Metal")
        .State("None")
        .State("Red", In(1))
        .State("Green", In(2))
        .State("Blue", In(3))
        .When("Color", Compare.Equal, 1, to: "Red", from: "None")
        .When("Color", Compare.Equal, 2, to: "Green", from: "None")
        .When("Color", Compare.Equal, 3, to: "Blue", from: "None");

    /// <summary>A frame closes around a beast. The goat master has none.</summary>
    static readonly Controller Framing = new Controller()
        .Parameter("Type")
        .State("Open")
        .State("Close", new Clip(0.45f).Move(Motions.Scale(1.9f, 1, Eases.Bounce)))
        .State("Closed")
        .When("Type", Compare.Greater, (int)BexoltHeroWheelSymbolRank.bexolt, to: "Close", from: "Open")
        .AtEnd(from: "Close", to: "Closed");

    /// <summary>
    /// "Fly" loops until the trigger "Landed", which AddEffects ties to the end of the movement. On
    /// landing the stream of sparks goes from 70 to 0, while the spark itself swells to double size
    /// for 0.12 seconds and then vanishes.
    /// </summary>
    static readonly Controller Flying = new Controller()
        .State(
            "Fly",
            new Clip(0.5f, loops: true).Move("Spark", Motions.Spin(360)).At<Burst>(0, static trail => trail.Stream(70)),
            static () => new EffectStateEnter()
        )
        .State("Landed", new Clip(0.12f).Move("Spark", Motions.Scale(1, 2)).At<Burst>(0, static trail => trail.Stream(0)), static () =>
            new EffectStateExit()
        )
        .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
        .On("Landed", from: "Fly", to: "Landed")
        .AtEnd(from: "Landed", to: "Over");

    public static BexoltHero_BexoltPlayer Build(SceneObject parent, float x, float y)
    {
        var root = parent.Child("Master").At(x, y, 150, 200);
        // Added before the figures, so it lies behind them, and it stands there whichever of them
        // is seen.
        root.Child("Anvil").At(74, -66).Draw(BexoltHeroLook.Anvil);
        // Sits on the parent of all figures, because the clip "Still" looks for it upwards with
        // FindUp. The calls of One in the initializer run first, so the figures exist before this
        // player is added.
        return root.Add(
            new BexoltHero_BexoltPlayer
            {
                _DefaultAnimator = One("Rest", Resting, isSeen: true),
                _RandomBexoltAnimator = One("Strike", Striking),
                _FightBexoltAnimator = One("Fight", Fighting),
                _SpecialBBexoltAnimator = One("One beast", Ringing),
                _SpecialCBexoltAnimator = One("One metal", Ringing),
                _SpecialDBexoltAnimator = One("Many", Ringing),
                _EndBexoltAnimator = [One("Glad", Cheering)],
                _SpecialEndBexoltAnimator = [One("Proud", Cheering)],
            }
        );

        // Makes one complete figure with its own art, hammer and sparks. All lie at the same place
        // under the root, and only the one with isSeen starts active.
        StateMachine One(string name, Controller controller, bool isSeen = false)
        {
            var item = root.Child(name).Fill();
            item.Child("Art").Fill().Draw(BexoltHeroLook.Master);
            item.Child("Prop").At(48, -8).Draw(Look.Emoji("🔨", 58));
            item.Child("Sparks").At(74, -46).Add(new Burst(BurstStyles.Sparks));
            // Must be on the figure itself, not on a child: Strike and Stop take it from there
            // with Get and do not check for null.
            item.Add(new BexoltHero_AnimatorEventPlayer());
            item.Active = isSeen;
            return item.Add(new StateMachine { Controller = controller });
        }
    }

    /// <summary>What has come, large, and the sparks that fly to their lamps.</summary>
    public static void AddEffects(SceneObject root)
    {
        // The last beast and the first metal have one number.
        BexoltHeroWinInfo[] metals =
            [.. Enumerable.Range(1, BexoltHeroSheet.Metals).Select(static kind => new BexoltHeroWinInfo(kind + 4, $"hero.metal{kind}"))],
            others =

            [
                new(0, "hero.few"),
                .. Enumerable.Range(1, BexoltHeroSheet.Beasts).Select(static kind => new BexoltHeroWinInfo(kind + 1, $"hero.beast{kind}")),
                new(8, "hero.many"),
                new(9, "hero.all"),
            ];
        // No names are given, only pictures, so what is shown comes from the cast and the pay.
        Effects.Add(root, "HeroWin", static item => Result(item, [], [.. Enumerable.Range(1, 5).Select(BexoltHeroLook.Cast)]));
        // Numbers are kind + 1 for beasts here and kind + 4 in the list for "HeroMetal". So 5 is
        // beast 4 in one and metal 1 in the other, and the two lists cannot be merged without new
        // numbers.
        Effects.Add(root, "HeroSpecial", item => Result(item, others, []));
        Effects.Add(root, "HeroMetal", item => Result(item, metals, []));
        Effects.Add(root, "HeroLamp", static item =>
        {
            LampEffects.Winner(item, BexoltHeroLook.Wide, BexoltHeroLook.High);
            var frame = item.Child("Metal").Fill(-3, -3, -3, -3).Add(new Image());
            // On the frame's own object, since the clip of Framing names no child: it shrinks the
            // frame from 1.9 times its size onto the lamp.
            frame.Owner.Add(new StateMachine { Controller = Framing });
            var lamp = frame.Owner.Add(
                new BexoltHero_WinItem { _Object = [.. Enumerable.Range(1, BexoltHeroSheet.Metals).Select(BexoltHeroLook.Frame)] }
            );
            // Items are used again, and without this the frame of an earlier win would be seen
            // until a new sprite comes.
            lamp._OnInit.To(frame, static image => image.Sprite = null);
            frame.Follow(lamp._OnSprite);
        });
        Effects.Add(root, "HeroSpark", static item =>
        {
            item.Add(new Burst(BurstStyles.Trail));
            item.Child("Spark").At(0, 0).Draw(BexoltHeroLook.Spark);
            var spark = item.PlayOnce(new DynamicEffect(), Flying);
            // The only way out of the looping "Fly"; without it the spark would go on spinning and
            // streaming at its goal.
            spark._OnMoveStop.To(spark, static s => s.Animator.Trigger("Landed"));
        });
    }

    /// <summary>
    /// Common build of the three large results. The picture spans -112 to 0 and the pay -3 to 127,
    /// side by side, while the words lie across the whole item. The events of the
    /// BexoltHero_WinItem decide which of them get content.
    /// </summary>
    static void Result(SceneObject item, BexoltHeroWinInfo[] names, Sprite[] pictures)
    {
        item.Size = new Vector2(250, 116);
        item.Glow("Light", 380, 230, Palette.Of(0xFF9A30));
        var picture = item.Child("Picture").At(-56, 0, 112, 112).Add(new Image { KeepsShape = true });
        var pays = item.Child("Pays").At(62, 0, 130, 80).Write("", Styles.Title.Sized(54));
        var words = item.Child("Words").Fill(12, 0, 12, 0).Write("", Styles.Title.Sized(40));
        item.PlayOnce(new AnimationEffect(), Announcing);
        // The names come in as wording keys and are turned into text here, on copies, so the lists
        // in AddEffects keep their keys.
        var win = item.Add(
            new BexoltHero_WinItem
            {
                _winInfos = [.. names.Select(static name => name with { _showText = Wording.Of(name._showText) })],
                _Object = pictures,
            }
        );
        // Clears all three parts, since a new result need not fill each of them and would else
        // show the rest of an earlier one.
        win._OnInit.To(() => (picture.Sprite, pays.Text, words.Text) = (null, "", ""));
        picture.Follow(win._OnSprite);
        // 12 gives "×12"; 0 or less leaves the place empty.
        win._OnPaysTable.To(pays, static (label, times) => label.Text = times > 0 ? $"×{times}" : "");
        win._OnWinText.To(words, static (label, text) => label.Text = text);
    }

    /// <summary>
    /// One stroke over a share from 0 to 1. The first 60 percent bring the hammer down, faster and
    /// faster because of the square, from 28 degrees to 28 - 78 = -50. The rest lifts it back to
    /// 28, so a loop closes without a jump. At a share of 0.3, down is 0.5 and the angle 28 - 19.5
    /// = 8.5. In the clip "Strike" of 0.5 seconds the hit falls at 0.3, just where Strike is
    /// called, so both must change together.
    /// </summary>
    static void Hammer(Pose pose, float share)
    {
        var down = share < 0.6f ? share / 0.6f : 1 - (share - 0.6f) / 0.4f;
        pose.Turn(28 - 78 * down * down);
        pose.Move(14 * down, -26 * down * down);
    }

    /// <summary>
    /// A clip without length from a colour to the same colour: the tint is there at once and holds.
    /// The metal is used directly as index into Metals, here 1 to 3. The colour is read once, when
    /// Announcing is initialized.
    /// </summary>
    static Clip In(int metal)
    {
        var color = (SKColorF)BexoltHeroLook.Metals[metal];
        return new Clip(0).Move("Picture", Motions.Color(color, color));
    }

    /// <summary>
    /// Sparks may be missing, the event player may not. In "Ring" these 14 come on top of the 40
    /// sent at the same moment.
    /// </summary>
    static void Strike(SceneObject item)
    {
        item.Find<Burst>()?.Emit(14);
        item.Get<BexoltHero_AnimatorEventPlayer>()!.OnStrike.Raise();
    }

    /// <summary>
    /// Called shortly before a clip is over, such as at 0.48 of 0.5 seconds in the "Out" of
    /// Striking, so the end is told while that state still plays.
    /// </summary>
    static void Stop(SceneObject item) => item.Get<BexoltHero_AnimatorEventPlayer>()!.BexoltAniStop();
}
