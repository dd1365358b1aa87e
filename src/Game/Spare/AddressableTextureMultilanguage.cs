/// <summary>Fetches a picture with words in it, in the player's language.</summary>
public sealed class AddressableTextureMultilanguage : AddressableLoad<Sprite>
{
    /// <summary>Without the language.</summary>
    public string _sourceName = "";
    public readonly SpriteEvent _OnSpEvent = new();

    /// <summary>
    /// Runs by itself at the start. Call it again after changing _sourceName, as nothing watches
    /// that field.
    /// </summary>
    public void DownloadTexture()
    {
        // Without the manager or the texts it ends silently: no load, no event and no later
        // attempt of its own.
        if (!MultilanguageManager.IsExist() || Wording.Keeper is not { } texts)
            return;
        // A source name "Title" and a language key "en" would ask for "Title_en".
        Begin($"{_sourceName}_{MultilanguageManager.Instance.GetLanguageServerKey(texts.DromelLanguage)}")
            .Then(load =>
            {
                if (load.Result is { } picture)
                    _OnSpEvent.Raise(picture);
                else
                    Debug.LogError("[LogError] DownloadError");
            });
    }

    protected override void Started() => DownloadTexture();
}
