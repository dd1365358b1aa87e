/// <summary>Controls for choosing and for long contents.</summary>
public static partial class Kit
{
    /// <summary>All of it can be chosen, and looks so.</summary>
    public static Toggle Choosable(this SceneObject item, Sprite off, Sprite on, ToggleGroup? group = null, bool isOn = false)
    {
        // Both looks stretch over the whole item, so they follow its size; the toggle is handed
        // both, to show its state.
        var (offLook, onLook) = (item.Child("Off").Fill(), item.Child("On").Fill());
        offLook.Draw(off);
        onLook.Draw(on);
        return item.Add(
            new Toggle
            {
                OffLook = offLook,
                OnLook = onLook,
                Group = group,
                IsOn = isOn,
            }
        );
    }

    public static Toggle Switch(this SceneObject parent, float x, float y, bool isOn = false)
    {
        var item = parent.Child("Switch").At(x, y, 84, 42);
        var toggle = item.Choosable(Look.SwitchTrough(false), Look.SwitchTrough(true), isOn: isOn);
        var knob = item.Child("Knob").At(0, 0);
        knob.Draw(Look.Knob);
        // The toggle only holds the state; the knob reads it each frame and moves by itself. Its
        // Reach of 21 is measured for this width of 84, halfway from the middle to either end.
        knob.Add(new SwitchKnob { Switch = toggle });
        return toggle;
    }

    /// <summary>The switch's knob, for whoever slides it himself.</summary>
    public static SceneObject TakeKnob(this Toggle toggle)
    {
        // Searches hidden objects too, so the switch need not be on screen yet. The toggle must
        // come from Switch: one made by Choosable or Tabs has no such knob.
        var knob = toggle.Owner.Find<SwitchKnob>(hiddenToo: true)!;
        // Otherwise EachFrame would keep pulling the knob back to its resting place against
        // whoever slides it.
        knob.Enabled = false;
        return knob.Owner;
    }

    public static Slider Slider(this SceneObject parent, Tone tone, float x, float y, float width, float min = 0, float max = 1)
    {
        var item = parent.Child("Slider").At(x, y, width, 40);
        var trough = item.Child("Trough").At(0, 0, width, 16);
        trough.Draw(Look.BarTrough);
        var fill = trough.Child("Fill").Fill(2, 2, 2, 2).Draw(Look.BarFill(tone));
        fill.Fill = FillKind.FromLeft;
        // The way is 17 shorter at both ends, so that the knob does not hang over them: a slider
        // 200 wide leaves it 166.
        var knob = item.Child("Way").Fill(17, 0, 17, 0).Child("Knob").At(0, 0);
        knob.Draw(Look.Knob);
        return item.Add(
            new Slider
            {
                Min = min,
                Max = max,
                Fill = fill,
                Knob = knob,
            }
        );
    }

    /// <summary>Words, or texts of keys, side by side, of which one is chosen. The place is that of their left end.</summary>
    public static Toggle[] Tabs(this SceneObject parent, float x, float y, params string[] words)
    {
        var group = parent.TabRow(x, y);
        // The first word starts chosen. The width of 0 is only a start, as each tab grows to its
        // text.
        return [.. words.Select((word, i) => Tab(group.Owner.Child(word).At(0, 0, 0, 38), word, group, isOn: i == 0))];
    }

    /// <summary>Tabs for pages that the server names. The place is that of their left end.</summary>
    public static DynamicPageController ChangingTabs(this SceneObject parent, float x, float y, float width, Action<int> open)
    {
        var group = parent.TabRow(x, y);
        group.Owner.FitInto(width);
        // The pool hangs on the parent and not on the row, so the row's layout does not count it
        // as a tab.
        return group.Owner.Add(
            new DynamicPageController
            {
                _root = group.Owner,
                _pageIndexItemSample = parent.Child("Spare tabs").Add(new Pool { Template = "Tab", Build = Build }),
            }
        );

        void Build(SceneObject item)
        {
            // No tab starts chosen here, unlike in Tabs; that waits for the mark's selection. The
            // title is empty until the mark tells it.
            var (tab, mark) = (Tab(item.At(0, 0, 0, 38), "", group, isOn: false), item.Add(new PageIndexItem()));
            mark._OnTitle.To(item.FindAll<Label>(hiddenToo: true)[0], static (text, title) => text.Text = title);
            mark._OnSelect.To(tab, static (t, _) => t.IsOn = true);
            mark._OnSelect.To(open);
            // A click only asks the mark to select its page. Lighting the tab and calling open
            // both hang on _OnSelect, so a selection that comes from elsewhere does the same.
            tab.OnClick.To(mark, static m => m.SelectPage());
        }
    }

