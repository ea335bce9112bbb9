using System.Collections;

namespace Skirmish.Client;

/// <summary>A part of what a battle brought. It moves from how it was before to how it is now.</summary>
public abstract class BattleShow : Component
{
    /// <summary>As it was before. What doesn't concern this battle hides itself, and is left out.</summary>
    public abstract void Prepare(BattleEvalData battle);

    /// <summary>A routine that may be stopped anywhere.</summary>
    public abstract IEnumerator Run();

    /// <summary>As it is now.</summary>
    public abstract void Finish();

    /// <summary>Opens popups about it, such as a new level. The next part waits until they are closed.</summary>
    public virtual void Celebrate() { }
}
