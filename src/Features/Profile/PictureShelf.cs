/// <summary>What a player can choose his picture from: faces of the house, and pictures of his own.</summary>
static class PictureShelf
{
    /// <summary>
    /// Eight tiles of 82 with gaps of 6 take 698 of the dialog's 800.
    /// </summary>
    const int FacesInRow = 8;
    /// <summary>
    /// FaceSide is the size at which a face is drawn and handed on, FaceTile the size at which it
    /// is shown.
    /// </summary>
    const float FaceSide = 128,
        FaceTile = 82;

    /// <summary>
    /// Most fills exactly two rows of four. A third row would be centred at 76 - 2 * 176 = -276,
    /// beyond the panel's lower edge at -270.
    /// </summary>
    const int Columns = 4,
        Most = 8;
    const float Wide = 800,
        High = 540,
        Tile = 164;

    /// <summary>
    /// In small letters and with the dot, as Newest compares them with the lowered extension of
    /// each file.
    /// </summary>
    static readonly string[] Endings = [".png", ".jpg", ".jpeg", ".webp"];

    /// <summary>
    /// Passes over what may not be read instead of throwing. By the defaults of EnumerationOptions,
    /// hidden and system files are left out and subfolders are not entered.
    /// </summary>
    static readonly EnumerationOptions Quietly = new() { IgnoreInaccessible = true };

    /// <summary>
    /// The folder around the one where the game saves its pictures. PictureFolder must not be a
    /// root, for which GetDirectoryName gives null.
    /// </summary>
    static string Folder => Path.GetDirectoryName(World.Current.Device.PictureFolder)!;

    /// <param name="chosen">Gets a picture that is gone soon after.</param>
    /// <param name="own">He would rather have one of his own.</param>
    public static void OpenFaces(SceneObject scene, Action<Texture> chosen, Action own)
    {
        var dialog = Dialog.Build(scene, "choosePicture", Wide, High);
        dialog.AddClose();
        // Every opening builds a new dialog, so a closed one has to be destroyed or it would stay
        // in the scene.
        dialog.OnClose.To(dialog.Owner, static d => d.Destroy());
        foreach (var (place, pet) in Zelk.Sheets.Pets.All.Index())
        {
            var (face, tile) = (FaceOf(pet), dialog.Panel.Child(pet.Name));
            // Centres the columns on the panel: places 0 to 7 run from x = -308 to 308 in steps of
            // 88. The division is of whole numbers, so place 8 starts the next row at y = 108 - 92
            // = 16.
            tile.At(
                (place % FacesInRow - (FacesInRow - 1) / 2f) * (FaceTile + 6),
                108 - place / FacesInRow * (FaceTile + 10),
                FaceTile,
                FaceTile
            );
            tile.Add(new Group { Clips = true, Rounding = FaceTile / 2 });
            tile.Child("Face").Fill().Draw(face);
            tile.Add(new Button())
                .OnClick.To(() =>
                {
                    dialog.Close();
                    // Disposed as soon as chosen returns, so the receiver has to finish with it,
                    // or copy it, within the call.
                    using var picture = Texture.From(face.Image);
                    chosen(picture);
                });
        }

        dialog
            .Panel.Button("profile.ownPicture", Tone.Indigo, 0, -High / 2 + 74, 320, 56)
            .OnClick.To(() =>
            {
                dialog.Close();
                own();
            });
        dialog.Open();
    }

    /// <summary>Shows the newest pictures of the player's own folders, where the system has no window to choose a file.</summary>
    public static void OpenOwn(SceneObject scene, Action<string> chosen)
    {
        var dialog = Dialog.Build(scene, "choosePicture", Wide, High);
        dialog.AddClose();
        dialog.OnClose.To(dialog.Owner, static d => d.Destroy());
        var files = Newest();
        if (files.Length == 0)
            dialog
                .Panel.Child("None")
                .At(0, 0, Wide - 160, 120)
                .Write(Wording.Format("profile.noPictures", Folder), Styles.Reading.Sized(20));
        foreach (var (place, file) in files.Index())
        {
            // Places 0 to 3 run from x = -264 to 264 at y = 76, and places 4 to 7 stand below them
            // at y = -100.
            var tile = dialog
                .Panel.Child("Own picture")
                .At((place % Columns - (Columns - 1) / 2f) * (Tile + 12), 76 - place / Columns * (Tile + 12), Tile, Tile);
            tile.Draw(Look.Well);
            var picture = tile.Child("Photo").Fill(8, 8, 8, 8).Add(new Image { KeepsShape = true });
            Texture.Load(file, (int)Tile, texture =>
            {
                // The texture is null where the file gave no picture, and then a question mark is
                // shown; using accepts null.
                using (texture)
                    picture.Sprite = texture?.ToSprite() ?? Look.Emoji("❔", 60);
            });
            tile.Add(new Button())
                .OnClick.To(() =>
                {
                    dialog.Close();
                    // Hands on the full path, not a texture as OpenFaces does, so loading the
                    // picture is left to the receiver.
                    chosen(file);
                });
        }

        dialog.Open();
    }

    static Sprite FaceOf(Zelk.Sheets.Pet pet) => Look.Get($"face {pet.Id}", () => new Sprite(FaceSide, FaceSide, canvas =>
            {
                var ground = NestLook.ColorOf(pet.Element);
                canvas.FillDown(SkiaSharp.SKRect.Create(FaceSide, FaceSide), 0, ground.Lighter(0.5f), ground);
                using var paint = new SkiaSharp.SKPaint();
                // The portrait is drawn larger than the canvas of 128: it reaches to 167 on the
                // right and 160 below, so its edges are cut off.
                PetLook.Portrait(pet).Draw(canvas, SkiaSharp.SKRect.Create(-8, 4, 175, 156), paint);
            }));

    /// <summary>Where pictures lie on most desktops, and those that the game has saved.</summary>
    static string[] Newest()
    {
        // "Downloads" is joined to the home folder by hand, because SpecialFolder has no entry for
        // it.
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders =
        [
            Folder,
            World.Current.Device.PictureFolder,
            Environment.GetFolderPath(Environment.SpecialFolder.DesktopDirectory),
            Path.Combine(home, "Downloads"),
        ];
        // Distinct keeps a folder that is named twice from showing its files twice, and the check
        // for existence must precede the listing, which throws for a missing folder. Files are
        // sorted across all folders together, so one folder may fill every place.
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
