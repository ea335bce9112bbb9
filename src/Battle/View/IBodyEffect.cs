namespace Skirmish.Battle;

/// <summary>Something that shows on the middle of its entity while it is ready or at work.</summary>
public interface IBodyEffect
{
    Entity Entity { get; }
    uint SkinId { get; }
    string Path { get; }
    bool IsShown { get; }
}
