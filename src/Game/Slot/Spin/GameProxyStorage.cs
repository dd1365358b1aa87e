namespace SlotModule;

/// <summary>Recorded spins that are shown in place of the server's, so that developers can look at one show again and again.</summary>
public static class GameProxyStorage
{
    static Dictionary<string, object?>[] _allSpinSingleData = [];
    static int _allSpinIndex;

    /// <summary>The server is not asked for spins.</summary>
    public static bool isReproduceMode { get; private set; }

    /// <param name="path">Holds a list of whole replies, in the order of their play.</param>
    public static void SetAllSpinResultByAssetsRoot(string path)
    {
        isReproduceMode = true;
        try
        {
            SetAllSpinResultByString(File.ReadAllText(path));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"The file could not be read: {fault.Message}");
        }
    }

    public static void SetAllSpinResultByString(string text)
    {
        isReproduceMode = true;
        if (!JsonText.TryRead(text, out var value) || value is not List<object?> replies)
        {
            Debug.LogError("Recorded spins must be a JSON list of replies");
            return;
        }

        (_allSpinSingleData, _allSpinIndex) = ([.. replies.OfType<Dictionary<string, object?>>()], 0);
    }

    /// <summary>The next reply; nothing when all have been played.</summary>
    public static Dictionary<string, object?>? CallAllSpinData() => _allSpinIndex < _allSpinSingleData.Length ? _allSpinSingleData[_allSpinIndex++] : null;

    public static void CloseReproduceMode() => isReproduceMode = false;
}
