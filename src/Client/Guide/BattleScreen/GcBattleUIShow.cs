/*
 * Makes the battle screen visible, if there is an instance of it.
 */
namespace Skirmish.Client;

public sealed class GcBattleUIShow : GuideAction<GcBattleUIShowMeta>
{
    protected override void Act()
    {
        if (UIBattle.HasInstance)
            UIBattle.IsVisable = true;
    }
}
