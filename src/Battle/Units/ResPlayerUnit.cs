namespace Skirmish.Battle;

public class ResPlayerUnit : ResMetaGameUnit
{
    public string[] Tips = [];
    public AttrShowInfo[] ShowAttrs = [.. Enum.GetValues<AttrShowType>().Select(type => new AttrShowInfo { Type = type })];
    public int AtkAttr;
    public int LifeAttr;
    public int AssAttr;
    public int CtrlAttr;
    public int DifStar = 3;

    public static string GetLocalizedTips(uint roleId) => Texts.Get($"Entity_{roleId}_Tips");
}
