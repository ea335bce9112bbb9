namespace Skirmish.Battle;

/// <summary>A battle in which each camp has a base.</summary>
public interface IBaseInfoMonitor
{
    /// <summary>None once it is gone.</summary>
    Entity? GetCampBaseEntity(uint campId);
}
