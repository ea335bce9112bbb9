namespace Skirmish.Client;

/// <content>Shakes the health bar of the local player's fighter when it is hit hard.</content>
public sealed partial class UnitHud
{
    // Hits for less than 1/40 of the maximum health do not shake the bar.
    private const int HardHitDivisor = 40;

    private bool _playHurtAnim;

    public void OnSuffer(Entity? sufferEnt, Entity? atkEnt, ref AttackInfo atkInfo)
    {
        if (HpHurtAnim && sufferEnt?.Unit is { } unit && atkInfo.Damage >= unit.HpAttr.MaxValue / HardHitDivisor)
            HpHurtAnim.Replay();
        MarkAttacker(atkEnt);
    }

    protected override void OnEnable()
    {
        if (_playHurtAnim)
            ResetHurtAnim();
    }

    private void ResetHurtAnim()
    {
        HpNode.LocalRotation = Quaternion.Identity;
        HpNode.LocalScale = Vector3.One;
    }
}
