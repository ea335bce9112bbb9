namespace Skirmish.Battle;

/// <content>Battles of the server, replays and battles of this machine alone.</content>
public partial class GameCreateInfo
{
    public static GameCreateInfo Create(Msg.CSRspPvpLogin pvpInfo) => throw new NotSupportedException("GameCreateInfo.Create");
    public static GameCreateInfo Create(string dir, string hostPlayerId, Msg.CSDTPvpVideoBase pvpInfo) => throw new NotSupportedException("GameCreateInfo.Create");

    /// <summary>The local player against computer players. The dictionaries give the skins of each role.</summary>
    public static GameCreateInfo CreateSinglePlayer(
        uint battleId,
        uint mapId,
        int playerCnt,
        int agentLvl,
        uint forceAiRoleId,
        uint forceRoleId,
        uint ghostId,
        Dictionary<uint, List<Msg.SkinData>> selfSkinDict,
        Dictionary<uint, List<Msg.SkinData>> otherSkinDict) => throw new NotSupportedException("GameCreateInfo.CreateSinglePlayer");

    public static GameCreateInfo CreateGuideMap1() => throw new NotSupportedException("GameCreateInfo.CreateGuideMap1");
    public static GameCreateInfo CreateGuideMap2() => throw new NotSupportedException("GameCreateInfo.CreateGuideMap2");
    public static GameCreateInfo CreateSurvivalMap() => throw new NotSupportedException("GameCreateInfo.CreateSurvivalMap");

    /// <summary>There is no offline battle behind the other match buttons.</summary>
    public static GameCreateInfo? CreateOffline() => null;

    public static void GeneratePvpRoles(GameCreateInfo info, string hostPlayerId, IReadOnlyList<Msg.PvpPlayerData> pvpPlayerDatas) => throw new NotSupportedException("GameCreateInfo.GeneratePvpRoles");
    public static uint GetCampIdByPlayerId(GameMode mode, uint id) => throw new NotSupportedException("GameCreateInfo.GetCampIdByPlayerId");
}
