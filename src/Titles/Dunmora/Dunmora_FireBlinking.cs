/// <summary>The fires on both sides of the cave.</summary>
public sealed class Dunmora_FireBlinking : FireBlinking;
