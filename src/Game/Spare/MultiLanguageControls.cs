/// <summary>Chooses between two keys.</summary>
public sealed class MultiLanguageControl : Component
{
    public string _PositiveKey = "",
        _NegtiveKey = "";
    public readonly StringEvent _OnFetch = new();

    /// <summary>
    /// Sends the key itself; finding the text for it is left to the listeners.
    /// </summary>
    public void InvokeString(bool result) => _OnFetch.Raise(result ? _PositiveKey : _NegtiveKey);
}

/// <summary>Puts the name of an all-of-a-kind win on its object.</summary>
public sealed class GameAllOfKindMultilanguageTransform : Component
{
    public readonly StringEvent _OnFetch = new();

    public void InvokeFetch(string key)
    {
        // An empty key means there is nothing to show, so it passes without a log entry.
        if (key.Length == 0)
            return;
        if (Wording.Keeper is not { } texts)
        {
            Debug.LogError("[WARRING] No SystemProxy in this scene.");
            return;
        }

        var text = texts.GetAllPlateMultiLanguageData(key);
        // A missing text is logged but still delivered, as an empty one.
        if (text.Length == 0)
            Debug.LogError($"All Plate is Not Found :  _Key : [{key}]");
        TextDelivery.Deliver(this, _OnFetch, text);
    }
}

/// <summary>Shows the pictures of the player's language.</summary>
public sealed class MultiLanguageObjControl : Component
{
    public readonly record struct KeyValuesPair(string _AssetName, Image? _image);

    public SpriteParameter? _spriteParameter;
    public KeyValuesPair[] _Target = [];
    public readonly SceneEvent _OnNext = new();

    /// <summary>
    /// The table must be set by now, or Fetch logs an error and shows nothing.
    /// </summary>
    protected override void Started() => Fetch();

    /// <summary>
    /// Only stores the table; call Fetch afterwards to change the pictures already shown.
    /// </summary>
    public void SetSpriteParameter(SpriteParameter data) => _spriteParameter = data;

    public void Fetch()
    {
        if (_spriteParameter is null)
        {
            Debug.LogErrorFormat("[ERROR]_spriteParameter is null, gameobj Name:{0}", Owner.Name);
            return;
        }

        // Pairs without a name are skipped, and those without an image are passed over before any
        // picture is looked up.
        foreach (var (name, image) in _Target)
            if (name.Length > 0)
                image?.Sprite = _spriteParameter.GetSpriteFromSpriteList(name);
        // Raised once after all pairs, even if none had a picture to set, but not when the table
        // is missing.
        _OnNext.Raise();
    }
}
