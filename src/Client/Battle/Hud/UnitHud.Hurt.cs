namespace Skirmish.Client;

/// <content>The own hero's bar trembles at a hard hit.</content>
public sealed partial class UnitHud
{
    // Smaller hits, as parts of the unit's whole health, don't show.
    private const int HardHit = 40;

    private bool _playHurtAnim;

    public void OnSuffer(Entity? sufferEnt, Entity? atkEnt, ref AttackInfo atkInfo)
    {
        if (HpHurtAnim && sufferEnt?.Unit is { } unit && atkInfo.Damage >= unit.HpAttr.MaxValue / HardHit)
            HpHurtAnim.Replay();
        MarkFoe(atkEnt);
    }

    protected override void OnEnable()
    {
        if (_playHurtAnim)
            StandStill();
    }

    private void StandStill()
    {
        HpNode.LocalRotation = Quaternion.Identity;
        HpNode.LocalScale = Vector3.One;
    }
}
