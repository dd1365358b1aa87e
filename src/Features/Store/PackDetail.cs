/// <summary>A small window for one pack: all that is said of it, below a picture where it has one.</summary>
sealed class PackDetail : Component
{
    public required Dialog Dialog { get; init; }

    Label _words = null!;
    Image _picture = null!;
    Action<string> _fetch = null!;

    public static PackDetail Build(SceneObject page)
    {
        PackDetail detail = null!;
        var dialog = Dialog.Build(page.FindUp<Dialog>()!.Owner.Parent!, "store.more", 520, 540, d => detail.Fill(d));
        return detail = dialog.Owner.Add(new PackDetail { Dialog = dialog });
    }

    public void Open(string words)
    {
        Begin();
        _words.Text = words;
    }

    public void Show(string address)
    {
        Begin();
        _picture.Owner.Active = true;
        _fetch(address);
    }

    /// <summary>Words or picture: either may come first, or alone.</summary>
    void Begin()
    {
        if (Dialog.Owner.Active)
            return;
        Dialog.Open();
        (_words.Text, _picture.Owner.Active) = ("", false);
    }

    void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var photo = dialog.Panel.Child("Photo").At(0, 42, 216, 232);
        photo.Add(new Group { Clips = true, Rounding = 18 });
        _picture = photo.Add(new Image());
        _fetch = NewsLook.Fetch(_picture, picture => _picture.Sprite = picture);
        _words = dialog.Panel.Child("Words").At(0, -154, 440, 140).Write("", Styles.Reading.Sized(19));
    }
}
