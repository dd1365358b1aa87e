/// <summary>A button's title, and what happens when the player takes it.</summary>
public readonly record struct BonusSelectEvent(string indexTitle, SceneEvent indexEvent);
