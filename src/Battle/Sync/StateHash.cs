namespace Skirmish.Battle;

/// <summary>A hash of the battle's state, to check whether several machines are in sync.</summary>
public static class StateHash
{
    public static ulong Of(GameContext context)
    {
        var hash = context.Random.CurrentSeed;
        foreach (var entity in context.EntityMgr.EntityList)
        {
            hash = Mix(hash, entity.ID);
            hash = Mix(hash, (ulong)entity.Transform2D.Pos.x);
            hash = Mix(hash, (ulong)entity.Transform2D.Pos.y);
            hash = Mix(hash, (ulong)entity.Transform2D.Angle);
            hash = Mix(hash, (ulong)entity.Attr.GetAttrValue(AttrType.Hp));
        }

        return hash;
    }

    private static ulong Mix(ulong hash, ulong value) => (hash ^ value) * 0x9E3779B97F4A7C15 + (hash >> 29);
}
