namespace Skirmish.Battle;

/// <summary>A step of a running sequence that waits for the skill's button. While it waits, the button shows what it says.</summary>
public interface ISkillInputReceiver
{
    FcSkillInputMeta Meta { get; }
    string Name { get; }
    string Desc { get; }
    long Distance { get; }
    long Radius { get; }
    long Angle { get; }
    int CastCnt { get; }
    long Height { get; }

    void OnInput(SkillInput input);
}
