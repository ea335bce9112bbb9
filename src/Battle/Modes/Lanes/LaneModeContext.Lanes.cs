namespace Skirmish.Battle;

/// <content>The state of each lane, and the assignment of bots to lanes.</content>
public abstract partial class LaneModeContext<TCfg>
{
    // A lane has the same id as its path, its first spawner and its first towers.
    private const uint FirstLane = 101;
    private const uint CampStep = 100;
    private const uint LaneStep = 10;

    private const long LaneRadius = 10 * FixedMath.One;
    private const int MinSoldierLead = 5;

    // The number of soldiers per spawner, starting with the oldest, that are considered for the front.
    private const int MaxFrontSoldiers = 3;

    /// <summary>The state of camp 1 and camp 2.</summary>
    public CampStateInfo[] CampStates { get; } = [new(), new()];

    public void RefreshSoldierLineInfo()
    {
        for (var camp = 1u; camp <= 2; camp++)
        {
            foreach (var line in StateOf(camp).Lines)
                RefreshFront(line);
            UpdateLanePlayers(camp);
        }

        var pairs = Math.Min(CampStates[0].Lines.Count, CampStates[1].Lines.Count);
        for (var i = 0; i < pairs; i++)
            RefreshNeeds(CampStates[0].Lines[i], CampStates[1].Lines[i]);

        for (var camp = 1u; camp <= 2; camp++)
            AssignPlayers(camp);
    }

    protected CampStateInfo StateOf(uint camp) => CampStates[camp - 1];

    /// <summary>Assigns all free players of the camp to one lane. Returns false if each player is assigned separately.</summary>
    protected virtual bool AssignTogether(uint camp) => false;

    protected Vector2d PosOf(BattlePlayer player) => player.RoleEntity is { Unit.IsAlive: true } role
        ? role.Transform2D.Pos
        : Map.GetBornPointCenter(player.CampId);

    private void FindLanes()
    {
        for (var camp = 1u; camp <= 2; camp++)
        {
            for (var id = FirstLane + (camp - 1) * CampStep; Map.GetGridPath(id) is { } path; id += LaneStep)
                StateOf(camp).Lines.Add(CreateLane(id, path));
        }
    }

    private SoldierLineInfo CreateLane(uint id, GridPathInfo path)
    {
        var line = new SoldierLineInfo { PathInfo = path };
        for (var i = id; Map.GetFixedSpawner(i) is { } spawner; i++)
            line.Spawners.Add(spawner);

        for (var i = id; Map.GetMapEntityList(i) is { Count: > 0 } towers; i++)
        {
            foreach (var tower in towers)
                line.Towers.Add(tower);
        }
        return line;
    }

    private static void RefreshFront(SoldierLineInfo line)
    {
        var front = new Front(line.PathInfo);
        line.Towers.Trim();
        if (line.Towers.Count > 0)
            front.Compare(line.Towers[^1]);

        line.SoliderCnt = 0;
        foreach (var spawner in line.Spawners)
        {
            var soldiers = spawner.EntList;
            soldiers.Trim();
            line.SoliderCnt += soldiers.Count;
            for (var i = 0; i < Math.Min(MaxFrontSoldiers, soldiers.Count); i++)
                front.Compare(soldiers[i]);
        }

        line.LineEndPos = front.Pos;
        line.Players.Clear();
        line.DestPlayers.Clear();
        line.NeedPlayerCnt = line.VisiblePlayerCnt = 0;
    }

    /// <summary>Finds the entity that is farthest along the path.</summary>
    private struct Front(GridPathInfo path)
    {
        private int _node;
        private long _distance;

        public Vector2d Pos { get; private set; } = path.NodeList.Count > 0 ? path.NodeList[0].Center : Vector2d.Zero;

        public void Compare(Entity? entity)
        {
            if (entity == null)
                return;

            var node = path.GetProperIndex(entity.Transform2D.Pos, out var distance);
            if (node > _node || (node == _node && distance < _distance))
                (_node, _distance, Pos) = (node, distance, entity.Transform2D.Pos);
        }
    }

