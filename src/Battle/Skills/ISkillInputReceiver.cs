namespace Skirmish.Battle;

/// <summary>A clip that waits for input on the skill's button. Meanwhile the button shows the values of the clip.</summary>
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
