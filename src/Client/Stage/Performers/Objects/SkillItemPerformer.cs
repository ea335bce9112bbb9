namespace Skirmish.Client;

/// <summary>A skill that lies on the ground for whoever takes it.</summary>
public sealed class SkillItemPerformer : EntityPerformer
{
    public SpriteRenderer Spr;
    [Optional] public SceneNode? NormalSkillObj;
    [Optional] public SceneNode? UltimateSkillObj;

    /// <summary>For the levels from 1 on.</summary>
    [Optional] public SceneNode?[] LvlNodes = [];

    protected override void OnInitialize()
    {
        if (_entity.GetComponent<ComSkillItem>() is not { SkillRes: { } res } item)
            return;

        LvlNodes.ShowOnly(res.Lvl - 1);
        Spr.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, res.IconId == 0 ? res.ResId : res.IconId);
        if (NormalSkillObj)
            NormalSkillObj.SetActive(!item.IsUltimate);
        if (UltimateSkillObj)
            UltimateSkillObj.SetActive(item.IsUltimate);
    }
}
