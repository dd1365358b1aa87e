/// <summary>Marks an object that others call.</summary>
public sealed class Callee : Component;
