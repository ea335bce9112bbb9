namespace Skirmish.Battle;

/// <summary>An effect at the centre of an entity's body, shown while a skill or charm is ready or active.</summary>
public interface IBodyEffect
{
    Entity Entity { get; }
    uint SkinId { get; }
    string Path { get; }
    bool IsShown { get; }
}
