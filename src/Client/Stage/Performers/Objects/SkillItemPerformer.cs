namespace Skirmish.Client;

/// <summary>A skill on the ground that players can pick up.</summary>
public sealed class SkillItemPerformer : EntityPerformer
{
    public SpriteRenderer Spr;
    [Optional] public SceneNode? NormalSkillObj;
    [Optional] public SceneNode? UltimateSkillObj;

    /// <summary>One node per level, starting with level 1.</summary>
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
