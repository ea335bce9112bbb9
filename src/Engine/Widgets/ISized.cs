namespace Skirmish.Engine;

/// <summary>Something that knows how large it wants to be.</summary>
public interface ISized
{
    /// <param name="width">As wide as it may be; 0 where nothing bounds it.</param>
    Vector2 WantedSize(float width);
}
