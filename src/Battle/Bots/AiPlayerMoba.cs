namespace Skirmish.Battle;

/// <summary>
/// Stands a little ahead of the front of its lane. Does not attack units that are near soldiers of the bot's team, nor players near their
/// towers, unless they are much weaker.
/// </summary>
public class AiPlayerMoba : AiPlayerLane
{
    private const long ForwardFraction = FixedMath.One / 5;
    private const long TowerRange = 10 * FixedMath.One;

    private MobaModeContext Mode => (MobaModeContext)Context;

    protected override CampStateInfo[] CampStates => Mode.CampStates;

    protected override (Vector2d Pos, long Radius) GetLanePosition(SoldierLineInfo line, int index)
    {
        var enemy = CampStates[2 - Entity.CampId].Lines;
        var front = index < enemy.Count ? enemy[index].LineEndPos : line.LineEndPos;
        return (Vector2d.Lerp(line.LineEndPos, front, ForwardFraction), GetRadius());
    }

    protected override long GetRadius() =>
        (8 + (Entity.GetComponent<ComUpgrade>()?.Level ?? 0) / 3 + Level / 4) * FixedMath.One;

    protected override bool CheckShouldAttackTarget(Entity target)
    {
        if (target.Unit is not { HasSoliderBuff: false } unit)
            return false;

        return unit is not ComPlayerUnit || Health > 3 * unit.HpAttr.ValueRatio || !IsGuarded(target);
    }

    /// <summary>Items are worth a detour, even on other land.</summary>
    protected override void RefreshCollectionEntity() => SetCollection(FindItem(ScaledSearchRadius, null), factor: 10);

    private bool IsGuarded(Entity target)
    {
        var center = (Pos + target.Transform2D.Pos) / 2;
        for (var i = 0; i < Mode.TowerList.Count; i++)
        {
            if (Mode.TowerList[i] is { Unit.IsAlive: true } tower
                && tower.CampId == target.CampId
                && tower.Transform2D.Pos.SqrDistance(center) < FixedMath.FixSquare(TowerRange))
                return true;
        }
        return false;
    }
}
