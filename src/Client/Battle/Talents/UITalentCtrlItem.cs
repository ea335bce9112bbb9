using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// The button that opens the fighter's description, and the talents that can be chosen now. A point flies from the fighter to the button
/// when a talent level is unlocked, and back when a talent is chosen.
/// </summary>
public sealed class UITalentCtrlItem : UIPlayerCtrlItem
{
    private const float FlyTime = 0.4f;

    public SceneNode Root;

    /// <summary>Hidden in modes where skills are collected, because fighters have no skills of their own there.</summary>
    public SceneNode RoleInfoBtn;
    public Image RoleIcon;

    /// <summary>Shown until the player has opened the description of this fighter.</summary>
    public SceneNode RoleDescRp;
    public SceneNode TalentItemRoot;

    /// <summary>One for each option that can be offered at once.</summary>
    public UITalentOptionItem[] OptItems;
    public ClipPlayer NewTalentAnim;
    public SceneNode ObjPointFly;

    private ComTalent? _talent;
    private int _curShowLvl;

    // The levels whose animation has been played. They lag behind the levels of <c>_talent</c>.
    private int _curValidLvl, _curChoosedLvl;
    private bool _isFlying;

    /// <summary>The center of the fighter, projected to the plane of the user interface.</summary>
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

    // Stops the animation when the screen is hidden. It starts again when the screen is shown.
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

    /// <summary>Moves the point along an arc, in real time. Ends early if the fighter dies.</summary>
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
