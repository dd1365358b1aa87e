/// <summary>The templates of what activities show.</summary>
public sealed class GameActivityObjectPool : TemplatePool<GameActivityObjectPool>;