    /// <summary>A box whose rows run down, with a bar that shows how far. Rows are children of its content.</summary>
    public static ScrollView List(this SceneObject parent, float x, float y, float width, float height, float spacing = 8)
    {
        var box = parent.Child("List").At(x, y, width, height);
        box.Draw(Look.Well);
        // For a width of 300 the bar runs from 282 to 294 and the window from 10 to 278, which
        // leaves 4 between them.
        var groove = box.Child("Bar").Fill(width - 18, 12, 6, 12);
        var knob = groove.Child("Knob");
        knob.Draw(Look.ScrollKnob);
        var window = box.Child("Window").Fill(10, 6, 22, 6);
        // The 32 is the window's two side margins, 10 + 22, and must change with them. The height
        // starts at 0 and grows with the rows through FitsHeight.
        var content = window.Child("Content").At(0, 0, width - 32, 0);
        content.Add(
            new RowLayout
            {
                Upright = true,
                FitsHeight = true,
                FillsOtherSide = true,
                Spacing = new(0, spacing),
                Top = 4,
                Bottom = 4,
            }
        );
        return window.Add(new ScrollView { Content = content, DownBar = groove.Add(new Scrollbar { Knob = knob }) });
    }

    /// <summary>Lets a row that goes on beyond its ends darken there.</summary>
    public static void ShadeEnds(this ScrollView row)
    {
        var ends = row.Owner.Child("Ends").Fill();
        row.Owner.Add(
            new ScrollRectExpansion
            {
                CloudRootParent = row.Owner,
                ChildRoot = row.Content,
                LeftGate = 1,
                LeftBlackCloud = Shade(0),
                RightBlackCloud = Shade(1),
            }
        );

        // Side 0 is the left end and 1 the right. The anchors span the full height, so only the
        // width is given.
        Image Shade(int side)
        {
            var item = ends.Child("Shade");
            (item.AnchorMin, item.AnchorMax, item.Pivot) = (new(side, 0), new(side, 1), new(0, 0.5f));
            (item.AnchoredPosition, item.SizeDelta) = (Vector2.Zero, new(Look.EndShadeWidth, 0));
            // The picture is dark at its left. Turned over about its pivot, which lies on the
            // right edge, it is dark at the right and reaches inwards; with a pivot in the middle
            // half of it would stick out.
            item.LocalScale = new(side == 0 ? 1 : -1, 1, 1);
            var shade = item.Draw(Look.EndShade);
            shade.Alpha = 0;
            return shade;
        }
    }

    static ToggleGroup TabRow(this SceneObject parent, float x, float y)
    {
        var row = parent.Child("Tabs").At(x, y, 0, 38);
        // Holds the left end in place, so the row grows to the right as tabs widen it from 0.
        row.Pivot = new(0, 0.5f);
        row.Add(new RowLayout { FitsWidth = true, Spacing = new(12, 0) });
        return row.Add(new ToggleGroup());
    }

    static Toggle Tab(SceneObject item, string word, ToggleGroup group, bool isOn)
    {
        item.Add(
            new RowLayout
            {
                FitsWidth = true,
                Left = 22,
                Right = 22,
            }
        );
        var (off, on) = (item.Child("Off").Fill(), item.Child("On").Fill());
        off.Draw(Look.Tab(false));
        on.Draw(Look.Tab(true));
        // Both looks are as wide as the tab itself, so the layout must pass them over and measure
        // the text alone: a text of 80 gives 80 + 22 + 22 = 124.
        off.Add(new LayoutSize { Ignored = true });
        on.Add(new LayoutSize { Ignored = true });
        var text = item.Child("Text").At(0, 0, 0, 38);
        text.Write("", Styles.Text.Sized(20)).Say(word);
        text.Add(new Fitter { Width = true });
        return item.Add(
            new Toggle
            {
                OffLook = off,
                OnLook = on,
                Group = group,
                IsOn = isOn,
            }
        );
    }
}

/// <summary>Goes over to the side on which its switch stands.</summary>
public sealed class SwitchKnob : Component, IFrame
{
    /// <summary>From the middle to where it rests.</summary>
    public const float Reach = 21;

    float _place;

    public required Toggle Switch { get; init; }

    float Goal => Switch.IsOn ? Reach : -Reach;

    /// <summary>
    /// Goes there at once, so a switch that is already on does not slide when it appears.
    /// </summary>
    protected override void Shown() => Put(Goal);

    public void EachFrame()
    {
        if (_place == Goal)
            return;
        // Each frame takes off a share of the way that is left. At 1/60 second that is a third:
        // from -21 to 21 the 42 shrink to 28, and the knob stands at -7. From 0.05 seconds on the
        // share is capped at 1, so a slow frame lands on the goal and not beyond it.
        var left = (Goal - _place) * (1 - Math.Min(1, (float)Clock.RealDelta * 20));
        // The last 0.3 is skipped, so that the place equals the goal exactly and the check above
        // ends the movement.
        Put(Math.Abs(left) < 0.3f ? Goal : Goal - left);
    }

    void Put(float place)
    {
        _place = place;
        Owner.AnchoredPosition = new Vector2(place, 0);
    }
}
