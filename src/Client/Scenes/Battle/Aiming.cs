using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle in which the fighter aims each of its skills and then its weapon, for two seconds each.</summary>
public sealed class Aiming : Showcase
{
    private const float SecondsEach = 2;

    private LocalBattle _battle = null!;
    private WeaponIndicator? _weapon;
    private int _shown = -1;

    protected override void OnCreate() => _battle = LocalBattle.Open(7, role: 11);

    protected override void OnLateUpdate()
    {
        if (!_battle.Running || GameStuff.HostEntity is not { Skill: { } skills, WeaponCtrl.CurrentWeapon: { } weapon })
            return;

        var slotIndex = (int)(Clock.Time / SecondsEach) % (skills.Slots.Count + 1);
        var (sin, cos) = MathF.SinCos((float)Clock.Time);
        var axis = new Vector2(cos, sin) * 0.8f;
        if (slotIndex != _shown)
            Begin(slotIndex, weapon);
        if (skills.GetSkillBySlot(slotIndex) is { } skill)
            GameWorld.Instance.SkillIndicator.AddIndicator(skill, axis);
        else if (_weapon)
            _weapon.UpdateWeapon(weapon, axis);
    }

    private void Begin(int slotIndex, Weapon weapon)
    {
        _shown = slotIndex;
        GameWorld.Instance.SkillIndicator.RemoveIndicator();
        if (_weapon)
            GameObjectPoolMgr.Recycle(_weapon.SceneNode);
        _weapon = null;
        if (GameStuff.HostEntity!.Skill!.GetSkillBySlot(slotIndex) == null)
            _weapon = GameObjectPoolMgr.Alloc(weapon.IndicatorResPath) is { } node ? node.Get<WeaponIndicator>() : null;
    }
}
