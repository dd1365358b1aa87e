/// <summary>Shows the newest pictures of the player's own folders, where the system has no window to choose a file.</summary>
static class PictureShelf
{
    const int Columns = 4,
        Most = 8;
    const float Wide = 800,
        High = 540,
        Tile = 164;

    static readonly string[] Endings = [".png", ".jpg", ".jpeg", ".webp"];

    static readonly EnumerationOptions Quietly = new() { IgnoreInaccessible = true };

    static string Folder => Path.GetDirectoryName(World.Current.Device.PictureFolder)!;

    public static void Open(SceneObject scene, Action<string> chosen)
    {
        var dialog = Dialog.Build(scene, "choosePicture", Wide, High);
        dialog.AddClose();
        dialog.OnClose.To(dialog.Owner, static d => d.Destroy());
        var files = Newest();
        if (files.Length == 0)
            dialog
                .Panel.Child("None")
                .At(0, 0, Wide - 160, 120)
                .Write(Refusals.Format("profile.noPictures", Folder), Styles.Reading.Sized(20));
        foreach (var (place, file) in files.Index())
        {
            var tile = dialog
                .Panel.Child("Own picture")
                .At((place % Columns - (Columns - 1) / 2f) * (Tile + 12), 76 - place / Columns * (Tile + 12), Tile, Tile);
            tile.Draw(Look.Well);
            var picture = tile.Child("Photo").Fill(8, 8, 8, 8).Add(new Image { KeepsShape = true });
            Texture.Load(file, (int)Tile, texture =>
            {
                using (texture)
                    picture.Sprite = texture?.ToSprite() ?? Look.Emoji("❔", 60);
            });
            tile.Add(new Button())
                .OnClick.To(() =>
                {
                    dialog.Close();
                    chosen(file);
                });
        }

        dialog.Open();
    }

    /// <summary>Where pictures lie on most desktops, and those that the game has saved.</summary>
    static string[] Newest()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders =
        [
            Folder,
            World.Current.Device.PictureFolder,
            Environment.GetFolderPath(Environment.SpecialFolder.DesktopDirectory),
            Path.Combine(home, "Downloads"),
        ];
        return
        [
            .. folders
                .Distinct()
                .Where(Directory.Exists)
                .SelectMany(static folder => new DirectoryInfo(folder).EnumerateFiles("*", Quietly))
                .Where(static file => Endings.Contains(file.Extension.ToLowerInvariant()))
                .OrderByDescending(static file => file.LastWriteTimeUtc)
                .Take(Most)
                .Select(static file => file.FullName),
        ];
    }
}
