/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class PetSystemBagProxy
{
    public string JsonPet = "",
        JsonBreak = "";

    /// <summary>For developers: does as if the server had answered with <see cref="JsonPet"/> or <see cref="JsonBreak"/>.</summary>
    public void TestCallPetApi() => _analyzeApiBagData(Read(JsonPet));

    public void TestBreakDownApi() => TakeMana(Read(JsonBreak));

    /// <summary>Eggs and boxes lie in the bag like pets, and what was broken down comes with the new bag.</summary>
    public void TestCallEggApi() { }

    public void TestCallBoxApi() { }

    public void TestBreakDownUpdateApi() { }

    static Dictionary<string, object?> Read(string reply) =>
        JsonText.TryRead(reply, out var read) && read is Dictionary<string, object?> map ? map : [];
}
