namespace Skirmish.Battle;

/// <summary>A mode in which each camp has a base.</summary>
public interface IBaseInfoMonitor
{
    /// <summary>Null if the base no longer exists.</summary>
    Entity? GetCampBaseEntity(uint campId);
}
