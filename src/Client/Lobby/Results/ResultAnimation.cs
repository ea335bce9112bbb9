using System.Collections;

namespace Skirmish.Client;

/// <summary>One part of the award screen after a battle. It animates a value from its state before the battle to the current one.</summary>
public abstract class ResultAnimation : Component
{
    /// <summary>Shows the state before the battle. Hides the node if this part does not apply to the battle: it is then skipped.</summary>
    public abstract void Prepare(BattleEvalData battle);

    /// <summary>The animation. It can be stopped at any point.</summary>
    public abstract IEnumerator Run();

    /// <summary>Shows the final state.</summary>
    public abstract void Finish();

    /// <summary>Opens popups, such as for a new level. The next part starts when they are closed.</summary>
    public virtual void Celebrate() { }
}
