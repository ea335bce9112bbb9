/*
 * Hides the battle screen, if it exists, until GcBattleUIShow runs.
 */
namespace Skirmish.Client;

public sealed class GcBattleUIHide : GuideAction<GcBattleUIHideMeta>
{
    protected override void Act()
    {
        if (UIBattle.HasInstance)
            UIBattle.IsVisable = false;
    }
}
