namespace Skirmish.Battle;

/// <content>Creates offline battles.</content>
public partial class GameCreateInfo
{
    private const uint FirstGuideMap = 20001;
    private const uint SecondGuideBattle = 801;
    private const uint SurvivalMap = 1301;
    private const int SurvivalPlayers = 20;
    private const int DefaultAiLvl = 10;

    /// <summary>
    /// Creates a battle of the local player against bots. Battle id 0 and map id 0 select random ones, role id 0 allows any role. The
    /// dictionaries contain the skins to wear, by role id. For a battle without human players, set <c>IsComputer</c> of the first player.
    /// </summary>
    public static GameCreateInfo CreateSinglePlayer(
        uint battleId,
        uint mapId,
        int playerCnt,
        int agentLvl,
        uint forceAiRoleId = 0,
        uint forceRoleId = 0,
        uint ghostId = 0,
        IReadOnlyDictionary<uint, Msg.RoleData>? selfSkinDict = null,
        IReadOnlyDictionary<uint, Msg.RoleData>? otherSkinDict = null)
    {
        battleId = battleId == 0 ? RandomBattleId() : battleId;
        var info = CreateLocal(battleId, mapId == 0 ? PickMap(battleId) : mapId);

        var host = AddHost(info);
        host.AttackType = (int)WeaponAtkType.Auto;
        host.ValidRoles = ChooseRoles(forceRoleId, selfSkinDict, _ => 0);
        for (var n = 1; n < playerCnt; n++)
        {
            var player = AddComputer(info, BattleHost.Setup.RandomName());
            player.UserId = $"Computer{n}";
            player.ValidRoles = ChooseRoles(forceAiRoleId, otherSkinDict, RandomSkin);
        }

        foreach (var player in info.PlayerDatas)
        {
            // The first player's camp alternates with the battle id.
            player.CampId = GetCampIdByPlayerId(info.Mode, player.ID + (battleId & 1));
            player.AiLvl = agentLvl;
            player.GhostSkin = ghostId;
        }
        BattleHost.Setup.Equip(host);

        return info;
    }

    /// <summary>Creates the first battle of the tutorial, in which the player is alone.</summary>
    public static GameCreateInfo CreateGuideMap1()
    {
        var info = CreateLocal(RandomBattleId(), FirstGuideMap);
        info.ShowScenario = false;

        var host = AddHost(info);
        host.AttackType = BattleHost.Setup.Setting(Msg.SETTYPE.Attacktype);
        host.ValidRoles = [.. GameConfig.Instance.Guide.PlayerRoles.Select(role => new Msg.RoleData { Id = role })];
        return info;
    }

    /// <summary>Creates the second battle of the tutorial: three against three, with an advantage for the player.</summary>
    public static GameCreateInfo CreateGuideMap2()
    {
        var guide = GameConfig.Instance.Guide;
        var info = CreateLocal(SecondGuideBattle, guide.FailMapId);
        info.ShowScenario = false;

        var host = AddHost(info);
        host.ValidRoles = [new() { Id = guide.PlayerRoles[0] }];
        host.ExtraBuffs = [guide.SelfBuff];
        for (var i = 1; i <= 5; i++)
        {
            var isEnemy = i % 2 == 1;
            var role = guide.PlayerRoles[isEnemy ? 3 + i / 2 : i / 2];
            var player = AddComputer(info, ResMetaManager<EntityRes>.Instance.GetRes(role)?.LocalizedName ?? "");
            player.AiLvl = isEnemy ? guide.EnemyAiLevel : guide.FriendAiLevel;
            player.ValidRoles = [new() { Id = role }];
            if (isEnemy)
                player.ExtraBuffs = [guide.EnemyBuff];
        }

        return info;
    }

    /// <summary>Creates a battle in which every player is an enemy of all others.</summary>
    public static GameCreateInfo CreateSurvivalMap()
    {
        var info = CreateLocal(1, SurvivalMap);
        AddHost(info).UserName = BattleHost.Setup.RandomName();
        while (info.PlayerDatas.Count < SurvivalPlayers)
            AddComputer(info, BattleHost.Setup.RandomName());

        foreach (var player in info.PlayerDatas)
        {
            player.CampId = player.ID;
            player.ValidRoles = ChooseRoles(0, null, player.IsComputer ? RandomSkin : _ => 0);
        }
        BattleHost.Setup.Equip(info.PlayerDatas[0]);

        return info;
    }

    /// <summary>Always returns null, because match types other than those above have no offline battle.</summary>
    public static GameCreateInfo? CreateOffline() => null;

    public static uint GetCampIdByPlayerId(GameMode mode, uint id) => mode switch
    {
        GameMode.Survival => id,
        GameMode.Defense => 1,
        _ => 2 - (id & 1),
    };

    private static GameCreateInfo CreateLocal(uint battleId, uint mapId)
    {
        var info = new GameCreateInfo
        {
            BattleId = battleId,
            MapConfig = ResMetaManager<MapConfig>.Instance.GetRes(mapId)!,
            FrameSynchrType = typeof(LocalFrameSynchr),
            AllReady = true,
        };
        Tables.QueryValidRolesAtTime(DateTime.Now, info.ValidRoles);
        return info;
    }

    private static uint RandomBattleId() => (uint)EngineRandom.Default.NextInt(int.MaxValue);

    /// <summary>Returns 0 if there are no maps. No map has this id.</summary>
    private static uint PickMap(uint battleId) =>
        Tables.MapInfo.Datas is { Count: > 0 } maps ? maps[(int)(battleId % maps.Count)].Id : 0;

    private static BattlePlayerData AddHost(GameCreateInfo info)
    {
        var player = AddPlayer(info, BattleHost.Setup.UserName);
        player.UserId = BattleHost.Setup.UserId;
        return player;
    }

    private static BattlePlayerData AddComputer(GameCreateInfo info, string name)
    {
        var player = AddPlayer(info, name);
        player.IsComputer = true;
        return player;
    }

    private static BattlePlayerData AddPlayer(GameCreateInfo info, string name)
    {
        var id = (uint)info.PlayerDatas.Count + 1;
        var player = new BattlePlayerData
        {
            ID = id,
            CampId = GetCampIdByPlayerId(info.Mode, id),
            UserName = name,
            AiLvl = DefaultAiLvl,
        };
        info.PlayerDatas.Add(player);
        return player;
    }

    private static List<Msg.RoleData> ChooseRoles(
        uint forcedRole, IReadOnlyDictionary<uint, Msg.RoleData>? skins, Func<uint, uint> defaultSkin)
    {
        if (forcedRole != 0)
            return [skins?.GetValueOrDefault(forcedRole) ?? new() { Id = forcedRole }];

        return [.. Tables.Roles.Datas.Select(
            role => skins?.GetValueOrDefault(role.Id) ?? new() { Id = role.Id, SkinId = defaultSkin(role.Id) })];
    }

    private static uint RandomSkin(uint role)
    {
        var outfits = Tables.GetOutfits(role);
        return outfits[EngineRandom.Default.NextInt(outfits.Count)];
    }
}
