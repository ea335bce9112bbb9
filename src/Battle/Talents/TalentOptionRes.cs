namespace Skirmish.Battle;

/// <summary>A talent option. Its texts are identified by role, level and option.</summary>
public class TalentOptionRes
{
    [AssetPath("Icons/Skill", "svg")] public uint IconId;
    public string Name = "";
    public TalentTagType Tag = TalentTagType.Tag0;
    public string Desc = "";
    public string Desc2 = "";
    public TalentActionRes[] Acts = [];
    public TalentTaskRes Task = new();

    public static string GetLocalizadName(uint roleId, int lvl, int opt) => Texts.Get($"Talent_{roleId}_{lvl}_{opt}_Name");
    public static string GetLocalizadDesc(uint roleId, int lvl, int opt) => Texts.Get($"Talent_{roleId}_{lvl}_{opt}_Desc");
    public static string GetLocalizadDesc2(uint roleId, int lvl, int opt) => Texts.Get($"Talent_{roleId}_{lvl}_{opt}_Desc2");
}
