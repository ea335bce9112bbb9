namespace Skirmish.Client;

/// <content>The selected role: what it looks like, what it is good at, and its skills.</content>
public sealed partial class UIRoleChoose
{
    private const float BestRating = 10;

    public Label CharacterName;
    public Label CharacterType;

    /// <summary>The model stands here.</summary>
    public SceneNode CharacterNode;
    public Label TipsText;
    public UISkillIcon[] SkillIcons;

    // Ratings.
    public Slider AtkVal;
    public Slider LifeVal;
    public Slider AssistVal;
    public Slider ContorlVal;

    private SceneNode? _characterObj;

    [Control]
    private void OnClickRole()
    {
        if (_characterObj && _characterObj.Get<CharacterSpineCtrl>() is { } model)
            model.PlayMainAnim("idle_show", AnimMode.Once, AnimLayerMask.All, 0, 0);
    }

    private void RefreshCharacter()
    {
        DestroyNow(_characterObj);
        if (Tables.GetRoleInfo(_choosedRoleId) is not { } role || ResMetaManager<EntityRes>.Instance.GetRes(role.Id) is not { } entity)
            return;

        CharacterName.Text = entity.LocalizedName;
        CharacterType.Text = Texts.Get($"RoleType_{(int)role.Type}");
        TipsText.Text = ResPlayerUnit.GetLocalizedTips(role.Id);
        var model = SkinUtility.Find<SceneNode>(entity.PerformerRes.ResPath + "_show", Host?.GetValidRole(role.Id)?.SkinId ?? 0);
        _characterObj = ResourceManagerExt.LoadAndInstantiate(model, CharacterNode);
        OnClickRole();

        foreach (var meta in entity.ComMetas.Select(com => com.Meta))
        {
            if (meta is ResPlayerUnit unit)
                ShowRatings(unit);
            else if (meta is SkillResMeta skills)
                ShowSkills([.. skills.DefaultSkills]);
        }
    }

    private void ShowRatings(ResPlayerUnit unit)
    {
        AtkVal.Value = unit.AtkAttr / BestRating;
        LifeVal.Value = unit.LifeAttr / BestRating;
        AssistVal.Value = unit.AssAttr / BestRating;
        ContorlVal.Value = unit.CtrlAttr / BestRating;
    }

    private void ShowSkills(uint[] skills)
    {
        for (var i = 0; i < SkillIcons.Length; i++)
        {
            SkillIcons[i].SceneNode.SetActive(i < skills.Length);
            if (i < skills.Length)
                SkillIcons[i].Initialize(skills[i], i);
        }
    }
}
