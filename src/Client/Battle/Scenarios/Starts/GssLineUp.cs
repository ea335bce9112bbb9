using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows all players one after the other.</summary>
public abstract class GssLineUp(string target) : GssOverview(target)
{
    private const float EffectTime = 5;

    private Entity[] _roles = [];

    protected override IEnumerator Highlight()
    {
        // Players without a fighter have no entity yet.
        _roles = [.. GameStuff.GameContext!.PlayerMgr.PlayerList.Select(player => player.RoleEntity).OfType<Entity>()];
        ShowAll(false);
        yield return Wait.Seconds(0.5f);

        foreach (var role in _roles)
        {
            Reveal(role);
            yield return Wait.Seconds(0.5f);
        }
        ShowInstruction(2);
        yield return Wait.Seconds(2);
    }

    protected override void OnStop()
    {
        ShowAll(true);
        base.OnStop();
    }

    private void ShowAll(bool shown)
    {
        foreach (var role in _roles)
            role.Performer?.RootNode.SetActive(shown);
    }

    private static void Reveal(Entity role)
    {
        if (role.Performer is not { } performer)
            return;

        var config = GameConfig.Instance;
        performer.RootNode.SetActive(true);
        GameStuff.ShowEffect(SkinUtility.Find<SceneNode>(config.RebirthEffect, role.SkinId), performer.ScaleNode, EffectTime);
        AudioManager.Instance.PlaySound(config.RebirthAudio, performer.RootNode);
    }
}