    private void UpdateLanePlayers(uint camp)
    {
        var state = StateOf(camp);
        state.AvgLvl = 0;
        if (PlayerMgr.GetTeam(camp) is not { PlayerList: { Count: > 0 } players })
            return;

        state.FreePlayers.Clear();
        foreach (var player in players)
        {
            if (!player.IsCtrling)
                state.FreePlayers.Add(player);
            if (player.RoleEntity is not { } role)
                continue;

            state.AvgLvl += role.GetComponent<ComUpgrade>()?.Level ?? 0;
            if (role is { Unit.IsAlive: true } && role.Transform2D.Pos.Distance(Map.GetBornPointCenter(camp)) > LaneRadius)
                AddToNearestLane(state, player, role);
        }
        state.AvgLvl /= players.Count;
    }

    private void AddToNearestLane(CampStateInfo state, BattlePlayer player, Entity role)
    {
        var (nearest, best) = ((SoldierLineInfo?)null, FixedMath.FixSquare(LaneRadius));
        foreach (var line in state.Lines)
        {
            var distance = line.PathInfo.GetMinDist2(role.Transform2D.Pos);
            if (distance < best)
                (nearest, best) = (line, distance);
        }
        if (nearest == null)
            return;

        nearest.Players.Add(player);
        if (player.IsCtrling)
            nearest.DestPlayers.Add(player);
        if (role.Transform2D.Grid is { } grid && Map.GetViewField(GameCommon.OtherCamp(role.CampId)).Check(grid.X, grid.Y))
            nearest.VisiblePlayerCnt++;
    }

    /// <summary>
    /// A lane needs as many players as there are visible enemy players. It needs none if its soldiers clearly outnumber the enemy's.
    /// </summary>
    private static void RefreshNeeds(SoldierLineInfo a, SoldierLineInfo b)
    {
        a.NeedPlayerCnt = b.VisiblePlayerCnt;
        b.NeedPlayerCnt = a.VisiblePlayerCnt;
        if (a.SoliderCnt >= b.SoliderCnt + MinSoldierLead)
            a.NeedPlayerCnt = Math.Min(0, a.NeedPlayerCnt - 1);
        else if (b.SoliderCnt >= a.SoliderCnt + MinSoldierLead)
            b.NeedPlayerCnt = Math.Min(0, b.NeedPlayerCnt - 1);
    }

    private void AssignPlayers(uint camp)
    {
        var (free, lines) = (StateOf(camp).FreePlayers, StateOf(camp).Lines);
        while (free.Count > 0 && lines.Count > 0)
        {
            var choice = FindNearest(lines, free, static line => line.DestPlayers.Count < line.NeedPlayerCnt);
            if (choice.Line == null && AssignTogether(camp))
                return;

            if (choice.Line == null)
                choice = FindNearest(lines, free, static line => line.DestPlayers.Count == 0);
            if (choice.Line == null)
                choice = FindOuter(lines, free);

            choice.Line!.DestPlayers.Add(choice.Player!);
            free.Remove(choice.Player!);
        }
    }

    private (SoldierLineInfo? Line, BattlePlayer? Player) FindNearest(
        List<SoldierLineInfo> lines, List<BattlePlayer> players, Predicate<SoldierLineInfo> filter)
    {
        var (choice, best) = (((SoldierLineInfo?)null, (BattlePlayer?)null), long.MaxValue);
        foreach (var line in lines)
        {
            if (!filter(line))
                continue;

            foreach (var player in players)
            {
                var distance = line.LineEndPos.SqrDistance(PosOf(player));
                if (distance < best)
                    (choice, best) = ((line, player), distance);
            }
        }
        return choice;
    }

    /// <summary>Chooses the first or the last lane, depending on which one needs players more.</summary>
    private (SoldierLineInfo? Line, BattlePlayer? Player) FindOuter(List<SoldierLineInfo> lines, List<BattlePlayer> players)
    {
        var (choice, best) = (((SoldierLineInfo?)null, (BattlePlayer?)null), (Over: int.MaxValue, Distance: long.MaxValue));
        foreach (var player in players)
        {
            Compare(lines[0], player);
            Compare(lines[^1], player);
        }
        return choice;

        void Compare(SoldierLineInfo line, BattlePlayer player)
        {
            var value = (Over: line.DestPlayers.Count - line.NeedPlayerCnt, Distance: line.LineEndPos.SqrDistance(PosOf(player)));
            if (value.CompareTo(best) < 0)
                (choice, best) = ((line, player), value);
        }
    }
}
