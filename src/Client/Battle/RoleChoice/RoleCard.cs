namespace Skirmish.Client;

/// <summary>Shows a fighter with its model, ratings and skills.</summary>
public sealed class RoleCard : Component
{
    private const float MaxRating = 10;
    private const string ShowAnim = "idle_show";

    public Label CharacterName;
    public Label CharacterType;

    /// <summary>Parent of the model.</summary>
    public SceneNode CharacterNode;
    public Label TipsText;
    public UISkillIcon[] SkillIcons;

    // Ratings from 0 to 1.
    [Optional] public Slider? AtkVal;
    [Optional] public Slider? LifeVal;
    [Optional] public Slider? AssistVal;
    [Optional] public Slider? ContorlVal;

    private SceneNode? _characterObj;

    /// <param name="entityId">The entity to display, because a battle may replace the role's default entity.</param>
    public void Show(uint roleId, uint entityId, uint skin)
    {
        DestroyNow(_characterObj);
        if (Tables.GetRoleInfo(roleId) is not { } role || ResMetaManager<EntityRes>.Instance.GetRes(entityId) is not { } entity)
            return;

        CharacterName.Text = role.Name;
        CharacterType.Text = Texts.Get($"RoleType_{(int)role.Type}");
        TipsText.Text = ResPlayerUnit.GetLocalizedTips(role.Id);
        _characterObj = Util.CreateRoleObj(entityId, skin, CharacterNode);
        OnClickRole();

        foreach (var meta in entity.ComMetas.Select(com => com.Meta))
        {
            if (meta is ResPlayerUnit unit)
                ShowRatings(unit);
            else if (meta is SkillResMeta skills)
                ShowSkills([.. skills.DefaultSkills]);
        }
    }

    /// <summary>Plays the model's animation, or ends it and its sounds if it is playing.</summary>
    [Control]
    private void OnClickRole()
    {
        if (!_characterObj || _characterObj.Get<CharacterSpineCtrl>() is not { } model)
            return;
        if (model.GetAnim(AnimLayer.Main)?.Animation.Name != model.GetRealAnimName(ShowAnim))
        {
            model.PlayMainAnim(ShowAnim);
            return;
        }
        model.StopAnim(ShowAnim, AnimLayer.Main);
        if (_characterObj.GetBelow<SpineAudioEventMonitor>() is { } sounds)
            sounds.StopAllAudio();
    }

    private void ShowRatings(ResPlayerUnit unit)
    {
        Show(AtkVal, unit.AtkAttr);
        Show(LifeVal, unit.LifeAttr);
        Show(AssistVal, unit.AssAttr);
        Show(ContorlVal, unit.CtrlAttr);

        static void Show(Slider? slider, float rating)
        {
            if (slider)
                slider.Value = rating / MaxRating;
        }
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
