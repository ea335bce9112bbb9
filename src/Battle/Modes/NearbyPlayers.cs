namespace Skirmish.Battle;

/// <summary>Tracks the players near an entity that both camps want, and counts the time that they spend there.</summary>
public sealed class NearbyPlayers
{
    public const uint BothCamps = uint.MaxValue;

    private static readonly Predicate<Entity> IsPlayer = CheckIsPlayerEntity;

    /// <summary>The players who are in the area, including those who have just entered or left it.</summary>
    public List<EntityContactInfo> Contacts { get; } = [];

    /// <summary>The number of players of camp 1 and camp 2.</summary>
    public int[] Counts { get; } = new int[2];

    /// <summary>The only camp that has players in the area. 0 for none, <see cref="BothCamps"/> for both.</summary>
    public uint Camp => (Counts[0] > 0, Counts[1] > 0) switch
    {
        (true, true) => BothCamps,
        (true, false) => 1,
        (false, true) => 2,
        _ => 0,
    };

    public static bool CheckIsPlayerEntity(Entity entity) => entity is { Enabled: true, Unit: ComPlayerUnit };

    public void Clear()
    {
        Contacts.Clear();
        Counts[0] = Counts[1] = 0;
    }

    /// <summary>Must be called once per frame. Finds players whose body touches the circle around the entity.</summary>
    public void Update(Entity target, long radius) => Update(target, target.GameContext.CollisionMgr.GetObjectsIncircle(
        target.Transform2D.Pos, radius, (int)target.CampId, CampCheckType.All, (uint)PhysicsLayer.Unit, IsPlayer));

    /// <summary>Like <see cref="Update(Entity, long)"/>, but finds players whose center is inside the circle.</summary>
    public void UpdateCenters(Entity target, long radius) => Update(target, target.GameContext.CollisionMgr.GetObjectsPosIncircle(
        target.Transform2D.Pos, radius, (int)target.CampId, CampCheckType.All, (uint)PhysicsLayer.Unit, IsPlayer));

    /// <summary>True if the unit touches the circle. The unit does not have to be a player.</summary>
    public static bool IsNear(Entity target, long radius, Entity? unit)
    {
        if (unit == null)
            return false;

        var found = target.GameContext.CollisionMgr.GetObjectsIncircle<Entity>(
            target.Transform2D.Pos, radius, (int)target.CampId, CampCheckType.All, (uint)PhysicsLayer.Unit);
        var isNear = found.Contains(unit);
        found.RecycleToObjectPool();
        return isNear;
    }

    private void Update(Entity target, List<Entity> players)
    {
        EntityContactInfo.UpdateContactList(Contacts, players);
        players.RecycleToObjectPool();

        Counts[0] = Counts[1] = 0;
        foreach (var contact in Contacts)
        {
            if (contact.IsContact && contact.Entity.Value is { CampId: 1 or 2 } entity)
                Counts[entity.CampId - 1]++;
        }
        CountTime(target);
    }

    private void CountTime(Entity target)
    {
        var timeMs = target.GameContext.FrameSynchr.MsPerFrame;
        var contested = Camp == BothCamps;
        foreach (var contact in Contacts)
        {
            if (!contact.IsContact || contact.Entity.Value?.OwnerPlayer?.Stat is not { } stat)
                continue;

            stat.ModeStat.Area_StayTimeMs += timeMs;
            if (contested)
                stat.ModeStat.Area_FightTimeMs += timeMs;
            stat.EnsureMaxStat(Msg.CONDTYPE.AreaOccupy, (int)target.GameContext.Mode, stat.ModeStat.Area_StayTimeMs / 1000);
        }
    }
}
