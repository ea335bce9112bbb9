namespace Skirmish.Battle;

/// <summary>Collects the graphics and sounds that a battle will need, so that they are loaded in advance.</summary>
public interface IWarmup
{
    void Art(string path, uint skin, int copies);
    void Sound(string path, uint skin);
    void Performer(ResMetaPerformer res, uint skin);
    void SkillIcon(uint id);
    void BuffIcon(uint id);
}
