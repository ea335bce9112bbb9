/*
 * Gives the unit a buff by polling a physics sensor. Entering Alive creates the sensor, each Alive
 * update turns its contacts into on or off, and leaving Alive removes both sensor and buff.
 * SetSoldierBuff is the shared switch, and HasSoliderBuff remembers its last value.
 */
namespace Skirmish.Battle;

/// <content>Some units have a buff while enemy soldiers are near.</content>
public partial class ComGameUnit
{
    private SimCollider? _soldierSensor;

    /// <summary>True while enemy soldiers are near and the unit has the buff.</summary>
    public bool HasSoliderBuff { get; private set; }

    protected virtual void RefreshSoldierBuff()
    {
        if (_soldierSensor != null)
            SetSoldierBuff(AreSoldiersNear(_soldierSensor));
    }

    protected void SetSoldierBuff(bool enable)
    {
        // The updates repeat the same value many times. This check keeps one AddBuff matched by
        // one RemoveBuff.
        if (enable == HasSoliderBuff)
            return;

        HasSoliderBuff = enable;
        if (enable)
            Entity.Buff.AddBuff(UnitMeta.SoldierBuffId, Entity.SkinId, Entity, 1, 0);
        else
            Entity.Buff.RemoveBuff(UnitMeta.SoldierBuffId, Entity);
    }

    private void StartSoldierSensor()
    {
        // A record with buff id 0 gets no sensor, so RefreshSoldierBuff then does nothing.
        if (UnitMeta.SoldierBuffId != 0)
            _soldierSensor = Entity.Physics2D!.AddSensor(
                UnitMeta.SoldierRadius, PhysicsLayer.Unit, CampCheckType.EnemyCamp, ignoreScale: true);
    }

    private void StopSoldierSensor()
    {
        Entity.Physics2D!.RemoveSensor(_soldierSensor);
        _soldierSensor = null;
        SetSoldierBuff(false);
    }

    private static bool AreSoldiersNear(SimCollider sensor)
    {
        foreach (var entity in sensor.GetContactObjects<Entity>())
        {
            if (GameCommon.Check(UnitTypeFlag.SoldierMonster, entity))
                return true;
        }

        return false;
    }
}
