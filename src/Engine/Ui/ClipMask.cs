namespace Engine2D;

/// <summary>What lies below its object is seen and touched only within the object's rectangle, as long as it is on.</summary>
public sealed class ClipMask : Component;
