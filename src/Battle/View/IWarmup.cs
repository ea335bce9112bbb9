namespace Skirmish.Battle;

/// <summary>Takes the list of art and sounds that a battle will need.</summary>
public interface IWarmup
{
    void Art(string path, uint skin, int copies);
    void Sound(string path, uint skin);
    void Performer(ResMetaPerformer res, uint skin);
    void SkillIcon(uint id);
    void BuffIcon(uint id);
}
