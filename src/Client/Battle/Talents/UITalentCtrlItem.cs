using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// Tells what the player's role can do, and offers the talents of each level that it has reached. A point flies from the role to
/// its button when a level opens, and back when its talent is chosen.
/// </summary>
public sealed class UITalentCtrlItem : UIPlayerCtrlItem
{
    private const float FlyTime = 0.4f;

    public SceneNode Root;

    /// <summary>With the role's face. Hidden where skills are collected: there a role has none of its own.</summary>
    public SceneNode RoleInfoBtn;
    public Image RoleIcon;

    /// <summary>The player has not looked at this role yet.</summary>
    public SceneNode RoleDescRp;
    public SceneNode TalentItemRoot;

    /// <summary>As many options as can be offered.</summary>
    public UITalentOptionItem[] OptItems;
    public ClipPlayer NewTalentAnim;
    public SceneNode ObjPointFly;

    private ComTalent? _talent;
    private int _curShowLvl;

    // The levels whose points have flown. They trail the talents while points fly.
    private int _curValidLvl, _curChoosedLvl;
    private bool _isFlying;

    /// <summary>The middle of the role, on the plane of the screen.</summary>
    private Vector3 RolePoint => Canvas.ScreenCamera.ScreenToWorld(
        GameWorld.Instance.GameCamera.CtrlCamera.WorldToScreen(CtrlEntity!.Performer!.CenterPos));

    private string RedPoint => $"RoleDesc_{Player!.RoleId}";

    public override void HideForGuide() => RoleInfoBtn.SetActive(false);

    protected override void OnAwake() => Hide();

    protected override void OnInitializeContext() =>
        RoleInfoBtn.SetActive((_context!.ModeOption & GameModeOption.CollectSkill) == 0);

    protected override void OnInitializeCtrlEntity()
    {
        Root.SetActive(CtrlEntity == Player!.RoleEntity);
        RoleIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, Player.RoleId);
        AccountProfile.AddRedPoint(RedPoint);
        RoleDescRp.SetActive(AccountProfile.GetRedPointState(RedPoint) == RedPointState.New);

        _talent = CtrlEntity!.Talent;
        TalentItemRoot.SetActive(_talent != null && _talent.ChoosedLvl < _talent.ValidLvl);
        if (_talent == null)
            return;

        _curChoosedLvl = _talent.ChoosedLvl;
        _curValidLvl = _talent.ValidLvl;
        RefreshItems(_talent, _talent.ChoosedLvl + 1);
    }

    protected override void OnUninitializeCtrlEntity() => Hide();

    // The point stops with the screen, and flies anew when that is back.
    protected override void OnDisable()
    {
        _isFlying = false;
        ObjPointFly.SetActive(false);
    }

    protected override void OnLateUpdate()
    {
        if (_talent is not { } talent)
            return;

        if (talent.ChoosedLvl >= talent.ValidLvl)
            TalentItemRoot.SetActive(false);
        else if (_curShowLvl != talent.ChoosedLvl + 1)
            RefreshItems(talent, talent.ChoosedLvl + 1);

        if (_isFlying)
            return;
        if (_curChoosedLvl < talent.ChoosedLvl)
            StartRoutine(ShowPointFlyToRole(talent));
        else if (_curValidLvl < talent.ValidLvl)
            StartRoutine(ShowPointFlyToUI(talent));
    }

    [Control]
    private void OnClick()
    {
        AccountProfile.HandleRedPoint(RedPoint);
        RoleDescRp.SetActive(false);
        UIRoleDesc.Show();
    }

    private void RefreshItems(ComTalent talent, int level)
    {
        _curShowLvl = level;
        var options = talent.GetLvlOptionRes(level) ?? [];
        for (var i = 0; i < OptItems.Length; i++)
        {
            OptItems[i].SceneNode.SetActive(i < options.Length);
            if (i < options.Length)
                OptItems[i].InitTalentOption(Player!.RoleId, level, i, options[i]);
        }
    }

    private IEnumerator ShowPointFlyToRole(ComTalent talent)
    {
        _isFlying = true;
        for (; _curChoosedLvl < talent.ChoosedLvl; _curChoosedLvl++)
            yield return Fly(toRole: true);
        _isFlying = false;
    }

    private IEnumerator ShowPointFlyToUI(ComTalent talent)
    {
        _isFlying = true;
        for (; _curValidLvl < talent.ValidLvl; _curValidLvl++)
        {
            yield return Fly(toRole: false);
            if (TalentItemRoot.ActiveSelf || talent.ChoosedLvl >= talent.ValidLvl)
                continue;
            TalentItemRoot.SetActive(true);
            NewTalentAnim.Replay();
        }
        _isFlying = false;
    }

    /// <summary>In an arc and in real time. The role may walk on; its death ends the flight.</summary>
    private IEnumerator Fly(bool toRole)
    {
        var start = Clock.RealTime;
        var role = RolePoint;
        var button = RoleInfoBtn.Position;
        ObjPointFly.SetActive(true);
        for (var t = 0f; t < 1 && CtrlEntity?.Unit is not { IsAlive: false }; t = (float)(Clock.RealTime - start) / FlyTime)
        {
            role = toRole ? RolePoint : role;
            var (from, to) = toRole ? (button, role) : (role, button);
            var top = (from + to) / 2 + new Vector3(0, Math.Abs(from.Y - to.Y), 0);
            ObjPointFly.Position = Vector3.Lerp(Vector3.Lerp(from, top, t), Vector3.Lerp(top, to, t), t);
            yield return null;
        }
        ObjPointFly.SetActive(false);
    }

    private void Hide()
    {
        StopRoutines();
        (_talent, _isFlying) = (null, false);
        ObjPointFly.SetActive(false);
        Root.SetActive(false);
    }
}
