/// <summary>What is to be read. A long text is written smaller, and one that is longer still can be scrolled.</summary>
public sealed class LongText : Component
{
    const float Edge = 13;

    public required ScrollView Pages { get; init; }

    public required Label Label { get; init; }

    /// <summary>Fills an object that has its place.</summary>
    public static LongText Build(SceneObject item, TextStyle style)
    {
        var text = item.Child("Window").Fill(Edge, 0, Edge, 0).Child("Body").At(0, 0, item.Size.X - 2 * Edge, 0).Write("", style);
        var groove = item.Child("Bar").Fill(item.Size.X - 10, 0, 0, 0);
        var knob = groove.Child("Knob");
        knob.Draw(Look.ScrollKnob);
        return item.Add(
            new LongText
            {
                Label = text,
                Pages = text.Owner.Parent!.Add(
                    new ScrollView { Content = text.Owner, DownBar = groove.Add(new Scrollbar { Knob = knob }) }
                ),
            }
        );
    }

    /// <summary>Begins anew only with other words.</summary>
    public void Show(string words)
    {
        var (wide, room) = (Owner.Size.X - 2 * Edge, Owner.Size.Y);
        Pages.DownBar!.Owner.Fill(Owner.Size.X - 10, 0, 0, 0);
        using var smallest = TextLayout.Create(words, Label.Style.Sized(Label.Style.Smallest), wide);
        Label.Owner.Size = new Vector2(wide, Math.Max(room, smallest.Size.Y + 1));
        if (Label.Text == words)
            return;
        Label.Text = words;
        Pages.DownPosition = 1;
    }
}
