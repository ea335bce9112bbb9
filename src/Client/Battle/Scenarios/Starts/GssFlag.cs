using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the enemy's flag, the own base where it must be delivered, and the spawn area.</summary>
[GameMode(GameMode.Flag)]
public sealed class GssFlag : GameStartScenario
{
    private const float BlinkInterval = 0.1f;

    protected override IEnumerator RunCoroutine()
    {
        var battle = (FlagModeContext)GameStuff.GameContext!;
        UIBattleFlyTips.Show(Texts.Get("GameTargetTips_5"), 0);
        yield return Show(battle.GetFlag(EnemyCamp), 0);
        yield return Show(battle.GetFlagBase(OwnCamp)?.Entity, 0.1f);

        UIBattleFlyTips.Hide();
        yield return Wait.Seconds(0.5f);
        LookHome(0.1f);
        yield return Wait.Seconds(0.5f);
    }

    private IEnumerator Show(Entity? entity, float moveTime)
    {
        if (entity != null)
            LookAt(entity.Transform2D.Pos, moveTime);
        yield return Wait.Seconds(1.5f);
        Blink(entity, BlinkInterval, 1.5f);
        yield return Wait.Seconds(2);
    }
}
