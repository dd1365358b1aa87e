/// <summary>Forgets listed records of the player's.</summary>
public sealed class DeletePlayerPrefsKey : Component
{
    public string[] targetKeys = [];

    public void DeleteTargetKeys()
    {
        foreach (var key in targetKeys)
            PlayerPrefsUtility.Delete(key);
    }
}
