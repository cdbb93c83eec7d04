namespace Fernway.Save;

/// <summary>How large the maps are, which only the field knows. A load asks it whether the saved leader stands on the saved map.</summary>
public interface IMapSizes
{
    /// <summary>In chips; null when the map cannot be read, which its own load will tell.</summary>
    (int Width, int Height)? Of(string map);
}
