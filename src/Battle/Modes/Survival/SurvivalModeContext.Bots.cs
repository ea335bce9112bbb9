namespace Skirmish.Battle;

/// <content>Rates positions and supplies for bots.</content>
public partial class SurvivalModeContext
{
    private const long MinAreaRadius = 2 * FixedMath.One;

    /// <summary>The distance to the edge of the safe area in percent: 0 at the edge and outside, 100 in the center.</summary>
    public int GetSafeFactor(Vector2d pos)
    {
        if (CurRadius <= MinAreaRadius)
            return 100;

        var distance = DistanceToCenter(pos);
        return distance > CurRadius ? 0 : (int)((CurRadius - distance) * 100 / CurRadius);
    }

    /// <summary>A supply box near the entity and near the next safe area.</summary>
    public Entity? FindSupply(Entity entity)
    {
        var land = entity.Transform2D.LandId;
        if (land == 0)
            return null;

        var (best, lowest) = ((Entity?)null, long.MaxValue);
        for (var i = 0; i < SupplyBoxList.Count; i++)
        {
            if (SupplyBoxList[i] is not { } box || box.Transform2D.LandId != land)
                continue;

            var pos = box.Transform2D.Pos;
            var cost = pos.FastDistance(DestCenter) / 2 + pos.FastDistance(entity.Transform2D.Pos);
            if (cost < lowest)
                (best, lowest) = (box, cost);
        }
        return best != null && DistanceToCenter(best.Transform2D.Pos) <= CurRadius * 13 / 10 ? best : null;
    }

    private long DistanceToCenter(Vector2d pos) => Math.Max(Math.Abs(pos.x - CurCenter.x), Math.Abs(pos.y - CurCenter.y));
}
