using System.Text.Json.Nodes;

namespace Skirmish.Client;

/// <summary>Lets the player rate the map once.</summary>
public sealed class MapOpinion : Component
{
    public Button BtnEvaLike;
    public Button BtnEvaSick;
    public string AudioEva = "AbRes/Audio/UI/click";

    private BattleEvalData? _battle;

    public void Show(BattleEvalData battle) => _battle = battle;

    [Control]
    private void OnClickEva(bool like)
    {
        BtnEvaLike.Interactable = BtnEvaSick.Interactable = false;
        AudioManager.Instance.PlaySound(AudioEva);
        UIPopupTips.ShowLocalized(like ? "MapEva_Good_01" : $"MapEva_Bad_0{Random.Shared.Next(1, 3)}");
        if (_battle != null)
            StatisticHost.RecordCustom("MapEva", Describe(_battle, like));
    }

    private static JsonObject Describe(BattleEvalData battle, bool like)
    {
        var (result, record) = (battle.Result, new JsonObject());
        if (ResMetaManager<MapConfig>.Instance.GetRes(result.MapId) is { } map)
            record["mapType"] = (int)map.Mode;
        record["mapId"] = result.MapId;
        record["pvpId"] = result.PvpId;
        record["startPlayerNum"] = result.CampResult.Camp.SelectMany(camp => camp.PlayerStat).Count(stat => !stat.IsRobot);
        record["result"] = (int)battle.SelfTeam.WinType;
        record["eva"] = like ? 1 : -1;
        record["mode"] = (int)result.Mode;
        return record;
    }
}
