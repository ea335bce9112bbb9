namespace Skirmish.Client;

/// <content>Messages between players: emotes, signals, and markers on the map.</content>
public sealed partial class BattleView
{
    private const float SignalTime = 4;
    private const int MapMarkTimeMs = 3000;
    private const string MapMarkRes = "AbRes/Effects/5v5_vfx16_mapmark";

    // The event banner has icons for the first signals. All other signals share one.
    private const int FirstOtherSignal = 100, CommonSignalKind = 2;

    public void Expression(BattlePlayer player, int id)
    {
        // Ignore invalid ids, because other clients may send any number. Players can only show emotes that they own.
        if (GameStuff.IsCatchingUp || !player.ExpressionList.Contains((uint)id)
            || player.CtrlEntity?.Performer is not { IsVisable: true } performer
            || !GameStuff.CheckInCamera(performer.Pos))
            return;

        UIHud.Instance.AddExpression(player.CtrlEntity, (uint)id);
        AudioManager.Instance.PlaySound($"AbRes/Audio/Battle/expression_{id}", performer.Pos);
    }

    /// <summary>Shown only to the sender's side, or to spectators without a side.</summary>
    public void Signal(BattlePlayer player, int id)
    {
        if (GameStuff.IsCatchingUp || GameStuff.HostCamp != 0 && GameStuff.HostCamp != player.CampId)
            return;

        var text = UISignalCtrlItem.GetText(player.Context.Mode, id);
        if (text == "")
            return;

        if (player != GameStuff.HostPlayer)
            UIBattleEventTips.Show(player, text, id < FirstOtherSignal ? id - 1 : CommonSignalKind, SignalTime);
        ShowBubble(player, text);
        var modeSignal = $"{(int)player.Context.Mode}_{id}";
        PlaySignalSound(Package.Find("sounds/" + SoundOf(modeSignal)) != null ? modeSignal : id < 4 ? $"{id}" : "1");
    }

    /// <summary>Shown only to the sender's side and to spectators, and only in modes with a minimap.</summary>
    public void PosSignal(BattlePlayer player, int x, int y)
    {
        if (GameStuff.HostCamp != 0 && GameStuff.LockCamp != player.CampId || !UIBattle.ShownMiniMap)
            return;

        var center = new Vector2d(x * FixedMath.One + FixedMath.One / 2, y * FixedMath.One + FixedMath.One / 2);
        MapMark(center, MapMarkRes + "_mini", MapMarkTimeMs);
        AutoDestroyObject.Spawn(MapMarkRes, MapMarkTimeMs / 1000f, SceneUtility.LogicToScenePos(center));
        var text = Texts.Get("Signal_Minimap_1");
        if (player != GameStuff.LockPlayer)
            UIBattleEventTips.Show(player, text, 0, SignalTime);
        ShowBubble(player, text);
        PlaySignalSound("3");
    }

    public void MapMark(Vector2d pos, string path, int ms)
    {
        if (!GameStuff.IsCatchingUp && UIBattle.ShownMiniMap is { } map)
            map.AddTempRes(pos.ToVector2(), path, ms / 1000f);
    }

    public void MapIcon(Entity entity, string path, CampTypeMask camps)
    {
        if (UIBattle.ShownMiniMap is { } map
            && (camps == CampTypeMask.None || GameCommon.Check(camps, entity, GameStuff.HostEntity)))
            map.AddEntityIcon(SkinUtility.Find<SceneNode>(path, entity.SkinId), entity);
    }

    public void RoleRefused(BattlePlayer player)
    {
        if (player == GameStuff.HostPlayer && !GameStuff.IsCatchingUp)
            UIRoleChoose.OnRoleTaken();
    }

    private static void ShowBubble(BattlePlayer player, string text)
    {
        if (player.CtrlEntity is { } entity)
            UIHud.Instance.AddBubbleText(entity, text, SignalTime);
    }

    private static void PlaySignalSound(string signal) => AudioManager.Instance.PlaySound(SoundOf(signal));

    private static string SoundOf(string signal) => $"AbRes/Audio/Battle/{Localization.Instance.CurrentLanguage}/signal_{signal}";
}
