/*
 * Routes a battle message to the bubble, banner, floating text or tip that suits its kind. Text
 * looks up the key in the language tables and converts the time to seconds; ShowFlyTips also fills
 * in a name and picks a style.
 */
namespace Skirmish.Client;

/// <content>Displays the messages of a battle.</content>
public sealed partial class BattleView
{
    public void Text(TextKind kind, string key, Entity? about, int ms)
    {
        if (GameStuff.IsCatchingUp)
            return;

        var seconds = ms / 1000f;
        switch (kind)
        {
            // Without an entity the guard fails and the message goes to the default case, so it's
            // still shown.
            case TextKind.OverEntity when about != null:
                UIHud.Instance.AddBubbleText(about, Texts.Get(key), seconds);
                break;
            case TextKind.Banner:
                UIBattleEventTips2.Show(about?.CampId ?? 0, Texts.Get(key), seconds);
                break;
            case TextKind.OwnState:
                // The null check matters: with no host entity, null would equal null and Performer
                // would fail. States of other entities are dropped.
                if (about != null && about == GameStuff.HostEntity)
                    FloatText.Begin(Texts.Get(key), Color.White, null, about.Performer!.Pos);
                break;
            case TextKind.FlyTips:
                ShowFlyTips(key, about, seconds);
                break;
            default:
                UIBattleEventTips.Show(about?.OwnerPlayer, Texts.Get(key), hideTime: seconds);
                break;
        }
    }

    /// <summary>Inserts the name of the entity's player, or else of its side.</summary>
    private static void ShowFlyTips(string key, Entity? entity, float seconds)
    {
        if (entity == null)
        {
            UIBattleFlyTips.Show(Texts.Get(key), seconds);
            return;
        }

        var player = entity.OwnerPlayer;
        // The player's camp goes before the entity's own, which counts only when there is no
        // player.
        var isOwnSide = (player?.CampId ?? entity.CampId) == GameStuff.HostCamp;
        var name = player != null ? Markup.Literal(player.UserName) : Texts.Get(isOwnSide ? "Camp_Self" : "Camp_Enemy");
        // Style 0 is the local player, 1 the own side, 2 anyone else. A tower of camp 2 seen from
        // camp 1 gets "Camp_Enemy" and style 2.
        var style = player != null && player == GameStuff.HostPlayer ? 0 : isOwnSide ? 1 : 2;
        UIBattleFlyTips.Show(Texts.Get(key, name), style, seconds);
    }
}
