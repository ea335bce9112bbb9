namespace Skirmish.Battle;

public class ScoreAttrModifierMeta : DynMeta
{
    public CrystalAttrModifyInfo[] AttrModify = [];
}
