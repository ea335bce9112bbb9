namespace Skirmish.Battle;

/// <summary>A skill that can be triggered by functions.</summary>
public interface ITriggerableSkill
{
    void Trigger(int cnt);
}
