namespace Skirmish.Battle;

[Resource("Metas/SkillRes", ".json", false, ResStorageType.Resources)]
public class SkillRes : KindRes<Skill>
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public string Desc2 = "";
    public SkillType St;
    public int Lvl;
    [AssetPath("Icons/Skill", "svg")] public uint IconId;
    [Range(0, 600_000)] public int CdMs;
    public int MaxStoreCount = 1;
    public long DamageCumulationRatio;
    public long RecoverCumulationRatio;
    public TargetFilterRes[] CastFilter = [];
    public SkillUsage Usg = SkillUsage.Attack;
    public SkillFlag Flag;
    public DisplayFlag DisPlayFlag;
    public SkillEntityRes[] Ents = [];
    public string Audio = "";
    public AnimPlayInfo Anim = new();
    public string IndicatorResPath = "";
    public long AiCastProb = 100_000;
    public long AiCastDistRatio = 750_000;
    public PhysicsLayer BlockMask;
    public UnitSelectionPriorty Sri;
    public TargetFilterRes[] TgtFilter = [];

    /// <summary>The id that all levels of a skill share. Each level has a record of its own.</summary>
    public uint BaseId => IconId != 0 ? IconId : ResId;

    public string LocalizadName => Texts.Get($"Skill_{ResId}_Name");
    public string LocalizadDesc => Texts.Get($"Skill_{ResId}_Desc");
    public string LocalizadDesc2 => Texts.Get($"Skill_{ResId}_Desc2");

    public bool IsOfType(SkillTypeMask types) => ((int)types & 1 << (int)St) != 0;
}
