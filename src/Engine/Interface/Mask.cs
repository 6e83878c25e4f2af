namespace Engine;

/// <summary>Shows what hangs below its object only inside the object's rectangle, and keeps touches outside from it.</summary>
public sealed class Mask : Component;
