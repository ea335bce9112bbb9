namespace Skirmish.Battle;

/// <summary>A skill that functions can fire from outside.</summary>
public interface ITriggerableSkill
{
    void Trigger(int cnt);
}
